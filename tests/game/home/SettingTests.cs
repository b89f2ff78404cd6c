using Brevant;
using Brevant.UI;
using Desktop;

namespace Tests.Game.Home;

/// Each control of the settings, on both pages.
[Collection("engine")]
public sealed class SettingTests : IDisposable
{
    static readonly string[] s_Pages = ["オプション", "システム"];

    readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void What_was_set_is_set_at_the_next_start()
    {
        player.EnterRoom();
        var before = Seen();
        OnEachPage(page =>
        {
            foreach (var place in (string[])["ライブ", "町とおへや"])
            {
                player.TryTap(place);
                player.Step(10);
                foreach (var slider in page.GetAllInChildren<Slider>().Where(Reach.CanPress))
                    player.Slide(slider, .3f);
            }
            // Whether the device's tilt counts decides which of them can be chosen.
            var choices = page.GetAllInChildren<RadioButton>();
            choices.RemoveAll(Choose);
            foreach (var one in page.GetAllInChildren<SwitchButton>())
                player.Tap(one.Object.GetInChildren<Button>()!);
            choices.RemoveAll(Choose);
            // Battles aim with the tilt or with a swipe: the other one's sensitivity is out of reach, and chosen all the same.
            foreach (var choice in choices.Where(choice => choice.Object.Active))
            {
                choice.Object.GetAllInChildren<Button>().First(button => button.IsUsable).Click();
                player.Step(60);
            }
        });
        Assert.NotEqual(before, Seen());
        player.AssertStays(Seen);
        player.AssertNoErrors();
    }

    /// Another one than before, unless something lies over them.
    bool Choose(RadioButton choice)
    {
        var other = choice.Object.GetAllInChildren<Button>().First(button => button.IsUsable);
        player.BringIntoSight(other);
        if (!Reach.CanPress(other))
            return false;
        player.Tap(other);
        player.Step(60);
        // One explains itself.
        player.GoBack(() => OutGameUIManager.I.UIStacker.Peek() is UIMenuOption, "the settings");
        return true;
    }

    string Seen()
    {
        List<string> seen = [];
        OnEachPage(page =>
        {
            seen.AddRange(page.GetAllInChildren<Slider>().Select(slider => $"{slider.Value}"));
            seen.AddRange(page.GetAllInChildren<Button>().Select(button => $"{button.Interactable}"));
            seen.AddRange(
                page.GetAllInChildren<SwitchButton>().Select(one => $"{one.Object.GetAllInChildren<Image>().Count}")
            );
        });
        return string.Join(' ', seen);
    }

    void OnEachPage(Action<SceneObject> look)
    {
        player.EndGreetings();
        player.TapNamed("Menu");
        player.Tap("設定");
        player.WaitFor(
            () => OutGameUIManager.I.UIStacker is { IsBusy: false } && SceneObject.FindAny<UIMenuOption>() is not null,
            "the settings"
        );
        foreach (var page in s_Pages)
        {
            player.TryTap(page);
            player.Step(30);
            look(SceneObject.FindAny<UIMenuOption>()!.Object);
        }
    }
}
