using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The gate through which a gift flies from the viewer to the stage.
public class UIThrowGiftGate : UIThrowGiftBase
{
    const string GateAssetPath = "UI/UIThrowGiftGate";

    SceneObject m_root;
    LiveGiftThrowEffectGate m_gateEffect;
    Picture m_renderImage;
    Text m_amountText;
    SceneObject m_amountRoot;
    SceneObject m_CutInAnnounce;

    protected override LiveGiftThrowEffectGate m_throwEffect => m_gateEffect;

    public static IFuture<UIThrowGiftGate> Create(Transform parent, IDispatcher dispatcher) =>
        UIManager
            .I.CreateUI<UIThrowGiftGate>(GateAssetPath, parent)
            .ObserveSuccess(screen => screen.Initialize(dispatcher));

    protected override void Initialize(IDispatcher dispatcher)
    {
        m_gateEffect.OnEffectCreate += texture => m_renderImage.Texture = texture;
        m_gateEffect.OnAnimationEnd += () => m_root.ActiveSelf = false;
        m_root.ActiveSelf = false;
        base.Initialize(dispatcher);
    }

    protected override void OnOpen(ThrowGiftParam param)
    {
        var gift = param.GiftData;
        var amount = gift.UserGiftItem?.Amount ?? 0;
        (m_amountRoot.ActiveSelf, m_amountText.Value) = (amount > 1, $"{amount}");
        m_root.ActiveSelf = true;
        m_CutInAnnounce.ActiveSelf = gift.IsBookGift
            ? param.GiftItemTransmitType == GiftItemTransmitType.Gold
            : gift.IsShopGift && gift.GiftItem?.UserNoticeType >= UserNoticeType.CutIn;
    }
}
