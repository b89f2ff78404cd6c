using Brevant;

// Where it stands: on the ground, in no house, and where the world's origin moves it.
public partial class MapEnemy
{
    /// Seconds between two looks round for houses.
    const float BuildingCheckSeconds = 3;

    /// World units: so much room it needs, and so wide are the rings in which it looks for a better place.
    const float RoomRadius = 1.5f,
        SearchStep = 3;
    const int SearchRings = 10,
        PlacesInRing = 8;

    /// World units beyond its reach, where the robot has got away.
    const float AwayFromReach = 10;

    float m_BuildingTimer = BuildingCheckSeconds;
    bool m_LetsRobotGo;

    /// Out of the house in which the server had put it.
    LatLng? m_CorrectedLatLng;

    public void SetOriginPosition(Vector3 pos) => OriginPosition = pos;

    public void SetPosition(Vector3 pos)
    {
        Transform.LocalPosition = pos;
        Owner.Dispatcher.Dispatch(Event.MovePosition, this);
    }

    /// The robot shall see it at once.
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

    /// The server told its place again.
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

    /// Whoever has just fought it may go on, through it too: it waits until he has got away and comes again. The story's enemy and those of dungeons are where he wants to be.
    public void LetRobotGo() => m_LetsRobotGo = !IsEpisodeEnemy && !Owner.IsDungeon;

    void NoticeRobotAgain()
    {
        if (!m_LetsRobotGo || IsShootingEnemy || Map.Player is not { } player)
            return;
        var reach = m_EncountCollider!.Radius * ModelsRoot!.WorldScale.X + AwayFromReach;
        if (((player.PlayerPos - Pos) with { Y = 0 }).Length() < reach)
            return;
        m_LetsRobotGo = false;
        SetEnableCollider(true);
    }

    /// Each frame while it is on the map.
    public void OnUpdate()
    {
        NoticeRobotAgain();
        if (Owner.IsDungeon)
        {
            if (IsDungeonEnemy && !Created && Map.Player is { } player)
                if (Vector3.Distance(player.PlayerPos, Pos) < Owner.LoadDistance)
                    Create();
            return;
        }
        if (IsShootingEnemy || IsFixed || (m_BuildingTimer += Clock.Delta) < BuildingCheckSeconds)
            return;
        m_BuildingTimer = 0;
        if (IsInBuilding(Pos) && FindFreePlace() is { } place)
            SetPlayerFrontPosition(place);
    }

    static bool IsInBuilding(Vector3 pos) =>
        GoogleMapManager.ContainExtrudedStructures(
            GoogleMapManager.SphereCastAllTerrain(pos, RoomRadius, 1 << (int)Layer.ObjectOnMap)
        );

    /// The nearest one; none in the middle of a block without gaps.
    Vector3? FindFreePlace()
    {
        for (var ring = 1; ring <= SearchRings; ring++)
        for (var i = 0; i < PlacesInRing; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / PlacesInRing);
            var place = Pos + new Vector3(sin, 0, cos) * (SearchStep * ring);
            if (!IsInBuilding(place) && !GoogleMapManager.IsHitWaterAround(place, RoomRadius))
                return GoogleMapManager.GetObjectPosFromTerrain(place);
        }
        return null;
    }
}
