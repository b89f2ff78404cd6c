namespace Brevant;

/// <summary>
/// What one view of the map looks like: the town, or the folding map at one of its scales. `docs/country.md` says what each view reads.
/// Widths are units of the map in the town, and of the canvas on the folding map.
/// </summary>
public class MapViewData : DataAsset
{
    public RegionData Region = new();
    public RegionData AreaWater = new();
    public SegmentData LineWater = new();
    public SegmentData Segment = new();
    public ExtrudedStructureData ExtrudedStructure = new();
    public ModeledStructureData ModeledStructure = new();
    public MapTerrainData? Terrain;
    public Material? GroundMaterial;

    /// <summary>The tiles that are shown; all when there is none.</summary>
    public MapDispTileData? DispTile;
}

[Serializable]
public class RegionData
{
    public RegionFillInfo FillInfo = new();
    public bool IsOutline;
    public SegmentDisplayInfo OutLine;
    public float PosY;
}

[Serializable]
public class RegionFillInfo
{
    public bool IsFill;
    public Material? FillMaterial;
}

/// <summary>A border's width is how far it reaches beyond its line, on either side.</summary>
[Serializable]
public class SegmentData
{
    public SegmentDisplayInfo Road;
    public SegmentDisplayInfo Border;
    public SegmentDisplayInfo Rail;
    public SegmentDisplayInfo RailBorder;
    public SegmentDisplayInfo ArterialRoad;
    public SegmentDisplayInfo ArterialRoadBorder;
    public SegmentDisplayInfo HighwayRoad;
    public SegmentDisplayInfo HighwayRoadBorder;
    public int RailPolygonSplitCount;
    public float RailPolygonOffsetY;
    public int RoadLinePolygonSplitCount;
    public float RoadLinePolygonOffsetY;
    public Material? RailMaterial;
}

/// <summary>Of two lines the one with the higher `PosY` lies on top.</summary>
[Serializable]
public struct SegmentDisplayInfo
{
    public Material? material;
    public float width;
    public float PosY;
}

[Serializable]
public class ExtrudedStructureData
{
    public Material? RoofMaterial;
    public Material? WallMaterial;
    public float Height;
    public int RoofAlignmentType;
    public bool ApplyFixedHeight;
    public int PolygonSplitCount;
    public float PolygonOffsetY;
}

[Serializable]
public class ModeledStructureData
{
    public Material? ModeledMaterial;
}
