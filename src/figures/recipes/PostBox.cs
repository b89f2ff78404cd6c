/*
 * Builds the post box as one mesh on a small skeleton, together with its clips. Build asks Parts
 * for the solid pieces and Face for the thin stickers of eyes, cheeks and mouth, joins both into
 * one mesh, and has Puppet play two tables of clips, Acts and Lamps, on the same skeleton. The
 * tables meet the mesh only by name: a joint from Joints or a mood from Moods, Said or Small must
 * be spelled the same in a clip. Acts leaves the joint "Light" alone and Lamps moves nothing else,
 * which lets one run over the other.
 */
using static Figures.Course;

namespace Figures;

/// <summary>
/// ポトン, the red post box who speaks: 1.2 m high, with two arrows for arms. Its mouth moves with the clips; its eyes are lamps,
/// which only `eyes_on`, `eyes_lit` and `eyes_off` touch, so they can be lit over any other clip.
/// </summary>
static class PostBox
{
    /// <summary>
    /// Heights here are measured from the ground, not from a parent joint. Iris comes to .805 -
    /// .036 = .769, and it is the height of the lamp's light as well as of the joint "Light", so
    /// the light opens and shuts about its own middle.
    /// </summary>
    const float Radius = .225f,
        Eyes = .805f,
        Iris = Eyes - .036f,
        Lips = .615f;

    /// <summary>How deep the lamps' light lies in the body while none of these clips plays.</summary>
    const float Deep = .020f;

    static readonly Paint Red = new(0xE2402F, .5f),
        Dark = new(0xA92B20, .4f),
        Stone = new(Palette.Ink, .3f),
        Cream = new(Palette.White, .3f),
        Yellow = new(Palette.Yellow, .45f),
        Ink = new(Palette.Ink, .1f);

    /// <summary>
    /// Serves twice: Parts turns it into the visible wall, and Face lays its stickers on it.
    /// Changing it moves both together; a second solid for either would leave the face floating or
    /// sunk.
    /// </summary>
    static readonly Solid Body = Shape.Cylinder(Radius, .44f, .01f).At(0, .52f, 0);

    /// <summary>
    /// Makes a new skeleton at each call, so Build keeps one in a local. "Light" and "Letter" hang
    /// from "Top" and go along with the head, while the arms turn about the height .600, where
    /// their hinges sit.
    /// </summary>
    static Skeleton Joints =>
        new Skeleton()
            .Add("Base", null, 0, 0, 0)
            .Add("Body", "Base", 0, 0, 0)
            .Add("Top", "Body", 0, .42f, 0)
            .Add("Cap", "Top", 0, .965f, 0)
            .Add("Light", "Top", 0, Iris, 0)
            .Add("Letter", "Top", 0, Lips, .10f)
            .AddPair("Arm", "Top", .243f, .600f, 0);

    /// <summary>Iron that bends: the upper half follows the head.</summary>
    static Weights Bend(Vector3 point)
    {
        // Up to .22 a point belongs wholly to "Body", from .58 up wholly to "Top", and halfway, at
        // .40, half to each; the two weights add up to 1. The lips at .615 and the eyes at .805
        // lie above the bend, which is why Face can hang them on "Top" alone.
        var top = Smooth.Step(.22f, .58f, point.Y);
        return new([("Body", 1 - top), ("Top", top)]);
    }

    public static Model Build()
    {
        // Mesh, model and both sets of clips have to agree on the joints, so this one instance
        // goes to both calls of Play and to the model.
        var skeleton = Joints;
        var mesh = Part.Build([.. Parts()]);
        foreach (var piece in Face())
            mesh.Append(piece);
        return new Model("Character/Poton", skeleton)
        {
            Clips = [.. Puppet.Play(skeleton, [], Acts), .. Puppet.Play(skeleton, [], Lamps)],
        }.With("Figure", mesh);
    }

