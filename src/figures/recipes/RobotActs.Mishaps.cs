/*
 * Lists the clips for trouble: deep water, steep slopes, falling, being hurt and a broken leg. The
 * loops get their second half largely by mirroring the first, which swaps left and right; where
 * the feet must not swap, they are set again after Mirror. Several clips follow on from each other
 * by a shared pose, "fall" into "land" by drop and "leg_break" into "broken" by sad, so those
 * poses have to stay the same on both sides.
 */
namespace Figures;

static partial class RobotActs
{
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
            // The keys at .5 and .75 are the first two with left and right exchanged. The arms
            // given after Mirror are swapped by hand, since Arms sets them anew.
            yield return Round(
                "sink",
                1,
                Key(0, drown),
                Key(.25f, drown.Sink(.20f).Arms(Wide, High).Chest(0, 0, -9)),
                Key(.5f, drown.Mirror()),
                Key(.75f, drown.Mirror().Sink(.20f).Arms(High, Wide).Chest(0, 0, 9))
            );
            // The two feet differ only in height, 1.25 and .85; trading them makes the leg beat of
            // the swim.
            Foot kick = new(.04f, -1.35f, 1.25f, 0, 62),
                trail = kick with { Height = .85f };
            // Named in the order in which one arm goes through them: ahead, down through the
            // water, back along the body, and over. The left arm starts at reach and the right at
            // past, half a round later.
            Arm reach = new(new(.30f, .95f, .55f), new(.10f, 1, .30f)),
                press = new(new(.75f, .10f, 1), new(.35f, -.25f, 1)),
                past = new(new(.65f, -.85f, .30f), new(.45f, -1, .20f)),
                over = new(new(1, .20f, -.55f), new(.70f, .55f, -.35f));
            // The hip tips the body forward by 52 degrees, and the head goes back by 44 to keep
            // looking ahead.
            var swim = Stand.Sink(-.42f).Hip(52).Chest(6, 0, 10).Head(-44, 0, -4).Arms(reach, past).Feet(kick, trail);
            // Mirror at .6 would exchange the feet as well and repeat the step of .3, so they are
            // set back to kick and trail. The legs thus change over at each key and beat twice in
            // one round of the arms.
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
            // The same hip swing follows the totter to either side, with the arms exchanged in the
            // mirrored half, so the struggle has no favoured side.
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
            // The hands and the lean change sides at .25, but the feet are copied back from cling.
            // Without that they would trade places twice in each half second instead of dragging
            // along behind.
            yield return Round(
                "slide",
                .5f,
                Key(0, cling),
                Key(.12f, cling.Sink(.03f).Chest(0, 5)),
                Key(.25f, cling.Mirror() with { LeftFoot = cling.LeftFoot, RightFoot = cling.RightFoot }),
                Key(.37f, cling.Sink(.03f).Chest(0, -5))
            );

            // Takes the treading feet of "sink" but holds them lower, at .35 and .30 instead of
            // .55 and .45, and lifts the body by .25.
            var drop = Stand
                .Sink(-.25f)
                .Chest(6)
                .Head(14)
                .Arms(High, Wide)
                .Feet(front with { Height = .35f }, rear with { Height = .30f });
            yield return Round("fall", .5f, Key(0, drop), Key(.25f, drop.Mirror()));
            // Starts from drop, so it can follow "fall" directly, and reaches the deepest crouch
            // within .1 s to give the landing its weight. The slight stretch at .6 goes past Stand
            // before it settles.
            yield return Once(
                "land",
                .8f,
                Key(0, drop),
                Key(.1f, Crouch.Sink(.08f).Arms(Wide, Wide)),
                Key(.3f, Crouch.Sink(.04f)),
                Key(.6f, Stand.Sink(-.02f).Arms(Out, Out)),
                Key(.8f, Stand)
            );
            // The blow lands within .08 s and throws the body back by .12; the remaining .8 s are
            // for the recovery, with a look to one side and then the other.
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
            // The end of "leg_break" and the beginning of "broken", shared so that the loop takes
            // over without a jump.
            var sad = Sit.Chest(12, -8).Head(12, -16, -4).Arms(Lap, Low);
            // From .45 to .95 the left foot is set Flat and only the right is lame. The fall ends
            // sitting at 1.2; the small lift of .07 at 1.32 is the bounce before it sits for good
            // at 1.45.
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
            // The right hand goes from Low to Lap at .5 and 1.1, patting the leg twice. The last
            // key at 3.5 is sad, like the first, so the robot rests for half a second before the
            // loop starts again.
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
}
