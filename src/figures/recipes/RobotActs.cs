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

/// <summary>All that the robot does on the map besides going. Where the game asks for a state by its name, the clip is called like it.</summary>
static class RobotActs
{
    static readonly Arm Loose = new(new(.45f, -1, .02f), new(.30f, -1, .26f)),
        Limp = new(new(.28f, -1, .22f), new(.10f, -1, .16f)),
        High = new(new(.80f, 1, .10f), new(.45f, 1, .05f)),
        Wide = new(new(1, .10f, .10f), new(1, .40f, .20f)),
        Out = new(new(1, -.35f, 0), new(1, -.20f, .15f)),
        Fist = new(new(.60f, -.90f, -.15f), new(.20f, .50f, 1)),
        OnHip = new(new(.95f, -.75f, -.25f), new(-.55f, -.62f, .60f)),
        Ahead = new(new(.35f, -.25f, 1), new(.05f, .10f, 1)),
        Low = new(new(.35f, -.90f, .65f), new(.05f, -.55f, 1)),
        Carry = new(new(0, -.45f, 1), new(-.90f, 0, .90f)),
        Behind = new(new(.55f, -.80f, -.80f), new(.45f, -.70f, -.75f)),
        Lap = new(new(.45f, -1, .45f), new(.05f, -.45f, 1)),
        Ground = new(new(.85f, -.80f, -.10f), new(.75f, -.75f, .15f)),
        Over = new(new(.55f, .75f, -.60f), new(.10f, .65f, -1)),
        Gun = new(new(.80f, .05f, .65f), new(.12f, .08f, 1)),
        Hold = new(new(.55f, -.75f, .55f), new(-.30f, .05f, 1));

    static readonly Foot Flat = new(.03f, Out: 8),
        Apart = new(.16f, Out: 14);

    static readonly Pose Stand =
            new()
            {
                Hips = new(0, -.004f, 0),
                LeftArm = Loose,
                RightArm = Loose,
                LeftFoot = Flat,
                RightFoot = Flat,
            },
        Crouch =
            Stand with
            {
                Hips = new(0, -.42f, -.08f),
                HipTurn = new(14, 0, 0),
                ChestTurn = new(12, 0, 0),
                HeadTurn = new(-18, 0, 0),
                LeftArm = Behind,
                RightArm = Behind,
            },
        Cheer =
            Stand with
            {
                Hips = new(0, .02f, 0),
                ChestTurn = new(-7, 0, 0),
                HeadTurn = new(-8, 0, 0),
                LeftArm = High,
                RightArm = High,
            },
        // in the middle of a jump, and after it
        Air =
            Cheer with
            {
                ChestTurn = new(-3, 0, 0),
                LeftFoot = new(.10f, -.10f, .22f, 14, 38),
                RightFoot = new(.10f, -.10f, .22f, 14, 38),
            },
        Landed = Crouch with { LeftArm = High, RightArm = High },
        // on the ground, the legs ahead
        Sit =
            new()
            {
                Hips = new(0, -1.17f, -.30f),
                ChestTurn = new(4, 0, 0),
                LeftArm = Lap,
                RightArm = Lap,
                LeftFoot = new(.10f, 1.55f, .19f, 14, -74),
                RightFoot = new(.10f, 1.55f, .19f, 14, -74),
            },
        Tired =
            Stand with
            {
                Hips = new(0, -.26f, .02f),
                HipTurn = new(10, 0, 0),
                ChestTurn = new(20, 0, 2),
                HeadTurn = new(16, 0, 4),
                LeftArm = Limp,
                RightArm = Limp,
                LeftFoot = Apart,
                RightFoot = Apart,
            },
        Aim =
            Stand with
            {
                Hips = new(0, -.14f, 0),
                HipTurn = new(4, 5, 0),
                ChestTurn = new(2, 3, 0),
                HeadTurn = new(-4, -8, 6),
                RightArm = Gun,
                LeftArm = new(new(.75f, -.80f, -.35f), new(.75f, -.35f, .35f)),
                LeftFoot = new(.14f, .28f, 0, 4),
                RightFoot = new(.14f, -.22f, 0, 26),
            },
        Fish =
            Stand with
            {
                Hips = new(0, -.10f, -.02f),
                HipTurn = new(2, 8, 0),
                ChestTurn = new(3, 6, 0),
                HeadTurn = new(4, -10, 0),
                RightArm = Hold,
                LeftArm = new(new(.45f, -.85f, .50f), new(-.55f, .02f, 1)),
                LeftFoot = new(.10f, .16f, 0, 10),
                RightFoot = new(.10f, -.12f, 0, 18),
            };