    /// <summary>
    /// A piece is tied to the skeleton either by the name of one joint or by Follow = Bend. Pieces
    /// on the bending stretch of the wall need the second, or they would come away from it when the
    /// head turns.
    /// </summary>
    static IEnumerable<Part> Parts()
    {
        yield return new Lathe(
            Shape.Cylinder(.265f, .05f, .02f).At(0, .05f, 0).On("Body"),
            Lathe.Outline(Stone, (.205f, .108f), (.250f, .104f), (.266f, .088f), (.270f, 0)),
            30
        );
        // The radius stays the same all the way down, so the many heights add nothing to the
        // outline. They give the wall rings of points between .82 and .095 for Bend to weigh; with
        // only a top and a bottom it could not curve.
        yield return new Lathe(
            Body,
            [
                new(0, .955f, Stone),
                new(Radius - .008f, .955f, Stone),
                new(Radius, .950f, Red),
                .. new float[] { .82f, .70f, .60f, .52f, .45f, .38f, .31f, .24f, .16f, .095f }.Select(
                    height => new Step(Radius, height, Red)
                ),
            ],
            36
        )
        {
            Follow = Bend,
        };
        // At .150 the ring lies below .22, where Bend gives everything to "Body", so a single
        // joint is enough for it to stay on the wall.
        yield return Lathe.Ring(Radius - .004f, .016f, Dark, "Body", new(0, .150f, 0), segments: 32);
        // The outline runs from the tip down to the brim and then inward at .955 to close the
        // underside. That underside comes into sight when a clip lifts "Cap" off the body.
        yield return new Lathe(
            Shape.Ellipsoid(.262f, .190f, .262f).At(0, .985f, 0).Within(Shape.Above(.955f)).On("Cap"),
            [
                .. Lathe.Outline(Red, (0, 1.158f), (.060f, 1.154f), (.125f, 1.134f), (.180f, 1.098f), (.222f, 1.050f)),
                .. Lathe.Outline(
                    Dark,
                    (.240f, 1.012f),
                    (.262f, 1.008f),
                    (.272f, .994f),
                    (.272f, .972f),
                    (.262f, .958f)
                ),
                new(.10f, .955f, Dark),
                new(0, .955f, Dark),
            ],
            36
        );
        yield return new(Shape.Ball(.030f).At(0, 1.172f, 0).On("Cap"), Yellow);

        // the plate with the letter on it
        yield return Crate.On("", Cream, new(.092f, .064f, .016f), new(0, .400f, Radius - .004f)) with
        {
            Follow = Bend,
        };
        // A V from .440 down to .388 and up again, at depth .225 + .013 = .238, just before the
        // wall. It bends by the same weights as the plate, so the two stay together.
        yield return new(
            Shape.Tube([
                .. new (float X, float Y)[] { (-.068f, .440f), (0, .388f), (.068f, .440f) }.Select(at =>
                    (new Vector3(at.X, at.Y, Radius + .013f), .0064f)
                ),
            ]),
            Red,
            .8f
        )
        {
            Follow = Bend,
        };

        // Only the left arm is modelled, at positive x; the loop below gets the right one by
        // mirroring. The prism is turned by 180 degrees so that the arrow points down at rest.
        var arm = Shape
            .Box(.018f, .070f, .016f, .012f)
            .At(.264f, .540f, 0)
            .Join(Shape.Prism(.062f, .090f, .018f, .014f).Turn(z: 180).At(.264f, .490f, 0), .004f)
            .On("Arm_l");
        // Hangs from "Top" and not from the arm, so it stays where it is while the arrow swings
        // about the same height, .600.
        var hinge = Shape.Cylinder(.026f, .024f, .008f).Turn(z: 90).At(.238f, .600f, 0).On("Top");
        foreach (var (solid, paint) in new[] { (arm, Yellow), (hinge, Cream) })
        {
            yield return new(solid, paint);
            yield return new(solid.Mirror(), paint);
        }

        // At rest the letter lies at depth .10, hidden inside a body of radius .225. The clip
        // "surprise" pushes its joint .188 forward, to .288, and so out through the mouth.
        yield return Crate.On("Letter", Cream, new(.062f, .006f, .046f), new(0, Lips, .10f), bevel: .003f);
        // The seal shares the joint "Letter", or it would stay behind when the letter comes out.
        yield return Lathe.Disc(.019f, .004f, Red, "Letter", new(0, Lips + .008f, .10f), x: 0, segments: 12);
    }

