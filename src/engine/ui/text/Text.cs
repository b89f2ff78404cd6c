using System.Numerics;

namespace Engine;

/// <summary>
/// Text with Japanese line breaks, shown as it stands. With `ReadsTags` it understands &lt;color=…&gt;, &lt;size=…&gt;, &lt;b&gt;, &lt;i&gt;, &lt;alpha=…&gt;, &lt;sprite=…&gt;, &lt;link=…&gt; and &lt;br&gt;.
/// A sprite stands as high as the letters and keeps its colours, unless a color tag about it tints it.
/// The same component on an object without a box writes into the world, about its own place: 100 units of its size are one of the world.
/// </summary>
public class Text : Graphic
{
    static readonly TextLines Measure = new();

    readonly TextLines lines = new();
    readonly TextPainter painter = new();
    bool isLaidOut;
    int glyphVersion;
    Vector2 laidOutIn;
    float? wantedWidth;
    (float Width, float Height)? wantedHeight;

    public virtual string Value
    {
        get;
        set => Change(ref field, value ?? "");
    } = "";

    /// <summary>Null means the game's own font.</summary>
    public Font? Font
    {
        get;
        set => Change(ref field, value);
    }
    public int Weight
    {
        get;
        set => Change(ref field, value);
    } = 500;

    /// <summary>Canvas units, in tags too.</summary>
    public float Size
    {
        get;
        set => Change(ref field, value);
    } = 30;
    public TextAlign Align
    {
        get;
        set => Change(ref field, value);
    }
    public TextAlign AlignVertical
    {
        get;
        set => Change(ref field, value);
    } = TextAlign.Middle;
    public bool Wraps
    {
        get;
        set => Change(ref field, value);
    } = true;
    public TextOverflow Overflow
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>True for text that is being typed: a letter keeps its place while others follow it.</summary>
    internal bool IsTyped { get; set; }

    /// <summary>Only for texts that are the game's own. What players write in such a text goes through `AsTyped`.</summary>
    public bool ReadsTags
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Chooses the largest size between the two at which all of it fits.</summary>
    public bool FitsSize
    {
        get;
        set => Change(ref field, value);
    }
    public float SmallestSize
    {
        get;
        set => Change(ref field, value);
    } = 24;

    /// <summary>The largest size that the text may take. Naming one makes the text fit its box.</summary>
    public float LargestSize
    {
        get;
        set
        {
            Change(ref field, value);
            FitsSize = true;
        }
    } = 72;

    /// <summary>A share of the size.</summary>
    public float LineSpacing
    {
        get;
        set => Change(ref field, value);
    } = 1.4f;
    public float LetterSpacing
    {
        get;
        set => Change(ref field, value);
    }
    public Color OutlineColor
    {
        get;
        set => ChangeLooks(ref field, value);
    }
    public float OutlineWidth
    {
        get;
        set => ChangeLooks(ref field, value);
    }
    public Color ShadowColor
    {
        get;
        set => ChangeLooks(ref field, value);
    }
    public Vector2 ShadowOffset
    {
        get;
        set => ChangeLooks(ref field, value);
    }

    /// <summary>Colours from the top of each line to its foot.</summary>
    public ColorGradient? Gradient
    {
        get;
        set => ChangeLooks(ref field, value);
    }

    /// <summary>How many of the drawn characters show; less than all of them for text that appears letter by letter.</summary>
    public int VisibleCharacters
    {
        get;
        set => ChangeLooks(ref field, value);
    } = int.MaxValue;

    /// <summary>Spaces and line ends aren't drawn, so they don't count.</summary>
    public int CharacterCount => Lines.CountDrawn();
    public int LineCount => Lines.Lines.Count;

    public override Vector2 PreferredSize => new(WantedWidth, PreferredHeight(Box.Size.X));

    internal TextLines Lines
    {
        get
        {
            if (!isLaidOut || laidOutIn != Room)
                LayOut();
            return lines;
        }
    }
    Vector2 Room => Transform is Box box ? box.Size : default;
    float WantedWidth => wantedWidth ??= SizeOf(Value).X;

    /// <summary>Reads as it stands here, whatever tags it has, also between other words in a text that reads tags.</summary>
    public static string AsTyped(string value) => value.Replace("<", $"<{TextLines.NoSign}");

    public Vector2 SizeOf(string value, float maximumWidth = float.PositiveInfinity)
    {
        Prepare(Measure, value, FitsSize ? LargestSize : Size);
        Measure.Break(maximumWidth);
        return Measure.Size;
    }

    internal override float PreferredHeight(float width)
    {
        if (wantedHeight is not { } known || known.Width != width)
            wantedHeight = known = (width, HeightAt(Wraps ? width : float.PositiveInfinity));
        return known.Height;
    }

