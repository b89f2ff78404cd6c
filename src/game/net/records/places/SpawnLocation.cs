namespace Brevant.Net;

/// An enemy on the map.
[Serializable]
public class SpawnLocation
{
    [NonSerialized] public bool IgnoreCreate;
    [NonSerialized] public bool IsNearest;
    public double Latitude;
    public double Longitude;
    public int SpawnId;
    public SpawnRarity SpawnRarity;
    public string UniqueId;
    public int? QuestId;
    public QuestCategory QuestCategory;
    public SpawnLocationAppearanceType AppearanceType;
    public int? GiftItemIdForAppearance;
    public bool TreasureBossFlag;
    public bool CanBattleUntilDefeating;
    public DateTime AppearStartAt;
    public DateTime AppearEndAt;
    public DateTime ExpireAt;
}

public enum SpawnRarity { None = 0, Gold = 1, Silver = 2, Green = 3, Rainbow = 101 }

public enum SpawnLocationAppearanceType { Default = 1, Tree = 2, FishShadow = 3, Boss = 4, Enemy = 5 }
