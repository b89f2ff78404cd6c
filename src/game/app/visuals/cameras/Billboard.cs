namespace Brevant;

/// <summary>Turns towards each camera that draws it.</summary>
public class Billboard : Component
{
    const float SmallestOffset = 0.000001f;

    BillboardType type;

    /// <summary>How far it comes towards the camera.</summary>
    float offset;
    PositionType positionType;
    Transform? parentObject;
    Vector3 initPosition;

    /// <summary>Vertical billboards turn only about the vertical axis.</summary>
    public enum BillboardType
    {
        Normal,
        Vertical,
    }

    /// <summary>The place from which the offset counts: where it began, or another object.</summary>
    public enum PositionType
    {
        Fixed,
        Reference,
    }

    public PositionType PositionUpdateType => positionType;

    protected override void OnCreated() => initPosition = Transform.Position;

    protected override void OnEnabled() => Camera.AnyBeforeCulling += Turn;

    protected override void OnDisabled() => Camera.AnyBeforeCulling -= Turn;

    void Turn(Camera camera)
    {
        var eye = camera.Transform.Position;
        if (type == BillboardType.Vertical)
            eye.Y = Transform.Position.Y;
        Transform.LookAt(eye);
        if (offset <= SmallestOffset)
            return;
        if (positionType == PositionType.Fixed)
            Transform.Position = initPosition + Transform.Forward * offset;
        else if (parentObject.Exists())
            Transform.Position = parentObject.Position + Transform.Forward * offset;
    }
}
