using System.Runtime.InteropServices;

namespace Brevant;

/// <summary>Colours the graphic beside it with any number of colours from left to right, or from bottom to top. The graphic's own colour no longer counts.</summary>
public class SliceGradationColor : Component, IVertexEffect
{
    public enum Direction
    {
        Horizontal = 0,
        Vertical = 1,
    }

    // One mesh is built at a time.
    static readonly List<UiVertex> s_SrcList = [];
    static readonly List<UiVertex> s_DstList = [];

    ColorGradient m_Gradient = new();
    Direction m_Direction;

    /// <summary>Null means the object's own box.</summary>
    Box? m_RectTransform;

    protected override void OnEnabled()
    {
        m_RectTransform ??= Box;
        Object.Get<Graphic>()?.Redraw();
    }

    protected override void OnDisabled() => Object.Get<Graphic>()?.Redraw();

    /// <summary>Each colour gets vertices of its own, since between vertices colours only blend.</summary>
    void IVertexEffect.Rewrite(VertexList vertices)
    {
        vertices.ReadTriangles(s_SrcList);
        var rect = m_RectTransform!.Rect;
        var (from, length) = m_Direction == Direction.Horizontal ? (rect.X, rect.Width) : (rect.Y, rect.Height);
        foreach (var (place, _) in m_Gradient.Keys)
            Divide(from + length * place);
        vertices.SetTriangles(CollectionsMarshal.AsSpan(s_SrcList));
        for (var i = 0; i < vertices.Count; i++)
            vertices[i].Color = m_Gradient.At((Along(vertices[i].Position) - from) / length);
    }

    /// <summary>Divides each triangle at the cut, by moving the vertices beyond it onto it. This distorts a single triangle, but the two of a rectangle still cover all of it.</summary>
    void Divide(float cut)
    {
        s_DstList.Clear();
        for (var i = 0; i + 2 < s_SrcList.Count; i += 3)
        {
            var (a, b, c) = (s_SrcList[i], s_SrcList[i + 1], s_SrcList[i + 2]);
            var (low, high) = Ends(Along(a.Position), Along(b.Position), Along(c.Position));
            if (cut <= low || cut >= high)
            {
                Add(a, b, c);
                continue;
            }
            var (uvLow, uvHigh) = Ends(Along(a.Uv), Along(b.Uv), Along(c.Uv));
            var uvCut = uvLow + (uvHigh - uvLow) * (cut - low) / (high - low);
            Add(Pressed(a, low), Pressed(b, low), Pressed(c, low));
            Add(Pressed(a, high), Pressed(b, high), Pressed(c, high));

            UiVertex Pressed(UiVertex vertex, float side)
            {
                if (Along(vertex.Position) > cut == side > cut)
                    return vertex;
                if (m_Direction == Direction.Horizontal)
                {
                    vertex.Position.X = cut;
                    vertex.Uv.X = uvCut;
                }
                else
                {
                    vertex.Position.Y = cut;
                    vertex.Uv.Y = uvCut;
                }
                return vertex;
            }
        }
        s_SrcList.Clear();
        s_SrcList.AddRange(s_DstList);
    }

    static void Add(in UiVertex a, in UiVertex b, in UiVertex c)
    {
        s_DstList.Add(a);
        s_DstList.Add(b);
        s_DstList.Add(c);
    }

    static (float Low, float High) Ends(float a, float b, float c) =>
        (Math.Min(a, Math.Min(b, c)), Math.Max(a, Math.Max(b, c)));

    float Along(Vector3 position) => m_Direction == Direction.Horizontal ? position.X : position.Y;

    float Along(Vector2 uv) => m_Direction == Direction.Horizontal ? uv.X : uv.Y;
}
