/*
 * Builds the models of a snowball fight and the pictures made from them, as three tables from a
 * name to a function that makes the parts. Models holds the things themselves; Pictures and Signs
 * call its functions by name, then turn, size or move what they get. Nothing is built until a
 * function is called, so the tables may refer to each other whatever their order. The names are
 * plain strings: one that is renamed in Models but not in the other tables fails only when that
 * picture is made. Robot and House each serve several models that differ in colour.
 */
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>The toy town in winter, its fighters, and what they throw with. In metres, the foot at the origin, the front to +z.</summary>
static class SnowFight
{
    /// <summary>
    /// Snow colours the ground, the roofs, the tree tops and the balls alike, so a change here
    /// shows in all of them. Shade is the second tone that lets snow stand out from snow, as in the
    /// streets, the foot of the bank and half of the splash. Iron is for the robots' limbs and the
    /// barrel of the cannon. Brick is the wall of the red house alone; the post office-like
    /// SnowPost takes Red from the kit.
    /// </summary>
    const uint Snow = 0xF4FBFF,
        Shade = 0xD5E8F5,
        Iron = 0x8C97AD,
        Brick = 0xC9705C;

    /// <summary>
    /// Box takes half sizes, so the ground, .5 at y -.5, has its top at exactly 0, where the models
    /// stand. The two streets end at .003 and .004: just above the ground, and not level with each
    /// other where they cross. In the tree the green cones shrink and climb with i, with radii
    /// 1.25, .95 and .65 at heights 1.2, 1.95 and 2.7, and the last is snow. The plate of SnowPost
    /// lies at z 1.72 because the front wall of House is at 1.7. If House changes its depth, that
    /// plate has to move too.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Models = new Dictionary<string, Func<Part[]>>
    {
        ["SnowRobot1"] = () => Robot(Red),
        ["SnowRobot2"] = () => Robot(Blue),
        ["SnowRobot3"] = () => Robot(Green),

        ["SnowGround"] = () =>
            [
                Box(Snow, 32, .5f, 32, 0, -.5f, 0, .02f),
                // The streets hardly stand out, or their sides would be dark lines.
                Box(Shade, 2.2f, .01f, 28, 0, -.007f, 0, .001f),
                Box(Shade, 28, .01f, 2.2f, 0, -.006f, 0, .001f),
            ],
        ["SnowBank"] = () => [Box(Snow, 15, 1.1f, 1, 0, .6f, 0, .5f), Box(Shade, 15, .4f, 1.15f, 0, .2f, 0, .2f)],
        ["SnowHouseRed"] = () => House(Brick, Cream),
        ["SnowHouseBlue"] = () => House(Blue, White),
        ["SnowHouseYellow"] = () => House(Yellow, Wood),
        ["SnowPost"] = () => [.. House(Red, White), Box(Yellow, .9f, .3f, .06f, 0, 2.35f, 1.72f, .03f)],
        ["SnowTree"] = () =>
            [
                Can(Dark, .2f, .8f, 0, .4f),
                .. Row(3, i => Cone(i == 2 ? Snow : Green, 1.25f - .3f * i, .1f, 1.2f, 0, 1.2f + .75f * i)),
                .. Row(2, i => Cone(Snow, .8f - .3f * i, .1f, .5f, 0, 1.75f + .75f * i)),
            ],
        ["SnowFence"] = () =>
            [
                .. Row(5, i => Box(Wood, .16f, .5f, .06f, .5f * i - 1, .5f, 0, .03f)),
                Box(Wood, 1.25f, .07f, .05f, 0, .7f, .05f, .02f),
                Box(Snow, 1.28f, .07f, .12f, 0, 1.05f, 0, .05f),
            ],
        ["SnowFenceBroken"] = () =>
            [
                .. Row(4, i => Box(Wood, .16f, .4f, .06f).Turn(x: 80, z: 30 * i).At(.6f * i - 1, .08f, .2f * (i % 2))),
                Egg(Snow, 1, .12f, .4f, 0, .02f),
            ],

        ["SnowBall"] = () => [Ball(Snow, .17f), Ball(White, .07f, .08f, .08f, .08f)],
        ["SnowBallLarge"] = () => [Ball(Snow, .42f), Ball(Shade, .14f, .2f, .2f, .2f)],
        ["SnowDart"] = () => [Egg(Snow, .08f, .08f, .3f)],
        ["SnowSplash"] = () =>
            [.. Round(9, i => Ball(i % 2 == 0 ? Snow : Shade, .07f + .02f * (i % 3), 0, .1f * (i % 4), .3f))],
        ["SnowMarker"] = () => [Cone(Yellow, .02f, .2f, .34f, 0, 1.25f), Hoop(Yellow, .55f, .035f, 0, .05f)],
        ["SnowMitten"] = () =>
            [
                Egg(Red, .14f, .1f, .2f, 0, 0, .12f),
                Egg(Red, .06f, .06f, .1f, .14f, 0, .08f),
                Hoop(White, .11f, .05f).Turn(x: 90).At(0, 0, -.06f),
                Ball(Snow, .13f, 0, .15f, .14f),
            ],
        ["SnowPump"] = () =>
            [
                Rod(Yellow, .1f, 0, 0, -.2f, 0, 0, .5f),
                Ball(Snow, .16f, 0, .18f, .05f),
                Rod(Blue, .05f, 0, -.25f, 0, 0, 0, 0),
                Hoop(Red, .1f, .03f).Turn(x: 90).At(0, 0, .5f),
            ],
        ["SnowCannon"] = () =>
            [
                Rod(Iron, .19f, 0, .05f, -.3f, 0, .05f, .6f),
                Hoop(Red, .19f, .05f).Turn(x: 90).At(0, .05f, .6f),
                Hoop(Red, .19f, .05f).Turn(x: 90).At(0, .05f, -.2f),
                Rod(Wood, .05f, 0, -.25f, 0, 0, 0, 0),
            ],
        ["SnowPipe"] = () =>
            [
                Rod(Green, .045f, 0, 0, -.2f, 0, 0, .95f),
                .. Row(4, i => Hoop(Leaf, .045f, .015f).Turn(x: 90).At(0, 0, .25f * i)),
            ],
        ["SnowSpoon"] = () =>
            [
                Rod(Wood, .04f, 0, 0, -.2f, 0, .05f, .45f),
                Egg(Wood, .15f, .06f, .18f, 0, .06f, .6f),
                Ball(Snow, .15f, 0, .18f, .6f),
            ],
        ["SnowJacket"] = () =>
            [
                .. Row(3, i => Hoop(Orange, .27f, .1f, 0, .14f * i - .14f)),
                Rod(Yellow, .025f, 0, -.2f, .37f, 0, .22f, .37f),
            ],
        ["SnowMan"] = () =>
            [
                Ball(Snow, .42f, 0, -.05f),
                Ball(Snow, .28f, 0, .45f),
                Cone(Orange, .06f, .01f, .2f).Turn(x: 90).At(0, .45f, .36f),
                Ball(Ink, .04f, -.1f, .54f, .25f),
                Ball(Ink, .04f, .1f, .54f, .25f),
                Can(Red, .18f, .18f, 0, .78f),
                Rod(Dark, .025f, -.38f, .1f, 0, -.75f, .4f, 0),
                Rod(Dark, .025f, .38f, .1f, 0, .75f, .4f, 0),
            ],
    };

