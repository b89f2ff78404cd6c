using Quorix.SimpleEvent;

/// The robot goes into a dungeon, and comes out before its entrance.
public partial class MapPlayerManager
{
    /// World units between the robot and an entrance that it has left.
    const float BeforeDungeon = 5,
        BeforePostBox = 3,
        BeforeSign = 2;

    Vector3 m_PositionBeforeDungeon;

    /// Who starts in an entrance is led out of it.
    [EventHandler(MapDungeonManager.Event.FirstLeavePlayer)]
    void OnFirstLeave(MapDungeon dungeon) => MovePlayerPos(dungeon.Transform.Position, -BeforeDungeon);

    /// So that it isn't read again at once.
    [EventHandler(MapStateSignboardArrival.Event.MovePlayerPos)]
    void OnSignboardRead(Brevant.Net.Signboard sign) => MovePlayerPos(sign.Pos, -BeforeSign);

    [EventHandler(MapPostBoxManager.Event.MovePlayerPos)]
    void OnLetterWritten(MapStateLetter.PostParam letter) => MovePlayerPos(letter.Post.Pos, -BeforePostBox);

    /// Who may not go in steps back.
    [EventHandler(MapDungeonManager.Event.EndEnterWait)]
    void OnEndEnterWait(MapDungeon? refusing)
    {
        ReturnStick();
        if (refusing != null)
            OnFirstLeave(refusing);
    }

    [EventHandler(MapDungeonManager.Event.EnterDungeon)]
    void OnEnterDungeon(MapDungeonManager.EnterDungeonParam param) => HidePlayer(param.OnComplete);

    [EventHandler(MapDungeonManager.Event.PreGoDungeon)]
    void OnPreGoDungeon(MapDungeonInside dungeon)
    {
        m_PositionBeforeDungeon = PlayerPos;
        SendLocationData.SetLastEnteredDungeonLatLng(dungeon.Data.Latitude, dungeon.Data.Longitude);
        m_Condition = Condition.DUNGEON;
        m_PlayerPositionLog.Clear();
        SetPlayerPosition(dungeon.EntryPoint.Position, false, false);
        m_MapChara!.ModelRotateY(dungeon.EntryPoint.Angles.Y);
        m_MapChara.PlayIdleImmidiate();
        ShowGuides(false);
    }

    /// Until now the ground outside has lifted the robot: from a mountain it would fall in.
    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void OnGoDungeon(MapDungeonInside dungeon)
    {
        SetPlayerPosition(dungeon.EntryPoint.Position, false, false);
        LookAtTarget(dungeon);
        ShowGuides(true);
    }

    [EventHandler(MapDungeonManager.Event.EscapePlayer)]
    void OnEscapePlayer(Action onHidden) => HidePlayer(onHidden);

    [EventHandler(MapDungeonManager.Event.PreEscapeDungeon)]
    void OnPreEscapeDungeon(MapDungeonInside dungeon)
    {
        m_Condition = Condition.MAP;
        var entrance = dungeon.Data.CreatePos(Coord) with { Y = m_PositionBeforeDungeon.Y };
        var way = m_PositionBeforeDungeon - entrance;
        if (way.LengthSquared() < float.Epsilon)
            way = Vector3.UnitZ;
        SetPlayerPosition(entrance + way.Unit() * BeforeDungeon, false, false);
    }

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    void OnEscapeDungeon(MapDungeonInside dungeon)
    {
        PutOnGround();
        // its back to the entrance, wherever it is going: who walks on doesn't fall in again
        LookTo(PlayerPos * 2 - dungeon.Data.CreatePos(Coord) with { Y = PlayerPos.Y });
        ShowGuides(true);
        Dispatcher.Dispatch(Event.EntityRequest, new MovePosParam(PlayerPos));
    }

    [EventHandler(MapDungeonManager.Event.CompleteFadeIn)]
    void OnDungeonFadeIn() => ShowPlayer(IsTerrainMap);
}
