/*
 * Turns the number of a tile into a finished map. The constructor lays out the country once, in
 * the order network, ground, plan, and this class then only reads that layout, while two caches
 * fill as tiles are asked for. Get finds a tile in its cache or has Make build it. At zoom 16 Make
 * joins four cached quarters, paves the borders between them and adds heights, woods and water; at
 * zoom 8 to 15 Overview draws roads, water and labels straight from the plan. Content is kept in
 * country coordinates and moves into a tile by subtracting the tile's corner.
 */
namespace Country;

/// <summary>The whole country as map tiles. A tile depends on its number alone: any tile can be made first, on any thread and on any machine.</summary>
public sealed class Atlas
{
    static readonly Lazy<Atlas> shared = new(() => new Atlas());

    /// <summary>
    /// Side is the length of a tile at zoom 16, and Water the number of cells along it when shores
    /// are traced. One quarter serves four neighbouring tiles, so a kept quarter saves work for the
    /// tiles around it.
    /// </summary>
    const int Side = 512,
        Water = 32,
        QuartersKept = 800,
        TilesKept = 400;
    readonly Plan plan;
    /// <summary>
    /// The caches hold Lazy values, so threads that get the same Lazy wait for one build instead of
    /// each doing it. A Lazy made this way also keeps an exception: asking it again throws the same
    /// one.
    /// </summary>
    readonly Cache<(int X, int Y), Lazy<Built>> quarters;
    readonly Cache<Tile, Lazy<TileMap>> tiles;
    /// <summary>
    /// Filled in the constructor and only read afterwards. Keep it so, because a Dictionary allows
    /// many readers at once but no writer beside them.
    /// </summary>
    readonly Dictionary<(int, int), string> stations = [];
    /// <summary>
    /// The bounding box of each outline, in the order of Facts.Outlines, since NamesAt uses one
    /// index for both.
    /// </summary>
    readonly (Spot Low, Spot High)[] boxes;
    readonly Dictionary<int, string> routes = [];

    /// <summary>The instance for the whole program; sharing it saves memory, since each one caches a lot.</summary>
    public static Atlas Shared => shared.Value;

    public Facts Facts { get; } = new();
    public Ground Ground { get; }

    public Atlas()
    {
        var network = new Network(Facts);
        Ground = new(Facts, network.Lines.Select(line => (line.A, line.B)));
        plan = new(Ground, network);
        plan.Found(Facts);
        // The stations are still missing here. That does no harm, because the lambda runs when a
        // quarter is first asked for, and the constructor asks for none.
        quarters = new(QuartersKept, key => new(() => new Built(plan, key.X, key.Y, stations.GetValueOrDefault(key))));
        tiles = new(TilesKept, tile => new(() => Make(tile)));
        // The key is the quarter whose middle is nearest: quarter 9 has its middle at 10 * 512 =
        // 5120, and a station at 5300 gives 5300 / 512 - 1 = 9.35, rounded to 9. When two stations
        // share a quarter, the first in the list stays.
        foreach (var station in Facts.Stations)
            stations.TryAdd(
                ((int)Math.Round(station.At.X / Side - 1), (int)Math.Round(station.At.Y / Side - 1)),
                station.Name
            );
        boxes =
        [
            .. Facts.Outlines.Select(outline =>
                (
                    new Spot(outline.Ring.Min(at => at.X), outline.Ring.Min(at => at.Y)),
                    new Spot(outline.Ring.Max(at => at.X), outline.Ring.Max(at => at.Y))
                )
            ),
        ];
        foreach (var (route, kind, from, to) in network.Routes)
            routes[route] = Names.Route(kind, Short(from), Short(to));

        // A town that belongs to a prefecture loses the last character of its name here; one with
        // a negative prefecture keeps the whole name.
        string Short((int X, int Y) corner) =>
            Nearest(new((corner.X + .5) * Side, (corner.Y + .5) * Side)) is var town && town.Prefecture < 0
                ? town.Name
                : town.Name[..^1];
        Town Nearest(Spot at) => Facts.Towns.MinBy(town => (town.At - at).Length)!;
    }

