namespace Brevant;

/// <summary>A feature of the map data, before and after it is made.</summary>
public sealed class MapFeatureArgs
{
    public MapFeatureKind Kind;
    public int Usage;
    public string Name = "";
    public string PlaceId = "";
    public MapTileCoord Tile;

    /// <summary>Straight pieces of a segment, longest first, or the rings of an area. From the lower left corner of the tile, in map units: x to the east, y to the north.</summary>
    public Vector2[][] Lines = [];

    /// <summary>Listeners of `WillCreate` may choose another look, or leave the feature out with `Cancel`.</summary>
    public MapFeatureStyle Style;
    public bool Cancel;

    /// <summary>The feature's object; none before it is made.</summary>
    public SceneObject? Object;
}

/// <summary>What features look like. Without materials they can't be seen and only be met.</summary>
public record struct MapFeatureStyle(
    Material? Fill,
    float Width = 0,
    Material? Border = null,
    Layer Layer = Layer.Default
);

/// <summary>The looks of all features, for one load.</summary>
public class MapObjectOptions
{
    public MapFeatureStyle Segment;
    public MapFeatureStyle Region;
    public MapFeatureStyle AreaWater;

    /// <summary>Dots of the painted mask for each unit of the map.</summary>
    public float AlphaMapResolution = 2;
    public Material? TerrainMaterial;

    /// <summary>For tiles with water.</summary>
    public Material? ShoreMaterial;

    /// <summary>How the ground is painted; only needed where there is any.</summary>
    public MapViewData View;
}
