/*
 * Builds the outdoor scenes by placing ground strips, models and simple solids on a Diorama that
 * the caller passes in and the code changes in place. A scene usually starts with Heaven for the
 * sky, lays ground from near to far, adds what stands close by, and ends with a Skyline or Hills;
 * some scenes run another one first and add to it. The helpers return the same place, so calls
 * chain. Ground strips take positive distances from the viewer, while models, balls and spots take
 * a negative z. Scatter comes from arithmetic on the loop index or from a Random with a fixed
 * seed, so a scene's layout repeats on every build.
 */
using static Pictures.Kit;

namespace Pictures;

/// <summary>Places under the sky.</summary>
static class Outdoors
{
    const uint Grass = 0xB6E3AC,
        Road = 0xD9D3DF,
        Pavement = 0xF1E4D0,
        Water = 0x7FC4E8,
        Earth = 0xE9D3AE,
        RedRoof = 0xF26A55,
        BlueRoof = 0x4A97E6,
        GreenRoof = 0x58BF8A,
        YellowRoof = 0xFFCF5A;
    /// <summary>
    /// Scenes index these with the lengths written out, % 6 for Roofs and % 5 for Walls. An array
    /// made shorter would throw there, and entries added at the end would go unused until those
    /// numbers change too.
    /// </summary>
    static readonly uint[] Roofs = [RedRoof, BlueRoof, YellowRoof, GreenRoof, RedRoof, BlueRoof],
        Walls = [0xFFF9EE, 0xFFF1D6, 0xDCEBFC, 0xFFFDF7, 0xFFE9D6];
    /// <summary>
    /// Skyline and OpenSky count on seven Houses and six High in the same way. Street takes its
    /// remainder from the list's own length instead.
    /// </summary>
    static readonly string[] Houses =
        ["HouseGable1", "HouseHip1", "HouseWing1", "HouseGable2", "HouseSteps1", "HouseHip3", "HouseFlat1"],
        High = ["FlatsFlat1", "OfficeFlat1", "FlatsSteps1", "OfficeSteps1", "FlatsFlat2", "OfficeFlat2"];

    public static void Station(Diorama place)
    {
        // The paving stops at 132, just where the road begins; the road ends at 158, short of the
        // station at z -186.
        Heaven(place).Ground(Grass).Paved(90, 132).Ground(Road, -300, 300, 132, 158, .1f);
        place.Town("Station", 2, -186, size: 1.15f).Town("RedTower", -42, -300, size: 1.75f);
        Skyline(place, 310, 12);
        foreach (var side in (int[])[-1, 1])
            place
                .Town("Lamp1", side * 21, -86, size: 1.5f)
                .Tree(side * 33, -120, 1.7f, 0x58BF8A, side)
                .Tree(side * 47, -142, 1.9f, 0x6CC58B)
                .Town("Flowers2", side * 20, -116, size: 1.7f);
        place.Town("Bench1", -16, -76, 60, 1.7f).Town("Postbox1", 15, -74, -20, 1.6f);
    }

    public static void NightTown(Diorama place)
    {
        // Flat layers are kept apart by height: slabs at .05, their joints at .07, trodden spots
        // at .09, roads at .1. A new layer needs a height of its own, or it shares a plane with
        // another.
        Heaven(place).Ground(Grass).Paved(24, 330, 0xE6D6C6).Ground(Road, -11, 11, 8, 400, .1f);
        Street(place, 26, ["ShopFront1", "ShopGable1", "ShopFront2", "ShopFlat2", "ShopArch1", "ShopFront3"], 1.15f, 5);
        // Lamps alternate left and right from z -62 to -182. At x 15 they stand on the paving,
        // which reaches 24, and clear of the road, which ends at 11.
        for (var k = 0; k < 5; k++)
            place.Town("Lamp1", k % 2 == 0 ? -15 : 15, -62 - k * 30);
        place
            .Town("Gate1", 0, -178, size: 1.8f, roof: RedRoof)
            .Town("Wheel", 14, -400, 12, 1.5f)
            .Town("WheelRim", 14, -400, 12, 1.5f, y: 49);
        Skyline(place, 330, 9);
    }

