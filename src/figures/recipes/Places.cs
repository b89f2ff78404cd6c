/*
 * Builds the scenery: room, street, theatre, audience and beams of light, and passes on what Town
 * and Stages make. Files hands each set of meshes to Place, which merges them into one, or to
 * Blocks, which splits the audience in three; the meshes come from the helpers Box, Turned, Disc
 * and Column. Heads, guests and penlights all take their seats from Seats, so one number means the
 * same person in each. Find builds every model it passes until the path matches, anew at each
 * call, and throws if none does.
 */
namespace Figures;

/// <summary>What places stand on and before, as toys on a table: a corner of a room, a piece of a street, a theatre; and all that stands in the country.</summary>
static class Places
{
    static readonly Paint White = new(Palette.White, .2f),
        Glass = new(0xBFE3FA, .3f, .5f);

    /// <summary>
    /// Place and Blocks give the shader Scenery; penlights and beams replace it afterwards, because
    /// their shaders read openness and gloss as signals.
    /// </summary>
    public static IEnumerable<Model> Files()
    {
        yield return Place("room", Room());
        yield return Place("street", Street());
        yield return Place("theatre", Theatre());
        yield return Blocks("Things/audience", Heads);
        yield return Blocks("Things/crowd", Crowd.Guests);
        yield return Blocks("Things/penlights", Penlights) with
        {
            Shader = "Penlight",
        };
        yield return Place("beams", Beams()) with
        {
            Shader = "Beam",
        };
        foreach (var model in Town.Files())
            yield return model;
        foreach (var model in Stages.Files())
            yield return model;
    }

    /// <summary>A place by its name, or a thing of the stage.</summary>
    public static Mesh Find(string name) =>
        Things
            .Files()
            .Concat(Files())
            .Concat(Kingdom.Files())
            .First(model => model.Path == $"Things/{name}")
            .Meshes[0]
            .Mesh;

    /// <summary>
    /// One merged mesh matters to Find, which returns only the first mesh of a model. Callers may
    /// give a sequence, like Room, or a single mesh, like Beams.
    /// </summary>
    static Model Place(string name, params IEnumerable<Mesh> meshes)
    {
        var whole = new Mesh();
        foreach (var mesh in meshes)
            whole.Append(mesh);
        return new Model($"Things/{name}", new()) { Shader = "Scenery" }.With(name, whole);
    }

    /// <summary>The audience in three meshes, so that a narrow picture draws only the middle one.</summary>
    public static Model Blocks(string path, Func<IEnumerable<(Vector3 Place, int Number)>, IEnumerable<Mesh>> make)
    {
        var model = new Model(path, new()) { Shader = "Scenery" };
        // The key is 0 for seats less than 1 from the middle, otherwise -1 or 1. Even rows have 7
        // seats in the middle and odd rows 8, so that block holds 45 of the 90.
        foreach (var block in Seats().GroupBy(seat => MathF.Abs(seat.Place.X) < 1 ? 0 : MathF.Sign(seat.Place.X)))
        {
            var whole = new Mesh();
            foreach (var mesh in make(block))
                whole.Append(mesh);
            // Names end in the key: audience-1, audience0, audience1. With adds to the model
            // itself, as its result isn't used here.
            model.With($"{Path.GetFileName(path)}{block.Key}", whole);
        }
        return model;
    }

