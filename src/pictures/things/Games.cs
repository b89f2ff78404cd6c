/*
 * Keeps three tables from names to functions that build solids: models for the stage, pictures for
 * the screens, and signs for the games. Their entries draw on the shared shapes further down, so a
 * change to Rock or Burger shows wherever it is used. Shapes are drawn around the origin at
 * roughly one unit; models are then mostly lifted with At and scaled to metres with Sized, in that
 * order, so the lift counts in units. The same key can mean different things: HandRock is a small
 * held sign in Models but an unscaled hand in Pictures. GameRules looks up Pictures and Signs by
 * key, so renaming one breaks its rules too.
 */
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>What games on a stage are played with, on it and on their screens. As models things are smaller than a metre and stand on their foot.</summary>
static class Games
{
    /// <summary>Metres of a unit.</summary>
    const float HandSize = .19f,
        BallSize = .06f,
        DrawnSize = .17f,
        MouseSize = .16f,
        CheeseSize = .2f,
        HoleSize = .3f,
        LadderSize = .7f,
        DrumSize = .36f;

    /// <summary>
    /// Further colours beside those of Kit, used in the same way. Deep(Stone) takes the asteroid's
    /// dark patches from Stone, so both change together.
    /// </summary>
    const uint Skin = 0xF6D5B5,
        Stone = 0x8E8799,
        Metal = 0xD5DCE8,
        Night = 0x3B3866,
        Bun = 0xE8A85A,
        Meat = 0x7A4630;

    /// <summary>The models by the names under which lives put them on the stage.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Models = new Dictionary<string, Func<Part[]>>
    {
        ["HandRock"] = () => Held(Rock),
        ["HandPaper"] = () => Held(Paper),
        ["HandScissors"] = () => Held(Scissors),
        ["SignMaru"] = () => Held(Maru),
        ["SignBatsu"] = () => Held(Batsu),
        ["PortraitFrame"] = () => Gifts.PortraitFrame.Sized(.39f),
        ["GameMouse"] = () => Mouse(Grey).At(0, .62f).Sized(MouseSize),
        ["GameCheese"] = () => Cheese.At(0, .6f).Sized(CheeseSize),
        ["GameHole"] = () => [Hoop(Wood, .8f, .16f).Sized(HoleSize), Can(Ink, .78f, .04f).Sized(HoleSize)],
        ["GameLadder"] = () => Ladder.Sized(LadderSize),
        ["Toy1"] = () => Toy("Weapon1"),
        ["Toy2"] = () => Toy("Weapon2"),
        ["Toy5"] = () => Toy("Weapon5"),
        ["BingoMachine"] = () => Drum.Sized(DrumSize),
        ["BingoSwitch"] = () =>
            [Can(White, .7f, .2f, 0, .2f).Sized(BallSize * 2), Can(Red, .5f, .16f, 0, .5f).Sized(BallSize * 2)],
        ["BingoBallRed"] = () => Numbered(Red),
        ["BingoBallBlue"] = () => Numbered(Blue),
        ["BingoBallYellow"] = () => Numbered(Yellow),
        ["BingoBallGreen"] = () => Numbered(Green),
        ["BingoBallWhite"] = () => Numbered(White),
        ["BingoDrawnRed"] = () => Drawn(Red),
        ["BingoDrawnBlue"] = () => Drawn(Blue),
        ["BingoDrawnYellow"] = () => Drawn(Yellow),
        ["BingoDrawnGreen"] = () => Drawn(Green),
    };

