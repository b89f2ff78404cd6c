namespace Country;

/// <summary>The lie of the land at any place: how far the water is, how many people live there, how high it is.</summary>
public sealed partial class Ground
{
    /// <summary>Units of the map for each metre of real height: the land is flatter here, so that a robot can walk it.</summary>
    public const double Rise = .35;

    readonly Facts facts;
    const int Side = 2048,
        Far = 1500,
        Coarse = 4096;
    readonly Cache<(int X, int Y), Area> areas;
    readonly Cache<(int X, int Y), (double Height, double Rough)> coarse;

    /// <summary>The shores in each strip of the map from west to east, with the height of their water.</summary>
    readonly ILookup<int, (Spot A, Spot B, Lazy<double> Water)> shores;
    readonly Nearby<(Spot A, Spot B, Lazy<double> Water)> nearShores = new();
    readonly Nearby<(Spot A, Spot B)> nearWays = new();
    readonly Nearby<(Spot A, Spot B, double Wide, double Wider)> nearStreams = new();
    readonly Nearby<(Spot At, double Size)> nearPonds = new();
    readonly Nearby<Town> nearTowns = new();
    readonly Nearby<Spot> nearStations = new();

    public Ground(Facts facts, IEnumerable<(Spot A, Spot B)>? ways = null)
    {
        this.facts = facts;
        areas = new(20000, key => Survey(new((key.X + .5) * Side, (key.Y + .5) * Side)));
        coarse = new(40000, key => Mountains(new(key.X * (double)Coarse, key.Y * (double)Coarse)));
        (Spot A, Spot B, Lazy<double> Water)[] lines =
        [
            .. facts.Coast.SelectMany(ring => Shores(ring, Sea)),
            .. facts.Lakes.SelectMany(ring => Shores(ring, new(() => Level(ring)))),
        ];
        foreach (var shore in lines)
            nearShores.Add(shore.A, shore.B, shore);
        shores = lines
            .SelectMany(shore => StripsOf(shore).Select(strip => (strip, shore)))
            .ToLookup(one => one.strip, one => one.shore);
        foreach (var part in facts.Rivers.SelectMany(river => Parts(river.Width, river.Way)))
            nearStreams.Add(part.Item1, part.Item2, part);
        foreach (var pond in facts.Ponds)
            nearPonds.Add(pond.At, pond.At, pond);
        foreach (var town in facts.Towns)
        {
            var reach = new Spot(1, 1) * (town.Reach * Town.Outskirts);
            nearTowns.Add(town.At - reach, town.At + reach, town);
        }
        foreach (var station in facts.Stations)
            nearStations.Add(station.At, station.At, station.At);
        // hills keep away from main roads and railways
        foreach (var way in ways ?? [])
            nearWays.Add(way.A, way.B, way);
    }

    static readonly Lazy<double> Sea = new(() => 0);

    static IEnumerable<(Spot A, Spot B, Lazy<double> Water)> Shores(Spot[] ring, Lazy<double> water) =>
        ring.Select((a, i) => (a, ring[(i + 1) % ring.Length], water));

    /// <summary>A lake is as high as the lowest land around it, and a low one as the sea, from which only a spit may part it.</summary>
    double Level(Spot[] ring) => ring.Min(at => Relief(at).Height) * Rise is > 20 and var high ? high : 0;

    static int StripOf(double y) => (int)Math.Floor(y / Side);

    static IEnumerable<int> StripsOf((Spot A, Spot B, Lazy<double>) line)
    {
        var (first, last) = (StripOf(Math.Min(line.A.Y, line.B.Y)), StripOf(Math.Max(line.A.Y, line.B.Y)));
        return Enumerable.Range(first, last - first + 1);
    }

    /// <summary>A spatial index: finds lines by the large square of the map near which they lie.</summary>
    sealed class Nearby<T>
    {
        const double Square = 16384,
            Reach = Side * .71 + Far + 700;
        readonly Dictionary<(int, int), List<T>> squares = [];

        public void Add(Spot a, Spot b, T line)
        {
            for (var j = Index(Math.Min(a.Y, b.Y) - Reach); j <= Index(Math.Max(a.Y, b.Y) + Reach); j++)
            for (var i = Index(Math.Min(a.X, b.X) - Reach); i <= Index(Math.Max(a.X, b.X) + Reach); i++)
                if (squares.TryGetValue((i, j), out var list))
                    list.Add(line);
                else
                    squares[(i, j)] = [line];
        }

        public List<T> At(Spot at) => squares.GetValueOrDefault((Index(at.X), Index(at.Y))) ?? [];

        static int Index(double at) => (int)Math.Floor(at / Square);
    }

    /// <summary>What matters within one square of the map.</summary>
    sealed record Area(
        Spot Middle,
        bool Land,
        Lazy<double> Water,
        (Spot A, Spot B, Lazy<double> Water)[] Shores,
        (Spot A, Spot B, double Wide, double Wider)[] Streams,
        (Spot At, double Size)[] Ponds,
        Town[] Towns,
        Spot[] Stations,
        (Spot A, Spot B)[] Ways,
        double[] Wild
    );

