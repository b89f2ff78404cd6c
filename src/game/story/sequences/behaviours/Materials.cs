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
    public int index;
    public Material? m_material;
    Renderer? m_renderer;
    Material? m_cachedMaterial;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track)
    {
        m_renderer = (track as RendererTrackBehaviour)?.Renderer;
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

    MaterialInfo[] m_list = [new() { Key = "mdl_hair" }, new() { Key = "mdl_face" }, new() { Key = "mdl_body" }];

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

    /// <summary>The renderers with the materials that they wore before.</summary>
    (Renderer Renderer, IReadOnlyList<Material?> Materials)[] m_renderers = [];

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track)
    {
        if (m_actorRenderer is null || (track as MultiMaterialTrackBehaviour)?.Root is not { } root)
            return;
        var keys = m_actorRenderer.GetKeys().ToHashSet();
        m_renderers =
        [
            .. root.GetAllInChildren<Renderer>()
                .Where(renderer => keys.Contains(renderer.Object.Name))
                .Select(renderer => (renderer, (IReadOnlyList<Material?>)[.. renderer.Materials])),
        ];
    }

    public override void OnBegin()
    {
        foreach (var (renderer, _) in m_renderers)
            if (renderer.Exists() && m_actorRenderer!.Get(renderer.Object.Name) is { Length: > 0 } materials)
                renderer.Materials = materials;
    }

    public override void OnEnd()
    {
        foreach (var (renderer, materials) in m_renderers)
            if (renderer.Exists())
                renderer.Materials = materials;
    }
}
