/*
 * Plays a BOSS of the story through the camera, from meeting it to the walk afterwards. The store
 * is prepared so that the part is current, the fight is easy and the next gain raises the rank.
 * Then the robot approaches, the camera is allowed, a floor is touched and all points are hit.
 * FindWaiting gives the BOSS on the map, and is asked again after the jump.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// <summary>BOSSES of the story.</summary>
public sealed class StoryBattleTests : PlayedTests
{
    /// <summary>
    /// Counted from one: the entry of part 25 is at index 24.
    /// </summary>
    const int BossInStreet = 25;

    [Fact]
    public void A_boss_can_be_met_in_ones_own_room_and_brings_a_new_rank()
    {
        // Other servers name a model that stands there.
        var part = player.Servers.Game.Master.Story[BossInStreet - 1].Episode;
        (part.DestinationGuideObjectType, part.DestinationGuideObjectId) = (GuideObjectType.Boss, 1);
        player.EnterRoom();
        var store = player.Servers.Game.Store;
        var user = store.Find<User>(UserManager.I.UserData.Id)!;
        // One point short of the next rank, so that any gain from the battle raises it.
        user.RankGauge.Exp = user.RankGauge.Next - 1;
        store.Save(user.Id, user);
        var setting = store.Find<UserSetting>(user.Id)!;
        setting.DifficultyLevel = DifficultyLevel.Easy;
        store.Save(user.Id, setting);
        store.Save(user.Id, new UserMainEpisode { MainEpisodeId = BossInStreet });
        player.WaitForTown();
        var waiting = FindWaiting();
        var place = Map.GoogleMapManager.FromVector3ToLatLng(waiting.Transform.Position, true);
        // About 33 metres north of the BOSS, as .0003 of a degree of latitude.
        player.JumpTo(new LatLng(place.Lat + 0.0003, place.Lng));
        player.WaitForTown();
        waiting = FindWaiting();
        player.WaitFor(() => waiting.Object.GetInChildren<SkinnedRenderer>() is not null, "the BOSS at its place");
        album.Shoot(player, "waiting");
        // He comes in two moves, first 9 units away and then half a unit, with 30 steps between
        // them to notice him outside first.
        Map.PlayerManager.SetPlayerPosition(waiting.Transform.Position + new Vector3(9, 0, 0), false, true);
        player.Step(30);
        Map.PlayerManager.SetPlayerPosition(waiting.Transform.Position + new Vector3(0.5f, 0, 0), false, true);
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                return player.Sees("どこで会う？");
            },
            "the choice"
        );
        player.Tap("カメラにうつして");
        player.Tap("OK");
        player.WaitFor(() => player.Sees("許可しない"), "the system's question");
        player.TryTap("許可");
        player.WaitFor(() => player.Sees("もどる"), "the search for a floor");
        album.Shoot(player, "search", 120);
        // The search is left once and begun anew, so coming back to the choice is tried as well.
        player.Tap("もどる");
        player.Tap("カメラにうつして");
        // Without a session the comparison with null is false, so the wait goes on.
        player.WaitFor(() => SceneObject.FindAny<ARSession>()?.Planes.Count > 0, "a floor");
        player.Touch(new Vector2(0.5f, 0.34f));
        player.WaitFor(() => SceneObject.FindAny<MapShootingCamera>()?.Enabled == true, "the battle");
        album.Shoot(player, "battle", 60);
        var camera = SceneObject.FindAny<MapARController>()!.Camera!;
        var enemy = Map.EntityManager.EnemyManager.EpisodeEnemy!;
        // Both directions have length one, so their product is the cosine of the angle between
        // them. Over 0.97 means that the BOSS is less than about 14 degrees off the middle of the
        // view.
        var way = (enemy.ModelRootEndLocator!.Position - camera.Transform.Position).Unit();
        Assert.True(Vector3.Dot(way, camera.Transform.Forward) > 0.97f, "it stands before the camera");
        player.WaitFor(() => Map.ShootingManager.CurrentStatus.IsPlaying, "the first shot");
        Fight.HitAllPoints(player);
        // The talk, the reward and the rank come one after another; every round tries all the
        // buttons until the rank is there.
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                foreach (var answer in (string[])["やったね", "うけとる"])
                    player.TryTap(answer);
                return SceneObject.FindAny<UIUserRankUp>() is not null;
            },
            "the new rank"
        );
        Fight.PassRank(player);
        player.AssertReads<UIMapEffectAREnding>("つぎはぎのもよう", "1");
        player.Tap("さんぽへ");
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                player.TryTap("つぎへ");
                return player.Sees("お話は、すぐにつづきます");
            },
            "the walk before the next part"
        );
        player.AssertNoErrors();
    }

    MapPelloma FindWaiting()
    {
        player.WaitFor<MapPelloma>();
        return SceneObject.FindAny<MapPelloma>()!;
    }
}
