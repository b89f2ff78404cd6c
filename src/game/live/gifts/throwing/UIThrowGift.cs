using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// A throw into the viewer's own room, where the performers stand in AR: the room stays in sight.
public class UIThrowGift : UIThrowGiftBase
{
    const string AssetPath = "UI/UIThrowGift";

    LiveGiftThrowEffect m_LiveGiftThrowEffect;

    /// Dims the live until the gift flies.
    SceneObject m_GiftBack;

    protected override IGiftThrowEffect m_throwEffect => m_LiveGiftThrowEffect;

    public static IFuture<UIThrowGift> Create(Transform parent, IDispatcher dispatcher) =>
        UIManager.I.CreateUI<UIThrowGift>(AssetPath, parent).ObserveSuccess(screen => screen.Initialize(dispatcher));

    protected override void OnOpen() => m_GiftBack.ActiveSelf = true;

    protected override void OnClose() => m_GiftBack.ActiveSelf = false;
}
