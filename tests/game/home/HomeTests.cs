using Brevant;
using Desktop;
using Quorix.SimpleEvent;

namespace Tests.Game.Home;

/// The ways out of the home and back.
[Collection("engine")]
public sealed class HomeTests
{
    [Fact]
    public void Whoever_changes_from_menu_to_menu_in_haste_comes_home()
    {
        using var player = new Player();
        player.EnterRoom();
        for (var haste = 8; haste < 32; haste += 3)
        {
            player.Tap(Menu!);
            player.WaitFor(() => Screens.Peek() is UIMenu && !Screens.IsBusy, "the menu");
            player.Press(Key.Escape);
            player.Step(haste);
            player.TryTap("ライブ");
            player.Step(haste);
            player.GoBack(() => Screens.IsEmpty && Menu != null, $"the home after {haste} frames");
        }
        player.AssertNoErrors();
    }

    [Fact]
    public void A_server_without_a_finished_month_says_so()
    {
        using var player = new Player();
        player.EnterRoom();
        UIRankingInfo.RequestRankingPelloma("1", false, 1, 100, response =>
        {
            response.HasLatestRanking = false;
            UIRankingInfo.ResponseRankingInfo(
                response,
                new EventDispatcher<EventHandlerAttribute>(),
                Screens,
                false,
                null
            );
        });
        player.Tap("先月");
        player.WaitFor(() => player.Sees("先月のランキングは、ありません。"), "the answer");
        player.Tap("OK");
        player.GoBack(() => Screens.IsEmpty && Menu != null, "the home");
        player.AssertNoErrors();
    }

    static UIGameStacker Screens => OutGameUIManager.I.UIStacker;

    static Control? Menu =>
        SceneObject.FindAll<Control>().Find(control => control.Object.Name == "Menu" && Reach.CanPress(control));
}
