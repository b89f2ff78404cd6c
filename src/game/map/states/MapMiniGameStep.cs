/*
 * Turns the manager's events into requests for the next step of a facility's game. The usual path
 * is Start, Prepare, InGame, Result and End, and each step before End can also break off straight
 * to End. Only End acts on entry; the others wait for an event, and the same event can be answered
 * in more than one step.
 */
using Quorix.SimpleEvent;

/// <summary>A step of a game inside a facility.</summary>
public abstract class MapMiniGameStep : MapSubState<MapStateMainMiniGame>
{
    protected void GoTo(MapStateMainMiniGame.SubState step) =>
        m_Dispatcher.Dispatch(
            MapStateMainMiniGame.ReceiveEvent.ChangeSubState,
            new MapStateMainMiniGame.SubStateParam { SubState = step }
        );
}

public class MapStateMainMiniGameStart : MapMiniGameStep
{
    [EventHandler(MapMiniGameManager.StateEvent.Prepare)]
    void Prepare() => GoTo(MapStateMainMiniGame.SubState.Prepare);

    [EventHandler(MapMiniGameManager.StateEvent.End)]
    void End() => GoTo(MapStateMainMiniGame.SubState.End);
}

public class MapStateMainMiniGamePrepare : MapMiniGameStep
{
    [EventHandler(MapMiniGameManager.StateEvent.InGame)]
    void Begin() => GoTo(MapStateMainMiniGame.SubState.InGame);

    [EventHandler(MapMiniGameManager.StateEvent.End)]
    void End() => GoTo(MapStateMainMiniGame.SubState.End);
}

public class MapStateMainMiniGameInGame : MapMiniGameStep
{
    [EventHandler(MapMiniGameManager.StateEvent.Result)]
    void Result() => GoTo(MapStateMainMiniGame.SubState.Result);

    [EventHandler(MapMiniGameManager.StateEvent.End)]
    void End() => GoTo(MapStateMainMiniGame.SubState.End);
}

/// <summary>After it the player may go on with new bets, a new game, or the next round.</summary>
public class MapStateMainMiniGameResult : MapMiniGameStep
{
    [EventHandler(MapMiniGameManager.StateEvent.Prepare)]
    void Prepare() => GoTo(MapStateMainMiniGame.SubState.Prepare);

    /// <summary>
    /// Start only waits, so a new game needs a further Prepare event before it gets anywhere.
    /// </summary>
    [EventHandler(MapMiniGameManager.StateEvent.Start)]
    void Begin() => GoTo(MapStateMainMiniGame.SubState.Start);

    /// <summary>
    /// Skips Start and Prepare, so the next round follows directly on the result.
    /// </summary>
    [EventHandler(MapMiniGameManager.StateEvent.InGame)]
    void NextRound() => GoTo(MapStateMainMiniGame.SubState.InGame);

    [EventHandler(MapMiniGameManager.StateEvent.End)]
    void End() => GoTo(MapStateMainMiniGame.SubState.End);
}

public class MapStateMainMiniGameEnd : MapMiniGameStep
{
    /// <summary>
    /// Hands control back by ending the whole game state, as no step follows.
    /// </summary>
    protected override void OnStart() => m_Dispatcher.Dispatch(MapStateMainMiniGame.ReceiveEvent.EndState);
}
