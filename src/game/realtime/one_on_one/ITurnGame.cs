using Brevant.Live.Service;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.OneOnOne;

/// <summary>The interface of a duel for its states. All duels use the same state names.</summary>
public interface ITurnGame
{
    IDispatcher Dispatcher { get; }
    bool IsHost { get; }
    bool IsOwnTurn { get; }

    /// <summary>Changes to a state, on both devices.</summary>
    void Go(string step);

    /// <summary>Reports the start of a state, for states whose `ReportsItself` is true.</summary>
    void Report(string step, StepParam? param);
    void BeginNextTurn();

    /// <summary>Asks for what the winner gets; the answer may never come.</summary>
    void RequestComplete(OneOnOneWinner winner, Action<CommonItem[]> onComplete);

    /// <summary>The host tells the other side what there is to win.</summary>
    void TellReward(OneOnOneWinner winner, CommonItem[] items);
    void ShowResult(OneOnOneWinner winner);

    /// <summary>Tells the viewer's device that it can go back to the live with what it knows.</summary>
    void TellFinish();
    void After(float seconds, Action action);
}

/// <summary>The parameters of a state.</summary>
/// <param name="RequireStateSync">True when the other device must make the same transition.</param>
public record StepParam(bool RequireStateSync);

/// <summary>The parameters of the last state, with the winner.</summary>
public record ResultParam(bool RequireStateSync, OneOnOneWinner Winner) : StepParam(RequireStateSync);
