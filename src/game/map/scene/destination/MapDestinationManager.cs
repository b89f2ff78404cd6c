using Brevant;

/// Keeps the one destination, the way to it, and the balloon above it.
public class MapDestinationManager : Component, IMapDestinationListener
{
    public enum Event
    {
        /// With a `SetDestinationParam`.
        SetDestination = 0,
        ResetDestination = 1,

        /// With a list of places.
        AddDestinationQuestRoute = 2,
    }

    public class SetDestinationParam
    {
        public bool IsForMiniMap;
        public MapDestination? Destination;
    }

    /// Before the ground is made.
    public void Setup(MapManager map) { }

    public void Init(MapManager map) { }

    public MapDestination? MapDestination { get; private set; }

    public bool IsInUnrecommendedArea(LatLng place) => false;

    public bool IsInUnknownArea(Vector3 position) => false;

    public bool IsInUnknownArea(LatLng place) => false;

    public Vector3 GetPlayerNearPosition() => default;

    public float GetRouteDistance() => 0;

    public void UpdatePlayerNearPosition() { }

    public bool IsNearEpisodeDestination(Vector3 position, float rangeSqr) => false;
}
