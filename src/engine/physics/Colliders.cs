/*
 * Gives the box, sphere and capsule their settings and their shapes in the solver. Each setter
 * goes through Change, which marks the collider as old, so that a later TakePlace enters it anew.
 * MakeShape moves the shape by Center before it applies the place.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>
/// A Size of (2, 0, -1) makes a box of 2 by 0.001 by 1.
/// </summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Center
    {
        get;
        set => Change(ref field, value);
    }
    public Vector3 Size
    {
        get;
        set => Change(ref field, value);
    } = Vector3.One;

    /// <summary>Flat ones have a hair of thickness.</summary>
    internal override ColliderShape? MakeShape(in Matrix4x4 place) =>
        ColliderShape.Make(
            this,
            () => new BoxShape(Vector3.Max(Vector3.Abs(Size), new Vector3(0.001f))),
            Matrix4x4.CreateTranslation(Center) * place
        );
}

public sealed class SphereCollider : Collider
{
    public Vector3 Center
    {
        get;
        set => Change(ref field, value);
    }
    public float Radius
    {
        get;
        set => Change(ref field, value);
    } = 0.5f;

    /// <summary>
    /// ColliderShape.Make measures only the place, so a radius without size must be turned away
    /// here.
    /// </summary>
    internal override ColliderShape? MakeShape(in Matrix4x4 place) =>
        Radius <= 0
            ? null
            : ColliderShape.Make(this, () => new SphereShape(Radius), Matrix4x4.CreateTranslation(Center) * place);
}

public sealed class CapsuleCollider : Collider
{
    public Vector3 Center
    {
        get;
        set => Change(ref field, value);
    }
    public float Radius
    {
        get;
        set => Change(ref field, value);
    } = 0.5f;

    /// <summary>The height with both ends.</summary>
    public float Height
    {
        get;
        set => Change(ref field, value);
    } = 1;

    /// <summary>0 to 2: along x, y or z.</summary>
    public int Axis
    {
        get;
        set => Change(ref field, value);
    } = 1;

    internal override ColliderShape? MakeShape(in Matrix4x4 place)
    {
        if (Radius <= 0)
            return null;
        // The solver's capsule stands along y. The turn comes first in the product below, so that
        // it doesn't turn Center too.
        var upright = Axis switch
        {
            0 => Matrix4x4.CreateRotationZ(MathF.PI / 2),
            2 => Matrix4x4.CreateRotationX(MathF.PI / 2),
            _ => Matrix4x4.Identity,
        };
        // CapsuleShape takes the length between the two ends: a Height of 1 with a Radius of 0.2
        // leaves 0.6, and with 0.5 it leaves 0, which is raised to 0.001.
        return ColliderShape.Make(
            this,
            () => new CapsuleShape(Radius, MathF.Max(0.001f, Height - 2 * Radius)),
            upright * Matrix4x4.CreateTranslation(Center) * place
        );
    }
}
