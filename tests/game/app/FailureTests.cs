/*
 * Makes the local servers refuse, garble or drop chosen requests and checks which words the player
 * reads and where he ends up: in the running game, at the title, or before a screen that stops
 * him. Every test starts its own Player, sets the trouble through it and then polls with WaitFor,
 * since answers and scene changes come some frames later. Where the same path must succeed
 * afterwards, the trouble is lifted first or runs out by its "times". StartTwice and Answers hold
 * the steps that several tests share.
 */
using Brevant;
using Brevant.Net;
using Tests.Game.Live;

namespace Tests.Game.App;

/// <summary>What the player sees when a request fails, and where the way out leads.</summary>
[Collection("engine")]
public class FailureTests
{
    /// <summary>
    /// A row holds what differs in the trouble, the words expected, the button that closes the
    /// dialog, and whether that button leads back to the title. If it does, the player must be able
    /// to enter again; if not, the next request must be answered in the session that goes on.
    /// </summary>
    [Fact]
    public void Every_failure_has_its_dialog_and_a_way_on()
    {
        using var player = new Player();
        player.EnterRoom();
        foreach (
            var (trouble, words, button, returns) in ((string, string, string, bool)[])
                [
                    ("\"status\": 401", "102103", "OK", true),
                    ("\"status\": 500", "102103", "OK", true),
                    ("\"garbled\": true", "102103", "OK", true),
                    ("\"status\": 429, \"times\": 6", "102103", "OK", true),
                    ("\"error\": 2", "町は元気です。", "OK", true),
                    ("\"error\": 1", "町は元気です。", "OK", false),
                    ("\"error\": 1000", "町は元気です。", "更新する", false),
                ]
        )
        {
            // Doubled braces stand for literal ones, so the first row gives {"path":
            // "/api/tos/licence", "status": 401}. The row with 429 needs six refusals, because
            // five in a row are still hidden from the player, as a test below shows.
            player.MakeTrouble($"{{\"path\": \"/api/tos/licence\", {trouble}}}");
            NetworkManager.I.Request(new TosLicenceApi());
            player.WaitFor(() => player.Sees(words), $"{words} after {trouble}");
            // The trouble ends only when the dialog is up, so the request has surely failed by
            // then, and before the way on, because Answers asks the same path and would otherwise
            // wait in vain.
            player.MakeTrouble("");
            if (button == "更新する")
                player.AssertScreen<UIForceUpdate>("home-update");
            player.Tap(button);
            // Several rows in turn expect the same words, so a dialog that was still closing would
            // pass for the next row's.
            player.WaitFor(() => !player.Sees(words), "the end of the dialog");
            if (!returns)
                Answers(player);
            else
            {
                player.Tap("はじめる");
                player.WaitFor(Player.IsIn<MyRoomScene>, "the room");
            }
        }
    }

    [Fact]
    public void A_title_without_a_server_tries_again_when_the_player_starts()
    {
        using var player = new Player();
        player.EnterRoom();
        // The servers go before the return, so the title has to come up without them. They are
        // back before the tap, and that one tap must be enough to get in.
        player.StopServers();
        AppGameScene.ReturnTitle();
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        player.ReturnServers();
        player.Tap("はじめる");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the room");
    }

    /// <summary>The title asks the server from time to time, and opens by itself.</summary>
    [Fact]
    public void A_title_that_leads_nowhere_says_why()
    {
        using var player = new Player(isNew: true);
        foreach (
            var (state, words, screen) in ((string, string, string)[])
                [
                    ("notStarted", "まもなく開幕", "home-title-early"),
                    ("registrationStopped", "いま、町は満員です", "home-title-full"),
                ]
        )
        {
            // The state changes while the title is already standing. The test doesn't ask for it,
            // so the new words can only come with one of the title's own questions.
            player.MakeServiceState(state);
            player.WaitFor(() => player.Sees(words), words);
            player.AssertScreen<UITitleMain>(screen);
            player.Tap("メニュー");
            player.WaitFor<UITitleInformationMenu>();
            player.GoBack(() => SceneObject.FindAny<UITitleInformationMenu>() is null, "the title");
            player.AssertScreen<UITitleMain>(screen);
            WaitForQuestion();
        }
        player.Tap("公式サイト");
        Assert.EndsWith("/web/", Device.Opened);
        player.MakeServiceState(null);
        player.WaitFor(() => player.Sees("はじめる"), "the way in");

        // An advised update, unlike a forced one, can be declined: after "いいえ" the same title must
        // still let the player start.
        player.MakeServiceState("recommendUpdate");
        AppGameScene.ReturnTitle();
        player.AssertReads<UIDialog>("新しい町ができました", "いいえ", "はい");
        player.Tap("いいえ");
        player.Tap("はじめる");
        player.WaitFor<UIRegisterTerm>();
        player.AssertNoErrors();

        // The question comes every five minutes, most of which pass quickly here.
        void WaitForQuestion()
        {
            // Stops twenty seconds short of the 300, so that the caller has set the next state
            // before the title asks again.
            var soon = Clock.RealTime + 280;
            // With half a second to a frame, 280 seconds take about 560 frames instead of 16,800
            // at 1/60. The usual length has to be restored afterwards, as the later waits of the
            // test use it too.
            player.WaitingFrame = .5f;
            player.WaitFor(() => Clock.RealTime > soon, "five minutes");
            player.WaitingFrame = 1f / 60;
        }
    }

