/*
 * Waits on the host until a shot has settled, then decides how the game goes on; the other device
 * only applies scores, results and effects that arrive as commands. Wait checks the stage at
 * intervals, and Decide sets the final result or starts the next turn. A Faild event cuts this
 * short by setting the result at once. Finish removes the registrations of both roles, whichever
 * was taken.
 */
using Brevant.Live.Service;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>The ball flies, boxes fall and count, until all is at rest.</summary>
public class InGameStateStability : InGameState
{
    public enum Event
    {
        Stable = 0,
    }

    public enum RecieveEvent
    {
        Faild = 0,
    }

    const int MaxCheckCount = 3;

    bool m_IsFaild;
    int m_CheckCount;

    protected override void Start()
    {
        if (IsHost)
        {
            m_IsFaild = false;
            m_CheckCount = 0;
            Owner.Dispatcher.Bind(this);
            Owner.ChangeIngameState(BirdInGameStatus.Stability);
            Owner.Dispatcher.Dispatch(BirdMain.Event.HideInfomation);
            Wait();
            return;
        }
        GameSync.Handler!.Add<BirdScoreCommand>(OnScore);
        GameSync.Handler.Add<BirdResultSyncCommand>(OnResult);
        GameSync.Handler.Add<BirdScoreEffectCommad>(OnScoreEffect);
    }

    void Wait()
    {
        // Checks fall at 5, 10 and 15 s. If the third still finds movement, the count reaches 3
        // and the turn is decided anyway.
        if (m_CheckCount >= MaxCheckCount)
        {
            Decide();
            return;
        }
        Owner.After(Stats.StabilityCheckDelay, () =>
        {
            // A failure or a change of status has settled the turn in the meantime; going on would
            // start another turn over that result.
            if (m_IsFaild || Owner.Info.InGameStatus != BirdInGameStatus.Stability)
                return;
            // A missing stage counts as stable, because null != false.
            if (Owner.GameStage?.CheckStability() != false)
            {
                Decide();
                return;
            }
            m_CheckCount++;
            Wait();
        });
    }

    void Decide()
    {
        // The player's shot closes a round, so the game ends only after that shot in round 3; the
        // other side's shot in round 3 still leads to a next turn.
        if (Owner.TurnCount >= Stats.MaxTurnCount && Owner.CurrentTurn == OneOnOneTurn.Player)
        {
            Owner.SetResult(OneOnOneWinner.None, isFailure: false);
            return;
        }
        // Boxes freeze on this event, so it goes out before the next turn begins.
        Owner.Dispatcher.Dispatch(Event.Stable);
        Owner.Go(BirdInGameStatus.Nexturn);
    }

    [EventHandler(RecieveEvent.Faild)]
    void Faild()
    {
        // The stick and the weight inside it can both report the same fall; only the first report
        // sets the result.
        if (m_IsFaild)
            return;
        m_IsFaild = true;
        Owner.SetResult(Owner.WinnerAgainst(Owner.CurrentTurn), isFailure: true);
    }

    void OnScore(BirdScoreCommand command)
    {
        if (!Owner.IsOwn(command))
            Owner.SetScore(command.ActorScore, command.PlayerScore);
    }

    void OnResult(BirdResultSyncCommand command)
    {
        if (Owner.IsOwn(command))
            return;
        Owner.SetResult(command.Winner, command.IsFailure);
        Owner.Info.RewardItem = command.RewardItem;
    }

    void OnScoreEffect(BirdScoreEffectCommad command)
    {
        if (!Owner.IsOwn(command))
            Owner.Dispatcher.Dispatch(
                ScoreManager.ReceiveEvent.AddScoreData,
                new BirdScoreEffectInfo
                {
                    Score = command.Score,
                    Pos = command.Pos,
                    ObjType = command.ObjType,
                }
            );
    }

    protected override void Finish()
    {
        Owner.GameStage?.DeleteBall();
        Owner.Dispatcher.Unbind(this);
        GameSync.Handler?.Remove<BirdScoreCommand>(OnScore);
        GameSync.Handler?.Remove<BirdResultSyncCommand>(OnResult);
        GameSync.Handler?.Remove<BirdScoreEffectCommad>(OnScoreEffect);
    }
}
