using Brevant;
using Country;

namespace Tests.Game.Maps.World;

public class DryWayTests
{
    const double Pace = 8;

    /// <summary>Cases: over the great river east of the first evening's town, and back; and from Osaka's station to the next town, where the river has few bridges.</summary>
    [Theory]
    [InlineData(35.6803, 139.7800, 35.6790, 139.7860)]
    [InlineData(35.6790, 139.7860, 35.6803, 139.7800)]
    [InlineData(34.7025, 135.4959, 34.7594, 135.5169)]
    public void It_leads_over_the_bridge(double latitude, double longitude, double toLatitude, double toLongitude)
    {
        var way = new DryWay();
        Spot here = Globe.ToSpot(latitude, longitude),
            goal = Globe.ToSpot(toLatitude, toLongitude),
            last = default;
        for (var patience = new Patience(); way.Next(here, goal) == goal; Thread.Sleep(1))
            Assert.False(patience.IsOver, "nobody finds a way");

        var (wet, most) = (0, 2 * (goal - here).Length + 4000);
        for (double walked = 0; (goal - here).Length > 10; walked += Pace)
        {
            Assert.True(walked < most, $"after {walked} units the goal isn't reached");
            var step = (way.Next(here, goal) - here).Unit;
            Assert.True(Spot.Dot(step, last) > -.5, $"it turns back after {walked} units");
            last = step;
            here += step * Pace;
            var map = MapData.Get(Tile.Of(here));
            if (Atlas.Shared.Ground.Dry(here) < 0 && !Bridge.PiecesIn(map).Any(piece => here.To(piece.A, piece.B) < 25))
                wet++;
        }
        Assert.InRange(wet, 0, 5);
    }

    /// <summary>Cases: from Tokyo's station past the moats, and across Sapporo's blocks; and where the streets lead away from the goal again, out of the distance from which on they are looked for. Halfway the goal moves a little, as an enemy does.</summary>
    [Theory]
    [InlineData(35.6812, 139.7671, 35.6940, 139.7560)]
    [InlineData(43.0621, 141.3544, 43.0700, 141.3640)]
    [InlineData(38.2553, 140.9232, 38.2567, 140.8857)]
    public void The_arrow_keeps_to_the_streets(double latitude, double longitude, double toLatitude, double toLongitude)
    {
        var way = new StreetWay();
        Spot here = Globe.ToSpot(latitude, longitude),
            goal = Globe.ToSpot(toLatitude, toLongitude),
            step = new(30, 20);
        double straight = (goal - here).Length,
            walked = 0,
            beside = 0;
        for (; (goal - here).Length > 10; walked += Pace)
        {
            Assert.True(walked < 1.7 * straight, "the goal isn't reached");
            if (walked > straight / 2)
                (goal, step) = (goal + step, default);
            var next = way.Next(here, goal);
            for (var patience = new Patience(); way.IsSearching; Thread.Sleep(1))
            {
                Assert.False(patience.IsOver, "nobody finds a way");
                next = way.Next(here, goal);
            }
            here += (next - here).Unit * Pace;
            var tile = Tile.Of(here);
            if (
                MapData.Get(tile).NearestStreet(here - tile.Corner) is not { } street
                || (street.At + tile.Corner - here).Length > 15
            )
                beside += Pace;
        }
        Assert.InRange(beside / walked, 0, .2);
    }
}
