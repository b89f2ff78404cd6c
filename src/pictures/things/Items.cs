/*
 * Draws items and consumables as arrays of Part, picked by numeric id in Of. Kinds that come in
 * several versions, such as tickets, marbles, oil cans and fishing rods, share a builder that
 * takes the colours or a sign, and the arm adds what sets its version apart. The builders draw
 * round the origin, so whoever calls them sizes, turns and places the result. Several are public
 * because other drawings use them, among them the gifts, so their proportions matter beyond this
 * class. Treasure has no id here and is called directly. No state is kept between calls.
 */
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>Money, materials and tools, by the ids of `items.csv`; and what helps on the way, by those of `consumables.csv`.</summary>
static class Items
{
    /// <summary>
    /// Returns null for an id without an arm, and the order of the arms has no effect because each
    /// matches one constant. Grids come from a single index: in 1000010, i % 2 * 1.5f - .75f gives
    /// x of -.75 or .75 and i / 2 * .9f - .45f gives z of -.45 or .45, which makes four corners.
    /// The division must stay in integers for that. In 1000018 the term MathF.Abs(i - 2) pulls back
    /// the outer toes: their tips lie at z -.11, -.23, -.35, -.23 and -.11, so the middle one
    /// reaches furthest.
    /// </summary>
    public static Part[]? Of(int id) =>
        id switch
        {
            // Blue, since gold is another currency.
            2000004 => Coin(Blue, Sky),
            4000001 => Marble(Red, Orange),
            4000010 => Marble(Blue, Sky),
            4000011 => Marble(Leaf, 0xB6E3AC),
            4000012 =>
            [
                .. FishingRod(Wood, Red),
                Egg(Sky, .3f, .17f, .1f, .35f, -.75f),
                Plate(Blue, .05f, (0, 0), (-.22f, .16f), (-.22f, -.16f)).At(.1f, -.75f),
                Ball(Ink, .035f, .5f, -.7f, .09f),
            ],
            11000001 =>
            [
                Can(Red, .9f, .16f),
                .. Round(8, _ => Box(White, .14f, .17f, .05f, 0, 0, .87f)),
                Can(White, .55f, .18f),
                Can(Red, .38f, .2f),
            ],
            13000001 => Stamp(),
            15000004 => [Box(Grey, .7f, .9f, .16f, 0, 0, 0, .1f), Box(Yellow, .26f, .26f, .06f, 0, .1f, .17f)],
            14000001 => Ticket(Gold, Star(Red, .32f, .03f, 0, 0, .07f)),
            7000001 =>
            [
                Box(White, 1, .68f, .04f),
                Box(Red, .3f, .04f, .05f, -.55f, .4f),
                .. Row(3, i => Box(Grey, .42f, .025f, .05f, .35f, .1f - .22f * i)),
                Box(Sky, .17f, .2f, .05f, .7f, .4f),
                .. Row(2, i => Box(Grey, .25f, .025f, .05f, -.55f, .1f - .22f * i)),
            ],
            1000001 =>
            [
                Can(Wood, .75f, .3f).Turn(x: 70),
                Can(Straw, .64f, .31f).Turn(x: 70),
                .. Row(3, i => Hoop(Wood, .18f + .17f * i, .02f, 0, .31f).Turn(x: 70)),
            ],
            1000002 =>
            [
                Box(Straw, 1, .12f, .5f).Turn(z: 12),
                .. Row(3, i => Box(Wood, .8f, .125f, .015f, 0, 0, -.3f + .3f * i, .01f).Turn(z: 12)),
            ],
            1000003 =>
            [
                Box(Dark, .95f, .14f, .5f).Turn(z: -12),
                .. Row(7, i =>
                    Box(Wood, .1f + i % 3 * .05f, .18f, .07f, -.7f + .23f * i, 0, i % 2 * .5f - .25f).Turn(z: -12)
                ),
            ],
            1000004 =>
            [
                Can(Dark, .8f, .14f).Turn(x: 60),
                Hoop(Wood, .7f, .1f, 0, .12f).Turn(x: 60),
                .. Round(4, _ => Can(Ink, .1f, .16f, .22f, .02f, .22f)).Turn(x: 60),
            ],
            1000005 =>
            [
                Ball(White, .5f),
                .. Round(7, i => Ball(White, .34f, 0, i % 2 * .25f - .1f, .45f)),
                Ball(White, .36f, 0, .45f),
                Rod(Leaf, .05f, 0, -.4f, 0, .1f, -1, .1f),
            ],
            1000006 =>
            [
                Egg(Green, .85f, .12f, .5f).Turn(y: 25, z: 20),
                Line(Leaf, .03f, (-.8f, -.2f, .3f), (0, .16f, .1f), (.75f, .4f, -.3f)),
                Rod(Dark, .05f, -.75f, -.25f, .35f, -1, -.4f, .45f),
            ],
            1000007 => Shard(Red, 3),
            1000008 => Shard(Yellow, 4),
            1000009 => Shard(Blue, 5),
            1000010 =>
            [
                Box(Grey, .9f, .05f, .6f, 0, 0, 0, .03f).Turn(z: 10).Shiny(),
                .. Row(4, i => Ball(0x8E8BA5, .08f, i % 2 * 1.5f - .75f, .06f, i / 2 * .9f - .45f).Turn(z: 10)),
            ],
            1000011 =>
            [
                Can(Grey, .42f, .16f, 0, .7f).Shiny(),
                Box(Ink, .3f, .06f, .06f, 0, .86f),
                Can(Grey, .18f, .6f, 0, 0),
                .. Row(6, i => Hoop(0x8E8BA5, .19f, .05f, 0, .35f - .17f * i).Turn(z: 8)),
                Cone(Grey, .02f, .17f, .12f, 0, -.72f),
            ],
            1000012 => [Spring(Red, .45f, 7, 1.7f)],
            1000013 =>
            [
                Ring(Red, .62f, .09f).Turn(y: 30),
                Ring(Yellow, .55f, .08f, .2f, -.1f, .2f).Turn(x: 35, y: -40),
            ],
            1000014 =>
            [
                Ring(Red, .6f, .2f).Cut(Box(0, 1, .5f, 1, 0, -.55f)),
                Box(Red, .2f, .14f, .2f, -.6f, -.12f),
                Box(Red, .2f, .14f, .2f, .6f, -.12f),
                Box(White, .21f, .14f, .21f, -.6f, -.38f),
                Box(White, .21f, .14f, .21f, .6f, -.38f),
            ],
            1000015 =>
            [
                Can(White, .5f, .5f, 0, -.3f),
                Can(Yellow, .51f, .22f, 0, -.3f),
                Cone(Orange, .3f, .1f, .3f, 0, .45f),
                Ball(White, .12f, 0, .8f),
            ],
            1000016 =>
            [
                Egg(Wood, .95f, .08f, .7f),
                .. Round(5, i => Ball(new[] { Red, Yellow, Green, Blue, Violet }[i], .17f, 0, .08f, .45f)),
                Rod(Dark, .05f, -.3f, .2f, 0, .9f, .75f, -.2f),
                Egg(Blue, .16f, .09f, .09f, -.38f, .17f),
            ],
            1000017 =>
            [
                Form(Yellow, Shape.Cylinder(.8f, .2f, .08f).Cut(Shape.Cylinder(.65f, .6f, .05f).At(.45f, 0, -.1f)))
                    .Turn(x: 70),
                .. Row(3, i => Ball(Sky, .16f - .03f * i, .4f + .2f * i, .1f + .3f * i, .3f).Shiny()),
            ],
            1000018 =>
            [
                Box(Sky, .8f, .12f, .8f),
                .. Row(5, i => Rod(Pink, .13f, 0, .1f, .5f, -.5f + .25f * i, .12f, -.35f + MathF.Abs(i - 2) * .12f)),
                Ball(White, .14f, 0, .16f, .5f),
            ],
            1000019 =>
            [
                Disc(Wood, .62f, .14f).Cut(Disc(0, .2f, .3f)),
                .. Wheel(8, _ => Box(Wood, .13f, .16f, .13f, 0, .68f)),
                Ring(Dark, .4f, .05f, 0, 0, .13f),
            ],
            1000020 =>
            [
                Can(Gold, .45f, .5f, 0, -.35f).Shiny(),
                Can(Cream, .46f, .2f, 0, -.35f),
                Can(Dark, .3f, .08f, 0, .22f),
                Rod(Wood, .06f, 0, .3f, 0, .35f, 1, 0),
                Box(Ink, .12f, .14f, .06f, 0, .32f),
            ],
            4000004 => [Can(Sky, .34f, .7f, 0, -.2f).Shiny(), Can(Blue, .2f, .12f, 0, .6f), Bolt(.3f, .36f)],
            4000003 =>
            [
                Egg(Orange, .55f, .42f, .4f, 0, -.1f).Shiny(),
                Ball(Orange, .34f, 0, .42f),
                Ball(Orange, .13f, -.25f, .72f),
                Ball(Orange, .13f, .25f, .72f),
                Bolt(.25f, .42f, -.15f),
            ],
            4000002 =>
            [
                Cone(Yellow, .75f, .5f, .4f),
                Cone(Dark, .52f, .45f, .08f, 0, .42f).Shiny(),
                Hoop(White, .85f, .07f, 0, -.38f),
                Can(White, .85f, .05f, 0, -.42f),
                Bolt(.25f, .65f),
            ],
            4000101 => OilCan(Red, [Egg(Orange, .14f, .2f, .05f, 0, -.2f, .48f)]),
            4000102 => OilCan(Yellow, Sunflower(.28f).At(0, -.2f, .5f)),
            4000103 => [Egg(Cream, .85f, .55f, .8f), Bolt(.3f, .82f, -.05f), .. Steam(.8f)],
            4000104 =>
            [
                Disc(Wood, .75f, .1f),
                Disc(Ink, .42f, .11f),
                .. Wheel(8, _ => Box(Yellow, .06f, .1f, .04f, 0, .6f, .09f)),
            ],
            4000105 =>
            [
                .. Bowl(Red),
                Egg(Cream, .7f, .35f, .7f, 0, .3f),
                .. Round(6, _ => Ball(Red, .09f, .3f, .52f, .25f)),
                Bolt(.25f, .75f, -.2f),
            ],
            4000106 =>
            [
                Cone(Violet, .7f, .5f, .45f).Shiny(),
                Disc(Yellow, .25f, .06f, 0, 0, .62f),
                .. Wheel(6, _ => Box(Yellow, .07f, .1f, .05f, 0, .28f, .62f)),
            ],
            4000107 => Curry(Wood, Bolt(.3f, .1f, .6f)),
            4000108 => Ticket(
                Green,
                Plate(
                        White,
                        .03f,
                        (0, .35f),
                        (.38f, .02f),
                        (.25f, .02f),
                        (.25f, -.3f),
                        (-.25f, -.3f),
                        (-.25f, .02f),
                        (-.38f, .02f)
                    )
                    .At(0, 0, .07f)
            ),
            4000109 => Ticket(
                Red,
                Plate(White, .03f, (-.35f, .3f), (.1f, .3f), (.5f, 0), (.1f, -.3f), (-.35f, -.3f), (.05f, 0))
                    .At(0, 0, .07f)
            ),
            4000110 => Ticket(
                Ink,
                Form(
                        Yellow,
                        Shape
                            .Cylinder(.32f, .03f, .01f)
                            .Cut(Shape.Cylinder(.28f, .2f, .01f).At(.16f, 0, -.06f))
                            .Turn(x: 90)
                    )
                    .At(0, 0, .07f)
            ),
            4000111 =>
            [
                .. Ticket(Wood, Disc(White, .2f, .03f, 0, 0, .07f)).At(-.1f, -.16f, .2f),
                .. Ticket(Orange, Disc(White, .2f, .03f, 0, 0, .07f)),
                .. Ticket(Yellow, Disc(White, .2f, .03f, 0, 0, .07f)).At(.1f, .16f, -.2f),
            ],
            4000112 => Ticket(Sky, Egg(White, .4f, .18f, .05f, 0, 0, .07f)),
            4000113 => Bell(Gold, Red),
            4000114 => [Ball(Pink, .6f).Shiny(), Hoop(White, .6f, .07f).Turn(z: 20), .. Steam(.7f)],
            4000115 => Trumpet(Gold),
            4000116 => Lantern(Red),
            4000117 =>
            [
                Rod(Wood, .05f, -.6f, -1, 0, -.6f, 1, 0),
                Ball(Gold, .1f, -.6f, 1.02f),
                Plate(White, .05f, (-.55f, .9f), (.8f, .75f), (.5f, .4f), (.8f, .05f), (-.55f, .15f)),
                Heart(Red, .2f, .07f, -.05f, .52f),
            ],
            4000118 =>
            [
                .. FishingRod(0x9DBF5A, Wood),
                .. Row(4, i => Ball(Leaf, .085f, -.3f + .2f * i, -.23f + .28f * i)),
                Egg(Leaf, .16f, .06f, .03f, .2f, .75f),
                Egg(Leaf, .16f, .06f, .03f, .05f, .15f),
            ],
            4000119 => [.. FishingRod(Grey, Blue), Spring(Blue, .12f, 6, .7f).At(0, .1f).Turn(z: -40)],
            4000120 =>
            [
                .. FishingRod(Dark, Green),
                Egg(Leaf, .2f, .1f, .04f, .15f, .35f),
                Egg(Leaf, .2f, .1f, .04f, -.3f, .15f),
            ],
            4000121 =>
            [
                .. FishingRod(Ink, White),
                Ring(Gold, .15f, .04f, -.55f, -.25f, .1f),
                Rod(Gold, .035f, -.55f, -.3f, .1f, -.55f, -.75f, .1f),
                Line(Gold, .035f, (-.75f, -.6f, .1f), (-.55f, -.78f, .1f), (-.35f, -.6f, .1f)),
            ],
            4000122 => [.. FishingRod(Gold, Red), Star(Gold, .42f, .08f, -.45f, .45f)],
            4000123 => Glasses(Red, Sky, round: true),
            4000124 => Telescope(Gold, Blue),
            4000125 =>
            [
                Ring(Violet, .55f, .1f, 0, .3f),
                Disc(Sky, .52f, .04f, 0, .3f).Shiny(),
                Rod(Violet, .1f, 0, -.35f, 0, 0, -.95f, 0),
                Ball(Ink, .07f, -.15f, .35f, .06f),
                Ball(Ink, .07f, .15f, .35f, .06f),
            ],
            4000126 =>
            [
                Ring(Ink, .5f, .09f, -.15f, .25f),
                Disc(Sky, .47f, .03f, -.15f, .25f).Shiny(),
                Rod(Wood, .1f, .22f, -.15f, 0, .75f, -.75f, 0),
                Box(Ink, .25f, .03f, .05f, -.2f, .35f, .06f),
            ],
            4000127 =>
            [
                .. Glasses(Wood, Yellow, round: true),
                Cone(Orange, .03f, .12f, .14f, 0, -.2f, .1f).Turn(x: 180),
                Cone(Wood, .14f, .03f, .2f, -.6f, .6f),
                Cone(Wood, .14f, .03f, .2f, .6f, .6f),
            ],
            _ => null,
        };

