/*
 * Fills the Diorama handed to each public method with one scene of the opening film; nothing is
 * returned or kept here, so the scenes don't depend on one another. A scene sets up its view,
 * light or ground first and then puts its figures in: Above and Planks serve the two seen on a
 * tabletop, Way the four on the road. Things stand at a negative z, so -450 is far from the
 * viewer, while strips of Ground take the same distance as a positive number. Heights and places
 * are plain numbers that lean on one another, so whoever moves a surface must also move by hand
 * what rests on it.
 */
using Pictures.Things;
using static Pictures.Kit;

namespace Pictures;

/// <summary>The film of the opening, a picture for each row of its table.</summary>
static class Film
{
    const uint Table = 0xE9BE8C,
        Sea = 0x86C8EC,
        Land = 0xB6E3AC,
        Skin = 0xF8D0AE;

    /// <summary>A small Japan on a desk.</summary>
    public static void Desk(Diorama place)
    {
        Above(place, 120, 2.6f, .04f);
        Planks(place);
        // The tray reaches 250 either way from -450, so from -200 to -700, which holds the
        // islands, the farthest of them at 544. The sea ends at height 5.6, and the islands are
        // set by that.
        place.Toy(0, 0, -450, toy =>
            toy.Box(84, 250, .1f, 5, new(White, .15f), 3).Box(78, 244, 5, 5.6f, new(Sea, .3f), 2)
        );
        (float X, float Away, float Wide, float Deep)[] islands =
        [
            (-33, 256, 10, 17),
            (-28, 272, 10, 12),
            (-8, 268, 12, 9),
            (-24, 300, 12, 12),
            (-9, 308, 15, 14),
            (6, 322, 15, 18),
            (17, 346, 17, 23),
            (28, 378, 16, 27),
            (33, 418, 16, 31),
            (38, 458, 15, 29),
            (48, 544, 28, 34),
            (30, 520, 12, 19),
            (-40, 228, 4, 6),
        ];
        // The pale ball is wider than the land by 1.4 and centred on the sea's surface, but its
        // top is only 5.6 + 1.4 = 7 against 8.8 for the land, so it shows as a rim of beach.
        foreach (var (x, away, wide, deep) in islands)
            place
                .Ball(0xFFF1D6, new(wide + 1.4f, 1.4f, deep + 1.6f), new(x, 5.6f, -away))
                .Ball(Land, new(wide, 3, deep), new(x, 5.8f, -away));
        // The white cap begins at height 9.2 with radius 4.1, a little below and outside the
        // cone's end at 9.4 and 4, so that no gap opens between the two.
        place.Toy(11, 7.6f, -334, toy =>
            toy.Turned(32, new(0x7FA6DC, .1f), (9, 0), (4, 9.4f))
                .Turned(32, new(White, .1f), (4.1f, 9.2f), (2, 14), (0, 14.4f))
        );
        place
            .Town("RedTower", 24, -358, size: .22f, y: 8)
            .Town("Castle", -10, -304, 12, .17f, y: 8)
            .Town("Lighthouse", -32, -254, size: .3f, y: 8)
            .Town("SeaTorii", -25, -293, size: .24f, y: 8)
            .Town("TemplePagoda1", 1, -314, size: .34f, y: 8)
            .Town("Wheel", 35, -400, size: .2f, y: 8);
        for (var k = 0; k < 26; k++)
        {
            // The remainder is by 12 although there are 13 islands, so the last and smallest stays
            // empty. As 5 and 12 share no factor, the twelve others are each met once before one
            // comes again. An even k gives an even index, so houses stand on the even islands and
            // trees on the odd ones.
            var (x, away, wide, deep) = islands[k * 5 % 12];
            // Each share runs from -.5 to just under .5, so nothing goes farther out than .6 of
            // the island's size on either axis. For k = 1 on the island at (6, 322) that is .118 *
            // 15 * 1.2 = 2.1 across and .255 * 18 * 1.2 = 5.5 along, so the tree stands at x 8.1,
            // z -327.5.
            float across = (k * .618f % 1 - .5f) * wide * 1.2f,
                along = (k * .755f % 1 - .5f) * deep * 1.2f;
            place.Town(
                k % 2 == 0 ? "HouseGable1" : "Tree1",
                x + across,
                -away - along,
                k * 50,
                .34f,
                k % 4 == 0 ? 0xF26A55u : null,
                y: 8
            );
        }
    }

