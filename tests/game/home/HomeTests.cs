/*
 * Plays the game from the home outwards and back, the way a user would, with taps, keys and drags.
 * Each test starts a Player of its own, enters the room, prepares what it needs in the local
 * server's store or clock, and ends by asserting that no errors came up. A tap only begins
 * something, so nearly every one is followed by a wait for what it should bring. The collection
 * keeps these tests from running at the same time as others in it. Screens and Menu, at the end,
 * tell where the player stands.
 */
using Brevant;
using Brevant.Live;
using Brevant.Net;
using Brevant.UI;
using Desktop;
using LocalServers.Game;
using Quorix.SimpleEvent;

namespace Tests.Game.Home;

/// <summary>The ways out of the home and back.</summary>
[Collection("engine")]
public sealed class HomeTests
{
    [Fact]
    public void Whoever_changes_from_menu_to_menu_in_haste_comes_home()
    {
        using var player = new Player(part: 9);
        player.EnterRoom();
        // The pause runs through 8, 11, 14 and so on up to 29 frames, so the next tap falls into a
        // different moment of the closing menu in each round.
        for (var haste = 8; haste < 32; haste += 3)
        {
            player.Tap(Menu!);
            player.WaitFor(() => Screens.Peek() is UIMenu && !Screens.IsBusy, "the menu");
            player.Press(Key.Escape);
            player.Step(haste);
            // Within so few frames the button may not be reachable yet. The round counts either
            // way, as only the return to the home is required.
            player.TryTap("ライブ");
            player.Step(haste);
            player.GoBack(() => Screens.IsEmpty && Menu is not null, $"the home after {haste} frames");
        }
        player.AssertNoErrors();
    }

