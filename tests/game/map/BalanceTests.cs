/*
 * Fights real battles with a deliberately imperfect aim and writes one line for each: the enemy,
 * whether it was won, the shots and the seconds. Nothing is asserted about the outcome; the
 * written lines are the result. Each round picks or places an enemy, walks into it, lets Fight
 * shoot until the battle ends, and clears the screens that follow, so that the next round begins
 * on the walk.
 */
using Brevant;
using Brevant.Net;
using LocalServers.Game;
using Xunit.Abstractions;

namespace Tests.Game.Maps;

/// <summary>How hard enemies are for a person: one who aims at what was there a moment ago, and not quite at it. With BATTLES=20 it fights so many and writes what came of them; with BOSSES=1 these are bosses.</summary>
[Collection("engine")]
public sealed class BalanceTests(ITestOutputHelper output)
{
    const int LateFrames = 18;
    /// <summary>
    /// The largest error about each of the two axes. At a distance of 10, 2 degrees miss by about
    /// 0.35.
    /// </summary>
    const float WrongDegrees = 2;

    static readonly int s_Battles = MeasuredFactAttribute.Times("BATTLES");

    static MapManager Map => SceneObject.FindAny<MapManager>()!;
    static MapShootingManager Battle => Map.ShootingManager;

    [MeasuredFact("BATTLES")]
    public void Enemies_are_neither_too_hard_nor_too_easy()
    {
        using var player = new Player { KeepsTime = true };
        player.GoToTown();
        var enemies = Map.EntityManager.EnemyManager;
        player.WaitFor(() => enemies.AllEnemies.Count > 0, "an enemy");
        player.Step(100);
        for (var i = 0; i < s_Battles; i++)
        {
            var call = new Call(player.Servers.Game, UserManager.I.UserData.Id, new ResponseBase());
            // The variable only has to exist; its value isn't read.
            var boss = System.Environment.GetEnvironmentVariable("BOSSES") is null ? null : Place(player, call);
            // With nobody left nearby the measurement ends early, with fewer battles than asked
            // for.
            if ((boss ?? enemies.GetNearlyEnemy(Map.PlayerManager.PlayerPos)) is not { } enemy)
                break;
            Map.PlayerManager.SetPlayerPosition(enemy.Pos + new Vector3(9, 0, 0), false, true);
            enemies.LoadEntity(Map.PlayerManager.PlayerPos);
            player.Step(10);
            Map.PlayerManager.SetPlayerPosition(enemy.Pos + new Vector3(1, 0, 0), false, true);
            player.WaitFor(() => Battle.CurrentStatus.IsPlaying, "the battle");
            var start = Clock.Time;
            // The parts are evaluated from left to right: the model has to be read while the
            // battle still has its target, before Fight plays it to the end.
            var (model, shots) = (Battle.Target!.Enemies[0], Fight(player));
            output.WriteLine(
                $"{model.EyeTypeLabel} {enemy.SpawnLocation.SpawnRarity}, {model.SparkIds.Length} points: {(enemy.IsCleared ? "won" : "lost")} after {shots} shots and {Clock.Time - start:0} seconds"
            );
            string[] ends = ["うけとる", "やったね", "km/h"];
            player.WaitFor(() => ends.Any(player.Sees), "the end");
            // The buttons come first in the list, so one that shows together with the walk is
            // still pressed.
            if (ends.First(player.Sees) is not "km/h" and var button)
                player.Tap(button);
            player.WaitFor(() => player.Sees("km/h") || player.Sees("ランクアップ"), "the walk");
            // A new rank may appear only after the walk has begun, so it is looked for again after
            // this pause.
            player.Step(400);
            if (player.Sees("ランクアップ"))
                Maps.Fight.PassRank(player);
            player.WaitFor(() => player.Sees("km/h"), "the walk after a new rank");
            player.Step(60);
        }
    }

    /// <summary>
    /// Sets a boss about 11 metres north of the robot, 0.0001 degrees of latitude, and hands it to
    /// the game like an answer of the servers.
    /// </summary>
    static MapEnemy? Place(Player player, Call call)
    {
        var boss = Maps.Fight.Parcel(call, isOfSeveral: false);
        var here = Map.PlayerManager.PlayerPosToLatLng;
        (boss.Latitude, boss.Longitude) = (here.Lat + 0.0001, here.Lng);
        var all = Map.EntityManager.EnemyManager;
        all.OnEntityResponse(here, [boss]);
        player.WaitFor(() => all.AllEnemies.ContainsKey(boss.UniqueId), "the boss");
        return all.AllEnemies[boss.UniqueId];
    }

    static int Fight(Player player)
    {
        var shots = 0;
        while (Battle.CurrentStatus.IsPlaying)
        {
            // Keeps the position as a value, so the aim stays where the point was while the point
            // moves on.
            var seen = SceneObject.FindAll<MapEnemyWeakPoint>().FirstOrDefault(IsOpen)?.Transform.Position;
            player.Step(LateFrames);
            // No point was open: the wait has passed all the same, without a shot.
            if (seen is not { } place)
                continue;
            var view = Map.MainCamera.Transform;
            view.LookAt(place);
            view.LocalRotation *=
                Rotations.Around(Vector3.UnitX, Dice.Range(-WrongDegrees, WrongDegrees))
                * Rotations.Around(Vector3.UnitY, Dice.Range(-WrongDegrees, WrongDegrees));
            player.Touch(new Vector2(0.5f, 0.4f));
            // Counts touches, so one on an empty arm counts too.
            shots++;
            player.Step(20);
        }
        return shots;
    }

    static bool IsOpen(MapEnemyWeakPoint point) => point.Object.Get<Collider>()!.Enabled;
}
