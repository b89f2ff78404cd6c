/*
 * Loads a square of 49 tiles into TownWays, collects ways of one kind and follows each through its
 * successors for up to 60 steps. At each joint the ends have to meet in place and height without a
 * sharp turn back. All tiles are added before the first way is followed, so a line can go on into
 * its neighbours.
 */
using Brevant;
using Country;

namespace Tests.Game.Maps;

/// <summary>The streets and rails on which the town's traffic goes, over the borders of tiles.</summary>
public class TownWaysTests
{
    /// <summary>West of Tokyo, where an expressway, a railway and main roads run side by side.</summary>
    static readonly Tile Middle = Tile.Of(Globe.ToSpot(35.6774, 139.6555));

    [Theory]
    [InlineData(RoadKind.Rail)]
    [InlineData(RoadKind.Expressway)]
    public void Who_follows_a_line_comes_smoothly_into_the_next_tiles(RoadKind kind)
    {
        var atlas = new Atlas();
        var ways = new TownWays();
        HashSet<TownWays.Way> all = [];
        for (var x = -3; x <= 3; x++)
        for (var y = -3; y <= 3; y++)
        {
            var map = atlas.Make(new Tile(Middle.X + x, Middle.Y + y));
            ways.Add(map);
            // In gives one way per call, so many calls gather different ones.
            for (var k = 0; k < 200; k++)
                if (ways.In(map.Tile) is { } way && way.Kind == kind)
                    all.Add(way);
        }
        Assert.NotEmpty(all);
        var most = 0;
        foreach (var start in all)
        {
            HashSet<Tile> tiles = [];
            var way = start;
            for (var k = 0; k < 60; k++)
            {
                tiles.Add(way.Map.Tile);
                if (ways.After(way, next => next == kind) is not { } next)
                    break;
                Assert.Equal(way.To, next.From);
                Assert.Equal(way.ToRise, next.FromRise, 3);
                // For directions of length one this allows bends up to about 107 degrees.
                Assert.True(Spot.Dot(way.Ahead, next.Ahead) > -0.3);
                way = next;
            }
            most = Math.Max(most, tiles.Count);
        }
        Assert.True(most >= 4, $"nobody came through more than {most} tiles");
    }
}