    static readonly Vector3 Rod = new(-.50f, .70f, .70f),
        RodUp = new(-.30f, 1, .25f),
        RodBack = new(-.15f, .55f, -1),
        RodLow = new(-.42f, .30f, .90f);

    static (float, Pose, float) Key(float at, Pose pose, float flow = 0) => (at, pose, flow);

    static Act Round(string name, float seconds, params (float, Pose, float)[] poses) =>
        new(name, seconds, true, poses);

    static Act Once(string name, float seconds, params (float, Pose, float)[] poses) =>
        new(name, seconds, false, poses);

    /// <summary>The same pose with the whole figure elsewhere, in leg lengths.</summary>
    static Pose Moved(this Pose pose, float ahead, float height = 0) =>
        pose with
        {
            Hips = pose.Hips + new Vector3(0, height, ahead),
            LeftFoot = pose.LeftFoot with { Z = pose.LeftFoot.Z + ahead, Height = pose.LeftFoot.Height + height },
            RightFoot = pose.RightFoot with { Z = pose.RightFoot.Z + ahead, Height = pose.RightFoot.Height + height },
        };

    static Pose Chest(this Pose pose, float x, float y = 0, float z = 0) =>
        pose with
        {
            ChestTurn = pose.ChestTurn + new Vector3(x, y, z),
        };

    static Pose Head(this Pose pose, float x, float y = 0, float z = 0) =>
        pose with
        {
            HeadTurn = pose.HeadTurn + new Vector3(x, y, z),
        };

    static Pose Hip(this Pose pose, float x, float y = 0, float z = 0) =>
        pose with
        {
            HipTurn = pose.HipTurn + new Vector3(x, y, z),
        };

    static Pose Sink(this Pose pose, float y, float x = 0, float z = 0) =>
        pose with
        {
            Hips = pose.Hips + new Vector3(x, -y, z),
        };

    static Pose Arms(this Pose pose, Arm left, Arm right) => pose with { LeftArm = left, RightArm = right };

    static Pose Feet(this Pose pose, Foot left, Foot right) => pose with { LeftFoot = left, RightFoot = right };

    public static IEnumerable<Act> All(Carriage legs) =>
        [Idle(legs), .. Resting, .. Mishaps, .. Finds, .. Flights, .. Doors, .. Fishing];

    /// <summary>Who stands still is seldom quite still: springs bob, wheels keep their balance, a duck wags its tail, stilts step from one to the other.</summary>
    static Act Idle(Carriage legs)
    {
        var breath = Stand.Sink(.05f, .10f).Hip(0, 0, -2).Chest(4, 0, -2).Head(-4, 8, 7);
        Foot ahead = Flat with { Z = .10f },
            behind = Flat with { Z = -.10f },
            near = Flat with { X = -.06f },
            far = Flat with { X = .16f };
        if (legs.Kind == LegKind.Spring)
        {
            Pose low = Stand.Sink(.17f).Chest(4).Head(3).Arms(Out, Out),
                high = Stand.Sink(-.11f).Chest(-2).Head(-4);
            return Round(
                "idle",
                3.2f,
                Key(0, Stand, 1),
                Key(.2f, low),
                Key(.6f, high.Head(0, 8, 4)),
                Key(1, low),
                Key(1.4f, high),
                Key(1.8f, low),
                Key(2.2f, high.Head(0, -8, -4)),
                Key(2.6f, low),
                Key(3, high)
            );
        }
        if (legs.Rolls)
        {
            Pose fore = Stand.Feet(ahead, ahead).Hip(-3).Chest(-3).Head(5).Arms(Out, Wide),
                back = Stand.Feet(behind, behind).Hip(4).Chest(3).Head(-6).Arms(Wide, Out);
            return Round(
                "idle",
                4.8f,
                Key(0, Stand),
                Key(.7f, fore),
                Key(1.7f, back),
                Key(2.7f, fore.Head(0, 10)),
                Key(3.7f, back)
            );
        }
        if (legs.Kind == LegKind.Rod)
            return Round(
                "idle",
                4,
                Key(0, Stand),
                Key(1.2f, breath),
                Key(2, Stand),
                Key(2.3f, Stand.Hip(8).Chest(-6).Head(-2, 0, 6)),
                Key(2.45f, Stand.Hip(8, 12).Chest(-6, -10)),
                Key(2.6f, Stand.Hip(8, -12).Chest(-6, 10)),
                Key(2.75f, Stand.Hip(8, 12).Chest(-6, -10)),
                Key(2.9f, Stand.Hip(8, -12).Chest(-6, 10)),
                Key(3.2f, Stand)
            );
        if (legs.Kind == LegKind.Pole)
        {
            var left = Stand.Sink(0, .26f).Hip(0, 0, -6).Chest(0, 0, 9).Head(0, 0, 6).Arms(Out, Wide);
            return Round(
                "idle",
                3.6f,
                Key(0, Stand),
                Key(.5f, left),
                Key(.9f, left.Feet(Flat, far)),
                Key(1.6f, left.Mirror().Feet(Flat, far)),
                Key(2, left.Mirror().Feet(near, far)),
                Key(2.7f, left.Feet(near, far)),
                Key(3.1f, left.Feet(near, Flat))
            );
        }
        return Round("idle", 4, Key(0, Stand), Key(1.1f, breath), Key(2, Stand), Key(3.1f, breath.Mirror()));
    }

