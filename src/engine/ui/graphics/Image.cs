using System.Numerics;

namespace Engine;

public class Image : Graphic
{
    /// <summary>Null draws the plain colour. A sprite whose atlas is still on its way appears when it arrives.</summary>
    public Sprite? Sprite
    {
        get;
        set => ChangeLooks(ref field, value);
    }

    /// <summary>Sliced, a sprite without slices is drawn as a whole. Slices that don't fit shrink together, with the room round them.</summary>
    public ImageShape Shape
    {
        get;
        set => ChangeLooks(ref field, value);
    } = ImageShape.Sliced;
    public bool KeepsAspect
    {
        get;
        set => ChangeLooks(ref field, value);
    }

    /// <summary>In which way the image is filled. Setting it also makes its shape `Filled`.</summary>
    public FillKind Fill
    {
        get;
        set
        {
            ChangeLooks(ref field, value);
            Shape = ImageShape.Filled;
        }
    }

    /// <summary>Filled sideways or upwards, a sprite with slices gets shorter instead of cut, so that its ends stay round.</summary>
    public float FillAmount
    {
        get;
        set => ChangeLooks(ref field, Math.Clamp(value, 0, 1));
    } = 1;

    /// <summary>Where a filling starts: 0 is left or bottom, counted on clockwise.</summary>
    public int FillOrigin
    {
        get;
        set => ChangeLooks(ref field, value);
    }
    public bool FillClockwise
    {
        get;
        set => ChangeLooks(ref field, value);
    } = true;

    /// <summary>Takes the place of its own sprite, while a control is pressed or disabled.</summary>
    internal Sprite? StateSprite
    {
        get;
        set => ChangeLooks(ref field, value);
    }
    internal Sprite? Shown => StateSprite ?? Sprite;

    public void UseSpriteSize()
    {
        if (Sprite is not null)
            Box.Size = new SpriteShape(Sprite).Size;
    }

    private protected override Texture? FindTexture() => Shown?.Texture;

    protected override void Build(VertexList into)
    {
        var area = Box.Rect;
        var isFilled = Shape == ImageShape.Filled;
        if (area.Width <= 0 || area.Height <= 0 || isFilled && FillAmount <= 0)
            return;
        var shape = new SpriteShape(Shown);
        if (
            Shown is not null
            && (Shape != ImageShape.Sliced || !shape.HasSlices)
            && shape.TimesAsLarge(area) is > 1.05f and var times
        )
        {
            Shown.Enlarge(times);
            shape = new SpriteShape(Shown);
        }
        if (KeepsAspect && Shown is not null)
            area = Fitted(area, shape.Size);
        if (isFilled && FillAmount < 1)
            Filling.Build(into, area, shape, this);
        else if (Shape == ImageShape.Tiled && Shown is not null)
            Tile(into, area, shape);
        else if (Shape != ImageShape.Simple && shape.HasSlices)
            shape.AddSliced(into, area, ShownColor);
        else
            into.AddRect(shape.Whole(area), shape.Uv, ShownColor);
    }

    static Rect Fitted(Rect area, Vector2 size)
    {
        var scale = Math.Min(area.Width / size.X, area.Height / size.Y);
        var fitted = size * scale;
        return new Rect(area.Center.X - fitted.X / 2, area.Center.Y - fitted.Y / 2, fitted.X, fitted.Y);
    }

    /// <summary>Repeats the sprite from the upper left corner on; the last ones are cut.</summary>
    void Tile(VertexList into, Rect area, in SpriteShape shape)
    {
        var size = shape.Size;
        for (var top = area.Top; top > area.Y; top -= size.Y)
        for (var left = area.X; left < area.Right; left += size.X)
        {
            float width = Math.Min(size.X, area.Right - left),
                height = Math.Min(size.Y, top - area.Y);
            var uv = shape.Uv;
            var share = height / size.Y;
            into.AddRect(
                new Rect(left, top - height, width, height),
                new Rect(uv.X, uv.Top - uv.Height * share, uv.Width * width / size.X, uv.Height * share),
                ShownColor
            );
        }
    }
}

public enum ImageShape
{
    Simple,
    Sliced,
    Tiled,
    Filled,
}

public enum FillKind
{
    Horizontal,
    Vertical,
    Radial90,
    Radial180,
    Radial360,
}
