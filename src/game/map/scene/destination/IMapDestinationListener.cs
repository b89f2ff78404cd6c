using Brevant;

/// Where the player wants to go, and what lies on the way.
public interface IMapDestinationListener
{
    MapDestination? MapDestination { get; }

    /// True where no robot should be sent: on the sea, on steep mountains, and outside the country.
    bool IsInUnrecommendedArea(LatLng place);

    /// True where nobody has been yet.
    bool IsInUnknownArea(Vector3 position);

    bool IsInUnknownArea(LatLng place);

    /// The next point to head for, in the world.
    Vector3 GetPlayerNearPosition();

    /// Metres still to walk.
    float GetRouteDistance();

    void UpdatePlayerNearPosition();

    bool IsNearEpisodeDestination(Vector3 position, float rangeSqr);
}
