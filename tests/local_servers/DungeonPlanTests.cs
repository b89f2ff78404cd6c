/*
 * Checks the plans that dungeons are built from, and that the map offers entrances to each kind. A
 * plan is a grid of marks, and AssertWhole counts the marks and asks the plan for places that
 * can't be reached.
 */
using Brevant.Net;
using Country;
using LocalServers;
using LocalServers.Assets.Recipes;
using LocalServers.Game;
using LocalServers.Tables;
using Scattered = LocalServers.Game.Surroundings;

namespace Tests.LocalServers;

public sealed class DungeonPlanTests
{
    /// <summary>
    /// One test case for each kind, so a kind added to the table is tested without a change here.
    /// </summary>
    public static TheoryData<int> Types => [.. DungeonKind.All.Select(kind => kind.Type)];

    /// <summary>All that a dungeon has is in its plan, and the robot can walk there.</summary>
    [Theory]
    [MemberData(nameof(Types))]
    public void Everything_in_a_dungeon_can_be_reached(int type)
    {
        var kind = Array.Find(DungeonKind.All, kind => kind.Type == type)!;
        AssertWhole(kind.Plan, treasures: 1, enemies: 4);
        var story = new MasterData(ServerSettings.FindContent()).Story;
        // Story parts have plans of their own. They need a place for each box of their episode,
        // but no enemies.
        foreach (var (part, plan) in kind.Story)
            AssertWhole(plan, Array.Find(story, one => one.Episode.MainEpisodeId == part)!.Boxes.Length, enemies: 0);
    }

    static void AssertWhole(DungeonPlan plan, int treasures, int enemies)
    {
        // The counts are minimums: a plan with five places for enemies passes where four are asked
        // for.
        foreach (
            var (mark, count) in ((char, int)[])
                [('S', 1), ('X', 1), ('Q', 1), ('R', 1), ('P', 1), ('A', 1), ('e', enemies), ('i', 4), ('t', treasures)]
        )
            Assert.True(plan.All(mark).Count() >= count, $"{mark} is missing");
        Assert.Equal([], plan.Lost());
    }

    /// <summary>Round Tokyo, at a pond beside it, and in two mountains.</summary>
    [Fact]
    public void Each_kind_of_dungeon_has_its_entrances()
    {
        (double Latitude, double Longitude)[] places =
        [
            (35.677, 139.768),
            (35.728, 139.894),
            (35.858, 138.928),
            (35.876, 137.728),
        ];
        var found = places
            .SelectMany(at =>
                Scattered.Dungeons.Around(Globe.ToSpot(at.Latitude, at.Longitude), new DateTime(2026, 12, 24), 3000)
            )
            .Select(Dungeons.TypeAt)
            .ToHashSet();
        // Both sides are sorted, so a kind that is missing and one that is unexpected both fail.
        Assert.Equal(DungeonKind.All.Select(kind => (DungeonType)kind.Type).Order(), found.Order());
    }
}
