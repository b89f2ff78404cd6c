/*
 * Plays battles against the local servers and checks what comes before, during and after them.
 * Most tests begin with MeetEnemy, which goes to the town, chooses or places an enemy and walks
 * into it until the battle runs; then they win, lose, leave, or let a prepared error answer.
 * Conditions given to WaitFor often act as well as ask, walking, tapping or shooting at each try.
 * Changes to the story, the rank or the settings go into the servers' store before the town is
 * entered, while trouble with a battle's own requests is set up before the step that sends them.
 */
using Brevant;
using Brevant.Net;
using LocalServers.Game;

namespace Tests.Game.Maps;

/// <summary>Battles from the touch to the reward, on the game's own servers.</summary>
public sealed class BattleTests : PlayedTests
{
    void Film(int frames, int every = 12) => Fight.Film(player, album, frames, every);

    static MapShootingManager Battle => Map.ShootingManager;

    /// <summary>Meets the slowest enemy that comes alone, or the one that `find` returns from anywhere else.</summary>
    void MeetEnemy(Func<SpawnLocation>? find = null)
    {
        player.GoToTown();
        var enemies = Map.EntityManager.EnemyManager;
        // Asked only now because the finders need a user who is logged in, and one of them also
        // the town's map.
        var other = find?.Invoke();
        if (other is not null)
        {
            var here = Map.PlayerManager.PlayerPosToLatLng;
            (other.Latitude, other.Longitude) = (here.Lat + 0.0001, here.Lng);
            // Some are there only at certain hours.
            other.AppearEndAt = other.AppearStartAt;
            // The place given by the finder has been overwritten, so that it stands about 11
            // metres north of the robot. It enters the game by the same way as an answer of the
            // servers.
            enemies.OnEntityResponse(here, [other]);
        }
        player.WaitFor(() => enemies.AllEnemies.Count > 0, "an enemy");
        player.Step(200);
        // One that took fright is gone.
        var met = new HashSet<string>();
        // Each try walks into an enemy. Without a chosen one, Slowest offers another at each try,
        // so one that escaped isn't tried twice; a chosen one is approached again until it fights.
        player.WaitFor(
            () => (other is null ? Slowest(met) : enemies.AllEnemies[other.UniqueId]) is { } enemy && Touch(enemy),
            "the battle"
        );
    }

    /// <summary>The slowest of the nearest enemies that he hasn't met.</summary>
    MapEnemy? Slowest(HashSet<string> met)
    {
        // Only the six nearest are compared, which keeps a slow one far away from being chosen.
        const int nearest = 6;
        var here = Map.PlayerManager.PlayerPos;
        // The squared distance gives the same order as the distance. Of two single enemies, one
        // with speed 0.5 and 3 points counts 1.5 and goes before one with speed 1 and 2 points.
        // Bosses, runs and unknown ones count as the largest number, so they are taken only if
        // nothing else is among the six; of equals the nearest wins.
        var slowest = Map
            .EntityManager.EnemyManager.AllEnemies.Values.Where(enemy => !met.Contains(enemy.UniqueID))
            .OrderBy(enemy => Vector3.DistanceSquared(enemy.Pos, here))
            .Take(nearest)
            .MinBy(Quickness);
        // Noted at once, whether or not a battle comes of it. With nobody left the result is null,
        // and the caller goes on waiting.
        met.Add(slowest?.UniqueID ?? "");
        return slowest;
    }

    /// <summary>
    /// Comes near in two jumps, to 9 and then to 1 unit away. The frames between them let the game
    /// notice the robot before they touch, and the position is read again because the enemy may
    /// have moved meanwhile.
    /// </summary>
    void WalkInto(MapEnemy enemy)
    {
        if (!enemy.IsBoss)
        {
            // The enemy begins as a shadow again, as one does that is met from far away.
            enemy.Delete();
            enemy.SetUpShadow();
        }
        Map.PlayerManager.SetPlayerPosition(enemy.Pos + new Vector3(9, 0, 0), false, true);
        Film(40);
        Map.PlayerManager.SetPlayerPosition(enemy.Pos + new Vector3(1, 0, 0), false, true);
    }