    public static void Corner(Diorama place)
    {
        Heaven(place)
            .Ground(Grass)
            .Paved(140, 130)
            .Ground(Road, -200, 200, 72, 96, .1f)
            .Ground(Road, 2, 22, 96, 400, .1f);
        // Six stripes, two wide with gaps of two, run from x -1 to 21 across the nearer road.
        // Their height of .16 lifts them over the road's .1.
        for (var k = 0; k < 6; k++)
            place.Ground(White, k * 4 - 1, k * 4 + 1, 74, 94, .16f);
        place
            .Town("GeneralStore", -22, -124, 14, 1.1f)
            .Town("Machine1", -11, -102, 10, 1.5f, BlueRoof)
            .Town("Postbox1", -17, -70, 12, 1.5f)
            .Town("TrafficLight1", 24, -100, 0, 1.3f)
            .Town("Pole2", -26, -100, 0, 1.8f);
        Street(place, 36, Houses, 1.4f, 5, 140);
        place.Town("ShopFront1", 42, -122, -24, 1.1f).Town("Car1", 13, -136, 0, 1.4f, YellowRoof);
        Skyline(place, 330, 10);
        // The evening sun: somebody has reserved it.
        if (place.Hour.Name == Hour.Evening.Name)
            place
                .Ball(0xFFC27A, new(62, 62, 1), new(0, 150, -890), glow: .9f, air: 0)
                .Ball(0xFF8A4C, new(50, 50, 1), new(0, 150, -880), glow: 1, air: 0);
    }

    public static void FarStation(Diorama place)
    {
        Heaven(place).Ground(Grass).Ground(Water, near: 230, far: 2000, y: .1f, gloss: .4f);
        // The bend grows with the square of the distance: 0 at the start, 10 at 100, about 16.3 at
        // the last spot. That spot lies at z -143.5, so the path arrives just before the arch at x
        // 16, z -150.
        place.Path(11, 128, away => away * away * .001f);
        place
            .Town("StationArch1", 16, -150, -14, 1.3f, BlueRoof, Cream)
            .Town("Lamp1", -22, -92)
            .Town("Bench2", -15, -96, 30, 1.5f, RedRoof)
            .Town("Sign4", 19, -84, -10, 1.5f)
            .Town("Sunflowers1", 20, -100, size: 1.6f)
            .Town("Flowers1", -27, -112, size: 1.6f)
            .Meadow(path: 12);
        place
            .Tree(37, -112, 2, 0x6CC58B)
            .Town("Lighthouse", -52, -260, size: 2.6f)
            .Town("Boat1", 26, -290, 70, 2, RedRoof)
            .Town("Boat3", 64, -380, 50, 2.4f, BlueRoof);
        Hills(place, 620, 0xA9D8B0);
    }

    public static void Doorstep(Diorama place) => Doorstep(place, isOpen: false);

    /// <summary>Somebody has put out a tray.</summary>
    public static void OpenDoor(Diorama place)
    {
        Doorstep(place, isOpen: true);
        // This light has a fixed strength, so it shines from the doorway at any hour, unlike the
        // porch light in Doorstep, which follows the hour's lamps.
        place.Piece(Things.Props.All["お茶"].Make(), 7.4f, 0, -78, 0, 1.6f).Light(0, 12, -78, 0xFFC98A, 26, 1);
    }

    /// <summary>The house beside it, so that one can ring at the wrong one.</summary>
    public static void NextDoor(Diorama place) => Doorstep(place, isOpen: false, BlueRoof, 0x3B82CC, YellowRoof);

