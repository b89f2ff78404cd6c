using Brevant.Net;

namespace Brevant.Live;

/// <summary>An entry of the gift screen: a gift of the player, a page of the yell book, or an item of the live's shop.</summary>
public class GiftData
{
    public GiftData(UserGiftItem userGiftItem)
        : this(userGiftItem.GiftItemId) => UserGiftItem = userGiftItem;

    public GiftData(GiftItemBook giftItemBook)
        : this(giftItemBook.GiftItemId)
    {
        GiftItemBook = giftItemBook;
        UserGiftItemBook = UserManager.I.UserBookList?.Find(book => book.GiftItemBookId == giftItemBook.GiftItemBookId);
    }

    public GiftData(ShopItem shopItem)
        : this(shopItem.ItemId) => ShopItem = shopItem;

    GiftData(int giftItemId)
    {
        GiftItemId = giftItemId;
        GiftItem = MasterDataManager.I.GiftList.GetGift(giftItemId);
    }

    public int GiftItemId { get; }

    /// <summary>Null when the master data doesn't have the gift.</summary>
    public GiftItem? GiftItem { get; }
    public UserGiftItem? UserGiftItem { get; }
    public GiftItemBook? GiftItemBook { get; }

    /// <summary>The player's progress with the page.</summary>
    public UserGiftItemBook? UserGiftItemBook { get; }
    public ShopItem? ShopItem { get; }

    public bool IsUserGift => UserGiftItem is not null;
    public bool IsBookGift => GiftItemBook is not null;
    public bool IsShopGift => ShopItem is not null;

    /// <summary>True when the gift can only be given in one live.</summary>
    public bool IsLiveLimited => UserGiftItem?.LimitedType == GiftItemLimitedType.Live;
    public bool IsKnown => IsBookGift && UserGiftItemBook?.IsKnown == true;
    public bool IsRegistered => IsBookGift && UserGiftItemBook?.IsRegistered == true;
    public bool IsFavorite => IsRegistered && UserGiftItemBook!.Favorite;

    /// <summary>The page is seen in the yell book itself, where the server says what is new. In a live a page is new until its gift was given.</summary>
    public bool IsInBook { get; init; }

    public bool IsNew =>
        IsInBook
            ? IsKnown && UserGiftItemBook!.IsNew
            : UserGiftItem?.IsNew ?? (IsRegistered && !UserGiftItemBook!.HasTransmitEvenOnce);

    /// <summary>How many points the gift brings on the stage: a page of the book brings more with each of its levels.</summary>
    public int? StagePoint => UserGiftItemBook?.LivePoint ?? GiftItem?.LivePoint;

    /// <summary>True when the player may write a few words to the gift: all viewers see them, he himself at once.</summary>
    internal bool CarriesWords(GiftItemTransmitType paidWith) =>
        IsBookGift ? paidWith == GiftItemTransmitType.Gold : GiftItem?.UserNoticeType == UserNoticeType.CutInAndMessage;

    /// <summary>The price of an article, or of a page that is paid with gold.</summary>
    public int GoldPrice => ShopItem?.Price ?? GiftItemBook?.TransmitGoldAmount ?? 0;

    /// <summary>Takes over a mark that the player has set or removed. False when this isn't the page.</summary>
    public bool TakeFavorite(int bookId)
    {
        if (!IsRegistered || UserGiftItemBook!.GiftItemBookId != bookId)
            return false;
        UserGiftItemBook.Favorite = UserManager.I.UserBookList?.Find(book => book.GiftItemBookId == bookId)?.Favorite
            ?? UserGiftItemBook.Favorite;
        return true;
    }
}
