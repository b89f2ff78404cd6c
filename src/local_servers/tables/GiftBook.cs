/*
 * Fills in what a gift's row leaves out and builds the gift's page with its missions. Nearly all
 * amounts grow with rarity, so one number in the table balances points, costs and rewards
 * together. Complete changes the gift in place, while Page only reads it and returns a new object.
 */
using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>What follows from a gift's size and rarity, and its page in the yell book.</summary>
static class GiftBook
{
    /// <summary>
    /// Coins are for a gift of rarity 1; Page multiplies them by the rarity, so the first mission
    /// brings 150 coins at rarity 3.
    /// </summary>
    static readonly (GiftItemBookMissionType Type, string Name, int Coins)[] Missions =
    [
        (GiftItemBookMissionType.FirstKill, "はじめてかけらを見つける", 50),
        (GiftItemBookMissionType.CompleteGiftItem, "復元する", 200),
        (GiftItemBookMissionType.SendGiftItem, "ライブで贈る", 100),
        (GiftItemBookMissionType.SendGiftitemMultipleTimes, "10回贈る", 300),
        (GiftItemBookMissionType.GiftItemLevelMax, "レベルをいちばん上まで上げる", 500),
    ];

    /// <summary>The points that a gift of this rarity brings in a live.</summary>
    public static int PointsOf(int rarity) => 100 * rarity * rarity;

    /// <summary>
    /// Rarity must have been read already, since the amounts come from it. At rarity 3 a live
    /// brings 100 * 3 * 3 = 900 points, or 1800 when sent for gold, and the gift is exchanged for
    /// 150 coins; an empty "burns" leaves 0 seconds.
    /// </summary>
    public static void Complete(GiftItem gift, CsvRow row)
    {
        gift.Category = GiftItemCategory.Default;
        gift.CutInType = gift.Rarity >= 3 ? CutInType.CutIn : CutInType.ShowInComment;
        gift.UserNoticeType = gift.Rarity >= 3 ? UserNoticeType.CutIn : UserNoticeType.Comment;
        gift.RuravazoNoticeType = RuravazoNoticeType.NameAndIcon;
        gift.PreviewType = GiftItemPreviewType.Original;
        gift.TagList = [GiftItemTag.Name];
        gift.RequirePieceAmount = 10 * gift.Rarity;
        gift.YellPoint = gift.LivePoint = PointsOf(gift.Rarity);
        gift.LivePointForTransmitTypeGold = 2 * gift.LivePoint;
        gift.FavoritePoint = 10 * gift.Rarity;
        gift.ExchangeCostCoin = 50 * gift.Rarity;
        gift.Capacity = 999;
        gift.EffectSeconds = row.NumberIfAny("burns") ?? 0;
    }

    /// <summary>
    /// The number is the id's last three digits, 3000012 giving 12; it stays unique because Limits
    /// holds gift ids within 3000001 to 3000999. Without a home area LocalInfo is null, and a gift
    /// without dates gets a page open from 2000 to 2100.
    /// </summary>
    public static GiftItemBook Page(GiftItem gift, AreaType? home) =>
        new()
        {
            GiftItemBookId = gift.Id,
            Number = gift.Id % 1000,
            Name = gift.Name,
            GiftItemId = gift.Id,
            ObjectSize = gift.ObjectSize,
            Description = gift.Description,
            Missions =
            [
                .. Missions.Select(mission => new GiftItemBookMission
                {
                    MissionType = mission.Type,
                    Name = mission.Name,
                    RewardItem = ItemNames.Coins(mission.Coins * gift.Rarity),
                }),
            ],
            LocalInfo = home is null ? null! : new GiftItemLocalInfo { AreaType = home.Value },
            TransmitMemorialPieceAmount = gift.Rarity,
            TransmitGoldAmount = 10 * gift.Rarity,
            StartAt = gift.StartAt ?? new DateTime(2000, 1, 1),
            EndAt = gift.EndAt ?? new DateTime(2100, 1, 1),
        };
}
