/*
 * Plays battles against the local server through its own requests and checks what they pay, change
 * and refuse. Most tests follow one path: ask for the places around, start a battle at one of
 * them, build a log with Hits from the enemies that the start gave, and send the end. A refused
 * request shows as a null answer, which many assertions rely on. Requests share one user's stored
 * state, so their order matters; some tests write that state directly through Call to reach a rank
 * or a part of the story quickly.
 */
using Brevant.Net;
using LocalServers.Game;

namespace Tests.LocalServers;

public sealed class BattleTests : OneUserTests
{
    SpawnLocation[] Around(double latitude, double longitude) =>
        game.Send(new MapEntitiesApi { Param = { Latitude = latitude, Longitude = longitude } })!.SpawnLocations;

    /// <summary>
    /// Asks from the place that is stored for the user, so a test that moves him sees other places.
    /// </summary>
    SpawnLocation[] AroundUser()
    {
        var here = Call().Find<UserLocation>()!;
        return Around(here.Latitude, here.Longitude);
    }

    /// <summary>
    /// Gives null when the server refuses the battle, for instance because the enemy has been
    /// beaten already.
    /// </summary>
    Enemy[]? Begin(SpawnLocation at) =>
        game.Send(
            new BattleStartApi
            {
                Param =
                {
                    UniqueId = at.UniqueId,
                    Latitude = at.Latitude,
                    Longitude = at.Longitude,
                    UserMovements = [],
                },
            }
        )?.Enemies;

    /// <summary>
    /// Needs the enemies that Begin gave for the same place, as the log is made from them. Null
    /// means that nothing was paid.
    /// </summary>
    BattleEndResponse? Win(SpawnLocation at, Enemy[] enemies) =>
        game.Send(
            new BattleEndApi
            {
                Param =
                {
                    UniqueId = at.UniqueId,
                    Yboiveth = [],
                    Log = Hits(enemies),
                },
            }
        );

    [Fact]
    public void A_victory_is_paid_once_and_its_enemy_stays_away()
    {
        var enemy = AroundUser().First(at => at.AppearanceType == SpawnLocationAppearanceType.Default);
        var fought = Begin(enemy)!;
        BattleEndResponse won = null!;
        var (call, user) = (Call(), Call().User);
        // One point short of the next rank, so this victory is sure to bring rewards for a new
        // rank as well.
        user.RankGauge.Exp = user.RankGauge.Next - 1;
        call.Change(user);
        // The end is sent inside the lambda, so that the goods in all three lists of the answer
        // are checked together.
        AssertGets(() =>
        {
            won = Win(enemy, fought)!;
            return [.. won.TotalDropItems, .. won.BonusDropItems, .. won.RankUpRewards];
        });
        Assert.Equal(fought[0].GiftItemId, won.ProgressRateInfoList[0].GiftItemId);
        Assert.True(won.ProgressRateInfoList[0].CurrentProgressRate > 0);
        Assert.Contains(won.TotalDropItems, item => item.IsCoin());
        Assert.Contains(won.RankUpRewards, item => item.IsCoin());
        // The battle ended with the first victory, so the same log sent again finds nothing to
        // pay.
        Assert.Null(Win(enemy, fought));
        Assert.Null(Begin(enemy));
        Assert.DoesNotContain(AroundUser(), at => at.UniqueId == enemy.UniqueId);
    }

    /// <summary>No arm shoots so quickly, but the battle's clock stands still while the next enemy of a run comes.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Two_shots_at_once_hit_two_enemies_of_a_run(int enemies, bool isPossible)
    {
        // Both rows hold two SparkIds in all: one enemy with two, or two enemies with one each.
        // The log is the same for both, so only the spread over enemies decides.
        var row = Enumerable.Repeat(new Enemy { SparkIds = new int[2 / enemies] }, enemies).ToArray();
        var battle = new RunningBattle { PlayTime = 60, Enemies = row };
        var log = new BattleEndLog
        {
            Ancefuls = 59,
            Doallup = 2,
            Comphoman = [new() { Vanchr = 59.9f, Specons = [1] }, new() { Vanchr = 59.8f, Specons = [1] }],
        };
        Assert.Equal(isPossible, battle.IsPossible(log, TimeSpan.FromMinutes(1)));
    }

