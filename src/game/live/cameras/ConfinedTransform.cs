namespace Brevant.Live;

/// <summary>A point that stays within a band of heights, and within a distance of its pivot.</summary>
public class ConfinedTransform : Component
{
    public Vector3 PivotPosition;
    public float MinHight,
        MaxHight,
        MinRange,
        MaxRange;

    /// <summary>Setting the position ignores the limits.</summary>
    public Vector3 Position
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }

    /// <summary>Where both limits can't be kept, the distance counts more than the height.</summary>
    public Vector3 CalcLimitedPos(Vector3 position)
    {
        position.Y = MathF.Max(MathF.Min(position.Y, MaxHight), MinHight);
        var away = position - PivotPosition;
        var distance = Math.Max(MathF.Min(away.Length(), MaxRange), MinRange);
        return away == default ? position : PivotPosition + away.Unit() * distance;
    }

    /// <summary>The part of the move that the limits allow.</summary>
    public Vector3 CalcLimitedMove(Vector3 move) => CalcLimitedPos(Position + move) - Position;

    /// <summary>True when the limits kept the point from that position.</summary>
    public bool SetLimitedPosition(Vector3 position)
    {
        Position = CalcLimitedPos(position);
        return Vector3.DistanceSquared(Position, position) > 1e-10f;
    }
}
