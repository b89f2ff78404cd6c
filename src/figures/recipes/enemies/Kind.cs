using static Figures.Course;

namespace Figures;

/// <summary>
/// One kind of enemy and all that it does. Its body lies round the origin, within .6 m, and stands on -.5; it is told apart by its outline and by how it moves.
/// What it does is written for a time from 0 to 1: how it rests, fights, leaves, gives way and becomes soft. The clips are made from that.
/// </summary>
abstract class Kind(int eyeType)
{
    protected const float Floor = -.5f;

    /// <summary>Seconds until a sleeper is awake. In their middle his eyes open.</summary>
    const float WakeTime = 2;

    /// <summary>The joint that moves through the battle, in metres. All targets are below it.</summary>
    protected const string Way = "Scaler";

    protected static readonly Paint Skin = new(Palette.Violet, .4f, .07f, 1),
        Deep = new(0x4F3C9E, .4f, .05f, 2),
        Pale = new(0xB9A4EE, .35f, 0, 3),
        White = new(Palette.White, .35f),
        Red = new(Palette.Red, .45f),
        Steel = new(Palette.Grey, .5f),
        Dark = new(Palette.Ink, .5f);

    public virtual string Path => $"Map/Enemy/Kinds/{eyeType:D3}";

    protected abstract Part[] Parts { get; }
    protected abstract Gaze Gaze { get; }

    /// <summary>Where the enemy carries a piece of the gift that it once was. The piece is .12 m large and faces away from the body.</summary>
    protected abstract (string Joint, Vector3 Place) Gift { get; }

    /// <summary>Adds the joints that only this kind has, below `Body`.</summary>
    protected virtual void Add(Skeleton joints) { }

    /// <summary>Seconds of a round of resting, and of one of fighting.</summary>
    protected virtual (float Resting, float Fighting) Seconds => (2.4f, 6);

    protected abstract void Rest(Puppet it, float t);
    protected abstract void Fight(Puppet it, float t);

    /// <summary>How the enemy leaves; it is gone at 1. Played backwards, this shows how it appears.</summary>
    protected abstract void Leave(Puppet it, float t);

    /// <summary>How the body gives way when it is hit: 1 is the hardest, below 0 it swings back.</summary>
    protected virtual void Give(Puppet it, float hard) => it.Stretch("Base", -.22f * hard).Turn("Body", x: -14 * hard);

    /// <summary>How the body relaxes when the enemy is freed.</summary>
    protected virtual void Loosen(Puppet it, float t) => it.Stretch("Base", .12f * t);

    protected virtual IEnumerable<(string Name, float Seconds, Action<Puppet, float> Act)> Acts =>
        [("Idle", Seconds.Resting, (it, t) =>
            {
                Rest(it.Move(Way), t);
                it.Mood("Blink", Hump(t, .70f, .70f + .2f / Seconds.Resting));
            }), ("Wake", WakeTime, (it, t) =>
            {
                Rest(it.Move(Way), t * WakeTime / Seconds.Resting);
                it.Mood("Blink", 1 - Rise(t, .45f, .55f));
            }), ("Encount", .8f, (it, t) =>
            {
                it.Mood("Surprise", 1).Turn("Body", z: 4 * Sway(t, 8)).Move("Base", x: .012f * Sway(t, 8, .2f));
                Give(it, -.25f + .1f * Sway(t, 2));
            }), ("Encount_End", .4f, (it, t) =>
            {
                it.Mood("Surprise", 1)
                    .Stretch("Base", .35f * Hump(t, 0, .8f) - .3f * Hump(t, 0, .3f))
                    .Size("Base", 1 - Rise(t, .35f))
                    .Turn("Base", y: 120 * t * t);
            }), ("Disappear", 1.2f, (it, t) =>
            {
                it.Mood("Surprise", 1)
                    .Move("Base", y: .16f * Hump(t, .04f, .34f))
                    .Stretch("Base", .16f * Hump(t, .04f, .34f) - .14f * Hump(t, .30f, .46f));
                Leave(it, Rise(t, .38f, 1));
            }), ("Opening", 1.2f, (it, t) =>
            {
                it.Move(Way).Stretch("Base", .3f * Ring(t, .5f, 4, 7));
                Leave(it, 1 - Rise(t, 0, .55f));
            }), ("Shooting", Seconds.Fighting, Fight), ("EyeHitReaction", .7f, (it, t) =>
            {
                it.Mood("Hurt", Hold(t, 0, .95f, .1f)).Turn("Body", y: 16 * Ring(t, 0, 3));
                Give(it, 1.1f * Hump(t, -.3f, .7f) * Rise(t, 0, .1f));
            }), ("Damage", .9f, (it, t) =>
            {
                it.Mood("Hurt", Hold(t, 0, .8f, .08f));
                Give(it, 1.6f * Ring(t, 0, 3, 4));
            }), ("Escape", 1.2f, (it, t) =>
            {
                it.Mood("Blink", Rise(t, .2f, .3f))
                    .Stretch("Base", -.25f * Hump(t, 0, .3f))
                    .Move(Way, 0, 5 * Rise(t, .2f, 1.2f), 3 * Rise(t, .2f, 1.2f));
                Leave(it, Rise(t, .4f, 1));
            }), ("Death", 2.6f, Free)];

