namespace Engine;

public enum Easing
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
}

/// <summary>Curves from 0 at time 0 to 1 at time 1. Each family has one curve that speeds up; its `Out` is the same curve reversed.</summary>
public static class Easings
{
    /// <summary>How far `Back` swings past its end: a tenth of the way.</summary>
    const float Overshoot = 1.70158f;

    static readonly Func<float, float>[] Families =
    [
        t => 1 - MathF.Cos(t * MathF.PI / 2),
        t => t * t,
        t => t * t * t,
        t => t * t * t * t,
        t => t * t * t * t * t,
        t =>
            t <= 0 ? 0
            : t >= 1 ? 1
            : MathF.Pow(2, 10 * (t - 1)),
        t => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
        t => t * t * ((Overshoot + 1) * t - Overshoot),
        t =>
            t <= 0 ? 0
            : t >= 1 ? 1
            : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        t => 1 - Bounce(1 - t),
    ];

    static readonly Func<float, float>[] All =
    [
        static t => t,
        .. Families.SelectMany(speedUp => new[] { speedUp, Out(speedUp), InOut(speedUp) }),
    ];

    public static Func<float, float> Of(Easing easing) => All[(int)easing];

    static Func<float, float> Out(Func<float, float> speedUp) => t => 1 - speedUp(1 - t);

    static Func<float, float> InOut(Func<float, float> speedUp) =>
        t => t < 0.5f ? speedUp(2 * t) / 2 : 1 - speedUp(2 - 2 * t) / 2;

    /// <summary>A ball that falls to 1 and jumps three more times, each half as wide.</summary>
    static float Bounce(float t)
    {
        const float steepness = 7.5625f;
        if (t < 1 / 2.75f)
            return steepness * t * t;
        (var middle, var low) =
            t < 2 / 2.75f ? (1.5f, 0.75f)
            : t < 2.5f / 2.75f ? (2.25f, 0.9375f)
            : (2.625f, 0.984375f);
        t -= middle / 2.75f;
        return steepness * t * t + low;
    }
}
