/*
 * Builds seven models as `.glb` files. `Files` pairs each name with the method that makes it, and
 * `File` hands that method on for `GlbWriter` to turn into bytes. The petal is computed point by
 * point, and gate, dark, clearing and square are plain solids from `Toy`. `Sides` and `Casket`
 * have joints as well: their clips are poses worked out from a share that runs through the clip,
 * and each clip starts in the pose where the one before it ends, in the order `Idle`, `Wake`,
 * `Encount`, `Damage`.
 */
using Figures;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>What cut-scenes need beside the things of town and stage: a petal that flies, and the square before the station.</summary>
sealed class CutSceneModels : IRecipe
{
    /// <summary>
    /// Used for the file's path and again for the model's own name, so a renamed model has to be
    /// changed in `Files` and in its maker.
    /// </summary>
    const string Folder = "Sequence/Things/";

    static readonly Paint Grass = new(0x9FD08F, .05f),
        Stone = new(0xD8B79F, .1f),
        Light = new(0xEACFB4, .1f),
        Road = new(0x9C93B4, .1f),
        Line = new(0xE9E2F0, .1f);

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            File("Petal", () => new Figures.Model(Folder + "Petal", new()).With("petal", Petal())),
            File("Square", Square),
            File("Clearing", Clearing),
            File("Sides", Sides),
            File("Casket", Casket),
            File("StoreGate", StoreGate),
            File("StoreDark", StoreDark),
        ];

    /// <summary>
    /// `make` is called only inside the lambda, so listing the files builds no mesh.
    /// </summary>
    static ContentFile File(string name, Func<Figures.Model> make) =>
        ContentFile.Made(
            $"{Folder}{name}.glb",
            typeof(Toy),
            () => GlbWriter.Bytes(make()),
            second: typeof(CutSceneModels)
        );

    /// <summary>The store's gate, which slides aside, and what is seen behind it.</summary>
    static Figures.Model StoreGate()
    {
        var toy = new Toy().Box(1.22f, .03f, .02f, 1.24f, new Paint(0x3F7FE0, .2f, .1f));
        // Nine bars, .26 apart, from -1.04 to 1.04. They are .036 deep against the panel's .03, so
        // they stand out from its face and don't vanish in it.
        for (var i = -4; i < 5; i++)
            toy.At(i * .26f).Box(.012f, .036f, .05f, 1.2f, new Paint(0x2F62B8, .2f, .1f));
        return new Figures.Model(Folder + "StoreGate", new()).With("gate", toy.Build());
    }

    /// <summary>
    /// A little narrower than the gate and with a lower top, 1.21 to 1.22 and 1.22 to 1.24, so its
    /// edges don't show around the shut gate.
    /// </summary>
    static Figures.Model StoreDark() =>
        new Figures.Model(Folder + "StoreDark", new()).With(
            "dark",
            new Toy().Box(1.21f, .01f, 0, 1.22f, new Paint(0x2B2450, 0, 0)).Build()
        );

    /// <summary>The six sides of the small box, .26 m wide. They lie about, find each other, stand up and shut: `Idle`, `Wake`, `Encount`, `Damage`.</summary>
    static Figures.Model Sides()
    {
        const float half = .13f;
        // The joints are hinges, not middles: each lies on the edge where its side meets its
        // neighbour while the box is spread flat as a cross. The lid hangs on `Back`, at that
        // side's far edge, and so is carried along when `Back` stands up.
        var joints = new Skeleton()
            .Add("Middle", null, 0, 0, 0)
            .Add("Front", "Middle", 0, 0, half)
            .Add("Back", "Middle", 0, 0, -half)
            .Add("Left", "Middle", half, 0, 0)
            .Add("Right", "Middle", -half, 0, 0)
            .Add("Lid", "Back", 0, 0, -3 * half);
        // Where each lies while nobody has found anybody: left, forward, and how far it is turned.
        (string Name, Vector3 Way, Vector3 Loose)[] sides =
        [
            ("Middle", default, new(.03f, -.02f, 14)),
            ("Front", new(0, 0, half), new(-.06f, .11f, -24)),
            ("Left", new(half, 0, 0), new(.13f, .05f, 33)),
            ("Back", new(0, 0, -half), new(.08f, -.07f, -38)),
            ("Right", new(-half, 0, 0), new(-.12f, -.07f, 21)),
            ("Lid", new(0, 0, -half), new(-.2f, .02f, 52)),
        ];
        Paint edge = new(0x8A5A3C, .2f, .1f),
            wood = new(0xB98255, .2f, .1f),
            stamp = new(0x8E6BD0, .3f, .2f);
        var mesh = Part.Build([
            .. sides.SelectMany(side =>
            {
                // `Way` leads from the hinge to the middle of the side. For `Back` that gives z =
                // -.13 - .13 = -.26, and for the lid -.39 - .13 = -.52, so the flat sides lie edge
                // to edge. The three crates on this middle get narrower and thicker in turn (.01,
                // .013, .0145), so each shows through the faces of the one before.
                var middle = joints[side.Name].Place + side.Way;
                return new[]
                {
                    Crate.On(side.Name, edge, new(half - .004f, .01f, half - .004f), middle, bevel: .004f),
                    Crate.On(side.Name, wood, new(half - .022f, .013f, half - .022f), middle, bevel: .003f),
                    Crate.On(side.Name, stamp, new(.01f, .0145f, half - .022f), middle, bevel: .002f),
                };
            }),
        ]);
        // `Wake` brings `loose` from 1 to 0, which leaves the flat cross that `Encount` starts
        // from with every turn at 0. `Damage` holds `share` at 1, so the sides stay up while only
        // the lid moves.
        return new Figures.Model(Folder + "Sides", joints)
        {
            Clips =
            [
                .. Puppet.Play(
                    joints,
                    [],
                    ("Idle", 2.4f, (puppet, share) => Lie(puppet, 1, share)),
                    ("Wake", 2, (puppet, share) => Lie(puppet, 1 - Smooth.Step(.1f, .7f, share), 0)),
                    ("Encount", 3, (puppet, share) => Stand(puppet, share, 0)),
                    ("Damage", 1.6f, (puppet, share) => Stand(puppet, 1, share))
                ),
            ],
        }.With("sides", mesh);

        // `loose` scales both shift and turn: 1 is the scattered state, 0 the tidy cross. `heart`
        // runs from 0 to 1 through one round of hops.
        void Lie(Puppet puppet, float loose, float heart)
        {
            for (var i = 0; i < sides.Length; i++)
            {
                var (name, _, place) = sides[i];
                // Each hops in its turn, like a heart that beats.
                var hop = MathF.Max(0, MathF.Sin((heart * sides.Length - i) * MathF.PI));
                // Limits the hop to one side at a time. At `heart` = .25 the product is 1.5, so
                // `Front` (i = 1) is at the top of its hop; the sine alone would also be 1 for i =
                // 3 and i = 5, and those would hop along.
                var beats = heart * sides.Length >= i && heart * sides.Length <= i + 1;
                puppet
                    .Move(name, place.X * loose, beats ? .05f * hop : 0, place.Y * loose)
                    .Turn(name, y: place.Z * loose);
            }
        }

        // One side after the other stands up, and at last the lid shuts.
        void Stand(Puppet puppet, float share, float shut)
        {
            // Each side takes .34 of the clip from its own start. The starts are .18 apart, so a
            // side sets off while the one before is still rising, and the last is up at .92. The
            // signs differ because opposite sides must turn in opposite directions to rise.
            float Up(float from) => 90 * Springy(Math.Clamp((share - from) / .34f, 0, 1));
            puppet
                .Turn("Front", x: -Up(.04f))
                .Turn("Left", z: Up(.22f))
                .Turn("Right", z: -Up(.4f))
                .Turn("Back", x: Up(.58f));
            // This turn comes on top of the 90 degrees of `Back`, which brings the lid level over
            // the box. It is done halfway through the clip.
            puppet.Turn("Lid", x: 90 * Springy(Math.Clamp(shut / .5f, 0, 1)));
            // The box is squashed from .34 on, as the lid lands, and the sine is back at 0 by .8,
            // so the box ends at its own height.
            puppet.Stretch("Middle", -.16f * MathF.Sin(Smooth.Step(.34f, .8f, shut) * MathF.PI));
        }

        // Goes past its goal and comes back. At .75 the step is already 1 and the sine is -1,
        // which gives 1 + .09 * .75 = 1.07, or about 96 degrees instead of 90; at 1 it is exactly
        // 1 again. The clips rely on 0 and 1 being met at the ends.
        static float Springy(float share) => Smooth.Step(0, .7f, share) - .09f * MathF.Sin(share * MathF.Tau) * share;
    }

    /// <summary>The small box, whose lid opens at last (`Wake`), and the two pencils in it, who greet each other (`Encount`).</summary>
    static Figures.Model Casket()
    {
        // `Lid` turns about the upper back edge. `Red` and `Blue` stand at the same x and height
        // as the pencils built for them below, so that they grow and turn about their own place.
        var joints = new Skeleton()
            .Add("Box", null, 0, 0, 0)
            .Add("Lid", "Box", 0, .65f, -.62f)
            .Add("Shine", "Box", 0, .6f, 0)
            .Add("Red", "Box", -.16f, .35f, 0)
            .Add("Blue", "Box", .16f, .35f, 0);
        // Returns a copy bound to another joint; the part passed in keeps its own.
        static Part On(string joint, Part part) => part with { Joint = joint };
        // Lid and clasp are picked below by their index, 1 and 3, so this depends on the order in
        // which `SmallBox` lists its parts.
        var box = OldMail.SmallBox();
        var mesh = Part.Build([
            // Its lid and the clasp move.
            .. box.Select((part, i) => On(i is 1 or 3 ? "Lid" : "Box", part.At(0, .65f))),
            On("Shine", new(Shape.Box(.5f, .01f, .5f, .004f).At(0, .6f, 0), new(0xFFF1C4, 0, 1))),
            .. Pencil("Red", Kit.Red, -.16f),
            .. Pencil("Blue", Kit.Blue, .16f),
        ]);
        // `Wake` ends as it began, with the lid shut, because the rattle dies away; `Encount` can
        // therefore open it from 0. `Damage` keeps `open` at 1 while the pencils rise.
        return new Figures.Model(Folder + "Casket", joints)
        {
            Clips =
            [
                .. Puppet.Play(
                    joints,
                    [],
                    ("Idle", 2, (puppet, _) => Open(puppet, 0, 0, 0)),
                    ("Wake", 1.6f, (puppet, share) => Open(puppet, share, 0, 0)),
                    ("Encount", 1.6f, (puppet, share) => Open(puppet, 0, share, 0)),
                    ("Damage", 4.2f, (puppet, share) => Open(puppet, 0, 1, share))
                ),
            ],
        }.With("casket", mesh);

        // Body, pale cone and coloured tip are built one above the other and bound to one joint,
        // so they move as a single pencil.
        IEnumerable<Part> Pencil(string joint, uint colour, float x) =>
            new[]
            {
                Kit.Can(colour, .075f, .3f, x, .35f),
                Kit.Cone(Kit.Straw, .075f, .02f, .07f, x, .72f),
                Kit.Cone(colour, .03f, .008f, .03f, x, .8f),
            }.Select(part => On(joint, part));

        // Each argument runs from 0 to 1 and drives one act: the tries, the opening, the rise of
        // the pencils. All three at 0 is the shut box of `Idle`.
        static void Open(Puppet puppet, float tries, float open, float rise)
        {
            // Three times the lid only rattles, each time a little more.
            var rattle = tries * (1 - Smooth.Step(.9f, 1, tries)) * MathF.Sin(tries * 3 * MathF.Tau);
            // The lid swings before it rests: the sine first holds it back to .86 and then carries
            // it to 1.14, about 96 and 128 degrees, and it ends at 112.
            var lid = Smooth.Step(0, .3f, open) - .14f * MathF.Sin(Smooth.Step(.15f, 1, open) * MathF.Tau);
            // The box tilts to both sides with the sign of `rattle`, but lift and lid take its
            // absolute value, so the box never sinks into the ground and the lid never turns down
            // into the box.
            puppet
                .Turn("Box", z: 8 * rattle)
                .Move("Box", y: .2f * MathF.Abs(rattle))
                .Turn("Lid", x: -14 * MathF.Abs(rattle) - 112 * lid)
                .Size("Shine", .2f + .8f * Smooth.Step(0, .2f, open));
            // The pencils look out, rise, and bow to each other.
            var (up, bow) = (
                Smooth.Step(0, .32f, rise),
                Smooth.Step(.45f, .57f, rise) * (1 - Smooth.Step(.75f, .85f, rise))
            );
            // The size starts at .001 and not at 0, so the pencils are too small to see in the
            // shut box and yet never have a scale of zero. Up, they reach 1.8. `side` mirrors
            // shift and turn, so that both bow inwards, by 44 - 6 = 38 degrees, and shifts the
            // phase of their bobbing, so that they don't move in step.
            foreach (var (name, side) in ((string, float)[])[("Red", -1), ("Blue", 1)])
                puppet
                    .Size(name, .001f + .999f * Smooth.Step(0, .2f, open) + .8f * up)
                    .Move(name, side * .1f * up, 2.1f * up + .05f * MathF.Sin(rise * 3 * MathF.Tau + side))
                    .Turn(name, z: side * (44 * bow - 6 * up));
        }
    }

    /// <summary>A thin shallow cup with a notch in its rim, and pale where it grew. It stands on that end, open to +z.</summary>
    static Mesh Petal()
    {
        const int around = 32,
            rings = 5;
        const float wide = .046f,
            high = .054f,
            deep = .016f,
            notch = .014f;
        Paint rim = new(0xFF7FA8, .3f, .15f),
            root = new(0xFFE9EF, .3f, .15f);
        var mesh = new Mesh();
        var still = new Weights([("", 1)]);
        // The petal has no thickness, so its surface is laid twice, once for each side, with
        // opposite normals.
        foreach (var side in (int[])[1, -1])
        {
            // The second side's points follow the first's 6 * 32 = 192, and its triangles must
            // count from there.
            var first = mesh.Points.Count;
            for (var ring = 0; ring <= rings; ring++)
            for (var k = 0; k < around; k++)
            {
                var angle = k * MathF.Tau / around;
                var (sin, cos) = MathF.SinCos(angle);
                // The angle from the tip, whichever way round is shorter, in units of .35 radians.
                // Without the `Min`, only one half of the notch would be cut.
                var fromTip = MathF.Min(angle, MathF.Tau - angle) / .35f;
                var share = (float)ring / rings;
                // The width shrinks from full at the tip to .44 at the opposite end. At the tip
                // the notch takes its whole .014 from .054, which leaves .04. The slopes are the
                // derivatives of the depth formula in the `Add` below, so a change to that formula
                // needs the same change here, or the light will fall wrongly.
                float x = share * wide * sin * (.72f + .28f * cos),
                    y = share * (high * cos - notch * MathF.Exp(-fromTip * fromTip)),
                    slopeX = 2 * deep * x / (wide * wide),
                    slopeY = 2 * deep * y / (high * high);
                mesh.Add(
                    new(x, y, deep * (x * x / (wide * wide) + y * y / (high * high))),
                    side * Vector3.Normalize(new(-slopeX, -slopeY, 1)),
                    root.Towards(rim, Math.Clamp(.75f + y / high, 0, 1)),
                    still
                );
                // The outermost ring has no further ring to join, so it gives only points.
                if (ring == rings)
                    continue;
                // The remainder joins the last point of a ring, 31, to its first and closes the
                // seam.
                int a = first + ring * around + k,
                    b = first + ring * around + (k + 1) % around;
                // The inner order is reversed for the second side, so that the winding agrees with
                // its turned normal.
                mesh.Triangles.AddRange(
                    side > 0
                        ? [a, b, b + around, a, b + around, a + around]
                        : [a, b + around, b, a, a + around, b + around]
                );
            }
        }
        return mesh;
    }

    /// <summary>A trodden way through grass, from a door in the distance to where the camera stands.</summary>
    static Figures.Model Clearing() =>
        new Figures.Model(Folder + "Clearing", new()) { Shader = "Scenery" }.With(
            "ground",
            new Toy().Box(50, 50, -.3f, 0, Grass).At(0, 0, -1).Box(2.6f, 13, -.2f, .012f, Light).Build()
        );

    /// <summary>The square is round, with rings of paler stones; the road passes behind it.</summary>
    static Figures.Model Square()
    {
        // Each disc lies .01 higher than the wider one under it, from .01 to .04, so no two
        // surfaces share a height and flicker. The path to the road, at .015, keeps clear of them
        // in the same way.
        var toy = new Toy()
            .Box(40, 40, -.3f, 0, Grass)
            .At(0, 0, -4.4f)
            .Box(40, 1.1f, -.2f, .01f, Road)
            .At(0, 0, 1)
            .Turned(48, Light, (0, .01f), (4.4f, .01f), (4.45f, 0))
            .Turned(48, Stone, (0, .02f), (4.1f, .02f))
            .Turned(48, Light, (0, .03f), (2.5f, .03f))
            .Turned(48, Stone, (0, .04f), (2.3f, .04f))
            .At(0, 0, -3)
            .Box(1.3f, 1.2f, -.1f, .015f, Stone);
        // Nineteen dashes, 1.6 apart, from -14.4 to 14.4. They share the road's z of -4.4 and lie
        // at .015, just above its .01, so they must move with it.
        for (var i = -9; i < 10; i++)
            toy.At(i * 1.6f, 0, -4.4f).Box(.4f, .05f, 0, .015f, Line);
        return new Figures.Model(Folder + "Square", new()) { Shader = "Scenery" }.With("square", toy.Build());
    }
}
