using System.Collections;

namespace Brevant;

/// <summary>The assets of the time of day, of the things that stand on the map, and of the looks of its views.</summary>
public class MapResourceGoogleMap(bool isOpening) : MapResourceLoader(isOpening)
{
    const string Folder = "Map/GoogleMap/",
        ViewFolder = Folder + "MapViewData/",
        MiniMap = ViewFolder + "RootMiniMap_";

    readonly MapAsset<MapViewData> m_MvdMain = new(ViewFolder + "RootMain");
    readonly MapAsset<SceneObject> m_Signal = new(Folder + "Objects/Signal");
    readonly MapAsset<MapTimeZoneData> m_TimeZoneData = new(Folder + "MapTimeZoneData/MapTimeZoneData");
    readonly MapAsset<MiniMapData> m_MiniMapData = new(ViewFolder + "MiniMapData");
    readonly MapAsset<MapCommonObjectData> m_ObjData = new(Folder + "Objects/MapCommonObjectData");
    readonly MapAsset<MapViewData>[] m_MvdMiniMap = MapAsset<MapViewData>.All(MiniMap, ["12", "11", "10", "9"]);

    public MapViewData? MvdMain => m_MvdMain.Value;
    public SceneObject? Signal => m_Signal.Value;
    public MapTimeZoneData? TimeZoneData => m_TimeZoneData.Value;
    public MiniMapData? MiniMapData => m_MiniMapData.Value;
    public MapCommonObjectData? ObjData => m_ObjData.Value;

    /// <summary>What must be there before the map's managers are made.</summary>
    IMapAsset[] First => [m_MvdMain, m_Signal, m_TimeZoneData, m_MiniMapData, m_ObjData];
    protected override IEnumerable<IMapAsset> Assets => m_MvdMiniMap;

    /// <summary>The look of the folding map at a zoom level; null for a level that it doesn't have.</summary>
    public MapViewData? GetMvdMiniMap(int level) =>
        Array.Find(m_MvdMiniMap, view => view.Path == $"{MiniMap}{level}")?.Value;

    /// <summary>Gives all parks and waters of the folding map a texture, for shaders that cut a part out of them.</summary>
    public void SetMaskTex(RenderTexture target)
    {
        foreach (var view in m_MvdMiniMap)
        foreach (var area in new[] { view.Value!.Region, view.Value.AreaWater })
            area.FillInfo.FillMaterial?.Values.SetTexture("_MaskTex", target);
    }

    public override IEnumerator PreLoad()
    {
        if (m_IsOpening)
            yield break;
        foreach (var asset in First)
            asset.Load();
        yield return WaitFor(First);
    }

    public override string[] PreDownloadList() => m_IsOpening ? [] : [.. First.Select(asset => asset.Path)];

    public override void Dispose()
    {
        base.Dispose();
        foreach (var asset in First)
            asset.Forget();
    }
}
