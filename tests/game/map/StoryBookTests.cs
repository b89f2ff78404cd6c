/*
 * Opens stories again from the book and checks that the player gets back to where he was. The
 * first test replays a main story and tries a locked one with AssertLocked, the second follows the
 * lock of a small story, and the third replays the beginning with its cut-scenes. All of them skip
 * on in a wait until the object EpisodeEventManager is gone, so each has to make sure first that
 * the story has begun.
 */
using Brevant;
using Brevant.Net;
using Desktop;

namespace Tests.Game.Maps;

/// <summary>What a player has lived through can be seen again.</summary>
public sealed class StoryBookTests : PlayedTests
{
    [Fact]
    public void A_story_is_seen_again_and_leads_back_to_the_book()
    {
        player.GoToTown();
        player.Follow("#m_PauseButton お話");
        player.Tap("オオマチボウケ");
        player.AssertScreen<UIMapEpisodeDetail>("town-episode");
        // Without the button the story begins by itself after a while.
        player.WaitFor(
            () =>
            {
                player.TryTap("もう一度見る");
                return SceneObject.FindAny<UIEventControl>() is not null;
            },
            "the story"
        );
        player.Step(120);
        album.Shoot(player, "again");
        // Collects the different story bars seen in all rounds. A second one would mean that
        // another scene was started after the first, which Single refuses.
        HashSet<UIEventControl> scenes = [];
        player.WaitFor(
            () =>
            {
                if (SceneObject.FindAny<UIEventControl>() is { } bar)
                    scenes.Add(bar);
                player.SkipStory();
                return SceneObject.FindByName("EpisodeEventManager") is null;
            },
            "the end of the story"
        );
        Assert.Single(scenes);
        player.AssertReads<UIMapEpisodeDetail>("オオマチボウケ", "もう一度見る");
        player.GoBack(() => Map.UIManager.Peak is UIMissionStoryMenu, "the book");
        AssertLocked("さいごのお話のあとで、読めます。");
        player.GoBack(() => Map.UIManager.Peak is UIMapMain, "the walk");
        player.AssertNoErrors();
    }

    /// <summary>The lock of a small story opens when the player sees it for the first time after he has heard it.</summary>
    [Fact]
    public void A_small_story_stands_in_the_album_of_who_has_told_it()
    {
        const int phoneCall = 17;
        player.GoToTown();
        // The server is told that this story was heard, without playing it. That has to happen
        // before the book is opened, which then shows its title.
        NetworkManager.I.Request(new SideEpisodeEndApi { Param = { SideEpisodeId = phoneCall } });
        player.Follow("#m_PauseButton お話 ルリ編");
        player.WaitFor(() => player.Sees("？？？"), "a story that nobody has heard");
        player.Step(60);
        player.Tap("？？？");
        player.WaitFor(() => player.Sees("このお話は、まだ始まっていません。"), "why it can't be read");
        player.Tap("OK");
        player.Step(60);
        player.Tap("ミカン編");
        player.WaitFor(() => player.Sees("切れない電話"), "the story");
        player.WaitFor(Opens, "the lock that opens");
        // Others keep theirs.
        player.Tap("ルリ編");
        // Checked right after the change of page: a lock that opens here would belong to a story
        // he hasn't heard.
        Assert.False(Opens());
        player.Tap("ミカン編");
        player.Step(60);
        player.AssertScreen<UIMissionStoryMenu>("town-tale");
        player.Tap("切れない電話");
        player.Tap("もう一度見る");
        player.WaitFor(() => player.Sees("せーの、で切るよ"), "the story itself");
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                return SceneObject.FindByName("EpisodeEventManager") is null;
            },
            "its end"
        );
        player.GoBack(() => Map.UIManager.Peak is UIMapMain, "the walk");
        player.AssertNoErrors();

        // A page counts as opening while it holds an animation's receiver. One such page among
        // those shown is enough.
        static bool Opens() =>
            SceneObject
                .FindAll<UIMissionStoryMenuSideItem>()
                .Exists(page => page.Object.GetInChildren<AnimEventReceiver>() is not null);
    }

    /// <summary>How it all began has cut-scenes, which hide the town's buttons.</summary>
    [Fact]
    public void Who_sees_the_first_evening_again_can_walk_on_afterwards()
    {
        player.GoToTown();
        Map.Dispatcher.Dispatch(UIMapEpisodeDetail.Event.PlayOtherEpisode, new OtherEpisode { EpisodeNum = 1 });
        var scenes = 0;
        player.WaitFor(
            () =>
            {
                // This counts rounds in which a cut-scene was seen, not scenes. Only more than
                // zero matters: before the story begins its manager is missing too, and the wait
                // would otherwise end at once.
                scenes += SceneObject.FindAny<UISequence>() is null ? 0 : 1;
                player.TryTap("スキップ");
                player.SkipStory();
                return scenes > 0 && SceneObject.FindByName("EpisodeEventManager") is null;
            },
            "the end of the story"
        );
        player.WaitForTown();
        Assert.True(player.Sees("km/h"));
        // Seeing the button isn't enough, as something could still lie over it; it has to be
        // possible to press it.
        Assert.True(Reach.CanPress(SceneObject.FindByName("m_MiniMapButton")!.Get<Button>()!));
        player.AssertNoErrors();
    }

    /// <summary>The last page says why.</summary>
    void AssertLocked(string why)
    {
        // Picks the lowest row, and in it the page furthest to the right. Rounding keeps tiny
        // differences within a row from deciding: pages at (10, 5.2) and (40, 4.9) both get row 5,
        // and the smaller of -10 and -40 chooses the second.
        var page = SceneObject
            .FindAll<UIMissionStoryMenuItem>()
            .MinBy(page => (MathF.Round(page.Transform.Position.Y), -page.Transform.Position.X))!;
        // The last page may be outside the visible part, so the list is scrolled to its end before
        // the tap.
        player.ReadToEnd(page.Object.GetInParents<ScrollArea>()!);
        player.Step(60);
        player.Tap(page.Object.GetInChildren<Button>()!);
        player.WaitFor(() => player.Sees(why), why);
        player.Step(30);
        player.Tap("OK");
        // The message has to be gone before the caller goes back, or going back would only meet
        // the message.
        player.WaitFor(() => !player.Sees(why), "the book again");
        player.Step(30);
    }
}
