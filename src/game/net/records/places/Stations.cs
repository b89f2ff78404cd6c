/*
 * Holds the stops for travel and the data of a trip's ends. Station, Airport and Port are
 * HexPlaces, whereas Heliport derives from MapPlace directly, so it has no hexagon codes and
 * declares its own name. All four serve the minimap with a fixed SourceType; Transportation
 * doesn't implement that interface. World positions exist only after CreatePos.
 */
namespace Brevant.Net;

[Serializable]
public class Station : HexPlace, IMiniMapIconInfo
{
    public int StationCode;
    public TransportationType TransportationType;
    public int Priority;

    public string ID => StationCode.ToString();
    public string TypeName => Name;
    public bool IsVisible => true;
    /// <summary>
    /// A constant, so the minimap's answer doesn't depend on the inherited LocationSourceType
    /// field.
    /// </summary>
    public LocationSourceType SourceType => LocationSourceType.Station;
}

[Serializable]
public class Airport : HexPlace, IMiniMapIconInfo
{
    public int AirportId;
    public TransportationType TransportationType;

    public string ID => AirportId.ToString();
    public string TypeName => Name;
    public bool IsVisible => true;
    public LocationSourceType SourceType => LocationSourceType.Airport;
}

[Serializable]
public class Port : HexPlace, IMiniMapIconInfo
{
    public int PortId;
    public TransportationType TransportationType;

    public string ID => PortId.ToString();
    public string TypeName => Name;
    public bool IsVisible => true;
    public LocationSourceType SourceType => LocationSourceType.Port;
}

[Serializable]
[InTable("heliports", "Id CityId Latitude Longitude Rotate")]
public class Heliport : MapPlace, IMiniMapIconInfo
{
    public int Id;
    public TransportationType TransportationType;
    public LocationSourceType LocationSourceType;
    public string Name;
    public int CityId;

    /// <summary>Where the flight goes.</summary>
    public int ToHeliportId;
    public int FacilityId;
    public float Rotate;
    public int ZoomLevel;
    public float LoadDistance;
    public float CameraPosX;
    public float CameraPosY;
    public float CameraPosZ;
    public float OffsetHeight;
    public float OffsetLatLng;
    public DateTime StartAt;
    public DateTime EndAt;

    /// <summary>
    /// Built anew from the three stored numbers at each read; to move the camera, change those.
    /// </summary>
    public Vector3 CameraPos => new(CameraPosX, CameraPosY, CameraPosZ);

    public string ID => Id.ToString();
    public string TypeName => Name;
    public bool IsVisible => true;
    public LocationSourceType SourceType => LocationSourceType.Heliport;
}

/// <summary>Where a trip starts or ends.</summary>
[Serializable]
public class Transportation : MapPlace
{
    public int TransportationId;
    public TransportationType TransportationType;
    public LocationSourceType LocationSourceType;
    public string Name;
    public string EnName;
    public AreaType PrefectureCode;
    public string PrefectureName;
    /// <summary>
    /// The two ends are coded distances: cast to int, each gives the number in its name.
    /// </summary>
    public DistanceType DistanceTypeFrom;
    public DistanceType DistanceTypeTo;
    public int Fare;
    public int RequiredRedSpark;
    public int RequiredBlueSpark;
    public int RequiredGreenSpark;
}

/// <summary>
/// Numbered differently from LocationSourceType: Airport is 1 here, but 1 means Station there, so
/// convert by name and not by cast. An unset field reads as Station.
/// </summary>
public enum TransportationType
{
    Station = 0,
    Airport = 1,
    Port = 2,
    Heliport = 3,
}

/// <summary>
/// Each value equals the kilometres in its name, so Km150 is 150. An unset field holds 0, which has
/// no name.
/// </summary>
public enum DistanceType
{
    Km1 = 1,
    Km10 = 10,
    Km20 = 20,
    Km30 = 30,
    Km50 = 50,
    Km100 = 100,
    Km150 = 150,
    Km200 = 200,
    Km300 = 300,
}
