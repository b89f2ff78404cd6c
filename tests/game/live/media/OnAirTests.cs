using System.Net;
using System.Net.Sockets;
using LocalServers;
using LocalServers.Performers;
using Quorix.Pelloma;
using Quorix.Pelloma.CDN;
using Quorix.Pelloma.Media;

namespace Tests.Game.Live.Media;

[Collection("engine")]
public class OnAirTests : IDisposable
{
    const int LiveId = 8,
        Gift = 4711;

    readonly string folder = Directory.CreateTempSubdirectory("hall-").FullName;
    readonly ServerHost servers;
    readonly Hall hall = new();
    DateTime start = DateTime.Now.AddSeconds(-20);

    /// <summary>The servers keep the machine's clock, by which these viewers go too.</summary>
    public OnAirTests() => servers = ServerHost.Start(new ServerSettings { DataFolder = folder, MakesContent = false });

    LiveServer Lives => servers.Game.Lives;

    /// <summary>Milliseconds by which the viewer is behind the stage.</summary>
    double Late => (DateTime.Now - start).TotalMilliseconds + Playbill.FirstTick - hall.Comm.Timeline.Tick;

    bool IsSomebodyOnStage => Enumerable.Range(1, 8).Any(performer => hall.Dancer(performer) is not null);

    public void Dispose()
    {
        hall.Dispose();
        servers.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A viewer who comes into the middle of a live sees it at its present time, except for the few seconds that its files take.</summary>
    [Fact]
    public void A_broadcast_is_followed_by_its_files()
    {
        Join(new PlayCdnImpl(), new PlayCdnImpl.Param { CdnResource = Files() });
        for (var i = 0; i < 2; i++)
        {
            hall.Live(1);
            AssertKeepsUp(8000);
        }
        AssertOnce();
    }

    /// <summary>It goes on while datagrams are lost, and after the service was gone for a while.</summary>
    [Fact]
    public void A_broadcast_is_seen_as_it_happens()
    {
        Join(
            new PellomaCommConnectionImpl<DorneSyncConnection>(),
            new DorneSyncConnection.Param([Lives.Sync.Admit(LiveId)], Files(), IsActor: false)
        );
        WatchWhatBreaksDown();
        hall.Live(1);
        AssertKeepsUp(4500);
        Lives.Sync.LossPercent = 20;
        hall.Live(2);
        AssertKeepsUp(4500);
        Lives.Sync.LossPercent = 0;

        Lives.Sync.IsDown = true;
        hall.Live(3);
        Lives.Sync.IsDown = false;
        hall.Live(2);
        AssertKeepsUp(4500);
        Assert.False(hall.Comm.Disconnected);

        hall.Comm.SendVoteSelection(new VoteSelection(1, 3, [new VoteSelection.Result(2, 1)]));
        hall.Comm.SendVoteSelection(new VoteSelection(1, 3, [new VoteSelection.Result(1, 1)]));
        hall.WaitFor(() => Lives.VotesOf(LiveId, 3).ContainsKey(1), "the vote", inRealTime: true);
        Assert.Equal(1, Lives.VotesOf(LiveId, 3).Values.Sum());
        AssertOnce();

        // The machine sleeps for a month.
        servers.Game.Clock.Now += TimeSpan.FromDays(30);
        hall.WaitFor(() => !hall.Comm.Initialized, "the end", inRealTime: true);
    }

    /// <summary>What others did while his window was minimised doesn't rush past him. After a long time he has to join anew.</summary>
    [Fact]
    public void Who_comes_back_sees_the_live_as_it_is_now()
    {
        const int missed = Gift + 1;
        Join(
            new PellomaCommConnectionImpl<DorneSyncConnection>(),
            new DorneSyncConnection.Param([Lives.Sync.Admit(LiveId)], Files(), IsActor: false)
        );
        hall.StayAway(40, () =>
        {
            Lives.Gift(LiveId, new GiftNoticeData { ID = missed, GiftID = "3000001" }, 1, false);
            Thread.Sleep(2000);
        });
        hall.Live(1);
        AssertKeepsUp(4500);
        AssertOnce();
        Assert.DoesNotContain(missed, hall.Gifts);
        Assert.False(hall.Comm.Disconnected);

        hall.StayAway(90, () => { });
        Assert.True(hall.Comm.Disconnected);
    }

    [Fact]
    public void Who_has_left_the_stage_meanwhile_isnt_there_when_he_comes_back()
    {
        Lives.Acts = "WelcomeMikan WelcomeRuri ToyBox";
        var acts = Lives.PlaybillOf(LiveId).Acts().ToArray();
        // Otherwise the live itself would wait for them.
        Assert.All(acts, one => Assert.True(one.Act.Sound.Count > 0 && one.Act.Actors.Count > 0));
        start = DateTime.Now.AddMilliseconds(15_000 + Playbill.FirstTick - acts[1].Tick);
        Join(
            new PellomaCommConnectionImpl<DorneSyncConnection>(),
            new DorneSyncConnection.Param([Lives.Sync.Admit(LiveId)], Files(), IsActor: false)
        );
        Assert.NotNull(hall.Dancer(1));
        hall.StayAway(30, () =>
        {
            servers.Game.Clock.Now += TimeSpan.FromSeconds(25);
            Thread.Sleep(2000);
        });
        hall.WaitFor(() => hall.Dancer(2) is not null, "who comes after her", inRealTime: true);
        hall.WaitFor(() => hall.Dancer(1) is null, "the stage without her", inRealTime: true);
    }

    /// <summary>Asserts that the viewer catches up to so many milliseconds behind the stage, however busy the machine is.</summary>
    void AssertKeepsUp(int milliseconds) =>
        hall.WaitFor(
            () => Late >= 0 && Late < milliseconds,
            $"so near to the stage as {milliseconds} ms",
            inRealTime: true
        );

    /// <summary>Connects a viewer to a live that doesn't exist. That mustn't disturb the others.</summary>
    void WatchWhatBreaksDown()
    {
        const int live = int.MaxValue;
        var pass = Lives.Sync.Admit(live);
        var asks = Dorne.PacketRequestConnection.Sign(pass.Token, 1, pass.SecurityKey).Write();
        using var viewer = new UdpClient();
        viewer.Send(
            new Dorne.Packet(Dorne.CMD.IDRequestConnection, 1, live, asks).Write(),
            new IPEndPoint(IPAddress.Loopback, pass.Connection.Port)
        );
    }

    /// <summary>Asserts that what a viewer has sent reached the others exactly once, whatever happened on the way.</summary>
    void AssertOnce()
    {
        hall.WaitFor(() => hall.Gifts.Contains(Gift), "the gift", inRealTime: true);
        hall.Live(1);
        Assert.Single(hall.Gifts, Gift);
        Assert.Single(hall.Comments, "はじめまして");
    }

    /// <summary>The doors open before the show: who sits in the hall already reads what others write, and sees it begin.</summary>
    [Fact]
    public void Who_comes_early_waits_in_the_hall()
    {
        start = DateTime.Now.AddSeconds(15);
        var joined = hall.Comm.DoInitialize(
            new PellomaCommConnectionImpl<DorneSyncConnection>(),
            new DorneSyncConnection.Param([Lives.Sync.Admit(LiveId)], Files(), IsActor: false),
            LiveId,
            hall.Events,
            null
        );
        hall.WaitFor(() => joined.Completed && Status() == LiveStatus.Before, "the hall", inRealTime: true);
        Lives.Comment(LiveId, new ChatData { ID = 1, Message = "はやく来ました" });
        hall.WaitFor(() => hall.Comments.Contains("はやく来ました"), "the comment", inRealTime: true);
        Assert.False(IsSomebodyOnStage);
        hall.WaitFor(() => Status() == LiveStatus.Play && IsSomebodyOnStage, "the show", inRealTime: true);

        LiveStatus? Status() => hall.Comm.Tracks?.GetTrackInfos().OfType<LiveTrackInfo>().FirstOrDefault()?.Status;
    }

    RealtimeCdnResource Files() => new(Lives.OnAir(LiveId, start, servers.Url), "");

    void Join(PellomaCommImpl way, object param)
    {
        var joined = hall.Comm.DoInitialize(way, param, LiveId, hall.Events, null);
        hall.WaitFor(() => joined.Completed && IsSomebodyOnStage, "the live", inRealTime: true);
        Assert.True(joined.Succeeded, joined.Error?.ToString());
        Lives.Comment(LiveId, new ChatData { ID = 1, Message = "はじめまして" });
        Lives.Gift(LiveId, new GiftNoticeData { ID = Gift, GiftID = "3000001" }, 1, false);
        hall.WaitFor(() => hall.Comments.Contains("はじめまして"), "the comment", inRealTime: true);
    }
}
