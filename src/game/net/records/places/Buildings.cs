/*
 * Holds the data of things and cells on the map. Post, ConvenienceStore and MapCommonObject are
 * HexPlaces, so MapPlace works out their world position when CreatePos is called. POIData and
 * UserHex stand outside that hierarchy and carry plain values.
 */
namespace Brevant.Net;

[Serializable]
public class Post : HexPlace, IMiniMapIconInfo
{
    public int PostId;
    public int FacilityId;

    public string ID => PostId.ToString();
    public string TypeName => Name;
    public bool IsVisible => true;
    /// <summary>
    /// Fixed by the class: the inherited LocationSourceType field has no influence on it.
    /// </summary>
    public LocationSourceType SourceType => LocationSourceType.Post;
}

[Serializable]
public class ConvenienceStore : HexPlace
{
    public int Id;
    public int FacilityId;
    public float Rotate;
    public float OffsetHeight;
}

[Serializable]
[InTable("landmarks", "Id ModelId Latitude Longitude Rotate")]
public class MapCommonObject : HexPlace
{
    public int Id;
    public int ModelId;
    public float Rotate;
    public float Scale;
    public float OffsetHeight;
}

/// <summary>A place with a name.</summary>
[Serializable]
public class POIData
{
    /// <summary>
    /// A stored value that nothing here derives from Latitude and Longitude.
    /// </summary>
    public Vector3 CreatePosition;
    public LocationSourceType LocationSourceType;
    public double Latitude;
    public double Longitude;
    public string HexCode;
    public string PlaceId;
    public string Name;
    public int[] BiomeTypes;
    public bool IsFirstPriority;
}

/// <summary>A cell that the user has been to.</summary>
[Serializable]
public class UserHex
{
    public string Code;
    public int X;
    public int Y;
}
