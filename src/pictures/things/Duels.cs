/*
 * Builds the props, stages and pictures of the duels out of coloured parts. Three dictionaries
 * hold them by name, and each value is a function, so nothing is built until a caller looks up a
 * name and calls what it finds. Shapes that come in several colours or poses lie in methods such
 * as Pot, Penguin and Bear, which the entries call with their own arguments. Signs also takes
 * parts from Models by key, but only when a sign is built: a key renamed in just one of them still
 * compiles, then throws KeyNotFoundException at that moment.
 */
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>The stages of the duels between a performer and a viewer, in metres. What stands on the ground has its foot at the origin.</summary>
static class Duels
{
    /// <summary>
    /// Several models share these colours, so a change to one shows in more than one place. Meadow
    /// is the ground of both BirdMeadow and FruitGarden, Honey is in the hive and in each Pot, and
    /// Fur and Skin belong to the seals by the floe as well as to Gorilla. Pale(Sea) gives the
    /// waves, the fish and the ring around a seal, so these follow the water. Names such as Red and
    /// Wood come through the static using of Kit; a constant declared here would hide one of the
    /// same name there.
    /// </summary>
    const uint Ice = 0xCDEBFA,
        Snow = 0xF4FBFF,
        Sea = 0x4FA3DD,
        Meadow = 0xA9DC9C,
        Honey = 0xF7B733,
        Fur = 0x6B5A52,
        Skin = 0xE8C7A4;