    /// <summary>
    /// One house serves the three public scenes: the colours tell the neighbours apart, and isOpen
    /// chooses between a shut door with a knob and a lit doorway with the door swung aside. A
    /// change of shape here reaches all of them.
    /// </summary>
    static void Doorstep(
        Diorama place,
        bool isOpen,
        uint roof = RedRoof,
        uint tiles = 0xDB4E3B,
        uint smallRoofs = BlueRoof
    )
    {
        place.SunTurn = -30;
        Heaven(place).Ground(Grass).Meadow(far: 66, path: 8);
        // Seven stepping stones swing 1.2 to either side of the middle, from z -22 to -72.4,
        // inside the strip of 8 that Meadow keeps free of blades.
        for (var k = 0; k < 7; k++)
            place.Spot(0xE9DFD2, k % 2 * 2.4f - 1.2f, -22 - k * 8.4f, 7, 3.6f, .09f);
        place.Toy(0, 0, -92, toy =>
        {
            Paint wall = new(0xFFEFD6, .1f),
                frame = new(White, .15f),
                glass = new(0x9CC8EC, .3f, 0, 4),
                pale = new(0xD6EAF8, .3f, 0, 4);
            // Each At sets the spot for the shapes after it, measured from the toy's origin and
            // not from the last At; that is why a window and its flower box both state 17.4.
            // Shapes therefore depend on the At before them, and moving one past another At moves
            // it on the house.
            toy.Box(29, 8, 0, 33, wall, .5f)
                .Box(29.4f, 8.4f, 0, 2.6f, new(0xE0B48C, .1f), .2f)
                .Roof(33, 13, 30, 1, 31.6f, 52, new(roof, .2f), 1.2f)
                .At(17)
                .Box(3, 3, 40, 57, new(0xF1D3BA, .1f), .3f)
                .Box(3.6f, 3.6f, 56, 58, new(0xE0B48C, .1f), .3f);
            // Rows of tiles, and two windows under small roofs of their own.
            for (var row = 0; row < 6; row++)
            {
                // The rows follow the slope of the roof above, which narrows from 33 by 13 to 30
                // by 1. Row 3 gives up = .5: height 42, depth 7.2 and half width 31.5, where the
                // roof itself is 7 deep. The extra .2 keeps the tiles in front, so roof and rows
                // must change together.
                var up = row / 6f;
                toy.At(0, 32 + 20 * up, 13.2f - 12 * up).Box(33 - 3 * up, .8f, -.5f, .4f, new(tiles, .15f), .3f);
            }
            // The wall of the dormer reaches 4.4 forward, the glass lies at 4.5 and the bars at
            // 4.6. These small steps keep each layer visible before the one behind it.
            foreach (var side in (int[])[-1, 1])
                toy.At(side * 10, 35, 8.6f)
                    .Box(4.4f, 4.4f, 0, 8, wall, .2f)
                    .Pane(0, 4.5f, 0, 4.2f, 2.9f, 2.9f, glass, pale)
                    .Pane(0, 4.6f, 0, 4.2f, .2f, 2.9f, frame)
                    .Pane(0, 4.6f, 0, 4.2f, 2.9f, .2f, frame)
                    .Roof(6, 5.6f, .5f, 5.2f, 7.6f, 12.6f, new(smallRoofs, .2f), .4f);
            toy.At(0, 0, 8)
                .Box(7.4f, 5.6f, 0, 1.4f, new(0xD9D3DF, .1f), .3f)
                .At(0, 1.4f, 8)
                .Box(6, .7f, 0, 20.4f, frame, .3f);
            // When open, a glowing pane fills the doorway at the current spot, and the At then
            // moves and turns the place where the door is drawn next. When shut, that spot stays,
            // and the same door lands in the doorway.
            if (isOpen)
                toy.Pane(0, .8f, 0, 9.6f, 4.8f, 9.6f, new(0xFFD98F, 0, .9f), new(0xFFF1CF, 0, .9f))
                    .At(-4.2f, 1.4f, 12.8f, 80);
            toy.Box(4.8f, 1, 0, 19.2f, new(0x3FA877, .25f), .4f)
                .Pane(0, 1, 0, 14, 2.4f, 2.6f, glass, pale)
                .Pane(0, 1.05f, 0, 14, .18f, 2.6f, frame)
                .Pane(0, 1, 0, 6.2f, 3.2f, 3, new(0x4BB887, .25f));
            // The knob has fixed coordinates that suit only the shut door, so the open one goes
            // without.
            if (!isOpen)
                toy.At(3.5f, 10, 9.4f).Turned(14, new(Yellow, .4f), (0, 0), (.6f, .4f), (.6f, .9f), (0, 1.3f));
            // The bell that is so hard to press.
            toy.At(7.9f, 11, 8)
                .Box(.9f, .4f, 0, 2.2f, frame, .2f)
                .Disc(0, .5f, 0, 1.1f, .5f, new(Red, .3f), 16)
                .At(0, 23.2f, 10)
                .Box(8.4f, 4, 0, 1, new(smallRoofs, .2f), .3f)
                .At(-8.4f, 17, 9)
                .Box(.7f, .9f, 0, 2.4f, new(0xFFE08A, .3f, .2f, 5), .3f);
            foreach (var side in (int[])[-1, 1])
            {
                toy.At(side * 17.4f, 10, 8)
                    .Box(6.2f, .6f, 0, 13.4f, frame, .3f)
                    .Pane(0, .6f, 0, 6.7f, 5.2f, 5.6f, glass, pale)
                    .Box(.3f, .9f, 1, 12.4f, frame)
                    .Box(5.4f, .9f, 6.4f, 7, frame)
                    .At(side * 17.4f, 7.6f, 9.6f)
                    .Box(6.6f, 1.8f, 0, 2.2f, new(Wood, .15f), .3f);
                // Six flowers, 2.1 apart, run from -5.2 to 5.3 around the window's middle, which
                // keeps them inside a box of half width 6.6. Their colours repeat after three.
                for (var k = 0; k < 6; k++)
                    toy.At(side * 17.4f + k * 2.1f - 5.2f, 9.8f, 9.8f)
                        .Turned(
                            12,
                            new(new[] { Pink, White, Yellow }[k % 3], .1f),
                            (0, -.2f),
                            (1.1f, .6f),
                            (.9f, 1.4f),
                            (0, 1.9f)
                        );
            }
            toy.At();
        });
        // Lights are placed in the scene, not in the toy: the lamp at 9 before the house's middle
        // is at z -83, and its light a little nearer at -76. An hour without lamps adds none.
        if (place.Hour.Lamps > 0)
            place.Light(-8, 19, -76, 0xFFC36B, 30, place.Hour.Lamps);
        place
            .Town("Postbox1", -13, -70, 15, 1.5f)
            .Town("Bush2", 15, -74, size: 1.7f)
            .Tree(33, -100, 2.4f, 0x6CC58B)
            .Tree(-36, -110, 2.4f);
        Skyline(place, 320, 7);
    }

