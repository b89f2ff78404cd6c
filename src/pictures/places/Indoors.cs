/*
 * Fills a Diorama with interiors, from a post office to a subway tunnel. Room lays the floor, the
 * back wall and the lamplight of the night for the places that are rooms, while Stage, Platform
 * and Subway bring their own ground or light. FullHouse, Feast and SubwayGuest call another place
 * first and then add people at spots that follow its numbers, so both have to change together.
 * Window and Hang read the Hour of the place when they are called, so it must be settled before
 * them. Builders given to Toy measure from the toy's own origin, with At to move and an empty At
 * to return.
 */
using Pictures.Things;
using static Pictures.Kit;

namespace Pictures;

/// <summary>Places under a roof. The side walls lie outside the picture, and no ceiling keeps the light away.</summary>
static class Indoors
{
    const uint Lamp = 0xFFE08A,
        Warm = 0xFFC98A;

    public static void PostOffice(Diorama place)
    {
        Room(place, 0xF8DDB6, 0xE5C398, 74);
        Window(place, -9.5f, 16, -73, 5.4f, 9);
        // What waits to be sent lies in its hole.
        place.Toy(9, 13, -72, toy =>
        {
            toy.Box(8, 1.4f, 0, 17.6f, new(Wood, .1f), .3f);
            for (var k = 0; k < 20; k++)
            {
                // Four columns centred on zero, from -5.55 to 5.55, and five rows, as k / 4 is a
                // whole division. k = 6 gives x 1.85 and y 5.4. A hole is 3.2 wide in a step of
                // 3.7, which leaves .5 of wood between two.
                float x = k % 4 * 3.7f - 5.55f,
                    y = 2 + k / 4 * 3.4f;
                toy.Pane(0, 1.4f, x, y, 1.6f, 1.45f, new(0x9A6B43, .05f))
                    .Pane(
                        0,
                        1.5f,
                        x - .1f,
                        y - .45f,
                        1.2f,
                        .85f,
                        new(new[] { White, Cream, Sky, Pink, White }[k * 3 % 5], .05f)
                    )
                    .Disc(0, 1.55f, x - .1f, y - .4f, .28f, new(Red, .1f), 10);
            }
        });
        // The counter ends at height 9.4, and what lies on it below is placed at that number. On
        // its front, pane, flap and seal draw a big letter, with flap and seal at 3.4 before the
        // pane at 3.2.
        place.Toy(0, 0, -69.5f, toy =>
            toy.Box(24, 3.2f, 0, 8.4f, new(0xF0705C, .15f), .4f)
                .Box(24.4f, 3.9f, 8.2f, 9.4f, new(Wood, .3f), .3f)
                .Box(24.2f, 3.4f, 0, 1, new(0xA0221A, .1f))
                .Pane(0, 3.2f, 0, 4.6f, 3.6f, 2.5f, new(White, .1f))
                .Lid(
                    [new(-3.2f, 6.7f, 3.4f), new(0, 4.2f, 3.4f), new(3.2f, 6.7f, 3.4f)],
                    Vector3.UnitZ,
                    new(0xE8DCC8, .1f)
                )
                .Disc(0, 3.4f, 0, 4.4f, .8f, new(Red, .2f), 20)
        );
        // Letters in a pile, and the stamp that says how its owner feels.
        place
            .Toy(-11.5f, 9.4f, -68.5f, toy =>
            {
                // Each letter lies .32 above the last but is only .3 thick, so no two touch. The
                // remainder strews the turns without chance: -8, -3, 2, 7, -4, 1.
                for (var k = 0; k < 6; k++)
                    toy.At(k % 2 * .3f, k * .32f, 0, k * 37 % 16 - 8)
                        .Box(2.3f, 1.6f, 0, .3f, new(new[] { White, Cream, Kit.Sky }[k % 3], .05f));
                toy.At(4.4f, 0, .4f)
                    .Turned(18, new(Ink, .3f), (1, 0), (1, .5f))
                    .Turned(
                        18,
                        new(Wood, .3f),
                        (.9f, .5f),
                        (.9f, 1.1f),
                        (.35f, 1.6f),
                        (.4f, 2.6f),
                        (.75f, 3.3f),
                        (.5f, 4),
                        (0, 4.1f)
                    );
            })
            .Piece(Furniture.Of(1000037), 2.6f, 12, -68.5f, 0, 9.4f);
        // Day and Night share the last case, as would an hour with any other name. The clock has
        // twelve hours, so 5:20 serves for the evening.
        var (hour, minute) = place.Hour.Name switch
        {
            nameof(Hour.Morning) => (8, 30),
            nameof(Hour.Evening) => (5, 20),
            _ => (9, 50),
        };
        Clock(place, -9.5f, 31, -73, hour, minute);
        Hang(place, -1, 36, -62);
    }

