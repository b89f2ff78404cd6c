using System.Numerics;

namespace LocalServers.Assets.Recipes;

/// <summary>The path of the ball: it rolls round the rim, falls, and hops over the slots. There are twelve patterns; in each the ball nearly stays in a neighbouring slot.</summary>
sealed class RouletteBall
{
    /// <summary>A point of the path at which the ball strikes the wheel: the time in seconds, the slot counted from the final one, and the force.</summary>
    public record Bounce(float Time, float Slot, float Force);

    public const int Patterns = 12;

    // Seconds.
    const float RollTime = 3.2f,
        HopTime = 0.42f,
        Hesitation = 0.55f;

    /// <summary>How many slots the ball passes on the rim.</summary>
    const float RollSlots = 95;

    /// <summary>Distances from the wheel's middle, as a share of its radius: on the rim and in a slot.</summary>
    public const float Slot = 0.66f;
    const float Rim = 1,
        HopHeight = 0.12f;

    static readonly RouletteBall[] s_All =
    [
        .. Enumerable.Range(0, Patterns).Select(pattern => new RouletteBall(pattern)),
    ];

    readonly List<Bounce> m_Bounces = [];

    public static RouletteBall Of(int pattern) => s_All[pattern];

    public IReadOnlyList<Bounce> Bounces => m_Bounces;
    public float Seconds => m_Bounces[^1].Time;

    /// <summary>Each hop is shorter than the last; before the final one the ball rests for a moment.</summary>
    RouletteBall(int pattern)
    {
        var hops = 3 + pattern % 4;
        float slot = 0,
            time = 0;
        var wrongBy = pattern % 2 == 0 ? 1 : -1;
        m_Bounces.Add(new(0, 0, 0.4f));
        for (var i = 0; i < hops; i++)
        {
            slot += i == 0 ? wrongBy : -(1 + (pattern * 5 + i * 3) % 4) * (1 + i * 0.3f);
            time -= (i == 0 ? Hesitation : HopTime) * (1 + i * 0.12f);
            m_Bounces.Insert(0, new(time, MathF.Round(slot), 0.5f + 0.12f * i));
        }
        var start = RollTime + pattern * 0.07f - time;
        for (var i = 0; i < m_Bounces.Count; i++)
            m_Bounces[i] = m_Bounces[i] with { Time = m_Bounces[i].Time + start };
    }

    /// <summary>The ball's position at this time: in slots from the final one, and as a share of the wheel's radius.</summary>
    public (float Slot, float Radius) At(float time)
    {
        var first = m_Bounces[0];
        if (time < first.Time)
        {
            var left = 1 - time / first.Time;
            var fall = Math.Clamp((time - first.Time + 0.5f) * 2, 0, 1);
            return (first.Slot - RollSlots * left * (0.35f + 0.65f * left), float.Lerp(Rim, Slot, fall * fall));
        }
        var next = m_Bounces.FindIndex(bounce => bounce.Time > time);
        if (next < 0)
            return (0, Slot);
        var (from, to) = (m_Bounces[next - 1], m_Bounces[next]);
        // Before the last hop the ball rests for 60 % of the time, then moves over.
        var share = (time - from.Time) / (to.Time - from.Time);
        if (next == m_Bounces.Count - 1)
            share = Math.Clamp((share - 0.6f) / 0.4f, 0, 1);
        return (float.Lerp(from.Slot, to.Slot, share), Slot + HopHeight * from.Force * 4 * share * (1 - share));
    }
}