    public static void StageDoor(Diorama place)
    {
        place.SunTurn = -40;
        Heaven(place).Paved(200, 120);
        place.Toy(0, 0, -104, toy =>
        {
            toy.Box(60, 6, 0, 46, new(0xF0BFA8, .1f), .6f)
                .Box(61, 6.6f, 45, 48.5f, new(Cream, .1f), .6f)
                .Box(60.4f, 6.3f, 0, 3, new(Cream, .1f));
            // The steps, the door, and a lamp with a roof of its own.
            toy.At(-9, 0, 8)
                .Box(9, 5, 0, 1.4f, new(0xCBC6D6, .1f), .2f)
                .Box(7.6f, 3, 1.4f, 2.8f, new(0xCBC6D6, .1f), .2f)
                .At(-9, 2.8f, 0)
                .Box(6, 6.5f, 0, 19.6f, new(Cream, .1f), .3f)
                .Box(4.8f, 6.8f, 0, 18, new(Blue, .25f), .3f)
                .Pane(0, 6.8f, 0, 13, 2.6f, 2.6f, new(0xFFE08A, .3f, 0, 4))
                .At(-5.6f, 11, 7.2f)
                .Box(.5f, .5f, 0, 1.8f, new(Yellow, .4f), .2f);
            toy.At(-9, 24.4f, 9)
                .Box(7.6f, 4, 0, 1.2f, new(Red, .2f), .3f)
                .At(-9, 22.2f, 10)
                .Turned(10, new(0xFFE08A, .3f, .2f, 5), (0, 0), (1.1f, .8f), (.8f, 2.2f));
            // The colour arrays are indexed by k directly, so a fourth picture needs a fourth
            // colour in both.
            for (var k = 0; k < 3; k++)
                toy.At(9 + k * 10, 9, 6)
                    .Box(3.6f, .4f, 0, 11, new(White, .1f), .2f)
                    .Pane(0, .4f, 0, 6.2f, 2.9f, 3.9f, new(new[] { Yellow, Kit.Sky, Pink }[k], .1f))
                    .Disc(0, .5f, 0, 6.8f, 2, new(new[] { Red, Blue, White }[k], .1f), 20);
            for (var k = 0; k < 5; k++)
                toy.At(k * 22 - 44, 31, 6)
                    .Box(4.6f, .5f, 0, 9, new(Cream, .1f), .2f)
                    .Pane(0, .5f, 0, 4.5f, 3.6f, 3.6f, new(0x8FBCE6, .3f, 0, k % 2 == 0 ? 4 : 3));
        });
        // The toy stands at z -104 and its lamp 10 before that, at -94. The light sits six nearer,
        // so that it falls on the front of the wall.
        if (place.Hour.Lamps > 0)
            place.Light(-9, 21, -88, 0xFFC36B, 44, 1.3f * place.Hour.Lamps);
        place
            .Town("Barrels1", 8, -88, size: 1.7f)
            .Town("Bike1", 22, -88, 80, 2, BlueRoof)
            .Town("Rack1", -30, -86, size: 1);
    }

    public static void Forest(Diorama place)
    {
        place.Haze = (50, 260, .82f);
        Heaven(place).Ground(0xA5D89A).Meadow(0xA5D89A, path: 10);
        // The path swings round x 2 by at most 7.8 near its end. With its half width of 7 it stays
        // within 15 of that line, and the trees below begin at 18.
        place.Path(7, 160, away => 2 + MathF.Sin(away * .04f) * (3 + away * .03f));
        for (var k = 0; k < 60; k++)
        {
            var side = k % 2 * 2 - 1;
            // Two trees share a row, one to a side, with rows 8 apart from 84 to 316. Integer
            // division makes the pairs, so k / 2 * 2 is not k. For k = 3 the side is right, away
            // is 92, and across is 2 + (18 + 22 + 1) = 43.
            float away = 84 + k / 2 * 8,
                across = 2 + side * (18 + k / 2 * 2 % 3 * 11 + k * 7 % 5),
                size = 1.6f + k * 5 % 7 * .17f;
            // Every third tree is round, the others are firs. The u suffixes are needed: without
            // them the choice would be an int, which does not turn into a uint by itself.
            if (k % 3 == 1)
                place.Tree(across, -away, size, k % 2 == 0 ? 0x6CC58Bu : 0x58BF8Au, k);
            else
                place.Fir(across, -away, size * 1.15f, k % 2 == 0 ? 0x3F9F78u : 0x4BAE82u);
        }
        place
            .Town("Rock2", -12, -60, size: 1.5f)
            .Town("Sunflowers1", 12, -58, size: 1.2f)
            .Town("Sign4", -9.5f, -72, 15, 1.6f);
    }

