/*
 * Builds the bean sprout and its poses. The stalk is a chain of joints, Stem1 to Stem3 with the
 * bean on top, and Bend gives them one shared angle, so a small turn adds up along the chain. The
 * poses begin with Bend and then move or resize "Mist" and "Base". The cloud hangs from "Body" and
 * not from the bean, so bending leaves it behind and each pose has to place it.
 */
using static Figures.Course;

namespace Figures;

/// <summary>モヤモヤシ, a bean sprout from a shady place: it bends low, comes up somewhere else, and has a cloud of its own.</summary>
sealed class Moyamoyashi() : Kind(12)
{
    static readonly Paint Stalk = new(0xF1ECFA, .5f);
    static readonly Solid Bean = Shape.Ellipsoid(.215f, .170f, .180f).At(.03f, .25f, .03f);

    /// <summary>
    /// The stem joints lie at the seams between the stalk pieces drawn in Parts, near y -.28 and
    /// -.10. Move a seam and its joint together, or the stalk will bend in the wrong place.
    /// </summary>
    protected override void Add(Skeleton joints) =>
        joints
            .Add("Stem1", "Body", 0, -.46f, 0)
            .Add("Stem2", "Stem1", -.04f, -.28f, 0)
            .Add("Stem3", "Stem2", -.03f, -.10f, 0)
            .Add("Bean", "Stem3", .03f, .10f, .02f)
            .Add("Mist", "Body", 0, .48f, -.05f)
            .AddPair("Sprout", "Body", .18f, -.46f, .02f);

    /// <summary>
    /// Each stalk piece is tied to its own joint before Join blends it with the next, so one solid
    /// can follow three joints. The groove is cut only into the drawn bean; Gaze gets the uncut
    /// one.
    /// </summary>
    protected override Part[] Parts =>
        [
            new(
                Shape
                    .Capsule(new(0, -.48f, 0), new(-.045f, -.28f, 0), .036f, .050f)
                    .On("Stem1")
                    .Join(Bar(-.045f, -.28f, 0, -.035f, -.10f, 0, .050f).On("Stem2"), .02f)
                    .Join(Bar(-.035f, -.10f, 0, .03f, .12f, .02f, .050f).On("Stem3"), .02f),
                Stalk,
                .5f,
                .10f
            ),
            new(
                Bean.Cut(Shape.Box(.010f, .12f, .3f, .006f).Turn(z: -6).At(.04f, .40f, .03f), .03f).On("Bean"),
                Skin,
                .9f
            ),
            new(
                Shape
                    .Ellipsoid(.075f, .022f, .045f)
                    .Turn(z: 28)
                    .At(.105f, .435f, 0)
                    .Join(Shape.Ellipsoid(.075f, .022f, .045f).Turn(z: -28).At(-.025f, .435f, 0))
                    .On("Bean"),
                Stalk,
                .5f
            ),
            .. Pair(
                Shape
                    .Tube(
                        (new(.17f, -.48f, .02f), .024f),
                        (new(.25f, -.28f, .02f), .030f),
                        (new(.24f, -.15f, .04f), .030f)
                    )
                    .On("Sprout_l"),
                Stalk,
                .4f
            ),
            .. Pair(Shape.Ellipsoid(.090f, .072f, .080f).Turn(z: 16).At(.255f, -.10f, .05f).On("Sprout_l"), Deep, .5f),
            new(
                Shape
                    .Ball(.085f)
                    .At(-.16f, .49f, -.08f)
                    .Join(Shape.Ball(.105f).At(-.04f, .535f, -.10f), .05f)
                    .Join(Shape.Ball(.090f).At(.10f, .51f, -.08f), .05f)
                    .Join(Shape.Ball(.060f).At(.20f, .47f, -.06f), .04f)
                    .On("Mist"),
                Pale,
                .6f
            ),
            new(Shape.Ellipsoid(.30f, .030f, .20f).At(0, -.485f, 0), Deep, .5f),
        ];

    /// <summary>
    /// Center and the mouth's x are both .03 because the bean itself sits that far off the middle.
    /// </summary>
    protected override Gaze Gaze =>
        new(Bean, "Bean", .090f, .245f, .056f, .062f)
        {
            Center = .03f,
            Open = .7f,
            Worry = .035f,
            Mouth = new(.03f, .155f, .026f),
        };
    protected override (string, Vector3) Gift => ("Stem2", new(-.05f, -.17f, .12f));
    protected override (float, float) Seconds => (3.4f, 7);

    /// <summary>The same bend in every part of the stalk; the head stays nearly upright.</summary>
    static Puppet Bend(Puppet it, float x, float z)
    {
        // The three stems add up to 3x and the bean takes back 1.8x, so the head ends at 1.2x:
        // with x = 24 that is 72 - 43.2 = 28.8 degrees. The sprouts hang from "Body" and get x
        // just once.
        foreach (var part in (string[])["Stem1", "Stem2", "Stem3"])
            it.Turn(part, x, 0, z);
        return it.Turn("Bean", -1.8f * x, 0, -1.8f * z).Turn("Sprout_l", x, 0, z).Turn("Sprout_r", x, 0, z);
    }

    protected override void Rest(Puppet it, float t) =>
        Bend(it, 3 * Sway(t, 1, .2f), 6 * Sway(t))
            .Move("Mist", .05f * Sway(t, 1, .3f), .02f * Sway(t, 2))
            .Size("Mist", 1 + .08f * Sway(t, 2));

    protected override void Fight(Puppet it, float t)
    {
        // The crossings, .16 to .36 and .64 to .84, fall inside the two times it is low, so it
        // changes sides while ducked. side starts and ends at -1, which closes the loop.
        float low = Hump(t, .10f, .42f) + Hump(t, .56f, .92f),
            side = Path(t, (.16f, -1), (.36f, 1), (.64f, 1), (.84f, -1));
        // The factor 1 - low takes the sideways lean away as the forward bend comes in.
        Bend(it, 24 * low, -11 * side * (1 - low))
            .Move(Way, 1.4f * side, .5f - 1.2f * low, 0)
            .Stretch("Base", -.30f * low)
            .Move("Mist", -.10f * side, -.22f * low)
            .Size("Mist", 1 + .5f * low);
    }

    // back into the ground
    protected override void Leave(Puppet it, float t) =>
        Bend(it, 0, 18 * Sway(t, 2) * (1 - t))
            .Size("Base", 1 - Rise(t, .7f), 1 - Rise(t, 0, .85f), 1 - Rise(t, .7f))
            .Size("Mist", 1 + Hump(t));

    /// <summary>
    /// A negative hard bends it the other way and shrinks the cloud instead of swelling it.
    /// </summary>
    protected override void Give(Puppet it, float hard) => Bend(it, -17 * hard, 5 * hard).Size("Mist", 1 + .25f * hard);

    // the cloud goes, and the sun comes through
    protected override void Loosen(Puppet it, float t) =>
        Bend(it, -5 * t, 3 * Sway(t, 1)).Stretch("Base", .12f * t).Size("Mist", 1 - t).Move("Mist", y: .2f * t);
}
