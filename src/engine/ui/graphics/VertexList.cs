using System.Numerics;

namespace Engine;

/// <summary>Quads and triangles of a graphic: for text, one quad for each drawn glyph.</summary>
public sealed class VertexList
{
    /// <summary>Four for each quad; a triangle is one whose last two are the same.</summary>
    UiVertex[] vertices = new UiVertex[4];

    public int Count { get; private set; }
    public ref UiVertex this[int index]
    {
        get
        {
            ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)index, (uint)Count, nameof(index));
            return ref vertices[index];
        }
    }
    internal Span<UiVertex> All => vertices.AsSpan(0, Count);

    public void AddQuad(in UiVertex lowerLeft, in UiVertex upperLeft, in UiVertex upperRight, in UiVertex lowerRight)
    {
        if (Count + 4 > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        vertices[Count++] = lowerLeft;
        vertices[Count++] = upperLeft;
        vertices[Count++] = upperRight;
        vertices[Count++] = lowerRight;
    }

    public void AddTriangle(in UiVertex a, in UiVertex b, in UiVertex c) => AddQuad(a, b, c, c);

    /// <summary>A flat piece of a texture.</summary>
    internal void AddRect(Rect at, Rect uv, Color color) =>
        AddQuad(
            new UiVertex
            {
                Position = new Vector3(at.X, at.Y, 0),
                Uv = uv.Position,
                Color = color,
            },
            new UiVertex
            {
                Position = new Vector3(at.X, at.Top, 0),
                Uv = new Vector2(uv.X, uv.Top),
                Color = color,
            },
            new UiVertex
            {
                Position = new Vector3(at.Right, at.Top, 0),
                Uv = new Vector2(uv.Right, uv.Top),
                Color = color,
            },
            new UiVertex
            {
                Position = new Vector3(at.Right, at.Y, 0),
                Uv = new Vector2(uv.Right, uv.Y),
                Color = color,
            }
        );

    /// <summary>Keeps the first `count` vertices and drops the rest, always in whole rectangles of four.</summary>
    public void Cut(int count = 0) => Count = Math.Clamp(count / 4 * 4, 0, Count);

    /// <summary>Three vertices for each triangle, in drawing order, to cut or sort them; `SetTriangles` replaces all.</summary>
    public void ReadTriangles(List<UiVertex> into)
    {
        into.Clear();
        for (var i = 0; i < Count; i += 4)
        {
            into.AddRange(vertices.AsSpan(i, 3));
            if (vertices[i + 2].Position == vertices[i + 3].Position)
                continue;
            into.Add(vertices[i]);
            into.Add(vertices[i + 2]);
            into.Add(vertices[i + 3]);
        }
    }

    public void SetTriangles(ReadOnlySpan<UiVertex> vertices)
    {
        Cut();
        for (var i = 0; i + 2 < vertices.Length; i += 3)
            AddTriangle(vertices[i], vertices[i + 1], vertices[i + 2]);
    }
}
