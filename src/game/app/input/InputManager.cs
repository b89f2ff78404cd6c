using Quorix;

namespace Brevant;

/// Fingers for the world behind the screens, and the locks that keep fingers away.
public class InputManager : Singleton<InputManager>
{
    /// A touch becomes a hold after the first; the hold is whole after the second.
    const float PRESS_NOTIFY_MERGIN_TIME = 0.2f;
    const float PRESS_NOTIFY_TIME = 0.3f;

    /// Points of the screen that a flick covers at least, and the seconds that it takes at most.
    const float FlickDistance = 50;
    const float FlickThresholdTime = 0.45f;

    readonly List<IPressRateListener> m_PressRateListener = new(2);

    /// Covers everything and swallows touches while the UI is blocked.
    Canvas? m_UIInputBlockCanvas;
    LockHandle? m_MultiTouchBlockerLock;

    /// Seconds for which the screen was held; they run down again after the release.
    float m_MousePressTime;

    /// While anybody holds a lock on it, no finger reaches a screen.
    public UIBlocker UIBlocker { get; private set; }

    /// While anybody holds a lock on it, only one finger counts.
    public MultiTouchBlocker MultiTouchBlocker { get; set; } = new();
    public InputInfo CurrentInfo { get; } = new();
    public InputHandleController InputHandleCtrl { get; } = new();

    /// Raised before a frame's input is read.
    public event Action? OnPreUpdateEvent;

    protected override void Init()
    {
        UIBlocker = new UIBlocker(m_UIInputBlockCanvas);
        OnPreUpdateEvent += CurrentInfo.Clear;
    }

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

    public void RegisterPressRateListener(IPressRateListener listener)
    {
        if (!m_PressRateListener.Contains(listener))
            m_PressRateListener.Add(listener);
    }

    public void UnRegisterPressRateListener(IPressRateListener listener) => m_PressRateListener.Remove(listener);

    protected override void OnFrame()
    {
        OnPreUpdateEvent?.Invoke();
        CurrentInfo.Read();
        UpdatePressTime();
        CurrentInfo.IsFlick =
            CurrentInfo.IsMouseUp
            && m_MousePressTime < FlickThresholdTime
            && Vector3.Distance(CurrentInfo.PressStartPosition, CurrentInfo.InputPosition) >= FlickDistance;
        InputHandleCtrl.Dispatch(CurrentInfo);
    }

    void UpdatePressTime()
    {
        var step = CurrentInfo.IsMousePress || CurrentInfo.IsPinch ? Clock.Delta : -Clock.Delta;
        m_MousePressTime = Math.Clamp(m_MousePressTime + step, 0, PRESS_NOTIFY_MERGIN_TIME + PRESS_NOTIFY_TIME);
        var rate = Math.Max(0, (m_MousePressTime - PRESS_NOTIFY_MERGIN_TIME) / PRESS_NOTIFY_TIME);
        for (var i = m_PressRateListener.Count - 1; i >= 0; i--)
            m_PressRateListener[i].OnMousePressRate(rate);
    }
}
