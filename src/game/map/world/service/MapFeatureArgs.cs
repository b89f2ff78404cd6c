namespace Brevant;

/// A feature of the map data, before and after it is made.
public sealed class MapFeatureArgs
{
    public MapFeatureKind Kind;
    public int Usage;
    public string Name = "";
    public string PlaceId = "";
    public MapTileCoord Tile;

    /// Straight pieces of a segment, longest first, or the rings of an area. From the lower left corner of the tile, in map units: x to the east, y to the north.
    public Vector2[][] Lines = [];

    /// Listeners of `WillCreate` may choose another look, or leave the feature out with `Cancel`.
    public MapFeatureStyle Style;
    public bool Cancel;

    /// The feature's object; none before it is made.
    public SceneObject? Object;
}

/// What features look like. Without materials they can't be seen and only be met.
public record struct MapFeatureStyle(
    Material? Fill,
    float Width = 0,
    Material? Border = null,
    Layer Layer = Layer.Default
);

/// The looks of all features, for one load.
public class MapObjectOptions
{
    public MapFeatureStyle Segment;
    public MapFeatureStyle Region;
    public MapFeatureStyle AreaWater;

    /// Dots of the painted mask for each unit of the map.
    public float AlphaMapResolution = 2;
    public Material? TerrainMaterial;
}