    /// <summary>The way through the woods ends at a house without windows.</summary>
    public static void ForestStore(Diorama place)
    {
        Forest(place);
        // It stands at x 2, the line the path swings round. The path runs on to z -175, so the
        // house at -150 stands right on it.
        place.Piece(Things.Woods.Store(), 52, 2, -150);
    }

    public static void RedLight(Diorama place) => TrafficLight(place, "SignalRed", 1);

    public static void GreenLight(Diorama place) => TrafficLight(place, "SignalGreen", -1);

    /// <summary>
    /// Adds a signal to the Corner scene in two models: the whole signal, and the lit lamp over it.
    /// Side moves the lamp to the right for red and to the left for green.
    /// </summary>
    static void TrafficLight(Diorama place, string lit, int side)
    {
        Corner(place);
        const float x = 2,
            y = 46,
            size = 23;
        // The lamp's offsets are shares of size, so it keeps its place when the signal is scaled.
        // At 23 it sits 5.98 to the side and 1.84 in front, which keeps it from sinking into the
        // signal.
        place
            .Things(Things.StageThings.Models["Signal"](), x, y, -90, size: size, air: 0)
            .Things(Things.StageThings.Models[lit](), x + side * .26f * size, y, -90 + .08f * size, size: size, air: 0);
    }

    public static void Bridge(Diorama place)
    {
        Heaven(place).Ground(Water, gloss: .4f).Ground(Grass, far: 900, near: 330, y: .4f);
        place.Toy(0, 0, -160, toy =>
        {
            // The deck reaches 152 both ways from z -160, so it runs from -8 to -312 and starts
            // almost under the viewer. The road strip is .2 longer at each end, so the end faces
            // do not coincide.
            toy.Box(15, 152, -4, 0, new(0xFFF6E4, .1f)).Box(11, 152.2f, 0, .12f, new(Road, .05f));
            foreach (var side in (int[])[-1, 1])
            {
                toy.At(side * 14)
                    .Box(.5f, 152, 4.4f, 5.4f, new(Red, .25f), .2f)
                    .Box(.3f, 152, 2.2f, 2.8f, new(Red, .25f));
                for (var k = 0; k < 26; k++)
                    toy.At(side * 14, 0, 146 - k * 12).Box(.7f, .7f, 0, 6, new(White, .2f), .15f);
            }
        });
        place
            .Town("BridgeTower", 0, -170, size: 1.05f)
            .Town("BridgeTower", 0, -300, size: 1.05f)
            .Town("Boat2", 44, -190, 60, 2.4f, YellowRoof)
            .Town("Boat1", -60, -240, -50, 2.6f, BlueRoof);
        Skyline(place, 380, 14);
        Hills(place, 700, 0xA9D8B0);
    }

    public static void Riverside(Diorama place)
    {
        // The earth overlaps the grass from 76 to 78 and the water from 80 to 82, so no gap opens
        // at the bank. The water lies .6 below zero, and the far bank takes over at 215.
        Heaven(place)
            .Ground(Grass, far: 78)
            .Meadow()
            .Ground(Earth, far: 82, near: 76, y: .02f)
            .Ground(Water, near: 80, far: 215, y: -.6f, gloss: .4f)
            .Ground(Grass, near: 215, y: .4f);
        place.Toy(
            30,
            0,
            -190,
            toy =>
            {
                // A bridge on three arches.
                toy.Box(90, 4, 13, 17, new(Cream, .1f), .4f).Box(90, 4.6f, 17, 18.4f, new(RedRoof, .2f), .3f);
                // Piers stand every 32 from -80 to 80. Their feet at -2 are under the water's -.6,
                // and their heads at 13.4 reach into the deck, which begins at 13.
                for (var k = 0; k < 6; k++)
                    toy.At(k * 32 - 80).Roof(4, 4, 2.6f, 3.6f, -2, 13.4f, new(Cream, .1f), .3f);
            },
            6
        );
        for (var k = 0; k < 9; k++)
            place.Tree(k * 24 - 96, -232 - k % 3 * 9, 2, k % 2 == 0 ? 0xFFBCCDu : 0x6CC58Bu, k);
        Skyline(place, 290, 12);
        place
            .Town("Bench1", -14, -68, 150, 1.6f)
            .Town("Sunflowers1", 15, -66, size: 1.5f)
            .Town("Rock1", 20, -78, size: 1.3f)
            .Town("Lamp1", -20, -72)
            .Town("Boat2", 14, -128, 75, 2, RedRoof);
    }