    /// <summary>
    /// Entries are set by index, so a repeated key silently replaces the earlier one. Some numbers
    /// depend on each other. The floe's edge pieces grow by .12 while moving in by as much, so each
    /// reaches .7 + 4.65 = 5.35 from the middle. The catapult's wheels need the whole-number
    /// division in i / 2: i from 0 to 3 gives z of -.5, -.5, .5, .5, while x alternates between
    /// -.85 and .85. BirdTable's red strips lie .001 apart in height, so their tops don't share a
    /// plane where they cross.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Models = new Dictionary<string, Func<Part[]>>
    {
        ["BirdMeadow"] = () =>
            [
                Can(Meadow, 15, .1f, 0, -3.1f),
                .. Round(9, i => Ball(i % 2 == 0 ? Green : Leaf, 1.5f + .3f * (i % 3), 0, -2.6f, 11 - i % 2)),
                .. Round(7, i => Ball(i % 2 == 0 ? White : Pink, .14f, 0, -2.95f, 4.8f + .5f * (i % 3))),
            ],
        ["BirdTable"] = () =>
            [
                Box(Wood, 2.5f, .2f, 2.5f, 0, -.1f, 0, .08f),
                Box(Cream, 2.1f, .02f, 2.1f, 0, .085f, 0, .01f),
                Box(Red, 2.1f, .005f, .3f, 0, .105f, 0, .002f),
                Box(Red, .3f, .005f, 2.1f, 0, .106f, 0, .002f),
                .. Furniture.Legs(Dark, 2.1f, 2.1f, -2.4f, -.2f, .18f),
            ],
        ["BirdHive"] = () =>
            [
                .. Row(5, i =>
                    Hoop(i % 2 == 0 ? Honey : Yellow, .28f - .05f * Math.Max(0, i - 2), .17f, 0, .17f + .34f * i)
                ),
                Can(Honey, .26f, .8f, 0, .82f),
                Disc(Ink, .13f, .04f, 0, .62f, .45f),
            ],
        ["BirdBee"] = () =>
            [
                Egg(Yellow, .16f, .14f, .22f),
                Hoop(Ink, .13f, .03f).Turn(x: 90).At(0, 0, -.04f),
                Hoop(Ink, .1f, .03f).Turn(x: 90).At(0, 0, -.14f),
                Egg(White, .16f, .02f, .09f, -.18f, .16f).Turn(z: 20),
                Egg(White, .16f, .02f, .09f, .18f, .16f).Turn(z: -20),
                Ball(Ink, .03f, -.06f, .04f, .2f),
                Ball(Ink, .03f, .06f, .04f, .2f),
            ],
        ["BirdPotSmall"] = () => Pot(Orange, Cream, White),
        ["BirdPotMiddle"] = () => Pot(Blue, Yellow, White),
        ["BirdPotLarge"] = () => [.. Pot(Gold, Red, Yellow), Star(White, .15f, .02f, 0, -.06f, .35f)],
        ["BirdAcorn"] = () =>
            [Ball(Wood, .32f), Egg(Dark, .34f, .2f, .34f, 0, .16f), Rod(Dark, .04f, 0, .3f, 0, 0, .44f, 0)],
        ["BirdMark"] = () => [Hoop(Red, .3f, .06f), Ball(Red, .1f)],
        ["BirdSlingRed"] = () => Sling(Red),
        ["BirdSlingBlue"] = () => Sling(Blue),
        ["BirdPawsRed"] = () => Paws(Red),
        ["BirdPawsBlue"] = () => Paws(Blue),

        ["PenguinFloe"] = () =>
            [
                Can(Snow, 5, .12f, 0, -.12f),
                // The edge is broken, as far as one can stand.
                .. Round(8, i =>
                    Can(Snow, .7f + .12f * (i % 3), .12f, 0, -.12f, 4.65f - .12f * (i % 3)).Turn(y: 22.5f)
                ),
                .. Round(8, i => Can(Ice, .8f, .5f, 0, -.74f, 4.4f).Turn(y: 22.5f)),
                Cone(Ice, 4.2f, 4.9f, .5f, 0, -.72f),
                Line(Ice, .035f, (-5, -.01f, 1.6f), (-3.6f, -.01f, 1.1f), (-3, -.01f, 1.9f), (-1.9f, -.01f, 1.7f)),
                Line(Ice, .035f, (4.9f, -.01f, -.9f), (3.7f, -.01f, -1.5f), (3.2f, -.01f, -.8f), (2.4f, -.01f, -1.1f)),
                .. Many(3, i => Fish().Turn(y: 70 * i - 30).At(2.6f * i - 2.6f, 0, i == 1 ? -.4f : 2.4f - 2.3f * i)),
                Can(Sea, 18, .05f, 0, -1.05f),
                Hoop(Pale(Sea), 5.5f, .07f, 0, -1),
                .. Round(17, i => Egg(Pale(Sea), .4f + .1f * (i % 4), .03f, .07f, 0, -.99f, 6.3f + .9f * (i % 5))),
                .. Round(5, i => Box(Snow, .7f + .1f * i, .25f, .5f, 0, -.95f, 8.4f + .5f * (i % 3), .12f)),
                .. Seal().Turn(y: 195).At(-4.6f, -1, 5.4f),
                .. Seal().Sized(.7f).Turn(y: 160).At(5.3f, -1, 4.6f),
            ],
        ["PenguinRed"] = () => Penguin(Red),
        ["PenguinBlue"] = () => Penguin(Blue),
        ["PenguinIce"] = () =>
            [Box(Ice, .5f, .5f, .5f, 0, .5f, 0, .08f), Box(Snow, .47f, .04f, .47f, 0, .98f, 0, .03f)],
        ["PenguinSnowman"] = () =>
            [
                Ball(Snow, .42f, 0, .38f),
                Ball(Snow, .28f, 0, .9f),
                Cone(Orange, .06f, .01f, .12f).Turn(x: 90).At(0, .9f, .36f),
                Ball(Ink, .04f, -.1f, .99f, .25f),
                Ball(Ink, .04f, .1f, .99f, .25f),
                Hoop(Green, .24f, .06f, 0, .7f),
            ],
        ["PenguinArrowRed"] = () => Pointer(Red),
        ["PenguinArrowBlue"] = () => Pointer(Blue),

        ["FruitGarden"] = () =>
            [
                Can(Meadow, 16, .1f, 0, -2.6f),
                .. Round(8, i => Ball(i % 2 == 0 ? Leaf : Green, 1.7f + .2f * (i % 3), 0, -2, 11)),
                // The frame in which the bowl sways.
                Rod(Dark, .14f, 0, -2.5f, -2.2f, 0, .1f, -2.2f),
                Rod(Dark, .14f, 0, -2.5f, 2.2f, 0, .1f, 2.2f),
                Rod(Dark, .07f, 0, -.05f, -2.2f, 0, -.05f, 2.2f),
            ],
        ["FruitBowl"] = () =>
            [
                Box(Straw, 1.8f, .1f, 1.8f, 0, 0, 0, .04f),
                Box(Wood, .09f, .28f, 1.85f, 1.8f, .18f, 0, .04f),
                Box(Wood, .09f, .28f, 1.85f, -1.8f, .18f, 0, .04f),
                Box(Wood, 1.85f, .28f, .09f, 0, .18f, 1.8f, .04f),
                Box(Wood, 1.85f, .28f, .09f, 0, .18f, -1.8f, .04f),
            ],
        ["FruitCatapult"] = () =>
            [
                Box(Wood, .8f, .12f, .6f, 0, -1.5f),
                .. Row(4, i => Can(Dark, .3f, .08f).Turn(z: 90).At(i % 2 * 1.7f - .85f, -1.7f, i / 2 - .5f)),
                Rod(Wood, .1f, 0, -1.4f, .3f, 0, -.4f, 0),
                Cone(Red, .1f, .4f, .1f, 0, -.35f),
            ],
        ["FruitApple"] = () =>
            [Ball(Red, .42f), Rod(Dark, .04f, 0, .36f, 0, .06f, .58f, 0), Egg(Leaf, .14f, .04f, .07f, .18f, .5f)],
        ["FruitOrange"] = () => [Ball(Orange, .36f), Ball(Leaf, .06f, 0, .35f)],
        ["FruitMelon"] = () =>
            [
                Ball(Green, .6f),
                .. Row(4, i => Hoop(Pale(Green), .585f, .025f).Turn(x: 90).Turn(y: 45 * i)),
                Line(Leaf, .05f, (-.2f, .72f, 0), (0, .72f, 0), (0, .56f, 0)),
            ],
        ["FruitBanana"] = () =>
            [
                Line(Yellow, .17f, (-.55f, .2f, 0), (-.3f, -.03f, 0), (0, -.1f, 0), (.3f, -.03f, 0), (.55f, .2f, 0)),
                Ball(Dark, .08f, -.64f, .32f),
                Ball(Dark, .08f, .64f, .32f),
            ],
        ["FruitPineapple"] = () =>
            [
                Egg(Gold, .4f, .5f, .4f),
                .. Row(3, i => Hoop(Orange, .36f - .04f * Math.Abs(i - 1), .035f, 0, .22f * i - .22f)),
                .. Round(5, i => Cone(Leaf, .09f, .01f, .2f, 0, .62f, .1f).Turn(x: 12)),
            ],
        ["FruitGrapes"] = () =>
            [
                .. Many(3, floor => Round(3, i => Ball(Violet, .2f, 0, .2f * floor - .2f, .22f)).Turn(y: 60 * floor)),
                Ball(Violet, .2f, 0, .34f),
                Rod(Dark, .04f, 0, .45f, 0, 0, .68f, 0),
            ],
        ["FruitMark"] = () => [Hoop(Yellow, .5f, .05f), Hoop(Red, .2f, .05f)],
    };

