using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The throw screen for AR. The viewer's room stays visible.</summary>
public class UIThrowGift : UIThrowGiftBase
{
    const string AssetPath = "UI/UIThrowGift";

    LiveGiftThrowEffect m_LiveGiftThrowEffect;

    /// <summary>Darkens the live until the gift is thrown.</summary>
    SceneObject m_GiftBack;

    protected override IGiftThrowEffect m_throwEffect => m_LiveGiftThrowEffect;

    public static IFuture<UIThrowGift> Create(Transform parent, IDispatcher dispatcher) =>
        UIManager.I.CreateUI<UIThrowGift>(AssetPath, parent).ObserveSuccess(screen => screen.Initialize(dispatcher));

    protected override void OnOpen() => m_GiftBack.ActiveSelf = true;

    protected override void OnClose() => m_GiftBack.ActiveSelf = false;
}
