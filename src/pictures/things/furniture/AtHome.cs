/*
 * Builds small household things, from seats and toys to clocks and curtains, as arrays of coloured
 * solids picked by number. One switch holds the whole catalogue: its arms place primitives such as
 * boxes, rods and balls by literal coordinates, and spread in groups that helpers like Legs,
 * Shelf, House and Bear return, often scaled and then moved into place. Nothing is stored between
 * calls, so the result rests on the number, the colour and those helpers. Heights follow two
 * habits: many articles are laid out around y = 0, with parts below it, while the bed, chair,
 * lamp, cabinet and cushion (77 to 80 and 82) rise from about y = 0.
 */
using static Pictures.Kit;
using static Pictures.Things.Furniture;
using static Pictures.Things.Pieces;

namespace Pictures.Things;

/// <summary>What every home needs. `c` is the colour of the article.</summary>
static class AtHome
{
    /// <summary>
    /// Returns null for a number without an arm, and the numbers have gaps, so callers must check.
    /// Some arms ignore `c`; 1 and 80 swap their second colour when `c` would equal it. Box sizes
    /// are half extents: in 80 the body reaches .92 + .62 = 1.54, just where the top, 1.6 - .06,
    /// begins. Grids rely on integer division before the float product: in 20, i = 5 gives x = .44
    /// and y = .6 - 2 * .6 = -.6. In 68 each narrower disc is thicker, so it shows above the wider
    /// one. Arm 61 needs House to list walls and roof first.
    /// </summary>
    public static Part[]? Of(int number, uint c) =>
        number switch
        {
            1 => Sofa(c, .95f, c == Yellow ? White : Yellow),
            2 => Sofa(c, .55f, White),
            3 =>
            [
                Box(Blue, .4f, .22f, .4f, 0, -.6f),
                Box(Yellow, .45f, .2f, .45f, 0, -.15f),
                Box(Red, .42f, .45f, .12f, 0, .5f, -.33f),
                Ball(White, .1f, 0, .55f, -.22f),
            ],
            5 =>
            [
                Line(Wood, .07f, (-.45f, -.6f, -.8f), (-.45f, -.85f, -.3f), (-.45f, -.85f, .3f), (-.45f, -.65f, .8f)),
                Line(Wood, .07f, (.45f, -.6f, -.8f), (.45f, -.85f, -.3f), (.45f, -.85f, .3f), (.45f, -.65f, .8f)),
                Box(c, .5f, .1f, .5f, 0, -.2f),
                Box(Wood, .5f, .55f, .08f, 0, .35f, -.5f).Turn(x: -8),
                .. Legs(Wood, .42f, .42f, -.8f, -.25f, .06f),
                Box(c, .35f, .3f, .1f, 0, .4f, -.38f),
            ],
            9 =>
            [
                .. Row(4, i =>
                    Rod(
                        Wood,
                        .06f,
                        i % 2 * 1.8f - .9f,
                        -1,
                        i / 2 * .9f - .45f,
                        i % 2 * 1.8f - .9f,
                        .95f,
                        i / 2 * .9f - .45f
                    )
                ),
                Box(Wood, .9f, .07f, .45f, 0, -.55f),
                Box(c, .88f, .1f, .42f, 0, -.4f),
                Box(Wood, .9f, .07f, .45f, 0, .35f),
                Box(Pale(c), .88f, .1f, .42f, 0, .5f),
                Box(White, .2f, .09f, .3f, -.65f, -.28f),
                Box(White, .2f, .09f, .3f, -.65f, .62f),
                Rod(Yellow, .04f, .5f, -1, .55f, .5f, .6f, .5f),
                Rod(Yellow, .04f, .75f, -1, .55f, .75f, .6f, .5f),
                .. Row(4, i => Rod(Yellow, .035f, .5f, -.7f + .33f * i, .54f, .75f, -.7f + .33f * i, .54f)),
            ],
            13 =>
            [
                Can(White, .9f, .06f, 0, .2f),
                Can(c, .93f, .04f, 0, .15f),
                Cone(c, .42f, .1f, .4f, 0, -.3f),
                Can(Red, .1f, .09f, .5f, .34f, -.2f),
            ],
            16 =>
            [
                Box(Wood, 1, .07f, .5f, 0, .2f),
                Box(c, .28f, .4f, .42f, .65f, -.28f),
                .. Row(3, i => Ball(White, .05f, .65f, -.52f + .24f * i, .44f)),
                .. Legs(Wood, .9f, .4f, -.7f, .15f, .06f),
                Rod(Red, .04f, -.6f, .25f, -.2f, -.45f, .7f, -.2f),
                Cone(Red, .22f, .08f, .12f, -.35f, .72f, -.1f),
                Box(White, .25f, .02f, .2f, 0, .28f, .1f),
            ],
            17 => [.. Shelf(Wood, 3), .. Books(.55f), .. Books(-.05f), .. Books(-.65f)],
            19 =>
            [
                .. Shelf(c, 2),
                Star(Red, .2f, .06f, -.4f, .4f, .1f),
                Ball(Sky, .18f, .35f, .3f, .1f).Shiny(),
                Egg(Green, .2f, .15f, .15f, -.35f, -.4f, .1f),
                Box(Orange, .17f, .17f, .15f, .35f, -.38f, .1f),
            ],
            20 =>
            [
                .. Row(6, i =>
                    Box(
                        new[] { Red, Orange, Yellow, Green, Blue, Pink }[i],
                        .42f,
                        .28f,
                        .5f,
                        i % 2 * .88f - .44f,
                        .6f - i / 2 * .6f
                    )
                ),
                .. Row(6, i => Ball(White, .07f, i % 2 * .88f - .44f, .6f - i / 2 * .6f, .53f)),
                Box(Wood, .92f, .06f, .55f, 0, .95f),
            ],
            28 =>
            [
                Box(c, .72f, .55f, .45f),
                Box(Sky, .45f, .4f, .04f, -.15f, 0, .44f, .12f),
                Ball(White, .08f, .5f, .2f, .45f),
                Ball(White, .08f, .5f, -.05f, .45f),
                Rod(Ink, .03f, 0, .5f, 0, -.35f, 1.05f, 0),
                Rod(Ink, .03f, 0, .5f, 0, .35f, 1.05f, 0),
                .. Legs(Wood, .5f, .3f, -.75f, -.55f, .06f),
            ],
            29 =>
            [
                Box(Wood, .9f, .5f, .3f, 0, 0, 0, .2f),
                Disc(Cream, .33f, .04f, -.4f, 0, .3f),
                .. Row(4, i => Box(Dark, .25f, .025f, .05f, -.4f, -.15f + .1f * i, .33f)),
                Box(Yellow, .32f, .13f, .03f, .42f, .18f, .3f),
                Ball(Red, .1f, .28f, -.2f, .32f),
                Ball(Red, .1f, .58f, -.2f, .32f),
                Line(Grey, .025f, (.6f, .45f, -.1f), (.9f, 1.1f, -.1f)),
            ],
            46 =>
            [
                Box(0xC96A50, .95f, .6f, .35f, 0, -.3f),
                Box(Ink, .5f, .4f, .1f, 0, -.4f, .3f),
                Box(Wood, 1.05f, .07f, .45f, 0, .35f),
                Box(0xC96A50, .4f, .4f, .25f, 0, .75f, -.1f),
                Cone(Orange, .25f, .04f, .25f, 0, -.5f, .42f).Glowing(),
                Cone(Yellow, .14f, .03f, .15f, 0, -.55f, .5f).Glowing(),
                Rod(Dark, .07f, -.3f, -.75f, .45f, .3f, -.7f, .45f),
                Ball(White, .17f, .1f, 1.25f),
                Ball(White, .22f, .3f, 1.5f),
            ],
            47 =>
            [
                Ring(c, .55f, .05f, 0, .4f, .15f),
                Ring(c, .35f, .025f, 0, .4f, .22f),
                .. Wheel(4, _ => Egg(c, .17f, .25f, .03f, .05f, .26f)).At(0, .4f, .1f),
                Ball(White, .12f, 0, .4f, .15f),
                Rod(White, .06f, 0, .3f, 0, 0, -.85f, 0),
                Can(White, .42f, .07f, 0, -.9f),
                Ball(Red, .06f, 0, -.8f, .3f),
            ],
            59 =>
            [
                Box(Wood, 1, .12f, .8f, 0, -.5f),
                Box(0xB6E3AC, .93f, .05f, .73f, 0, -.37f),
                .. House(Red).Sized(.35f).At(-.45f, -.1f, -.2f),
                .. House(Blue).Sized(.28f).At(.4f, -.15f, -.3f),
                Cone(Leaf, .15f, .02f, .2f, .05f, -.12f),
                Egg(Sky, .3f, .03f, .2f, .35f, -.33f, .35f),
                Line(White, .05f, (-.9f, -.33f, .4f), (-.3f, -.33f, .3f), (0, -.33f, .65f)),
            ],
            60 =>
            [
                Box(Dark, .42f, 1, .25f),
                Disc(Cream, .3f, .04f, 0, .6f, .25f),
                Rod(Ink, .03f, 0, .6f, .3f, 0, .8f, .3f),
                Rod(Ink, .03f, 0, .6f, .3f, .13f, .55f, .3f),
                Box(Cream, .25f, .5f, .02f, 0, -.3f, .25f),
                Rod(Gold, .03f, 0, .1f, .3f, .1f, -.45f, .3f),
                Disc(Gold, .13f, .03f, .1f, -.5f, .3f),
                Plate(Dark, .27f, (-.5f, 0), (.5f, 0), (0, .25f)).At(0, 1),
            ],
            61 =>
            [
                // Walls and roof; its window is the dial, and its door is up under the gable.
                .. House(Wood)[..2].Sized(.8f),
                Disc(White, .32f, .05f, 0, -.2f, .5f),
                Rod(Ink, .025f, 0, -.2f, .57f, 0, .02f, .57f),
                Rod(Ink, .025f, 0, -.2f, .57f, .13f, -.2f, .57f),
                Disc(Dark, .17f, .03f, 0, .46f, .6f),
                Ball(White, .12f, 0, .46f, .68f),
                Cone(Orange, .04f, .01f, .06f).Turn(x: 90).At(0, .46f, .84f),
                Rod(Gold, .02f, -.15f, -.6f, .3f, -.15f, -1, .3f),
                Rod(Gold, .02f, .15f, -.6f, .3f, .15f, -1.2f, .3f),
                Cone(Dark, .05f, .08f, .12f, -.15f, -1.05f, .3f),
                Cone(Dark, .05f, .08f, .12f, .15f, -1.25f, .3f),
            ],
            62 =>
            [
                Form(c, Shape.Ellipsoid(.55f, .65f, .06f).At(0, .5f, -.1f)),
                Egg(Sky, .46f, .56f, .05f, 0, .5f, -.07f).Shiny(),
                Box(White, .85f, .08f, .35f, 0, -.2f),
                .. Legs(White, .75f, .25f, -.95f, -.25f, .06f),
                Can(Red, .07f, .12f, .5f, 0, .05f),
                Ball(Gold, .1f, -.5f, -.02f, .05f),
                Box(c, .4f, .1f, .3f, 0, -.36f, .04f),
            ],
            64 =>
            [
                Rod(Dark, .06f, 0, -.9f, 0, 0, .9f, 0),
                Can(Dark, .35f, .06f, 0, -.95f),
                .. Many(2, i =>
                    new[]
                    {
                        Rod(Dark, .04f, 0, .5f, 0, i * .9f - .45f, .7f, .1f),
                        Egg(i == 0 ? Red : Blue, .34f, .05f, .32f, i * .9f - .45f, .68f, .15f),
                        Can(i == 0 ? Red : Blue, .2f, .13f, i * .9f - .45f, .8f, .15f),
                    }
                ),
                Egg(Straw, .35f, .04f, .35f, 0, .95f),
                Ball(Straw, .2f, 0, 1),
            ],
            65 =>
            [
                .. Bear(Wood, Straw).Sized(.55f).At(-.45f, -.4f, .2f),
                .. Bear(Pink, White).Sized(.55f).At(.45f, -.4f, .2f),
                .. Bear(Sky, White).Sized(.55f).At(0, .3f, -.15f),
                .. Bear(Yellow, White).Sized(.4f).At(0, -.6f, .65f),
            ],
            66 =>
            [
                .. Robot(White, Blue),
                Rod(White, .12f, .4f, -.2f, 0, .6f, .35f, .1f),
                Ball(White, .17f, .62f, .45f, .12f),
                Ball(Gold, .12f, 0, -.15f, .42f),
                Hoop(Red, .33f, .05f, 0, -.02f),
            ],
            67 =>
            [
                Egg(Green, .55f, .42f, .36f, 0, -.2f),
                Form(Green, Shape.Capsule(new(.35f, 0, 0), new(.65f, .65f, 0), .22f, .15f)),
                Egg(Green, .3f, .18f, .18f, .78f, .75f),
                Form(Green, Shape.Capsule(new(-.4f, -.2f, 0), new(-1.1f, -.5f, 0), .25f, .05f)),
                .. Legs(Green, .3f, .2f, -.85f, -.3f, .13f),
                .. Row(6, i =>
                    Cone(Yellow, .12f, .02f, .13f, -.75f + .24f * i, new[] { -.2f, .08f, .25f, .28f, .3f, .55f }[i])
                ),
                Ball(Ink, .05f, .85f, .82f, .16f),
                Box(Grey, .9f, .06f, .45f, 0, -.95f),
            ],
            68 => [Can(c, 1, .008f), Can(White, .8f, .011f), Can(c, .56f, .014f), Can(White, .3f, .017f)],
            74 =>
            [
                Line(Wood, .025f, (-1.1f, .6f, 0), (0, .4f, 0), (1.1f, .6f, 0)),
                .. Many(4, i =>
                    new[]
                    {
                        Box(White, .24f, .32f, .02f, -.8f + .53f * i, .1f - (i is 1 or 2 ? .1f : 0)),
                        Box(
                            new[] { Red, Sky, Yellow, Green }[i],
                            .18f,
                            .18f,
                            .03f,
                            -.8f + .53f * i,
                            .16f - (i is 1 or 2 ? .1f : 0)
                        ),
                        Box(Wood, .04f, .1f, .05f, -.8f + .53f * i, .45f - (i is 1 or 2 ? .07f : 0)),
                    }
                ),
            ],
            76 =>
            [
                Line(Ink, .03f, (-1.2f, .4f, 0), (-.5f, .15f, 0), (0, .1f, 0), (.5f, .15f, 0), (1.2f, .4f, 0)),
                .. Row(7, i =>
                    Plate(
                            new[] { Red, Yellow, Blue, Green, Pink, Orange, Sky }[i],
                            .03f,
                            (-.15f, .05f),
                            (.15f, .05f),
                            (0, -.4f)
                        )
                        .At(-.99f + .33f * i, .1f + .022f * (i - 3) * (i - 3))
                ),
            ],
            77 =>
            [
                Box(Wood, 1, .2f, 1.6f, 0, .32f),
                Box(White, .93f, .14f, 1.5f, 0, .6f, .03f, .1f),
                Box(c, .99f, .16f, 1.02f, 0, .63f, .56f, .13f),
                Box(Pale(c), 1, .165f, .14f, 0, .635f, -.42f, .12f),
                Box(White, .58f, .12f, .27f, 0, .82f, -1.15f, .11f),
                Box(Wood, 1, .66f, .1f, 0, .66f, -1.6f, .09f),
                .. Legs(Dark, .85f, 1.45f, .05f, .2f, .1f),
            ],
            78 =>
            [
                Box(c, .8f, .1f, .78f, 0, 1.05f, 0, .09f),
                Box(c, .78f, .5f, .09f, 0, 2.2f, -.78f, .08f),
                Rod(Wood, .08f, -.6f, 1.1f, -.7f, -.6f, 2, -.78f),
                Rod(Wood, .08f, .6f, 1.1f, -.7f, .6f, 2, -.78f),
                .. Legs(Wood, .62f, .6f, .08f, 1, .09f),
            ],
            79 =>
            [
                Can(Dark, .42f, .06f, 0, .06f),
                Rod(Dark, .055f, 0, .1f, 0, 0, 3.1f, 0),
                Cone(c, .68f, .42f, .42f, 0, 3.3f).Glowing(.45f),
                Ball(Gold, .08f, 0, 3.78f),
            ],
            80 =>
            [
                Box(c, .9f, .62f, .8f, 0, .92f, 0, .08f),
                Box(c == Wood ? White : Wood, 1, .06f, .95f, 0, 1.6f),
                .. Row(2, i => Box(White, .72f, .24f, .04f, 0, .65f + .6f * i, .8f)),
                .. Row(2, i => Ball(Gold, .09f, 0, .65f + .6f * i, .88f)),
                .. Legs(Wood, .7f, .6f, .08f, .3f, .1f),
            ],
            81 =>
            [
                Box(Wood, 1, .85f, .07f),
                Box(Cream, .86f, .71f, .085f),
                Egg(Orange, .38f, .34f, .06f, 0, -.12f, .08f),
                Egg(Leaf, .2f, .08f, .04f, .14f, .28f, .09f),
                Rod(Leaf, .025f, 0, .18f, .1f, 0, .3f, .1f),
            ],
            82 => [Egg(c, 1, .48f, 1, 0, .48f), Ball(Pale(c), .12f, 0, .94f)],
            83 =>
            [
                Box(White, .78f, .8f, .06f),
                .. Row(4, i => Box(Sky, .33f, .34f, .07f, i % 2 * .74f - .37f, i / 2 * .76f - .38f, 0, .02f).Shiny()),
                Box(White, .88f, .06f, .14f, 0, -.84f, .06f),
                Rod(Wood, .04f, -1.15f, .92f, .1f, 1.15f, .92f, .1f),
                .. Many(2, side =>
                    Row(3, i =>
                        Rod(
                            i == 1 ? Pale(c) : c,
                            .09f,
                            (side * 2 - 1) * (.82f + .14f * i),
                            .85f,
                            .1f,
                            (side * 2 - 1) * (.88f + .12f * i),
                            -.85f,
                            .1f
                        )
                    )
                ),
            ],
            _ => null,
        };
}
