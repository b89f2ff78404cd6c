/*
 * Carries the public profile of a user and the counters of their play. GetValue turns ten of these
 * counters into text by a fixed line number, so a list can be filled by counting up from 0. Its
 * numbering is independent of the order of the fields, and the remaining counters have no line
 * there.
 */
namespace Brevant.Net;

/// <summary>What others see of a user.</summary>
[Serializable]
public class UserProfile
{
    public string Name;
    public string Introduction;
    public int Rank;
    public DateTime CreatedAt;
    public string ProfileImageUrl;
    public string ProfileHeaderImageUrl;
    public UserPellomaStatus[] UserPellomaStatusList;
    public Pelloma[] Pellomas;
    public UserGameRecord UserGameRecord;
}

[Serializable]
public class UserGameRecord
{
    public float TotalMapRunningDistance;
    public int TotalTouchStaminaPortalAmount;
    public int TotalAcquireTownMedalAmount;
    public int MaxArrivalAltitude;
    public int TotalKillEnemyAmount;
    public int TotalSpeedClear;
    public int TotalNoMistakeClear;
    public int TotalPerfectClear;
    public int GiftItemBookAmount;
    public int TotalAcquireCoinAmount;
    public int TotalFishingCount;
    public int TotalCraftMyRoomObjectAmount;
    public int TotalMileage;
    public int TotalEventAlbum;
    public int TotalOpenCardboard;
    public int TotalFoundRainbowBallFromTree;
    public int TotalAcquireChipAmountByBetting;
    public int TotalClearDailyMissionAmout;
    public DateTime GameStartedAt;
    public int TotalLoginDays;
    public int TotalSteps;
    public int UserRank;
    public int ClearedMainStoryAmount;
    public int ClearedSubStoryAmount;
    public int TotalRunningDistance;
    public int TotalAcquireMyRoomObject;
    public int TotalAcquireMyRoomObjectItemAmount;
    public int TotalAcquireGiftItemPieceAmount;
    public int TotalCompleteGiftItemAmount;
    public int TotalViewLiveAmount;
    public int TotalViewLiveSeconds;
    public int TotalTransmitGiftItemAmount;
    public int TotalTappedCrackerAmount;
    public int TotalLivePoint;
    public int MaxRankingRank;

    /// <summary>The text of a line of the profile's list of records; empty behind its end.</summary>
    public string GetValue(int index) =>
        index switch
        {
            0 => TotalMapRunningDistance.ToString(),
            1 => TotalTouchStaminaPortalAmount.ToString(),
            2 => MaxArrivalAltitude.ToString(),
            3 => TotalKillEnemyAmount.ToString(),
            4 => TotalSpeedClear.ToString(),
            5 => GiftItemBookAmount.ToString(),
            6 => TotalAcquireCoinAmount.ToString(),
            7 => TotalCraftMyRoomObjectAmount.ToString(),
            8 => TotalOpenCardboard.ToString(),
            9 => TotalAcquireChipAmountByBetting.ToString(),
            _ => "",
        };
}
