/*
 * Defines the calls that open, save, query and leave the map, with the records they send and
 * receive. Each call is an Api class without a body: it hands its HTTP method and path to the base
 * and names its request and response as type arguments. Map init brings the user, the episodes,
 * the destination and a MapDataSet, and that set can also be fetched alone. The queries send a
 * position and bring back places, entities or area names, while save and exit report movement. The
 * fields have no initialisers, so whatever isn't filled in stays null, zero or false.
 */
using Quorix.Net;

namespace Brevant.Net;

/// <summary>
/// Of the map calls here, just this one passes checkAssetBundleManifest; the others leave it at the
/// base's default. A new call copied from this declaration would take the check along.
/// </summary>
public class MapInitApi()
    : Api<MapInitRequest, MapInitResponse>(ApiMethod.Post, "/api/map/init", checkAssetBundleManifest: true),
        IApiRuravazoRetryable;

[Serializable]
public class MapInitRequest
{
    public double UserLatitude;
    public double UserLongitude;
    /// <summary>
    /// Has three states: null means that nothing is said about the area, and must not be read as
    /// false.
    /// </summary>
    public bool? IsInUnrecommendedArea;
    public TimestampedLocation[] Locations;
    public TimestampedSteps Steps;
}

[Serializable]
public class MapInitResponse : ResponseBase
{
    public bool IsPrevFirstWatchedLive;
    public User User;
    /// <summary>
    /// Its NextUpdateAt tells when to fetch a fresh set, which MapUpdateMapDataSetApi does without
    /// running the whole init again.
    /// </summary>
    public MapDataSet MapDataSet;
    public MainEpisode Episode;
    public MainEpisode[] MainEpisodes;
    public UserMainEpisode UserMainEpisode;
    public UserMainEpisode[] UserMainEpisodes;
    public MainEpisode LatestMainEpisode;
    public UserMainEpisode LatestUserMainEpisode;
    public UserSideEpisode[] UserSideEpisodes;
    public SideEpisode[] SideEpisodes;
    public UserGiftMessage UserGiftMessage;
    public bool HasUnreadGiftMessage;
    public PellomaRankingResult[] PellomaRankingResults;
    public LiveReward[] LiveRewards;
    public TimeAttackStartPoint TimeAttackStartPoint;
    public bool NeedPlayAfterLiveTutorial;
    public LocationSourceType DestinationLocationSourceType;
    /// <summary>
    /// Nullable, so that no destination can be told from an id of 0. It goes with
    /// DestinationLocationSourceType, the same pair that MapSetDestinationResponse returns as
    /// LocationSourceType and Id.
    /// </summary>
    public int? DestinationId;
    public QuestLocation DestinationQuestLocation;
    /// <summary>
    /// Wider than the int CityId of the visit requests and nullable as well, so handing it on takes
    /// a null check and an explicit cast.
    /// </summary>
    public long? DefaultCityIdOfWarp;
    public long? NearestCityIdOfWarp;
}

public class MapExitApi()
    : Api<MapExitRequest, MapExitResponse>(ApiMethod.Post, "/api/map/exit"),
        IApiRuravazoRetryable;

/// <summary>
/// Adds nothing of its own: position, depth, movements and passed positions all come from
/// MovementReportRequest, so a field added there is sent on exit too.
/// </summary>
[Serializable]
public class MapExitRequest : MovementReportRequest;

[Serializable]
public class MapExitResponse : ResponseBase;

public class MapSaveApi()
    : Api<MapSaveRequest, MapSaveResponse>(ApiMethod.Post, "/api/map/save"),
        IApiRuravazoRetryable;

/// <summary>
/// Repeats the fields of MovementReportRequest instead of inheriting them, and adds altitude,
/// picked-up items and the destination. A change to the shared report therefore doesn't reach this
/// call and has to be made here as well.
/// </summary>
[Serializable]
public class MapSaveRequest
{
    public double Latitude;
    public double Longitude;
    public double Altitude;
    public double Depth;
    public string[] AcquiredMapItemUniqueIds;
    public UserMovement[] UserMovements;
    public MiniMapIconType DestinationMiniMapIconType;
    public int? DestinationQuestId;
    public PositionData[] PassedPositions;
}

[Serializable]
public class MapSaveResponse : ResponseBase
{
    public TutorialResult[] TutorialResults;
    public bool UpdatePoi;
}

public class MapSaveLocationApi()
    : Api<MapSaveLocationRequest, MapSaveLocationResponse>(ApiMethod.Post, "/api/map/save-location"),
        IApiRuravazoRetryable;

/// <summary>
/// Two separate places travel together, the user's and the character's. Swapping the pairs still
/// compiles, since all four are plain doubles.
/// </summary>
[Serializable]
public class MapSaveLocationRequest
{
    public double UserLatitude;
    public double UserLongitude;
    public double CharacterLatitude;
    public double CharacterLongitude;
}

[Serializable]
public class MapSaveLocationResponse : ResponseBase;

public class MapUpdateMapDataSetApi()
    : Api<MapUpdateMapDataSetRequest, MapUpdateMapDataSetResponse>(ApiMethod.Get, "/api/map/update-map-data-set"),
        IApiRuravazoRetryable;