    public static void Radio(Diorama place)
    {
        Room(place, 0xBFD9EE, 0xD9B48C, 83);
        // Waves on the walls keep the sound in.
        for (var k = 0; k < 9; k++)
            place.Toy(k * 4 - 16, 0, -82, toy =>
                toy.Box(1.8f, .7f, 1, 40, new(k % 2 == 0 ? 0xA9CAE6u : 0xB8D5ECu, .05f), .5f)
            );
        // The strips on the wall come forward to -81.3; the back of this frame is at -81.2, so it
        // stands just before them.
        Window(place, -8, 17, -80.6f, 7, 7.4f);
        // Each layer sits .1 farther out than the one behind it, at 1, 1.1 and 1.2, so that the
        // white signs aren't swallowed by the box.
        place.Toy(8.6f, 27, -80, toy =>
            toy.Box(5.4f, 1, 0, 4.4f, new(Ink, .3f), .5f)
                .Box(4.8f, 1.1f, .5f, 3.9f, new(0xF0523F, .2f, .8f, 5), .4f)
                .Disc(0, 1.2f, -2.6f, 2.2f, .8f, new(White, 0, 1), 20)
                .Pane(0, 1.2f, 1.3f, 2.2f, 2, .45f, new(White, 0, 1))
        );
        // The table top ends at 9.6, the height given to the three pieces that stand on it.
        place.Toy(0, 0, -69, toy =>
            toy.Box(16.4f, 4.2f, 8.4f, 9.6f, new(Wood, .3f), .4f).Box(14.8f, 3, 0, 8.4f, new(0x2F6FB8, .15f), .4f)
        );
        foreach (var x in (int[])[-9, 0, 9])
            place.Piece(Furniture.Of(1000034), 3, x, -68, 0, 9.6f);
        place.Piece(Furniture.Of(1000033), 6, 12.6f, -77).Piece(Furniture.Of(1000018), 8, 9, -79, 0, 14);
        Hang(place, 0, 36, -60);
    }

