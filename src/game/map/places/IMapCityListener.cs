/// Where towns are.
public interface IMapCityListener
{
    /// World units.
    bool IsNearCity(Vector3 position, float distance);
    bool TryGetCityStation(string cityId, out Transform? station);
}
