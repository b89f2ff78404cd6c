using Brevant;
using Brevant.Net;
using Desktop;
using LocalServers.Game;
using ServerCall = global::LocalServers.Game.Call;
using ServerQuests = global::LocalServers.Game.Quests;
using ServerStory = global::LocalServers.Game.Story;

namespace Tests.Game.Maps;

/// <summary>
/// Somebody who knows the story and wants to go on. He closes what is open, does what the part asks for, and goes where the card and the arrow lead.
/// To save time he jumps along the arrow, but never farther than one walks.
/// </summary>
sealed partial class Follower(Player player)
{
    const int MostFights = 30,
        CalmFrames = 90;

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

    /// <summary>Looks at what is on the screen, before he closes it.</summary>
    public Action? Look { get; init; }

    /// <summary>He lets stories play to their end, instead of skipping them.</summary>
    public bool Reads { get; set; }

    /// <summary>Takes a picture with this name.</summary>
    public Action<string>? Shoot { get; init; }

    /// <summary>Hears what he does.</summary>
    public Action<string>? Tell { get; init; }

    /// <summary>The buttons at which lessons pointed.</summary>
    public List<string> Pointed { get; } = [];

    static MapManager Map => SceneObject.FindAny<MapManager>()!;
    static MapShootingManager Battle => Map.ShootingManager;
    static MapEnemyManager Enemies => Map.EntityManager.EnemyManager;
    static UserMainEpisode Way => Map.EpisodeManager.UserMainEpisode!;

    ServerCall Call() => player.Call();

    bool IsOver(int part) => ServerStory.IsOver(Call(), part);

    /// <summary>Plays the part in which he is to its end, until the story can go on.</summary>
    public void FinishPart()
    {
        var episode = Map.EpisodeManager.MainEpisode!;
        var part = episode.MainEpisodeId;
        Play(episode);
        if (episode.IsAfterStory)
            return;
        player.WaitFor(() => Pass() && IsOver(part), $"the end of part {part}");
        if (ServerStory.LeadsToLive(Call()))
            GiveGift();
    }

    /// <summary>Begins the game anew. What comes after the last part waits for another visit.</summary>
    public void ComeAgain()
    {
        AppGameScene.ReturnTitle();
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        player.PassTitle();
        ComeHome();
    }

    /// <summary>Waits for the walk of this part, or of the next if it ends on the way, until nobody has anything to say any more. A lesson that was skipped leaves the folding map open.</summary>
    public void Begin(int part)
    {
        var calm = 0;
        player.WaitFor(
            () =>
            {
                player.TryTap("許可");
                player.EndGreeting();
                Pass();
                var isTold = SceneObject.FindAny<UIEventControl>() is not null;
                if (!isTold && player.Sees("歩いた日本"))
                    player.Press(Key.Escape);
                var isThere =
                    Player.IsWalking
                    && Map.EpisodeManager.MainEpisode is { IsNewStatus: false } now
                    && now.MainEpisodeId >= part;
                calm = isThere && !isTold ? calm + 1 : 0;
                return calm > CalmFrames;
            },
            $"the walk of part {part}"
        );
    }

    public static bool IsActive<T>()
        where T : MapState =>
        Player.IsIn<MapScene>()
        && AppGameSceneManager.Instance!.GetCurrentScene() is MapScene map
        && map.StateManager!.FindActive<T>() is not null;

