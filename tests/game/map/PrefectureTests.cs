using Brevant.Net;

namespace Tests.Game.Maps;

/// Where the robot has never been.
public sealed class PrefectureTests : PlayedTests
{
    [Fact]
    public void A_new_prefecture_shows_itself_and_the_walk_goes_on()
    {
        player.GoToTown();
        Map.Dispatcher.Dispatch(
            MapGeneralEventManager.ReceiveEvent.ReceiveEvent,
            new MapGeneralTalk
            {
                Type = MapGeneralTalkType.FirstEnterPrefecture,
                AssetPath = "HOKKAIDO",
                Params = "3000001",
            }
        );
        player.WaitFor(() => SceneObject.FindAny<UIMapArrivalPrefecture>()?.Object.Parent?.Name == "Words", "its name");
        for (var i = 0; i < 5; i++)
        {
            player.Step(30);
            album.Shoot(player, "prefecture");
        }
        player.WaitForTown();
        player.AssertNoErrors();
    }
}
