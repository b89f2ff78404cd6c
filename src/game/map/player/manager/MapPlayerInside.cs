using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>The robot's ways into dungeons and facilities, and out of them.</summary>
sealed class MapPlayerInside(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>World units that the robot steps back from an entrance, and from a post box or a sign.</summary>
    const float BeforeDungeon = 6,
        BeforeSign = 2;

    /// <summary>Seconds for which the robot walks through the door before the transition covers the screen.</summary>
    const float WalkInSeconds = 1.2f;

    Vector3 m_PositionBeforeDungeon;

    /// <summary>Where the robot stood before the facility in which it is, and the way in; null if no room has let it in.</summary>
    (Vector3 Position, float Yaw)? m_BeforeFacility;

    /// <summary>Moves a robot out of an entrance that doesn't let it in.</summary>
    [EventHandler(MapDungeonManager.Event.FirstLeavePlayer)]
    public void OnFirstLeave(MapDungeon dungeon) => m_Player.MovePlayerPos(dungeon.Transform.Position, -BeforeDungeon);

    /// <summary>Steps back from a sign, so that it isn't read again at once.</summary>
    [EventHandler(MapStateSignboardArrival.Event.MovePlayerPos)]
    void OnSignboardRead(Brevant.Net.Signboard sign) => m_Player.MovePlayerPos(sign.Pos, -BeforeSign);

    [EventHandler(MapStateInformationSpotArrival.Event.Finish)]
    void OnNewsRead(Brevant.Net.InformationSpot spot) => m_Player.MovePlayerPos(spot.Pos, -BeforeSign);

    [EventHandler(MapPostBoxManager.Event.MovePlayerPos)]
    void OnLetterWritten(MapStateLetter.PostParam letter) => m_Player.MovePlayerPos(letter.Post.Pos, -BeforeSign);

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
        m_Player.SetPlayerPosition(entrance + way.Unit() * BeforeDungeon, false, false);
    }

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    void OnEscapeDungeon(MapDungeonInside dungeon)
    {
        m_Player.PutOnGround();
        // the robot looks past the entrance: so it doesn't walk in again, and the gate isn't in front of the camera
        var way = PlayerPos - dungeon.Data.CreatePos(m_Player.Coord);
        m_Player.LookTo(PlayerPos + new Vector3(way.Z, 0, -way.X));
        m_Player.Guides.FaceStreet(wayFromGate: way with { Y = 0 });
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
