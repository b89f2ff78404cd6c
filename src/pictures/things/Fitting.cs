namespace Pictures.Things;

/// <summary>How accessories sit on a performer, by the ids of `ornaments.csv`: metres for a unit of the drawing, and its middle, from the joint.</summary>
static class Fitting
{
    /// <summary>Buns, waves and hats of her own give way to these.</summary>
    static readonly int[] hats = [5, 9, 13, 14, 16, 18, 19, 20];

    /// <summary>No hair shows beside these.</summary>
    static readonly int[] hoods = [15];

    static readonly (float, Vector3) hat = (.285f, new(0, .010f, -.008f));

    /// <summary>The size of what nobody has fitted yet.</summary>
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
        [15] = (.25f, default),
        [17] = hat,
    };

    public static bool IsHat(int id) => hats.Contains(id);

    public static bool IsHood(int id) => hoods.Contains(id);

    public static (float Size, Vector3 At) Of(int id) =>
        Worn.GetValueOrDefault(id, IsHat(id) ? hat : (UsualSize, default));

    /// <summary>All of it, as pictures show it.</summary>
    public static Mesh Build(int id) => Build(id, [.. Still(id), .. Wear.Swaying(id)?.Parts ?? []], default);

    public static Mesh BuildStill(int id) => Build(id, Still(id), default);

    /// <summary>Where what sways is fixed, if there is such a thing.</summary>
    public static Vector3? FootOfSwaying(int id) => Wear.Swaying(id)?.Foot * Of(id).Size + Of(id).At;

    /// <summary>What sways, around that place.</summary>
    public static Mesh BuildSwaying(int id) => Build(id, Wear.Swaying(id)!.Value.Parts, FootOfSwaying(id)!.Value);

    static Part[] Still(int id) => Wear.OfPerformer(id) ?? Signs.Parcel(id);

    static Mesh Build(int id, Part[] parts, Vector3 from)
    {
        var (size, at) = Of(id);
        var mesh = Part.Build(parts);
        for (var i = 0; i < mesh.Points.Count; i++)
            mesh.Points[i] = mesh.Points[i] * size + at - from;
        return mesh;
    }
}
