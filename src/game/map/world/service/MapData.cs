using Country;

namespace Brevant;

/// <summary>All Japan's tiles, for every view of the map and for any thread.</summary>
public static class MapData
{
    public static Atlas Atlas => Atlas.Shared;

    /// <summary>The tile is shared, so never change it.</summary>
    public static TileMap Get(Tile tile) => Atlas.Get(tile);
}
