/*
 * Pays for a live with a ticket, once from the home and once from a walk in the town. Both tests
 * choose that live by setting Acts before he goes anywhere, and hand him just as many tickets as
 * the numbers asserted later need. The second brings up the invitation itself by an event on the
 * town's dispatcher, and lets the request to join fail once.
 */
using Brevant;
using Brevant.Net;
using Tests.Game.Maps;

namespace Tests.Game.Live;

public sealed class TicketTests() : PlayedTests(part: 9)
{
    const int FrontSeat = 14000001;

    /// <summary>The number of the live that asks for this ticket.</summary>
    const string Live = "24";

    [Fact]
    public void A_ticket_is_asked_for_and_leads_in()
    {
        player.Servers.Game.Lives.Acts = Live;
        // Two, so that the question can say that one is used and one is left.
        player.Give(CommonItem.Of(CommonItemType.Item, FrontSeat, 2));
        player.EnterRoom();
        player.Follow("ライブ 見る きっぷのライブについて");
        player.AssertScreen<UIMenuDisclaimer>("live-terms");
        player.GoBack(() => SceneObject.FindAny<UIMenuDisclaimer>() is null, "the live's page");
        player.Follow("見る");
        Assert.Matches("特等席のきっぷを1.*残りは1です。", ScreenText.Read());
        player.Tap("はい");
        player.KeepsTime = true;
        player.WaitFor(Player.IsIn<LiveScene>, "the live");
        Assert.Equal(1, UserManager.I.GetItemAmount(FrontSeat));
        player.AssertNoErrors();
    }

    /// <summary>A live begins during a walk. He pays, can't get in, and walks on.</summary>
    [Fact]
    public void Who_has_bought_a_seat_and_stays_in_the_town_still_hears_news()
    {
        player.Servers.Game.Lives.Acts = Live;
        player.Give(CommonItem.Of(CommonItemType.Item, FrontSeat, 1));
        player.GoToTown();
        var live = MasterDataManager.I.Lives!.Find(live => live.CostItem.Id == FrontSeat && live.IsOnAired)!;
        var town = SceneObject.FindAny<MapManager>()!.Dispatcher;
        town.Dispatch(
            NoticeController.ReceiveEvent.Open,
            new NoticeController.Param(
                NoticeController.Type.OnAir,
                new UILiveShow.Param { Dispatcher = town, Live = live }
            )
        );
        player.Follow("見る");
        player.WaitFor<UILiveDetailDialog>();
        player.MakeTrouble("""{"path": "/api/live/pre-join", "error": 1, "times": 1}""");
        player.Follow("見る はい OK");
        player.WaitFor(() => Player.IsWalking, "the walk");
        // The ticket is spent although the join failed.
        Assert.Equal(0, UserManager.I.GetItemAmount(FrontSeat));
        WalkLook.SendNews();
        player.WaitFor(() => !OutGameUIManager.I.IsShowingNoticeUI, "the end of the news");
        // The broken request has left errors. They are taken out here, so that the next line
        // judges what remains.
        player.TakeErrors();
        player.AssertNoErrors();
    }
}