    static IEnumerable<Mesh> Face()
    {
        // Lays a sticker on the wall and ties it to a single joint. The third number given to a
        // sticker is its layer, which orders those that overlap: glow 1, eye 2, unlit iris 3, lit
        // iris 4, glint 5.
        Mesh Lay(Sticker piece, string joint = "Top") => (piece with { Thickness = .0022f }).Build(Body, joint, joint);

        // Builds the sticker on the wall like the others, then pushes its points back by Deep, so
        // that it rests inside the body and out of sight. Shine moves the joint forward by the
        // same amount; the two must stay equal for the lamp to come back to its place.
        Mesh Lamp(Sticker piece)
        {
            var mesh = Lay(piece, "Light");
            for (var i = 0; i < mesh.Points.Count; i++)
                mesh.Points[i] -= Vector3.UnitZ * Deep;
            return mesh;
        }

        // Side 1 is the figure's own left, at positive x, as with "Arm_l"; -1 is its right.
        foreach (var side in (float[])[1, -1])
        {
            var eye = new Outline(side * .092f, Eyes, .050f, .072f, .068f);
            yield return Lay(new(eye, Ink, 2, Moods(eye, side, 1)));
            // a warm colour at the foot of the eye, as performers have it; the lamp lights up before it
            var light = new Outline(eye.X, Iris, .034f, .026f, .024f);
            yield return Lay(new(light, new(0xA8642E, .3f), 3, Moods(light, side, .6f)));
            // The glow reaches beyond the eye, .076 against .050 in width, and has no moods, so it
            // keeps its shape while the eye blinks.
            yield return Lamp(
                new(new(eye.X, eye.Y, .076f, .096f, .092f), new(0xF5694A, .2f), 1, [])
                {
                    Rim = Red,
                    Columns = 12,
                    Rows = 6,
                }
            );
            // Takes the same outline and the same moods as the unlit iris, one layer above it, so
            // the lit one covers it in whatever shape the eye has.
            yield return Lamp(new(light, new(0xFFB648, 0, 1), 4, Moods(light, side, .6f)));
            yield return Lay(
                new(new(side * .150f, Eyes - .098f, .036f, .022f, .022f), new(0xFF8A76, .3f), 1, [])
                {
                    Rim = Red,
                    Columns = 8,
                    Rows = 4,
                }
            );
            // The offset .016 is not multiplied by side: the glint sits on the same side in both
            // eyes, as from one source of light, and is not mirrored.
            yield return Lay(Small(new(eye.X + .016f, eye.Y + .032f, .014f, .017f, .017f), new(0xFFFFFF, 0, 1), 5));
        }

        var lips = new Outline(0, Lips, .108f, .014f, .026f, -.012f);
        // The pale rim is the mouth itself made wider and laid one layer below. Said(Wider) widens
        // the moods too, so the rim goes round the mouth in these shapes as well.
        yield return Lay(new(Wider(lips), Cream, 1, Said(Wider)) { Columns = 16 });
        yield return Lay(new(lips, Ink, 2, Said(line => line)) { Columns = 16 });

        static Sticker Small(Outline at, Paint paint, int layer)
        {
            // Shrinks the glint to almost nothing for "Blink" and "Joy", where the eye is only a
            // thin line and a white dot would stand out beside it.
            var away = at with { Width = .001f, Up = 0, Down = 0 };
            // In "Worry" the upper lid comes down to .072 * .62 = .045 above the middle of the
            // eye, while the glint reaches .032 + .017 = .049. Lowered by .024 and made smaller,
            // it ends at about .022 and stays under the lid.
            return new(
                at,
                paint,
                layer,
                new()
                {
                    ["Blink"] = away,
                    ["Joy"] = away,
                    ["Worry"] = at.Shifted(0, -.024f).Sized(.8f),
                    ["Left"] = at.Shifted(.026f, 0),
                    ["Right"] = at.Shifted(-.026f, 0),
                }
            )
            {
                Columns = 8,
                Rows = 2,
            };
        }

        // Adds fixed amounts instead of scaling, so the rim keeps its breadth whether the mouth is
        // shut or open: a width of .108 becomes .122, and .074 becomes .088.
        static Outline Wider(Outline line) =>
            line with
            {
                Width = line.Width + .014f,
                Up = line.Up + .013f,
                Down = line.Down + .013f,
            };

        // The piece is applied to the finished shape, last of all. "Surprise" is made afresh and
        // not from the lips, so it does not take over their bend.
        Dictionary<string, Outline> Said(Func<Outline, Outline> piece) =>
            new()
            {
                ["Open"] = piece(lips with { Up = .018f, Down = .064f, Width = .098f }),
                ["Joy"] = piece(lips with { Up = .004f, Down = .056f, Bend = -.018f, Width = .118f }),
                ["Surprise"] = piece(new(0, Lips - .012f, .052f, .044f, .050f)),
                ["Worry"] = piece(lips with { Width = .074f, Bend = .020f, Up = .012f, Down = .014f }),
            };
    }

