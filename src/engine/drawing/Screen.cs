using System.Numerics;

namespace Engine;

/// <summary>The screen in points: the units of a full-screen canvas, 1334 from bottom to top whatever the window, so that a flick is a flick on every screen.</summary>
public static class Screen
{
    /// <summary>The phone that the canvas was drawn for: 1334 points on 4.1 inches.</summary>
    const float PointsOnOneInch = 326;

    static RenderTexture? picture;
    static (int Width, int Height) window;
    static float widestShape;

    public static float Width => Height * WindowWidth / WindowHeight;
    public static float Height => 1334;

    /// <summary>Real pixels of the game's picture in the window. Beside it a wide window is empty.</summary>
    public static int WindowWidth { get; private set; } = 1;
    public static int WindowHeight { get; private set; } = 1;

    /// <summary>The share of the window's pixels that cameras draw.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>The part of the screen without notches and rounded corners.</summary>
    public static Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>Points for each inch of a screen that fits a hand.</summary>
    public static float PointsPerInch => PointsOnOneInch;
    public static bool KeepsAwake
    {
        get;
        set
        {
            field = value;
            if (Window.IsOpen)
                Window.KeepAwake(value);
        }
    }
    public static event Action? Resized;

    /// <summary>The picture as the player sees it. Call it only at `WaitFor.EndOfFrame`.</summary>
    public static Texture Capture()
    {
        var seen = Texture.Create(PictureWidth, PictureHeight);
        if (!Card.IsThere)
            return seen;
        byte[] pixels = [.. Picture.Pixels()];
        // A capture is opaque, whatever alpha the cameras left in it.
        for (var i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        seen.WritePixels(pixels);
        return seen;
    }

    /// <summary>What cameras without a target draw into; the window shows it at the frame's end.</summary>
    internal static RenderTexture Picture
    {
        get
        {
            if (picture is null || picture.Width != PictureWidth || picture.Height != PictureHeight)
            {
                picture?.Free();
                picture = new RenderTexture(PictureWidth, PictureHeight) { AssetName = "Screen" };
            }
            return picture;
        }
    }
    internal static int PictureWidth => Math.Max((int)(WindowWidth * Scale), 1);
    internal static int PictureHeight => Math.Max((int)(WindowHeight * Scale), 1);

    /// <summary>Real pixels from the window's left side to the picture.</summary>
    internal static int Margin => (window.Width - WindowWidth) / 2;

    /// <summary>Turns shares of the window into those of the picture; beside it they are below 0 or above 1.</summary>
    internal static Vector2 FromWindow(Vector2 share) =>
        share with
        {
            X = (share.X * window.Width - Margin) / WindowWidth,
        };

    internal static void Start(EngineOptions options)
    {
        widestShape = options.WidestShape;
        Fit((options.Width, options.Height));
        Scale = 1;
        KeepsAwake = false;
    }

    internal static void Stop()
    {
        picture?.Free();
        picture = null;
        Resized = null;
    }

    /// <summary>Follows the window.</summary>
    internal static void Update()
    {
        if (!Window.IsOpen)
            return;
        var size = Window.PixelSize();
        if (size.Width <= 0 || size.Height <= 0 || size == window)
            return;
        Fit(size);
        Resized?.Invoke();
    }

    static void Fit((int Width, int Height) size)
    {
        window = size;
        WindowHeight = size.Height;
        WindowWidth = (int)Math.Clamp(size.Height * widestShape, 1, size.Width);
    }
}
