namespace Quorix.Pelloma.Media;

/// Where a thing of the live stands. Some things take it over only with `Apply`.
public interface ITrackObjectTransform
{
    Vector3 Position { get; set; }
    Quaternion Rotation { get; set; }
    Vector3 Scale { get; set; }
    void Apply();
}

/// Position and rotation in the world, the scale its own; everything counts at once.
public sealed class WrapTransform(Transform transform) : ITrackObjectTransform
{
    public Vector3 Position
    {
        get => transform.Position;
        set => transform.Position = value;
    }
    public Quaternion Rotation
    {
        get => transform.Rotation;
        set => transform.Rotation = value;
    }
    public Vector3 Scale
    {
        get => transform.LocalScale;
        set => transform.LocalScale = value;
    }

    public void Apply() { }
}
