namespace Figures;

/// <summary>
/// How performers stand in moves and gestures. In dances both feet have a place on the ground, apart from each other, and one at a time
/// leaves it: so moves follow one another without a shuffle. Named for the foot that carries the weight.
/// </summary>
static class Legs
{
    static readonly Foot ground = new(.20f, Out: 22),
        home = new(.03f, Out: 9);

    public static readonly Pose
        // for talk: the feet side by side, at ease on one leg, a foot ahead, deep in a bow
        Home =
            new()
            {
                Hips = new(0, -.006f, 0),
                LeftFoot = home,
                RightFoot = home,
                Bounce = 0,
            },
        Ease = Home.Shift(.05f, -.012f).Hip(0, 0, -3).Chest(0, 0, 5),
        Forward = (Home with { RightFoot = new(.06f, .30f, Out: 6) }).Shift(-.04f, -.05f, .14f),
        Bowed = Home.Shift(0, -.02f, -.10f).Hip(30, 0, 0).Chest(22, 0, 0).Head(6, 0, 0),
        // for dances
        Apart =
            new()
            {
                Hips = new(0, -.07f, 0),
                LeftFoot = ground,
                RightFoot = ground,
            },
        Deep = Apart.Shift(0, -.19f, -.03f).Hip(9, 0, 0).Chest(5, 0, 0).Head(-10, 0, 0),
        Left = (Apart with { RightFoot = ground with { Heel = 34, Out = 4 } })
            .Shift(.16f, 0)
            .Hip(0, -7, -6)
            .Chest(0, 4, 9)
            .Head(0, 2, -3),
        Lunge = (Apart with { LeftFoot = ground with { X = .52f, Out = 30 }, RightFoot = ground with { Out = 2 } })
            .Shift(.34f, -.13f)
            .Hip(3, 10, -3)
            .Chest(0, 2, 7),
        // the right knee turns in
        Knock = (Apart with { RightFoot = ground with { Heel = 48, Out = -34 } }).Shift(.07f, -.13f),
        // the right foot taps beside the left one or behind it, or crosses in front
        Tap = (Left with { RightFoot = new(-.20f, .06f, Out: 2, Heel: 38) }).Shift(.06f, .01f),
        TapBack = (Left with { RightFoot = new(-.14f, -.34f, Out: 10, Heel: 50) })
            .Shift(.03f, -.05f, .04f)
            .Hip(6, 15, 2),
        Cross = (Left with { RightFoot = new(-.36f, .32f, Out: -2, Heel: 20) }).Shift(.01f, -.03f, .02f).Hip(0, 21, 3),
        // the right leg in the air
        Knee = (Left with { RightFoot = new(-.02f, .24f, .46f, 4, 24) })
            .Shift(.04f, .04f)
            .Hip(-5, 15, 9)
            .Chest(4, -10, -11),
        Kick = (Left with { RightFoot = new(.02f, .64f, .38f, 4, 8) })
            .Shift(.04f, .04f, -.04f)
            .Hip(-9, 15, 6)
            .Chest(8, -10, -9),
        Flick = (Left with { RightFoot = new(.14f, -.32f, .40f, 10, 62) }).Shift(.04f, .03f, .02f).Hip(5, 1, 3),
        // both in the air
        Air =
            new()
            {
                Hips = new(0, .34f, 0),
                HipTurn = new(3, 0, 0),
                LeftFoot = new(.12f, -.24f, .62f, 10, 60),
                RightFoot = new(.10f, -.10f, .46f, 10, 50),
                Bounce = 0,
            },
        Star =
            new()
            {
                Hips = new(0, .36f, 0),
                LeftFoot = new(.50f, 0, .40f, 24, 40),
                RightFoot = new(.50f, 0, .40f, 24, 40),
                Bounce = 0,
            },
        // on the right knee
        Kneeling =
            new()
            {
                Hips = new(-.02f, -.52f, -.12f),
                LeftFoot = new(.10f, .30f, Out: 10),
                RightFoot = new(.06f, -.50f, Out: 6, Heel: 66),
                Bounce = 0,
            };
}
