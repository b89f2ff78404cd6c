/*
 * Turns a table of leg settings into animation clips for a robot. Each LegWork holds a walk and a
 * run, from which it derives six further gaits and, for wheels, strides of whole rounds.
 * RobotWalks.Clips takes one entry and yields, lazily and in a fixed order, the gaits, the acts
 * from RobotActs, the clips handed in and three leans. All but the leans go through a LegFit with
 * a body chosen for their kind; crank tracks are written after that fitting, and the leans touch
 * the root alone. The tables and arm poses are static and shared, so an edit there shows in each
 * gait that uses them.
 */
namespace Figures;

/// <summary>One pair of legs, and how it goes at an easy pace and in a hurry.</summary>
sealed record LegWork(LegKind Kind, float Ball, Gait Walk, Gait Run) : Carriage(Kind, Ball)
{
    /// <summary>Radius of the circle on which a coupling rod goes round, once in a stride.</summary>
    public float Crank { get; init; }

    /// <summary>How far it leans into a sharp turn, in degrees.</summary>
    public float Lean { get; init; } = 10;

    /// <summary>
    /// The legs' own Rolls overwrites whatever a gait carries, so it is set once for a pair of legs
    /// and not in each gait. A stride is rounded when Wheel is above 0; otherwise it stays as the
    /// gait has it. Callers must take the stride from here and not from Walk or Run, since the two
    /// can differ.
    /// </summary>
    public IEnumerable<Gait> Ways =>
        All.Select(way => way with { Rolls = Rolls, Stride = Wheel > 0 ? Whole(way) : way.Stride });

    /// <summary>Seconds of a stride in which the wheels make whole rounds, so that they come back to where they were.</summary>
    float Whole(Gait way)
    {
        // The way covered in a stride is divided by the wheel's circumference, rounded to whole
        // rounds and turned back into seconds; the speed stays as it was. For the wheeled walk,
        // 2.2 * 2 = 4.4 is 6.14 rounds of .716, so 6 rounds are kept and the stride becomes about
        // 1.95 seconds. Speed must not be 0, and a stride has to cover more than half a round, or
        // it is rounded down to 0 seconds.
        var round = MathF.Tau * Wheel;
        return MathF.Round(way.Speed * way.Stride / round) * round / way.Speed;
    }

