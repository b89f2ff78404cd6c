using System.Numerics;

namespace Engine;

/// <summary>A sprite measured in canvas units, and drawn into boxes of any size.</summary>
internal readonly struct SpriteShape
{
    /// <summary>Sprites of so many pixels a unit have one pixel on each unit of a canvas.</summary>
    const float PixelsPerCanvasUnit = 100;

    readonly Insets border,
        room;
    readonly Vector2 whole;

    /// <summary>All of the sprite's picture, with its room.</summary>
    public readonly Rect Uv;

    public SpriteShape(Sprite? sprite)
    {
        if (sprite is null)
        {
            whole = Vector2.One;
            Uv = new Rect(0, 0, 1, 1);
            return;
        }
        var scale = PixelsPerCanvasUnit / sprite.PixelsPerUnit;
        border = sprite.Border * scale;
        room = sprite.Room * scale;
        var rect = sprite.Rect;
        whole = rect.Size * scale;
        float width = sprite.Texture.Width,
            height = sprite.Texture.Height;
        Uv = new Rect(rect.X / width, rect.Y / height, rect.Width / width, rect.Height / height);
    }

    public bool HasSlices => border != default;

    /// <summary>Size of the box that it fills when drawn as it is.</summary>
    public Vector2 Size => new(whole.X - room.Left - room.Right, whole.Y - room.Top - room.Bottom);

    /// <summary>How many times as large as its own size it is drawn in this area.</summary>
    public float TimesAsLarge(Rect area) => Math.Min(area.Width / Size.X, area.Height / Size.Y);

    /// <summary>Where the picture lies when its box is stretched over this area.</summary>
    public Rect Whole(Rect area)
    {
        var scale = area.Size / Size;
        return Grown(area, room, scale.X, scale.Y);
    }

    /// <summary>How the slices stretch across the drawn picture: where the first ends and the last begins, in the box and in the texture, as shares.</summary>
    public (Vector4 X, Vector4 Y) Slices(Rect area)
    {
        var fit = FitOf(area);
        var drawn = Grown(area, room, fit, fit);
        return (
            Stretch(border.Left, border.Right, drawn.Width / fit, whole.X),
            Stretch(border.Bottom, border.Top, drawn.Height / fit, whole.Y)
        );

        static Vector4 Stretch(float first, float last, float drawn, float own) =>
            new(first / drawn, 1 - last / drawn, first / own, 1 - last / own);
    }

    public Rect SlicedWhole(Rect area)
    {
        var fit = FitOf(area);
        return Grown(area, room, fit, fit);
    }

    float FitOf(Rect area) =>
        Math.Min(
            1,
            Math.Min(
                area.Width / Math.Max(border.Left + border.Right - room.Left - room.Right, 0.01f),
                area.Height / Math.Max(border.Top + border.Bottom - room.Top - room.Bottom, 0.01f)
            )
        );

    public void AddSliced(VertexList into, Rect area, Color color)
    {
        var fit = FitOf(area);
        var drawn = Grown(area, room, fit, fit);
        ReadOnlySpan<float> x = [drawn.X, drawn.X + border.Left * fit, drawn.Right - border.Right * fit, drawn.Right];
        ReadOnlySpan<float> y = [drawn.Y, drawn.Y + border.Bottom * fit, drawn.Top - border.Top * fit, drawn.Top];
        ReadOnlySpan<float> u =
        [
            Uv.X,
            Uv.X + Uv.Width * border.Left / whole.X,
            Uv.Right - Uv.Width * border.Right / whole.X,
            Uv.Right,
        ];
        ReadOnlySpan<float> v =
        [
            Uv.Y,
            Uv.Y + Uv.Height * border.Bottom / whole.Y,
            Uv.Top - Uv.Height * border.Top / whole.Y,
            Uv.Top,
        ];
        for (var row = 0; row < 3; row++)
        for (var column = 0; column < 3; column++)
        {
            var at = new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
            if (at.Width > 0.01f && at.Height > 0.01f)
                into.AddRect(at, new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]), color);
        }
    }

    static Rect Grown(Rect area, Insets by, float x, float y) =>
        new(
            area.X - by.Left * x,
            area.Y - by.Bottom * y,
            area.Width + (by.Left + by.Right) * x,
            area.Height + (by.Top + by.Bottom) * y
        );
}
