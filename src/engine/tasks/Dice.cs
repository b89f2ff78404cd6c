namespace Engine;

/// Chance for the game. A stepped test gives the seed, and each of its runs is the same.
public static class Dice
{
    public static Random Random { get; private set; } = new();

    /// 0 chooses one.
    internal static void Start(int seed) => Random = seed == 0 ? new Random() : new Random(seed);
}