    /// <summary>
    /// Six gaits are derived from the two in the table, and whatever a block doesn't name is
    /// carried over from its base. Changing a walk therefore also changes trudge, wade and climb,
    /// and changing a run changes dash, descend and run_downhill. A run of speed 6 and stride .46
    /// gives a dash of 9.9 and about .49. With a crank the dash keeps the arms of the run, as they
    /// act as the engine's rods. The limits in trudge tame the springs: their Bounce of .075
    /// becomes .02, and their Low of -.025 becomes .01 + .012 = .022.
    /// </summary>
    Gait[] All =>
        [
            Walk,
            Run,
            // as fast as it gets: long leaps, and arms like wings
            Run with
            {
                Name = "dash",
                Speed = Run.Speed * 1.65f,
                Stride = Run.Stride * 1.06f,
                Lift = Run.Lift * 1.15f,
                Bounce = Run.Bounce * 1.35f,
                Lean = Run.Lean + 9,
                Look = -5,
                Waddle = Run.Waddle * .8f,
                Back = Crank > 0 ? Run.Back : new(new(.85f, -.45f, -1), new(.75f, -.25f, -1)),
                Ahead = Crank > 0 ? Run.Ahead : new(new(1, -.15f, -.90f), new(1, .10f, -.90f)),
            },
            // tired: slow and heavy, with hanging arms; springs only drag themselves along
            Walk with
            {
                Name = "trudge",
                Hops = false,
                Bounce = MathF.Min(Walk.Bounce, .02f),
                Speed = Walk.Speed * .45f,
                Stride = Walk.Stride * 1.7f,
                Lift = Walk.Lift * .5f,
                Off = Walk.Off * .4f,
                On = 0,
                Lean = 16,
                Look = 16,
                Nod = 4,
                Waddle = Walk.Waddle + 4,
                Low = MathF.Max(Walk.Low, .01f) + .012f,
                Back = new(new(.30f, -1, -.05f), new(.16f, -1, .10f)),
                Ahead = new(new(.30f, -1, .30f), new(.16f, -1, .45f)),
            },
            // against water: arms up, knees high
            Walk with
            {
                Name = "wade",
                Speed = Walk.Speed * .6f,
                Stride = Walk.Stride * 1.45f,
                Lift = Walk.Lift * 1.3f,
                Lean = 9,
                Look = -4,
                Waddle = Walk.Waddle + 5,
                Twist = 14,
                Back = new(new(1, .10f, -.35f), new(.85f, .45f, .10f)),
                Ahead = new(new(1, .10f, .45f), new(.55f, .35f, .85f)),
            },
            Walk with
            {
                Name = "climb",
                Speed = Walk.Speed * .8f,
                Stride = Walk.Stride * 1.15f,
                Lean = Walk.Lean + 17,
                Look = -6,
                Nod = 5,
                Low = Walk.Low + .008f,
                Back = new(new(.45f, -1, -.45f), new(.15f, -.55f, .55f)),
                Ahead = new(new(.50f, -.55f, 1), new(.05f, .25f, 1)),
            },
            Run with
            {
                Name = "descend",
                Speed = Run.Speed * 1.15f,
                Lean = -11,
                Look = 4,
                Low = Run.Low + .008f,
                Waddle = Run.Waddle + 3,
                Back = new(new(1, .05f, -.35f), new(1, .35f, -.10f)),
                Ahead = new(new(1, .25f, .20f), new(1, .65f, .25f)),
            },
            // up a slope that carries it down: it runs for nothing
            Run with
            {
                Name = "run_downhill",
                Stride = Run.Stride * .75f,
                Speed = Run.Speed * .75f,
                Lean = 27,
                Look = -8,
                Nod = 6,
                Low = Run.Low + .012f,
                Waddle = Run.Waddle + 4,
                Back = new(new(.80f, -.20f, .20f), new(.60f, .30f, 1)),
                Ahead = new(new(.80f, .55f, .85f), new(.55f, .95f, .60f)),
            },
        ];
}

/// <summary>How each pair of legs moves, in the order of the tables.</summary>
static class RobotWalks
{
    /// <summary>
    /// These poses must stand above the table: static fields are initialised from top to bottom,
    /// and the table reads them while it is being built. Further down they would still hold their
    /// default there. Several gaits share a pose; Fist, for instance, serves three of them, so a
    /// change for one pair of legs is better made with a pose of its own or a "with", as the wheels
    /// do.
    /// </summary>
    static readonly Arm Wing = new(new(1, -.45f, -.75f), new(.85f, -.20f, -1)),
        WingUp = new(new(1, .05f, -.75f), new(.95f, .35f, -.75f)),
        Fist = new(new(.80f, -.85f, -.85f), new(.25f, -.30f, .85f)),
        Punch = new(new(.65f, -.75f, .60f), new(-.05f, .60f, 1)),
        Level = new(new(1, -.10f, .05f), new(1, .15f, .10f)),
        Wobble = new(new(1, .40f, .05f), new(1, .75f, .15f)),
        Down = new(new(.65f, -1, -.15f), new(.55f, -1, .10f)),
        Up = new(new(1, .55f, .10f), new(.75f, 1, .15f)),
        Pull = new(new(.90f, -.55f, -1), new(.10f, -.12f, 1)),
        Push = new(new(.80f, -.75f, .50f), new(.05f, .05f, 1));