    /// <summary>Closes all that the town has to say: what was won, the bond that grew, quests on the folding map.</summary>
    public bool Pass()
    {
        Look?.Invoke();
        if (Reads)
            player.TurnStoryPage();
        else if (!IsTaughtMap)
            player.SkipStory();
        if (SceneObject.FindByName("m_FocusButton")?.Get<Button>() is { } focused && Reach.CanPress(focused))
        {
            var below = ButtonBelow(focused);
            if (Pointed.LastOrDefault() != below)
                Pointed.Add(below);
            player.Tap(focused);
        }
        foreach (var word in s_Answers)
            player.TryTap(word);
        // A tired robot rests for ten minutes.
        if (player.Sees("テントでひと休み"))
            player.StayAway(TimeSpan.FromMinutes(10));
        player.AnswerStory();
        // The story has something to send.
        if (player.Sees("上にはじいて"))
            player.Pull(new Vector2(.5f, .3f), new Vector2(0, .4f), frames: 2);
        // A sign on the way tells news.
        if (SceneObject.FindAny<UINewsListItemDetail>() is not null)
            player.Press(Key.Escape);
        if (
            Map.Exists()
            && Map.UIManager?.Stacker is { IsBusy: false }
            && (
                Map.UIManager.Peak is UIMapQuestDetail or UIMapEpisodeDialog or UIMapRadioMain
                // Lessons need the map.
                || IsActive<MapStateDestination>() && SceneObject.FindAny<UIEventControl>() is null
            )
        )
            player.Press(Key.Escape);
        return true;
    }