    /// <summary>Gold by itself, as the map shows it.</summary>
    public static Part[] Treasure() =>
        [
            .. Row(5, i => Can(i % 2 == 0 ? Gold : Yellow, .5f, .09f, i % 2 * .08f, -.6f + .2f * i).Shiny()),
            .. Coin(Gold, Yellow).Sized(.5f).Turn(y: 25).At(.65f, -.1f, .4f),
        ];

    /// <summary>
    /// The cutter is .5 deep against .08 for the face, so the square hole goes right through. The
    /// four marks fill the band between hole and rim: centred at .42 and reaching .12 each way,
    /// they run from .30 to .54, while the rim begins at .72 - .16 = .56. They are .1 deep, a
    /// little more than the face, or they would be buried in it.
    /// </summary>
    static Part[] Coin(uint rim, uint face) =>
        [
            Ring(rim, .72f, .16f).Shiny(),
            Disc(face, .74f, .08f).Cut(Box(0, .19f, .19f, .5f)),
            .. Wheel(4, _ => Box(rim, .05f, .12f, .1f, 0, .42f)),
        ];

    /// <summary>
    /// The three streaks follow the bulge of the ball: x is -.25, 0 and .25, and z is .70, .77 and
    /// .70, since the outer two are drawn back by .07. With one shared z they would not follow the
    /// curve. They are then slanted by 22 degrees about the ball's centre. The white dot's centre
    /// is about .88 from the middle, just beyond the radius of .85, so that it shows as a glint.
    /// Changing the radius means moving streaks and dot as well.
    /// </summary>
    static Part[] Marble(uint colour, uint heart) =>
        [
            Ball(colour, .85f).Shiny(),
            .. Row(3, i =>
                Egg(heart, .16f, .62f, .1f, -.25f + .25f * i, .02f, .77f - .07f * MathF.Abs(i - 1)).Turn(z: 22)
            ),
            Ball(White, .12f, -.32f, .42f, .7f),
        ];

