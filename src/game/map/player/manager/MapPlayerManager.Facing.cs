using Quorix.SimpleEvent;

// What the robot looks at, and the arrows that show the way.
public partial class MapPlayerManager
{
    /// World units without a house, for a free view.
    const float OpenView = 24,
        HalfLane = 2.5f;

    /// Degrees, the smallest first.
    static readonly float[] s_Turns = [0, 25, -25, 50, -50, 75, -75, 100, -100, 130, -130, 160, -160];

    [NonSerialized]
    MapPlayerNavi? m_PlayerNavi;

    [NonSerialized]
    MapPlayerRadarController? m_RadarCtrl;

    /// An enemy holds the robot: the arrow stays as it is.
    bool m_IsEnemyHit;

    /// The one that bears the marker; 0 for none.
    int m_DestEnemyHash;

    /// Where an enemy is said to be that hasn't appeared yet.
    Vector3? m_DummyEnemyTargetPos;

    bool WantsEnemy => m_Map.Destinations?.MapDestination?.IsEnemyTarget == true;

    [NonSerialized]
    MapDungeonInside? m_Dungeon;

    /// Of the dungeon in which the robot is.
    [NonSerialized]
    MapEnemy? m_DungeonBoss;

    /// Its radar, which sees nothing underground, and its arrows.
    internal void ShowGuides(bool isShow)
    {
        m_RadarCtrl?.ActivateRadar(isShow && m_Condition != Condition.DUNGEON);
        if (m_PlayerNavi != null)
            m_PlayerNavi.Object.ActiveSelf = isShow;
    }

    /// The camera turns with it.
    internal void TellRotation() => Dispatcher.Dispatch(Event.SetRotate, m_MapChara!.ModelRot.Y);

    internal void LookTo(Vector3 target)
    {
        m_MapChara!.LookAtImmediate(target);
        m_MapChara.ResetAngleXZ();
        TellRotation();
    }

    /// Where a house stands before the robot, nearer than what it looks at, it turns to the open street beside it.
    void FaceStreet(float view = OpenView)
    {
        if (m_Condition != Condition.MAP || m_MapChara!.RotateRoot is not { } body)
            return;
        var ahead = body.Forward with { Y = 0 };
        Vector3 Turned(float degrees) => Vector3.Transform(ahead, Rotations.FromAngles(new(0, degrees, 0)));
        var turn = Array.Find(s_Turns, degrees => IsOpen(Turned(degrees), view));
        if (turn != 0)
            LookTo(PlayerPos + Turned(turn));
    }

    /// A lane as broad as the robot's view.
    bool IsOpen(Vector3 way, float view)
    {
        var aside = new Vector3(way.Z, 0, -way.X) * HalfLane;
        for (var away = 3f; away <= view; away += 3)
            if (IsHouse(way * away) || IsHouse(way * away + aside) || IsHouse(way * away - aside))
                return false;
        return true;
    }

    bool IsHouse(Vector3 from) =>
        Physics.Ray(PlayerPos + from + Vector3.UnitY * 100, -Vector3.UnitY, out _, 200, ObjectOnMapMask, false);

    /// The map begins to show.
    public void OnStartTransitionIn(bool isEvent)
    {
        PutOnGround();
        if (m_Map.Destinations?.MapDestination != null)
            LookAtTarget(null);
        else
        {
            m_MapChara!.SetRotation(m_Map.Camera.Transform.Rotation);
            TellRotation();
        }
        FaceStreet();
        m_MapChara!.ResetAngleXZ();
        PushAwayRecoverySpots();
        if (!isEvent)
            PlayGateSound(SoundId.SE.MapPellGateIn, 0);
    }

    /// Along the platform, away from the building.
    [EventHandler(MapTransportationManager.Event.EndStationJump)]
    void OnEndStationJump(MapTransportationManager.StationJumpParam trip)
    {
        if (trip.ToCity == null || m_Map.Cities?.TryGetCityStation(trip.ToCity.ID, out var station) != true)
            return;
        var side = station!.Right;
        LookTo(PlayerPos + side * MathF.Sign(Vector3.Dot(side, PlayerPos - station.Position)));
    }

