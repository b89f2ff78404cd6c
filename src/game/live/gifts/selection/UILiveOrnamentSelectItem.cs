using Brevant.Net;
using Quorix.SimpleEvent;
using State = Brevant.Live.OrnamentRow.DispState;

namespace Brevant.Live;

/// A costume or an accessory, with its price, or that it is paid for or worn.
public class UILiveOrnamentSelectItem : GiftSelectCell<OrnamentRow>
{
    /// With its row.
    public enum Event
    {
        OnClick = 0,
    }

    ImageBundleHelper ItemImage;
    SceneObject m_New,
        m_LimitedTime,
        PutOnObj,
        BoughtObj;
    SceneObject CostCoinObj,
        CostGoldObj,
        LivePointObj;
    Text CostCoinText,
        CostGoldText,
        LivePointText;

    protected override IDispatcher GetDispatcher(OrnamentRow row) => row.Dispatcher;

    protected override void Show(OrnamentRow row)
    {
        var (state, article) = (row.WearState, row.Data.ShopItem);
        PutOnObj.ActiveSelf = state == State.Wearing;
        BoughtObj.ActiveSelf = state is State.Wearing or State.Enable;
        m_LimitedTime.ActiveSelf = state != State.Wearing && article?.IsLimitedItem == true;
        m_New.ActiveSelf = article?.IsNew ?? row.Data.IsNew();
        var offered = BoughtObj.ActiveSelf ? null : article;
        UILiveGiftSelectItem.ShowPrice(CostCoinObj, CostCoinText, offered, ShopPaymentType.Coin);
        UILiveGiftSelectItem.ShowPrice(CostGoldObj, CostGoldText, offered, ShopPaymentType.Gold);
        ItemImage.Load(row.Data.GetIconPath(row.PellomaId), CommonItem.GetIconSizeName(CommonItem.IconSizeType.Normal));
        ShowPoints(LivePointObj, LivePointText, row.IsPaid ? null : row.Data.GetLivePoint());
    }

    protected override void OnClick(OrnamentRow row)
    {
        m_New.ActiveSelf = false;
        m_Dispatcher!.Dispatch(Event.OnClick, row);
    }
}
