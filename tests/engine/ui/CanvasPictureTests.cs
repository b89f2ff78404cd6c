/*
 * Draws canvases through a Studio and compares single points of the picture with expected colors.
 * Add places plain images, the tests change order, masks, text or visibility, and ColorAt reads a
 * point given as fractions of the screen, the middle where none is given. Since only the picture
 * is judged, a shape must really cover the point that is read. Groups of images overlap on
 * purpose, so that the color tells which one won.
 */
using Tests.Engine.Drawing;

namespace Tests.Engine.Ui;

/// <summary>What canvases draw, read back from the screen.</summary>
[Collection("engine")]
public sealed class CanvasPictureTests : IDisposable
{
    static readonly Color Red = new(1, 0, 0),
        Green = new(0, 1, 0),
        Blue = new(0, 0, 1);

    readonly Studio studio = new(150, 300);
    readonly Canvas canvas = new SceneObject("Canvas", null, withBox: true).Add<Canvas>();

    public void Dispose() => studio.Dispose();

    /// <summary>Places count from the middle of a canvas of 667 by 1334.</summary>
    static Image Add(SceneObject parent, Color color, float x, float y, float width, float height)
    {
        var image = new SceneObject("Image", parent).Add<Image>();
        image.Color = color;
        image.Box.Anchored = new(x, y);
        image.Box.Size = new(width, height);
        return image;
    }

    [Fact]
    public void Later_ones_lie_in_front_and_groups_fade_what_is_below_them()
    {
        Image back = Add(canvas.Object, Red, 0, 0, 667, 1334),
            front = Add(canvas.Object, Green, 0, 0, 300, 300);
        Studio.AssertNear(Red, studio.ColorAt(.1f, .1f));
        Studio.AssertNear(Green, studio.ColorAt());

        front.Object.Add<CanvasGroup>().Alpha = .5f;
        // Half of the green over the red behind it gives (.5, .5, 0).
        Studio.AssertNear(new(.5f, .5f, 0), studio.ColorAt(), .01f);

        // Of two children, index 1 is the last, so the red image moves in front and covers the
        // faded green one.
        back.Object.Order = 1;
        Studio.AssertNear(Red, studio.ColorAt());
        back.Object.ActiveSelf = false;
        // The green image is still active, so black shows that switching off the canvas is enough
        // to hide it.
        canvas.Enabled = false;
        Studio.AssertNear(Color.Black, studio.ColorAt());
    }

    /// <summary>
    /// Hides a text, draws enough others to disturb the stored glyphs, then shows the first again,
    /// which must not draw from stale places.
    /// </summary>
    [Fact]
    public void A_text_that_was_hidden_while_the_glyphs_moved_shows_again()
    {
        Text Write(string value)
        {
            var text = new SceneObject("Text", canvas.Object, withBox: true).Add<Text>();
            text.Value = value;
            text.Size = 600;
            text.Align = TextAlign.Middle;
            text.Color = Red;
            return text;
        }
        var text = Write("■");
        Studio.AssertNear(Red, studio.ColorAt());

        text.Object.ActiveSelf = false;
        // 400 different characters at size 600, counted up from one code point, so no glyph can be
        // shared among them.
        var many = Write(string.Concat(Enumerable.Range(0, 400).Select(i => (char)('一' + i))));
        // The color doesn't matter here; the reading stands for a frame in which the many
        // characters are on the canvas.
        studio.ColorAt();
        many.Object.ActiveSelf = false;
        text.Object.ActiveSelf = true;
        Studio.AssertNear(Red, studio.ColorAt());
    }

    [Fact]
    public void A_letter_higher_than_any_texture_shows_and_takes_no_other_away()
    {
        // The huge letter comes first, so the ordinary one afterwards also shows that later text
        // still works.
        foreach (var size in (float[])[200_000, 600])
        {
            var text = new SceneObject("Text", canvas.Object, withBox: true).Add<Text>();
            text.Value = "■";
            text.Size = size;
            text.Align = TextAlign.Middle;
            text.Color = Red;
            Studio.AssertNear(Red, studio.ColorAt());
            // Hidden before the next round, or the first text could supply the red that the second
            // is meant to show.
            text.Object.ActiveSelf = false;
        }
    }

    /// <summary>
    /// Feeds negative, zero, endless and undefined sizes in by tag and by property. Only the
    /// ordinary red letter is checked, which must survive all of them.
    /// </summary>
    [Fact]
    public void No_size_takes_the_letters_of_other_texts_away()
    {
        Text Write(string value, float size)
        {
            var text = new SceneObject("Text", canvas.Object, withBox: true).Add<Text>();
            text.Value = value;
            text.Size = size;
            text.ReadsTags = true;
            text.Align = TextAlign.Middle;
            text.Color = Red;
            return text;
        }
        Write("■", 600);
        // A different letter for each size keeps the requests apart. 1e39 is beyond the largest
        // float, about 3.4e38.
        Write("<size=-2e4>あ<size=-1e4>い<size=-5e3>う<size=0>え<size=NaN>お<size=1e39>か", 20);
        foreach (var size in (float[])[-20_000, -10_000, -5_000, 0, float.NaN, float.PositiveInfinity])
            Write("あ", size).Wraps = false;
        Studio.AssertNear(Red, studio.ColorAt());
        // Read twice, so that the letter must also last into a later reading.
        Studio.AssertNear(Red, studio.ColorAt());
    }

