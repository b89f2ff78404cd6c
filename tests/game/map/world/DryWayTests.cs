using Brevant;
using Country;

namespace Tests.Game.Maps.World;

public class DryWayTests
{
    /// Over the great river east of the first evening's town, and back.
    [Theory]
    [InlineData(35.6803, 139.7800, 35.6790, 139.7860)]
    [InlineData(35.6790, 139.7860, 35.6803, 139.7800)]
    public void It_leads_over_the_bridge(double latitude, double longitude, double toLatitude, double toLongitude)
    {
        var way = new DryWay();
        Spot here = Globe.ToSpot(latitude, longitude),
            goal = Globe.ToSpot(toLatitude, toLongitude);
        var bridges = Bridge.Around(MapData.Get, here, 1500).ToArray();
        for (var patience = new Patience(); way.Next(here, goal) == goal; Thread.Sleep(1))
            Assert.False(patience.IsOver, "nobody finds a way");

        var steps = 0;
        for (; (goal - here).Length > 10 && steps < 700; steps++)
        {
            here += (way.Next(here, goal) - here).Unit * 8;
            var isOnBridge = bridges.Any(bridge => here.To(bridge.Near, bridge.Far) < 25);
            Assert.True(Atlas.Shared.Ground.Dry(here) > 0 || isOnBridge, $"in the water after {steps} steps");
        }
        Assert.True(steps < 700, "the goal isn't reached");
    }
}