    /// <summary>A station and a town that one could touch.</summary>
    public static void Touch(Diorama place)
    {
        Above(place, 74, 2.1f, .1f);
        Planks(place);
        place
            .Toy(0, 0, -240, toy =>
                toy.Box(62, 150, 0, 4, new(White, .15f), 2).Box(59, 147, 4, 4.4f, new(Land, .05f), 1)
            )
            .Toy(0, 4.4f, -166, toy => toy.Box(59, 8, 0, .3f, new(0xD9D3DF, .05f)));
        place.Town("Station", 0, -212, size: .8f, y: 4.4f);
        string[] kinds =
        [
            "HouseGable1",
            "HouseHip1",
            "ShopFlat1",
            "HouseWing1",
            "FlatsFlat1",
            "HouseGable2",
            "OfficeFlat1",
        ];
        // Three rows of seven. Steps of 3 through seven kinds use each kind once in a row, and the
        // same kind then stands in the same column of the next row; colour (by 4) and size (by 3)
        // shift from row to row, so these neighbours differ. k = 9 gives OfficeFlat1 at x -17, z
        // -286, since k / 7 is a whole division.
        for (var k = 0; k < 21; k++)
            place.Town(
                kinds[k * 3 % 7],
                (k % 7 - 3) * 17,
                -256 - k / 7 * 30,
                0,
                .95f + k % 3 * .12f,
                new[] { 0xF26A55u, 0x4A97E6u, 0xFFCF5Au, 0x58BF8Au }[k % 4],
                y: 4.4f
            );
        foreach (var x in (int[])[-40, 40, -32, 48])
            place.Town("Tree1", x, -190 - MathF.Abs(x) % 9, size: .9f, y: 4.4f);
        // The road lies on the 4.4 of the board and is .3 thick, hence 4.7 for the wheels.
        place.Town("Bus1", -20, -166, 90, 1.4f, 0xF0523F, y: 4.7f).Town("Car1", 22, -164, 90, 1.4f, 0xFFC629, y: 4.7f);
        // The finger comes from where the player sits.
        place.Things([Rod(Skin, 4.6f, 22, 46, -92, 8, 38, -166), Rod(Blue, 8, 30, 50, -66, 25, 48, -84)], 0, 0, 0);
    }

    public static void Shy(Diorama place)
    {
        Outdoors.Doorstep(place);
        // The gift lies 4 nearer than the person and to the side, so neither hides the other.
        place.Person(2, "shy", "Sad", 0, -62, 14, 1.15f).Piece(Gifts.Of(3000001), 4.4f, 7.4f, -58, 10);
    }

    /// <summary>What has a stamp flies.</summary>
    public static void Stamp(Diorama place)
    {
        place.Horizon = .66f;
        Outdoors.Heaven(place).Ground(Land);
        place
            .Toy(0, 0, -60, toy => toy.Box(30, 16, -2, 2, new(Table, .2f), .8f))
            .Toy(-1, 2, -52, toy =>
            {
                // At sets the place from which the next shapes are measured, counted from the
                // toy's own origin and not from the last At; the empty At at the end puts it back.
                // The ribbon is .1 larger than the box, so it shows on the outside.
                toy.At(0, 0, 0, -8)
                    .Box(7, 4.6f, 0, 7.4f, new(Pink, .1f), .5f)
                    .Box(7.1f, .8f, 0, 7.5f, new(White, .2f))
                    .Pane(0, 4.6f, 3.6f, 5, 2, 1.7f, new(White, .1f))
                    .Pane(0, 4.7f, 3.6f, 5, 1.5f, 1.2f, new(Red, .1f))
                    .At();
            });
        place.Things(
            [
                Ball(Skin, 2.7f, 7.4f, 7.8f, -44.4f),
                Rod(Skin, 1.1f, 6.4f, 7.4f, -44, 3.6f, 7.4f, -45.4f),
                Rod(Blue, 3, 10, 7.6f, -43, 20, 6, -38),
            ],
            0,
            0,
            0
        );
        foreach (
            var (gift, x, y, z) in ((int, float, float, float)[])
                [
                    (3000001, 9, 22, -80),
                    (3000010, -10, 33, -96),
                    (3000014, 8, 50, -122),
                    (3000029, -11, 73, -152),
                    (3000057, 10, 104, -192),
                ]
        )
        {
            // The gifts climb and recede from side to side with one size, so distance alone makes
            // them smaller. Turning by x * -1.5 faces them inwards: -13.5 for x = 9. The wings are
            // placed from the same x, y and z, 1 farther back, so they grow from behind the gift.
            place.Piece(Gifts.Of(gift), 7.4f, x, z, x * -1.5f, y);
            foreach (var side in (int[])[-1, 1])
                place.Things(
                    [
                        Egg(White, 2.9f, .8f, .5f, side * 2.4f).Turn(z: side * 32),
                        Egg(White, 2.1f, .7f, .45f, side * 1.8f).Turn(z: side * 6),
                    ],
                    x + side * 3.2f,
                    y + 4,
                    z - 1
                );
        }
    }

