using Brevant;
using Brevant.Net;

namespace Tests.Game.MyRoom;

/// <summary>The first time that somebody furnishes his room.</summary>
public sealed class TutorialTests : PlayedTests
{
    [Fact]
    public void A_story_leads_to_the_first_piece_of_furniture()
    {
        player.EnterRoom();
        player.Forget(DividedTutorialFlag.EnterMyRoom);

        // At first he can buy nothing. The room is his all the same, and he leaves the shop with a filter that hides all of it.
        player.SetCoins(0);
        player.Tap("おへや");
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        SaveData.I.MyRoom.SetShopNewFilter(true);
        player.WaitFor(() => MyRoomScene.IsRoomEntered, "the room");
        player.GoBack(() => player.Sees("おたより"), "home");
        const int coins = 2000;
        player.SetCoins(coins);

        player.Tap("おへや");
        for (var pressed = 1; pressed <= 4; pressed++)
        {
            player.WaitFor(() => Focus is { IsUsable: true }, $"button {pressed}");
            album.Shoot(player, "focus");
            player.Tap(Focus!);
            player.WaitFor(() => Focus is not { IsUsable: true }, "what it does");
        }
        // Who leaves before the last words has learnt it too.
        Assert.False(SaveData.I.MyRoom.IsLessonLeft);
        player.WaitFor(() => SceneObject.FindAny<UIEventBg>() is null, "the story's end");
        album.Shoot(player, "end", after: 120);

        Assert.True(UserManager.I.GetCoinAmount() < coins);
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_skips_the_lesson_in_the_shop_finds_all_its_shelves()
    {
        player.EnterRoom();
        player.Forget(DividedTutorialFlag.EnterMyRoom);
        player.Tap("おへや");
        player.WaitFor(() => Focus is { IsUsable: true }, "the way to the shop");
        player.Tap(Focus!);
        player.WaitFor(() => SceneObject.FindAny<UIMyRoomShopItem>() is not null, "the shop");
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                return SceneObject.FindAny<UIEventBg>() is null;
            },
            "the story's end"
        );
        player.Step(60);
        var all = Articles();
        player.TapNamed("m_arrowRightRoot");
        player.Step(60);
        Assert.NotEqual(all, Articles());
        player.AssertNoErrors();

        static string Articles() =>
            string.Join(' ', SceneObject.FindAll<UIMyRoomShopItem>().Select(cell => cell.Data.GroupId));
    }

    /// <summary>The button that the lesson's shade leaves free.</summary>
    static Button? Focus => SceneObject.FindByName("m_FocusButton")?.Get<Button>();
}
