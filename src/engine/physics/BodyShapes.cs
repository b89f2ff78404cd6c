/*
 * Finds a body's centre of mass from its colliders and hands their shapes to the solver. Balance
 * makes shapes around the body's own origin only to weigh them; Attach must follow, since it makes
 * them anew around the centre and adds those.
 */
using System.Numerics;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>Makes one shape of all colliders that a body carries.</summary>
internal static class BodyShapes
{
    /// <summary>The centre of mass of the colliders; triggers weigh nothing.</summary>
    public static Vector3 Balance(Body body)
    {
        Vector3 sum = default;
        float weight = 0;
        foreach (var part in body.Parts)
        {
            if (part.IsTrigger || part.JoinBody(default) is not { } shape)
                continue;
            shape.CalculateMassInertia(out _, out var center, out var mass);
            // Masses of 1 at x = 0 and 3 at x = 4 sum to 12, and 12 / 4 puts the centre at x = 3.
            sum += (Vector3)center * mass;
            weight += mass;
        }
        return weight > 0 ? sum / weight : default;
    }

    public static void Attach(Body body, Vector3 center)
    {
        var rigid = body.Rigid!;
        List<ColliderShape> triggers = [];
        (float Friction, float Bounce) surface = (0, 0);
        foreach (var part in body.Parts)
            if (part.JoinBody(center) is { } shape)
                if (part.IsTrigger)
                    triggers.Add(shape);
                else
                {
                    rigid.AddShape(shape, MassInertiaUpdateMode.Preserve);
                    surface = Surface.Between(part, part);
                }
        // Triggers join only after this, so that they add nothing to the inertia.
        rigid.SetMassInertia(MathF.Max(body.Mass, 1e-6f));
        foreach (var trigger in triggers)
            rigid.AddShape(trigger, MassInertiaUpdateMode.Preserve);
        (rigid.Friction, rigid.Restitution) = surface;
    }
}
