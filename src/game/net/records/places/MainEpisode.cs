namespace Brevant.Net;

/// <summary>An episode of the main story.</summary>
[Serializable]
[InTable("episodes", "MainEpisodeId EpisodeNum Order ClearConditionType BattleNum")]
public class MainEpisode
{
    public int MainEpisodeId;
    public int PellomaId;
    public int[] PellomaIds;
    public int EpisodeNum;
    public int Order;
    public string Name;
    public string Description;
    public string Thumbnail;
    public ClearConditionType ClearConditionType;
    public string ClearConditionText;
    public bool IsBossEpisode;
    public bool HasMovePart;
    public bool NeedJumped;
    public bool HideStartJump;
    public BattleType BattleType;
    public Enemy[] Enemies;
    public bool ArFlag;
    public int[] GiftItemIdsForSpawnEnemies;
    public MainEpisodeStatus Status;
    public GuideObjectType DestinationGuideObjectType;
    public int DestinationGuideObjectId;
    public GuideObjectType DestinationGuideObjectType2;
    public int DestinationGuideObjectId2;
    public int FieldId;
    public ItemSet[] CollectGiftItemSetList;
    public int BattleNum;
    public int KizunaPoint;
    public UnlockCondition[] UnlockConditions;

    /// <summary>The last talk of the part before sent the player to do something, and he has done it.</summary>
    public bool FollowsErrand;

    /// <summary>The one episode that leads nowhere on the map.</summary>
    public const int NoDestinationEpisodeNum = 12;

    public MainEpisode Copy() => (MainEpisode)MemberwiseClone();

    public bool IsNewStatus => Status == MainEpisodeStatus.New;
    public bool IsPlayingStatus => Status == MainEpisodeStatus.Playing;
    public bool IsClearedStatus => Status == MainEpisodeStatus.Cleared;
    public bool IsLockStatus => Status == MainEpisodeStatus.Lock;
    public bool IsUnreadStatus => Status == MainEpisodeStatus.Unread;

    public bool IsExistTargetItem => CollectGiftItemSetList is { Length: > 0 };

    /// <summary>The gift to collect, else that of the first enemy, else 0.</summary>
    public int TargetId
    {
        get
        {
            if (IsExistTargetItem)
                return (int)CollectGiftItemSetList[0].ItemId;
            return Enemies is { Length: > 0 } ? Enemies[0].GiftItemId : 0;
        }
    }

    public bool IsClearCompleteGiftItem =>
        ClearConditionType
            is ClearConditionType.CompleteGiftItem
                or ClearConditionType.CompleteGiftItemByFishing
                or ClearConditionType.CompleteGiftItemWithHidingComplete;

    public bool IsClearBattleCount => ClearConditionType == ClearConditionType.BattleSpecifiedTimes;

    /// <summary>The days after the story's end, which never end: each has somebody who waits.</summary>
    public bool IsAfterStory => ClearConditionType == ClearConditionType.WorldAfterClear;

    /// <summary>Enemies, not a place, are what the user looks for.</summary>
    public bool IsEnemyTarget() =>
        (IsClearCompleteGiftItem || IsClearBattleCount) && EpisodeNum != NoDestinationEpisodeNum;

    /// <summary>True when the enemies lie all over the town; only fish have a place.</summary>
    public bool IsParcelTarget => IsEnemyTarget() && ClearConditionType != ClearConditionType.CompleteGiftItemByFishing;

    public bool IsDestinationMarker() => DestinationGuideObjectType != GuideObjectType.None && !IsEnemyTarget();

    /// <summary>How many of the enemies that count for it the user has beaten: all of them, or those who bring its gift.</summary>
    public int KillCount() =>
        IsClearBattleCount ? UserManager.I.UserDataSet?.UserMainEpisode?.BattleNum ?? 0
        : IsExistTargetItem
            ? UserManager
                .I.UserBookList?.Find(book => book.GiftItemBookId == CollectGiftItemSetList[0].ItemId)
                ?.KillEnemyCount
                ?? 0
        : 0;
}

[Serializable]
public class OtherEpisode
{
    public int OtherEpisodeId;
    public int EpisodeNum;
    public string Name;
    public string Description;
    public string Thumbnail;
    public MainEpisodeStatus Status;

    public bool IsNewStatus => Status == MainEpisodeStatus.New;
    public bool IsPlayingStatus => Status == MainEpisodeStatus.Playing;
    public bool IsClearedStatus => Status == MainEpisodeStatus.Cleared;
    public bool IsLockStatus => Status == MainEpisodeStatus.Lock;
    public bool IsUnreadStatus => Status == MainEpisodeStatus.Unread;
}

public enum MainEpisodeStatus
{
    None = 1,
    New = 2,
    Playing = 3,
    Cleared = 4,
    Lock = 5,
    Unread = 6,
    Interrupted = 7,
}

public enum ClearConditionType
{
    DefeatBoss = 1,
    CompleteGiftItem = 2,
    ArriveAtDestination = 3,
    CompleteGiftItemByFishing = 4,
    BattleSpecifiedTimes = 5,
    CompleteGiftItemWithHidingComplete = 6,
    ShowSignboard = 7,
    WorldAfterClear = 8,
}

public enum GuideObjectType
{
    None = 0,
    Pelloma = 1,
    Boss = 2,
    EpisodeOnly = 3,
}

public enum BattleType
{
    Normal = 1,
    Continuous = 2,
}

[Serializable]
public class MainEpisodeSet
{
    public int PellomaId;
    public MainEpisode[] Episodes;
    public OtherEpisode[] OtherEpisodes;
}

[Serializable]
public class SideEpisodeSet
{
    public int PellomaId;
    public SideEpisode[] Episodes;
}

[Serializable]
public class Episode
{
    public EpisodeType Type;
    public int Id;
    public int NamedAreaId;
    public int PellomaId;
}

public enum EpisodeType
{
    MainEpisode = 1,
    SideEpisode = 2,
}