    /// <summary>What the screens of the games show; it is drawn into `Pictures/Games` of the built-in content.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Pictures = new Dictionary<string, Func<Part[]>>
    {
        ["HandRock"] = () => Worn(Rock),
        ["HandPaper"] = () => Worn(Paper),
        ["HandScissors"] = () => Worn(Scissors),
        ["Bean"] = () => Bean(Green),
        ["Meteorite"] = () => Meteorite,
        ["Satellite"] = () => Satellite,
        ["Catcher"] = () => Catcher,
        ["Gift"] = () => Gift,
        ["Bomb"] = () => Bomb,
        ["Burger"] = () => Burger,
        ["Rocket"] = () => Rocket,
        ["Asteroid"] = () => Asteroid,
        ["Ninja"] = () => Ninja(Night),
        ["NinjaCaught"] = () =>
            [
                .. Ninja(Night),
                Line(Yellow, .09f, (-.75f, -.45f, .3f), (0, -.52f, .72f), (.75f, -.45f, .3f)),
                Line(Yellow, .09f, (-.7f, -.75f, .3f), (0, -.8f, .7f), (.7f, -.75f, .3f)),
            ],
        ["UFO"] = () => Ufo,
        ["Cow"] = () => Animal(White, Ink, Pink),
        ["Pig"] = () => Animal(Pink, Pink, 0xF0829A),
        ["Bear"] = () => Animal(Wood, Dark, Cream),
        ["Mouse"] = () => Mouse(Grey),
        ["MouseHelmet"] = () =>
            [
                .. Mouse(Wood),
                Egg(Yellow, .4f, .3f, .46f, 0, .56f, .06f),
                Rod(Yellow, .06f, -.3f, .5f, .42f, .3f, .5f, .42f),
            ],
        ["Cheese"] = () => Cheese,
        ["Waiting"] = () => Waiting,
        ["Weapon1"] = () =>
            [
                Box(Red, .75f, .2f, .18f, .1f, .25f),
                Box(Red, .2f, .4f, .16f, -.4f, -.25f),
                Can(Sky, .26f, .25f, -.1f, .65f),
                Ball(Yellow, .12f, .95f, .25f),
            ],
        ["Weapon2"] = () =>
            [
                Ring(Violet, .45f, .1f, .1f, .35f),
                Rod(Violet, .1f, .1f, -.1f, 0, .1f, -.9f, 0),
                Ball(Sky, .28f, -.75f, .5f),
                Ball(Sky, .18f, .85f, .75f),
                Ball(Sky, .2f, .75f, -.15f),
            ],
        ["Weapon3"] = () =>
            [
                Line(White, .14f, (-.7f, -.8f, 0), (0, 0, 0), (.75f, .9f, 0)),
                Egg(Pink, .3f, .6f, .1f, .35f, .45f).Turn(z: -40),
            ],
        ["Weapon4"] = () =>
            [
                Cone(Blue, .4f, .4f, .3f, -.1f, .35f).Turn(z: 90),
                Rod(Blue, .16f, .1f, .1f, 0, .2f, -.8f, 0),
                Ball(Blue, .45f, .3f, .4f),
                Cone(Yellow, .1f, .3f, .2f, -.75f, .4f).Turn(z: 90),
            ],
        ["Weapon5"] = () =>
            [
                Cone(Red, .08f, .55f, .7f),
                Ball(Yellow, .14f, -.3f, .95f),
                Ball(Blue, .14f, .05f, 1.1f),
                Ball(Green, .14f, .35f, .92f),
                Rod(White, .05f, 0, -.7f, 0, 0, -1.1f, 0),
            ],
        ["Weapon6"] = () =>
            [
                .. Wheel(6, i => Egg(i % 2 == 0 ? Red : Yellow, .2f, .36f, .06f, 0, .5f)).At(0, .3f),
                Ball(White, .14f, 0, .3f, .1f),
                Rod(Wood, .07f, 0, .2f, -.1f, 0, -1, -.1f),
            ],
        ["Weapon7"] = () =>
            [Can(Green, .28f, .85f).Turn(z: 90), Ball(Red, .34f, .95f), Rod(Ink, .09f, -.1f, -.2f, 0, -.1f, -.65f, 0)],
        ["Weapon8"] = () =>
            [
                Rod(Wood, .08f, -.7f, -.8f, 0, .3f, .3f, 0),
                .. Row(5, i => Rod(Cream, .13f, .35f, .35f, 0, .95f - .2f * i, .55f + .14f * i, .1f)),
            ],
    };

