/*
 * Passes a click on to the menu as a request for the message list, and shows or hides its badge
 * when told to through the dispatcher given to `Initialize`.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Leads to the letters, in the town.</summary>
public class UIAGiftMessageButton : Component
{
    public enum ReceiveEvent
    {
        /// <summary>With a bool.</summary>
        ActiveBadge = 0,
    }

    SceneObject m_BadgeObject;
    IDispatcher? m_Dispatcher;

    public void Initialize(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    /// <summary>
    /// Until `Initialize` has run there is no dispatcher, and a click does nothing.
    /// </summary>
    public void OnClickLetters() => m_Dispatcher?.Dispatch(MenuController.ReceiveEvent.ShowMessageList);

    [EventHandler(ReceiveEvent.ActiveBadge)]
    void SetActiveBadge(bool isActive) => m_BadgeObject.ActiveSelf = isActive;
}
