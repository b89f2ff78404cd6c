/*
 * Lets the player choose how many times to buy one offer, and leaves the purchase to the caller's
 * OnClickBuy. OnOpen turns the offer into a MapShopOffer, which supplies the held amount and the
 * room left, and starts with a count of 1. Each later step passes through UpdateCount, which
 * renews the numbers and asks Refusal both for the reason to show and for which buttons work.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

public class UIMapMileageShopItemConfirmParam : UIStacker.DefaultParam
{
    public UIMapMileageShopItemConfirmParam() => canHideAnimation = canHideCallback = false;

    public MileageShopItem item;
    public Action OnClickClose;

    /// <summary>Called with the offer's number and how often the player buys it.</summary>
    public Action<int, int> OnClickBuy;
}

/// <summary>Asks how often the player buys an offer, and shows the price in steps.</summary>
public class UIMapMileageShopItemConfirm : AppStackableUI<UIMapMileageShopItemConfirmParam>
{
    public const string AssetPath = "UI/UIMapMileageShopItemConfirm";

    ImageBundleHelper m_IconHelper;
    Text m_NameText;
    Text m_DescriptionText;
    Text m_HeldText;
    Text m_CountText;
    Text m_PriceText;

    /// <summary>How many points the player has.</summary>
    Text m_PointText;

    /// <summary>Says why the player can't buy it.</summary>
    Text m_AttentionText;
    Button m_PlusButton;
    Button m_MinusButton;
    Button m_BuyButton;

    /// <summary>
    /// Must exist before the first UpdateCount, because Refusal reads its FittingPacks.
    /// </summary>
    [NonSerialized]
    MapShopOffer m_Offer;
    /// <summary>
    /// Counts purchases, not goods: one purchase may contain several goods.
    /// </summary>
    int m_Count;

    MileageShopItem Item => m_Param.item;

    protected override IEnumerator OnOpen(UIMapMileageShopItemConfirmParam? param)
    {
        m_Offer = new MapShopOffer(UIMapMileageShopItem.MileageShopItemToMapShopItem(Item));
        m_IconHelper.LoadItem(m_Offer.Goods);
        m_NameText.Value = Item.Name;
        m_DescriptionText.Value = Item.Description;
        // The held amount is hidden for furniture.
        m_HeldText.Object.ActiveSelf = !m_Offer.IsFurniture;
        m_HeldText.Value = MessageDataManager.I.GetMessage(MessageId.MapData.ShopHeldFormat, m_Offer.Held.ToString());
        m_PointText.Value = MessageDataManager.I.GetMessage(
            MessageId.MapData.ShopHeldFormat,
            $"{UserManager.I.GetMileagePointAmount()} pt"
        );
        UpdateCount(1);
        yield break;
    }

    void UpdateCount(int count)
    {
        m_Count = count;
        // Three purchases of an offer with 5 goods for 200 points show 15 goods and "600 pt".
        m_CountText.Value = (count * Item.Amount).ToString();
        m_PriceText.Value = $"{count * Item.RequiredPoint} pt";
        var refusal = Refusal(count);
        m_AttentionText.Object.ActiveSelf = refusal is not null;
        m_AttentionText.Value = refusal is { } reason ? MessageDataManager.I.GetMessage(reason) : "";
        m_BuyButton.Interactable = refusal is null;
        // Tests the next count, so that the player can't step up to one that would be refused. The
        // starting count of 1 may itself be refused; then the reason is shown and buying is
        // disabled.
        m_PlusButton.Interactable = Refusal(count + 1) is null;
        m_MinusButton.Interactable = count > 1;
    }

    /// <summary>The reason why the player can't buy this amount; null if he can.</summary>
    MessageId.MapData? Refusal(int count) =>
        Item.PurchaseLimit - Item.UserPurchaseCount < count || m_Offer.FittingPacks < count
            ? MessageId.MapData.ShopCantBuyLimit
        : !UserManager.I.IsEnoughMileagePoint(count * Item.RequiredPoint) ? MessageId.MapData.ShopNotEnough
        : null;

    /// <summary>
    /// Takes a signed step and checks no range itself; the buttons that UpdateCount disables keep
    /// the count within its limits.
    /// </summary>
    public void OnClickStep(int step) => UpdateCount(m_Count + step);

    /// <summary>
    /// Passes the number of purchases, not the multiplied number of goods shown in the window.
    /// </summary>
    public void OnClickOK() => m_Param.OnClickBuy(Item.Id, m_Count);

    public void OnClickClose() => m_Param.OnClickClose();

    protected override void OnBackKey() => OnClickClose();
}
