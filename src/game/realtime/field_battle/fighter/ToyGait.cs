/*
 * Animates its own local position and angles from the ground its parent covers, so that the hops
 * keep pace with the walk and die down when it stops.
 */
namespace Brevant.Live.Service;

/// <summary>A toy has no knees: it hops along, and leans into the way it takes.</summary>
public sealed class ToyGait : Component
{
    const float HopLength = 0.9f,
        HopHeight = 0.16f,
        Sway = 7,
        Lean = 2,
        MostLean = 16,
        FullHop = 2,
        Ease = 10;

    Vector3 last;
    float way,
        strength;

    /// <summary>
    /// Forgets any move made while disabled, which would otherwise count as one huge stride.
    /// </summary>
    protected override void OnEnabled() => last = Object.Parent!.Transform.Position;

    protected override void OnLateFrame()
    {
        var above = Object.Parent!.Transform;
        var move = (above.Position - last) * new Vector3(1, 0, 1);
        last = above.Position;
        if (Clock.Delta <= 0)
            return;
        way += move.Length();
        var speed = move.Length() / Clock.Delta;
        // Eases towards 1 at a speed of 2 or more, and towards 0 at rest.
        strength += (Math.Clamp(speed / FullHop, 0, 1) - strength) * Math.Clamp(Ease * Clock.Delta, 0, 1);
        // Half a sine wave for each 0.9 of way: highest at 0.45, down again at 0.9, and the next
        // hop sways to the other side.
        var step = way / HopLength * MathF.PI;
        var ahead = Vector3.Dot(move / Clock.Delta, above.Forward);
        Transform.LocalPosition = new Vector3(0, MathF.Abs(MathF.Sin(step)) * HopHeight * strength, 0);
        Transform.LocalAngles = new Vector3(
            Math.Clamp(ahead * Lean, -MostLean, MostLean) * strength,
            0,
            MathF.Sin(step) * Sway * strength
        );
    }
}
