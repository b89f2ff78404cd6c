/*
 * Closes the game so that the host outlasts the other side. In Result only the host listens for
 * the button, while the other device dispatches Finish straight away. In End the other device
 * finishes at once, and the host polls until it is alone, then ends the stage and finishes too.
 */
using Brevant.Live.Service;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>Shows the winner until the performer ends the game.</summary>
public class InGameStateResult : InGameState
{
    protected override void Start()
    {
        if (!IsHost)
        {
            Owner.Dispatcher.Dispatch(BirdMain.Event.Finish, Owner.Info);
            return;
        }
        Owner.ChangeIngameState(BirdInGameStatus.Result);
        Owner.Dispatcher.Dispatch(ScoreManager.ReceiveEvent.ResetScoreData);
        Owner.Dispatcher.Bind(this);
    }

    [EventHandler(OneOnOneControllerEvent.ClickButton)]
    void OnControllerButton() => Owner.Go(BirdInGameStatus.End);

    protected override void Finish() => Owner.Dispatcher.Unbind(this);
}

/// <summary>The host is the last to leave.</summary>
public class InGameStateEnd : InGameState
{
    protected override void Start()
    {
        if (!IsHost)
        {
            Owner.Finish(Owner.ResultData);
            return;
        }
        Owner.ChangeIngameState(BirdInGameStatus.End);
        WaitToBeAlone();
    }

    /// <summary>
    /// Schedules itself again every 3 s, with no limit on tries. The first check waits as well,
    /// even if the host is already alone.
    /// </summary>
    void WaitToBeAlone() => Owner.After(Stats.LonelyCheckDelay, () =>
        {
            if (!Owner.IsLonely)
            {
                WaitToBeAlone();
                return;
            }
            Owner.GameStage?.GameEnd();
            Owner.Finish(Owner.ResultData);
            Owner.Dispatcher.Dispatch(BirdMain.Event.HideInfomation);
        });
}
