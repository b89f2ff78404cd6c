/*
 * Builds the visible part of a partly filled image. `Build` sends straight fills through `Part`,
 * which shortens a rectangle, and radial ones to `BuildSector`. That one walks by degrees from the
 * start to the swept angle, with `NextCorner` naming each stop and `Edge` the point there. Sector
 * points are shares of a square from 0 to 1, which `At` turns into both position and texture
 * place.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws a part of an image, as gauges and clocks do.</summary>
internal static class Filling
{
    public static void Build(VertexList into, Rect area, in SpriteShape shape, Image image)
    {
        // Relies on the order of `FillKind`: the radial kinds come last.
        if (image.Fill >= FillKind.Radial90)
            BuildSector(into, area, shape, image);
        else if (shape.HasSlices)
            shape.AddSliced(into, Part(area, image), image.ShownColor);
        else
            into.AddRect(Part(shape.Whole(area), image), Part(shape.Uv, image), image.ShownColor);
    }

    /// <summary>
    /// Cuts box and texture alike, so the picture isn't squeezed. From the end, X 10, width 200 and
    /// amount 0.25 give X 160, width 50.
    /// </summary>
    static Rect Part(Rect whole, Image image)
    {
        var amount = image.FillAmount;
        var fromEnd = image.FillOrigin == 1;
        return image.Fill == FillKind.Horizontal
            ? whole with
            {
                X = fromEnd ? whole.Right - whole.Width * amount : whole.X,
                Width = whole.Width * amount,
            }
            : whole with
            {
                Y = fromEnd ? whole.Top - whole.Height * amount : whole.Y,
                Height = whole.Height * amount,
            };
    }

    /// <summary>A fan of triangles about a corner, the middle of a side or the middle: from where it starts over the corners on its way to where it ends.</summary>
    static void BuildSector(VertexList into, Rect area, in SpriteShape shape, Image image)
    {
        // Wraps any number to 0 to 3; -1 becomes 3.
        var origin = image.FillOrigin & 3;
        (var center, float start, var reach) = image.Fill switch
        {
            FillKind.Radial90 => (Corner(origin), 90 - 90 * origin, 90f),
            FillKind.Radial180 => (Side(origin), 180 - 90 * origin, 180f),
            _ => (new Vector2(0.5f), -90 - 90 * origin, 360f),
        };
        // Counterclockwise starts at the other end of the same sector: 90 degrees from the lower
        // left runs 0 to 90 instead of 90 to 0. A full turn needs no shift.
        if (!image.FillClockwise && reach < 360)
            start -= reach;
        float way = image.FillClockwise ? -1 : 1,
            swept = reach * image.FillAmount;
        var drawn = shape.Whole(area);
        var last = Edge(center, start);
        // a ray in each eighth of a turn meets every corner
        for (float at = 0; at < swept; )
        {
            // Half of a full turn from the bottom stops at 45, 135 and 180 degrees, which makes
            // three triangles.
            at = Math.Min(swept, NextCorner(center, start, way, at));
            var next = Edge(center, start + way * at);
            into.AddTriangle(
                At(drawn, shape.Uv, center, image.ShownColor),
                At(drawn, shape.Uv, last, image.ShownColor),
                At(drawn, shape.Uv, next, image.ShownColor)
            );
            last = next;
        }
    }

    static float NextCorner(Vector2 center, float start, float way, float after)
    {
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < 4; i++)
        {
            var toCorner = Corner(i) - center;
            // The centre can itself be a corner, which then has no direction.
            if (toCorner == default)
                continue;
            var angle = MathF.Atan2(toCorner.Y, toCorner.X) * 180 / MathF.PI;
            // Degrees travelled from the start, from 0 up to 360. `%` keeps the sign, so -225 has
            // to become 135.
            var at = ((angle - start) * way % 360 + 360) % 360;
            // A corner just reached counts as a whole turn away, or rounding could find it again
            // and stall the loop.
            if (at <= after + 0.01f)
                at += 360;
            nearest = Math.Min(nearest, at);
        }
        return nearest;
    }

    /// <summary>Where a ray from the centre leaves the square of 0 to 1.</summary>
    static Vector2 Edge(Vector2 center, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        var far = float.PositiveInfinity;
        // Straight up from the left side, rounding can leave a cosine just below zero; the
        // distance would be 0 and the ray would collapse.
        if (MathF.Abs(cos) > 1e-4f)
            far = Math.Min(far, ((cos > 0 ? 1 : 0) - center.X) / cos);
        if (MathF.Abs(sin) > 1e-4f)
            far = Math.Min(far, ((sin > 0 ? 1 : 0) - center.Y) / sin);
        return center + new Vector2(cos, sin) * Math.Max(0, far);
    }

    /// <summary>Clockwise from the lower left.</summary>
    static Vector2 Corner(int index) =>
        index switch
        {
            0 => Vector2.Zero,
            1 => Vector2.UnitY,
            2 => Vector2.One,
            _ => Vector2.UnitX,
        };

    /// <summary>Clockwise from the bottom.</summary>
    static Vector2 Side(int index) =>
        index switch
        {
            0 => new Vector2(0.5f, 0),
            1 => new Vector2(0, 0.5f),
            2 => new Vector2(0.5f, 1),
            _ => new Vector2(1, 0.5f),
        };

    static UiVertex At(Rect area, Rect uv, Vector2 share, Color color) =>
        new()
        {
            Position = new Vector3(area.Position + area.Size * share, 0),
            Uv = uv.Position + uv.Size * share,
            Color = color,
        };
}
