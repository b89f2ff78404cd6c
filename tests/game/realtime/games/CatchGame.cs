/*
 * A small ball game on the real-time layer: CatchMain holds the rules for both sides, CatchPartner
 * runs it for the performer and CatchScene for the player. Her side creates the ball in Prepare;
 * his sends "come", is told the ball's identifier and fetches the ball by it. Whichever side has
 * Master authority moves the ball in Update. He takes authority with Catch and gives it up on her
 * "thanks", after which she destroys the ball and sends "bye", which completes the game.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Brevant.Realtime;
using LocalServers.Partner;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.Sync;
using FutureHelper = Brevant.FutureHelper;

namespace Tests.Game.Realtime.Games;

/// <summary>A ball goes to and fro between the performer and the player: she pushes it to the right, he to the left, and she takes it away in the end.</summary>
sealed class CatchMain : IRealtimeGameService
{
    const string Come = "come",
        Ball = "ball",
        Thanks = "thanks",
        Bye = "bye";
    const float Speed = 4;

    readonly Future<IResult> over = new();
    /// <summary>
    /// Succeeds only on the player's side, when the ball has been fetched and Take has accepted it.
    /// </summary>
    readonly Future<bool> joined = new();
    SyncTrackBehaviour? ball;
    bool isThrown,
        hasSeen;

    /// <summary>The places of the ball that this device has seen.</summary>
    public List<float> Seen { get; } = [];
    /// <summary>
    /// The flag tells a ball that is gone from one that hasn't been made yet, as neither exists.
    /// </summary>
    public bool IsGone => isThrown && !ball.Exists();
    public bool IsDisconnectInterrupt => false;

    /// <summary>True when a voice was heard in the room.</summary>
    public bool HasHeard { get; private set; }

    public void Initialize(IDispatcher dispatcher)
    {
        GameSync.Handler!.Add<SyncEventCommand>(Hear);
        GameSync.OnVoiceData += (_, _) => HasHeard = true;
    }

    public IFuture<bool> Prepare() => GameSync.Loader!.Create("BingoBallRed").Concat(Take);

    /// <summary>
    /// The host is ready at once. The other side asks for the ball, and its future stays open until
    /// Hear has got it.
    /// </summary>
    public IFuture<bool> Join(bool canTalk)
    {
        if (GameSync.IsHost)
            return FutureHelper.Successed;
        Tell(Come);
        return joined;
    }

    public IFuture<IResult> Start() => over;

    public void Update()
    {
        if (!ball.Exists())
            return;
        Seen.Add(ball.Transform.Position.X);
        // Only the host can find the ball back. At speed 4 the player needs half a second to bring
        // it from 1 to -1.
        var isBack = GameSync.IsHost && Seen[^1] < -1;
        if (ball.Authority == Authority.Master)
            ball.Transform.Position += new Vector3(GameSync.IsHost ? Speed : -Speed, 0, 0) * Clock.Delta;
        else if (isBack && !hasSeen)
            Tell(Thanks);
        // Set after the branch above, so that "thanks" goes out once although the ball stays
        // beyond -1 for several frames. At -1.1 without authority she sends it and returns below;
        // in the first frame with authority she destroys the ball.
        hasSeen |= isBack;
        if (!hasSeen || ball.Authority != Authority.Master)
            return;
        ball.Object.Destroy();
        Tell(Bye);
    }

    public void LateUpdate() { }

    public void Dispose() => GameSync.Handler?.Remove<SyncEventCommand>(Hear);

    /// <summary>Takes the ball over, so that this device moves it.</summary>
    public void Catch() => ball!.SetAuthority(Authority.Master);

    /// <summary>
    /// Both sides pass through here, with a ball just created or just fetched. Its true becomes the
    /// result of Prepare.
    /// </summary>
    bool Take(SyncTrackBehaviour made)
    {
        ball = made;
        isThrown = true;
        ball.Object.Add<SyncTransformHandler>().Initialize();
        return true;
    }

    static void Tell(string what, string data = "") =>
        GameSync.Broadcast(new SyncEventCommand { EventName = what, Param = [new SyncEventParam { Data = data }] });

    /// <summary>
    /// "come", "ball" and "thanks" are checked against the role, so a side ignores those that
    /// aren't meant for it; "bye" counts for either.
    /// </summary>
    void Hear(SyncEventCommand command)
    {
        if (command.EventName == Come && GameSync.IsHost)
            Tell(Ball, $"{ball!.Identity.Identifier}");
        else if (command.EventName == Ball && !GameSync.IsHost)
            GameSync.GetAsync(Identifier.Create(command.Param[0].Data)).Concat(Take).ObserveSuccess(joined.Success);
        else if (command.EventName == Thanks && !GameSync.IsHost)
            ball!.SetAuthority(Authority.Replica);
        else if (command.EventName == Bye)
            over.Success(null!);
    }
}

sealed class CatchPartner(PartnerStage stage) : PartnerGame(stage)
{
    readonly CatchMain main = new();

    public override IRealtimeGameService Service => main;

    public override IFuture<bool> Prepare()
    {
        Stage.Say("Ring", "もしもし");
        return main.Prepare();
    }

    /// <summary>
    /// The game has no orders of its own, so whatever arrives here goes to the stage as an
    /// admission.
    /// </summary>
    public override void Take(string order) => Stage.Admit(order);
}

sealed class CatchScene : RealtimeGameScene<CatchScene.Parameter>
{
    protected override IEnumerator OnPostConnect()
    {
        yield return JoinVoiceChat(Param!.CanTalk, changeSnapshot: true).WaitForCompletion();
    }

    protected override IEnumerator OnDispose()
    {
        yield return LeaveVoiceChat().WaitForCompletion();
    }

    public sealed record Parameter(CatchMain Main) : IRealtimeGameParam
    {
        public Type SceneType => typeof(CatchScene);
        public int LiveId => PartnerTests.LiveId;
        public bool CanTalk => false;
        public IRealtimeGameService Service => Main;
        public CutInBannerSetting? CutInBannerSetting => null;
    }
}
