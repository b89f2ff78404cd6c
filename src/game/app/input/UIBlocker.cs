using Quorix;

namespace Brevant;

/// <summary>Swallows every touch with a canvas over all screens, while anybody holds a lock on it.</summary>
public class UIBlocker : IHasLockable, ILockerHandler
{
    readonly Canvas? m_Canvas;
    readonly Locker m_Locker;

    public UIBlocker(Canvas? canvas)
    {
        m_Canvas = canvas;
        m_Locker = new Locker(this);
    }

    public bool IsLocked => m_Locker.IsLocked;

    public ILockable GetLockable() => m_Locker;

    public void OnLocked(Locker locker) => Cover(true);

    public void OnUnlocked(Locker locker) => Cover(false);

    void Cover(bool covers)
    {
        if (m_Canvas.Exists())
            m_Canvas.Enabled = covers;
    }
}
