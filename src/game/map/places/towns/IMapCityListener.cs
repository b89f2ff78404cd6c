using Brevant;

/// Where towns are.
public interface IMapCityListener
{
    /// World units.
    bool IsNearCity(Vector3 position, float distance = 800);

    /// How much of a city the ground at a place shows.
    GoogleMapManager.PlaceType GetPlaceType(Vector3 position);
    bool TryGetCityStation(string cityId, out Transform? station);
}