    /// <summary>
    /// The white balls sit on the paper's edges to make the toothed border. The ten go up the sides
    /// at x -.75 or .75 and y -.72 to .72 in steps of .36; the eight go along top and bottom at y
    /// -.9 or .9 and x -.54 to .54. For example, i = 7 in the second row gives x = -.54 + 3 * .36 =
    /// .54 and y = .9. These numbers repeat the size of the first box and must change with it.
    /// Paper, picture and heart grow deeper in turn (.04, .06, .09) so that each shows on the one
    /// before.
    /// </summary>
    static Part[] Stamp() =>
        [
            Box(White, .75f, .9f, .04f),
            .. Row(10, i => Ball(White, .1f, i % 2 * 1.5f - .75f, -.72f + i / 2 * .36f)),
            .. Row(8, i => Ball(White, .1f, -.54f + i / 2 * .36f, i % 2 * 1.8f - .9f)),
            Box(Pink, .58f, .72f, .06f),
            Heart(Red, .36f, .09f, 0, .05f),
        ];

    /// <summary>
    /// The discs are centred on the short edges at x -1 and 1, so each bites a half circle out of
    /// the card, and their depth of .3 takes them through its .05. The dashes form a tear line at x
    /// -.66, with y from -.36 to .36. The sign is moved .15 to the right, away from that line, but
    /// its depth is left as given: it must already stand in front of the card's face at .05, and
    /// callers use .07. It is a single Part, so a mark made of several pieces does not fit.
    /// </summary>
    static Part[] Ticket(uint colour, Part sign) =>
        [
            Box(colour, 1, .55f, .05f).Cut(Disc(0, .16f, .3f, -1)).Cut(Disc(0, .16f, .3f, 1)),
            .. Row(4, i => Box(White, .02f, .07f, .06f, -.66f, -.36f + .24f * i)),
            sign.At(.15f, 0),
        ];

