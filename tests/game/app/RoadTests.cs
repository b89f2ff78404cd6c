/*
 * Plays the long ways through the game as a player would: a known player's login with its
 * greetings, the title's menus and a restart, and a new player's opening up to his first steps in
 * the town. Input goes through Player, while the results are read from screens, saved options and
 * the local server's store, whose clock and records the tests also change to bring about a certain
 * day. The steps depend on each other, as each one starts on the screen that the last one left.
 * The static helpers play single stretches and expect their screen to be coming up already.
 */
using Brevant;
using Brevant.Live;
using Brevant.Net;
using Quorix.Pelloma;
using Tests.Game.Maps;
using GraphicsSettings = global::Rendering.GraphicsSettings;
using PresentRules = global::LocalServers.Game.PresentRules;
using QualitySettings = global::Rendering.Settings;

namespace Tests.Game.App;

/// <summary>Leads from the start of the process into the game, by touches alone.</summary>
[Collection("engine")]
public class RoadTests
{
    /// <summary>
    /// One session covers everything that a login can show, in order: the bonus, last month's
    /// ranking, the title's menus, the bonus calendar's last day, a letter, and the advice to link
    /// an account. Each new login relies on what the earlier ones have already used up.
    /// </summary>
    [Fact]
    public void A_known_player_enters_returns_to_the_title_and_enters_again()
    {
        using var player = new Player();

        var (server, coins) = (player.Servers.Game, $"{CommonItem.COIN_ITEM_ID}");
        var user = player.Id;
        // He may own no coins yet, which counts as zero. The amount is read before the login and
        // again after it, so the bonus on the screen is compared with what the server really gave,
        // not with a fixed number.
        var before = server.Store.Find<UserItem>(user, coins)?.Amount ?? 0;
        player.PassTitle();
        player.WaitFor<UILoginBonusReference>();
        var gained = server.Store.Find<UserItem>(user, coins)!.Amount - before;
        Assert.Contains($"{gained}", SceneObject.FindAny<UILoginBonusReference>()!.TodayAmountText.Value);
        player.AssertScreen<UILoginBonus>("home-bonus");
        player.GoBack(() => SceneObject.FindAny<UILiveRankingRewardList>() is not null, "last month's result");
        player.AssertScreen<UILiveRankingRewardList>("home-month");
        player.EndGreetings();
        player.LeaveToTitle();
        player.Tap("はい");
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        player.AssertScreen<UITitleMain>("home-title");
        player.Tap("メニュー");
        player.AssertScreen<UITitleInformationMenu>("home-title-menu");
        player.Tap("大切なお知らせ");
        player.WaitFor(() => player.Sees("遊ぶ機械をかえる人へ"), "the news that everybody should know");
        player.GoBack(() => SceneObject.FindAny<UINewsList>() is null, "the title's menu");
        WriteToMakers(player);
        player.GoBack(() => SceneObject.FindAny<UITitleInformationMenu>() is null, "the title");
        player.Tap("データ管理");
        player.AssertScreen<UITitleDataMenu>("home-title-data");
        player.Tap("地図のデータを消す");
        player.Tap("はい");
        player.WaitFor(() => player.Sees("地図のデータを消しました"), "word of it");
        player.Tap("OK");
        player.Step(60);
        player.Tap("ダウンロードしたデータを消す");
        player.Tap("はい");
        player.Tap("OK");
        // Deleting the downloads restarts the game. Without this wait PassTitle could tap the old
        // title that is about to vanish.
        player.WaitFor(() => !player.Sees("はじめる"), "a new beginning");
        // A week later: the last day of the second calendar, with the next one behind it.
        server.Store.Save(user, new PresentRules.Visits { Last = server.Clock.Now, Days = 13 });
        // The visit is stored before the clock moves, so it lies seven days back at the login.
        // With 13 days counted, this login is the fourteenth.
        server.Clock.Now += TimeSpan.FromDays(7);
        player.PassTitle();
        player.AssertScreen<UILoginBonus>("home-bonus-last");
        player.Tap("つぎの");
        player.AssertScreen<UILoginBonus>("home-bonus-next");
        player.GoBack(() => SceneObject.FindAny<UIAGiftMessageNotice>() is not null, "a letter");
        player.AssertScreen<UIAGiftMessageNotice>("home-letter");
        player.Tap("ひらく");
        player.WaitFor(Player.IsIn<LiveScene>, "the letter itself");
        // When nothing else greets him he is advised to link an account, and only once.
        Begin();
        player.AssertScreen<UIAccountSettingNotice>("home-advice");
        // He opens the dialog but links nothing, so the next start shows that the advice stays
        // away because it was given, not because it was followed.
        player.Tap("つなげる");
        player.WaitFor<UIAccountSettingDialog>();
        Begin();
        player.WaitFor(() => SceneObject.FindAny<UIHome>() is not null, "the home");
        // No event marks that nothing will come, so 300 frames give a late greeting the time to
        // appear.
        player.Step(300);
        Assert.True(OutGameUIManager.I.UIStacker.IsEmpty, "something greets him again");
        // The town's small pieces wait behind their dots.
        player.Tap("お知らせ");
        player.AssertScreen<UINewsList>("home-news-new");

        Assert.Equal("ひなた", UserManager.I.UserName);
        player.AssertNoErrors();

        // Restarts by a direct call instead of through the menus, and waits for the title before
        // passing it.
        void Begin()
        {
            AppGameScene.ReturnTitle();
            player.WaitFor(() => player.Sees("はじめる"), "the title");
            player.PassTitle();
        }
    }

    [Fact]
    public void A_new_player_reads_the_terms_chooses_a_name_and_is_in()
    {
        using var player = new Player(isNew: true);
        PlayOpening(player);
        Assert.Equal("みなとまちのみな", UserManager.I.UserName);
        player.AssertNoErrors();
    }