    /// <param name="thick">The light of a closed eye is thinner than the eye.</param>
    static Dictionary<string, Outline> Moods(Outline eye, float side, float thick)
    {
        // The closed line lies at Eyes - .014 = .791 for whatever outline is given. The iris,
        // whose own middle is at .769, therefore shuts onto the same line as the eye and does not
        // peep out below it. With thick = .6 its line is .0066 instead of .011 to either side.
        Outline Line(float bend) => new(eye.X, Eyes - .014f, eye.Width * 1.05f, .011f * thick, .011f * thick, bend);
        // The keys are the names that clips hand to Mood. In "Worry" the lid's slant takes its
        // sign from side, so the two eyes slope as mirror images.
        return new()
        {
            ["Blink"] = Line(-.014f),
            ["Joy"] = Line(.042f),
            ["Surprise"] = eye.Sized(1.12f),
            ["Worry"] = eye with { Up = eye.Up * .62f, Lid = -side * .36f * eye.Up },
            ["Left"] = eye.Shifted(.018f, 0),
            ["Right"] = eye.Shifted(-.018f, 0),
        };
    }

    /// <summary>The light opens before the eyes like a lid. On its way out of the depth it would shine through them in stripes.</summary>
    static readonly (string, float, Action<Puppet, float>)[] Lamps =
    [
        ("eyes_on", .5f, (it, t) => Shine(it, Rise(t, 0, .25f))),
        ("eyes_lit", .1f, (it, _) => Shine(it, 1)),
        ("eyes_off", .12f, (it, t) => Shine(it, 1 - t)),
    ];

    /// <summary>
    /// Brings the lamps forward out of the body by Deep and scales only their height: open = 0 is a
    /// flat line at the height of the iris, 1 the full lamp. A clip that does not call this leaves
    /// them hidden.
    /// </summary>
    static void Shine(Puppet it, float open) => it.Move("Light", z: Deep).Size("Light", 1, open, 1);