[Serializable]
public class MapUpdateMapDataSetRequest;

[Serializable]
public class MapUpdateMapDataSetResponse : ResponseBase
{
    public MapDataSet MapDataSet;
}

public class MapPoiApi() : Api<MapPoiRequest, MapPoiResponse>(ApiMethod.Get, "/api/map/poi"), IApiRuravazoRetryable;

[Serializable]
public class MapPoiRequest
{
    public double Latitude;
    public double Longitude;
    public double Velocity;
    public double Azimuth;
    public int ZoomLevel;
}

[Serializable]
public class MapPoiResponse : ResponseBase
{
    public POIData[] PoiDataList;
    public Station[] Stations;
    public Airport[] Airports;
    public Port[] Ports;
    public Post[] Posts;
    public Heliport[] Heliports;
    public ConvenienceStore[] ConvenienceStores;
    public NamedAreaCommon[] NamedAreas;
    public NamedAreaCommon[] TimeLimitedNamedAreas;
    public City[] Cities;
    public Signboard[] Signboards;
    public Episode[] Episodes;
    public TimeLimitedNamedAreaEventInfo TimeLimitedNamedAreaEventInfo;
    public MapCommonObject[] MapCommonObjects;
}

public class MapPoiForMiniMapApi()
    : Api<MapPoiForMiniMapRequest, MapPoiForMiniMapResponse>(ApiMethod.Get, "/api/map/poi-for-mini-map"),
        IApiRuravazoRetryable;

[Serializable]
public class MapPoiForMiniMapRequest
{
    public double Latitude;
    public double Longitude;
    public int ZoomLevel;
}

/// <summary>
/// Overlaps with MapPoiResponse but isn't a subset of it: heliports, signboards, common objects and
/// PoiDataList are absent, while enemies, treasures, quest locations and hexes are added. A new
/// kind of place meant for both maps has to be declared in both records.
/// </summary>
[Serializable]
public class MapPoiForMiniMapResponse : ResponseBase
{
    public Station[] Stations;
    public Airport[] Airports;
    public Port[] Ports;
    public Post[] Posts;
    public ConvenienceStore[] ConvenienceStores;
    public NamedAreaCommon[] NamedAreas;
    public NamedAreaCommon[] TimeLimitedNamedAreas;
    public City[] Cities;
    public Episode[] Episodes;
    public NationalwideEnemy[] NationalwideEnemies;
    public TimeLimitedNamedAreaEventInfo TimeLimitedNamedAreaEventInfo;
    public Treasure[] Treasures;
    public QuestLocation[] QuestLocations;
    public UserHex[] UserHex3List;
    public UserHex[] UserHex4List;
    public UserHex[] UserHex5List;
    public double HexProgressRate;
}

public class MapEntitiesApi()
    : Api<MapEntitiesRequest, MapEntitiesResponse>(ApiMethod.Post, "/api/map/entities"),
        IApiRuravazoRetryable;

[Serializable]
public class MapEntitiesRequest
{
    public double Latitude;
    public double Longitude;
    public double Velocity;
    public double Azimuth;

    /// <summary>The boss of whom the client asks whether he still stands.</summary>
    public int HealthcheckNationalwideEnemyLiveId;
    /// <summary>
    /// Not nullable, so a request that asks about no boss still carries a 0 here. The answer comes
    /// back in IsAliveHealthcheckedNationalwideEnemy.
    /// </summary>
    public int HealthcheckNationalwideEnemyId;
}

[Serializable]
public class MapEntitiesResponse : ResponseBase
{
    public SpawnLocation[] SpawnLocations;
    public MapItem[] MapItems;
    public Treasure[] Treasures;
    public RecoverySpot[] RecoverySpots;
    public NationalwideEnemy[] NationalwideEnemies;
    public FishSpawnInfo[] FishSpawnInfoList;
    public TimeAttackStartPoint[] TimeAttackStartPoints;
    /// <summary>
    /// Null is no answer and differs from false, which says that the boss no longer stands. Test
    /// for false explicitly; treating null as false would remove a boss nobody asked about.
    /// </summary>
    public bool? IsAliveHealthcheckedNationalwideEnemy;
    public InformationSpot[] InformationSpot;
}

public class MapAreaNameApi()
    : Api<MapAreaNameRequest, MapAreaNameResponse>(ApiMethod.Get, "/api/map/area-name"),
        IApiRuravazoRetryable;

[Serializable]
public class MapAreaNameRequest
{
    public double Latitude;
    public double Longitude;
}

[Serializable]
public class MapAreaNameResponse : ResponseBase
{
    public string PrefectureName;
    public string CityName;
}

[Serializable]
public class TutorialResult
{
    public DividedTutorialFlag DividedTutorialFlag;
    public CommonItem[] RewardItems;
}

/// <summary>
/// Both payload fields exist side by side, and nothing in the record ties Type to the one that is
/// filled, so check a payload for null before reading it. Map init and the room's top call both
/// return these.
/// </summary>
[Serializable]
public class LiveReward
{
    public InLiveNotificationIconType Type;
    public short PellomaId;
    public AchievementData AchievementData;
    public LiveGaugeReward LiveGaugeReward;
}
