/*
 * Works out where a spinning top, a bouquet and a ring of petals are, from the name of an act and
 * the seconds since it began. TopAt, BouquetAt and PetalAt keep no state, so moments can be asked
 * for in any order. For an act that isn't theirs they answer with Gone, whose size is 0, and Knows
 * tells known acts from unknown ones by that. Ease and Pop shape the courses in time, and Find
 * gives the camera the same fixed places around which the things move.
 */
namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>How the things of a cut-scene move: each act is a course in time, in metres and degrees of the scene, where people look to +z.</summary>
static class CutSceneThings
{
    /// <summary>
    /// Turn is in degrees, and a Size of 0 means that nothing is to be seen. The default of 1 holds
    /// only where the constructor is called; `default(Pose)` has size 0.
    /// </summary>
    public readonly record struct Pose(Vector3 Place, Vector3 Turn = default, float Size = 1);

    /// <summary>
    /// PetalAt spreads this many evenly round the ring, 45 degrees apart. Petals count from 0, and
    /// petal 0 is the one that ends over the robot's hands.
    /// </summary>
    public const int PetalCount = 8;

    /// <summary>Seconds until nothing is left of the bouquet.</summary>
    public const float VanishTime = 1;

    /// <summary>What an act sounds like, so many seconds after it has begun.</summary>
    public static readonly Dictionary<string, (float After, SoundId.SE Sound)> Sounds = new()
    {
        ["bouquet flies"] = (0, SoundId.SE.GiftThrowFly),
        ["bouquet vanishes"] = (.8f, SoundId.SE.MapEnemyDisappear),
        ["top falls"] = (Fall, SoundId.SE.MapShootingBulletGroundHit),
        ["top opens"] = (1.8f, SoundId.SE.MapEnemyDeath_Soul),
        ["petal lands"] = (1.7f, SoundId.SE.GetJem),
        ["petals join"] = (0, SoundId.SE.MapRestoreAle),
        ["bouquet whole"] = (0, SoundId.SE.MapQuestClearItemGet),
        ["post office lights up"] = (0, SoundId.SE.MapStationOpen),
    };

    /// <summary>
    /// Fall is both the time of the top's first touch of the ground and the delay of its sound, so
    /// the two stay together. Death is when the opened top disappears, and HeldSize is the size to
    /// which petal 0 grows on its way to the hands.
    /// </summary>
    const float Fall = .55f,
        Death = 2.5f,
        HeldSize = 2.4f;

    /// <summary>Where a top spins, where gifts become whole, and what the robot holds up.</summary>
    static readonly Vector3 Top = new(.62f, .5f, .35f),
        Middle = new(0, 1.62f, .3f),
        Hands = new(-.32f, 1.42f, .12f),
        Audience = new(1.6f, 1.2f, 5),
        Stage = new(0, 1.5f, .75f);
    /// <summary>
    /// Has to stay below Middle: static fields are set in the order of the text, and further up it
    /// would read a zero vector.
    /// </summary>
    static readonly Pose Gone = new(Middle, default, 0);

    /// <summary>Whether something is seen or heard in this act.</summary>
    public static bool Knows(string act)
    {
        // Not 0, since some acts begin at size 0: "petals gather" has size 0 at the start and .2
        // at this moment. An act that shows its things only later is known by its sound alone.
        const float begun = .1f;
        return Sounds.ContainsKey(act)
            || TopAt(act, begun).Size > 0
            || BouquetAt(act, begun).Size > 0
            || PetalAt(0, act, begun).Size > 0;
    }

    /// <summary>
    /// Each course is added to the resting place Top. In "top stops" the turn nears 500 degrees
    /// ever more slowly: about 399 after one second, while the wobble fades with it.
    /// </summary>
    public static Pose TopAt(string act, float time) =>
        act switch
        {
            "top falls" => new(
                Top + new Vector3(0, Bounce(time), 0),
                new(0, 700 * time, 14 * MathF.Sin(time * 9) * MathF.Exp(-time))
            ),
            "top spins" => new(
                Top + new Vector3(.1f * MathF.Sin(time * 2.2f), 0, .07f * MathF.Cos(time * 2.2f)),
                new(5 * MathF.Sin(time * 7), 900 * time, 5 * MathF.Cos(time * 7))
            ),
            "top turns" => new(Top, new(3 * MathF.Sin(time * 5), 500 * time, 3 * MathF.Cos(time * 5))),
            "top stops" => new(
                Top,
                new(0, 500 * (1 - MathF.Exp(-1.6f * time)), 7 * MathF.Sin(5 * time) * MathF.Exp(-time))
            ),
            "top opens" => new(Top, default, time < Death ? 1 : 0),
            _ => Gone,
        };

    static float Bounce(float time)
    {
        // Falls from 4 metres, faster and faster: 3 metres are left at .275 s and none at .55 s.
        if (time < Fall)
            return 4 * (1 - time / Fall * (time / Fall));
        // The sine's absolute value touches the ground every .52 s, and the exponential lowers
        // each hop: .26 s after the first touch the top is about .2 metres up. It begins at 0,
        // where the fall ends, so nothing jumps.
        var hop = time - Fall;
        return .5f * MathF.Abs(MathF.Sin(hop * 6)) * MathF.Exp(-3.4f * hop);
    }

