/*
 * Shows and hides its object as the `Locker` reports locking and unlocking. `Pause` and `Resume`
 * hide and restore it in between without touching the lock.
 */
using Quorix;

namespace Brevant;

/// One sign of the progress indicator: shown while anybody holds a handle on it, but for pauses.
public sealed class UIProgressIndicatorParts : Component, IHasLockable, ILockerHandler
{
    Locker m_Locker;
    bool m_IsPause;
    Action? m_OnEnd;

    public bool IsShow => Object.Active;

    public ILockable GetLockable() => m_Locker;
    public void SetOnEnd(Action? onEnd) => m_OnEnd = onEnd;

    public void Pause()
    {
        // Marks only a visible sign, so that `Resume` can't bring up one that wasn't shown; a
        // second `Pause` keeps the mark.
        if (IsShow) m_IsPause = true;
        Object.ActiveSelf = false;
    }

    public void Resume()
    {
        if (!m_IsPause) return;
        m_IsPause = false;
        Object.ActiveSelf = true;
    }

    protected override void OnCreated()
    {
        m_Locker = new Locker(this);
        Object.ActiveSelf = false;
    }

    void ILockerHandler.OnLocked(Locker locker)
    {
        m_IsPause = false;
        Object.ActiveSelf = true;
    }

    void ILockerHandler.OnUnlocked(Locker locker)
    {
        // Drops a pending pause, or a later `Resume` would show a sign that nobody holds.
        m_IsPause = false;
        Object.ActiveSelf = false;
        m_OnEnd?.Invoke();
    }
}
