/*
 * Lists expressions and draws one with a chance of its weight divided by the sum of the weights.
 */
namespace Quorix.Pelloma.Media;

/// <summary>Expressions for a weighted random choice.</summary>
public class FacialRateSetting : DataAsset
{
    public FacialRate[] m_rate = [];

    public IEnumerable<string> GetNames() => m_rate.Select(rate => rate.AnimName);

    /// <summary>Null when all weights are 0.</summary>
    public FacialRate? DrawLot()
    {
        var sum = m_rate.Sum(rate => rate.Weight);
        if (sum <= 0)
            return null;
        var lot = Dice.Random.Next(sum);
        // Takes off weights until the lot falls below 0: with weights 100 and 50, a lot of 120
        // becomes 20, then -30, and the second wins.
        return Array.Find(m_rate, rate => (lot -= rate.Weight) < 0);
    }
}

[Serializable]
public class FacialRate
{
    public string AnimName;
    public int Weight = 100;
    public float Seconds = 2;
}
