/*
 * Plays cut-scenes through the real game with a Player that taps and waits. One test wraps each
 * cut-scene that needs no key in a talk of two lines, and checks that the second line follows both
 * after its end and after a skip. The other leaves the game during a cut-scene of the story and
 * comes back to it. Play and WaitForTalk belong together: the first starts the talk and the second
 * waits until it is gone.
 */
using Brevant;
using Brevant.EventOperations;
using LocalServers;
using LocalServers.Assets;
using LocalServers.Assets.Recipes.Stories;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Tests.Game.Story;

/// <summary>Cut-scenes in the middle of a talk.</summary>
[Collection("engine")]
public sealed class CutSceneTests : IDisposable
{
    /// <summary>
    /// Not readonly, because one test replaces it; Dispose ends the one that is held last.
    /// </summary>
    Player player = new();

    public void Dispose() => player.Dispose();

    /// <summary>All that wait for nobody, each with its seconds.</summary>
    static (string Name, float Seconds)[] All =>
        [
            .. from scene in new ContentFolder(ServerSettings.FindContent()).CutScenes
            where !scene.Table.Has("key") || scene.Table.Rows.All(row => row["key"] == "")
            select (scene.Name, scene.Table.Rows[^1].Fraction("at") + 4),
        ];

    [Fact]
    public void Each_comes_to_its_end_and_can_be_skipped_at_any_moment()
    {
        player.EnterRoom();
        // Parts of the length at which to skip, taken in turn: the first scene at once, the second
        // halfway, the third just before its end, the fourth at once again.
        float[] moments = [0, .5f, .96f];
        foreach (var (i, (name, seconds)) in All.Index())
        {
            Play(name);
            // The length is the last row's time plus 4 seconds. With a last row at 10 it is 14,
            // and the scene must still be playing at 13.
            player.Rest(seconds - 1);
            Assert.True(IsPlaying, $"{name} ends too early");
            WaitForTalk(name);

            Play(name);
            player.Rest(seconds * moments[i % moments.Length]);
            player.Tap("スキップ");
            player.Rest(2.5f);
            Assert.False(IsPlaying, $"{name} goes on after a skip");
            WaitForTalk(name);
        }
        player.AssertNoErrors();
    }

    static bool IsPlaying => SceneObject.FindAny<Quorix.Sequences.Director>() is { IsPlaying: true };

    void Play(string name)
    {
        var script = DataAsset.Parse<EventScript>(
            "",
            new StoryTrial(ServerSettings.FindContent()).Write(
                $"""
                scene 駅前 day
                  トコ left, フミ right

                フミ: いち
                SequenceStart {name}
                フミ: に
                """
            )
        );
        var manager = EventManager.CreateInstance(null);
        // The manager destroys its own object when the talk is over, and WaitForTalk takes that as
        // the sign of the end.
        manager
            .Load(script)
            .ObserveSuccess(context => manager.Run(context).ObserveComplete(() => manager.Object.Destroy()));
        player.WaitFor(() => IsPlaying, $"the beginning of {name}");
    }

    void WaitForTalk(string name)
    {
        player.WaitFor(() => player.Sees("に"), $"the talk after {name}");
        // Without this wait the next Play would begin while the old talk is still there.
        player.WaitFor(() => SceneObject.FindAny<EventManager>() is null, $"the end of the talk after {name}");
    }

    [Fact]
    public void Who_leaves_in_the_middle_of_one_finds_its_talk_again()
    {
        player.Dispose();
        player = new Player(part: 24);
        player.PassTitle();
        for (var visit = 0; visit < 2; visit++)
        {
            // The condition does the walking: it tries each button that may be in the way at every
            // look, since the way differs between the visits.
            player.WaitFor(
                () =>
                {
                    player.TryTap("はじめる");
                    player.TryTap("おでかけ");
                    player.EndGreeting();
                    return player.Sees("小さいから、小箱");
                },
                "the talk before it"
            );
            player.WaitFor(() => IsPlaying, "the cut-scene");
            player.Rest(3);
            // Only the first visit is broken off. The second must pass the same talk again and
            // reach the cut-scene.
            if (visit == 0)
                AppGameScene.ReturnTitle();
        }
        player.Tap("スキップ");
        player.WaitForTown();
        player.AssertNoErrors();
    }
}
