using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>The town's board without its posts. Its only paper tells of steps that end before a bell.</summary>
static class NoticeBoard
{
    public static Part[] Make()
    {
        Part[] foot = [Egg(Blue, .045f, .07f, .012f), Egg(Blue, .03f, .03f, .012f, 0, -.11f)];
        Part[] paper =
        [
            Box(White, .62f, .46f, .012f, round: .01f),
            .. Many(5, i => foot.Turn(z: -80).At(i * .16f - .46f, i % 2 * .17f - .13f, .02f)),
            Cone(Gold, .17f, .08f, .2f, .4f, -.04f, .03f).Shiny(),
            Ball(Red, .06f, 0, .4f, .04f).Shiny(),
        ];
        return
        [
            Box(Wood, 1.5f, .85f, .06f),
            Box(Straw, 1.36f, .71f, .07f),
            Box(Red, 1.75f, .06f, .3f, 0, 1.08f, .2f).Turn(x: 8),
            .. paper.Sized(1.25f).Turn(z: -3).At(.1f, 0, .09f),
        ];
    }
}
