using Brevant.Realtime;
using Quorix;
using Quorix.Pelloma;

namespace LocalServers.Partner;

/// What a performer does in a realtime game, on a device of her own: the same rules as the player's, and a script in place of her hand.
/// It is made when the game is about to be played, and disposed when it is over.
public abstract class PartnerGame(PartnerStage stage) : IDisposable
{
    protected PartnerStage Stage => stage;

    /// The same class as on the player's device.
    public abstract IRealtimeGameService Service { get; }

    /// The room is open, and nobody else can be in it yet: makes the shared objects with `GameSync.Loader.Create`.
    public abstract IFuture<bool> Prepare();

    /// Each frame from then on: the performer's moves.
    public virtual void Update() { }

    /// What the server or the game's host tells, such as "call 12 ミカン".
    public virtual void Take(string order) { }

    public virtual void Dispose() { }
}

/// A performer's way to her room, her live and her servers.
public abstract class PartnerStage
{
    public abstract int LiveId { get; }
    public abstract int PellomaId { get; }

    /// Records tracks for all who watch: `SyncTrack`, `AddRecorder`.
    public abstract ILiveRecorder Live { get; }

    /// In the room, and on the stage with a balloon.
    public abstract void Say(string words);

    /// To the game's host at the servers.
    public abstract void Tell(string news);
}
