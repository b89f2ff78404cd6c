using Brevant;
using Brevant.Net;
using ServerQuests = global::LocalServers.Game.Quests;

namespace Tests.Game.Maps;

/// <summary>
/// The whole main story beside the walk, with the scripts that the players get, by somebody who has what his play brought him. It takes many minutes: STORY=0-26 plays the opening and these parts, else only some are played.
/// With JOURNEYS=write besides, he is kept at the beginning of each part, for `new Player(part: 14)`.
/// </summary>
public sealed class StoryWalkTests : PlayedTests
{
    static readonly int[] s_Parts =
    [
        .. (System.Environment.GetEnvironmentVariable("STORY") ?? "3-5").Split('-').Select(int.Parse),
    ];
    static readonly bool s_IsUsual = System.Environment.GetEnvironmentVariable("STORY") is null,
        s_IsKept = System.Environment.GetEnvironmentVariable("JOURNEYS") == "write";
    static int First => s_Parts[0];
    static int Last => s_Parts[^1];

    /// <summary>The last words of what ポトン says about the quests after the first one.</summary>
    const string AfterFirstQuest = "クエストに、順番はありません";
    bool hasHeardOfMore;
    bool isMapPulled;

    /// <summary>The banners of new quests that have been seen.</summary>
    readonly HashSet<string> banners = [];

    /// <summary>Screens that were compared already.</summary>
    readonly HashSet<Component> looked = [];

    readonly Follower follower;

    public StoryWalkTests()
        : base(isNew: First == 0, part: First) =>
        follower = new Follower(player) { Look = Look, Shoot = name => album.Shoot(player, name) };

    [Fact]
    public void The_story_leads_on_from_part_to_part()
    {
        if (First == 0)
            App.RoadTests.PlayOpening(player);
        else
            player.GoToTown();
        for (var part = Math.Max(First, 1); part <= Last; part++)
        {
            follower.Begin(part);
            if (s_IsKept)
                player.KeepJourney(part);
            var isFirstQuest = Map.EpisodeManager.MainEpisode!.ClearConditionType == ClearConditionType.ShowSignboard;
            follower.FinishPart();
            if (isFirstQuest)
                LearnOfMore();
        }
        if (s_IsKept && Last == player.Servers.Game.Master.Story.Length - 1)
        {
            follower.ComeAgain();
            follower.Begin(Last + 1);
            player.KeepJourney(Last + 1);
        }
        // The lesson about the radio, which comes last, doesn't point at a button each time.
        if (s_IsUsual)
            player.AssertText("story-lessons", () =>
                string.Join('\n', follower.Pointed.Where(button => !IsRadio(button))) + "\n"
            );
        player.AssertNoErrors();
    }

    static bool IsRadio(string button) => button.StartsWith("m_RadioButton");

    /// <summary>Sees what the follower is about to close.</summary>
    void Look()
    {
        Look<UIMapStoryClear>("story-clear");
        hasHeardOfMore |= player.Sees(AfterFirstQuest);
        banners.UnionWith(SceneObject.FindAll<UIMapNoticeQuestProgress>().Select(one => ScreenText.Read(one.Object)));
        if (
            !isMapPulled
            && Map.Exists()
            && Map.UIManager?.Peak is UIMapQuestDetail
            && Follower.IsActive<MapStateDestination>()
            && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartQuest)
        )
            PullMap();
    }

    /// <summary>Compares a screen, but only in the parts of the story that are always played.</summary>
    void Look<T>(string name)
        where T : Component
    {
        if (s_IsUsual && SceneObject.FindAny<T>() is { } screen && looked.Add(screen))
            player.AssertScreen<T>($"{name}-{looked.OfType<T>().Count()}");
    }

    /// <summary>Looks around on the folding map once ポトン has told of the quests after the first.</summary>
    void PullMap()
    {
        isMapPulled = true;
        player.GoBack(() => Map.UIManager.Peak is UIMapMiniMap, "the map without a card");
        // The way and a note about it are shown first.
        player.Rest(4);
        var camera = Map.CameraManager.MiniMapCamera.Transform;
        var before = camera.Position;
        player.Pull(new Vector2(.35f, .65f), new Vector2(.3f, 0), 20);
        Assert.NotEqual(before, camera.Position);
    }

    /// <summary>Learns what the town teaches after the first quest: quests of the prefecture, and the radio.</summary>
    void LearnOfMore()
    {
        player.WaitFor(
            () =>
            {
                // Some minutes on the road.
                if (follower.Pass() && Player.IsWalking)
                {
                    player.Servers.Game.Clock.Now += TimeSpan.FromSeconds(20);
                    Map.PlayerManager.Way.RequestMapSave(true, null, null, true);
                    player.Step(100);
                }
                // Either may come first.
                return hasHeardOfMore
                    && isMapPulled
                    && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.PlayRadio);
            },
            "the radio, and word of the other quests"
        );
        FinishMoreQuests();
    }

    /// <summary>Finishes the quests that every newcomer gets next: each has its banner and its thanks.</summary>
    void FinishMoreQuests()
    {
        const int store = 2,
            farther = 5;
        Finish(store, () => NetworkManager.I.Request(new FacilityEnterApi { Param = { FacilityId = 1 } }));
        Finish(farther, () =>
        {
            var here = Map.PlayerManager.PlayerPosToLatLng;
            var walk = new MapSaveApi { Param = { UserMovements = [new() { DistanceMoved = 600 }] } };
            (walk.Param.Latitude, walk.Param.Longitude) = (here.Lat, here.Lng);
            NetworkManager.I.Request(walk);
        });
        // The map may open once more, to show where others wait.
        player.WaitFor(
            () => follower.Pass() && Player.IsWalking && !Map.QuestManager.IsBeforeMiniMap,
            "the walk after them"
        );

        void Finish(int id, Action deed)
        {
            player.WaitFor(
                () =>
                    follower.Pass()
                    && Player.IsWalking
                    && UserManager.I.FindUserQuest(id)?.Status == QuestStatus.NotClear,
                $"quest {id}"
            );
            deed();
            player.WaitFor(
                () =>
                    follower.Pass()
                    && Player.IsWalking
                    && UserManager.I.FindUserQuest(id)?.Status == QuestStatus.Received,
                $"the thanks for quest {id}"
            );
            var title = ServerQuests.Rule(player.Call(), id).Quest.Title;
            player.WaitFor(
                () => follower.Pass() && banners.Any(banner => banner.Contains(title)),
                $"the banner of {title}"
            );
        }
    }
}
