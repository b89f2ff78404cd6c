namespace Brevant.Net;

/// <summary>An enemy on the map.</summary>
[Serializable]
public class SpawnLocation : MapPlace
{
    [NonSerialized]
    public bool IgnoreCreate;

    [NonSerialized]
    public bool IsNearest;

    public int SpawnId;
    public SpawnRarity SpawnRarity;
    public string UniqueId;
    public int? QuestId;
    public QuestCategory QuestCategory;
    public SpawnLocationAppearanceType AppearanceType;
    public int? GiftItemIdForAppearance;
    public bool TreasureBossFlag;
    public bool CanBattleUntilDefeating;

    /// <summary>True when the story has told the player that this enemy stands here.</summary>
    public bool IsAwaited;
    public DateTime AppearStartAt;
    public DateTime AppearEndAt;
    public DateTime ExpireAt;

    /// <summary>True when a quest placed it.</summary>
    public bool IsFixedPositionEnemy => QuestId > 0;

    /// <summary>True when it appears at this time of the day.</summary>
    public bool IsAppear => TimeUtility.IsInTimeOfDay(AppearStartAt, AppearEndAt);
}

public enum SpawnRarity
{
    None = 0,
    Gold = 1,
    Silver = 2,
    Green = 3,
    Rainbow = 101,
}

public enum SpawnLocationAppearanceType
{
    Default = 1,
    Tree = 2,
    FishShadow = 3,
    Boss = 4,
    Enemy = 5,
}

/// <summary>Keys dictionaries without boxing.</summary>
public sealed class ISpawnRarityComparer : IEqualityComparer<SpawnRarity>
{
    public bool Equals(SpawnRarity a, SpawnRarity b) => a == b;

    public int GetHashCode(SpawnRarity rarity) => (int)rarity;
}
