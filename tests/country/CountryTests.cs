/*
 * Makes map tiles from an Atlas and checks that they are repeatable, fit together at their
 * borders, and place stations sensibly. The theories take their coordinates from Places or inline
 * data, turn them into a spot with Globe, and find the tile with Tile.Of. Tell turns a tile into
 * text, so that whole tiles can be compared.
 */
using System.Collections;
using Country;

namespace Tests.Country;

public sealed class CountryTests
{
    /// <summary>
    /// One atlas serves all cases, since xUnit makes a new instance of the class for each.
    /// </summary>
    static readonly Atlas Atlas = new();

    public static TheoryData<double, double> Places =>
        new()
        {
            { 35.681, 139.767 },
            { 43.068, 141.351 },
            { 26.212, 127.679 },
            { 36.2, 137.97 },
            { 36.04, 138.105 },
        };

    /// <summary>The game and its server each make their own tiles, in any order, and must see the same houses.</summary>
    [Theory, MemberData(nameof(Places))]
    public void Everybody_makes_the_same_tiles(double latitude, double longitude)
    {
        var middle = Tile.Of(Globe.ToSpot(latitude, longitude));
        // Range(-2, 5) runs from -2 to 2, which gives 25 tiles around the middle one.
        var tiles = (
            from x in Enumerable.Range(-2, 5)
            from y in Enumerable.Range(-2, 5)
            select new Tile(middle.X + x, middle.Y + y)
        ).ToArray();
        var first = tiles.ToDictionary(tile => tile, tile => Tell(Atlas.Make(tile)));
        var other = new Atlas();
        // A second atlas makes the tiles backwards and in parallel, so a result that depended on
        // order or on tiles made earlier would differ.
        Assert.All(tiles.Reverse().AsParallel().Select(tile => (Tile: tile, Text: Tell(other.Make(tile)))), made =>
            Assert.Equal(first[made.Tile], made.Text)
        );
    }

    static string Tell(TileMap map)
    {
        // Rings are flattened into their points, for a nested list would print only its type's
        // name.
        IEnumerable[] all =
        [
            map.Nodes,
            map.Roads,
            map.Buildings,
            map.Things,
            map.Heights,
            map.Water.SelectMany(ring => ring),
            map.Woods.SelectMany(ring => ring),
            map.Regions.SelectMany(region => region.Ring),
        ];
        return string.Join('\n', all.SelectMany(list => list.Cast<object>()));
    }

    /// <summary>A street that leaves a tile goes on in the next one.</summary>
    [Theory, MemberData(nameof(Places))]
    public void Streets_go_on_beyond_the_border(double latitude, double longitude)
    {
        var tile = Tile.Of(Globe.ToSpot(latitude, longitude));
        // X 512 here is the same line as X 0 in the next tile. Nodes near the corners are left
        // out, and Distinct merges those that share a height.
        var here = Atlas
            .Make(tile)
            .Nodes.Where(at => at.X == 512 && at.Y is > 2 and < 510)
            .Select(at => at.Y)
            .Order()
            .Distinct();
        var next = Atlas
            .Make(tile with { X = tile.X + 1 })
            .Nodes.Where(at => at.X == 0 && at.Y is > 2 and < 510)
            .Select(at => at.Y)
            .Order()
            .Distinct();
        Assert.Equal(here, next);
    }

    /// <summary>A platform whose station stands elsewhere looks like one at which no train can be taken.</summary>
    [Theory]
    [InlineData(35.681825, 139.765216)]
    [InlineData(39.700734, 141.138711)]
    [InlineData(36.63957, 138.19415)]
    public void The_doors_of_a_station_are_at_its_platform(double latitude, double longitude)
    {
        var town = Globe.ToSpot(latitude, longitude);
        // Filled by Look while Find asks for tiles, so it can be read only after Find has
        // returned.
        var platforms = new List<Spot>();
        var doors = TownSites.Find(Atlas, Look, town, 7)[7]!.Value.At;
        Assert.InRange(platforms.Min(at => (at - doors).Length), 20, 100);

        TileMap Look(Tile tile)
        {
            var map = Atlas.Make(tile);
            // A building's place is relative to its tile; adding the corner makes it comparable
            // with the doors.
            platforms.AddRange(
                map.Buildings.Where(house => house.Kind == BuildingKind.Station).Select(house => house.At + tile.Corner)
            );
            return map;
        }
    }

    [Fact]
    public void No_town_or_station_lies_in_water()
    {
        Assert.All(Atlas.Facts.Towns, town => Assert.True(Atlas.Ground.Dry(town.At) > 0, town.Name));
        Assert.All(Atlas.Facts.Stations, station => Assert.True(Atlas.Ground.Dry(station.At) > 0, station.Name));
    }

    /// <summary>Cars and people go along both sides of the rails, and main roads cross them.</summary>
    [Fact]
    public void No_street_leads_through_a_station()
    {
        var stations = 0;
        foreach (var map in Atlas.Facts.Stations.Take(60).Select(station => Atlas.Make(Tile.Of(station.At))))
        foreach (var house in map.Buildings.Where(house => house.Kind == BuildingKind.Station))
        {
            stations++;
            // Walks along the building's width through its middle: with a half width of 40, it
            // samples from -40 to 40 in steps of 4. Each sample must be farther from the road than
            // half the depth. Rails are exempt, as they belong there.
            foreach (var road in map.Roads.Where(road => road.Kind != RoadKind.Rail))
                for (double along = -1; along <= 1; along += .1)
                {
                    var at = house.At + house.Front.Right * (house.HalfWidth * along);
                    var away = at.To(map.Nodes[road.From], map.Nodes[road.To]);
                    Assert.True(away > house.HalfDepth, $"{house.Name}: {road.Kind}, {away:0} from its middle");
                }
        }
        // Ensures that the loops met enough stations to prove something.
        Assert.True(stations > 30);
    }
}
