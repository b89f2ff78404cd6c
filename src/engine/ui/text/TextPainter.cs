/*
 * Turns placed letters into textured quads in two steps that must run in order on the same text.
 * AddLetters writes a quad for each shown letter and records its glyph, while pictures among the
 * letters are only noted. Finish then reads the quads back, wherever they have been moved since,
 * lays shadow and outline quads under them, and gives each picture a piece of its own. The
 * recorded lists carry state from one step to the other, so quad n has to stay the quad of glyph
 * n.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns the letters of a text into quads. What vertex effects do to a letter, its outline and shadow do too.</summary>
internal sealed class TextPainter
{
    /// <summary>The glyphs in the order of their quads.</summary>
    readonly List<Glyph> glyphs = [];
    /// <summary>
    /// Finish's copy of the letter quads, four vertices each, held while the list they came from is
    /// refilled.
    /// </summary>
    readonly List<UiVertex> letters = [];
    /// <summary>
    /// Runs parallel to `sprites`: the same index is the same picture.
    /// </summary>
    readonly List<Rect> pictures = [];
    readonly List<(Sprite Sprite, Color Color)> sprites = [];

    public void AddLetters(Text text, VertexList into)
    {
        glyphs.Clear();
        pictures.Clear();
        sprites.Clear();
        var lines = text.Lines;
        var own = text.Transform is Box box ? box.Rect : default;
        var corner = new Vector2(own.X, own.Top);
        var pixels = text.PixelsPerUnit;
        var shown = 0;
        foreach (var line in lines.Lines)
            for (var i = line.Start; i < line.End; i++)
            {
                var letter = lines.Letters[i];
                if (!letter.IsDrawn)
                    continue;
                // Counts letters and pictures over all lines but not spaces or line breaks, as
                // `CountDrawn` does; a limit of 0 shows nothing.
                if (shown++ >= text.VisibleCharacters)
                    return;
                var look = lines.Looks[letter.Look];
                if (look.Sprite is not null)
                {
                    // Without a colour of its own a picture keeps its sprite's colours, but still
                    // fades with the text.
                    sprites.Add((look.Sprite, (look.Color ?? Color.White).WithAlpha(look.ColorIn(text.ShownColor).A)));
                    // Letter places count downwards and the box upwards, so y is subtracted. At
                    // size 20 the lower edge lies 2.8 below the baseline.
                    pictures.Add(
                        new Rect(
                            corner.X + letter.Place.X,
                            corner.Y - letter.Place.Y - look.Size * TextLines.Descent,
                            letter.Width,
                            look.Size
                        )
                    );
                    continue;
                }
                // Rounds the pen to whole pixels: at 2 pixels per unit, 10.3 becomes 20.6, then
                // 21, and is drawn at 10.5.
                var pen = new Vector2(MathF.Round(letter.Place.X * pixels), -MathF.Round(letter.Place.Y * pixels));
                var glyph = new Glyph(
                    FontFace.Of(text.Font, look.Weight),
                    letter.Sign,
                    look.Size * pixels,
                    look.Italic
                );
                var picture = GlyphAtlas.Find(glyph.Face, glyph.Sign, glyph.Pixels, 0, glyph.Slanted);
                glyphs.Add(glyph);
                AddLetter(into, picture, corner, pen, pixels, look.ColorIn(text.ShownColor), text.Gradient);
            }
    }

    static void AddLetter(
        VertexList into,
        in GlyphPicture picture,
        Vector2 corner,
        Vector2 pen,
        float pixels,
        Color color,
        ColorGradient? gradient
    )
    {
        var place = picture.Place;
        into.AddRect(
            new Rect(
                corner.X + (pen.X + place.X) / pixels,
                corner.Y + (pen.Y + place.Y) / pixels,
                place.Width / pixels,
                place.Height / pixels
            ),
            picture.Uv,
            color
        );
        if (gradient is null)
            return;
        var last = into.Count;
        // The two upper corners get the gradient's start and the two lower ones its end, so it
        // runs anew over each letter.
        into[last - 3].Color = into[last - 2].Color = color * gradient.At(0);
        into[last - 4].Color = into[last - 1].Color = color * gradient.At(1);
    }

    /// <summary>Puts shadows and outlines under all letters, and pictures into pieces of their own.</summary>
    public void Finish(Text text, List<Piece> pieces)
    {
        var vertices = pieces[0].Vertices;
        bool hasOutline = text.OutlineWidth > 0 && text.OutlineColor.A > 0,
            hasShadow = text.ShadowColor.A > 0;
        if (hasOutline || hasShadow)
        {
            // Quads are drawn in list order, so the letters are taken out and put back last, above
            // shadow and outline.
            letters.Clear();
            letters.AddRange(vertices.All);
            vertices.Cut();
            // Glyph pictures are measured in pixels, so the width is too. The shadow uses it as
            // well and is as wide as the outlined letter.
            var outline = hasOutline ? text.OutlineWidth * text.PixelsPerUnit : 0;
            if (hasShadow)
                AddBehind(vertices, outline, text.ShadowColor, text.ShadowOffset);
            if (hasOutline)
                AddBehind(vertices, outline, text.OutlineColor, default);
            for (var i = 0; i < letters.Count; i += 4)
                vertices.AddQuad(letters[i], letters[i + 1], letters[i + 2], letters[i + 3]);
        }
        FinishPictures(text, pieces);
    }

    void AddBehind(VertexList into, float outline, Color color, Vector2 offset)
    {
        // Quads beyond the recorded glyphs get nothing behind them.
        for (var i = 0; i < letters.Count && i / 4 < glyphs.Count; i += 4)
        {
            var glyph = glyphs[i / 4];
            var face = GlyphAtlas.Find(glyph.Face, glyph.Sign, glyph.Pixels, 0, glyph.Slanted);
            // A glyph without width has nothing to draw, and would divide by zero below.
            if (face.Place.Width == 0)
                continue;
            var grown =
                outline > 0 ? GlyphAtlas.Find(glyph.Face, glyph.Sign, glyph.Pixels, outline, glyph.Slanted) : face;
            // wherever an effect has moved the letter's corners
            Vector3 origin = letters[i].Position,
                across = letters[i + 3].Position - origin,
                up = letters[i + 1].Position - origin;
            // Edges as shares of the letter's own box: with a face from 1 to 11 and a grown one
            // from -1 to 13, left is -0.2 and right 1.2. Without an outline they are 0 and 1.
            float left = (grown.Place.X - face.Place.X) / face.Place.Width,
                right = (grown.Place.Right - face.Place.X) / face.Place.Width;
            float low = (grown.Place.Y - face.Place.Y) / face.Place.Height,
                high = (grown.Place.Top - face.Place.Y) / face.Place.Height;
            // Follows the letter's alpha, so that a faded letter's shadow fades with it.
            var tint = color.WithAlpha(color.A * letters[i].Color.A);
            into.AddQuad(
                Corner(left, low, grown.Uv.X, grown.Uv.Y),
                Corner(left, high, grown.Uv.X, grown.Uv.Top),
                Corner(right, high, grown.Uv.Right, grown.Uv.Top),
                Corner(right, low, grown.Uv.Right, grown.Uv.Y)
            );

            // Measures along the letter's own edges, so a turned or stretched letter takes its
            // outline along. The offset is added afterwards and does not turn with it.
            UiVertex Corner(float x, float y, float u, float v) =>
                new()
                {
                    Position = origin + across * x + up * y + new Vector3(offset, 0),
                    Uv = new Vector2(u, v),
                    Color = tint,
                };
        }
    }

    void FinishPictures(Text text, List<Piece> pieces)
    {
        // Piece 0 holds the letters and piece i + 1 picture i; those left from a time with more
        // pictures go.
        if (pieces.Count > sprites.Count + 1)
            pieces.RemoveRange(sprites.Count + 1, pieces.Count - sprites.Count - 1);
        for (var i = 0; i < sprites.Count; i++)
        {
            if (pieces.Count < i + 2)
                pieces.Add(new Piece(text));
            var piece = pieces[i + 1];
            var shape = new SpriteShape(sprites[i].Sprite);
            piece.Texture = sprites[i].Sprite.Texture;
            piece.Vertices.Cut();
            piece.Vertices.AddRect(shape.Whole(pictures[i]), shape.Uv, sprites[i].Color);
        }
    }

    readonly record struct Glyph(FontFace Face, int Sign, float Pixels, bool Slanted);
}
