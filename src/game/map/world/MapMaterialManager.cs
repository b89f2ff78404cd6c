/*
 * Swaps the materials of renderers for copies shared by asset name, and counts the users of each
 * copy. Entry makes or finds the copies and puts a MapMaterialOwner on the renderer's object; when
 * that object is destroyed, the owner calls Remove, which counts down and drops entries without
 * users. Init should have delivered the outline shader before the first Entry, because a copy made
 * earlier keeps its own shader for as long as its entry lives.
 */
namespace Brevant;

public interface IMapMaterialListener
{
    /// <summary>Replaces the renderer's materials by the shared copies.</summary>
    void Entry(Renderer ren, MapMaterialManager.OutLineSize outLineSize);

    /// <summary>The same for all that a thing consists of.</summary>
    void EntryAll(SceneObject thing, MapMaterialManager.OutLineSize outLineSize);
}

/// <summary>Shares one copy of each material between all things on the map that use it. The first user of a material decides whether it has an outline.</summary>
public class MapMaterialManager : Component, IMapMaterialListener
{
    const float OutLineSizeDefault = 0.01f;
    const string OutlinePath = "Map/Material/Object";
    const string MatCap = "MatCap";

    /// <summary>
    /// By asset name, so two different materials of the same name share the copy of whichever came
    /// first.
    /// </summary>
    readonly Dictionary<string, MaterialRefCounter> m_List = [];
    Shader? m_OutlineShader;

    public enum OutLineSize
    {
        None = 0,
        Size_S = 1,
        Size_M = 2,
        Size_L = 3,
        Size_XS = 4,
        Size_XL = 5,
    }

    class MaterialRefCounter
    {
        public Material Material;
        public int Counter;
    }

    public void Init() =>
        ResourceManager.I.Load<Material>(OutlinePath).ObserveSuccess(material => m_OutlineShader = material.Shader);

    public void Entry(Renderer ren, OutLineSize outLineSize)
    {
        var materials = ren.Materials.ToArray();
        for (var i = 0; i < materials.Length; i++)
        {
            // Empty slots stay empty and aren't counted, here as in Remove.
            if (materials[i] is not { } material)
                continue;
            if (!m_List.TryGetValue(material.AssetName, out var shared))
                m_List[material.AssetName] = shared = new() { Material = Copy(material, outLineSize) };
            // Counts slots and not renderers. A renderer with the same material in two slots adds
            // 2, and Remove takes 2 off again.
            shared.Counter++;
            materials[i] = shared.Material;
        }
        if (!materials.Any(material => material is not null))
            return;
        ren.Materials = materials;
        ren.Object.Add<MapMaterialOwner>().Init(this, ren);
    }

    public void EntryAll(SceneObject thing, OutLineSize outLineSize)
    {
        foreach (var renderer in thing.GetAllInChildren<Renderer>(inactiveToo: true))
            Entry(renderer, outLineSize);
    }

    /// <summary>
    /// The outline needs a size other than None, a loaded outline shader and a material that uses
    /// the MatCap shader; otherwise the copy looks like its source.
    /// </summary>
    Material Copy(Material material, OutLineSize outLineSize)
    {
        var copy = new Material(material);
        if (outLineSize == OutLineSize.None || m_OutlineShader is null || material.Shader.AssetName != MatCap)
            return copy;
        copy.Shader = m_OutlineShader;
        copy.Values.Set("_OutLineSize", OutLineSizeDefault);
        return copy;
    }

    public void Remove(Renderer ren)
    {
        // The renderer carries the copies by now, so finding the entry relies on a copy having the
        // same asset name as its source.
        foreach (var material in ren.Materials)
            if (material is not null && m_List.TryGetValue(material.AssetName, out var shared) && --shared.Counter <= 0)
                m_List.Remove(material.AssetName);
    }
}

/// <summary>Releases its object's shared materials when the object is destroyed.</summary>
public class MapMaterialOwner : Component
{
    MapMaterialManager? m_Manager;
    Renderer? m_Renderer;

    public void Init(MapMaterialManager manager, Renderer renderer)
    {
        m_Manager = manager;
        m_Renderer = renderer;
    }

    protected override void OnDestroyed()
    {
        // The manager may be destroyed before the things on the map, and then there is nothing
        // left to count.
        if (m_Manager.Exists() && m_Renderer is not null)
            m_Manager.Remove(m_Renderer);
    }
}
