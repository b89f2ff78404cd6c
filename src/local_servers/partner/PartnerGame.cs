using Brevant.Realtime;
using Quorix;
using Quorix.Pelloma;
using Quorix.SimpleEvent;
using VoiceChatPeer = Quorix.Pelloma.Media.VoiceChatPeer;

namespace LocalServers.Partner;

/// <summary>
/// What a performer does in a realtime game, on a device of her own: the same rules as the player's, and a script in place of her hand.
/// It is made when the room is open; when its service's `Start` completes, the game is over.
/// </summary>
public abstract class PartnerGame(PartnerStage stage) : IDisposable
{
    /// <summary>Seconds in which the game's title covers her: she speaks after it.</summary>
    protected const float TitleTime = 2.5f;

    /// <summary>Milliseconds before her act in which the live gets her things, to which the act refers.</summary>
    const int SetUpTime = 1000;

    protected PartnerStage Stage => stage;

    /// <summary>From then on the live may see her things. Before, they would stand on the stage while another act goes on.</summary>
    protected bool IsSetUp => stage.Live.Tick >= stage.Begin - SetUpTime;

    /// <summary>The game's service, of the same class as on the player's device.</summary>
    public abstract IRealtimeGameService Service { get; }

    /// <summary>Makes the shared objects with `GameSync.Loader.Create`. Players can join when it has succeeded.</summary>
    public abstract IFuture<bool> Prepare();

    /// <summary>Called in each frame from then on: the performer's moves.</summary>
    public virtual void Update() { }

    /// <summary>Takes a line from the game's host at the servers.</summary>
    public virtual void Take(string order) { }

    /// <summary>False while whoever comes into the room may still leave his place to somebody else.</summary>
    public virtual bool HasGuest => true;

    /// <summary>Called when whoever plays has gone without a word: she asks after him.</summary>
    public virtual void Miss() { }

    public virtual void Dispose() { }
}

/// <summary>A performer's way to her room, her live and her servers.</summary>
public abstract class PartnerStage
{
    public abstract int LiveId { get; }
    public abstract int PellomaId { get; }
    public abstract int SettingId { get; }

    /// <summary>When her act begins, in the live's ticks: before that, the live hears nothing of the game.</summary>
    public abstract int Begin { get; }

    /// <summary>Where the content lies from which the servers work too.</summary>
    public abstract string ContentFolder { get; }

    /// <summary>The dispatcher of the game's service. A partner plays by dispatching the game's own events to it.</summary>
    public abstract IDispatcher Dispatcher { get; }

    /// <summary>Records tracks for all who watch: `SyncTrack`, `AddRecorder`.</summary>
    public abstract ILiveRecorder Live { get; }

    /// <summary>Lets only these users of the live enter the room; `members` are their ids there.</summary>
    public abstract void Admit(params string[] members);

    /// <summary>A neighbour comes into the room, for when no viewer plays.</summary>
    public abstract IFuture<IPartnerSeat> Seat();

    /// <summary>Says words in the room, where all can read them too, and on the live's stage with a balloon. The moment tells the live's camera and audience what goes on.</summary>
    public abstract void Say(string moment, string words);

    /// <summary>The same, in words of her own for that moment of a game (`game_talk.csv`), in which `{0}` stands for a name. Returns them.</summary>
    public abstract string Remark(string game, string moment, string name = "");

    /// <summary>Who is in the call, herself too.</summary>
    public virtual VoiceChatPeer[] Voices => [];

    /// <summary>Sends a line to the game's host at the servers.</summary>
    public abstract void Tell(string news);
}
