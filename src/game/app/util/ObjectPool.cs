namespace Brevant;

/// <summary>Copies of one template that are used again. Idle ones are switched off.</summary>
public class ObjectPool<T>
    where T : Component
{
    readonly Stack<T> m_Stack = [];
    T? m_Original;
    Transform? m_Parent;
    int m_InitialCount;
    Action<T>? m_OnInstantiate;

    /// <summary>Creates a pool that is empty until `Setup`.</summary>
    public ObjectPool() { }

    public ObjectPool(T original, Transform? parent, int initialCount) => Initialize(original, initialCount, parent);

    /// <summary>Calls `onInstantiate` for each new copy.</summary>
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

    /// <summary>Returns an idle copy. When there is none it makes half as many again as at first. Returns null without a template.</summary>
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

    /// <summary>Destroys the idle copies; borrowers destroy theirs.</summary>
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
