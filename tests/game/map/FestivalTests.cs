using Brevant;
using Desktop;

namespace Tests.Game.Maps;

/// BOSSES who stand for three days.
public sealed class FestivalTests : PlayedTests
{
    [Fact]
    public void The_folding_map_tells_of_them_and_leads_there()
    {
        player.GoToTown();
        player.Step(300);
        player.Tap(SceneObject.FindAll<Button>().Single(button => button.Object.Name == "m_MiniMapButton"));
        player.WaitFor(() => player.Sees("BOSSが来た"), "the news");
        player.WaitFor(() => !player.Sees("BOSSが来た"), "the map without the news");
        MapMiniMapIconLimitedDungeon? place = null;
        player.WaitFor(
            () =>
                (
                    place = SceneObject
                        .FindAll<MapMiniMapIconLimitedDungeon>()
                        .FirstOrDefault(icon => Reach.CanPress(icon.Object.GetInChildren<Button>()!))
                ) != null,
            "its sign"
        );
        player.Tap(place!.Object.GetInChildren<Button>()!);
        player.WaitFor(() => player.Sees("とくべつなBOSS"), "who stands there");
        album.Shoot(player, "bosses", 60);
        player.Tap("順位");
        player.WaitFor(() => player.Sees("はやさの順位"), "the ranking");
        player.Step(60);
        album.Shoot(player, "ranking");
        player.Press(Key.Escape);
        player.WaitFor(() => !player.Sees("はやさの順位"), "the dialog again");
        player.Step(30);
        player.Tap("向かう");
        var goals = Map.DestinationManager;
        player.WaitFor(
            () => goals.MapDestination?.LocationType == Brevant.Net.LocationSourceType.TimeLimitedNamedArea,
            "the goal"
        );
        player.GoBack(() => !player.Sees("歩いた国"), "the walk");
        player.WaitFor(() => player.Sees("三日だけ"), "what the robot's friend says about it");
        player.AssertNoErrors();
    }
}