    public static void StoneTable(Diorama place)
    {
        place.Haze = (60, 280, .8f);
        Heaven(place)
            .Ground(0xA5D89A)
            .Meadow(0xA5D89A)
            .Toy(0, 0, -104, toy =>
            {
                Paint stone = new(0xCBC8D6, .1f),
                    pale = new(0xE6E3EA, .1f);
                toy.Turned(40, stone, (27, 0), (27, 1.4f), (26, 1.8f))
                    .Turned(36, pale, (17, 1.8f), (17, 3.2f), (16.4f, 3.6f));
                // The base of 3.6 is the top of the upper round step, so the table stands on it.
                // Raising the steps means raising this and the 1.8 of the boards.
                toy.At(0, 3.6f)
                    .Box(4.6f, 3.4f, 0, 6, stone, .5f)
                    .Box(8.4f, 5.6f, 6, 8.6f, pale, .7f)
                    .Pane(0, 3.4f, 0, 3, 1.6f, 1.6f, new(Yellow, .3f, .5f));
                // The boards stand round it; each has a sign that shines.
                for (var k = 0; k < 7; k++)
                {
                    // The angles run from 90 to 270 degrees, so the ring covers only the back half
                    // and stays open to the viewer. Each board turns by its angle plus 180 and so
                    // faces the table. For k = 3 the angle is 180: the board stands straight
                    // behind the table at z -22 and looks forward.
                    var (sin, cos) = MathF.SinCos((90 + k * 30) * MathF.PI / 180);
                    toy.At(sin * 22, 1.8f, cos * 22, 270 + k * 30)
                        .Box(2.6f, 1, 0, 13 + k * 3 % 4, stone, .5f)
                        .Pane(0, 1, 0, 8, 1.1f, 1.1f, new(0xFFE08A, .2f, .7f));
                }
            });
        for (var k = 0; k < 44; k++)
        {
            // Steps of .618, with whole numbers dropped, spread the trees evenly without chance
            // and without a visible row. For k = 2 the share is .236, and (.236 - .5) * 146 puts
            // the tree at about x -38.5.
            float away = 140 + k * 3,
                across = (k * .618f % 1 - .5f) * away;
            if (k % 3 == 1)
                place.Tree(across, -away, 2.3f, 0x6CC58B, k);
            else
                place.Fir(across, -away, 2.6f + k * 5 % 7 * .16f);
        }
        place
            .Town("Lantern1", -21, -74, size: 1.7f)
            .Town("Lantern1", 21, -74, size: 1.7f)
            .Town("Rock2", 26, -84, size: 1.4f);
    }

    /// <summary>
    /// The viewer stands on a hill made from one large ball, with the town on a plain 70 below. The
    /// ball's top is at -43 + 46 = 3; at the bench it has fallen to about 2.27, which is why the
    /// bench is set at 2.2. Moving either one means working out that height again.
    /// </summary>
    public static void OpenSky(Diorama place)
    {
        place.Horizon = .62f;
        place.Haze = (300, 1500, .8f);
        // From a hill one sees the lights of the town.
        Heaven(place)
            .Ground(0x7FB98F, y: -70)
            .Ball(0x9CD08F, new(170, 46, 60), new(-14, -43, -66))
            .Tree(-25, -88, 2.2f, 0x58BF8A)
            .Town("Bench1", 14, -62, -20, 1.6f, y: 2.2f);
        // The sideways spread is a share of the distance, up to .31 of it to each side, so the
        // town fills the same width of view from 420 out to 1041. The last argument sets the
        // houses on the low plain.
        for (var k = 0; k < 70; k++)
        {
            float away = 420 + k * 9;
            place.Town(
                k % 4 == 0 ? High[k % 6] : Houses[k % 7],
                (k * .618f % 1 - .5f) * away * .62f,
                -away,
                k * 40,
                1.5f,
                Roofs[k % 6],
                Walls[k % 5],
                -70
            );
        }
    }

    /// <summary>Where the small box that grew too large takes the sky.</summary>
    public static void StationUnderBox(Diorama place)
    {
        Station(place);
        GreatBox(place, -400, 96, 26);
    }

    public static void TownUnderBox(Diorama place)
    {
        OpenSky(place);
        GreatBox(place, -640, 30, 38);
    }

    /// <summary>
    /// The order is z, then height, then size, while Enemy takes the size before the height.
    /// </summary>
    static void GreatBox(Diorama place, float z, float y, float size) =>
        place.Enemy(new Oomachibouke(), 0, z, -14, size, y, air: .3f);