    /// <summary>
    /// In each entry come the kind of legs, the ball, the walk and the run; in each gait the name,
    /// the speed and the seconds of a stride come first. Values that a gait leaves out keep the
    /// defaults of Gait, and the derived gaits inherit them too.
    /// </summary>
    public static readonly LegWork[] All =
    [
        // the first ones: a toy that runs
        new(
            LegKind.Knee,
            .155f,
            new("walk", 2, .56f)
            {
                Ground = .32f,
                Bounce = .02f,
                Lean = 5,
                Waddle = 7,
                Twist = 11,
                Nod = 3,
            },
            new("run", 6, .46f)
            {
                Ground = .33f,
                Off = 62,
                Lift = .10f,
                Bounce = .036f,
                Lean = 13,
                Waddle = 7,
                Twist = 15,
                Nod = 4,
                Back = Fist,
                Ahead = Punch,
            }
        ),
        // springs hop on both feet
        new(
            LegKind.Spring,
            .145f,
            new("walk", 2.2f, .50f)
            {
                Hops = true,
                Ground = .26f,
                Before = .45f,
                Lift = .10f,
                Off = 20,
                On = 0,
                Bounce = .075f,
                Low = -.025f,
                Lean = 4,
                Nod = 5,
                Back = Down,
                Ahead = Up,
            },
            new("run", 6.4f, .54f)
            {
                Hops = true,
                Ground = .46f,
                Before = .46f,
                Lift = .17f,
                Off = 35,
                On = 6,
                Bounce = .115f,
                Low = -.045f,
                Lean = 10,
                Nod = 8,
                Back = Down,
                Ahead = Up,
            }
        ),
        // wellingtons stamp
        new(
            LegKind.Knee,
            .150f,
            new("walk", 1.9f, .62f)
            {
                Ground = .28f,
                Lift = .13f,
                Off = 18,
                On = 16,
                Bounce = .022f,
                Low = .024f,
                Lean = -3,
                Waddle = 7,
                Twist = 14,
                Nod = 4,
                Ahead = new(new(.55f, -.35f, 1), new(.35f, .10f, 1)),
            },
            new("run", 5.2f, .54f)
            {
                Ground = .29f,
                Lift = .16f,
                Off = 24,
                On = 20,
                Bounce = .040f,
                Low = .022f,
                Lean = 3,
                Waddle = 8,
                Twist = 18,
                Nod = 5,
                Back = new(new(.70f, -.90f, -.80f), new(.60f, -.70f, -.60f)),
                Ahead = new(new(.70f, .05f, 1), new(.45f, .55f, 1)),
            }
        ),
        // mountain boots: heavy, steady, bent forward
        new(
            LegKind.Knee,
            .168f,
            new("walk", 1.9f, .66f)
            {
                Ground = .35f,
                Off = 50,
                On = 10,
                Bounce = -.012f,
                Low = .030f,
                Lean = 13,
                Waddle = 5,
                Twist = 12,
                Nod = 4,
                Back = Fist,
                Ahead = new(new(.45f, -.70f, .75f), new(.05f, .20f, 1)),
            },
            new("run", 5.6f, .54f)
            {
                Ground = .37f,
                Off = 58,
                On = 10,
                Lift = .09f,
                Bounce = .022f,
                Low = .030f,
                Lean = 20,
                Waddle = 6,
                Twist = 14,
                Nod = 4,
                Back = Fist,
                Ahead = Punch,
            }
        ),
        // the duck waddles, and beats its wings when in a hurry
        new(
            LegKind.Rod,
            .190f,
            new("walk", 1.4f, .46f)
            {
                Ground = .20f,
                Lift = .045f,
                Off = 32,
                On = 0,
                Out = 14,
                Bounce = .008f,
                Low = .012f,
                Lean = 3,
                Waddle = 12,
                Twist = 12,
                Nod = 5,
                Back = Wing,
                Ahead = Wing,
            },
            new("run", 4.6f, .34f)
            {
                Ground = .23f,
                Lift = .075f,
                Off = 48,
                On = 0,
                Out = 14,
                Bounce = .018f,
                Low = .012f,
                Lean = 12,
                Waddle = 13,
                Twist = 10,
                Nod = 3,
                ArmsTogether = true,
                Back = Wing,
                Ahead = WingUp,
            }
        ),
        // wheels roll; the body leans into the way
        new(
            LegKind.Rod,
            .114f,
            new("walk", 2.2f, 2)
            {
                Bounce = .006f,
                Low = .014f,
                Lean = 7,
                Waddle = 9,
                Twist = 10,
                Back = Level with { Fore = new(1, -.30f, .30f) },
                Ahead = Level,
            },
            new("run", 7.2f, 1.5f)
            {
                Bounce = .008f,
                Low = .030f,
                Lean = 24,
                Waddle = 12,
                Twist = 12,
                Look = -4,
                ArmsTogether = true,
                Back = Wing,
                Ahead = Wing with { Fore = new(1, -.05f, -1) },
            }
        )
        {
            // A Wheel above 0 sends each gait of these legs through the rounding of strides, so
            // the 1.5 seconds of the run are not what is played: 7.2 * 1.5 = 10.8 is 15.08 rounds,
            // and 15 rounds take about 1.49 seconds. Lean replaces the usual 10 degrees in the two
            // sideways leans.
            Rolls = true,
            Wheel = .114f,
            Lean = 22,
        },
        // on rails: the arms are the rods of an engine
        new(
            LegKind.Rod,
            .165f,
            new("walk", 2.4f, .80f)
            {
                Bounce = .011f,
                Low = .020f,
                Lean = 3,
                Waddle = 3,
                Twist = 9,
                Back = Pull,
                Ahead = Push,
            },
            new("run", 8, .34f)
            {
                Bounce = .013f,
                Low = .028f,
                Lean = 10,
                Waddle = 3,
                Twist = 10,
                Back = Pull,
                Ahead = Push,
            }
        )
        {
            // A Crank above 0 has two effects: the wheel joints get tracks that lead them round a
            // circle of this radius, and the dash keeps Pull and Push instead of spreading its
            // arms.
            Rolls = true,
            Crank = .022f,
            Lean = 7,
        },
        // stilts sway
        new(
            LegKind.Pole,
            .010f,
            new("walk", 1.9f, .86f)
            {
                Ground = .28f,
                Before = .48f,
                Lift = .08f,
                Off = 0,
                On = 0,
                Bounce = -.004f,
                Low = .004f,
                Lean = 1,
                Waddle = 12,
                Twist = 18,
                Nod = 2,
                Back = Level,
                Ahead = Wobble,
            },
            new("run", 6.2f, .64f)
            {
                Ground = .38f,
                Before = .48f,
                Lift = .12f,
                Off = 0,
                On = 0,
                Bounce = .026f,
                Low = .016f,
                Lean = 7,
                Waddle = 13,
                Twist = 24,
                Nod = 3,
                Back = Level,
                Ahead = Wobble,
            }
        )
        {
            // The height comes from RobotGear instead of being written out here, so a new length
            // of the stilts there reaches these legs as well.
            Rise = RobotGear.Stilts,
            Lean = 9,
        },
        // snowshoes: wide and high, flat on the snow
        new(
            LegKind.Knee,
            .130f,
            new("walk", 1.8f, .66f)
            {
                Ground = .26f,
                Lift = .12f,
                Off = 10,
                On = 0,
                Wide = .022f,
                Out = 2,
                Bounce = .014f,
                Low = .026f,
                Lean = 6,
                Waddle = 9,
                Twist = 9,
                Nod = 4,
                Back = Down,
                Ahead = new(new(.75f, -.55f, .80f), new(.35f, -.05f, 1)),
            },
            new("run", 5, .54f)
            {
                Ground = .27f,
                Lift = .15f,
                Off = 14,
                On = 0,
                Wide = .026f,
                Out = 2,
                Bounce = .036f,
                Low = .026f,
                Lean = 9,
                Waddle = 10,
                Twist = 12,
                Nod = 5,
                Back = new(new(.80f, -.80f, -.50f), new(.60f, -.60f, -.10f)),
                Ahead = new(new(.85f, -.10f, .80f), new(.45f, .45f, 1)),
            }
        ),
    ];

