/*
 * Leads a fight through its steps, from preparation and title to play, finish, result and end, as
 * states of SyncMain. A state binds itself to the dispatcher and the command handler when it
 * starts, and lets go when it finishes. It moves on through Owner.Go, after a timer on the host,
 * an event, or the answer about the prize. Commands from another peer arrive in Receive and go to
 * Follow, where each step decides whether to change step, only take the values over, or ignore
 * them.
 */
using Brevant.Live.Service;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.FieldBattle;

/// <summary>A state of the fight. It receives the fight's events and the host's commands while it is active.</summary>
abstract class InGameState : State<SyncMain>
{
    /// <summary>
    /// A state that overrides this must call the base, or it gets neither events nor commands.
    /// </summary>
    protected override void Start()
    {
        Owner.Dispatcher.Bind(this);
        GameSync.Handler?.Add<FieldBattleChangeInGameStateSyncCommand>(Receive);
    }

    /// <summary>
    /// Mirrors Start. A state left bound would still answer commands and could change the step
    /// under its successor.
    /// </summary>
    protected override void Finish()
    {
        Owner.Dispatcher.Unbind(this);
        GameSync.Handler?.Remove<FieldBattleChangeInGameStateSyncCommand>(Receive);
    }

    /// <summary>The sender gets his own broadcast too, and leaves it out.</summary>
    void Receive(FieldBattleChangeInGameStateSyncCommand command)
    {
        if (command.Origin != GameSync.SelfPeer?.Identifier)
            Follow(command);
    }

    protected abstract void Follow(FieldBattleChangeInGameStateSyncCommand command);

    /// <summary>
    /// Hands the command's values on without changing the step.
    /// </summary>
    protected void Take(FieldBattleChangeInGameStateSyncCommand command) =>
        Owner.Dispatcher.Dispatch(SyncMain.Event.ChangeGuestSyncState, command);

    /// <summary>Goes on to the next step when the host is there; other news are only taken over.</summary>
    protected void FollowTo(FieldBattleInGameStatus next, FieldBattleChangeInGameStateSyncCommand command)
    {
        // In Playing, for example, `next` is Finish: a command with Finish changes the step, while
        // one that says Playing again only brings values.
        if (command.State == next)
            Owner.Go(next);
        else
            Take(command);
    }
}

/// <summary>A step from which the host goes on by himself after a while.</summary>
abstract class InGameStateWait(float seconds, FieldBattleInGameStatus next) : InGameState
{
    /// <summary>
    /// Filled when the object is made and not refilled in Start, so each entry into the step needs
    /// a new object.
    /// </summary>
    float m_timerNextWait = seconds;

    protected override void Update()
    {
        // On a guest the timer doesn't even run; he waits for a command or an event.
        if (!Owner.IsHost || (m_timerNextWait -= Clock.Delta) >= 0)
            return;
        // Sent while this state is still active, before play begins. A guest who reaches Playing
        // through Follow doesn't send it here.
        if (next == FieldBattleInGameStatus.Playing)
            Owner.Dispatcher.Dispatch(SyncMain.Event.SetupInGameState);
        Owner.Go(next);
    }
}

sealed class InGameStatePrepare() : InGameStateWait(1, FieldBattleInGameStatus.StartTitle)
{
    protected override void Follow(FieldBattleChangeInGameStateSyncCommand command)
    {
        // The values are taken before the step changes. Whoever arrives in the middle of a fight
        // can then jump straight to the step named, such as Playing or Result.
        Take(command);
        if (
            command.State
            is FieldBattleInGameStatus.StartWait
                or FieldBattleInGameStatus.Playing
                or FieldBattleInGameStatus.Finish
                or FieldBattleInGameStatus.StartTitle
                or FieldBattleInGameStatus.Result
                or FieldBattleInGameStatus.End
        )
            Owner.Go(command.State);
    }

    [EventHandler(SyncMain.RecvEvent.Process)]
    void OnProcess() => Owner.Go(FieldBattleInGameStatus.StartTitle);
}