    /// <summary>What stands for each game, by the names that its screen asks for.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Signs = new Dictionary<string, Func<Part[]>>
    {
        ["Icon_Janken"] = () =>
            [
                .. Rock.Sized(.62f).At(-.62f, -.5f),
                .. Scissors.Sized(.62f).At(.1f, .45f),
                .. Paper.Sized(.62f).At(.75f, -.45f),
            ],
        ["Icon_Quiz"] = () => [.. Maru.Sized(.75f).At(-.7f, .1f), .. Batsu.Sized(.75f).At(.75f, -.1f, .2f)],
        ["Icon_Itan"] = () =>
            [
                Ball(Sky, .42f, -.75f, -.2f),
                Ball(Sky, .42f, .1f, -.45f, .4f),
                Ball(Sky, .42f, .85f, -.1f),
                Ball(Red, .5f, .05f, .55f),
                Star(Yellow, .25f, .05f, .05f, .6f, .5f),
            ],
        ["Icon_Highlow"] = () =>
            [
                .. Card(Sky).Turn(z: 14).At(-.4f, 0),
                .. Card(Red).Turn(z: -12).At(.45f, 0, .2f),
                Arrow(Yellow).Sized(.5f).At(.45f, .05f, .34f),
            ],
        ["Icon_Jack"] = () =>
            [
                Line(Leaf, .12f, (-.5f, -1, 0), (-.5f, 1, 0)),
                Line(Leaf, .12f, (.5f, -1, 0), (.5f, 1, 0)),
                Rod(Leaf, .1f, -.5f, .5f, 0, .5f, .5f, 0),
                Rod(Leaf, .1f, -.5f, -.45f, 0, .5f, -.45f, 0),
                .. Bean(Green).Sized(.45f).At(0, 0, .2f),
            ],
        ["Icon_Bingo"] = () =>
            [
                Ball(Red, .6f, -.5f, -.3f),
                Disc(White, .32f, .05f, -.5f, -.3f, .56f),
                Ball(Blue, .5f, .5f, -.4f, .2f),
                Ball(Yellow, .5f, .1f, .45f),
            ],
        ["Icon_Lpg"] = () => [Star(Yellow, .95f, .2f), Ball(Red, .22f, -.85f, .7f), Ball(Blue, .22f, .9f, .55f)],
        ["Icon_Visit"] = () =>
            [
                Box(Cream, .7f, .5f, .5f, 0, -.35f),
                Plate(Red, .6f, (0, .85f), (.95f, .1f), (-.95f, .1f)),
                Box(Wood, .2f, .3f, .05f, 0, -.55f, .5f),
                Ball(Yellow, .06f, .1f, -.5f, .58f),
            ],
        ["Icon_Hutsuota"] = () => Waiting,
        ["Icon_Otaboke"] = () =>
            [
                Box(White, .95f, .62f, .06f),
                Ball(Yellow, .2f, .4f, .15f, .02f),
                Plate(Green, .03f, (-.85f, -.5f), (-.3f, .1f), (.1f, -.25f), (.4f, 0), (.85f, -.5f)).At(0, 0, .08f),
            ],
        ["Icon_StopWatch"] = () => Stopwatch,
        ["Icon_Meteo"] = () => Meteorite,
        ["Icon_Dokkan"] = () => [.. Gift.Sized(.8f).At(-.35f, 0), .. Bomb.Sized(.55f).At(.8f, -.4f, .5f)],
        ["Icon_Burger"] = () => Burger,
        ["Icon_Rocket"] = () => Rocket,
        ["Icon_Shinobi"] = () => Ninja(Night),
        ["Icon_UFO"] = () => Ufo,
        ["Icon_Cheese"] = () => Cheese,
        ["Icon_Letter"] = () =>
            [
                Box(White, .95f, .62f, .06f),
                Plate(Cream, .03f, (-.93f, .6f), (.93f, .6f), (0, -.1f)).At(0, 0, .09f),
                Heart(Red, .2f, .05f, 0, -.02f, .12f),
            ],
    };

