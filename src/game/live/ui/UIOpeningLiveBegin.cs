using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The screen that a new user sees before his first live begins.</summary>
public class UIOpeningLiveBegin : Component
{
    public const string AssetPath = "UI/UIOpeningLiveBegin";

    public enum Event
    {
        End = 0,
    }

    SceneObject m_Root;
    AnimEventReceiver m_Receiver;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    public static IFuture<UIOpeningLiveBegin> Create(Transform parent) =>
        UIManager.I.CreateUI<UIOpeningLiveBegin>(AssetPath, parent);

    public IFuture Setup(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_Receiver.SetTrigger(_ => Finish());
        m_Root.ActiveSelf = false;
        return FutureHelper.Successed;
    }

    [EventHandler(LiveScene.Event.ShowOpeningLiveUI)]
    void OnShowOpeningLiveUI() => m_Root.ActiveSelf = true;

    void Finish()
    {
        m_Dispatcher!.Dispatch(Event.End);
        Object.Destroy();
    }
}
