/*
 * Drives the town's panels through the screen as a player would: the help, the counter of
 * collected materials, the radar, the radio and the shop for steps. Each test prepares its server
 * state first where it needs any, then enters the town and waits for what it expects to see. The
 * radio tests begin with ListenToRadio and tell a running show by its sound source, which Show
 * looks up among all that play. The radar test pairs Shown, which finds a thing, with Icons, which
 * reads what is drawn.
 */
using System.Text.RegularExpressions;
using Brevant;
using Brevant.Net;
using LocalServers.Game;

namespace Tests.Game.Maps;

/// <summary>Panels and messages that come up during the walk.</summary>
public sealed class HudTests : PlayedTests
{
    const int Ticket = 1000001,
        Gear = 1000019;

    [Fact]
    public void The_help_is_read_page_by_page_and_left_at_any_time()
    {
        player.GoToTown();
        player.TapNamed("m_HelpButton");
        player.WaitFor(() => Map.UIManager.Peak is UIMapHelpMenu, "the menu of topics");
        // Somebody beside the way stops talking: no battle may begin beneath the help.
        Map.Dispatcher.Dispatch(MapTalkEventManager.Event.EndAllEvent);
        Assert.False(Map.PlayerManager.Chara!.EventCollider.Enabled);
        player.Tap("あし");
        player.WaitFor(() => Map.UIManager.Peak is UIMapHelpTitle, "the first page");
        player.AssertReads<UIMapHelpTitle>("あし");
        player.GoBack(() => Map.UIManager.Peak is UIMapHelpMenu, "the menu of topics");
        player.Tap("スタミナ");
        player.WaitFor(() => Map.UIManager.Peak is UIMapHelpTitle, "the first page");
        // Only the last page has OK, so its appearance ends the loop; the steps let a page turn
        // before the next tap.
        while (!player.Sees("OK"))
        {
            player.Tap("つぎへ");
            player.Step(10);
        }
        player.Tap("OK");
        player.WaitFor(() => Map.UIManager.Peak is UIMapHelpMenu, "the menu again");
        player.GoBack(() => Map.UIManager.Peak is UIMapMain, "the walk");
        player.AssertNoErrors();
    }

    [Fact]
    public void In_the_first_chapter_the_help_begins_with_what_the_story_asks_for()
    {
        // The flag and the story's part are set before the town is entered, so that the walk
        // begins in that state.
        player.Forget(DividedTutorialFlag.ClearEpisodeChapter1);
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, part: 4);
        player.GoToTown();
        player.Follow("#m_HelpButton おでかけ");
        player.AssertScreen<UIMapMainHelp>("town-rules");
        var pages = SceneObject.FindAny<UIMapMainHelp>()!.Object.GetInChildren<UIDragThreshold>()!.Object.Get<Box>()!;
        var first = ScreenText.Read();
        Swipe(-300);
        Assert.NotEqual(first, ScreenText.Read());
        Swipe(300);
        player.AssertScreen<UIMapMainHelp>("town-rules");
        // There is nothing before it.
        Swipe(300);
        player.AssertScreen<UIMapMainHelp>("town-rules");
        while (!player.Sees("OK"))
        {
            player.TapNamed("m_ArrowBtn");
            player.Step(30);
        }
        player.Tap("OK");
        player.WaitFor(() => Map.UIManager.Peak is UIMapHelpMenu, "the menu of topics");
        player.GoBack(() => Map.UIManager.Peak is UIMapMain, "the walk");
        player.AssertNoErrors();

