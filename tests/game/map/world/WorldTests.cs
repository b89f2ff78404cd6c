/*
 * Loads map tiles around a harbour in a bare engine and checks what the game learns from them: the
 * ground type at a place, the grid of area types, the distance to the shore and the houses. The
 * constructor builds the scene and calls Load, so each test begins with finished tiles. Tests take
 * spots from MapData and turn them into scene positions with PlaceOf, which depends on the
 * loader's present origin. Three tests move that origin: after the map has loaded, while a town is
 * being built, and for a jump that needs a second Load.
 */
using Brevant;
using Brevant.Net;
using Country;

namespace Tests.Game.Maps;

[Collection("engine")]
public class WorldTests : IDisposable
{
    static readonly LatLng Harbour = new(41.7715, 140.7235);

    static readonly MapFeatureStyle Met = new(null, Layer: Layer.IgnoreMapRaycast);

    readonly Tests.Engine.BareEngine engine = new(Tests.Engine.BareEngine.BuiltIn);
    readonly SceneObject root = new("GoogleMap");
    readonly WaterAreaResolver shores = new SceneObject("Shores").Add<WaterAreaResolver>();
    readonly MapTilesLoader tiles;

    public WorldTests()
    {
        root.Transform.LocalScale = GoogleMapManager.MapScale;
        var template = new SceneObject("Service");
        template.Add<MapService>();
        tiles = MapTilesLoader.Create(
            new()
            {
                Name = "Main",
                Parent = root.Transform,
                Template = template,
                Resource = new(true),
                Camera = new SceneObject("Camera").Add<Camera>(),
                MapLoadRadius = 300,
                WaterAreaResolver = shores,
                MapScale = GoogleMapManager.MapScale,
                LatLng = Harbour,
                IsGround = true,
            }
        );
        Load();
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Starts loading and steps the engine until it ends. It is called again after DestroyTiles,
    /// and then loads around the origin that is set by then.
    /// </summary>
    void Load()
    {
        tiles.LoadMap(
            new()
            {
                Segment = Met,
                Region = Met,
                AreaWater = Met,
                AlphaMapResolution = .25f,
                View = new(),
            },
            default,
            600,
            null
        );
        engine.StepUntil(() => !tiles.IsLoading);
        Assert.False(tiles.HasFailed);
    }

    /// <summary>
    /// Goes from a spot within the tile through latitude and longitude, so the same spot gives
    /// another position once the origin has moved. Work it out anew after a move.
    /// </summary>
    Vector3 PlaceOf(Tile tile, Spot at)
    {
        var (latitude, longitude) = Globe.ToDegrees(tile.Corner + at);
        return tiles.FromLatLngToVector3(new(latitude, longitude)) * GoogleMapManager.MapScale;
    }

    [Fact]
    public void The_ground_tells_what_one_stands_on()
    {
        var map = MapData.Get(Tile.Of(Globe.ToSpot(Harbour.Lat, Harbour.Lng)));
        // Without water in the tile the checks against it would prove little.
        Assert.NotEmpty(map.Water);
        foreach (var road in map.Roads.Where(road => road.Kind is RoadKind.Arterial or RoadKind.Local or RoadKind.Rail))
        {
            var place = PlaceOf(map.Tile, Spot.Between(map.Nodes[road.From], map.Nodes[road.To], .5));
            var wanted = road.Kind switch
            {
                RoadKind.Arterial => FieldType.Road,
                RoadKind.Local => FieldType.Path,
                _ => FieldType.Railroad,
            };
            var found = GoogleMapManager.GetTopFootType(place);
            // Where ways cross, another type may be on top, so one with a higher index than the
            // road's own is right too.
            Assert.True(
                GoogleMapManager.GetFieldTypeIndex(found) >= GoogleMapManager.GetFieldTypeIndex(wanted),
                $"{found} on {road} at {map.Nodes[road.From]}"
            );
            Assert.False(GoogleMapManager.IsHitWater(place));
            Assert.True(GoogleMapManager.IsHitTerrain(place));
        }
        foreach (var house in map.Buildings)
            Assert.NotEqual(FieldType.Water, GoogleMapManager.GetTopFootType(PlaceOf(map.Tile, house.At)));
        // Far beyond the loaded ground.
        Assert.Equal(FieldType.None, GoogleMapManager.GetTopFootType(new Vector3(5000, 0, 0)));
    }

    [Fact]
    public void Whoever_asks_learns_what_lies_in_each_square()
    {
        var map = MapData.Get(Tile.Of(Globe.ToSpot(Harbour.Lat, Harbour.Lng)));
        var grid = tiles.AreaTypes.GetAreaTypeGrid(new(map.Tile.X, map.Tile.Y, map.Tile.Zoom))!;
        foreach (var road in map.Roads.Where(road => road.Kind is RoadKind.Arterial or RoadKind.Local or RoadKind.Rail))
            Assert.True((At(Spot.Between(map.Nodes[road.From], map.Nodes[road.To], .5)) & MapAreaType.segment) > 0);
        // At least one house has to stand in a square with no flag set.
        Assert.Contains(map.Buildings, house => At(house.At) == 0);

        byte At(Spot spot)
        {
            var place = PlaceOf(map.Tile, spot);
            // ConvertToGridIndex is given the middle of the tile, not its corner.
            var middle = PlaceOf(map.Tile, new(map.Tile.Side / 2, map.Tile.Side / 2));
            var (x, y) = tiles.AreaTypes.ConvertToGridIndex(middle, new(place.X, place.Z));
            return grid[x, y];
        }
    }

    [Fact]
    public void Everything_stays_in_its_place_when_the_origin_moves()
    {
        var map = MapData.Get(Tile.Of(Globe.ToSpot(Harbour.Lat, Harbour.Lng)));
        // Scatters 60 spots over the tile without chance: 0 gives (.5, .5), 1 gives (97.5, 53.5),
        // 6 gives (71.5, 318.5).
        Spot[] spots = [.. Enumerable.Range(0, 60).Select(i => new Spot(i * 97 % 511 + .5, i * 53 % 511 + .5))];
        (FieldType, float, float)[] Look() =>
            [
                .. spots
                    .Select(at => PlaceOf(map.Tile, at))
                    .Select(place =>
                        (
                            GoogleMapManager.GetTopFootType(place),
                            MathF.Round(GoogleMapManager.GetObjectPosFromTerrain(place).Y, 1),
                            MathF.Round(shores.Distance(place))
                        )
                    ),
            ];
        var before = Look();
        // Water and a near shore have to be among the spots, or two equal looks would say little.
        Assert.Contains(before, found => found.Item1 == FieldType.Water);
        Assert.Contains(before, found => found.Item3 is > 0 and < 100);
        var next = new LatLng(Harbour.Lat + .004, Harbour.Lng - .006);
        tiles.ResetPosition(tiles.MoveFloatOrigin(next));
        Assert.True(tiles.FromLatLngToVector3(next).Length() < .1f);
        Assert.Equal(before, Look());
    }

    /// <summary>A tile takes several frames to build, while the robot goes on.</summary>
    [Fact]
    public void Houses_stand_in_their_places_when_the_origin_moves_while_they_are_built()
    {
        var map = MapData.Get(Tile.Of(Globe.ToSpot(Harbour.Lat, Harbour.Lng)));
        var town = new SceneObject("Town").Add<MapTown>();
        engine.StepUntil(() => town.IsLoaded);
        ITileDrawer drawer = town;
        var corner = tiles.GetPositionFromTileCoord(new(map.Tile.X, map.Tile.Y, map.Tile.Zoom));
        // Show does its work as it is enumerated, so the origin moves after the second step, with
        // a corner worked out before.
        foreach (var step in drawer.Show(map.Tile, drawer.Prepare(map)!, corner).Index())
            if (step.Index == 1)
                town.MoveFloatOrigin(tiles.MoveFloatOrigin(new(Harbour.Lat + .009, Harbour.Lng)));
        // Assert.All passes on an empty list.
        Assert.NotEmpty(map.Buildings);
        Assert.All(map.Buildings, house => Assert.True(town.IsBuilt(PlaceOf(map.Tile, house.At), 0)));
    }

    [Fact]
    public void A_jump_leaves_nothing_behind()
    {
        var naha = new LatLng(26.2124, 127.6809);
        Assert.True(tiles.IsPaintedLatLng(Harbour));
        tiles.ResetPosition(tiles.MoveFloatOrigin(naha));
        tiles.DestroyTiles();
        // A step lets the destruction take effect before anything is looked up.
        engine.Step();
        // The zero point is the new place by now, and nothing is loaded there yet.
        Assert.False(GoogleMapManager.IsHitTerrain(default));
        Assert.Empty(SceneObject.FindAll<MapFeature>());
        Load();
        Assert.True(GoogleMapManager.IsHitTerrain(default));
        Assert.True(tiles.IsPaintedLatLng(naha));
        Assert.False(tiles.IsPaintedLatLng(Harbour));
    }
}
