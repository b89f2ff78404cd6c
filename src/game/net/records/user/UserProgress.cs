/*
 * Plain data on where a user is and how far the story has come: positions, map boosts, main and
 * side episodes, cities and stations. The records hold public fields for the serializer, and
 * coordinates lie in them as separate latitude and longitude numbers. Properties such as
 * Destination join such a pair into a LatLng when asked and store nothing.
 */
namespace Brevant.Net;

/// <summary>Where the robot and the user are, in degrees.</summary>
[Serializable]
public class UserLocation
{
    public double Latitude;
    public double Longitude;
    public float Depth;
    public double CharaLatitudeOnLand;
    public double CharaLongitudeOnLand;
    public double UserLatitude;
    public double UserLongitude;
    public string PrefectureName;
    public string PrefectureNameJapanese;
    public string PrefectureNameEnglish;
    public string CityName;
    public int FieldId;
    /// <summary>
    /// Null stands apart from 0, which is a real coordinate.
    /// </summary>
    public double? CameraLatitude;
    public double? CameraLongitude;
    public bool HasNotClearPrefectureQuest;

    /// <summary>
    /// Built from the fields at each access, so it follows later changes to them. The land, user
    /// and camera positions have no part in it.
    /// </summary>
    public LatLng LatLng => new(Latitude, Longitude);
}

/// <summary>Boosts that run on the map.</summary>
[Serializable]
public class UserMapAttribute
{
    public string UserMapAttributeId;
    public string UserId;
    public int EnemyBoostItemId;
    public DateTime EnemyBoostEndAt;
    public int SearchBoostItemId;
    public DateTime SearchBoostEndAt;
    public bool IsEnabledEnemyBoostEquipment;
    public bool IsEnabledSearchBoostEquipment;
    public int NumOfWarpsRemainingToday;
}

/// <summary>How far the user is in an episode of the main story.</summary>
[Serializable]
public class UserMainEpisode
{
    public int MainEpisodeId;
    public NamedAreaCommon DestinationNamedArea;
    public Signboard DestinationSignboard;
    /// <summary>
    /// An int, while UserCity.CityId is a ulong; C# won't compare the two without a cast.
    /// </summary>
    public int DestinationCityId;
    public double DestinationLatitude;
    public double DestinationLongitude;
    public double SavedLatitude;
    public double SavedLongitude;
    public bool Cleared;
    public int BattleNum;

    /// <summary>
    /// Uses the destination pair, not the saved one.
    /// </summary>
    public LatLng Destination => new(DestinationLatitude, DestinationLongitude);
}

[Serializable]
public class UserSideEpisode
{
    public int SideEpisodeId;
    public double DestinationLatitude;
    public double DestinationLongitude;

    public LatLng Destination => new(DestinationLatitude, DestinationLongitude);
}

[Serializable]
[InTable("side_episodes", "SideEpisodeId PellomaId EpisodeNum")]
public class SideEpisode
{
    public int SideEpisodeId;
    public int PellomaId;
    public int EpisodeNum;
    public string Name;
    public string Description;
    public string Thumbnail;
    public SideEpisodeStatus Status;
    public UnlockCondition[] UnlockConditions;
}

public enum SideEpisodeStatus
{
    /// <summary>
    /// No member has the value 0, so the Status of a SideEpisode that was never filled in equals
    /// none of these names.
    /// </summary>
    None = 1,
    New = 2,
    Cleared = 4,
    Lock = 5,
    Unread = 6,
}

[Serializable]
public class UnlockCondition
{
    public int UnlockType;
    public string[] UnlockValues;
}

[Serializable]
public class UserCity
{
    public string UserId;
    public ulong CityId;
}

[Serializable]
public class UserStation
{
    public string UserId;
    public ulong CityId;
}
