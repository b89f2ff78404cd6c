using Brevant;
using Brevant.Net;
using Country;
using LocalServers.Game;

namespace Tests.Game.Maps;

/// <summary>Fights a battle as somebody who aims well.</summary>
static class Fight
{
    /// <summary>Buttons on the results of a battle: a gift that has become whole shows itself first.</summary>
    static readonly string[] s_Ends = ["やったね", "うけとる"];

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    /// <summary>A large enemy somewhere in Tokyo at this hour, with several bosses or with one.</summary>
    public static SpawnLocation Parcel(Call call, bool isOfSeveral) =>
        Enumerable
            .Range(0, 40)
            .SelectMany(i =>
                Enemies.Around(call, Globe.ToSpot(35.68 + .01 * (i % 8), 139.7 + .01 * (i / 8)), Taken.Of(call))
            )
            .First(at =>
                at.AppearanceType == SpawnLocationAppearanceType.Boss && Bosses.Of(call, at).Length > 1 == isOfSeveral
            );

    /// <summary>Steps frames, and takes a picture every so many.</summary>
    public static void Film(Player player, Album album, int frames, int every = 12)
    {
        for (; frames > 0; frames -= every)
        {
            player.Step(Math.Min(every, frames));
            album.Shoot(player, "battle", after: 0);
        }
    }

    /// <summary>Fights until the battle is won and the robot walks on.</summary>
    public static void Win(Player player, Album album, int shots = 100)
    {
        Beat(player, album, shots);
        player.WaitFor(() => player.Sees("km/h"), "the walk");
        Film(player, album, 60, 20);
    }

    /// <summary>Hits all pressure points without aiming, for tests of other things. `before` is called before each hit.</summary>
    public static void HitAllPoints(Player player, Action<MapEnemyMoveTarget>? before = null)
    {
        var broken = new HashSet<MapEnemyWeakPoint>();
        // The server counts no victory without a marble, and the arm doesn't shoot before it is up.
        player.WaitFor(
            () =>
            {
                player.Touch(new Vector2(0.5f, 0.9f));
                return SceneObject.FindAny<MapShootingBullet>() is not null;
            },
            "the first marble"
        );
        var told = Clock.Time;
        player.WaitFor(
            () =>
            {
                // Nor one that took longer than its own clock says, which frames don't move.
                player.Servers.Game.Clock.Now += TimeSpan.FromSeconds(Clock.Time - told);
                told = Clock.Time;
                // Without this wait, the end of the last hit's animation would count for this one.
                if (OpenPoint() is not null)
                    player.Step(10);
                if (OpenPoint() is { } point)
                {
                    var enemy = point.Object.GetInParents<MapEnemyMoveTarget>()!;
                    before?.Invoke(enemy);
                    var left = enemy.GetRemainCount;
                    enemy.BulletHitAction(point, false, 0);
                    if (enemy.GetRemainCount < left)
                        Assert.True(broken.Add(point), "a broken point can be hit again");
                }
                player.Step(10);
                // A marble that still bounces about hits the next of a run as it comes out.
                if (Map.ShootingManager.CurrentStatus.IsInterval)
                    foreach (var next in SceneObject.FindAll<MapEnemyMoveTarget>().Where(one => one.Body.Object.Active))
                        next.BulletHitEye(next.Object);
                return !Map.ShootingManager.CurrentStatus.IsPlaying;
            },
            "the end of the battle"
        );
    }

    /// <summary>Shoots one marble at a point that can be hit now.</summary>
    public static void Shoot(Player player)
    {
        if (OpenPoint() is { } next)
            Camera.Main!.Transform.LookAt(next.Transform.Position);
        player.Touch(new Vector2(0.5f, 0.4f));
    }

    static MapEnemyWeakPoint? OpenPoint() =>
        SceneObject.FindAll<MapEnemyWeakPoint>().FirstOrDefault(point => point.Object.Get<Collider>()!.Enabled);

    /// <summary>Closes the pages of a new rank.</summary>
    public static void PassRank(Player player) =>
        player.WaitFor(
            () =>
            {
                player.TryTap("つぎへ");
                player.TryTap("OK");
                return SceneObject.FindAny<UIUserRankUp>() is null;
            },
            "the end of the new rank"
        );

    /// <summary>Fights until the battle is won and its rewards are taken.</summary>
    public static void Beat(Player player, Album album, int shots = 100)
    {
        for (; Map.ShootingManager.CurrentStatus.IsPlaying && shots > 0; shots--)
        {
            // who hits the eyes again and again is told what to aim at
            player.TryTap("OK");
            Shoot(player);
            Film(player, album, 40);
            // the server's time isn't that of the frames
            player.Servers.Game.Clock.Now += TimeSpan.FromSeconds(1);
        }
        Assert.False(Map.ShootingManager.CurrentStatus.IsPlaying);
        Film(player, album, 180);
        string? Shown() => s_Ends.FirstOrDefault(player.Sees);
        player.WaitFor(() => Shown() is not null, "the gift");
        foreach (var found in SceneObject.FindAll<UIMapShootingResultYell>())
            if (UserManager.I.GetBookByGiftId(found.Gift!.Id) is { } page)
                Assert.Contains(
                    $"{page.ProgressRate}%",
                    found.Object.GetAllInChildren<Text>(inactiveToo: true).Select(text => text.Value)
                );
        player.WaitFor(
            () =>
            {
                if (Shown() is not { } button)
                    return true;
                Film(player, album, 60, 20);
                player.TryTap(button);
                player.Step(150);
                return false;
            },
            "the end of what it brought"
        );
    }
}
