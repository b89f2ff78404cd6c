namespace Figures;

/// <summary>Arm poses for moves and gestures. A hand's target is a point beside the figure at rest, in metres: outward, up, forward.</summary>
static class Arms
{
    static readonly Vector3 Shoulder = Performer.Skeleton["bone_arm_l"].Place,
        Head = new(0, 1.1f, .05f);
    const float Upper = .170f,
        Fore = .184f;

    public static readonly Arm
        // beside the body
        Down = new(new(.30f, -1, .02f), new(.20f, -1, .26f)),
        Loose = new(new(.48f, -1, -.05f), new(.40f, -1, .35f)),
        Open = new Arm(new(.55f, -1, .10f), new(.85f, -.35f, .75f)).Palm(0, 1, .3f),
        Palms = new Arm(new(.62f, -.80f, -.05f), new(.80f, .20f, .62f)).Palm(0, 1, .1f),
        Back = new(new(.55f, -.75f, -.75f), new(.45f, -.85f, -.55f)),
        Wing = new(new(.90f, -.55f, -.45f), new(.75f, -.45f, .55f)),
        Fist = new(new(.62f, -.85f, -.25f), new(.22f, .25f, 1)),
        Limp = new(new(.20f, -1, .25f), new(.05f, -1, .15f)),
        OnHip = At(.130f, .665f, .040f, 1, .1f, -.5f),
        Behind = At(.020f, .660f, -.140f, 1, -.2f, -.4f),
        // stretched; the way up leads past the head, so hands are wide
        Low = To(1, -.62f, .20f),
        Side = To(1, .04f, .12f),
        Slant = To(1, .62f, .25f),
        High = new(new(1, .80f, .35f), new(.85f, .95f, .35f)),
        Up = new(new(.72f, 1, .10f), new(.42f, 1, .05f)),
        Ahead = To(.25f, .02f, 1),
        Reach = new Arm(new(.40f, .15f, 1), new(.25f, .30f, 1)).Palm(0, 1, .2f),
        Raised = High with { Firm = true },
        // bent
        Square = new Arm(new(1, .02f, .10f), new(.12f, 1, .15f)).Palm(0, 0, 1),
        Hang = new(new(1, .02f, .10f), new(.10f, -1, .15f)),
        Flex = new(new(1, -.30f, .15f), new(.20f, 1, .25f)),
        Guard = new(new(.60f, -.80f, .30f), new(.05f, .85f, .62f)),
        // hands that meet something
        Strap = new Arm(new(.90f, .50f, .25f), new(.04f, 1, .08f)) with { Firm = true },
        Clap = At(.030f, .800f, .235f).Palm(-1, 0, 0),
        Ready = At(.225f, .825f, .205f).Palm(-1, 0, 0),
        Beg = At(.026f, .880f, .225f).Palm(-1, 0, 0),
        Heart = At(.010f, .800f, .125f, 1, -.6f).Palm(0, 0, -1),
        OnHeart = At(-.010f, .815f, .185f, 1, -.5f).Palm(0, 0, -1),
        Over = At(-.090f, .930f, .260f, 1, -.1f, .2f),
        Under = At(-.060f, .800f, .200f, 1, -.2f, 0),
        Folded = At(-.050f, .785f, .200f, 1, -.4f),
        Tucked = At(-.030f, .735f, .125f, 1, -.6f),
        Cheek = At(.185f, .975f, .165f).Palm(-1, 0, 0),
        Pillow = At(.165f, .975f, .175f).Palm(0, 1, .2f),
        Pillowed = At(-.110f, .960f, .235f, .8f, -1, .2f).Palm(0, 1, .2f),
        Horn = At(.030f, 1.000f, .335f, 1, -.5f).Palm(-1, 0, 0),
        Valves = At(.030f, .985f, .260f, 1, -.5f).Palm(-1, 0, 0),
        Paw = At(.150f, .880f, .250f, 1, -.3f).Palm(0, -1, 0),
        Chin = At(.035f, .920f, .190f).Palm(0, 1, -.2f),
        Mouth = At(.045f, 1.000f, .255f).Palm(0, 0, -1),
        Eyes = At(.090f, 1.130f, .245f, 1, -.6f).Palm(0, 0, -1),
        Brow = At(.140f, 1.240f, .235f, 1, -.4f).Palm(0, -1, 0),
        Ear = At(.265f, 1.140f, .070f, 1, -.6f).Palm(0, 0, 1),
        Finger = At(.235f, 1.060f, .170f).Palm(0, 0, 1),
        Stop = At(.140f, .930f, .310f).Palm(0, 0, 1),
        // with the microphone: before the mouth, at rest, held out to the audience; Both is the other hand below it
        Microphone = At(.020f, .915f, .245f, .9f, -1, -.1f).Thumb(0, 1, -.55f),
        Rest = At(.110f, .800f, .220f, .9f, -1, -.1f).Thumb(0, 1, -.1f),
        Yours = At(.140f, .940f, .335f).Thumb(0, .3f, 1),
        Both = At(.026f, .862f, .222f);

    /// <summary>Where the microphone in the right hand would hit the face, the performer sings into it instead. A left hand that was before the face too crosses below it.</summary>
    public static Pose Singing(Pose pose) =>
        IsAtFace(pose.RightArm, out _)
            ? pose.Arms(IsAtFace(pose.LeftArm, out var aside) && aside < .06f ? Under : pose.LeftArm, Microphone)
            : pose;

    /// <summary>`aside` is how far out the hand is from the middle of the body.</summary>
    static bool IsAtFace(Arm arm, out float aside)
    {
        var hand = Shoulder + Vector3.Normalize(arm.Upper) * Upper + Vector3.Normalize(arm.Fore) * Fore;
        aside = hand.X;
        return Vector3.Distance(hand, Head) < .27f;
    }

    /// <summary>The hand at a place; the elbow points out and down, or where it is told to.</summary>
    public static Arm At(float x, float y, float z, float elbowOut = .8f, float elbowUp = -1, float elbowAhead = -.2f)
    {
        var way = new Vector3(x, y, z) - Shoulder;
        var far = Math.Clamp(way.Length(), .06f, (Upper + Fore) * .995f);
        way = Vector3.Normalize(way);
        var aside = new Vector3(elbowOut, elbowUp, elbowAhead);
        aside = Vector3.Normalize(aside - way * Vector3.Dot(aside, way));
        var along = (Upper * Upper + far * far - Fore * Fore) / (2 * far);
        var elbow = way * along + aside * MathF.Sqrt(MathF.Max(0, Upper * Upper - along * along));
        return new(elbow / Upper, (way * far - elbow) / Fore, Firm: true);
    }

    /// <summary>Stretched in one direction.</summary>
    public static Arm To(float x, float y, float z) => new(new(x, y, z), new(x, y, z));

    /// <summary>Stretched like the hand of a clock beside the body: 0 up, 3 out, 6 down.</summary>
    public static Arm Clock(float hour) => To(MathF.Sin(hour * MathF.PI / 6), MathF.Cos(hour * MathF.PI / 6), .2f);

    /// <summary>The hand on a small wheel before the chest, at an hour of its clock.</summary>
    public static Arm Wheel(float hour) =>
        At(
            .045f,
            .835f + .065f * MathF.Cos(hour * MathF.PI / 6),
            .225f + .052f * MathF.Sin(hour * MathF.PI / 6),
            1,
            -.5f
        );
}
