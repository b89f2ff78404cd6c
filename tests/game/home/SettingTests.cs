/*
 * Works the settings of a running game by taps and reads the outcome back from the controls
 * themselves. `OnEachPage` opens the settings and hands their root object to a callback twice,
 * before and after the tap on システム; both the changing and the reading in the first test go through
 * it. `Choose` notes in `wanted` what it pressed, in the wording that `Seen` produces, so that the
 * lists can be compared as text. The inherited `player` must have entered the room before the
 * settings are opened.
 */
using Brevant;
using Brevant.DesktopPhone;
using Brevant.UI;
using Desktop;

namespace Tests.Game.Home;

/// <summary>Each control of the settings, on both pages.</summary>
public sealed class SettingTests() : PlayedTests(part: 26)
{
    /// <summary>What `Seen` should return.</summary>
    readonly List<string> wanted = [];

    [Fact]
    public void What_was_set_is_set_at_the_next_start()
    {
        player.EnterRoom();
        // Vibration and aiming with a game pad can be set only by players who have, or had, one.
        var map = SaveData.I.Map;
        // The flag is on for both readings, `before` here and `after` below, while the round of
        // changes between them runs with it off.
        map.SetBattleShootingGyro(true);
        var before = Seen();
        map.SetBattleShootingGyro(false);
        OnEachPage(page =>
        {
            foreach (var place in (string[])["ライブ", "町とおへや"])
            {
                player.TryTap(place);
                player.Step(10);
                // Looked up again after each tap, because only the sliders that can be pressed at
                // that moment are moved.
                foreach (var slider in page.GetAllInChildren<Slider>().Where(Reach.CanPress))
                    player.Slide(slider, .3f);
            }
            page.GetAllInChildren<RadioButton>().ForEach(Choose);
        });
        map.SetBattleShootingGyro(true);
        OpenSettings();
        Choose(Named<RadioButton>("m_GyroSensitivityRadioButton"));
        // Without this the line about trembling would be equal in both readings, and the
        // intersection below wouldn't be empty.
        Switch("m_VibrationToggle");
        player.AssertScreen<UIMenuOption>("home-options-tilt");

        var after = Seen();
        // One control that kept its value is enough to fail here. The next check needs the last
        // press of each control to be its only one: an older, different entry in `wanted` would be
        // missing from `after`.
        Assert.Empty(before.Intersect(after));
        Assert.Empty(wanted.Except(after));
        Assert.All(after.Where(one => one.StartsWith("volume")), volume => Assert.EndsWith("0.30", volume));
        player.AssertStays(() => string.Join('\n', Seen()));
        // He aims with swipes again: their settings can be used, and those of game pads are gone.
        OpenSettings();
        // A tenth below the lower end, so that each slider surely reaches it; a volume of -80 or
        // less then counts as silence.
        foreach (var slider in SceneObject.FindAll<Slider>().Where(Reach.CanPress))
            player.Slide(slider, -.1f);
        player.WaitFor(() => SoundManager.I.RadioSoundController!.GetSEVolume() <= -80, "silence");
        Switch("m_gyroToggle");
        Choose(Named<RadioButton>("m_SwipeSensitivityRadioButton"));
        Assert.Null(SceneObject.FindAny<SwitchButton>());
        player.AssertNoErrors();
    }