    [Fact]
    public void An_enemy_that_was_left_waits_and_nothing_is_paid_for_it()
    {
        var enemy = AroundUser()[0];
        SetDifficulty(DifficultyLevel.Easy);
        // The difficulty must be set before this, because the enemies get their speed when the
        // battle starts.
        var fought = Begin(enemy)!;
        game.Send(new BattleEscapeApi { Param = { UniqueId = enemy.UniqueId } });
        // Leaving has closed the battle, so even a complete log is refused, yet the place stays on
        // the map.
        Assert.Null(Win(enemy, fought));
        Assert.Contains(AroundUser(), at => at.UniqueId == enemy.UniqueId);
        SetDifficulty(DifficultyLevel.Hard);
        Assert.True(Begin(enemy)![0].AnimSpeed > fought[0].AnimSpeed, "it is slower for who wants it hard");
    }

    /// <summary>
    /// Takes the stored setting if there is one, so that its other values are kept, and otherwise
    /// starts with a new one.
    /// </summary>
    void SetDifficulty(DifficultyLevel level)
    {
        var setting = Call().Find<UserSetting>() ?? new UserSetting();
        setting.DifficultyLevel = level;
        Call().Save(setting);
    }

    [Fact]
    public void The_gift_that_the_story_waits_for_is_whole_after_two_battles()
    {
        // The first gift that the current episode wants from enemies.
        int wanted = Story.Part(Call()).Episode.GiftItemIdsForSpawnEnemies[0],
            battles = 0;
        // The places are fetched once, before the first battle, and beaten in turn. Every victory
        // is sent, but only enemies with the wanted gift are counted, until its page in the book
        // is registered.
        foreach (var at in AroundUser().Where(at => at.AppearanceType == SpawnLocationAppearanceType.Default))
        {
            var fought = Begin(at)!;
            if (fought[0].GiftItemId == wanted)
                battles++;
            Win(at, fought);
            if (YellBook.PageOf(Call(), wanted) is { IsRegistered: true })
                break;
        }
        Assert.Equal(2, battles);
    }

    /// <summary>He gets it also if he closes the game or goes on into another dungeon before he has opened it: nobody can come back to it.</summary>
    [Theory]
    [InlineData("opens it")]
    [InlineData("closes the game")]
    [InlineData("goes on")]
    public void The_BOSS_of_a_quest_leaves_a_treasure_behind(string then)
    {
        var call = Call();
        // With this flag the first quest counts as done, so the test can open another one whose
        // deed is to defeat a boss.
        call.Raise(DividedTutorialFlag.IsClearedQuest);
        var rule = host.Game.Master.Quests.First(rule => rule.Deed == Deed.DefeatBoss && rule != Quests.First(call));
        var quest = Quests.Open(call, rule);
        var enter = new NamedAreaEnterApi();
        (enter.Param.Latitude, enter.Param.Longitude) = (quest.Latitude, quest.Longitude);
        // A quest's dungeon has to be entered at its own place and by its own id before the battle
        // with its boss can start.
        enter.Param.NamedAreaId = QuestDungeons.Of(call, quest.QuestId)[0].NamedArea.Id;
        var boss = game.Send(enter)!.SpawnLocations[0].UniqueId;
        var enemies = game.Send(new NamedAreaBattleStartApi { Param = { UniqueId = boss } })!.Enemies;
        var end = new NamedAreaBattleEndApi
        {
            Param =
            {
                UniqueId = boss,
                Yboiveth = [],
                Log = Hits(enemies),
            },
        };
        var box = Assert.Single(game.Send(end)!.Treasures);
        if (then != "opens it")
        {
            // Counted after the victory and before the player leaves, so that any growth comes
            // from the unopened treasure.
            var before = Presents.Waiting(call).Length;
            if (then == "goes on")
            {
                // Going on means entering some other dungeon without opening the box. The request
                // is used again with that dungeon's place and id.
                var other = game.Send(new MapPoiApi { Param = { Latitude = 35.7, Longitude = 139.7 } })!.NamedAreas[0];
                (enter.Param.Latitude, enter.Param.Longitude) = (other.Latitude, other.Longitude);
                enter.Param.NamedAreaId = other.NamedArea.Id;
                Assert.NotNull(game.Send(enter));
            }
            game.Send(new MapInitApi());
            var sent = Presents.Waiting(call).Length;
            Assert.True(sent > before);
            // Two days later the same request must not send the treasure a second time.
            host.Game.Clock.Now += TimeSpan.FromDays(2);
            game.Send(new MapInitApi());
            Assert.Equal(sent, Presents.Waiting(call).Length);
            return;
        }
        var open = new NamedAreaOpenTreasureApi { Param = { UniqueId = box.UniqueId } };
        AssertGets(() => game.Send(open)!.DropItems);
    }