    /// <summary>Prefecture and municipality at a place; both empty far out at sea.</summary>
    public (string Prefecture, string Municipality) NamesAt(Spot at)
    {
        // The box is a cheap test that spares most walks round a ring. The first outline that
        // holds the place wins, and -1 stays when none does.
        var prefecture = -1;
        for (var k = 0; k < boxes.Length && prefecture < 0; k++)
            if (
                at.X > boxes[k].Low.X
                && at.X < boxes[k].High.X
                && at.Y > boxes[k].Low.Y
                && at.Y < boxes[k].High.Y
                && Inside(Facts.Outlines[k].Ring, at)
            )
                prefecture = Facts.Outlines[k].Prefecture;
        // A town's reach counts in its favour: one of reach 10000 at a distance of 20000 scores
        // 16500 and beats one of reach 2000 at 18000, which scores 17300. Scores of 60000 or more
        // never win. Outside all outlines the towns of every prefecture compete, and the winner
        // supplies the prefecture's name too.
        Town? town = null;
        double best = 60000;
        foreach (var one in Facts.Towns)
            if (
                one.Prefecture >= 0
                && (prefecture < 0 || one.Prefecture == prefecture)
                && (one.At - at).Length - one.Reach * .35 is var away
                && away < best
            )
            {
                town = one;
                best = away;
            }
        return (
            prefecture >= 0 ? Facts.Prefectures[prefecture]
            : town is null ? ""
            : Facts.Prefectures[town.Prefecture],
            town?.Name ?? ""
        );
    }

    /// <summary>
    /// Counts the edges that a ray towards larger X crosses; an odd count means inside. The first
    /// test passes only when the two ends lie on different sides of at.Y, so the division below it
    /// never meets a zero. An empty ring holds nothing.
    /// </summary>
    static bool Inside(Spot[] ring, Spot at)
    {
        var inside = false;
        for (int i = 0, j = ring.Length - 1; i < ring.Length; j = i++)
            if (
                ring[i].Y > at.Y != ring[j].Y > at.Y
                && at.X < (ring[j].X - ring[i].X) * (at.Y - ring[i].Y) / (ring[j].Y - ring[i].Y) + ring[i].X
            )
                inside = !inside;
        return inside;
    }

    Built Quarter(int i, int j) => quarters[(i, j)].Value;

    /// <summary>The tile is cached and shared by all threads, so never change it.</summary>
    public TileMap Get(Tile tile) => tiles[tile].Value;

    /// <summary>
    /// Builds a new map on each call and does not store it; only Get does that. The quarters it
    /// needs still come from the cache.
    /// </summary>
    public TileMap Make(Tile tile)
    {
        if (tile.Zoom > 16 || tile.Zoom < 8)
            throw new ArgumentException("There are tiles of zoom 8 to 16.", nameof(tile));
        if (tile.Zoom < 16)
            return Overview(tile);
        var map = new TileMap(tile);
        var corner = tile.Corner;
        map.Prefecture = NamesAt(corner + new Spot(Side / 2, Side / 2)).Prefecture;

        // four quarters meet near the middle of a tile and cover it
        Built a = Quarter(tile.X - 1, tile.Y - 1),
            b = Quarter(tile.X, tile.Y - 1),
            c = Quarter(tile.X - 1, tile.Y),
            d = Quarter(tile.X, tile.Y);
        var paver = new Paver(map, corner);
        foreach (var built in (ReadOnlySpan<Built>)[a, b, c, d])
            Add(built, map, paver);
        // The first quarter must be the one with the smaller X for way 1, and the one with the
        // smaller Y for way 0, because Border picks the sides by that order.
        Border(paver, a, b, 1);
        Border(paver, c, d, 1);
        Border(paver, a, c, 0);
        Border(paver, b, d, 0);
        // the corner in the middle belongs to all four quarters
        if (a.Squares[3] is { } square)
            Finish.Open(map, square, Shape.Step(square.At - corner));
        Finish.Mark(map);

        AddGround(map);
        return map;
    }

