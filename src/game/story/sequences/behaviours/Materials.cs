/*
 * Swaps materials on renderers for the length of a clip, in two ways: one slot of one renderer, or
 * all slots of the renderers whose names an ActorRendererInfo lists. In both, the track resolves
 * its object first, the clip remembers the present materials in OnCreate, OnBegin puts the others
 * on and OnEnd puts the remembered ones back.
 */
using Quorix.Sequences;

namespace Brevant.Sequence;

public class RendererTrackBehaviour : TrackBehaviour
{
    public Binding rendererBinding;

    public Renderer? Renderer { get; set; }

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) =>
        Renderer = resolver.Resolve<Renderer>(rendererBinding);
}

/// <summary>Puts another material in one place of the track's renderer while the clip lasts.</summary>
public class MaterialClipBehaviour : ClipBehaviour
{
    /// <summary>
    /// Has to be a valid position in the renderer's Materials, since OnCreate already reads there.
    /// </summary>
    public int index;
    public Material? m_material;
    Renderer? m_renderer;
    Material? m_cachedMaterial;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track)
    {
        m_renderer = (track as RendererTrackBehaviour)?.Renderer;
        // Taken at creation and not at begin, so this is what comes back even if the slot has
        // changed in the meantime.
        m_cachedMaterial = m_renderer?.Materials[index];
    }

    public override void OnBegin()
    {
        if (m_material is not null)
            Put(m_material);
    }

    public override void OnEnd() => Put(m_cachedMaterial);

    void Put(Material? material)
    {
        if (!m_renderer.Exists())
            return;
        // The whole list is copied, changed in one slot and assigned again, so the other slots
        // keep what they hold at this moment.
        Material?[] all = [.. m_renderer.Materials];
        all[index] = material;
        m_renderer.Materials = all;
    }
}

/// <summary>Materials for the parts of a model, by the names of their renderers.</summary>
public class ActorRendererInfo : DataAsset
{
    [Serializable]
    public class MaterialInfo
    {
        public string Key = "";
        public Material[] Materials = [];
    }

    /// <summary>
    /// The entries start without materials, and Replace passes over such an entry.
    /// </summary>
    MaterialInfo[] m_list = [new() { Key = "mdl_hair" }, new() { Key = "mdl_face" }, new() { Key = "mdl_body" }];

    /// <summary>
    /// The key must match exactly; the first entry that has it wins, and an unknown key gives null.
    /// </summary>
    public Material[]? Get(string key) => Array.Find(m_list, info => info.Key == key)?.Materials;

    public IEnumerable<string> GetKeys() => m_list.Select(info => info.Key);
}

public class MultiMaterialTrackBehaviour : TrackBehaviour
{
    public Binding transformBinding;

    public SceneObject? Root { get; set; }

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) =>
        Root = resolver.Resolve<SceneObject>(transformBinding);
}

/// <summary>Other materials on all parts of a model that are named, while it lasts.</summary>
public class MultiMaterialClipBehaviour : ClipBehaviour
{
    public ActorRendererInfo? m_actorRenderer;
    ReplacedMaterials? m_materials;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track)
    {
        // Without the info or the root, m_materials stays null, and begin and end do nothing.
        if (m_actorRenderer is not null && (track as MultiMaterialTrackBehaviour)?.Root is { } root)
            m_materials = new ReplacedMaterials(root, m_actorRenderer);
    }

    public override void OnBegin() => m_materials?.Replace();

    public override void OnEnd() => m_materials?.GiveBack();
}

/// <summary>The named parts of a model, with the materials that they wore before.</summary>
sealed class ReplacedMaterials(SceneObject root, ActorRendererInfo info)
{
    /// <summary>
    /// Gathered once, when the object is built. Each list is copied, so it still holds the earlier
    /// materials after Replace has assigned new ones.
    /// </summary>
    readonly (Renderer Renderer, IReadOnlyList<Material?> Materials)[] m_renderers =
    [
        .. root.GetAllInChildren<Renderer>()
            .Where(renderer => info.GetKeys().Contains(renderer.Object.Name))
            .Select(renderer => (renderer, (IReadOnlyList<Material?>)[.. renderer.Materials])),
    ];

    public void Replace()
    {
        // A part whose entry is empty keeps its own materials.
        foreach (var (renderer, _) in m_renderers)
            if (renderer.Exists() && info.Get(renderer.Object.Name) is { Length: > 0 } materials)
                renderer.Materials = materials;
    }

    public void GiveBack()
    {
        // Restores all remembered parts that still exist, also those that Replace passed over.
        foreach (var (renderer, materials) in m_renderers)
            if (renderer.Exists())
                renderer.Materials = materials;
    }
}
