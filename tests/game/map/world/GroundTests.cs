/*
 * Checks the painted ground masks against the map data, and the table of cells where walking is
 * allowed against known places. Paint makes the mask of one tile; the tests compare its edges with
 * those of the neighbours or look up single dots under the roads. No engine is needed.
 */
using Brevant;
using Country;
using LocalServers;
using LocalServers.Tables;

namespace Tests.Game.Maps;

public class GroundTests
{
    /// <summary>
    /// Dots a side. A tile is 512 units wide, so a dot covers 2 units.
    /// </summary>
    const int Size = 256;

    static byte[] Paint(Tile tile)
    {
        var mask = new byte[Size * Size * 4];
        GroundPainter.Paint(MapData.Get(tile), new(), mask, Size);
        return mask;
    }

    /// <summary>A street or shore that ends at the border of a tile would be seen from afar.</summary>
    [Theory]
    [InlineData(35.6812, 139.7671)]
    [InlineData(35.8790, 139.9560)]
    [InlineData(41.7715, 140.7235)]
    public void Neighbours_are_painted_as_one(double latitude, double longitude)
    {
        var tile = Tile.Of(Globe.ToSpot(latitude, longitude));
        // Tiles are counted to the south, so the northern neighbour has the smaller Y.
        byte[] here = Paint(tile),
            east = Paint(tile with { X = tile.X + 1 }),
            north = Paint(tile with { Y = tile.Y - 1 });
        var odd = 0;
        for (var i = 0; i < Size; i++)
        for (var channel = 0; channel < 4; channel++)
            if (channel != 2)
            {
                // The last column meets the first one of the east, and below the last row meets
                // the first of the north, as rows go northwards. Of 1536 comparisons fewer than 20
                // may be off by more than 90.
                odd += Math.Abs(here[(i * Size + Size - 1) * 4 + channel] - east[i * Size * 4 + channel]) > 90 ? 1 : 0;
                odd += Math.Abs(here[((Size - 1) * Size + i) * 4 + channel] - north[i * 4 + channel]) > 90 ? 1 : 0;
            }
        Assert.True(odd < 20, $"{odd} dots don't fit their neighbour");
    }

    [Fact]
    public void Streets_are_painted_where_they_run()
    {
        var map = MapData.Get(Tile.Of(Globe.ToSpot(35.8790, 139.9560)));
        var mask = Paint(map.Tile);
        foreach (var road in map.Roads.Where(road => road.Kind is RoadKind.Local or RoadKind.Arterial))
        {
            var at = Spot.Between(map.Nodes[road.From], map.Nodes[road.To], .5);
            // Y runs south in the map but north in the mask: the spot (100, 412) is dot (50, 50).
            // A spot right on the border would give 256, hence the clamp.
            int x = Math.Clamp((int)(at.X * Size / 512), 0, Size - 1),
                y = Math.Clamp((int)((512 - at.Y) * Size / 512), 0, Size - 1);
            Assert.True(mask[(y * Size + x) * 4] > 127 && mask[(y * Size + x) * 4 + 3] < 128);
        }
    }

    [Theory]
    [InlineData(35.6812, 139.7671, true)]
    [InlineData(43.0687, 141.3508, true)]
    [InlineData(26.2124, 127.6809, true)]
    [InlineData(41.7715, 140.7235, true)]
    [InlineData(33.0, 145.0, false)]
    [InlineData(39.5, 135.0, false)]
    public void The_robot_may_walk_where_there_is_land(double latitude, double longitude, bool isLand)
    {
        MapMathUtil.LatLngToHexLocation(latitude, longitude, 5, out var x, out var y);
        Assert.Equal(isLand, Land.Value.Contains(((int)x, (int)y)));
    }

    /// <summary>
    /// Read once, on first use, and shared by all cases, since loading the tables for each would be
    /// slow.
    /// </summary>
    static readonly Lazy<HashSet<(int, int)>> Land = new(() =>
        [.. new MasterData(ServerSettings.FindContent()).Tables.AllowedMasterHex5List.Select(cell => (cell.X, cell.Y))]
    );
}
