/*
 * Leaves contacts between two `ColliderShape`s to the solver, but hands a pair with a `MeshSolid`
 * to that mesh's `Touch` and answers false, so that the solver doesn't treat it as well.
 */
using Jitter2.Collision;

namespace Engine;

/// <summary>Decides which colliders touch each other.</summary>
internal sealed class Touching : IBroadPhaseFilter
{
    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        if (a is not ISolid one || b is not ISolid other || !MayTouch(one.Collider, other.Collider))
            return false;
        if (a is ColliderShape && b is ColliderShape)
            return true;
        ((a as MeshSolid ?? b as MeshSolid)!).Touch((a as ColliderShape ?? b as ColliderShape)!);
        return false;
    }

    /// <summary>
    /// One body between the two is enough.
    /// </summary>
    static bool MayTouch(Collider a, Collider b) =>
        !a.IsTrigger
        && !b.IsTrigger
        && a.Toucher != b.Toucher
        && (a.CurrentBody is not null || b.CurrentBody is not null)
        && !Physics.Ignores(a, b);
}
