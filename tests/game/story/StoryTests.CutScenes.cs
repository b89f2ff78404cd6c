/*
 * Plays cut-scenes inside talks with a real player and checks that each runs to its end, can be
 * skipped, and is found again after a return to the title. The first test wraps each name from
 * CutScenes in a small talk, so that the lines before and after it show where the talk stands. The
 * second one sets the story's part on the server and in the save data, then enters by the title.
 * Both tell a running cut-scene by IsCutScene and end with AssertNoErrors.
 */
using Brevant;
using Brevant.Net;
using LocalServers;
using LocalServers.Assets;

namespace Tests.Game.Story;

public sealed partial class StoryTests
{
    /// <summary>All cut-scenes that wait for nobody, each with its seconds.</summary>
    static (string Name, float Seconds)[] CutScenes =>
        [
            .. from scene in new ContentFolder(ServerSettings.FindContent()).CutScenes
            where !scene.Table.Has("key") || scene.Table.Rows.All(row => row["key"] == "")
            select (scene.Name, scene.Table.Rows[^1].Fraction("at") + 4),
        ];

    /// <summary>
    /// Two kinds of director can play one. The first kind counts only while it plays, the second as
    /// long as it exists.
    /// </summary>
    static bool IsCutScene =>
        SceneObject.FindAny<Quorix.Sequences.Director>() is { IsPlaying: true }
        || SceneObject.FindAny<Brevant.Sequence.SequenceDirector>() is not null;

    /// <summary>
    /// An asset that fails comes first, then each cut-scene twice: once to its natural end, once
    /// with a skip.
    /// </summary>
    [Fact]
    public void Each_cut_scene_in_a_talk_comes_to_its_end_and_can_be_skipped_at_any_moment()
    {
        // One that doesn't arrive is left out.
        player.MakeTrouble("""{ "path": "/vq/assets/a/sequence/story/allpoint", "status": 500 }""");
        Tell("AllPoint");
        player.WaitFor(
            () =>
            {
                // A question may come up about the failed load. It is turned down whenever it is
                // there, and the talk has to reach its second line regardless.
                player.TryTap("いいえ");
                return player.Sees("に");
            },
            "the talk without it"
        );
        GoOn("AllPoint");
        Assert.False(Fade.IsOut());
        player.MakeTrouble("");
        // The errors of the provoked failure are taken out here, ahead of the check at the end.
        player.TakeErrors();

        // Each scene is skipped at one of these shares of its length, in turn. A scene of 14
        // seconds is skipped at 0, 7 or 13.44 seconds, depending on its index.
        float[] moments = [0, .5f, .96f];
        foreach (var (i, (name, seconds)) in CutScenes.Index())
        {
            Begin(name);
            // One second before the reckoned end it must still play: with a last row at 10 the
            // length is 14, and this rests for 13.
            player.Rest(seconds - 1);
            Assert.True(IsCutScene, $"{name} ends too early");
            player.WaitFor(Fade.IsOut, $"the cover over the end of {name}");
            Assert.True(IsCutScene, $"{name} is gone before the cover closes over it");
            GoOn(name);

            Begin(name);
            player.Rest(seconds * moments[i % moments.Length]);
            player.Tap("スキップ");
            player.Rest(1);
            Assert.False(IsCutScene, $"{name} goes on after a skip");
            GoOn(name);
        }
        player.AssertNoErrors();

        void Tell(string name) =>
            Play(
                $"""
                scene 駅前 day
                  トコ left, フミ right

                フミ: いち
                SequenceStart {name}
                フミ: に
                """
            );

        void Begin(string name)
        {
            Tell(name);
            player.WaitFor(() => IsCutScene, $"the beginning of {name}");
        }

        void GoOn(string name)
        {
            player.WaitFor(() => player.Sees("に"), $"the talk after {name}");
            player.WaitFor(() => SceneObject.FindAny<UIEventControl>() is null, $"the end of the talk after {name}");
        }
    }

    /// <summary>
    /// Three ways back into a talk: after leaving during its cut-scene, after missing it in an
    /// earlier part, and after a quest.
    /// </summary>
    [Fact]
    public void Who_leaves_in_the_middle_of_a_cut_scene_finds_its_talk_again()
    {
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, part: 24);
        for (var visit = 0; visit < 2; visit++)
        {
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
            player.WaitFor(() => IsCutScene, "the cut-scene");
            player.Rest(3);
            // Only the first visit breaks off. The second has to meet the same line and cut-scene
            // again, and ends it by a skip.
            if (visit == 0)
                AppGameScene.ReturnTitle();
        }
        player.Tap("スキップ");
        player.WaitForTown();

        // He has missed the last talk of an earlier part, and hears it before the town is there.
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, part: 5);
        SaveData.I.Map.SetStory(new MainEpisode { EpisodeNum = 4, Order = 1 });
        SaveData.I.Map.SetStoryProgress(1);
        AppGameScene.ReturnTitle();
        player.WaitFor(
            () =>
            {
                player.TryTap("はじめる");
                player.TryTap("おでかけ");
                player.EndGreeting();
                return IsCutScene;
            },
            "the cut-scene in the missed talk"
        );
        player.Tap("スキップ");
        player.WaitForTown();

        // The third part's last talk follows the quest to which it led.
        const string lastTalk = "足音が、止まりませんでした";
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, part: 4);
        SaveData.I.Map.SetStory(new MainEpisode { EpisodeNum = 3, Order = 1 });
        var map = SceneObject.FindAny<MapManager>()!;
        var quest = new UserQuest { QuestId = map.QuestManager.TutorialQuestId };
        // Sends the event of the completed quest directly, so the quest itself needn't be played.
        map.Dispatcher.Dispatch(
            MapCommonEventManager.ReceiveEvent.PlayEvent,
            new MapCommonEventManager.EventParam(
                quest.GetEventAssetName((int)MapQuestManager.QuestEvent.CompleteAfterResult)
            )
        );
        player.WaitFor(() => player.Sees(lastTalk), "the last talk");
        AppGameScene.ReturnTitle();
        // The title has to be there first, or the line still on the screen could pass for the one
        // heard again.
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        player.WaitFor(
            () =>
            {
                player.TryTap("はじめる");
                player.TryTap("おでかけ");
                player.EndGreeting();
                return player.Sees(lastTalk);
            },
            "the last talk again"
        );
        player.AssertNoErrors();
    }
}
