/*
 * Checks that the story goes on properly after an interruption: a walk left early, a visit home, a
 * restart in the middle of a talk, a slow line or a refusal by the server. Most of the tests first
 * write the player's part and deeds to the server's store, then enter the town and press on until
 * a certain line is seen. BeginBattle and GoToEndOf bring the robot to a fight or to a part's
 * goal, and FollowLesson clears away lessons on the way. The conditions given to WaitFor therefore
 * often act as well as look.
 */
using Brevant;
using Brevant.Net;
using Desktop;
using LocalServers.Game;

namespace Tests.Game.Maps;

/// <summary>Where the story goes on after a while away.</summary>
public sealed class StoryErrandTests : PlayedTests
{
    const int Bouquet = 3000001;

    [Fact]
    public void Who_left_his_first_walk_starts_in_the_town_and_the_map_tells_him_what_he_looks_for()
    {
        // Part and flag are set before the game is begun, since the first scene has to follow from
        // them.
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, part: 1);
        player.Forget(DividedTutorialFlag.StartQuest);
        player.WaitFor(
            () =>
            {
                player.TryTap("はじめる");
                player.TryTap("OK");
                // Either scene ends the wait, so that landing in the room fails at the check
                // below, not after a long wait for the town.
                return Player.IsIn<MapScene>() || Player.IsIn<MyRoomScene>();
            },
            "the first scene"
        );
        Assert.True(Player.IsIn<MapScene>());

        player.WaitForTown();
        player.TapNamed("m_MiniMapButton");
        Button? parcel = null;
        // There can be several icons, and some can be covered or without a button, so the first
        // that can really be pressed is taken.
        player.WaitFor(
            () =>
                (
                    parcel = SceneObject
                        .FindAll<MapMiniMapIconMainEpisode>()
                        .Select(icon => icon.Object.GetInChildren<Button>())
                        .FirstOrDefault(button => button is not null && Reach.CanPress(button))
                )
                    is not null,
            "a parcel on the map"
        );
        player.Tap(parcel!);
        player.AssertReads<UIMapMiniMapEpisodeDialog>("花束は駅で待つ", "花束を復元しよう");
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_fights_on_and_then_gives_his_bouquet_hears_at_the_next_visit_how_the_story_goes_on()
    {
        var servers = player.Servers.Game;
        var user = player.Id;
        // The first part is over but the next hasn't begun. In this state the town asks for a
        // bouquet at the live.
        servers.Store.Save(user, new UserMainEpisode { MainEpisodeId = 1, Cleared = true });
        player.GoToTown();
        Assert.True(player.Sees("ライブで、花束を贈ろう"));
        player.Forget(DividedTutorialFlag.ClearEpisodeChapter1);
        player.Follow("#m_HelpButton おでかけ");
        Assert.DoesNotContain("[check", ScreenText.Read(SceneObject.FindAny<UIMapMainHelp>()!.Object));
        // Turns the help's pages by the arrow; OK is expected on the last one.
        while (!player.Sees("OK"))
        {
            player.TapNamed("m_ArrowBtn");
            player.Step(30);
        }
        player.Tap("OK");
        player.GoBack(() => Player.IsWalking, "the walk");
        WinSomewhere();
        player.GoBack(Player.IsIn<MyRoomScene>, "the home");

        // The gift is reported straight to the server while he is at home, so the town can only
        // learn of it on the next visit.
        Deeds.Report(new Call(servers, user, new ResponseBase()), Deed.GiveGift, $"{Bouquet}");
        player.EndGreetings();
        player.WaitFor(
            () =>
            {
                // Tapped in each round, because greetings or loading may still keep the button
                // away at first.
                player.TryTap("おでかけ");
                return player.Sees("ライブ、ここまで聞こえたわ");
            },
            "フミ of the post office"
        );
        player.AssertNoErrors();
    }

