/*
 * Holds the settings for painting the ground, and the textures that go with them, as plain data
 * with defaults.
 */
namespace Brevant;

/// <summary>How finely the ground is painted.</summary>
public class MapTerrainData : DataAsset
{
    /// <summary>
    /// A larger number is coarser: 100 metres take 200 pixels at 0.5, but only 50 at 2.
    /// </summary>
    public float AlphaMapResolutionMetersPerPixel = 0.5f;
    public float AlphaMapResolutionMetersPerPixelMiddle = 1;
    public float AlphaMapResolutionMetersPerPixelLow = 2;
    public int LowMemory = 2048;
    public float BaseMapResolutionMetersPerPixel = 1;
    public float BaseMapDistance = 800;
    public MapTerrainLayer[] TerrainLayers = [];
    public int PixelError = 100;

    /// <summary>What the channels of the painted mask stand for.</summary>
    public enum Grouping
    {
        /// <summary>
        /// The numbers are the channels' places in the mask, so reordering them changes what a
        /// painted mask means.
        /// </summary>
        Arterial = 0,
        Region = 1,
        Water = 2,
        Road = 3,
    }
}

[Serializable]
public class MapTerrainLayer
{
    public Texture? Diffuse;
    public Vector2 TileOffset;
    public Vector2 TileSize = Vector2.One;
}

/// <summary>The pictures of one look of the ground.</summary>
public class MapTerrainTextureSet : DataAsset
{
    /// <summary>
    /// `GroundColors` reads `Main` and `Road` as rows of four colours and `Water` as a single one;
    /// each may be null.
    /// </summary>
    public Texture? Main;
    public Texture? Road;
    public Texture? Border01;
    public Texture? Border02;
    public Texture? Border03;
    public Texture? GroundBlend;
    public Texture? Brick;
    public Texture? Region;
    public Texture? BuildingWall;
    public Texture? BuildingRoof;
    public Texture? Water;
    public Texture? WaterMask;
    public Texture? WaterRamp;
}
