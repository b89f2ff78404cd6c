/*
 * Builds the clips of the robot as lists of timed poses. A stock of fixed poses such as Stand,
 * Crouch and Sit comes first; small extension methods add turns or shifts to a copy of one, Key
 * ties the result to a time, and Round or Once makes an Act of the keys. All gathers the groups,
 * and passes the legs on to Idle alone. Clips that follow on, such as fall_asleep, asleep and
 * wake, share the pose at which they meet, so that pose has to stay the same on both sides.
 */
namespace Figures;

/// <summary>All that the robot does on the map besides going. Where the game asks for a state by its name, the clip is called like it.</summary>
static partial class RobotActs
{
    /// <summary>
    /// One value serves the left and the right arm alike, as in Stand, so x counts outwards from
    /// the body on either side, and the negative x in Carry points inwards. In y, Loose hangs down
    /// with -1 and High reaches up with 1. Static fields are set in the order of the text, so these
    /// have to stay above the poses that read them.
    /// </summary>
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

    /// <summary>
    /// Both feet of a pose can share one value, so the first number is a distance outwards: .03 for
    /// Flat, .16 for the wide stance of Tired.
    /// </summary>
    static readonly Foot Flat = new(.03f, Out: 8),
        Apart = new(.16f, Out: 14);

    /// <summary>
    /// A pose made by "with" takes over whatever it does not name: Crouch keeps the Flat feet of
    /// Stand, Landed keeps the hips of Crouch at -.42, and Air keeps the raised arms of Cheer. A
    /// change to Stand therefore spreads to these, and each pose has to be declared below the one
    /// it copies. Sit starts from new() and takes nothing from Stand.
    /// </summary>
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

    /// <summary>
    /// Unlike the arms, these do not count outwards: their negative x is the right side, where Fish
    /// has its Hold arm. None of them has length 1, so a use that needs a unit vector has to
    /// normalise it.
    /// </summary>
    static readonly Vector3 Rod = new(-.50f, .70f, .70f),
        RodUp = new(-.30f, 1, .25f),
        RodBack = new(-.15f, .55f, -1),
        RodLow = new(-.42f, .30f, .90f);

    /// <summary>
    /// Times are seconds from the start of the clip and are given in rising order.
    /// </summary>
    static (float, Pose, float) Key(float at, Pose pose, float flow = 0) => (at, pose, flow);

    /// <summary>
    /// The true tells it from Once. What is left between the last key and the full length is the
    /// way back to the first pose: the common idle has its last key at 3.1 of 4, which leaves .9.
    /// </summary>
    static Act Round(string name, float seconds, params (float, Pose, float)[] poses) =>
        new(name, seconds, true, poses);

    /// <summary>
    /// Nothing leads back to the start here, so the last key stands at the full length, as in wake
    /// at 2.8, and settles the pose in which the clip ends.
    /// </summary>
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

    /// <summary>
    /// Adds to the turn that the pose already has instead of setting it: Tired.Chest(-9) gives 20 -
    /// 9 = 11. The pose it is called on stays as it was, so one pose can serve many keys.
    /// </summary>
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

    /// <summary>
    /// The height comes first and is taken away, so a negative value lifts: Stand.Sink(-.11f)
    /// brings the hips from -.004 to .106. The feet keep their place, so the legs must bend or
    /// stretch; Moved is the one that takes the feet along.
    /// </summary>
    static Pose Sink(this Pose pose, float y, float x = 0, float z = 0) =>
        pose with
        {
            Hips = pose.Hips + new Vector3(x, -y, z),
        };

    /// <summary>
    /// Replaces both feet where the turns above only add, so it has to come after Mirror if left
    /// and right are to be meant as written.
    /// </summary>
    static Pose Feet(this Pose pose, Foot left, Foot right) => pose with { LeftFoot = left, RightFoot = right };

    /// <summary>
    /// The spreads run all the groups at once, so the caller gets a filled list and not a chain of
    /// lazy iterators.
    /// </summary>
    public static IEnumerable<Act> All(Carriage legs) =>
        [Idle(legs), .. Resting, .. Mishaps, .. Finds, .. Shots, .. Flights, .. Doors, .. Fishing];

