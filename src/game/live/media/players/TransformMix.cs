namespace Quorix.Pelloma.Media;

/// <summary>A transform that is interpolated between samples.</summary>
struct TransformMix
{
    /// <summary>The value of `Position.Y` that leaves the target's position unchanged.</summary>
    const float NoPosition = float.MinValue;

    public Vector3 Position,
        Scale;
    public Quaternion Rotation;

    public static TransformMix Of(HalfVector3 position, HalfVector3 scale, HalfQuaternion rotation) =>
        new()
        {
            Position = position.ToVector3(),
            Scale = scale.ToVector3(),
            Rotation = rotation.ToQuaternion(),
        };

    /// <summary>The part's place within its parent.</summary>
    public static TransformMix OfLocal(Transform part) =>
        new()
        {
            Position = part.LocalPosition,
            Scale = part.LocalScale,
            Rotation = part.LocalRotation,
        };

    public static TransformMix Between(in TransformMix prev, in TransformMix next, float rate) =>
        new()
        {
            Position = Vector3.Lerp(prev.Position, next.Position, rate),
            Scale = Vector3.Lerp(prev.Scale, next.Scale, rate),
            Rotation = Quaternion.Lerp(prev.Rotation, next.Rotation, rate),
        };

    public readonly void Output(ITrackObjectTransform target, MediaWorld? world)
    {
        if (Position.Y > NoPosition)
            target.Position = Position;
        target.Scale = Scale;
        target.Rotation = Rotation;
        world?.Coordinate(target);
    }

    /// <summary>Applies the values relative to the parent. They need no `MediaWorld`, because the parent is already placed in it.</summary>
    public readonly void OutputLocal(Transform part)
    {
        if (Position.Y > NoPosition)
            part.LocalPosition = Position;
        part.LocalScale = Scale;
        part.LocalRotation = Rotation;
    }
}
