/*
 * Moves a value between two points held as a `Vector4`, so that numbers, vectors and colours share
 * one interpolation. The subclasses only translate: `Read` packs what the getter returns, and
 * `Write` unpacks the result for the setter. The start comes from `StartAt` or else from `Read`,
 * so a getter may be null only if `StartAt` was called.
 */
using System.Numerics;

namespace Engine;

/// <summary>One whose value is up to four numbers.</summary>
abstract class ValueTween(Vector4 to, float seconds, object? target) : Tween(seconds, target)
{
    Vector4 from;
    bool hasStart,
        isPrepared;

    public Tween StartAt(Vector4 start)
    {
        from = start;
        hasStart = true;
        return this;
    }

    protected abstract Vector4 Read();
    protected abstract void Write(Vector4 value);

    private protected override void Prepare()
    {
        // `GoTo` and a replay within a chain come here again; keeping the first start makes each
        // repeat begin from the same value.
        if (isPrepared)
            return;
        isPrepared = true;
        if (!hasStart)
            from = Read();
    }

    private protected override void Show(int round, float part)
    {
        // Odd rounds mirror the time before easing: part 0.25 of round 1 shows what part 0.75 of
        // round 0 did.
        var isBackwards = LoopKind == LoopKind.BackAndForth && round % 2 != 0;
        var amount = Easing(isBackwards ? 1 - part : part);
        // Rounds count from 0 and `Lerp` doesn't clamp: from 0 to 10, an eased half of round 2
        // gives 2.5 and writes 25.
        if (LoopKind == LoopKind.Continue)
            amount += round;
        Write(Vector4.Lerp(from, to, amount));
    }
}

sealed class NumberTween(Func<float>? get, Action<float> set, float to, float seconds, object? target)
    : ValueTween(new Vector4(to), seconds, target)
{
    protected override Vector4 Read() => new(get!());

    protected override void Write(Vector4 value) => set(value.X);
}

sealed class VectorTween(Func<Vector3>? get, Action<Vector3> set, Vector3 to, float seconds, object? target)
    : ValueTween(new Vector4(to, 0), seconds, target)
{
    protected override Vector4 Read() => new(get!(), 0);

    protected override void Write(Vector4 value) => set(value.AsVector3());
}

sealed class ColorTween(Func<Color>? get, Action<Color> set, Color to, float seconds, object? target)
    : ValueTween(Numbers(to), seconds, target)
{
    public static Vector4 Numbers(Color color) => new(color.R, color.G, color.B, color.A);

    protected override Vector4 Read() => Numbers(get!());

    protected override void Write(Vector4 value) => set(new Color(value.X, value.Y, value.Z, value.W));
}
