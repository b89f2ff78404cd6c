/*
 * Models a ribboned box with a lid and animates it. Add names the joints, Parts hangs shapes on
 * them, and the poses turn, move and size the joints by those same names, so a name changed in one
 * place has to change in the others. The poses share two helpers, Open for lid and soul and Arms
 * for the limbs, and chain their own touches onto the puppet these return. Charge and Attack form
 * a sequence: Attack begins in the pose in which Charge ends.
 */
using static Figures.Course;

namespace Figures;

/// <summary>オオマチボウケ, the small box that waited until it was larger than a town. What looks out of it gathers light, and asks.</summary>
sealed class Oomachibouke() : Kind(101)
{
    static readonly Paint Glow = new(0xFFE9A0, .2f, .9f),
        Paper = new(0xD9C9F2, .2f);
    /// <summary>
    /// Inside is drawn as the dark part and also handed to Gaze as the surface for the eyes, so a
    /// change to its shape affects both.
    /// </summary>
    static readonly Solid Box = Shape.Box(.43f, .30f, .36f, .045f).At(0, -.20f, 0),
        Inside = Shape.Ellipsoid(.355f, .20f, .30f).At(0, .10f, .02f);

    /// <summary>
    /// Positions share one space with the shapes in Parts and are not offsets from the parent: Hand
    /// sits at (.56, -.22, .14), just where the capsule of the arm ends. Move a joint and its shape
    /// together, or the limb turns about a point outside itself.
    /// </summary>
    protected override void Add(Skeleton joints) =>
        joints
            .Add("Lid", "Body", 0, .22f, -.36f)
            .Add("Soul", "Body", 0, .02f, 0)
            .Add("Light", "Soul", 0, .12f, .30f)
            .AddPair("Loop", "Lid", .04f, .35f, 0)
            .AddPair("Arm", "Body", .43f, -.06f, .10f)
            .AddPair("Hand", "Arm", .56f, -.22f, .14f);

    /// <summary>
    /// Crate sizes are half extents. The ribbon bands reach .008 beyond the box (.368 against .36)
    /// and .005 above the lid (.070 against .065), which keeps their faces from coinciding. The box
    /// ends at y .10 and the lid begins at .22; the dark ellipsoid fills that gap, and the eyes at
    /// y .130 look out of it.
    /// </summary>
    protected override Part[] Parts =>
        [
            Crate.On("Body", Skin, new(.43f, .30f, .36f), new(0, -.20f, 0), bevel: .03f),
            Crate.On("Body", Deep, new(.075f, .298f, .368f), new(0, -.20f, 0)),
            Crate.On("Body", Deep, new(.438f, .298f, .070f), new(0, -.20f, 0)),
            new(Inside.On("Soul"), Dark, .9f),
            new(Shape.Ball(.060f).At(0, .06f, .315f).On("Light"), Glow, .6f),
            Crate.On("Lid", Skin, new(.46f, .065f, .39f), new(0, .285f, 0), bevel: .03f),
            Crate.On("Lid", Deep, new(.080f, .070f, .398f), new(0, .285f, 0)),
            Crate.On("Lid", Deep, new(.468f, .070f, .075f), new(0, .285f, 0)),
            .. Bow(.375f, .30f, .085f, "Loop", Red),
            new(Shape.Box(.055f, .050f, .055f, .035f).At(0, .390f, 0).On("Lid"), Red, .7f),
            // a label without a name, and a postmark of forty years ago
            Crate.On("Body", Paper, new(.125f, .070f, .006f), new(.245f, -.33f, .362f), z: 5),
            new(Shape.Torus(.062f, .009f).Turn(x: 90).At(-.250f, -.30f, .362f), Paper, .8f),
            Crate.On("Body", Paper, new(.075f, .006f, .004f), new(-.250f, -.285f, .362f), z: 14),
            Crate.On("Body", Paper, new(.075f, .006f, .004f), new(-.250f, -.315f, .362f), z: 14),
            // ends of the ribbon that have become arms
            .. Pair(
                Shape
                    .Capsule(new(.42f, -.06f, .10f), new(.56f, -.22f, .14f), .050f, .055f)
                    .On("Arm_l")
                    .Join(
                        Shape.Capsule(new(.56f, -.22f, .14f), new(.52f, -.40f, .26f), .055f, .085f).On("Hand_l"),
                        .02f
                    ),
                Red,
                .7f,
                .06f
            ),
        ];

    /// <summary>
    /// The eyes ride on Soul, so they rise with it when Open lifts it.
    /// </summary>
    protected override Gaze Gaze =>
        new(Inside, "Soul", .145f, .130f, .088f, .062f)
        {
            Worry = .035f,
            Pupil = .52f,
            Brow = new(0x6C54C0, .3f, 0, 1),
        };

    /// <summary>It is so large that it would be a white wall if it turned into light first.</summary>
    protected override float Shrinks => .54f;

    /// <summary>What is left stands on the ground.</summary>
    protected override float Lands => -.36f;

    /// <summary>
    /// Same x and y as the paper label, .058 in front of it.
    /// </summary>
    protected override (string, Vector3) Gift => ("Body", new(.245f, -.33f, .42f));
    protected override (float, float) Seconds => (4, 9);

