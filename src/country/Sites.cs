namespace Country;

/// <summary>A place for a large house, with the way its front looks.</summary>
public readonly record struct Site(Spot At, Spot Front);

/// <summary>Finds room for large houses round a place, each with its front to a street, the nearest first.</summary>
public sealed class Sites
{
    const double Step = 7,
        Pavement = 4,
        Curb = 1.5,
        // buildings so far beyond the reach can still touch a house at its edge
        Edge = 70;

    /// <summary>Houses may open to these.</summary>
    readonly List<(Spot A, Spot B, double Half)> streets = [];
    readonly List<Spot[]> taken = [];
    readonly Atlas atlas;
    readonly Spot middle;
    readonly double reach;

    /// <summary>The middle of the nearest station at the rails, if there is one.</summary>
    public Spot? Platform { get; private set; }

    /// <param name="look">Makes or knows a tile.</param>
    /// <param name="reach">The streets up to there count.</param>
    public Sites(Atlas atlas, Func<Tile, TileMap> look, Spot middle, double reach = 230)
    {
        this.atlas = atlas;
        this.middle = middle;
        this.reach = reach;
        var around = reach + Edge;
        Tile low = Tile.Of(middle - new Spot(around, around)),
            high = Tile.Of(middle + new Spot(around, around));
        for (var y = low.Y; y <= high.Y; y++)
        for (var x = low.X; x <= high.X; x++)
            Add(look(new(x, y)));
    }

    void Add(TileMap map)
    {
        var corner = map.Tile.Corner;
        foreach (var road in map.Roads)
        {
            Spot a = map.Nodes[road.From] + corner,
                b = map.Nodes[road.To] + corner;
            var away = middle.To(a, b);
            if (away < reach + Edge)
                taken.Add(Corners(a, b, road.Kind.Half() + Curb));
            if (away < reach && road.Kind is not (RoadKind.Rail or RoadKind.Expressway or RoadKind.Path))
                streets.Add((a, b, road.Kind.Half()));
        }
        foreach (var house in map.Buildings)
        {
            var at = house.At + corner;
            var away = (at - middle).Length;
            if (away >= reach + Edge)
                continue;
            taken.Add(Corners(new(at, house.Front), house.HalfWidth, house.HalfDepth));
            if (house.Kind == BuildingKind.Station && (Platform is not { } other || away < (other - middle).Length))
                Platform = at;
        }
    }

    /// <summary>Returns a free site and reserves it; null when there is no room left.</summary>
    /// <param name="near">Where it should be, if not in the middle.</param>
    public Site? Take(double halfWidth, double halfDepth, Spot? near = null)
    {
        var aim = near ?? middle;
        var candidates = new List<(double Away, Site Site)>();
        foreach (var (a, b, half) in streets)
        {
            var way = (b - a).Unit;
            var length = (b - a).Length;
            for (var along = Step / 2; along < length; along += Step)
                foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                {
                    var front = way.Right * side;
                    var at = a + way * along - front * (half + Pavement + halfDepth);
                    candidates.Add(((at - aim).Length, new(at, front)));
                }
        }
        foreach (var (_, site) in candidates.OrderBy(candidate => candidate.Away))
            if (IsFree(site, halfWidth, halfDepth))
            {
                taken.Add(Corners(site, halfWidth + 1, halfDepth + 1));
                return site;
            }
        return null;
    }

    bool IsFree(Site site, double halfWidth, double halfDepth)
    {
        var corners = Corners(site, halfWidth, halfDepth);
        foreach (var other in taken)
            if (Meet(corners, other))
                return false;
        return atlas.Ground.Dry(site.At) > Math.Min(halfWidth, halfDepth)
            && Array.TrueForAll(corners, corner => atlas.Ground.Dry(corner) > 3);
    }

    static Spot[] Corners(Site site, double halfWidth, double halfDepth)
    {
        Spot across = site.Front.Right * halfWidth,
            along = site.Front * halfDepth;
        return [site.At - across - along, site.At + across - along, site.At + across + along, site.At - across + along];
    }

    static Spot[] Corners(Spot a, Spot b, double half)
    {
        var across = (b - a).Unit.Right * half;
        return [a - across, a + across, b + across, b - across];
    }

    /// <summary>Whether two rectangles have ground in common: no side of either parts them.</summary>
    static bool Meet(Spot[] one, Spot[] two) => !IsParted(one, two) && !IsParted(two, one);

    static bool IsParted(Spot[] one, Spot[] two)
    {
        for (var side = 0; side < 2; side++)
        {
            var way = one[side + 1] - one[side];
            double low = Spot.Dot(one[side], way),
                high = Spot.Dot(one[side + 1], way);
            int before = 0,
                behind = 0;
            foreach (var corner in two)
            {
                var at = Spot.Dot(corner, way);
                before += at <= low ? 1 : 0;
                behind += at >= high ? 1 : 0;
            }
            if (before == two.Length || behind == two.Length)
                return true;
        }
        return false;
    }
}
