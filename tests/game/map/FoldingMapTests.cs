using Brevant;

namespace Tests.Game.Maps;

/// Where am I, and where do I want to go?
[Collection("engine")]
public sealed class FoldingMapTests : IDisposable
{
    readonly Player player = new();

    public void Dispose() => player.Dispose();

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    static bool CanTouch(MapMiniMapIconCity town) =>
        town.Object.GetInChildren<Button>() is { } button && Player.IsInFront(button);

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
        // the news goes by itself
        player.Step(180);
        player.Press(Key.Escape);
        player.WaitFor(() => player.Sees("km/h"), "the walk");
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
