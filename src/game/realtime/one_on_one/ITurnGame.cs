using Brevant.Live.Service;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.OneOnOne;

/// The interface of a duel for its states. All duels use the same state names.
public interface ITurnGame
{
    IDispatcher Dispatcher { get; }
    bool IsHost { get; }
    bool IsOwnTurn { get; }

    /// Changes to a state, on both devices.
    void Go(string step);

    /// Reports the start of a state, for states whose `ReportsItself` is true.
    void Report(string step, StepParam? param);
    void BeginNextTurn();

    /// Asks for what the winner gets; the answer may never come.
    void RequestComplete(OneOnOneWinner winner, Action<CommonItem[]> onComplete);

    /// The host tells the other side what there is to win.
    void TellReward(OneOnOneWinner winner, CommonItem[] items);
    void ShowResult(OneOnOneWinner winner);

    /// Tells the viewer's device that it can go back to the live with what it knows.
    void TellFinish();
    void After(float seconds, Action action);
}

/// The parameters of a state.
/// <param name="RequireStateSync">The other side must make it too.</param>
public record StepParam(bool RequireStateSync);

/// The parameters of the last state, with the winner.
public record ResultParam(bool RequireStateSync, OneOnOneWinner Winner) : StepParam(RequireStateSync);
