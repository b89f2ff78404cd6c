/*
 * Picks a drawing by a number or an asset name and gives back its parts, built anew for each call.
 * Campaigns and tips mostly borrow things from Items, Furniture, Gifts and Wear, while the medals
 * of the rankings are put together here from a metal, a ribbon and a sign. Unknown input is met in
 * different ways: a campaign falls back to Parcel, a ranking throws, and a tip gives null, which
 * the caller has to handle. A new ranking therefore needs its own case before a medal can be made
 * for it.
 */
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>Things that stand for something else.</summary>
static class Signs
{
    /// <summary>
    /// Parcel takes its colours from here by a remainder of 8, so the list must keep at least eight
    /// entries, and a ninth would not be used. Order matters, since a change of it recolours the
    /// parcels. For id 10 the box is 10 % 8 = 2, Yellow, and the ribbon (1 + 10 + 3) % 8 = 6, Pink;
    /// id 11 gives Green and Sky. The id must not be negative, as the remainder would be negative
    /// too and the index would throw.
    /// </summary>
    static readonly uint[] Colours = [Red, Orange, Yellow, Green, Blue, Violet, Pink, Sky];

    /// <summary>Signs by the numbers of the map's campaigns: each has its thing and an arrow up.</summary>
    public static Part[] OfBoost(int type) =>
        [
            .. type switch
            {
                1000 => [Star(Yellow, .9f, .15f)],
                1001 => Items.Of(2000004)!,
                1002 => Items.Of(13000001)!,
                1003 => Items.Of(4000001)!,
                2001 => Items.Of(4000002)!,
                2002 => Items.Of(4000004)!,
                2003 =>
                [
                    Cone(Violet, .1f, .8f, .4f, 0, -.3f),
                    Can(Violet, .8f, .15f, 0, .2f),
                    Rod(Yellow, .1f, 0, .3f, 0, 0, .75f, 0),
                    Ball(White, .14f, -.25f, .05f, .72f),
                    Ball(White, .14f, .25f, .05f, .72f),
                    Ball(Ink, .07f, -.25f, .05f, .84f),
                    Ball(Ink, .07f, .25f, .05f, .84f),
                ],
                3001 => Furniture.Of(1000019)!,
                _ => Parcel(type),
            },
            Plate(Red, .08f, (0, .45f), (.42f, 0), (.16f, 0), (.16f, -.4f), (-.16f, -.4f), (-.16f, 0), (-.42f, 0))
                .At(.8f, -.55f, 1),
        ];

    /// <summary>The best three places of a ranking, the first ten and the first hundred each have a metal and a ribbon.</summary>
    public static readonly int[] Places = [1, 2, 3, 10, 100];

