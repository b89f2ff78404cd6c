/*
 * Draws one costume or accessory from its row and sends the row out when it is clicked. The wear
 * state decides between the marks for worn and bought and the price, which is drawn with the gift
 * cell's `ShowPrice`.
 */
using Brevant.Net;
using Quorix.SimpleEvent;
using State = Brevant.Live.OrnamentRow.DispState;

namespace Brevant.Live;

/// <summary>A costume or an accessory, with its price, or that it is paid for or worn.</summary>
public class UILiveOrnamentSelectItem : GiftSelectCell<OrnamentRow>
{
    /// <summary>Payload: the item's row.</summary>
    public enum Event
    {
        OnClick = 0,
    }

    ImageBundleHelper m_ItemImage;
    SceneObject m_New,
        m_LimitedTime,
        m_PutOnObj,
        m_BoughtObj;
    SceneObject m_CostCoinObj,
        m_CostGoldObj,
        m_LivePointObj;
    Text m_CostCoinText,
        m_CostGoldText,
        m_LivePointText;

    protected override IDispatcher GetDispatcher(OrnamentRow row) => row.Dispatcher;

    protected override void Show(OrnamentRow row)
    {
        var (state, article) = (row.WearState, row.Data.ShopItem);
        m_PutOnObj.ActiveSelf = state == State.Wearing;
        // What is worn counts as bought too, so both marks show at once.
        m_BoughtObj.ActiveSelf = state is State.Wearing or State.Enable;
        m_LimitedTime.ActiveSelf = state != State.Wearing && article?.IsLimitedItem == true;
        m_New.ActiveSelf = article?.IsNew ?? row.Data.IsNew();
        // Reads the mark set above, so it must stay below it. For a bought item null goes to
        // `ShowPrice`, which hides both prices; otherwise the payment type picks the coin or the
        // gold one.
        var offered = m_BoughtObj.ActiveSelf ? null : article;
        UILiveGiftSelectItem.ShowPrice(m_CostCoinObj, m_CostCoinText, offered, ShopPaymentType.Coin);
        UILiveGiftSelectItem.ShowPrice(m_CostGoldObj, m_CostGoldText, offered, ShopPaymentType.Gold);
        m_ItemImage.Load(
            row.Data.GetIconPath(row.PellomaId),
            CommonItem.GetIconSizeName(CommonItem.IconSizeType.Normal)
        );
        m_LivePointObj.ActiveSelf = !row.IsPaid && row.Data.GetLivePoint() > 0;
        m_LivePointText.Value = $"+{row.Data.GetLivePoint()}";
    }

    protected override void OnClick(OrnamentRow row)
    {
        // Hides the mark on the screen only; the next `Show` reads the data again.
        m_New.ActiveSelf = false;
        m_Dispatcher!.Dispatch(Event.OnClick, row);
    }
}
