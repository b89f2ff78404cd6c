using Brevant;

namespace Tests.Game.App;

/// From the start of the process into the game, by touches alone.
[Collection("engine")]
public class RoadTests
{
    [Fact]
    public void A_known_player_enters_returns_to_the_title_and_enters_again()
    {
        using var player = new Player();

        // The first start of a program leads past the title.
        player.WaitFor(() => IsIn<MyRoomScene>() || player.Sees("はじめる"), "the title or the room");
        if (!IsIn<MyRoomScene>()) player.Tap("はじめる");
        player.WaitFor(IsIn<MyRoomScene>, "the room");
        AppGameScene.ReturnTitle();
        player.Tap("はじめる");
        player.WaitFor(IsIn<MyRoomScene>, "the room again");

        Assert.Equal("ひなた", UserManager.I.UserName);
        player.AssertNoErrors();
    }

    [Fact]
    public void A_new_player_reads_the_terms_chooses_a_name_and_is_in()
    {
        using var player = new Player(isNew: true);

        player.Tap("はじめる");
        player.WaitFor<UIRegisterTerm>();
        player.ReadToEnd(SceneObject.FindAny<ScrollArea>()!);
        player.Tap("同意する");
        player.WaitFor<UIRegisterName>();
        player.Type(SceneObject.FindAny<TextInput>()!, "みなと");
        player.Tap("決める");
        player.WaitFor(IsIn<MapScene>, "the town");

        Assert.Equal("みなと", UserManager.I.UserName);
        player.AssertNoErrors();
    }

    static bool IsIn<T>() where T : AppGameScene => AppGameSceneManager.Instance is { IsBusy: false } manager && manager.IsCurrentScene<T>();
}
