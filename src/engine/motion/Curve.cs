namespace Engine;

/// <summary>A value over time, with slopes at its keys.</summary>
public sealed class Curve
{
    readonly List<CurveKey> keys;

    public Curve(params CurveKey[] keys) => this.keys = [.. keys.OrderBy(key => key.Time)];

    public static Curve Line(float fromTime, float fromValue, float toTime, float toValue)
    {
        var slope = toTime == fromTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
        return new Curve(new CurveKey(fromTime, fromValue, slope, slope), new CurveKey(toTime, toValue, slope, slope));
    }

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>Outside the keys.</summary>
    public CurveEnd Before { get; set; }
    public CurveEnd After { get; set; }

    /// <summary>A key at the time of another one comes after it: the value jumps there.</summary>
    public void Add(CurveKey key) => keys.Insert(FirstAfter(key.Time), key);

    /// <summary>The value at this time; 0 without keys.</summary>
    public float At(float time)
    {
        if (keys.Count == 0)
            return 0;
        time = Inside(time);
        var next = FirstAfter(time);
        if (next == 0)
            return keys[0].Value;
        return next == keys.Count ? keys[^1].Value : CurveKey.Between(keys[next - 1], keys[next], time);
    }

    /// <summary>The time between the first and the last key that counts for this one.</summary>
    float Inside(float time)
    {
        float start = keys[0].Time,
            length = keys[^1].Time - start;
        var end =
            time < start ? Before
            : time > start + length ? After
            : CurveEnd.Hold;
        if (end == CurveEnd.Hold || length <= 0)
            return time;
        var rounds = (time - start) / length;
        var whole = MathF.Floor(rounds);
        var place = rounds - whole;
        return start + length * (end == CurveEnd.BackAndForth && (int)whole % 2 != 0 ? 1 - place : place);
    }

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

    internal Curve Copy() => new([.. keys]) { Before = Before, After = After };
}

/// <summary>An infinite slope holds the value up to the next key.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0)
{
    internal static float Between(in CurveKey from, in CurveKey to, float time)
    {
        if (float.IsInfinity(from.SlopeOut) || float.IsInfinity(to.SlopeIn))
            return from.Value;
        var length = to.Time - from.Time;
        float t = (time - from.Time) / length,
            left = 1 - t;
        return left * left * ((1 + 2 * t) * from.Value + t * length * from.SlopeOut)
            + t * t * ((1 + 2 * left) * to.Value - left * length * to.SlopeIn);
    }
}

public enum CurveEnd
{
    Hold,
    Repeat,
    BackAndForth,
}