    [Fact]
    public void Whoever_is_refused_the_login_can_start_again()
    {
        // He enters the room once beforehand, so the refused start is that of a player who already
        // has an account.
        using var player = new Player();
        player.EnterRoom();
        AppGameScene.ReturnTitle();
        StartTwice(player, refused: "/api/user/top");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the room");
    }

    [Fact]
    public void Whoever_is_refused_the_terms_can_start_again()
    {
        using var player = new Player(isNew: true);
        StartTwice(player, refused: "/api/tos/terms");
        player.WaitFor<UIRegisterTerm>();
    }

    /// <summary>The first time a request of the start is refused.</summary>
    static void StartTwice(Player player, string refused)
    {
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        // Set only when the title stands, so that it meets the request which the tap causes. With
        // "times" at 1 the second tap gets through without the trouble being lifted. In this
        // string the double braces are the hole and the single ones are literal.
        player.MakeTrouble($$"""{"path": "{{refused}}", "error": 1, "times": 1}""");
        player.Tap("はじめる");
        player.WaitFor(() => player.Sees("町は元気です。"), "the reason");
        player.Tap("OK");
        player.Tap("はじめる");
    }

    /// <summary>The game's start waits for the assets, with all input blocked except for the alert's.</summary>
    [Fact]
    public void Assets_that_never_come_right_lead_back_to_the_title()
    {
        using var player = new Player(isNew: true);
        player.MakeTrouble("""{"path": "/vq/assets/a/shaders", "garbled": true}""");
        player.WaitFor(() => player.Sees("321321"), "the alert");
        // The assets have to come right before the tap, because the new start needs them again.
        player.MakeTrouble("");
        player.Tap("OK");
        player.Tap("はじめる");
        player.WaitFor<UIRegisterTerm>();
    }

    [Fact]
    public void Few_refusals_for_too_many_requests_stay_unseen()
    {
        using var player = new Player();
        player.EnterRoom();

        // Five refusals are the most that stay hidden here; the row with six in the first test
        // ends in a dialog. The request must still succeed by itself, without a tap.
        player.MakeTrouble("""{"path": "/api/tos/licence", "status": 429, "times": 5}""");
        Answers(player);
    }

    [Fact]
    public void Whoever_is_refused_the_town_a_live_or_a_profile_stays_at_home()
    {
        using var player = new Player();
        player.EnterRoom();
        player.MakeTrouble("""{"path": "/api/map/init", "error": 4}""");
        player.Tap("おでかけ");
        player.WaitFor(() => player.Sees("町は元気です。"), "the server's reason");
        Assert.True(Player.IsIn<MyRoomScene>());
        player.Tap("OK");

        player.MakeTrouble("""{"path": "/api/live/join", "error": 4}""");
        // The visit counts as arrived when the refusal is read, since the live itself is never
        // reached.
        VisitTests.Enter(player, "ToyBox", isThere: () => player.Sees("町は元気です。"));
        player.Tap("OK");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the home");
        player.EndGreetings();

        // His room isn't blurred either.
        player.MakeTrouble("""{"path": "/api/profile/show", "error": 1}""");
        player.Tap("ひなた");
        player.WaitFor(() => player.Sees("町は元気です。"), "the server's reason");
        player.Tap("OK");
        player.EndGreetings();
        // Opening another screen proves that the room still takes touches after the refused
        // profile.
        player.Tap("ランキング");
        player.WaitFor<UIFavoriteRanking>();
    }

    [Fact]
    public void A_server_that_comes_back_answers_what_was_asked_while_it_was_away()
    {
        using var player = new Player();
        player.EnterRoom();

        player.StopServers();
        var isAnswered = false;
        // This one request is sent once and never repeated by the test, so its OnSuccess can only
        // run if "はい" sends it again.
        NetworkManager.I.Request(new TosLicenceApi { OnSuccess = _ => isAnswered = true });
        player.WaitFor(() => player.Sees("102102"), "the question");
        player.ReturnServers();
        player.Tap("はい");
        player.WaitFor(() => isAnswered, "the answer");
        Assert.True(AppGameSceneManager.Instance!.IsCurrentScene<MyRoomScene>());

        // If he doesn't want to try again, he comes back to the title.
        player.StopServers();
        NetworkManager.I.Request(new TosLicenceApi());
        player.WaitFor(() => player.Sees("102102"), "the question again");
        player.ReturnServers();
        player.Tap("いいえ");
        player.Tap("OK");
        player.WaitFor(() => player.Sees("はじめる"), "the title");
    }

    static void Answers(Player player)
    {
        var isAnswered = false;
        // The callback runs during the frames that WaitFor lets pass. If the request fails, the
        // flag stays false and the wait fails with it.
        NetworkManager.I.Request(new TosLicenceApi { OnSuccess = _ => isAnswered = true });
        player.WaitFor(() => isAnswered, "an answer");
    }
}
