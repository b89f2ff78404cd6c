using Quorix;

namespace Brevant;

/// Fingers for the world behind the screens, and the locks that keep fingers away.
public class InputManager : Singleton<InputManager>
{
    /// Covers everything and swallows touches while the UI is blocked.
    Canvas? m_UIInputBlockCanvas;
    LockHandle? m_MultiTouchBlockerLock;

    /// While anybody holds a lock on it, no finger reaches a screen.
    public UIBlocker UIBlocker { get; private set; }
    /// While anybody holds a lock on it, only one finger counts.
    public MultiTouchBlocker MultiTouchBlocker { get; set; } = new();
    public InputInfo CurrentInfo { get; private set; } = new();
    public InputHandleController InputHandleCtrl { get; } = new();

    protected override void Init() => UIBlocker = new UIBlocker(m_UIInputBlockCanvas);

    public void SetMultiTouchEnabled(bool enabled)
    {
        if (!enabled)
        {
            m_MultiTouchBlockerLock ??= MultiTouchBlocker.HandledLock();
            return;
        }
        m_MultiTouchBlockerLock?.Dispose();
        m_MultiTouchBlockerLock = null;
    }

    public void RegisterPressRateListener(IPressRateListener listener) { }
    public void UnRegisterPressRateListener(IPressRateListener listener) { }
}
