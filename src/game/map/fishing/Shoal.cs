using Brevant.Net;

/// <summary>How many fish of each size still have to be placed.</summary>
public class Shoal
{
    readonly int[] m_Left = new int[Enum.GetValues<FishShadowSize>().Length];

    public int this[FishShadowSize size]
    {
        get => m_Left[(int)size - 1];
        set => m_Left[(int)size - 1] = value;
    }

    public bool IsEmpty => m_Left.Sum() == 0;

    /// <summary>The size of a random one of the missing fish.</summary>
    public FishShadowSize Choose()
    {
        var chosen = Dice.Range(0, m_Left.Sum());
        for (var i = 0; i < m_Left.Length; i++)
        {
            if (chosen < m_Left[i])
                return (FishShadowSize)(i + 1);
            chosen -= m_Left[i];
        }
        return FishShadowSize.Small;
    }
}
