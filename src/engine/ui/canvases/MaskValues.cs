using System.Numerics;

namespace Engine;

/// Tells the canvases' shader where a mask's picture lies in the world.
internal static class MaskValues
{
    static readonly NameId Texture = "_Mask", Across = "_MaskAcross", Up = "_MaskUp", SlicesX = "_MaskSlicesX", SlicesY = "_MaskSlicesY", Uv = "_MaskUv";
    static readonly Vector4 Even = new(1 / 3f, 2 / 3f, 1 / 3f, 2 / 3f);

    public static void Set(ShaderValues values, Graphic graphic, Texture? texture)
    {
        var image = graphic as Image;
        var shape = new SpriteShape(image?.Shown);
        Rect area = graphic.Box.Rect;
        bool isSliced = shape.HasSlices && image!.Shape == ImageShape.Sliced;
        Rect drawn = isSliced ? shape.SlicedWhole(area) : shape.Whole(area);
        Matrix4x4 toMask = graphic.Transform.WorldToLocal;
        // where the sprite lies now: it may have been drawn anew, larger, since the graphic was built
        values.SetTexture(Texture, image?.Shown?.Texture ?? texture);
        values.Set(Across, new Vector4(toMask.M11, toMask.M21, toMask.M31, toMask.M41 - drawn.X) / drawn.Width);
        values.Set(Up, new Vector4(toMask.M12, toMask.M22, toMask.M32, toMask.M42 - drawn.Y) / drawn.Height);
        var (x, y) = isSliced ? shape.Slices(area) : (Even, Even);
        values.Set(SlicesX, x);
        values.Set(SlicesY, y);
        values.Set(Uv, new Vector4(shape.Uv.X, shape.Uv.Y, shape.Uv.Width, shape.Uv.Height));
    }
}
