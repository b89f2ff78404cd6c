using System.Numerics;

namespace Engine;

/// Shows only what lies inside its box: cheaper than a mask.
public sealed class BoxMask : Component, IBoxWatcher
{
    /// How far from the sides things fade in.
    public Vector2 Softness
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    /// The next one above, on the same sheet.
    internal BoxMask? Outer { get; set; }

    internal override void WakeUp()
    {
        Box.Watch(this);
        Changed();
    }

    internal override void FallAsleep()
    {
        Box.Unwatch(this);
        Changed();
    }

    void IBoxWatcher.BoxMoved(bool resized) => Changed();

    void Changed()
    {
        if (Object.Transform is Box)
            Sheet.Find(Object)?.AskForAll();
    }
}
