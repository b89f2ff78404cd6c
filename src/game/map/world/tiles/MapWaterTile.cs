namespace Brevant;

/// Water where the map data has none.
public class MapWaterTile : Component
{
    public MapTileCoord TileCoord;
}