    /// <summary>
    /// Corners go round in equal steps of 6.28 / corners, about a full turn, starting at .3 radians
    /// so that the shape stands askew. Even corners reach .9 in height and odd ones .6, which makes
    /// the outline uneven. With 3 corners, the first is about (.24, .86) and the second about (.54,
    /// -.44). At least three are needed to enclose an area. The white streak lies at z .13, just
    /// before the plate's depth of .12, and does not move with the number of corners.
    /// </summary>
    static Part[] Shard(uint colour, int corners) =>
        [
            Plate(
                    colour,
                    .12f,
                    [
                        .. Enumerable
                            .Range(0, corners)
                            .Select(i =>
                                (
                                    .8f * MathF.Sin(i * 6.28f / corners + .3f),
                                    (i % 2 == 0 ? .9f : .6f) * MathF.Cos(i * 6.28f / corners + .3f)
                                )
                            ),
                    ]
                )
                .Shiny(),
            Rod(White, .04f, -.2f, .25f, .13f, .1f, .4f, .13f),
        ];

    /// <summary>
    /// Eight steps of .785 radians make one turn, and the extra point closes the last step. Height
    /// runs evenly from -height / 2 to height / 2: 7 turns at height 1.7 give 57 points from -.85
    /// to .85. The f in 8f matters, since whole-number division would keep the fraction at 0 until
    /// the last point. Turns must be at least 1, because 0 divides zero by zero and yields NaN. The
    /// wire is .07 thick but thinner for small coils: radius .45 keeps .07, while .12 gives .07 *
    /// .3 = .021.
    /// </summary>
    public static Part Spring(uint colour, float radius, int turns, float height) =>
        Line(
            colour,
            .07f * MathF.Min(1, radius * 2.5f),
            [
                .. Enumerable
                    .Range(0, turns * 8 + 1)
                    .Select(i =>
                        (
                            radius * MathF.Cos(i * .785f),
                            height * (i / (turns * 8f) - .5f),
                            radius * MathF.Sin(i * .785f)
                        )
                    ),
            ]
        );

