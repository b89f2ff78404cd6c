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
        // He was here before, when he could buy nothing, and left the shop with a filter that hides all of it.
        SaveData.I.MyRoom.SetShopNewFilter(true);

        var coins = UserManager.I.GetCoinAmount();

        player.Tap("おへや");
        for (var pressed = 1; pressed <= 4; pressed++)
        {
            player.WaitFor(() => Focus is { IsUsable: true }, $"button {pressed}");
            album.Shoot(player, "focus");
            player.Tap(Focus!);
            player.WaitFor(() => Focus is not { IsUsable: true }, "what it does");
        }
        player.WaitFor(() => SceneObject.FindAny<UIEventBg>() is null, "the story's end");
        album.Shoot(player, "end", after: 120);

        Assert.True(UserManager.I.GetCoinAmount() < coins);
        player.AssertNoErrors();
    }

    /// <summary>The button that the lesson's shade leaves free.</summary>
    static Button? Focus => SceneObject.FindByName("m_FocusButton")?.Get<Button>();
}
