namespace Engine;

/// Chance for the game. A stepped test gives the seed, and each of its runs is the same.
public static class Dice
{
    public static Random Random { get; private set; } = new();

    /// A number from `from` on, never `before` itself.
    public static int Range(int from, int before) => Random.Next(from, before);

    public static float Range(float from, float to) => from + (to - from) * Random.NextSingle();

    /// 0 chooses one.
    internal static void Start(int seed) => Random = seed == 0 ? new Random() : new Random(seed);
}
