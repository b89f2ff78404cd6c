using Figures;
using SkiaSharp;

namespace Pictures;

/// <summary>Wide pictures of who is met where: performers on their stage, and the one to whom the robot sets out.</summary>
static class Playbill
{
    const int Width = 534,
        Height = 300,
        LowHeight = 240,
        ThingSize = 170;

    /// <summary>How far down the upright picture of a place the middle of the wide one lies: from the knees up, people fill it.</summary>
    const float Middle = .52f;

    /// <summary>The colours of the rays on the stage's round screen.</summary>
    const uint LightRay = 0x5648B8,
        DarkRay = 0x4A3DA6;

    static readonly string[] s_Poses = ["hello", "cheer", "open", "wave", "heart", "sing", "signal", "laugh"];

    /// <summary>The robot lifts a hand.</summary>
    static readonly Pose s_Greeting = new()
    {
        LeftArm = Arm.Down,
        RightArm = new(new(.8f, .5f, .1f), new(.3f, 1, .1f)),
    };

    /// <summary>A live's poster: those who are in it, and the thing that it is about. Without anybody the stage is dark.</summary>
    public static byte[] Live(int id, int[] cast, Part[]? thing, uint colour)
    {
        var place = new Diorama(Hour.Evening);
        Indoors.Stage(place, 1.55f, paint => paint.Colour switch
            {
                LightRay => paint with { Colour = colour },
                DarkRay => paint with { Colour = Kit.Deep(colour) },
                _ => paint,
            });
        // Whom nobody has drawn yet isn't on it.
        cast = Array.FindAll(cast, Cast.Looks.ContainsKey);
        // One or two leave room for the thing; more fill the stage.
        var isFew = cast.Length < 3;
        var (size, apart) = cast.Length switch
        {
            < 3 => (2.1f, 14f),
            3 => (2, 11.5f),
            < 6 => (1.75f, 7.2f),
            _ => (1.5f, 4.5f),
        };
        foreach (var (i, performer) in cast.Index())
        {
            var aside = i - (cast.Length - 1) / 2f;
            place.Person(
                performer,
                s_Poses[(id + i) % s_Poses.Length],
                i % 2 == 0 ? "Joy" : "Smile",
                aside * apart - (isFew ? 5 : 0),
                -64 - 7 * (i % 2),
                -aside * 5,
                size,
                // Of many every other one stands behind, on something.
                cast.Length > 3
                    ? i % 2 * 5
                    : 0
            );
        }
        return Cut(place, Height, isFew ? thing : null);
    }

    /// <summary>The performer who waits at a place of the story, and the robot that has come.</summary>
    public static byte[] Meeting(string word, string hour, int performer)
    {
        var place = StoryPlaces.Build(word, hour);
        return Cut(
            place.Robot(s_Greeting, -7, -64, 14, 2).Person(performer, "hello", "Smile", 7, -66, -8, 1.85f),
            LowHeight
        );
    }

    static byte[] Cut(Diorama place, int height, Part[]? thing = null)
    {
        int high = Diorama.Width * height / Width,
            top = (int)(Diorama.Height * Middle) - high / 2;
        using var whole = place.Draw(top, top + high);
        using var picture = new SKBitmap(Width, height);
        using var canvas = new SKCanvas(picture);
        var smooth = new SKSamplingOptions(SKCubicResampler.Mitchell);
        canvas.DrawBitmap(whole, SKRect.Create(0, top, whole.Width, high), SKRect.Create(Width, height), smooth);
        if (thing is not null)
        {
            using var photo = Photo.Take(thing, ThingSize);
            canvas.DrawBitmap(photo, Width - ThingSize - 12, height - ThingSize - 8, smooth);
        }
        return Photo.Png(picture);
    }
}