    static IEnumerable<Act> Resting
    {
        get
        {
            var left = Stand.Sink(.03f, .02f).Chest(3, 12, -3).Head(-5, 34, -2).Hip(0, 6).Arms(Loose, OnHip);
            yield return Once(
                "look_round",
                4.4f,
                Key(0, Stand),
                Key(.7f, left),
                Key(1.5f, left.Sink(.02f)),
                Key(2.2f, left.Mirror()),
                Key(3.1f, left.Mirror().Sink(.02f)),
                Key(3.8f, Stand),
                Key(4.4f, Stand)
            );

            var pant = Tired.Sink(-.08f).Chest(-9).Head(-7, 0, -3);
            yield return Round("broken_idle", 1.5f, Key(0, Tired), Key(.75f, pant));
            var nod = Sit.Chest(10, 0, 5).Head(20, 0, 10);
            yield return Once(
                "fall_asleep",
                2.6f,
                Key(0, Tired),
                Key(.7f, Tired.Sink(.22f, 0, -.10f).Arms(Out, Out)),
                Key(1.15f, Sit.Sink(-.03f).Chest(-6).Arms(Ground, Ground)),
                Key(1.6f, Sit),
                Key(2.2f, nod),
                Key(2.6f, nod)
            );
            yield return Round("asleep", 3.6f, Key(0, nod), Key(1.7f, nod.Chest(-7, 0, 1).Head(-6, 0, -2)));
            yield return Once(
                "wake",
                2.8f,
                Key(0, nod),
                Key(.25f, Sit.Chest(-8).Head(-14).Arms(Out, Out)),
                Key(.6f, Sit.Head(-2, 16)),
                Key(1, Sit.Head(-2, -16)),
                Key(1.5f, Crouch),
                Key(2, Cheer.Chest(-6, 0, 5)),
                Key(2.4f, Cheer.Chest(-4, 0, -4)),
                Key(2.8f, Stand)
            );

            var full = Stand.Sink(.10f).Chest(-4).Head(-8).Arms(Fist, Fist).Feet(Apart, Apart);
            yield return Round(
                "charge",
                .8f,
                Key(0, full),
                Key(.1f, full.Chest(0, 3, 2).Head(0, -4, 3)),
                Key(.2f, full.Sink(.02f)),
                Key(.3f, full.Chest(0, -3, -2).Head(0, 4, -3)),
                Key(.4f, full.Sink(-.03f)),
                Key(.5f, full.Chest(0, 3, 2).Head(0, -4, 3)),
                Key(.6f, full.Sink(.02f)),
                Key(.7f, full.Chest(0, -3, -2).Head(0, 4, -3))
            );
            yield return Once(
                "charged",
                1.5f,
                Key(0, full),
                Key(.25f, Crouch.Arms(Fist, Fist)),
                Key(.38f, Cheer),
                Key(.55f, Air),
                Key(.72f, Cheer),
                Key(.84f, Landed),
                Key(1.1f, Cheer),
                Key(1.5f, Stand)
            ) with
            {
                Jumps = [(.38f, .72f, .16f)],
            };
        }
    }

