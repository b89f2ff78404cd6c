/*
 * Builds the models of a roof stage: the deck, the ground, the parapet with tank, stair house and
 * poles, a sheet with its pegs, lamp glows and the town behind. Most toys are drawn in tenths of a
 * metre from the ground, and Place and Grounded turn them into metres from the performers' floor.
 * The town is placed in metres directly. Pole and Line tie the poles, the washing line and the
 * lamps together. A toy remembers its last At, so the order of calls within a builder matters.
 */
using static Figures.Stages;

namespace Figures;

/// <summary>The roof of a house at dusk. Washing is the curtain; behind it lie the town and the sun.</summary>
static class RoofStage
{
    static readonly Paint Floor = new(0x86C4B0, .1f),
        Seam = new(0x9FD4C2, .1f),
        Wall = new(0xF8E3CC, .15f),
        Cap = new(0xFFF6E4, .2f),
        Plank = new(0xF2CFA0, .25f),
        Board = new(0xE8BE8C, .25f),
        Wood = new(0xB97B4E, .15f),
        Steel = new(0x6A6696, .35f),
        White = new(Palette.White, .2f),
        Red = new(Palette.Red, .25f),
        Yellow = new(Palette.Yellow, .3f),
        Blue = new(0x4A97E6, .25f),
        Leaf = new(0x4DB57A, .1f),
        Bulb = new(0xFFE9A0, 0, .9f);

    /// <summary>Between these the washing hangs.</summary>
    const float Pole = 15.6f,
        Line = 33.5f;

    /// <summary>
    /// The lamps are points in tenths above the ground, and Glow wants metres from the performers,
    /// so Rise is taken off before scaling: a lamp at 30 comes to 2.25. The sheet and pegs keep an
    /// origin of their own at the sheet's upper edge. Pegs at 2.3 tenths lie within its half width
    /// of .31 m.
    /// </summary>
    public static IEnumerable<Model> Files() =>
        [
            Place("roof", Deck()),
            Backdrop("roof_ground", Grounded(Ground())),
            Backdrop("roof_town", Grounded(Left(), Right(), Poles(), Parapet()), Neighbours()),
            Backdrop("sheet", Cloth(.62f, 2.05f, 3, new(0xFFFFFF))),
            Backdrop("pegs", Pegs().Plain()),
            Shine("roof_lamps", Lamps().Select(at => Glow((at - new Vector3(0, Rise, 0)) * .1f, .11f, 0xFFB85A))),
        ];

    /// <summary>Two pegs for each sheet.</summary>
    static Toy Pegs() =>
        Stages.Toy().At(-2.3f).Box(.2f, .34f, -.7f, .5f, Red, .06f).At(2.3f).Box(.2f, .34f, -.7f, .5f, Red, .06f);

    static Toy Ground()
    {
        var toy = Stages.Toy().Box(70, 48, -1, 0, Floor);
        // The seams stand .04 above the floor so that their faces do not fall together with it.
        for (var i = -3; i < 4; i++)
            toy.At(i * 17).Box(.25f, 48, -.5f, .04f, Seam);
        return toy.At();
    }

    /// <summary>A wall round the roof, with a railing on it.</summary>
    static Toy Parapet()
    {
        var toy = Stages.Toy();
        toy.At(0, 0, -30).Box(70, .9f, 0, 8.2f, Wall, .3f).Box(70, 1.3f, 8.2f, 9.2f, Cap, .3f);
        foreach (var side in (int[])[-1, 1])
            toy.At(side * 46).Box(.9f, 30, 0, 8.2f, Wall, .3f).Box(1.3f, 31, 8.2f, 9.2f, Cap, .3f);
        // The posts start at 9, inside the cap that ends at 9.2, so no gap opens below them. The
        // rails run to 46 on both sides, where the side walls stand.
        for (var i = -6; i < 7; i++)
            toy.At(i * 7, 0, -30).Bar(new(0, 9, 0), new(0, 15.5f, 0), .22f, White, 4);
        return toy.At(0, 0, -30)
            .Bar(new(-46, 15.4f, 0), new(46, 15.4f, 0), .32f, White, 6)
            .Bar(new(-46, 12.2f, 0), new(46, 12.2f, 0), .2f, White, 4);
    }

