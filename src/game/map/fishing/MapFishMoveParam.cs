/// <summary>How fish swim about. World units and seconds.</summary>
public record MapFishMoveParam
{
    public float IntervalMin { get; init; } = 3;
    public float IntervalMax { get; init; } = 5;
    public float MoveDistanceMin { get; init; } = 3;
    public float MoveDistanceMax { get; init; } = 7;

    /// <summary>How far fish stay from the shore.</summary>
    public float IgnoreWaterDistance { get; init; } = 3;
    public float SpeedMin { get; init; } = 0.6f;
    public float SpeedMax { get; init; } = 1.2f;
    public float ArriveThresholdSqr { get; init; } = 0.25f;
}
