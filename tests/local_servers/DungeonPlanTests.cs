using LocalServers.Assets.Recipes;

namespace Tests.LocalServers;

public sealed class DungeonPlanTests
{
    public static TheoryData<int> Types => [.. DungeonKind.All.Select(kind => kind.Type)];

    /// All that a dungeon has is in its plan, and the robot can walk there.
    [Theory]
    [MemberData(nameof(Types))]
    public void Everything_in_a_dungeon_can_be_reached(int type)
    {
        var plan = Array.Find(DungeonKind.All, kind => kind.Type == type)!.Plan;
        foreach (
            var (mark, count) in ((char, int)[])
                [('S', 1), ('X', 1), ('Q', 1), ('R', 1), ('P', 1), ('A', 1), ('e', 4), ('i', 4), ('t', 1)]
        )
            Assert.True(plan.All(mark).Count() >= count, $"{mark} is missing");
        Assert.Equal([], plan.Lost());
    }
}