    /// <summary>
    /// Depth comes before height in the parameters, so Bolt(.25f, .42f, -.15f) means z .42 and y
    /// -.15. The size scales the outline but not the thickness of .04: at .3 the bolt reaches from
    /// y -.3 to .3. Callers pass a z just beyond the front of the body, for example .36 on a can of
    /// radius .34; a smaller one would sink the bolt into it.
    /// </summary>
    static Part Bolt(float size, float z, float y = 0) =>
        Plate(
                Yellow,
                .04f,
                (.1f * size, size),
                (-.6f * size, -.1f * size),
                (-.05f * size, -.1f * size),
                (-.2f * size, -size),
                (.6f * size, .2f * size),
                (.08f * size, .2f * size)
            )
            .At(0, y, z);

    /// <summary>
    /// The pieces share fixed points, so moving one means moving its neighbours: the line starts at
    /// the rod's tip (.55, .95) and drops to y -.3, with float and hook below it at x .85. The
    /// handle is thicker than the rod (.085 against .045) and hides its lower end. Callers add
    /// their extras in these same coordinates. The leafy balls of 4000118, for instance, step by .2
    /// in x and .28 in y because that is close to the rod's slope of 1.8 / 1.3; a new angle here
    /// would leave them hanging in the air.
    /// </summary>
    public static Part[] FishingRod(uint rod, uint handle) =>
        [
            Rod(rod, .045f, -.75f, -.85f, 0, .55f, .95f, 0),
            Rod(handle, .085f, -.85f, -1, 0, -.6f, -.65f, 0),
            Disc(handle, .17f, .09f, -.42f, -.55f, .1f),
            Rod(Ink, .03f, -.42f, -.55f, .2f, -.28f, -.5f, .25f),
            Line(White, .014f, (.55f, .95f, 0), (.85f, .3f, 0), (.85f, -.3f, 0)),
            Ball(Red, .13f, .85f, -.38f),
            Ball(White, .12f, .85f, -.46f),
            Line(Grey, .03f, (.85f, -.6f, 0), (.85f, -.85f, 0), (.72f, -.92f, 0), (.65f, -.78f, 0)),
        ];

