/*
 * Turns progress into a number between two ends, along a curve picked by an enum member. `Create`
 * builds one delegate per member before the table is first read, and `All` keeps them in the order
 * of the enum's numbers, so a member's number is its index. `Resolve` hands out the delegate for a
 * curve chosen at run time, while the named methods look in the same table for callers that know
 * their curve in advance. Nothing changes once the table is built, so no call depends on an
 * earlier one.
 */
namespace Quorix.UGUIExtension;

/// <summary>Easing curves for values that are animated by hand: from `start` at 0 to `end` at 1, and beyond where the caller goes on. Only `Linear` stops at its ends.</summary>
public static class Ease
{
    /// <summary>
    /// `value` is progress as a fraction, not a time. `start` may be the larger end: `Linear(20,
    /// 10, .25f)` gives 20 - 10 * .25 = 17.5.
    /// </summary>
    public delegate float Execute(float start, float end, float value);

    /// <summary>
    /// The numbers must run from 0 without gaps because they index `All`. Except for `Linear`, the
    /// three `Expo` members and `InOutBack`, each name must also exist in `Easing`, where `Create`
    /// looks it up by text; a name missing there throws while `All` is built and leaves the class
    /// unusable.
    /// </summary>
    public enum Type
    {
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
        InSine,
        OutSine,
        InOutSine,
        InExpo,
        OutExpo,
        InOutExpo,
        InCirc,
        OutCirc,
        InOutCirc,
        Linear,
        InBounce,
        OutBounce,
        InOutBounce,
        InBack,
        OutBack,
        InOutBack,
        InElastic,
        OutElastic,
        InOutElastic,
    }

    /// <summary>
    /// `Enum.GetValues` sorts by number, so `InQuad` lands at 0 and `InOutElastic` at 30.
    /// </summary>
    static readonly Execute[] All = [.. Enum.GetValues<Type>().Select(Create)];

    /// <summary>
    /// A number outside the enum, such as 31, is logged and gets the linear curve, so the caller
    /// still has a delegate to call.
    /// </summary>
    public static Execute Resolve(Type type)
    {
        if (Enum.IsDefined(type))
            return All[(int)type];
        EngineLog.Write(LogKind.Error, $"Error. unkown ease type is {type}");
        return Linear;
    }

    public static float InQuad(float start, float end, float value) => All[(int)Type.InQuad](start, end, value);

    public static float OutQuad(float start, float end, float value) => All[(int)Type.OutQuad](start, end, value);

    public static float InOutQuad(float start, float end, float value) => All[(int)Type.InOutQuad](start, end, value);

    public static float InCubic(float start, float end, float value) => All[(int)Type.InCubic](start, end, value);

    public static float OutCubic(float start, float end, float value) => All[(int)Type.OutCubic](start, end, value);

    public static float InOutCubic(float start, float end, float value) => All[(int)Type.InOutCubic](start, end, value);

    public static float InQuart(float start, float end, float value) => All[(int)Type.InQuart](start, end, value);

    public static float OutQuart(float start, float end, float value) => All[(int)Type.OutQuart](start, end, value);

    public static float InOutQuart(float start, float end, float value) => All[(int)Type.InOutQuart](start, end, value);

    public static float InQuint(float start, float end, float value) => All[(int)Type.InQuint](start, end, value);

    public static float OutQuint(float start, float end, float value) => All[(int)Type.OutQuint](start, end, value);

    public static float InOutQuint(float start, float end, float value) => All[(int)Type.InOutQuint](start, end, value);

    public static float InSine(float start, float end, float value) => All[(int)Type.InSine](start, end, value);

    public static float OutSine(float start, float end, float value) => All[(int)Type.OutSine](start, end, value);

    public static float InOutSine(float start, float end, float value) => All[(int)Type.InOutSine](start, end, value);

    public static float InExpo(float start, float end, float value) => All[(int)Type.InExpo](start, end, value);

    public static float OutExpo(float start, float end, float value) => All[(int)Type.OutExpo](start, end, value);

    public static float InOutExpo(float start, float end, float value) => All[(int)Type.InOutExpo](start, end, value);

    public static float InCirc(float start, float end, float value) => All[(int)Type.InCirc](start, end, value);

    public static float OutCirc(float start, float end, float value) => All[(int)Type.OutCirc](start, end, value);

    public static float InOutCirc(float start, float end, float value) => All[(int)Type.InOutCirc](start, end, value);

    public static float Linear(float start, float end, float value) => All[(int)Type.Linear](start, end, value);

    public static float InBounce(float start, float end, float value) => All[(int)Type.InBounce](start, end, value);

    public static float OutBounce(float start, float end, float value) => All[(int)Type.OutBounce](start, end, value);

    public static float InOutBounce(float start, float end, float value) =>
        All[(int)Type.InOutBounce](start, end, value);

    public static float InBack(float start, float end, float value) => All[(int)Type.InBack](start, end, value);

    public static float OutBack(float start, float end, float value) => All[(int)Type.OutBack](start, end, value);

    public static float InOutBack(float start, float end, float value) => All[(int)Type.InOutBack](start, end, value);

    public static float InElastic(float start, float end, float value) => All[(int)Type.InElastic](start, end, value);

    public static float OutElastic(float start, float end, float value) => All[(int)Type.OutElastic](start, end, value);

    public static float InOutElastic(float start, float end, float value) =>
        All[(int)Type.InOutElastic](start, end, value);

    static Execute Create(Type type)
    {
        if (type == Type.Linear)
            return (start, end, value) => start + (end - start) * Math.Clamp(value, 0, 1);
        // At 0 and 1, `InExpo` gives 2^-10 (about .001) and 1, `OutExpo` gives 0 and about .999,
        // and `InOutExpo` about .0005 and .9995. The two halves of `InOutExpo` meet at .5.
        var curve = type switch
        {
            // These curves don't start and end exactly at their values, and screens are tuned to that.
            Type.InExpo => value => MathF.Pow(2, 10 * (value - 1)),
            Type.OutExpo => value => 1 - MathF.Pow(2, -10 * value),
            Type.InOutExpo => value =>
                value < .5f ? MathF.Pow(2, 20 * value - 10) / 2 : 1 - MathF.Pow(2, 10 - 20 * value) / 2,
            Type.InOutBack => InOutBackCurve,
            _ => Easings.Of(Enum.Parse<Easing>(type.ToString())),
        };
        // The curve's result is a share of the way and isn't clamped: `InExpo(0, 100, 1.1f)` gives
        // 100 * 2^1 = 200.
        return (start, end, value) => start + (end - start) * curve(value);
    }

    /// <summary>
    /// Backs away from the start before it leaves and swings past the end before it settles: .25
    /// gives about -.1, .5 gives .5 and .75 gives about 1.1.
    /// </summary>
    static float InOutBackCurve(float value)
    {
        const float overshoot = 1.70158f * 1.525f;
        var way = 2 * value;
        if (way < 1)
            return way * way * ((overshoot + 1) * way - overshoot) / 2;
        // Shifts the second half to -1..0, so that the mirrored cubic ends at 1: for `value` 1,
        // `way` is 0 and (0 + 2) / 2 = 1.
        way -= 2;
        return (way * way * ((overshoot + 1) * way + overshoot) + 2) / 2;
    }
}
