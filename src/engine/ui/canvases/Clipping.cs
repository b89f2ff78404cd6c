/*
 * Cuts quads against a chain of box masks and hands the remains to a vertex list. Begin must come
 * first: it turns the masks into sides in sheet units, which then serve any number of Add calls.
 * Add drops quads that lie outside, passes on those that plainly lie inside, and cuts the others
 * with Keep before Fade splits them at soft edges. The working lists are shared between calls, so
 * one instance handles one quad at a time.
 */
using System.Numerics;

namespace Engine;

/// <summary>Cuts quads at the sides of the boxes that mask them, so that masked things still draw together with all others.</summary>
internal sealed class Clipping
{
    /// <summary>
    /// The sides of all masks in the chain together; a point is visible when it is inside each of
    /// them.
    /// </summary>
    readonly List<Side> sides = [];

    /// <summary>One polygon for each cut that is still being worked on.</summary>
    readonly List<List<UiVertex>> polygons = [];
    readonly List<UiVertex> next = [];
    /// <summary>
    /// Overlap of the masks' upright bounds. For a turned box it is larger than the box, so it can
    /// prove a quad outside, but proves it inside only while isSimple holds.
    /// </summary>
    Rect inside;
    bool isSimple;

    public bool IsNeeded => sides.Count > 0;

    /// <summary>Begins with a mask, in the units of the sheet.</summary>
    public void Begin(BoxMask? mask, in Matrix4x4 worldToSheet)
    {
        sides.Clear();
        inside = new Rect(-1e6f, -1e6f, 2e6f, 2e6f);
        isSimple = true;
        Span<Vector3> corners = stackalloc Vector3[4];
        for (; mask is not null; mask = mask.Outer)
        {
            mask.Box.WorldCorners(corners);
            for (var i = 0; i < 4; i++)
                corners[i] = Vector3.Transform(corners[i], worldToSheet);
            AddSides(corners, mask.Softness);
        }
    }

    void AddSides(ReadOnlySpan<Vector3> corners, Vector2 softness)
    {
        Vector2 least = new(float.PositiveInfinity),
            most = new(float.NegativeInfinity);
        for (var i = 0; i < 4; i++)
        {
            Vector3 from = corners[i],
                to = corners[(i + 1) % 4];
            var corner = new Vector2(from.X, from.Y);
            least = Vector2.Min(least, corner);
            most = Vector2.Max(most, corner);
            // Points inwards because the corners run clockwise: from (0, 0) up to (0, 10) gives
            // (10, 0), to the right.
            var normal = new Vector2(to.Y - from.Y, from.X - to.X);
            // A side without length has no direction, and normalizing it would give NaN.
            if (normal == default)
                continue;
            normal = Vector2.Normalize(normal);
            // the corners go round from the lower left: first the left side, then the upper one
            var soft = i % 2 == 0 ? softness.X : softness.Y;
            isSimple &= soft <= 0 && (MathF.Abs(normal.X) < 1e-4f || MathF.Abs(normal.Y) < 1e-4f);
            sides.Add(new Side(normal, Vector2.Dot(normal, corner), soft));
        }
        float left = Math.Max(inside.X, least.X),
            bottom = Math.Max(inside.Y, least.Y);
        // Masks that do not meet leave a negative size: 0 to 10 and 20 to 30 give left 20 and
        // width -10. Add then drops every quad.
        inside = new Rect(left, bottom, Math.Min(inside.Right, most.X) - left, Math.Min(inside.Top, most.Y) - bottom);
    }