    /// <summary>How densely people live: 0 wild, .2 villages, .4 suburbs, .6 town, above .75 the middle of a city.</summary>
    public double People(Spot at)
    {
        var area = Find(at);
        var most = Crowd(area.Towns, at);
        double near = 0;
        foreach (var station in area.Stations)
            near = Math.Max(near, 1 - (at - station).Length / 1100);
        double valley = 0;
        foreach (var (a, b) in area.Ways)
            valley = Math.Max(valley, 1 - at.To(a, b) / 900);
        return Math.Clamp(
            most
                + near * .15 * Math.Min(1, most * 2)
                + valley * .12 * (1 - most)
                + (Chance.Wave(at, 1500, 9) * .07 + Chance.Wave(at, 380, 15) * .05) * Math.Min(1, most * 4 + .3),
            0,
            1
        );
    }

    /// <summary>Whether a block of a town lies at the sea.</summary>
    internal bool Harbour(List<Spot> ring)
    {
        var area = Find(ring[0]);
        return area.Shores.Length > 0
            && ring.Exists(corner => Shore(corner, false) < 34)
            && ring.Exists(corner => Shore(corner, false) > 0);
    }

    /// <summary>Whether forest grows at a place rather than fields and houses.</summary>
    internal bool Wooded(Spot at) => Wood(at, Steep(at)) > 0;

    /// <summary>Whether woods cover all of a block.</summary>
    internal bool Wooded(IReadOnlyList<Spot> ring, Spot middle)
    {
        if (!Wooded(middle))
            return false;
        foreach (var corner in ring)
            if (!Wooded(corner))
                return false;
        return true;
    }

    /// <summary>Positive in the woods, negative outside. Noise makes the edge of the woods irregular.</summary>
    double Wood(Spot at, double steep)
    {
        if (steep < .13)
            return steep - .3;
        var people = People(at);
        return steep
            + Chance.Wave(at, 400, 43) * .06
            + Chance.Wave(at, 110, 45) * .025
            - .22
            - .1 * Chance.Smooth(people * 10 - 1.5)
            - Math.Max(0, people - .5) * 3;
    }

    /// <summary>True where the scattered houses of the countryside form a village.</summary>
    internal bool Village(Spot at) => Chance.Wave(at, 820, 42) + (People(at) - .12) * 2.2 > .62;

    /// <summary>Where woods stand among the fields, up to the main roads.</summary>
    internal static bool Grove(Spot at) => Chance.Wave(at, 700, 53) > .42;

    /// <summary>Whether houses stand at a place, rather than fields.</summary>
    internal bool Settled(Spot at) => People(at) + Chance.Wave(at, 70, 50) * .02 > .26 || Village(at);

    static double Crowd(Town[] towns, Spot at)
    {
        double most = 0,
            sum = 0;
        foreach (var town in towns)
        {
            var off = at - town.At;
            var share = Spot.Dot(off, off) * town.Narrow;
            if (share >= 1)
                continue;
            var here = town.Dense * (1 - share) * (1 - share);
            most = Math.Max(most, here);
            sum = sum + here;
        }
        return most + Math.Min(.2, (sum - most) * .05);
    }

    public double Height(Spot at) => Height(at, Relief(at), true);

    /// <summary>0 on plains and valley floors, 1 on wild slopes.</summary>
    public double Steep(Spot at) => Relief(at).Steep;

    /// <summary>Height and woods at once, for the grid of a tile.</summary>
    internal (double Height, double Wood) Look(Spot at, bool wet)
    {
        var relief = Relief(at);
        return (Height(at, relief, wet), Wood(at, relief.Steep));
    }

    double Height(Spot at, (double Height, double Steep) relief, bool wet)
    {
        var height = Bare(at, relief, out var water);
        if (height == water)
            return water;
        // the water of a pond is level
        foreach (var (middle, size) in Find(at).Ponds)
            if ((at - middle).Length - size is var away && away < 150)
                height += (Bare(middle, Relief(middle), out _) - height) * (1 - Chance.Smooth((away - 15) / 135));
        return height + 1.8 * (wet ? Chance.Smooth(Dry(at) / 14) : 1);
    }

    /// <summary>The height without rivers and ponds. It falls to that of the water at the sea and at lakes.</summary>
    double Bare(Spot at, (double Height, double Steep) relief, out double water)
    {
        var shore = Shore(at, false, out var level);
        water = level.Value;
        if (shore <= 0)
            return water;
        var land =
            relief.Height * Rise
            + relief.Steep * (130 + Chance.Wave(at, 1700, 10) * 110 + Chance.Wave(at, 620, 11) * 34);
        return water + (land - water) * Chance.Smooth(shore / 900);
    }

