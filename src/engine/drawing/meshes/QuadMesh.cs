using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A mesh of quads that is made anew for each picture: ribbons and particles turn towards the camera.</summary>
internal sealed class QuadMesh : IDisposable
{
    readonly List<Vector3> positions = [];
    readonly List<Vector2> uvs = [];
    readonly List<uint> colors = [];
    readonly List<int> triangles = [];

    public Mesh Mesh { get; } = new() { AssetName = "Quads" };

    public void Begin()
    {
        positions.Clear();
        uvs.Clear();
        colors.Clear();
        triangles.Clear();
    }

    public void AddCorner(Vector3 position, Vector2 uv, Color color)
    {
        positions.Add(position);
        uvs.Add(uv);
        colors.Add(Colors.Packed(color));
    }

    /// <summary>Adds a quad of four corners that were added in turn.</summary>
    public void AddQuad(int a, int b, int c, int d)
    {
        triangles.Add(a);
        triangles.Add(b);
        triangles.Add(c);
        triangles.Add(a);
        triangles.Add(c);
        triangles.Add(d);
    }

    public int CornerCount => positions.Count;

    /// <summary>False when there is nothing to see.</summary>
    public bool End()
    {
        if (triangles.Count == 0)
            return false;
        Mesh.SetPositions(CollectionsMarshal.AsSpan(positions));
        Mesh.SetUvs(0, CollectionsMarshal.AsSpan(uvs));
        Mesh.SetPackedColors(CollectionsMarshal.AsSpan(colors));
        Mesh.SetTriangles(0, CollectionsMarshal.AsSpan(triangles));
        return true;
    }

    public void Dispose() => Mesh.Free();
}
