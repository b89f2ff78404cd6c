using Brevant;

/// Where the player wants to go, and what lies on the way.
public interface IMapDestinationListener
{
    MapDestination? MapDestination { get; }

    /// No place to send a robot to: sea, steep mountains, all that lies outside.
    bool IsInUnrecommendedArea(LatLng place);

    /// Nobody has been there yet.
    bool IsInUnknownArea(Vector3 position);

    bool IsInUnknownArea(LatLng place);

    /// The next point to head for, in the world.
    Vector3 GetPlayerNearPosition();

    /// Metres still to walk.
    float GetRouteDistance();

    void UpdatePlayerNearPosition();

    bool IsNearEpisodeDestination(Vector3 position, float rangeSqr);
}
