/*
 * Runs a small state machine beneath the fishing sub-state. `AddSteps` creates the five steps as
 * children of this state and registers which may follow which, so it has to run before the first
 * `ChangeSubState` event. That event's `SubState` value is dispatched to the state manager as the
 * trigger of a transition. `EndState` leaves fishing as a whole by sending `BackSubState`.
 */
using Quorix.SimpleEvent;

/// <summary>Fishing. Its steps follow those of the fishing manager.</summary>
public class MapStateMainFishing : MapSubState<MapStateMain>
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
        Ready = 1,
        Stay = 2,
        Result = 3,
        End = 4,
    }

    public class SubStateParam
    {
        public SubState SubState;
        public object? Param;
    }

    public static bool IsFishReady(SubState step) => step == SubState.Ready;

    /// <summary>
    /// `Start` and `End` don't count, so this is true from the aiming up to the result.
    /// </summary>
    public static bool IsCurrentFishing(SubState step) => step is SubState.Ready or SubState.Stay or SubState.Result;

    public void AddSteps(MapScene scene)
    {
        var start = scene.AddSubState(new MapStateMainFishingStart(), this);
        var ready = scene.AddSubState(new MapStateMainFishingReady(), this);
        var stay = scene.AddSubState(new MapStateMainFishingStay(), this);
        var result = scene.AddSubState(new MapStateMainFishingResult(), this);
        var end = scene.AddSubState(new MapStateMainFishingEnd(), this);
        Manager.StrictTransition(start, ready, SubState.Ready);
        Manager.StrictTransition(ready, stay, SubState.Stay);
        // `Ready` may go straight to `End`, but `Stay` has no such way: it gets there only through
        // `Result`.
        Manager.StrictTransition(ready, end, SubState.End);
        Manager.StrictTransition(stay, result, SubState.Result);
        Manager.StrictTransition(result, end, SubState.End);
        // Closes the loop for another round without a new `Start`: `Ready`, `Stay`, `Result`,
        // `Ready`.
        Manager.StrictTransition(result, ready, SubState.Ready);
    }

    protected override Telling Lets => Telling.Scenes | Telling.Chatter;

    [EventHandler(ReceiveEvent.ChangeSubState)]
    void ChangeSubState(SubStateParam param) => Manager.Dispatch(param.SubState, param.Param);

    [EventHandler(ReceiveEvent.EndState)]
    void EndState() => m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.BackSubState);
}
