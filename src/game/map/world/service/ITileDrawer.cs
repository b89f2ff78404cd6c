using Country;

namespace Brevant;

/// Shows what lies in a tile of the map data in a way of its own.
public interface ITileDrawer
{
    /// Prepares what `Show` needs. Called on any thread.
    object? Prepare(TileMap map);

    /// Shows the tile in steps. `corner` is its lower left one, in map units.
    IEnumerable<int> Show(Tile tile, object prepared, Vector3 corner);

    void Hide(Tile tile);
}
