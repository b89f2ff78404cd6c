using SkiaSharp;

namespace Pictures.Things;

/// Performers in what they can wear, for the lists in which it is chosen.
static class Catwalk
{
    public const int Size = 300;

    const float Away = 30,
        Pressed = .9f;

    /// With hair and body of these numbers, and accessories for the head. Hair alone is seen from nearer.
    public static byte[] Picture(int performer, int[] costumes, int[] hats)
    {
        var isHair = Array.TrueForAll(costumes, Costumes.IsHair);
        var scene = new Diorama(Hour.Day)
        {
            IsCutOut = true,
            Shadows = 40,
            Haze = (900, 1000, 0),
            Horizon = .5f,
            Eye = isHair ? 9.6f : 6.7f,
            Lens = isHair ? 5 : 2.3f,
        };
        using var whole = scene
            .Person(
                Dressed(performer, costumes, hats),
                Catalogue.Find("hello")!.Keys[0].Pose,
                "Smile",
                Figurines.Placed(0, 0, -Away, 18, 1)
            )
            .Draw();
        using var picture = new SKBitmap(Size, Size);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawBitmap(
            whole,
            SKRect.Create(0, (Diorama.Height - Diorama.Width) / 2f, Diorama.Width, Diorama.Width),
            SKRect.Create(Size, Size),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        return Photo.Png(picture);
    }

    static IEnumerable<Model> Dressed(int performer, int[] costumes, int[] hats)
    {
        var models = Costumes.Dressed(performer, costumes).ToList();
        if (hats.Length == 0)
            return models;
        foreach (var model in models)
            model.Meshes.RemoveAll(pair => pair.Name.EndsWith("hair_top", StringComparison.Ordinal));
        var hair = models[1].Meshes[0].Mesh;
        var middle = Performer.Skeleton["bone_acc"].Place;
        for (int i = 0; i < hair.Points.Count; i++)
            hair.Points[i] = Vector3.Lerp(middle, hair.Points[i], Pressed);
        return [.. models, .. hats.Select(Hat)];
    }

    static Model Hat(int id)
    {
        var mesh = Fitting.Build(id);
        for (int i = 0; i < mesh.Points.Count; i++)
        {
            mesh.Points[i] += Performer.Skeleton["acc_head"].Place;
            mesh.Weights[i] = new Weights([("acc_head", 1)]);
        }
        return new Model("", Performer.Skeleton).With("hat", mesh);
    }
}