    /// <summary>Adds the part of a quarter that lies in the tile.</summary>
    static void Add(Built built, TileMap map, Paver paver)
    {
        var corner = map.Tile.Corner;
        foreach (var street in built.Streets)
            paver.Add(
                street.A,
                street.B,
                street.Kind,
                street.Wall == built.Quarter.Arcade ? built.Arcade : null,
                street.Kind.Main() && !built.Dry(street.A, street.B, 4)
            );
        foreach (var (from, to) in built.Tracks)
            paver.Add(from, to, RoadKind.Rail, null, !built.Dry(from, to, 4));
        // A region is cut at the tile's edge, and scraps of area 8 or less are dropped. The name
        // goes only to the tile that holds the middle of the whole ring, so it does not appear
        // again in each neighbour.
        foreach (var region in built.Regions)
            if (
                Shape.Within([.. region.Ring.Select(at => at - corner)], Side) is { Count: > 2 } ring
                && Shape.Area(ring) > 8
            )
                map.Regions.Add(
                    region with
                    {
                        Ring = [.. ring.Select(Shape.Step)],
                        Name = Tile.Of(Shape.Middle(region.Ring)) == map.Tile ? region.Name : null,
                    }
                );
        foreach (var building in built.Buildings)
            if (Mine(building.At))
                map.Buildings.Add(building with { At = Shape.Step(building.At - corner) });
        foreach (var thing in built.Things)
            if (Mine(thing.At))
                map.Things.Add(thing with { At = Shape.Step(thing.At - corner) });

        // The lower edges belong to the tile and the upper ones to the next, so a building exactly
        // on an edge lands in one tile, not in two or none. Buildings are not cut and may stick
        // out.
        bool Mine(Spot at) => at.X >= corner.X && at.Y >= corner.Y && at.X < corner.X + Side && at.Y < corner.Y + Side;
    }

    /// <summary>Heights, woods and water.</summary>
    void AddGround(TileMap map)
    {
        var corner = map.Tile.Corner;
        // where no shore is near nothing needs to be traced
        var dry = double.MaxValue;
        // Samples a grid of 5 by 5 points, 128 apart and including the edges: k = 7 is the point
        // (256, 128). No place in the tile is more than 91 from a sample, and the limits of 180
        // and 110 used below lie above that.
        for (var k = 0; k < 25; k++)
            dry = Math.Min(dry, Ground.Dry(corner + new Spot(k % 5 * 128, k / 5 * 128)));
        map.Heights = new float[TileMap.HeightSide * TileMap.HeightSide];
        // Needed only for tracing. Its sign is turned there because Shore.Trace works on values
        // like those of Ground.Dry, which are below zero on water.
        var woods = new double[map.Heights.Length];
        for (var k = 0; k < map.Heights.Length; k++)
        {
            (var height, woods[k]) = Ground.Look(
                corner + new Spot(k % TileMap.HeightSide * 32, k / TileMap.HeightSide * 32),
                dry < 180
            );
            // Heights go in steps of an eighth, which a float holds exactly: 12.34 becomes 99 / 8
            // = 12.375.
            map.Heights[k] = (float)(Math.Round(height * 8) / 8);
        }
        // small specks inside the tile are left out
        map.Woods.AddRange(
            Shore
                .Trace((i, j) => -woods[j * TileMap.HeightSide + i], TileMap.HeightSide - 1, 32)
                .Where(ring =>
                    Math.Abs(Shape.Area(ring)) > 3000
                    || Array.Exists(ring, at => at.X is 0 or Side || at.Y is 0 or Side)
                )
                .Select(ring => Array.ConvertAll(ring, Shape.Step))
        );
        if (dry < 110)
            map.Water.AddRange(
                Shore
                    .Trace(
                        (i, j) => Ground.Dry(corner + new Spot(i * (Side / Water), j * (Side / Water))),
                        Water,
                        Side / Water
                    )
                    .Select(ring => Array.ConvertAll(ring, Shape.Step))
            );
    }

