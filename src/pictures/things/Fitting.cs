namespace Pictures.Things;

/// How accessories sit on a performer, by the ids of `ornaments.csv`: metres for a unit of the drawing, and its middle, from the joint.
static class Fitting
{
    /// Of what nobody has fitted yet.
    const float UsualSize = .15f;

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
        [13] = Hat,
        [14] = Hat,
        [15] = Hat,
        [16] = Hat,
        [17] = Hat,
        [18] = Hat,
        [19] = Hat,
        [20] = Hat,
    };

    static (float, Vector3) Hat => (.25f, new(0, -.01f, -.005f));

    public static (float Size, Vector3 At) Of(int id) => Worn.GetValueOrDefault(id, (UsualSize, default));

    public static Mesh Build(int id)
    {
        var (size, at) = Of(id);
        var mesh = Part.Build(Wear.OfPerformer(id) ?? Signs.Parcel(id));
        for (var i = 0; i < mesh.Points.Count; i++)
            mesh.Points[i] = mesh.Points[i] * size + at;
        return mesh;
    }
}
