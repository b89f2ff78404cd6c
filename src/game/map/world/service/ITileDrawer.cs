using Country;

namespace Brevant;

/// <summary>Draws what lies in the tiles of the map data in its own way, as the town does with its houses.</summary>
public interface ITileDrawer
{
    /// <summary>Prepares what `Show` needs. Called on any thread.</summary>
    object? Prepare(TileMap map);

    /// <summary>Shows the tile in steps. `corner` is its lower left one, in map units.</summary>
    IEnumerable<int> Show(Tile tile, object prepared, Vector3 corner);

    void Hide(Tile tile);
}
