/*
 * Shows what a room costs beside what the player holds, and reports whether he buys or closes. The
 * figures are read once in OnOpen, so a later change of the held amount doesn't show while this
 * stays open. Nothing is paid here: OnClickBuy just sends the room's number.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Offers one more room.</summary>
public class UIMyRoomRelease : AppStackableUI<UIMyRoomRelease.Param>
{
    public const string AssetPath = "UI/UIMyRoomRelease";

    public enum Event
    {
        /// <summary>With the room's number.</summary>
        Buy = 0,
        Close = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public MyRoom Info;
    }

    Text m_priceText;
    Text m_itemCountText;
    Control m_buyButton;
    ImageBundleHelper m_iconHelper;

    protected override IEnumerator OnOpen(Param? param)
    {
        var cost = m_Param.Info.CostItem;
        var held = UserManager.I.GetItemAmount(cost.Id);
        m_priceText.Value = cost.Amount.ToString();
        m_priceText.Color = MyRoomConstants.PriceColor(held >= cost.Amount);
        m_itemCountText.Value = held.ToString();
        // The same test colours the price. Holding exactly the cost is enough: 50 held of 50
        // enables the button, 49 doesn't.
        m_buyButton.Interactable = held >= cost.Amount;
        m_iconHelper.Load(CommonItem.GetItemIconExternalPath(cost.Type, cost.Id, 0), "IconSmall");
        yield break;
    }

    public void OnClickBuy() => m_Param.Dispatcher.Dispatch(Event.Buy, m_Param.Info.Number);

    public void OnClickClose() => m_Param.Dispatcher.Dispatch(Event.Close);

    protected override void OnBackKey() => OnClickClose();
}