    /// <summary>
    /// Returns false if the robot still walks 60 frames after the contact, so that the caller can
    /// try another enemy. Otherwise it waits for the battle and checks how it was introduced.
    /// </summary>
    bool Touch(MapEnemy enemy)
    {
        WalkInto(enemy);
        // The name is on the screen only for a while, so it is looked for again and again, and one
        // sighting is enough.
        var isNamed = false;
        for (var i = 0; i < 5; i++)
        {
            Film(12);
            isNamed |= IsNamed(enemy);
        }
        if (Player.IsWalking)
            return false;
        player.WaitFor(
            () =>
            {
                isNamed |= IsNamed(enemy);
                return Battle.CurrentStatus.IsPlaying;
            },
            "the first shot"
        );
        Assert.True(isNamed, "nobody said who it is");
        // The arm that shoots has to wear the same material as the robot's own body, not that of
        // some default robot.
        var shell = Map.PlayerManager.Robot!.GetPartsInfo(EquipmentType.Body)!.Renderers![0].Material;
        Assert.Contains(SceneObject.FindAny<MapShootingArmController>()!.Object.GetAllInChildren<Renderer>(), part =>
            part.Material == shell
        );
        // Bosses and others are compared under names of their own, town-rest-boss and
        // town-rest-battle.
        player.AssertHolds($"town-rest-{(enemy.IsBoss ? "boss" : "battle")}", AtRest.Facts);
        return true;
    }

    /// <summary>
    /// An empty name is ruled out first, since each text contains it and the check would pass
    /// without any introduction. Name and level must stand in the same opening.
    /// </summary>
    static bool IsNamed(MapEnemy enemy) =>
        enemy.GiftName != ""
        && SceneObject.FindAny<UIMapEffectOpening>() is { } opening
        && ScreenText.Read(opening.Object) is var words
        && words.Contains(enemy.GiftName)
        && words.Contains($"Lv.{enemy.Level}");

    /// <summary>Whom the robot meets changes with the hour, and quick ones escape a finger that aims without drawing.</summary>
    float Quickness(MapEnemy enemy) =>
        Enemies.Find(Call(), enemy.UniqueID) is { } place
        && Bosses.Of(Call(), place) is [{ BehaviorType: EnemyBehaviorType.Normal } alone]
            ? alone.AnimSpeed * alone.SparkIds.Length
            : float.MaxValue;

    /// <summary>
    /// Made anew each time with the user of the moment, so it works only after he has entered the
    /// game.
    /// </summary>
    Call Call() => new(player.Servers.Game, UserManager.I.UserData.Id, new ResponseBase());

    void Win(int shots = 100) => Fight.Win(player, album, shots);

    /// <summary>Sets the game to easy: who comes depends on the hour, and even quick enemies must be hit.</summary>
    void BeEasy()
    {
        // Writes to the servers' store and not to the running client, so it belongs before the
        // battle.
        var setting = Call().Find<UserSetting>()!;
        setting.DifficultyLevel = DifficultyLevel.Easy;
        player.Servers.Game.Store.Save(UserManager.I.UserData.Id, setting);
    }