    /// <summary>Fish below the ice.</summary>
    static Part[] Fish() => [Egg(Pale(Sea), .45f, .012f, .18f), Egg(Pale(Sea), .14f, .01f, .2f, .5f)];

    /// <summary>The seal looks out of the water.</summary>
    static Part[] Seal() =>
        [
            Egg(Fur, .5f, .34f, .8f, 0, -.02f, -.55f),
            Ball(Fur, .42f, 0, .32f),
            Egg(Skin, .22f, .15f, .16f, 0, .24f, .34f),
            Ball(Ink, .07f, 0, .34f, .47f),
            Ball(Ink, .06f, -.17f, .44f, .35f),
            Ball(Ink, .06f, .17f, .44f, .35f),
            Hoop(Pale(Sea), .62f, .05f, 0, .02f, -.1f),
        ];

    /// <summary>The pictures beside the monitor.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Pictures = new Dictionary<string, Func<Part[]>>
    {
        ["BearRed"] = () => Bear(Red, isPulling: true),
        ["BearBlue"] = () => Bear(Blue, isPulling: true),
        ["BearRedShot"] = () => Bear(Red, isPulling: false),
        ["BearBlueShot"] = () => Bear(Blue, isPulling: false),
        ["GorillaRed"] = () => Gorilla(Red, isThrowing: false),
        ["GorillaBlue"] = () => Gorilla(Blue, isThrowing: false),
        ["GorillaRedThrow"] = () => Gorilla(Red, isThrowing: true),
        ["GorillaBlueThrow"] = () => Gorilla(Blue, isThrowing: true),
    };

