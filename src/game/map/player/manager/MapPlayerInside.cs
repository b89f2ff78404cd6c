using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>The robot goes into dungeons and facilities, and comes out before the door.</summary>
sealed class MapPlayerInside(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>World units between the robot and an entrance that it has left.</summary>
    const float BeforeDungeon = 5,
        BeforePostBox = 3,
        BeforeSign = 2;

    /// <summary>Seconds: so far it walks through the door before the doors of the title close.</summary>
    const float WalkInSeconds = 1.2f;

    Vector3 m_PositionBeforeDungeon;

    /// <summary>Where the robot was before it went into a facility. It returns there after the frame's own movements, which would undo it.</summary>
    Vector3 m_PositionBeforeFacility;
    float m_YawBeforeFacility;

    /// <summary>A robot that starts in an entrance is led out of it.</summary>
    [EventHandler(MapDungeonManager.Event.FirstLeavePlayer)]
    public void OnFirstLeave(MapDungeon dungeon) => m_Player.MovePlayerPos(dungeon.Transform.Position, -BeforeDungeon);

    /// <summary>Steps back from a sign, so that it isn't read again at once.</summary>
    [EventHandler(MapStateSignboardArrival.Event.MovePlayerPos)]
    void OnSignboardRead(Brevant.Net.Signboard sign) => m_Player.MovePlayerPos(sign.Pos, -BeforeSign);

    [EventHandler(MapPostBoxManager.Event.MovePlayerPos)]
    void OnLetterWritten(MapStateLetter.PostParam letter) => m_Player.MovePlayerPos(letter.Post.Pos, -BeforePostBox);

    /// <summary>A robot that may not go in steps back.</summary>
    [EventHandler(MapDungeonManager.Event.EndEnterWait)]
    void OnEndEnterWait(MapDungeon? refusing)
    {
        m_Player.ReturnStick();
        if (refusing is not null)
            OnFirstLeave(refusing);
    }

    [EventHandler(MapDungeonManager.Event.EnterDungeon)]
    void OnEnterDungeon(MapDungeonManager.EnterDungeonParam param) => HidePlayer(param.OnComplete);

    [EventHandler(MapDungeonManager.Event.PreGoDungeon)]
    void OnPreGoDungeon(MapDungeonInside dungeon)
    {
        m_PositionBeforeDungeon = PlayerPos;
        m_Player.SendLocationData.SetLastEnteredDungeonLatLng(dungeon.Data.Latitude, dungeon.Data.Longitude);
        m_Player.SetMapCondition(Condition.DUNGEON);
        m_Player.Encounters.ForgetWay();
        m_Player.SetPlayerPosition(dungeon.EntryPoint.Position, false, false);
        Chara.ModelRotateY(dungeon.EntryPoint.Angles.Y);
        Chara.PlayIdleImmidiate();
        m_Player.Guides.ShowGuides(false);
    }

    /// <summary>Puts the robot on the dungeon's floor. The ground outside has lifted it until now: from a mountain it would fall in.</summary>
    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void OnGoDungeon(MapDungeonInside dungeon)
    {
        m_Player.SetPlayerPosition(dungeon.EntryPoint.Position, false, false);
        m_Player.Guides.LookAtTarget(dungeon);
        m_Player.Guides.ShowGuides(true);
    }

    [EventHandler(MapDungeonManager.Event.EscapePlayer)]
    void OnEscapePlayer(Action onHidden) => HidePlayer(onHidden);

    [EventHandler(MapDungeonManager.Event.PreEscapeDungeon)]
    void OnPreEscapeDungeon(MapDungeonInside dungeon)
    {
        m_Player.SetMapCondition(Condition.MAP);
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
        // past the entrance, wherever it is going: who walks on doesn't fall in again, and no gate stands before the camera
        var way = PlayerPos - dungeon.Data.CreatePos(m_Player.Coord);
        m_Player.LookTo(PlayerPos + new Vector3(way.Z, 0, -way.X));
        m_Player.Guides.FaceStreet(wayFromGate: way with { Y = 0 });
        m_Player.Guides.ShowGuides(true);
        Dispatcher.Dispatch(Event.EntityRequest, new MovePosParam(PlayerPos));
    }

    [EventHandler(MapDungeonManager.Event.CompleteFadeIn)]
    void OnDungeonFadeIn() => ShowPlayer(m_Player.IsTerrainMap);

    [EventHandler(MapFacilityManager.Event.FadeOut)]
    void HidePlayer(Action onHidden)
    {
        m_Player.StopMove();
        m_Player.ShowStatusUI(false);
        if (m_Player.GetCondition() != Condition.MAP)
        {
            onHidden();
            return;
        }
        m_Player.Guides.ShowGuides(false);
        Chara.PlayAnimImmidiate("GoIn");
        Tween.Call(WalkInSeconds, onHidden, m_Player);
    }

    /// <summary>Back in the town the robot comes out of the door. It is glad until the player moves it.</summary>
    void ShowPlayer(bool isOnMap)
    {
        Chara.EnableMove();
        if (!isOnMap)
            return;
        m_Player.ShowStatusUI(true);
        m_Player.Guides.ShowGuides(true);
        Chara.PlayAnimImmidiate("GoOut");
    }

    [EventHandler(MapFacilityManager.Event.Start)]
    void OnFacilityStart(MapFacilityManager.SetupParam room)
    {
        m_PositionBeforeFacility = PlayerPos;
        m_YawBeforeFacility = Chara.ModelRot.Y;
        m_Player.SendLocationData.GoIn(m_Player.GetPlayerPosToLatLng());
        m_Player.SetMapCondition(Condition.FACILITY);
        m_Player.SetPlayerPosition(room.StartPos, false, false);
        Chara.ModelRotateY(room.StartRot.Y);
        Chara.PlayIdleImmidiate();
    }

    [EventHandler(MapFacilityManager.Event.StartFinish)]
    void OnFacilityFinish()
    {
        if (m_Player.GetCondition() != Condition.FACILITY)
            return;
        m_Player.SetMapCondition(Condition.MAP);
        m_Player.SetPlayerPosition(m_PositionBeforeFacility, false, false);
        // The robot turns its back to the door.
        Chara.ModelRotateY(m_YawBeforeFacility + 180);
        m_Player.TellRotation();
    }

    [EventHandler(MapFacilityManager.Event.FadeIn)]
    void OnFacilityFadeIn(bool isOnMap) => ShowPlayer(isOnMap);
}