    /// <summary>A medal beside a name, as small as its letters, by the number of the ranking.</summary>
    public static Part[] OfRanking(int type, int place)
    {
        // Place is one of the steps in Places, not a raw rank: 10 must match exactly, and 7 would
        // get the same look as 100, which has no case of its own. The suffix u makes the literals
        // uint like the named colours. The metal has to be known before the sign is chosen,
        // because ranking 12 sets three balls of it on its ink plate, in a diagonal from (-.2, .2)
        // to (.2, -.2).
        var (metal, ribbon) = place switch
        {
            1 => (Gold, Red),
            2 => (0xD5DCE8u, Blue),
            3 => (0xD98A4Eu, Leaf),
            10 => (Sky, Violet),
            _ => (0xB6E3ACu, Grey),
        };
        // Every sign is built flat around the origin and faces +z. It is moved to z .13
        // afterwards, just before the disc, which reaches .12, and only then is the whole medal
        // tilted, so the two stay together. The corners of the plates keep within .6 of the
        // middle, clear of the ring at .82. For ranking 2 a second cylinder, moved .24 aside, cuts
        // the first to a crescent; it is the longer one, so that it cuts right through, and the
        // turn by 90 comes last because both are made lying down.
        Part[] sign = type switch
        {
            1 => [Star(Ink, .5f, .04f)],
            2 =>
            [
                Form(
                    Ink,
                    Shape.Cylinder(.46f, .04f, .01f).Cut(Shape.Cylinder(.38f, .2f, .01f).At(.24f, 0, -.08f)).Turn(x: 90)
                ),
            ],
            3 => [Ring(Ink, .34f, .1f), Rod(Ink, .07f, 0, .2f, 0, 0, 0, 0), Rod(Ink, .07f, 0, 0, 0, .15f, 0, 0)],
            4 => [Disc(Ink, .44f, .04f).Cut(Box(0, .15f, .15f, .3f))],
            5 =>
            [
                Plate(
                    Ink,
                    .04f,
                    (0, .5f),
                    (.1f, .1f),
                    (.32f, -.45f),
                    (.14f, -.45f),
                    (0, -.2f),
                    (-.14f, -.45f),
                    (-.32f, -.45f),
                    (-.1f, .1f)
                ),
                Box(Ink, .24f, .045f, .04f, 0, .08f),
            ],
            6 => [Heart(Ink, .46f, .04f)],
            7 =>
            [
                Plate(
                    Ink,
                    .04f,
                    (-.45f, .35f),
                    (-.2f, .05f),
                    (0, .45f),
                    (.2f, .05f),
                    (.45f, .35f),
                    (.36f, -.35f),
                    (-.36f, -.35f)
                ),
            ],
            8 => [.. Items.Bow(Ink, .62f).At(0, .1f)],
            9 =>
            [
                Plate(
                    Ink,
                    .04f,
                    (-.42f, .4f),
                    (-.2f, .4f),
                    (-.2f, .2f),
                    (-.1f, .2f),
                    (-.1f, .4f),
                    (.1f, .4f),
                    (.1f, .2f),
                    (.2f, .2f),
                    (.2f, .4f),
                    (.42f, .4f),
                    (.42f, -.4f),
                    (-.42f, -.4f)
                ),
            ],
            10 => [Disc(Ink, .24f, .04f), .. Wheel(7, _ => Rod(Ink, .05f, 0, .36f, 0, 0, .46f, 0))],
            11 =>
            [
                Ball(Ink, .16f, -.2f, -.22f),
                Ball(Ink, .16f, .26f, -.14f),
                Rod(Ink, .05f, -.08f, -.2f, 0, -.08f, .36f, 0),
                Rod(Ink, .05f, .38f, -.12f, 0, .38f, .44f, 0),
                Rod(Ink, .08f, -.08f, .36f, 0, .38f, .44f, 0),
            ],
            12 => [Box(Ink, .38f, .38f, .04f), .. Row(3, i => Ball(metal, .08f, .2f * i - .2f, .2f - .2f * i, .05f))],
            13 =>
            [
                Box(Ink, .42f, .14f, .04f, 0, -.28f),
                Rod(Ink, .06f, 0, -.2f, 0, 0, .2f, 0),
                Ball(Ink, .17f, 0, .28f),
            ],
            14 => [Disc(Ink, .2f, .04f, 0, .2f), Egg(Ink, .4f, .28f, .06f, 0, -.25f)],
            15 => [Plate(Ink, .04f, (-.32f, .42f), (.32f, .42f), (.06f, 0), (.32f, -.42f), (-.32f, -.42f), (-.06f, 0))],
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, "a ranking without a medal"),
        };
        // It faces the viewer, so that its sign is as large as can be.
        return new[]
        {
            [
                Disc(metal, .85f, .12f).Shiny(),
                Ring(ribbon, .82f, .11f),
                Plate(ribbon, .06f, (-.6f, -.5f), (-.1f, -.7f), (-.35f, -1.3f), (-.52f, -1.1f), (-.82f, -1.12f))
                    .At(0, 0, -.1f),
                Plate(ribbon, .06f, (.6f, -.5f), (.1f, -.7f), (.35f, -1.3f), (.52f, -1.1f), (.82f, -1.12f))
                    .At(0, 0, -.1f),
            ],
            sign.At(0, 0, .13f),
        }
            .SelectMany(parts => parts)
            .ToArray()
            .Turn(x: -16, y: -26);
    }

    /// <summary>
    /// This is a property, so each read builds the parts again. Cone and hoop share the turn of -38
    /// and are moved after it. The hoop sits on the mouth of the cone: half its length, .52, along
    /// the tilted axis leads from (-.34, -.36) to about (-.02, .05), the place of the hoop, and
    /// both have the radius .44. Change the tilt, length or place of the cone and the hoop must
    /// follow. Both streamers start at one point just outside the mouth.
    /// </summary>
    static Part[] Cracker =>
        [
            Cone(Red, .06f, .44f, .52f).Turn(z: -38).At(-.34f, -.36f).Shiny(),
            Hoop(Yellow, .44f, .07f).Turn(z: -38).At(-.02f, .05f),
            Line(Sky, .05f, (.05f, .1f, 0), (.1f, .5f, .1f), (-.1f, .75f, .1f), (0, 1, 0)),
            Line(Green, .05f, (.05f, .1f, 0), (.5f, .1f, .1f), (.7f, -.1f, .1f), (1, 0, 0)),
            Star(Yellow, .2f, .05f, .55f, .6f),
            Star(Yellow, .13f, .05f, .4f, 1),
            Ball(Red, .08f, .95f, .45f),
            Ball(Sky, .08f, .8f, .9f),
            Ball(White, .07f, .3f, .5f),
        ];

    /// <summary>What a tip on the cover between two scenes is about, by its asset.</summary>
    public static Part[]? OfTip(string asset) =>
        asset switch
        {
            "Tip01" => Furniture.Of(1000052),
            "Tip02" => Furniture.Of(1000001),
            "Tip03" => Wear.OfRobot(2000003),
            "Tip04" => Items.Of(4000118),
            "Tip05" => Gifts.Of(3000001),
            "Tip06" => Cracker,
            "Tip07" => Furniture.Of(1000020),
            "Tip08" => Items.Of(4000004),
            "Tip09" => Gifts.Of(3000058),
            "Tip10" => Gifts.Of(3000057),
            "Tip11" => Furniture.Of(1000050),
            "Tip12" => Gifts.Of(3000053),
            "Tip13" => Furniture.Of(1000029),
            "Tip14" => Gifts.Of(3000046),
            "Tip15" => Furniture.Of(1000028),
            "Tip16" => Gifts.Of(3000019),
            "Tip17" => Gifts.Of(3000007),
            "Tip18" => Furniture.Of(1000083),
            "Tip19" => Gifts.Of(3000048),
            "Tip20" => Furniture.Of(1000007),
            "Tip21" => Furniture.Of(1000063),
            "Tip22" => Gifts.Of(3000022),
            "Tip23" => Furniture.Of(1000082),
            "Tip24" => Gifts.Of(3000005),
            _ => null,
        };

    /// <summary>Stands for what has no drawing of its own yet; neighbours differ.</summary>
    public static Part[] Parcel(int id) =>
        [
            Box(Colours[id % 8], .7f, .55f, .6f),
            Box(Colours[(id / 8 + id + 3) % 8], .12f, .57f, .62f),
            .. Items.Bow(Colours[(id / 8 + id + 3) % 8], .4f).At(0, .65f),
        ];
}