    static IEnumerable<Act> Mishaps
    {
        get
        {
            // in deep water: it treads, and calls for help with both arms
            Foot front = new(.05f, .45f, .55f, 6, 10),
                rear = new(.05f, -.55f, .45f, 6, 50);
            var drown = Stand
                .Sink(-.10f)
                .Chest(-8, 0, 9)
                .Head(-14, 0, 6)
                .Hip(-4, 0, 5)
                .Arms(High, Wide)
                .Feet(front, rear);
            yield return Round(
                "sink",
                1,
                Key(0, drown),
                Key(.25f, drown.Sink(.20f).Arms(Wide, High).Chest(0, 0, -9)),
                Key(.5f, drown.Mirror()),
                Key(.75f, drown.Mirror().Sink(.20f).Arms(High, Wide).Chest(0, 0, 9))
            );
            Foot kick = new(.04f, -1.35f, 1.25f, 0, 62),
                trail = kick with { Height = .85f };
            Arm reach = new(new(.30f, .95f, .55f), new(.10f, 1, .30f)),
                press = new(new(.75f, .10f, 1), new(.35f, -.25f, 1)),
                past = new(new(.65f, -.85f, .30f), new(.45f, -1, .20f)),
                over = new(new(1, .20f, -.55f), new(.70f, .55f, -.35f));
            var swim = Stand.Sink(-.42f).Hip(52).Chest(6, 0, 10).Head(-44, 0, -4).Arms(reach, past).Feet(kick, trail);
            yield return Round(
                "swim",
                1.2f,
                Key(0, swim, 1),
                Key(.3f, swim.Chest(0, 0, -10).Sink(.05f).Arms(press, over).Feet(trail, kick), 1),
                Key(.6f, swim.Mirror() with { LeftFoot = kick, RightFoot = trail }, 1),
                Key(.9f, swim.Chest(0, 0, -10).Sink(.05f).Arms(over, press).Feet(trail, kick), 1)
            ) with
            {
                Speed = 1.2f,
            };

            // on a slope that is too steep: it fights for balance, then glides down on all fours
            var totter = Stand.Sink(.12f).Hip(-8).Chest(-10, 0, 8).Head(-4, 0, 8).Arms(High, Out).Feet(Apart, Apart);
            yield return Round(
                "slip",
                .8f,
                Key(0, totter, 1),
                Key(.2f, totter.Hip(18).Arms(Wide, Behind), 1),
                Key(.4f, totter.Mirror(), 1),
                Key(.6f, totter.Mirror().Hip(18).Arms(Behind, Wide), 1)
            );
            Foot drag = new(.12f, -.55f, 0, 10, 30);
            var cling = Stand
                .Sink(.34f)
                .Hip(34)
                .Chest(20, 0, 4)
                .Head(-44, 0, 6)
                .Arms(new(new(.45f, .10f, 1), new(.30f, .05f, 1)), new(new(.45f, .55f, 1), new(.20f, .45f, 1)))
                .Feet(drag, drag with { Z = -.35f });
            yield return Round(
                "slide",
                .5f,
                Key(0, cling),
                Key(.12f, cling.Sink(.03f).Chest(0, 5)),
                Key(.25f, cling.Mirror() with { LeftFoot = cling.LeftFoot, RightFoot = cling.RightFoot }),
                Key(.37f, cling.Sink(.03f).Chest(0, -5))
            );

            var drop = Stand
                .Sink(-.25f)
                .Chest(6)
                .Head(14)
                .Arms(High, Wide)
                .Feet(front with { Height = .35f }, rear with { Height = .30f });
            yield return Round("fall", .5f, Key(0, drop), Key(.25f, drop.Mirror()));
            yield return Once(
                "land",
                .8f,
                Key(0, drop),
                Key(.1f, Crouch.Sink(.08f).Arms(Wide, Wide)),
                Key(.3f, Crouch.Sink(.04f)),
                Key(.6f, Stand.Sink(-.02f).Arms(Out, Out)),
                Key(.8f, Stand)
            );
            yield return Once(
                "hurt",
                .9f,
                Key(0, Stand),
                Key(.08f, Stand.Sink(.10f, 0, -.12f).Hip(-10).Chest(-14, 10).Head(18).Arms(Wide, Wide)),
                Key(.35f, Stand.Sink(.16f).Chest(10, -6).Head(6, 10)),
                Key(.55f, Stand.Head(0, -10)),
                Key(.9f, Stand)
            );

            // the right leg gives way; what is left is to sit and look at it
            Foot lame = new(.20f, .10f, .22f, 20, 25);
            var sad = Sit.Chest(12, -8).Head(12, -16, -4).Arms(Lap, Low);
            yield return Once(
                "leg_break",
                2.2f,
                Key(0, Stand),
                Key(.15f, Stand.Sink(.14f, -.16f).Hip(0, 0, 12).Chest(0, 0, 10).Arms(High, Out)),
                Key(.45f, Stand.Sink(-.04f, .14f).Hip(0, 0, -8).Chest(4, 0, -8).Arms(Out, High).Feet(Flat, lame)),
                Key(.7f, Stand.Sink(.16f, .08f).Hip(0, 0, 6).Arms(High, Wide).Feet(Flat, lame)),
                Key(.95f, Stand.Sink(.30f, 0, -.18f).Hip(-14).Arms(High, High).Feet(Flat, lame)),
                Key(1.2f, Sit.Chest(-10).Head(-10).Arms(Ground, Ground)),
                Key(1.32f, Sit.Sink(-.07f).Arms(Out, Out)),
                Key(1.45f, Sit.Arms(Ground, Ground)),
                Key(1.9f, sad),
                Key(2.2f, sad)
            );
            yield return Round(
                "broken",
                4,
                Key(0, sad),
                Key(.5f, sad.Arms(Lap, Lap)),
                Key(.8f, sad),
                Key(1.1f, sad.Arms(Lap, Lap)),
                Key(1.9f, Sit.Chest(-2).Head(-10, 14, 4)),
                Key(2.9f, Sit.Chest(12).Head(20)),
                Key(3.5f, sad)
            );
        }
    }

