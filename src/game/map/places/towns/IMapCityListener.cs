using Brevant;

/// <summary>Knows where towns are.</summary>
public interface IMapCityListener
{
    /// <summary>`distance` is in world units.</summary>
    bool IsNearCity(Vector3 position, float distance = 800);

    /// <summary>How urban the ground at a place looks.</summary>
    GoogleMapManager.PlaceType GetPlaceType(Vector3 position);
    bool TryGetCityStation(string cityId, out Transform? station);

    /// <summary>Tells of a large building that the map holds at this place.</summary>
    void OnWillCreateExtrudedStructure(MapBuildingArgs args, Vector3 position, Transform root);

    /// <summary>The name of the last place that the story still kept closed.</summary>
    string ClosedPlace { get; }
}
