using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Realtime;

/// The rules of a realtime game. The same class runs on the performer's device and on those of the players; `GameSync.IsHost` tells which it is.
public interface IRealtimeGameService : IDisposable
{
    /// The game deals with a broken connection itself: the scene stays.
    bool IsDisconnectInterrupt { get; }

    void Initialize(IDispatcher dispatcher);

    /// Tells the host that this device is there. True when it plays or watches.
    IFuture<bool> Join(bool canTalk);

    /// Completes when the game is over.
    IFuture<IResult> Start();

    /// Called in each frame between `Start` and the game's end.
    void Update();
    void LateUpdate();
}

public interface IResult;
