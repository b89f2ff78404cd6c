namespace Engine;

/// Shows only what lies inside its graphic's shape.
public sealed class Mask : Component
{
    /// The next one about it, which cuts too. Of more than two the others don't.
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
