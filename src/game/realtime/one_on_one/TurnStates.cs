using Brevant.Live.Service;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.OneOnOne;

/// <summary>A state of a duel. It receives the game's events while it is active.</summary>
public abstract class TurnState<TMain> : State<TMain>, IRequireParameter<StepParam>
    where TMain : ITurnGame
{
    public StepParam Parameter { get; set; }

    /// <summary>True when the state reports its own start to both devices; otherwise the transition into it does.</summary>
    public virtual bool ReportsItself => false;

    protected override void Start() => Owner.Dispatcher.Bind(this);

    protected override void Finish() => Owner.Dispatcher.Unbind(this);
}

/// <summary>Introduces both sides, until the performer begins.</summary>
public abstract class TurnStatePrepared<TMain> : TurnState<TMain>
    where TMain : ITurnGame
{
    const float WaitTime = 6;

    double m_StartTime;

    protected override void Start()
    {
        base.Start();
        m_StartTime = Clock.RealTime;
    }

    [EventHandler(OneOnOneControllerEvent.ClickButton)]
    void OnNext()
    {
        if (Clock.RealTime - m_StartTime >= WaitTime)
            Owner.Go("Start");
    }
}

/// <summary>Announces whose turn it is. That side's device then starts the turn.</summary>
public abstract class TurnStateNextTurn<TMain>(string next) : TurnState<TMain>
    where TMain : ITurnGame
{
    const float DelayTime = 5;

    public override bool ReportsItself => true;

    protected override void Start()
    {
        base.Start();
        Owner.BeginNextTurn();
        Owner.Report("NextTurn", Parameter);
        if (Owner.IsOwnTurn)
            Owner.After(DelayTime, () => Owner.Go(next));
    }
}

/// <summary>Shows the winner and the prize, until the performer ends the game.</summary>
public abstract class TurnStateResult<TMain> : TurnState<TMain>
    where TMain : ITurnGame
{
    const float WaitTime = 5;

    double? m_CompleteTime;

    public override bool ReportsItself => true;

    /// <summary>True when the prize is known, and there was time to see it.</summary>
    protected bool IsSeen => Clock.RealTime - m_CompleteTime >= WaitTime;

    protected override void Start()
    {
        base.Start();
        m_CompleteTime = null;
        var winner = (Parameter as ResultParam)?.Winner ?? OneOnOneWinner.None;
        if (!Owner.IsHost)
        {
            Owner.ShowResult(winner);
            Owner.Report("Result", Parameter);
            Owner.TellFinish();
            return;
        }
        Owner.RequestComplete(winner, items =>
        {
            Owner.TellReward(winner, items);
            Owner.ShowResult(winner);
            Owner.Report("Result", Parameter);
            m_CompleteTime = Clock.RealTime;
        });
        if (winner == OneOnOneWinner.None)
            Owner.After(WaitTime, () => Owner.Go("End"));
    }

    [EventHandler(OneOnOneControllerEvent.ClickButton)]
    void OnNext()
    {
        if (IsSeen)
            Owner.Go("End");
    }
}