    public static void Storehouse(Diorama place)
    {
        Room(place, 0xA9795A, 0xC79E74, 150);
        uint[] colours = [Red, Yellow, Blue, Green, White, Pink, Orange, Kit.Sky];
        // Gifts up to the ceiling, on three sides; the light doesn't reach all of them.
        for (var rack = 0; rack < 7; rack++)
        {
            // Racks 0 to 2 stand along the back at x -25, 0 and 25. Racks 3 to 6 line the sides,
            // the odd ones left and the even ones right, with 3 and 4 nearer at -72 and 5 and 6 at
            // -100. The turn further down takes its sign from x, so the side racks face inwards.
            float x = rack < 3 ? rack * 25 - 25
                : rack % 2 == 0 ? 29
                : -29,
                z = rack < 3 ? -128
                : rack < 5 ? -72
                : -100;
            // The builder reads `rack`, one variable that the for loop shares between its rounds,
            // so this relies on Toy running it before the loop goes on.
            place.Toy(
                x,
                0,
                z,
                toy =>
                {
                    for (var floor = 0; floor < 8; floor++)
                    {
                        toy.At(0, floor * 11).Box(12, 4.6f, 0, 1, new(Dark, .1f), .15f);
                        for (var k = 0; k < 3; k++)
                        {
                            // One number stands in for chance, so the shelves look mixed but come
                            // out the same each time. Rack 1, floor 2, k 1 gives 29 + 14 + 3 = 46:
                            // width 2.95, height 6.6, orange paper with a yellow ribbon, turned by
                            // -2. The highest gift is 7.7, which fits under the next floor 11 up.
                            var number = rack * 29 + floor * 7 + k * 3;
                            float width = 2.5f + number % 3 * .45f,
                                high = 4.4f + number * 5 % 4 * 1.1f;
                            // The ribbon's index is 3 on from the paper's in a list of eight
                            // different colours, so the two never match. Both are mixed towards
                            // the colour of the wall, which lets the gifts sink into the room; a
                            // new wall colour has to be copied here.
                            Paint paper = new Paint(colours[number * 5 % 8], .05f).Towards(new(0xA9795A), .38f),
                                ribbon = new Paint(colours[(number * 5 + 3) % 8], .1f).Towards(new(0xA9795A), .3f);
                            toy.At(k * 7.7f - 7.7f, floor * 11 + 1, 0, number * 13 % 16 - 8)
                                .Box(width, 3, 0, high, paper, .3f)
                                .Box(.5f, 3.1f, 0, high + .05f, ribbon)
                                .Box(width + .05f, .5f, 0, high + .05f, ribbon);
                        }
                    }
                    foreach (var end in (int[])[-1, 1])
                        toy.At(end * 12).Box(.6f, 4.8f, 0, 90, new(Dark, .1f), .15f);
                    toy.At();
                },
                rack < 3 ? 0
                    : x < 0 ? 62
                    : -62
            );
        }
        // Somebody has just had tea.
        place.Toy(0, 0, -92, toy =>
        {
            toy.Box(7, 4, 7, 8.2f, new(Wood, .2f), .3f);
            foreach (var (x, z) in ((float, float)[])[(-6, -3), (6, -3), (-6, 3), (6, 3)])
                toy.At(x, 0, z).Box(.5f, .5f, 0, 7, new(Dark, .1f));
            // Cup and pot stand at 8.2, the top of the table. Turned takes pairs of radius and
            // height from the bottom up, so a pair with radius 0 closes the shape, as on the pot's
            // lid.
            toy.At(-1.6f, 8.2f, 1)
                .Turned(20, new(White, .3f), (.7f, 0), (1.2f, .8f), (1.25f, 1.8f))
                .At(2.8f, 8.2f, 0)
                .Turned(20, new(0x3FA877, .3f), (1.2f, 0), (1.9f, 1), (1.7f, 2.2f), (.5f, 2.9f), (.3f, 3.3f), (0, 3.4f))
                .Bar(new(1.6f, 1, 0), new(3, 2.4f, 0), .3f, new(0x3FA877, .3f), 10, .2f)
                .At();
        });
        Hang(place, 0, 52, -92, 1.6f);
        // Hang gives light only when the hour has lamps; this light is there at any hour, so the
        // tea table is seen by day too.
        place.Light(0, 24, -84, Warm, 70, .8f);
    }

    public static void OldHall(Diorama place)
    {
        place.SunTurn = -24;
        Room(place, 0xE9CFAE, 0xC99A68, 190);
        place.Haze = (90, 420, .5f);
        // Four windows, at 33 and 48 on either side, which leaves the middle of the wall to the
        // stage. They stand 1 before the wall at 190.
        foreach (var side in (int[])[-1, 1])
            for (var k = 0; k < 2; k++)
                Window(place, side * (33 + k * 15), 38, -189, 5, 16);
        // The stage, whose curtain nobody has drawn for forty years.
        place.Toy(0, 0, -178, toy =>
        {
            toy.Box(31, 9, 0, 8, new(0x9A6B43, .15f), .4f)
                .Box(31.6f, 9.6f, 7.8f, 9, new(Wood, .3f), .3f)
                .Pane(0, -9.5f, 0, 34, 24, 26, new(0x5A4468, .05f));
            // Each half of the curtain has six folds from 12 outwards, so the middle stays open.
            // The remainder sets every other fold 1 forward, which makes the cloth wave.
            for (var side = -1; side < 2; side += 2)
            for (var fold = 0; fold < 6; fold++)
                toy.At(side * (12 + fold * 2.6f), 0, fold % 2 - 4)
                    .Turned(14, new(0xC24A44, .15f), (1.9f, 9), (1.5f, 30), (1.7f, 58));
            toy.At(0, 52, -2);
            // The short folds begin at 51, below the long curtain's top at 58, and end at 63
            // inside the beam that starts at 60, so both upper edges are hidden.
            for (var fold = 0; fold < 13; fold++)
                toy.At(fold * 4.6f - 27.6f, 51, -1).Turned(14, new(0xB8433A, .15f), (0, 0), (2.3f, 2), (2.5f, 12));
            toy.At(0, 60, 0).Box(33, 3, 0, 5, new(0xE7C06A, .3f), .6f).At();
            foreach (var side in (int[])[-1, 1])
                toy.At(side * 31).Box(2.6f, 3, 0, 61, new(0xF3DDBA, .1f), .5f);
        });
        // 42 chairs in columns of 7 make six rows, from -70 to -130, well before the stage's front
        // at -169.
        Chairs(place, 42, 7, 11, 70, 12, Wood, 0xE7A35A);
        Hang(place, 0, 60, -120, 2.2f);
    }