    /// <summary>All that the robot can do on one pair of legs.</summary>
    /// <param name="more">Movements that others know too.</param>
    public static IEnumerable<Clip> Clips(LegWork work, Skeleton skeleton, Body usual, IEnumerable<Clip> more)
    {
        // A copy with the ball of these legs; the body handed in stays as it is, because the
        // shared clips below are fitted with it.
        var body = usual with { Ball = work.Ball };
        // legs without knees are fitted afterwards: until then their length doesn't hold the hips down
        var goer =
            work.Kind == LegKind.Knee
                ? body
                : new Body(
                    Moved(skeleton, "j_shin", new(0, 0, .4f)),
                    body.Hips,
                    body.Arm,
                    body.Forearm,
                    body.Leg,
                    body.Shin,
                    body.Foot
                )
                {
                    // The constructor doesn't take these three, so they are carried over by hand.
                    // Whatever else is set on a Body outside its constructor has to be added here
                    // too, or legs without knees will walk with its default.
                    Chest = body.Chest,
                    Head = body.Head,
                    Ball = body.Ball,
                };
        // The two fitters differ in their body alone: acts use the real one, gaits the one with
        // the shins moved away. Both get the skeleton as it was handed in, not the moved copy. For
        // legs with knees the two bodies are the same.
        LegFit fit = new(body, work, skeleton),
            goes = new(goer, work, skeleton);
        // The crank comes last, so its tracks replace whatever the fitted clip holds for the wheel
        // joints. It needs the stride of this very gait, or the rods would close their round
        // before or after the clip does.
        foreach (var way in work.Ways)
            yield return Crank(work, goes.Fit(way.Play(goer)), way.Stride, skeleton);
        // Acts are played on the real body, even for legs without knees, and are fitted with their
        // own length in seconds.
        foreach (var act in RobotActs.All(work))
            yield return fit.Fit(act.Play(body), act.Seconds);
        // Shared clips are fitted with the usual body, so the ball of these legs doesn't enter
        // through the body here.
        foreach (var clip in more)
            yield return new LegFit(usual, work, skeleton).Fit(clip);
        // The upright one has the same two keys on the root as the others, with no turn and no
        // lift. A negative angle leans to the left, a positive one to the right.
        yield return Lean("lean_none", 0);
        yield return Lean("lean_left", -work.Lean);
        yield return Lean("lean_right", work.Lean);
    }