    /// <summary>
    /// The Lid joint lies at z -.36, close to the back edge of a lid .39 deep to each side, so the
    /// turn lifts the front. t is how far it is open, not time, and may pass 1: Attack reaches 1.2,
    /// about 55 degrees.
    /// </summary>
    static Puppet Open(Puppet it, float t) => it.Turn("Lid", x: -46 * t).Move("Soul", y: .07f * t);

    /// <summary>
    /// Mirrored limbs need opposite signs for turns about y and z but the same sign about x, hence
    /// the two equal -30 turns. A negative up lowers the arms.
    /// </summary>
    static Puppet Arms(Puppet it, float up, float fore = 0) =>
        it.Turn("Arm_l", z: 60 * up, y: -20 * fore)
            .Turn("Arm_r", z: -60 * up, y: 20 * fore)
            .Turn("Hand_l", z: 34 * up, x: -30 * fore)
            .Turn("Hand_r", z: -34 * up, x: -30 * fore);

    protected override IEnumerable<(string Name, float Seconds, Action<Puppet, float> Act)> Acts =>
        [
            .. base.Acts,
            // driven by how far the charge is, not by time
            ("Charge", 1, (it, t) =>
            {
                // The ball of light is modelled at its full radius of .060, so each pose in this
                // class sets its size; a pose that left it out would show the ball. Here it grows
                // from .02 to 2.22, while the sideways shake grows with t as well.
                Arms(Open(it, .3f + .5f * t), .9f * t, t)
                    .Size("Light", .02f + 2.2f * t)
                    .Stretch("Base", -.12f * t)
                    .Turn("Body", x: -7 * t, z: 2.5f * t * Sway(t, 14))
                    .Mood("Surprise", .5f * t);
            }),
            ("Attack", 2, (it, t) =>
            {
                // Strength of the beam, which drives lid, arms, light and lean together, so that
                // they stay in step when its window is moved.
                var beam = Hold(t, .16f, .74f, .08f);
                // With beam and the rises at 0 this gives Open .8, arms .9 and fore 1, the values
                // Charge has at t = 1. Change the end of Charge and these constants have to
                // follow, or the figure jumps between the acts.
                Arms(
                    Open(it, .8f + .4f * beam - .5f * Rise(t, .78f)),
                    .9f - 1.4f * beam - .4f * Rise(t, .76f),
                    1 - Rise(t, .8f)
                );
                // Starts at 2.2, stands around 3.8 at full beam with a flicker of .2, and ends at
                // 2.2 - 2.18 = .02, the size of the light in the resting pose.
                it.Size("Light", 2.2f + 1.6f * beam + .2f * beam * Sway(t, 24) - 2.18f * Rise(t, .74f, .9f))
                    .Move("Light", z: .10f * beam)
                    .Turn("Body", x: -7 + 18 * beam + 7 * Rise(t, .8f))
                    .Stretch("Base", -.12f * (1 - Rise(t, .05f, .16f)) + .10f * beam)
                    .Mood("Surprise", .5f + .5f * beam - Rise(t, .8f));
            }),
        ];

    /// <summary>
    /// The lid swings around .22, the same opening from which Leave closes it.
    /// </summary>
    protected override void Rest(Puppet it, float t) =>
        Arms(Open(it, .22f + .10f * Sway(t)), .16f * Sway(t, 1, .2f))
            .Stretch("Base", .03f * Sway(t, 1, .1f))
            .Size("Light", .02f)
            .Turn("Loop_l", z: 5 * Sway(t, 2))
            .Turn("Loop_r", z: -5 * Sway(t, 2));

    protected override void Fight(Puppet it, float t)
    {
        // Sways of one, two and three rounds are mixed; whole numbers of rounds bring each back to
        // its start when the act repeats.
        Arms(Open(it, .34f + .12f * Sway(t, 3)), .45f * Sway(t, 2), .4f + .4f * Sway(t, 2, .3f))
            .Size("Light", .02f)
            .Move(Way, 1.1f * Sway(t), .35f * Sway(t, 2), -.3f + .3f * Sway(t, 1, .25f));
        // The two moods take the positive and the negative half of one sway, so they are not
        // raised at the same time.
        it.Turn("Base", 4 * Sway(t, 2), 10 * Sway(t, 1, .25f), -7 * Sway(t))
            .Mood("Left", MathF.Max(0, Sway(t, 2)))
            .Mood("Right", MathF.Max(0, -Sway(t, 2)));
    }

    /// <summary>
    /// The lid closes from .22 to 0 over the whole act, while the box begins to shrink at .3.
    /// </summary>
    protected override void Leave(Puppet it, float t) =>
        Arms(Open(it, .22f * (1 - t)), -.5f * t)
            .Size("Light", .02f)
            .Stretch("Base", .25f * Hump(t))
            .Size("Base", 1 - Rise(t, .3f))
            .Turn("Base", y: 180 * t);

    protected override void Give(Puppet it, float hard) =>
        Arms(Open(it, .25f + .4f * hard), -.5f * hard)
            .Size("Light", .02f)
            .Turn("Body", x: -11 * hard)
            .Stretch("Base", -.14f * hard);

    /// <summary>
    /// Opens to 1.52 at t = 1, wider than in the attack, with the light at 1.82.
    /// </summary>
    protected override void Loosen(Puppet it, float t) =>
        Arms(Open(it, .22f + 1.3f * t), .8f * t)
            .Size("Light", .02f + 1.8f * t)
            .Move("Soul", y: .04f * t)
            .Turn("Loop_l", z: -20 * t)
            .Turn("Loop_r", z: 20 * t);
}