    /// Towards what the player should go to.
    public void LookAtTarget(MapDungeonInside? dungeon)
    {
        if (m_Condition == Condition.MAP && m_Map.Destinations is { MapDestination: not null } destinations)
        {
            if (!WantsEnemy)
                LookTowards(destinations.GetPlayerNearPosition());
            else if (GetNearyEnemy() is { } enemy)
                LookTowards(enemy.Position);
            else if (m_Map.Enemies is { NearestEnemyLatLng: null })
                TellRotation();
        }
        else if (m_Condition == Condition.DUNGEON && dungeon != null)
        {
            m_Dungeon = dungeon;
            m_DungeonBoss = m_Map.Enemies?.AllEnemies.Values.FirstOrDefault(enemy =>
                enemy.IsNamedAreaBoss || enemy.IsLimitedNamedAreaBoss
            );
            if (GoalInside is { } goal)
                LookTo(goal with { Y = PlayerPos.Y });
            else
                TellRotation();
        }
    }

    void LookTowards(Vector3 target)
    {
        LookTo(target);
        FaceStreet(MathF.Min(OpenView, (target - PlayerPos).Length()));
    }

    /// What the player has come for, else the boss as long as he stands.
    Vector3? GoalInside =>
        (m_Map.Destinations?.MapDestination is { } wanted ? m_Dungeon?.GetLookAtPosition(wanted) : null)
        ?? (m_DungeonBoss.Exists() ? m_DungeonBoss.Pos : null);

    [EventHandler(MapDestinationManager.Event.SetDestination)]
    void SetDestination(MapDestinationManager.SetDestinationParam param)
    {
        if (param.IsForMiniMap && m_MapChara?.RotateRoot != null)
            LookAtTarget(null);
    }

    [EventHandler(ReceiveEvent.LookTarget)]
    void LookTarget(Vector3 position) => m_MapChara?.LookAtImmediate(position);

    [EventHandler(ReceiveEvent.GetBodyOffset)]
    void GetBodyOffset(Action<Transform> callback) => callback(m_MapChara!.BodyOffset!);

    [EventHandler(ReceiveEvent.ActivateNavi)]
    void ActivateNavi(bool isShow) => m_PlayerNavi?.ActivateRoot(isShow);

    /// The nearest enemy, or fish where the story wants one.
    Transform? GetNearyEnemy()
    {
        var here = m_MapChara!.Transform.Position;
        return IsFishEnemyTarget ? m_Map.Fish?.GetNearestFish(here) : m_Map.Enemies?.GetNearlyEnemy(here)?.Transform;
    }

    bool IsFishEnemyTarget =>
        m_Map.Destinations?.MapDestination?.MainEpisodeParam?.ClearConditionType
        == Brevant.Net.ClearConditionType.CompleteGiftItemByFishing;

    void UpdateNavi()
    {
        if (m_IsEnemyHit || m_PlayerNavi == null)
            return;
        if (m_Condition == Condition.DUNGEON)
        {
            m_PlayerNavi.UpdateInsideNavi(GoalInside);
            return;
        }
        var enemy = WantsEnemy ? GetNearyEnemy() : null;
        MarkEnemy(enemy);
        var target = WantsEnemy ? enemy?.Position ?? m_DummyEnemyTargetPos : null;
        if (target is { } place)
            m_PlayerNavi.UpdateEnemyNavi(place);
        m_PlayerNavi.ShowEnemyNavi(target != null);
        m_PlayerNavi.UpdateDestNavi(WantsEnemy);
    }

    void MarkEnemy(Transform? enemy)
    {
        var hash = enemy?.Object.Id ?? 0;
        if (hash == m_DestEnemyHash)
            return;
        m_DestEnemyHash = hash;
        Dispatcher.Dispatch(Event.SetDestEnemy, hash);
    }
}
