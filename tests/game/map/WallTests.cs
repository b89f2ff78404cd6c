/*
 * Puts box walls into a bare engine and pushes the robot against them without the rest of the
 * game. In each frame CheckHitWallStart gets his place and the one he wants, and its answer
 * becomes his new place. The walls need engine steps before the first such question.
 */
using Tests.Engine;

namespace Tests.Game.Maps;

/// <summary>Walls of rooms and dungeons hold the robot.</summary>
[Collection("engine")]
public sealed class WallTests
{
    /// <summary>In this corner of a shop, the space between the fridge and the wall is too narrow for the robot.</summary>
    [Fact]
    public void Whoever_pushes_on_stays_in_the_room()
    {
        using var engine = new BareEngine();
        // Half the size to each side gives walls from 5 on in z and x. The fridge covers x 1 to 3
        // and z 3.6 to 4.8, which leaves a gap of 0.2 behind it.
        Build(new(0, 1, 5.5f), new(20, 4, 1));
        Build(new(5.5f, 1, 0), new(1, 4, 20));
        Build(new(2, 1, 4.2f), new(2, 4, 1.2f));
        engine.Step(2);

        // A fixed seed makes the trembling the same in each run, so a failure can be repeated.
        var luck = new Random(3);
        for (var turn = 0; turn < 360; turn += 15)
        {
            var robot = new SceneObject("robot").Add<MapPlayerPosAjuster>();
            var way = new Vector3(MathF.Sin(turn * MathF.PI / 180), 0, MathF.Cos(turn * MathF.PI / 180));
            for (var frame = 0; frame < 600; frame++)
            {
                var here = robot.Transform.Position;
                // with some trembling, as a hand has it
                var step = (way + new Vector3(luck.NextSingle() - .5f, 0, luck.NextSingle() - .5f) * .4f).Unit();
                robot.Transform.Position = robot.CheckHitWallStart(
                    here,
                    here + step * (.02f + .3f * luck.NextSingle())
                );
                var (x, z) = (robot.Transform.Position.X, robot.Transform.Position.Z);
                Assert.False(
                    x > 5 || z > 5 || x is > 1 and < 3 && z is > 3.6f and < 4.8f,
                    $"he went {turn} degrees and stands in a wall at {x}, {z}"
                );
                // Past 8 he has left the corner, and no wall is left to meet.
                if (MathF.Abs(x) > 8 || MathF.Abs(z) > 8)
                    break;
            }
        }
    }

    /// <summary>The slide in a dungeon's playground.</summary>
    [Fact]
    public void Straight_before_a_narrow_thing_he_goes_round_it()
    {
        using var engine = new BareEngine();
        // Reaches from -1.6 to 2.4 in x, so he starts off its middle, with the nearer edge on the
        // left.
        Build(new(0.4f, 1, 5), new(4, 4, 3));
        engine.Step(2);
        var robot = new SceneObject("robot").Add<MapPlayerPosAjuster>();
        // 120 steps of 0.1 make 12 at most, which leaves 5 for the way round.
        for (var frame = 0; frame < 120; frame++)
        {
            var here = robot.Transform.Position;
            robot.Transform.Position = robot.CheckHitWallStart(here, here + Vector3.UnitZ * .1f, goesRound: true);
        }
        Assert.True(robot.Transform.Position.Z > 7, $"he stands at {robot.Transform.Position}");
    }

    static void Build(Vector3 middle, Vector3 size)
    {
        var wall = new SceneObject("wall");
        wall.Transform.Position = middle;
        wall.Add<BoxCollider>().Size = size;
    }
}