    static IEnumerable<Act> Finds
    {
        get
        {
            var stoop = Crouch.Hip(6).Chest(8).Head(22).Arms(Low, Low);
            yield return Once(
                "item_get",
                1.5f,
                Key(0, Stand),
                Key(.3f, stoop),
                Key(.45f, stoop.Sink(.04f)),
                Key(.68f, Cheer),
                Key(.92f, Cheer),
                Key(1.02f, Cheer.Sink(.20f)),
                Key(1.25f, Cheer),
                Key(1.5f, Cheer)
            ) with
            {
                Jumps = [(.68f, .92f, .07f)],
            };
            yield return Round(
                "item_hold",
                1.6f,
                Key(0, Cheer),
                Key(.4f, Cheer.Chest(0, 0, 5).Head(0, 0, 5).Sink(.03f)),
                Key(.8f, Cheer),
                Key(1.2f, Cheer.Chest(0, 0, -5).Head(0, 0, -5).Sink(.03f))
            );

            // before his chest, for all to see
            var carry = Stand.Arms(Carry, Carry);
            yield return Round(
                "carry",
                2.4f,
                Key(0, carry),
                Key(.6f, carry.Chest(-3, 0, 3).Head(0, 0, 4)),
                Key(1.2f, carry),
                Key(1.8f, carry.Chest(-3, 0, -3).Head(0, 0, -4))
            );

            // hands on the lid, a heave, a look inside, and what a surprise
            var bend = Crouch.Hip(8).Chest(10).Head(10).Arms(Ahead, Ahead).Feet(Apart, Apart);
            var lift = Stand
                .Chest(-8)
                .Head(-2)
                .Arms(new(new(.40f, .35f, 1), new(.20f, .75f, .8f)), new(new(.40f, .35f, 1), new(.20f, .75f, .8f)))
                .Feet(Apart, Apart);
            var peer = Crouch.Hip(14).Chest(14).Head(16).Arms(Behind, Behind).Feet(Apart, Apart);
            yield return Once(
                "treasure",
                3,
                Key(0, Stand),
                Key(.4f, bend),
                Key(.6f, bend.Sink(.05f).Chest(4)),
                Key(.95f, lift),
                Key(1.15f, lift),
                Key(1.5f, peer),
                Key(1.7f, peer.Head(-4, 14)),
                Key(1.95f, peer.Head(-4, -14)),
                Key(2.12f, Cheer),
                Key(2.28f, Air),
                Key(2.44f, Cheer),
                Key(2.55f, Landed),
                Key(2.75f, Cheer),
                Key(3, Cheer)
            ) with
            {
                Jumps = [(2.12f, 2.44f, .14f)],
            };

            yield return Once(
                "joy",
                2.4f,
                Key(0, Stand),
                Key(.2f, Crouch),
                Key(.33f, Cheer),
                Key(.5f, Air),
                Key(.67f, Cheer),
                Key(.79f, Landed),
                Key(.93f, Cheer),
                Key(1.14f, Air.Arms(Wide, Wide)),
                Key(1.35f, Cheer),
                Key(1.47f, Landed),
                Key(1.7f, Cheer.Chest(0, 0, -9).Head(0, 0, -6)),
                Key(1.95f, Cheer.Chest(0, 0, 9).Head(0, 0, 6)),
                Key(2.4f, Stand)
            ) with
            {
                Jumps = [(.33f, .67f, .16f), (.93f, 1.35f, .24f)],
                Twirl = (.95f, 1.33f),
            };
            // a station is open: it greets like the master of it
            var salute = Stand
                .Sink(-.02f)
                .Chest(-5)
                .Head(-4, 0, 3)
                .Arms(new(new(.30f, -1, 0), new(.15f, -1, .05f)), new(new(1, .35f, .25f), new(-.05f, 1, .25f)));
            yield return Once(
                "station",
                2.2f,
                Key(0, Stand),
                Key(.3f, Stand.Sink(.08f).Head(6)),
                Key(.55f, salute),
                Key(1.3f, salute),
                Key(1.5f, salute.Head(10)),
                Key(1.75f, salute),
                Key(2.2f, Stand)
            );

            var no = Stand.Sink(.06f).Hip(-4).Chest(-4).Arms(OnHip, OnHip).Feet(Apart, Apart);
            Pose yon = no.Head(0, 38, 4).Chest(0, -10, 4),
                hither = yon.Mirror();
            yield return Once(
                "refuse",
                2,
                Key(0, Stand),
                Key(.3f, no),
                Key(.5f, yon),
                Key(.75f, hither),
                Key(1, yon),
                Key(1.25f, hither),
                Key(1.5f, no.Head(10)),
                Key(2, Stand)
            );

            // the right arm becomes a gun, fires and throws it back
            yield return Once(
                "arm_out",
                .8f,
                Key(0, Stand),
                Key(.2f, Stand.Sink(.12f).Chest(8, -16).Arms(Loose, Behind)),
                Key(.5f, Aim.Arms(Aim.LeftArm, new(new(.30f, .45f, 1), new(.05f, .60f, 1)))),
                Key(.65f, Aim.Sink(.04f)),
                Key(.8f, Aim)
            );
            yield return Round("arm_aim", 2, Key(0, Aim), Key(1, Aim.Sink(.03f).Chest(1, 1)));
            var kicked = Aim.Sink(.05f, 0, -.16f)
                .Hip(-9)
                .Chest(-13, -10)
                .Head(14, 4)
                .Arms(Wide, new(new(.95f, .35f, .70f), new(.50f, 1, .55f)));
            yield return Once(
                "arm_shot",
                .5f,
                Key(0, Aim),
                Key(.067f, kicked),
                Key(.2f, kicked.Hip(4).Chest(4)),
                Key(.38f, Aim.Sink(.03f, 0, .03f).Hip(2)),
                Key(.5f, Aim)
            );
            yield return Once(
                "arm_in",
                .7f,
                Key(0, Aim),
                Key(.25f, Aim.Arms(Loose, new(new(.55f, -.20f, 1), new(.25f, 1, .45f)))),
                Key(.7f, Stand)
            );
        }
    }

