namespace Quorix.Pelloma.Media;

/// <summary>The transform of an object in a live. Some objects apply changes only when `Apply` is called.</summary>
public interface ITrackObjectTransform
{
    Vector3 Position { get; set; }
    Quaternion Rotation { get; set; }
    Vector3 Scale { get; set; }
    void Apply();
}

/// <summary>Wraps a transform: position and rotation are global, the scale is local, and changes apply immediately.</summary>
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