    /// <summary>A corner of a room, open to the front and to the right.</summary>
    static IEnumerable<Mesh> Room()
    {
        Paint wall = new(0xBFE0F2, .05f),
            wood = new(0xE8BE8C, .2f);
        yield return Box(0, 0, 2.5f, 2.1f, -.16f, 0, new(0xF0D2A4, .15f));
        yield return Box(0, -2.02f, 2.5f, .08f, 0, 2.7f, wall);
        yield return Box(-2.42f, 0, .08f, 2.1f, 0, 2.7f, wall);
        yield return Box(0, -1.92f, 2.4f, .03f, 0, .16f, White);
        yield return Box(-2.32f, 0, .03f, 2, 0, .16f, White);
        // a rug of rings, small enough to be seen whole
        foreach (var (radius, colour) in ((float, uint)[])[(.6f, 0x2F86E0), (.44f, 0xFFF6E4), (.24f, 0x2F86E0)])
        {
            // The smaller the ring, the higher it lies: .018, .0212 and .0252 from the largest to
            // the smallest, so each shows on top of the one below.
            var height = .03f - .02f * radius;
            yield return Turned(new(.1f, 0, .2f), 40, new(colour, .05f), (0, height), (radius, height), (radius, 0));
        }

        // the window, with its cross and sill
        yield return Box(.95f, -1.93f, .66f, .03f, 1.05f, 2.25f, White);
        // The panes leave .06 between them both ways and stand .015 in front of the white board;
        // what shows of it between them is the cross.
        foreach (var x in (float[])[.64f, 1.26f])
        foreach (var y in (float[])[1.13f, 1.68f])
            yield return Box(x, -1.91f, .28f, .025f, y, y + .49f, Glass);
        yield return Box(.95f, -1.87f, .74f, .10f, .99f, 1.06f, wood);

        // a shelf of books
        yield return Box(-1.2f, -1.82f, .62f, .13f, 1.5f, 1.56f, wood);
        uint[] books =
        [
            Palette.Red,
            Palette.Yellow,
            Palette.Blue,
            Palette.White,
            Palette.Green,
            Palette.Red,
            Palette.Blue,
        ];
        // Books are .10 wide at steps of .115 and stand on the shelf's top at 1.56. i * 3 % 4
        // gives 0, 3, 2, 1 and so on, for uneven tops between 1.9 and 2.05.
        for (var i = 0; i < books.Length; i++)
            yield return Box(
                -1.68f + .115f * i,
                -1.82f,
                .05f,
                .10f,
                1.56f,
                1.9f + .05f * (i * 3 % 4),
                new(books[i], .2f)
            );
    }

    /// <summary>A road from left to right, with pavements and grass.</summary>
    static IEnumerable<Mesh> Street()
    {
        // Grass, pavement and road lie over one another, with tops at 0, .05 and .07. Each is .01
        // longer to both sides than the last, so that their end faces don't fall into one plane.
        yield return Box(0, 0, 11, 11, -.3f, 0, new(0xB6E3AC, .05f));
        yield return Box(0, 1.2f, 11.01f, 2.1f, -.2f, .05f, new(0xFFF6E4, .05f));
        yield return Box(0, 1.2f, 11.02f, 1.35f, -.2f, .07f, new(0xD9D3DF, .05f));
        for (var i = 0; i < 9; i++)
            yield return Box(-9.6f + 2.4f * i, 1.2f, .55f, .06f, .06f, .08f, White);
    }

    /// <summary>Curtains to both sides of the stage, each held by a cord, and loudspeakers. The house is as dark as the camera's background.</summary>
    static IEnumerable<Mesh> Theatre()
    {
        Paint curtain = new(0xC2352B, .25f),
            gold = new(Palette.Yellow, .4f),
            box = new(0x463C96, .35f),
            cone = new(Palette.Ink, .3f);
        foreach (var side in (int[])[-1, 1])
        {
            yield return Column(new(side * 1.18f, .76f, -.97f), new(side * 2.95f, .6f, -.9f), .05f, gold);
            yield return Box(side * 1.5f, -.58f, .21f, .2f, -.3f, .58f, box);
            // The box's front is at -.38. The gold disc lies .005 before it and the dark one
            // another .005, smaller by .02, which leaves a gold rim.
            foreach (var (height, radius) in ((float, float)[])[(0, .15f), (.34f, .1f)])
            {
                yield return Disc(new(side * 1.5f, height, -.375f), radius + .02f, gold);
                yield return Disc(new(side * 1.5f, height, -.37f), radius, cone);
            }
            // Folds are .25 thick but only .19 apart, so they overlap and leave no slit; every
            // other one stands .05 further forward.
            for (var fold = 0; fold < 9; fold++)
                yield return Column(
                    new(side * (1.3f + .19f * fold), -.3f, -1.1f + .05f * (fold % 2)),
                    new(side * (1.42f + .19f * fold), 4.6f, -1.1f + .05f * (fold % 2)),
                    .125f,
                    curtain
                );
        }
    }

