using Quorix.SimpleEvent;

namespace Brevant;

/// The upper part of a live's screen. So far it knows only the camera button of its AR.
public class UILiveHeader : Component
{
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
    }

    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_ARCameraButton.Clicked += () => m_Dispatcher.Dispatch(Event.ARCamera);
        HideARCamera();
    }

    protected override void OnDestroyed() => m_Dispatcher?.Unbind(this);

    [EventHandler(ARShareController.Event.OnShowUICamera)]
    public void ShowARCamera() => m_ARCameraButton.Object.ActiveSelf = true;

    [EventHandler(ARShareController.Event.OnHideUICamera)]
    public void HideARCamera() => m_ARCameraButton.Object.ActiveSelf = false;
}
