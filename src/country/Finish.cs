/*
 * Completes a TileMap in place, from the roads, nodes and things it already holds. Open tests the
 * roads so that a square's furniture stays out of them, and Mark walks the same roads to drop
 * misplaced cars and boats and to add railings, lamps and stripes. A road added after either call
 * is neither avoided nor marked, and a repeated call adds its things again. Added things pass
 * through Put, which drops those outside the tile.
 */
namespace Country;

/// <summary>Adds what depends on a whole tile: squares of towns, stripes at crossings, railings of bridges.</summary>
static class Finish
{
    /// <summary>Paves the square and sets trees, lamps and benches along its rim, but not on the streets that lead to it.</summary>
    public static void Open(TileMap map, Square square, Spot at)
    {
        // The copy carries the position given for this tile, while the caller's square keeps its
        // own At.
        map.Squares.Add(square with { At = at });
        var ring = new Spot[16];
        var way = new Spot(1, 0);
        for (var k = 0; k < ring.Length; k++, way = way.Sixteenth)
        {
            ring[k] = Shape.Step(at + way * square.Size);
            foreach (
                var (kind, far, side) in ((ThingKind, double, double)[])
                    [
                        (k % 2 == 0 ? ThingKind.Tree : ThingKind.Lamp, 4, 0),
                        (k % 2 == 0 ? ThingKind.Flowers : ThingKind.Bench, 5, 8),
                    ]
            )
            {
                var place = at + way * (square.Size - far) + way.Right * side;
                // Counts from the road's centre line: with a half width of 6, nothing is set
                // within 9 of it.
                if (
                    !map.Roads.Exists(road => place.To(map.Nodes[road.From], map.Nodes[road.To]) < road.Kind.Half() + 3)
                )
                    Put(map, kind, place, way * -1, kind == ThingKind.Tree ? 3 : 1.6);
            }
        }
        map.Regions.Add(new(RegionKind.Plaza, ring, 1, square.Name));
    }

    public static void Mark(TileMap map)
    {
        map.Things.RemoveAll(thing => thing.Kind == ThingKind.Car && IsOnPavement(map, thing));
        // An entry stays null until a wide road touches its node, which the pattern below also
        // rules out.
        var arms = new List<(Spot Way, double Length, RoadKind Kind)>[map.Nodes.Count];
        foreach (var road in map.Roads)
        {
            if (road.Kind == RoadKind.Rail)
                continue;
            Spot a = map.Nodes[road.From],
                way = map.Nodes[road.To] - a;
            var length = way.Length;
            if (road.Bridge)
            {
                // Adding the boat's size spares only boats that clear the deck entirely: half
                // width 6 and size 4 remove those nearer than 10.
                map.Things.RemoveAll(thing =>
                    thing.Kind == ThingKind.Boat && thing.At.To(a, map.Nodes[road.To]) < road.Kind.Half() + thing.Size
                );
                Rail(map, a, way.Unit, length, road.Kind.Half());
            }
            // Stands after the bridge step, so narrow roads and expressways still get railings,
            // but no stripes.
            if (road.Kind.Half() < 5 || road.Kind == RoadKind.Expressway)
                continue;
            (arms[road.From] ??= []).Add((way.Unit, length, road.Kind));
            (arms[road.To] ??= []).Add((way.Unit * -1, length, road.Kind));
        }
        // stripes lie where three or more wide streets meet
        for (var k = 0; k < arms.Length; k++)
            if (arms[k] is { Count: > 2 } here)
                foreach (var (way, length, kind) in here)
                {
                    double away = 0;
                    // Finds how far out this arm's full width is clear of each crossing street
                    // plus 3. A slant pushes that point outwards; arms that run nearly parallel,
                    // this one included, are passed over, as dividing by a tiny turn would throw
                    // it far off.
                    foreach (var other in here)
                        if (Math.Abs(Spot.Cross(way, other.Way)) is var turn && turn > .3)
                            away = Math.Max(
                                away,
                                (other.Kind.Half() + 3 + kind.Half() * Math.Abs(Spot.Dot(way, other.Way))) / turn
                            );
                    // At a right angle to a street of half width 6, away is 9: the stripes lie at
                    // 11.5, and the arm must be longer than 15.
                    if (away > 0 && away + 6 < length)
                        Put(map, ThingKind.Stripes, map.Nodes[k] + way * (away + 2.5), way, kind.Half());
                }
    }

    /// <summary>True when a parked car stands on the pavement of another street, as happens where streets bend or meet at a slant.</summary>
    static bool IsOnPavement(TileMap map, Thing car)
    {
        foreach (var road in map.Roads)
        {
            if (road.Kind is RoadKind.Rail or RoadKind.Expressway or RoadKind.Path)
                continue;
            Spot a = map.Nodes[road.From],
                b = map.Nodes[road.To];
            for (var end = -1; end <= 1; end++)
            {
                var at = car.At + car.Front * (end * 2);
                // Tests the car's middle and 2 to either end; for a half width of 6, a distance
                // between 5 and 8 counts as pavement.
                if (at.Along(a, b) is > 0 and < 1 && Math.Abs(at.To(a, b) - road.Kind.Half() - .5) < 1.5)
                    return true;
            }
        }
        return false;
    }

    /// <summary>Railings and lamps on both sides of a bridge.</summary>
    static void Rail(TileMap map, Spot from, Spot way, double length, double half)
    {
        // Pieces are at most 40 long: a bridge of 100 gets 3, centred at about 17, 50 and 83, each
        // with half its length as size.
        var count = (int)(length / 40) + 1;
        for (var k = 0; k < count; k++)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                var at = from + way * (length * (k + .5) / count) + way.Right * (side * (half + 1.6));
                Put(map, ThingKind.Railing, at, way.Right * -side, length / count / 2);
                if (length > 20)
                    Put(map, ThingKind.Lamp, at, way.Right * -side, .6);
            }
    }

    static void Put(TileMap map, ThingKind kind, Spot at, Spot front, double size)
    {
        at = Shape.Step(at);
        // The far edges are excluded, so a thing exactly on a border fits only one of two
        // adjoining tiles.
        if (at.X >= 0 && at.Y >= 0 && at.X < Plan.Side && at.Y < Plan.Side)
            map.Things.Add(new(kind, at, front, size));
    }
}