    static IEnumerable<Act> Flights
    {
        get
        {
            const float sky = 30;
            Foot dangle = new(.04f, -.22f, .16f, 4, 40),
                tuck = new(.05f, .05f, .40f, 8, 25);
            var fly = Stand
                .Hip(12)
                .Chest(4)
                .Head(-16)
                .Arms(Behind, Behind)
                .Feet(dangle, dangle with { Z = -.34f, Height = .22f });
            var hover = Stand.Hip(-4).Head(12).Arms(Out, Out).Feet(dangle with { Z = 0 }, dangle with { Z = -.1f });
            var shake = Crouch.Sink(.06f).Arms(Fist, Fist);
            yield return Once(
                "jetpack",
                2.2f,
                Key(0, Stand),
                Key(.35f, shake),
                Key(.5f, shake.Chest(0, 4, 3)),
                Key(.6f, shake.Chest(0, -4, -3)),
                Key(.7f, shake.Chest(0, 4, 3)),
                Key(.8f, shake.Chest(0, -4, -3)),
                Key(1.1f, fly.Moved(0, 1.6f), 1),
                Key(1.5f, fly.Moved(0, 9), 1),
                Key(2.2f, fly.Moved(0, sky))
            );
            yield return Round(
                "fly",
                1.6f,
                Key(0, fly),
                Key(.4f, fly.Sink(-.25f).Chest(0, 0, 8).Hip(0, 0, 5)),
                Key(.8f, fly),
                Key(1.2f, fly.Sink(-.25f).Chest(0, 0, -8).Hip(0, 0, -5))
            );
            yield return Once(
                "jetpack_landing",
                2.6f,
                Key(0, fly.Moved(0, sky)),
                Key(.9f, hover.Moved(0, 3.2f), .6f),
                Key(1.3f, hover.Moved(0, 1.2f).Chest(0, 0, 5), .6f),
                Key(1.65f, hover.Moved(0, .35f).Chest(0, 0, -4)),
                Key(1.85f, Crouch.Arms(Out, Out)),
                Key(2.2f, Stand.Sink(-.01f).Chest(-4)),
                Key(2.6f, Stand)
            );

            // out of the gate with a twirl, and back into it
            var curl = Stand.Sink(.12f).Hip(10).Chest(12).Head(8).Arms(Fist, Fist).Feet(tuck, tuck);
            yield return Once(
                "appearance",
                2.1f,
                Key(0, curl),
                Key(.38f, curl),
                Key(.52f, Stand.Arms(Wide, Wide)),
                Key(.64f, Crouch.Sink(.08f).Arms(Wide, Wide)),
                Key(.8f, Crouch.Sink(.04f).Arms(Wide, Wide)),
                Key(1.15f, Cheer),
                Key(1.55f, Cheer.Sink(.03f).Head(0, 0, 5)),
                Key(2.1f, Stand)
            ) with
            {
                Jumps = [(-.52f, .52f, .85f)],
                Twirl = (0, .48f),
            };
            var bye = Stand.Chest(0, -4, 5).Head(0, 4, 8).Arms(Loose, new(new(1, .25f, .20f), new(.25f, 1, .20f)));
            var far = bye.Arms(Loose, new(new(1, .30f, .20f), new(.95f, 1, .15f)));
            yield return Once(
                "exit",
                2.3f,
                Key(0, Stand),
                Key(.3f, bye),
                Key(.5f, far),
                Key(.7f, bye),
                Key(.9f, far),
                Key(1.1f, bye),
                Key(1.5f, Crouch.Sink(.06f)),
                Key(1.65f, Cheer),
                Key(1.95f, curl),
                Key(2.3f, curl)
            ) with
            {
                Jumps = [(1.65f, 2.95f, .95f)],
                Twirl = (1.7f, 2.25f),
            };
        }
    }

