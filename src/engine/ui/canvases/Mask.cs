namespace Engine;

/// Shows only what lies inside its graphic's shape.
public sealed class Mask : Component
{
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
