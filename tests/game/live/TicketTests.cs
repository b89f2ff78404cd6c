using Brevant;
using Brevant.Net;

namespace Tests.Game.Live;

public sealed class TicketTests() : PlayedTests(part: 9)
{
    const int FrontSeat = 14000001;

    [Fact]
    public void A_ticket_is_asked_for_and_leads_in()
    {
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
}
