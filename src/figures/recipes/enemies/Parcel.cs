using static Figures.Course;

namespace Figures;

/// <summary>What lies at the roadside: a parcel that shakes, with two eyes in the dark below its lid. Only its ribbon takes on the colours of rare ones.</summary>
sealed class Parcel() : Kind(0)
{
    static readonly Paint Box = Skin with { Entry = 0 },
        Knot = Pale with { Entry = 1 };
    static readonly Solid Inside = Shape.Box(.335f, .10f, .335f, .014f).At(0, -.105f, 0);

    public override string Path => "Map/Enemy/Parcel";

    protected override void Add(Skeleton joints) =>
        joints.Add("Soul", "Body", 0, -.1f, 0).Add("Lid", "Body", 0, 0, -.37f).AddPair("Loop", "Lid", .04f, .14f, 0);

    protected override Part[] Parts =>
        [
            Crate.On("Body", Box, new(.37f, .25f, .37f), new(0, -.25f, 0), bevel: .03f),
            Crate.On("Body", Deep, new(.070f, .248f, .378f), new(0, -.25f, 0)),
            Crate.On("Body", Deep, new(.378f, .248f, .070f), new(0, -.25f, 0)),
            Crate.On("Soul", Dark, new(.335f, .10f, .335f), new(0, -.105f, 0)),
            Crate.On("Lid", Box, new(.40f, .055f, .40f), new(0, .055f, 0), bevel: .03f),
            Crate.On("Lid", Deep, new(.075f, .058f, .408f), new(0, .055f, 0)),
            Crate.On("Lid", Deep, new(.408f, .058f, .075f), new(0, .055f, 0)),
            .. Bow(.135f, .27f, .080f, "Loop", Knot),
            new(Shape.Box(.050f, .045f, .050f, .035f).At(0, .145f, 0).On("Lid"), Knot, .7f),
        ];

    protected override Gaze Gaze => new(Inside, "Soul", .130f, -.068f, .064f, .052f) { HasBrows = false, Pupil = .5f };
    protected override (string, Vector3) Gift => ("Lid", new(0, .21f, 0));
    protected override (float, float) Seconds => (3, 3);

    /// <summary>It hesitates: whoever runs reaches it before it has hopped away.</summary>
    const float SecondsToLeave = 2.6f;

    protected override IEnumerable<(string Name, float Seconds, Action<Puppet, float> Act)> Acts =>
        from act in base.Acts
        where act.Name is "Idle" or "Encount" or "Encount_End" or "Disappear"
        select act.Name == "Disappear" ? act with { Seconds = SecondsToLeave } : act;

    static Puppet Peek(Puppet it, float far) =>
        it.Move("Soul", y: .16f * far).Move("Lid", y: .13f * far).Turn("Lid", x: -7 * far);

    // still, a rattle, still, a look out from below the lid
    protected override void Rest(Puppet it, float t)
    {
        float rattle = Hold(t, .08f, .34f),
            look = Hold(t, .50f, .92f, .08f);
        it.Turn("Base", 0, 5 * rattle * Sway(t, 17), 6 * rattle * Sway(t, 20))
            .Move("Base", y: .05f * rattle * MathF.Abs(Sway(t, 20)));
        Peek(it, look)
            .Turn("Lid", x: -5 * rattle * MathF.Abs(Sway(t, 14)))
            .Mood("Left", Hold(t, .58f, .70f))
            .Mood("Right", Hold(t, .74f, .88f));
    }

    protected override void Fight(Puppet it, float t) => Rest(it, t);

    protected override void Give(Puppet it, float hard) =>
        Peek(it, 4 * MathF.Abs(hard)).Turn("Loop_l", z: 10 * hard).Turn("Loop_r", z: -10 * hard);

    // the lid claps shut, and it hops away on its corners
    protected override void Leave(Puppet it, float t) =>
        Peek(it, Hump(t, 0, .25f))
            .Turn("Base", y: 270 * t, z: 24 * Sway(t, 2) * (1 - t))
            .Move("Base", y: .30f * MathF.Abs(Sway(t, 1)), z: -.5f * t)
            .Size("Base", 1 - Rise(t, .45f));
}
