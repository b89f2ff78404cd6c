using Brevant;

// Where an enemy stands: on the ground, in no house, and where the world's origin moves it.
public partial class MapEnemy
{
    /// <summary>Seconds between two looks round for houses.</summary>
    const float BuildingCheckSeconds = 3;

    /// <summary>World units of free room that an enemy needs, and between the rings in which it looks for a better place.</summary>
    const float RoomRadius = 1.5f,
        SearchStep = 3;
    const int SearchRings = 10,
        PlacesInRing = 8;

    /// <summary>The first of these rings that the robot doesn't touch.</summary>
    const int RingBesideRobot = 2;

    float m_BuildingTimer = BuildingCheckSeconds;

    /// <summary>The enemy's place when it isn't the server's, such as beside a house in which that lay.</summary>
    LatLng? m_CorrectedLatLng;

    public void SetOriginPosition(Vector3 pos) => OriginPosition = pos;

    public void SetPosition(Vector3 pos)
    {
        Transform.LocalPosition = pos;
        Owner.Dispatcher.Dispatch(Event.MovePosition, this);
    }

    /// <summary>Puts the enemy before the robot, which shall see it at once.</summary>
    public void SetPlayerFrontPosition(Vector3 pos)
    {
        SetPosition(pos);
        m_CorrectedLatLng = Map.Coord!.FromVector3ToLatLng(pos, true);
    }

    public void SetRotation(Quaternion rotation) => Transform.Rotation = rotation;

    public void AdjustHeight(float height) => Transform.Position += new Vector3(0, height, 0);

    Vector3 PlaceOf(IGoogleMapServiceCoord coord) =>
        m_CorrectedLatLng is { } corrected
            ? coord.FromLatLngToVector3(corrected, true)
            : SpawnLocation.CreatePos(coord);

    /// <summary>Puts the enemy on the place that the server has told again.</summary>
    public void ResetPos(Vector3 pos)
    {
        if (m_CorrectedLatLng is { } corrected)
            pos = Map.Coord!.FromLatLngToVector3(corrected, true);
        SetPosition(DestInfo!.IsDestinationTarget ? pos with { Y = Pos.Y } : pos);
        m_TerrainController?.Reset();
    }

    public void MoveFloatOrigin(IGoogleMapServiceCoord coord)
    {
        Transform.Position = PlaceOf(coord);
        SetOriginPosition(Transform.LocalPosition);
        m_TerrainController?.Reset();
        Owner.Dispatcher.Dispatch(Event.MoveFloatOrigin, this);
    }

    /// <summary>Replaces the shadow by the enemy itself when the robot is near, since a shadow can't be fought. The manager checks distances only now and then.</summary>
    void ComeOutOfShadow()
    {
        var isWaiting = !Created && (Owner.IsDungeon ? IsDungeonEnemy : m_Shadow is { ActiveSelf: true });
        if (isWaiting && Map.Player is { } player && Vector3.Distance(player.PlayerPos, Pos) < Owner.LoadDistance)
            Create();
    }

    /// <summary>Called in each frame while the enemy is on the map.</summary>
    public void OnUpdate()
    {
        ComeOutOfShadow();
        if (Owner.IsDungeon || IsShootingEnemy || IsFixed || (m_BuildingTimer += Clock.Delta) < BuildingCheckSeconds)
            return;
        m_BuildingTimer = 0;
        if (IsInBuilding(Pos) && FindFreePlace(Pos) is { } place)
            SetPlayerFrontPosition(place);
    }

    /// <summary>Who waits for the player steps before a robot that stands on its place, so that he sees it and goes there himself.</summary>
    void MakeRoom()
    {
        const float room = SearchStep * RingBesideRobot;
        if (
            SpawnLocation.IsAwaited
            && Map.Player is { } player
            && DistanceSqrTo(player.PlayerPos) < room * room
            && FindFreePlace(player.PlayerPos, RingBesideRobot, Map.MainCamera.Transform.Angles.Y) is { } place
        )
            SetPlayerFrontPosition(place);
    }

    static bool IsInBuilding(Vector3 pos) =>
        GoogleMapManager.ContainExtrudedStructures(
            GoogleMapManager.SphereCastAllTerrain(pos, RoomRadius, 1 << (int)Layer.ObjectOnMap)
        );

    /// <summary>The nearest place without a house, first in this direction; none in the middle of a block without gaps.</summary>
    static Vector3? FindFreePlace(Vector3 around, int firstRing = 1, float degrees = 0)
    {
        for (var ring = firstRing; ring <= SearchRings; ring++)
        for (var i = 0; i < PlacesInRing; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees) + MathF.Tau * i / PlacesInRing);
            var place = around + new Vector3(sin, 0, cos) * (SearchStep * ring);
            if (!IsInBuilding(place) && !GoogleMapManager.IsHitWaterAround(place, RoomRadius))
                return GoogleMapManager.GetObjectPosFromTerrain(place);
        }
        return null;
    }
}
