/*
 * Animates scale and position over time, and computes curve points and random numbers. The three
 * movement methods only build a setter for a rate from 0 to 1; `Animate` drives it in a
 * `SafeCoroutine` on the owner. Stopping the returned task leaves the last value in place and
 * skips `onComplete`.
 */
using System.Collections;

namespace Brevant;

/// <summary>Movements over time as tasks on their owner, and a few numbers.</summary>
public static class MathUtility
{
    public static SafeCoroutine LinearScaler(
        Component owner,
        Transform origin,
        Vector3 target,
        float duration,
        Action? onComplete = null
    )
    {
        var start = origin.LocalScale;
        return Animate(owner, duration, rate => origin.LocalScale = Vector3.Lerp(start, target, rate), onComplete);
    }

    public static SafeCoroutine AnimationCurveScaler(
        Component owner,
        Transform origin,
        Curve curve,
        float duration,
        Action? onComplete = null
    ) => Animate(owner, duration, rate => origin.LocalScale = Vector3.One * curve.At(rate), onComplete);

    /// <summary>
    /// Sets the anchored position itself, not an offset from where the box was; the direction's Z
    /// is ignored.
    /// </summary>
    public static SafeCoroutine AnimationCurveTranslate(
        Component owner,
        Box origin,
        Curve curve,
        Vector3 direction,
        float duration,
        Action? onComplete = null
    ) =>
        Animate(
            owner,
            duration,
            rate => origin.Anchored = new Vector2(direction.X, direction.Y) * curve.At(rate),
            onComplete
        );

    static SafeCoroutine Animate(Component owner, float duration, Action<float> set, Action? onComplete)
    {
        IEnumerator Steps()
        {
            // With duration 1 and steps of 0.4 the rates are 0, 0.4, 0.8 and then the final 1
            // after the loop, which guarantees the exact end value. A duration of 0 skips the
            // loop, and so the division.
            for (var time = 0f; time < duration; time += Clock.Delta)
            {
                set(time / duration);
                yield return null;
            }
            set(1);
            onComplete?.Invoke();
        }
        return SafeCoroutine.Start(owner, Steps());
    }

    public static Vector3 BezierCurve(Vector3 start, Vector3 end, Vector3 ctrlPoint, float t)
    {
        // Past 1 the point stays at `end`. At 0.5 the weights are 0.25, 0.5 and 0.25.
        t = Math.Min(t, 1);
        var rest = 1 - t;
        return start * rest * rest + ctrlPoint * 2 * rest * t + end * t * t;
    }

    /// <summary>A number from 0, without `max` itself.</summary>
    public static int RandomValue(int max) => Dice.Random.Next(max);

    /// <summary>Returns another number each time.</summary>
    public static int GenerateHash(string key) => (int)CRC32.Compute($"{key}:{Dice.Random.Next(int.MaxValue)}");
}