    /// <summary>
    /// The shoulder takes over the body's radius of .48 and starts at about y .19, where the body
    /// ends at .2, so no gap shows. The spout begins at .4, inside the shoulder, for the same
    /// reason. The sign is added as it comes, without being moved, so the caller has to place it on
    /// the front: both uses here centre it at y -.2 with z .48 or .5, at or just beyond the body's
    /// radius.
    /// </summary>
    static Part[] OilCan(uint colour, Part[] sign) =>
        [
            Can(colour, .48f, .5f, 0, -.3f),
            Cone(colour, .48f, .12f, .15f, 0, .34f),
            Line(Grey, .06f, (0, .4f, 0), (.25f, .8f, 0), (.75f, .95f, 0)),
            Ring(Grey, .25f, .05f, -.58f, -.25f),
            .. sign,
        ];

    /// <summary>
    /// All measures scale with size, so the flower keeps its look at .28 on an oil can and at .6 as
    /// a gift. Petals are centred at .75 of the size and reach .42 each way, from .33 to 1.17, and
    /// the dark disc of .55 covers their inner ends. The whole head is thus wider than size
    /// suggests: .28 gives a radius of about .33.
    /// </summary>
    public static Part[] Sunflower(float size) =>
        [
            .. Wheel(12, _ => Egg(Yellow, .2f * size, .42f * size, .06f * size, 0, .75f * size)),
            Disc(Dark, .55f * size, .12f * size),
        ];

    /// <summary>
    /// The given y is where the steam starts, so callers pass a height near the top of what is
    /// steaming; each wisp rises .45 from there. The wisps start at x -.3, 0 and .3 and sway by .1,
    /// -.02 and .08 on the way up, which gives the wave. With y = .8 their points lie at .8, .95,
    /// 1.1 and 1.25. Depth is fixed at 0, so steam further forward needs a move by the caller.
    /// </summary>
    public static Part[] Steam(float y) =>
        [
            .. Row(3, i =>
                Line(
                    0xE8F1FA,
                    .05f,
                    (-.3f + .3f * i, y, 0),
                    (-.2f + .3f * i, y + .15f, 0),
                    (-.32f + .3f * i, y + .3f, 0),
                    (-.22f + .3f * i, y + .45f, 0)
                )
            ),
        ];

