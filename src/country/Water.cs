namespace Country;

/// <summary>Sea, lakes, rivers, brooks and ponds.</summary>
partial class Ground
{
    /// <summary>Distance to the nearest shore: positive on land, negative in water.</summary>
    public double Dry(Spot at)
    {
        var shore = Shore(at, true);
        if (shore <= 0)
            return shore;
        var small = Math.Min(Brook(at), Pond(at));
        return small < 150 ? Math.Min(shore, small) : shore;
    }

    /// <summary>Distance to the nearest pond, whose shore swings a little.</summary>
    double Pond(Spot at)
    {
        double best = Far;
        foreach (var (middle, size) in Find(at).Ponds)
            if ((at - middle).Length - size is var away && away < 180)
                best = Math.Min(
                    best,
                    (at + new Spot(Chance.Wave(at, 150, 44), Chance.Wave(at, 150, 51)) * (size * .2) - middle).Length
                        - size
                );
        return best;
    }

    /// <summary>The same without the small rivers, for maps of wide areas.</summary>
    public double DryFromAfar(Spot at) => Shore(at, true);

    double Shore(Spot at, bool rivers) => Shore(at, rivers, out _);

    /// <param name="water">The height of the sea or the lake to which the shore belongs.</param>
    double Shore(Spot at, bool rivers, out Lazy<double> water)
    {
        var area = Find(at);
        water = area.Water;
        if (area.Shores.Length + area.Streams.Length == 0)
            return area.Land ? Far : -Far;
        double best = Far;
        (Spot A, Spot B) nearest = default;
        if (area.Shores.Length > 0)
        {
            // shores in towns are straighter
            double u = (at.X - area.Middle.X) / Side + .5,
                v = (at.Y - area.Middle.Y) / Side + .5;
            var wild =
                (area.Wild[0] * (1 - u) + area.Wild[1] * u) * (1 - v) + (area.Wild[2] * (1 - u) + area.Wild[3] * u) * v;
            var moved =
                at
                + new Spot(
                    Chance.Wave(at, 900, 1) * 150 + Chance.Wave(at, 260, 2) * 46,
                    Chance.Wave(at, 900, 3) * 150 + Chance.Wave(at, 260, 4) * 46
                ) * wild;
            var land = area.Land;
            foreach (var (a, b, level) in area.Shores)
            {
                var away = moved.To(a, b);
                if (away < best)
                {
                    best = away;
                    nearest = (a, b);
                    water = level;
                }
                if (Crosses(moved, area.Middle, a, b))
                    land = !land;
            }
            if (!land)
                return Pier(moved, best, nearest, at) is var pier && pier > -best ? pier : -best;
        }
        else if (!area.Land)
            return -Far;
        if (rivers && area.Streams.Length > 0)
        {
            var moved = Meander(at);
            foreach (var (a, b, wide, wider) in area.Streams)
            {
                var share = moved.Along(a, b);
                best = Math.Min(best, (moved - Spot.Between(a, b, share)).Length - (wide + (wider - wide) * share) / 2);
            }
        }
        return best;
    }

    /// <summary>Rivers are straight between the places of the table; this bends them.</summary>
    static Spot Meander(Spot at) =>
        at
        + new Spot(
            Chance.Wave(at, 2600, 5) * 300 + Chance.Wave(at, 800, 6) * 70,
            Chance.Wave(at, 2600, 7) * 300 + Chance.Wave(at, 800, 8) * 70
        );

    /// <summary>Invented small rivers: winding lines every few kilometres, from the mountains in the north-west to the south-east.</summary>
    static double Brook(Spot at)
    {
        const double every = 4300;
        double here = Across(at),
            off = Math.Abs(here - Math.Floor(here) - .5);
        if (off > .12)
            return off * every * .7;
        // dividing by the slope of the pattern gives the brook the same width everywhere
        double x = Across(new(at.X + 16, at.Y)) - here,
            y = Across(new(at.X, at.Y + 16)) - here;
        return off * 16 / Math.Sqrt(x * x + y * y + 1e-7) - 11;

        static double Across(Spot at) =>
            (at.X * .62 + at.Y * .78) / every + Chance.Wave(at, 2700, 16) * .30 + Chance.Wave(at, 900, 17) * .045;
    }

    /// <summary>Towns by the sea have piers: land that stands out from the shore. The answer is the distance to its edge, like Dry.</summary>
    double Pier(Spot at, double deep, (Spot A, Spot B) shore, Spot real)
    {
        const double every = 430;
        if (deep > 330 || People(real) < .46)
            return -Far;
        var way = (shore.B - shore.A).Unit;
        double along = Spot.Dot(at - shore.A, way),
            number = Math.Floor(along / every);
        var salt = (int)number;
        double share = Chance.Share((int)shore.A.X, salt, 13),
            length = 90 + 190 * Chance.Share((int)shore.A.Y, salt, 14);
        if (share < .35 || number < 0 || (number + 1) * every > (shore.B - shore.A).Length)
            return -Far;
        var inside = 40 + 34 * share - Math.Abs(along - (number + .5) * every);
        return Math.Min(inside, length - deep);
    }

    static bool Crosses(Spot from, Spot to, Spot a, Spot b) =>
        Spot.Cross(to - from, a - from) > 0 != Spot.Cross(to - from, b - from) > 0
        && Spot.Cross(b - a, from - a) > 0 != Spot.Cross(b - a, to - a) > 0;

    /// <summary>A river begins as a brook, widens towards its mouth and runs on a little into the sea.</summary>
    static IEnumerable<(Spot, Spot, double, double)> Parts(double width, Spot[] way)
    {
        double Wide(int i) => Math.Max(22, width * (.2 + .8 * i / (way.Length - 1)));
        yield return (way[0] + (way[0] - way[1]).Unit * 5000, way[0], 2, Wide(0));
        for (var i = 1; i < way.Length; i++)
            yield return (way[i - 1], way[i], Wide(i - 1), Wide(i));
        yield return (way[^1], way[^1] + (way[^1] - way[^2]).Unit * 900, width, width * 1.2);
    }
}
