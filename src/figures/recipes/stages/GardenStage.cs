/*
 * Builds the models of a garden stage: the stump, the ground, the wood around it, a great flower's
 * heart and petal, the audience's hats and flowers, and rays of light. Two measures meet here.
 * Toys are drawn in tenths of a metre, and those passed through Grounded come out in metres with
 * the performers' floor at zero. Stump, Grove, Petal and the rays are written in metres from the
 * start and skip that step. Scattered things get their places from remainders of their index, so
 * each build gives the same garden.
 */
using static Figures.Stages;

namespace Figures;

/// <summary>A garden in the morning, in a clearing. The stage is a stump, and behind it stands a flower as high as two people.</summary>
static class GardenStage
{
    static readonly Paint Grass = new(0x9BD08B, .05f),
        Mown = new(0xABDB98, .05f),
        Bark = new(0xA9714A, .1f),
        Groove = new(0x8F5B3B, .1f),
        Wood = new(0xF6D9AC, .25f),
        Ring = new(0xEDC793, .25f),
        Rind = new(0xC98F5A, .2f),
        Hedge = new(0x3F9E72, .1f),
        Leaf = new(0x57B883, .1f),
        Deep = new(0x2F8267, .05f),
        White = new(Palette.White, .2f),
        Stone = new(0xE4DCE8, .1f),
        Red = new(Palette.Red, .3f),
        Yellow = new(Palette.Yellow, .3f),
        Blue = new(0x7CC4FF, .25f),
        Pink = new(0xF7A3B8, .2f),
        Lamp = new(0xFFF0C0, .2f, .7f);

    /// <summary>
    /// Heart and Petal are not grounded, because each is modelled about the flower's own middle.
    /// Foot goes before Lawn, and the stalk and fence before the grove, so that near things are
    /// drawn first.
    /// </summary>
    public static IEnumerable<Model> Files() =>
        [
            Model("garden", "Scenery", Stump()),
            Backdrop("garden_ground", Grounded(Foot(), Lawn())),
            Backdrop("garden_wood", Grounded(Stalk(), Side(-1), Side(1), Fence()), Grove()),
            Backdrop("flower_heart", Heart().Build()),
            Backdrop("flower_petal", Petal()),
            Places.Blocks("Stages/garden_audience", Hats) with
            {
                Shader = "Backdrop",
            },
            Places.Blocks("Stages/garden_flowers", Flowers) with
            {
                Shader = "Penlight",
            },
            Shine(
                "garden_rays",
                Ray(new(-3.6f, 5.4f, -2.6f), new(-.9f, -.3f, -1.9f), .25f, .55f, 0xFFF0A8),
                Ray(new(-1.9f, 5.8f, -2.8f), new(.7f, 0, -2.1f), .18f, .4f, 0xFFF0A8),
                Ray(new(-.2f, 6, -3), new(2.3f, .2f, -2.2f), .22f, .5f, 0xFFF0A8)
            ),
        ];

    static Toy Lawn()
    {
        // The stripes rise .05 above the grass, since two faces at the same height would flicker.
        // Each is 8 wide with 8 of grass between, from -64 to 64.
        var toy = Stages.Toy().Box(90, 60, -1, 0, Grass);
        for (var i = -4; i < 5; i++)
            toy.At(i * 16, 0, 0).Box(4, 60, -.5f, .05f, Mown);
        return toy.At();
    }

    /// <summary>The stump is one piece without lids: nothing is painted beneath its rings.</summary>
    static Mesh Stump()
    {
        // The outline runs from the middle outwards and then down the side. Even rings take Wood
        // and odd ones Ring, so the nine radii begin and end with Wood. The last step lies at
        // -.75, which is the ground, as the performers stand 7.5 tenths above it.
        Step[] outline =
        [
            .. ((float[])[0, .18f, .22f, .45f, .5f, .76f, .82f, 1.07f, 1.14f])
                .Index()
                .Select(ring => new Step(ring.Item, 0, ring.Index % 2 == 0 ? Wood : Ring)),
            .. Lathe.Outline(Rind, (1.33f, 0), (1.4f, -.06f), (1.4f, -.16f)),
            .. Lathe.Outline(Bark, (1.36f, -.2f), (1.39f, -.55f), (1.52f, -.75f)),
        ];
        return Part.Build([new Lathe(Shape.Cylinder(1.36f, .37f, .01f).At(0, -.38f, 0), outline, 48)]);
    }

