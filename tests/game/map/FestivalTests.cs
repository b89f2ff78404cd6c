/*
 * Plays the client against a local game server to check dungeons that stand for a limited time:
 * how the map leads to them, who is refused, how the boss is beaten and what happens when time
 * runs out. GoToDoor asks the server's Surroundings for a festival, jumps beside it and waits
 * until its door is in the scene. Enter goes on from there through Dungeoneer, and Nearest picks
 * the door to walk to. A Call built with the player's id reads and writes the server's side, so
 * whether a test changes something before or after entering decides what the client has already
 * loaded.
 */
using Brevant;
using Brevant.Net;
using Country;
using Desktop;
using LocalServers.Game;
using Surroundings = LocalServers.Game.Surroundings;

namespace Tests.Game.Maps;

/// <summary>BOSSES who stand for three days.</summary>
public sealed class FestivalTests() : PlayedTests(part: 20)
{
    [Fact]
    public void The_folding_map_tells_of_them_and_leads_there()
    {
        player.GoToTown();
        var call = new Call(player.Servers.Game, player.Id, new ResponseBase());
        // He was there before.
        foreach (var door in Surroundings.Festivals.Around(Globe.ToSpot(35.681, 139.767), call.Now, 30_000))
        {
            // The visit is begun on the server before the boss is beaten in it. The boss's id is
            // the door's id with "_boss" behind it.
            DungeonVisit.Begin(call, door);
            Festivals.Beat(call, $"{door.Id}_boss", 23);
        }
        player.Step(300);
        player.TapNamed("m_MiniMapButton");
        player.WaitFor(() => player.Sees("BOSSが来た"), "the news");
        // Nothing is tapped here: the news must go away by itself before the map is used.
        player.WaitFor(() => !player.Sees("BOSSが来た"), "the map without the news");
        MapMiniMapIconLimitedDungeon? place = null;
        // A sign counts only when its button can be pressed, so one that exists but is still
        // covered or moving doesn't end the wait.
        player.WaitFor(
            () =>
                (
                    place = SceneObject
                        .FindAll<MapMiniMapIconLimitedDungeon>()
                        .FirstOrDefault(icon =>
                            icon.Object.GetInChildren<Button>() is { } button && Reach.CanPress(button)
                        )
                )
                    is not null,
            "its sign"
        );
        player.Tap(place!.Object.GetInChildren<Button>()!);
        player.WaitFor(() => player.Sees("とくべつなBOSS"), "who stands there");
        album.Shoot(player, "bosses", 60);
        player.AssertReads<UIMapMiniMapLimitedNamedAreaDialog>("ちいさな公園", "残り", "8", "24", "残り", "4", "12");
        player.AssertCountsDown<UIMapMiniMapLimitedNamedAreaDialog>();
        player.Tap("順位");
        player.WaitFor(() => player.Sees("はやさの順位"), "the ranking");
        player.Step(60);
        album.Shoot(player, "ranking");
        player.AssertScreen<UIMapMiniMapLimitedNamedAreaRanking>("town-festival-ranking");
        // Assert.Single fails on no lit row as well as on two, so just the player's own row may be
        // highlighted.
        var lit = SceneObject
            .FindAll<UIMapMiniMapLimitedNamedAreaRankingItem>()
            .Where(row => row.Object.Find("Row/m_HighLightRoot")!.ActiveSelf);
        Assert.Contains(UserManager.I.UserName, ScreenText.Read(Assert.Single(lit).Object));
        // Escape may close only the ranking: the button to set out is tapped next on the dialog
        // beneath it.
        player.Press(Key.Escape);
        player.WaitFor(() => !player.Sees("はやさの順位"), "the dialog again");
        player.Step(30);
        player.Tap("向かう");
        var goals = Map.DestinationManager;
        player.WaitFor(
            () => goals.MapDestination?.LocationType == Brevant.Net.LocationSourceType.TimeLimitedNamedArea,
            "the goal"
        );
        player.GoBack(() => !player.Sees("歩いた日本"), "the walk");
        player.WaitFor(() => player.Sees("大きなマチボウケ"), "what the robot's friend says about it");
        player.WaitForTown();
        // The place is read now, while the goal is still the festival; after the visit the goal is
        // an episode's.
        var goal = goals.MapDestination!.LatLng;
        player.JumpTo(new LatLng(goal.Lat + 0.0003, goal.Lng));
        player.WaitForTown();
        Dungeoneer.Enter(player, Nearest()!);
        player.WaitFor(() => Player.IsWalking, "the walk inside");
        // Going in must not use up the goal. It gives way to the story only after he has left.
        Assert.NotNull(goals.MapDestination);
        player.Tap(SceneObject.FindByName("m_EscapeButton")!.Get<Button>()!);
        player.WaitFor(() => Dungeoneer.Inside is null, "the way out");
        player.WaitForTown();
        player.WaitFor(() => goals.MapDestination is { IsEpisode: true }, "the way back to the story");
        player.AssertNoErrors();
    }

