/*
 * Keeps a fixed table of people, each a look and a background colour, and turns a number into one
 * of them. Of, Cheering and Portrait wrap the number round the table's length, so the same number
 * means the same person in all three; it must not be negative, because % keeps the sign. Faces
 * builds the parts from the look, and Portrait hands them on to Poster. The private helpers make
 * hair, hats and glasses, which are joined into one array that Person takes as hair. PostBox
 * stands apart from the table.
 */
using static Figures.Wardrobe;
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>The people whom the player meets in rankings, lives and rooms, in the order of their table: the keepers of the town's shops first.</summary>
static class Townsfolk
{
    /// <summary>
    /// The first three are used as skins, the rest as hair, from which Person also takes the brows.
    /// </summary>
    const uint Fair = 0xFFDCC2,
        Warm = 0xF3C39F,
        Tan = 0xE0A077,
        Black = 0x3A3644,
        Silver = 0xD5D8E2,
        Chestnut = 0x6A4436,
        Honey = 0xD9A05B;

    /// <summary>
    /// These looks must stay above `people`: static fields are set from top to bottom, and the
    /// table would otherwise copy them before they exist. In each list the hair comes before hats
    /// or glasses, because Person reads its first part. Cuts such as [..^2] drop parts from the end
    /// and so rely on the order in which Hair returns them.
    /// </summary>
    public static readonly Look Postmistress = Cast.Looks[9],
        // the sisters of the shop that never closes: one has the nights, one the mornings
        NightSister = Person(
            Fair,
            0xF08A3C,
            [.. Bob(0x2E3A6B), Star(Yellow, .05f, .012f).Turn(y: 38).At(.165f, 1.29f, .165f)],
            Orange
        ),
        MorningSister = Person(Fair, 0x3FA0D0, [.. Bob(0x7CB7D6), .. Sun(-.165f, 1.29f, .165f)], Blue),
        Garage = Person(Tan, 0x5E7FA8, [.. Hair.Quiff(Chestnut), .. Goggles()], Blue, Red),
        Hardware = Old(
            Person(
                Warm,
                0x7A5A3C,
                [.. Short(0x8C8894), .. Band(Leaf), Rod(Yellow, .012f, .25f, 1.20f, .02f, .21f, 1.30f, .16f)],
                Leaf,
                Straw
            )
        ),
        OddsAndEnds = Old(Person(Warm, 0x6B8F5A, [.. Short(Silver), .. StrawHat(), .. Glasses(Ink)], 0xA5673F, Cream)),
        Arcade = Person(Fair, 0x3FA877, [.. Short(Black), .. CapBackwards(Red, Yellow)], Yellow, Red),
        Roulette = Person(Fair, 0x5A4A78, [.. Hair.Bun(Black, Red)[..^2]], Ink, Red);

    /// <summary>
    /// A person's number is the place in this list, 0 to 18, so an entry put in the middle
    /// renumbers all that follow; new ones belong at the end. Even that changes whom numbers from
    /// 19 on wrap to.
    /// </summary>
    static readonly (uint Ground, Look Look)[] people =
    [
        (0xFFD98A, Postmistress),
        (0x53628F, NightSister),
        (0xBFE6F5, MorningSister),
        (0xF7B29B, Garage),
        (0xCFE3B4, Hardware),
        (0xF9DDA8, OddsAndEnds),
        (0xFFC9C0, Arcade),
        (0xA9D8C0, Roulette),
        // at the heliport
        (0xC9E4FA, Person(Warm, 0x4B7FC0, Hair.Mushroom(Honey, White), Sky, White)),
        // the audience
        (0xFCE0EA, Person(Fair, 0x9A5A3C, Hair.Tails(Chestnut, Pink), Pink, White)),
        (0xFFE9A8, Person(Fair, 0xC0564A, [.. Hair.Bun(Honey, Red), .. Ribbon(Red)], Red, White)),
        (0xBCD4F2, Person(Warm, 0x5A4436, Short(Black), Blue, Yellow)),
        (0xE2F0A6, Person(Fair, 0x6F9A3A, Hair.Beret(0x5B3B30, Yellow, Leaf), Yellow, Leaf)),
        (0xF8B98A, Person(Tan, 0xA05A2C, [.. Hair.Quiff(0xC9532E), .. Band(White)], Orange, White)),
        (0xEFE2CF, Person(Fair, 0xB08A5A, Bob(0xC7A27C), Cream, Pink)),
        (0xC4CBE8, Person(Fair, 0x4E5A9A, [.. Hair.Bun(0x35406E, White)[..^2], .. Glasses(Red)], White, Blue)),
        (0xA6E0E0, Person(Tan, 0x2E8FA8, Hair.Braid(0x2F6F86, Yellow), White, 0x2E8FA8)),
        (0xC6E8C8, Person(Warm, 0x4FA070, [.. Short(0x4A6B3A), .. Sprout()], Green, White)),
        (0xE6DCF0, Person(Warm, 0x7A6A5A, Hair.Peaked(0x5C4A42, Sky, White)[..^1], Sky, Ink)),
    ];

