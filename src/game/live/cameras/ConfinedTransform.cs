namespace Brevant.Live;

/// A point that stays within a band of heights, and within a distance of its pivot.
public class ConfinedTransform : Component
{
    public Vector3 PivotPosition;
    public float MinHight,
        MaxHight,
        MinRange,
        MaxRange;

    /// Setting the position ignores the limits.
    public Vector3 Position
    {
        get => Transform.Position;
        set => Transform.Position = value;
    }

    /// Where both limits can't be kept, the distance counts more than the height.
    public Vector3 CalcLimitedPos(Vector3 position)
    {
        position.Y = MathF.Max(MathF.Min(position.Y, MaxHight), MinHight);
        var away = position - PivotPosition;
        var distance = Math.Max(MathF.Min(away.Length(), MaxRange), MinRange);
        return away == default ? position : PivotPosition + away.Unit() * distance;
    }

    /// The part of the move that the limits allow.
    public Vector3 CalcLimitedMove(Vector3 move) => CalcLimitedPos(Position + move) - Position;

    /// True when the limits kept the point from that position.
    public bool SetLimitedPosition(Vector3 position)
    {
        Position = CalcLimitedPos(position);
        return Vector3.DistanceSquared(Position, position) > 1e-10f;
    }
}
