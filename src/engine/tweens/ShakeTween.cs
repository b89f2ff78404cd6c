/*
 * Shakes a transform's local position by leading it through a row of random offsets, made in the
 * constructor and shrinking towards the end. The first and last offsets stay zero, so a full round
 * ends at the centre, which `Prepare` reads only once. `Show` blends between the two neighbouring
 * offsets.
 */
using System.Numerics;

namespace Engine;

/// <summary>Throws an object about its place, less and less.</summary>
sealed class ShakeTween : Tween
{
    const int VibrationsInSecond = 10;

    readonly Transform shaken;
    readonly Vector3[] throws;
    Vector3 center;
    bool isPrepared;

    public ShakeTween(Transform shaken, Vector3 strength, float seconds)
        : base(seconds, shaken)
    {
        this.shaken = shaken;
        Ease(Engine.Easing.Linear);
        // One second gives 11 points, of which 0 and 10 stay zero. The minimum of 3 leaves even
        // the shortest shake one throw.
        throws = new Vector3[Math.Max(2, (int)(VibrationsInSecond * seconds)) + 1];
        for (var i = 1; i < throws.Length - 1; i++)
            throws[i] = strength * new Vector3(Throw(), Throw(), Throw()) * (1 - (float)i / throws.Length);
    }

    static float Throw() => (Dice.Random.Next(2) * 2 - 1) * (0.5f + Dice.Random.NextSingle() / 2);

    private protected override void Prepare()
    {
        if (!isPrepared)
            center = shaken.LocalPosition;
        isPrepared = true;
    }

    private protected override void Show(int round, float part)
    {
        var place = Math.Clamp(Easing(part), 0, 1) * (throws.Length - 1);
        // At part 1 `place` is the last index, and `before + 1` must stay inside the array.
        var before = Math.Min((int)place, throws.Length - 2);
        shaken.LocalPosition = center + Vector3.Lerp(throws[before], throws[before + 1], place - before);
    }
}
