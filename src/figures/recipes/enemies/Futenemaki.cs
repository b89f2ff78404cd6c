/*
 * Describes a rolled futon with a pillow as solids, joints and motions, from which Kind.Build
 * makes a model with clips. The roll and the pillow have a joint each below Body, so turning Body
 * or Base carries both while each can still move alone. The face lies on the same solid that the
 * roll's mesh starts from. The motion methods get a time from 0 to 1 and pose the puppet they are
 * given.
 */
using static Figures.Course;

namespace Figures;

/// <summary>フテネマキ, a futon that rolled itself up in a sulk: it turns over to the other side, and turns its back.</summary>
sealed class Futenemaki() : Kind(3)
{
    /// <summary>
    /// Its middle, -.20, is also the height of the Roll joint; move one without the other and the
    /// roll swings instead of turning in place.
    /// </summary>
    static readonly Solid Roll = Shape.Cylinder(.30f, .44f, .09f).Turn(z: 90).At(0, -.20f, 0);

    // the roll turns round its own middle
    protected override void Add(Skeleton joints) =>
        joints.Add("Roll", "Body", 0, -.20f, 0).Add("Pillow", "Body", 0, .08f, 0);

    protected override Part[] Parts =>
        [
            new(
                Roll.Join(Shape.Box(.43f, .035f, .16f, .03f).Turn(x: 24).At(0, -.425f, .17f), .04f).On("Roll"),
                Skin,
                .8f
            ),
            .. Pair(Shape.Cylinder(.225f, .03f, .02f).Turn(z: 90).At(.445f, -.20f, 0).On("Roll"), White, .7f),
            .. Pair(Shape.Torus(.135f, .022f).Turn(z: 90).At(.470f, -.20f, 0).On("Roll"), Deep, .5f),
            .. Pair(Shape.Torus(.298f, .022f).Turn(z: 90).At(.30f, -.20f, 0).On("Roll"), Pale, .5f),
            new(Shape.Box(.25f, .085f, .17f, .075f).Turn(z: 7).At(.02f, .155f, -.02f).On("Pillow"), White, .7f),
        ];

    /// <summary>
    /// The lids rise only Height * Open = .085 * .35, about .03, above the middle of the eye, which
    /// gives the sleepy look.
    /// </summary>
    protected override Gaze Gaze =>
        new(Roll, "Roll", .125f, -.155f, .090f, .085f)
        {
            Open = .35f,
            Worry = .01f,
            Mouth = new(.02f, -.300f, .045f),
        };
    protected override (string, Vector3) Gift => ("Pillow", new(.02f, .30f, -.02f));
    protected override (float, float) Seconds => (4, 8);

    protected override void Rest(Puppet it, float t) =>
        it.Turn("Body", y: -24 + 5 * Sway(t))
            .Mood("Left", Hold(t, .05f, .6f))
            .Stretch("Base", .05f * Sway(t))
            .Turn("Roll", x: 4 * Sway(t, 1, .2f))
            .Turn("Pillow", z: 4 * Sway(t, 1, .3f));

    /// <summary>
    /// `over` is 1 from .26 to .62, and `back` lies wholly within that span, so it turns away only
    /// after it has landed.
    /// </summary>
    protected override void Fight(Puppet it, float t)
    {
        // over to the left, a nap with the back to you, and home again
        float over = Rise(t, .08f, .26f) - Rise(t, .62f, .80f),
            back = Hold(t, .32f, .56f, .07f);
        // `2 * over - 1` runs from -1 to 1 and home again, so the round ends where it began. Each
        // crossing is one whole turn of 360 degrees, which lands the roll upright.
        it.Move(Way, 2 * over - 1, .25f * (Hump(t, .08f, .26f) + Hump(t, .62f, .80f)), 0)
            .Turn("Base", z: -360 * over, y: 180 * back);
        it.Stretch("Base", .06f * back * Sway(t, 8))
            .Mood("Left", Hold(t, .26f, .34f))
            .Mood("Blink", Hold(t, .84f, .96f));
    }

    /// <summary>
    /// Opening runs this backwards, so the pose at 0 has to match the one at rest.
    /// </summary>
    protected override void Leave(Puppet it, float t) =>
        it.Turn("Roll", x: -540 * t)
            .Move("Base", z: -.5f * t, y: .1f * Hump(t))
            .Size("Base", 1 - Rise(t, .3f))
            .Move("Pillow", y: .25f * t);

    /// <summary>
    /// `hard` also goes below 0, so the terms are plain multiples of it and the pose swings through
    /// to the other side.
    /// </summary>
    protected override void Give(Puppet it, float hard) =>
        it.Stretch("Base", -.28f * hard)
            .Turn("Roll", x: -22 * hard)
            .Move("Pillow", y: .10f * hard)
            .Turn("Pillow", z: 14 * hard);

    protected override void Loosen(Puppet it, float t) =>
        it.Stretch("Base", .18f * t).Turn("Pillow", z: -12 * t).Turn("Roll", x: -8 * t);
}
