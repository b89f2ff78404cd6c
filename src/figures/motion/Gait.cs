namespace Figures;

/// <summary>
/// A way of walking, computed for any moment of a stride, which is two steps or one hop. Metres, seconds and degrees.
/// A standing foot moves back exactly as fast as the figure moves forward, so that it doesn't slide.
/// </summary>
sealed record Gait(string Name, float Speed, float Stride)
{
    /// <summary>The distance that the figure covers while a foot is on the ground.</summary>
    public float Ground { get; init; } = .30f;

    /// <summary>The share of `Ground` that lies in front of the hips.</summary>
    public float Before { get; init; } = .32f;
    public float Lift { get; init; } = .07f;

    /// <summary>How far the heel is raised when the foot leaves the ground, and the toes when it lands.</summary>
    public float Off { get; init; } = 45;
    public float On { get; init; } = 12;
    public float Wide { get; init; }
    public float Out { get; init; } = 5;

    /// <summary>Both feet leave the ground at once.</summary>
    public bool Hops { get; init; }

    /// <summary>The feet never leave the ground: they roll.</summary>
    public bool Rolls { get; init; }

    public float Low { get; init; } = .02f;

    /// <summary>How far the hips bounce. They are highest in mid-air, or with a negative value when a foot is below them.</summary>
    public float Bounce { get; init; } = .025f;
    public float Lean { get; init; }

    /// <summary>Degrees by which the body leans to the side of the foot that stands.</summary>
    public float Waddle { get; init; }
    public float Twist { get; init; } = 8;
    public float Nod { get; init; } = 2;
    public float Look { get; init; }

    /// <summary>The two ends of the arms' swing.</summary>
    public Arm Back { get; init; } = new(new(.50f, -1, -.60f), new(.30f, -.75f, -.10f));
    public Arm Ahead { get; init; } = new(new(.45f, -.85f, .70f), new(.05f, .10f, 1));

    /// <summary>Both arms swing alike.</summary>
    public bool ArmsTogether { get; init; }

    float Share => Ground / (Speed * Stride);

    public Clip Play(Body body)
    {
        var frames = (int)MathF.Round(Stride * 60) * 2;
        // feet come and go sharply, so those moments have keys of their own
        float[] moments =
        [
            .. Enumerable.Range(0, frames + 1).Select(frame => frame / (float)frames),
            Share,
            Share + .5f,
        ];
        var tracks = new Dictionary<string, Track>();
        Track Of(string joint) => tracks.TryGetValue(joint, out var track) ? track : tracks[joint] = new();
        foreach (var moment in Rolls ? moments[..^2] : moments)
        {
            var time = moment * Stride;
            var turns = new Dictionary<string, Quaternion>();
            Of(body.Hips).Places[time] = body.Apply(At(moment % 1, body.LegLength), turns);
            foreach (var (joint, turn) in turns)
                Of(joint).Turns[time] = turn;
        }
        return new(Name, Speed, tracks);
    }

    Pose At(float moment, float leg)
    {
        float middle = Rolls ? 0 : Share / 2,
            side = MathF.Cos(MathF.Tau * (moment - middle)),
            late = MathF.Cos(MathF.Tau * (moment - middle - .08f));
        var beat = Hops ? Rise(moment) : -MathF.Cos(2 * MathF.Tau * (moment - middle));
        var after = Hops ? Rise(moment - .1f) : -MathF.Cos(2 * MathF.Tau * (moment - middle - .06f));
        // the left arm is ahead with the right foot
        var swing = Hops || ArmsTogether ? -after : MathF.Sin(MathF.Tau * (moment - middle));
        return new()
        {
            Hips = new Vector3(Hops ? 0 : side * Waddle / 400, beat * Bounce - Low, 0) / leg,
            HipTurn = new(Lean * .6f, -Twist * .5f * MathF.Cos(MathF.Tau * moment) * (Hops ? 0 : 1), -Waddle * side),
            ChestTurn = new(
                Lean * .4f - after * Nod,
                (Hops ? 0 : Twist * 1.5f) * MathF.Cos(MathF.Tau * moment),
                Waddle * .5f * late
            ),
            HeadTurn = new(
                Look - Lean * .8f + after * Nod * 1.5f,
                (Hops ? 0 : -Twist * .9f) * MathF.Cos(MathF.Tau * moment),
                Waddle * .7f * late
            ),
            LeftArm = Between(swing),
            RightArm = Between(Hops || ArmsTogether ? swing : -swing),
            LeftFoot = Step(moment, leg),
            RightFoot = Step(Hops ? moment : moment + .5f, leg),
        };
    }

    Arm Between(float swing) =>
        new(
            Vector3.Lerp(Back.Upper, Ahead.Upper, .5f + .5f * swing),
            Vector3.Lerp(Back.Fore, Ahead.Fore, .5f + .5f * swing)
        );

    /// <summary>Height of a hop from -1 to 1: down into the feet, then a throw.</summary>
    float Rise(float moment)
    {
        moment -= MathF.Floor(moment);
        if (moment < Share)
            return -MathF.Sin(MathF.PI * moment / Share);
        var air = (moment - Share) / (1 - Share);
        return 4 * air * (1 - air);
    }

    Foot Step(float moment, float leg)
    {
        if (Rolls)
            return new(Wide / leg, 0, 0, Out);
        moment -= MathF.Floor(moment);
        float share = Share,
            first = Ground * Before,
            last = first - Ground;
        if (moment < share)
        {
            float on = moment / share,
                roll = MathF.Max(0, (on - .4f) / .6f);
            return new(
                Wide / leg,
                (first - Ground * on) / leg,
                0,
                Out,
                on < .2f ? -On * (1 - on / .2f) : Off * roll * roll
            );
        }
        float air = (moment - share) / (1 - share),
            ease = air * air * (3 - 2 * air),
            pull = MathF.Min(.55f, Speed * Stride * (1 - share));
        var z = last + Ground * ease - pull * air * (1 - air) * (1 - 2 * air);
        var heel = air < .25f ? Off * (1 + air) : Off * 1.25f + (-On - Off * 1.25f) * Smooth.Step(.25f, 1, air);
        return new(Wide / leg, z / leg, Lift * MathF.Sin(MathF.PI * MathF.Pow(air, .85f)) / leg, Out, heel);
    }
}