    public static void Seats(Diorama place)
    {
        // The dim light is set before Room, and Room is told `lit: false`; otherwise it would put
        // its own lamplight over this at night.
        place.Hour = place.Hour with
        {
            Sky = new(.34f, .30f, .46f),
            Horizon = new(.32f, .27f, .42f),
            Ground = new(.28f, .22f, .36f),
            Sun = new(.42f, .34f, .30f),
            Haze = 0x2B2560,
        };
        Room(place, 0x5A4AA8, 0x4A3D86, 190, lit: false);
        place.Haze = (70, 330, .7f);
        // Seen from the stage: rows that rise, a balcony with lamps, and the door through which all have gone.
        for (var row = 0; row < 6; row++)
        for (var k = 0; k < 7; k++)
            place.Toy((k - 3) * 11 + row % 2 * 2, row * 4.4f, -74 - row * 16, toy =>
                toy.Box(4.2f, 1.4f, 4, 13.4f, new(0xD9483C, .15f), .9f)
                    .At(0, 0, 3)
                    .Box(4, 3, 3.4f, 5.6f, new(0xE85D4E, .15f), .7f)
                    .At(-4.7f, 0, 2)
                    .Box(.6f, 3, 0, 7.6f, new(0xE7B04A, .3f), .2f)
                    .At(4.7f, 0, 2)
                    .Box(.6f, 3, 0, 7.6f, new(0xE7B04A, .3f), .2f)
            );
        // Each step is as high as the feet of its row and 16 deep, the distance between rows, so
        // the steps join without gaps. The one for row 0 reaches from -1 to 0 and so still has
        // some thickness.
        for (var row = 0; row < 6; row++)
            place.Toy(0, 0, -74 - row * 16, toy => toy.Box(90, 8, -1, row * 4.4f, new(0x4A3D86, .05f)));
        place.Toy(0, 52, -184, toy =>
        {
            toy.Box(90, 6, 0, 9, new(0x6C5AC0, .15f), .8f).Box(90, 6.4f, 8.6f, 10, new(0xE7B04A, .3f), .3f);
            for (var k = 0; k < 9; k++)
                toy.At(k * 14 - 56, 3, 6.6f)
                    .Turned(14, new(Lamp, 0, .3f, 5), (0, 0), (1.3f, 1), (1.3f, 2.2f), (0, 3.4f));
        });
        // Five lights for nine lamps: spaced 28 against 14, they share the place of each second
        // lamp, from -56 to 56. The other lamps only glow.
        for (var k = 0; k < 5; k++)
            place.Light(k * 28 - 56, 56, -168, Warm, 60, .8f);
        place.Light(0, 60, -60, 0xFFE0B0, 130, .7f);
    }

    /// <summary>The last evening: nobody has stayed at home, and everybody holds up his light.</summary>
    public static void FullHouse(Diorama place)
    {
        Seats(place);
        for (var row = 0; row < 6; row++)
        for (var k = 0; k < 7; k++)
        {
            // x and y repeat the sums by which Seats sets its chairs, so a change to the rows
            // there has to be made here too. z is 4 nearer than the chair, which puts the sitter
            // on the cushion. Row 3, k 0 is person 21 at x -31, y 13.2, z -118.
            var (who, x, y, z) = (row * 7 + k, (k - 3) * 11 + row % 2 * 2, row * 4.4f, -70f - row * 16);
            var trousers = new Paint(new[] { 0x3A4A86u, 0x6B4A3Cu, 0x4A4458u }[who % 3], .1f);
            place
                .Things(Townsfolk.Cheering(who, Lights[who % 4]), x, y + 11.8f, z, turn: who % 5 * 6 - 12, size: 7)
                .Toy(x, y, z, toy =>
                {
                    // Thigh, then shin, then shoe: both bars meet near height 6.5 at the knee. The
                    // thigh is 1 thick about a centre of 6.4, so it rests on the cushion, which
                    // ends at 5.6.
                    foreach (var side in (int[])[-1, 1])
                        toy.Bar(new(side * 1.3f, 6.4f, -1), new(side * 1.5f, 6.3f, 4), 1, trousers, 10)
                            .Bar(new(side * 1.5f, 6.9f, 3.6f), new(side * 1.5f, 1, 4), 1, trousers, 10)
                            .At(side * 1.5f, 0, 4.6f)
                            .Box(.9f, 1.5f, 0, 1.4f, new(White, .2f), .5f)
                            .At();
                });
        }
    }