    /// <summary>Folds of the bark, and mushrooms at its foot.</summary>
    static Toy Foot()
    {
        var toy = Stages.Toy();
        // Eleven mushrooms stand on an arc of 1.35 radians to either side of the front. The
        // remainders vary distance and size: i = 2 gives 15.6 + 2 * .5 = 16.6 and 1.5 + 2 * .35 =
        // 2.2. The nearest distance, 15.6, is just outside the bark's 15.2.
        foreach (var (at, size) in Caps())
            Mushroom(toy, at, size);
        for (var i = 0; i < 14; i++)
        {
            var turn = i * 360f / 14;
            // The bars lean as the bark does: it is 15.2 wide at the ground and about 13.6 near
            // the top, so bars at 15 and 13.2 with a radius of .55 stand out as folds. Change the
            // stump's outline and these must follow.
            toy.At(0, 0, 0, turn).Bar(new(0, 0, 15), new(0, 5.6f, 13.2f), .55f, i % 2 == 0 ? Groove : Bark, 5);
        }
        return toy.At();
    }

    /// <summary>The stalk of the flower, with two leaves.</summary>
    static Toy Stalk() =>
        Stages
            .Toy()
            .At(0, 0, -16)
            .Bar(new(0, 0, 0), new(0, 20, 0), .7f, Leaf, 8)
            .At(-.4f, 8, -16, 0, 0, 52)
            .Puff(4, Leaf, (0, 0), (1.7f, 3), (1.9f, 5.5f), (0, 9.5f))
            .At(.4f, 6.5f, -16, 0, 0, -56)
            .Puff(4, Leaf, (0, 0), (1.6f, 2.6f), (1.8f, 5), (0, 8.6f))
            .At();

    /// <summary>Mushrooms that shine, round the foot of the stage.</summary>
    static IEnumerable<(Vector3 At, float Size)> Caps() =>
        from i in Enumerable.Range(0, 11)
        let turn = (i - 5) * .27f
        let far = 15.6f + i * 7 % 3 * .5f
        select (new Vector3(MathF.Sin(turn) * far, 0, MathF.Cos(turn) * far), 1.5f + i * 5 % 4 * .35f);

    /// <summary>
    /// Every measure grows with size, and the height in `at` is ignored. The stem ends at size
    /// while the cap begins at .85 of it, so no gap shows between them.
    /// </summary>
    static void Mushroom(Toy toy, Vector3 at, float size) =>
        toy.At(at.X, 0, at.Z)
            .Turned(6, White, (size * .3f, 0), (size * .26f, size))
            .Turned(
                10,
                Lamp,
                (size * .9f, size * .85f),
                (size * .8f, size * 1.35f),
                (size * .4f, size * 1.7f),
                (0, size * 1.8f)
            );

    /// <summary>A hedge with balls on it, and a white fence before that.</summary>
    static Toy Fence()
    {
        var toy = Stages.Toy().At(0, 0, -30).Box(60, 3, 0, 13, Hedge, 1);
        for (var i = -3; i < 4; i++)
            toy.At(i * 13 + 6.5f, 12, -30).Puff(10, Leaf, (1.6f, 0), (4, 1.8f), (4.2f, 4.2f), (2.6f, 6.6f), (0, 7.4f));
        // Each post is a straight piece with a tapering one on top, meeting at 8.6. The rails lie
        // .3 behind the posts' middle and reach to 40, past the last posts at 37.4.
        for (var i = -11; i < 12; i++)
            toy.At(i * 3.4f, 0, -23)
                .Roof(.9f, .3f, .9f, .3f, 0, 8.6f, White)
                .Roof(.9f, .3f, .05f, .3f, 8.6f, 9.9f, White);
        return toy.At(0, 0, -23.3f).Box(40, .3f, 2.4f, 3.4f, White).Box(40, .3f, 6, 7, White).At();
    }