    /// <summary>A toy as the display shows it; what points to the right there points away from her hand.</summary>
    static Part[] Toy(string name) => Pictures[name]().Turn(z: 90).At(0, .6f).Sized(HandSize * .8f);

    /// <summary>A foam hand, or another sign, as large as a head, on a grip.</summary>
    static Part[] Held(Part[] sign) => Worn(sign).At(0, .8f).Sized(HandSize);

    /// <summary>
    /// Adds a white cuff from y = -.86 to -.54 below a hand. Held passes the round and crossed
    /// signs through here as well, where the cuff serves as the grip; it then lifts everything by
    /// .8, which brings the cuff's middle to .1 unit, or .019 metres, above the foot. Icon_Janken
    /// uses the bare hands, without a cuff.
    /// </summary>
    static Part[] Worn(Part[] hand) => [.. hand, Can(White, .4f, .16f, 0, -.7f)];

    /// <summary>
    /// The fingers stand at -.51, -.17, .17 and .51. They are .4 thick but only .34 apart, so they
    /// merge into a fist without gaps. The thumb crosses in front of them and needs the deeper red
    /// to be told apart.
    /// </summary>
    static Part[] Rock =>
        [
            Egg(Red, .72f, .62f, .42f),
            .. Row(4, i => Rod(Red, .2f, .34f * i - .51f, .42f, .16f, .34f * i - .51f, .1f, .3f)),
            Rod(Deep(Red), .19f, -.6f, -.2f, .34f, .2f, -.16f, .46f),
        ];

    /// <summary>
    /// Finger roots are .33 apart, exactly twice the radius, so they touch in the palm. The tips
    /// are .42 apart, which leaves gaps of .09 and makes the hand look spread. The roots start at y
    /// = .1, below the palm's upper edge at .28, to hide the joints.
    /// </summary>
    static Part[] Paper =>
        [
            Box(Blue, .62f, .48f, .2f, 0, -.2f, 0, .19f),
            Rod(Blue, .165f, -.5f, .1f, 0, -.63f, .72f, 0),
            Rod(Blue, .165f, -.17f, .1f, 0, -.21f, 1, 0),
            Rod(Blue, .165f, .16f, .1f, 0, .21f, 1, 0),
            Rod(Blue, .165f, .49f, .1f, 0, .63f, .78f, 0),
            Rod(Blue, .17f, .5f, -.35f, 0, 1, .12f, .04f),
        ];

    /// <summary>
    /// Two fingers open from .4 apart at the root to 1 at the tip; with a radius of .18 the gap
    /// grows from .04 to .64. The thumb is Gold so that it shows against the Yellow fist.
    /// </summary>
    static Part[] Scissors =>
        [
            Egg(Yellow, .62f, .52f, .4f, 0, -.16f),
            Rod(Yellow, .18f, -.2f, 0, 0, -.5f, 1.05f, 0),
            Rod(Yellow, .18f, .2f, 0, 0, .5f, 1.05f, 0),
            Rod(Gold, .18f, -.5f, -.28f, .32f, .16f, -.22f, .44f),
        ];

    /// <summary>
    /// The ring reaches down to y = -.68, past the cuff's upper edge at -.54, so that sign and grip
    /// hold together in Worn.
    /// </summary>
    static Part[] Maru => [Ring(Red, .68f, .2f, 0, .2f)];

    /// <summary>
    /// The bars cross at y = .2, halfway between -.35 and .75. That is also the middle of Maru, so
    /// the two signs sit level when held.
    /// </summary>
    static Part[] Batsu =>
        [Rod(Blue, .2f, -.55f, -.35f, 0, .55f, .75f, 0), Rod(Blue, .2f, .55f, -.35f, 0, -.55f, .75f, 0)];