    /// <summary>In part 18 of the story each victory counts, and the script beside the walk has its say; the eighth one ends it.</summary>
    [Theory]
    [InlineData(18, 0, 18)]
    [InlineData(18, 7, 19)]
    [InlineData(26, 0, 26)]
    public void Who_hits_all_pressure_points_gets_a_piece_of_the_gift_and_his_next_rank(
        int storyPart,
        int victories,
        int partAfterwards
    )
    {
        player.EnterRoom();
        var user = Call().User;
        player.Servers.Game.Store.Save(
            user.Id,
            new UserMainEpisode { MainEpisodeId = storyPart, BattleNum = victories }
        );
        // One point short of the next rank, so that whatever the victory brings is enough: with
        // 100 needed he begins at 99.
        user.RankGauge.Exp = user.RankGauge.Next - 1;
        player.Servers.Game.Store.Save(user.Id, user);
        BeEasy();
        MeetEnemy();
        // The very last of its strength, too little for the servers' whole numbers.
        Map.Dispatcher.Dispatch(MapPlayerStaminaController.ReceiveEvent.SyncStamina, new Stamina());
        // Read while the battle has a target; the page in the book is looked up by it afterwards.
        var gift = Battle.Target!.Enemies[0].GiftItemId;
        Fight.Beat(player, album);
        Assert.True(UserManager.I.UserBookList!.Find(page => page.GiftItemBookId == gift)!.KillEnemyCount > 0);
        player.WaitFor(
            () =>
            {
                // At the end of a part the bond with those in it comes first.
                var hasRank = SceneObject.FindAny<UIUserRankUp>() is not null;
                // Taps only while the new rank isn't there, so that its own screen isn't tapped
                // away before it is checked.
                if (!hasRank)
                    player.TryTap("つぎへ");
                return hasRank;
            },
            "the next rank"
        );
        player.WaitFor(() => player.Sees("買えるようになりました"), "what it opens");
        player.Step(60);
        album.Shoot(player, "rank");
        player.AssertScreen<UIUserRankUp>("town-rank");
        Fight.PassRank(player);
        player.WaitForTown();
        Assert.Equal(user.RankGauge.Level + 1, UserManager.I.UserData.RankGauge.Level);
        // The battery was emptied in the battle, so a full one can only come from what followed
        // it.
        Assert.True(Map.PlayerManager.PlayerStamina.IsStaminaMax, "the new rank has filled no battery");
        Assert.Equal(partAfterwards, UserManager.I.UserDataSet!.UserMainEpisode!.MainEpisodeId);
        player.AssertHeard(
            SoundId.SE.MapBattleHit,
            SoundId.SE.MapEnemyDeath_Explode,
            SoundId.SE.MapEnemyDeath_Soul,
            SoundId.SE.MapVictoryLogo,
            SoundId.SE.MapResultGaugeLoop,
            SoundId.SE.RankUp
        );
        player.AssertNoErrors();
    }

    /// <summary>
    /// The first half has a battle refused and checks that the others come back as their hours say.
    /// The second half adds an enemy after the refusal and lets its time run out.
    /// </summary>
    [Fact]
    public void Who_is_refused_a_battle_finds_the_others_who_are_about_at_this_hour()
    {
        player.GoToTown();
        player.MakeTrouble("""{"path": "/api/battle/start", "error": 1}""");
        var manager = Map.EntityManager.EnemyManager;
        player.WaitFor(() => manager.AllEnemies.Count > 2, "some enemies");
        player.Step(200);
        var here = Map.PlayerManager.PlayerPos;
        // The farthest one gets hours from 18 to 5, across midnight, because Slowest prefers those
        // nearby and will hardly walk into it. At 23 it should be about, at noon not.
        var ofNight = manager.AllEnemies.Values.MaxBy(enemy => Vector3.DistanceSquared(enemy.Pos, here))!.SpawnLocation;
        (ofNight.AppearStartAt, ofNight.AppearEndAt) = (default(DateTime).AddHours(18), default(DateTime).AddHours(5));
        var met = new HashSet<string>();
        player.WaitFor(
            () =>
            {
                // Walks into the next one only while he walks; during a battle's beginning the
                // refusal is simply waited for.
                if (Player.IsWalking && Slowest(met) is { } next)
                {
                    WalkInto(next);
                    player.Step(60);
                }
                return player.Sees("わざとのエラー");
            },
            "the refusal"
        );
        player.WaitForTown();
        // Compares each enemy with its own hours instead of expecting all of them, so the test
        // holds at whatever time it runs.
        Assert.All(manager.AllEnemies.Values, enemy =>
            Assert.Equal(enemy.SpawnLocation.IsAppear, enemy.Object.ActiveSelf)
        );

        var newcomer = new SpawnLocation
        {
            UniqueId = "newcomer",
            AppearanceType = SpawnLocationAppearanceType.Default,
            Latitude = ofNight.Latitude,
            Longitude = ofNight.Longitude,
            ExpireAt = TimeManager.I.CurrentTime.AddHours(1),
        };
        manager.OnEntityResponse(Map.PlayerManager.PlayerPosToLatLng, [newcomer]);
        player.WaitFor(() => manager.AllEnemies.ContainsKey(newcomer.UniqueId), "another one");
        var enemy = manager.AllEnemies[newcomer.UniqueId];
        Assert.True(enemy.Object.ActiveSelf, "nobody sees it");

        // Long after its time it goes before his eyes: nobody could fight it any more.
        enemy.Create();
        // Changes the object that was handed over before, so the test counts on the enemy still
        // reading this one.
        newcomer.ExpireAt = TimeManager.I.CurrentTime.AddMinutes(-11);
        player.WaitFor(() => !enemy.Exists(), "its end");
    }

