using Brevant.Realtime;
using Quorix;
using Quorix.Pelloma;
using Quorix.SimpleEvent;
using VoiceChatPeer = Quorix.Pelloma.Media.VoiceChatPeer;

namespace LocalServers.Partner;

/// What a performer does in a realtime game, on a device of her own: the same rules as the player's, and a script in place of her hand.
/// It is made when the room is open; when its service's `Start` completes, the game is over.
public abstract class PartnerGame(PartnerStage stage) : IDisposable
{
    /// Seconds in which the game's title covers her: she speaks after it.
    protected const float TitleTime = 2.5f;

    /// Milliseconds before her act, which names things of hers, in which the live gets them.
    const int SetUpTime = 1000;

    protected PartnerStage Stage => stage;

    /// From then on the live may see her things. Before, they would stand on the stage while another act goes on.
    protected bool IsSetUp => stage.Live.Tick >= stage.Begin - SetUpTime;

    /// The game's service, of the same class as on the player's device.
    public abstract IRealtimeGameService Service { get; }

    /// Makes the shared objects with `GameSync.Loader.Create`. Players can join when it has succeeded.
    public abstract IFuture<bool> Prepare();

    /// Called in each frame from then on: the performer's moves.
    public virtual void Update() { }

    /// Takes a line from the game's host at the servers.
    public virtual void Take(string order) { }

    /// Called when whoever plays has gone without a word: she asks after him.
    public virtual void Miss() { }

    public virtual void Dispose() { }
}

/// A performer's way to her room, her live and her servers.
public abstract class PartnerStage
{
    public abstract int LiveId { get; }
    public abstract int PellomaId { get; }
    public abstract int SettingId { get; }

    /// When her act begins, in the live's ticks: before that, the live hears nothing of the game.
    public abstract int Begin { get; }

    /// The one that the service was initialised with: whoever dispatches the game's own events here plays.
    public abstract IDispatcher Dispatcher { get; }

    /// Records tracks for all who watch: `SyncTrack`, `AddRecorder`.
    public abstract ILiveRecorder Live { get; }

    /// Lets only these users of the live enter the room; `members` are their ids there.
    public abstract void Admit(params string[] members);

    /// A neighbour comes into the room, for when no viewer plays.
    public abstract IFuture<IPartnerSeat> Seat();

    /// Says words in the room, where all can read them too, and on the live's stage with a balloon. The moment tells the live's camera and audience what goes on.
    public abstract void Say(string moment, string words);

    /// The same, in words of her own for that moment of a game (`game_talk.csv`), in which `{0}` stands for a name. Returns them.
    public abstract string Remark(string game, string moment, string name = "");

    /// Who is in the call, herself too.
    public virtual VoiceChatPeer[] Voices => [];

    /// Sends a line to the game's host at the servers.
    public abstract void Tell(string news);
}