    /// <summary>The height with line breaks between whole words, where the text uses them.</summary>
    float HeightAt(float width)
    {
        var height = SizeOf(Value, width).Y;
        if (Align is TextAlign.Middle or TextAlign.Start && !IsTyped)
            Measure.KeepWords(width, new Vector2(width, float.PositiveInfinity));
        return MathF.Max(height, Measure.Size.Y);
    }

    /// <summary>The value of the link tag under a point of the screen, or null.</summary>
    public string? LinkAt(Vector2 screenPoint) =>
        Box.ScreenToLocal(screenPoint, out var local) ? Lines.LinkAt(FromCorner(local)) : null;

    /// <summary>The box of a drawn character, in the graphic's units.</summary>
    public Rect CharacterRect(int index)
    {
        var place = Lines.PlaceOfDrawn(index);
        var own = Box.Rect;
        return place with { X = own.X + place.X, Y = own.Top - place.Y - place.Height };
    }

    Vector2 FromCorner(Vector2 local)
    {
        var own = Box.Rect;
        return new Vector2(local.X - own.X, own.Top - local.Y);
    }

    void Prepare(TextLines into, string value, float size)
    {
        into.Font = Font;
        into.LineSpacing = LineSpacing;
        into.LetterSpacing = LetterSpacing;
        into.Read(value, new TextLook(size, Weight), ReadsTags);
    }

    void LayOut()
    {
        isLaidOut = true;
        laidOutIn = Room;
        var width = Wraps && Transform is Box ? laidOutIn.X : float.PositiveInfinity;
        if (FitsSize)
            FindSize(width);
        else
            Break(Size, width);
        if (Align == TextAlign.Middle || Align == TextAlign.Start && !IsTyped)
            lines.Balance(width, laidOutIn, evenly: Align == TextAlign.Middle || lines.EndsInFewLetters);
        if (Overflow != TextOverflow.Overflow)
            lines.Cut(laidOutIn, withDots: Overflow == TextOverflow.Ellipsis);
        lines.Place(laidOutIn, Align, AlignVertical);
    }

    void Break(float size, float width)
    {
        Prepare(lines, Value, size);
        lines.Break(width);
    }

    void FindSize(float width)
    {
        float fits = Math.Min(SmallestSize, LargestSize),
            tooLarge = LargestSize + 1;
        while (tooLarge - fits > 1)
        {
            var size = MathF.Floor((fits + tooLarge) / 2);
            if (size <= fits)
                break;
            Break(size, width);
            if (lines.FitsIn(laidOutIn))
                fits = size;
            else
                tooLarge = size;
        }
        Break(fits, width);
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        isLaidOut = false;
        wantedWidth = null;
        wantedHeight = null;
        Redraw();
        if (IsRunning && Transform is Box box)
            box.ContentChanged();
    }

    protected override void Build(VertexList into)
    {
        painter.AddLetters(this, into);
        glyphVersion = GlyphAtlas.Version;
    }

    private protected override void Finish() => painter.Finish(this, Pieces);

    private protected override Texture? FindTexture() => GlyphAtlas.Texture;

    internal override void WakeUp()
    {
        base.WakeUp();
        // The glyphs have other places since it was seen.
        if (IsBuilt && glyphVersion != GlyphAtlas.Version)
            Redraw();
        if (Transform is not Engine.Box)
            Object.GetOrAdd<WorldText>();
    }

    /// <summary>While the text stands upright at its own size, glyphs lie on whole pixels.</summary>
    internal override Matrix4x4 PlaceOn(Sheet sheet, in Matrix4x4 place)
    {
        if (Transform is not Engine.Box)
            return Matrix4x4.CreateScale(1 / WorldText.UnitsPerWorld);
        const float Hair = 1e-3f;
        if (
            MathF.Abs(place.M11 - 1) > Hair
            || MathF.Abs(place.M22 - 1) > Hair
            || MathF.Abs(place.M12) > Hair
            || sheet.Root.Transform is not Box root
        )
            return place;
        var own = Box.Rect;
        var corner = new Vector2(own.X + place.M41, own.Top + place.M42) - root.Rect.Position;
        var pixels = corner * sheet.PixelsPerUnit;
        var way = (new Vector2(MathF.Round(pixels.X), MathF.Round(pixels.Y)) - pixels) / sheet.PixelsPerUnit;
        return place * Matrix4x4.CreateTranslation(way.X, way.Y, 0);
    }
}

public enum TextAlign
{
    Start,
    Middle,
    End,
    Justified,
}

public enum TextOverflow
{
    Overflow,
    Cut,
    Ellipsis,
}
