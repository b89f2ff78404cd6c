using Country;

namespace Brevant;

/// <summary>Expressways run on pillars over the streets that they meet, and come down where they end.</summary>
static class Viaduct
{
    /// <summary>Metres.</summary>
    const float Deck = 5.2f,
        Longest = 22;

    /// <summary>A piece of an expressway, with its height over the ground at both ends.</summary>
    public readonly record struct Piece(Spot From, Spot To, float FromRise, float ToRise);

    /// <summary>How high expressways lie over the ground at each node of the tile; 0 where none leads over it.</summary>
    public static float[] Rises(TileMap map)
    {
        var arms = new int[map.Nodes.Count];
        foreach (var road in map.Roads)
            if (road.Kind == RoadKind.Expressway)
            {
                arms[road.From]++;
                arms[road.To]++;
            }
        // at the tile's border the expressway goes on in the next one
        return [.. arms.Select((count, node) => count > 1 || count == 1 && IsOnBorder(map.Nodes[node]) ? Deck : 0)];
    }

    static bool IsOnBorder(Spot at) => at.X is 0 or TileWork.Side || at.Y is 0 or TileWork.Side;

    public static IEnumerable<Piece> Pieces(TileMap map)
    {
        var rises = Rises(map);
        foreach (var road in map.Roads)
        {
            if (road.Kind != RoadKind.Expressway)
                continue;
            var (from, to) = (map.Nodes[road.From], map.Nodes[road.To]);
            float low = rises[road.From],
                high = rises[road.To];
            var count = (int)Math.Ceiling((to - from).Length / Longest);
            for (var k = 0; k < count; k++)
            {
                float first = (float)k / count,
                    last = (k + 1f) / count;
                yield return new(
                    Spot.Between(from, to, first),
                    Spot.Between(from, to, last),
                    float.Lerp(low, high, first),
                    float.Lerp(low, high, last)
                );
            }
        }
    }
}
