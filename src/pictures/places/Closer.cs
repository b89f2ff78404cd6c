/*
 * Builds scenes for a Diorama that show their subject very large or in great numbers. Each public
 * method first sets up a base, either a whole scene from Indoors or Outdoors or the raised view of
 * FromAbove, and then adds its own things to the same place. The two parades share the walkers and
 * their order, from which positions are reckoned.
 */
using Pictures.Things;
using static Pictures.Kit;

namespace Pictures;

/// <summary>What a scene talks about, so large that nobody can miss it: above and between the heads of its people.</summary>
static class Closer
{
    /// <summary>The card that came to the radio.</summary>
    public static void Card(Diorama place)
    {
        Indoors.Radio(place);
        place.Things(OldMail.Card(), 0, 23.4f, -44, -4, 8.2f);
    }

    /// <summary>The town's board in the light of a lamp.</summary>
    public static void NoticeBoard(Diorama place)
    {
        Outdoors.NightTown(place);
        // The posts get the same place, turn and size as the board, so that they stay joined to
        // it; move them together.
        foreach (var side in (int[])[-1, 1])
            place.Things([Kit.Box(Dark, .09f, 2.4f, .09f, side * 1.5f, -1.3f)], 0, 25, -60, -4, 7);
        place.Things(Things.NoticeBoard.Make(), 0, 25, -60, -4, 7).Light(0, 32, -46, 0xFFE0B0, 40, 2.6f);
    }

    /// <summary>More cards than the studio can hold, in towers as high as its people.</summary>
    public static void Towers(Diorama place)
    {
        Indoors.Radio(place);
        uint[] colours = [White, 0xFFE3BF, 0xFFC9C0, 0xBFD9F5];
        // Eleven towers stand from -17 to 17 across. Sines of the index vary their heights between
        // 19 and 29, and so the picture is the same at each drawing.
        for (var tower = 0; tower < 11; tower++)
        {
            var height = 24 + 5 * MathF.Sin(tower * 2.3f);
            place.Toy(tower * 3.4f - 17, 0, -76, toy =>
            {
                // Cards are .4 thick and .5 apart, which leaves a gap that shows them singly: a
                // height of 24 takes 48. Steps of 3 through 4 colours use each colour before one
                // returns, and each tower begins one colour on.
                for (var card = 0; card * .5f < height; card++)
                    toy.Box(
                        1.3f + .2f * MathF.Sin(card * 2.4f + tower),
                        1,
                        card * .5f,
                        card * .5f + .4f,
                        new(colours[(card * 3 + tower) % 4], .1f),
                        .1f
                    );
            });
        }
    }

    /// <summary>The small box in the morning's light, with its postmark.</summary>
    public static void Box(Diorama place)
    {
        Outdoors.StoneTable(place);
        Rays(place);
        place.Things(OldMail.SmallBox(), 0, 26, -44, -6, 10).Light(0, 34, -30, 0xFFE9A8, 40, 1.2f);
        place.Things(OldMail.Postmark(0x4F3C9E), 1.9f, 23.6f, -36.8f, -6, 3.5f);
    }

    /// <summary>
    /// Fourteen plates widen from .5 to 1.9 off the centre, each turned about 25.7 degrees further.
    /// The centre stays open, and gaps remain between the outer ends.
    /// </summary>
    static void Rays(Diorama place) =>
        place.Things(
            [
                .. Many(14, i =>
                    [
                        Plate(0xFFE9A8, .01f, (-.09f, .5f), (.09f, .5f), (.26f, 1.9f), (-.26f, 1.9f))
                            .Glowing()
                            .Turn(z: i * 360 / 14f),
                    ]
                ),
            ],
            0,
            25.6f,
            -56,
            0,
            9
        );

    static readonly Kind[] walkers =
    [
        new Komarin(),
        new Yakanmuri(),
        new Karaburin(),
        new Ijikeito(),
        new Tsundokuro(),
        new Futenemaki(),
        new Pinponmachi(),
    ];

    /// <summary>Enemies come out of the wood, one after the other; one has fallen over.</summary>
    public static void Parade(Diorama place)
    {
        FromAbove(place);
        Firs(place, -470);
        // The row runs from -132 to 132 across, every second one 30 further back. The fallen one
        // leaves its gap in the row and lies in front, at -250.
        for (var k = 0; k < walkers.Length; k++)
            if (walkers[k] is Karaburin fallen)
                place.Enemy(fallen, -42, -250, 10, 4.8f, -7, "Surprise", lean: 100);
            else
                place.Enemy(walkers[k], k * 44 - 132, -330 - k % 2 * 30, 50, 4.8f);
    }

    /// <summary>The enemies follow the rails, further than anybody sees.</summary>
    public static void RailParade(Diorama place)
    {
        FromAbove(place);
        // Each layer of ground lies slightly higher than the last, so that they do not share one
        // height.
        place.Ground(0xD9D3DF, far: 1010, y: .2f).Ground(0xF3E8DA, far: 236, y: .4f);
        // Five shapes and three colours only repeat together after 15 houses, so these nine all
        // differ.
        for (var k = 0; k < 9; k++)
            place.Town(
                new[] { "HouseGable1", "HouseHip1", "HouseSteps1", "HouseWing1", "HouseFlat1" }[k % 5],
                k * 120 - 480,
                -1060 - k % 2 * 40,
                k % 2 * 6 - 3,
                5.4f,
                new[] { 0xF0523Fu, 0x4A97E6u, 0x3FA877u }[k % 3]
            );
        place.Toy(
            50,
            0,
            -560,
            toy =>
            {
                // Sleepers end at height 1, where the rails begin.
                for (var k = 0; k < 50; k++)
                    toy.At(0, 0, 400 - k * 18).Box(18, 4, 0, 1, new(0xC79A6B, .05f), .15f);
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * 11).Box(1.2f, 440, 1, 3.4f, new(0xD8D4E4, .5f));
                toy.At();
            },
            -18
        );
        // 26 across for 80 back is .325, the tangent of 18 degrees: the row runs along the track,
        // which is turned by as much. Change both together.
        for (var k = 0; k < walkers.Length; k++)
            place.Enemy(walkers[k], k * 26 - 80, -300 - k * 80, 150, 4.8f);
    }

    /// <summary>
    /// Ground and meadow get the same colour so that they pass into each other.
    /// </summary>
    static void FromAbove(Diorama place)
    {
        place.Eye = 60;
        place.Horizon = .14f;
        place.Haze = (240, 1500, .5f);
        Outdoors.Heaven(place).Ground(0xA5D89A).Meadow(0xA5D89A);
    }

    /// <summary>
    /// Two rows of 13, the second shifted by 17 and 60 further back. Places across and sizes grow
    /// with the distance, so the wood looks about equally large wherever it stands; -470 is the
    /// scale of 1, and z has to be negative.
    /// </summary>
    static void Firs(Diorama place, float z)
    {
        for (var k = 0; k < 26; k++)
            place.Fir(
                (k % 13 * 38 - 230 + k / 13 * 17) * z / -470,
                z - k / 13 * 60,
                (5.4f + k * 5 % 7 * .4f) * z / -470,
                k % 3 == 0 ? 0x4BAE82u : 0x3F9F78u
            );
    }
}
