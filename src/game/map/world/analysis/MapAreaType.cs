namespace Brevant;

/// What a small square of a tile holds; several may be true.
public static class MapAreaType
{
    public const byte segment = 2;
    public const byte water = 4;
    public const byte region = 8;
    public const byte hill = 16;
}

public interface IMapAreaTypeAnalyzer
{
    /// Squares along a tile's side.
    int GridDivision { get; }
    float TileLength { get; }
    void RegisterTile(MapTile tile);
    void DidCreateSegment(MapFeatureArgs args);
    void DidCreateAreaWater(MapFeatureArgs args);
    void DidCreateRegion(MapFeatureArgs args);
    void ForEachTiles(Action<MapTile> action);

    /// By column from the west and row from the south; none for a tile of which nothing is known.
    byte[,]? GetAreaTypeGrid(MapTile tile);
    void CleanAreaData();
    (int X, int Y) ConvertToGridIndex(Vector3 tileCenter, Vector2 position);
    (int X, int Y) ConvertToGridIndexClamp(Vector3 tileCenter, Vector2 position);
    Vector3 ConvertToWorldPosition(Vector3 tileCenter, int gridX, int gridY);
}
