using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Realtime;

/// <summary>The rules of a realtime game. The same class runs on the performer's device and on those of the players; `GameSync.IsHost` tells which it is.</summary>
public interface IRealtimeGameService : IDisposable
{
    /// <summary>The game deals with a broken connection itself: the scene stays.</summary>
    bool IsDisconnectInterrupt { get; }

    void Initialize(IDispatcher dispatcher);

    /// <summary>Tells the host that this device is there. True when it plays or watches.</summary>
    IFuture<bool> Join(bool canTalk);

    /// <summary>Completes when the game is over.</summary>
    IFuture<IResult> Start();

    /// <summary>Called in each frame between `Start` and the game's end.</summary>
    void Update();
    void LateUpdate();
}

public interface IResult;
