using System.Diagnostics.CodeAnalysis;
using SkiaSharp;

namespace Engine;

/// <summary>Large textures on which small drawings lie side by side, so that a whole screen of them draws in few calls.</summary>
internal static class SpriteSheets
{
    const int Size = 2048;

    /// <summary>Each picture's edge is repeated once round it, so that blending never reaches its neighbour.</summary>
    const int Edge = 1;

    /// <summary>A full one goes with the last drawing on it that somebody still holds.</summary>
    static readonly List<WeakReference<Texture>> Full = [];
    static Texture? open;

    /// <summary>Where the next picture of a row goes, by the row's height.</summary>
    static readonly Dictionary<int, (int X, int Y)> Rows = [];
    static int used;
    static int shownHeight;

    /// <summary>Grows when all drawings have to be drawn anew.</summary>
    public static int Version { get; private set; }

    /// <summary>Pixels for each unit of a full-screen canvas.</summary>
    public static float Sharpness => shownHeight / Screen.Height;

    public static void Start()
    {
        shownHeight = Screen.PictureHeight;
        Clear();
    }

    public static void Clear()
    {
        foreach (var full in Full)
            if (full.TryGetTarget(out var sheet))
                sheet.Free();
        Full.Clear();
        open?.Free();
        open = null;
        Rows.Clear();
        Version++;
    }

    /// <summary>Follows the window: whoever holds a sprite's place asks again after this.</summary>
    public static void Update()
    {
        if (!Card.IsThere || shownHeight == Screen.PictureHeight)
            return;
        shownHeight = Screen.PictureHeight;
        Clear();
        Running<Graphic>.Walk(static graphic => graphic.Redraw());
    }

    public static (Texture Sheet, Rect Place) Add(SKBitmap picture)
    {
        int width = picture.Width + Edge * 2,
            height = picture.Height + Edge * 2;
        var (sheet, x, y) = FindRoom(width, height);
        sheet.WritePixels(x, y, width, height, WithEdge(PictureFiles.Turned(picture), picture.Width, picture.Height));
        return (sheet, new Rect(x + Edge, y + Edge, picture.Width, picture.Height));
    }

    static byte[] WithEdge(byte[] pixels, int width, int height)
    {
        var wide = width + Edge * 2;
        var edged = new byte[wide * (height + Edge * 2) * 4];
        for (var y = 0; y < height + Edge * 2; y++)
        for (var x = 0; x < wide; x++)
        {
            var from = (Math.Clamp(y - Edge, 0, height - 1) * width + Math.Clamp(x - Edge, 0, width - 1)) * 4;
            pixels.AsSpan(from, 4).CopyTo(edged.AsSpan((y * wide + x) * 4));
        }
        return edged;
    }

    static (Texture Sheet, int X, int Y) FindRoom(int width, int height)
    {
        var rowHeight = (height + 15) / 16 * 16;
        if (open is not null && Rows.TryGetValue(rowHeight, out var row) && row.X + width <= Size)
        {
            Rows[rowHeight] = (row.X + width, row.Y);
            return (open, row.X, row.Y);
        }
        if (open is null || used + rowHeight > Size)
            Open();
        row = (0, used);
        used += rowHeight;
        Rows[rowHeight] = (width, row.Y);
        return (open, row.X, row.Y);
    }

    [MemberNotNull(nameof(open))]
    static void Open()
    {
        Full.RemoveAll(static full => !full.TryGetTarget(out _));
        if (open is not null)
            Full.Add(new WeakReference<Texture>(open));
        open = new Texture
        {
            Width = Size,
            Height = Size,
            IsMultiplied = true,
            AssetName = "Sprites",
        };
        // else all of it would be sent once
        open.NameOnCard();
        Rows.Clear();
        used = 0;
    }
}
