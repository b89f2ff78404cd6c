/*
 * Defines which steps of the duel may follow each other. BirdMain adds BirdMainState to its state
 * manager and calls Build before it starts the manager. The turns run in a circle from NextTurn
 * over Shot and Stability back to NextTurn, and the concrete states reach the game through the
 * helpers of InGameState.
 */
using Brevant.Live.Service;
using Quorix.Pelloma.Service;

namespace Brevant.Realtime.Bird;

public abstract class InGameState : ServiceState<BirdMain>
{
    protected bool IsHost => Owner.IsHost;

    /// <summary>True while it is the turn of this device's side.</summary>
    protected bool IsOwnTurn => Owner.CurrentTurn == (IsHost ? OneOnOneTurn.Actor : OneOnOneTurn.Player);

    protected void After(float seconds, BirdInGameStatus next) => Owner.After(seconds, () => Owner.Go(next));
}

/// <summary>The states of the game.</summary>
public class BirdMainState : InGameState
{
    /// <summary>
    /// Filled by AddState alone. A state added in another way would miss the exits that Build gives
    /// to the listed ones.
    /// </summary>
    readonly List<InGameState> m_StateList = [];

    public void Build()
    {
        var prepare = AddState<InGameStatePrepare>();
        var start = AddState<InGameStateStart>();
        var nextTurn = AddState<InGameStateNextTurn>();
        var shot = AddState<InGameStateShot>();
        var stability = AddState<InGameStateStability>();
        var result = AddState<InGameStateResult>();
        var end = AddState<InGameStateEnd>();
        Manager.StrictTransition(prepare, start, BirdInGameStatus.Start);
        Manager.StrictTransition(start, nextTurn, BirdInGameStatus.Nexturn);
        Manager.StrictTransition(nextTurn, shot, BirdInGameStatus.Shot);
        Manager.StrictTransition(shot, stability, BirdInGameStatus.Stability);
        Manager.StrictTransition(stability, nextTurn, BirdInGameStatus.Nexturn);
        // A result or an end can come in any step, so each state gets both exits, except one to
        // itself. This must follow the last AddState.
        foreach (var state in m_StateList)
        {
            if (state != result)
                Manager.StrictTransition(state, result, BirdInGameStatus.Result);
            if (state != end)
                Manager.StrictTransition(state, end, BirdInGameStatus.End);
        }
    }

    T AddState<T>()
        where T : InGameState, new()
    {
        var state = Add<T>();
        m_StateList.Add(state);
        return state;
    }
}