    [Fact]
    public void Masks_cut_what_is_below_them()
    {
        // Both masks span -100 to 100 around their middle and their children 0 to 200, so the
        // halves tell mask and child apart.
        Image box = Add(canvas.Object, Blue, 0, 300, 200, 200),
            shape = Add(canvas.Object, Blue, 0, -300, 200, 200);
        box.Object.Add<BoxMask>();
        shape.Object.Add<Mask>();
        Add(box.Object, Red, 100, 0, 200, 600);
        Add(shape.Object, Green, 100, 0, 200, 600);

        // Canvas units turned into fractions of the screen: 50 right of the middle is .5 + 50 /
        // 667, about .575. At 120 the child still reaches but the mask has ended at 100.
        float above = .5f + 300 / 1334f,
            below = .5f - 300 / 1334f,
            right = .5f + 50 / 667f,
            left = .5f - 50 / 667f,
            outside = .5f + 120 / 667f;
        Studio.AssertNear(Red, studio.ColorAt(right, above));
        Studio.AssertNear(Blue, studio.ColorAt(left, above));
        Studio.AssertNear(Color.Black, studio.ColorAt(outside, above));
        Studio.AssertNear(Green, studio.ColorAt(right, below));
        // the mask itself doesn't show unless asked to
        Studio.AssertNear(Color.Black, studio.ColorAt(left, below));
        Studio.AssertNear(Color.Black, studio.ColorAt(outside, below));
    }

    [Fact]
    public void A_mask_inside_a_mask_cuts_further()
    {
        // Measured from the middle, outer covers -100 to 100, inner 0 to 200 and the green child
        // -200 to 400. Only 0 to 100 lies in both masks, so of the points at -50, 50 and 150 just
        // the second is green.
        Image outer = Add(canvas.Object, Blue, 0, 0, 200, 200),
            inner = Add(outer.Object, Blue, 100, 0, 200, 200);
        outer.Object.Add<Mask>();
        inner.Object.Add<Mask>();
        Add(inner.Object, Green, 0, 0, 600, 600);
        float onlyOuter = .5f - 50 / 667f,
            both = .5f + 50 / 667f,
            onlyInner = .5f + 150 / 667f;
        Studio.AssertNear(Color.Black, studio.ColorAt(onlyOuter));
        Studio.AssertNear(Green, studio.ColorAt(both));
        Studio.AssertNear(Color.Black, studio.ColorAt(onlyInner));
    }

    [Fact]
    public void Things_join_and_leave_one_another_in_their_order()
    {
        // the pictures could be drawn together, were there nothing between them
        var white = Texture.Create(1, 1);
        // A single opaque white pixel, so the picture shows its Color unchanged.
        white.WritePixels([255, 255, 255, 255]);
        Add(canvas.Object, Red, 0, 0, 100, 100);
        var between = new SceneObject("Picture", canvas.Object).Add<Picture>();
        between.Texture = white;
        between.Color = Green;
        between.Box.Anchored = new(200, 0);
        var last = Add(canvas.Object, Blue, -200, 0, 100, 100);
        // Drawn once while the three lie apart; the moves that follow must then undo any joining
        // of red and blue.
        studio.Step();

        between.Box.Anchored = default;
        Studio.AssertNear(Green, studio.ColorAt());
        // Blue comes after the green picture, so it must cover it, which fails if it is still
        // drawn together with the red one.
        last.Box.Anchored = default;
        Studio.AssertNear(Blue, studio.ColorAt());
        last.Box.Anchored = new(200, 0);
        between.Box.Anchored = new(-200, 0);
        Studio.AssertNear(Red, studio.ColorAt());
    }

    [Fact]
    public void A_changed_text_and_a_larger_window_of_characters_show()
    {
        var text = new SceneObject("Text", canvas.Object).Add<Text>();
        text.Box.Size = new(667, 600);
        text.Size = 500;
        text.Align = TextAlign.Middle;
        // A full-width space has no ink, so the picture stays black until the value changes to a
        // filled square.
        text.Value = "　";
        Studio.AssertNear(Color.Black, studio.ColorAt());
        text.Value = "■";
        Studio.AssertNear(Color.White, studio.ColorAt());
        text.VisibleCharacters = 0;
        Studio.AssertNear(Color.Black, studio.ColorAt());
    }
}