    [Fact]
    public void Before_the_story_has_told_of_them_the_door_stays_closed_and_the_walk_goes_on()
    {
        player.EnterRoom();
        GoToDoor(new Call(player.Servers.Game, player.Id, new ResponseBase()));
        // Changes the episode in the client's own data, and only once he stands near the door, so
        // that the way there is the usual one.
        Map.EpisodeManager.LatestMainEpisode!.EpisodeNum = 4;
        // WalkTo ends at the message, whereas Enter would be meant for a door that opens.
        Dungeoneer.WalkTo(player, Nearest()!.Transform.Position, () => player.Sees("OK"), "the refusal");
        player.Tap("OK");
        player.WaitForTown();
        Assert.Null(Dungeoneer.Inside);
        player.TapNamed("m_MiniMapButton");
        player.WaitFor<UIMapMiniMap>();
        player.GoBack(() => Player.IsWalking, "the walk");
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_is_refused_at_its_door_is_told_so_and_stands_before_it_again()
    {
        player.EnterRoom();
        GoToDoor(new Call(player.Servers.Game, player.Id, new ResponseBase()));
        // The trouble is tied to the path of the enter request, so that request is the one to
        // fail.
        player.MakeTrouble("""{"path": "/api/time-limited-named-area/enter", "error": 1}""");
        Dungeoneer.WalkTo(player, Nearest()!.Transform.Position, () => player.Sees("わざとのエラー"), "the refusal");
        album.Shoot(player, "refused", 30);
        player.Tap("OK");
        player.WaitForTown();
        album.Shoot(player, "before the door", 30);
        Assert.Null(Dungeoneer.Inside);
        // The error made on purpose is taken out here, so that the last check fails only on
        // others.
        Assert.Contains("NetworkError", Assert.Single(player.TakeErrors()));
        player.AssertNoErrors();
    }

    /// <summary>From its door to the BOSS, who is everybody's: once beaten he is gone for this player.</summary>
    [Fact]
    public void Its_BOSS_can_be_beaten_once()
    {
        player.EnterRoom();
        var call = new Call(player.Servers.Game, player.Id, new ResponseBase());
        var setting = call.Find<UserSetting>()!;
        // Saved on the server before he enters, so that the battle is begun with the easy level.
        setting.DifficultyLevel = DifficultyLevel.Easy;
        call.Save(setting);
        var door = Enter(call);
        var boss = Map.EntityManager.EnemyManager.AllEnemies.Values.First(enemy => enemy.IsLimitedNamedAreaBoss);
        // One unit from the boss along Z is near enough for the battle to begin without a tap.
        Map.PlayerManager.SetPlayerPosition(boss.Pos - Vector3.UnitZ, false, true);
        player.WaitFor(() => Map.ShootingManager.CurrentStatus.IsPlaying, "the battle");
        // Up to 200 shots, twice Beat's default. It stops sooner when the battle ends, and fails
        // if it still goes on after the last one.
        Fight.Beat(player, album, 200);
        player.WaitForTown();
        album.Shoot(player, "beaten");
        // Asks the server afresh at the door's own spot, where the first festival found is taken
        // to be this one.
        Assert.True(
            Festivals.Around(call, door.At)[0].TimeLimitedNamedArea.DefeatedFlagForNormalBoss,
            "the servers don't know of it"
        );

        player.Tap(SceneObject.FindByName("m_EscapeButton")!.Get<Button>()!);
        player.WaitFor(() => Dungeoneer.Inside is null, "the way out");
        player.WaitForTown();
        // Goes in a second time, because the boss must be missing from a new visit and not just
        // from the one in which he fell.
        Dungeoneer.Enter(player, Nearest()!);
        player.WaitFor(() => Player.IsWalking, "the walk inside");
        Assert.DoesNotContain(Map.EntityManager.EnemyManager.AllEnemies.Values, enemy => enemy.IsLimitedNamedAreaBoss);
        player.Tap(SceneObject.FindByName("m_EscapeButton")!.Get<Button>()!);
        player.WaitFor(() => Dungeoneer.Inside is null, "the way out");
        player.WaitForTown();
        player.AssertNoErrors();
    }

    [Fact]
    public void A_BOSS_that_was_beaten_meanwhile_goes_once_the_player_has_read_it()
    {
        player.EnterRoom();
        var call = new Call(player.Servers.Game, player.Id, new ResponseBase());
        var door = Enter(call);
        // Must come after Enter: the client has loaded the boss by then and still shows him, while
        // the server already counts him as beaten.
        Festivals.Beat(call, $"{door.Id}_boss", 23);
        var enemies = Map.EntityManager.EnemyManager.AllEnemies;
        var boss = enemies.Values.First(enemy => enemy.IsLimitedNamedAreaBoss);
        Map.PlayerManager.SetPlayerPosition(boss.Pos - Vector3.UnitZ, false, true);
        player.WaitFor(() => player.Sees("もうほぐしました"), "the refusal");
        player.Step(300);
        player.Tap("OK");
        player.WaitFor(() => !enemies.ContainsKey(boss.UniqueID), "the empty place");
        // A robot that stood in his way may have touched him twice.
        player.WaitFor(
            () =>
            {
                player.TryTap("OK");
                return Player.IsWalking && !player.Sees("もうほぐしました");
            },
            "the walk"
        );
    }

    [Fact]
    public void When_its_days_are_over_the_robot_stops_and_is_led_out()
    {
        player.EnterRoom();
        Enter(new Call(player.Servers.Game, player.Id, new ResponseBase()));
        var inside = Dungeoneer.Inside!;
        // so that it runs on by itself
        player.Drag(SceneObject.FindAny<UIMapMoveButton>()!.Box, new Vector2(0, 60), () => player.Step(30));
        // Ends the festival in the client's data alone, by moving its end to the present moment
        // instead of waiting for days.
        inside.Data.TimeLimitedNamedArea.ExpiredAt = TimeManager.I.CurrentTime;
        player.WaitFor(() => player.Sees("OK"), "the message");
        player.Step(10);
        // After ten frames to come to a halt, his place must stay exactly the same for thirty
        // more. As he was running by himself, a robot that wasn't stopped would show here.
        var place = Map.PlayerManager.PlayerPos;
        player.Step(30);
        Assert.Equal(place, Map.PlayerManager.PlayerPos);
        album.Shoot(player, "over");
        player.Tap("OK");
        player.WaitFor(() => Dungeoneer.Inside is null, "the way out");
        player.WaitForTown();
        player.AssertNoErrors();
    }

    /// <summary>
    /// Gives null while no limited door is in the scene, since MinBy finds nothing in an empty
    /// sequence of objects. GoToDoor waits for that to pass, so callers after it can rely on a
    /// door.
    /// </summary>
    static MapDungeon? Nearest() =>
        SceneObject
            .FindAll<MapDungeon>()
            .Where(found => found.Data.IsLimited)
            .MinBy(found => Vector3.Distance(found.Transform.Position, Map.PlayerManager.PlayerPos));

    /// <summary>Enters the festival next to Tokyo's station, and returns its door.</summary>
    Lying Enter(Call call)
    {
        var door = GoToDoor(call);
        Dungeoneer.Enter(player, Nearest()!);
        album.Shoot(player, "inside");
        player.WaitFor(() => Player.IsWalking, "the walk inside");
        return door;
    }

    Lying GoToDoor(Call call)
    {
        player.WaitForTown();
        // First throws if no festival stands in range at the server's present time.
        var door = Surroundings.Festivals.Around(Globe.ToSpot(35.681, 139.767), call.Now, 30_000).First();
        var (latitude, longitude) = Globe.ToDegrees(door.At);
        // 0.0003 degrees of latitude are about 33 metres (0.0003 × 111 km), so he arrives north of
        // the door and not on top of it.
        player.JumpTo(new LatLng(latitude + 0.0003, longitude));
        player.WaitForTown();
        player.WaitFor(() => Nearest() is not null, "its door");
        album.Shoot(player, "door");
        return door;
    }
}
