namespace Engine;

/// <summary>Shows only what lies inside its graphic's shape.</summary>
public sealed class Mask : Component
{
    /// <summary>The next mask above this one. Both cut; masks further up don't.</summary>
    internal Mask? Outer;

    public bool ShowsGraphic
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                Sheet.OrderChanged(Object);
        }
    }

    internal override void WakeUp() => Sheet.OrderChanged(Object);

    internal override void FallAsleep() => Sheet.OrderChanged(Object);
}