    /// <summary>
    /// With 19 people, number 20 gives 20 % 19 = 1, the night sister.
    /// </summary>
    public static Part[] Of(int number) => Faces.Of(people[number % people.Length].Look);

    /// <summary>The same one in the audience, where everybody holds up a light.</summary>
    public static Part[] Cheering(int number, uint light) =>
        Faces.Of(people[number % people.Length].Look, light: light);

    /// <summary>From the shoulders up, on a colour of one's own.</summary>
    public static byte[] Portrait(int number) => Poster.Face(Of(number), people[number % people.Length].Ground);

    /// <summary>Who stands before each station and speaks. `light`: how brightly the foot of his eyes shines, 0 to 1.</summary>
    public static Part[] PostBox(float light = 0) =>
        (
            (Part[])
                [
                    Can(Red, .585f, .85f, 0, -.48f),
                    Egg(Red, .68f, .5f, .68f, 0, .42f).Cut(Box(Red, 1, .5f, 1, 0, -.08f)),
                    Can(Deep(Red), .7f, .05f, 0, .42f),
                    Ball(Yellow, .08f, 0, .95f),
                    Line(
                        Ink,
                        .02f,
                        (-.14f, -.4f, .58f),
                        (-.08f, -.45f, .59f),
                        (0, -.47f, .6f),
                        (.08f, -.45f, .59f),
                        (.14f, -.4f, .58f)
                    ),
                    .. Many(2, i => Eye(light).Turn(y: 24 - i * 48)),
                    .. Row(2, i => Egg(0xFF8A76, .09f, .055f, .03f, 0, -.28f, .575f).Turn(y: 40 - i * 80)),
                ]
        ).Turn(y: -14);

    /// <summary>
    /// At a light of 0 or less the orange foot is left out altogether, leaving two parts, not
    /// three. The cast gives the empty list a type to spread.
    /// </summary>
    static Part[] Eye(float light) =>
        [
            Egg(Ink, .13f, .18f, .05f, 0, -.02f, .56f),
            .. light > 0 ? [Egg(Orange, .075f, .05f, .04f, 0, -.11f, .585f).Glowing(light)] : (Part[])[],
            Ball(White, .035f, .045f, .06f, .61f),
        ];

    /// <summary>
    /// The brows are a deeper shade of the first hair part, so `hair` must not be empty and must
    /// begin with real hair, not with a band or hat.
    /// </summary>
    static Look Person(uint skin, uint eyes, Part[] hair, uint cloth, uint trim = White) =>
        new(skin, eyes, hair, [Blouse(cloth, trim)]) { Brows = Deep(hair[0].Paint.Colour) };

    /// <summary>
    /// Works on a copy, so it can be put round any finished look without changing it.
    /// </summary>
    static Look Old(Look look) => look with { HasLines = true, Lash = -.006f };

