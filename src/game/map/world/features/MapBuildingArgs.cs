namespace Brevant;

/// A building of the map data, before it would be made. Sizes and places are map units.
public class MapBuildingArgs
{
    public MapTileCoord Tile;

    /// x to the east, y to the north.
    public Vector2 Origin;

    /// Half the width along the front, and half the depth.
    public Vector2 HalfSize;

    /// Degrees about the vertical axis.
    public float Angle;
    public float Height;
    public string Name = "";
    public string PlaceId = "";
    public bool Cancel;
}