    /// <summary>The game takes over the user of the answer last.</summary>
    [Fact]
    public void What_a_victory_opens_is_in_all_of_its_answer()
    {
        var call = Call();
        Quests.Open(call, Quests.First(call));
        var boss = Bosses.OfQuests(call).Single().UniqueId;
        var end = new NamedAreaBattleEndApi { Param = { UniqueId = boss, Yboiveth = [] } };
        // The log can't be filled in sooner, since the enemies are known only once the battle has
        // started.
        end.Param.Log = Hits(game.Send(new NamedAreaBattleStartApi { Param = { UniqueId = boss } })!.Enemies);
        // The flag is raised by this very victory, so the user in the answer must be the one after
        // it and not the one from before.
        Assert.True(game.Send(end)!.User.IsEndDividedTutorial(DividedTutorialFlag.IsClearedQuest));
    }

    [Fact]
    public void Free_points_are_spent_once()
    {
        // Skill and free points make 5 together. The first request keeps that sum with 4 and 1 and
        // is taken; the second asks for 7 and 1, which is 8, and must leave the stored 4 alone.
        Call().Change(new UserParameter { BulletSpeed = 2, UnusedSkillPoint = 3 });
        var spend = new BattleUpdateParameterApi
        {
            Param =
            {
                UserParameter = new() { BulletSpeed = 4, UnusedSkillPoint = 1 },
            },
        };
        Assert.NotNull(game.Send(spend));
        spend.Param.UserParameter = new() { BulletSpeed = 7, UnusedSkillPoint = 1 };
        Assert.Null(game.Send(spend));
        Assert.Equal(4, Call().Find<UserParameter>()!.BulletSpeed);
    }

    /// <summary>Ranks once gave more points, which were too many for the robot. What these do may have changed in the table since they were spent.</summary>
    [Fact]
    public void Old_skills_become_what_the_rank_teaches_now()
    {
        var user = Call().User;
        // The stored skills sum up to 90, far more than rank 10 gives now. A login turns them into
        // 9, 9, 5 and 13, which is 36.
        user.RankGauge = BattleRewards.GaugeAt(10);
        Call().Save(user);
        Call()
            .Change(
                new UserParameter
                {
                    BulletSpeed = 36,
                    CoolTime = 40,
                    FuelEfficiency = 5,
                    UnusedSkillPoint = 9,
                }
            );
        // The second login must find nothing more to change, or points would shift each time the
        // player comes back.
        for (var login = 0; login < 2; login++)
        {
            var stamina = Call().Find<Stamina>()!;
            // A wrong value is stored on purpose: the login has to work it out again from the
            // skills, which gives .9 with a FuelEfficiency of 5.
            stamina.ConsumptionCoef = 2;
            Call().Change(stamina);
            var skills = game.Send(new UserTopApi())!.UserDataSet!.UserParameter!;
            Assert.Equal(
                (9, 9, 5, 13),
                (skills.BulletSpeed, skills.CoolTime, skills.FuelEfficiency, skills.UnusedSkillPoint)
            );
            Assert.Equal(.9f, Call().Find<Stamina>()!.ConsumptionCoef, .001f);
        }
    }

