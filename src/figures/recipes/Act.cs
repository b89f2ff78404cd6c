namespace Figures;

/// <summary>A movement as poses at times in seconds. It loops, or ends in its last pose.</summary>
sealed record Act(string Name, float Seconds, bool Loops, params (float At, Pose Pose, float Flow)[] Poses)
{
    /// <summary>Jumps of the whole figure: take-off, landing, and height in metres. One may begin or end in mid-air.</summary>
    public (float From, float To, float Height)[] Jumps { get; init; } = [];

    /// <summary>When the figure turns once round, to the left.</summary>
    public (float From, float To)? Twirl { get; init; }

    /// <summary>The direction, over time, of a thing in the right hand that is upright at rest.</summary>
    public (float At, Vector3 To)[] Held { get; init; } = [];

    /// <summary>How large the robot's barrel is over time. Each act says so, since one may cut another short that shows it.</summary>
    public (float At, float Size)[] Barrel { get; init; } = [(0, 0)];

    /// <summary>Metres per second, for acts that move forward without steps.</summary>
    public float Speed { get; init; }

    public Clip Play(Body body)
    {
        // a score leads back to its first pose: one that doesn't loop gets an extra second for that, after the end
        var score = new Score(Name, 60, Loops ? Seconds : Seconds + 1);
        foreach (var (at, pose, flow) in Poses)
            score.Add(at, pose, flow);
        var clip = score.Play(body) with { Speed = Speed };
        var hips = clip.Tracks[body.Hips];
        foreach (var time in hips.Places.Keys.ToArray())
        {
            var turn = Twirl is { } twirl
                ? Angles.Turn(0, 360 * Smooth.Step(twirl.From, twirl.To, time), 0)
                : Quaternion.Identity;
            var high = Jumps.Sum(jump =>
                jump.Height
                * MathF.Max(
                    0,
                    4 * (time - jump.From) * (jump.To - time) / ((jump.To - jump.From) * (jump.To - jump.From))
                )
            );
            (hips.Turns[time], hips.Places[time]) = (
                turn * hips.Turns[time],
                Vector3.Transform(hips.Places[time], turn) + Vector3.UnitY * high
            );
        }
        clip.Tracks[Robot.Barrel] = new();
        foreach (var (at, size) in Barrel)
            clip.Tracks[Robot.Barrel].Sizes[at] = new(size);
        return Held.Length == 0 ? clip : Point(clip);
    }

    Clip Point(Clip clip)
    {
        var hand = clip.Tracks["j_hand_r"] = new();
        foreach (var time in clip.Tracks["j_forearm_r"].Turns.Keys)
        {
            var arm = Quaternion.Identity;
            foreach (var joint in (string[])["j_spine01", "j_spine02", "j_upperarm_r", "j_forearm_r"])
                arm *= clip.Tracks[joint].Turns[time];
            var next = Math.Max(1, Array.FindIndex(Held, key => key.At > time));
            var (from, to) = (Held[next - 1], Held[Math.Min(next, Held.Length - 1)]);
            var way =
                time >= Held[^1].At ? Held[^1].To : Vector3.Lerp(from.To, to.To, Smooth.Step(from.At, to.At, time));
            hand.Turns[time] = Angles.Between(Vector3.UnitY, Vector3.Transform(way, Quaternion.Inverse(arm)));
        }
        return clip;
    }
}