    /// <summary>
    /// The coloured panel leaves a white border of .12 all round and stands .02 proud of the white
    /// front, so the two surfaces don't coincide. The back stays white. What is laid on a card must
    /// be in front of z = .07: Icon_Highlow has its red card at .2 and its arrow at .34.
    /// </summary>
    static Part[] Card(uint colour) =>
        [Box(White, .62f, .88f, .05f, 0, 0, 0, .04f), Box(colour, .5f, .76f, .03f, 0, 0, .04f, .02f)];

    /// <summary>
    /// The corners follow the outline from the tip down the right side and back up the left, so
    /// their order matters: swapping two would make the edges cross. It gives a single part, which
    /// goes into a list without being spread.
    /// </summary>
    static Part Arrow(uint colour) =>
        Plate(colour, .08f, (0, .9f), (.8f, .1f), (.32f, .1f), (.32f, -.8f), (-.32f, -.8f), (-.32f, .1f), (-.8f, .1f));

    /// <summary>
    /// `size` scales the eyes, their distance and the glints, but not the depth of .05 nor the
    /// given y and z. A caller must therefore choose z to match the front of its own body: for the
    /// bean, .5 deep, it is .46, which leaves the eyes partly sunk in. At size .8 the eyes are at x
    /// = -.24 and .24. Both glints are shifted to the same side, as if from one light.
    /// </summary>
    static Part[] Face(float size, float y, float z) =>
        [
            Egg(Ink, .11f * size, .17f * size, .05f, -.3f * size, y, z),
            Egg(Ink, .11f * size, .17f * size, .05f, .3f * size, y, z),
            Ball(White, .04f * size, -.33f * size, y + .06f * size, z + .05f),
            Ball(White, .04f * size, .27f * size, y + .06f * size, z + .05f),
        ];

    /// <summary>Four lines to climb, as tall as two units.</summary>
    static Part[] Ladder =>
        [
            .. Row(4, i => Rod(Leaf, .06f, .6f * i - .9f, .05f, 0, .6f * i - .9f, 2, 0)),
            .. Row(3, i => Rod(Leaf, .045f, .6f * i - .9f, .5f + .4f * i, 0, .6f * i - .3f, .5f + .4f * i, 0)),
            .. Row(3, i => Ball(Yellow, .1f, .6f * i - .6f, 1.6f - .35f * i, 0)),
        ];

    /// <summary>A cage of hoops on a stand, for balls to tumble in.</summary>
    static Part[] Drum =>
        [
            .. Row(6, i => Hoop(Gold, 1, .035f).Turn(x: 90).Turn(y: 30 * i).At(0, 1.75f)),
            Hoop(Gold, 1, .04f, 0, 1.75f),
            Rod(Red, .09f, -1.15f, .1f, 0, -1.15f, 1.75f, 0),
            Rod(Red, .09f, 1.15f, .1f, 0, 1.15f, 1.75f, 0),
            Rod(Red, .05f, -1.15f, 1.75f, 0, -1, 1.75f, 0),
            Rod(Red, .05f, 1.15f, 1.75f, 0, 1, 1.75f, 0),
            Box(White, 1.3f, .1f, .55f, 0, .1f),
        ];

    /// <summary>
    /// The ball has a radius of .75 * .06 = .045 metres. Its origin is the middle of the ball and
    /// not a foot, so whoever places it must allow for the radius. Ball and disc are scaled one by
    /// one, which keeps them together because scaling also shrinks the disc's distance from the
    /// origin.
    /// </summary>
    static Part[] Numbered(uint colour) =>
        [Ball(colour, .75f).Sized(BallSize), Disc(White, .36f, .06f, 0, 0, .74f).Sized(BallSize)];

    /// <summary>The ball that everybody looks at, for a number on its white side.</summary>
    static Part[] Drawn(uint colour) =>
        [
            .. ((Part[])[Ball(colour, .75f), Disc(White, .5f, .1f, 0, 0, .7f)])
                .Sized(DrawnSize)
                .Select(part => part with { Fine = 2 }),
        ];

