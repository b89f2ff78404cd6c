namespace Brevant;

/// <summary>The ground of one tile, with its lower left corner at its object's place.</summary>
public class MapTerrain : Component
{
    public MapTileCoord Tile { get; internal set; }
    public MapTerrainHeights Data { get; internal set; }
    internal MeshRenderer Renderer;
    internal Action? WhenDestroyed;

    protected override void OnDestroyed() => WhenDestroyed?.Invoke();
}

/// <summary>Heights on an even grid, rows from south to north.</summary>
public sealed class MapTerrainHeights(float[] heights, int resolution)
{
    public int Resolution => resolution;

    /// <summary>How far the grid reaches; a height of 1 is y.</summary>
    public Vector3 Size { get; set; }

    public float GetHeight(int x, int z) =>
        heights[Math.Clamp(z, 0, resolution - 1) * resolution + Math.Clamp(x, 0, resolution - 1)] * Size.Y;
}