    /// <summary>There are more fans than the server sends at once.</summary>
    [Fact]
    public void A_ranking_goes_on_at_its_end_and_beside_it()
    {
        using var player = new Player();
        var server = player.Servers.Game;
        // The neighbours give more with each hour.
        server.Clock.StandAt(server.Clock.Now);
        for (var fan = 1; fan <= 110; fan++)
        {
            var guest = new User { Id = $"guest-{fan}", Name = $"客{fan}" };
            server.Store.Save(guest.Id, guest);
            // Fan 1 gets 19,999 points and fan 110 gets 19,890, so each fan's number is also the
            // expected rank.
            Fans.AddPoints(server.Store, guest.Id, 1, server.Clock.Now, 20_000 - fan);
        }
        player.EnterRoom();
        player.Follow("ランキング");
        var list = SceneObject.FindAny<UIFavoriteRanking>()!;
        Assert.Equal(100, Rows().Length);
        player.ReadToEnd(list.ScrollRect);
        // More than 110 rows means that the neighbours have been loaded behind the guests. The
        // next check would find a row that came twice or was left out where the two loads meet.
        player.WaitFor(() => Rows().Length > 110, "the others");
        Assert.Equal(Enumerable.Range(1, 110), Rows().Take(110).Select(row => int.Parse(row)));
        player.Step(60);
        player.ReadToEnd(list.ScrollRect);
        player.AssertScreen<UIFavoriteRanking>("home-ranking-end");

        // Sideways to the next performer, and back
        Swipe(-200);
        player.AssertReads<UIFavoriteRanking>("ルリ");
        player.AssertScreen<UIFavoriteRanking>("home-ranking-next");
        Swipe(200);
        player.AssertReads<UIFavoriteRanking>("ミカン", "客1");
        // The first swipe back returned to ミカン. This one goes on past her and comes out at the
        // other end, with the last performer.
        Swipe(200);
        player.WaitFor(() => !player.Sees("ミカン"), "the last performer");
        player.AssertScreen<UIFavoriteRanking>("home-ranking-last");
        player.GoBack(() => Screens.IsEmpty && Menu is not null, "the home");
        // It opens with whom he saw last.
        player.Follow("ランキング");
        // Uses the same picture name as before the list was closed, so the two views must look
        // alike.
        player.AssertScreen<UIFavoriteRanking>("home-ranking-last");
        player.GoBack(() => Screens.IsEmpty && Menu is not null, "the home again");

        // A server without a finished month says so.
        UIRankingInfo.RequestRankingPelloma("1", false, 1, 100, response =>
        {
            // The server's real answer is altered and handed to the screen's own handling, so the
            // server needs no state without a finished month.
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
        player.GoBack(() => Screens.IsEmpty && Menu is not null, "the home");
        player.AssertNoErrors();

        // Reads the first text of each row, which is its rank, from the scroll area as it is now.
        // Each call reads anew, so it can be used in a wait.
        string[] Rows() =>
            [
                .. list
                    .Object.GetAllInChildren<ScrollArea>()[0]
                    .Content!.Object.GetAllInChildren<UIFavoriteRankingItem>()
                    .Select(row => row.Object.GetAllInChildren<Text>()[0].Value),
            ];

        // A negative way drags to the left, towards the next performer. The frames before it let
        // an earlier movement come to rest.
        void Swipe(float way)
        {
            player.Step(60);
            player.Drag(list.ScrollRect.Box, new Vector2(way, 0), () => { });
        }
    }

    [Fact]
    public void Who_is_at_home_when_a_day_begins_gets_what_it_brings()
    {
        using var player = new Player(part: 12);
        player.EnterRoom();
        // The robot must have been heard before the clock jumps, so that the day changes while the
        // player is already settled at home.
        player.WaitFor(
            () => player.HasHeard(SoundId.SE.StoryTentativeRobotMotion1, SoundId.SE.StoryTentativeRobotMotion2),
            "a word of the robot"
        );
        // Whatever the hour was, the server's clock now stands at 00:01 of the next day. The game
        // is made to ask for the time, so that it needn't wait to learn of the new day.
        player.Servers.Game.Clock.Now = player.Servers.Game.Clock.Now.Date.AddDays(1).AddMinutes(1);
        TimeManager.I.RequestServerTime();
        player.WaitFor<UILoginBonus>();
        player.EndGreetings();
        player.AssertNoErrors();
    }

    [Fact]
    [Trait("Run", "quick")]
    public void A_present_is_received_once_and_remembered()
    {
        using var player = new Player();
        player.EnterRoom();
        var (server, user) = (player.Servers.Game, UserManager.I.UserData.Id);
        Send("ためしの小包", 70);
        Send("つぎの小包", 20);
        player.Tap(Menu!);
        // These steps share one list of presents and must keep their order: the first leaves the
        // present of 20 coins, which the second counts on.
        TakeOne();
        TakeThemByThePage();
        SeeWhatFitsIntoTheBag();
        ComeTooLate();
        player.AssertNoErrors();

        void TakeOne()
        {
            var before = UserManager.I.GetCoinAmount();
            player.Tap("プレゼント");
            player.WaitFor(() => player.Sees("ためしの小包"), "the present");
            player.Step(30);
            var row = RowOf("ためしの小包");
            Assert.True(Says(row, "70"), "nobody says how many coins it has");
            // The receipt gets a second of its own too, as the received presents are looked
            // through in a fixed order later.
            Tick();
            player.Tap(row.Object.GetInChildren<Button>()!);
            player.WaitFor(() => UserManager.I.GetCoinAmount() == before + 70, "the coins");
            player.AssertScreen<UIPresentBoxReceiveOnceDialog>("home-present");
            player.GoBack(() => Screens.Peek() is UIPresentBox && !Screens.IsBusy, "the presents again");
            player.WaitFor(() => !player.Sees("ためしの小包"), "a list without it");
            player.GoBack(IsAtMenu, "the menu");
            Assert.True(HasMark(), "nothing tells of the others");
        }

        void TakeThemByThePage()
        {
            for (var more = 0; more < 10; more++)
                Send("さいごの小包", 1);
            var before = UserManager.I.GetCoinAmount();
            player.Tap("プレゼント");
            foreach (var coins in (int[])[9, 30])
            {
                // Both sums count from before the first page. Nine presents of 1 make 9; the tenth
                // and the older one of 20 bring it to 30.
                Tick();
                player.Tap("このページをうけとる");
                player.WaitFor(() => UserManager.I.GetCoinAmount() >= before + coins, "the coins of a page");
                player.GoBack(() => Screens.Peek() is UIPresentBox && !Screens.IsBusy, "the presents again");
            }
            player.WaitFor(() => !player.Sees("小包"), "an empty list");
            player.AssertScreen<UIPresentBox>("home-presents-left");
            player.Tap("うけとったもの");
            player.AssertScreen<UIPresentBox>("home-presents-received");
            foreach (var words in (string[])["さいごの小包", "ためしの小包"])
            {
                player.TapNamed("next");
                player.WaitFor(() => player.Sees(words), "what he has received before that");
            }
            // Whichever way there is something to skip
            foreach (var words in (string[])["つぎの小包", "ためしの小包"])
            {
                // Jumps to one end of the received presents and then to the other, which the
                // oldest and a newer name must show.
                player.TapNamed("skip");
                player.WaitFor(() => player.Sees(words), "the list's other end");
            }
            // Presents that don't fit into the bag stay in the post.
            var waits = SceneObject.FindAny<UIPresentBox>()!.UserPresentList.Length > 0;
            player.GoBack(IsAtMenu, "the menu");
            // The menu has its mark exactly when something was left in the list.
            Assert.Equal(waits, HasMark());
        }

        void SeeWhatFitsIntoTheBag()
        {
            const int drops = 4000004;
            // Counts the free places: the default capacity, plus what a worn backpack adds, less
            // what is already carried. With 50, 10 and 12 that would be 48, so a present of 48 can
            // be taken and one of 49 can't.
            var room =
                Equipment.BackpackDefaultCapacity
                + (UserManager.I.GetCurrentEquipment(EquipmentType.Backpack)?.AdditionalCapacity ?? 0)
                - UserManager.I.CalcConsumeItemAmount(ConsumableItemType.Map);
            SendThing("ちょうど入る", CommonItem.Of(CommonItemType.ConsumableItem, drops, room));
            SendThing("ひとつ多い", CommonItem.Of(CommonItemType.ConsumableItem, drops, room + 1));
            player.Tap("プレゼント");
            foreach (var (words, fits) in ((string, bool)[])[("ちょうど入る", true), ("ひとつ多い", false)])
            {
                player.WaitFor(() => player.Sees(words), words);
                // A present that doesn't fit is still listed, but its button can't be pressed.
                Assert.Equal(fits, RowOf(words).Object.GetInChildren<Button>()!.Interactable);
            }
            player.GoBack(IsAtMenu, "the menu");
        }

        // Some wait for a few days only.
        void ComeTooLate()
        {
            // After one more day the first has run out and the second has one day left. The list
            // stays open across that change, so the expired present still has a row to tap and the
            // refusal can be seen.
            Send("きょうまで", 5, days: 1);
            Send("あしたまで", 7, days: 2);
            AskForTime();
            player.Tap("プレゼント");
            player.AssertReads<UIPresentBox>("あしたまで", "あと2日", "きょうまで", "あと1日");
            server.Clock.StandAt(server.Clock.Now.AddDays(1));
            AskForTime();
            var before = UserManager.I.GetCoinAmount();
            player.Tap(RowOf("きょうまで").Object.GetInChildren<Button>()!);
            player.WaitFor(() => player.Sees("期限がすぎてしまいました"), "word that it is too late");
            player.Tap("OK");
            player.WaitFor(() => !player.Sees("きょうまで"), "a list without it");
            player.AssertReads<UIPresentBox>("あしたまで", "あと1日");
            player.Tap("このページをうけとる");
            // An exact sum: the 5 coins of the expired present must not be among them.
            player.WaitFor(() => UserManager.I.GetCoinAmount() == before + 7, "the coins that came in time");
        }

        // Moving the server's clock doesn't tell the game. This asks for the time and waits for
        // the answer, so that what follows is judged by the new time.
        void AskForTime()
        {
            var isTold = false;
            TimeManager.I.RequestServerTime(() => isTold = true);
            player.WaitFor(() => isTold, "the servers' time");
        }

        void Send(string words, int amount, int? days = null) =>
            SendThing(words, CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, amount), days);

        void SendThing(string words, CommonItem thing, int? days = null)
        {
            Tick();
            Presents.Send(server.Store, user, server.Clock.Now, thing, words, days);
        }

        // Lets a second pass, so that each present has a time of its own within the same minute.
        void Tick() => server.Clock.StandAt(server.Clock.Now.AddSeconds(1));

        // Expects the row to be there, so callers first wait until its words are seen.
        static UIPresentBoxItem RowOf(string words) =>
            SceneObject.FindAll<UIPresentBoxItem>().Find(one => Says(one, words))!;

        static bool IsAtMenu() => Screens.Peek() is UIMenu && !Screens.IsBusy;

        // Goes from the label up to the badge around it and looks there for an image named Dot. It
        // works only while the label exists, that is, in the menu.
        static bool HasMark() =>
            SceneObject
                .FindAll<Text>()
                .Find(text => text.Value == "プレゼント")!
                .Object.GetInParents<UIBadge>()!
                .Object.GetAllInChildren<Image>()
                .Exists(image => image.Object.Name == "Dot");

        static bool Says(Component row, string words) =>
            row.Object.GetAllInChildren<Text>().Any(text => text.Value.Contains(words));
    }

    /// <summary>The reward of a page is collected on the page itself, or together with all others.</summary>
    [Fact]
    public void The_book_pays_each_page_once()
    {
        using var player = new Player(part: 19);
        player.EnterRoom();
        OpenBook();
        player.TapNamed("badge-dot");
        player.WaitFor<UIYellBookItemDetail>();
        player.Step(30);
        player.TapNamed("heart");
        var coins = UserManager.I.GetCoinAmount();
        player.Tap("うけとる");
        // The amount isn't fixed here; it is enough that the page has paid something.
        player.WaitFor(() => UserManager.I.GetCoinAmount() > coins, "a reward");
        player.AssertScreen<UIYellBookItemDetail>("home-book-paid");
        player.GoBack(() => Screens.Peek() is UIYellBook && !Screens.IsBusy, "the book");
        // The page just paid is done with, so this collects what the other pages still owe.
        player.Tap("ごほうびをうけとる");
        player.AssertScreen<UIPresentBoxReceiveAllDialog>("home-book-rewards");
        player.GoBack(() => Screens.Peek() is UIYellBook && !Screens.IsBusy, "the book again");
        player.AssertStays(() => ScreenText.Read(SceneObject.FindAny<UIYellBook>()!.Object), OpenBook);
        player.AssertNoErrors();

        // Begins with entering the room, so it can also serve as the way back to the book from
        // elsewhere, as the check that the book stays the same needs.
        void OpenBook()
        {
            player.EnterRoom();
            player.Tap(Menu!);
            player.Tap("ギフト図鑑");
            player.WaitFor(() => Screens.Peek() is UIYellBook && !Screens.IsBusy, "the book");
            player.Step(60);
        }
    }

    /// <summary>The form has other fields for each subject.</summary>
    [Fact]
    public void A_letter_to_the_makers_goes_as_it_was_shown_once_more()
    {
        using var player = new Player(part: 22);
        player.EnterRoom();
        player.Tap(Menu!);
        // Each entry has the ending for its pictures' names and the choices to make one after the
        // other. The first has a subject and a part of it, while a company has only the subject.
        foreach (
            var (name, subject) in ((string, string[])[])
                [
                    ("", ["ゲームのこと", "ライブを見るとき"]),
                    ("-report", ["こまった人の連絡", "名前や書きこみ"]),
                    ("-company", ["会社・お店の方"]),
                    ("-move", ["データの引き継ぎ"]),
                ]
        )
        {
            player.Tap("お問い合わせ");
            foreach (var choice in subject)
            {
                player.Tap("えらんでください");
                player.WaitFor<UIMenuContactPullDownMenu>();
                // The lists of choices are pictured for the first entry only: once with the
                // subjects, once with the parts.
                if (name == "")
                    player.AssertScreen<UIMenuContactPullDownMenu>(
                        $"home-contact-{(choice == subject[0] ? "subjects" : "parts")}"
                    );
                player.Tap(choice);
            }
            // Who left a row is told what is wrong with it, until he has mended it.
            Write("hinata@example", _ => " ");
            player.AssertScreen<UIMenuContact>($"home-contact-wrong{name}");
            // Each field is filled with the name of its own type, so a value in the wrong place
            // would show on the page that asks for confirmation.
            Write("hinata@example.jp", row => $"{row.Type}");
            // Nothing is thrown away unasked.
            player.Press(Key.Escape);
            player.WaitFor(() => player.Sees("書いた文は消えます。"), "the question whether he means it");
            player.Tap("いいえ");
            // After the mending no warning may be left, though each field was wrong a moment ago.
            Assert.DoesNotContain(SceneObject.FindAll<Text>(), text => text.Object.Name == "m_WarningObject");
            player.Tap("たしかめる");
            player.AssertScreen<UIMenuContactConfirm>($"home-contact{name}");
            player.Tap("送る");
            player.WaitFor(() => player.Sees("お問い合わせを送りました"), "word that it went");
            player.Tap("OK");
            player.WaitFor(() => Screens.Peek() is UIMenu && !Screens.IsBusy, "the menu");
        }
        player.AssertNoErrors();

        void Write(string address, Func<InputFieldSet, string> words)
        {
            // Goes by the rows that are there now, since they differ with the subject. Fields
            // whose type ends with MailAddress get the address, as other words wouldn't pass
            // there.
            foreach (var row in SceneObject.FindAll<InputFieldSet>())
                player.Type(
                    row.Object.GetInChildren<TextInput>()!,
                    $"{row.Type}".EndsWith("MailAddress") ? address : words(row)
                );
        }
    }

    [Fact]
    public void Important_news_has_a_dot_until_it_was_read_and_links_lead_on()
    {
        using var player = new Player(part: 15);
        player.EnterRoom();
        player.Follow("お知らせ 映像 遊ぶ機械をかえる人へ");
        // This picture must come before the tap on the news, because opening it is what takes its
        // dot away.
        player.AssertScreen<UIImportantNewsMenu>("home-important-unread");
        player.Tap("遊ぶ機械をかえる人へ");
        player.AssertScreen<UIImportantNewsMenuItemDetail>("home-important-page");
        player.GoBack(() => Screens.Peek() is UIImportantNewsMenu && !Screens.IsBusy, "the list");
        player.AssertScreen<UIImportantNewsMenu>("home-important-read");
        player.EndGreetings();
        player.Follow("お知らせ");
        player.AssertScreen<UINewsList>("home-news-read");
        player.Tap("郵便局からのお願い");
        player.WaitFor(() => Screens.Peek() is UINewsListItemDetail && !Screens.IsBusy, "the page");
        // A link is a stretch of words within a text and no control of its own, so it is touched
        // at a place on the screen.
        player.Touch(PlaceOfLink("出演者の紹介"));
        player.WaitFor(() => Device.Opened?.EndsWith("/web/") == true, "the page of the web");

        // Other things that a link can do.
        foreach (
            var (link, question) in ((string, string)[])
                [
                    ("title:", "タイトルにもどりますか"),
                    ("AppQuit:", "終了しますか"),
                    ("clearCache:", "ダウンロードしたデータを消"),
                ]
        )
        {
            UrlUtil.DoAction(link);
            player.AssertReads<UIDialog>(question);
            // Each question is only read and then left again, so neither the title nor the end of
            // the game is ever reached.
            player.GoBack(() => SceneObject.FindAny<UIDialog>() is null, "the page");
        }
        // What follows the colon goes to the clipboard as it is.
        UrlUtil.DoAction("copy:はこにわ");
        Assert.Equal("はこにわ", Device.Clipboard);
        // The game adds the user's id to the subject, and a new line with more after the body. The
        // address is unescaped before the comparison, and only its beginning is compared.
        UrlUtil.DoAction("mailto:post@example.jp?subject=手紙&body=こんにちは");
        Assert.StartsWith(
            $"mailto:post@example.jp?subject=手紙:{UserManager.I.UserData.Id}&body=こんにちは\n",
            Uri.UnescapeDataString(Device.Opened!)
        );

        // A film of the news leads back to them.
        player.EndGreetings();
        player.Follow("お知らせ 映像");
        player.Tap("はこにわへ、ようこそ");
        player.KeepsTime = true;
        player.WaitFor(() => player.Sees("机の上の小さな日本"), "the film");
        player.KeepsTime = false;
        player.TapNamed("m_ExitButton");
        player.Tap("はい");
        player.WaitFor(() => Player.IsIn<MyRoomScene>() && Screens.Peek() is UINewsList, "the news");
        player.AssertNoErrors();

        // Tries a grid of 100 by 100 places and returns the first that hits a link, as a fraction
        // of the screen. Column 25 in row 40 is (0.25, 0.40), which on a screen of 1000 by 2000 is
        // tested at (250, 800). First throws when no place hits, so a link must be larger than the
        // gaps of the grid.
        static Vector2 PlaceOfLink(string words)
        {
            var text = SceneObject.FindAll<Text>().Find(text => text.Value.Contains(words))!;
            const int steps = 100;
            return (
                from row in Enumerable.Range(0, steps)
                from column in Enumerable.Range(0, steps)
                let place = new Vector2(column, row) / steps
                where text.LinkAt(place * new Vector2(Screen.Width, Screen.Height)) is not null
                select place
            ).First();
        }
    }

    [Fact]
    public void Who_has_rung_the_bell_of_a_live_is_called_when_it_begins()
    {
        using var player = new Player(part: 21);
        player.EnterRoom();
        // Both bells are rung beforehand, so that the second live can call him after the first
        // call was put off.
        foreach (var live in (string[])["じゃあねのうた", "雨の日だけのライブ"])
        {
            player.Follow($"ライブ {live}");
            player.TapNamed("m_NoticeToggle");
            player.WaitFor(() => SceneObject.FindByName("m_OnRoot") is not null, "the bell rung");
            player.EndGreetings();
        }
        // Five seconds past the quarter hour the live has just begun. The later jump to 12:30:05
        // does the same for the second one.
        player.Servers.Game.Clock.Now = player.Servers.Game.Clock.Now.Date + new TimeSpan(12, 15, 5);
        player.AssertScreen<UILiveShow>("home-on-air");
        player.Tap("あとで");
        player.WaitFor(() => SceneObject.FindAny<UILiveShow>() is null, "the home alone");
        // Gives a repeated call 300 frames to appear before its absence is checked.
        player.Step(300);
        Assert.Null(SceneObject.FindAny<UILiveShow>());
        // Nor is he told again when he comes back within the same live.
        player.LeaveToTitle();
        player.Tap("はい");
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        player.EnterRoom();
        player.Step(300);
        Assert.Null(SceneObject.FindAny<UILiveShow>());
        player.Servers.Game.Clock.Now = player.Servers.Game.Clock.Now.Date + new TimeSpan(12, 30, 5);
        player.AssertReads<UILiveShow>("雨の日だけのライブ");
        player.Tap("見る");
        player.WaitFor(Player.IsIn<LiveScene>, "the live");

        // A look at the room of somebody who watches too leads back into it.
        player.TapNamed("star");
        player.WaitFor<UILivePointInfo>();
        player.Tap("ランキング");
        player.WaitFor<UILivePointRankingItem>();
        player.Step(60);
        // Whoever stands in the first row found will do, since only the way into a room and back
        // matters.
        player.Tap(SceneObject.FindAny<UILivePointRankingItem>()!.Object.GetInChildren<Control>()!);
        player.WaitFor<UIProfileDialog>();
        player.Step(60);
        player.Tap("おへや");
        player.Tap("はい");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the room");
        player.GoBack(Player.IsIn<LiveScene>, "the live again");
        // The profile from which he left must be open again, not just the live.
        player.WaitFor<UIProfileDialog>();
        player.AssertNoErrors();
    }

    [Fact]
    public void A_letter_is_told_as_soon_as_it_arrives_and_when_he_comes_back_to_the_window()
    {
        using var player = new Player();
        player.EnterRoom();
        // The letter is dated 0.3 seconds ahead of the server's clock, so it arrives while he is
        // already at home.
        Letters.Write(player.Call(), 2, Letters.OnBirthday, player.Servers.Game.Clock.Now.AddSeconds(.3));
        player.AssertReads<UIAGiftMessageNotice>("ルリ");
        // Whoever looks away meanwhile has it before him once.
        player.Rest(20);
        LookAway();
        player.Step(30);
        player.Tap("あとで");
        // One tap must be enough. Had coming back to the window queued the same letter again, a
        // notice would still be showing.
        player.WaitFor(() => !OutGameUIManager.I.IsShowingNoticeUI, "the home alone");

        // So is another one of the same day. One that arrives while the gate to his room closes is read there.
        Letters.Write(player.Call(), 1, Letters.FirstTen);
        player.Rest(20);
        player.Tap("おへや");
        // There is no wait after the tap on おへや, so he looks away while the change to the room is
        // under way.
        LookAway();
        // The home and his room are the same scene, so only its edit state tells that he has
        // arrived.
        player.WaitFor(() => ((MyRoomScene)AppGameSceneManager.Instance!.GetCurrentScene()!).IsEditState(), "the room");
        player.AssertReads<UIAGiftMessageNotice>("ミカン");
        player.AssertNoErrors();

        // Plays the two signals of leaving and coming back, with one frame between them in which
        // the game can take note of the first.
        void LookAway()
        {
            AppEventManager.I.OnSuspended(true);
            player.Step();
            AppEventManager.I.OnSuspended(false);
        }
    }

    [Fact]
    public void Who_tells_others_of_a_live_has_the_words_on_the_clipboard()
    {
        using var player = new Player(part: 16);
        player.EnterRoom();
        player.Follow("ライブ 雨の日だけのライブ");
        player.TapNamed("share");
        player.WaitFor(() => player.Sees("ことばは、コピーしてあります。"), "word of it");
        // The words hold the title of the live, so they also show that the right one was shared.
        Assert.Equal("「雨の日だけのライブ」を見にいこう！", Device.Clipboard);
        player.Tap("OK");
        player.AssertNoErrors();
    }

    static UIGameStacker Screens => OutGameUIManager.I.UIStacker;

    /// <summary>
    /// Null while the button is missing or something lies over it, so tests also use it to see
    /// whether the home can be reached again.
    /// </summary>
    static Control? Menu =>
        SceneObject.FindAll<Control>().Find(control => control.Object.Name == "Menu" && Reach.CanPress(control));
}
