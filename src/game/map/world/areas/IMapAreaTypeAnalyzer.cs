using Brevant;

/// <summary>What lies in a square of the map: any of these together.</summary>
public static class MapAreaType
{
    public const byte segment = 2,
        water = 4,
        region = 8,
        hill = 16;
}

/// <summary>Tells what lies where on the loaded tiles, in squares of about 6 metres. Rows of a tile's grid run from south to north.</summary>
public interface IMapAreaTypeAnalyzer
{
    /// <summary>Squares along a tile's side.</summary>
    int GridDivision { get; }

    /// <summary>World units.</summary>
    float TileLength { get; }
    void RegisterTile(MapTileCoord tile);
    void DidCreateSegment(MapFeature feature);
    void DidCreateLineWater(MapFeature feature);
    void DidCreateAreaWater(MapFeature feature);
    void DidCreateRegion(MapFeature feature);
    void DidCreateModifiedExtrudedStructure(MapBuildingArgs building);
    void ForEachTiles(Action<MapTileCoord> action);

    /// <summary>Any of `MapAreaType` for each square, by column and row; null for a tile of which nothing is known.</summary>
    byte[,]? GetAreaTypeGrid(MapTileCoord tile);

    /// <summary>Forgets tiles that are far from those which came since the last call.</summary>
    void CleanAreaData();

    // From a place of the world to a square, and back. A tile is named by its middle.

    (int X, int Y) ConvertToGridIndex(Vector3 tileCenter, Vector2 position);
    (int X, int Y) ConvertToGridIndexClamp(Vector3 tileCenter, Vector2 position);
    Vector3 ConvertToWorldPosition(Vector3 tileCenter, int x, int y);
}

/// <summary>For who needs an analyzer and no answers.</summary>
public sealed class MapAreaTypeAnalyzerNull : IMapAreaTypeAnalyzer
{
    public int GridDivision => 0;
    public float TileLength => 0;

    public void RegisterTile(MapTileCoord tile) { }

    public void DidCreateSegment(MapFeature feature) { }

    public void DidCreateLineWater(MapFeature feature) { }

    public void DidCreateAreaWater(MapFeature feature) { }

    public void DidCreateRegion(MapFeature feature) { }

    public void DidCreateModifiedExtrudedStructure(MapBuildingArgs building) { }

    public void ForEachTiles(Action<MapTileCoord> action) { }

    public byte[,]? GetAreaTypeGrid(MapTileCoord tile) => null;

    public void CleanAreaData() { }

    public (int X, int Y) ConvertToGridIndex(Vector3 tileCenter, Vector2 position) => default;

    public (int X, int Y) ConvertToGridIndexClamp(Vector3 tileCenter, Vector2 position) => default;

    public Vector3 ConvertToWorldPosition(Vector3 tileCenter, int x, int y) => default;
}
