/*
 * Holds a user's progress on a gift in the book; ProgressRate decides whether it is known or
 * registered, and the mission statuses whether its level is at the maximum.
 */
namespace Brevant.Net;

/// <summary>The user's page of a gift in the yell book.</summary>
[Serializable]
public class UserGiftItemBook
{
    public int GiftItemBookId;
    public int KillEnemyCount;
    public int SendGiftItemCount;

    /// <summary>Percent.</summary>
    public float ProgressRate;
    public ExpGauge GiftItemLevelGauge;
    public bool IsNew;
    public bool Favorite;
    public bool HasTransmitEvenOnce;
    public int[] HasTransmitEvenOnceList;

    /// <summary>One for each mission type, in their order.</summary>
    public UserGiftItemBookMissionStatus[] MissionStatuses;
    /// <summary>
    /// IsRegistered goes by ProgressRate, not by this date.
    /// </summary>
    public DateTime? RegisteredAt;
    public int TransmitMemorialPieceAmount;
    public int LivePoint;

    public const float FULL_PERCENT_VALUE = 100;
    public const float ZERO_PERCENT_VALUE = 0;

    /// <summary>
    /// At 0.5 percent the gift is known but not registered; at 100 it is both.
    /// </summary>
    public bool IsKnown => ProgressRate > ZERO_PERCENT_VALUE;

    public bool IsRegistered => ProgressRate >= FULL_PERCENT_VALUE;

    /// <summary>
    /// GiftItemLevelMax is 5, so this reads index 4. The array needs at least five entries in type
    /// order, or the read throws or answers for another mission.
    /// </summary>
    public bool IsLevelMax => MissionStatuses[(int)GiftItemBookMissionType.GiftItemLevelMax - 1].IsCleared;
}

[Serializable]
public class UserGiftItemBookMissionStatus
{
    public GiftItemBookMissionType MissionType;
    public bool IsCleared;
    public bool IsReceived;
}

public enum GiftItemBookMissionType
{
    FirstKill = 1,
    CompleteGiftItem = 2,
    SendGiftItem = 3,
    SendGiftitemMultipleTimes = 4,
    GiftItemLevelMax = 5,
}
