using Country;

namespace Brevant;

/// <summary>The streets and railways of all shown tiles as one net, to go along. Places are those of the whole country.</summary>
sealed class TownWays
{
    /// <summary>Ways that turn back more sharply than this aren't taken.</summary>
    const double SharpestTurn = -0.3,
        StraightOn = 0.9;

    /// <summary>Metres before its goal, where somebody leaves the street.</summary>
    const double AtGoal = 40;

    /// <summary>A straight piece of a street or railway, in one direction. `FromRise` and `ToRise` are its heights over the ground at its ends.</summary>
    public sealed record Way(TileMap Map, Spot From, Spot To, RoadKind Kind, float FromRise, float ToRise)
    {
        public double Length { get; } = (To - From).Length;
        public Spot Ahead { get; } = (To - From).Unit;

        /// <summary>The way's height in metres, also for a place beside it.</summary>
        public double HeightAt(Spot at)
        {
            var inTile = at - Map.Tile.Corner;
            return TileWork.HeightAt(Map, inTile.X, inTile.Y) + float.Lerp(FromRise, ToRise, (float)at.Along(From, To));
        }
    }

    readonly Dictionary<Tile, Way[]> m_Tiles = [];
    readonly Dictionary<Spot, List<Way>> m_Starts = [];

    public void Add(TileMap map)
    {
        var corner = map.Tile.Corner;
        var rises = Viaduct.Rises(map);
        Way[] ways =
        [
            .. from road in map.Roads
            from ends in new[] { (road.From, road.To), (From: road.To, To: road.From) }
            select new Way(
                map,
                corner + map.Nodes[ends.From],
                corner + map.Nodes[ends.To],
                road.Kind,
                road.Kind == RoadKind.Expressway ? rises[ends.From] : 0,
                road.Kind == RoadKind.Expressway ? rises[ends.To] : 0
            ),
        ];
        m_Tiles[map.Tile] = ways;
        foreach (var way in ways)
            if (m_Starts.TryGetValue(way.From, out var others))
                others.Add(way);
            else
                m_Starts[way.From] = [way];
    }

    public void Remove(Tile tile)
    {
        if (!m_Tiles.Remove(tile, out var ways))
            return;
        foreach (var way in ways)
            if (m_Starts.TryGetValue(way.From, out var others) && others.Remove(way) && others.Count == 0)
                m_Starts.Remove(way.From);
    }

    /// <summary>One of the tile's ways, if there are some.</summary>
    public Way? In(Tile tile) =>
        m_Tiles.GetValueOrDefault(tile) is { Length: > 0 } ways ? ways[Dice.Range(0, ways.Length)] : null;

    /// <summary>The first of the streets that lead past this place, no farther beside it than `reach`.</summary>
    public Way? Past(Spot place, double reach) =>
        Array.Find(m_Tiles.GetValueOrDefault(Tile.Of(place)) ?? [], way =>
            way.Kind is not (RoadKind.Rail or RoadKind.Expressway or RoadKind.Path)
            && place.To(way.From, way.To) < reach
        );

    /// <summary>The next piece of the way; null where the net ends, and at the goal. Rails go on as straight as they can; a street without a goal may turn off at random.</summary>
    public Way? After(Way way, Func<RoadKind, bool> takes, Spot? goal = null)
    {
        if (goal is { } end && (end - way.To).Length < AtGoal)
            return null;
        Way? best = null;
        var most = -1.0;
        foreach (var next in m_Starts.GetValueOrDefault(way.To) ?? [])
        {
            if (!takes(next.Kind))
                continue;
            var straight = Spot.Dot(way.Ahead, next.Ahead);
            if (straight < SharpestTurn)
                continue;
            if (goal is { } there)
                straight = Spot.Dot((there - way.To).Unit, next.Ahead);
            else if (way.Kind != RoadKind.Rail && straight < StraightOn)
                straight = Dice.Range(0f, 1f);
            if (straight > most)
            {
                best = next;
                most = straight;
            }
        }
        return best;
    }
}