    /// <summary>Boards on crates, with lamps along the edge.</summary>
    static Toy Deck()
    {
        var toy = Stages.Toy().Box(13, 12.6f, 0, 6.3f, Wood);
        // The boards end at Rise, which Grounded brings to zero, the height of the performers'
        // feet. They are 2.9 deep and 3.05 apart, leaving a gap of .15, and run past the crate on
        // every side.
        for (var i = 0; i < 9; i++)
            toy.At(0, 0, -12.2f + 3.05f * i).Box(13.9f, 1.45f, 6.3f, Rise, i % 2 == 0 ? Plank : Board, .14f);
        for (var i = 0; i < 9; i++)
            toy.At(-11.6f + 2.9f * i, 0, 12.7f).Box(1.15f, .25f, .4f, 5.9f, i % 2 == 0 ? Red : Cap, .1f);
        // The front board ends at 12.2 + 1.45 = 13.65, so the lamps at 13.75 clear it; the tilt of
        // 90 points them at the audience.
        for (var i = 0; i < 12; i++)
            toy.At(-12.1f + 2.2f * i, 6, 13.75f, 0, 90).Turned(6, Bulb, (.34f, 0), (.26f, .26f), (0, .36f));
        return toy.At();
    }

    static Toy Poles()
    {
        var toy = Stages.Toy();
        // Both poles stand at z -14.4 and reach 2 above the line. The line at 33.5 hangs 2.6 m
        // above the performers, and the lamps start from the pole tops, so a change to the depth
        // here has to be repeated in Lamps.
        foreach (var side in (int[])[-1, 1])
        {
            toy.At(side * Pole, 0, -14.4f)
                .Turned(8, Steel, (1.6f, 0), (1.4f, .8f), (.5f, 1))
                .Bar(new(0, 0, 0), new(0, Line + 2, 0), .36f, Steel, 8)
                .Bar(new(0, Line, -2), new(0, Line, 2), .26f, Steel, 6)
                .At(side * Pole, Line + 2, -14.4f)
                .Turned(8, Red, (.4f, -.2f), (.75f, .4f), (.5f, 1), (0, 1.1f));
        }
        return toy.At(0, 0, -14.4f).Bar(new(-Pole, Line, 0), new(Pole, Line, 0), .1f, White, 4).At();
    }

    /// <summary>The water tank, and plants before it.</summary>
    static Toy Left()
    {
        var toy = Stages.Toy();
        foreach (var (x, z) in ((float, float)[])[(-3, -3), (3, -3), (-3, 3), (3, 3)])
            toy.At(-26 + x, 0, -19 + z).Bar(new(0, 0, 0), new(0, 12, 0), .45f, Steel, 4);
        toy.At(-26, 12, -19)
            .Turned(16, Wall, (6, 0), (6.4f, .5f), (6.4f, 9.5f))
            .Turned(16, Blue, (6.55f, 3), (6.55f, 5))
            .Turned(16, Red, (6.9f, 9.4f), (6.7f, 10.2f), (0, 13.4f))
            .At(-26, 0, -19)
            .Bar(new(-1.3f, 0, 7), new(-1.3f, 22, 7), .18f, White, 4)
            .Bar(new(1.3f, 0, 7), new(1.3f, 22, 7), .18f, White, 4);
        // The rungs have no At of their own: they rely on the place under the tank left by the
        // chain above, so nothing may move the toy in between. They climb from 2 to 20.4 between
        // uprights of 22, at 7 from the middle, clear of the tank's 6.9.
        for (var i = 0; i < 9; i++)
            toy.Bar(new(-1.3f, 2 + i * 2.3f, 7), new(1.3f, 2 + i * 2.3f, 7), .14f, White, 4);
        Pot(toy, -17.5f, -4, 2.2f, Red);
        Pot(toy, -19.5f, 2, 1.7f, Blue);
        return toy.At(-17.4f, 0, 8).Box(2, 1.6f, 0, 3, Board, .2f).At();
    }

    /// <summary>The house with the stairs, its door and its aerial.</summary>
    static Toy Right()
    {
        // The door is three panes at 7, 7.05 and 7.1 on a wall 7 deep, each a little before the
        // last so that they do not fight for the same depth.
        var toy = Stages
            .Toy()
            .At(27, 0, -18)
            .Box(8, 7, 0, 25, Wall, .5f)
            .Roof(9, 8, 8.4f, 7.4f, 25, 27, Red, .4f)
            .Pane(0, 7, -2, 10, 3.1f, 8.4f, Cap)
            .Pane(0, 7.05f, -2, 9.6f, 2.6f, 8, Blue)
            .Pane(0, 7.1f, -2, 13.5f, 1.4f, 1.6f, new(0xFFE29A, 0, .9f))
            .Pane(3, 8, 0, 15, 2.4f, 2.4f, new(0xFFE29A, 0, .8f))
            .Bar(new(3, 27, 0), new(3, 43, 0), .26f, Steel, 4);
        // These bars of the aerial lean on the place of the house set above, so they must come
        // before the pots, which move the toy. They narrow from 4 to 2.2 on each side of the mast
        // at 3 as they go down from 41 to 34.4.
        for (var i = 0; i < 4; i++)
            toy.Bar(new(3 - 4 + i * .6f, 41 - i * 2.2f, 0), new(3 + 4 - i * .6f, 41 - i * 2.2f, 0), .16f, Steel, 4);
        Pot(toy, 17.6f, -5, 2, Yellow);
        Pot(toy, 19.4f, 1.5f, 2.4f, White);
        return toy;
    }

