namespace Brevant;

/// <summary>All pieces of one kind, use and name in a tile of the map data. Its mesh is also its collider.</summary>
public class MapFeature : Component
{
    public MapFeatureKind Kind { get; internal set; }
    public MapTileCoord Tile { get; internal set; }

    /// <summary>A `MapSegmentUsage` or a `MapRegionUsage`.</summary>
    public int Usage { get; internal set; }
    public string Name { get; internal set; } = "";
    public string PlaceId { get; internal set; } = "";
    public Mesh Mesh { get; internal set; }

    /// <summary>As `MapFeatureArgs` has them.</summary>
    public Vector2[][] Lines { get; internal set; } = [];

    public bool IsSegment => Kind == MapFeatureKind.Segment;
    public bool IsWater => Kind is MapFeatureKind.AreaWater or MapFeatureKind.LineWater;
}

public enum MapFeatureKind
{
    Segment,
    Region,
    AreaWater,
    LineWater,
    ExtrudedStructure,
    ModeledStructure,
}

public enum MapSegmentUsage
{
    Unspecified = 0,
    Road = 1,
    LocalRoad = 2,
    ArterialRoad = 3,
    Highway = 4,
    ControlledAccessHighway = 5,
    Footpath = 6,
    Rail = 7,
    Ferry = 8,
}

public enum MapRegionUsage
{
    Unspecified = 0,
    Park = 1,
    Beach = 2,
    Forest = 3,
    AdministrativeArea = 4,
    Locality = 5,
    SubLocality = 6,
}

/// <summary>The number of a web map's tile.</summary>
public readonly record struct MapTileCoord(int X, int Y, int Zoom);
