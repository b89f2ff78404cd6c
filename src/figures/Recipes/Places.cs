/*
 * Builds three small settings out of bevelled boxes and hands them out as models, followed by
 * those of Town. Room, Street and Theatre yield their meshes one by one from Box, and Place joins
 * them into one mesh per setting. Files is lazy: a setting is built when the caller reaches it,
 * and again on each new enumeration.
 */
namespace Figures;

/// <summary>What places stand on and before, as toys on a table: a corner of a room, a piece of a street, a theatre; and all that stands in the country.</summary>
static class Places
{
    static readonly Paint White = new(Palette.White, .2f), Glass = new(0xBFE3FA, .3f, .5f);

    public static IEnumerable<Model> Files()
    {
        yield return Place("room", Room());
        yield return Place("street", Street());
        yield return Place("theatre", Theatre());
        foreach (var model in Town.Files())
            yield return model;
    }

    /// <summary>
    /// The name goes both into the path under Things and to With beside the joined mesh.
    /// </summary>
    static Model Place(string name, params IEnumerable<Mesh> meshes)
    {
        var whole = new Mesh();
        foreach (var mesh in meshes)
            whole.Append(mesh);
        return new Model($"Things/{name}", new()).With(name, whole);
    }

    /// <summary>Open to the front and to the right.</summary>
    static IEnumerable<Mesh> Room()
    {
        Paint wall = new(0xDCEBF7, .05f), wood = new(0xE8BE8C, .2f);
        yield return Box(0, 0, 2.5f, 2.1f, -.16f, 0, new(0xF6DDB6, .15f));
        yield return Box(0, -2.02f, 2.5f, .08f, 0, 2.7f, wall);
        yield return Box(-2.42f, 0, .08f, 2.1f, 0, 2.7f, wall);
        // The skirting's back lies at z -1.95 and the wall's face at -1.94, so it sinks in by .01
        // and leaves no gap.
        yield return Box(0, -1.92f, 2.4f, .03f, 0, .16f, White);
        yield return Box(-2.32f, 0, .03f, 2, 0, .16f, White);
        yield return Box(.15f, .25f, 1.15f, .85f, 0, .025f, new(0x8CC4F2, .05f));
        yield return Box(.15f, .25f, .95f, .65f, .02f, .035f, new(0xDCEBFC, .05f));

        // the window, with its cross and sill
        yield return Box(.95f, -1.93f, .66f, .03f, 1.05f, 2.25f, White);
        // Panes .56 wide stand .62 apart, and .49 high stand .55 apart. The .06 left between them
        // shows the white board behind, which makes the cross.
        foreach (var x in (float[])[.64f, 1.26f])
            foreach (var y in (float[])[1.13f, 1.68f])
                yield return Box(x, -1.91f, .28f, .025f, y, y + .49f, Glass);
        yield return Box(.95f, -1.87f, .74f, .10f, .99f, 1.06f, wood);

        // a shelf of books
        yield return Box(-1.2f, -1.82f, .62f, .13f, 1.5f, 1.56f, wood);
        uint[] books = [Palette.Red, Palette.Yellow, Palette.Blue, Palette.White, Palette.Green, Palette.Red, Palette.Blue];
        // i * 3 % 4 runs 0, 3, 2, 1 and repeats, so the tops lie at 1.9, 2.05, 2 and 1.95 and
        // neighbours differ in height.
        for (int i = 0; i < books.Length; i++)
            yield return Box(-1.68f + .115f * i, -1.82f, .05f, .10f, 1.56f, 1.9f + .05f * (i * 3 % 4), new(books[i], .2f));
    }

    /// <summary>A road from left to right, with pavements and grass.</summary>
    static IEnumerable<Mesh> Street()
    {
        yield return Box(0, 0, 11, 11, -.3f, 0, new(0xB6E3AC, .05f));
        // Each layer is .01 wider to both sides than the one below, which keeps their end faces
        // from lying in one plane.
        yield return Box(0, 1.2f, 11.01f, 2.1f, -.2f, .05f, new(0xFFF6E4, .05f));
        yield return Box(0, 1.2f, 11.02f, 1.35f, -.2f, .07f, new(0xD9D3DF, .05f));
        for (int i = 0; i < 9; i++)
            yield return Box(-9.6f + 2.4f * i, 1.2f, .55f, .06f, .06f, .08f, White);
    }

    /// <summary>Curtains to both sides of the stage, and the floor before it.</summary>
    static IEnumerable<Mesh> Theatre()
    {
        Paint light = new(Palette.Red, .15f), dark = new(0xC93A2C, .15f);
        yield return Box(0, 0, 7, 5, -.5f, -.3f, new(0x4A4270, .15f));
        yield return Box(0, -2.4f, 7, .1f, -.3f, 6, new(0x3A3363, .05f));
        // Folds are .36 wide but .34 apart, so they overlap and no slit opens. The innermost edges
        // at 1.57 to each side leave the stage open between them.
        foreach (int side in (int[])[-1, 1])
            for (int fold = 0; fold < 7; fold++)
                yield return Box(side * (1.75f + .34f * fold), -1.7f + .12f * (fold % 2), .18f, .14f, -.3f, 5, fold % 2 == 0 ? light : dark);
        for (int fold = 0; fold < 13; fold++)
            yield return Box(-3.9f + .65f * fold, -1.45f, .34f, .12f, 3.15f - .1f * (fold % 2), 5, fold % 2 == 0 ? dark : light);
    }

    /// <summary>
    /// Sizes across the ground are halves round x and z, while bottom and top are heights as they
    /// stand.
    /// </summary>
    static Mesh Box(float x, float z, float halfWidth, float halfDepth, float bottom, float top, Paint paint)
    {
        var half = new Vector2(halfWidth, halfDepth);
        // Thin boxes get a smaller bevel, so that two opposite ones can't meet: the rug, .025
        // high, gets .01 instead of .05.
        float bevel = MathF.Min(.05f, MathF.Min(MathF.Min(halfWidth, halfDepth), top - bottom) * .4f);
        var mesh = Block.Box(half, half, bottom, top, bevel, paint);
        for (int i = 0; i < mesh.Points.Count; i++)
            mesh.Points[i] += new Vector3(x, 0, z);
        return mesh;
    }
}
