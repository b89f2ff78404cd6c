/*
 * Sends a push message over HTTP to the game's local server and checks that the running game hears
 * it once. The handler and listeners are set before the subscription, and the message is posted
 * only after the subscription is confirmed, so that it cannot be missed.
 */
using Brevant.DesktopPhone;
using QuorixNative;

namespace Tests.Game.Platform;

[Collection("engine")]
public class PushTests
{
    [Fact]
    public void A_message_from_outside_reaches_the_running_game_once()
    {
        using var player = new Player();
        player.EnterRoom();
        List<PushMessage> heard = [];
        NativePushService.OnPushMessageReceived = heard.Add;
        NativePushService.SetPushNotificationListeners();
        var isSubscribed = false;
        NativePushService.SubscribeOshirase(() => isSubscribed = true);
        player.WaitFor(() => isSubscribed, "the topic");
        using var call = new WebCall($"{player.Servers.Url}/push/send?topic={NativePushService.DEFAULT_TOPIC}", "POST")
        {
            Body = """{ "title": "お知らせ", "body": "手紙です", "data": { "id": "7" } }"""u8.ToArray(),
        };
        call.Send();
        player.WaitFor(() => heard.Count > 0, "the message");
        // Further steps give a second delivery the time to show up before the count is checked.
        player.Step(10);
        var message = Assert.Single(heard);
        Assert.Equal(("お知らせ", "手紙です", "7"), (message.Title, message.Body, message.Data["id"]));
        // The handler is static and would otherwise outlive this test.
        NativePushService.OnPushMessageReceived = null;
        player.AssertNoErrors();
    }
}