    /// <summary>
    /// Builds a second skeleton in which the joints whose names begin with the given text are
    /// shifted, so one call moves both sides. The old skeleton must stay untouched, since the
    /// fitters still work with it. Names, parents and the order of the joints are kept.
    /// </summary>
    static Skeleton Moved(Skeleton old, string pair, Vector3 way)
    {
        var made = new Skeleton();
        foreach (var joint in old.Joints)
        {
            var place = joint.Place + (joint.Name.StartsWith(pair) ? way : default);
            made.Add(joint.Name, joint.Parent, place.X, place.Y, place.Z);
        }
        return made;
    }

    /// <summary>Drives the rods beside the wheels, the right one half a round behind.</summary>
    static Clip Crank(LegWork work, Clip clip, float stride, Skeleton skeleton)
    {
        // Legs without a crank get their clip back unchanged.
        if (work.Crank == 0)
            return clip;
        // The second value is a share of a round: .5 sets the right side 180 degrees off the left.
        foreach (var (joint, ahead) in ((string, float)[])[("j_wheel_l", 0), ("j_wheel_r", .5f)])
        {
            var track = clip.Tracks[joint] = new();
            // Seventeen keys for sixteen steps: the last lies exactly at the end of the stride and
            // repeats the place of the first, so the round closes without a jump. With a stride of
            // .80 there is a key every .05 seconds.
            for (var key = 0; key <= 16; key++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (key / 16f + ahead));
                // The circle lies in the plane of Y and Z around the joint's own offset. With a
                // crank of .022 the left joint starts .022 above it and is .022 along Z after a
                // quarter of the stride, while the right one is at the opposite points.
                track.Places[key * stride / 16] =
                    skeleton.Offset(skeleton[joint]) + new Vector3(0, cos, sin) * work.Crank;
            }
        }
        return clip;
    }

    /// <summary>Moves only the root, so that it can be layered over any gait. The inner foot stays on the ground.</summary>
    static Clip Lean(string name, float degrees)
    {
        var root = new Track();
        // Both keys hold the same values, so the pose stands still throughout.
        foreach (var time in (float[])[0, 1])
        {
            root.Turns[time] = Angles.Turn(0, 0, degrees);
            // The lift makes up for the side that sinks when the root tilts. It grows with the
            // sine of the angle, and the absolute value makes it point upwards for both sides: 22
            // degrees give .20 * .375, about .075, and 0 degrees give none.
            root.Places[time] = new(0, .20f * MathF.Sin(MathF.Abs(degrees) * MathF.PI / 180), 0);
        }
        return new(name, 0, new() { ["j_root"] = root });
    }
}
