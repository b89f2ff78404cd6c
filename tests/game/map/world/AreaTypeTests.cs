/*
 * Checks how MapAreaTypeAnalyzer turns streets and water into grids of squares, one grid for a
 * tile. A test registers tiles, hands over features made by Feature or Street, whose points are
 * local to the tile, and reads the grid back. The analyzer is a field, but xUnit makes a new
 * object for each test, so no marks carry over.
 */
using Brevant;
using Tests.Engine;

namespace Tests.Game.Maps;

[Collection("engine")]
public class AreaTypeTests
{
    static readonly MapTileCoord Tile = new(100, 200, 16);

    readonly MapAreaTypeAnalyzer analyzer = new(.21f);

    /// <summary>A square is some 6 units wide. Tiles are counted to the south, rows of squares to the north.</summary>
    [Fact]
    public void Streets_reach_into_the_squares_of_neighbours()
    {
        using var engine = new BareEngine();
        analyzer.RegisterTile(Tile);
        analyzer.DidCreateSegment(Street(MapSegmentUsage.Rail, new(1, 259), new(1, 261)));
        analyzer.DidCreateSegment(Street(MapSegmentUsage.LocalRoad, new(100, 1), new(130, 1)));
        // The rail at x = 1, z = 260 falls into column 0, row 43, and is marked one square further
        // on all sides. The filter keeps rows in the forties and so leaves out the other street.
        Assert.Equal(["0 42", "0 43", "0 44", "1 42", "1 43", "1 44"], Marked(Tile).Where(at => at[^2] == '4'));
        // One square west of column 0 is the last column, 85, of the tile to the west.
        Assert.Equal(["85 42", "85 43", "85 44"], Marked(Tile with { X = 99 }));
        // The street from 100 to 130 covers columns 16 to 21. It runs along the southern border,
        // so it also marks the northernmost row of the tile to the south.
        Assert.Equal(["16 85", "17 85", "18 85", "19 85", "20 85", "21 85"], Marked(Tile with { Y = 201 }));
        // No street comes near the tile to the north, so it has no grid at all.
        Assert.Null(analyzer.GetAreaTypeGrid(Tile with { Y = 199 }));
    }

    [Fact]
    public void Areas_are_filled_and_know_their_places()
    {
        using var engine = new BareEngine();
        analyzer.RegisterTile(Tile);
        var pond = Feature(MapFeatureKind.AreaWater);
        // The first triangle's long side runs where x + z = 500: (150, 150) is inside, (350, 350)
        // outside though within its bounds. The second is 4 by 8 units, wound the other way round,
        // and (2, 2) in it must stay unmarked.
        pond.Mesh.SetPositions([
            new(100, 0, 100),
            new(100, 0, 400),
            new(400, 0, 100),
            new(1, 0, 1),
            new(5, 0, 1),
            new(1, 0, 9),
        ]);
        pond.Mesh.SetTriangles(0, [0, 1, 2, 3, 4, 5]);
        analyzer.DidCreateAreaWater(pond);
        var grid = analyzer.GetAreaTypeGrid(Tile)!;
        var center = new Vector3(1000, 0, 1000);
        Assert.Equal(MapAreaType.water, At(150, 150));
        Assert.Equal(0, At(350, 350));
        Assert.Equal(0, At(2, 2));

        byte At(float x, float z)
        {
            // 256 is the middle of the tile, which lies at the center. 150 becomes 1000 - 106 *
            // .21 = 977.74.
            var place = new Vector2(x - 256, z - 256) * .21f + new Vector2(1000);
            var (column, row) = analyzer.ConvertToGridIndex(center, place);
            var back = analyzer.ConvertToWorldPosition(center, column, row);
            Assert.InRange(Vector2.Distance(place, new(back.X, back.Z)), 0, 1);
            return grid[column, row];
        }
    }

    [Fact]
    public void Far_tiles_are_forgotten()
    {
        // Seen from the last tile, 101, column 97 is four away and goes, while 98 is three away
        // and stays.
        analyzer.RegisterTile(Tile with { X = 97 });
        analyzer.RegisterTile(new(98, 202, 16));
        analyzer.CleanAreaData();
        analyzer.RegisterTile(Tile);
        analyzer.RegisterTile(Tile with { X = 101 });
        analyzer.CleanAreaData();
        Assert.Null(analyzer.GetAreaTypeGrid(Tile with { X = 97 }));
        Assert.NotNull(analyzer.GetAreaTypeGrid(new(98, 202, 16)));
    }

    static MapFeature Feature(MapFeatureKind kind, int usage = 0)
    {
        var made = new SceneObject("Feature").Add<MapFeature>();
        made.Tile = Tile;
        made.Kind = kind;
        made.Usage = usage;
        made.Mesh = new Mesh();
        return made;
    }

    static MapFeature Street(MapSegmentUsage usage, Vector2 from, Vector2 to)
    {
        var made = Feature(MapFeatureKind.Segment, (int)usage);
        made.Lines =
        [
            [from, to],
        ];
        return made;
    }

    IEnumerable<string> Marked(MapTileCoord tile)
    {
        var grid = analyzer.GetAreaTypeGrid(tile)!;
        for (var x = 0; x < grid.GetLength(0); x++)
        for (var y = 0; y < grid.GetLength(1); y++)
            if (grid[x, y] == MapAreaType.segment)
                yield return $"{x} {y}";
    }
}
