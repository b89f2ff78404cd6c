/*
 * Groups data records for the map: enemies, hexes, area meshes, places of interest, advertisements
 * and story state, with a few settings and ranges. They have no methods and check nothing, so
 * values stay as they were assigned. The four AreaMesh classes repeat the same coordinates and
 * level without a common base type, so a change to those fields has to be made in each.
 */
namespace Brevant.Net;

[Serializable]
public class EnemyData
{
    public uint Id;
    public ScatterPresent[] ScatterPresentList;
    public uint MachineId;
    public int LimitTime;
}

[Serializable]
public class Hex
{
    public Vector3 CreatePosition;
    public PositionData PositionData;
    public string HexCode;
    public string Name;
    public AreaType AreaType;
    public bool Favorite;
    /// <summary>
    /// Signed, with room for -128 to 127.
    /// </summary>
    public sbyte Status;
    public ExpGauge LevelGauge;
    public PositionData[] Coords;
}

[Serializable]
public class AreaMeshLake
{
    public double Latitude;
    public double Longitude;
    public double NorthEastLatitude;
    public double NorthEastLongitude;
    /// <summary>
    /// Stored, not worked out from the other coordinates, so changing those leaves the centre where
    /// it was.
    /// </summary>
    public double CenterLatitude;
    public double CenterLongitude;
    public int MeshLevel;
    public string Name;
    public AreaType PrefectureCode;
}

[Serializable]
public class AreaMeshMunicipality
{
    public double Latitude;
    public double Longitude;
    public double NorthEastLatitude;
    public double NorthEastLongitude;
    public double CenterLatitude;
    public double CenterLongitude;
    public int MeshLevel;
    public string Name;
    public AreaType PrefectureCode;
    public bool IsBorderPrefecture;
    public bool IsLand;
}

/// <summary>
/// Has no Name, unlike lakes and municipalities, and gives its kind as a bare number.
/// </summary>
[Serializable]
public class AreaMeshPark
{
    public double Latitude;
    public double Longitude;
    public double NorthEastLatitude;
    public double NorthEastLongitude;
    public double CenterLatitude;
    public double CenterLongitude;
    public int MeshLevel;
    public int ParkType;
    public AreaType PrefectureCode;
}

[Serializable]
public class AreaMeshRiver
{
    public double Latitude;
    public double Longitude;
    public double NorthEastLatitude;
    public double NorthEastLongitude;
    public double CenterLatitude;
    public double CenterLongitude;
    public int MeshLevel;
    public AreaType PrefectureCode;
}

[Serializable]
public class Placement
{
    public string PlaceId;
    public PoiType PoiType;
    public string Name;
    public double Latitude;
    public double Longitude;
}

/// <summary>
/// Values run unbroken from 0 to 67, then jump to 255, the largest that a byte holds; a new kind
/// can take 68 and still fit a byte. None is 0, so an unset PoiType reads as None.
/// </summary>
public enum PoiType
{
    None = 0,
    Airport = 1,
    AmusementPark = 2,
    Arts = 3,
    Atm = 4,
    Bank = 5,
    Bar = 6,
    Beach = 7,
    Boating = 8,
    Bridge = 9,
    Cafe = 10,
    Campground = 11,
    CarRental = 12,
    Casino = 13,
    Embassy = 14,
    EventSpace = 15,
    Farm = 16,
    FireStation = 17,
    Fishing = 18,
    Garden = 19,
    GasStation = 20,
    GolfCourse = 21,
    Government = 22,
    GroceryStore = 23,
    Historic = 24,
    Hospital = 25,
    HotSpring = 26,
    Indoor = 27,
    Industrial = 28,
    Library = 29,
    Lighthouse = 30,
    Lodging = 31,
    Military = 32,
    Movie = 33,
    Museum = 34,
    Park = 35,
    ParkingLot = 36,
    Pharmacy = 37,
    PlaceOfWorship = 38,
    BuddhistTemple = 39,
    Church = 40,
    Gurdwara = 41,
    HinduTemple = 42,
    JainTemple = 43,
    MormonTemple = 44,
    Mosque = 45,
    ShintoShrine = 46,
    Synagogue = 47,
    PoliceStation = 48,
    PostOffice = 49,
    Restaurant = 50,
    Restroom = 51,
    RestStop = 52,
    Road = 53,
    School = 54,
    Shopping = 55,
    Sports = 56,
    Stadium = 57,
    TouristAttraction = 58,
    TownSquare = 59,
    Trailhead = 60,
    Transit = 61,
    University = 62,
    Winery = 63,
    Zoo = 64,
    ConvenienceStore = 65,
    BookStore = 66,
    Florist = 67,
    Other = 255,
}

[Serializable]
public class GeoAd
{
    public string BusinessName;
    public string Title;
    public string Description;
    public string PlaceId;
    public PositionData PositionData;
    public string LogoImage;
    public string PromoImage;
}

/// <summary>
/// Differs from GeoAd only in its images: here they are byte arrays, there strings.
/// </summary>
[Serializable]
public class Ad
{
    public string BusinessName;
    public string Title;
    public string Description;
    public string PlaceId;
    public PositionData PositionData;
    public byte[] LogoImage;
    public byte[] PromoImage;
}

[Serializable]
public class MainStory
{
    public long MainStoryId;
    public StoryStatus State;
    public int Step;
}

/// <summary>
/// Unread is 0, so a new MainStory counts as unread until State is set.
/// </summary>
public enum StoryStatus
{
    Unread = 0,
    Read = 1,
}

/// <summary>
/// The versions are text and need parsing before they are compared: as strings, "1.10" sorts before
/// "1.9".
/// </summary>
[Serializable]
public class PlayableVersion
{
    public string IosVersion;
    public string AndroidVersion;
}

[Serializable]
public class BingoSetting
{
    public int[] RequiredPointForCardRank;
}

/// <summary>
/// Both ends are kept as given, neither swapped nor clamped.
/// </summary>
[Serializable]
public class RangeFloat
{
    public float Min;
    public float Max;
}

[Serializable]
public class RangeInt
{
    public int Min;
    public int Max;
}

[Serializable]
public class UserCircle
{
    public float EffectValue;
    /// <summary>
    /// Unsigned, so subtracting a later time wraps to a huge number instead of going negative;
    /// compare first, then subtract.
    /// </summary>
    public ulong EffectUntilTimeStamp;
}