    /// <summary>A dusty box in the corner of a shelf.</summary>
    public static void Dust(Diorama place)
    {
        // `with` makes a copy, which matters because the hours are shared static objects. Haze and
        // sky colours stay those of the hour; only the light becomes the same dim one at any time
        // of day.
        place.Hour = place.Hour with
        {
            Sun = new(.40f, .34f, .28f),
            Sky = new(.48f, .43f, .50f),
            Horizon = new(.44f, .38f, .46f),
            Ground = new(.28f, .23f, .32f),
            Lamps = 0,
        };
        place.Horizon = .5f;
        place.Toy(0, 0, -70, toy =>
        {
            toy.Box(60, 1, -40, 70, new(0xA98A78, .05f));
            foreach (var floor in (int[])[-16, 4, 34])
                toy.At(0, floor, 7).Box(60, 8, 0, 2, new(Wood, .15f), .3f);
            // The box stands at 6, which is the middle shelf's 4 plus its thickness of 2. Its pale
            // top layer is smaller than the lid, so the bands still show at the rim.
            toy.At(20, -40, 7)
                .Box(1.4f, 8, 0, 110, new(Wood, .15f), .3f)
                .At(9.4f, 6, 8, -14)
                .Box(6, 5, 0, 9, new(0xE3B9B4, .02f), .4f)
                .Box(6.1f, .9f, 0, 9.05f, new(0xC98890, .02f))
                .Box(.9f, 5.1f, 0, 9.05f, new(0xC98890, .02f))
                .Box(5.7f, 4.7f, 9, 9.5f, new(0xF0E8E2, 0), .3f)
                .At();
        });
        // The fixed seed puts the specks in the same spots each time. Each speck draws x first,
        // from -13 to 16.9, then y, from 6 to 32.9; one more draw in between would move all that
        // follow.
        var chance = new Random(3);
        for (var k = 0; k < 40; k++)
            place.Ball(
                0xFFE9C8,
                new(.1f + k % 3 * .05f),
                new(chance.Next(-130, 170) / 10f, chance.Next(60, 330) / 10f, -50 - k % 12),
                glow: .8f
            );
        place.Light(6, 26, -46, 0xFFC98A, 34, 1.4f);
    }

    public static void Walk(Diorama place)
    {
        Way(place);
        // The legs below are given the same z of -62 and turn of 24 as the parcel, so the two must
        // change together. Side also sets the feet 1.6 forward or back, which makes the step.
        place.Enemy(new Parcel(), 0, -62, 24, 1.5f, 2.4f);
        foreach (var side in (int[])[-1, 1])
            place.Things(
                [
                    Rod(0x4F3C9E, .7f, side * 2.4f, 3.6f, 0, side * 2.8f, .9f, side * 1.6f),
                    Egg(0x4F3C9E, 1.3f, .8f, 1.9f, side * 2.9f, .8f, side * 1.6f + .7f),
                ],
                0,
                0,
                -62,
                24
            );
    }

    public static void Parade(Diorama place)
    {
        place.Eye = 50;
        Way(place, .26f);
        // Size grows with distance so that the last ones stay readable: 2.2 at 104 is about .021,
        // 3.8 at 310 still .012. The sign of x decides the turn, so that they look towards the
        // middle.
        foreach (
            var (kind, x, z, size) in ((Kind, float, float, float)[])
                [
                    (new Komarin(), -9, -104, 2.2f),
                    (new Yakanmuri(), 10, -140, 2.5f),
                    (new Futenemaki(), -11, -186, 3),
                    (new Karaburin(), 16, -240, 3.2f),
                    (new Tsundokuro(), -3, -310, 3.8f),
                ]
        )
            place.Enemy(kind, x, z, x < 0 ? 16 : -14, size);
    }