    /// <summary>
    /// The leaf spans x = .3 to .7 and so covers the end of the stalk at .35. Moving the stalk's
    /// last point means moving the leaf as well. Icon_Jack shrinks the whole to .45 to fit between
    /// its ladder's uprights.
    /// </summary>
    static Part[] Bean(uint colour) =>
        [
            Egg(colour, .6f, .85f, .5f),
            .. Face(1, .15f, .46f),
            Line(Leaf, .07f, (0, .8f, 0), (.1f, 1.05f, 0), (.35f, 1.15f, 0)),
            Egg(Leaf, .2f, .1f, .06f, .5f, 1.15f),
        ];

    /// <summary>
    /// The flames start inside the ball, at most .77 from its middle against a radius of .8, so no
    /// loose ends show. They rise up and a little backwards, which makes the rock seem to fall and
    /// keeps its spotted front clear.
    /// </summary>
    static Part[] Meteorite =>
        [
            Ball(Orange, .8f).Glowing(.3f),
            Ball(Yellow, .3f, -.35f, .3f, .55f).Glowing(.5f),
            Ball(Red, .22f, .35f, -.15f, .65f),
            Ball(Red, .15f, -.2f, -.45f, .62f),
            Line(Yellow, .16f, (-.4f, .6f, -.2f), (-.6f, 1.2f, -.3f)).Glowing(),
            Line(Red, .2f, (.1f, .7f, -.2f), (0, 1.5f, -.3f)).Glowing(),
            Line(Yellow, .16f, (.5f, .55f, -.2f), (.55f, 1.15f, -.3f)).Glowing(),
        ];

    /// <summary>
    /// Each panel's inner edge is at .5 from the middle, just where the grey rod ends. The rod runs
    /// through the body and carries both, so panels that are moved outwards need a longer rod.
    /// </summary>
    static Part[] Satellite =>
        [
            Can(Metal, .34f, .45f),
            Box(Blue, .45f, .3f, .04f, -.95f),
            Box(Blue, .45f, .3f, .04f, .95f),
            Rod(Grey, .05f, -.5f, 0, 0, .5f, 0, 0),
            Cone(White, .05f, .4f, .12f, 0, .62f),
            Ball(Red, .1f, 0, .85f),
            Ball(Ink, .12f, 0, 0, .3f),
        ];

    /// <summary>Who catches what falls: a helmet with a basket.</summary>
    static Part[] Catcher =>
        [
            Ball(White, .68f, 0, .25f),
            Egg(Ink, .5f, .38f, .3f, 0, .3f, .45f),
            Ball(Sky, .08f, -.18f, .38f, .74f),
            Ball(Sky, .08f, .18f, .38f, .74f),
            Cone(Blue, .4f, .6f, .3f, 0, -.62f),
            Rod(White, .16f, -.5f, -.45f, 0, -.95f, .2f, .1f),
            Rod(White, .16f, .5f, -.45f, 0, .95f, .2f, .1f),
        ];

    /// <summary>
    /// The ribbon is a second box, larger than the yellow one by .02 in height and depth. Only that
    /// margin makes it show on the top, front and back; at equal sizes the surfaces would coincide.
    /// The bow sits at .72, above the lid at .62.
    /// </summary>
    static Part[] Gift =>
        [Box(Yellow, .75f, .62f, .7f), Box(Red, .14f, .64f, .72f), .. Items.Bow(Red, .5f).At(0, .72f)];

    /// <summary>
    /// The fuse begins at y = .85, inside the grey cap that ends at .92. The spark's middle is
    /// close to the fuse's last point, (.45, 1.2), and hides its end, so the two move together.
    /// </summary>
    static Part[] Bomb =>
        [
            Ball(Ink, .78f),
            Ball(White, .13f, -.3f, .35f, .58f),
            Can(Grey, .2f, .14f, 0, .78f),
            Line(Straw, .06f, (0, .85f, 0), (.15f, 1.15f, 0), (.45f, 1.2f, 0)),
            Star(Yellow, .26f, .06f, .52f, 1.22f).Glowing(),
        ];

