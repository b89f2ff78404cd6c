/*
 * Finds the keys around a time by halving and blends their values and slopes with a cubic Hermite
 * curve.
 */
namespace Engine;

/// <summary>A value over time, with slopes at its keys.</summary>
public sealed class Curve
{
    readonly List<CurveKey> keys;

    public Curve(params CurveKey[] keys) => this.keys = [.. keys.OrderBy(key => key.Time)];

    public static Curve Line(float fromTime, float fromValue, float toTime, float toValue)
    {
        // With equal times there is no slope to divide out; the curve then jumps from one value to
        // the other.
        var slope = toTime == fromTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
        return new Curve(new CurveKey(fromTime, fromValue, slope, slope), new CurveKey(toTime, toValue, slope, slope));
    }

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>The value at this time; 0 without keys. Outside of them it is that of the nearest.</summary>
    public float At(float time)
    {
        if (keys.Count == 0)
            return 0;
        var next = FirstAfter(time);
        if (next == 0)
            return keys[0].Value;
        return next == keys.Count ? keys[^1].Value : CurveKey.Between(keys[next - 1], keys[next], time);
    }

    /// <summary>
    /// The index of the first key later than this time, or the count if there is none. Keys at 0,
    /// 1, 2 and time 1 give 2, so `Between` gets a length above 0.
    /// </summary>
    int FirstAfter(float time)
    {
        int low = 0,
            high = keys.Count;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (keys[middle].Time <= time)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }
}

/// <summary>An infinite slope holds the value up to the next key.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0)
{
    internal static float Between(in CurveKey from, in CurveKey to, float time)
    {
        // Comes first, since an infinite slope would spoil the sum below.
        if (float.IsInfinity(from.SlopeOut) || float.IsInfinity(to.SlopeIn))
            return from.Value;
        // Slopes are per unit of time, hence times the length: from 0 to 4 in 2 seconds at slope
        // 2, the middle gives 0.5 + 1.5 = 2.
        var length = to.Time - from.Time;
        float t = (time - from.Time) / length,
            left = 1 - t;
        return left * left * ((1 + 2 * t) * from.Value + t * length * from.SlopeOut)
            + t * t * ((1 + 2 * left) * to.Value - left * length * to.SlopeIn);
    }
}