    [Fact]
    public void No_rank_brings_points_that_cannot_be_spent()
    {
        // Works from the tables and a rank alone, so no user has to be raised to 100.
        var skills = RobotSkills.At(Call().Master, 100);
        Assert.Equal((30, 30, 150), (skills.BulletSpeed, skills.CoolTime, skills.UnusedSkillPoint));
    }

    [Fact]
    public void Only_who_has_trained_for_battles_finds_them_easier()
    {
        // RunningBattle.Begin changes the enemy it is given, so the same object is read
        // afterwards. The plain starting values let the results be read as factors: an
        // AttackInterval between 12 and 18 is 1.2 to 1.8 times the usual.
        Enemy Meet(UserParameter skills)
        {
            Call().Change(skills);
            var enemy = new Enemy
            {
                AnimSpeed = 1,
                AnimRotateSpeed = 1,
                AttackInterval = 10,
            };
            RunningBattle.Begin(Call(), "one", 60, [enemy]);
            return enemy;
        }

        // Points that are not spent on a skill must have no effect, however many they are.
        var usual = Meet(new() { UnusedSkillPoint = 90 });
        Assert.Equal((1, 1, 10), (usual.AnimSpeed, usual.AnimRotateSpeed, usual.AttackInterval));
        Assert.InRange(Meet(new() { Power = 15 }).AnimSpeed, .5f, .9f);
        Assert.InRange(Meet(new() { Accuracy = 15 }).AnimRotateSpeed, .5f, .9f);
        Assert.InRange(Meet(new() { Armor = 15 }).AttackInterval, 12, 18);
    }

    /// <summary>Wherever many live some parcels are large, though not for newcomers.</summary>
    [Fact]
    public void Some_come_in_a_row_and_some_are_bosses()
    {
        // Holds true for a row of enemies and false for a single boss; the search ends as soon as
        // both have been met.
        var kinds = new HashSet<bool>();
        Call().Change(new UserMainEpisode { MainEpisodeId = 25 });
        // Walks a grid of 8 by 5 places, .01 degrees apart. With i = 9 both remainder and quotient
        // are 1, which gives 35.69 and 139.71.
        for (var i = 0; i < 40 && kinds.Count < 2; i++)
            foreach (
                var at in Around(35.68 + .01 * (i % 8), 139.70 + .01 * (i / 8))
                    .Where(at => at.AppearanceType == SpawnLocationAppearanceType.Boss)
            )
            {
                var fought = Begin(at)!;
                Assert.True(fought.Length is > 1 and <= 5 || fought[0].BehaviorType == EnemyBehaviorType.Boss);
                kinds.Add(fought.Length > 1);
            }
        Assert.Equal(2, kinds.Count);
    }

