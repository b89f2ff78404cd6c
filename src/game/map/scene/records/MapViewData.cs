namespace Brevant;

/// How the features of the map data are drawn in one view: the world, or one scale of the minimap.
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
    public bool ApplyFixedHeight;
    public int PolygonSplitCount;
    public float PolygonOffsetY;
}

[Serializable]
public class ModeledStructureData
{
    public Material? ModeledMaterial;
}