    /// <summary>
    /// The layers overlap slightly in height, so no light shows between them: the lower bun ends at
    /// -.33 and the meat starts at -.34. The cheese is a square turned by 45 degrees, which brings
    /// its corners to .72 * 1.41 = 1.02, past the meat's .95. The seeds follow the curve of the
    /// bun, at heights .52, .62, .72, .62 and .52.
    /// </summary>
    static Part[] Burger =>
        [
            Egg(Bun, .95f, .55f, .9f, 0, .32f),
            .. Row(5, i => Ball(Cream, .06f, .3f * i - .6f, .72f - .1f * MathF.Abs(i - 2), .42f)),
            Can(Leaf, 1, .07f, 0, .15f),
            Can(Red, .9f, .07f, 0, 0),
            Can(Meat, .95f, .14f, 0, -.2f),
            Box(Yellow, .72f, .04f, .72f, 0, -.04f).Turn(y: 45),
            Can(Bun, .92f, .17f, 0, -.5f),
        ];

    /// <summary>
    /// The fins mirror each other. Their upper inner corners, .3 from the middle, lie inside the
    /// hull, which is about .38 wide at that height, so they look attached. The flame reaches from
    /// -1.33 up to -.77 and overlaps the hull's end at -.8; its narrow end points down.
    /// </summary>
    static Part[] Rocket =>
        [
            Egg(White, .42f, 1, .42f, 0, .2f),
            Cone(Red, .3f, .04f, .22f, 0, 1.08f),
            Disc(Sky, .2f, .08f, 0, .4f, .36f),
            Ring(Ink, .2f, .05f, 0, .4f, .42f),
            Plate(Red, .06f, (-.3f, -.2f), (-.8f, -.8f), (-.3f, -.65f)),
            Plate(Red, .06f, (.3f, -.2f), (.8f, -.8f), (.3f, -.65f)),
            Cone(Yellow, .04f, .24f, .28f, 0, -1.05f).Glowing(),
        ];

    /// <summary>
    /// The two side lumps have their middles inside the large egg, so the three merge into one
    /// uneven rock. The dark patches are set near its front, at z = .64 and .66, and would vanish
    /// inside if the rock were made deeper.
    /// </summary>
    static Part[] Asteroid =>
        [
            Egg(Stone, 1, .62f, .7f),
            Egg(Stone, .6f, .55f, .6f, .6f, .2f, .1f),
            Egg(Stone, .6f, .5f, .6f, -.62f, -.12f, .1f),
            Egg(Deep(Stone), .22f, .16f, .1f, -.3f, .15f, .64f),
            Egg(Deep(Stone), .16f, .12f, .1f, .4f, -.2f, .66f),
        ];

    /// <summary>
    /// The eyes are at z = .79 because the strip of face comes forward to .8; further back they
    /// would sink in. The two red ends start inside the head and trail to the right and behind.
    /// NinjaCaught lays its ropes over this same figure, so a wider or deeper body could cover
    /// them.
    /// </summary>
    static Part[] Ninja(uint cloth) =>
        [
            Ball(cloth, .72f, 0, .3f),
            Egg(Skin, .54f, .2f, .3f, 0, .36f, .5f),
            Egg(Ink, .09f, .13f, .05f, -.2f, .36f, .79f),
            Egg(Ink, .09f, .13f, .05f, .2f, .36f, .79f),
            Cone(cloth, .6f, .4f, .4f, 0, -.65f),
            Hoop(Red, .5f, .09f, 0, -.5f),
            Line(Red, .1f, (.6f, .5f, -.1f), (1, .7f, -.2f), (1.3f, .5f, -.2f)),
            Line(Red, .1f, (.6f, .4f, -.1f), (1, .4f, -.2f), (1.2f, .15f, -.2f)),
        ];

    /// <summary>
    /// Round repeats a lamp set at the rim, z = 1.08, around the hull. The colours alternate by
    /// index, so the count must stay even: with seven, the last and the first lamp would both be
    /// Yellow side by side.
    /// </summary>
    static Part[] Ufo =>
        [
            Egg(Sky, .5f, .5f, .5f, 0, .3f),
            Egg(Metal, 1.1f, .3f, 1.1f),
            Hoop(Violet, 1, .1f),
            .. Round(8, i => Ball(i % 2 == 0 ? Yellow : Red, .1f, 0, -.04f, 1.08f).Glowing()),
            Can(Grey, .4f, .08f, 0, -.32f),
        ];

