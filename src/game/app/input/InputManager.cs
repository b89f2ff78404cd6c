using Quorix;

namespace Brevant;

/// <summary>Fingers for the world behind the screens, and the locks that keep fingers away.</summary>
public class InputManager : Singleton<InputManager>
{
    /// <summary>Seconds until a press counts as a hold, and those in which the hold's rate then rises from 0 to 1.</summary>
    const float PRESS_NOTIFY_MERGIN_TIME = 0.2f;
    const float PRESS_NOTIFY_TIME = 0.3f;

    /// <summary>Points of the screen that a flick covers at least, and the seconds that it takes at most.</summary>
    const float FlickDistance = 50;
    const float FlickThresholdTime = 0.45f;

    readonly List<IPressRateListener> m_PressRateListener = new(2);

    /// <summary>Covers everything and swallows touches while the UI is blocked.</summary>
    Canvas? m_UIInputBlockCanvas;
    LockHandle? m_MultiTouchBlockerLock;

    /// <summary>Seconds for which the screen was held; they run down again after the release.</summary>
    float m_MousePressTime;

    /// <summary>While anybody holds a lock on it, no finger reaches a screen.</summary>
    public UIBlocker UIBlocker { get; private set; }

    /// <summary>While anybody holds a lock on it, only one finger counts.</summary>
    public MultiTouchBlocker MultiTouchBlocker { get; set; } = new();
    public InputInfo CurrentInfo { get; } = new();
    public InputHandleController InputHandleCtrl { get; } = new();

    /// <summary>Raised before a frame's input is read.</summary>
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
