/*
 * Defines what the minimap needs to know of a place, and the enums for its source and icon.
 * Classes that derive from MapPlace inherit Pos, LatLng and CreatePos, and add the other members
 * themselves.
 */
namespace Brevant.Net;

/// <summary>A place as the minimap draws it.</summary>
public interface IMiniMapIconInfo
{
    string ID { get; }
    string TypeName { get; }
    bool IsVisible { get; }
    /// <summary>
    /// For a MapPlace this stays the zero vector until CreatePos has run.
    /// </summary>
    Vector3 Pos { get; }
    LatLng LatLng { get; }
    LocationSourceType SourceType { get; }
    Vector3 CreatePos(IGoogleMapServiceCoord coord);
}

public enum LocationSourceType
{
    /// <summary>
    /// Being 0, this is what an unset field reads as, not None.
    /// </summary>
    PlayableLocation = 0,
    Station = 1,
    Airport = 2,
    Port = 3,
    Post = 4,
    NamedArea = 5,
    NationalwideEnemy = 6,
    City = 7,
    ConvenienceStore = 8,
    Episode = 9,
    TimeLimitedNamedArea = 10,
    Heliport = 11,
    QuestNamedArea = 12,
    Quest = 13,
    CommonObject = 14,
    InformationSpot = 15,
    None = 99,
}

public enum MiniMapIconType
{
    Default = 0,
    QuestTreasure = 1,
    Boss = 2,
    DungeonSea = 3,
    DungeonPark = 4,
    DungeonForest = 5,
    DungeonMountain = 6,
    DungeonSubway = 7,
    Town = 8,
    City = 9,
    StationCity = 10,
    MegaCity = 11,
}
