using System.Numerics;

namespace Engine;

/// <summary>A limb that hair and cloth don't swing into: a capsule from its own place to its tip.</summary>
public sealed class SwingCollider : Component
{
    /// <summary>The upper part of a joint may lie inside: it hangs there.</summary>
    const float FreePart = .3f;

    /// <summary>The other end, in its own space.</summary>
    public Vector3 Tip { get; set; }
    public float Radius { get; set; } = .1f;

    /// <summary>Where the end of something so thick that begins at `head` must be, so that it doesn't reach into this one.</summary>
    internal Vector3 PushOut(Vector3 head, Vector3 end, float radius)
    {
        Vector3 from = Transform.Position,
            way = Transform.PointToWorld(Tip) - from,
            bone = end - head,
            between = head - from;
        float along = Vector3.Dot(bone, way),
            wayLength = way.LengthSquared(),
            boneLength = bone.LengthSquared();
        // the nearest points of the two lines
        var lean = boneLength * wayLength - along * along;
        var onBone =
            lean > 1e-9f ? (along * Vector3.Dot(way, between) - Vector3.Dot(bone, between) * wayLength) / lean : 1;
        var onWay = OnWay(Math.Clamp(onBone, FreePart, 1));
        onBone = Math.Clamp((along * onWay - Vector3.Dot(bone, between)) / boneLength, FreePart, 1);
        var gap = between + bone * onBone - way * OnWay(onBone);
        var missing = (Radius + radius) * Transform.WorldScale.Y - gap.Length();
        return missing > 0 ? end + gap.Unit() * (missing / onBone) : end;

        float OnWay(float part) =>
            wayLength > 0 ? Math.Clamp((along * part + Vector3.Dot(way, between)) / wayLength, 0, 1) : 0;
    }
}
