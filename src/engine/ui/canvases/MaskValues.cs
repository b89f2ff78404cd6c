using System.Numerics;

namespace Engine;

/// <summary>Tells the canvases' shader where the pictures of two masks lie in the world: the nearest one, and the one about it.</summary>
internal static class MaskValues
{
    static readonly Vector4 Even = new(1 / 3f, 2 / 3f, 1 / 3f, 2 / 3f),
        Middle = new(0, 0, 0, .5f);
    static readonly Names Near = new("_Mask"),
        Outer = new("_Outer");

    sealed class Names(string start)
    {
        public readonly NameId Texture = start,
            Across = start + "Across",
            Up = start + "Up",
            SlicesX = start + "SlicesX",
            SlicesY = start + "SlicesY",
            Uv = start + "Uv";
    }

    public static void Set(ShaderValues values, Mask mask)
    {
        Set(values, Near, mask);
        if (mask.Outer is { } outer)
            Set(values, Outer, outer);
        else
            SetOpen(values, Outer);
    }

    static void Set(ShaderValues values, Names names, Mask mask)
    {
        if (mask.Box.Graphic is not { Pieces: [var piece, ..] } graphic)
        {
            SetOpen(values, names);
            return;
        }
        var image = graphic as Image;
        var shape = new SpriteShape(image?.Shown);
        var area = graphic.Box.Rect;
        var isSliced = shape.HasSlices && image!.Shape == ImageShape.Sliced;
        var drawn = isSliced ? shape.SlicedWhole(area) : shape.Whole(area);
        var toMask = graphic.Transform.WorldToLocal;
        // where the sprite lies now: it may have been drawn anew, larger, since the graphic was built
        values.SetTexture(names.Texture, image?.Shown?.Texture ?? piece.Texture);
        values.Set(names.Across, new Vector4(toMask.M11, toMask.M21, toMask.M31, toMask.M41 - drawn.X) / drawn.Width);
        values.Set(names.Up, new Vector4(toMask.M12, toMask.M22, toMask.M32, toMask.M42 - drawn.Y) / drawn.Height);
        var (x, y) = isSliced ? shape.Slices(area) : (Even, Even);
        values.Set(names.SlicesX, x);
        values.Set(names.SlicesY, y);
        values.Set(names.Uv, new Vector4(shape.Uv.X, shape.Uv.Y, shape.Uv.Width, shape.Uv.Height));
    }

    /// <summary>Everything lies in the middle of a white picture.</summary>
    static void SetOpen(ShaderValues values, Names names)
    {
        values.SetTexture(names.Texture, PlainTextures.White);
        values.Set(names.Across, Middle);
        values.Set(names.Up, Middle);
        values.Set(names.SlicesX, Even);
        values.Set(names.SlicesY, Even);
        values.Set(names.Uv, new Vector4(0, 0, 1, 1));
    }
}
