using Country;

namespace Brevant;

/// <summary>Shows what lies in a tile of the map data in a way of its own.</summary>
public interface ITileDrawer
{
    /// <summary>Prepares what `Show` needs. Called on any thread.</summary>
    object? Prepare(TileMap map);

    /// <summary>Shows the tile in steps. `corner` is its lower left one, in map units.</summary>
    IEnumerable<int> Show(Tile tile, object prepared, Vector3 corner);

    void Hide(Tile tile);
}