    /// <summary>
    /// The leaves begin at 1.6 of size, below the rim at 1.7, so they grow out of the pot. The
    /// closing At clears the toy's place, and whatever a caller draws next needs its own.
    /// </summary>
    static void Pot(Toy toy, float x, float z, float size, Paint paint) =>
        toy.At(x, 0, z)
            .Turned(
                10,
                paint,
                (size * .7f, 0),
                (size, size * 1.4f),
                (size * 1.1f, size * 1.4f),
                (size * 1.1f, size * 1.7f)
            )
            .At(x, size * 1.6f, z)
            .Puff(8, Leaf, (size * .7f, 0), (size * 1.5f, size * 1.3f), (size * 1.2f, size * 2.6f), (0, size * 3.6f))
            .At();

    /// <summary>A line of lamps from pole to pole, and one from each of them over the audience.</summary>
    static IEnumerable<Vector3> Lamps()
    {
        Vector3 left = new(-Pole, Line + 2, -14.4f),
            right = left with { X = Pole };
        foreach (
            var (from, to, many) in ((Vector3, Vector3, int)[])
                [(left, right, 9), (left, new(-19, 40, 14), 8), (right, new(19, 40, 14), 8)]
        )
            for (var i = 1; i <= many; i++)
            {
                // Dividing by one more than the count leaves both ends free, and the cast keeps
                // the division from giving a whole 0.
                var way = (float)i / (many + 1);
                // The curve lets each string sag: lamps lie up to 2.2 above the straight line near
                // the ends and .8 below it halfway. The fifth of nine between the poles has way =
                // .5 and hangs at 35.5 - .8 = 34.7.
                yield return Vector3.Lerp(from, to, way) + new Vector3(0, 2.2f - 12 * way * (1 - way), 0);
            }
    }

    /// <summary>Roofs of the neighbours, far towers, clouds and the sun.</summary>
    static Mesh Neighbours()
    {
        var all = new Mesh();
        void Add(Mesh mesh) => all.Append(mesh);
        uint[] roofs = [0xF26A55, 0x4A97E6, 0xFFB84A, 0x58BF8A, 0xE8718D],
            walls = [0xFFE9CF, 0xFFF6E4, 0xF3D6C6, 0xE7DDF0];
        string[] houses =
        [
            "HouseGable1",
            "FlatsFlat1",
            "HouseHip2",
            "OfficeFlat1",
            "HouseWing1",
            "ShopGable1",
            "FlatsFlat2",
            "HouseGable3",
            "OfficeSteps1",
            "HouseHip1",
        ];
        for (var row = 0; row < 3; row++)
        for (var i = 0; i < 9; i++)
        {
            // The number steps by 3 through ten houses, so the nine in a row are different. For
            // row 1 and i = 2 it is 10: a HouseGable1 with its top at (-6.1, 2.16, -11), turned by
            // 12. Taking remainders by each list's length lets the lists grow without other
            // changes.
            var k = row * 4 + i * 3;
            Add(
                Town(
                    houses[k % houses.Length],
                    new(
                        (i - 4) * (2.5f + row * 1.2f) + row % 2 * 1.3f,
                        .75f + row * .65f + i * 5 % 4 * .38f,
                        -6.8f - row * 4.2f - i % 2
                    ),
                    .17f + .03f * row,
                    i * 7 % 5 * 6 - 12,
                    roofs[k % roofs.Length],
                    walls[k % walls.Length]
                )
            );
        }
        Add(Town("RedTower", new(-4.6f, 5.6f, -21), .13f));
        // The sun is a toy in tenths, so -250 is 25 m away, behind the tower at 21 and the clouds
        // at 23, which are given in metres.
        Add(Stages.Toy().At(0, 0, -250).Disc(0, 0, 9, 30, 30, new(0xFFDF9A, 0, 1), 44).Plain());
        Add(Town("Cloud1", new(4.4f, 5.2f, -23), .14f, 0, light: 0));
        Add(Town("Cloud2", new(-5.5f, 8.2f, -23), .15f, 0, light: 0));
        return all;
    }
}
