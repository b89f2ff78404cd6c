namespace Quorix.Pelloma.Media;

/// <summary>Places a live somewhere else than where it was recorded, such as on a table in AR. `Origin` is the transform of the recording's origin.</summary>
public sealed class MediaWorld
{
    public Transform Origin { get; set; }

    public Vector3 CoordinatePosition(Vector3 position, bool isWithoutScale) =>
        Origin.Position + Vector3.Transform(isWithoutScale ? position : position * Origin.LocalScale, Origin.Rotation);

    public Vector3 ResetPosition(Vector3 position, bool isWithoutScale)
    {
        var local = Vector3.Transform(position - Origin.Position, Quaternion.Conjugate(Origin.Rotation));
        return isWithoutScale ? local : local / Origin.LocalScale;
    }

    public Quaternion CoordinateRotation(Quaternion rotation) => Origin.Rotation * rotation;

    public Quaternion ResetRotation(Quaternion rotation) => Quaternion.Conjugate(Origin.Rotation) * rotation;

    public Vector3 CoordinateScale(Vector3 scale) => scale * Origin.LocalScale;

    public Vector3 ResetScale(Vector3 scale) => scale / Origin.LocalScale;

    /// <summary>Moves the target from the recording's place to the one in this world.</summary>
    public void Coordinate(ITrackObjectTransform? target)
    {
        if (target is null)
            return;
        target.Position = CoordinatePosition(target.Position, isWithoutScale: false);
        target.Rotation = CoordinateRotation(target.Rotation);
        target.Scale = CoordinateScale(target.Scale);
    }

    public void Coordinate(Transform? target)
    {
        if (target.Exists())
            Coordinate(new WrapTransform(target));
    }

    /// <summary>Moves the target back to the recording's place.</summary>
    public void Reset(ITrackObjectTransform? target)
    {
        if (target is null)
            return;
        target.Position = ResetPosition(target.Position, isWithoutScale: false);
        target.Rotation = ResetRotation(target.Rotation);
        target.Scale = ResetScale(target.Scale);
    }

    public void Reset(Transform? target)
    {
        if (target.Exists())
            Reset(new WrapTransform(target));
    }

    public static void Swap(MediaWorld? from, MediaWorld? to, ITrackObjectTransform? target)
    {
        from?.Reset(target);
        to?.Coordinate(target);
    }

    public static void Swap(MediaWorld? from, MediaWorld? to, Transform? target)
    {
        if (target.Exists())
            Swap(from, to, new WrapTransform(target));
    }
}
