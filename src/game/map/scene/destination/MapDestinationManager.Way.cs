using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The way to the destination, as far as it still lies ahead.</summary>
public partial class MapDestinationManager
{
    /// <summary>Degrees beside the way at which the robot no longer cuts the corner to the point after the next.</summary>
    const float RoutePointAngleMin = 30,
        RoutePointAngleMax = 60;

    /// <summary>How far behind the next point its angle is measured.</summary>
    const float RoutePointDistance = 100;

    readonly List<Vector3> m_RoutePosition = [];
    MapFieldPathCreator m_PathCreator;
    Vector3 m_RouteNearPosition;

    /// <summary>Metres.</summary>
    float m_RouteDistance;

    /// <summary>Where the destination lies in the world.</summary>
    Vector3 Place => m_Coord.FromLatLngToVector3(m_CurrentDestination!.LatLng, true);

    public Vector3 GetPlayerNearPosition() => m_RouteNearPosition;

    public float GetRouteDistance() => m_RouteDistance;

    /// <summary>Degrees from north, turning east; 0 for the place itself.</summary>
    public static float GetDirAngleY(LatLng place, IGoogleMapServiceCoord coord, Vector3 playerPosition)
    {
        var way = coord.FromLatLngToVector3(place, true) - playerPosition;
        var angle = Rotations.Yaw(way);
        return angle < 0 ? angle + 360 : angle;
    }

    /// <summary>The point of the route after the one that is nearest to `target`.</summary>
    public static LatLng FindNearRoute(LatLng target, List<LatLng> route)
    {
        var nearest = route.MinBy(point => Square(point.Lat - target.Lat) + Square(point.Lng - target.Lng));
        return route[Math.Min(route.IndexOf(nearest) + 1, route.Count - 1)];
    }

    static double Square(double value) => value * value;

    void FindRoute(MapDestination destination)
    {
        destination.Route = m_PathCreator.CreatePath(m_PlayerListener.PlayerPosToLatLng, destination.LatLng);
        CalcDestinationPosition(destination);
    }

    /// <summary>Finds the way's places in the world, anew whenever the world's origin moves.</summary>
    void CalcDestinationPosition(MapDestination? destination)
    {
        m_RoutePosition.Clear();
        if (destination is null)
            return;
        foreach (var point in destination.Route.Skip(1))
            m_RoutePosition.Add(m_Coord.FromLatLngToVector3(point, true));
        UpdatePlayerNearPosition();
        while (destination.Route.Count > m_RoutePosition.Count + 1)
            destination.Route.RemoveAt(1);
    }

    public void UpdatePlayerNearPosition()
    {
        if (m_RoutePosition.Count == 0)
            return;
        var player = m_PlayerListener.PlayerPos.XZ();
        m_RoutePosition.RemoveRange(0, NearestPoint(player));
        var next = m_RoutePosition[0];
        m_RouteNearPosition = next;
        if (m_RoutePosition.Count > 1)
        {
            var way = m_RoutePosition[1] - next;
            var angle = Vectors.Angle(player - (next - way.Unit() * RoutePointDistance), way);
            var share = Math.Clamp((RoutePointAngleMax - angle) / (RoutePointAngleMax - RoutePointAngleMin), 0, 1);
            m_RouteNearPosition = next + way * share;
            if (angle <= RoutePointAngleMin)
                m_RoutePosition.RemoveAt(0);
        }
        m_RouteDistance = WayAhead(player) / m_MapScale;
    }

    /// <summary>The nearest point of the way, before which all points count as passed. Points behind the sea are left out, however near they are.</summary>
    int NearestPoint(Vector3 player)
    {
        var (nearest, distance) = (0, float.MaxValue);
        var here = m_Coord.FromVector3ToLatLng(player, true);
        for (var i = 0; i < m_RoutePosition.Count; i++)
            if (
                Vector3.DistanceSquared(m_RoutePosition[i], player) is var found
                && found < distance
                && (i == 0 || m_PathCreator.IsStraight(here, m_Coord.FromVector3ToLatLng(m_RoutePosition[i], true)))
            )
            {
                nearest = i;
                distance = found;
            }
        return nearest;
    }

    float WayAhead(Vector3 player)
    {
        var length = 0f;
        foreach (var point in m_RoutePosition)
        {
            length += Vector3.Distance(player, point);
            player = point;
        }
        return length;
    }

    [EventHandler(MiniMapManager.Event.SetupDestinationPath)]
    void SetupDestinationPathForMinimap()
    {
        if (m_CurrentDestination is null)
            return;
        FindRoute(m_CurrentDestination);
        m_CurrentDestination.InitDirAngleY = GetDirAngleY(
            m_CurrentDestination.LatLng,
            m_Coord,
            m_PlayerListener.PlayerPos
        );
    }

    [EventHandler(MiniMapManager.Event.AddDestinationQuestRoute)]
    void AddDestinationQuestRoute(List<LatLng> ends)
    {
        if (ends.Count > 1)
            m_Dispatcher.Dispatch(Event.AddDestinationQuestRoute, m_PathCreator.CreatePath(ends[0], ends[1]));
    }

    [EventHandler(GoogleMapManager.Event.MoveFloatOrigin)]
    void MoveFloatOrigin() => CalcDestinationPosition(m_CurrentDestination);
}