    /// <summary>Whoever has won elsewhere finds the others there too.</summary>
    [Fact]
    public void Those_whom_the_story_counts_wait_in_rows_where_it_leads()
    {
        var part = Array.Find(host.Game.Master.Story, part => part.Episode.IsClearBattleCount)!.Episode;
        Story.BeginAt(host.Game.Store, Call().UserId, part.MainEpisodeId);
        game.Send(new EpisodeStartApi { Param = { MainEpisodeId = part.MainEpisodeId } });
        SpawnLocation? Row() => Array.Find(AroundUser(), at => at.IsAwaited);

        // One victory elsewhere counts for the story too, which is why the loop below begins with
        // met at 1.
        Deeds.Report(Call(), Deed.Defeat, 1);
        // After a train ride no arrow points back to them.
        var here = WalkedPlace.Of(Call());
        // Far from where the story leads, no awaited row may show; back at the old place it must
        // be there again.
        WalkedPlace.Keep(Call(), new(34.7025, 135.4959));
        Assert.Null(Row());
        WalkedPlace.Keep(Call(), here);
        // Each round beats one whole row, so met grows by its length and the answer's BattleNum
        // must keep step with it. Once the wanted number is reached no row is left and the episode
        // can be ended.
        for (var met = 1; met < part.BattleNum; met += StoryRow.Length)
        {
            var row = Row()!;
            Assert.Equal(StoryWay.Goal(Call()), row.LatLng);
            var fought = Begin(row)!;
            Assert.Equal(StoryRow.Length, fought.Select(enemy => enemy.EyeType).Distinct().Count());
            Assert.Equal(met + StoryRow.Length, Win(row, fought)!.BattleNum);
        }
        Assert.Null(Row());
        Assert.NotNull(game.Send(new EpisodeEndApi { Param = { MainEpisodeId = part.MainEpisodeId } }));
    }

    /// <summary>Its bosses are everybody's, but each player beats them once.</summary>
    [Fact]
    public void The_boss_of_a_passing_dungeon_is_beaten_once_before_the_others()
    {
        Call().Change(new UserMainEpisode { MainEpisodeId = 25 });
        var area = Festival();
        // The player must stand at the dungeon before he asks to enter it.
        game.Send(
            new MapSaveApi
            {
                Param =
                {
                    Latitude = area.Latitude,
                    Longitude = area.Longitude,
                    UserMovements = [],
                },
            }
        );
        var enter = new TimeLimitedNamedAreaEnterApi
        {
            Param = { TimeLimitedNamedAreaLocationId = area.TimeLimitedNamedArea.TimeLimitedNamedAreaLocationId },
        };
        Assert.NotNull(game.Send(enter)!.LimitedEnemyLocationForNormalBoss);
        // This request names no boss: the server goes by the dungeon that was entered, and the end
        // needs the UniqueId it gives back.
        var begun = game.Send(new TimeLimitedNamedAreaBossBattleStartApi())!;
        var end = new TimeLimitedNamedAreaBossBattleEndApi
        {
            Param =
            {
                UniqueId = begun.UniqueId,
                Yboiveth = [],
                Log = Hits(begun.Enemies),
            },
        };
        var won = game.Send(end)!;
        Assert.NotEmpty(won.TotalDropItems);
        Assert.Null(game.Send(end));
        Assert.Null(game.Send(new TimeLimitedNamedAreaBossBattleStartApi()));
        // Entering stays possible after the victory, but the answer no longer has a place for the
        // normal boss.
        Assert.Null(game.Send(enter)!.LimitedEnemyLocationForNormalBoss);
        Assert.True(
            game.Send(
                new TimeLimitedNamedAreaExitApi()
            )!.TimeLimitedNamedArea.TimeLimitedNamedArea.DefeatedFlagForNormalBoss
        );

        // Whoever is refused at its door stands inside all the same, but was in another dungeon last.
        Call().Save(new DungeonVisit { DungeonId = "q1_0_0" });
        Assert.Null(game.Send(new TimeLimitedNamedAreaExitApi())!.TimeLimitedNamedArea);
    }

    /// <summary>The first on a way to the west.</summary>
    NamedAreaCommon Festival()
    {
        // Goes west in steps of .008 degrees, for one degree at most. The pattern matches only a
        // list with at least one entry, so places without a festival are passed over.
        for (double way = 0; way < 1; way += .008)
            if (
                game.Send(new MapPoiApi { Param = { Latitude = 35.7, Longitude = 139.7 - way } })!.TimeLimitedNamedAreas
                is [var area, ..]
            )
                return area;
        throw new InvalidOperationException("There is none");
    }
}