    /// <summary>A tile of a smaller scale: main roads, large waters and the names of prefectures and towns.</summary>
    TileMap Overview(Tile tile)
    {
        var map = new TileMap(tile);
        Spot corner = tile.Corner,
            middle = corner + new Spot(tile.Side / 2, tile.Side / 2);
        map.Prefecture = NamesAt(middle).Prefecture;
        // The shore is traced on 64 by 64 cells at any zoom. With a side of 8192 a cell is 128,
        // and places with a value below 51.2 already count as water, not just those below 0.
        var cell = tile.Side / 64;
        map.Water.AddRange(
            Shore
                .Trace((i, j) => Ground.DryFromAfar(corner + new Spot(i * cell, j * cell)) - cell * .4, 64, cell)
                .Select(ring => Array.ConvertAll(ring, Shape.Step))
        );

        var paver = new Paver(map, corner);
        // The range starts one quarter early, because a road numbered outside the tile can run
        // into it. For a corner at 8192 and a side of 8192, i goes from 15 to 33.
        int low = (int)(corner.X / Side) - 1,
            top = (int)(corner.Y / Side) - 1,
            count = (int)(tile.Side / Side) + 2;
        foreach (var ((i, j, way), road) in plan.Network.Roads)
        {
            if (
                i < low
                || j < top
                || i > low + count
                || j > top + count
                || tile.Zoom < 11 && road.Kind == RoadKind.Arterial
            )
                continue;
            // Ways 0 and 1 run along the grid, 2 and 3 are the two diagonals. Way 3 starts at (i +
            // 1, j), not at the road's own corner.
            var (a, b) = way switch
            {
                0 => ((i, j), (i + 1, j)),
                1 => ((i, j), (i, j + 1)),
                2 => ((i, j), (i + 1, j + 1)),
                _ => ((i + 1, j), (i, j + 1)),
            };
            // The lookup throws for an unknown route, so each road of the network needs its entry
            // in Network.Routes. Bridges are not marked at this scale.
            paver.Add(
                Plan.Bend(plan.Corner(a.Item1, a.Item2)),
                Plan.Bend(plan.Corner(b.Item1, b.Item2)),
                road.Kind,
                routes[road.Route],
                false
            );
        }
        map.Rim.Clear();

        foreach (var (name, at) in PrefectureNames())
            if (Tile.Of(at, tile.Zoom) == tile)
                map.Labels.Add(new(name, at - corner, true));
        // The fewer the details, the larger a town must be: one of 120000 people is missing at
        // zoom 8 and 9 and appears from zoom 10 on. The label goes to the tile that holds the
        // town's place.
        foreach (var town in Facts.Towns)
            if (
                town.Prefecture >= 0
                && town.People
                    > (
                        tile.Zoom < 10 ? 250000
                        : tile.Zoom < 12 ? 90000
                        : 0
                    )
                && Tile.Of(town.At, tile.Zoom) == tile
            )
                map.Labels.Add(new(town.Name, town.At - corner, false));
        return map;
    }

    /// <summary>The name of a prefecture stands in the middle of its largest piece.</summary>
    public IEnumerable<(string Name, Spot At)> PrefectureNames() =>
        Facts
            .Outlines.GroupBy(outline => outline.Prefecture)
            .Select(group =>
                (
                    Facts.Prefectures[group.Key],
                    Shape.Middle(group.MaxBy(outline => Math.Abs(Shape.Area(outline.Ring))).Ring)
                )
            );

    /// <summary>Main roads and railways as simple lines, for a map of the whole country.</summary>
    public IEnumerable<(Spot A, Spot B, RoadKind Kind)> MainLines() => plan.Network.Lines;