    public static void Loosen(Diorama place)
    {
        Way(place);
        place.Enemy(new Ijikeito(), 0, -70, 10, 2.3f, 2, "Surprise");
        Vector3[] thread =
        [
            new(6, 8, 0),
            new(12, 5, 3),
            new(9, .8f, 8),
            new(2, .6f, 10),
            new(-5, .6f, 8),
            new(-9, .6f, 12),
            new(-4, .6f, 17),
            new(5, .6f, 18),
        ];
        // Curve rounds the corners of the eight points, and its result is unpacked into the plain
        // triples that Line takes. After the first three, the points stay at .6, just above the
        // ground.
        place.Things(
            [
                Line(
                    0xB9A4EE,
                    .5f,
                    [
                        .. Band.Curve([.. thread.Select(point => (point, 0f))], 6)
                            .Select(point => (point.Place.X, point.Place.Y, point.Place.Z)),
                    ]
                ),
            ],
            0,
            0,
            -68
        );
        // The balls shrink by .22 each; the size would fall below zero at k = 9, which bounds the
        // count.
        for (var k = 0; k < 7; k++)
            place.Ball(0xFFE28A, new(1.9f - k * .22f), new(-7 - k * 1.9f, 16 - k * 2.1f, -54 + k * 1.6f), glow: 1);
        // Nine steps of .7 make 6.3, almost a full circle of 6.28, so the ring closes round the
        // first ball without two stars meeting.
        for (var k = 0; k < 9; k++)
            place.Things(
                [Star(Yellow, .9f + k % 3 * .3f, .2f).Glowing(1)],
                -7 + MathF.Sin(k * .7f) * 5.6f,
                16 + MathF.Cos(k * .7f) * 5.6f,
                -57
            );
    }

    /// <summary>Two legs and a "ピ" are all that it takes.</summary>
    public static void Road(Diorama place)
    {
        Way(place);
        place.Robot(new Pose { RightFoot = new(0, .25f, .12f) }, 0, -54, 184, 1.7f);
    }

    public static void Door(Diorama place)
    {
        Outdoors.Heaven(place).Ground(Land);
        Outdoors.Paved(place, 26, 84);
        place
            .Town("PostOffice", 0, -98, size: 1.25f)
            .Toy(0, 0, -81.4f, toy =>
            {
                toy.Pane(0, 0, 0, 9.4f, 5.5f, 9.4f, new(0xFFE7A8, 0, 1), new(0xFFF6DA, 0, 1));
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * 7.2f, 0, 4.4f, side * 70)
                        .Box(4.8f, .4f, 0, 18.6f, new(Blue, .25f), .2f)
                        .Pane(0, .4f, 0, 13, 2.8f, 3, new(0xBFE3FA, .3f))
                        .Pane(2, .4f, 0, 13, 2.8f, 3, new(0xBFE3FA, .3f));
                toy.At();
            })
            .Ground(0xFFF0C4, -5, 5, 56, 81, .12f);
        Outdoors.Skyline(place, 330, 9);
    }

    /// <summary>A road into the evening, or into the morning. It lies so high that who walks there has his feet above the words.</summary>
    static void Way(Diorama place, float horizon = .5f)
    {
        place.Horizon = horizon;
        Outdoors.Heaven(place).Ground(Land);
        Outdoors.Meadow(place, path: 11);
        // The bend is multiplied by the distance, so the path starts nearly straight before the
        // viewer. It swings to one side, crosses the middle near 143, where the sine is zero, and
        // reaches about -14.6 at 214.
        Outdoors.Path(place, 11, 310, away => MathF.Sin(away * .022f) * away * .068f);
        foreach (
            var (x, z, size) in ((float, float, float)[])
                [(-27, -100, 1.7f), (31, -118, 1.9f), (-44, -150, 2), (47, -180, 2.1f), (-38, -210, 2)]
        )
            Outdoors.Tree(place, x, z, size, size > 1.95f ? 0x6CC58Bu : 0x58BF8Au, x);
        Outdoors.Skyline(place, 330, 10);
    }

    static void Above(Diorama place, float eye, float lens, float horizon)
    {
        place.Eye = eye;
        place.Lens = lens;
        place.Horizon = horizon;
        place.Haze = (400, 1400, .5f);
        // The farthest island ends at 544 + 34 = 578, so 640 takes in both tabletops with their
        // houses.
        place.Shadows = 640;
    }

    static void Planks(Diorama place)
    {
        place.Ground(Table);
        // Seventeen dark joints, 26 apart from -208 to 208 and .8 wide. They lie .06 above the
        // table, since two surfaces at one height would flicker.
        for (var k = -8; k < 9; k++)
            place.Ground(0xD9A874, k * 26 - .4f, k * 26 + .4f, 8, 1600, .06f);
    }
}
