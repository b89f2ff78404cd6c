/*
 * Leads from the introduction to the first shot of a turn: Prepare waits for the host's button,
 * Start lets a delay pass, and NextTurn updates the turn and announces the round before Shot.
 * Prepare and Start begin nothing on a device that is not the host, while NextTurn has no such
 * check.
 */
using Brevant.Live.Service;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>Introduces both sides, until the performer begins.</summary>
public class InGameStatePrepare : InGameState
{
    const float WaitTime = 6;

    double m_StartTime;

    protected override void Start()
    {
        if (!IsHost)
            return;
        m_StartTime = Clock.RealTime;
        Owner.Dispatcher.Bind(this);
        Owner.Dispatcher.Dispatch(BirdMain.Event.HideInfomation);
        Owner.ChangeIngameState(BirdInGameStatus.Prepare);
    }

    [EventHandler(OneOnOneControllerEvent.ClickButton)]
    void OnControllerButton()
    {
        // An early press is dropped, not kept: one at 5.9 s does nothing, and another is needed
        // after 6 s.
        if (Clock.RealTime - m_StartTime >= WaitTime)
            Owner.Go(BirdInGameStatus.Start);
    }

    protected override void Finish() => Owner.Dispatcher.Unbind(this);
}

public class InGameStateStart : InGameState
{
    protected override void Start()
    {
        if (!IsHost)
            return;
        Owner.ChangeIngameState(BirdInGameStatus.Start);
        After(Stats.StartAnimationDelay, BirdInGameStatus.Nexturn);
    }
}

public class InGameStateNextTurn : InGameState
{
    protected override void Start()
    {
        // Comes first, so that the count announced below is read after the update.
        Owner.UpdateTurn();
        Owner.ChangeIngameState(BirdInGameStatus.Nexturn);
        Owner.Dispatcher.Dispatch(InGameStateShot.Event.Rotate, Vector2.Zero);
        Owner.Dispatcher.Dispatch(BirdMain.Event.ShowRoundInfomation, Owner.TurnCount);
        After(Stats.NextTurnAnimationDelay, BirdInGameStatus.Shot);
    }
}
