using Brevant;
using Country;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>The direction in which the robot looks, and the arrows that show the way.</summary>
sealed class MapPlayerGuides(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>World units that must be free of houses ahead for an open view; between close houses, at least `ShortestView`.</summary>
    const float OpenView = 24,
        ShortestView = 6,
        HalfLane = 2.5f;
    const string NaviPrefab = "Prefabs/MapPlayerNavi";

    /// <summary>An enemy that comes late stands nearer by this than its own place.</summary>
    const float Nearer = .9f;

    /// <summary>Turns in degrees that the robot tries until the view is open, the smallest first.</summary>
    static readonly float[] s_Turns = [0, 25, -25, 50, -50, 75, -75, 100, -100, 130, -130, 160, -160];

    readonly StreetWay m_WayToGoal = new(),
        m_WayToEnemy = new();
    InsideWay m_WayInside = new();
    MapPlayerNavi? m_PlayerNavi;
    MapPlayerRadarController? m_RadarCtrl;

    MapEnemy? m_Chosen;

    /// <summary>Instance id of the enemy with the marker; 0 for none.</summary>
    int m_DestEnemyHash;

    /// <summary>Where the wanted enemy will be, until it is there.</summary>
    Vector3? m_DummyEnemyTargetPos;

    /// <summary>The dungeon in which the robot is, and its boss.</summary>
    MapDungeonInside? m_Dungeon;
    MapEnemy? m_DungeonBoss;

    public Vector3? Giant =>
        m_Player.GetCondition() == Condition.MAP
            ? m_Map.Enemies?.GetNearlyEnemy(PlayerPos, static enemy => enemy.IsLocalEnemyL)?.Face
            : null;

    bool WantsEnemy => m_Map.Destinations?.MapDestination?.IsEnemyTarget == true;

    /// <summary>Creates the ring of the robot's radar and the arrows.</summary>
    public void Setup()
    {
        if (m_Map.Resources.PlayerRadar is { } radar && radar.Find("Root/Ring") is not null)
            m_RadarCtrl = new MapPlayerRadarController(radar, Chara.Transform, m_Map.MapScale.X, Dispatcher);
        m_PlayerNavi = BuiltIn.Load<SceneObject>(NaviPrefab)!.Copy(Chara.Transform).Get<MapPlayerNavi>()!;
        // Whoever leaves the robot out of a picture doesn't want its arrows either.
        m_PlayerNavi.Object.SetLayer(Layer.Player, true);
        m_PlayerNavi.Setup(m_Map.Destinations, Dispatcher, m_Map.Camera);
        m_PlayerNavi.Object.ActiveSelf = false;
    }

    /// <summary>Call it when the robot has left the garage.</summary>
    public void ChangeRadarSize() => m_RadarCtrl?.ChangeRadarSize();

    /// <summary>The arrows and the radar's ring are there while the player steers the robot. Indoors the radar doesn't work, and in a shop nothing is far.</summary>
    public void Show()
    {
        var (isSteered, place) = (m_Player.CanSteer, m_Player.GetCondition());
        m_RadarCtrl?.ActivateRadar(isSteered && place == Condition.MAP);
        m_PlayerNavi?.Object.ActiveSelf = isSteered && place != Condition.FACILITY;
    }

    /// <summary>Turns the robot to an open street when a house or a gate within `view` stands in front of it.</summary>
    public void FaceStreet(float view = OpenView)
    {
        if (m_Player.GetCondition() != Condition.MAP || Chara.RotateRoot is not { } body)
            return;
        var ahead = body.Forward with { Y = 0 };
        Vector3 Turned(float degrees) => Vector3.Transform(ahead, Rotations.FromAngles(new(0, degrees, 0)));

        var turn = Array.FindIndex(s_Turns, degrees => OpenLength(Turned(degrees), view) == view);
        if (turn > 0)
            m_Player.LookTo(PlayerPos + Turned(s_Turns[turn]));
        else if (turn < 0 && view > ShortestView)
            FaceStreet(view / 2);
    }

    /// <summary>World units, at most `length`, for which neither a house nor a gate stands in a lane that leads from the robot in this direction.</summary>
    public float OpenLength(Vector3 way, float length)
    {
        var aside = new Vector3(way.Z, 0, -way.X) * HalfLane;
        for (var away = 3f; away <= length; away += 3)
            if (IsTaken(way * away) || IsTaken(way * away + aside) || IsTaken(way * away - aside))
                return away - 3;
        return length;
    }

    bool IsTaken(Vector3 from) =>
        m_Map.Dungeons?.IsDungeonHit(PlayerPos + from) == true
        || Physics.Ray(
            PlayerPos + from + Vector3.UnitY * 100,
            -Vector3.UnitY,
            out _,
            200,
            MapPlayerGround.ObjectOnMapMask,
            false
        );

    /// <summary>After a ride the robot stands along the platform, and the camera looks into its face.</summary>
    [EventHandler(MapTransportationManager.Event.EndStationJump)]
    void OnEndStationJump(MapTransportationManager.StationJumpParam trip)
    {
        if (trip.ToCity is null || m_Map.Cities?.TryGetCityStation(trip.ToCity.ID, out var station) != true)
            return;
        var side = station!.Right;
        m_Player.LookTo(PlayerPos + side * MathF.Sign(Vector3.Dot(side, PlayerPos - station.Position)));
        Dispatcher.Dispatch(Event.SetRotate, Chara.ModelRot.Y - 180);
    }

    public void LookAtWantedEnemy()
    {
        if (WantsEnemy && GetNearyEnemy() is { } enemy)
            m_Player.LookTo(enemy.Position);
    }

    /// <summary>Turns a robot that has just arrived towards a wanted enemy of which the map has only heard yet.</summary>
    public void ExpectEnemy()
    {
        if (
            !WantsEnemy
            || IsFishEnemyTarget
            || GetNearyEnemy() is not null
            || m_Map.Enemies is not { NearestEnemyLatLng: { } place } enemies
        )
            return;
        m_DummyEnemyTargetPos = m_Map.Coord.FromLatLngToVector3(place, true);
        enemies.NearestEnemyLatLng = null;
        m_Player.LookTo(m_DummyEnemyTargetPos.Value);
    }

    /// <summary>Puts the enemy that was expected before the robot, wherever the player looks by now.</summary>
    [EventHandler(MapEnemyManager.Event.CreateEnemy)]
    void OnCreateEnemy(MapEnemy enemy)
    {
        if (m_DummyEnemyTargetPos is null || !enemy.SpawnLocation.IsNearest)
            return;
        m_DummyEnemyTargetPos = null;
        var ahead = (m_Map.Camera.Transform.Forward with { Y = 0 }).Unit();
        enemy.SetPlayerFrontPosition(
            GoogleMapManager.GetObjectPosFromTerrain(
                PlayerPos + ahead * (Nearer * Vector3.Distance(enemy.Pos, PlayerPos))
            )
        );
    }

    /// <summary>Turns the robot towards the player's next goal.</summary>
    public void LookAtTarget(MapDungeonInside? dungeon)
    {
        if (m_Player.GetCondition() == Condition.MAP && m_Map.Destinations is { MapDestination: not null } destinations)
        {
            if (WantsEnemy && GetNearyEnemy() is { } enemy)
                LookTowards(enemy.Position);
            else if (!WantsEnemy || IsFishEnemyTarget)
                LookTowards(destinations.GetPlayerNearPosition());
            else if (m_Map.Enemies is { NearestEnemyLatLng: null })
                m_Player.TellRotation();
        }
        else if (m_Player.GetCondition() == Condition.DUNGEON && dungeon is not null)
        {
            m_Dungeon = dungeon;
            m_WayInside = new();
            m_DungeonBoss = m_Map.Enemies?.AllEnemies.Values.FirstOrDefault(enemy =>
                enemy.IsNamedAreaBoss || enemy.IsLimitedNamedAreaBoss
            );
            if (GoalInside is { } goal)
                m_Player.LookTo(m_WayInside.Next(PlayerPos, goal) with { Y = PlayerPos.Y });
            else
                m_Player.TellRotation();
        }
    }

    /// <summary>Turns the robot towards its next goal, or to an open street when it has none.</summary>
    public void FaceGoal()
    {
        if (m_Map.Destinations?.MapDestination is not null)
            LookAtTarget(null);
        else
            FaceStreet();
    }

    void LookTowards(Vector3 target)
    {
        m_Player.LookTo(target);
        FaceStreet(MathF.Min(OpenView, (target - PlayerPos).Length()));
    }

    /// <summary>The place in the dungeon to which the player is led; otherwise the boss, while it is there.</summary>
    Vector3? GoalInside =>
        (m_Map.Destinations?.MapDestination is { } wanted ? m_Dungeon?.GetLookAtPosition(wanted) : null)
        ?? (m_DungeonBoss.Exists() ? m_DungeonBoss.Pos : null);

    [EventHandler(MapDestinationManager.Event.SetDestination)]
    void SetDestination(MapDestinationManager.SetDestinationParam param)
    {
        if (param.IsForMiniMap && m_Player.Chara?.RotateRoot is not null)
            LookAtTarget(null);
    }

    [EventHandler(ReceiveEvent.LookTarget)]
    void LookTarget(Vector3 position) => m_Player.Chara?.LookAtImmediate(position);

    [EventHandler(ReceiveEvent.GetBodyOffset)]
    void GetBodyOffset(Action<Transform> callback) => callback(Chara.BodyOffset!);

    /// <summary>Returns the enemy to which the robot is led. When the story asks for one that bites, it is the nearest fish.</summary>
    Transform? GetNearyEnemy()
    {
        var here = Chara.Transform.Position;
        return IsFishEnemyTarget ? m_Map.Fish?.GetNearestFish(here) : ChooseEnemy(here)?.Transform;
    }

    /// <summary>One that waits for the player, else the nearest. It stays the chosen one until it is gone, or another is less than half as far.</summary>
    MapEnemy? ChooseEnemy(Vector3 here)
    {
        float Away(MapEnemy enemy) => ((enemy.Pos - here) with { Y = 0 }).Length();

        if (m_Map.Enemies?.GetNearlyEnemy(here, static enemy => enemy.SpawnLocation.IsAwaited) is { } awaited)
            return awaited;
        var nearest = m_Map.Enemies?.GetNearlyEnemy(here);
        if (
            nearest is null
            || !m_Chosen.Exists()
            || !m_Chosen.SpawnLocation.IsAppear
            || Away(nearest) * 2 < Away(m_Chosen)
        )
            m_Chosen = nearest;
        return m_Chosen;
    }

    bool IsFishEnemyTarget =>
        m_Map.Destinations?.MapDestination?.MainEpisodeParam?.ClearConditionType
        == Brevant.Net.ClearConditionType.CompleteGiftItemByFishing;

    public void OnUpdate()
    {
        m_RadarCtrl?.UpdateRing();
        if (m_PlayerNavi is not null)
            UpdateNavi(m_PlayerNavi);
    }

    /// <summary>The world position of the distance that the arrow shows.</summary>
    public Vector3? DistancePlace => m_PlayerNavi.Exists() ? m_PlayerNavi.DistancePlace : null;

    void UpdateNavi(MapPlayerNavi navi)
    {
        if (m_Player.GetCondition() == Condition.DUNGEON)
        {
            navi.UpdateInsideNavi(GoalInside is { } goal ? m_WayInside.Next(PlayerPos, goal) : null);
            return;
        }
        var enemy = WantsEnemy ? GetNearyEnemy() : null;
        MarkEnemy(enemy);
        var place = WantsEnemy ? enemy?.Position ?? m_DummyEnemyTargetPos : null;
        if (place is { } seen)
            navi.UpdateEnemyNavi(seen, Follow(m_WayToEnemy, seen));
        navi.ShowEnemyNavi(place is not null);
        // Until a fish is near, the arrow shows the way to the water.
        var isEnemyNavi = WantsEnemy && (enemy is not null || !IsFishEnemyTarget);
        if (isEnemyNavi || m_Map.Destinations?.MapDestination is null)
            navi.HideDestNavi();
        else
            navi.UpdateDestNavi(Follow(m_WayToGoal, m_Map.Destinations.GetPlayerNearPosition()));
    }

    /// <summary>The next point on the way to `target`, to which the arrow points.</summary>
    Vector3 Follow(StreetWay way, Vector3 target)
    {
        var goal = SpotOf(target);
        var next = way.Next(SpotOf(PlayerPos), goal);
        if (next == goal)
            return target;
        var (latitude, longitude) = Globe.ToDegrees(next);
        return m_Map.Coord.FromLatLngToVector3(new LatLng(latitude, longitude), true);
    }

    Spot SpotOf(Vector3 place)
    {
        var at = m_Map.Coord.FromVector3ToLatLng(place, true);
        return at.ToSpot();
    }

    void MarkEnemy(Transform? enemy)
    {
        var hash = enemy?.Object.Id ?? 0;
        if (hash == m_DestEnemyHash)
            return;
        m_DestEnemyHash = hash;
        Dispatcher.Dispatch(Event.SetDestEnemy, hash);
    }

    /// <summary>Turns the robot towards the new destination. While the player steers it, or while it lands, it keeps its direction, and the arrow alone shows the way.</summary>
    [EventHandler(MapEpisodeManager.Event.SetDestination)]
    [EventHandler(MapEpisodeManager.Event.NeedJump)]
    void OnEpisodeLeads()
    {
        if (!m_Player.IsTeleport && !m_Player.IsOperated)
            LookAtTarget(null);
    }
}