    /// <summary>From the first start to the first steps in the town.</summary>
    internal static void PlayOpening(Player player)
    {
        // Frames three times as long as 1/60 shorten the waits of the opening. The usual length
        // returns before the town.
        player.WaitingFrame = 1f / 20;
        player.Tap("はじめる");
        // He can't agree before he has read the terms.
        player.AssertScreen<UIRegisterTerm>("home-agree");
        player.ReadToEnd(SceneObject.FindAny<ScrollArea>()!);
        player.Tap("同意する");
        player.AssertScreen<UIOptionFirstBoot>("home-first-options");
        player.Tap("軽い");
        player.Tap("30");
        player.Tap("決める");
        // The choice takes effect some frames after the tap, so it is awaited before the frame
        // rate that belongs to it is checked.
        player.WaitFor(() => QualitySettings.GetQuality() == GraphicsSettings.Quality.Low, "the quality that he chose");
        Assert.False(SaveData.I.Option.IsHighFramerate);
        Assert.Equal(30, Clock.TargetFrameRate);
        SkipFilm(player);
        GiveGift(player);
        // The last song, on its stage
        player.WaitFor(() => player.Sees("スキップ"), "the last song");
        // The stage's own root objects must have been moved to the Sequence layer, whatever layer
        // they were loaded with.
        Assert.All(EngineScene.Find("EveningStage")!.Roots.ToArray(), root =>
            Assert.Equal((int)Layer.Sequence, root.Layer)
        );
        player.Tap("スキップ");
        player.WaitFor(() => SceneObject.FindAny<MapShootingManager>()?.CurrentStatus.IsPlaying == true, "the battle");
        OpeningTests.Win(player, new Album());
        // A petal is left
        player.Tap("スキップ");
        // The film, and the talk until フミ asks for the name
        player.WaitFor(
            () =>
            {
                // A touch then would bring the story's bar, which lies over dialogs.
                if (SceneObject.FindAny<UIRegisterName>() is not null)
                    return true;
                // The condition acts as well as asks: every poll skips a little more, so the film
                // and the talk needn't be told apart. The name dialog is looked for first, which
                // ends the skipping in time.
                player.SkipStory();
                return false;
            },
            "the question for the name"
        );
        // One character is below the least of two and must be refused. The name typed next has
        // eight, the most that is allowed, so both ends of the range are tried.
        player.Type(SceneObject.FindAny<TextInput>()!, "み");
        player.Tap("決める");
        player.AssertReads<UIDialog>("名前を決めよう", "名前は2〜8文字");
        player.Tap("OK");
        player.Type(SceneObject.FindAny<TextInput>()!, "みなとまちのみな");
        player.Tap("決める");
        player.WaitingFrame = 1f / 60;
        player.WaitForTown();
    }

    /// <summary>The first live stands still behind its film.</summary>
    static void SkipFilm(Player player)
    {
        // The film must really be running and the timeline must exist, because its tick is read
        // right afterwards.
        player.WaitFor(
            () =>
                SceneObject.FindAny<UIOpeningLiveBegin>()?.Object.Get<VideoPlayer>() is { Time: > 1 }
                && PellomaCommBase.I is { Timeline: not null },
            "the film"
        );
        // The tick must be the same after thirty frames and grow only once the film is skipped.
        // Otherwise the live would have begun unseen behind it.
        var tick = PellomaCommBase.I.Timeline.RawTick;
        player.Step(30);
        Assert.Equal(tick, PellomaCommBase.I.Timeline.RawTick);
        player.Tap("スキップ");
        player.WaitFor(() => PellomaCommBase.I.Timeline.RawTick > tick, "the live");
    }

    static void WriteToMakers(Player player)
    {
        foreach (var words in (string[])["お問い合わせ", "えらんでください", "ご意見・ご感想"])
            player.Tap(words);
        // Each text goes into the first field that is still empty, so the address fills one and
        // the message the next. The order of the words has to match the order of the fields.
        foreach (var words in (string[])["hinata@example.jp", "ありがとう"])
            player.Type(SceneObject.FindAll<TextInput>().First(field => field.Value == ""), words);
        foreach (var words in (string[])["たしかめる", "送る", "OK"])
            player.Tap(words);
        player.WaitFor(() => SceneObject.FindAny<UIMenuContact>() is null, "the menu again");
    }

    /// <summary>Gives a gift in the first live, where it must stand on the stage afterwards.</summary>
    static void GiveGift(Player player)
    {
        player.WaitFor<UILiveFooter>();
        player.TapNamed("m_GiftButton");
        player.WaitFor<UILiveGiftSelectItem>();
        // The screen still comes.
        player.Step(30);
        player.Tap(SceneObject.FindAny<UILiveGiftSelectItem>()!.Object.GetInChildren<Button>()!);
        player.Tap("贈る");
        Throw(player);
        // The throw only starts an effect. The gift has arrived when the stage has a child whose
        // name begins with "Gift".
        player.WaitFor(
            () =>
                SceneObject.FindAny<InstrumentLocalCreater>() is { } stage
                && stage.Object.Children.ToArray().Any(child => child.Name.StartsWith("Gift")),
            "the gift on the stage"
        );
    }

    internal static void Throw(Player player)
    {
        // The pull waits for the gate to ask for input, as the gift is still on its way there
        // before. Two frames make the pull a quick flick.
        player.WaitFor(
            () => SceneObject.FindAny<LiveGiftThrowEffectGate>()?.Current == ThrowState.WaitInput,
            "the gift before its gate"
        );
        player.Pull(new Vector2(.5f, .3f), new Vector2(0, .4f), frames: 2);
    }
}
