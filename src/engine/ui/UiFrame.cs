/*
 * Hooks the UI into the frame and carries out its own steps there. Canvases are placed in the
 * layout moment, sheets are rebuilt in the drawing moment, and a second drawing step puts the
 * canvases without a camera on the screen. That last step draws the sheets that UpdateSheets has
 * brought up to date.
 */
using System.Numerics;

namespace Engine;

/// <summary>The UI's turns in a frame.</summary>
internal static class UiFrame
{
    /// <summary>Things may lie this far before or behind a canvas over the screen.</summary>
    const float Depth = 10_000;

    static readonly List<Canvas> Sorted = Scratch.List<Canvas>();

    public static void JoinBeforeDrawing()
    {
        Font.AddImporters();
        Pointers.Join();
        TextInput.Join();
        Frame.Join(FrameMoment.Layout, static _ =>
        {
            foreach (var canvas in Running<Canvas>.All)
                canvas.Place();
        });
        Gui.Join();
        LayoutPass.Join();
        Frame.Join(FrameMoment.Drawing, static _ => UpdateSheets());
    }

    public static void JoinAfterDrawing()
    {
        CanvasMaterials.Start();
        GlyphAtlas.Start();
        Frame.Join(FrameMoment.Drawing, static _ => DrawOverScreen());
    }

    public static void Stop() => GlyphAtlas.Stop();

    static void UpdateSheets()
    {
        // Taken before the update, since a changed version means that quads already built may
        // point at glyph places that no longer hold.
        var version = GlyphAtlas.Version;
        UpdateAll();
        if (version != GlyphAtlas.Version)
        {
            // it was full and began anew
            foreach (var text in Running<Text>.All)
                text.Redraw();
            UpdateAll();
        }
        GlyphAtlas.Send();
    }

    static void UpdateAll()
    {
        foreach (var canvas in Running<Canvas>.All)
            canvas.Update();
        foreach (var text in Running<WorldText>.All)
            text.Update();
    }

    static void DrawOverScreen()
    {
        Sorted.Clear();
        foreach (var canvas in Running<Canvas>.All)
            if (canvas.Root.IsOnScreen)
                Sorted.Add(canvas);
        if (Sorted.Count == 0 || !Card.IsThere)
            return;
        Targets.Use(Screen.Picture);
        // Colours stay, so what was drawn before shows beneath; old depths go, or they could hide
        // the canvases.
        Targets.Clear(default, colorToo: false, depthToo: true);
        // Maps screen units to -1 to 1: at a width of 750, x = 0 becomes -1 and x = 750 becomes 1.
        var points =
            Matrix4x4.CreateTranslation(-Screen.Width / 2, -Screen.Height / 2, 0)
            * Matrix4x4.CreateScale(2 / Screen.Width, 2 / Screen.Height, 1 / Depth);
        Sorted.Sort(CanvasOrder.Compare);
        foreach (var canvas in Sorted)
            canvas.Sheet?.Draw(points);
    }
}
