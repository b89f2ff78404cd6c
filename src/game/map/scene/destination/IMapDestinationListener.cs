using Brevant;

/// <summary>Where the player wants to go, and what lies on the way.</summary>
public interface IMapDestinationListener
{
    MapDestination? MapDestination { get; }

    /// <summary>True where no robot should be sent: on the sea, on steep mountains, and outside the country.</summary>
    bool IsInUnrecommendedArea(LatLng place);

    /// <summary>True where nobody has been yet.</summary>
    bool IsInUnknownArea(Vector3 position);

    bool IsInUnknownArea(LatLng place);

    /// <summary>The next point to head for, in the world.</summary>
    Vector3 GetPlayerNearPosition();

    /// <summary>Metres still to walk.</summary>
    float GetRouteDistance();

    void UpdatePlayerNearPosition();

    bool IsNearEpisodeDestination(Vector3 position, float rangeSqr);
}
