using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>Performers from the shoulders up, as their figures are, in each mood.</summary>
static class Faces
{
    /// <summary>Enlarges the performers' figures, which are small, to the size of other drawings.</summary>
    const float Scale = 2.6f;

    const string OpenMouth = "LipSync_A";

    /// <summary>From reserved to fond: what the pieces of a face do (the first shape that a piece knows counts), and what floats beside the head.</summary>
    static readonly (string[] Shapes, Part[] Sign)[] Moods =
    [
        ([], Row(3, i => Ball(Ink, .055f, .16f * i))),
        (["Surprise"], [Rod(Red, .05f, .1f, -.02f, 0, .16f, .22f, 0), Ball(Red, .06f, .08f, -.17f)]),
        (["Sad"], [Egg(Blue, .09f, .11f, .08f), Cone(Blue, .08f, .01f, .09f, 0, .12f)]),
        (
            ["Angry"],
            [
                Line(Red, .035f, (0, .2f, 0), (.08f, .08f, 0), (.2f, .05f, 0)),
                Line(Red, .035f, (0, -.2f, 0), (.08f, -.08f, 0), (.2f, -.05f, 0)),
            ]
        ),
        (["Smile"], []),
        (["Blink_L", "Smile"], [Star(Yellow, .19f, .05f)]),
        (
            ["Joy"],
            [
                Ball(Violet, .08f, 0, -.12f),
                Rod(Violet, .028f, .07f, -.1f, 0, .07f, .2f, 0),
                Rod(Violet, .035f, .07f, .2f, 0, .2f, .12f, 0),
            ]
        ),
        (["Joy"], [Heart(Red, .17f, .05f), Heart(Pink, .11f, .04f, .2f, .24f)]),
    ];

    public const int Sorry = 3,
        Smiling = 5,
        Delighted = 7;

    /// <summary>Moods are counted from 1.</summary>
    public static Part[]? Of(int id, int mood = Smiling) =>
        Cast.Looks.TryGetValue(id, out var look) && mood >= 1 && mood <= Moods.Length ? Of(look, mood) : null;

    /// <summary>`light` is the colour of what somebody of the audience holds up.</summary>
    public static Part[] Of(Look look, int mood = Smiling, uint? light = null)
    {
        var (shapes, sign) = Moods[mood - 1];
        return
        [
            .. Bust(look, piece => Array.Find(shapes, piece.Shapes.ContainsKey), light),
            .. sign.Turn(x: -13, y: -20).At(.34f, .82f, .8f),
        ];
    }

    /// <summary>A face in the middle of a word, or between two: the feeling stays in eyes and brows.</summary>
    public static Part[] Speaking(int id, string feeling, bool isOpen) =>
        Bust(Cast.Looks[id], piece => !piece.Shapes.ContainsKey(OpenMouth) ? feeling
            : isOpen ? OpenMouth
            : feeling is "Joy" or "Smile" ? ""
            : feeling);

    /// <summary>A head and its shoulders, with the shape that each piece of the face takes, if it knows it.</summary>
    static Part[] Bust(Look look, Func<Sticker, string?> choose, uint? light = null)
    {
        Part[] bust =
        [
            new(Face.Head, new Paint(look.Skin, .12f)),
            .. Face.Pieces(look).Select(piece => Laid(piece, choose(piece) ?? "")).OfType<Part>(),
            .. look.Hair,
            .. Shoulders(look, light),
        ];
        return bust.At(0, -1.1f).Sized(Scale).Turn(x: -13, y: -20);
    }

    static Part? Laid(Sticker piece, string shape)
    {
        var outline = piece.Shapes.GetValueOrDefault(shape, piece.Rest);
        if (outline.Up + outline.Down < .001f)
            return null;
        var colour = piece.Rim is { } rim ? piece.Paint.Towards(rim, .6f) : piece.Paint;
        return new(
            Outlines.On(
                Face.Head,
                [.. Edge(outline, 1, 0, 12), .. Edge(outline, -1, 1, 11).Reverse()],
                .0012f * piece.Layer
            ),
            colour
        );
    }

    /// <summary>Points along an edge of an outline, numbered from the left corner (0) to the right one (12).</summary>
    static IEnumerable<Vector2> Edge(Outline outline, float v, int from, int to) =>
        Enumerable.Range(from, to - from + 1).Select(i => outline.At(i / 6f - 1, v));

    /// <summary>In the colours of the first outfit, with the arms down, but for one that holds up a light.</summary>
    static Part[] Shoulders(Look look, uint? light)
    {
        uint cloth = look.Outfits[0][0].Paint.Colour,
            trim = look.Outfits[0].First(part => part.Paint.Colour != cloth).Paint.Colour;
        return
        [
            Rod(look.Skin, .038f, 0, .88f, 0, 0, .99f, 0),
            Cone(cloth, .080f, .098f, .085f, 0, .820f),
            Egg(cloth, .118f, .045f, .072f, 0, .887f),
            .. Row(2, i => Egg(trim, .046f, .030f, .020f, (i * 2 - 1) * .046f, .885f, .092f)),
            Ball(trim, .021f, 0, .885f, .102f),
            Rod(cloth, .046f, -.125f, .870f, 0, -.185f, .750f, .01f),
            .. light is { } colour
                ?
                [
                    Rod(cloth, .046f, .125f, .870f, 0, .290f, .900f, .12f),
                    Ball(look.Skin, .048f, .315f, .935f, .13f),
                    Rod(colour, .022f, .315f, .960f, .13f, .335f, 1.24f, .12f).Glowing(2),
                ]
                : (Part[])[Rod(cloth, .046f, .125f, .870f, 0, .185f, .750f, .01f)],
        ];
    }
}