sealed class InGameStateStartWait() : InGameStateWait(3, FieldBattleInGameStatus.Playing)
{
    protected override void Follow(FieldBattleChangeInGameStateSyncCommand command)
    {
        // Can also lead back to the title. Other commands are dropped, values included.
        if (command.State is FieldBattleInGameStatus.StartTitle or FieldBattleInGameStatus.Playing)
            Owner.Go(command.State);
    }
}

/// <summary>Introduces both sides.</summary>
sealed class InGameStateStartTitle() : InGameStateWait(5, FieldBattleInGameStatus.Playing)
{
    protected override void Follow(FieldBattleChangeInGameStateSyncCommand command)
    {
        if (command.State == FieldBattleInGameStatus.Playing)
            Owner.Go(command.State);
    }
}

sealed class InGameStatePlaying : InGameState
{
    protected override void Update() => Owner.Dispatcher.Dispatch(SyncMain.Event.UpdateInGamePlaying);

    protected override void Follow(FieldBattleChangeInGameStateSyncCommand command) =>
        FollowTo(FieldBattleInGameStatus.Finish, command);

    /// <summary>
    /// Ends play without reporting a result, unlike OnFinish.
    /// </summary>
    [EventHandler(SyncMain.RecvEvent.Process)]
    void OnProcess() => Owner.Go(FieldBattleInGameStatus.Finish);

    /// <summary>Ends the fight when the rules report a result.</summary>
    [EventHandler(SyncMain.Event.RequestInGameFinish)]
    void OnFinish(int result)
    {
        // The order matters: the result is stored, then sent out under the step Playing, and only
        // then does the step change. FollowTo takes values from a command only if it doesn't name
        // the next step.
        Owner.Dispatcher.Dispatch(SyncMain.Event.ChangeStatusResult, result);
        OnUpdateStatus();
        Owner.Go(FieldBattleInGameStatus.Finish);
    }

    [EventHandler(SyncMain.Event.UpdateStatus)]
    void OnUpdateStatus() =>
        Owner.Dispatcher.Dispatch(SyncMain.Event.UpdateStatusSend, (int)FieldBattleInGameStatus.Playing);
}

/// <summary>The fight has ended: nobody throws any more, and the prize is asked for.</summary>
sealed class InGameStateFinish : InGameState
{
    const float DelayTime = 1;

    protected override void Start()
    {
        base.Start();
        Owner.Dispatcher.Dispatch(
            SyncMain.Event.RequestBattleCompleteApi,
            new SyncMain.ParamBattleCompleteApi { OnComplete = OnComplete }
        );
    }

    /// <summary>
    /// Runs when the request is answered, so the way to the result starts from that answer, not
    /// from entering the step. The delay is in real time, so a slowed game clock doesn't stretch
    /// it.
    /// </summary>
    void OnComplete(Net.CommonItem[]? items)
    {
        Owner.SetRewardItem(items);
        Owner.Dispatcher.Dispatch(SyncMain.Event.ChangeStatusResultReward, Owner.GetRewardItem());
        Tween.Call(DelayTime, () => Owner.Go(FieldBattleInGameStatus.Result), inRealTime: true);
    }

    protected override void Follow(FieldBattleChangeInGameStateSyncCommand command) =>
        FollowTo(FieldBattleInGameStatus.Result, command);
}

sealed class InGameStateResult : InGameState
{
    const float WaitTime = 5;

    double m_StartTime;

    /// <summary>The host tells the step twice: whoever changes his step doesn't read the values that come with it.</summary>
    protected override void Start()
    {
        base.Start();
        m_StartTime = Clock.RealTime;
        Owner.Dispatcher.Dispatch(SyncMain.Event.UpdateStatusSend, (int)FieldBattleInGameStatus.Result);
    }

    protected override void Follow(FieldBattleChangeInGameStateSyncCommand command) =>
        FollowTo(FieldBattleInGameStatus.End, command);

    [EventHandler(SyncMain.RecvEvent.Process)]
    void OnProcess()
    {
        // The event has no effect in the first 5 seconds, so the result stays on view at least
        // that long unless a command ends it.
        if (Clock.RealTime - m_StartTime >= WaitTime)
            Owner.Go(FieldBattleInGameStatus.End);
    }
}

/// <summary>
/// Derives from State directly, so it binds to nothing, and no later command leads out of it.
/// </summary>
sealed class InGameStateEnd : State<SyncMain>;
