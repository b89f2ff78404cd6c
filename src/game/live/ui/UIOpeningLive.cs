using System.Collections;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The channels of a new user's first lives.
public class UIOpeningLive : Component
{
    public const string AssetPath = "UI/UIOpeningLive";

    public static IFuture<UIOpeningLive> Create(Transform parent) =>
        UIManager.I.CreateUI<UIOpeningLive>(AssetPath, parent);

    public IEnumerator LoadEffect()
    {
        yield break;
    }

    public void Setup(IDispatcher dispatcher) { }
}
