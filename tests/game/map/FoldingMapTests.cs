using Brevant;
using Desktop;

namespace Tests.Game.Maps;

/// Where am I, and where do I want to go?
[Collection("engine")]
public sealed class FoldingMapTests : IDisposable
{
    readonly Player player = new();

    public void Dispose() => player.Dispose();

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    static bool CanTouch(MapMiniMapIconCity town) =>
        town.Object.GetInChildren<Button>() is { } button && Reach.CanPress(button);

    [Fact]
    public void A_town_that_is_touched_becomes_the_goal()
    {
        player.GoToTown();
        player.Step(300);
        player.Tap(SceneObject.FindAll<Button>().Single(button => button.Object.Name == "m_MiniMapButton"));
        player.WaitFor(() => player.Sees("歩いた国"), "the folding map");
        MapMiniMapIconCity? town = null;
        player.WaitFor(
            () => (town = SceneObject.FindAll<MapMiniMapIconCity>().FirstOrDefault(CanTouch)) != null,
            "a town"
        );
        player.Tap(town!.Object.GetInChildren<Button>()!);
        player.Tap("向かう");
        player.WaitFor(() => Map.DestinationManager.MapDestination?.Title == town.IconParam.Name, "the goal");
        player.GoBack(() => player.Sees("km/h"), "the walk");
        player.AssertNoErrors();
    }
}

/// BOSSES who stand for three days.
[Collection("engine")]
public sealed class FestivalTests : IDisposable
{
    readonly Album album = new();
    readonly Player player;

    public FestivalTests() => player = new Player(mode: album.Mode);

    public void Dispose() => player.Dispose();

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
        var goals = SceneObject.FindAny<MapManager>()!.DestinationManager;
        player.WaitFor(
            () => goals.MapDestination?.LocationType == Brevant.Net.LocationSourceType.TimeLimitedNamedArea,
            "the goal"
        );
        player.GoBack(() => !player.Sees("歩いた国"), "the walk");
        player.WaitFor(() => player.Sees("三日だけ"), "what the robot's friend says about it");
        player.AssertNoErrors();
    }
}

public sealed class MapLinkTests
{
    [Theory]
    [InlineData("https://www.google.com/maps?q=35.6,139.7", 35.6, 139.7)]
    [InlineData("https://www.google.com/maps?q=abc", null, null)]
    [InlineData("https://www.google.com/maps/place/x/data=!4m5!3m4!1sX!8m2!3d35.6!4d139.7", 35.6, 139.7)]
    [InlineData("https://www.google.com/maps/place/x/data=!4m3!3m1!1sX!8m2!3d1!4d2", null, null)]
    public void A_link_names_its_place(string link, double? latitude, double? longitude)
    {
        var (isFound, lat, lng) = new GoogleMapUrlParser().Parse(new Uri(link));
        Assert.Equal((latitude, longitude), isFound ? (lat, lng) : (null, null));
    }
}
