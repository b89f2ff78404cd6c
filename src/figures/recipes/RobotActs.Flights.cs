/*
 * Lists the clips in which the robot leaves the ground or comes back to it: the jetpack's start,
 * flight and landing, and the entrance and exit with a twirl. The jetpack clips carry their height
 * in the keys through Moved, while the entrance and exit use a jump of which only one half falls
 * inside the clip. The constant sky and the poses fly and curl are shared, so that the end of one
 * clip fits the start of another.
 */
namespace Figures;

static partial class RobotActs
{
    static IEnumerable<Act> Flights
    {
        get
        {
            // The height at which "jetpack" ends and "jetpack_landing" begins; as one constant it
            // keeps both at the same level.
            const float sky = 30;
            Foot dangle = new(.04f, -.22f, .16f, 4, 40),
                tuck = new(.05f, .05f, .40f, 8, 25);
            // The second foot is set further back and higher than the first, so the legs do not
            // hang as a stiff pair.
            var fly = Stand
                .Hip(12)
                .Chest(4)
                .Head(-16)
                .Arms(Behind, Behind)
                .Feet(dangle, dangle with { Z = -.34f, Height = .22f });
            var hover = Stand.Hip(-4).Head(12).Arms(Out, Out).Feet(dangle with { Z = 0 }, dangle with { Z = -.1f });
            var shake = Crouch.Sink(.06f).Arms(Fist, Fist);
            // The chest shakes by 4 degrees to alternate sides every .1 s before the start. Then
            // the climb gathers speed: 1.6 at 1.1 s, 9 at 1.5 s and 30 at 2.2 s, which is about 18
            // and then 30 units a second.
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
            // These keys hold no Moved, so the loop itself does not contain the height gained in
            // "jetpack". The negative Sink lifts the body by .25 as it leans to either side.
            yield return Round(
                "fly",
                1.6f,
                Key(0, fly),
                Key(.4f, fly.Sink(-.25f).Chest(0, 0, 8).Hip(0, 0, 5)),
                Key(.8f, fly),
                Key(1.2f, fly.Sink(-.25f).Chest(0, 0, -8).Hip(0, 0, -5))
            );
            // The fall slows in steps: from 30 to 3.2 in .9 s, to 1.2 in the next .4 s, and to .35
            // in another .35 s. The Crouch at 1.85 has no height left and takes up the touchdown.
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
            // The jump begins at -.52, before the clip, so at 0 it is already at its top, .85, and
            // only the way down is seen. The twirl ends at .48, just before the feet touch at .52.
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
            // Differs from bye almost only in the right hand, which goes out from .25 to .95;
            // going back and forth between the two makes the wave.
            var far = bye.Arms(Loose, new(new(1, .30f, .20f), new(.95f, 1, .15f)));
            // The counterpart of "appearance": the jump would last until 2.95, but its middle is
            // at 2.3, where the clip ends, so the robot is at its highest, curled up, when it
            // vanishes.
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
}