    /// <summary>
    /// The side widens from .4 to .85 and runs from about y -.48 to .28, and the foot overlaps its
    /// lower end so that the two join. Contents should sit near y .3 and stay narrower than the
    /// rim, like the mound of radius .7 in 4000105. This takes a colour alone; the Bowl with three
    /// arguments that the gifts call is another method.
    /// </summary>
    public static Part[] Bowl(uint colour) =>
        [Cone(colour, .4f, .85f, .38f, 0, -.1f), Can(colour, .38f, .08f, 0, -.5f)];

    /// <summary>
    /// The rice lies to the left at x -.32 and the sauce to the right at .3, overlapping in the
    /// middle, and the three balls are raised to show above the sauce. Anything passed in more is
    /// added unmoved, and with no extras it is simply empty. Pieces must therefore come already
    /// placed on the plate, like the bolt of 4000107, which stands at y .6.
    /// </summary>
    public static Part[] Curry(uint sauce, params Part[] more) =>
        [
            Cone(White, .7f, 1, .08f),
            Egg(White, .5f, .35f, .55f, -.32f, .12f),
            Egg(sauce, .6f, .2f, .65f, .3f, .08f).Shiny(),
            Ball(Orange, .13f, .25f, .24f, .35f),
            Ball(Straw, .13f, .55f, .2f, .1f),
            Ball(Orange, .12f, .2f, .26f, -.2f),
            .. more,
        ];

    /// <summary>
    /// Body and band share the centre height -.15 and the radius .6, so the band sits half sunk
    /// round the widest part. The slot and its hole are set forward to z .5 and .53 because the
    /// ball's surface there is at about .55 and .58; with their own depth they just break through.
    /// The bow at .55 rests a little above the ball's top of .45. A new radius or height for the
    /// body has to be carried over to all of these.
    /// </summary>
    public static Part[] Bell(uint colour, uint ribbon) =>
        [
            Ball(colour, .6f, 0, -.15f).Shiny(),
            Hoop(Dark, .6f, .05f, 0, -.15f),
            Box(Ink, .22f, .05f, .1f, 0, -.4f, .5f),
            Ball(Ink, .09f, 0, -.32f, .53f),
            .. Bow(ribbon, .4f).At(0, .55f, .05f),
        ];

    /// <summary>
    /// Each loop is a cone laid on its side with the narrow end towards the knot, moved out by half
    /// the size and then tilted by 15 degrees. Because the tilt comes after the move, it swings the
    /// loop about the knot; the other way round, the loop would tilt in place and come away from
    /// it. The sides mirror each other, so the signs of both turns and of the move have to change
    /// together. The tails scale too: at size .4 they end at x -.18 and .18 and y -.38.
    /// </summary>
    public static Part[] Bow(uint colour, float size) =>
        [
            Ball(colour, .25f * size, 0, 0, .1f * size),
            Cone(colour, .5f * size, .12f * size, .45f * size).Turn(z: 90).At(.5f * size, 0).Turn(z: -15),
            Cone(colour, .5f * size, .12f * size, .45f * size).Turn(z: -90).At(-.5f * size, 0).Turn(z: 15),
            Rod(colour, .14f * size, 0, 0, 0, .45f * size, -.95f * size, 0),
            Rod(colour, .14f * size, 0, 0, 0, -.45f * size, -.95f * size, 0),
        ];

    /// <summary>
    /// The instrument lies along x with its bell to the right. The cone is turned by -90 degrees so
    /// that its wide end faces outwards, and it spans about .3 to 1, overlapping the tube that ends
    /// at .4. The lower pipe starts and ends on the tube at y 0, and the valves stand at x -.4, -.2
    /// and 0 between those ends. The hand-held trumpet has its own drawing along z and does not
    /// follow changes made here.
    /// </summary>
    public static Part[] Trumpet(uint colour) =>
        [
            Rod(colour, .08f, -.95f, 0, 0, .4f, 0, 0).Shiny(),
            Cone(colour, .08f, .5f, .35f).Turn(z: -90).At(.65f, 0).Shiny(),
            Line(colour, .06f, (-.5f, 0, 0), (-.5f, -.4f, 0), (.2f, -.4f, 0), (.2f, 0, 0)),
            .. Row(3, i => Can(Red, .07f, .16f, -.4f + .2f * i, .16f)),
        ];