    /// <summary>The lessons about the folding map point at its buttons. A skip would end them before.</summary>
    static bool IsTaughtMap =>
        Map.Exists()
        && Map.QuestManager.Exists()
        && Map.EpisodeManager.MainEpisode?.ClearConditionType == ClearConditionType.ShowSignboard
        && !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartQuest);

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

    void Play(MainEpisode episode)
    {
        var part = episode.MainEpisodeId;
        switch (episode.ClearConditionType)
        {
            case ClearConditionType.ShowSignboard:
                if (!IsOver(part))
                    ReadSign(Way.DestinationSignboard);
                FinishFirstQuest();
                break;
            case ClearConditionType.ArriveAtDestination:
                Meet(part);
                break;
            case ClearConditionType.DefeatBoss:
                FightUntilOver(part, () =>
                {
                    Meet(part);
                    player.WaitFor(() => Pass() && Battle.CurrentStatus.IsPlaying, "the battle");
                    Win();
                });
                break;
            case ClearConditionType.CompleteGiftItemByFishing:
                Fish(part);
                break;
            case ClearConditionType.WorldAfterClear:
                MeetOfToday(part);
                break;
            default:
                FightUntilOver(part, FightNearest);
                break;
        }
    }

    /// <summary>Fights until the part is over, since he may lose. The last victory may lead home.</summary>
    void FightUntilOver(int part, Action fight)
    {
        for (var fights = 0; !IsOver(part); fights++)
        {
            Assert.InRange(fights, 0, MostFights);
            fight();
            // After a fish he holds the rod again.
            player.WaitFor(
                () => Pass() && (Player.IsWalking || player.Sees("なげる") || IsOver(part)),
                "the battle's end"
            );
        }
    }

    /// <summary>Gives the gift in the first live that he sees.</summary>
    void GiveGift()
    {
        ComeHome();
        // Who enters a live in a test presses no OK on refusals.
        player.MakeTrouble("");
        Live.VisitTests.Enter(player, "WelcomeMikan ToyBox HurryDance ToyBox HurryDance ToyBox");
        Learn(DividedTutorialFlag.LiveView);
        player.TapNamed("m_GiftButton");
        Learn(DividedTutorialFlag.HowToUseGiftItem);
        player.Tap("ステージへ");
        App.RoadTests.Throw(player);
        player.WaitFor(() => !ServerStory.LeadsToLive(Call()), "thanks for the gift");
        player.KeepsTime = false;
        ComeAgain();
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
                if (Player.IsIn<MapScene>())
                {
                    // The story leads home by itself, but not whoever has left it on the way.
                    calm = Pass() && Player.IsWalking ? calm + 1 : 0;
                    if (calm > CalmFrames)
                    {
                        calm = 0;
                        player.Press(Key.Escape);
                    }
                    return false;
                }
                Look?.Invoke();
                player.SkipStory();
                player.TryTap("まだ、わからない");
                player.TryTap("OK");
                player.EndGreeting();
                calm = Home.HomeLook.IsAlone ? calm + 1 : 0;
                return calm > CalmFrames;
            },
            "the home"
        );
    }

    /// <summary>Walks to somebody who waits at the end of the way. Who gets off a train beside him has met him.</summary>
    void Meet(int part)
    {
        if (Way.DestinationNamedArea is { } dungeon && Dungeoneer.Inside is null)
            GoIn(dungeon.NamedAreaCommonId);
        if (Dungeoneer.Inside is null)
            GoToGoal();
        MapPelloma? waiting = null;
        player.WaitFor(
            () =>
                Pass()
                && (
                    IsOver(part)
                    || (waiting = SceneObject.FindAny<MapPelloma>()) is not null
                        && (Dungeoneer.Inside is not null || IsNear(waiting, Near))
                ),
            "somebody at the end of the way"
        );
        if (IsOver(part))
            return;
        player.Step(60);
        Shoot?.Invoke($"part-{Way.MainEpisodeId}-goal");
        if (IsFarewell)
            Greet(waiting!.Object.GetAllInChildren<MapPellomaChara>());
        else
            Touch(() => waiting, () => IsOver(part));
    }

    /// <summary>Walks up to somebody until a battle begins, or until this holds. A sign beside him, say, may come first.</summary>
    void Touch(Func<Component?> waiting, Func<bool> isMet)
    {
        var calm = CalmFrames;
        player.WaitFor(
            () =>
            {
                calm = Pass() && Player.IsWalking ? calm + 1 : 0;
                if (calm > CalmFrames && waiting() is var one && one.Exists())
                {
                    WalkTo(one.Transform.Position);
                    calm = 0;
                }
                return isMet() || SceneObject.FindAny<MapShootingManager>() is { CurrentStatus.IsPlaying: true };
            },
            "the meeting"
        );
    }

    /// <summary>After the story's end somebody else waits each day, and comes along to where the next visit begins.</summary>
    void MeetOfToday(int part)
    {
        SpawnLocation? Waiting() => DayAfter.Waiting(Call(), Taken.Of(Call()));
        if (Waiting() is { } far && !FarWay.IsWalk(Here, far.LatLng))
        {
            ComeAgain();
            Begin(part);
        }
        for (var fights = 0; Waiting() is { } today; fights++)
        {
            Assert.InRange(fights, 0, MostFights);
            if (Card.Contains(OwnGoal))
                ChooseStory();
            // After midnight the card tells of the next one.
            player.WaitFor(() => Pass() && Card.Contains("まいごのコマ"), "word of who waits today");
            GoNear(today.LatLng);
            // The servers may send him anew at any moment.
            Touch(
                () =>
                    Enemies.AllEnemies.Values.FirstOrDefault(one =>
                        one is { Created: true, SpawnLocation.IsAwaited: true }
                    ),
                () => false
            );
            Win();
            player.WaitFor(() => Pass() && Player.IsWalking, "the battle's end");
        }
    }

    /// <summary>Before the last live each of them wants to be met.</summary>
    void Greet(IEnumerable<MapPellomaChara> people)
    {
        foreach (var one in people.ToArray())
        {
            player.WaitFor(() => Pass() && Player.IsWalking, "the walk");
            Map.PlayerManager.SetPlayerPosition(one.Transform.Position + new Vector3(1, 0, 0), false, true);
            player.Step(30);
        }
    }

    /// <summary>Enters the story's own dungeon.</summary>
    void GoIn(string id)
    {
        GoToGoal();
        var entrance = FindDungeon(data => data.NamedAreaCommonId == id, "the story's dungeon");
        player.Step(200);
        Shoot?.Invoke($"part-{Way.MainEpisodeId}-entrance");
        Dungeoneer.Enter(player, entrance, () => Pass());
    }

    MapDungeon FindDungeon(Predicate<NamedAreaCommon> isRight, string what)
    {
        MapDungeon? dungeon = null;
        player.WaitFor(
            () =>
                Pass() && (dungeon = SceneObject.FindAll<MapDungeon>().Find(found => isRight(found.Data))) is not null,
            what
        );
        return dungeon!;
    }

    /// <summary>With the rod that his first fish brings, until what he has caught is whole.</summary>
    void Fish(int part)
    {
        GoToGoal();
        FightUntilOver(part, () =>
        {
            player.WaitFor(
                () =>
                {
                    if (player.Sees("わざとのエラー"))
                        player.TryTap("OK");
                    else if (player.Sees("使う"))
                        player.TryTap("使う");
                    else if (player.Sees("竹のつりざお"))
                        player.TryTap("竹のつりざお");
                    else if (Pass() && Player.IsWalking && Map.FishingManager.CanFishing)
                        player.TryTap("つり");
                    player.Step(30);
                    return player.Sees("なげる");
                },
                "the robot with its rod"
            );
            // Who is refused the battle throws again.
            player.WaitFor(
                () =>
                {
                    player.TryTap("OK");
                    player.TryTap("なげる");
                    if (player.Sees("きた！"))
                        player.TryTap("ひく");
                    return Battle.CurrentStatus.IsPlaying;
                },
                "a bite, and the battle"
            );
            Win();
        });
    }

    void ReadSign(Signboard sign)
    {
        GoToGoal();
        MapSignboard? board = null;
        player.WaitFor(
            () =>
                Pass()
                && (
                    board = SceneObject
                        .FindAll<MapSignboard>()
                        .Find(board => board.Data.SignboardId == sign.SignboardId)
                )
                    is not null,
            "the sign"
        );
        player.Step(60);
        WalkTo(board!.Transform.Position);
    }

    /// <summary>Finishes the sign's quest.</summary>
    void FinishFirstQuest()
    {
        Quest First() => ServerQuests.For(Call(), ServerQuests.First(Call()));
        player.WaitFor(() => Pass() && Player.IsWalking && First().Status != QuestStatus.NotOpen, "the first quest");
        if (First().Status != QuestStatus.NotClear)
            return;
        // The servers may refuse to note that he has had the lesson.
        var hasSeenMap = UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartQuest);
        player.WaitFor(
            () =>
            {
                Pass();
                hasSeenMap |= IsActive<MapStateDestination>();
                return hasSeenMap && Player.IsWalking;
            },
            "the end of the lesson"
        );
        var quest = First();
        GoNear(new LatLng(quest.Latitude, quest.Longitude));
        var dungeon = FindDungeon(
            data => data.LocationSourceType == LocationSourceType.QuestNamedArea,
            "the quest's dungeon"
        );
        player.Step(200);
        Dungeoneer.Enter(player, dungeon, () => Pass());
        for (MapEnemy? boss = null; boss?.IsCleared != true; )
        {
            player.WaitFor(
                () =>
                    Pass()
                    && Player.IsWalking
                    && (boss = Enemies.AllEnemies.Values.FirstOrDefault(enemy => enemy.SpawnLocation.QuestId > 0))
                        is not null,
                "the quest's BOSS"
            );
            player.Step(200);
            Touch(() => boss, () => false);
            Win();
        }
    }

    void FightNearest()
    {
        player.WaitFor(() => Pass() && Player.IsWalking, "the walk");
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
        // Nobody is left here, or something else was in the way: there are others, but deep in the woods only around towns.
        var here = Here;
        GoNear(
            Enemies.AllEnemies.Count > 0
                ? new LatLng(here.Lat + 0.003, here.Lng)
                : player
                    .Servers.Game.Master.Tables.Cities.MinBy(city =>
                        MapMathUtil.CalculateDistanceSqr(here, city.LatLng)
                    )!
                    .LatLng
        );
        player.WaitFor(() => Pass() && Player.IsWalking && Enemies.AllEnemies.Count > 0, "more enemies");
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
