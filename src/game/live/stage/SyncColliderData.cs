/*
 * Builds colliders from serialized descriptions when `Apply` is called, not when the component is
 * created. Each entry goes through `Make`, which picks a builder by type and adds the collider to
 * the entry's own `Owner`. The results are kept in `m_Colliders`, through which
 * `SetEnabledColliders` switches them together, so `Apply` has to come first.
 */
namespace Brevant.Live;

/// <summary>Colliders that a stage object has only on the devices that play a game with it, not on those that watch.</summary>
public sealed class SyncColliderData : Component
{
    readonly List<Collider> m_Colliders = [];
    public Data[] m_DataList = [];
    bool m_IsApplied;

    [Serializable]
    public class Data
    {
        public enum Types
        {
            Box = 0,
            Sphere = 1,
            Capsule = 2,
            Mesh = 3,
        }

        /// <summary>
        /// The object that gets the collider, which need not be the one that holds this component.
        /// </summary>
        public SceneObject Owner;
        public Types Type;
        public Vector3 Center;
        public Vector3 Size = Vector3.One;
        public bool IsTrigger;
        /// <summary>
        /// Read for spheres and capsules only, as `Size` is for boxes only; a mesh uses neither,
        /// nor `Center`.
        /// </summary>
        public float Radius = 0.5f;
        public float Height = 1;

        /// <summary>Axis of a capsule: 0 for x, 1 for y, 2 for z.</summary>
        public int Direction = 1;
        public Mesh? Mesh;
        public bool IsConvex;
    }

    /// <summary>Makes them, once.</summary>
    public void Apply()
    {
        if (m_IsApplied)
            return;
        // Set before the loop, so that a call after a failure halfway doesn't add the first
        // colliders a second time.
        m_IsApplied = true;
        foreach (var data in m_DataList)
            m_Colliders.Add(Make(data));
    }

    /// <summary>
    /// Before `Apply` the list is empty, so the call has no effect and isn't remembered for
    /// colliders made later.
    /// </summary>
    public void SetEnabledColliders(bool isEnabled) => m_Colliders.ForEach(collider => collider.Enabled = isEnabled);

    static Collider Make(Data data)
    {
        // A number outside `Types` is built as a mesh too.
        var made = data.Type switch
        {
            Data.Types.Box => MakeBox(data),
            Data.Types.Sphere => MakeSphere(data),
            Data.Types.Capsule => MakeCapsule(data),
            _ => MakeMesh(data),
        };
        made.IsTrigger = data.IsTrigger;
        return made;
    }

    static Collider MakeBox(Data data)
    {
        var box = data.Owner.Add<BoxCollider>();
        box.Center = data.Center;
        box.Size = data.Size;
        return box;
    }

    static Collider MakeSphere(Data data)
    {
        var sphere = data.Owner.Add<SphereCollider>();
        sphere.Center = data.Center;
        sphere.Radius = data.Radius;
        return sphere;
    }

    static Collider MakeCapsule(Data data)
    {
        var capsule = data.Owner.Add<CapsuleCollider>();
        capsule.Center = data.Center;
        capsule.Radius = data.Radius;
        capsule.Height = data.Height;
        capsule.Axis = data.Direction;
        return capsule;
    }

    static Collider MakeMesh(Data data)
    {
        var mesh = data.Owner.Add<MeshCollider>();
        mesh.Mesh = data.Mesh;
        mesh.Convex = data.IsConvex;
        return mesh;
    }
}