    /// <summary>From here it is a cloud with corners.</summary>
    public static void SquareCloud(Diorama place)
    {
        FarStation(place);
        // Puffs of all sizes, and four straight sides: a cloud, but for its corners.
        const float half = 98;
        // Sizes run from 19 to 44. Centres are first spread 1.25 times too wide and then held
        // inside, so many puffs stop at the same limit and form straight edges. For k = 69 the
        // size is 34 and the height of 120.8 is cut to 64, so the puff's top ends exactly 98 above
        // the middle. Sizes must stay below 98, since Math.Clamp throws when its lower bound
        // passes the upper.
        for (var k = 0; k < 70; k++)
        {
            var size = 19 + k * 7 % 6 * 5;
            float across = k * .618f % 1 * 2 - 1,
                up = (k + .5f) / 35 - 1;
            place.Ball(
                new[] { 0xC6BBF0u, 0xB4A7E8u, 0xBDB1ECu }[k % 3],
                new(size * 1.15f, size, 16),
                new(
                    -66 + Math.Clamp(across * half * 1.25f, size - half, half - size),
                    364 + Math.Clamp(up * half * 1.25f, size - half, half - size),
                    -860 - size * .3f + k * 5 % 7
                ),
                glow: .35f,
                air: .2f
            );
        }
    }

    /// <summary>Houses to both sides of a way into the depth.</summary>
    static void Street(Diorama place, float half, string[] kinds, float size, int count, float from = 78)
    {
        // Houses come in pairs, left then right, and each pair is 28 times the size farther away.
        // The step of 5 through kinds mixes lists of six or seven well, but a list of five would
        // give only its first entry. The two sides get opposite quarter turns.
        for (var k = 0; k < count * 2; k++)
        {
            var side = k % 2 * 2 - 1;
            place.Town(
                kinds[k * 5 % kinds.Length],
                side * (half + 12 * size),
                -from - k / 2 * 28 * size,
                -side * 90,
                size,
                Roofs[k * 5 % 6],
                Walls[k * 3 % 5]
            );
        }
    }

    /// <summary>The town far away, pale and even.</summary>
    public static void Skyline(Diorama place, float away, int count, float y = 0)
    {
        // The width of .8 times away is cut into count equal slots with a house in the middle of
        // each, so the row is centred. With 12 houses at 310 they run from about x -114 to 114.
        // The remainders vary depth by up to 49, turn from -15 to 14 and size from 2.3 to 3.7. A
        // count of zero adds nothing.
        for (var k = 0; k < count; k++)
        {
            var across = ((k + .5f) / count - .5f) * away * .8f;
            place.Town(
                k % 3 == 1 ? Houses[k * 3 % 7] : High[k * 5 % 6],
                across,
                -away - k * 37 % 50,
                k * 23 % 30 - 15,
                2.3f + k * 7 % 5 * .35f,
                Roofs[k % 6],
                Walls[k % 5],
                y
            );
        }
    }

    static void Hills(Diorama place, float away, uint colour)
    {
        // The centres lie at -4, just below the ground, so only the upper part of each flat ball
        // rises as a hill. The tops vary as 36, 75, 62, 49 and 36.
        for (var k = 0; k < 5; k++)
            place.Ball(
                colour,
                new(130, 40 + k * 3 % 4 * 13, 60),
                new((k - 2) * 150 + k % 2 * 30, -4, -away - k * 40 % 90)
            );
    }

    /// <summary>Round as a toy's, from near by.</summary>
    public static Diorama Tree(
        this Diorama place,
        float x,
        float z,
        float size = 1,
        uint crown = 0x58BF8A,
        float turn = 0
    )
    {
        // The trunk is a toy and gets its size from Toy. The crown is set straight into the scene,
        // so the loop below must scale radius and offset itself. The middle ball reaches down to
        // about 6, under the trunk's top at 7, so the two join.
        place.Toy(x, 0, z, toy => toy.Turned(14, new(0xB98058, .05f), (.9f, 0), (.55f, 1.2f), (.45f, 7)), 0, size);
        foreach (
            var (across, up, radius) in ((float, float, float)[])
                [(0, 10, 4.2f), (2.9f, 8.2f, 2.7f), (-2.8f, 8.6f, 2.5f)]
        )
        {
            // The turn is in radians, unlike the degrees that boards and houses get, and it moves
            // only the two side balls. Callers pass the loop index just to make neighbours differ.
            var (sin, cos) = MathF.SinCos(turn);
            place.Ball(
                crown,
                new Vector3(radius, radius * .94f, radius) * size,
                new(x + across * cos * size, up * size, z + across * sin * size)
            );
        }
        return place;
    }

    /// <summary>A fir of three hats.</summary>
    public static Diorama Fir(this Diorama place, float x, float z, float size = 1, uint crown = 0x3F9F78) =>
        place.Toy(
            x,
            0,
            z,
            toy =>
                toy.Turned(12, new(0xB98058, .05f), (.7f, 0), (.5f, 4))
                    .Turned(24, new(crown, .05f), (0, 2.6f), (4.3f, 2.8f), (4.2f, 3.3f), (1.3f, 8.4f))
                    .Turned(24, new(crown, .05f), (0, 6.6f), (3.4f, 6.8f), (3.3f, 7.2f), (.9f, 11.6f))
                    .Turned(24, new(crown, .05f), (0, 10), (2.5f, 10.2f), (2.4f, 10.6f), (.2f, 15.6f), (0, 15.7f)),
            0,
            size
        );