    /// <summary>
    /// "bouquet flies" reaches Stage after 1.7 s at 180 degrees, just where "bouquet vanishes"
    /// takes over. There it throbs for .8 s and then loses 4 of its size per second: .6 is left at
    /// .9 s, and Max keeps it from going below 0.
    /// </summary>
    public static Pose BouquetAt(string act, float time) =>
        act switch
        {
            "bouquet flies" => new(
                Vector3.Lerp(Audience, Stage, Ease(time / 1.7f))
                    + new Vector3(0, 1.3f * MathF.Sin(MathF.PI * Ease(time / 1.7f)), 0),
                new(0, 180 + 300 * (1 - Ease(time / 1.7f)), 20 * MathF.Sin(time * 3))
            ),
            "bouquet vanishes" => new(
                Stage,
                new(0, 180 + 500 * time * time, 0),
                time < .8f ? 1 + .12f * MathF.Sin(time * 8) : MathF.Max(0, 1 - (time - .8f) * 4)
            ),
            "bouquet whole" => new(Middle, new(0, 360 * (1 - Ease(time)), 0), Pop(time)),
            "tag turns" => new(
                Middle + new Vector3(0, .03f * MathF.Sin(time * 2), 0),
                new(0, 16 * MathF.Sin(time * 1.4f), 0)
            ),
            "tag swings" => new(Middle, new(0, 8 * MathF.Sin(time * 2), 4 * MathF.Sin(time * 3))),
            _ => Gone,
        };

    public static Pose PetalAt(int petal, string act, float time)
    {
        // The angle is in radians: petal 2 of 8 stands at a quarter of the circle. The height is
        // fixed for each petal, up to .16 metres above or below the ring, so that they don't lie
        // in one plane.
        var (angle, height) = (petal * MathF.Tau / PetalCount, .16f * MathF.Sin(petal * 2.4f));
        // An ellipse, .7 as deep as it is wide, on which each petal also bobs in its own phase.
        // `turned` is in radians and moves the whole ring on.
        Vector3 Ring(Vector3 centre, float radius, float turned) =>
            centre
            + new Vector3(
                MathF.Cos(angle + turned) * radius,
                height + .05f * MathF.Sin(time * 3 + petal),
                MathF.Sin(angle + turned) * radius * .7f
            );
        Vector3 turn = new(30 * petal + 70 * time, 50 * petal + 40 * time, 20 * MathF.Sin(time * 2 + petal));
        // Reaches 1 after two seconds and stays there.
        var share = Ease(time / 2);
        // The numbers of one act go on from those of the last if it had its full time: "petals
        // gather" ends at radius .8 and turn 1, where "petals circle" begins. That one needs 2 s
        // to reach .6 and 4 for "petals join", "petals rise" 2 s, and "petal lands" 5 s to reach
        // 1.2 and 4.6 for "petals fly off". Change them in pairs.
        return act switch
        {
            "bouquet vanishes" when time > .7f && time < 3.5f => new(
                Ring(Stage + new Vector3(0, (time - .7f) * .9f, 0), .15f + (time - .7f) * .8f, time * .6f),
                turn,
                MathF.Min(1, (3.5f - time) * .8f)
            ),
            "petals gather" => new(
                Ring(Middle + new Vector3(0, 1.2f * (1 - share), 0), 2.6f - 1.8f * share, share),
                turn,
                MathF.Min(1, time * 2)
            ),
            "petals circle" => new(Ring(Middle, .8f - .2f * share, 1 + time * 1.5f), turn),
            "petals join" => new(Ring(Middle, .6f * (1 - share), 4 + time * 2.5f), turn, 1 - Ease((time - 1.4f) / .6f)),
            "petals rise" => new(
                Ring(Vector3.Lerp(Top, Top + new Vector3(-.3f, 1.1f, 0), share), .1f + .6f * share, time * .8f),
                turn,
                MathF.Min(1, time * 2)
            ),
            "petal lands" when petal == 0 => new(
                Vector3.Lerp(Ring(Top + new Vector3(-.3f, 1.1f, 0), .7f, 1.6f), Hands, Ease(time / 1.8f)),
                Vector3.Lerp(turn, Held(0).Turn, Ease(time / 1.8f)),
                1 + (HeldSize - 1) * Ease(time / 1.8f)
            ),
            "petal lands" => new(
                Ring(Top + new Vector3(-.3f, 1.1f + .12f * time, 0), .7f + .1f * time, 1.6f + time * .6f),
                turn
            ),
            "petals fly off" when petal == 0 => Held(time),
            "petals fly off" => new(
                Ring(Top + new Vector3(-.3f, 1.7f + 1.1f * time, -time), 1.2f + time, 4.6f + time * .5f),
                turn,
                MathF.Max(0, 1 - time / 4)
            ),
            "post office lights up" when petal == 0 => Held(time),
            _ => Gone,
        };
    }

    /// <summary>The petal over the robot's hands, upright and a little askew.</summary>
    static Pose Held(float time) => new(Hands, new(6 * MathF.Sin(time * 1.7f), 12 * MathF.Sin(time), -18), HeldSize);

    /// <summary>What a shot that is named after a thing looks at.</summary>
    public static Vector3? Find(string thing) =>
        thing switch
        {
            "top" => Top,
            "petal" => Hands,
            "petals" or "bouquet" => Middle,
            _ => null,
        };

    /// <summary>
    /// Starts and stops gently, without a jerk at either end: a share of .25 gives .156, and .5
    /// gives .5.
    /// </summary>
    static float Ease(float share)
    {
        // Callers pass time divided by duration, which may be below 0 or above 1. The clamp holds
        // things at their start or goal, as in "petals join", where the size stays 1 until 1.4 s.
        var t = Math.Clamp(share, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>
    /// Swells to 1.25 in .35 s, then swings around 1 and settles: about .93 at .61 s. Both halves
    /// give 1.25 where they meet.
    /// </summary>
    static float Pop(float time) =>
        time < .35f
            ? 1.25f * Ease(time / .35f)
            : 1 + .25f * MathF.Exp(-5 * (time - .35f)) * MathF.Cos(12 * (time - .35f));
}
