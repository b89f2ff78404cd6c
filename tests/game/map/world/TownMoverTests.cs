/*
 * Moves a car and a walker along a straight street 200 long, frame by frame, and checks their
 * paths: the car keeps its distance from a performer without jumping, and the walker goes on after
 * a greeting.
 */
using Brevant;
using Country;

namespace Tests.Game.Maps;

public class TownMoverTests
{
    const double Room = 5;

    /// <summary>A performer stands in the middle of the street, in the car's lane, or at the kerb.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-1.8)]
    [InlineData(-4)]
    public void Who_drives_goes_round_somebody_in_the_street(double beside)
    {
        var way = new TownWays.Way(null!, default, new(200, 0), RoadKind.Road, 0, 0);
        var car = new TownMover(null!, 0, new(_ => true, _ => 1.8, 13), way, 0);
        var performer = new Spot(100, 0) + way.Ahead.Right * beside;
        double nearest = double.MaxValue,
            longestStep = 0;
        // Ends only once the car is well past the performer at 100.
        while (car.At.X < 150)
        {
            var before = car.At;
            car.Go(new(), 1 / 30f, .4f, [(performer, Room)]);
            nearest = Math.Min(nearest, (car.At - performer).Length);
            longestStep = Math.Max(longestStep, (car.At - before).Length);
        }
        // From 4 to 5.5: neither too close nor a needless detour.
        Assert.InRange(nearest, Room * .8, Room * 1.1);
        Assert.InRange(longestStep, 0, .4);
    }

    [Fact]
    public void Who_greets_the_robot_walks_on_though_it_has_gone_meanwhile()
    {
        var way = new TownWays.Way(null!, default, new(200, 0), RoadKind.Road, 0, 0);
        var walker = new TownMover(null!, 0, new(_ => true, _ => 4, 1), way, 0);
        walker.Greet(new(5, 0));
        for (var i = 0; i < 150; i++)
            walker.Go(new(), 1 / 30f, 1, []);
        // After 150 frames, five seconds, it has moved on.
        Assert.InRange(walker.At.X, 1, 4);
    }
}