    /// <summary>Slabs whose joints run into the depth.</summary>
    public static Diorama Paved(this Diorama place, float half, float far, uint colour = Pavement, float step = 9)
    {
        var joint = new Paint(colour).Towards(new(Ink), .09f).Colour;
        place.Ground(colour, -half, half, 8, far, .05f);
        // Joints are laid in mirrored pairs from half a step outward, so one slab lies centred on
        // x 0. They stop at 60 even on wider paving: with a step of 9 the last is at 58.5. The
        // step must be above zero, or the loop would not end.
        for (var x = step / 2; x < MathF.Min(half, 60); x += step)
            place.Ground(joint, x - .16f, x + .16f, 8, far, .07f).Ground(joint, -x - .16f, .16f - x, 8, far, .07f);
        for (float z = 12; z < far; z += step)
            place.Ground(joint, -half, half, z - .2f, z + .2f, .07f);
        return place;
    }

    /// <summary>Trodden earth that bends on its way.</summary>
    public static Diorama Path(this Diorama place, float half, float far, Func<float, float> bend)
    {
        // Overlapping spots make the band: they are 1.5 apart but reach .8 of the half width both
        // ways. The bend receives the distance along the path, which starts 16 from the viewer, so
        // a spot's z is that distance plus 16, negated.
        for (float away = 0; away < far; away += 1.5f)
            place.Spot(Earth, bend(away), -away - 16, half, half * .8f, .09f);
        return place;
    }

    /// <summary>Grass with paler spots and a few blades, but none on a path through its middle.</summary>
    public static Diorama Meadow(this Diorama place, uint colour = Grass, float far = 70, float path = 0)
    {
        // Both shades are mixed from the ground's colour, so a scene with its own ground must pass
        // the same colour here, as Forest does.
        uint pale = new Paint(colour).Towards(new(White), .22f).Colour,
            deep = new Paint(colour).Towards(new(0x2F8F6A), .3f).Colour;
        // Each spot lies .004 above the last, so that overlapping spots do not share a plane.
        for (var k = 0; k < 7; k++)
            place.Spot(
                pale,
                k * .618f % 1 * 44 - 22,
                -24 - k * 13 % 50,
                5 + k % 3 * 2,
                5 + k % 3 * 2,
                .03f + k * .004f
            );
        var chance = new Random(11);
        for (var k = 0; k < 44; k++)
        {
            // Both numbers are drawn before the path is tested, so a wider path only removes
            // blades and does not move the rest. Across reaches .31 of the distance: with a path
            // of 12, none can stand nearer than about 39.
            float away = 28 + (far - 28) * chance.NextSingle(),
                across = (chance.NextSingle() - .5f) * away * .62f;
            if (MathF.Abs(across) >= path)
                place.Toy(across, 0, -away, toy =>
                    toy.Tuft(0, 0, .22f, .16f, 1.1f, new(deep, 0), new(colour, 0))
                        .Tuft(.5f, .1f, .2f, .16f, .8f, new(deep, 0), new(colour, 0))
                        .Tuft(-.5f, .1f, .2f, .16f, .7f, new(deep, 0), new(colour, 0))
                );
        }
        return place;
    }

    /// <summary>Clouds by day, the moon and stars at night, beside the faces.</summary>
    public static Diorama Heaven(Diorama place)
    {
        // Night returns early, so stars and clouds are not mixed. The seed keeps the stars in
        // place between builds, and the moon stands ten nearer than they do, so it covers those
        // behind it.
        if (place.IsNight)
        {
            var chance = new Random(7);
            for (var k = 0; k < 60; k++)
                place.Ball(
                    0xFFF3C8,
                    new(.8f + k % 5 * .35f),
                    new(chance.Next(-260, 260), chance.Next(170, 560), -900),
                    glow: 1,
                    air: 0
                );
            return place.Ball(0xFFEDB8, new(27), new(160, 455, -890), glow: 1, air: 0);
        }
        // Each cloud is three flat balls whose offsets and radii are shares of its size, so one
        // shape serves all four. The third ball of the cloud at (205, 360) with size 52 lands at
        // about (223.7, 366.2).
        foreach (
            var (x, y, size) in ((float, float, float)[])
                [(-190, 440, 62), (205, 360, 52), (-240, 205, 40), (90, 548, 36)]
        )
        foreach (
            var (across, up, wide, high) in ((float, float, float, float)[])
                [(0, 0, .95f, .34f), (-.28f, .22f, .48f, .46f), (.36f, .12f, .44f, .36f)]
        )
            place.Ball(
                0xFFFDF7,
                new Vector3(wide, high, .5f) * size,
                new(x + across * size, y + up * size, -900),
                glow: .25f,
                air: 0
            );
        return place;
    }
}