    /// <summary>Whoever went to that live from the town comes back there.</summary>
    [Fact]
    public void The_town_too_knows_how_the_first_bouquet_was_received()
    {
        player.EnterRoom();
        // The flag is taken back so that the talk is due again; the wait below ends when the talk
        // has set it anew.
        player.Forget(DividedTutorialFlag.FirstWatchedLive);
        player.WaitFor(
            () =>
            {
                player.TryTap("おでかけ");
                return player.Sees("花束、とどきましたね");
            },
            "ポトン"
        );
        album.Shoot(player, "bouquet");
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                player.TryTap("まだ、わからない");
                // The server is asked, not the screen: the talk counts as over only when it is
                // recorded there.
                return player.Call().HasDone(DividedTutorialFlag.FirstWatchedLive);
            },
            "the end of his talk"
        );
        player.WaitForTown();
        player.AssertNoErrors();
    }

    /// <summary>The bouquet's last piece leads home, where nobody would tell of it.</summary>
    [Fact]
    public void A_new_rank_and_the_reward_are_told_before_the_story_leads_home()
    {
        var call = player.Call();
        var user = call.User;
        user.RankGauge = BattleRewards.GaugeAt(1);
        // One point below the next rank: if that needed 100, he would have 99, and this one battle
        // is enough.
        user.RankGauge.Exp = user.RankGauge.Next - 1;
        call.Change(user);
        // The first gift of the table is 95 percent whole, so the battle can bring what it still
        // lacks.
        call.Change(YellBook.Page(call.Master.Tables.GiftItemList[0], percent: 95, sent: 0, call.Now));
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, user.Id, part: 1);
        player.GoToTown();
        BeginBattle();
        Fight.Beat(player, album);
        GoOnUntil(() => SceneObject.FindAny<UIUserRankUp>() is not null, "the new rank");
        Fight.PassRank(player);
        // Has to be read before going on, because the next wait presses the buttons that close
        // such pages.
        player.AssertReads<UIMapStoryClear>("花束のかけら", "コイン");
        GoOnUntil(Player.IsIn<MyRoomScene>, "the home");
        player.AssertNoErrors();

        // Presses whatever may stand in the way and only then asks whether the goal is reached, so
        // a page brought up by the last tap is noticed in the same round.
        void GoOnUntil(Func<bool> holds, string what) =>
            player.WaitFor(
                () =>
                {
                    player.SkipStory();
                    foreach (var answer in (string[])["やったね", "うけとる", "とじる", "つぎへ"])
                        player.TryTap(answer);
                    return holds();
                },
                what
            );
    }

    void WinSomewhere()
    {
        BeginBattle();
        Fight.Win(player, album);
    }

    void BeginBattle()
    {
        var enemies = Map.EntityManager.EnemyManager;
        player.WaitFor(
            () =>
            {
                // With no fitting enemy near, or while he can't walk, the round does nothing and
                // the next one tries again.
                if (Player.IsWalking && enemies.GetNearlyEnemy(Map.PlayerManager.PlayerPos, IsUsual) is { } enemy)
                {
                    // The enemy begins as a shadow again, as one does that is met from far away.
                    enemy.Delete();
                    enemy.SetUpShadow();
                    // He is set 9 units away and then one unit away, with steps in between, so
                    // that the shadow is seen first and then met.
                    Map.PlayerManager.SetPlayerPosition(enemy.Pos + new Vector3(9, 0, 0), false, true);
                    player.Step(40);
                    Map.PlayerManager.SetPlayerPosition(enemy.Pos + new Vector3(1, 0, 0), false, true);
                    player.Step(60);
                }
                // If the meeting led to no battle, the next round looks for the nearest enemy
                // again and repeats the approach.
                return Map.ShootingManager.CurrentStatus.IsPlaying;
            },
            "a battle"
        );
    }

    /// <summary>Those of all colours of the rainbow are gifts of the prefecture and soon gone, and a BOSS is none that the story asks for.</summary>
    static bool IsUsual(MapEnemy enemy) =>
        enemy.SpawnLocation
            is { SpawnRarity: not SpawnRarity.Rainbow, AppearanceType: SpawnLocationAppearanceType.Default };

    [Fact]
    public void A_goal_that_the_player_has_chosen_stays_until_another_part_begins()
    {
        var servers = player.Servers.Game;
        var user = player.Id;
        global::LocalServers.Game.Story.BeginAt(servers.Store, user, part: 4);
        player.GoToTown();
        Assert.True(Map.DestinationManager.MapDestination is { IsEpisode: true });
        var here = Map.PlayerManager.PlayerPosToLatLng;
        // Stands for a flag set by hand: no episode, and about 1.1 kilometres north, too far to be
        // reached by accident.
        Map.Dispatcher.Dispatch(
            MiniMapIconManager.Event.SetDestination,
            new MapDestination
            {
                Id = "flag",
                Title = "そこ",
                LatLng = new LatLng(here.Lat + .01, here.Lng),
                LocationType = LocationSourceType.None,
            }
        );
        // A missing goal reads as empty text, which differs from the flag's title, so losing it
        // shows.
        player.AssertStays(() => Map.DestinationManager.MapDestination?.Title ?? "", player.GoToTown);
        player.Tap("いまの目的地は");
        player.AssertReads<UIMapEpisodeDetail>("おりたたみ地図で");
        player.GoBack(() => SceneObject.FindAny<UIMapEpisodeDetail>() is null, "the town");

        // The part changes on the server while he is in the town. He has to go home and come again
        // before the map can take its goal from part 6.
        global::LocalServers.Game.Story.BeginAt(servers.Store, user, part: 6);
        player.GoBack(Player.IsIn<MyRoomScene>, "the home");
        player.GoToTown();
        Assert.Equal(6, Map.DestinationManager.MapDestination?.EpisodeId);
        player.AssertNoErrors();
    }

    /// <summary>Cases: a talk at the sign, after which a quest comes first, and one with somebody who waits. Both parts end with it and bring coins.</summary>
    [Theory]
    [InlineData(3, "けいじ板へ、ようこそ", "150", "")]
    [InlineData(21, "ベルが、おせないの", "200", "二つめは、目ざまし時計")]
    public void Whose_machine_fails_in_the_middle_of_a_talk_hears_all_of_it_at_his_next_visit(
        int part,
        string firstLine,
        string coinsOfPart,
        string firstLineOfNext
    )
    {
        GoToEndOf(part);
        player.WaitFor(
            () =>
            {
                FollowLesson();
                // Both are needed: the line shows that the talk is running, and IsCleared that the
                // part already counts as done. The machine then fails between the reward and the
                // end of the talk.
                return player.Sees(firstLine) && Map.EpisodeManager.IsCleared;
            },
            "the talk, and what it brings"
        );
        // Taken after the part was cleared, so the coins are already in it. Hearing the talk again
        // must show them, for example 150 for part 3, but not add them a second time.
        var coins = UserManager.I.GetCoinAmount();

        ComeAgainTo(firstLine);
        // After part 21 the next part begins to talk straight away, and he is interrupted there as
        // well. After part 3 a quest comes first, so there is no such line.
        if (firstLineOfNext != "")
        {
            player.WaitFor(
                () =>
                {
                    player.TurnStoryPage();
                    return player.Sees(firstLineOfNext);
                },
                "the next part"
            );
            ComeAgainTo(firstLineOfNext);
        }
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                // Other notes may come up, so only one that holds the part's coins ends the wait.
                return SceneObject.FindAny<UIMapObjectToast>() is { } note
                    && ScreenText.Read(note.Object).Contains(coinsOfPart);
            },
            "what the story brought him"
        );
        player.WaitForTown();
        Assert.Equal(coins, UserManager.I.GetCoinAmount());
        player.AssertNoErrors();

        // Starts the game anew and goes out again; the line has to come back from what the server
        // remembers.
        void ComeAgainTo(string line)
        {
            player.Restart();
            player.EnterRoom();
            player.WaitFor(
                () =>
                {
                    player.TryTap("おでかけ");
                    return player.Sees(line);
                },
                "the talk again"
            );
        }
    }

    /// <summary>On a slow line the story begins while the town still loads what it needs later.</summary>
    [Fact]
    public void Who_skips_the_story_before_the_town_is_there_walks_on()
    {
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, part: 4);
        player.EnterRoom();
        // Set before the town is entered, or the battle's pictures might already have been asked
        // for.
        player.MakeTrouble("""{"path": "/vq/assets/a/atlas/mapbattle", "late": 15000}""");
        player.GoToTown();
        player.AssertNoErrors();
    }

    void GoToEndOf(int part)
    {
        var servers = player.Servers.Game;
        var user = player.Id;
        global::LocalServers.Game.Story.BeginAt(servers.Store, user, part);
        player.GoToTown();
        var way = Map.EpisodeManager.UserMainEpisode!;
        // Arrives about 33 metres north of the goal, so the meeting doesn't happen by the jump
        // itself.
        player.JumpTo(new LatLng(way.DestinationLatitude + 0.0003, way.DestinationLongitude));
        Component? goal = null;
        // A part ends at somebody who waits or at a sign, and whoever waits is preferred. The
        // distance keeps out a sign that stands far from here.
        player.WaitFor(
            () =>
                (goal = (Component?)SceneObject.FindAny<MapPelloma>() ?? SceneObject.FindAny<MapSignboard>())
                    is not null
                && Vector3.Distance(goal.Transform.Position, Map.PlayerManager.PlayerPos) < 40,
            "the end of the way"
        );
        // Lessons are worked through until the robot can meet somebody; set beside the goal any
        // earlier, it might not be noticed.
        player.WaitFor(
            () =>
            {
                FollowLesson();
                return Map.PlayerManager.CanMeet;
            },
            "the walk"
        );
        player.Step(60);
        // Half a unit from the goal, which starts the talk that the caller waits for.
        Map.PlayerManager.SetPlayerPosition(goal!.Transform.Position + new Vector3(0.5f, 0, 0), false, true);
    }

    /// <summary>A lesson may hold the robot until the button is pressed at which it points.</summary>
    void FollowLesson()
    {
        // Called in every round of a wait, so each step has to do nothing when there is no lesson,
        // no question and no such page.
        SceneObject.FindAny<UIEventBg>()?.OnPushButton();
        player.AnswerStory();
        if (player.Sees("歩いた日本"))
            player.Press(Key.Escape);
    }

    /// <summary>A victory over a BOSS has results of its own, and may lead out of a dungeon first.</summary>
    [Theory]
    [InlineData(3, "ほぐれた子から")]
    [InlineData(8, "にげていたんじゃ、ないな")]
    public void The_story_hears_of_victories_that_were_told_elsewhere(int victories, string line)
    {
        const int part = 18;
        var servers = player.Servers.Game;
        var user = player.Id;
        servers.Store.Save(user, new UserMainEpisode { MainEpisodeId = part });
        var call = new Call(servers, user, new ResponseBase());
        global::LocalServers.Game.Story.Start(call, part);
        // The loop below counts the parameter down to zero, so the number is kept for the last
        // check.
        var told = victories;
        // Each report is one victory, made before the town is entered, so the town hears of them
        // only afterwards.
        for (; victories > 0; victories--)
            Deeds.Report(call, Deed.Defeat);
        player.GoToTown();
        player.WaitFor(
            () =>
            {
                player.TryTap("つぎへ");
                return player.Sees(line);
            },
            line
        );
        // With 3 victories the town has to show 3/8. With 8 the part has all it asks for, and no
        // count is demanded.
        if (told < 8)
            Assert.True(player.Sees($"{told}/8"), "what the part still asks for isn't seen");
        player.AssertNoErrors();
    }

    [Theory]
    [InlineData("end")]
    [InlineData("start")]
    public void Who_is_refused_the_end_of_a_part_or_the_next_one_walks_on_until_the_story_can(string what)
    {
        const int part = 18;
        player.Servers.Game.Store.Save(player.Id, new UserMainEpisode { MainEpisodeId = part });
        var call = player.Call();
        global::LocalServers.Game.Story.Start(call, part);
        // Eight victories fulfil the part, so the story wants to end it as soon as he is in the
        // town.
        for (var victories = 8; victories > 0; victories--)
            Deeds.Report(call, Deed.Defeat);
        player.GoToTown();
        // The two cases refuse different requests: ending part 18, or starting the one after it.
        // With two dollar signs, single braces stay JSON and only the doubled ones are filled in.
        player.MakeTrouble($$"""{"path": "/api/episode/{{what}}", "error": 1}""");
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                player.TryTap("つぎへ");
                return player.Sees("わざとのエラー");
            },
            "the refusal"
        );
        // The refusal must leave a town in which he can walk, with nothing missing from its look.
        player.WaitForTown();
        Assert.Equal("", WalkLook.Missing());
        player.MakeTrouble("");
        // Part 19 has to begin in both cases, whether the end of 18 or the start of 19 was
        // refused.
        new Follower(player).Begin(part + 1);
        // The refusal was wanted, so errors are expected here, and AssertNoErrors would be the
        // wrong ending.
        player.TakeErrors();
    }
}
