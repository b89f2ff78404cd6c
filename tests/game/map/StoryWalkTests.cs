using Brevant;
using Brevant.Net;
using Desktop;
using ServerCall = global::LocalServers.Game.Call;
using ServerQuests = global::LocalServers.Game.Quests;
using ServerStory = global::LocalServers.Game.Story;

namespace Tests.Game.Maps;

/// <summary>
/// The whole main story beside the walk, with the scripts that the players get, by somebody who has what his play brought him. It takes many minutes: STORY=0-26 plays the opening and these parts, else only some are played.
/// With JOURNEYS=write besides, he is kept at the beginning of each part, for `new Player(part: 14)`.
/// </summary>
public sealed class StoryWalkTests() : PlayedTests(isNew: First == 0, part: First)
{
    const int MostFights = 30,
        CalmFrames = 90;

    static readonly int[] s_Parts =
    [
        .. (System.Environment.GetEnvironmentVariable("STORY") ?? "3-5").Split('-').Select(int.Parse),
    ];
    static readonly bool s_IsUsual = System.Environment.GetEnvironmentVariable("STORY") is null,
        s_IsKept = System.Environment.GetEnvironmentVariable("JOURNEYS") == "write";
    static int First => s_Parts[0];
    static int Last => s_Parts[^1];

    /// <summary>Buttons that lead on.</summary>
    static readonly string[] s_Answers =
    [
        "つぎへ",
        "うけとる",
        "やったね",
        "OK",
        "とじる",
        "おでかけ",
        "この町で",
        // What can be worn waits in the garage.
        "あとで",
    ];

    static string User => UserManager.I.UserData.Id;

    /// <summary>The last words of what ポトン says about the quests after the first one.</summary>
    const string AfterFirstQuest = "クエストに、順番はありません";
    bool hasHeardOfMore,
        hasPulledMap;

    /// <summary>The banners of new quests that have been seen.</summary>
    readonly HashSet<string> banners = [];

    /// <summary>Screens that were compared already, and the buttons at which lessons pointed.</summary>
    readonly HashSet<Component> looked = [];
    readonly List<string> pointed = [];

    static MapShootingManager Battle => Map.ShootingManager;
    static MapEnemyManager Enemies => Map.EntityManager.EnemyManager;

    ServerCall Call() => new(player.Servers.Game, User, new ResponseBase());

    [Fact]
    public void The_story_leads_on_from_part_to_part()
    {
        if (First == 0)
            App.RoadTests.PlayOpening(player);
        else
            player.GoToTown();
        for (var part = Math.Max(First, 1); part <= Last; part++)
        {
            Begin(part);
            if (s_IsKept)
                player.KeepJourney(part);
            Play(Map.EpisodeManager.MainEpisode!);
            player.WaitFor(() => Pass() && ServerStory.IsOver(Call(), part), $"the end of part {part}");
            if (ServerStory.LeadsToLive(Call()))
                GiveGift();
        }
        // What comes after the last one waits for another visit.
        if (s_IsKept && Last == player.Servers.Game.Master.Story.Length - 1)
        {
            AppGameScene.ReturnTitle();
            player.WaitFor(() => player.Sees("はじめる"), "the title");
            player.PassTitle();
            ComeHome();
            Begin(Last + 1);
            player.KeepJourney(Last + 1);
        }
        // The lesson about the radio, which comes last, doesn't point at a button each time.
        if (s_IsUsual)
            player.AssertText("story-lessons", () =>
                string.Join('\n', pointed.Where(button => !IsRadio(button))) + "\n"
            );
        player.AssertNoErrors();
    }

    /// <summary>Waits for the walk of this part, until nobody has anything to say any more. A lesson that was skipped leaves the folding map open.</summary>
    void Begin(int part)
    {
        var calm = 0;
        player.WaitFor(
            () =>
            {
                player.TryTap("許可");
                Pass();
                var isTold = SceneObject.FindAny<UIEventControl>() is not null;
                if (!isTold && player.Sees("歩いた日本"))
                    player.Press(Key.Escape);
                var isThere = IsWalking && Map.EpisodeManager.MainEpisode?.MainEpisodeId == part;
                calm = isThere && !isTold ? calm + 1 : 0;
                return calm > CalmFrames;
            },
            $"the walk of part {part}"
        );
    }

