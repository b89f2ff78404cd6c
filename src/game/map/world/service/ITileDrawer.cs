using Country;

namespace Brevant;

/// Shows what lies in a tile of the map data in a way of its own.
public interface ITileDrawer
{
    /// On any thread, for `Show`.
    object? Prepare(TileMap map);

    /// In steps. `corner` is the tile's lower left one, in map units.
    IEnumerable<int> Show(Tile tile, object prepared, Vector3 corner);

    void Hide(Tile tile);
}