    /// <summary>Nests with loudspeakers in them, a watering can and beds of flowers.</summary>
    static Toy Side(int side)
    {
        // Side is -1 or 1 and mirrors the places; the turn of -side * 14 faces each nest towards
        // the stage. The dark disc lies .06 before the white one so that both can be seen.
        var toy = Stages
            .Toy()
            .At(side * 17, 0, -7)
            .Turned(8, Bark, (.9f, 0), (.7f, 13))
            .At(side * 17, 13, -7, -side * 14)
            .Box(3, 2.6f, 0, 6.4f, side < 0 ? Red : Blue, .4f)
            .Roof(4, 3.8f, .2f, 3.8f, 6, 9.6f, White, .3f)
            .Disc(0, 2.6f, 0, 3.5f, 2.1f, White, 16)
            .Disc(0, 2.66f, 0, 3.5f, 1.6f, new(Palette.Ink, .2f), 16)
            .At();
        Paint[] blossoms = [Red, Yellow, White, Pink, Blue];
        for (var i = 0; i < 16; i++)
        {
            // As 37 and 16 share no factor, the sixteen flowers use sixteen different columns,
            // from 15.5 to 27.5, while z advances evenly. For i = 3 the remainder is 15, so x is
            // 27.5 and z is -9.7. The smallest x keeps them out of the 14 left free beside the
            // stage.
            float x = side * (15.5f + i * 37 % 16 * .8f),
                z = -16 + i * 2.1f;
            var high = 2.6f + i * 5 % 7 * .5f;
            // The blossom has its own place at the stalk's top, tilted by 60. Yellow blossoms,
            // where i % 5 is 1, get a red middle, as a yellow one would not show.
            toy.At(x, 0, z)
                .Bar(new(0, 0, 0), new(0, high, 0), .14f, Leaf, 3)
                .Tuft(0, 0, .9f, .9f, high * .6f, Hedge, Leaf)
                .At(x, high, z, 0, 60)
                .Puff(7, blossoms[i % 5], (.5f, -.2f), (1.15f, .1f), (0, .5f))
                .Turned(5, i % 5 == 1 ? Red : Yellow, (.45f, .3f), (0, .75f));
        }
        return toy.At();
    }

    /// <summary>Trees all round, darker the farther they stand, with hills and a windmill behind them.</summary>
    static Mesh Grove()
    {
        var all = new Mesh();
        string[] trees = ["Tree1", "Tree2", "Tree3", "TreeFir1", "TreeCedar1"];
        uint[] crowns = [0x4DB57A, 0x3F9E72, 0x62C08A, 0x2F8267, 0x58BF8A];
        for (var row = 0; row < 2; row++)
        for (var i = 0; i < 13; i++)
        {
            // One number per tree picks its kind, height, size, turn and crown. For row 0 and i =
            // 6 it is 18: a TreeFir1 straight behind the stage, its top at (0, 1.9, -3.92).
            var k = i * 3 + row;
            float turn = (i - 6) * .2f + row * .1f,
                far = 4.6f + row * 2.4f + i % 2 * .7f;
            // Three trees are left out of the middle of the back row, which opens a view to what
            // stands farther off.
            if (row == 1 && i is > 4 and < 8)
                continue;
            all.Append(
                Town(
                    trees[k % trees.Length],
                    new(
                        MathF.Sin(turn) * far * 1.25f,
                        1.9f + row * .8f + k % 3 * .5f,
                        1.6f - MathF.Cos(turn) * far * 1.2f
                    ),
                    .28f + .05f * (k % 3),
                    k * 40,
                    crowns[(k + row * 3) % crowns.Length],
                    0xA9714A,
                    0
                )
            );
        }
        all.Append(Town("Windmill", new(2.6f, 3.9f, -14), .13f, -20, 0xF0523F, 0xFFF6E4, 0));
        all.Append(Town("Cloud1", new(-4, 7, -24), .13f, 0));
        all.Append(Town("Cloud3", new(4, 8.4f, -24), .13f, 0));
        return all;
    }

