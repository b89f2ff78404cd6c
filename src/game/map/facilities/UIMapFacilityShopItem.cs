/*
 * Shows one article as a row of the shop's list. Setup wraps it in a MapShopOffer and fills what
 * stays the same, then Refresh sets what a purchase can change, such as the price colours, the
 * limit and the amount held. The shop calls Refresh again after a purchase. A click sends the row
 * itself, and the confirm screen takes the Offer from it.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>An article of a shop in the town.</summary>
public class UIMapFacilityShopItem : Component
{
    public enum Event
    {
        /// <summary>With the article.</summary>
        ClickItem = 0,
    }

    const string ITEM_BG_GRAY_COLOR = "#e0e0e0",
        SHOPITEM_COLOR_NAME = "ShopItem_Color";

    Button m_Button;

    /// <summary>Behind the picture, in the colour of the article's kind.</summary>
    Image m_Background;
    Text m_NameText;
    Text m_DescriptionText;
    Text m_AmountText;

    /// <summary>What a backpack or eyes are good at.</summary>
    Text m_AbilityText;
    ImageBundleHelper m_IconHelper;

    /// <summary>Holds the stacked chips of a large pack.</summary>
    Box m_Pile;
    SceneObject m_PriceRoot;
    UIMapShopPrice m_PriceCell;
    SceneObject m_SoldoutMark;

    /// <summary>Shown when one more pack would pass the shop's limit.</summary>
    SceneObject m_RestrictionBlock;
    Text m_RankLockText;
    Color m_EnoughColor,
        m_FullColor;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    [NonSerialized]
    public MapShopOffer Offer;

    /// <summary>
    /// Call it once for each row: a second call would add the click handler again, so that one
    /// click would send two events.
    /// </summary>
    public void Setup(MapShopItem item, IDispatcher dispatcher)
    {
        Offer = new MapShopOffer(item);
        m_Dispatcher = dispatcher;
        // An amount of 5 is written after the name as ×5; a single piece shows the name alone.
        m_NameText.Value = item.Amount > 1 ? $"{item.Name} ×{item.Amount}" : item.Name;
        m_DescriptionText.Value = item.Description;
        m_AbilityText.Value = AbilityOf(Offer.Equipment);
        m_Background.Color = ColorOf(item.ItemType).ToColor();
        m_IconHelper.LoadItem(Offer.Goods, CommonItem.IconSizeType.Small);
        if (Offer.IsChips)
            PileUp((int)item.Amount);
        m_Button.Clicked += OnClickItem;
        Refresh();
    }

    /// <summary>
    /// The types from Accessory to Backpack share the accessory's colour. Leg is matched in the
    /// first arm, so it keeps its own colour whether or not its number lies in that range.
    /// </summary>
    static string ColorOf(CommonItemType type) =>
        type switch
        {
            CommonItemType.Item or CommonItemType.Leg or CommonItemType.ConsumableItem => type.GetMessageArg(
                SHOPITEM_COLOR_NAME
            ),
            >= CommonItemType.Accessory and <= CommonItemType.Backpack => CommonItemType.Accessory.GetMessageArg(
                SHOPITEM_COLOR_NAME
            ),
            _ => ITEM_BG_GRAY_COLOR,
        };

    static string AbilityOf(Equipment? part)
    {
        // An article that is no equipment gives null here and ends in the default case with an
        // empty text.
        switch (part?.EquipmentType)
        {
            case EquipmentType.Backpack:
                return UIMapCustomCapacityGrade.Describe(part.AdditionalCapacity);
            case EquipmentType.Eye:
                var grade = part.AdditionalLoadDistanceGrade;
                // The colour comes from the same EyeColors that the garage's confirm screen gives
                // to its eye grade.
                return $"<color={grade.GetMessageArg(UIMapCustomAlphaGrade.EyeColors)}>{grade}</color>";
            default:
                return "";
        }
    }

    /// <summary>Shows a large pack of chips as a higher pile.</summary>
    void PileUp(int amount)
    {
        const float Thickness = 12;
        string[] steps = ["MiddleChipAmount", "LargeChipAmount"];
        // Each limit reached adds one chip. If the limits were 10 and 50, a pack of 30 would get
        // one more chip at height 12, and a pack of 50 two, at 12 and 24.
        var more = steps.Count(step => amount >= MasterDataManager.I.GetTmpDataFromKey(step));
        for (var i = 1; i <= more; i++)
        {
            var chip = m_IconHelper.Copy(m_Pile.Object);
            chip.Transform.LocalPosition = new Vector3(0, Thickness * i, 0);
            chip.LoadItem(Offer.Goods, CommonItem.IconSizeType.Small);
        }
    }

    /// <summary>Updates the article after a purchase. Articles that the player can't pay or carry can still be opened.</summary>
    public void Refresh()
    {
        var isLocked = Offer.IsRankLocked;
        m_PriceRoot.ActiveSelf = !isLocked;
        m_RankLockText.Object.ActiveSelf = isLocked;
        m_RankLockText.Value = MessageDataManager.I.GetMessage(
            MessageId.MapData.ShopItemRankLockFormat,
            (int)Offer.Item.UnlockValue
        );
        m_RestrictionBlock.ActiveSelf = Offer.IsRestricted;
        m_Button.Interactable = !isLocked && !Offer.IsRestricted;
        // Priced for a single pack, so a red price means that not even one can be paid.
        UIMapShopPrice.Fill(m_PriceRoot, m_PriceCell, Offer.Prices(1));
        m_SoldoutMark.ActiveSelf = Offer.IsOnceItem && Offer.IsFull;
        // The amount held is left out for an article that can be had only once, since the sold-out
        // mark tells the same.
        m_AmountText.Object.ActiveSelf = !isLocked && !Offer.IsFurniture && !Offer.IsOnceItem;
        m_AmountText.Value = MessageDataManager.I.GetMessage(MessageId.MapData.ShopHeldFormat, Offer.HeldText);
        m_AmountText.Color = Offer.IsFull ? m_FullColor : m_EnoughColor;
    }

    void OnClickItem() => m_Dispatcher.Dispatch(Event.ClickItem, this);
}
