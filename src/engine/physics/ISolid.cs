using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>What stands for a collider in the solver's tree, and answers questions about it.</summary>
internal interface ISolid
{
    Collider Collider { get; }
    Bounds Bounds { get; }
    Vector3 ClosestPoint(Vector3 point);

    /// <summary>Null when it isn't met, or when the ray begins inside. The direction has length 1, and the normal faces the asker.</summary>
    Hit? Ray(Vector3 from, Vector3 direction, float distance);

    /// <summary>The same for a shape that moves. One that begins inside is met at distance 0.</summary>
    Hit? Sweep<T>(in T shape, JQuaternion rotation, JVector from, JVector direction, float distance)
        where T : ISupportMappable;
    bool Overlaps<T>(in T shape, JQuaternion rotation, JVector position)
        where T : ISupportMappable;
}

public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance, int Triangle);