    /// <summary>What stands for each duel, by the names that its screen asks for.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Signs = new Dictionary<string, Func<Part[]>>
    {
        ["Icon_Bird"] = () =>
            [.. Pot(Gold, Red, Yellow).Sized(1.9f), .. Models["BirdBee"]().Sized(1.8f).At(.75f, .8f, .5f)],
        ["Icon_Penguin"] = () =>
            [.. Penguin(Red).Sized(1.3f).At(-.5f, -.8f), .. Penguin(Blue).Sized(1.1f).At(.65f, -.4f, -.5f)],
        ["Icon_Dovodiva2"] = () =>
            [
                .. Models["FruitApple"]().Sized(1.1f).At(-.5f, .1f),
                .. Models["FruitOrange"]().Sized(1.1f).At(.4f, 0, .2f),
                .. Models["FruitBanana"]().At(0, .55f, -.4f),
                Egg(Wood, 1, .45f, .7f, 0, -.5f),
            ],
    };

    /// <summary>A pot of honey, .7 high and wide, about its middle.</summary>
    static Part[] Pot(uint clay, uint cloth, uint label) =>
        [
            Cone(clay, .26f, .34f, .24f, 0, -.1f),
            Can(Honey, .28f, .05f, 0, .15f),
            Cone(cloth, .35f, .25f, .06f, 0, .25f),
            Disc(label, .17f, .02f, 0, -.08f, .32f),
        ];

    /// <summary>A fork, seen from behind; the ball lies between its tips.</summary>
    static Part[] Sling(uint colour) =>
        [
            Line(Wood, .1f, (0, -1.4f, .25f), (0, -.75f, .25f), (-.62f, -.2f, .25f), (-.7f, .3f, .25f)),
            Line(Wood, .1f, (0, -.75f, .25f), (.62f, -.2f, .25f), (.7f, .3f, .25f)),
            Hoop(colour, .1f, .05f, -.7f, .2f, .25f),
            Hoop(colour, .1f, .05f, .7f, .2f, .25f),
        ];

    /// <summary>
    /// The paws that draw the sling, with its bands. They are built about the same origin as Sling:
    /// each band starts at (-.7, .2, .25) or (.7, .2, .25), just where Sling has its coloured
    /// hoops, so whoever moves those must move these ends too. From there the bands run back to z =
    /// -.3 and end .4 apart, with a paw just behind each end. The cuffs are tilted while still at
    /// the origin, and At then only moves them. Left and right differ in nothing but the sign of x.
    /// </summary>
    static Part[] Paws(uint colour) =>
        [
            Rod(Straw, .04f, -.7f, .2f, .25f, -.2f, 0, -.3f),
            Rod(Straw, .04f, .7f, .2f, .25f, .2f, 0, -.3f),
            Ball(Wood, .17f, -.25f, -.12f, -.38f),
            Ball(Wood, .17f, .25f, -.12f, -.38f),
            Hoop(colour, .15f, .05f).Turn(x: 60).At(-.3f, -.25f, -.5f),
            Hoop(colour, .15f, .05f).Turn(x: 60).At(.3f, -.25f, -.5f),
        ];

    /// <summary>
    /// Stands on the origin and looks along positive z, the way that Pointer points. The sizes of
    /// an egg count from its middle, so the body (.52 high about y = .52) and the feet (.05 about
    /// .05) both end at y = 0, and the bobble on the cap reaches 1.16 + .09 = 1.25. The white belly
    /// shows because it comes to z = .29 + .2 = .49, while the black body ends at .44; pushed back
    /// by more than .05 it would sink in. `scarf` colours the cap as well as the scarf, whose loose
    /// end hangs on one side only.
    /// </summary>
    static Part[] Penguin(uint scarf) =>
        [
            Egg(Ink, .46f, .52f, .44f, 0, .52f),
            Egg(White, .33f, .38f, .2f, 0, .44f, .29f),
            Egg(White, .2f, .14f, .1f, 0, .82f, .3f),
            Cone(Orange, .09f, .01f, .1f).Turn(x: 90).At(0, .77f, .46f),
            Ball(Ink, .035f, -.1f, .86f, .39f),
            Ball(Ink, .035f, .1f, .86f, .39f),
            Hoop(scarf, .41f, .07f, 0, .68f),
            Egg(scarf, .08f, .16f, .05f, .22f, .52f, .44f),
            Egg(scarf, .3f, .18f, .28f, 0, .97f),
            Ball(White, .09f, 0, 1.16f),
            Egg(Ink, .06f, .24f, .13f, -.48f, .45f).Turn(z: -14),
            Egg(Ink, .06f, .24f, .13f, .48f, .45f).Turn(z: 14),
            Egg(Orange, .13f, .05f, .18f, -.18f, .05f, .2f),
            Egg(Orange, .13f, .05f, .18f, .18f, .05f, .2f),
        ];