    /// <summary>The full house from its last row, before the curtain opens.</summary>
    public static void BeforeTheShow(Diorama place)
    {
        const float fold = 3,
            away = -150,
            high = 62;
        place.Hour = place.Hour with
        {
            Sky = new(.36f, .31f, .48f),
            Horizon = new(.34f, .28f, .44f),
            Ground = new(.30f, .23f, .38f),
            Sun = new(.5f, .42f, .38f),
            Haze = 0x2B2560,
        };
        // The back wall stands 14 behind the curtain. As in Seats, the light is set first and Room
        // is kept from changing it.
        Room(place, 0x4A3D86, 0x3B3180, -away + 14, lit: false);
        place.Eye = 30;
        place.Haze = (90, 420, .5f);
        // 23 folds, 3 apart. Each is 3.72 wide, so neighbours overlap and no slit shows. For
        // negative odd k the remainder is -1, so the test against 0 still gives the two reds in
        // turn.
        for (var k = -11; k <= 11; k++)
            place.Toy(k * fold, 8, away, toy =>
                toy.Box(fold * .62f, fold * .62f, 0, high, new(k % 2 == 0 ? Red : 0xD93A2Cu, .15f), fold * .5f)
                    .Box(fold * .66f, fold * .66f, 0, 3, new(Yellow, .3f), .4f)
            );
        place.Toy(0, 0, away + 3, toy => toy.Box(40, 5, 0, 8, new(0x6C5AC0, .15f), .8f));
        foreach (var side in (int[])[-1, 1])
            place.Toy(side * 38, 0, away + 3, toy => toy.Box(3, 3, 0, high + 8, new(0xE7B04A, .3f), .8f));
        // The beam spans 64 to 72 and so covers the curtain's upper edge, which is at 8 + 62 = 70.
        place.Toy(0, high + 2, away + 3, toy => toy.Box(41, 3.4f, 0, 8, new(0xE7B04A, .3f), .8f));
        for (var k = 0; k < 3; k++)
            place.Light(k * 30 - 30, 50, away + 34, 0xFFD9A0, 80, 1.1f);
        for (var row = 0; row < 7; row++)
        for (var k = 0; k < 9; k++)
        {
            // Here rows count from the curtain towards the viewer, from -128 to -50, the other way
            // round than in Seats. Odd rows shift by 4.5, half a place, so that heads fall between
            // those in front. The turn stays within 16 of 180, so the people are seen from behind.
            var (who, x, y, z) = (row * 9 + k, (k - 4) * 9 + row % 2 * 4.5f, 4 + row * 1.2f, -128f + row * 13);
            place
                .Things(Townsfolk.Of(who), x, y, z, turn: 180 + who % 5 * 8 - 16, size: 4.6f)
                .Ball(Lights[who % 4], new(.35f, 1.9f, .35f), new(x + 3.8f, y + 6 + who % 3, z), glow: 2);
        }
    }

    /// <summary>
    /// Both crowds pick from this by `who % 4`, so a shorter list would throw, and a fifth colour
    /// would not be used.
    /// </summary>
    static readonly uint[] Lights = [0xFFC629, 0xFF8FB0, 0x7FD0F0, 0x9BE08A];

    /// <summary>Whoever doesn't sing stands on steps behind those who do, and is seen above them.</summary>
    public static void Feast(Diorama place)
    {
        Stage(place);
        const float rise = 8;
        // Each step is 6 farther back, 8 higher and 1 narrower on each side than the one before.
        // With 3.6 to either side of its middle it overlaps the next, so no gap is seen between
        // them.
        for (var step = 1; step <= 5; step++)
            place.Toy(0, 0, -72 - step * 6, toy =>
                toy.Box(31 - step, 3.6f, 0, step * rise, new(Red, .2f), .6f)
                    .Box(31.3f - step, 3.9f, step * rise - 1.4f, step * rise, new(Yellow, .3f), .4f)
            );
        for (var who = 1; who <= 7; who++)
        {
            // Odd numbers stand on step 4 and even ones on step 5, so neighbours are at different
            // heights: person 1 at x -19.8, y 32, person 2 at x -13.2, y 40. Turning by -x makes
            // them look towards the middle.
            var (x, step) = ((who - 4) * 6.6f, 5 - who % 2);
            place.Person(who, "hello", "Joy", x, -71 - step * 6, turn: -x, size: 1.4f, y: step * rise);
        }
    }

