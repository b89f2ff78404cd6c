/*
 * Lists the robot's clips for finding, carrying, opening and rejoicing. An Act is a name, a length
 * in seconds and poses set at times within it, most of them varied from shared ones such as Stand,
 * Crouch and Cheer. Clips made with Once have a key at their very end; those made with Round stop
 * short of it, since they run on into their first key. Jumps and twirls are given beside the keys
 * with times of their own, so a change to the keys has to be carried over to them by hand.
 */
namespace Figures;

static partial class RobotActs
{
    static IEnumerable<Act> Finds
    {
        get
        {
            var stoop = Crouch.Hip(6).Chest(8).Head(22).Arms(Low, Low);
            // The jump runs between the two keys at .68 and .92, and the deep Cheer at 1.02 takes
            // up the landing. It ends in plain Cheer, the pose "item_hold" begins with, so that
            // one can follow without a jolt.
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
            // Sways to one side and the other, with the upright pose between them; the sides
            // differ only in sign, so the sway stays even.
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
            // The same plan as "item_hold", but slower and with a slight lean back of the chest at
            // both ends of the sway.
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
            // Both arms take the same numbers and the chest goes back by 8: this is the end of the
            // heave, held from .95 to 1.15 in the clip below.
            var lift = Stand
                .Chest(-8)
                .Head(-2)
                .Arms(new(new(.40f, .35f, 1), new(.20f, .75f, .8f)), new(new(.40f, .35f, 1), new(.20f, .75f, .8f)))
                .Feet(Apart, Apart);
            var peer = Crouch.Hip(14).Chest(14).Head(16).Arms(Behind, Behind).Feet(Apart, Apart);
            // The looks to either side, 14 and -14, come while it still bends over. The jump then
            // leaves at 2.12 and lands at 2.44, with Air exactly between them at 2.28 and Landed
            // .11 s after the ground is reached.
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

            // Air stands in the middle of both jumps: .5 between .33 and .67, 1.14 between .93 and
            // 1.35. The twirl, .95 to 1.33, begins and ends .02 s inside the second jump, so the
            // feet do not turn on the ground.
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
            // The dip at .3 makes the rise into the salute readable. The salute is held from .55
            // to 1.3 by two equal keys, and only the head moves for the nod at 1.5.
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

            // Hands and feet are the same on both sides, so mirroring this stance changes nothing
            // in it. The pair below relies on that.
            var no = Stand.Sink(.06f).Hip(-4).Chest(-4).Arms(OnHip, OnHip).Feet(Apart, Apart);
            // The chest turns against the head, -10 to 38. Taking the other side by Mirror keeps
            // the two shakes equal when these numbers change.
            Pose yon = no.Head(0, 38, 4).Chest(0, -10, 4),
                hither = yon.Mirror();
            // The head swings over every .25 s from .5 to 1.25, twice to either side, before the
            // nod at 1.5 sets the refusal.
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
        }
    }
}
