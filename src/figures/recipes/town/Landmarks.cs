/*
 * Draws the large sights of the town: towers, a castle, a wheel, a sea gate, a windmill and a hot
 * spring. All gives Building a name, outer sizes and a lambda for each, and some pass a last
 * factor for the size. What turns is an entry of its own, drawn round its hub at the origin, and
 * its carrier refers to it by name through Place: the wheel to its rim, the rim to its cabins, the
 * windmill to its sails. Legs is shared by the tall red tower in All and by the small one in the
 * method RedTower. Where toy.Far is set, some details are left out or made simpler.
 */
using static Figures.Town;

namespace Figures;

/// <summary>What a child looks for on the horizon. They are seen from far away, so their outlines tell them apart.</summary>
static class Landmarks
{
    /// <summary>The largest are two thirds of their size, to be seen whole from 300 metres.</summary>
    const float Grand = .7f;

    static readonly Paint Vermilion = new(0xE8503A, .25f),
        Gold = new(0xFFCF4D, .5f),
        Beacon = new(0xFFF0B0, .3f, .5f, 5);

    public static IEnumerable<Model>[] All =>
        [
            Building("Lighthouse", 7, 7, 34, toy =>
            {
                // The pairs are radius and height, from the ground up. A band starts with the
                // radius and height at which the last one ended, such as (3.5, 9), so white and
                // red meet without a step; change both when you move a joint.
                toy.Turned(10, Stone, (7, 0), (6, 2.4f))
                    .Turned(12, White, (4, 2.2f), (3.5f, 9))
                    .Turned(12, Red, (3.5f, 9), (3.15f, 15))
                    .Turned(12, White, (3.15f, 15), (2.8f, 21))
                    .Turned(12, Red, (3.9f, 21), (4.1f, 21.8f), (4.1f, 22.6f))
                    .Turned(8, Beacon, (2.2f, 22.6f), (2.2f, 27))
                    .Turned(10, Red, (3.1f, 26.8f), (2.2f, 29.4f), (0, 31))
                    .Turned(5, Gold, (.2f, 30.6f), (.6f, 31.6f), (0, 33.4f))
                    .Pane(0, 3.9f, 0, 4.6f, 1, 2, Blue)
                    .Pane(0, 3.25f, 0, 13, .6f, .8f, Late, LateTop);
                // Far is tested in the loop's condition, so from afar not one post is drawn.
                // Otherwise eight posts stand 45 degrees apart on the gallery, at 3.8 from the
                // middle and so inside its edge of 4.1. The At after the loop replaces the last
                // turn.
                for (var k = 0; !toy.Far && k < 8; k++)
                    toy.At(0, 22.6f, 0, k * 45).Bar(new(0, 0, 3.8f), new(0, 1.9f, 3.8f), .14f, White, 3);
                // the keeper's house, where a light burns when the lamp is off
                toy.At(8, 0, 1)
                    .Walls(3.4f, 2.8f, 0, 4.6f, Cream, .3f)
                    .Roof(4, 3.4f, 3.6f, .4f, 4.2f, 7.6f, Blue, .3f)
                    .Window(0, 2.8f, 0, 2.6f, .8f, .8f, true)
                    .At();
            }),
            Building(
                "RedTower",
                14,
                14,
                84,
                toy =>
                {
                    // The legs end at 34 and the deck below starts at 33, so their tops are hidden
                    // in it. With six sides they also get their ties.
                    Legs(toy, 13, 5.4f, 34, 6, 1.5f);
                    toy.Box(7, 7, 33, 38, White, .8f)
                        .Windows(0, 7, 6.4f, 34, 37.6f, 5, 1, .8f, .7f)
                        .Windows(1, 7, 6.4f, 34, 37.6f, 5, 1, .8f, .7f)
                        .Windows(2, 7, 6.4f, 34, 37.6f, 5, 1, .8f, .7f)
                        .Windows(3, 7, 6.4f, 34, 37.6f, 5, 1, .8f, .7f)
                        .Roof(4.2f, 4.2f, 2.2f, 2.2f, 38, 48, Vermilion, .4f)
                        .Roof(2.2f, 2.2f, 1.6f, 1.6f, 48, 52, White, .3f)
                        .Roof(1.6f, 1.6f, 1.2f, 1.2f, 52, 58, Vermilion)
                        .Turned(10, White, (1.8f, 57), (3.2f, 58.6f), (3.2f, 61), (1.6f, 62.4f))
                        .Turned(6, Vermilion, (1, 62), (.8f, 69))
                        .Turned(6, White, (.8f, 69), (.6f, 75))
                        .Turned(6, Vermilion, (.6f, 75), (.4f, 80))
                        .Turned(7, Beacon, (0, 79.6f), (1.4f, 81.2f), (0, 83.4f));
                    // ducks nest under the tower
                    toy.Box(6, 6, 0, 6, Cream, .5f).Pane(0, 6, 0, 2.6f, 2.4f, 2.4f, Late, LateTop);
                },
                .62f
            ),
            Building(
                "Castle",
                30,
                26,
                56,
                toy =>
                {
                    toy.Roof(30, 26, 24, 20, 0, 14, Stone, 1.5f);
                    Paint tile = new(0x55799A, .25f);
                    // Each storey sinks into the roof below it. The first has walls from 14 to 22
                    // and a roof from 20.6 to 25.6, and the second starts at 24. The roof narrows
                    // to wide - 4.2 = 16.8, close to the 16.5 of the next walls, so a new width or
                    // height in one row calls for a look at its neighbours.
                    foreach (
                        var (wide, deep, low, height) in ((float, float, float, float)[])
                            [(21, 17, 14, 7), (16.5f, 13, 24, 6), (12, 9, 33, 6)]
                    )
                    {
                        toy.Walls(wide, deep, low, low + height + 1, White, .5f)
                            .Swung(
                                wide + 3.4f,
                                deep + 3.4f,
                                wide - 4.2f,
                                deep - 4.2f,
                                low + height - .4f,
                                low + height + 4.6f,
                                1.2f,
                                tile
                            );
                        // Even sides are the front and the back: their distance is the depth and
                        // their span comes from the width. Odd sides swap the two. On the first
                        // storey the front has five windows at distance 17, spanning 19 to each
                        // side, from height 16 to 20.
                        for (var side = 0; side < 4; side++)
                            toy.Windows(
                                side,
                                side % 2 == 0 ? deep : wide,
                                (side % 2 == 0 ? wide : deep) - 2,
                                low + 2,
                                low + height - 1,
                                side % 2 == 0 ? 5 : 4,
                                1,
                                .45f,
                                .8f
                            );
                    }
                    // The top room starts at 42, below the 43.6 where the third roof ends.
                    toy.Walls(8, 5.6f, 42, 47, White)
                        .Swung(11, 8.6f, 7.4f, .5f, 46, 54, 1.4f, tile)
                        .Windows(0, 5.6f, 6, 43, 46, 3, 1)
                        .Windows(2, 5.6f, 6, 43, 46, 3, 1);
                    // gables to the front and to the back, and two golden fish
                    foreach (var turn in (int[])[0, 180])
                        toy.At(0, 0, 0, turn)
                            .Roof(5.6f, 19.6f, .2f, 12, 21, 29, tile)
                            .Lid(
                                [new(-4.4f, 21.6f, 19.3f), new(4.4f, 21.6f, 19.3f), new(0, 28, 17.6f)],
                                Vector3.UnitZ,
                                White
                            );
                    toy.At();
                    // Each fish is two bars that share the point at 7.6 and 55.4, where the body
                    // bends back into a thin tail. It starts at 53.6, just under the ridge at 54.
                    foreach (var side in (int[])[-1, 1])
                        toy.Bar(new(side * 6.8f, 53.6f, 0), new(side * 7.6f, 55.4f, 0), .8f, Gold, 5, .7f)
                            .Bar(new(side * 7.6f, 55.4f, 0), new(side * 6.6f, 57.6f, 0), .7f, Gold, 5, .1f);
                    // The ramp leads up to 13.6. The gate is then placed from the middle again,
                    // because its 17 is the distance of the first storey's front wall, and its
                    // foot is at 14, where that wall begins.
                    toy.At(0, 0, 22)
                        .Roof(4.4f, 9, 4, 1, 0, 13.6f, new(0xE9E3EE, .1f))
                        .At(0, 14, 0)
                        .Pane(0, 17, 0, 2.6f, 2.2f, 2.6f, Dark)
                        .At();
                },
                Grand
            ),
            Building(
                "Wheel",
                12,
                10,
                62,
                toy =>
                {
                    // The hub height of 33 returns in the supports and in the axle, so all three
                    // must move together. The rim has a radius of 25 and the cabins reach 4.6
                    // below their pivots, so the lowest point is 33 - 25 - 4.6 = 3.4, clear of the
                    // platform at 1.6.
                    toy.Place("WheelRim", 0, 33, 0);
                    foreach (var side in (int[])[-1, 1])
                        toy.Bar(new(-11, 0, side * 8), new(0, 33, side * 2.6f), 1.1f, White, 6, .8f)
                            .Bar(new(11, 0, side * 8), new(0, 33, side * 2.6f), 1.1f, White, 6, .8f);
                    // The tilt of 90 degrees lays the axle down along z, from -3.4 to 3.4, so it
                    // passes through the supports, which meet it at 2.6 on both sides.
                    toy.At(0, 33, -3.4f, 0, 90)
                        .Turned(10, Red, (2, 0), (2, 6.8f))
                        .At(0, 0, 0)
                        .Box(13, 9.6f, 0, 1.6f, Cream, .3f)
                        .At(-6, 1.6f, 7)
                        .Box(2.4f, 1.8f, 0, 5, Yellow, .3f)
                        .Pane(0, 1.8f, 0, 3, 1.4f, .9f, Late, LateTop)
                        .Roof(3, 2.4f, .3f, .3f, 5, 7.4f, Blue)
                        .At();
                },
                Grand
            ),
            // turns round its hub; the game keeps the cabins upright
            Building(
                "WheelRim",
                27,
                2,
                54,
                toy =>
                {
                    const int cabins = 16;
                    for (var k = 0; k < cabins; k++)
                    {
                        // Step 0 is at the top and step 4 at (radius, 0), a quarter turn on. For
                        // the last k, step 16 is a full turn and falls on step 0 again, which
                        // closes the ring.
                        Vector3 At(int step, float radius, float z) =>
                            MathF.SinCos(step * MathF.Tau / cabins) is var (sin, cos)
                                ? new(sin * radius, cos * radius, z)
                                : default;
                        foreach (var z in (float[])[-1.6f, 1.6f])
                            toy.Bar(At(k, 25, z), At(k + 1, 25, z), .55f, Sign, 4);
                        // Only even steps get a spoke, so sixteen cabins hang on eight spokes.
                        if (k % 2 == 0)
                            toy.Bar(default, At(k, 25, 0), .3f, White, 3);
                        // The names count from 1, so WheelCabin1 is at the top. The place is the
                        // pivot on the rim: the cabin is drawn from there downwards, from 0 to
                        // -4.6, and can therefore swing about its own origin.
                        toy.Place($"WheelCabin{k + 1}", At(k, 25, 0).X, At(k, 25, 0).Y, 0);
                    }
                },
                Grand
            ),
            Building(
                "WheelCabin",
                2.6f,
                2.2f,
                5,
                toy =>
                    toy.Box(2.2f, 1.9f, -4.6f, -3, new(Palette.Blue, .3f, 0, 1), .4f)
                        .Walls(2.1f, 1.8f, -3, -1.2f, Late, .4f)
                        .Roof(2.5f, 2.2f, .6f, .6f, -1.3f, 0, new(Palette.Blue, .3f, 0, 1), .4f),
                Grand
            ),
            // the sea comes up to its feet twice a day
            Building("SeaTorii", 17, 5, 34, toy =>
            {
                Roadside.Gate(toy, 17, 34, Vermilion);
                // Four short posts, one for each pair of signs, lean in towards the gate's legs,
                // and a bar at height 11 ties each of them to the middle plane at z = 0.
                foreach (var side in (int[])[-1, 1])
                foreach (var ahead in (int[])[-1, 1])
                    toy.Bar(new(side * 13.6f, 0, ahead * 5), new(side * 12.9f, 15, ahead * 3.6f), 1, Vermilion, 6, .8f)
                        .Bar(new(side * 13.2f, 11, ahead * 4.6f), new(side * 13.2f, 11, 0), .6f, Vermilion, 4);
                toy.At(0, 25, 1).Box(2, .5f, 0, 4, Gold).At();
            }),
            // its road is 24 metres wide; ropes belong to the bridge
            Building(
                "BridgeTower",
                17,
                5,
                72,
                toy =>
                {
                    // The piers go down to -8, below the zero level, and the legs start on them at
                    // 3. At their foot the legs' inner faces are 14.6 - 2.4 = 12.2 from the
                    // middle, which sets the free width between them.
                    foreach (var side in (int[])[-1, 1])
                        toy.At(side * 14.6f)
                            .Box(4, 5, -8, 3, Stone, .6f)
                            .At(side * 14.6f)
                            .Roof(2.4f, 3, 1.8f, 2.2f, 3, 70, White, .5f)
                            .Turned(5, new(0xE23B2E, .3f, .4f, 5), (.9f, 70), (.7f, 71.2f), (0, 72))
                            .At();
                    // The beams reach 14 to each side and so end inside the legs, also at the top,
                    // where these have narrowed to 12.8 on the inner face.
                    foreach (var (low, high) in ((float, float)[])[(16, 20), (42, 45), (63, 67)])
                        toy.Box(14, 1.8f, low, high, White, .4f);
                    toy.Bar(new(-13, 21, 0), new(13, 42, 0), .8f, White, 4)
                        .Bar(new(13, 21, 0), new(-13, 42, 0), .8f, White, 4);
                },
                Grand
            ),
            Building(
                "Windmill",
                2.4f,
                2.4f,
                60,
                toy =>
                    toy.Place("WindmillSails", 0, 50.4f, 3.4f)
                        .Turned(8, White, (2.4f, 0), (1.3f, 50), (0, 51))
                        .At(0, 50.4f, .6f)
                        .Box(1.5f, 3.2f, -1.2f, 1.8f, White, .5f)
                        .At(),
                Grand
            ),
            Building(
                "WindmillSails",
                24,
                1,
                24,
                toy =>
                {
                    // Three blades, 120 degrees apart, turn about z round the origin, which is the
                    // hub. The red band is .25 thick where the blade is under .19, so it shows on
                    // both faces.
                    for (var k = 0; k < 3; k++)
                        toy.At(0, 0, 0, 0, 0, k * 120)
                            .Roof(1.5f, .35f, .5f, .15f, .8f, 23, White)
                            .Box(.55f, .25f, 19, 21.4f, Red);
                    // Tilted by 90 degrees, the cap points forward, from z = -1 to 1.4. The mill
                    // places the sails at z = 3.4, so its back end lies at 2.4, inside the housing
                    // that reaches to 3.8.
                    toy.At(0, 0, -1, 0, 90).Turned(8, Red, (1.7f, 0), (1.3f, 1.4f), (0, 2.4f)).At();
                },
                Grand
            ),
            // a hot spring: somebody left a towel
            Building("HotSpring", 12, 10, 9, toy =>
            {
                // The water ends at 2.04, a little above the stone's inner edge at 2, so the two
                // surfaces don't coincide.
                toy.Turned(12, Stone, (12, 0), (11.6f, 1.8f), (9.4f, 2))
                    .Turned(12, new(0x8FDCE6, .5f), (9.6f, 1.9f), (9.4f, 2.04f));
                // .9 radians is close to a seventh of a turn, so the seven stones make an almost
                // even ring. Their tops repeat 2.6, 3.6 and 4.6.
                for (var k = 0; k < 7; k++)
                    toy.At(MathF.Sin(k * .9f) * 10.6f, .6f, MathF.Cos(k * .9f) * 10.6f)
                        .Turned(6, Stone, (2, 0), (1.8f, 1.6f), (0, 2.6f + k % 3));
                toy.At(-7, 0, -8)
                    .Box(.4f, .4f, 0, 8, Wood)
                    .At(7, 0, -8)
                    .Box(.4f, .4f, 0, 8, Wood)
                    .At(0, 0, -8)
                    .Roof(9.4f, 4, 9, .4f, 7.6f, 11, Wood, .3f)
                    .At(3, 2.2f, 9.6f)
                    .Box(1.2f, .7f, 0, .4f, White)
                    .At();
            }),
        ];

