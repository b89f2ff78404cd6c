/*
 * Keeps one count per badge type and hands each new count to that badge's subject, which the
 * listeners register with. UpdateBadgeSubject splits a BadgeDataSet into single counts, at login
 * through SetLoginData and later through ApplyBadgeDataSet. The updates all end in the
 * UpdateBadgeCount that takes a number. The gift piece badge is counted from UserPieceList instead
 * of the set, so that list has to be current first.
 */
using Brevant.Net;

namespace Brevant;

public partial class UserManager
{
    /// <summary>
    /// Built from the enum, so a new badge type gets its subject without further code. Two enum
    /// names with the same value would make ToDictionary throw.
    /// </summary>
    readonly Dictionary<BadgeType, BadgeSubject> m_Badges = Enum.GetValues<BadgeType>()
        .ToDictionary(type => type, type => new BadgeSubject(type));

    public void RegisterListener(IBadgeListener listener, BadgeType type) =>
        m_Badges.GetValueOrDefault(type)?.RegisterListener(listener);

    public void UnRegisterListener(IBadgeListener listener, BadgeType type) =>
        m_Badges.GetValueOrDefault(type)?.UnRegisterListener(listener);

    /// <summary>An absent count changes nothing.</summary>
    public void UpdateBadgeCount(BadgeType badgeType, int? badgeCount)
    {
        // Registration ignores a type that has no subject, but the indexer here throws for a value
        // outside the enum.
        if (badgeCount is not null)
            m_Badges[badgeType].SetAndNotifyCount(badgeCount.Value);
    }

    /// <summary>
    /// True becomes 1 and false 0, while null stays null, so an unknown flag doesn't clear the
    /// badge.
    /// </summary>
    public void UpdateBadgeCount(BadgeType badgeType, bool? isShow) =>
        UpdateBadgeCount(
            badgeType,
            isShow is null ? null
                : isShow.Value ? 1
                : 0
        );

    /// <summary>Does nothing before the login.</summary>
    public void ApplyBadgeDataSet(BadgeDataSet? badgeDataSet)
    {
        // The stored BadgeDataSet only shows that a login brought badges; it isn't replaced by the
        // new one.
        if (badgeDataSet is not null && BadgeDataSet is not null)
            UpdateBadgeSubject(badgeDataSet);
    }

    public void UpdateBadgeSubject(BadgeDataSet badges)
    {
        UpdateBadgeCount(BadgeType.Present, badges.PresentCount);
        UpdateBadgeCount(BadgeType.Book, badges.UnreceivedGiftItemBookCount);
        UpdateBadgeCount(BadgeType.GiftMessage, badges.UnreadGiftMessageCount);
        UpdateBadgeCount(BadgeType.Achievement, badges.UnreceivedAchievementCount);
        UpdateBadgeCount(BadgeType.Quest, badges.HasNotReceivedOrNotCheckedQuest);
        UpdateBadgeCount(BadgeType.Custom, badges.HasNewEquipment);
        UpdateBadgeCount(BadgeType.ImportantNews, badges.UnreadImportantNewsCount);
        UpdateBadgeCount(BadgeType.Item, badges.HasNewItem);
        UpdateBadgeCount(BadgeType.RoomShop, badges.NewMyRoomShopItemGroupCount);
        UpdateBadgeCount(BadgeType.RoomStorage, badges.HasNewMyRoomStorage);
        UpdateMapBadge(badges);
        UpdateMileageBadge(badges);
        UpdateGiftPieceBadge();
    }

    public void UpdateMapBadge(BadgeDataSet badges)
    {
        // Keep leaves all three badges as they are. Any other value sets all three, so at most one
        // shows: InCampaign gives Map 0, MapEvent 0 and MapCampaign 1.
        if (badges.HomeMapBadgeType == HomeMapBadgeType.Keep)
            return;
        UpdateBadgeCount(BadgeType.Map, badges.HomeMapBadgeType == HomeMapBadgeType.PlayingMainEpisode);
        UpdateBadgeCount(BadgeType.MapEvent, badges.HomeMapBadgeType == HomeMapBadgeType.InTimeLimitedNamedArea);
        UpdateBadgeCount(BadgeType.MapCampaign, badges.HomeMapBadgeType == HomeMapBadgeType.InCampaign);
    }

    /// <summary>While the user still has to be asked for his steps, the map counts them itself.</summary>
    public void UpdateMileageBadge(BadgeDataSet badges)
    {
        if (!SaveData.I.Map.MileageHealthConfirmation)
            UpdateBadgeCount(BadgeType.MileagePoint, badges.NotReceivedMileagePoint);
    }

    /// <summary>Counts the gifts that can be put together from their pieces.</summary>
    public void UpdateGiftPieceBadge() =>
        UpdateBadgeCount(
            BadgeType.GiftPiece,
            UserPieceList?.Count(piece => GiftPieceUtility.GetRestoreNum(piece) > 0) ?? 0
        );
}