    /// <summary>What is left of it, as quads.</summary>
    public void Add(ReadOnlySpan<UiVertex> quad, VertexList into)
    {
        Vector2 least = new(float.PositiveInfinity),
            most = new(float.NegativeInfinity);
        foreach (ref readonly var vertex in quad)
        {
            var at = new Vector2(vertex.Position.X, vertex.Position.Y);
            least = Vector2.Min(least, at);
            most = Vector2.Max(most, at);
        }
        if (
            inside.Width <= 0
            || inside.Height <= 0
            || least.X >= inside.Right
            || least.Y >= inside.Top
            || most.X <= inside.X
            || most.Y <= inside.Y
        )
            return;
        if (isSimple && least.X >= inside.X && least.Y >= inside.Y && most.X <= inside.Right && most.Y <= inside.Top)
        {
            into.AddQuad(quad[0], quad[1], quad[2], quad[3]);
            return;
        }
        // Hard cuts at all sides come first, so Fade starts with nothing outside the masks.
        var polygon = Polygon(0);
        polygon.AddRange(quad);
        foreach (var side in sides)
            Keep(polygon, side, 0, 1);
        Fade(0, 0, into);
    }

    List<UiVertex> Polygon(int depth)
    {
        // Depth grows by one at a time, so at most one list is missing. Each depth has its own,
        // because a caller's polygon must outlive the deeper calls.
        if (polygons.Count == depth)
            polygons.Add([]);
        polygons[depth].Clear();
        return polygons[depth];
    }

    /// <summary>Where a side fades, what lies in its edge goes apart from the rest, since colours only change evenly within a triangle.</summary>
    void Fade(int depth, int firstSide, VertexList into)
    {
        var polygon = polygons[depth];
        for (var i = firstSide; i < sides.Count; i++)
        {
            var side = sides[i];
            if (side.Softness <= 0)
                continue;
            var edge = Polygon(depth + 1);
            edge.AddRange(polygon);
            // The edge takes what lies within the softness, the polygon keeps what lies beyond;
            // together they cover the former shape.
            Keep(edge, side, side.Softness, -1);
            Keep(polygon, side, side.Softness, 1);
            for (var n = 0; n < edge.Count; n++)
            {
                var vertex = edge[n];
                // With a softness of 10, a corner 4 inside keeps 0.4 of its alpha.
                vertex.Color.A *= Math.Clamp(side.Inside(vertex) / side.Softness, 0, 1);
                edge[n] = vertex;
            }
            // Later sides may fade the edge too, so it goes on from the next side with alpha
            // already lowered; where two edges cross, both factors count.
            Fade(depth + 1, i + 1, into);
        }
        // A fan around the first corner, two triangles to a quad. Five corners give 0, 1, 2, 3 and
        // then 0, 3, 4, 4, whose last triangle is empty. Fewer than three corners give nothing.
        for (var i = 1; i + 1 < polygon.Count; i += 2)
            into.AddQuad(polygon[0], polygon[i], polygon[i + 1], polygon[Math.Min(i + 2, polygon.Count - 1)]);
    }

    /// <summary>The part further inside than this, or with -1 the other one.</summary>
    void Keep(List<UiVertex> polygon, in Side side, float distance, int direction)
    {
        next.Clear();
        for (var i = 0; i < polygon.Count; i++)
        {
            UiVertex here = polygon[i],
                there = polygon[(i + 1) % polygon.Count];
            float inHere = (side.Inside(here) - distance) * direction,
                inThere = (side.Inside(there) - distance) * direction;
            if (inHere >= 0)
                next.Add(here);
            // The signs differ here, so the divisor is never zero. With 3 here and -1 there, the
            // cut lies 3 / 4 of the way.
            if (inHere >= 0 != inThere >= 0)
                next.Add(Between(here, there, inHere / (inHere - inThere)));
        }
        polygon.Clear();
        polygon.AddRange(next);
    }

    static UiVertex Between(in UiVertex a, in UiVertex b, float share) =>
        new()
        {
            Position = Vector3.Lerp(a.Position, b.Position, share),
            Color = Color.Lerp(a.Color, b.Color, share),
            Uv = Vector2.Lerp(a.Uv, b.Uv, share),
            Extra = Vector4.Lerp(a.Extra, b.Extra, share),
        };

    /// <summary>A side of a box, with the way inwards.</summary>
    readonly record struct Side(Vector2 Normal, float Least, float Softness)
    {
        public float Inside(in UiVertex vertex) => Normal.X * vertex.Position.X + Normal.Y * vertex.Position.Y - Least;
    }
}
