using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The film before a new user's first live.
public class UIOpeningLiveBegin : Component
{
    public const string AssetPath = "UI/UIOpeningLiveBegin";

    public enum Event
    {
        End = 0,
    }

    public static IFuture<UIOpeningLiveBegin> Create(Transform parent) =>
        UIManager.I.CreateUI<UIOpeningLiveBegin>(AssetPath, parent);

    public IFuture Setup(IDispatcher dispatcher) => FutureHelper.Successed;
}