    /// <summary>Who stands still is seldom quite still: springs bob, wheels keep their balance, a duck wags its tail, stilts step from one to the other.</summary>
    static Act Idle(Carriage legs)
    {
        var breath = Stand.Sink(.05f, .10f).Hip(0, 0, -2).Chest(4, 0, -2).Head(-4, 8, 7);
        Foot ahead = Flat with { Z = .10f },
            behind = Flat with { Z = -.10f },
            near = Flat with { X = -.06f },
            far = Flat with { X = .16f };
        // The first test that fits decides, and legs that fit none get the plain breathing at the
        // end.
        if (legs.Kind == LegKind.Spring)
        {
            // The feet stay Flat while the hips go between -.174 and .106, so the whole bounce has
            // to come from the length of the legs.
            Pose low = Stand.Sink(.17f).Chest(4).Head(3).Arms(Out, Out),
                high = Stand.Sink(-.11f).Chest(-2).Head(-4);
            // Low and high are .4 apart. From high at 3 the way leads through Stand at the seam,
            // 3.2, to low at .2 of the next round, which is .4 again, so the beat holds. Stand is
            // passed in mid-fall here, not rested at, and its key alone has a flow of 1.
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
            // Both feet roll .10 ahead or behind while the hips stay in place, and the tilts of
            // hips, chest and head change sign between the two poses to balance that.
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
        // From 2.3 on the hips stay bent by 8 and swing 12 to either side every .15, while the
        // chest turns 10 against them, so that the wag stays low in the body.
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
            // Hips .26 to the left, so that the right foot is free to step.
            var left = Stand.Sink(0, .26f).Hip(0, 0, -6).Chest(0, 0, 9).Head(0, 0, 6).Arms(Out, Wide);
            // At .9 the right foot steps out to .16 with the hips over the left one; at 2 the left
            // foot follows to -.06 with the hips over the right one. The hips then return to the
            // left, and at 3.1 the right foot is back at .03.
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
            // Mirror makes the look to the right from the one to the left, with the other hand on
            // the hip, so only one side has to be kept up. The slight sinking in between keeps the
            // held looks from freezing.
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
            // Each breath lifts the hips from -.26 to -.18 and straightens the chest from 20 to
            // 11.
            yield return Round("broken_idle", 1.5f, Key(0, Tired), Key(.75f, pant));
            // The end of fall_asleep and the start of both asleep and wake; change it only for all
            // three.
            var nod = Sit.Chest(10, 0, 5).Head(20, 0, 10);
            // Starts from Tired, as broken_idle does. The hips go from -.26 to -.48, drop to -1.14
            // and settle at -1.17, and the arms reach for the ground at the drop.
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
            // Eight keys at even steps of .1, the seam at .8 included, so the tremble has no
            // hitch. Odd keys shake chest and head against each other, first to one side and then
            // to the other; even keys move only the height.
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
            // The jump spans the two keys of Cheer at .38 and .72, with Air at .55 right in the
            // middle. If these keys are moved, Jumps has to move with them.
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

    static IEnumerable<Act> Doors
    {
        get
        {
            // two steps and a half through a door that is ahead, and out of one that is behind
            Foot Step(float z, float heel = 0) => Flat with { Z = z, Heel = heel };
            // The right arm is raised in greeting, and the key after it adds 8 to the head, from
            // -6 to 2, which makes a nod.
            var hello = Stand.Chest(0, -4, 4).Head(-6, 0, 4).Arms(Loose, new(new(1, .25f, .20f), new(.40f, 1, .20f)));
            // Hips and feet get places counted from the start of the clip, not from the key
            // before. The hips belong halfway between the feet: (.60 + 1.20) / 2 = .90. A positive
            // turn goes with the left foot ahead, and puts the left arm behind and the right one
            // ahead, as in walking.
            Pose Go(float at, float left, float right, float turn) =>
                Stand
                    .Sink(.07f, 0, at)
                    .Hip(4, -turn * .4f)
                    .Chest(2, turn)
                    .Head(-3, -turn * .5f)
                    .Arms(turn > 0 ? Behind : Ahead, turn > 0 ? Ahead : Behind)
                    .Feet(Step(left), Step(right));
            // Each foot keeps its place for two keys while the other passes it by 1.2, so the
            // standing foot does not slide. The clip ends 2.4 ahead of where it began.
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
            // The way in, shifted back by 2.4, so that the robot comes to stand at 0 by 1.25 and
            // has the rest of the time to cheer.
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
}
