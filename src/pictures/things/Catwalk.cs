using SkiaSharp;

namespace Pictures.Things;

/// Performers in what they can wear, for the lists in which it is chosen.
static class Catwalk
{
    const float Away = 30;

    /// Hair is seen from nearer.
    public static byte[] Picture(int performer, int[] costumes, int size)
    {
        var isHair = Array.TrueForAll(costumes, Costumes.IsHair);
        using var whole = Scene(performer, costumes, isHair).Draw();
        using var picture = new SKBitmap(size, size);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawBitmap(
            whole,
            SKRect.Create(0, (Diorama.Height - Diorama.Width) / 2f, Diorama.Width, Diorama.Width),
            SKRect.Create(size, size),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        return Photo.Png(picture);
    }

    static Diorama Scene(int performer, int[] costumes, bool isHair)
    {
        var scene = new Diorama(Hour.Day)
        {
            IsCutOut = true,
            Shadows = 40,
            Horizon = .5f,
            Eye = isHair ? 9.8f : 6.1f,
            Lens = isHair ? 5.6f : 2.55f,
            Haze = (900, 1000, 0),
        };
        return scene.Person(
            Costumes.Dressed(performer, costumes),
            Catalogue.Find("hello")!.Keys[0].Pose,
            "Smile",
            Figurines.Placed(0, 0, -Away, 18, 1)
        );
    }
}
