using Quorix;

namespace Brevant;

/// <summary>The speed of game time. It stands still while anybody holds a stop handle.</summary>
public class TimeScaleController : ILockerHandler
{
    readonly Locker m_StopLocker;
    readonly Queue<LockHandle> m_LockHandle = [];
    float m_Value = 1;

    public TimeScaleController() => m_StopLocker = new Locker(this);

    /// <summary>Sets the speed. While time stands still, it applies once that ends.</summary>
    public void Set(float val)
    {
        m_Value = val;
        if (!m_StopLocker.IsLocked)
            Clock.Scale = val;
    }

    public LockHandle StopHandle()
    {
        var handle = m_StopLocker.HandledLock();
        m_LockHandle.Enqueue(handle);
        return handle;
    }

    /// <summary>Resets time to normal speed, and drops all stop handles.</summary>
    public void Reset()
    {
        m_Value = 1;
        Clock.Scale = 1;
        while (m_LockHandle.TryDequeue(out var handle))
            handle.Dispose();
    }

    void ILockerHandler.OnLocked(Locker locker) => Clock.Scale = 0;

    void ILockerHandler.OnUnlocked(Locker locker)
    {
        m_LockHandle.Clear();
        Clock.Scale = m_Value;
    }
}
