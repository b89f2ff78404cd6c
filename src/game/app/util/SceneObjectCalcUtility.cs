namespace Brevant;

/// <summary>How large things in the world are.</summary>
public static class SceneObjectCalcUtility
{
    const string IgnoreBoundsTag = "IgnoreBounds";

    /// <summary>Returns the bounds of its colliders; without any, a point at its position.</summary>
    public static Bounds GetColliderBounds(SceneObject obj) =>
        obj.GetAllInChildren<Collider>()
            .Aggregate(new Bounds(obj.Transform.Position, Vector3.Zero), (bounds, collider) =>
                bounds.With(collider.Bounds)
            );

    public static Vector3 GetColliderGroundPos(SceneObject obj) =>
        obj.Transform.Position with
        {
            Y = GetColliderBounds(obj).Minimum.Y,
        };

    /// <summary>Where the object must be for its colliders to rest at this height.</summary>
    public static Vector3 CalcColliderGroundedPos(SceneObject obj, float targetHight) =>
        obj.Transform.Position + new Vector3(0, targetHight - GetColliderGroundPos(obj).Y, 0);

    /// <summary>The box around the object's meshes. Rotations are ignored, and without `useScale` the object's own scale too. Meshes tagged "IgnoreBounds" don't count.</summary>
    public static Bounds? GetMeshBounds(SceneObject? obj, int? layerMask, bool useScale)
    {
        if (obj is null)
            return null;
        Bounds? all = null;
        var root = obj.Transform;
        foreach (var renderer in obj.GetAllInChildren<MeshRenderer>())
        {
            if (
                layerMask is not null && (layerMask.Value & 1 << renderer.Object.Layer) == 0
                || renderer.Object.Tag == IgnoreBoundsTag
                || renderer.Mesh is null
            )
                continue;
            var scale = renderer.Transform.WorldScale;
            var (center, size) = (
                renderer.Mesh.Bounds.Center * scale + renderer.Transform.Position - root.Position,
                renderer.Mesh.Bounds.Size * scale
            );
            if (!useScale)
            {
                center = center / root.WorldScale;
                size = size / root.WorldScale;
            }
            var bounds = new Bounds(center + root.Position, size);
            all = all?.With(bounds) ?? bounds;
        }
        return all ?? new Bounds(root.Position, Vector3.Zero);
    }

    public static Vector3 GetMeshCenter(SceneObject? obj) => GetMeshBounds(obj, null, true)?.Center ?? Vector3.Zero;

    /// <summary>The object's width on the ground.</summary>
    public static float GetObjectWidth(SceneObject? obj) =>
        GetMeshBounds(obj, null, true) is { Size: var size } ? new Vector2(size.X, size.Z).Length() : 0;
}