    static IEnumerable<Act> Doors
    {
        get
        {
            // two steps and a half through a door that is ahead, and out of one that is behind
            Foot Step(float z, float heel = 0) => Flat with { Z = z, Heel = heel };
            var hello = Stand.Chest(0, -4, 4).Head(-6, 0, 4).Arms(Loose, new(new(1, .25f, .20f), new(.40f, 1, .20f)));
            Pose Go(float at, float left, float right, float turn) =>
                Stand
                    .Sink(.07f, 0, at)
                    .Hip(4, -turn * .4f)
                    .Chest(2, turn)
                    .Head(-3, -turn * .5f)
                    .Arms(turn > 0 ? Behind : Ahead, turn > 0 ? Ahead : Behind)
                    .Feet(Step(left), Step(right));
            yield return Once(
                "go_in",
                1.9f,
                Key(0, Stand),
                Key(.3f, hello),
                Key(.6f, hello.Head(8)),
                Key(.85f, Go(.30f, .60f, 0, 10)),
                Key(1.1f, Go(.90f, .60f, 1.20f, -10)),
                Key(1.35f, Go(1.5f, 1.8f, 1.20f, 10)),
                Key(1.6f, Go(2.1f, 1.8f, 2.4f, -10)),
                Key(1.9f, Stand.Moved(2.4f))
            );
            yield return Once(
                "go_out",
                2.2f,
                Key(0, Stand.Moved(-2.4f)),
                Key(.25f, Go(-2.1f, -1.8f, -2.4f, 10)),
                Key(.5f, Go(-1.5f, -1.8f, -1.2f, -10)),
                Key(.75f, Go(-.9f, -.6f, -1.2f, 10)),
                Key(1, Go(-.3f, -.6f, 0, -10)),
                Key(1.25f, Stand),
                Key(1.6f, Cheer.Chest(-4, 0, 4)),
                Key(1.85f, Cheer.Chest(-2, 0, -3)),
                Key(2.2f, Stand)
            );
        }
    }