        // A negative way turns to the next page, a positive one back. The 40 steps let the page
        // come to rest before its text is read or compared.
        void Swipe(float way)
        {
            player.Drag(pages, new Vector2(way, 0), () => player.Step(3));
            player.Step(40);
        }
    }

    /// <summary>Another kind of material slides in anew, and what the server reports in between waits.</summary>
    [Fact]
    public void Collected_materials_are_counted_kind_by_kind()
    {
        player.GoToTown();
        var panel = SceneObject.FindAny<UIMapMaterial>()!;
        // These amounts are where counting starts: 5 of the first, 7 of the second.
        panel.Notify(new UserItem { ItemId = Ticket, Amount = 5 });
        panel.Notify(new UserItem { ItemId = Gear, Amount = 7 });
        player.Step(1);
        List<string> shown = [];
        foreach (var (id, amount) in new (uint, uint)[] { (Ticket, 2), (Ticket, 1), (Gear, 3), (Ticket, 1) })
            panel.CollectItem(new ItemSet { ItemId = id, Amount = amount });
        // This report arrives while the counting still runs; 40 must not turn up in the list
        // below.
        panel.Notify(new UserItem { ItemId = Ticket, Amount = 40 });
        for (var frame = 0; frame < 600; frame++)
        {
            player.Step(1);
            var now = panel.Object.Find("m_SliderRoot/Image/m_ItemRoot/m_AmountLabel")!.Get<Text>()!.Value;
            // Only a repeat of the last number is dropped, so a number may come back later, as 7
            // does for the other kind.
            if (shown.LastOrDefault() != now)
                shown.Add(now);
        }
        // The first kind goes from 5 by 2 and 1 to 7 and 8. The second slides in with its 7 and
        // rises by 3 to 10. The first returns with 8, not 5 or 40, and ends at 9.
        Assert.Equal(["5", "7", "8", "7", "10", "8", "9"], shown);
        player.AssertNoErrors();
    }

    [Fact]
    public void The_radar_shows_whatever_stands_nearby()
    {
        // Finds lie elsewhere each hour, and towns are swept clean.
        player.Servers.Game.Clock.Now = new DateTime(2026, 12, 25, 12, 0, 0);
        player.GoToTown();
        player.JumpTo(new LatLng(35.78, 139.4));
        (Func<Component?> Find, string Icon)[] things =
        [
            (Shown<MapItem>, "star"),
            (Shown<MapRecoverySpot>, "charge"),
            (Shown<MapTreasureBox>, "chest"),
        ];
        foreach (var (find, icon) in things)
        {
            player.WaitFor(() => find() is not null, icon);
            // Done for each thing anew, so that no enemy draws him into a battle when he is set
            // down beside it.
            Map.EntityManager.EnemyManager.DestroyAll();
            Map.PlayerManager.SetPlayerPosition(find()!.Transform.Position + new Vector3(20, 0, 0), false, true);
            player.WaitFor(() => Icons().Contains(icon), $"{icon} on the radar");
        }
        player.AssertNoErrors();
    }

    [Fact]
    public void The_radio_is_silent_once_it_is_switched_off()
    {
        ListenToRadio();
        // When a show ends, the next one begins.
        var first = RadioShow();
        // The silence between two shows gives null and doesn't count; only another clip's name
        // ends the wait.
        player.WaitFor(() => RadioShow() is { } next && next != first, "the next show");
        player.Tap("とめる");
        player.Step(120);
        Assert.False(RadioTalks(), "it talks on");
        Assert.False(MapRadioManager.IsOn, "it begins anew with the next walk");
        player.AssertNoErrors();
    }

    [Fact]
    public void A_radio_that_was_switched_off_between_two_shows_stays_silent_and_mutes_nobody()
    {
        ListenToRadio();
        // Must come before Stop: the data for the next show is held back, so the radio is switched
        // off while it is on but nothing talks.
        player.MakeTrouble("""{ "path": "/api/map/get-radio-data", "late": 60000 }""");
        Show()!.Stop();
        player.Tap("とめる");
        player.GoBack(() => Map.UIManager.Peak is UIMapMain, "the walk");
        // A talk is begun and ended after the switch-off, with time after each; the end of the
        // talk must not bring music back.
        Map.Dispatcher.Dispatch(MapTalkEventManager.Event.PlayEvent);
        player.Step(180);
        Map.Dispatcher.Dispatch(MapTalkEventManager.Event.EndAllEvent);
        player.Step(180);
        Assert.False(SoundManager.I.IsBgmPlaying(), "its music plays");
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_takes_two_things_for_his_steps_pays_for_two()
    {
        player.EnterRoom();
        var call = new Call(player.Servers.Game, UserManager.I.UserData.Id, new ResponseBase());
        // Together with the points for his steps it is just enough.
        call.Save(new UserMileage { Point = 16 });
        // The steps are counted before he enters the town, so the points are there when the shop
        // opens.
        MileageRules.Count(call, metres: 2000);
        player.GoToTown();
        player.TapNamed("m_PauseButton");
        player.Tap("きろく");
        player.WaitFor<UIMapMileageShopItem>();
        player.Step(30);
        // Both are read before the purchase, because the balance is compared with them afterwards.
        var (points, row) = (UserManager.I.GetMileagePointAmount(), SceneObject.FindAny<UIMapMileageShopItem>()!);
        var price = row.Item.RequiredPoint;
        player.AssertScreen<UIMapMileage>("town-steps");
        // Reads the number out of the row's label: "あと5回" gives 5. No such label gives 0, and two
        // of them throw.
        int Left() =>
            row
                .Object.GetAllInChildren<Text>()
                .Select(text => Regex.Match(text.Value, @"あと(\d+)回"))
                .Where(found => found.Success)
                .Select(found => int.Parse(found.Groups[1].Value))
                .SingleOrDefault();
        var left = Left();
        player.Tap(row.Object.GetInChildren<Button>()!);
        // One tap raises the amount from one to two, hence twice the price and two fewer left.
        player.TapNamed("m_PlusButton");
        player.AssertScreen<UIMapMileageShopItemConfirm>("town-steps-article");
        player.Tap("とりかえる");
        // Any fall in points ends the wait; the next line checks the exact sum. From 20 points at
        // a price of 5, 10 must remain.
        player.WaitFor(() => UserManager.I.GetMileagePointAmount() < points, "the price");
        Assert.Equal(points - 2 * price, UserManager.I.GetMileagePointAmount());
        player.WaitFor(() => Left() == left - 2, "less of it in the shop");
        player.Tap("OK");
        player.AssertScreen<UIMapMileage>("town-steps-after");
        player.AssertNoErrors();
    }

    void ListenToRadio()
    {
        player.GoToTown();
        player.TapNamed("m_RadioButton");
        player.WaitFor<UIMapRadioMain>();
        player.Step(30);
        // The radio may be on already, and then there is no need to tap.
        if (!MapRadioManager.IsOn)
            player.Tap("きく");
        player.WaitFor(RadioTalks, "its show");
    }

    internal static bool RadioTalks() => RadioShow() is not null;

    /// <summary>
    /// Show matches only a source whose clip has a length, so the clip can't be null here; without
    /// a show the name is null.
    /// </summary>
    static string? RadioShow() => Show()?.Clip!.AssetName;

    static AudioSource? Show()
    {
        // No effect is so long, and music begins anew.
        const float show = 20;
        return SceneObject
            .FindAll<AudioSource>()
            .Find(source => source is { IsPlaying: true, Loops: false, Clip.Length: > show });
    }

    /// <summary>
    /// Gives null until such a thing is on the radar, which lets the caller poll it.
    /// </summary>
    static T? Shown<T>()
        where T : Component, IMapRaderObject => SceneObject.FindAll<T>().FirstOrDefault(thing => thing.IsOnRader);

    /// <summary>
    /// Cuts each image's asset name down to its last part, "a/b/star" to "star". The caller
    /// compares whole names; an image without a sprite gives null and matches none.
    /// </summary>
    static IEnumerable<string?> Icons() =>
        SceneObject
            .FindAll<UIMapObjectRaderIcon>()
            .SelectMany(icon => icon.Object.GetAllInChildren<Image>())
            .Select(image => Path.GetFileName(image.Sprite?.AssetName));
}
