/*
 * Holds what the game announces to the player: notices in the app and during a live, items that
 * expire, and rewards at point marks of a live. Each record carries a type enum, which a reader
 * needs to tell what the record is about.
 */
namespace Brevant.Net;

[Serializable]
public class InAppNotification
{
    public InAppNotificationType Type;
    public string Title;
    public string Message;
    public int[] Params;
    public Quest Quest;
}

/// <summary>
/// None is 0, so an unset Type reads as None, whereas the other enums here start at 1.
/// </summary>
public enum InAppNotificationType
{
    None = 0,
    GiftItemBookMission = 1,
    VisitToCity = 2,
    UnlockSideEpisode = 3,
    CompleteLocalGiftItem = 4,
    UnlockStation = 5,
    UnlockQuest = 6,
    ProgressQuest = 7,
}

[Serializable]
public class InLiveNotification
{
    public string Title;
    public string Description;
    public InLiveNotificationIconType IconType;
    public int IconId;
    public AchievementData AchievementData;
    public int CommentLevel;
    public LiveGaugeReward LiveGaugeReward;
}

public enum InLiveNotificationIconType
{
    Achievement = 1,
    CommentLevel = 2,
    LiveGaugeReward = 3,
    NextReward = 4,
}

[Serializable]
public class ItemExpireAttention
{
    public CommonItem Item;
    public ItemExpireAttentionType Type;
    public DateTime ExpiredAt;
    /// <summary>
    /// Stored apart from ExpiredAt and not derived from it, so moving one leaves the other.
    /// </summary>
    public DateTime AttentionAt;
}

public enum ItemExpireAttentionType
{
    Letter = 1,
}

/// <summary>A reward on the way of a live's points.</summary>
[Serializable]
[InTable("live_rewards", "Point")]
public class LiveGaugeReward
{
    public int Id;
    public LiveGaugeRewardType Type;
    /// <summary>
    /// The InTable attribute names this field as text, so a rename has to change both.
    /// </summary>
    public int Point;
    public string Param;
    public CommonItem RewardItem;
    public bool Enable;
}

public enum LiveGaugeRewardType
{
    LimitedYell = 1,
    Item = 2,
    PrivateLiveFinalized = 3,
    BingoCardFinalized = 4,
    SpecialBossForTimeLimitedNamedArea = 5,
}
