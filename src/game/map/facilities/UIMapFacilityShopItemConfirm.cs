/*
 * Shows one offer at a time and lets the player choose a number of packs. OnOpen connects the
 * buttons once and calls Show, which fills all that depends on the article and ends in
 * UpdateCount, which fills all that depends on the number. Plus and minus go to UpdateCount alone,
 * while the arrows go through Show with another of the param's parts. Buying and closing are left
 * to the param's callbacks.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>
/// The opener must set the article, OnClickClose and OnBuyShopItem, as the screen uses them without
/// a check. Parts may stay empty, and then no arrows appear.
/// </summary>
public class UIMapFacilityShopItemConfirmParam : UIStacker.DefaultParam
{
    public UIMapFacilityShopItemConfirmParam() => canHideAnimation = canHideCallback = false;

    public IDispatcher Dispatcher;
    public UIMapFacilityShopItem UIMapFacilityShopItem;

    /// <summary>The robot's parts that this shop sells, in the order of the list; arrows lead from one to the next.</summary>
    public UIMapFacilityShopItem[] Parts = [];
    public Action OnClickClose;

    /// <summary>Called with the offer and the number of packs.</summary>
    public Action<MapShopOffer, int> OnBuyShopItem;
}

/// <summary>Asks how many packs the player buys, and tells the price.</summary>
public class UIMapFacilityShopItemConfirm : AppStackableUI<UIMapFacilityShopItemConfirmParam>
{
    public const string AssetPath = "UI/UIMapFacilityShopItemConfirm";

    Text m_NameText;
    Text m_DescriptionText;
    SceneObject m_IconRoot;
    ImageBundleHelper m_IconHelper;

    /// <summary>The picture of the robot with this part on.</summary>
    SceneObject m_PreviewRoot;
    MapCustomRenderCharaCameraController m_Preview;
    SceneObject m_FurnitureRoot;
    FurniturePreview m_FurniturePreview;
    Button m_LeftArrow;
    Button m_RightArrow;
    PartGrades m_Grades;
    Text m_HeldText;
    SceneObject m_CountRoot;
    Text m_CountText;
    Button m_PlusButton;
    Button m_MinusButton;
    SceneObject m_PriceRoot;
    UIMapShopPrice m_PriceCell;

    /// <summary>Says why the player can't buy it.</summary>
    Text m_AttentionText;
    Button m_BuyButton;
    Text m_BuyLabel;
    Button m_CloseButton;

    [NonSerialized]
    MapShopOffer Offer;
    int m_Count = 1,
        m_Index;

    protected override IEnumerator OnOpen(UIMapFacilityShopItemConfirmParam? param)
    {
        // The handlers don't test the range: UpdateCount disables each button at its end, which
        // keeps the number at 1 or more and within what fits and can be paid.
        m_PlusButton.OnStep(() => UpdateCount(m_Count + 1));
        m_MinusButton.OnStep(() => UpdateCount(m_Count - 1));
        m_BuyButton.Clicked += OnClickOk;
        m_CloseButton.Clicked += () => m_Param.OnClickClose();
        // The index stays inside Parts because Show hides the left arrow at the first part and the
        // right arrow at the last.
        m_LeftArrow.Clicked += () => Show(m_Param.Parts[m_Index - 1]);
        m_RightArrow.Clicked += () => Show(m_Param.Parts[m_Index + 1]);
        Show(m_Param.UIMapFacilityShopItem);
        yield break;
    }

    /// <summary>Whoever holds as many as he may has only read so.</summary>
    void OnClickOk()
    {
        // In this state Show has hidden the close button and labelled this one OK, so it takes
        // over the closing.
        if (Offer.IsFull)
            m_Param.OnClickClose();
        else
            m_Param.OnBuyShopItem(Offer, m_Count);
    }

    void Show(UIMapFacilityShopItem article)
    {
        Offer = article.Offer;
        m_NameText.Value = Offer.Item.Name;
        m_DescriptionText.Value = Offer.Item.Description;
        m_HeldText.Object.ActiveSelf = !Offer.IsFurniture;
        m_HeldText.Value = MessageDataManager.I.GetMessage(MessageId.MapData.ShopHeldFormat, Offer.HeldText);
        m_PreviewRoot.ActiveSelf = Offer.Equipment is not null;
        m_FurnitureRoot.ActiveSelf = Offer.Furniture is not null;
        // The plain icon is for goods that are neither a robot part nor furniture, which have
        // previews of their own.
        m_IconRoot.ActiveSelf = Offer is { Equipment: null, Furniture: null };
        if (Offer.Equipment is { } part)
            m_Preview.ShowCharaImage(part);
        else if (Offer.Furniture is { } furniture)
            m_FurniturePreview.Show(furniture);
        else
            m_IconHelper.LoadItem(Offer.Goods);
        m_Grades.Show(Offer.Equipment);
        // Goods that cost chips are exchanged, not bought, so the label differs.
        m_BuyLabel.Value = Offer.IsFull
            ? "OK"
            : MessageDataManager.I.GetMessage(
                Offer.Item.RequiredChip > 0 ? MessageId.CommonData.ShopExchangeLabel : MessageId.CommonData.ShopBuyLabel
            );
        m_CloseButton.Object.ActiveSelf = m_PriceRoot.ActiveSelf = !Offer.IsFull;
        // Gives -1 when Parts is empty. The right arrow then compares -1 with -1, so both arrows
        // are hidden. With three parts, index 0 shows only the right arrow and index 1 shows both.
        m_Index = Array.IndexOf(m_Param.Parts, article);
        m_LeftArrow.Object.ActiveSelf = m_Index > 0;
        m_RightArrow.Object.ActiveSelf = m_Index < m_Param.Parts.Length - 1;
        // Without these controls the number stays at the 1 set below, which is what an article
        // sold only once needs.
        m_CountRoot.ActiveSelf = !Offer.IsOnceItem && !Offer.IsFull;
        // Starts again at 1, since a number chosen for the last part may not fit this one. It must
        // come after Offer is set, because the prices and limits are read from it.
        UpdateCount(1);
    }

    void UpdateCount(int count)
    {
        m_Count = count;
        m_CountText.Value = Offer.Amount(count).ToString();
        // Looks one pack ahead. If three packs fit but the money is enough for two, plus works at
        // 1 and stops at 2, because IsEnough(3) fails.
        m_PlusButton.Interactable = count < Offer.FittingPacks && Offer.IsEnough(count + 1);
        m_MinusButton.Interactable = count > 1;
        UIMapShopPrice.Fill(m_PriceRoot, m_PriceCell, Offer.Prices(count));
        var isEnough = Offer.IsEnough(count);
        // Stays usable when the player holds the full amount, because the button then only closes
        // the screen.
        m_BuyButton.Interactable = Offer.IsFull || isEnough;
        m_AttentionText.Object.ActiveSelf = Offer.IsFull || !isEnough;
        // Being full goes before lacking money: someone who is both reads only why no more can be
        // held.
        m_AttentionText.Value = Offer.IsFull
            ? WhyFull()
            : MessageDataManager.I.GetMessage(MessageId.CommonData.ShopNotEnoughFormat, Lacking(count));
    }

    /// <summary>
    /// A limit set by the shop is named first, with its number. Null or zero means that there is
    /// none, and then the type decides: a full bag for consumables, a general limit for the rest.
    /// </summary>
    string WhyFull() =>
        Offer.Item.RestrictionAmount is > 0 and var most
            ? MessageDataManager.I.GetMessage(MessageId.CommonData.ShopExchangeRestrictionLimit, most)
            : MessageDataManager.I.GetMessage(
                Offer.Type == CommonItemType.ConsumableItem
                    ? MessageId.MapData.ShopBagFull
                    : MessageId.MapData.ShopCantBuyLimit
            );

    /// <summary>The names of all that the player has too little of. Marbles of all colours have one name, since the prices show which are red.</summary>
    string Lacking(int count) =>
        string.Join(
            MessageDataManager.I.GetMessage(MessageId.CommonData.Item_And),
            Offer
                .Prices(count)
                .Where(price => price.Held < price.Amount)
                .Select(price => MessageDataManager.I.GetMessage(NameOf(price.ItemId)))
                .Distinct()
        );

    /// <summary>
    /// Each id other than coins and chips counts as material, so a lack of coins and of two
    /// materials gives two names.
    /// </summary>
    static MessageId.CommonData NameOf(int currency) =>
        currency switch
        {
            CommonItem.COIN_ITEM_ID => MessageId.CommonData.Item_Name_Coin,
            CommonItem.CASINO_SHIP_ITEM_ID => MessageId.CommonData.Item_Name_CasinoChip,
            _ => MessageId.CommonData.Item_Name_Material,
        };

    protected override void OnBackKey() => m_Param.OnClickClose();
}
