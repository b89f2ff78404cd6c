using System.Collections;

namespace Brevant;

/// The looks of the world and of the minimap, and things that stand on the map data.
public class MapResourceGoogleMap(bool isOpening) : IMapResource
{
    public const int MiniMapMvdNum = 4;

    const string Folder = "Map/GoogleMap/";
    const string ViewFolder = Folder + "MapViewData/";

    static readonly string[] FileList = ["RootMiniMap_12", "RootMiniMap_11", "RootMiniMap_10", "RootMiniMap_9"];

    readonly MapAsset<SceneObject> m_GroundMiniMap = new(Folder + "Ground_MiniMap");
    readonly MapAsset<MapViewData> m_MvdMain = new(ViewFolder + "RootMain");
    readonly MapAsset<SceneObject> m_Signal = new(Folder + "Objects/Signal");
    readonly MapAsset<MapTimeZoneData> m_TimeZoneData = new(Folder + "MapTimeZoneData/MapTimeZoneData");
    readonly MapAsset<MiniMapData> m_MiniMapData = new(ViewFolder + "MiniMapData");
    readonly MapAsset<SceneObject> m_WaterTile = new(Folder + "MiniMapWaterTile");
    readonly MapAsset<SceneObject> m_WaterOut = new(Folder + "MiniMapWaterOut");
    readonly MapAsset<MapCommonObjectData> m_ObjData = new(Folder + "Objects/MapCommonObjectData");
    readonly MapAsset<MapViewData>[] m_MvdMiniMap = MapAsset<MapViewData>.All(ViewFolder, FileList);

    public SceneObject? GroundMiniMap => m_GroundMiniMap.Value;
    public MapViewData? MvdMain => m_MvdMain.Value;
    public SceneObject? Signal => m_Signal.Value;
    public MapTimeZoneData? TimeZoneData => m_TimeZoneData.Value;
    public MiniMapData? MiniMapData => m_MiniMapData.Value;
    public SceneObject? WaterTile => m_WaterTile.Value;
    public SceneObject? WaterOut => m_WaterOut.Value;
    public MapCommonObjectData? ObjData => m_ObjData.Value;

    IMapAsset[] First =>
        [m_GroundMiniMap, m_MvdMain, m_Signal, m_TimeZoneData, m_MiniMapData, m_WaterTile, m_WaterOut, m_ObjData];

    public IEnumerator PreLoad()
    {
        if (isOpening)
            yield break;
        foreach (var asset in First)
            asset.Load();
        foreach (var asset in First)
            while (!asset.HasArrived)
                yield return null;
    }

    public void Load()
    {
        if (!isOpening)
            foreach (var asset in m_MvdMiniMap)
                asset.Load();
    }

    public IEnumerator Wait()
    {
        if (!isOpening)
            foreach (var asset in m_MvdMiniMap)
                while (!asset.HasArrived)
                    yield return null;
    }

    /// None for scales that the minimap lacks.
    public MapViewData? GetMvdMiniMap(int level)
    {
        int found = Array.FindIndex(FileList, file => int.Parse(file.Split('_')[1]) == level);
        return found < 0 ? null : m_MvdMiniMap[found].Value;
    }

    /// What the minimap's areas are cut out with.
    public void SetMaskTex(RenderTexture target)
    {
        foreach (var view in m_MvdMiniMap)
        {
            view.Value?.Region.FillInfo.FillMaterial?.Values.SetTexture("_MaskTex", target);
            view.Value?.AreaWater.FillInfo.FillMaterial?.Values.SetTexture("_MaskTex", target);
        }
    }

    public string[] PreDownloadList() => isOpening ? [] : [.. First.Select(asset => asset.Path)];

    public void Dispose()
    {
        foreach (var asset in First.Concat(m_MvdMiniMap))
            asset.Forget();
    }
}