    [Fact]
    public void Back_leads_from_the_devices_page_to_the_settings_and_no_further()
    {
        player.EnterRoom();
        OpenSettings();
        player.Tap("システム");
        player.Tap("いまいる町");
        player.WaitFor(() => player.Sees("許可すること"), "the device's page");
        player.Type(SceneObject.FindAny<DeviceSettings>()!.Object.GetInChildren<TextInput>()!, "札幌");
        Location.Start(10, 1);
        // Sapporo lies at about 43.06 degrees north, so a latitude above 43 shows that the typed
        // name was taken.
        player.WaitFor(() => Location.Last.Latitude > 43, "the device in the town that he names");
        player.Press(Key.Escape);
        player.WaitFor(() => !player.Sees("許可すること"), "its end");
        // Time for a second step back to happen, if the same key press also reached the settings
        // behind the page.
        player.Step(60);
        Assert.True(IsAtSettings);

        // What was downloaded there is fetched anew.
        var bundles = Path.Combine(Device.CacheFolder, "AssetBundle");
        // Checked first, since the folder's absence after the deletion would otherwise prove
        // nothing.
        Assert.True(Directory.Exists(bundles));
        player.Tap("キャッシュを消す");
        player.AssertReads<UIDialog>("ダウンロードしたデータを消しますか", "いいえ", "はい");
        player.Tap("はい");
        player.WaitFor(() => player.Sees("ダウンロードしたデータを消しました"), "word of it");
        Assert.False(Directory.Exists(bundles));
        player.Tap("OK");
        player.WaitFor(() => player.Sees("はじめる"), "the title");
    }

    /// <summary>
    /// False while the stack is busy, so a wait on it doesn't end in the middle of a change of
    /// screens.
    /// </summary>
    static bool IsAtSettings =>
        OutGameUIManager.I.UIStacker is { IsBusy: false } screens && screens.Peek() is UIMenuOption;

    /// <summary>
    /// `Single` throws unless exactly one component of the type has the name, so the control must
    /// already be there.
    /// </summary>
    static T Named<T>(string name)
        where T : Component => SceneObject.FindAll<T>().Single(one => one.Object.Name == name);

    void Switch(string name)
    {
        player.Tap(Named<SwitchButton>(name).Object.GetInChildren<Button>()!);
        player.Step(10);
    }

    /// <summary>Presses a choice that isn't the present one.</summary>
    void Choose(RadioButton choice)
    {
        var buttons = choice.Object.GetAllInChildren<Button>();
        // The present choice is the button that can't be used. Of three, this gives 2 when 0 or 1
        // is chosen, and 1 when 2 is chosen.
        var other = buttons.FindLastIndex(button => button.IsUsable);
        wanted.Add($"{choice.Object.Name}: {other}");
        player.Tap(buttons[other]);
        // A dialog explains the difficulty once the server has answered.
        if (choice.Object.Name == "m_DifficultyRadioButton")
            player.AssertScreen<UIDifficultySetDialog>("home-difficulty");
        player.GoBack(() => IsAtSettings, "the settings");
    }

    /// <summary>What each control shows, by its name.</summary>
    List<string> Seen()
    {
        List<string> seen = [];
        OnEachPage(page =>
        {
            // Sliders are told apart by their place on the page, not by name: the first, at three
            // tenths, gives "volume 0: 0.30".
            seen.AddRange(
                page.GetAllInChildren<Slider>()
                    .Select((slider, place) => $"volume {place}: {slider.Value / slider.Maximum:0.00}")
            );
            seen.AddRange(
                page.GetAllInChildren<RadioButton>()
                    .Select(choice =>
                        $"{choice.Object.Name}: {choice.Object.GetAllInChildren<Button>().FindIndex(one => !one.IsUsable)}"
                    )
            );
            // The gyro's own switch is left out: it stands the same in both readings, which the
            // first test would take for a setting that didn't change.
            seen.AddRange(
                page.GetAllInChildren<SwitchButton>()
                    .Where(one => one.Object.Name == "m_VibrationToggle")
                    .Select(one =>
                        $"it trembles: {one.Object.GetAllInChildren<Image>().Exists(image => image.Object.Name == "On")}"
                    )
            );
        });
        return seen;
    }

    void OpenSettings()
    {
        player.EndGreetings();
        player.TapNamed("Menu");
        player.Tap("設定");
        player.WaitFor(() => IsAtSettings, "the settings");
    }

    void OnEachPage(Action<SceneObject> look)
    {
        OpenSettings();
        var settings = SceneObject.FindAny<UIMenuOption>()!.Object;
        look(settings);
        player.Tap("システム");
        player.Step(30);
        look(settings);
    }
}