    /// <summary>The tower of towns: the same for 100 triangles.</summary>
    public static void RedTower(Toy toy)
    {
        // Three sides per leg are the cheap form: Legs returns before it adds ties. The box then
        // starts at 25 and covers the leg tops at 26.
        Legs(toy, 9.8f, 3.8f, 26, 3, 1.3f);
        toy.Box(5, 5, 25, 28.6f, White)
            .Roof(3, 3, 1.2f, 1.2f, 28.4f, 44, Vermilion)
            .Box(2, 2, 44, 46.6f, White)
            .Roof(.9f, .9f, .3f, .3f, 46.4f, 58, Vermilion)
            .Turned(5, Beacon, (0, 57.4f), (1.2f, 59.2f), (0, 61.4f));
    }

    /// <summary>Four bent legs and what ties them.</summary>
    static void Legs(Toy toy, float low, float high, float top, int sides, float thick)
    {
        // from afar the legs are what one sees, so they stay
        if (toy.Far)
        {
            toy.Roof(low, low, high, high, 0, top, Vermilion);
            return;
        }
        // The knee is at 45 percent of the height but 62 percent of the way in, and that makes the
        // bend. For 13, 5.4 and 34 it lies at 8.29 and height 15.3, where a straight leg would be
        // at 9.58.
        float middle = float.Lerp(low, high, .62f),
            half = top * .45f;
        foreach (var x in (int[])[-1, 1])
        foreach (var z in (int[])[-1, 1])
            toy.Bar(new(x * low, 0, z * low), new(x * middle, half, z * middle), thick, Vermilion, sides, thick * .85f)
                .Bar(
                    new(x * middle, half, z * middle),
                    new(x * high, top, z * high),
                    thick * .85f,
                    Vermilion,
                    sides,
                    thick * .75f
                );
        // Legs with fewer than four sides get no ties. The place of the toy hasn't been changed
        // yet, so there is nothing to reset.
        if (sides < 4)
            return;
        // Each turn does one face of the tower: a bar from knee to knee, and two diagonals from a
        // knee to the opposite leg's top. These places are set from the origin, so call Legs while
        // the toy is there.
        foreach (var turn in (int[])[0, 90, 180, 270])
            toy.At(0, 0, 0, turn)
                .Box(middle, .5f, half - .7f, half + .7f, Vermilion)
                .At(0, 0, 0, turn)
                .Bar(new(-middle, half, middle), new(middle, half, middle), .8f, Vermilion, 4)
                .Bar(new(-middle, half, middle), new(high, top, high), .5f, Vermilion, 3)
                .Bar(new(middle, half, middle), new(-high, top, high), .5f, Vermilion, 3);
        // Drops the last turn of 270 degrees, so the caller goes on from the origin.
        toy.At();
    }
}
