/*
 * Plays one giant's quest from its opening to its reward, with pictures on the way. The test opens
 * the quest on the game server before it enters the town, walks up to the giant, wins the battle
 * and then checks both that the giant is gone from the map and that the quest's status has
 * changed. Giant searches the enemies anew at each use, so Beside and Look work only while one
 * stands there.
 */
using Brevant;
using Brevant.Net;
using LocalServers.Game;

namespace Tests.Game.Maps;

/// <summary>The lost gifts of prefectures, tall as towers.</summary>
public sealed class GiantTests : PlayedTests
{
    static MapEnemy? Giant =>
        Map.EntityManager.EnemyManager.AllEnemies.Values.FirstOrDefault(enemy => enemy.IsLocalEnemyL);

    [DrawnFact]
    public void The_gift_of_a_prefecture_stands_over_its_town_until_somebody_makes_it_whole()
    {
        player.EnterRoom();
        var call = new Call(player.Servers.Game, UserManager.I.UserData.Id, new ResponseBase());
        var here = Quests.Prefecture(call);
        // The first rule that has a giant gift and allows the player's own prefecture is taken;
        // First throws if there is none.
        var own = Quests.Open(
            call,
            call.Master.Quests.First(rule => rule.GiantGift is not null && rule.Only.Contains(here))
        );
        player.GoToTown();
        player.WaitFor(() => Giant is { Created: true }, "the giant");
        Look(150, "afar");
        Look(60, "before him");
        Assert.True(Player.IsWalking);

        // At 60 he still had to be walking; at 2 the battle must begin without a tap.
        Map.PlayerManager.SetPlayerPosition(Beside(2), false, true);
        player.WaitFor(() => Map.ShootingManager.CurrentStatus.IsPlaying, "the first shot");
        Fight.Film(player, album, 60);
        Assert.Equal(5, Map.ShootingManager.Target!.Enemies[0].SparkIds.Length);
        Fight.Beat(player, album);
        // The victory over the giant brings a new rank.
        player.WaitFor(
            () =>
            {
                player.TryTap("つぎへ");
                player.TryTap("OK");
                return player.Sees("クエストクリア");
            },
            "the quest's end"
        );
        player.Tap("うけとる");
        player.WaitForTown();
        Assert.Null(Giant);
        Assert.NotEqual(QuestStatus.NotClear, Quests.For(call, Quests.Rule(call, own.QuestId)).Status);
        player.AssertNoErrors();
    }

    static Vector3 Beside(float away)
    {
        // Height is dropped before the length is made 1, and the terrain gives it back. With the
        // giant at (0, 0, 0) and the player at (30, 5, 40) the way is (0.6, 0, 0.8), so 60 away
        // means x 36, z 48.
        var way = (Map.PlayerManager.PlayerPos - Giant!.Pos) with { Y = 0 };
        return GoogleMapManager.GetObjectPosFromTerrain(Giant.Pos + way.Unit() * away);
    }

    void Look(float away, string name)
    {
        Map.PlayerManager.SetPlayerPosition(Beside(away), false, true);
        player.Step(10);
        Map.PlayerManager.LookTo(Giant!.Pos);
        player.Step(60);
        // The camera's own update is off while the picture is taken, or it could undo LookAt; it
        // has to be switched on again afterwards.
        Map.Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.EnableUpdate, false);
        Map.MainCamera.Transform.LookAt(Giant.Pos + new Vector3(0, 14, 0));
        album.Shoot(player, name);
        Map.Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.EnableUpdate, true);
    }
}
