using System.Numerics;

namespace Engine;

/// What a box asks of the layout above it.
public sealed class LayoutItem : Component
{
    public bool Ignored
    {
        get;
        set => Change(ref field, value);
    }
    public Vector2 MinimumSize
    {
        get;
        set => Change(ref field, value);
    }

    /// Negative: what its content prefers.
    public Vector2 PreferredSize
    {
        get;
        set => Change(ref field, value);
    } = new(-1);
    public Vector2 Stretch
    {
        get;
        set => Change(ref field, value);
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        Changed();
    }

    void Changed()
    {
        if (IsRunning)
            Box.ContentChanged();
    }

    internal override void WakeUp()
    {
        Box.Item = this;
        Box.ContentChanged();
    }

    internal override void FallAsleep()
    {
        Box.Item = null;
        Box.ContentChanged();
    }
}
