using Brevant.Net;

namespace Brevant;

/// <summary>Belongs to a costume that has something of the kind built in, such as a hat of its own: the accessory in that place is hidden, and the costume's part is shown instead.</summary>
public class AccessoryCanceller : Component
{
    public OrnamentPosition CancelPosition;

    /// <summary>Its first blend shape is the costume's own form.</summary>
    public SkinnedRenderer? Renderer;
    public SceneObject? TargetObject;

    public bool IsCheck(OrnamentPosition position) => position == CancelPosition;

    public void TargetOn() => Switch(true);

    public void TargetOff() => Switch(false);

    void Switch(bool isOn)
    {
        if (Renderer is { Mesh.BlendShapeCount: > 0 })
            Renderer.SetBlendShape(0, isOn ? 100 : 0);
        if (TargetObject.Exists())
            TargetObject.ActiveSelf = isOn;
    }
}
