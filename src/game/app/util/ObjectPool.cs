namespace Brevant;

/// Copies of one template that are used again. Idle ones are switched off.
public class ObjectPool<T>
    where T : Component
{
    readonly Stack<T> m_Stack = [];
    T? m_Original;
    Transform? m_Parent;
    int m_InitialCount;
    Action<T>? m_OnInstantiate;

    /// Empty until `Setup`.
    public ObjectPool() { }

    public ObjectPool(T original, Transform? parent, int initialCount) => Initialize(original, initialCount, parent);

    /// `onInstantiate` is told of each new copy.
    public void Setup(T original, Transform? parent, int initialCount, Action<T>? onInstantiate)
    {
        m_OnInstantiate = onInstantiate;
        Initialize(original, initialCount, parent);
    }

    public void Initialize(T original, int initialCount, Transform? parent)
    {
        m_Original = original;
        m_InitialCount = initialCount;
        m_Parent = parent;
        Expand(initialCount);
    }

    /// Makes half as many more as at the beginning when none is idle. None without a template.
    public T? Get()
    {
        if (m_Original is null)
        {
            CommonLog.Default.Error("null == m_Original");
            return null;
        }
        if (m_Stack.Count == 0)
            Expand(Math.Max(m_InitialCount / 2, 1));
        var instance = m_Stack.Pop();
        instance.Object.ActiveSelf = true;
        return instance;
    }

    public void Release(T? instance)
    {
        if (!instance.Exists())
            return;
        instance.Object.ActiveSelf = false;
        m_Stack.Push(instance);
    }

    /// The idle ones; who has others destroys them.
    public void Destroy()
    {
        while (m_Stack.TryPop(out var instance))
            instance.Object.Destroy();
    }

    public void Expand(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var instance = m_Original!.Copy(m_Parent?.Object);
            m_OnInstantiate?.Invoke(instance);
            Release(instance);
        }
    }
}
