using Quorix;

namespace Brevant;

/// <summary>A lock to ask: it is locked while anybody holds a handle on it.</summary>
public class SimpleLocker : IHasLockable, ILockerHandler
{
    readonly Locker m_Locker;

    public SimpleLocker() => m_Locker = new Locker(this);

    public event Action<bool>? OnChange;
    public bool IsLocked => m_Locker.IsLocked;

    public ILockable GetLockable() => m_Locker;

    void ILockerHandler.OnLocked(Locker locker) => OnChange?.Invoke(true);

    void ILockerHandler.OnUnlocked(Locker locker) => OnChange?.Invoke(false);
}

/// <summary>Keeps an object shown (or hidden) while anybody holds a handle on it.</summary>
public class ActivationLocker : IHasLockable, ILockerHandler
{
    readonly SceneObject m_Obj;
    readonly Locker m_Locker;
    readonly bool m_Active;

    public ActivationLocker(SceneObject obj, bool active)
    {
        m_Obj = obj;
        m_Active = active;
        m_Locker = new Locker(this);
        obj.ActiveSelf = !active;
    }

    public bool IsLocked => m_Locker.IsLocked;

    public ILockable GetLockable() => m_Locker;

    void ILockerHandler.OnLocked(Locker locker) => SetActive(m_Active);

    void ILockerHandler.OnUnlocked(Locker locker) => SetActive(!m_Active);

    void SetActive(bool active)
    {
        if (m_Obj.Exists())
            m_Obj.ActiveSelf = active;
    }
}
