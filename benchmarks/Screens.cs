/*
 * Measures a canvas full of texts and images when it is empty, still, changed in one place and
 * moved as a whole, and separately how long a frame takes when it brings many new characters. Run
 * goes through the same steps on a bare stage and on an off-screen one, so the two sets of lines
 * can be compared. Fill builds the grid and returns its texts, which the measured actions then
 * change.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Benchmarks;

/// <summary>A screen of 250 texts and 250 images with slices.</summary>
static class Screens
{
    const int Columns = 10,
        Rows = 25;

    /// <summary>The engine's own work first; then with the card, whose driver works on the main thread too where there is only software.</summary>
    public static void Run()
    {
        Run(EngineMode.Bare);
        Run(EngineMode.OffScreen);
    }

    static void Run(EngineMode mode)
    {
        using var stage = new Stage(mode);
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Clears = ClearKind.Color;
        // Taken before Fill, as the base that the later results stand on.
        stage.Measure($"{mode}: an empty screen");
        var texts = Fill(new SceneObject("screen", null, withBox: true).Add<Canvas>());
        stage.Measure("500 texts and images that stand still (at most 0.3)");
        var number = 0;
        Stage.Measure("one of them changes", () =>
        {
            // The index is read before number goes up, so step 0 writes the first value to text 0
            // and step 1 the second value to text 1.
            texts[number % texts.Count].Value = (number++ % 2 == 0) ? "ミカン 123" : "ルリ 4567";
            stage.Host.Step();
        });
        Stage.Measure("all of them move", () =>
        {
            // The parent of a text is the object that holds all 500, so a single change moves
            // everything. The offset runs from 0 to 49 and starts again.
            texts[0].Box.Parent!.Anchored = new Vector2(0, number++ % 50);
            stage.Host.Step();
        });
    }

    /// <summary>A page of Japanese that has never been shown: 1,000 different characters in one frame.</summary>
    public static void NewCharacters()
    {
        using var stage = new Stage(EngineMode.OffScreen);
        new SceneObject("camera").Add<Camera>();
        var canvas = new SceneObject("screen", null, withBox: true).Add<Canvas>();
        var text = new SceneObject("text", canvas.Object).Add<Text>();
        text.Box.Size = new Vector2(750, 1334);
        text.Size = 28;
        // One character and one frame first, so that setting up the canvas and the text isn't
        // counted for the first page.
        text.Value = "あ";
        stage.Host.Step();
        var face = FontFace.Of(null, 700);
        // Only signs that the face has a glyph for are taken, in order and each once, so no page
        // repeats a character of an earlier one.
        foreach (
            var page in Enumerable.Range(0x4E00, 0x5000).Where(sign => face.GlyphOf(sign) != 0).Chunk(1000).Take(4)
        )
        {
            text.Value = string.Concat(page.Select(sign => (char)sign));
            // Joining the string and assigning it lie before the clock starts; only the frame is
            // measured.
            var start = Stopwatch.GetTimestamp();
            stage.Host.Step();
            Console.WriteLine($"1,000 new characters: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms");
        }
    }

    static List<Text> Fill(Canvas canvas)
    {
        var root = new SceneObject("all", canvas.Object);
        List<Text> texts = [];
        var texture = Texture.Create(32, 32);
        texture.WritePixels([.. Enumerable.Repeat((byte)200, 32 * 32 * 4)]);
        // A border of 8 on each side leaves a middle of 16 by 16, and the image is larger than the
        // texture, so the slices have to be stretched.
        var sprite = Sprite.Create(texture, new Rect(0, 0, 32, 32), new Vector2(0.5f), border: new Insets(8, 8, 8, 8));
        for (var i = 0; i < Columns * Rows; i++)
        {
            // The column and row are whole numbers before the halves are taken off. Image 0 is at
            // (-370, -625) and image 11, in column 1 and row 1, at (-296, -575). Cells of 74 by 50
            // leave a gap of 4 between images.
            var at = new Vector2((i % Columns - Columns / 2f) * 74, (i / Columns - Rows / 2f) * 50);
            var image = new SceneObject("image", root).Add<Image>();
            image.Sprite = sprite;
            image.Box.Size = new Vector2(70, 46);
            image.Box.Anchored = at;
            var text = new SceneObject("text", root).Add<Text>();
            (text.Value, text.Size, text.Color, text.Box.Size, text.Box.Anchored) = (
                $"はる {i}",
                16,
                Color.Black,
                new Vector2(70, 46),
                at
            );
            texts.Add(text);
        }
        return texts;
    }
}
