using System.Collections;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The channels of a new user's first lives. It stays from one to the next.
public class UIOpeningLive : Component
{
    public const string AssetPath = "UI/UIOpeningLive";

    IDispatcher? m_Dispatcher;

    /// So many channels are open then; `Action` changes to the new one.
    public record ChangeParam(int Count, int Index, Action Action);

    public static IFuture<UIOpeningLive> Create(Transform parent) =>
        UIManager.I.CreateUI<UIOpeningLive>(AssetPath, parent);

    public IEnumerator LoadEffect()
    {
        yield break;
    }

    public void Setup(IDispatcher dispatcher)
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    [EventHandler(OpeningLiveController.Event.OnNext)]
    void OnNext(ChangeParam param) => param.Action();

    [EventHandler(OpeningLiveController.Event.EndAnimation)]
    void OnEndAnimation(OpeningLiveController.EndAnimParam param)
    {
        Object.Destroy();
        param.OnComplete();
    }
}
