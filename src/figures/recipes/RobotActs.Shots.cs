/*
 * Yields the gun clips that All takes in; they meet at Aim, where arm_out ends, arm_aim starts,
 * arm_shot starts and ends and arm_in starts, so that one can follow another without a jump.
 */
namespace Figures;

static partial class RobotActs
{
    static IEnumerable<Act> Shots
    {
        get
        {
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
            // The recoil takes the hips .16 back and down to -.19.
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
            // The barrel stays at 1 up to .4, swells to 1.15 and is 0 by .6, before the arm is
            // back in Stand at .7.
            yield return Once("arm_in", .7f, Key(0, Aim), Key(.4f, Aim.Sink(.03f)), Key(.7f, Stand)) with
            {
                Barrel = [(0, 1), (.4f, 1), (.45f, 1.15f), (.6f, 0)],
            };
        }
    }
}
