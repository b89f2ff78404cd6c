/*
 * A value knows its parent SyncValue and its index there. MarkChanged sets the bit of that index,
 * and the parent's next update calls DoSync for the marked values; receivers call DoApply. Sync
 * and Apply must therefore write and read exactly the same fields.
 */
namespace Quorix.Sync;

/// <summary>A value that is the same on all devices: set it where the object is owned, and the others follow.</summary>
public abstract class SyncValueBase
{
    /// <summary>
    /// Null for the element of a list, whose changes are then ignored.
    /// </summary>
    SyncValue? m_Parent;
    int m_Index;
    bool m_Reliable;

    public abstract void Sync(Writer writer);
    public abstract void Apply(Reader reader);
    public abstract void SetValue(object? value);
    public abstract object? GetValue();

    public void Setup(SyncValue? parent, int index)
    {
        m_Parent = parent;
        m_Index = index;
    }

    public void SetReliable(bool reliable) => m_Reliable = reliable;

    /// <summary>True when the value must be sent reliably.</summary>
    public bool DoSync(Writer writer)
    {
        Sync(writer);
        return m_Reliable;
    }

    public void DoApply(Reader reader) => Apply(reader);

    /// <summary>
    /// Index 3, for example, sets bit 3 of the parent's flags, which is 8.
    /// </summary>
    protected void MarkChanged() => m_Parent?.Change(m_Index);
}

public abstract class SingleSyncValueBase : SyncValueBase;

public abstract class SyncValue<T> : SingleSyncValueBase
{
    protected T m_Value = default!;

    public T Get() => m_Value;

    public void Set(T value)
    {
        // Compared before the assignment: setting 5 twice marks the value once.
        var changed = !EqualityComparer<T>.Default.Equals(m_Value, value);
        m_Value = value;
        if (changed)
            MarkChanged();
    }

    /// <summary>
    /// Null stands for the type's default; SyncList.Apply resets its element this way.
    /// </summary>
    public override void SetValue(object? value) => Set(value is null ? default! : (T)value);

    public override object? GetValue() => m_Value;
}

public abstract class MultipleSyncValueBase : SyncValueBase
{
    protected SyncValueBase m_Element = null!;

    public void SetElement(SyncValueBase element) => m_Element = element;
}
