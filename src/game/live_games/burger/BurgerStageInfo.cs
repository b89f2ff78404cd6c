namespace Brevant.Share.Burger;

/// <summary>The positions of a wave's burgers, in the order in which they are eaten.</summary>
public record BurgerWaveInfo(int[] PopIndexOrder);

/// <summary>The waves of a round, each with one burger more. The same seed gives all viewers the same.</summary>
public sealed class BurgerStageInfo(int seed, int startCount)
{
    public const int MinIndex = 0,
        MaxIndex = 8,
        MaxPopNum = 9;

    // Seeded, it draws the same numbers on all machines.
    readonly Random m_Random = new(seed);
    int m_NextWaveBurgerNum = startCount;

    public BurgerWaveInfo Next()
    {
        var wave = CreateWave(m_NextWaveBurgerNum);
        m_NextWaveBurgerNum = Math.Min(m_NextWaveBurgerNum + 1, MaxPopNum);
        return wave;
    }

    BurgerWaveInfo CreateWave(int count)
    {
        int[] places = [.. Enumerable.Range(MinIndex, MaxPopNum)];
        for (var i = 0; i < count; i++)
        {
            var other = m_Random.Next(i, MaxPopNum);
            (places[i], places[other]) = (places[other], places[i]);
        }
        return new BurgerWaveInfo(places[..count]);
    }
}
