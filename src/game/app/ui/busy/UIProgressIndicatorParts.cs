using Quorix;

namespace Brevant;

/// <summary>One sign of the progress indicator. It shows while anybody holds a lock on it, unless a more important one pauses it.</summary>
public class UIProgressIndicatorParts : Component, IHasLockable, ILockerHandler
{
    readonly Locker m_Locker;
    bool m_IsPause;
    Action? m_OnEnd;

    public UIProgressIndicatorParts() => m_Locker = new Locker(this);

    public bool IsShow => Object.ActiveSelf;

    public ILockable GetLockable() => m_Locker;

    /// <summary>Sets an action that runs when nobody needs the sign any more.</summary>
    public void SetOnEnd(Action action) => m_OnEnd = action;

    protected override void OnCreated() => Object.ActiveSelf = m_Locker.IsLocked;

    public void Pause()
    {
        if (!IsShow)
            return;
        m_IsPause = true;
        Object.ActiveSelf = false;
    }

    public void Resume()
    {
        if (!m_IsPause)
            return;
        m_IsPause = false;
        Object.ActiveSelf = true;
    }

    void ILockerHandler.OnLocked(Locker locker)
    {
        m_IsPause = false;
        Object.ActiveSelf = true;
    }

    void ILockerHandler.OnUnlocked(Locker locker)
    {
        m_IsPause = false;
        // The last handle may be released when the screen is already destroyed.
        if (this.Exists())
            Object.ActiveSelf = false;
        m_OnEnd?.Invoke();
    }
}
