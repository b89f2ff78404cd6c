/*
 * Gives each mesh renderer a flat copy on a child object. Create builds the copy from the same
 * mesh and joints and leaves it off. Follow then runs before a camera culls, decides whether the
 * copy shows and hands the floor's height to its material. OnEnabled and OnDisabled tie Follow to
 * a static camera event, so they must stay a pair.
 */
using Brevant;
using Brevant.Share;

/// <summary>A mesh once more, pressed flat on the floor: its shadow where the light throws none.</summary>
public class PlaneShadow : Component
{
    const string MaterialPath = "Chara/Shadow";

    /// <summary>The shader draws it elsewhere than the mesh is, so that no camera may leave it out.</summary>
    static readonly Vector3 Everywhere = new(50000);
    static readonly NameId Floor = "_Floor";

    Renderer m_Source,
        m_Flat;
    Transform m_Feet;
    Material? m_Material;

    /// <summary>Makes one for each mesh of these objects and of all below them.</summary>
    public static PlaneShadow[] Create(IReadOnlyList<SceneObject> objects)
    {
        Renderer[] sources =
        [
            .. objects.SelectMany(one => one.GetAllInChildren<SkinnedRenderer>(inactiveToo: true)),
            .. objects.SelectMany(one => one.GetAllInChildren<MeshRenderer>(inactiveToo: true)),
        ];
        // Objects in the list may lie below one another, so a renderer can turn up twice.
        return [.. sources.Distinct().Select(Create)];
    }

    static PlaneShadow Create(Renderer source)
    {
        var shadow = new SceneObject(source.Object.Name + "_Shadow", source.Object).Add<PlaneShadow>();
        shadow.m_Source = source;
        shadow.m_Flat = source is SkinnedRenderer skin ? shadow.Copy(skin) : shadow.Copy((MeshRenderer)source);
        shadow.m_Flat.CastsShadow = shadow.m_Flat.Enabled = false;
        var figure = source.Object.GetInParents<ActorInfomation>(inactiveToo: true);
        // The floor is taken at the height of the ActorInfomation object above the mesh; a mesh
        // without one uses its own place.
        shadow.m_Feet = figure?.Transform ?? source.Transform;
        return shadow;
    }

    SkinnedRenderer Copy(SkinnedRenderer source)
    {
        var copy = Object.Add<SkinnedRenderer>();
        (copy.Mesh, copy.RootJoint, copy.Joints) = (source.Mesh, source.RootJoint, source.Joints);
        return copy;
    }

    MeshRenderer Copy(MeshRenderer source)
    {
        var copy = Object.Add<MeshRenderer>();
        copy.Mesh = source.Mesh;
        return copy;
    }

    protected override void OnEnabled() => CameraEventRegister.OnPreCullEvent += Follow;

    protected override void OnDisabled() => CameraEventRegister.OnPreCullEvent -= Follow;

    void Follow(Camera camera)
    {
        m_Flat.Enabled = m_Source.Enabled && !Drawing.HasShadows;
        if (!m_Flat.Enabled)
            return;
        // Made at the first use, one per shadow, since each sets its own floor height. A source
        // with three materials gets this one three times.
        if (m_Material is null)
        {
            m_Material = new Material(BuiltIn.Load<Material>(MaterialPath)!);
            m_Flat.Materials = [.. m_Source.Materials.Select(_ => m_Material)];
        }
        m_Material.Values.Set(Floor, m_Feet.Position.Y);
        m_Flat.GivenBounds = new Bounds(camera.Transform.Position, Everywhere);
    }

    /// <summary>
    /// Frees the copy made in Follow, which is null if the shadow was never shown.
    /// </summary>
    protected override void OnDestroyed() => m_Material?.Free();
}
