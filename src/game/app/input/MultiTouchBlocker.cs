using Quorix;

namespace Brevant;

/// <summary>Allows more than one finger only while nobody holds a lock on it.</summary>
public class MultiTouchBlocker : IHasLockable, ILockerHandler
{
    readonly Locker m_Locker;

    public MultiTouchBlocker() => m_Locker = new Locker(this);

    public ILockable GetLockable() => m_Locker;

    public void OnLocked(Locker locker) => Input.AllowsManyTouches = false;

    public void OnUnlocked(Locker locker) => Input.AllowsManyTouches = true;
}

/// <summary>Keeps the game to one finger while its object is active.</summary>
public class MultiTouchBlockObject : Component
{
    LockHandle? m_LockHandle;

    public static MultiTouchBlockObject Observe(SceneObject target) => target.Add<MultiTouchBlockObject>();

    public void Block()
    {
        if (m_LockHandle is null && InputManager.IsValid())
            m_LockHandle = InputManager.I.MultiTouchBlocker.HandledLock();
    }

    public void Release()
    {
        m_LockHandle?.Dispose();
        m_LockHandle = null;
    }

    protected override void OnEnabled() => Block();

    protected override void OnDisabled() => Release();
}