    [Fact]
    public void The_story_marks_the_nearest_of_those_that_it_wants()
    {
        player.EnterRoom();
        // Saved before the way to the town, so that the game arrives there with this part of the
        // story.
        player.Servers.Game.Store.Save(UserManager.I.UserData.Id, new UserMainEpisode { MainEpisodeId = 1 });
        player.GoToTown();
        var enemies = Map.EntityManager.EnemyManager;
        MapEnemy? marked = null;
        // SingleOrDefault throws if two are marked, so a second marker fails here and isn't passed
        // over.
        player.WaitFor(
            () => (marked = enemies.AllEnemies.Values.SingleOrDefault(IsMarked)) is not null,
            "an enemy with a marker"
        );
        // The view's direction without its slope, brought back to length 1: (0, -0.6, 0.8) becomes
        // (0, 0, 1). Twelve units back along it, the enemy stands right before the camera.
        var ahead = (Map.MainCamera.Transform.Forward with { Y = 0 }).Unit();
        Map.PlayerManager.SetPlayerPosition(marked!.Pos - ahead * 12, false, true);
        player.Step(60);
        album.Shoot(player, "marker");
        // The robot has moved since the marker was found, so the nearest is asked for again and
        // must be the marked one.
        Assert.Equal(enemies.GetNearlyEnemy(Map.PlayerManager.PlayerPos), enemies.AllEnemies.Values.Single(IsMarked));

        // It took fright, and stays after all.
        marked.Discover!.StartDiscover();
        // The arrow has to vanish in the same moment, before another frame, while the fright is
        // shown.
        Assert.False(HasArrow());
        player.Step(2);
        player.AssertHeard(SoundId.SE.MapEnemyNotice);
        player.TapNamed("m_MiniMapButton");
        player.WaitFor(() => Map.UIManager.Peak is UIMapMiniMap, "the folding map");
        player.GoBack(() => Player.IsWalking, "the walk");
        Assert.True(HasArrow(), "nobody sees where to go");

        // The folding map opens by itself, and the robot only steps aside.
        var beside = marked.Pos + new Vector3(4, 0, 0);
        Map.PlayerManager.SetPlayerPosition(beside, false, true);
        Map.Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.RequestRecoverCollide);
        player.Step(3);
        // Height is left out. Less than 1 would mean that the robot didn't step aside, more than 3
        // that it was thrown far off.
        Assert.InRange(((Map.PlayerManager.PlayerPos - beside) with { Y = 0 }).Length(), 1, 3);
        player.AssertNoErrors();

