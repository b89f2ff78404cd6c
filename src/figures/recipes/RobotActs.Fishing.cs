/*
 * Lists the fishing clips, from the rod on the shoulder through cast, wait and bite to the catch,
 * the torn line or giving up. Body and rod are animated apart: the keys pose the robot, while Held
 * gives the rod's direction at times of its own. The clips join by shared poses: shoulder with
 * RodBack, Fish with Rod, and pull with RodUp. A change to one of these must reach both the clip
 * that ends in it and the one that starts from it, or the figure jumps between them.
 */
namespace Figures;

static partial class RobotActs
{
    static IEnumerable<Act> Fishing
    {
        get
        {
            // The right arm holds the rod over the shoulder. "fishing_throw" starts from this
            // pose, "fishing_fail" and "fishing_cancel" end in it, and "fishing_success" borrows
            // its right arm.
            var shoulder = Stand
                .Chest(-2, 0, 2)
                .Head(0, 0, 2)
                .Arms(Loose, new(new(.60f, -.85f, .30f), new(.10f, .75f, .80f)));
            // A single entry in Held keeps the rod in one direction for the whole loop; only the
            // body breathes.
            yield return Round(
                "not_fishing_idle",
                3.6f,
                Key(0, shoulder),
                Key(1.8f, shoulder.Sink(.03f, .02f).Chest(3).Head(-3, 5))
            ) with
            {
                Held = [(0, RodBack)],
            };
            // The weight goes back by .14 here and forward by .16 in the cast, so the body travels
            // .30 between the two, and the chest turns from -22 to 14.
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
            // The rod turns with the body at .45 and .62 but reaches RodLow at .85, .03 s after
            // the body has finished the cast at .82, and so whips after it. The end, Fish with
            // Rod, is the start of "fishing_idle".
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
            // The rod stays still while the robot breathes and looks about, so that a dip of the
            // rod is kept for the nibble.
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
            // The rod dips at .1 and .34, at the same times as the body. Rod is given at both .5
            // and .8 to hold it still for the rest of the loop, which makes a pause between the
            // pairs of tugs.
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
            // One foot is planted .42 ahead and the other stays under the body, so the robot
            // braces itself against the pull.
            Foot dig = new(.16f, .42f, 0, 10, -8),
                stem = new(.16f, .02f, 0, 22);
            // The body hangs back by .30, behind the feet. Loop, catch and torn line all begin
            // here, so either ending can follow when the loop comes round.
            var pull = Fish.Sink(.20f, 0, -.30f)
                .Hip(-14, 6)
                .Chest(-12, 0, 5)
                .Head(14, 0, 5)
                .Arms(new(new(.30f, -.45f, 1), new(-.45f, .30f, 1)), new(new(.40f, -.50f, .85f), new(-.25f, .50f, 1)))
                .Feet(dig, stem);
            // Body and rod swing to the same side, to .35 at .5 and back to -.35 at 1. Held closes
            // with RodUp at 1.2, equal to its first entry, so the rod does not snap when the loop
            // begins again.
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
            // The rod has fewer entries than the body has keys and is upright from 1 to 2, through
            // most of the rejoicing. The last pose is Stand with the shoulder's right arm and
            // RodBack, so the rod is already in place for "not_fishing_idle".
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
            // The left arm makes the same winding move at .25 and .55, with Fish between them,
            // while the right holds on. The rod waits until .6 and only then goes up and back over
            // the shoulder.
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
