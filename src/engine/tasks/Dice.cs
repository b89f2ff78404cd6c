namespace Engine;

/// <summary>The game's random numbers. A stepped test sets the seed, so that each of its runs is the same.</summary>
public static class Dice
{
    public static Random Random { get; private set; } = new();

    /// <summary>A number from `from` on, never `before` itself.</summary>
    public static int Range(int from, int before) => Random.Next(from, before);

    public static float Range(float from, float to) => from + (to - from) * Random.NextSingle();

    /// <summary>Sets the seed; 0 chooses one.</summary>
    internal static void Start(int seed) => Random = seed == 0 ? new Random() : new Random(seed);
}
