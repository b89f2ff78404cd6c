/*
 * Draws one mesh, part by part, with the renderer's materials. Without a living mesh it draws
 * nothing and its bounds shrink to a point at the object.
 */
using System.Numerics;

namespace Engine;

public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>
    /// Covers both another mesh and new bounds of the same one.
    /// </summary>
    private protected override int ShapeVersion => Mesh is null ? 0 : HashCode.Combine(Mesh.AssetId, Mesh.Bounds);

    private protected override Bounds FindBounds(in Matrix4x4 place) =>
        Mesh.Exists() ? Mesh.Bounds.Moved(place) : new Bounds(place.Translation, default);

    internal override void AddTo(DrawList list, Camera? camera, ulong group)
    {
        if (Mesh.Exists())
            AddParts(list, Mesh, null, group);
    }

    internal override void AddPart(DrawList list, Material material, int part)
    {
        if (Mesh.Exists() && part < Mesh.PartCount)
            list.Add(Mesh, part, material, ValuesOf(part), Transform.LocalToWorld, default);
    }
}
