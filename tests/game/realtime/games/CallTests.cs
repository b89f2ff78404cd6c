/*
 * Drives the game through a phone call that a performer makes to a viewer. Both tests go through
 * Answer, which enters the room and then a live with a call waiting, and accepts it up to the
 * microphone question. One test then ends the call, by the viewer's button or by a track message
 * that HangUp feeds to the live. The other makes the request for the call's data fail and expects
 * the lottery instead.
 */
using Brevant.Live.Service;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Tests.Game.Live;

namespace Tests.Game.Realtime.Games;

/// <summary>A performer phones a viewer of her live.</summary>
[Collection("engine")]
public sealed class CallTests : IDisposable
{
    readonly Album album = new();
    readonly Player player;

    public CallTests() => player = new Player();

    /// <summary>None of the other viewers writes meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_answers_talks_with_her_until_one_of_them_hangs_up(bool isHim)
    {
        Answer();
        player.AssertReads<CallSpeakerUI>("[ ひなたさんへ ]");
        album.Shoot(player, "call");
        player.WaitFor(() => !player.Sees("コメントする"), "a call without comments");

        if (isHim)
            player.TapNamed("m_HangUpButton");
        else
            HangUp();
        // The call's window has to be gone before the comments are looked for. Her thanks are
        // awaited only when he is the one who hangs up.
        player.WaitFor(() => SceneObject.FindAny<CallSpeakerUI>() is null, "the end of the call");
        if (isHim)
            player.WaitFor(() => player.Sees("ありがとうございました"), "her thanks");
        player.WaitFor(() => player.Sees("コメントする"), "the comments");
        player.AssertNoErrors();
    }

    /// <summary>
    /// Ends the call from her side with an update of the same track: TrackID and SpeakerDesc are
    /// kept, Seq and Revision go one up, and Users is empty. Single fails unless the live holds
    /// exactly one call.
    /// </summary>
    static void HangUp()
    {
        var live = PellomaCommBase.I;
        var call = live.GetTrackInfos().OfType<VoiceChatTrackInfo>().Single();
        live.OnMessage(
            new SyncTrackData
            {
                Info = new VoiceChatTrackInfo
                {
                    TrackID = call.TrackID,
                    Tick = live.Timeline.Tick,
                    Seq = call.Seq + 1,
                    Revision = call.Revision + 1,
                    SpeakerDesc = call.SpeakerDesc,
                    Users = [],
                },
            }
        );
    }

    /// <summary>The performer learns of it, and calls somebody else at once.</summary>
    [Fact]
    public void Who_answers_and_cannot_come_in_is_not_waited_for()
    {
        // This stands before Answer, so that the error is in place when the accepted call asks for
        // its data.
        player.MakeTrouble("""{ "path": "/api/phone/get-live-call-info", "error": 1 }""");
        Answer();
        player.WaitFor(() => player.Sees("電話は、もう切れていました"), "what has happened");
        var since = Clock.Time;
        player.WaitFor<CallLotteryUI>();
        Assert.InRange(Clock.Time - since, 0, 10);
    }

    void Answer()
    {
        player.EnterRoom();
        VisitTests.EnterToBeCalled(player, "VoiceChatStart:2");
        player.AssertReads<CallUI>("ルリから、お電話です！");
        player.AssertCountsDown<CallUI>();
        player.Tap("電話に出る");
        player.WaitFor(() => player.Sees("マイクを使います"), "why the microphone");
        player.Tap("OK");
        player.WaitFor(() => player.Sees("許可しない"), "the system's question");
        player.Step(30);
        player.TryTap("許可");
    }

    public void Dispose() => player.Dispose();
}
