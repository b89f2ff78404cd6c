/*
 * Runs a voice call as a timed script, from the first announcement to the hang-up. `Prepare` sets
 * up the recorder and starts `Perform`, which then waits on state that changes elsewhere: `Take`
 * feeds orders to `call`, and the number of voices on the stage tells whether somebody is talking.
 * `PhoneLine` has no rules or frames of its own; the future from its `Start` stays open until
 * `Perform` calls `HangUp` as its last step.
 */
using System.Collections;
using Brevant.Realtime;
using Engine;
using LocalServers.Performers;
using Quorix;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace LocalServers.Partner.Phone;

/// <summary>The performer phones a viewer and talks with him before all others. There is nothing to play; what she says while they talk is `PartnerTalk`.</summary>
sealed class PhonePartner(PartnerStage stage) : PartnerGame(stage)
{
    const float AnnounceTime = 6,
        TalkTime = 75,
        GoodbyeTime = 5;

    static readonly string[] Subjects =
    [
        "きょうの、いいこと",
        "すきな朝ごはん",
        "さいきん、わらったこと",
        "いま、見えるもの",
    ];

    /// <summary>
    /// Drawn once per instance, so that each `Publish` of one call carries the same subject.
    /// </summary>
    readonly string subject = Subjects[Dice.Random.Next(Subjects.Length)];
    readonly PhoneLine line = new();
    readonly PartnerCall call = new(stage);
    Script? script;
    SpeakerRecorder? speakers;

    /// <summary>
    /// Has no behaviour; it only gives `Perform` a component to run on, whose object `Dispose`
    /// destroys.
    /// </summary>
    sealed class Script : Component;

    public override IRealtimeGameService Service => line;

    public override IFuture<bool> Prepare()
    {
        script = new SceneObject(nameof(PhonePartner)).Add<Script>();
        speakers = Stage.Live.AddRecorder<SpeakerRecorder>(TrackIds.OfGame(Stage.SettingId));
        // A delegate and not a list, so the voices are read at the time of asking.
        speakers.Speakers = () => Stage.Voices;
        script.Run(Perform());
        return Brevant.FutureHelper.Successed;
    }

    public override void Take(string order) => call.Take(order);

    /// <summary>Calls viewers until one answers. When nobody is left she talks to an answering machine.</summary>
    IEnumerator Perform()
    {
        yield return WaitFor.Until(() => Stage.Live.Tick >= Stage.Begin);
        Say("Call");
        yield return WaitFor.RealSeconds(AnnounceTime);
        while (!IsTalking)
        {
            yield return call.Choose();
            Publish(call.Viewer);
            Say("Ring");
            // Ends on an answer or when the call is no longer awaited; the loop's condition then
            // tells which, and without an answer the next viewer is chosen.
            yield return WaitFor.While(() => !IsTalking && call.IsAwaited);
            // A viewer without a device ends the search, which normally leads to "Missed" below.
            if (!call.Viewer!.HasDevice)
                break;
        }
        if (IsTalking)
        {
            // Talk stops after 75 seconds or once only one voice is left; asking `IsTalking` again
            // afterwards picks "Bye" or "HungUp".
            var end = Clock.RealTime + TalkTime;
            yield return WaitFor.While(() => IsTalking && Clock.RealTime < end);
            Say(IsTalking ? "Bye" : "HungUp");
        }
        else
            Say("Missed");
        yield return WaitFor.RealSeconds(GoodbyeTime);
        // Empties the user list but keeps track and subject, a second before the line closes.
        Publish(null);
        yield return WaitFor.RealSeconds(1);
        line.HangUp();
    }

    /// <summary>
    /// The name is empty for "Call", which is said before a viewer is chosen.
    /// </summary>
    void Say(string moment) => Stage.Remark("Phone", moment, call.Viewer?.Name ?? "");

    /// <summary>The viewer is in the channel too.</summary>
    bool IsTalking => Stage.Voices.Length > 1;

    void Publish(Viewer? called) =>
        Stage.Live.SyncTrack(
            new VoiceChatTrackInfo
            {
                TrackID = TrackIds.OfGame(Stage.SettingId),
                PellomaID = Stage.PellomaId,
                SpeakerDesc = subject,
                Users = called is null
                    ? []
                    :
                    [
                        new VoiceChatUserInfo
                        {
                            UserID = called.UserId,
                            UserName = called.Name,
                            UserProfileIconPath = called.IconUrl,
                        },
                    ],
            }
        );

    public override void Dispose()
    {
        // Both are null if `Prepare` never ran.
        speakers?.Dispose();
        script?.Object.Destroy();
    }
}

/// <summary>A call without a game: it goes on until somebody hangs up.</summary>
sealed class PhoneLine : IRealtimeGameService
{
    readonly Future<IResult> over = new();

    public bool IsDisconnectInterrupt => false;

    public void Initialize(IDispatcher dispatcher) { }

    public IFuture<bool> Join(bool canTalk) => Brevant.FutureHelper.Successed;

    public IFuture<IResult> Start() => over;

    /// <summary>
    /// Completes the future with a null result, so whoever awaits `Start` must not read anything
    /// from it.
    /// </summary>
    public void HangUp() => over.Success(null!);

    public void Update() { }

    public void LateUpdate() { }

    public void Dispose() { }
}
