/*
 * Holds the size wishes of one box, which `Wishes` and `Row` read through `Box.Item`, and reports
 * to the box whenever they change, appear or go away.
 */
using System.Numerics;

namespace Engine;

/// <summary>What a box asks of the layout above it.</summary>
public sealed class LayoutItem : Component
{
    public bool Ignored
    {
        get;
        set => Change(ref field, value);
    }
    /// <summary>
    /// The least that `Wishes` answers, and the length from which a row stretches the box.
    /// </summary>
    public Vector2 MinimumSize
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Negative: what its content prefers.</summary>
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
        // Until it runs, values are just stored; `WakeUp` then reports them all at once.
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
        // Cleared before the report, so that measuring in answer to it no longer finds these
        // wishes.
        Box.Item = null;
        Box.ContentChanged();
    }
}
