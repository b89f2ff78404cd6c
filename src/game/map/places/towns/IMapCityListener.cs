using Brevant;

/// <summary>Where towns are.</summary>
public interface IMapCityListener
{
    /// <summary>World units.</summary>
    bool IsNearCity(Vector3 position, float distance = 800);

    /// <summary>How much of a city the ground at a place shows.</summary>
    GoogleMapManager.PlaceType GetPlaceType(Vector3 position);
    bool TryGetCityStation(string cityId, out Transform? station);
}