    static IEnumerable<Mesh> Heads(IEnumerable<(Vector3 Place, int Number)> seats)
    {
        // Neighbours in a row have consecutive numbers, so the remainder by 3 gives them different
        // shades.
        Paint[] paints = [new(0x3A3480, .15f), new(0x443C92, .15f), new(0x352F76, .15f)];
        return seats.Select(seat =>
            Turned(seat.Place, 8, paints[seat.Number % 3], (0, .11f), (.07f, .085f), (.105f, .01f), (.085f, -.08f))
        );
    }

    /// <summary>What some of the audience hold up.</summary>
    static IEnumerable<Mesh> Penlights(IEnumerable<(Vector3 Place, int Number)> seats) =>
        Held(seats, 6, [0xFFD65A, 0xFF8A72, 0x8FD4FF], (0, .19f), (.019f, .175f), (.019f, 0));

    /// <summary>The vertices tell the shader how far a point is from the hand (openness), and when the hand moves (gloss).</summary>
    public static IEnumerable<Mesh> Held(
        IEnumerable<(Vector3 Place, int Number)> seats,
        int segments,
        uint[] colours,
        params (float, float)[] outline
    )
    {
        foreach (var (place, number) in seats.Where(seat => HoldsUp(seat.Number)))
        {
            var hand = place + Hand(number);
            // Colour and gloss both come from the number, so each person keeps them from build to
            // build. Gloss stays below 1: number 3 gets 1.11 % 1 = .11.
            var stick = Turned(
                hand,
                segments,
                new(colours[number * 5 % colours.Length], number * .37f % 1, 1),
                outline
            );
            // .19 is the length of a penlight, whose openness thus runs from 0 at the hand to 1 at
            // the tip. A longer outline from another caller goes above 1.
            for (var i = 0; i < stick.Points.Count; i++)
                stick.Openness[i] = (stick.Points[i].Y - hand.Y) / .19f;
            yield return stick;
        }
    }

    /// <summary>
    /// Picks 8 of any 13 people in succession, without chance: 0, 1 and 2 give 0, 7 and 1 and hold
    /// something up, 3 gives 8 and doesn't.
    /// </summary>
    public static bool HoldsUp(int number) => number * 7 % 13 < 8;

    /// <summary>Where somebody's raised hand is, seen from his head.</summary>
    public static Vector3 Hand(int number) => new(number % 2 == 0 ? .12f : -.12f, .1f, -.03f);

    /// <summary>Rows before the stage, a little uneven.</summary>
    static IEnumerable<(Vector3 Place, int Number)> Seats()
    {
        for (var row = 0; row < 6; row++)
        for (var i = 0; i < 15; i++)
        {
            // Runs from 0 to 89. Paint, hand and timing all depend on it, so another number of
            // seats per row changes who does what.
            var number = row * 15 + i;
            var uneven = number * .618f % 1 - .5f;
            yield return (
                new(
                    (i - 7) * .27f + (row % 2) * .135f + uneven * .06f,
                    -.3f - row * .025f + uneven * .05f,
                    1.65f + row * .25f
                ),
                number
            );
        }
    }