        bool HasArrow() => marked.Object.GetAllInChildren<SpriteRenderer>().Exists(part => part.Object.Name == "Arrow");
    }

    /// <summary>
    /// An enemy without DestInfo gives null, which doesn't equal true, so it counts as not marked.
    /// </summary>
    static bool IsMarked(MapEnemy enemy) => enemy.DestInfo?.IsDestinationTarget == true;

    /// <summary>It must go as usual also when its eye was hit a moment ago and no server answers. After a new request the player gets its gift.</summary>
    [Fact]
    public void An_enemy_is_freed_whatever_happens_at_its_last_point()
    {
        MeetEnemy();
        // Only after the battle has begun, since its beginning needs an answer too.
        player.StopServers();
        MapEnemyMoveTarget enemy = null!;
        // The callback hits the eye by hand and keeps the target, whose body is watched below
        // after the battle has let go of it.
        Fight.HitAllPoints(player, target => (enemy = target).BulletHitEye(new SceneObject("Marble")));
        player.WaitFor(() => enemy.Body.Current().Is("Death"), "its last motion");
        // The reaction to a hit eye would keep the body visible and white.
        player.WaitFor(
            () => !enemy.Body.Current(enemy.Body.LayerIndex("BaseBody")).Is($"EyeHitReaction_{enemy.SizeName}"),
            "the end of the eyes' reaction"
        );
        player.WaitFor(() => player.Sees("はやわざ！"), "the praise for who was quick");
        player.WaitFor(() => player.Sees("102102"), "the question");
        player.Step(60);
        // Before the tap on はい, because that sends the request again and now has to succeed.
        player.ReturnServers();
        player.Tap("はい");
        // It may be the last piece of it.
        player.WaitFor(() => player.Sees("うけとる") || player.Sees("ギフトが、もどった！"), "the gift");
    }

    /// <summary>He doesn't wait for the end of the praise.</summary>
    [Fact]
    public void Who_is_refused_his_victory_walks_on_without_the_battles_screen()
    {
        MeetEnemy();
        // Set up during the battle, so that its beginning went through and only the report of the
        // victory is refused.
        player.MakeTrouble("""{"path": "/api/battle/end", "error": 1}""");
        Fight.HitAllPoints(player);
        player.WaitFor(() => player.Sees("わざとのエラー"), "the refusal");
        player.Tap("OK");
        player.WaitForTown();
        // The battle's screen must not be left on top, even though he was sent back in the middle
        // of the praise.
        Assert.IsType<UIMapMain>(Map.UIManager.Peak);
    }

    [Fact]
    public void A_victory_before_a_refused_part_of_the_story_leads_back_to_the_walk()
    {
        const int ofVictories = 18;
        player.EnterRoom();
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, ofVictories);
        // Refuses the first two tries to begin the part. The victory falls between these and the
        // third.
        player.MakeTrouble("""{"path": "/api/episode/start", "error": 1, "times": 2}""");
        player.GoToTown();
        // The third try comes a minute later.
        player.Tap("OK");
        MeetEnemy();
        Win();
        // The refusals were ordered by this test, so they are taken away before it is checked that
        // no others came.
        player.TakeErrors();
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_leaves_a_battle_walks_on()
    {
        MeetEnemy();
        Film(60);
        // Kept from before the help opens, so that the wait below watches this same object come
        // back.
        var marker = SceneObject.FindByName("Marker")!;
        player.TapNamed("m_HelpButton");
        player.WaitFor<UIScrollDialog>();
        player.GoBack(() => SceneObject.FindAny<UIScrollDialog>() is null, "the battle");
        player.WaitFor(() => marker.Active, "the marker to aim with");
        ShootIntoTheSky();
        // The servers' answer comes late.
        var latecomer = new SpawnLocation
        {
            UniqueId = "latecomer",
            AppearanceType = SpawnLocationAppearanceType.Default,
            Latitude = Map.PlayerManager.PlayerPosToLatLng.Lat + 0.0005,
            Longitude = Map.PlayerManager.PlayerPosToLatLng.Lng,
            ExpireAt = TimeManager.I.CurrentTime.AddHours(1),
            IsAwaited = true,
        };
        var enemies = Map.EntityManager.EnemyManager;
        enemies.OnEntityResponse(Map.PlayerManager.PlayerPosToLatLng, [latecomer]);
        // It has to arrive while the battle still runs. What is tested is that leaving the battle
        // shows an enemy that was added behind it.
        player.WaitFor(() => enemies.AllEnemies.ContainsKey(latecomer.UniqueId), "another enemy");
        player.Press(Key.Escape);
        player.WaitFor(() => player.Sees("km/h"), "the walk");
        Assert.True(enemies.AllEnemies[latecomer.UniqueId] is { Created: true, Active: true }, "nobody sees it");
        player.AssertHeard(
            SoundId.SE.MapShootingCapsuleCrack,
            SoundId.SE.MapEnemyEncountUP,
            SoundId.SE.MapRoidPrepare,
            SoundId.SE.MapBattleBullet,
            SoundId.SE.MapReloading,
            SoundId.SE.MapReloadEnd
        );
        player.AssertNoErrors();
    }

    /// <summary>After a battle the tent is asked for before the walk begins.</summary>
    [Fact]
    public void Who_leaves_a_battle_with_an_empty_battery_and_is_refused_a_rest_can_still_steer()
    {
        MeetEnemy();
        Film(60);
        // Emptied during the battle, so that leaving it leads to the request for the tent, which
        // is refused twice.
        player.SetStrength(0);
        player.MakeTrouble("""{ "path": "/api/map/run-out-of-stamina", "error": 1, "times": 2 }""");
        player.Press(Key.Escape);
        // Each try closes a refusal if there is one and pushes the stick. If the controls stayed
        // locked after an error, the tent's way out would never be reached.
        player.WaitFor(
            () =>
            {
                player.TryTap("OK");
                // The tent often opens before he has taken a step.
                if (Player.IsWalking && SceneObject.FindAny<UIMapMoveButton>() is { } stick)
                    player.Drag(stick.Box, new Vector2(0, 30), () => player.Step(30));
                return player.Sees("おやつをつかう");
            },
            "the tent, and a way out of it"
        );
        player.TakeErrors();
        player.AssertNoErrors();
    }

    /// <summary>Shoots until the arm is empty, and waits until it has filled up again.</summary>
    void ShootIntoTheSky()
    {
        var camera = Map.MainCamera.Transform;
        var marbles = SceneObject.FindByName("Marker")!.GetInChildren<Text>()!;
        player.WaitFor(
            () =>
            {
                // Nearly straight up, about 84 degrees. The 1 along Z keeps the direction from
                // being exactly vertical, where looking at a point would leave the heading
                // undefined.
                camera.LookAt(camera.Position + new Vector3(0, 9, 1));
                player.Touch(new Vector2(0.5f, 0.4f));
                return marbles.Value == "0";
            },
            "the last marble"
        );
        // The arm fills up by itself to 8, with no touch in between.
        player.WaitFor(() => marbles.Value == "8", "new marbles");
    }

    [Fact]
    public void Who_loses_against_a_boss_walks_on()
    {
        MeetEnemy(() => Fight.Parcel(Call(), isOfSeveral: false));
        // Waits without shooting, in steps of 60 frames. The bound ends the loop after 67 steps,
        // 4020 frames, should the boss not win by then.
        for (var frames = 0; Battle.CurrentStatus.IsPlaying && frames < 4000; frames += 60)
            Film(60, 60);
        // The last marbles are still in the air.
        foreach (var point in SceneObject.FindAll<MapEnemyWeakPoint>())
            point.Object.GetInParents<MapEnemyMoveTarget>()!.BulletHitAction(point, false, 0);
        player.WaitFor(() => player.Sees("km/h"), "the walk");
        // the boss stands in his way, and doesn't hold him up again
        player.Step(300);
        // Walking has to be possible beside him without starting the battle again, which the two
        // checks below ask from both sides.
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 60), () => player.Step(60));
        Assert.False(Battle.CurrentStatus.IsPlaying);
        player.Step(60);
        Assert.True(Player.IsWalking);
        player.AssertHeard(
            SoundId.SE.BattleBossDirectionSiren,
            SoundId.SE.BattleBossAppearance,
            SoundId.SE.MapBossChargeBeam,
            SoundId.SE.MapBossAttackBeam,
            SoundId.SE.BattleBossFailed
        );
        player.AssertNoErrors();
    }

    /// <summary>He had closed the game in the battle, and the robot stands where it began.</summary>
    [Fact]
    public void Who_comes_back_to_a_boss_begins_with_a_walk()
    {
        player.EnterRoom();
        var boss = Fight.Parcel(Call(), isOfSeveral: false);
        // Puts the robot at the boss's place on the servers before the town is loaded, so that the
        // game starts with the two of them together.
        WalkedPlace.Arrive(Call(), boss.LatLng);
        player.GoToTown();
        var enemies = Map.EntityManager.EnemyManager;
        // He has to be there, although the game must not start with a battle.
        Assert.True(enemies.AllEnemies[boss.UniqueId].Created);

        // He comes again from where a lost battle would have left him.
        WalkInto(enemies.AllEnemies[boss.UniqueId]);
        player.WaitFor(() => Battle.CurrentStatus.IsPlaying, "the battle");
        player.Press(Key.Escape);
        player.WaitFor(() => player.Sees("km/h"), "the walk");

        // The world's origin follows a robot that walks on while the boss is still being loaded.
        enemies.DestroyEnemy(boss.UniqueId);
        Map.Dispatcher.Dispatch(MapEnemyManager.ReceiveEvent.CreateQuestBoss, boss);
        // The order matters: the boss is requested first, then the robot jumps 200 units and the
        // origin is moved, so that the loading ends in a world with other coordinates.
        Map.PlayerManager.SetPlayerPosition(Map.PlayerManager.PlayerPos + new Vector3(200, 0, 0), false, true);
        Map.PlayerManager.Way.DoMoveFloatOrigin();
        MapEnemy? made = null;
        player.WaitFor(() => enemies.AllEnemies.TryGetValue(boss.UniqueId, out made), "the boss");
        // Worked out after the origin has moved, so it is the place in the new coordinates. A boss
        // set down by the old ones would be off by as much as the origin moved, and miss the 30
        // units allowed.
        var place = Map.GoogleMapManager.FromLatLngToVector3(boss.LatLng, true);
        Assert.InRange(((made!.Pos - place) with { Y = 0 }).Length(), 0, 30);
        player.AssertNoErrors();
    }

    /// <summary>His first beam is explained before it comes.</summary>
    [Fact]
    public void A_hit_on_the_eye_stops_a_boss_who_gathers_strength_and_whoever_has_had_enough_leaves_him()
    {
        player.EnterRoom();
        // Makes the explanation of the first damage due again, so the dialog waited for below
        // appears.
        player.Forget(DividedTutorialFlag.FirstDamage);
        MeetEnemy(() =>
        {
            // What the story wants is for its own enemy alone, also while that one is still loading.
            Map.EntityManager.EnemyManager.RemoveEpisodeEnemy();
            Map.EntityManager.EnemyManager.ApplyUniqueModelRadius(0);
            return Fight.Parcel(Call(), isOfSeveral: false);
        });
        var enemy = SceneObject.FindAny<MapEnemyMoveTarget>()!;
        // Kept now, because the same object is asked twice: hidden while he gathers strength, and
        // visible once the hit has stopped him.
        var points = SceneObject.FindAny<MapEnemyWeakPoint>()!.Model.Object;
        player.WaitFor<UIImageDialog>();
        player.AssertScreen<UIImageDialog>("town-beam");
        Assert.False(points.Active, "he can be hit all the time");
        player.Tap("OK");
        player.WaitFor(() => SceneObject.FindAny<UIImageDialog>() is null, "the battle");
        player.Step(30);
        // Calls the hit directly with a bare object as the marble, so that no aim can miss.
        enemy.BulletHitEye(new SceneObject("Marble"));
        // Long before he would have shot.
        player.Step(150);
        Assert.True(points.Active, "his points are still hidden");
        Assert.False(SceneObject.FindAny<UIMapEffectBeforeAttack>().Exists(), "he goes on");
        player.Press(Key.Escape);
        player.WaitFor(() => player.Sees("km/h"), "the walk");
        player.AssertNoErrors();
    }

    [DrawnFact]
    public void A_boss_shoots_back()
    {
        MeetEnemy(() => Fight.Parcel(Call(), isOfSeveral: false));
        // Leaves him 600 frames to shoot before anybody shoots at him.
        Film(600, 30);
        Win(200);
        player.AssertNoErrors();
    }

    /// <summary>
    /// Nobody shoots here. After one pull of the finger the time runs out, first that for the quick
    /// and then the whole, and the test follows the escape down to the robot's arm.
    /// </summary>
    [Fact]
    public void A_finger_that_pulls_away_turns_the_view_and_who_hits_nobody_reads_who_got_away()
    {
        MeetEnemy();
        var before = Map.MainCamera.Transform.LocalRotation;
        player.Pull(new Vector2(0.5f, 0.4f), new Vector2(0.1f, 0), 20);
        // At least 2 degrees shows that the pull turned the view, and less than 30 that it didn't
        // spin away.
        Assert.InRange(Rotations.Between(before, Map.MainCamera.Transform.LocalRotation), 2, 29);
        player.AssertCountsDown<UIMapShootingTimer>();
        var quick = SceneObject.FindByName("m_SpeedGauge")!.Get<Image>()!;
        player.WaitFor(() => quick.FillAmount == 0, "the end of the time for who is quick");
        // The battle's own time must run on after the gauge for the quick is empty.
        player.AssertCountsDown<UIMapShootingTimer>();
        // Kept before the time is over, since its name, type and id are needed after the battle
        // has ended.
        var enemy = Battle.Target!;
        player.WaitFor(
            () => ScreenText.Read().Contains($"{enemy.GiftName}\n{enemy.TypeCaption}\nは、時間切れで行ってしまった"),
            "word of the enemy's end"
        );
        Assert.Empty(SceneObject.FindAll<MapEnemyWeakPoint>());
        player.WaitFor(
            () => Map.PlayerManager.Chara!.CharaAnim!.Current().Is("ArmIn"),
            "the gun as it becomes an arm again"
        );
        player.Step(6);
        var robot = Map.PlayerManager.Chara!;
        // Begins another motion 6 frames into the change back. Cut off there, the gun must still
        // be hidden, with a scale of 0, and not stay on the arm half changed.
        robot.PlayItemGet(true);
        player.Step(1);
        Assert.Equal(0, SceneObject.FindByName("RoboGun_Arm")!.Transform.LocalScale.X);
        robot.PlayItemGet(false);
        player.WaitFor(() => player.Sees("km/h"), "the walk");
        player.Step(60);
        Assert.DoesNotContain(enemy.UniqueID, Map.EntityManager.EnemyManager.AllEnemies.Keys);
        player.AssertHeard(SoundId.SE.MapEnemyEscape);
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_frees_one_of_a_run_is_met_by_the_next()
    {
        MeetEnemy(() => Fight.Parcel(Call(), isOfSeveral: true));
        // Overwritten at each call, so in the end it holds the count of the last one. It must be
        // taken during the fight, while the icons of the run are on the screen.
        var fallen = 0;
        Fight.HitAllPoints(player, _ =>
            fallen = SceneObject
                .FindAll<UIMapShootingEnemyIcon>()
                .Count(icon => icon.Object.Find("m_Defeated")!.ActiveSelf)
        );
        Assert.True(fallen > 0, "none is crossed out");
        // Goes on with those who are left, so the run is also played to its reward.
        Win();
        player.AssertNoErrors();
    }

    [DrawnFact]
    public void Several_come_in_a_row()
    {
        MeetEnemy(() => Fight.Parcel(Call(), isOfSeveral: true));
        Win(200);
        player.AssertNoErrors();
    }
}