    static bool IsWalking => IsActive<MapStateMainDefault>();

    static bool IsActive<T>()
        where T : MapState =>
        Player.IsIn<MapScene>()
        && AppGameSceneManager.Instance!.GetCurrentScene() is MapScene map
        && map.StateManager!.FindActive<T>() is not null;

    /// <summary>Closes all that the town has to say: what was won, the bond that grew, quests on the folding map.</summary>
    bool Pass()
    {
        Look<UIMapStoryClear>("story-clear");
        Look<UIStoryKizuna>("story-bond");
        Look<UIMapEpisodeDialog>("story-way");
        hasHeardOfMore |= player.Sees(AfterFirstQuest);
        banners.UnionWith(SceneObject.FindAll<UIMapNoticeQuestProgress>().Select(one => ScreenText.Read(one.Object)));
        if (!IsTaughtMap)
            player.SkipStory();
        if (SceneObject.FindByName("m_FocusButton")?.Get<Button>() is { } focused && Reach.CanPress(focused))
        {
            var below = ButtonBelow(focused);
            if (pointed.LastOrDefault() != below)
                pointed.Add(below);
            player.Tap(focused);
        }
        foreach (var word in s_Answers)
            player.TryTap(word);
        // A question of the story. He takes the first answer.
        if (SceneObject.FindAny<UIEventDialog>()?.Object.GetAllInChildren<Button>().Find(Reach.CanPress) is { } answer)
            player.Tap(answer);
        // The story has something to send.
        if (player.Sees("上にはじいて"))
            player.Pull(new Vector2(.5f, .3f), new Vector2(0, .4f), frames: 2);
        if (
            !hasPulledMap
            && Map.Exists()
            && Map.UIManager?.Peak is UIMapQuestDetail
            && IsActive<MapStateDestination>()
            && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartQuest)
        )
            PullMap();
        if (
            Map.Exists()
            && Map.UIManager?.Stacker is { IsBusy: false }
            && (
                Map.UIManager.Peak is UIMapQuestDetail or UIMapRadioMain or UIMapEpisodeDialog
                // The first quest's lesson needs the map.
                || IsActive<MapStateDestination>() && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartQuest)
            )
        )
            player.Press(Key.Escape);
        return true;
    }

    /// <summary>Looks around on the folding map once ポトン has told of the other quests.</summary>
    void PullMap()
    {
        hasPulledMap = true;
        player.GoBack(() => Map.UIManager.Peak is UIMapMiniMap, "the map without a card");
        player.Step(60);
        var camera = Map.CameraManager.MiniMapCamera.Transform;
        var before = camera.Position;
        player.Pull(new Vector2(.35f, .65f), new Vector2(.3f, 0), 20);
        Assert.NotEqual(before, camera.Position);
    }

    /// <summary>The lessons about the folding map point at its buttons. A skip would end them before.</summary>
    static bool IsTaughtMap =>
        Map.Exists()
        && Map.QuestManager.Exists()
        && Map.EpisodeManager.MainEpisode?.ClearConditionType == ClearConditionType.ShowSignboard
        && !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartQuest);

    /// <summary>Compares a screen, but only in the parts of the story that are always played.</summary>
    void Look<T>(string name)
        where T : Component
    {
        if (s_IsUsual && SceneObject.FindAny<T>() is { } screen && looked.Add(screen))
            player.AssertScreen<T>($"{name}-{looked.OfType<T>().Count()}");
    }

    /// <summary>The button that a lesson points at: its shade has a button of its own over the free place.</summary>
    static string ButtonBelow(Button focused)
    {
        var place = Reach.PlaceOf(focused.Box);
        var below = SceneObject
            .FindAll<Button>()
            .Where(button => button != focused)
            .MinBy(button => Vector2.Distance(Reach.PlaceOf(button.Box), place))!;
        return $"{below.Object.Name} {ScreenText.Read(below.Object)}".Trim();
    }

    static bool IsRadio(string button) => button.StartsWith("m_RadioButton");

    void Play(MainEpisode episode)
    {
        switch (episode.ClearConditionType)
        {
            case ClearConditionType.ShowSignboard:
                ReadSign(Map.EpisodeManager.UserMainEpisode!.DestinationSignboard);
                FinishFirstQuest();
                break;
            case ClearConditionType.ArriveAtDestination:
                Meet(Map.EpisodeManager.UserMainEpisode!);
                break;
            case ClearConditionType.DefeatBoss:
                // After a defeat he fights again.
                for (var fights = 0; !ServerStory.IsOver(Call(), episode.MainEpisodeId); fights++)
                {
                    Assert.InRange(fights, 0, MostFights);
                    Meet(Map.EpisodeManager.UserMainEpisode!);
                    player.WaitFor(() => Pass() && Battle.CurrentStatus.IsPlaying, "the battle");
                    Win();
                    player.WaitFor(
                        () => Pass() && (IsWalking || ServerStory.IsOver(Call(), episode.MainEpisodeId)),
                        "the battle's end"
                    );
                }
                break;
            case ClearConditionType.CompleteGiftItemByFishing:
                Fish(episode.MainEpisodeId);
                break;
            default:
                for (var fights = 0; !ServerStory.IsOver(Call(), episode.MainEpisodeId); fights++)
                {
                    Assert.InRange(fights, 0, MostFights);
                    FightNearest();
                    // The last victory may lead home.
                    player.WaitFor(
                        () => Pass() && (IsWalking || ServerStory.IsOver(Call(), episode.MainEpisodeId)),
                        "the battle's end"
                    );
                }
                break;
        }
    }

    /// <summary>Gives the gift in the first live that he sees.</summary>
    void GiveGift()
    {
        ComeHome();
        Live.VisitTests.Enter(player, "WelcomeMikan ToyBox HurryDance ToyBox HurryDance ToyBox");
        Learn(DividedTutorialFlag.LiveView);
        player.TapNamed("m_GiftButton");
        Learn(DividedTutorialFlag.HowToUseGiftItem);
        player.Tap("ステージへ");
        App.RoadTests.Throw(player);
        player.WaitFor(() => !ServerStory.LeadsToLive(Call()), "thanks for the gift");
        player.KeepsTime = false;
        AppGameScene.ReturnTitle();
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        player.PassTitle();
        ComeHome();
        player.GoToTown();

        // A lesson goes on wherever he touches.
        void Learn(DividedTutorialFlag lesson) =>
            player.WaitFor(
                () =>
                {
                    player.Touch(new Vector2(.5f, .05f));
                    player.TryTap("はい");
                    return UserManager.I.IsEndDividedTutorial(lesson);
                },
                $"the end of the lesson {lesson}"
            );
    }

    /// <summary>Goes home, and waits until nobody there has anything to say any more.</summary>
    void ComeHome()
    {
        var calm = 0;
        player.WaitFor(
            () =>
            {
                if (!Player.IsIn<MyRoomScene>())
                    return !Pass();
                player.SkipStory();
                player.TryTap("まだ、わからない");
                player.EndGreeting();
                calm = Home.HomeLook.IsAlone ? calm + 1 : 0;
                return calm > CalmFrames;
            },
            "the home"
        );
    }

    /// <summary>Walks to somebody who waits at the end of the way.</summary>
    void Meet(UserMainEpisode way)
    {
        if (way.DestinationNamedArea is { } dungeon && Dungeoneer.Inside is null)
            GoIn(dungeon.NamedAreaCommonId);
        MapPelloma? waiting = null;
        player.WaitFor(
            () => Pass() && (waiting = SceneObject.FindAny<MapPelloma>()) is not null,
            "somebody at the end of the way"
        );
        if (Dungeoneer.Inside is null)
        {
            GoNear(way.DestinationLatitude, way.DestinationLongitude);
            player.WaitFor(() => IsNear(waiting!, 40), "the end of the way");
        }
        player.Step(60);
        album.Shoot(player, $"part-{way.MainEpisodeId}-goal");
        if (Map.EpisodeManager.MainEpisode!.EpisodeNum == MainEpisode.NoDestinationEpisodeNum)
            Greet(waiting!.Object.GetAllInChildren<MapPellomaChara>());
        else
            WalkTo(waiting!.Transform.Position);
    }

    /// <summary>Before the last live each of them wants to be met.</summary>
    void Greet(IEnumerable<MapPellomaChara> people)
    {
        foreach (var one in people.ToArray())
        {
            player.WaitFor(() => Pass() && IsWalking, "the walk");
            Map.PlayerManager.SetPlayerPosition(one.Transform.Position + new Vector3(1, 0, 0), false, true);
            player.Step(30);
        }
    }

    /// <summary>Enters the story's own dungeon.</summary>
    void GoIn(string id)
    {
        var way = Map.EpisodeManager.UserMainEpisode!;
        GoNear(way.DestinationLatitude, way.DestinationLongitude);
        MapDungeon? entrance = null;
        player.WaitFor(
            () =>
                Pass()
                && (
                    entrance = SceneObject.FindAll<MapDungeon>().FirstOrDefault(one => one.Data.NamedAreaCommonId == id)
                )
                    is not null,
            "the story's dungeon"
        );
        player.Step(200);
        album.Shoot(player, $"part-{way.MainEpisodeId}-entrance");
        Dungeoneer.Enter(player, entrance!, () => Pass());
    }

    /// <summary>With the rod that his first fish brings, until what he has caught is whole.</summary>
    void Fish(int part)
    {
        var way = Map.EpisodeManager.UserMainEpisode!;
        player.JumpTo(new LatLng(way.DestinationLatitude, way.DestinationLongitude));
        for (var fish = 0; !ServerStory.IsOver(Call(), part); fish++)
        {
            Assert.InRange(fish, 0, MostFights);
            player.WaitFor(
                () =>
                {
                    if (player.Sees("使う"))
                        player.TryTap("使う");
                    else if (player.Sees("竹のつりざお"))
                        player.TryTap("竹のつりざお");
                    else if (Pass() && IsWalking && Map.FishingManager.CanFishing)
                        player.TryTap("つり");
                    player.Step(30);
                    return player.Sees("なげる");
                },
                "the robot with its rod"
            );
            player.WaitFor(
                () =>
                {
                    player.TryTap("OK");
                    player.TryTap("なげる");
                    return player.Sees("きた！");
                },
                "a bite"
            );
            player.Tap("ひく");
            player.WaitFor(() => Battle.CurrentStatus.IsPlaying, "the battle");
            Win();
            player.WaitFor(
                () => Pass() && (IsWalking || player.Sees("なげる") || ServerStory.IsOver(Call(), part)),
                "the battle's end"
            );
        }
    }

    void ReadSign(Signboard sign)
    {
        GoNear(sign.Latitude, sign.Longitude);
        MapSignboard? board = null;
        player.WaitFor(
            () => (board = SceneObject.FindAll<MapSignboard>().FirstOrDefault(board => IsNear(board, 40))) is not null,
            "the sign"
        );
        player.Step(60);
        WalkTo(board!.Transform.Position);
    }

    /// <summary>Finishes the sign's quest, and all that the town teaches after it: quests of the prefecture, and the radio.</summary>
    void FinishFirstQuest()
    {
        Quest? quest = null;
        player.WaitFor(
            () =>
                Pass()
                && IsWalking
                && (quest = ServerQuests.For(Call(), ServerQuests.First(Call()))).Status == QuestStatus.NotClear,
            "the first quest"
        );
        player.WaitFor(
            () => Pass() && IsWalking && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartQuest),
            "the end of the lesson"
        );
        GoNear(quest!.Latitude, quest.Longitude);
        MapDungeon? dungeon = null;
        player.WaitFor(
            () =>
                Pass()
                && (
                    dungeon = SceneObject
                        .FindAll<MapDungeon>()
                        .FirstOrDefault(found => found.Data.LocationSourceType == LocationSourceType.QuestNamedArea)
                )
                    is not null,
            "the quest's dungeon"
        );
        player.Step(200);
        Dungeoneer.Enter(player, dungeon!, () => Pass());
        for (MapEnemy? boss = null; boss?.IsCleared != true; )
        {
            player.WaitFor(
                () =>
                    Pass()
                    && IsWalking
                    && (boss = Enemies.AllEnemies.Values.FirstOrDefault(enemy => enemy.SpawnLocation.QuestId > 0))
                        is not null,
                "the quest's BOSS"
            );
            player.Step(200);
            WalkTo(boss!.Pos);
            player.WaitFor(() => Battle.CurrentStatus.IsPlaying, "the battle");
            Win();
        }
        player.WaitFor(
            () =>
            {
                // Some minutes on the road.
                if (Pass() && IsWalking)
                {
                    player.Servers.Game.Clock.Now += TimeSpan.FromSeconds(20);
                    Map.PlayerManager.Way.RequestMapSave(true, null, null, true);
                    player.Step(100);
                }
                // Either may come first.
                return hasHeardOfMore
                    && hasPulledMap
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
        player.WaitFor(() => Pass() && IsWalking && !Map.QuestManager.IsBeforeMiniMap, "the walk after them");

        void Finish(int id, Action deed)
        {
            player.WaitFor(
                () => Pass() && IsWalking && UserManager.I.FindUserQuest(id)?.Status == QuestStatus.NotClear,
                $"quest {id}"
            );
            deed();
            player.WaitFor(
                () => Pass() && IsWalking && UserManager.I.FindUserQuest(id)?.Status == QuestStatus.Received,
                $"the thanks for quest {id}"
            );
            var title = ServerQuests.Rule(Call(), id).Quest.Title;
            player.WaitFor(() => Pass() && banners.Any(banner => banner.Contains(title)), $"the banner of {title}");
        }
    }

    static bool IsNear(Component thing, float away) =>
        Vector3.Distance(thing.Transform.Position, Map.PlayerManager.PlayerPos) < away;

    void GoNear(double latitude, double longitude) => player.JumpTo(new LatLng(latitude + 0.0003, longitude));

    void WalkTo(Vector3 place)
    {
        Map.PlayerManager.SetPlayerPosition(place + new Vector3(9, 0, 0), false, true);
        if (IsWalking)
            Enemies.LoadEntity(Map.PlayerManager.PlayerPos);
        player.Step(30);
        Map.PlayerManager.SetPlayerPosition(place + new Vector3(0.5f, 0, 0), false, true);
    }

    void FightNearest()
    {
        player.WaitFor(() => Pass() && IsWalking, "the walk");
        if (Enemies.GetNearlyEnemy(Map.PlayerManager.PlayerPos) is { } enemy)
        {
            WalkTo(enemy.Pos);
            for (var frames = 0; frames < 400 && !Battle.CurrentStatus.IsPlaying; frames += 10)
                player.Step(10);
            if (Battle.CurrentStatus.IsPlaying)
            {
                Win();
                return;
            }
        }
        // Nobody is left here, or something else was in the way: there are others.
        var here = Map.PlayerManager.PlayerPosToLatLng;
        GoNear(here.Lat + 0.003, here.Lng);
        player.WaitFor(() => Pass() && IsWalking && Enemies.AllEnemies.Count > 0, "more enemies");
        player.Step(200);
    }

    /// <summary>Fights until the battle is won, aiming well.</summary>
    void Win()
    {
        const int mostShots = 300;
        for (var shots = 0; Battle.CurrentStatus.IsPlaying; shots++)
        {
            Assert.InRange(shots, 0, mostShots);
            // Who hits nothing is told what to aim at.
            player.TryTap("OK");
            Fight.Shoot(player);
            player.Step(25);
            // The servers' time isn't that of the frames.
            player.Servers.Game.Clock.Now += TimeSpan.FromSeconds(2);
        }
    }
}
