/*
 * Links the AR camera button of a live's header with the dispatcher. Init binds the handlers and
 * hides the button; events from the AR sharing then show or hide it, and a click goes out as
 * Event.ARCamera. The binding ends when the component is destroyed.
 */
using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The upper part of a live's screen. So far it knows only the camera button of its AR.
public class UILiveHeader : Component
{
    public const string AssetPath = "UI/UILiveHeader";

    Button m_ARCameraButton;
    IDispatcher m_Dispatcher;

    public enum Event
    {
        Exit,
        AROn,
        AROff,
        ARScale,
        ARReset,
        ARCamera,
        Archive,
        ChannelLeft,
        ChannelRight,
        SwitchARMode,
    }

    public enum ReceivedEvent
    {
        SetActiveARButton = 0,
        SetInteractiveARButton = 1,
        SetActiveTVButton = 2,
        SetRightSideButtonsY = 3,
        ResetRightSideButtonsY = 4,
        SetActiveInformationBanner = 5,
        SetInteractiveRightButtons = 6,
        SetActiveRightButtons = 7,
    }

    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_ARCameraButton.Clicked += () => m_Dispatcher.Dispatch(Event.ARCamera);
        // The button starts hidden and appears only on OnShowUICamera.
        HideARCamera();
    }

    /// <summary>
    /// As an iterator it runs Init only when it is stepped, not when it is called. `liveParam`
    /// isn't used.
    /// </summary>
    public IEnumerator Initialize(LiveScene.LiveParam liveParam, IDispatcher dispatcher)
    {
        Init(dispatcher);
        yield break;
    }

    /// <summary>
    /// The null check covers a header that is destroyed before Init has run.
    /// </summary>
    protected override void OnDestroyed() => m_Dispatcher?.Unbind(this);

    [EventHandler(ARShareController.Event.OnShowUICamera)]
    public void ShowARCamera() => m_ARCameraButton.Object.ActiveSelf = true;

    [EventHandler(ARShareController.Event.OnHideUICamera)]
    public void HideARCamera() => m_ARCameraButton.Object.ActiveSelf = false;
}