    /// <summary>
    /// The ribs hug the paper because their radius follows the ellipse: .61 * sqrt(1 - (y / .72)²).
    /// At y -.44 that is about .48, at -.22 about .58 and at 0 the full .61, just inside the body's
    /// .62 so that the thin hoop shows on the skin. The .72 is the body's half height and has to
    /// change with it. A rib beyond that height would take the root of a negative number and get
    /// NaN as its radius. The dark caps at .68 cover both ends of the body.
    /// </summary>
    public static Part[] Lantern(uint colour) =>
        [
            Egg(colour, .62f, .72f, .62f).Glowing(.5f),
            .. Row(5, i =>
                Hoop(
                    0xC23A30,
                    .61f * MathF.Sqrt(1 - MathF.Pow((-.44f + .22f * i) / .72f, 2)),
                    .02f,
                    0,
                    -.44f + .22f * i
                )
            ),
            Can(Ink, .32f, .08f, 0, .68f),
            Can(Ink, .32f, .08f, 0, -.68f),
            Ring(Ink, .12f, .03f, 0, .85f),
            Rod(Gold, .04f, 0, -.75f, 0, 0, -1, 0),
        ];

    /// <summary>
    /// The flag changes the rims alone; lenses, bridge and arms are the same for both shapes. The
    /// glasses face forward along z, and callers add ornaments in these coordinates, such as the
    /// beak between the lenses in 4000127.
    /// </summary>
    static Part[] Glasses(uint frame, uint glass, bool round)
    {
        // Takes colour and shape from the enclosing call, so that the two sides differ in x alone.
        // Both shapes are nearly equal in width (.36 and .38 from the centre), which lets one set
        // of bridge and arms fit either.
        Part Rim(float x) => round ? Ring(frame, .36f, .07f, x) : Box(frame, .38f, .3f, .07f, x);
        // The fixed ends depend on the rims at x -.45 and .45: a round rim spans .09 to .81 on its
        // side, so the bridge from -.1 to .1 just touches both, and the arms start at .82 and run
        // back to z -.8. The lenses are a little smaller and thinner than the rims (.34 and .03
        // against .36 and .07), so that they sit inside the frame.
        return
        [
            Rim(-.45f),
            Rim(.45f),
            Disc(glass, .34f, .03f, -.45f).Shiny(),
            Disc(glass, .34f, .03f, .45f).Shiny(),
            Rod(frame, .05f, -.1f, .08f, 0, .1f, .08f, 0),
            Rod(frame, .05f, -.82f, .1f, 0, -.85f, .1f, -.8f),
            Rod(frame, .05f, .82f, .1f, 0, .85f, .1f, -.8f),
        ];
    }

    /// <summary>
    /// The tubes are stacked upright and the whole array is turned by -50 degrees at the end, so
    /// heights here can be read as places along the tube. The turn has to apply to the inner array
    /// before it is spread, or each part would need its own. The sections overlap, .2 to .9, -.3 to
    /// .3 and -.78 to -.22, and the trim rings at .25 and -.28 cover the joints. The Sky disc at
    /// .97 ends at 1, just beyond the front ring, so the glass stays visible.
    /// </summary>
    public static Part[] Telescope(uint trim, uint tube) =>
        [
            .. new[]
            {
                Can(tube, .3f, .35f, 0, .55f),
                Can(tube, .23f, .3f, 0, 0),
                Can(tube, .17f, .28f, 0, -.5f),
                Can(trim, .34f, .07f, 0, .9f),
                Can(trim, .27f, .06f, 0, .25f),
                Can(trim, .21f, .06f, 0, -.28f),
                Can(trim, .22f, .05f, 0, -.8f),
                Can(Sky, .28f, .03f, 0, .97f),
            }.Turn(z: -50),
        ];
}
