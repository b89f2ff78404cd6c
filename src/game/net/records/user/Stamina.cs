/*
 * Tracks a stamina amount against its Limit, grades it by colour and adds to it without passing
 * the Limit.
 */
namespace Brevant.Net;

[Serializable]
public class Stamina
{
    public int Amount;
    public int RecoveryMax;
    public DateTime FullyRecoveredAt;
    public DateTime RecoveryStartedAt;
    public int RecoverIntervalSec;
    public bool AutoRecoveryStopped;

    /// <summary>The most that it can hold.</summary>
    public int Limit;
    public int LeftRecoverySec;
    public bool AutoRecovered;
    public float ConsumptionCoef;
    public DateTime DowntimeEndAt;
    public int LeftDowntimeSec;

    public enum Color
    {
        Green = 0,
        Yellow = 1,
        Red = 2,
    }

    /// <summary>
    /// With Limit 100 and rates 0.25 and 0.5, an Amount of 24 is red, 25 yellow and 50 green.
    /// </summary>
    public Color GetStaminaColor(float dangerRate, float cautionRate)
    {
        // Red is tested first, as an amount below the danger mark is normally below the caution
        // mark too.
        if (Limit * dangerRate > Amount)
            return Color.Red;
        return Limit * cautionRate > Amount ? Color.Yellow : Color.Green;
    }

    /// <summary>
    /// With Limit 100, adding 10 to 95 gives 100.
    /// </summary>
    public void AddStaminaAmount(int value) => Amount = Math.Min(Amount + value, Limit);
}