    /// <summary>The street between two quarters, with the corners that both of them need.</summary>
    void Border(Paver paver, Built one, Built two, int way)
    {
        // Both quarters have their own wall for this line. Sides count from the one with the
        // smallest Y: 0, then 1 at the largest X, 2 and 3.
        Wall wall = one.Quarter.Borders[way == 1 ? 1 : 2],
            other = two.Quarter.Borders[way == 1 ? 3 : 0];
        if (wall.Kind == RoadKind.None)
            return;
        // The shares are taken over unturned, so both quarters must run this wall from the same
        // end.
        foreach (var share in other.Nodes)
            wall = Merge(wall, share);
        var (i, j) = (two.Quarter.I, two.Quarter.J);
        var trunk = plan.Network.Roads.TryGetValue((i, j, way), out var road);
        // A street without a route is named by its line and by a band of eight quarters along it,
        // so the name lasts for eight quarters: 8 to 15 all give 1.
        var name =
            trunk ? routes[road.Route]
            : wall.Kind == RoadKind.Local ? null
            : Names.Street(way == 0 ? j : i, (way == 0 ? i : j) >> 3, way);

        // Neighbouring stretches always differ in Wet, so the ones before and after a dry stretch
        // are water. The trimming below relies on this.
        List<Stretch> stretches = [];
        for (var k = 1; k < wall.Nodes.Count; k++)
            foreach (var (a, b) in Built.Pieces(wall.At(wall.Nodes[k - 1]), wall.At(wall.Nodes[k]), 130))
            {
                var wet = !one.Dry(a, b, wall.Kind.Half() + 3);
                if (stretches.Count == 0 || stretches[^1].Wet != wet)
                    stretches.Add(new(wet, []));
                stretches[^1].Pieces.Add((a, b));
            }
        for (var k = 0; k < stretches.Count; k++)
        {
            var (wet, pieces) = stretches[k];
            int from = 0,
                to = pieces.Count;
            if (wet && !trunk && !IsCrossed(k))
                continue;
            if (!wet && !trunk)
            {
                // a street that would end at the water or in the woods ends at its last corner instead
                bool open = k > 0 ? !IsCrossed(k - 1) : plan.Alone(i, j),
                    shut = k + 1 < stretches.Count
                        ? !IsCrossed(k + 1)
                        : plan.Alone(i + (way == 0 ? 1 : 0), j + (way == 0 ? 0 : 1));
                // Pieces go one by one until an end touches a street of either quarter. If none
                // does, from reaches to and nothing is paved.
                while (open && from < to && !Meets(pieces[from].A))
                    from++;
                while (shut && from < to && !Meets(pieces[to - 1].B))
                    to--;
            }
            for (var p = from; p < to; p++)
                paver.Add(pieces[p].A, pieces[p].B, wall.Kind, name, wet);
        }

        // small streets cross small rivers; wide water only bears main roads
        bool IsCrossed(int water) => water > 0 && water + 1 < stretches.Count && stretches[water].Length < 240;
        bool Meets(Spot at) =>
            one.Streets.Exists(street => street.A == at || street.B == at)
            || two.Streets.Exists(street => street.A == at || street.B == at);
    }

    /// <summary>Consecutive pieces of a street that are all over water, or all on land.</summary>
    readonly record struct Stretch(bool Wet, List<(Spot A, Spot B)> Pieces)
    {
        public double Length => Pieces.Sum(piece => (piece.B - piece.A).Length);
    }

    /// <summary>
    /// Copies the wall before adding a share, because the given one belongs to a cached quarter
    /// that other threads may be reading. The copy does not take over the Gates. When the share is
    /// already there, the wall itself comes back.
    /// </summary>
    static Wall Merge(Wall wall, double share)
    {
        if (wall.Nodes.BinarySearch(share) >= 0)
            return wall;
        var merged = new Wall(wall.A, wall.B, wall.Kind);
        foreach (var node in wall.Nodes)
            merged.Add(node);
        merged.Add(share);
        return merged;
    }
}
