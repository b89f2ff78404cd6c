using SkiaSharp;

namespace Pictures.Things;

/// <summary>Performers in what they can wear, for the lists in which it is chosen, and as they greet the player.</summary>
static class Catwalk
{
    public const int Size = 300,
        LargeSize = 600;

    const float Away = 30;

    /// <summary>How much of the large picture a small one shows: all but the feet.</summary>
    const int Near = 228;

    /// <summary>A performer with hair and body of these numbers, and accessories for the head. Hair alone is seen from nearer.</summary>
    public static byte[] Picture(int performer, int[] costumes, int[] hats)
    {
        var isHair = Array.TrueForAll(costumes, Costumes.IsHair);
        using var whole = Before(isHair ? 9.6f : 6.7f, isHair ? 5 : 2.3f)
            .Person(
                Dressed(performer, costumes, hats),
                Catalogue.Find("hello")!.Keys[0].Pose,
                "Smile",
                Figurines.Placed(0, 0, -Away, 18, 1)
            )
            .Draw();
        return Crop(whole, Middle, Size);
    }

    /// <summary>From the waist up, large enough to stand on a screen.</summary>
    public static byte[] Waving(int performer) => Large(performer, "hello", 0, "Smile", 9, 3.6f);

    /// <summary>Whole, with the arms up.</summary>
    public static byte[] Cheering(int performer) => Large(performer, "cheer", 1, "Joy", 7.4f, 2.5f);

    static byte[] Large(int performer, string gesture, int moment, string mood, float eye, float lens)
    {
        using var whole = Before(eye, lens)
            .Person(
                Performer.Shapes(performer, Cast.Looks[performer]).Take(3),
                Catalogue.Find(gesture)!.Keys[moment].Pose,
                mood,
                Figurines.Placed(0, 0, -Away, 18, 1)
            )
            .Draw();
        return Crop(whole, Middle, LargeSize);
    }

    static SKRect Middle => SKRect.Create(0, (Diorama.Height - Diorama.Width) / 2f, Diorama.Width, Diorama.Width);

    /// <summary>An empty place, seen from this height through a lens of this length.</summary>
    static Diorama Before(float eye, float lens) =>
        new(Hour.Day)
        {
            IsCutOut = true,
            Shadows = 40,
            Haze = (900, 1000, 0),
            Horizon = .5f,
            Eye = eye,
            Lens = lens,
        };

    /// <summary>The large picture made small for a list.</summary>
    public static byte[] Small(byte[] large, int[] costumes, int size)
    {
        using var picture = SKBitmap.Decode(large);
        var part = Array.TrueForAll(costumes, Costumes.IsHair)
            ? SKRect.Create(Size, Size)
            : SKRect.Create((Size - Near) / 2f, 4, Near, Near);
        return Crop(picture, part, size);
    }

    static byte[] Crop(SKBitmap whole, SKRect part, int size)
    {
        using var picture = new SKBitmap(size, size);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawBitmap(
            whole,
            part,
            SKRect.Create(size, size),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        return Photo.Png(picture);
    }

    static IEnumerable<Model> Dressed(int performer, int[] costumes, int[] hats)
    {
        var models = Costumes.Dressed(performer, costumes).ToList();
        foreach (var model in models)
            model.Meshes.RemoveAll(pair =>
                hats.Any(Fitting.IsHat) && pair.Name.EndsWith("hair_top", StringComparison.Ordinal)
                || hats.Any(Fitting.IsHood) && pair.Name.StartsWith("mdl_hair", StringComparison.Ordinal)
            );
        return [.. models, .. hats.Select(Hat)];
    }

    static Model Hat(int id)
    {
        var mesh = Fitting.Build(id);
        for (var i = 0; i < mesh.Points.Count; i++)
        {
            mesh.Points[i] += Performer.Skeleton["acc_head"].Place;
            mesh.Weights[i] = new Weights([("acc_head", 1)]);
        }
        return new Model("", Performer.Skeleton).With("hat", mesh);
    }
}