    (double Height, double Steep) Relief(Spot at)
    {
        double x = at.X / Coarse,
            y = at.Y / Coarse,
            left = Math.Floor(x),
            top = Math.Floor(y);
        int i = (int)left,
            j = (int)top;
        double u = Chance.Smooth(x - left),
            v = Chance.Smooth(y - top);
        var (a, b, c, d) = (Corner(i, j), Corner(i + 1, j), Corner(i, j + 1), Corner(i + 1, j + 1));
        var height = (a.Height * (1 - u) + b.Height * u) * (1 - v) + (c.Height * (1 - u) + d.Height * u) * v;
        var rough = (a.Rough * (1 - u) + b.Rough * u) * (1 - v) + (c.Rough * (1 - u) + d.Rough * u) * v;
        return (height, rough * Open(at));
    }

    double Open(Spot at)
    {
        var area = Find(at);
        double near = 2600;
        foreach (var (a, b) in area.Ways)
            near = Math.Min(near, at.To(a, b));
        foreach (var town in area.Towns)
            near = Math.Min(near, Math.Max(0, (at - town.At).Length - town.Reach * .6));
        if (area.Streams.Length > 0)
        {
            var moved = Meander(at);
            foreach (var (a, b, _, _) in area.Streams)
                near = Math.Min(near, moved.To(a, b) * .7);
        }
        var open = Chance.Smooth((near - 210 + Chance.Wave(at, 900, 12) * 170 + Chance.Wave(at, 300, 18) * 60) / 900);
        return open == 0 ? 0 : open * (1 - Chance.Smooth(People(at) * 2.6 - 1));
    }

    (double Height, double Rough) Corner(int i, int j) => coarse[(i, j)];

    (double Height, double Rough) Mountains(Spot at)
    {
        double sum = 0,
            weight = 0,
            plain = 0;
        foreach (var town in facts.Towns)
        {
            var away = (at - town.At).Length;
            if (away > 60000)
                continue;
            plain +=
                1
                / (1 + away / 5500 * (away / 5500))
                * (town.Height < 120 ? 1 : .5)
                * Math.Min(1.3, .15 + town.People / 45000.0);
            var pull = 1 / (1 + away / 3000 * (away / 3000));
            sum += town.Height * pull * pull;
            weight += pull * pull;
        }
        double height = weight > 0 ? sum / weight : 30,
            peak = 0;
        foreach (var top in facts.Peaks)
        {
            var share = (at - top.At).Length / (7000 + top.Size * 6.5);
            if (share < 1)
                peak = Math.Max(peak, top.Size * (1 - share) * (1 - share));
        }
        // islands and the tips of peninsulas are mostly hills
        var sea = 0;
        for (var k = 0; k < 9; k++)
            if (Shore(at + new Spot((k % 3 - 1) * 7500, (k / 3 - 1) * 7500), false) < 0)
                sea++;
        if (sea >= 4)
            plain *= .45;
        return (
            Math.Max(height, peak),
            Math.Clamp(.95 - plain, 0, .75) + Math.Min(.6, peak / 1300) + Math.Min(.4, height / 1100)
        );
    }

    Area Find(Spot at) => areas[((int)Math.Floor(at.X / Side), (int)Math.Floor(at.Y / Side))];

    Area Survey(Spot middle)
    {
        const double reach = Side * .71 + Far + 250;
        bool Near(Spot a, Spot b) => middle.To(a, b) < reach;
        var far = new Spot(middle.X + 1e8, middle.Y + .37);
        // whoever is in the water comes to its own shore first, going east
        (Spot A, Spot B, Lazy<double> Water)[] crossed =
        [
            .. shores[StripOf(middle.Y)]
                .Where(line => (line.A.Y > middle.Y) != (line.B.Y > middle.Y) && Crosses(middle, far, line.A, line.B)),
        ];
        Town[] towns =
        [
            .. nearTowns.At(middle).Where(town => (town.At - middle).Length < town.Reach * Town.Outskirts + Side),
        ];
        return new(
            middle,
            crossed.Length % 2 == 1,
            crossed.Length == 0 ? Sea : crossed.MinBy(line => line.A.X).Water,
            [.. nearShores.At(middle).Where(line => Near(line.A, line.B))],
            [.. nearStreams.At(middle).Where(part => middle.To(part.A, part.B) < reach + 450)],
            [.. nearPonds.At(middle).Where(pond => (pond.At - middle).Length < Side * .71 + 350)],
            towns,
            [.. nearStations.At(middle).Where(station => (station - middle).Length < 1100 + Side)],
            [.. nearWays.At(middle).Where(line => Near(line.A, line.B))],
            [
                .. Enumerable
                    .Range(0, 4)
                    .Select(k =>
                        1
                        - .6
                            * Chance.Smooth(
                                Crowd(towns, middle + new Spot((k % 2 - .5) * Side, (k / 2 - .5) * Side)) * 2 - .3
                            )
                    ),
            ]
        );
    }
}
