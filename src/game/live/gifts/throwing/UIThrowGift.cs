using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The throw screen for AR. The viewer's room stays visible.
public class UIThrowGift : UIThrowGiftBase
{
    const string AssetPath = "UI/UIThrowGift";

    LiveGiftThrowEffect m_LiveGiftThrowEffect;

    /// Darkens the live until the gift is thrown.
    SceneObject m_GiftBack;

    protected override IGiftThrowEffect m_throwEffect => m_LiveGiftThrowEffect;

    public static IFuture<UIThrowGift> Create(Transform parent, IDispatcher dispatcher) =>
        UIManager.I.CreateUI<UIThrowGift>(AssetPath, parent).ObserveSuccess(screen => screen.Initialize(dispatcher));

    protected override void OnOpen() => m_GiftBack.ActiveSelf = true;

    protected override void OnClose() => m_GiftBack.ActiveSelf = false;
}
