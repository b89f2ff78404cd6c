using Brevant;
using Figures;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// What viewers put on performers, as it hangs on their joints.
sealed class AccessoryRecipe : IRecipe
{
    /// Of what nobody has fitted yet.
    const float UsualSize = .15f;

    /// By the ids of `ornaments.csv`: metres for a unit of the drawing, and its middle, from the joint.
    static readonly Dictionary<int, (float Size, Vector3 At)> Worn = new()
    {
        [1] = (.16f, new(0, .03f, .06f)),
        [2] = (.13f, new(0, .03f, .11f)),
        [3] = (.21f, new(0, 0, .02f)),
        [4] = (.17f, new(0, .01f, .11f)),
        [5] = (.25f, new(0, -.02f, 0)),
        [6] = (.22f, new(0, 0, 0)),
        [7] = (.3f, new(-.03f, .25f, .02f)),
        [8] = (.24f, new(0, .03f, 0)),
        [9] = (.36f, new(0, -.25f, 0)),
        [10] = (.2f, new(0, .01f, -.01f)),
        [11] = (.17f, new(0, .01f, .11f)),
        [12] = (.06f, new(0, .08f, .12f)),
    };

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        from ornament in content.Tables.Tables.OrnamentItemList
        let path = AvatarOrnament.GetAccessoryAssetPath($"{ornament.OrnamentItemId:D8}")
        let place = PlaceOf(ornament.OrnamentItemId)
        select ContentFile.Made(
            $"{path}.glb",
            typeof(Photo),
            () =>
                GlbWriter.Bytes(
                    new Model(path, new()) { Shader = "Figure" }.With("accessory", Shape(ornament.OrnamentItemId))
                ),
            second: typeof(Solid),
            data: $"{place}"
        );

    static (float Size, Vector3 At) PlaceOf(int id) => Worn.GetValueOrDefault(id, (UsualSize, default));

    static Mesh Shape(int id)
    {
        var (size, at) = PlaceOf(id);
        var mesh = Part.Build(Wear.OfPerformer(id) ?? Signs.Parcel(id));
        for (var i = 0; i < mesh.Points.Count; i++)
            mesh.Points[i] = mesh.Points[i] * size + at;
        return mesh;
    }
}