    /// <summary>The pointer lies flat and points along z, from just before the penguin.</summary>
    static Part[] Pointer(uint colour) =>
        [
            Plate(
                    colour,
                    .05f,
                    (0, 3),
                    (.6f, 2.1f),
                    (.25f, 2.1f),
                    (.25f, .6f),
                    (-.25f, .6f),
                    (-.25f, 2.1f),
                    (-.6f, 2.1f)
                )
                .Turn(x: 90)
                .Glowing(.4f),
        ];

    /// <summary>
    /// Seen from the chest up, with the origin inside the figure and not at its foot. `isPulling`
    /// changes only eyes and arms, so the two pictures of a bear match in all else. While it pulls,
    /// the eyes are .1 high and the hands meet near the middle at x = -.3 and .3; after the shot
    /// the eyes narrow to .03 and the arms fly out to -.95 and .95 and up to y = .25. Both arms
    /// repeat the same choices with x mirrored, so change them together. The head's lowest point,
    /// .35 - .62 = -.27, dips just below the top of the cloth at -.25, which leaves no gap.
    /// </summary>
    static Part[] Bear(uint cloth, bool isPulling) =>
        [
            Ball(Wood, .62f, 0, .35f),
            Ball(Wood, .22f, -.48f, .85f),
            Ball(Wood, .22f, .48f, .85f),
            Egg(Cream, .32f, .22f, .2f, 0, .18f, .5f),
            Ball(Ink, .08f, 0, .28f, .7f),
            Egg(Ink, .07f, isPulling ? .1f : .03f, .05f, -.24f, .5f, .55f),
            Egg(Ink, .07f, isPulling ? .1f : .03f, .05f, .24f, .5f, .55f),
            Cone(cloth, .55f, .4f, .35f, 0, -.6f),
            Rod(Wood, .17f, -.45f, -.4f, .1f, isPulling ? -.3f : -.95f, isPulling ? -.3f : .25f, .6f),
            Rod(Wood, .17f, .45f, -.4f, .1f, isPulling ? .3f : .95f, isPulling ? -.3f : .25f, .6f),
        ];

    /// <summary>
    /// `isThrowing` is true only for the pictures whose names end in Throw, whereas Bear gets true
    /// for its plain names. It changes the mouth and the arms: the mouth opens from .03 to .12 high
    /// and narrows from .2 to .18, and the hands go from y = -.9, hanging, to .6, raised. The eyes
    /// stay as they are. Mouth and eyes are thin eggs set at the surface of the face: the muzzle
    /// lies at about z = .64 where the mouth is, so a mouth moved back by more than its depth of
    /// .05 would vanish inside.
    /// </summary>
    static Part[] Gorilla(uint cloth, bool isThrowing) =>
        [
            Ball(Fur, .58f, 0, .4f),
            Egg(Skin, .42f, .3f, .2f, 0, .22f, .46f),
            Egg(Skin, .38f, .16f, .12f, 0, .55f, .5f),
            Egg(Ink, .06f, .09f, .05f, -.17f, .56f, .62f),
            Egg(Ink, .06f, .09f, .05f, .17f, .56f, .62f),
            Egg(Ink, isThrowing ? .18f : .2f, isThrowing ? .12f : .03f, .05f, 0, .1f, .64f),
            Egg(Fur, .75f, .5f, .45f, 0, -.5f),
            Egg(cloth, .5f, .3f, .2f, 0, -.55f, .32f),
            Rod(Fur, .2f, -.65f, -.35f, 0, -.95f, isThrowing ? .6f : -.9f, .1f),
            Rod(Fur, .2f, .65f, -.35f, 0, .95f, isThrowing ? .6f : -.9f, .1f),
        ];
}
