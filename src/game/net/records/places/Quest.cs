/*
 * Holds a quest's data and answers questions about its state, place, hours, colour and thumbnails,
 * along with the start point of a quest against the clock. Quest is no MapPlace: it has its own
 * coordinates and no world position. UniqueId appends the cell's code for local quests, so quest 7
 * in cell "ab" becomes "7ab", while other quests use the bare id.
 */
namespace Brevant.Net;

[Serializable]
[InTable("quests", "QuestId Category DifficultyLevel RequiredAmount")]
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

    /// <summary>Only the time of day counts; the same twice means always.</summary>
    public DateTime AppearStartAt;
    public DateTime AppearEndAt;

    /// <summary>One colour for all categories.</summary>
    const string CategoryColor = "#FF009F";

    public AreaType AreaType => PrefectureCode;

    public LatLng LatLng => new(Latitude, Longitude);

    /// <summary>The server hides a place at 0, 0.</summary>
    public bool IsHiddenDest => Latitude == 0 && Longitude == 0;
    public bool IsFound => !IsHiddenDest;
    public bool IsLocal => Category == QuestCategory.Local;
    public bool IsMysteryQuest => Category == QuestCategory.Mystery;
    public bool IsOpened => Status != QuestStatus.NotOpen;
    /// <summary>
    /// Covers a cleared quest both before and after its reward is taken.
    /// </summary>
    public bool IsCleared => Status is QuestStatus.NotReceive or QuestStatus.Received;
    /// <summary>
    /// The cast comes before the division, so 3 of 4 gives 0.75 and not the 0 of whole-number
    /// division. Nothing caps it: 5 of 4 gives 1.25.
    /// </summary>
    public float ProgressRate => (float)ProgressAmount / RequiredAmount;
    public bool IsTimeLimited => AppearStartAt != AppearEndAt;
    /// <summary>
    /// False for a null list as well as for an empty one.
    /// </summary>
    public bool HasReward => Rewards is { Length: > 0 };

    /// <summary>The hours in which it can be played, such as 9:05〜18:00.</summary>
    public string AppearTimeText =>
        $"{AppearStartAt.Hour}:{AppearStartAt.Minute:D2}〜{AppearEndAt.Hour}:{AppearEndAt.Minute:D2}";

    public Color GetQuestCategoryColor() => GetQuestCategoryColor(Category);

    /// <summary>
    /// Falls back to white if the colour string doesn't parse.
    /// </summary>
    public static Color GetQuestCategoryColor(QuestCategory category) =>
        Color.TryParse(GetQuestCategoryColorString(category), out var color) ? color : Color.White;

    /// <summary>
    /// Ignores its argument; both GetQuestCategoryColor methods end here, so this is the place to
    /// give categories different colours.
    /// </summary>
    public static string GetQuestCategoryColorString(QuestCategory category) => CategoryColor;

    /// <summary>A local quest exists once in each of its cells.</summary>
    public string UniqueId() => IsLocal ? $"{QuestId}{HexCode}" : QuestId.ToString();

    public bool TryGetThumbnail(int index, out string path)
    {
        // A null list makes the comparison false, and a null entry becomes "", so a missing
        // thumbnail in either form gives an empty path and false. With one entry, index 0 can
        // succeed and index 1 fails.
        path = index < ThumbnailAssetPathList?.Length ? ThumbnailAssetPathList[index] ?? "" : "";
        return path != "";
    }

    public bool TryGetMainThumbnail(out string path) => TryGetThumbnail(0, out path);

    public bool TryGetSubThumbnail(out string path) => TryGetThumbnail(1, out path);

    /// <summary>
    /// A shallow copy: changing a plain field leaves the source alone, but arrays such as Rewards
    /// are shared by both.
    /// </summary>
    public Quest Copy() => (Quest)MemberwiseClone();

    /// <summary>
    /// Looks at the time of day only; whether the quest has been opened is a matter for IsOpened.
    /// </summary>
    public bool CanPlay => TimeUtility.IsInTimeOfDay(AppearStartAt, AppearEndAt);
}

public enum QuestCategory
{
    NotOpen = 0,
    Treasure = 1,
    Collect = 2,
    Mystery = 4,
    Local = 5,
}

public enum QuestDifficultyLevel
{
    EASY = 1,
    NORMAL = 2,
    HARD = 3,
}

/// <summary>Where a quest against the clock begins.</summary>
[Serializable]
public class TimeAttackStartPoint
{
    public int Id;
    public Quest Quest;
    public double Latitude;
    public double Longitude;
    /// <summary>
    /// A stored string, not computed from Quest.UniqueId().
    /// </summary>
    public string UniqueId;
    public bool IsOpen;
    public Treasure GoalTreasure;
    public SpawnLocation GoalSpawnLocation;
}
