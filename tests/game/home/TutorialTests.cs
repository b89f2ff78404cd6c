/*
 * Plays the lessons that the home gives when something has opened, and what the player can do once
 * they are over. Each test prepares the state at the server, through `Forget` and `Store.Save`,
 * and then acts on the screen. `OpenLives` has to run before `PassTitle`, so that the welcome is
 * due when the player arrives. Where it matters which lives are on, the server's clock is made to
 * stand still.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.Home;

[Collection("engine")]
public class TutorialTests
{
    [Fact]
    public void What_has_opened_is_explained_once_and_then_the_home_is_the_players()
    {
        using var player = new Player();
        var store = player.Servers.Game.Store;
        OpenLives(player);

        player.PassTitle();
        player.WaitFor(() => player.Sees("おうちは、駅の"), "ポトン's welcome");
        // Who closes the game now gets it again.
        Assert.False(store.Find<User>(player.Id)!.IsEndDividedTutorial(DividedTutorialFlag.OpenLive));
        player.Touch(new Vector2(0.5f, 0.9f));
        player.Tap("スキップ");
        player.WaitFor(() => SceneObject.FindAny<UIEventControl>() is null, "the end of it");
        player.EndGreetings();

        // The screen can be done with the lesson before the server has stored its end, so the
        // store is asked until it has.
        player.WaitFor(
            () => store.Find<User>(player.Id)!.IsEndDividedTutorial(DividedTutorialFlag.OpenLive),
            "the lesson's end on the server"
        );
        // His room opens later in the story. No live ends meanwhile.
        player.Servers.Game.Clock.StandAt(player.Servers.Game.Clock.Now);
        player.AssertScreen<UIHome>("home-new");
        player.Tap("おへや");
        player.WaitFor<UIHomeMyRoomLockedToast>();
        // Another screen comes over those words, and outlives them.
        player.Step(60);
        player.TapNamed("Menu");
        player.WaitFor(() => OutGameUIManager.I.UIStacker.Peek() is UIMenu, "the menu");
        // The toast is to run out during these steps. If its end closed whatever lies on top, the
        // menu would go instead.
        player.Step(180);
        Assert.True(OutGameUIManager.I.UIStacker.Peek() is UIMenu, "the menu was closed");
        player.GoBack(() => OutGameUIManager.I.UIStacker.IsEmpty, "the home without them");
        // Those words are no obstacle on the way to the lives.
        player.Tap("おへや");
        // The toast must be up before the next tap, or nothing would be in the way of it.
        player.WaitFor<UIHomeMyRoomLockedToast>();
        player.Tap("ライブ");
        player.WaitFor<UILiveMenu>();
        player.GoBack(() => OutGameUIManager.I.UIStacker.IsEmpty, "the home without the lives");

        // Whoever hasn't come far in the story is told where it goes on: a whole bouquet is given in a live.
        foreach (
            var (place, episode) in ((string, UserMainEpisode)[])
                [
                    ("town", new UserMainEpisode { MainEpisodeId = 2 }),
                    ("live", new UserMainEpisode { MainEpisodeId = 1, Cleared = true }),
                ]
        )
        {
            // Cleared in each round, so that the second doesn't depend on what the first left
            // behind. The state changes at the server while the game runs, hence the way back over
            // the title.
            player.Forget(DividedTutorialFlag.ClearEpisodeChapter1);
            store.Save(player.Id, episode);
            AppGameScene.ReturnTitle();
            player.WaitFor(() => player.Sees("はじめる"), "the title");
            player.EnterRoom();
            player.AssertScreen<UIHome>($"home-next-{place}");
        }
        player.AssertNoErrors();
    }

    /// <summary>Two stories follow one another then.</summary>
    [Fact]
    public void Who_comes_home_when_nothing_is_on_air_has_his_buttons_too()
    {
        using var player = new Player();
        OpenLives(player);
        var server = player.Servers.Game;
        // Tries the 1440 minutes of the server's present day from midnight on, minute 90 being
        // 01:30, and stops the clock at the first with no live on air. `First` throws if there is
        // none.
        server.Clock.StandAt(
            Enumerable
                .Range(0, 24 * 60)
                .Select(minute => server.Clock.Now.Date.AddMinutes(minute))
                .First(at => !server.Programme.Coming(at).Any(live => live.IsOnAired))
        );

        player.PassTitle();
        foreach (var words in (string[])["おうちは、駅の", "ステージもお昼ね"])
        {
            // Waiting for each story's own words keeps the second skip from falling on the first
            // story.
            player.WaitFor(() => player.Sees(words), words);
            player.Touch(new Vector2(0.5f, 0.9f));
            player.Tap("スキップ");
        }
        player.WaitFor(() => SceneObject.FindAny<UIEventControl>() is null, "the end of it");
        player.EndGreetings();
        player.Tap("ライブ");
        player.WaitFor(() => player.Sees("アーカイブ"), "the lives");
        player.AssertNoErrors();
    }

    [Fact]
    public void The_lesson_about_the_lives_is_given_among_them_however_impatient_the_player_is()
    {
        using var player = new Player();
        player.EnterRoom();
        var user = UserManager.I.UserData;
        // Minus binds tighter than the shift, so flags count from 1: a flag of value 3 has bit 2,
        // the mask 4. The game's own user is changed and then saved, so that game and server
        // agree.
        user.DividedTutorialFlag &= ~(1L << (int)DividedTutorialFlag.FirstShowLiveList - 1);
        player.Servers.Game.Store.Save(user.Id, user);

        player.Tap("ライブ");
        // Follows at once, with no wait for the lives, so that the second tap can fall into the
        // change of screens; lesson and live menu must come all the same.
        player.TryTap("おへや");
        player.WaitFor(() => player.Sees("アーカイブに"), "the lesson");
        player.WaitFor<UILiveMenu>();
        player.AssertNoErrors();
    }

    /// <summary>The lives have just opened for him.</summary>
    static void OpenLives(Player player)
    {
        player.Forget(DividedTutorialFlag.OpenLive);
        player.Servers.Game.Store.Save(player.Id, new UserMainEpisode { MainEpisodeId = 2 });
    }
}
