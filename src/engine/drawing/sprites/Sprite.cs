using System.Numerics;

namespace Engine;

/// <summary>A picture for canvases and the world: all of a texture or a part of it.</summary>
public sealed class Sprite : Asset
{
    SpriteDrawing? drawing;
    SpritePlace place;

    /// <summary>Drawn when something asks for it, as sharp as the window needs it.</summary>
    internal Sprite(SpriteDrawing drawing) => this.drawing = drawing;

    Sprite(SpritePlace place) => this.place = place;

    public Texture Texture => Place.Texture;
    public Rect Rect => Place.Rect;
    public Vector2 Pivot { get; private set; } = new(.5f);

    /// <summary>The slices' widths.</summary>
    public Insets Border => Place.Border;

    /// <summary>How far it is drawn beyond its box, for shadows. Layouts and fingers don't count it.</summary>
    public Insets Room => Place.Room;
    public float PixelsPerUnit => Place.PixelsPerUnit;

    /// <summary>Needs no `Free`; its texture stays.</summary>
    public static Sprite Create(
        Texture texture,
        Rect rect,
        Vector2 pivot,
        float pixelsPerUnit = 100,
        Insets border = default
    ) =>
        new(new SpritePlace(texture, rect, border, default, pixelsPerUnit))
        {
            Pivot = pivot,
            AssetName = texture.AssetName,
        };

    /// <summary>A sprite that is named before its atlas is there: nothing to see until it is given what it shows.</summary>
    internal static Sprite Awaited(string name) =>
        new(new SpritePlace(PlainTextures.Clear, new Rect(0, 0, 1, 1), default, default, 1)) { AssetName = name };

    /// <summary>A drawing that is shown larger than it is gets drawn anew; a picture stays as it is.</summary>
    internal void Enlarge(float times) => drawing?.Enlarge(times);

    internal void Show(Sprite other)
    {
        drawing = other.drawing;
        place = other.place;
        Pivot = other.Pivot;
    }

    SpritePlace Place
    {
        get
        {
            if (drawing is not null)
                place = drawing.PlaceNow();
            return place;
        }
    }

    internal override IEnumerator<Asset?> GetReady()
    {
        drawing?.DrawAhead();
        return GetOnCard();
    }

    IEnumerator<Asset?> GetOnCard()
    {
        var texture = Texture.GetReady();
        while (texture.MoveNext() && texture.Current is null)
            yield return null;
        yield return this;
    }

    private protected override void FreeContent() => drawing?.Free();
}

/// <summary>Where a sprite lies on which texture; all in that texture's pixels.</summary>
internal readonly record struct SpritePlace(
    Texture Texture,
    Rect Rect,
    Insets Border,
    Insets Room,
    float PixelsPerUnit
);
