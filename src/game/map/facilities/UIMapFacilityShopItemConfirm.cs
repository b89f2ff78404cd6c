using System.Collections;
using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

public class UIMapFacilityShopItemConfirmParam : UIStacker.DefaultParam
{
    public UIMapFacilityShopItemConfirmParam() => canHideAnimation = canHideCallback = false;

    public IDispatcher Dispatcher;
    public UIMapFacilityShopItem UIMapFacilityShopItem;
    public Action OnClickClose;

    /// With how many packs.
    public Action<MapShopOffer, int> OnBuyShopItem;
}

/// How many of them, and for how much?
public class UIMapFacilityShopItemConfirm : AppStackableUI<UIMapFacilityShopItemConfirmParam>
{
    public const string AssetPath = "UI/UIMapFacilityShopItemConfirm";

    Text m_NameText;
    Text m_DescriptionText;
    ImageBundleHelper m_IconHelper;
    Text m_HeldText;
    SceneObject m_CountRoot;
    Text m_CountText;
    Button m_PlusButton;
    Button m_MinusButton;
    SceneObject m_PriceRoot;
    UIMapShopPrice m_PriceCell;

    /// Why it can't be bought.
    Text m_AttentionText;
    Button m_BuyButton;
    Button m_CloseButton;

    [NonSerialized]
    UIMapFacilityShopItemConfirmParam m_Param;

    [NonSerialized]
    protected UIMapFacilityShopItem m_Article;
    int m_Count = 1;

    MapShopOffer Offer => m_Article.Offer;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(UIMapFacilityShopItemConfirmParam? param)
    {
        m_Param = param!;
        m_PlusButton.Clicked += () => UpdateCount(m_Count + 1);
        m_MinusButton.Clicked += () => UpdateCount(m_Count - 1);
        m_BuyButton.Clicked += () => m_Param.OnBuyShopItem(Offer, m_Count);
        m_CloseButton.Clicked += () => m_Param.OnClickClose();
        SetItemInfo(m_Param.UIMapFacilityShopItem);
        yield break;
    }

    protected virtual void SetItemInfo(UIMapFacilityShopItem article)
    {
        m_Article = article;
        m_NameText.Value = Offer.Item.Name;
        m_DescriptionText.Value = Offer.Item.Description;
        m_HeldText.Object.ActiveSelf = !Offer.IsFurniture;
        m_HeldText.Value = MessageDataManager.I.GetMessage(MessageId.MapData.ShopHeldFormat, Offer.Held.ToString("N0"));
        UIMapFacilityShopItem.LoadIcon(m_IconHelper, Offer.Item);
        m_CountRoot.ActiveSelf = !Offer.IsOnceItem && !Offer.IsFull;
        UpdateCount(1);
    }

    void UpdateCount(int count)
    {
        m_Count = count;
        m_CountText.Value = Offer.Amount(count).ToString("N0");
        m_PlusButton.Interactable = count < Offer.FittingPacks && Offer.IsEnough(count + 1);
        m_MinusButton.Interactable = count > 1;
        UIMapShopPrice.Fill(m_PriceRoot, m_PriceCell, Offer.Prices(count));
        m_BuyButton.Interactable = !Offer.IsFull && Offer.IsEnough(count);
        m_AttentionText.Object.ActiveSelf = !m_BuyButton.Interactable;
        m_AttentionText.Value = MessageDataManager.I.GetMessage(
            Offer.IsFull ? MessageId.MapData.ShopCantBuyLimit : MessageId.MapData.ShopNotEnough
        );
    }

    public override void OnEscape(Action? onComplete)
    {
        m_Param.OnClickClose();
        onComplete?.Invoke();
    }
}