    /// <summary>Wide enough for people who stand before the picture.</summary>
    public static void Stage(Diorama place) => Stage(place, 1.55f);

    /// <summary>`paint` gives the round screen colours of its own.</summary>
    public static void Stage(Diorama place, float width, Func<Paint, Paint>? paint = null)
    {
        // Of the hour only its name is left, so the stage looks the same by day and by night.
        place.Hour = place.Hour with
        {
            Sky = new(.46f, .41f, .62f),
            Horizon = new(.44f, .37f, .56f),
            Ground = new(.40f, .31f, .48f),
            Sun = new(.62f, .54f, .46f),
            Haze = 0x2B2560,
            SkyTop = 0x1B1840,
            SkyLow = 0x2B2560,
            Height = 50,
            Lamps = 1,
        };
        place.Haze = (80, 300, .4f);
        // The stage of the lives, as its players see it who stand on it.
        const float size = 23;
        // `width` enlarges the stage alone; screen and theatre keep the size of 23. The ground
        // sinks by the same factor, to about -10.7 at 1.55, so that the larger stage doesn't reach
        // through it.
        place.Ground(0x3B3180, y: -6.9f * width);
        place.Figure("stage", 0, 0, -84, size * width);
        place.Figure("screen", 0, 0, -84, size, paint).Figure("theatre", 0, 0, -84, size);
        for (var k = 0; k < 2; k++)
            place.Light(k * 40 - 20, 46, -70, k == 0 ? 0xFFD9A0u : 0xFFC0D0u, 90, .6f);
    }

    public static void Platform(Diorama place)
    {
        // The lower ground is the track bed at -6; the platform lies at 0 and begins at x -20. Its
        // stripes are .06 and .08 higher, since surfaces at one height would flicker.
        Outdoors
            .Heaven(place)
            .Ground(0x8F93B8, y: -6)
            .Ground(0xE9DCCB, -20, 200, 8, 420, 0)
            .Ground(Yellow, -17, -15, 8, 420, .06f)
            .Ground(0xF6EEDF, -20, -18.6f, 8, 420, .08f);
        place.Toy(14, 0, -150, toy =>
        {
            toy.Box(24, 130, 34, 36, new(0x4A97E6, .15f), .4f).Box(23, 130, 33.2f, 34, new(White, .1f));
            for (var k = 0; k < 8; k++)
                toy.At(4, 0, 108 - k * 32)
                    .Turned(16, new(White, .2f), (1.6f, 0), (1, 1.6f), (.9f, 30), (2.6f, 33.6f))
                    .At(-9, 31.6f, 100 - k * 32)
                    .Box(.7f, 5, 0, 1.2f, new(Lamp, 0, .4f, 5), .2f);
            toy.At();
        });
        // These five match the first five of the eight lamps under the roof, at x 14 - 9 = 5 and
        // the same z. The three farthest lamps glow without lighting anything, so a change to the
        // lamps' spacing belongs here as well.
        for (var k = 0; k < 5; k++)
            place.Light(5, 30, -50 - k * 32, Warm, 48, 1);
        // Two rails, and nothing on them.
        place.Toy(-33, -6, -170, toy =>
        {
            foreach (var side in (int[])[-1, 1])
                toy.At(side * 6).Box(.5f, 170, .6f, 1.6f, new(0xD8D4E4, .5f));
            // The sleepers end at .6, where the rails begin.
            for (var k = 0; k < 30; k++)
                toy.At(0, 0, 150 - k * 11).Box(10, 1.6f, 0, .6f, new(0x8A5A38, .05f), .15f);
            toy.At();
        });
        place.Piece(Furniture.Of(1000007), 14, 17, -88, -70).Piece(Furniture.Of(1000054), 13, 14, -112, -8);
        Clock(place, 3, 27, -92, 0, 12);
    }

