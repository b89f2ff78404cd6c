using System.Numerics;

namespace Engine;

/// <summary>Shows only what lies inside its box: cheaper than a mask.</summary>
public sealed class BoxMask : Component, IBoxWatcher
{
    /// <summary>How far from the sides things fade in.</summary>
    public Vector2 Softness
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    /// <summary>The next one above, on the same sheet.</summary>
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
