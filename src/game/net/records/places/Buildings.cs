namespace Brevant.Net;

[Serializable]
public class Post : MapPlace, IMiniMapIconInfo
{
    public int PostId;
    public LocationSourceType LocationSourceType;
    public string Name;
    public int Weight;
    public int FacilityId;
    public string Hex1;
    public string Hex2;
    public string Hex3;
    public string Hex4;
    public string Hex5;
    public string Hex6;
    public string Hex7;
    public string Hex8;

    public string ID => PostId.ToString();
    public string TypeName => Name;
    public bool IsVisible => true;
    public LocationSourceType SourceType => LocationSourceType.Post;
}

[Serializable]
public class ConvenienceStore : MapPlace
{
    public int Id;
    public LocationSourceType LocationSourceType;
    public string Name;
    public int Weight;
    public int FacilityId;
    public float Rotate;
    public float OffsetHeight;
    public string Hex1;
    public string Hex2;
    public string Hex3;
    public string Hex4;
    public string Hex5;
    public string Hex6;
    public string Hex7;
    public string Hex8;
}

[Serializable]
public class MapCommonObject : MapPlace
{
    public int Id;
    public LocationSourceType LocationSourceType;
    public string Name;
    public int Weight;
    public int ModelId;
    public float Rotate;
    public float Scale;
    public float OffsetHeight;
    public string Hex1;
    public string Hex2;
    public string Hex3;
    public string Hex4;
    public string Hex5;
    public string Hex6;
    public string Hex7;
    public string Hex8;
}

/// A place with a name.
[Serializable]
public class POIData
{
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

/// A cell that the user has been to.
[Serializable]
public class UserHex
{
    public string Code;
    public int X;
    public int Y;
}