    /// <summary>Cuts of performers without what only they wear: headphones, a wave.</summary>
    static Part[] Bob(uint colour) => Hair.Mushroom(colour, colour)[..^3];

    /// <summary>
    /// Leaves out the last part of the quiff, and keeps the first, which the brows need.
    /// </summary>
    static Part[] Short(uint colour) => Hair.Quiff(colour)[..^1];

    /// <summary>
    /// Eight rays and the middle are turned as one, before they are moved, so they turn about their
    /// own centre. Place and angle mirror the night sister's star.
    /// </summary>
    static Part[] Sun(float x, float y, float z) =>
        [.. Wheel(8, _ => Ball(Orange, .010f, .040f)).Append(Ball(Yellow, .028f)).ToArray().Turn(y: -38).At(x, y, z)];

    /// <summary>
    /// Tilted while still at the origin, then lifted to the forehead; Goggles are built on it too.
    /// </summary>
    static Part[] Band(uint colour) => [Hoop(colour, .236f, .020f).Turn(x: -10).At(0, 1.285f, -.020f)];

    /// <summary>
    /// Glass 0 is at x -.075 and turned by -22 degrees, glass 1 at .075 and 22, so they follow the
    /// curve of the band.
    /// </summary>
    static Part[] Goggles() =>
        [
            .. Band(Ink),
            .. Many(2, i =>
                new[] { Disc(Sky, .046f, .014f).Shiny(), Ring(Grey, .048f, .012f) }
                    .Turn(x: -24, y: i * 44 - 22)
                    .At(i * .15f - .075f, 1.310f, .236f)
            ),
        ];

    /// <summary>
    /// The rings are centred at -.084 and .084 with a radius of .066, so their inner edges are at
    /// .018, just where the bridge, .020 to each side, can reach them.
    /// </summary>
    static Part[] Glasses(uint colour) =>
        [
            .. Row(2, i => Ring(colour, .066f, .0065f).Turn(y: i * 41 - 20.5f).At(i * .168f - .084f, 1.142f, .213f)),
            Rod(colour, .0065f, -.020f, 1.146f, .232f, .020f, 1.146f, .232f),
        ];

    /// <summary>
    /// Brim, crown and ribbon share one array so that they tilt together; tilted singly after being
    /// placed, they would come apart.
    /// </summary>
    static Part[] StrawHat() =>
        new[] { Can(Straw, .345f, .012f), Cone(Straw, .215f, .180f, .075f, 0, .075f), Can(Red, .219f, .020f, 0, .028f) }
            .Turn(x: -10)
            .At(0, 1.335f, -.030f);

    /// <summary>
    /// The face looks towards positive z, so the peak at z -.300 lies behind the crown.
    /// </summary>
    static Part[] CapBackwards(uint colour, uint button) =>
        [
            Egg(colour, .262f, .165f, .252f, 0, 1.300f, -.035f),
            Egg(colour, .150f, .016f, .110f, 0, 1.290f, -.300f),
            Ball(button, .026f, 0, 1.465f, -.035f),
        ];

    /// <summary>
    /// The loops are at x .080 and .176, with the knot halfway at .128, all on one side of the
    /// head.
    /// </summary>
    static Part[] Ribbon(uint colour) =>
        [
            .. Row(2, i => Egg(colour, .055f, .036f, .020f).Turn(z: i * 50 - 25).At(i * .096f + .080f, 1.395f, .110f)),
            Ball(colour, .020f, .128f, 1.390f, .120f),
        ];

    /// <summary>
    /// The leaves lean 25 degrees in opposite ways, at x -.046 and .046, a little above the stem's
    /// end at 1.49.
    /// </summary>
    static Part[] Sprout() =>
        [
            Rod(Leaf, .010f, 0, 1.41f, -.02f, 0, 1.49f, -.02f),
            .. Row(2, i => Egg(Green, .052f, .014f, .026f).Turn(z: i * -50 + 25).At(i * .092f - .046f, 1.505f, -.02f)),
        ];
}