    /// <summary>What shines in the air: four soft cones from above, and a glow round each bulb. Openness fades the cones out downwards, gloss tells when each swings.</summary>
    static Mesh Beams()
    {
        var all = new Mesh();
        foreach (var bulb in Things.Bulbs())
        {
            var glow = new Lathe(Shape.Ball(1), Lathe.Outline(new(0xFFB85A, 0, 1), (0, .04f), (.1f, 0)), 8)
            {
                Place = bulb,
            }.Build();
            // Full within about .026 of the bulb and gone at .1, the rim of the glow: a point .04
            // away gets 1.35 - .54 = .81.
            for (var i = 0; i < glow.Points.Count; i++)
                glow.Openness[i] = Math.Clamp(1.35f - Vector3.Distance(glow.Points[i], bulb.Translation) * 13.5f, 0, 1);
            all.Append(glow);
        }
        foreach (
            var (from, to, swing) in ((Vector3, Vector3, float)[])
                [
                    (new(-1.5f, 4, -.8f), new(-.25f, 1.4f, -.2f), .1f),
                    (new(1.5f, 4, -.8f), new(.25f, 1.4f, -.2f), .6f),
                    (new(-.6f, 4.2f, -1), new(-1.05f, 1.4f, -.65f), .35f),
                    (new(.6f, 4.2f, -1), new(1.05f, 1.4f, -.65f), .85f),
                ]
        )
        {
            var beam = Column(from, to, .05f, new(0xB48CFF, swing, 1), .32f);
            // Goes from 1 at height 4 to 0 at 1.4. The clamp is needed since two cones start at
            // 4.2, and the wide end of a slanting cone dips below 1.4.
            for (var i = 0; i < beam.Points.Count; i++)
                beam.Openness[i] = Math.Clamp((beam.Points[i].Y - 1.4f) / 2.6f, 0, 1);
            all.Append(beam);
        }
        return all;
    }

    /// <summary>A round bar without ends, which may grow wider on its way.</summary>
    public static Mesh Column(Vector3 from, Vector3 to, float radius, Paint paint, float? end = null)
    {
        // Side needs a helper axis that isn't parallel to the bar, or the cross product is zero
        // and can't be normalized; so bars that run nearly along z use x instead. For the same
        // reason from and to have to differ.
        Vector3 way = to - from,
            up = Vector3.Normalize(way),
            side = Vector3.Normalize(Vector3.Cross(MathF.Abs(up.Z) < .9f ? Vector3.UnitZ : Vector3.UnitX, up));
        // The rows are where x, y and z of the lathe end up, then the place: y, the lathe's axis,
        // runs along the bar.
        var place = new Matrix4x4(
            side.X,
            side.Y,
            side.Z,
            0,
            up.X,
            up.Y,
            up.Z,
            0,
            0,
            0,
            0,
            1,
            from.X,
            from.Y,
            from.Z,
            1
        );
        // Fills the third row, left at zero above. Side before up keeps the axes right-handed; the
        // other order would mirror the mesh.
        var ahead = Vector3.Cross(side, up);
        place.M31 = ahead.X;
        place.M32 = ahead.Y;
        place.M33 = ahead.Z;
        return new Lathe(Shape.Ball(1), Lathe.Outline(paint, (end ?? radius, way.Length()), (radius, 0)), 12)
        {
            Place = place,
        }.Build();
    }

    static Mesh Disc(Vector3 place, float radius, Paint paint) =>
        new Lathe(Shape.Ball(1), Lathe.Outline(paint, (0, .01f), (radius, 0)), 16)
        {
            // Turns first, then moves: the lathe's axis goes from y to z, so the disc faces the
            // front. In the other order the place would be turned too.
            Place = Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(place),
        }.Build();

    public static Mesh Turned(Vector3 place, int segments, Paint paint, params (float, float)[] outline) =>
        new Lathe(Shape.Ball(1), Lathe.Outline(paint, outline), segments)
        {
            Place = Matrix4x4.CreateTranslation(place),
        }.Build();

    static Mesh Box(float x, float z, float halfWidth, float halfDepth, float bottom, float top, Paint paint)
    {
        var half = new Vector2(halfWidth, halfDepth);
        // At most .05, and at most .4 of the smallest measure, so that opposite bevels can't meet:
        // a pane with a half-depth of .025 gets .01.
        var bevel = MathF.Min(.05f, MathF.Min(MathF.Min(halfWidth, halfDepth), top - bottom) * .4f);
        var mesh = Block.Box(half, half, bottom, top, bevel, paint);
        // The block is built round the origin in x and z, while bottom and top are already heights
        // in the place; so only x and z are moved.
        for (var i = 0; i < mesh.Points.Count; i++)
            mesh.Points[i] += new Vector3(x, 0, z);
        return mesh;
    }
}
