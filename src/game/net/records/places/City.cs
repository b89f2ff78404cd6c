/*
 * Describes towns and prefectures, with the enums that classify them. A City is a MapPlace, so its
 * world position comes from CreatePos, and it answers the minimap through IMiniMapIconInfo.
 * PrefectureInfo ties an area to its region and works out how both are shown. City.PrefectureCode
 * and PrefectureInfo.AreaType share the AreaType numbering, which links the two.
 */
namespace Brevant.Net;

[Serializable]
[InTable("cities", "Id PrefectureCode CityType Latitude Longitude")]
public class City : MapPlace, IMiniMapIconInfo
{
    public int Id;
    public LocationSourceType LocationSourceType;
    public string Name;
    public string Suffix;
    public string EnName;
    public string StationName;
    public AreaType PrefectureCode;
    public string PrefectureName;
    public int ModelId;
    public CityType CityType;
    /// <summary>
    /// The landing and station coordinates are separate points: LatLng, and so Pos, use only the
    /// inherited Latitude and Longitude.
    /// </summary>
    public double LandingLatitude;
    public double LandingLongitude;
    public double StationLatitude;
    public double StationLongitude;

    /// <summary>Position on the picture of all stations.</summary>
    public float Pos2dX;
    public float Pos2dY;
    public int[] FacilityIds;
    public bool HideMiniMapIcon;
    public DateTime StartAt;
    public DateTime EndAt;

    public string FullName => Name + Suffix;

    /// <summary>Position on the picture of all stations.</summary>
    public Vector2 Position2D => new(Pos2dX, Pos2dY);

    /// <summary>
    /// StationCity and SatelliteCity don't count, despite their names: only values 2 and 4 give
    /// true.
    /// </summary>
    public bool IsCity => CityType is CityType.City or CityType.MegaCity;

    public string ID => Id.ToString();
    public string TypeName => Name;
    /// <summary>
    /// Other places on the minimap return a constant true here; a city can be hidden by its data.
    /// </summary>
    public bool IsVisible => !HideMiniMapIcon;
    public LocationSourceType SourceType => LocationSourceType.City;
}

/// <summary>
/// Not the numbering of MiniMapIconType, so a cast between them goes wrong: City is 2 here, but 2
/// is Boss there.
/// </summary>
public enum CityType
{
    Town = 1,
    City = 2,
    StationCity = 3,
    MegaCity = 4,
    SatelliteCity = 5,
    CountryTown = 6,
    SuburbTown = 7,
}

[Serializable]
[InTable("prefectures", "AreaType RegionType")]
public class PrefectureInfo
{
    public AreaType AreaType;
    public string AreaName;
    public RegionType RegionType;
    public string RegionName;
    public DateTime StartAt;
    public DateTime EndAt;

    /// <summary>The area's name with a line break after each character.</summary>
    public string AreaNameVertical => string.Join('\n', AreaName.AsEnumerable());

    /// <summary>
    /// The fallback of RegionColor, a middle grey, for when the text from the message tables
    /// doesn't parse as a colour.
    /// </summary>
    static readonly Color UnknownRegionColor = new(0.5f, 0.5f, 0.5f);

    /// <summary>The region's colour, from the message tables.</summary>
    public Color RegionColor =>
        Color.TryParse(RegionType.GetMessageArg("Color"), out var color) ? color : UnknownRegionColor;
}

public enum RegionType
{
    Hokkaido = 1,
    Tohoku = 2,
    Kanto = 3,
    Chubu = 4,
    Kinki = 5,
    Chugoku = 6,
    Shikoku = 7,
    Kyushu = 8,
    Okinawa = 9,
}

/// <summary>The prefectures by their official numbers.</summary>
public enum AreaType
{
    HOKKAIDO = 1,
    AOMORI = 2,
    IWATE = 3,
    MIYAGI = 4,
    AKITA = 5,
    YAMAGATA = 6,
    FUKUSHIMA = 7,
    IBARAKI = 8,
    TOCHIGI = 9,
    GUNMA = 10,
    SAITAMA = 11,
    CHIBA = 12,
    TOKYO = 13,
    KANAGAWA = 14,
    NIIGATA = 15,
    TOYAMA = 16,
    ISHIKAWA = 17,
    FUKUI = 18,
    YAMANASHI = 19,
    NAGANO = 20,
    GIFU = 21,
    SHIZUOKA = 22,
    AICHI = 23,
    MIE = 24,
    SHIGA = 25,
    KYOTO = 26,
    OSAKA = 27,
    HYOGO = 28,
    NARA = 29,
    WAKAYAMA = 30,
    TOTTORI = 31,
    SHIMANE = 32,
    OKAYAMA = 33,
    HIROSHIMA = 34,
    YAMAGUCHI = 35,
    TOKUSHIMA = 36,
    KAGAWA = 37,
    EHIME = 38,
    KOCHI = 39,
    FUKUOKA = 40,
    SAGA = 41,
    NAGASAKI = 42,
    KUMAMOTO = 43,
    OITA = 44,
    MIYASAKI = 45,
    KAGOSHIMA = 46,
    OKINAWA = 47,
}

/// <summary>Keys dictionaries without boxing.</summary>
public sealed class ICityTypeComparer : IEqualityComparer<CityType>
{
    public bool Equals(CityType a, CityType b) => a == b;

    /// <summary>
    /// The enum's number is its own hash, so equal values get equal hashes, as Equals requires. A
    /// dictionary uses this only if an instance is passed to its constructor.
    /// </summary>
    public int GetHashCode(CityType type) => (int)type;
}
