using System.Numerics;
using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

[Collection("engine")]
public sealed class WalkTests
{
    static readonly Vector2 Ahead = new(0, 40);

    [Fact]
    public void The_stick_moves_the_robot_at_the_speed_of_its_legs_on_that_ground()
    {
        using var map = new WalkingGround();
        map.Stick.CurrentPos = Ahead;
        map.Run(2);
        var from = map.Place;
        map.Run(4);
        var speed = (map.Place - from).Length() / 4 * 3.6f;
        map.Player.AssertNoErrors();
        Assert.InRange(speed, 90, 102);
    }
}
