/*
 * Turns a catalogue number into the parts of a model for music, theatre or play, from instruments
 * and speakers to curtains and a robot-like figure. The switch runs only the matching recipe,
 * which spreads the groups from the repeat helpers and ready-made pieces such as Shelf, Tripod and
 * Legs into one flat array beside its single parts. Positions are plain numbers within the recipe,
 * so parts that touch are tied only by matching values, and moving one means moving its neighbours
 * by hand. No state is shared, and an unlisted number yields null, which leaves a caller free to
 * ask another table.
 */
using static Pictures.Kit;
using static Pictures.Things.Furniture;

namespace Pictures.Things;

/// <summary>For music and shows. `c` is the colour of the article.</summary>
static class OnStage
{
    /// <summary>
    /// Recipes 23, 27, 33, 34, 63, 73 and 94 ignore c. In 18 the colour index (i + row) % 4 stays
    /// inside the palette and shifts it on each shelf: row 2, i = 3 gives 5 % 4 = 1, Red, at x
    /// -.18, y .58. In 31 a White article gets a Cream panel so that it still shows. In 32 the sign
    /// flips with i % 2, so neighbouring cords slant opposite ways. In 93, i % 2 picks the side and
    /// the integer division i / 2 the level: knob 3 lands at x .7, y .6. In 94 hoops use .552
    /// against the ball's .55 to stay visible.
    /// </summary>
    public static Part[]? Of(int number, uint c) =>
        number switch
        {
            18 =>
            [
                .. Shelf(c, 3),
                .. Many(3, row =>
                    Row(9, i =>
                        Box(
                            new[] { Ink, Red, Yellow, Blue }[(i + row) % 4],
                            .05f,
                            .22f,
                            .2f,
                            -.6f + .14f * i,
                            -.62f + .6f * row,
                            .05f,
                            .01f
                        )
                    )
                ),
            ],
            23 =>
            [
                .. Tripod(Ink),
                Can(Ink, .35f, .3f).Turn(x: 75).At(0, .55f),
                Disc(Yellow, .3f, .05f).Turn(x: -15 + 30).At(0, .48f, .3f).Glowing(),
                Box(Red, .38f, .05f, .05f, 0, .85f, -.05f),
            ],
            27 =>
            [
                Box(Ink, 1, .6f, .08f, 0, .2f),
                Box(Sky, .92f, .52f, .09f, 0, .2f),
                Egg(Green, .6f, .2f, .02f, -.2f, -.15f, .09f),
                Ball(Yellow, .13f, .5f, .45f, .02f),
                Box(Wood, .8f, .14f, .25f, 0, -.6f),
                Box(Ink, .1f, .1f, .08f, 0, -.42f),
            ],
            30 =>
            [
                Box(c, .8f, .16f, .65f, 0, -.5f),
                Can(Ink, .55f, .04f, 0, -.3f),
                Can(Yellow, .18f, .05f, 0, -.29f),
                Line(Gold, .06f, (.6f, -.3f, -.45f), (.55f, .15f, -.4f), (.3f, .1f, -.2f)),
                Cone(Gold, .12f, .65f, .45f).Turn(x: 35, z: 10).At(.35f, .6f).Shiny(),
            ],
            31 =>
            [
                Box(c, .95f, .6f, .35f, 0, .1f, -.15f).Shiny(),
                Box(c, .95f, .08f, .3f, 0, -.05f, .35f),
                Box(White, .88f, .04f, .18f, 0, .03f, .42f),
                .. Row(9, i => Box(Ink, .03f, .03f, .1f, -.75f + .19f * i, .07f, .36f)),
                .. Legs(c, .85f, .45f, -.9f, 0, .06f),
                Box(c == White ? Cream : White, .35f, .2f, .02f, 0, .4f, .22f),
                Box(Red, .5f, .12f, .22f, 0, -.45f, .95f, .1f),
                .. Legs(Wood, .35f, .1f, -.9f, -.5f, .05f).At(0, 0, .95f),
            ],
            32 =>
            [
                Can(c, .7f, .4f),
                Can(Cream, .68f, .42f),
                Hoop(Yellow, .7f, .06f, 0, .38f),
                Hoop(Yellow, .7f, .06f, 0, -.38f),
                .. Round(8, i => Rod(White, .025f, 0, i % 2 * .7f - .35f, .72f, .27f, .35f - i % 2 * .7f, .67f)),
                Rod(Wood, .05f, -.5f, .55f, .1f, .3f, .6f, .3f),
                Ball(Red, .11f, .35f, .6f, .3f),
            ],
            33 =>
            [
                Box(Ink, .5f, .95f, .4f),
                Disc(Grey, .36f, .05f, 0, -.35f, .4f),
                Disc(Ink, .25f, .06f, 0, -.35f, .41f),
                Ball(Yellow, .12f, 0, -.35f, .42f),
                Disc(Grey, .24f, .05f, 0, .4f, .4f),
                Ball(Yellow, .1f, 0, .4f, .42f),
                Ball(Red, .05f, .35f, .8f, .4f).Glowing(),
            ],
            34 =>
            [
                Can(Ink, .4f, .05f, 0, -.95f),
                Rod(Grey, .045f, 0, -.9f, 0, 0, .35f, 0),
                Cone(Ink, .09f, .15f, .2f).Turn(x: 40).At(0, .5f, .1f),
                Ball(Grey, .2f, 0, .7f, .27f).Shiny(),
                Hoop(Red, .19f, .03f).Turn(x: 40).At(0, .62f, .2f),
            ],
            63 =>
            [
                Rod(Grey, .05f, -.9f, .75f, 0, .9f, .75f, 0),
                Rod(Grey, .05f, -.85f, -.9f, 0, -.85f, .75f, 0),
                Rod(Grey, .05f, .85f, -.9f, 0, .85f, .75f, 0),
                Box(Grey, .07f, .05f, .35f, -.85f, -.92f),
                Box(Grey, .07f, .05f, .35f, .85f, -.92f),
                .. Many(4, i =>
                    new[]
                    {
                        Cone(new[] { Red, Yellow, Blue, Green }[i], .24f, .12f, .42f, -.55f + .36f * i, .1f),
                        Line(Ink, .02f, (-.55f + .36f * i, .5f, 0), (-.55f + .36f * i, .72f, 0)),
                        Hoop(White, .23f, .03f, -.55f + .36f * i, -.28f),
                    }
                ),
            ],
            73 =>
            [
                Box(Ink, .7f, 1, .03f),
                Star(Yellow, .55f, .05f, 0, .15f),
                Ball(0xFFDCC2, .24f, 0, .15f, .04f),
                Egg(Red, .28f, .18f, .2f, 0, .32f, .02f),
                Ball(Red, .1f, -.3f, .25f, .05f),
                Ball(Red, .1f, .3f, .25f, .05f),
                Box(Red, .55f, .09f, .04f, 0, -.62f),
                Box(White, .35f, .05f, .04f, 0, -.82f),
            ],
            90 =>
            [
                Can(c, 1, .08f, 0, .08f),
                Can(Wood, .95f, .02f, 0, .165f),
                Can(Straw, .62f, .021f, 0, .165f),
                .. Round(14, _ => Ball(Yellow, .035f, 0, .09f, 1).Glowing()),
            ],
            91 =>
            [
                .. Row(11, i =>
                    Rod(i % 2 == 0 ? c : Deep(c), .11f, -.95f + .19f * i, .95f, 0, -.95f + .19f * i, -1.05f, 0)
                ),
                .. Row(6, i => Egg(c, .22f, .2f, .12f, -.9f + .36f * i, .98f, .1f)),
                Box(Gold, 1.08f, .07f, .13f, 0, 1.15f, .04f),
            ],
            92 =>
            [
                Egg(c, .5f, .48f, .13f, 0, .62f),
                Egg(c, .38f, .36f, .13f, 0, 1.18f),
                Disc(Ink, .15f, .03f, 0, .98f, .13f),
                Box(Dark, .22f, .04f, .03f, 0, .5f, .14f),
                Box(Dark, .07f, .62f, .05f, 0, 1.95f, .08f),
                Box(c, .13f, .17f, .05f, 0, 2.65f, .06f),
                .. Row(2, i => Rod(Ink, .04f, 0, .7f, -.12f, i * .7f - .35f, .04f, -.35f)),
                Rod(Ink, .04f, -.3f, .12f, .15f, .3f, .12f, .15f),
                Rod(Ink, .04f, 0, .12f, .15f, 0, .3f, -.2f),
            ],
            93 =>
            [
                Box(c, 1, .06f, .42f, 0, .86f),
                .. Row(2, i => Box(c, .28f, .36f, .38f, i * 1.4f - .7f, .45f)),
                .. Row(4, i => Ball(Gold, .04f, i % 2 * 1.4f - .7f, .3f + i / 2 * .3f, .4f)),
                Box(White, .8f, .52f, .05f, 0, 1.5f, -.34f),
                Box(Sky, .64f, .38f, .06f, 0, 1.5f, -.34f).Shiny(),
                .. Row(5, i => Ball(Yellow, .055f, -.6f + .3f * i, 1.95f, -.27f).Glowing()),
                .. Row(4, i => Ball(Yellow, .055f, i % 2 * 1.44f - .72f, 1.35f + i / 2 * .3f, -.27f).Glowing()),
                Can(Red, .05f, .09f, .6f, 1),
                Ball(Pink, .08f, .42f, .98f, .1f),
            ],
            94 =>
            [
                Can(Ink, .45f, .06f, 0, .06f),
                Rod(Grey, .05f, 0, .1f, 0, 0, 1.9f, 0),
                Ball(0xDDE6F5, .55f, 0, 2.4f).Shiny(),
                .. Row(3, i =>
                    Hoop(Sky, .552f * MathF.Cos((i - 1) * .6f), .02f, 0, 2.4f + .55f * MathF.Sin((i - 1) * .6f))
                ),
                .. Row(3, i => Ring(Sky, .55f, .02f).Turn(y: 60 * i).At(0, 2.4f)),
                .. Row(4, i =>
                    Ball(
                            new[] { Pink, Yellow, White, Yellow }[i],
                            .07f,
                            .33f * MathF.Sin(i * 1.7f),
                            2.3f + .12f * i,
                            .44f
                        )
                        .Glowing()
                ),
            ],
            95 =>
            [
                Star(c, 1.1f, .008f).Turn(x: -90),
                Star(White, .8f, .011f).Turn(x: -90),
                Star(c, .55f, .014f).Turn(x: -90),
            ],
            96 =>
            [
                Box(c, .6f, .15f, .5f, 0, .6f, .08f, .12f),
                Box(c, .6f, .62f, .14f, 0, 1.1f, -.45f, .13f),
                .. Many(2, i =>
                    new[]
                    {
                        Box(Ink, .1f, .42f, .46f, i * 1.46f - .73f, .46f),
                        Box(Wood, .12f, .05f, .46f, i * 1.46f - .73f, .92f),
                    }
                ),
                Star(Gold, .17f, .03f, 0, 1.35f, -.31f),
            ],
            _ => null,
        };
}
