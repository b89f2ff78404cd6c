/*
 * Fills one cell of the gift list from its row, as a book page or as a shop article, judging by
 * the gift's shop, known and registered flags. `Show` sets the parts anew from the row. A click
 * sends the `GiftData` to the dispatcher, and a changed favourite comes back as an event that
 * touches the star alone. `ShowPrice` is static because the ornament cell uses it too.
 */
using Brevant.Net;
using Quorix.SimpleEvent;
using Row = Brevant.Live.UILiveGiftSelectDisplay.DisplayData;

namespace Brevant.Live;

/// <summary>A page of the yell book: unknown, found, or complete. Or an article of the shop, with its price.</summary>
public class UILiveGiftSelectItem : GiftSelectCell<Row>
{
    /// <summary>Payload: the item's `GiftData`.</summary>
    public enum Event
    {
        OnClick = 0,
    }

    SceneObject m_NormalBase,
        m_BookUnregisteredBase,
        m_BookUnknownBase,
        m_ShopBase;
    SceneObject m_Badge,
        m_LimitedTimeIcon,
        m_FavoriteIcon;
    UIGiftIcon m_GiftIcon;
    SceneObject m_PointRoot,
        m_CoinRoot,
        m_GoldRoot,
        m_ProgressRoot,
        m_NumberRoot;
    Text m_PointText,
        m_CoinText,
        m_GoldText,
        m_ProgressText,
        m_NumberText;
    Image m_ProgressGauge;
    UILiveGiftLevel m_GiftLevel;

    /// <summary>The prefecture where the gift is found, if there is only one.</summary>
    UIGiftPrefectureParts m_PrefectureParts;

    protected override IDispatcher GetDispatcher(Row row) => row.Dispatcher;

    protected override void Show(Row row)
    {
        var gift = row.GiftData;
        var (isShop, isKnown, isRegistered) = (gift.IsShopGift, gift.IsKnown, gift.IsRegistered);
        m_ShopBase.ActiveSelf = isShop;
        m_NormalBase.ActiveSelf = isRegistered;
        m_BookUnregisteredBase.ActiveSelf = isKnown && !isRegistered;
        m_BookUnknownBase.ActiveSelf = !isShop && !isKnown;

        // The article's flag wins even when it is false; the gift's own one counts only without a
        // shop item.
        m_Badge.ActiveSelf = gift.ShopItem?.IsNew ?? gift.IsNew;
        m_LimitedTimeIcon.ActiveSelf = gift.ShopItem?.IsLimitedItem == true;
        m_FavoriteIcon.ActiveSelf = gift.IsFavorite;

        m_GiftIcon.Object.ActiveSelf = isShop || isKnown;
        m_GiftIcon.Setup(gift.GiftItem);
        // A gift that is known but not registered shows its outline; an article of the shop is
        // shown in full.
        m_GiftIcon.SetSilhouette(!isShop && !isRegistered);

        ShowPoints(m_PointRoot, m_PointText, isShop || isRegistered ? gift.StagePoint : null);
        ShowPrice(m_CoinRoot, m_CoinText, gift.ShopItem, ShopPaymentType.Coin);
        ShowPrice(m_GoldRoot, m_GoldText, gift.ShopItem, ShopPaymentType.Gold);

        // The cast drops a fraction, so 99.9 gives "99%" and a gauge of 0.99. Without a player's
        // entry it is 0.
        var percent = (int)(gift.UserGiftItemBook?.ProgressRate ?? 0);
        m_ProgressRoot.ActiveSelf = isKnown && !isRegistered;
        m_ProgressText.Value = $"{percent}%";
        m_ProgressGauge.FillAmount = percent / 100f;
        m_NumberRoot.ActiveSelf = !isShop && !isKnown;
        m_NumberText.Value = $"{gift.GiftItemBook?.Number:D3}";
        m_PrefectureParts.Setup(gift.GiftItemBook);
        m_GiftLevel.Object.ActiveSelf = isRegistered;
        // The level is set only here, since the player's entry is taken as non-null for registered
        // gifts alone.
        if (isRegistered)
            m_GiftLevel.SetLevel(gift.UserGiftItemBook!);
    }

    /// <summary>What costs nothing has no coin beside it.</summary>
    internal static void ShowPrice(SceneObject root, Text text, ShopItem? article, ShopPaymentType type)
    {
        // Without an article this is false, the root is hidden and the text is empty.
        var isFree = article?.Price == 0;
        root.ActiveSelf = article?.PaymentType == (int)type;
        // Inactive images are included: a coin hidden for a free article must be found again when
        // the same root shows a priced one.
        foreach (var coin in root.GetAllInChildren<Image>(inactiveToo: true))
            coin.Object.ActiveSelf = !isFree;
        text.Value = isFree ? "無料" : article?.PriceStr ?? "";
    }

    protected override void OnClick(Row row)
    {
        if (row.GiftData.IsShopGift)
            m_Badge.ActiveSelf = false;
        m_Dispatcher!.Dispatch(Event.OnClick, row.GiftData);
    }

    /// <summary>
    /// A cell without a row ignores the event, as null isn't true.
    /// </summary>
    [EventHandler(UILiveGiftSelect.Event.ChangeFavorite)]
    void OnChangeFavorite(int bookId)
    {
        if (m_Data?.GiftData.TakeFavorite(bookId) == true)
            m_FavoriteIcon.ActiveSelf = m_Data.GiftData.IsFavorite;
    }
}