    static IEnumerable<Act> Fishing
    {
        get
        {
            var shoulder = Stand
                .Chest(-2, 0, 2)
                .Head(0, 0, 2)
                .Arms(Loose, new(new(.60f, -.85f, .30f), new(.10f, .75f, .80f)));
            yield return Round(
                "not_fishing_idle",
                3.6f,
                Key(0, shoulder),
                Key(1.8f, shoulder.Sink(.03f, .02f).Chest(3).Head(-3, 5))
            ) with
            {
                Held = [(0, RodBack)],
            };
            var back = Fish.Sink(.08f, 0, -.14f)
                .Hip(-6, -10)
                .Chest(-10, -22, 5)
                .Head(0, 24)
                .Arms(new(new(.45f, -.20f, 1), new(.15f, .20f, 1)), Over);
            var cast = Fish.Sink(.08f, 0, .16f)
                .Hip(8, 6)
                .Chest(12, 14)
                .Head(-10, -14)
                .Arms(
                    new(new(.60f, -.80f, -.35f), new(.45f, -.45f, .25f)),
                    new(new(.20f, .10f, 1), new(-.05f, -.10f, 1))
                );
            yield return Once(
                "fishing_throw",
                1.5f,
                Key(0, shoulder),
                Key(.45f, back),
                Key(.62f, back.Sink(.03f).Chest(-3)),
                Key(.82f, cast),
                Key(1.05f, cast.Sink(.02f)),
                Key(1.5f, Fish)
            ) with
            {
                Held =
                [
                    (0, RodBack),
                    (.45f, new(-.10f, .10f, -1)),
                    (.62f, new(-.10f, -.05f, -1)),
                    (.85f, RodLow),
                    (1.5f, Rod),
                ],
            };
            yield return Round(
                "fishing_idle",
                4,
                Key(0, Fish),
                Key(1, Fish.Sink(.03f).Chest(2)),
                Key(2, Fish.Head(2, 12, 4)),
                Key(3, Fish.Sink(.03f).Chest(2).Head(0, -6, -2))
            ) with
            {
                Held = [(0, Rod)],
            };
            var alert = Fish.Sink(.10f, 0, .06f).Hip(5).Chest(8).Head(-4);
            yield return Round(
                "fishing_nibble",
                .8f,
                Key(0, alert),
                Key(.1f, alert.Sink(.04f).Chest(4)),
                Key(.22f, alert),
                Key(.34f, alert.Sink(.03f).Chest(3)),
                Key(.5f, alert)
            ) with
            {
                Held = [(0, Rod), (.1f, RodLow), (.22f, Rod), (.34f, RodLow), (.5f, Rod), (.8f, Rod)],
            };
            Foot dig = new(.16f, .42f, 0, 10, -8),
                stem = new(.16f, .02f, 0, 22);
            var pull = Fish.Sink(.20f, 0, -.30f)
                .Hip(-14, 6)
                .Chest(-12, 0, 5)
                .Head(14, 0, 5)
                .Arms(new(new(.30f, -.45f, 1), new(-.45f, .30f, 1)), new(new(.40f, -.50f, .85f), new(-.25f, .50f, 1)))
                .Feet(dig, stem);
            yield return Round(
                "fishing_bite",
                1.2f,
                Key(0, pull),
                Key(.2f, pull.Sink(.04f, 0, .12f).Hip(7).Chest(5)),
                Key(.5f, pull.Sink(.02f, .06f).Chest(-3, 14, -10).Head(0, -10, -8)),
                Key(.7f, pull.Sink(.04f, .06f, .10f).Hip(6).Chest(4, 14, -8)),
                Key(1, pull.Chest(-4, -10, 4))
            ) with
            {
                Held =
                [
                    (0, RodUp),
                    (.2f, Rod),
                    (.5f, new(.35f, 1, .30f)),
                    (.7f, new(.30f, .7f, .7f)),
                    (1, new(-.35f, 1, .20f)),
                    (1.2f, RodUp),
                ],
            };
            yield return Once(
                "fishing_success",
                2.4f,
                Key(0, pull),
                Key(.25f, pull.Sink(.08f, 0, .20f).Hip(12).Chest(12)),
                Key(.5f, Cheer.Hip(-6).Chest(-8)),
                Key(.72f, Crouch.Arms(Wide, High)),
                Key(.86f, Cheer),
                Key(1.03f, Air),
                Key(1.2f, Cheer),
                Key(1.32f, Landed),
                Key(1.6f, Cheer),
                Key(2, Cheer.Sink(.02f).Head(0, 0, 5)),
                Key(2.4f, Stand.Arms(Loose, shoulder.RightArm))
            ) with
            {
                Held = [(0, RodUp), (.25f, Rod), (.5f, RodBack), (1, RodUp), (2, RodUp), (2.4f, RodBack)],
                Jumps = [(.86f, 1.2f, .16f)],
            };
            // the line tears: it sits down hard, looks at the rod, and gets up
            yield return Once(
                "fishing_fail",
                2.8f,
                Key(0, pull),
                Key(.12f, pull.Sink(.10f, 0, -.25f).Hip(-12).Arms(High, High)),
                Key(.4f, Sit.Chest(-10).Head(-12).Arms(Ground, Out)),
                Key(.52f, Sit.Sink(-.07f).Arms(Out, Out)),
                Key(.65f, Sit.Arms(Lap, Hold)),
                Key(1.1f, Sit.Chest(8).Head(16, -10).Arms(Lap, Hold)),
                Key(1.6f, Sit.Chest(8).Head(16, 8).Arms(Lap, Hold)),
                Key(2.1f, Crouch.Arms(Out, Hold)),
                Key(2.8f, shoulder)
            ) with
            {
                Held = [(0, RodUp), (.3f, RodBack), (.7f, RodUp), (2.1f, RodUp), (2.8f, RodBack)],
            };
            yield return Once(
                "fishing_cancel",
                1.3f,
                Key(0, Fish),
                Key(.25f, Fish.Arms(new(new(.45f, -.70f, .60f), new(-.75f, .30f, 1)), Hold)),
                Key(.4f, Fish),
                Key(.55f, Fish.Arms(new(new(.45f, -.70f, .60f), new(-.75f, .30f, 1)), Hold)),
                Key(.75f, Fish.Sink(-.04f).Chest(-8)),
                Key(1.3f, shoulder)
            ) with
            {
                Held = [(0, Rod), (.6f, Rod), (.85f, RodUp), (1.3f, RodBack)],
            };
        }
    }
}
