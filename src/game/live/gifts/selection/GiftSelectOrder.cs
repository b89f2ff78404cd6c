using Brevant.Net;

namespace Brevant.Live;

/// <summary>Sorts the entries in the tabs of the gift screen.</summary>
public static class GiftSelectOrder
{
    /// <summary>The gifts that can be given here, without those for other lives.</summary>
    public static List<UserGiftItem> Supported(IEnumerable<UserGiftItem> held, int liveId) =>
        [
            .. held.Where(gift =>
                gift.LimitedType != GiftItemLimitedType.Live
                || string.IsNullOrEmpty(gift.LimitedParam)
                || int.TryParse(gift.LimitedParam, out var id) && id == liveId
            ),
        ];

    /// <summary>
    /// First what the player can give or is about to find, and his favourites before all; then the others by their numbers, those at their highest level last.
    /// The gift of a lesson, or the one that the story asks for, stands at the very top.
    /// </summary>
    public static List<GiftData> Books(IEnumerable<GiftItemBook> books, int featuredGiftId)
    {
        var gifts = books.Select(book => new GiftData(book)).ToLookup(IsUnderWay);
        return
        [
            .. gifts[true]
                .OrderByDescending(gift => gift.GiftItemId == featuredGiftId)
                .ThenByDescending(gift => gift.IsFavorite)
                .ThenByDescending(gift => gift.IsNew)
                .ThenByDescending(gift => gift.IsRegistered)
                .ThenByDescending(gift => gift.UserGiftItemBook!.ProgressRate)
                .ThenBy(gift => gift.UserGiftItemBook!.LivePoint)
                .ThenBy(gift => gift.GiftItem?.LivePoint)
                .ThenBy(gift => gift.UserGiftItemBook!.GiftItemLevelGauge?.Level),
            .. gifts[false]
                .OrderBy(gift => gift.UserGiftItemBook is { IsLevelMax: true })
                .ThenBy(gift => gift.GiftItemBook!.Number),
        ];
    }

    static bool IsUnderWay(GiftData gift) => gift.IsKnown && !gift.UserGiftItemBook!.IsLevelMax;

    public static List<GiftData> Articles(IEnumerable<ShopItem> articles) =>
        [
            .. articles
                .Where(article => article.ItemType == CommonItemType.GiftItem)
                .OrderByDescending(article => article.IsLimitedItem)
                .Select(article => new GiftData(article)),
        ];

    public static List<OrnamentData> Ornaments(IEnumerable<OrnamentData> list) =>
        [
            .. list.OrderBy(data => data.ShopItem is not null)
                .ThenByDescending(data => data.ShopItem?.IsNew)
                .ThenByDescending(data => data.ShopItem?.IsLimitedItem)
                .ThenBy(data => data.ShopItem?.EndAt)
                .ThenBy(data => data.ShopItem?.ShopItemId),
        ];
}
