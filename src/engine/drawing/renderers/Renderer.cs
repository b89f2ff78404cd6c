using System.Numerics;

namespace Engine;

/// <summary>Anything of the world that cameras draw.</summary>
public abstract class Renderer : Component
{
    bool ownsMaterials;
    ShaderValues?[] valuesByPart = [];
    ShaderValues? valuesForAll;
    Bounds bounds;
    (int Changes, int Version) boundsFrom = (-1, -1);
    int seenInFrame = -1;

    /// <summary>The material of the first part, shared with others that use the same; once `OwnMaterials` was asked for, a copy.</summary>
    public Material? Material
    {
        get => Materials.Count > 0 ? Materials[0] : null;
        set => Materials = new[] { value }.Concat(Materials.Skip(1)).ToArray();
    }

    /// <summary>One for each part of the mesh.</summary>
    public IReadOnlyList<Material?> Materials
    {
        get;
        set
        {
            if (ownsMaterials)
                FreeOwn(except: value);
            field = value as Material?[] ?? [.. value];
        }
    } = [];

    /// <summary>A copy for this renderer alone, made on first use and gone with it.</summary>
    public Material OwnMaterial =>
        OwnMaterials is [var first, ..] ? first : throw new InvalidOperationException($"{Object.Path} has no material");
    public IReadOnlyList<Material> OwnMaterials
    {
        get
        {
            if (!ownsMaterials)
                TakeOwn();
            return (IReadOnlyList<Material>)Materials;
        }
    }

    /// <summary>Takes the place of the bounds for what its shader draws elsewhere.</summary>
    public Bounds? GivenBounds { get; set; }

    /// <summary>The bounds in the world, as it stands now; they may be larger than what is drawn.</summary>
    public Bounds Bounds
    {
        get
        {
            if (GivenBounds is { } given)
                return given;
            ref readonly var place = ref Transform.LocalToWorld;
            (int, int) now = (Transform.Changes, ShapeVersion);
            if (now == boundsFrom)
                return bounds;
            boundsFrom = now;
            return bounds = FindBounds(place);
        }
    }

    /// <summary>True when a camera saw it in the last frame.</summary>
    public bool IsSeen { get; private set; }
    public bool CastsShadow { get; set; } = true;
    public bool TakesShadow { get; set; } = true;

    /// <summary>Solid things (`Queue` up to 2500) come first, sorted by depth alone. All others, canvases too, follow by sorting layer, order, `Queue`, then distance.</summary>
    public string SortingLayer { get; set; } = "";
    public int SortingOrder { get; set; }

    /// <summary>
    /// For this renderer alone, without a copy of the material. Numbers that the shader marks as its instances' still draw in one call; textures, arrays and other values take a
    /// call of their own. The values are copied, so the same record can serve the next renderer.
    /// </summary>
    public void SetValues(ShaderValues? values, int part = -1)
    {
        if (part < 0)
        {
            Take(ref valuesForAll, values);
            return;
        }
        if (part >= valuesByPart.Length)
            Array.Resize(ref valuesByPart, part + 1);
        Take(ref valuesByPart[part], values);
    }

    /// <summary>Copies the values into `into`, which is emptied first.</summary>
    public bool GetValues(ShaderValues into, int part = -1)
    {
        into.Clear();
        var values =
            part < 0 ? valuesForAll
            : part < valuesByPart.Length ? valuesByPart[part]
            : null;
        if (values is null || values.IsEmpty)
            return false;
        into.CopyFrom(values);
        return true;
    }

    internal ShaderValues? ValuesOf(int part) =>
        part < valuesByPart.Length && valuesByPart[part] is { IsEmpty: false } own ? own : valuesForAll;

    /// <summary>A number that changes whenever the bounds may have changed.</summary>
    private protected virtual int ShapeVersion => 0;

    private protected virtual Bounds FindBounds(in Matrix4x4 place) => new(place.Translation, default);

    /// <summary>Hands over what one camera, or the sun's shadow, sees of it. `group` is none or the key of its sorting group.</summary>
    internal virtual void AddTo(DrawList list, Camera? camera, ulong group) { }

    /// <summary>Adds each part of a mesh that has a material.</summary>
    private protected void AddParts(DrawList list, Mesh mesh, SkinnedRenderer? skin, ulong group)
    {
        var layer = SortingLayers.Find(SortingLayer);
        for (var part = 0; part < mesh.PartCount && part < Materials.Count; part++)
            if (Materials[part] is { IsDestroyed: false } material)
                list.Add(
                    mesh,
                    part,
                    material,
                    ValuesOf(part),
                    Transform.LocalToWorld,
                    Bounds.Center,
                    layer,
                    SortingOrder,
                    skin,
                    group
                );
    }

    /// <summary>One part alone, drawn with another material.</summary>
    internal virtual void AddPart(DrawList list, Material material, int part) { }

    internal void WasSeen() => seenInFrame = Clock.FrameCount;

    internal void UpdateSeen() => IsSeen = seenInFrame == Clock.FrameCount;

    internal override void TakeFrom(Component original)
    {
        if (((Renderer)original).ownsMaterials)
            TakeOwn();
    }

    protected override void OnDestroyed()
    {
        if (ownsMaterials)
            FreeOwn(except: []);
    }

    void TakeOwn()
    {
        Materials = Materials
            .Select(shared => new Material(
                shared ?? throw new InvalidOperationException($"{Object.Path} lacks a material")
            ))
            .ToArray();
        ownsMaterials = true;
    }

    void FreeOwn(IReadOnlyList<Material?> except)
    {
        ownsMaterials = false;
        foreach (var material in Materials)
            if (!except.Contains(material))
                material?.Free();
    }

    static void Take(ref ShaderValues? own, ShaderValues? values)
    {
        if (values is null)
            own?.Clear();
        else
            (own ??= new ShaderValues()).CopyFrom(values);
    }
}
