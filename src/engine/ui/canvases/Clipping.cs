using System.Numerics;

namespace Engine;

/// Cuts quads at the sides of the boxes that mask them, so that masked things still draw together with all others.
internal sealed class Clipping
{
    readonly List<UiVertex> polygon = [], next = [];
    readonly List<(Vector2 Normal, float Least)> sides = [];
    Rect inside;
    bool isUpright;

    public bool IsNeeded => sides.Count > 0;

    /// In the units of the sheet.
    public void Begin(BoxMask? mask, in Matrix4x4 worldToSheet)
    {
        sides.Clear();
        inside = new Rect(-1e6f, -1e6f, 2e6f, 2e6f);
        isUpright = true;
        Span<Vector3> corners = stackalloc Vector3[4];
        for (; mask is not null; mask = mask.Outer)
        {
            mask.Box.WorldCorners(corners);
            for (int i = 0; i < 4; i++)
                corners[i] = Vector3.Transform(corners[i], worldToSheet);
            AddSides(corners);
        }
    }

    void AddSides(ReadOnlySpan<Vector3> corners)
    {
        Vector2 least = new(float.PositiveInfinity), most = new(float.NegativeInfinity);
        for (int i = 0; i < 4; i++)
        {
            Vector3 from = corners[i], to = corners[(i + 1) % 4];
            var normal = new Vector2(to.Y - from.Y, from.X - to.X);
            if (normal == default)
                continue;
            normal = Vector2.Normalize(normal);
            isUpright &= MathF.Abs(normal.X) < 1e-4f || MathF.Abs(normal.Y) < 1e-4f;
            var corner = new Vector2(from.X, from.Y);
            sides.Add((normal, Vector2.Dot(normal, corner)));
            least = Vector2.Min(least, corner);
            most = Vector2.Max(most, corner);
        }
        float left = Math.Max(inside.X, least.X), bottom = Math.Max(inside.Y, least.Y);
        inside = new Rect(left, bottom, Math.Min(inside.Right, most.X) - left, Math.Min(inside.Top, most.Y) - bottom);
    }

    /// What is left of it, as quads.
    public void Add(ReadOnlySpan<UiVertex> quad, VertexList into)
    {
        Vector2 least = new(float.PositiveInfinity), most = new(float.NegativeInfinity);
        foreach (ref readonly UiVertex vertex in quad)
        {
            var at = new Vector2(vertex.Position.X, vertex.Position.Y);
            least = Vector2.Min(least, at);
            most = Vector2.Max(most, at);
        }
        if (inside.Width <= 0 || inside.Height <= 0 || least.X >= inside.Right || least.Y >= inside.Top || most.X <= inside.X || most.Y <= inside.Y)
            return;
        if (isUpright && least.X >= inside.X && least.Y >= inside.Y && most.X <= inside.Right && most.Y <= inside.Top)
        {
            into.AddQuad(quad[0], quad[1], quad[2], quad[3]);
            return;
        }
        polygon.Clear();
        polygon.AddRange(quad);
        foreach ((Vector2 normal, float least2) in sides)
            Cut(normal, least2);
        for (int i = 1; i + 1 < polygon.Count; i += 2)
            into.AddQuad(polygon[0], polygon[i], polygon[i + 1], polygon[Math.Min(i + 2, polygon.Count - 1)]);
    }

    void Cut(Vector2 normal, float least)
    {
        next.Clear();
        for (int i = 0; i < polygon.Count; i++)
        {
            UiVertex here = polygon[i], there = polygon[(i + 1) % polygon.Count];
            float inHere = Dot(here) - least, inThere = Dot(there) - least;
            if (inHere >= 0)
                next.Add(here);
            if (inHere >= 0 != inThere >= 0)
                next.Add(Between(here, there, inHere / (inHere - inThere)));
        }
        polygon.Clear();
        polygon.AddRange(next);

        float Dot(in UiVertex vertex) => normal.X * vertex.Position.X + normal.Y * vertex.Position.Y;
    }

    static UiVertex Between(in UiVertex a, in UiVertex b, float share) => new()
    {
        Position = Vector3.Lerp(a.Position, b.Position, share),
        Color = Color.Lerp(a.Color, b.Color, share),
        Uv = Vector2.Lerp(a.Uv, b.Uv, share),
        Extra = Vector4.Lerp(a.Extra, b.Extra, share),
    };
}