    /// <summary>
    /// The cow, pig and bear differ just in these three colours; the pig's ears repeat its coat.
    /// The nostrils at z = .84 depend on the snout, whose front is at .6 + .25 = .85.
    /// </summary>
    static Part[] Animal(uint coat, uint ears, uint nose) =>
        [
            Ball(coat, .75f),
            Ball(ears, .25f, -.6f, .6f),
            Ball(ears, .25f, .6f, .6f),
            Egg(nose, .4f, .26f, .25f, 0, -.22f, .6f),
            Ball(Ink, .05f, -.12f, -.18f, .84f),
            Ball(Ink, .05f, .12f, -.18f, .84f),
            .. Face(.9f, .18f, .66f),
        ];

    /// <summary>
    /// The pink of the ears is smaller than the ears but set forward, to .38 against .32, so it
    /// shows from the front only. The tail starts behind and swings out to x = .8, past the body's
    /// .55, or it would be hidden. The body's lowest point is -.6: GameMouse lifts it by .62, which
    /// leaves .02 * .16 = .003 metres above the floor.
    /// </summary>
    static Part[] Mouse(uint coat) =>
        [
            Egg(coat, .55f, .6f, .6f),
            Ball(coat, .32f, -.48f, .6f),
            Ball(coat, .32f, .48f, .6f),
            Ball(Pink, .2f, -.48f, .6f, .18f),
            Ball(Pink, .2f, .48f, .6f, .18f),
            Ball(Pink, .09f, 0, -.02f, .62f),
            .. Face(.8f, .18f, .52f),
            Line(Pink, .05f, (0, -.4f, -.5f), (.5f, -.45f, -.8f), (.8f, -.1f, -.9f)),
        ];

    /// <summary>
    /// The upper edge falls from .5 on the left to .1 on the right, so a gold ball further right
    /// must sit lower: at x = .65 the edge is at .17 and that ball ends at .02. The base at -.6 is
    /// what GameCheese lifts by .6, to stand exactly on the floor.
    /// </summary>
    static Part[] Cheese =>
        [
            Plate(Yellow, .45f, (-1, -.6f), (1, -.6f), (1, .1f), (-1, .5f)),
            Ball(Gold, .2f, -.5f, -.1f, .42f),
            Ball(Gold, .14f, .2f, -.3f, .42f),
            Ball(Gold, .17f, .65f, -.15f, .42f),
            Ball(Gold, .1f, -.1f, .12f, .42f),
        ];

    /// <summary>One who has waited too long.</summary>
    static Part[] Waiting =>
        [
            Egg(Violet, .8f, .85f, .7f),
            .. Face(1.3f, .2f, .62f),
            Ball(Yellow, .14f, 0, -.35f, .66f).Glowing(),
            Ball(Violet, .2f, -.6f, .8f),
            Ball(Violet, .2f, .6f, .8f),
        ];

    /// <summary>
    /// The layers follow one another towards the viewer: the case ends at z = .2, the white face at
    /// .25, and the hand, .05 thick around .3, just touches it. The hand is .5 long, from (0, 0) to
    /// (.3, .4), and stays within the face's .72. The top button starts at .88, inside the case's
    /// edge at .9, to leave no gap.
    /// </summary>
    static Part[] Stopwatch =>
        [
            Disc(Red, .9f, .2f),
            Disc(White, .72f, .05f, 0, 0, .2f),
            Rod(Ink, .05f, 0, 0, .3f, .3f, .4f, .3f),
            Ball(Ink, .09f, 0, 0, .3f),
            Can(Metal, .16f, .14f, 0, 1.02f),
            Rod(Metal, .1f, .62f, .75f, 0, .78f, .92f, 0),
        ];
}