    public static void Subway(Diorama place)
    {
        // The default of a Vector3 is zero, so no sun reaches the tunnel, and the two equal sky
        // colours leave nothing of the hour to see.
        place.Hour = place.Hour with
        {
            Sky = new(.30f, .30f, .46f),
            Horizon = new(.27f, .26f, .42f),
            Ground = new(.24f, .21f, .34f),
            Sun = default,
            Haze = 0x2B2A5E,
            SkyTop = 0x1B1C48,
            SkyLow = 0x1B1C48,
        };
        place.Haze = (60, 420, .92f);
        place
            .Ground(0x8C86A8, y: 0)
            .Toy(0, 0, -230, toy =>
            {
                // A tube of rings.
                for (var ring = 0; ring < 18; ring++)
                for (var k = 0; k < 16; k++)
                {
                    // Sixteen plates in steps of 12 degrees run from -90 over the top to 90. k = 5
                    // gives -30, so x -17 and y 43.4; the roll by -turn lays the plate along the
                    // curve. A plate is 7.4 wide and the step on this radius 7.1, so they overlap,
                    // while rings 23.2 deep in steps of 24 leave a thin joint.
                    float turn = k * 12 - 90;
                    toy.At(
                            MathF.Sin(turn * MathF.PI / 180) * 34,
                            14 + MathF.Cos(turn * MathF.PI / 180) * 34,
                            200 - ring * 24,
                            0,
                            0,
                            -turn
                        )
                        .Box(3.7f, 11.6f, -.6f, 1, new(ring % 2 == 0 ? 0xA9A3C6u : 0x9B95BCu, .05f));
                }
                // The curve ends at height 14, so these walls up to 16 close the sides below it.
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * 33).Box(2, 220, 0, 16, new(0x9B95BC, .05f));
                for (var k = 0; k < 44; k++)
                    toy.At(0, 0, 208 - k * 9).Box(11, 1.6f, 0, .7f, new(0x8A5A38, .05f), .15f);
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * 7).Box(.6f, 220, .7f, 2, new(0xD8D4E4, .5f));
                for (var k = 0; k < 9; k++)
                    foreach (var side in (int[])[-1, 1])
                        toy.At(side * 30, 24, 180 - k * 44).Box(.8f, 2.6f, 0, 2.6f, new(Lamp, 0, .5f, 5), .4f);
                toy.At();
            });
        // As on the platform, only the nearest five of the nine pairs of lamps get a light, at the
        // same z but 4 farther inwards, clear of the wall.
        for (var k = 0; k < 5; k++)
            foreach (var side in (int[])[-1, 1])
                place.Light(side * 26, 25, -50 - k * 44, Warm, 46, 1.1f);
        place.Piece(Furniture.Of(1000026), 5, 17, -84, -20);
    }

    /// <summary>Somebody fills the tunnel, and looks where the train should come from.</summary>
    public static void SubwayGuest(Diorama place)
    {
        Subway(place);
        // A turn of 180 shows the guest from behind, looking into the tunnel. The clock comes 14
        // nearer, so it isn't hidden by so large a figure.
        place.Enemy(new Madakame(), 0, -118, 180, 5.2f, 3);
        Clock(place, 0, 27, -104, 0, 12, 3.4f);
        place.Light(0, 40, -70, Warm, 70, .9f);
    }

    /// <summary>A floor of boards and a wall so far away; at night with the lamps on.</summary>
    static void Room(Diorama place, uint wall, uint floor, float away, bool lit = true)
    {
        place.Horizon = .57f;
        place.Lens = 2.3f;
        place.SunTurn = -14;
        // Only the light and the haze turn warm; the sky colours stay, so a window still shows the
        // night. Places that set their own light pass `lit: false`.
        if (lit && place.IsNight)
            place.Hour = place.Hour with
            {
                Sun = new(.26f, .21f, .16f),
                Sky = new(.44f, .37f, .36f),
                Horizon = new(.42f, .34f, .34f),
                Ground = new(.36f, .27f, .27f),
                Haze = 0x8A6A78,
            };
        var joint = new Paint(floor).Towards(new(Ink), .12f).Colour;
        place
            .Ground(floor, far: away)
            .Flat(wall, new(-200, 0, -away), new(400, 0, 0), new(0, 200, 0))
            .Toy(0, 0, -away, toy => toy.Box(200, .6f, 0, 2.2f, new(White, .1f), .2f));
        // 25 joints from -61 to 59, .03 above the floor so that they don't flicker with it. Their
        // colour is the floor's own, moved a little towards ink, so it follows any floor.
        for (float x = -61; x < 62; x += 5)
            place.Ground(joint, x, x + .22f, 8, away, .03f);
    }

    /// <summary>A window with the sky of the hour in it.</summary>
    static void Window(Diorama place, float x, float y, float z, float half, float high)
    {
        var hour = place.Hour;
        // `y` is the lower edge, `half` is half the width and `high` the whole height, so the pane
        // is centred at half of `high`. The sky runs from the hour's low colour to its top one and
        // glows by itself.
        place.Toy(x, y, z, toy =>
            toy.Box(half + .9f, .6f, -.9f, high + .9f, new(White, .15f), .3f)
                .Pane(0, .6f, 0, high / 2, half, high / 2, new(hour.SkyLow, 0, .85f), new(hour.SkyTop, 0, .85f))
                .Box(.3f, .9f, 0, high, new(White, .15f))
                .Box(half, .9f, high / 2 - .3f, high / 2 + .3f, new(White, .15f))
                .At(0, -1.4f, .8f)
                .Box(half + 1.6f, 1.4f, 0, .7f, new(Wood, .2f), .2f)
        );
    }

    static void Clock(Diorama place, float x, float y, float z, int hour, int minute, float size = 1)
    {
        // The hour hand turns 30 degrees an hour and the minute hand 6 a minute, negative to go
        // clockwise. 5:20 gives -160 and -120. The division by 60f keeps the fraction; with whole
        // numbers the hour hand would jump from hour to hour. Face, hour hand and minute hand lie
        // at .6, .7 and .8, so they don't cut into each other.
        place.Toy(
            x,
            y,
            z,
            toy =>
                toy.Disc(0, .4f, 0, 0, 2.9f, new(Red, .2f), 32)
                    .Disc(0, .6f, 0, 0, 2.4f, new(White, .1f, .2f), 32)
                    .At(0, 0, .7f, 0, 0, -30 * (hour + minute / 60f))
                    .Box(.17f, .06f, -.1f, 1.3f, new(Ink))
                    .At(0, 0, .8f, 0, 0, -6 * minute)
                    .Box(.12f, .06f, -.1f, 2, new(Ink))
                    .At(),
            0,
            size
        );
    }

    /// <summary>A lamp on its cord.</summary>
    static void Hang(Diorama place, float x, float y, float z, float size = 1)
    {
        place.Toy(
            x,
            y,
            z,
            toy =>
                toy.Bar(new(0, 3, 0), new(0, 40, 0), .12f, new(Ink), 6)
                    .Turned(28, new(0x3FA877, .25f), (3.4f, 0), (2.6f, 1.6f), (.8f, 2.8f), (.5f, 3.4f))
                    .Turned(20, new(Lamp, 0, .3f, 5), (0, -1.3f), (.7f, -1.1f), (1.15f, -.5f), (1.2f, .3f)),
            0,
            size
        );
        // The bulb is drawn at any hour, but light falls from it only when the hour has lamps:
        // none in the morning or by day, half in the evening, full at night. Its reach grows with
        // the size of the lamp.
        if (place.Hour.Lamps > 0)
            place.Light(x, y - 2, z + 2, Warm, 46 * size, place.Hour.Lamps);
    }

    /// <summary>Rows before a stage, seen from behind.</summary>
    static void Chairs(Diorama place, int count, int columns, float apart, float from, float step, uint wood, uint seat)
    {
        // Dividing by 2f centres even numbers of columns too: 7 give -3 to 3, 8 would give -3.5 to
        // 3.5. k / columns is a whole division and counts the rows, so chair 10 of rows of 7
        // stands at x 0 in the second row. `columns` must not be 0.
        for (var k = 0; k < count; k++)
            place.Toy((k % columns - (columns - 1) / 2f) * apart, 0, -from - k / columns * step, toy =>
            {
                toy.Box(3, 2.8f, 4.2f, 5, new(seat, .15f), .3f)
                    .At(0, 0, 2.6f)
                    .Box(3, .35f, 7.6f, 10.6f, new(wood, .15f), .2f);
                // The legs nearer the viewer reach up to 10.4 and carry the back; the far ones end
                // at 4.4, inside the seat.
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * 2.6f, 0, 2.6f)
                        .Box(.35f, .35f, 0, 10.4f, new(wood, .15f))
                        .At(side * 2.6f, 0, -2.4f)
                        .Box(.35f, .35f, 0, 4.4f, new(wood, .15f));
                toy.At();
            });
    }
}