    /// <summary>Who comes in the morning wears straw.</summary>
    static IEnumerable<Mesh> Hats(IEnumerable<(Vector3 Place, int Number)> seats)
    {
        Paint[] straws =
        [
            new(0xEDBE62, .1f),
            new(0xF6D58A, .1f),
            new(0xD9A04E, .1f),
            new(0xEB8377, .1f),
            new(0x62ADDF, .1f),
        ];
        // Working from the left, seat 3 gives 21, then 10, then 0, so it takes the first straw;
        // the pattern repeats after eleven seats. The last remainder must match the number of
        // straws, and seat numbers must not be negative.
        return seats.Select(seat =>
            Places.Turned(
                seat.Place,
                8,
                straws[seat.Number * 7 % 11 % 5],
                (0, .13f),
                (.07f, .115f),
                (.082f, .05f),
                (.15f, .03f),
                (.09f, -.08f)
            )
        );
    }

    /// <summary>Only the blossoms shine: a stalk has no sides for a glow to lie on.</summary>
    static IEnumerable<Mesh> Flowers(IEnumerable<(Vector3 Place, int Number)> seats)
    {
        const float stalk = .009f;
        var flowers = Places.Held(
            seats,
            6,
            [0xFFD65A, 0xFF9DB8, 0xFFFFFF],
            (0, .185f),
            (.05f, .2f),
            (.035f, .165f),
            (stalk, .15f),
            (stalk, 0)
        );
        foreach (var flower in flowers)
        {
            // Points with low openness get a normal straight up, whichever way their face looks.
            // The mesh is changed in place before it is handed on, one flower at a time as the
            // caller asks.
            for (var i = 0; i < flower.Points.Count; i++)
                if (flower.Openness[i] < .8f)
                    flower.Normals[i] = Vector3.UnitY;
            yield return flower;
        }
    }

    /// <summary>Round its middle, as its petals are.</summary>
    static Toy Heart()
    {
        var toy = Stages
            .Toy()
            .At(0, 0, -.5f, 0, 90)
            .Turned(32, Yellow, (6.2f, 0), (6.2f, .5f), (5.4f, 1.1f), (0, 1.5f));
        Paint seed = new(0xE8A21C, .25f);
        for (var i = 1; i < 60; i++)
        {
            // The square root spaces the seeds evenly over the disc, and the golden angle keeps
            // them from lining up in spokes. The last seed, i = 59, lies at 5.22, inside the
            // heart's 6.2. Its depth falls to about .37, following the dome, so seeds sit a little
            // sunk yet stick out.
            float far = .68f * MathF.Sqrt(i),
                turn = i * 2.39996f;
            toy.At(MathF.Sin(turn) * far, MathF.Cos(turn) * far, .75f - far * far * .014f, 0, 90)
                .Turned(5, seed, (.28f, 0), (0, .45f));
        }
        return toy.At();
    }

    /// <summary>A petal points up from the flower's middle, and is flat, so that many may lie one before the other; white, to take a live's colours.</summary>
    static Mesh Petal()
    {
        const int corners = 22;
        var (mesh, still, paint) = (new Mesh(), new Weights([("", 1)]), new Paint(0xFFFFFF, .2f));
        // The middle has to be added first, as the triangles below count on it being point 0 and
        // the rim starting at 1.
        mesh.Add(new(0, .9f, 0), Vector3.UnitZ, paint, still);
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            // wider at its end, and rounded by its light alone
            mesh.Add(
                new(sin * (.27f + .06f * cos), .88f + cos * .46f, 0),
                Vector3.Normalize(new(sin, cos, 1.1f)),
                paint,
                still
            );
            // The remainder closes the fan: the last corner, 21, joins back to point 1. Taking the
            // next corner before this one makes the triangles run counterclockwise seen from +z,
            // the side the normals face.
            mesh.Triangles.AddRange([0, 1 + (i + 1) % corners, 1 + i]);
        }
        return mesh;
    }
}
