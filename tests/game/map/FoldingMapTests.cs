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

    void OpenMap()
    {
        player.Tap(SceneObject.FindAll<Button>().Single(button => button.Object.Name == "m_MiniMapButton"));
        player.WaitFor(() => player.Sees("歩いた国"), "the folding map");
    }

    [Fact]
    public void A_place_whose_link_is_copied_elsewhere_is_the_players_own()
    {
        player.PassTitle();
        Device.TellCopied("https://www.example.com/maps?q=35.6,139.7");
        Device.TellCopied("https://www.google.com/maps?q=35.6,139.7\n");
        player.WaitFor(() => SaveData.I.Map.ExternalMapSaveData.Count > 0, "the place");
        player.Step(60);
        Assert.Equal(35.6, Assert.Single(SaveData.I.Map.ExternalMapSaveData).Latitude);
        player.AssertNoErrors();
    }

    [Fact]
    public void A_town_that_is_touched_becomes_the_goal()
    {
        player.GoToTown();
        player.Step(300);
        OpenMap();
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

    [Fact]
    public void A_sign_that_nobody_has_read_is_on_the_map_as_the_goal()
    {
        player.GoToTown();
        player.Step(300);
        OpenMap();
        player.Tap("クエスト");
        player.WaitFor<UIMapQuestItem>();
        player.Step(60);
        var row = SceneObject.FindAll<UIMapQuestItem>().First(row => !row.Quest.IsOpened);
        var title = row.Quest.Title;
        player.Tap(row.Object.GetInChildren<Button>()!);
        player.Tap("ここへ行く");
        player.WaitFor(
            () => SceneObject.FindAll<MapMiniMapIconQuest>().Any(icon => icon.IsTarget && icon.IconParam.Name == title),
            "the sign"
        );
        player.WaitFor(() => SceneObject.FindAny<UIMapQuestDetail>() == null, "the map without a card");
        player.AssertNoErrors();
    }
}
