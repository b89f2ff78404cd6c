/*
 * Runs the steps of a penguin round as state objects, one for each in-game status, which
 * PenguinMain.CreateStates puts into its table. In the states shown here the host alone asks for
 * the round's settings, waits, tests for rest and calls ChangeInGameState. A round goes from the
 * start into a loop of turn, slide and pause, and leaves it when PenguinMain hears of a fall.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Penguin;

public class InGameStatePrepared : TurnStatePrepared<PenguinMain>;

/// <summary>Brings the obstacles.</summary>
public class InGameStateStart : TurnState<PenguinMain>
{
    const float StartDelayTime = 2;

    protected override void Start()
    {
        base.Start();
        if (Owner.IsHost)
            Owner.Dispatcher.Dispatch(
                PenguinMain.Event.GameStartRequest,
                new PenguinMain.StartRequestParam(
                    (setting, obstacles) =>
                    {
                        // The obstacles are asked for before the wait, so they have two seconds to
                        // load before Setup goes out and the first turn begins.
                        Owner.CreateObstacle(obstacles);
                        Owner.After(StartDelayTime, () =>
                        {
                            Owner.Dispatcher.Dispatch(PenguinMain.Event.Setup, setting);
                            Owner.ChangeInGameState(PenguinInGameStatus.NextTurn, true);
                        });
                    }
                )
            );
    }
}

public class InGameStateNextTurn() : TurnStateNextTurn<PenguinMain>(nameof(PenguinInGameStatus.Controll));

/// <summary>The penguins slide, until both are at rest.</summary>
public class InGameStateStability : TurnState<PenguinMain>
{
    const float WaitTimeFirst = 3,
        WaitTimeLoop = 1.5f;

    /// <summary>The number of checks after which objects that still tremble are stopped.</summary>
    const int MostChecks = 8;

    int m_Checks;

    protected override void Start()
    {
        base.Start();
        // The state table holds one object for this status and each turn comes back to it, so the
        // count of the last slide must be cleared.
        m_Checks = 0;
        if (Owner.IsHost)
            Owner.After(WaitTimeFirst, Check);
    }

    void Check()
    {
        // A fall can change the status to Result while a check is still waiting. Without this test
        // the late check would move on to Stagesetup.
        if (Owner.Info.InGameStatus != PenguinInGameStatus.Stability)
            return;
        // The count rises only when a penguin still moves, as && binds before ||. Checks 1 to 8
        // then wait again, and the ninth makes 9 > 8 and goes on, 3 + 8 × 1.5 = 15 seconds after
        // the start.
        if (Owner.Actor!.IsStop() && Owner.Player!.IsStop() || ++m_Checks > MostChecks)
            Owner.ChangeInGameState(PenguinInGameStatus.Stagesetup, true);
        else
            Owner.After(WaitTimeLoop, Check);
    }
}

/// <summary>A short pause between two turns.</summary>
public class InGameStateStageSetup : TurnState<PenguinMain>
{
    const float WaitTime = 1;

    protected override void Start()
    {
        base.Start();
        if (Owner.IsHost)
            Owner.Stage!.Shrink();
    }

    /// <summary>
    /// Needs no host check of its own, because the event comes from Stage.Shrink, which Start calls
    /// on the host only.
    /// </summary>
    [EventHandler(Stage.Event.ShrinkCompleted)]
    void OnShrinkCompleted() =>
        Owner.After(WaitTime, () => Owner.ChangeInGameState(PenguinInGameStatus.NextTurn, true));
}

public class InGameStateResult : TurnStateResult<PenguinMain>
{
    protected override void Start()
    {
        if (Owner.IsHost)
        {
            // Both are null until PenguinMain.SetObjects has run, hence the null checks.
            Owner.Actor?.Stop();
            Owner.Player?.Stop();
        }
        base.Start();
    }

    protected override void Finish()
    {
        base.Finish();
        // Clears the floe here, since the next round's start state puts up a new set.
        if (Owner.IsHost)
            Owner.RemoveObstacles();
    }
}

public class InGameStateEnd : TurnState<PenguinMain>;
