/*
 * Shows the button that asks for a photo, and shows or hides it on events from
 * `ARShareController`; `Init` binds it and leaves it visible.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The camera button.</summary>
public class UIARShareCamera : Component
{
    IDispatcher m_Dispatcher;
    bool m_IsBeforeShow;

    public enum Event
    {
        OnClickCamera,
    }

    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        Show();
    }

    [EventHandler(ARShareController.Event.OnShowUICamera)]
    public void Show() => Object.ActiveSelf = m_IsBeforeShow = true;

    [EventHandler(ARShareController.Event.OnHideUICamera)]
    public void Hide() => Object.ActiveSelf = m_IsBeforeShow = false;

    /// <summary>
    /// Leaves `m_IsBeforeShow` alone, so `Resume` restores the last `Show` or `Hide`, even one that
    /// came in between.
    /// </summary>
    public void Pause() => Object.ActiveSelf = false;

    public void Resume() => Object.ActiveSelf = m_IsBeforeShow;

    void OnClickCamera() => m_Dispatcher.Dispatch(Event.OnClickCamera);
}