    /// <summary>What can be found in the town, for messages.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Pictures = new Dictionary<string, Func<Part[]>>
    {
        ["fieldbattle_Icon_01000001"] = () =>
            new[]
            {
                Rod(Orange, .11f, -.3f, .12f, 0, -.55f, -.16f, .05f),
                Rod(Orange, .11f, .3f, .12f, 0, .55f, -.16f, .05f),
            }
                .Concat(Models["SnowJacket"]())
                .ToArray()
                .Sized(2.2f),
        ["fieldbattle_Icon_01000011"] = () => Show("SnowMitten", 3.4f),
        ["fieldbattle_Icon_01000012"] = () => Show("SnowPump", 2),
        ["fieldbattle_Icon_01000013"] = () => Show("SnowCannon", 1.8f),
        ["fieldbattle_Icon_01000014"] = () => Show("SnowPipe", 1.6f),
        ["fieldbattle_Icon_01000015"] = () => Show("SnowSpoon", 1.8f),
    };

    /// <summary>A thing seen from its side, and a little from above.</summary>
    static Part[] Show(string model, float size) => Models[model]().Turn(y: 65).Turn(x: 18, z: 12).Sized(size);

    /// <summary>
    /// Inside this class the name Signs means this table and not the class Signs. The snowman is
    /// sized before it is moved, so the shift of -.25 and -.3 is not enlarged with it; the other
    /// order would give another place. The two balls are added afterwards and keep the sizes
    /// written here. Their z of .5 and .4 brings them forward, beside the snowman on the right,
    /// which is why he is shifted to the left.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Signs = new Dictionary<string, Func<Part[]>>
    {
        ["icon_FieldBattle"] = () =>
            [
                .. Models["SnowMan"]().Sized(1.25f).At(-.25f, -.3f),
                Ball(Snow, .4f, .75f, -.5f, .5f),
                Ball(Snow, .3f, .9f, .1f, .4f),
            ],
    };

    /// <summary>A robot, 1.2 m high with its aerial.</summary>
    static Part[] Robot(uint shell) =>
        [
            Box(Iron, .07f, .1f, .1f, -.13f, .1f, 0, .04f),
            Box(Iron, .07f, .1f, .1f, .13f, .1f, 0, .04f),
            Box(shell, .25f, .22f, .18f, 0, .4f, 0, .08f),
            Box(White, .15f, .1f, .03f, 0, .42f, .17f, .02f),
            Box(shell, .27f, .18f, .2f, 0, .82f, 0, .09f),
            Box(Ink, .2f, .1f, .04f, 0, .83f, .18f, .03f),
            Ball(Yellow, .045f, -.09f, .84f, .22f).Glowing(),
            Ball(Yellow, .045f, .09f, .84f, .22f).Glowing(),
            Rod(Iron, .015f, 0, 1, 0, 0, 1.13f, 0),
            Ball(Red, .045f, 0, 1.16f, 0),
            Rod(Iron, .05f, -.26f, .52f, 0, -.36f, .3f, .08f),
            Rod(Iron, .05f, .26f, .52f, 0, .36f, .38f, .22f),
        ];

    /// <summary>A house, 4 wide, 3.4 deep and 4 high.</summary>
    static Part[] House(uint wall, uint door) =>
        [
            Box(wall, 2, 1.3f, 1.7f, 0, 1.3f, 0, .05f),
            Box(Snow, 1.65f, .16f, 1.9f).Turn(z: 32).At(-1.05f, 3.15f),
            Box(Snow, 1.65f, .16f, 1.9f).Turn(z: -32).At(1.05f, 3.15f),
            Box(wall, .75f, .5f, 1.6f, 0, 2.9f, 0, .04f),
            Box(door, .42f, .75f, .06f, 0, .75f, 1.7f, .03f),
            Box(Yellow, .32f, .32f, .05f, -1.2f, 1.5f, 1.7f, .02f).Glowing(.4f),
            Box(Yellow, .32f, .32f, .05f, 1.2f, 1.5f, 1.7f, .02f).Glowing(.4f),
            Egg(Snow, 2.3f, .3f, 2, 0, 0),
        ];
}