    /// <summary>
    /// An entry is a name, a length in seconds and the pose at time t, which runs from 0 to 1 over
    /// the clip and not in seconds. In "idle", 4 s long, the first blink from .62 to .67 thus lasts
    /// from 2.48 s to 2.68 s.
    /// </summary>
    static readonly (string, float, Action<Puppet, float>)[] Acts =
    [
        ("idle", 4, (it, t) =>
            Stand(it)
                .Stretch("Base", .010f * Sway(t, 2))
                .Turn("Top", 1.5f * Sway(t, 2, .1f), 5 * Sway(t), 1.5f * Sway(t, 1, .2f))
                .Mood("Blink", Hump(t, .62f, .67f) + Hump(t, .70f, .75f))
        ),
        ("talk", 2.4f, (it, t) =>
        {
            // eight syllables, of which some are long and one is left out
            var said =
                Hump(t, .02f, .12f)
                + .6f * Hump(t, .14f, .23f)
                + .9f * Hump(t, .25f, .38f)
                + .5f * Hump(t, .40f, .48f)
                + Hump(t, .50f, .61f)
                + .7f * Hump(t, .63f, .72f)
                + .45f * Hump(t, .83f, .93f);
            // The one value said drives mouth, body and cap, so they stay in step. Its windows do
            // not overlap, so no two syllables add up, and the blink from .74 to .82 falls into
            // the pause between .72 and .83.
            Stand(it)
                .Mood("Open", said)
                .Mood("Blink", Hump(t, .74f, .82f))
                .Stretch("Base", .022f * said)
                .Turn("Top", 3 * Sway(t, 2), 7 * Sway(t), 4 * Sway(t, 1, .25f));
            it.Move("Cap", y: .020f * said)
                .Turn("Cap", x: -5 * said)
                .Turn("Arm_l", z: 26 * Hump(t, .04f, .50f))
                .Turn("Arm_r", z: -26 * Hump(t, .48f, .94f));
        }),
        ("happy", 1.8f, (it, t) =>
        {
            // Two hops, the second at .7 of the first. The windows of down lie around them,
            // before, between and after, and overlap their ends a little, so the body squashes for
            // the take-off and again on landing.
            float up = Hump(t, .10f, .40f) + .7f * Hump(t, .46f, .72f),
                down = Hump(t, 0, .14f) + Hump(t, .36f, .50f) + .7f * Hump(t, .70f, .86f);
            var arms = Hold(t, .06f, .86f, .12f);
            // The full turn uses the window of the second hop, .46 to .72, so it happens in the
            // air, and 360 degrees bring the figure back to face the front.
            Stand(it)
                .Mood("Joy", Hold(t, .04f, .94f, .08f))
                .Move("Base", y: .13f * up)
                .Stretch("Base", .07f * up - .13f * down)
                .Turn("Top", 0, 0, 9 * Sway(t, 2) * arms)
                .Turn("Base", y: 360 * Rise(t, .46f, .72f));
            // The cap rises from .20 to .46, after the hop's .10 to .40, and so trails behind the
            // body and comes down late.
            it.Move("Cap", y: .07f * (Hump(t, .20f, .46f) + Hump(t, .54f, .78f)))
                .Turn("Arm_l", z: arms * (128 + 22 * Sway(t, 6)))
                .Turn("Arm_r", z: -arms * (128 + 22 * Sway(t, 6)));
        }),
        ("surprise", 1.6f, (it, t) =>
        {
            // The difference of two rises goes from 0 to 1 between .10 and .18, stays there, and
            // goes back to 0 between .62 and .76, so the letter ends hidden where it began.
            float fright = Hold(t, .04f, .80f, .08f),
                letter = Rise(t, .10f, .18f) - Rise(t, .62f, .76f);
            Stand(it)
                .Mood("Surprise", fright)
                .Move("Base", y: .09f * Hump(t, .04f, .26f))
                .Stretch("Base", .10f * Ring(t, .04f, 4, 6))
                .Turn("Top", x: -9 * fright);
            it.Move("Cap", y: .17f * Hump(t, .06f, .36f))
                .Turn("Cap", z: 16 * Hump(t, .10f, .40f))
                .Turn("Arm_l", z: 78 * fright)
                .Turn("Arm_r", z: -78 * fright);
            // it coughs up a letter and swallows it again
            it.Move("Letter", 0, -.034f * letter, .188f * letter).Turn("Letter", x: 62 * letter);
        }),
        ("sad", 4, (it, t) =>
        {
            // Positive from .14 to .44, negative from .52 to .86, and 0 in between. The sign picks
            // the mood and the size its strength, so Mood gets no negative amount; the head turns
            // by the same value and goes with the eyes.
            float low = Hold(t, 0, 1, .10f),
                look = Hold(t, .14f, .44f) - Hold(t, .52f, .86f);
            Stand(it)
                .Mood("Worry", low)
                .Mood(look > 0 ? "Left" : "Right", .6f * MathF.Abs(look))
                .Stretch("Base", -.03f * low);
            it.Turn("Top", 10 * low, 10 * look, 3 * Sway(t))
                .Turn("Cap", x: 5 * low)
                .Turn("Arm_l", x: -14 * low, z: -5 * low)
                .Turn("Arm_r", x: -14 * low, z: 5 * low);
        }),
        ("point", 2.4f, (it, t) => Point(it, t, 1)),
        ("point_right", 2.4f, (it, t) => Point(it, t, -1)),
    ];

    /// <summary>
    /// The rest pose that the clips in Acts start from: both arrows a little away from the body,
    /// with opposite signs because the arms are mirrored.
    /// </summary>
    static Puppet Stand(Puppet it) => it.Turn("Arm_l", z: 5).Turn("Arm_r", z: -5);

    /// <summary>Looks where the way is, stretches an arrow there and taps it twice.</summary>
    static void Point(Puppet it, float t, float side)
    {
        // The two taps meet at .46, where the first ends and the second begins. At the height of a
        // tap the arm drops from 88 to 88 - 14 = 74 degrees.
        float there = Hold(t, .06f, .94f, .14f),
            tap = Hump(t, .30f, .46f) + Hump(t, .46f, .62f);
        Stand(it)
            .Mood(side > 0 ? "Left" : "Right", there)
            .Mood("Open", .7f * (Hump(t, .28f, .44f) + Hump(t, .48f, .64f)))
            .Mood("Blink", Hump(t, .05f, .13f));
        // "Top" is a child of "Body", so its 10 degrees come on top of the 16 and the face ends 26
        // degrees to the side.
        it.Turn("Body", y: side * 16 * there)
            .Turn("Top", 0, side * 10 * there, -side * 8 * there)
            .Stretch("Base", -.05f * Hump(t, 0, .14f) + .03f * there);
        // Only the arm on the side of the way is raised. The sign of side turns it outward, so one
        // formula serves for both arms.
        it.Turn(side > 0 ? "Arm_l" : "Arm_r", z: side * there * (88 - 14 * tap)).Move("Cap", y: .015f * tap);
    }
}
