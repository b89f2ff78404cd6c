using System.Collections.Concurrent;
using Country;

namespace Brevant;

/// <summary>All Japan's tiles, for every view of the map and for any thread.</summary>
public static class MapData
{
    const int KeptTiles = 200;

    static readonly ConcurrentDictionary<Tile, Lazy<TileMap>> s_Tiles = new();

    public static Atlas Atlas => Atlas.Shared;

    /// <summary>The tile is cached and shared between threads, so never change it.</summary>
    public static TileMap Get(Tile tile)
    {
        if (s_Tiles.Count > KeptTiles)
            s_Tiles.Clear();
        return s_Tiles.GetOrAdd(tile, static key => new(() => Atlas.Make(key))).Value;
    }
}
