namespace Brevant;

/// Copies of one template that are used again. Idle ones are switched off.
public class ObjectPool<T> where T : Component
{
    readonly Stack<T> m_Stack = [];
    readonly T m_Original;
    readonly Transform? m_Parent;
    readonly int m_InitialCount;
    readonly Action<T>? m_OnInstantiate;

    public ObjectPool(T original, Transform? parent, int initialCount, Action<T>? onInstantiate = null)
    {
        m_Original = original;
        m_Parent = parent;
        m_InitialCount = initialCount;
        m_OnInstantiate = onInstantiate;
        Expand(initialCount);
    }

    /// Makes half as many more as at the beginning when none is idle.
    public T Get()
    {
        if (m_Stack.Count == 0) Expand(Math.Max(m_InitialCount / 2, 1));
        var instance = m_Stack.Pop();
        instance.Object.ActiveSelf = true;
        return instance;
    }

    public void Release(T? instance)
    {
        if (!instance.Exists()) return;
        instance.Object.ActiveSelf = false;
        m_Stack.Push(instance);
    }

    /// The idle ones; who has others destroys them.
    public void Destroy()
    {
        while (m_Stack.TryPop(out var instance)) instance.Object.Destroy();
    }

    void Expand(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var instance = m_Original.Copy(m_Parent?.Object);
            m_OnInstantiate?.Invoke(instance);
            Release(instance);
        }
    }
}
