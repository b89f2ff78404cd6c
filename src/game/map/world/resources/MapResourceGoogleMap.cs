using System.Collections;

namespace Brevant;

/// <summary>The assets of the time of day and of the things that stand on the map.</summary>
public class MapResourceGoogleMap(bool isOpening) : IMapResource
{
    const string Folder = "Map/GoogleMap/";

    readonly MapAsset<SceneObject> m_Signal = new(Folder + "Objects/Signal");
    readonly MapAsset<MapTimeZoneData> m_TimeZoneData = new(Folder + "MapTimeZoneData/MapTimeZoneData");
    readonly MapAsset<MapCommonObjectData> m_ObjData = new(Folder + "Objects/MapCommonObjectData");

    public SceneObject? Signal => m_Signal.Value;
    public MapTimeZoneData? TimeZoneData => m_TimeZoneData.Value;
    public MapCommonObjectData? ObjData => m_ObjData.Value;

    IMapAsset[] First => [m_Signal, m_TimeZoneData, m_ObjData];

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

    public void Load() { }

    public IEnumerator Wait()
    {
        yield break;
    }

    public string[] PreDownloadList() => isOpening ? [] : [.. First.Select(asset => asset.Path)];

    public void Dispose()
    {
        foreach (var asset in First)
            asset.Forget();
    }
}
