namespace Brevant;

/// <summary>A building of the map data, before it would be made. Sizes and places are map units.</summary>
public class MapBuildingArgs
{
    public MapTileCoord Tile;

    /// <summary>x to the east, y to the north.</summary>
    public Vector2 Origin;

    /// <summary>Half the width along the front, and half the depth.</summary>
    public Vector2 HalfSize;

    /// <summary>Degrees about the vertical axis.</summary>
    public float Angle;
    public float Height;
    public string Name = "";
    public string PlaceId = "";
    public MapBuildingUsage Usage;
    public bool Cancel;

    /// <summary>Who builds something in its place puts it here: it goes with the tile.</summary>
    internal Transform Root;
}

public enum MapBuildingUsage
{
    Unspecified = 0,
    Bar = 1,
    Bank = 2,
    Lodging = 3,
    Cafe = 4,
    Restaurant = 5,
    EventVenue = 6,
    TouristDestination = 7,
    Shopping = 8,
    School = 9,
}
