/*
 * Runs the steps of a facility's game as child states of this one. `AddSteps` creates them and
 * registers the permitted transitions, and must come before the first `ChangeSubState` event,
 * whose `SubState` value serves as the trigger. `EndState` is separate from the `End` step: it
 * leaves the whole sub-state and tells the listeners of `MapMiniGameManager` that the game is
 * finished.
 */
using Quorix.SimpleEvent;

/// <summary>A game inside a facility. Its steps follow those of the games' manager.</summary>
public class MapStateMainMiniGame : MapSubState<MapStateMain>
{
    public enum ReceiveEvent
    {
        /// <summary>With a `SubStateParam`.</summary>
        ChangeSubState = 0,
        EndState = 1,
    }

    public enum SubState
    {
        Start = 0,
        Prepare = 1,
        InGame = 2,
        Result = 3,
        End = 4,
    }

    public class SubStateParam
    {
        public SubState SubState;
        public object? Param;
    }

    public void AddSteps(MapScene scene)
    {
        var start = scene.AddSubState(new MapStateMainMiniGameStart(), this);
        var prepare = scene.AddSubState(new MapStateMainMiniGamePrepare(), this);
        var inGame = scene.AddSubState(new MapStateMainMiniGameInGame(), this);
        var result = scene.AddSubState(new MapStateMainMiniGameResult(), this);
        var end = scene.AddSubState(new MapStateMainMiniGameEnd(), this);
        // Each of the other four steps may go to `End`, so the game can be left at any point.
        // Nothing leads out of `End` again.
        foreach (var step in (MapState[])[start, prepare, inGame, result])
            Manager.StrictTransition(step, end, SubState.End);
        Manager.StrictTransition(start, prepare, SubState.Prepare);
        Manager.StrictTransition(prepare, inGame, SubState.InGame);
        Manager.StrictTransition(inGame, result, SubState.Result);
        // A result can lead back to three steps: `Prepare` for a new preparation, `Start` for the
        // beginning, or `InGame` directly, without preparing again.
        Manager.StrictTransition(result, prepare, SubState.Prepare);
        Manager.StrictTransition(result, start, SubState.Start);
        Manager.StrictTransition(result, inGame, SubState.InGame);
    }

    [EventHandler(ReceiveEvent.ChangeSubState)]
    void ChangeSubState(SubStateParam param) => Manager.Dispatch(param.SubState, param.Param);

    [EventHandler(ReceiveEvent.EndState)]
    void EndState()
    {
        // The way back is requested first, and only then is `Finish` announced.
        m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.BackSubState);
        m_Dispatcher.Dispatch(MapMiniGameManager.Event.Finish);
    }
}