    /// <summary>The share of its last act at which it begins to vanish, and how far its gift sinks then.</summary>
    protected virtual float Shrinks => .72f;
    protected virtual float Lands => 0;

    /// <summary>The enemy relaxes, says its word, and only the piece of the gift is left.</summary>
    void Free(Puppet it, float t)
    {
        Loosen(it.Mood("Joy", Rise(t, .06f, .2f)), Rise(t, .05f, .35f));
        // the gift grows out of what held it, into the middle
        var left = Rise(t, .70f, .88f);
        it.Stretch("Base", .12f * Ring(t, .05f, 5, 6))
            .Ride("Gift", Gift.Joint, 1 - left)
            .Size("Gift", 1 + 1.4f * left)
            .Turn("Gift", y: 360 * left);
        it.Size("Base", MathF.Max(0, 1 + .12f * Hump(t, .62f, .80f) - Rise(t, Shrinks, .84f)));
        it.Move("Gift", 0, Lands * left, 0);
        it.Size("Word", Rise(t, .20f, .28f) - Rise(t, .88f, .97f) + .15f * Hump(t, .24f, .34f))
            .Ride("EyeLocator", EyesOn);
    }

    /// <summary>Adds to an act what holds until the enemy is freed: it says nothing, and keeps its gift.</summary>
    Action<Puppet, float> Keep(Action<Puppet, float> act) =>
        (it, t) =>
        {
            act(it, t);
            it.Size("Word", 0).Ride("EyeLocator", EyesOn).Ride("Gift", Gift.Joint).Size("Gift", 1);
        };

    string EyesOn => Gaze.Joint.EndsWith("_l") ? "Body" : Gaze.Joint;

    public Model Build()
    {
        var skeleton = new Skeleton()
            .Add(Way, null, 0, 0, 0)
            .Add("BodyLocator", Way, 0, 0, 0)
            .Add("Base", "BodyLocator", 0, Floor, 0)
            .Add("Body", "Base", 0, 0, 0);
        Add(skeleton);
        var gaze = Gaze;
        Vector3 eye = gaze.Middle,
            gift = Gift.Place;
        skeleton
            .Add("EyeLocator", Way, eye.X, eye.Y, eye.Z)
            .Add("Gift", Way, gift.X, gift.Y, gift.Z)
            .Add("Word", Way, 0, .86f, .1f);

        var mesh = Part.Build([.. Parts.Select(part => part.Joint == "" ? part with { Joint = "Body" } : part)]);
        gaze.AddTo(mesh);
        var clips = Puppet.Play(
            skeleton,
            [Way],
            Acts.Select(act => (act.Name, act.Seconds, act.Name == "Death" ? act.Act : Keep(act.Act)))
        );
        return new Model(Path, skeleton)
        {
            MeshesOn = "BodyLocator",
            Shader = "MatCap",
            Clips = [.. clips],
        }.With("Figure", mesh);
    }

    /// <summary>The same piece several times round the upright axis.</summary>
    protected static Solid Round(int count, Func<int, Solid> piece, float from = 0) =>
        Enumerable
            .Range(0, count)
            .Select(i => piece(i).Turn(y: from + 360f * i / count))
            .Aggregate((all, next) => all.Join(next));

    protected static Solid Bar(
        float x,
        float y,
        float z,
        float toX,
        float toY,
        float toZ,
        float radius,
        float end = 0
    ) => Shape.Capsule(new(x, y, z), new(toX, toY, toZ), radius, end > 0 ? end : radius);

    protected static Part[] Pair(Solid solid, Paint paint, float fine = .6f, float soft = .05f) =>
        [new(solid, paint, fine, soft), new(solid.Mirror(), paint, fine, soft)];

    /// <summary>Both loops of a bow, of ribbon that runs out and back.</summary>
    protected static Part[] Bow(
        float y,
        float reach,
        float half,
        string joint,
        Paint paint,
        float rise = .35f,
        float ahead = 0
    )
    {
        Vector3 At(float x, float z) => new(x * reach, y + rise * x * reach, ahead + z * reach);
        var loop = Band.Of(
            paint,
            new(-rise, 1, 0),
            .012f,
            (At(.05f, .06f), half * .35f),
            (At(.45f, .26f), half * .85f),
            (At(.92f, .22f), half * 1.1f),
            (At(1, 0), half * 1.15f),
            (At(.90f, -.22f), half * 1.1f),
            (At(.45f, -.20f), half * .85f),
            (At(.05f, -.06f), half * .35f)
        ) with
        {
            Steps = half > .15f ? 4 : 2,
        };
        return [loop with { Joint = joint + "_l" }, loop.Mirror() with { Joint = joint + "_r" }];
    }

    /// <summary>A soft curve through places, for a tube.</summary>
    protected static (Vector3, float)[] Line(float radius, params (float X, float Y, float Z)[] places) =>
        [.. Band.Curve([.. places.Select(place => (new Vector3(place.X, place.Y, place.Z), radius))], 4)];
}
