/*
 * Carries badge changes inside a `ResponseBase`: null means no news, while 0 or false is a new
 * value to show.
 */
namespace Brevant.Net;

/// <summary>The menu badges that a call changed. What is absent stays as it was.</summary>
[Serializable]
public class BadgeDataSet
{
    public int? PresentCount;
    public int? UnreceivedGiftItemBookCount;
    public int? UnreadGiftMessageCount;
    public int? UnreceivedAchievementCount;
    public int? NotReceivedMileagePoint;
    public DateTime? TimeLimitedNamedAreaEndAt;
    public int? UnviewedLiveArchiveCount;
    public bool? HasNotReceivedOrNotCheckedQuest;
    public bool? HasNewItem;
    public bool? HasNewEquipment;
    public int? UnreadImportantNewsCount;
    public int? NewMyRoomShopItemGroupCount;
    /// <summary>
    /// Not nullable, so an answer that leaves it out gives 0, which is `Keep`; `None` is 1 and so
    /// counts as a change.
    /// </summary>
    public HomeMapBadgeType HomeMapBadgeType;
    public bool? HasAllClearedMainEpisode;
    public bool? HasOpenedMapEvent;
    public bool? HasNewMyRoomStorage;
}

public enum HomeMapBadgeType
{
    Keep = 0,
    None = 1,
    PlayingMainEpisode = 2,
    InTimeLimitedNamedArea = 3,
    InCampaign = 4,
}
