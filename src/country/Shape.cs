/*
 * Measures and cuts rings of points. Clipping goes through Keep, which holds what lies right of a
 * line, the inside for a clockwise ring; Shrink and Within apply it edge by edge, Divide in pairs.
 * A clip can leave fewer than three corners, so these methods test the count before they go on,
 * and callers must be ready for such a result.
 */
namespace Country;

/// <summary>Convex rings, clockwise as seen on the map.</summary>
static class Shape
{
    /// <summary>
    /// Adds up triangles from the first corner: a square with sides of 10 gives (100 + 100) / 2. A
    /// ring the other way round comes out negative, one with fewer than three corners 0.
    /// </summary>
    public static double Area(IReadOnlyList<Spot> ring)
    {
        double sum = 0;
        for (var k = 1; k + 1 < ring.Count; k++)
            sum += Spot.Cross(ring[k] - ring[0], ring[k + 1] - ring[0]);
        return sum / 2;
    }

    /// <summary>
    /// The mean of the corners, not of the area, so corners close together pull it their way.
    /// </summary>
    public static Spot Middle(IReadOnlyList<Spot> ring)
    {
        Spot sum = default;
        foreach (var at in ring)
            sum += at;
        return sum * (1.0 / ring.Count);
    }

    /// <summary>Clips a ring: keeps what lies at least `away` to the right of a line.</summary>
    public static List<Spot> Keep(IReadOnlyList<Spot> ring, Spot from, Spot way, double away)
    {
        List<Spot> kept = [];
        for (var k = 0; k < ring.Count; k++)
        {
            Spot a = ring[k],
                b = ring[(k + 1) % ring.Count];
            // Distances from the shifted line: s = 6 and t = -2 put the crossing at 6 / 8 = .75 of
            // the edge.
            double s = Spot.Cross(way, a - from) - away,
                t = Spot.Cross(way, b - from) - away;
            if (s >= 0)
                kept.Add(a);
            if (s >= 0 != t >= 0)
                kept.Add(Spot.Between(a, b, s / (s - t)));
        }
        return kept;
    }

    public static List<Spot> Shrink(IReadOnlyList<Spot> ring, double by)
    {
        // Clips along the edges of the given ring, not of the shrinking one, so no edge moves in
        // twice.
        var left = ring;
        for (var k = 0; k < ring.Count && left.Count > 2; k++)
            left = Keep(left, ring[k], (ring[(k + 1) % ring.Count] - ring[k]).Unit, by);
        return [.. left];
    }

    /// <summary>Rounds to an eighth of a unit, the precision of places in tiles.</summary>
    public static Spot Step(Spot at) => new(Math.Round(at.X * 8) / 8, Math.Round(at.Y * 8) / 8);

    /// <summary>The same ring with soft corners.</summary>
    public static List<Spot> Round(IReadOnlyList<Spot> ring)
    {
        List<Spot> round = [];
        for (var k = 0; k < ring.Count; k++)
        {
            Spot before = ring[(k + ring.Count - 1) % ring.Count],
                at = ring[k],
                after = ring[(k + 1) % ring.Count];
            // About 22 from the corner, but between .24 and .42 of the edge: 22 / 40 = .55 becomes
            // .42. Below .5, cuts from both ends cannot meet.
            Spot a = Spot.Between(at, before, Soft(before - at)),
                b = Spot.Between(at, after, Soft(after - at));
            round.AddRange([a, (a + b) * .25 + at * .5, b]);
        }
        return round;

        static double Soft(Spot edge) => Math.Clamp(22 / edge.Length, .24, .42);
    }

    /// <summary>The part of a ring inside a square that begins at 0.</summary>
    public static List<Spot> Within(IReadOnlyList<Spot> ring, double side)
    {
        var left = Keep(ring, new(0, 0), new(1, 0), 0);
        if (left.Count > 2)
            left = Keep(left, new(side, 0), new(0, 1), 0);
        if (left.Count > 2)
            left = Keep(left, new(side, side), new(-1, 0), 0);
        if (left.Count > 2)
            left = Keep(left, new(0, side), new(0, -1), 0);
        return left;
    }

    /// <summary>The longest edge, as a direction.</summary>
    public static Spot Along(IReadOnlyList<Spot> ring)
    {
        Spot best = default;
        // Of equally long edges the first wins.
        for (var k = 0; k < ring.Count; k++)
            if (ring[(k + 1) % ring.Count] - ring[k] is var edge && edge.Length > best.Length)
                best = edge;
        return best.Unit;
    }

    public static (double Low, double High) Extent(IReadOnlyList<Spot> ring, Spot way)
    {
        double low = double.MaxValue,
            high = double.MinValue;
        foreach (var at in ring)
        {
            var place = Spot.Dot(at, way);
            (low, high) = (Math.Min(low, place), Math.Max(high, place));
        }
        return (low, high);
    }

    /// <summary>Halves a ring across its longer way until the parts are small enough.</summary>
    public static void Divide(IReadOnlyList<Spot> ring, double area, ref Dice dice, List<List<Spot>> parts)
    {
        var now = Area(ring);
        // With area 1000, a ring below 350 is dropped and one from 350 to 1500 becomes a plot.
        if (ring.Count < 3 || now < area * .35)
            return;
        if (now < area * 1.5)
        {
            parts.Add([.. ring]);
            return;
        }
        var along = Along(ring);
        var (low, high) = Extent(ring, along);
        var (near, far) = Extent(ring, along.Right);
        var wide = far - near > high - low;
        var way = wide ? along : along.Right * -1;
        // A long ring of 3000 is cut at a third instead; its larger part of about 2000 is then
        // halved, which makes three plots alike.
        var share = dice.Next(.46, .54);
        // an odd number of equal plots in a row
        if (!wide && now > area * 2.5 && now < area * 3.6)
            share = 1 / 3.0;
        var through = wide ? along.Right * (near + (far - near) * share) : along * (low + (high - low) * share);
        // The same line with its way turned round, so the halves meet without a gap. The ref lets
        // the second carry on after the draws of the first.
        Divide(Keep(ring, through, way, 0), area, ref dice, parts);
        Divide(Keep(ring, through, way * -1, 0), area, ref dice, parts);
    }
}
