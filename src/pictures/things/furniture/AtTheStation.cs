/*
 * Assembles railway, road and post articles as arrays of coloured parts, chosen by number. Of is
 * the single entry point: its switch runs just the matching arm, where single parts and spread
 * runs from Row, Many, Round, Wheel or SelectMany end up in one flat array. Repeated parts get
 * their place in one of two ways: Row and Many callbacks compute it from the index, while the
 * Round and Wheel callbacks ignore the index and return the same part each time, leaving the
 * spacing to the helper. One arm also takes a whole ready-made model, Train, and shrinks and moves
 * it as a group.
 */
using static Pictures.Kit;
using static Pictures.Things.Furniture;
using static Pictures.Things.Pieces;

namespace Pictures.Things;

/// <summary>For friends of trains and letters. `c` is the colour of the article.</summary>
static class AtTheStation
{
    /// <summary>
    /// Gives null for a number without an arm; only 7, 53, 85, 86 and 89 use `c`. Several arms lay
    /// out a grid from one index, relying on integer division: in 89, i / 2 * .72f - .72f gives
    /// -.72, 0 and .72 while i % 2 * .86f - .43f gives -.43 or .43, so six discs form three pairs.
    /// Writing i / 2f would break the pairs. In 55 each bar is turned both ways to make the cross,
    /// which needs Turn and At to leave the source part unchanged. In 88 the marks are built around
    /// the origin, then At lifts the whole Wheel to 2.45, the height of the Disc.
    /// </summary>
    public static Part[]? Of(int number, uint c) =>
        number switch
        {
            7 =>
            [
                .. Row(3, i => Box(c, 1, .05f, .1f, 0, -.15f, -.2f + .23f * i)),
                .. Row(3, i => Box(c, 1, .08f, .04f, 0, .15f + .22f * i, -.35f)),
                .. Row(2, i => Box(Ink, .05f, .35f, .3f, i * 1.6f - .8f, -.5f)),
                .. Row(2, i => Box(Ink, .05f, .4f, .05f, i * 1.6f - .8f, .25f, -.4f)),
            ],
            26 =>
            [
                Box(Ink, .27f, .62f, .2f, 0, .45f),
                .. Row(3, i => Ball(new[] { Red, Yellow, Green }[i], .17f, 0, .85f - .4f * i, .14f).Glowing(.6f)),
                Rod(Grey, .07f, 0, -.95f, 0, 0, -.1f, 0),
                Can(Grey, .3f, .06f, 0, -1),
            ],
            52 =>
            [
                Can(Red, .42f, .6f, 0, .2f),
                Egg(Red, .45f, .2f, .45f, 0, .8f),
                Box(Ink, .25f, .04f, .05f, 0, .5f, .42f),
                Box(White, .16f, .16f, .03f, 0, .1f, .42f),
                Can(Red, .25f, .25f, 0, -.6f),
                Can(Ink, .4f, .08f, 0, -.9f),
                Hoop(0xC23A30, .44f, .04f, 0, .73f),
            ],
            53 =>
            [
                .. Row(2, i => Box(c, .42f, 1, .35f, i * .88f - .44f)),
                .. Row(6, i => Box(Ink, .2f, .02f, .02f, i % 2 * .88f - .44f, .7f - i / 2 * .09f, .35f, .01f)),
                .. Row(2, i => Ball(Gold, .06f, i * .88f - .2f, 0, .36f)),
                Star(Yellow, .14f, .02f, -.5f, .25f, .36f),
                Box(White, .16f, .1f, .02f, .4f, .25f, .35f),
            ],
            54 =>
            [
                Box(White, 1, .42f, .07f, 0, .35f),
                Box(Leaf, 1, .1f, .08f, 0, .15f),
                .. Row(4, i => Box(Ink, .1f, .1f, .08f, -.45f + .3f * i, .52f)),
                Box(Orange, .1f, .1f, .09f, 0, .15f),
                Rod(Grey, .06f, -.75f, -.95f, 0, -.75f, .7f, 0),
                Rod(Grey, .06f, .75f, -.95f, 0, .75f, .7f, 0),
            ],
            55 =>
            [
                Rod(Grey, .06f, -.6f, -.9f, 0, -.6f, .9f, 0),
                .. new[]
                {
                    Box(Yellow, .5f, .08f, .04f),
                    Box(Ink, .12f, .085f, .045f),
                    Box(Ink, .1f, .085f, .045f, .36f),
                    Box(Ink, .1f, .085f, .045f, -.36f),
                }.SelectMany(part =>
                    new[] { part.Turn(z: 40).At(-.6f, .75f, .08f), part.Turn(z: -40).At(-.6f, .75f, .12f) }
                ),
                Ball(Red, .12f, -.82f, .3f, .1f).Glowing(),
                Ball(Red, .12f, -.38f, .3f, .1f).Glowing(),
                Rod(Yellow, .06f, -.6f, -.3f, .1f, 1, -.3f, .1f),
                .. Row(4, i => Box(Ink, .1f, .065f, .065f, -.3f + .35f * i, -.3f, .1f)),
            ],
            56 =>
            [
                Hoop(Grey, .85f, .035f, 0, -.3f),
                Hoop(Grey, .62f, .035f, 0, -.3f),
                .. Round(14, _ => Box(Wood, .06f, .03f, .18f, 0, -.36f, .73f)),
                .. Train().Sized(.35f).At(0, -.05f, .75f),
                Cone(Leaf, .22f, .03f, .28f, 0, -.1f),
            ],
            70 =>
            [
                Box(0x8E8BA5, 1.2f, .01f, .8f),
                Box(White, 1.18f, .013f, .03f, 0, 0, .66f, .002f),
                Box(White, 1.18f, .013f, .03f, 0, 0, -.66f, .002f),
                .. Row(5, i => Box(Yellow, .12f, .013f, .045f, -.92f + .46f * i, 0, 0, .002f)),
            ],
            84 =>
            [
                .. Many(2, i =>
                    new[]
                    {
                        Box(White, .2f, .5f, .9f, i * 1.5f - .75f, .5f, 0, .1f),
                        Box(Green, .205f, .08f, .91f, i * 1.5f - .75f, .75f),
                        Box(Ink, .13f, .03f, .25f, i * 1.5f - .75f, 1, .5f),
                        Box(Orange, .27f, .2f, .05f, i * .84f - .42f, .6f, .1f),
                    }
                ),
            ],
            85 =>
            [
                Box(c, 1, .14f, .36f, 0, .4f, .04f, .12f),
                Box(c, 1, .3f, .1f, 0, .78f, -.3f, .09f),
                Box(Wood, 1, .13f, .3f, 0, .14f),
                .. Many(2, i =>
                    new[]
                    {
                        Line(
                            Grey,
                            .035f,
                            (i * 2.12f - 1.06f, .05f, .3f),
                            (i * 2.12f - 1.06f, 1.5f, .3f),
                            (i * 2.12f - 1.06f, 1.62f, .2f),
                            (i * 2.12f - 1.06f, 1.62f, -.3f)
                        ),
                    }
                ),
                Rod(Grey, .035f, -1.06f, 1.62f, .2f, 1.06f, 1.62f, .2f),
                .. Many(4, i =>
                    new[]
                    {
                        Rod(White, .015f, -.66f + .44f * i, 1.6f, .2f, -.66f + .44f * i, 1.42f, .2f),
                        Ring(Yellow, .08f, .022f, -.66f + .44f * i, 1.33f, .2f),
                    }
                ),
            ],
            86 =>
            [
                Box(c, 1, .32f, .48f, 0, .32f, 0, .1f),
                .. Row(2, i => Box(Straw, .07f, .33f, .49f, i * 1.1f - .55f, .32f)),
                Box(Straw, .9f, .22f, .46f, 0, .86f, 0, .07f),
                .. Row(2, i => Box(Dark, .06f, .225f, .465f, i * 1.1f - .55f, .86f)),
                Line(Dark, .04f, (-.2f, .36f, .46f), (-.17f, .42f, .5f), (.17f, .42f, .5f), (.2f, .36f, .46f)),
                Star(Yellow, .13f, .02f, .78f, .3f, .49f),
            ],
            87 =>
            [
                Box(Ink, 1, .75f, .06f),
                Box(Green, 1, .13f, .07f, 0, .6f),
                Box(White, .3f, .05f, .075f, -.5f, .6f),
                .. Many(4, i =>
                    new[]
                    {
                        Box(Yellow, .12f, .045f, .07f, -.75f, .3f - .27f * i, 0, .01f),
                        Box(White, .3f, .045f, .07f, -.22f, .3f - .27f * i, 0, .01f),
                        Box(i == 1 ? Orange : Sky, .2f, .045f, .07f, .6f, .3f - .27f * i, 0, .01f),
                    }
                ),
            ],
            88 =>
            [
                Can(Ink, .42f, .07f, 0, .07f),
                Rod(Ink, .07f, 0, .1f, 0, 0, 2, 0),
                Disc(White, .55f, .13f, 0, 2.45f),
                Ring(Ink, .55f, .08f, 0, 2.45f, .06f),
                .. Wheel(12, _ => Box(Ink, .02f, .045f, .01f, 0, .4f, .135f, .005f)).At(0, 2.45f),
                Rod(Ink, .03f, 0, 2.45f, .16f, 0, 2.78f, .16f),
                Rod(Red, .03f, 0, 2.45f, .17f, .2f, 2.35f, .17f),
                Ball(Gold, .1f, 0, 3.1f),
            ],
            89 =>
            [
                Box(c, 1, .27f, .5f, 0, .45f, 0, .1f),
                Box(White, 1.005f, .055f, .505f, 0, .5f),
                Box(White, .86f, .1f, .42f, -.08f, .74f, 0, .09f),
                Box(Pale(c), .56f, .11f, .44f, .17f, .76f, 0, .1f),
                Box(White, .17f, .08f, .28f, -.72f, .88f, 0, .07f),
                Box(c, .14f, .5f, .5f, 1, .68f, 0, .12f),
                Box(Sky, .03f, .17f, .36f, 1.13f, .9f).Shiny(),
                .. Row(2, i => Ball(Yellow, .08f, 1.14f, .42f, i * .6f - .3f).Glowing()),
                .. Row(6, i => Disc(Ink, .17f, .05f, i / 2 * .72f - .72f, .17f, i % 2 * .86f - .43f)),
            ],
            _ => null,
        };
}
