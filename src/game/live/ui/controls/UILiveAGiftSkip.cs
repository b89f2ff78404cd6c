/*
 * Shows a skip button on SetActive and, when it is clicked, sends the position given to Initialize
 * and hides the button again. It also hides when a present opens. UILiveHeader reacts to the same
 * two events with its right-hand buttons.
 */
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The button that skips the rest of a performer's message.</summary>
public class UILiveAGiftSkip : Component
{
    public const string AssetPath = "UI/Common/UILiveAGiftSkip";

    public enum ReceiveEvent
    {
        SetActive = 0,
    }

    /// <summary>Payload: the position to continue from, in milliseconds.</summary>
    public enum Event
    {
        Skip = 0,
    }

    Button m_SkipButton;
    UILiveComponent m_UILiveComponent;
    IDispatcher? m_Dispatcher;
    long m_SkipTick;

    public void Initialize(IDispatcher dispatcher, long skipTick)
    {
        m_Dispatcher = dispatcher;
        m_SkipTick = skipTick;
        dispatcher.Bind(this);
        // The callbacks of UILiveComponent bracket its motion: the button takes clicks only
        // between the second and the third.
        m_UILiveComponent.Setup(() => SetUsable(false), () => SetUsable(true), () => SetUsable(false));
        m_SkipButton.Clicked += OnClickSkip;
    }

    void SetUsable(bool isUsable) => m_SkipButton.Enabled = isUsable;

    void OnClickSkip()
    {
        m_Dispatcher?.Dispatch(Event.Skip, m_SkipTick);
        m_UILiveComponent.Hide();
    }

    [EventHandler(ReceiveEvent.SetActive)]
    void OnSetActive() => m_UILiveComponent.ShowImmediately();

    [EventHandler(UIAGiftMessagePresent.Event.Open)]
    void OnOpenPresent()
    {
        // The player may have skipped already, and then it is hidden.
        if (m_UILiveComponent.IsShow)
            m_UILiveComponent.Hide();
    }
}
