using Brevant;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>The robot's ways into dungeons and facilities, and out of them.</summary>
sealed class MapPlayerInside(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>World units between an entrance and a robot that has come out of it, or wasn't let in. Between close houses it stands nearer, but comes out at least `LeastBeforeDungeon` before it.</summary>
    const float DungeonExitPosDistance = 30,
        LeastBeforeDungeon = 6;

    /// <summary>World units that the robot steps back from a sign, and that it stands before a post box.</summary>
    const float BeforeSign = 2;

    /// <summary>Seconds for which the robot walks through the door before the transition covers the screen.</summary>
    const float WalkInSeconds = 1.2f;

    Vector3 m_PositionBeforeDungeon;

    /// <summary>Where the robot stood before the facility in which it is, and the way in; null if no room has let it in.</summary>
    (Vector3 Position, float Yaw)? m_BeforeFacility;

    /// <summary>Moves a robot out of an entrance that doesn't let it in.</summary>
    [EventHandler(MapDungeonManager.Event.FirstLeavePlayer)]
    public void OnFirstLeave(MapDungeon dungeon) =>
        m_Player.MovePlayerPos(dungeon.Transform.Position, -LeastBeforeDungeon);

    /// <summary>Leads the robot away from an entrance, straight on as far as no house is in its way, but not into a river.</summary>
    void StandBefore(Vector3 entrance)
    {
        var way = m_Player.GetPlayerPosDiff(entrance, -1);
        var left = DungeonExitPosDistance - ((PlayerPos - entrance) with { Y = 0 }).Length();
        var open = m_Player.Guides.OpenLength(way, left);
        while (open > 0 && GoogleMapManager.IsHitWater(PlayerPos + way * open))
            open -= LeastBeforeDungeon / 2;
        m_Player.SetPlayerPosition(PlayerPos + way * MathF.Max(open, 0), false, true);
        m_Player.PutOnGround();
    }

    /// <summary>Steps back from a sign, so that it isn't read again at once.</summary>
    [EventHandler(MapStateSignboardArrival.Event.MovePlayerPos)]
    void OnSignboardRead(Brevant.Net.Signboard sign) => m_Player.MovePlayerPos(sign.Pos, -BeforeSign);

    [EventHandler(MapStateInformationSpotArrival.Event.Finish)]
    void OnNewsRead(Brevant.Net.InformationSpot spot) => m_Player.MovePlayerPos(spot.Pos, -BeforeSign);

    [EventHandler(MapPostBoxManager.Event.MovePlayerPos)]
    void OnLetterWritten(MapStateLetter.PostParam letter)
    {
        var away = ((PlayerPos - letter.Post.Pos) with { Y = 0 }).Length();
        m_Player.MovePlayerPos(letter.Post.Pos, away - letter.Radius - BeforeSign);
    }

    [EventHandler(MapDungeonManager.Event.EnterDungeon)]
    void OnEnterDungeon(MapDungeonManager.EnterDungeonParam param) => HidePlayer(param.OnComplete);

    [EventHandler(MapDungeonManager.Event.PreGoDungeon)]
    void OnPreGoDungeon(MapDungeonInside dungeon)
    {
        m_PositionBeforeDungeon = PlayerPos;
        m_Player.SendLocationData.SetLastEnteredDungeonLatLng(dungeon.Data.Latitude, dungeon.Data.Longitude);
        m_Player.Encounters.ForgetWay();
        m_Player.SetPlayerPosition(dungeon.EntryPoint.Position, false, false);
        Chara.ModelRotateY(dungeon.EntryPoint.Angles.Y);
        Chara.PlayIdleImmidiate();
    }

    /// <summary>Puts the robot on the dungeon's floor. Until now it stood on the ground outside: on a mountain it would fall from that height.</summary>
    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void OnGoDungeon(MapDungeonInside dungeon)
    {
        m_Player.SetPlayerPosition(dungeon.EntryPoint.Position, false, false);
        m_Player.Guides.LookAtTarget(dungeon);
    }

    [EventHandler(MapDungeonManager.Event.EscapePlayer)]
    void OnEscapePlayer(Action onHidden) => HidePlayer(onHidden);

    [EventHandler(MapDungeonManager.Event.PreEscapeDungeon)]
    void OnPreEscapeDungeon(MapDungeonInside dungeon)
    {
        var entrance = dungeon.Data.CreatePos(m_Player.Coord) with { Y = m_PositionBeforeDungeon.Y };
        var way = m_PositionBeforeDungeon - entrance;
        if (way.LengthSquared() < float.Epsilon)
            way = Vector3.UnitZ;
        m_Player.SetPlayerPosition(entrance + way.Unit() * LeastBeforeDungeon, false, false);
    }

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    void OnEscapeDungeon(MapDungeonInside dungeon)
    {
        StandBefore(dungeon.Data.CreatePos(m_Player.Coord));
        m_Player.Guides.FaceGoal();
        Dispatcher.Dispatch(Event.EntityRequest, new MovePosParam(PlayerPos));
    }

    [EventHandler(MapDungeonManager.Event.CompleteFadeIn)]
    void EnterFadeIn() => ShowPlayer(m_Player.IsTerrainMap);

    [EventHandler(MapFacilityManager.Event.FadeOut)]
    void HidePlayer(Action onHidden)
    {
        m_Player.StopMove();
        Chara.DisableMove();
        if (!m_Player.IsTerrainMap)
        {
            onHidden();
            return;
        }
        Chara.PlayAnimImmidiate("GoIn");
        Tween.Call(WalkInSeconds, onHidden, m_Player);
    }

    /// <summary>Shows the robot at the door of the facility that it has left. It cheers until the player moves it.</summary>
    void ShowPlayer(bool isOnMap)
    {
        Chara.EnableMove();
        if (isOnMap)
            Chara.PlayAnimImmidiate("GoOut");
    }

    [EventHandler(MapFacilityManager.Event.Start)]
    void OnFacilityStart(MapFacilityManager.SetupParam room)
    {
        m_BeforeFacility = (PlayerPos, room.Info.WayIn);
        m_Player.SendLocationData.GoIn(m_Player.GetPlayerPosToLatLng());
        m_Player.SetPlayerPosition(room.StartPos, false, false);
        Chara.ModelRotateY(room.StartRot.Y);
        Chara.PlayIdleImmidiate();
    }

    [EventHandler(MapFacilityManager.Event.StartFinish)]
    void FacilityStartFinish()
    {
        if (m_BeforeFacility is not { } before)
            return;
        m_BeforeFacility = null;
        m_Player.SetPlayerPosition(before.Position, false, false);
        // The robot turns its back to the door.
        Chara.ModelRotateY(before.Yaw + 180);
        m_Player.TellRotation();
    }

    [EventHandler(MapFacilityManager.Event.FadeIn)]
    void FacilityFadeIn(bool isOnMap) => ShowPlayer(isOnMap);
}
