namespace Engine;

/// The game's random numbers. A stepped test sets the seed, so that each of its runs is the same.
public static class Dice
{
    public static Random Random { get; private set; } = new();

    /// A number from `from` on, never `before` itself.
    public static int Range(int from, int before) => Random.Next(from, before);

    public static float Range(float from, float to) => from + (to - from) * Random.NextSingle();

    /// Sets the seed; 0 chooses one.
    internal static void Start(int seed) => Random = seed == 0 ? new Random() : new Random(seed);
}
