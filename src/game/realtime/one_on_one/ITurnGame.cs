using Brevant.Live.Service;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.OneOnOne;

/// A duel as its steps see it. They are called by the names that all duels share.
public interface ITurnGame
{
    IDispatcher Dispatcher { get; }
    bool IsHost { get; }
    bool IsOwnTurn { get; }

    /// Changes to a step, on both devices.
    void Go(string step);

    /// Tells that a step has begun, for steps that say so themselves.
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

/// How a step is made.
/// <param name="RequireStateSync">The other side must make it too.</param>
public record StepParam(bool RequireStateSync);

/// The last step, with who has won.
public record ResultParam(bool RequireStateSync, OneOnOneWinner Winner) : StepParam(RequireStateSync);
