namespace Brevant.Net;

[Serializable]
public class Quest
{
    public int QuestId;
    public QuestCategory Category;
    public int OrderNo;
    public string Title;
    public string Description;
    public string ThumbnailAssetPath;
    public string[] ThumbnailAssetPathList;
    public QuestDifficultyLevel DifficultyLevel;
    public string ClearConditionDescription;
    public string OpenConditionDescription;
    public int RequiredAmount;
    public int ProgressAmount;
    public bool IsNew;
    public QuestStatus Status;
    public CommonItem[] Rewards;
    public string RewardsIcon;
    public string RewardsText;
    public DateTime? OpenedAt;
    public double Latitude;
    public double Longitude;
    public AreaType PrefectureCode;
    public string AssetPath;
    public string[] AssetPathList;
    public QuestAsset[] QuestAssetList;
    public int? QuestLocationId;
    public int? CityId;
    public bool IsDestination;
    public bool HasQuestLocationByLot;
    public string HexCode;
    public string OpenText;
    public bool? IsCurrentPrefecture;
    /// Only the time of day counts; the same twice means always.
    public DateTime AppearStartAt;
    public DateTime AppearEndAt;
}

public enum QuestCategory { NotOpen = 0, Treasure = 1, Collect = 2, Mystery = 4, Local = 5 }

public enum QuestDifficultyLevel { EASY = 1, NORMAL = 2, HARD = 3 }

/// Where a quest against the clock begins.
[Serializable]
public class TimeAttackStartPoint
{
    public int Id;
    public Quest Quest;
    public double Latitude;
    public double Longitude;
    public string UniqueId;
    public bool IsOpen;
    public Treasure GoalTreasure;
    public SpawnLocation GoalSpawnLocation;
}
