namespace Quorix;

public interface ILockable
{
    void Lock();
    void Unlock();
}

public interface IHasLockable
{
    ILockable GetLockable();
}

/// <summary>Notified of the first request on a lock, and of the end of the last one.</summary>
public interface ILockerHandler
{
    void OnLocked(Locker locker);
    void OnUnlocked(Locker locker);
}

/// <summary>Counts who asks for a state, such as blocked input: it is locked while more than `threshold` requests are out. Main thread only.</summary>
public sealed class Locker(ILockerHandler handler, int threshold = 0) : ILockable, IHasLockable
{
    readonly int m_Threshold = threshold;
    readonly ILockerHandler m_Handler = handler;
    int m_LockCount;

    public bool IsLocked => m_LockCount > m_Threshold;

    void ILockable.Lock()
    {
        if (++m_LockCount == m_Threshold + 1)
            m_Handler.OnLocked(this);
    }

    void ILockable.Unlock()
    {
        if (--m_LockCount == m_Threshold)
            m_Handler.OnUnlocked(this);
    }

    ILockable IHasLockable.GetLockable() => this;
}
