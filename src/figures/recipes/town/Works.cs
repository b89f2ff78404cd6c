/*
 * Draws the large public buildings as recipes of half width, half depth, height and a delegate
 * that sets shapes on a Toy. Town.Make runs the delegate once for the near and once for the far
 * model, and stores the three measures as the place Size, by which the game stretches the building
 * to its plot. Most buildings are one chain of calls; the viaduct and the pagoda use loops, and
 * Saw builds the toothed roofs of a warehouse and the factory. Side 0 is the front, 2 the back, 1
 * and 3 the flanks.
 */
using static Figures.Town;

namespace Figures;

/// <summary>Larger houses that belong to all: schools, stations, temples, works and towers.</summary>
static class Works
{
    /// <summary>
    /// Tile has entry 1 like Roof, so the shader recolours temple roofs as it does those of houses.
    /// The other three have no entry and stay as they are.
    /// </summary>
    static readonly Paint Vermilion = new(0xE8503A, .2f),
        Tile = new(0x6C7FA8, .2f, 0, 1),
        Gold = new(0xFFCF4D, .5f),
        Asphalt = new(0xD9D3DF, .1f);

    /// <summary>
    /// The measures must agree with the main masses drawn: SchoolSteps1 gives 27, 8.6 and 17, the
    /// half sizes of its roof slab and the top of its middle part. Otherwise the building misses
    /// the edges of its plot.
    /// </summary>
    public static IEnumerable<Model>[] All =>
        [
            // a piece of an expressway, which leads on along z
            Building("Viaduct1", 12, 11, 5.2f, toy =>
            {
                // The slab reaches 11.2 although the half depth is 11, so pieces set end to end
                // overlap a little and show no seam. The height given, 5.2, is that of the road;
                // the side walls go up to 6.4.
                toy.Box(12, 11.2f, 4, 5.2f, Asphalt).Box(.3f, 11.2f, 5.1f, 5.7f, White);
                foreach (var side in (int[])[-1, 1])
                {
                    toy.At(side * 11.7f).Box(.4f, 11.2f, 3.7f, 6.4f, White);
                    // The lane mark lies .06 above the road at 5.2, since two faces in one plane
                    // would flicker.
                    toy.At(side * 6, 5.26f)
                        .Lid(
                            [new(-.3f, 0, 4), new(.3f, 0, 4), new(.3f, 0, -3), new(-.3f, 0, -3)],
                            Vector3.UnitY,
                            White
                        );
                    // Sets the place anew, down from the 5.26 of the lane mark to the ground; the
                    // pillar ends at 4, where the slab begins.
                    toy.At(side * 6).Walls(1.3f, 1.2f, 0, 4, Cream);
                }
                toy.At();
            }),
            // its clock is slower in summer
            Building("SchoolSteps1", 27, 8.6f, 17, toy =>
                toy.Walls(26.4f, 8, 0, 12.4f, Cream, .6f)
                    .Box(27, 8.6f, 12.2f, 13.6f, Roof)
                    .At(0, 0, .8f)
                    .Box(4.4f, 8.4f, 0, 17, White)
                    .Disc(0, 9.2f, 0, 13.6f, 2.4f, Yellow)
                    .Disc(0, 9.3f, 0, 13.6f, 1.8f, Sign)
                    .Pane(0, 9.4f, 0, 14.2f, .2f, .8f, Ink)
                    .Pane(0, 9.2f, 0, 2.2f, 2.6f, 2.2f, Glass, GlassTop)
                    .At(-15.4f)
                    .Windows(0, 8, 10.2f, 1, 12, 4, 2)
                    .At(15.4f)
                    .Windows(0, 8, 10.2f, 1, 12, 4, 2)
                    .At()
                    .Windows(2, 8, 25, 1, 12, 1, 2, .9f)
                    .Windows(1, 26.4f, 7, 1, 12, 1, 2)
                    .Windows(3, 26.4f, 7, 1, 12, 1, 2)
            ),
            // its eaves reach over the pavements, since streets run on both sides
            Building("StationSteps1", 46, 5.5f, 17, toy =>
                toy.Walls(45, 4.4f, 0, 8.6f, White, .8f)
                    .Box(46, 5.5f, 8.4f, 9.8f, Roof)
                    .Walls(16, 4.8f, 9.6f, 15, Cream)
                    .Box(17, 5.5f, 14.8f, 17, Roof)
                    .Windows(0, 4.4f, 44, .6f, 8, 9, 1, .7f, .8f)
                    .Windows(2, 4.4f, 44, .6f, 8, 1, 1, .96f)
                    .Disc(0, 4.8f, 0, 12.3f, 2.3f, Yellow)
                    .Disc(0, 4.9f, 0, 12.3f, 1.7f, Sign)
                    .Pane(0, 5, 0, 12.9f, .16f, .7f, Ink)
            ),
            // an old country station with a bench in the sun
            Building("StationArch1", 28, 5.5f, 15, toy =>
                toy.Walls(27, 4, 0, 7, Cream, .6f)
                    .Windows(2, 4, 25, 1, 6, 3, 1, .8f)
                    .Across(28, 5, 6.6f, 12, Roof, Cream, .6f)
                    .At(0, 0, .5f)
                    .Walls(6, 4.2f, 0, 8.4f, White)
                    .Gable(7.2f, 5, 7.6f, 15, Roof, White)
                    .Pane(0, 4.2f, 0, 2.7f, 3, 2.6f, Glass, GlassTop)
                    .Disc(0, 5, 0, 9.7f, 1.2f, Sign)
                    .At(-17)
                    .Windows(0, 4, 9, 1, 6, 3, 1)
                    .At(17)
                    .Windows(0, 4, 9, 1, 6, 3, 1)
                    .At()
            ),
            Building("WarehouseArch1", 14.4f, 10.4f, 13, toy =>
                toy.Walls(13.8f, 10, 0, 7.4f, Wall, .6f)
                    .Pane(2, 10, 0, 3, 5, 3, Blue, null, true)
                    .Vault(14.4f, 10.4f, 7, 13, Roof, Cream)
                    .Pane(0, 10, 0, 3, 6, 3, Blue, null, true)
                    .Pane(0, 10.4f, 0, 9.8f, 2, 1, Glass, GlassTop)
                    .Windows(1, 13.8f, 9, 3.6f, 6.8f, 3, 1)
                    .Windows(3, 13.8f, 9, 3.6f, 6.8f, 3, 1)
            ),
            Building("WarehouseGable1", 14.4f, 10.4f, 13, toy =>
                toy.Walls(13.6f, 9.6f, 0, 8, Red, .5f)
                    .Pane(2, 9.6f, 0, 3, 5, 3, White, null, true)
                    .Gable(14.4f, 10.4f, 7.4f, 13, Roof, Red, .5f)
                    .Pane(0, 9.6f, -6, 3, 4, 3, White)
                    .Pane(0, 9.6f, 6, 3, 4, 3, White)
                    .Pane(0, 10.4f, 0, 9, 2.4f, .8f, Sign)
                    .Windows(1, 13.6f, 9, 3.6f, 7, 3, 1)
                    .Windows(3, 13.6f, 9, 3.6f, 7, 3, 1)
                    .Cat(9, 0, 11.4f, 20, Orange)
            ),
            Building("WarehouseSaw1", 14.4f, 10.4f, 13, toy =>
                Saw(toy, 13.8f, 9.8f, 8, 12.6f, 3)
                    .Pane(0, 9.8f, -5, 3, 5, 3, Green)
                    .Pane(0, 9.8f, 7, 2.4f, 2, 2.4f, Ink)
            ),
            // it makes clouds; nobody has complained yet
            Building("FactorySaw1", 29, 18, 18, toy =>
                Saw(toy, 28, 17, 11, 17, 4)
                    .Windows(0, 17, 26, 2, 9, 5, 1)
                    .Windows(1, 28, 15, 2, 9, 3, 1)
                    .At(20, 0, -10)
                    .Turned(6, White, (2.4f, 10), (1.9f, 24))
                    .Turned(6, Red, (2.1f, 24), (2, 26.4f))
                    .At()
            ),
            Building("TempleHip1", 14.3f, 9.8f, 17, toy =>
                toy.Box(12.6f, 8.6f, 0, 1.6f, Stone)
                    .Walls(10, 6.6f, 1.6f, 7.4f, White)
                    .Windows(2, 6.6f, 9.6f, 1.8f, 7, 3, 1, .7f, .8f)
                    .Swung(14.3f, 10.4f, 8.6f, .6f, 6.4f, 15, 1.6f, Tile)
                    .Roof(9, .8f, 8.8f, .5f, 14.8f, 16.4f, Ink)
                    .Windows(0, 6.6f, 9.6f, 1.8f, 7, 4, 1, .7f, .8f)
                    .Windows(1, 10, 6, 1.8f, 7, 2, 1)
                    .Windows(3, 10, 6, 1.8f, 7, 2, 1)
                    .At(0, 0, 9.8f)
                    .Box(2.4f, 1.6f, 0, 1, Stone)
                    .At()
            ),
            Building("TemplePagoda1", 10, 10, 28, toy =>
            {
                for (var k = 0; k < 3; k++)
                {
                    // The storeys shrink to 1, .83 and .66 of the width and start at 0, 7 and 14.
                    float wide = 1 - k * .17f,
                        low = k * 7;
                    // The eaves start 1.2 below the top of the walls, and the roof ends .4 above
                    // the foot of the next storey, so no joint is open. The first roof spans 3.8
                    // to 7.4 and the second storey starts at 7.
                    toy.Walls(6 * wide, 6 * wide, low, low + 5, k == 1 ? White : Vermilion)
                        .Swung(10 * wide, 10 * wide, 3.4f * wide, 3.4f * wide, low + 3.8f, low + 7.4f, 1, Tile);
                    // Only the ground storey has a door; its wall lies at 6 because wide is 1
                    // there.
                    if (k == 0)
                        toy.Pane(0, 6, 0, 1.8f, 1.6f, 1.8f, Ink);
                }
                // Starts at 21, inside the last roof that ends at 14 + 7.4 = 21.4, and its tip
                // makes up the full height of 28.
                toy.Turned(4, Gold, (.9f, 21), (.35f, 22), (.8f, 24), (0, 28));
            }),
            Building("ShrineHip1", 8, 7, 13, toy =>
                toy.Box(7, 6, 0, 1.4f, Stone)
                    .Walls(5, 4, 1.4f, 6, White)
                    .Swung(8, 7, 4.4f, .5f, 5, 11, 1.2f, new(0x4F9E86, .2f))
                    .Bar(new(-4.6f, 10.6f, 0), new(-6, 13, 0), .3f, Gold, 3)
                    .Bar(new(4.6f, 10.6f, 0), new(6, 13, 0), .3f, Gold, 3)
                    .Pane(0, 4, 0, 3.4f, 1.6f, 1.8f, Vermilion)
                    .Bar(new(-5, 5, 5.6f), new(5, 5, 5.6f), .35f, Yellow, 3)
                    .At(0, 0, 6)
                    .Box(1.6f, 1, 0, 1.6f, Wood)
                    .At()
            ),
            Building("TowerMast1", 10.8f, 10.8f, 62, Landmarks.RedTower),
            Building("TowerMast2", 10.8f, 10.8f, 62, toy =>
                toy.Turned(6, White, (7, 0), (3, 8), (2.4f, 40))
                    .Turned(8, Sign, (2.6f, 38), (10, 42.6f))
                    .Turned(8, Blue, (10.8f, 42.4f), (9, 46), (2, 48))
                    .Turned(4, Red, (1, 47.6f), (0, 62))
            ),
        ];

    /// <summary>A works roof like the teeth of a saw, with glass on the steep sides.</summary>
    static Toy Saw(Toy toy, float width, float depth, float top, float tip, int teeth)
    {
        // width and depth are half sizes, top is where the walls end and tip where the teeth do.
        // The band of windows on the back follows the wall: with top 11 it runs from 3.3 to 9.35.
        toy.Walls(width, depth, 0, top, Wall, .6f).Windows(2, depth, width - 2, top * .3f, top * .85f, 3, 1, .8f);
        // The teeth share the full width evenly: 2 * 28 / 4 = 14 for the factory, so they start at
        // -28, -14, 0 and 14 and the last ends flush with the wall at 28.
        var step = 2 * width / teeth;
        for (var k = 0; k < teeth; k++)
        {
            float left = k * step - width,
                right = left + step;
            // a, b and c are the front triangle, with c straight above b. Adding back moves a
            // corner from the front wall to the rear one.
            Vector3 a = new(left, top, depth),
                b = new(right, top, depth),
                c = new(right, tip, depth),
                back = new(0, 0, -2 * depth);
            // Square to the edge from a to c, which is (step, tip - top): the products cancel out.
            // For the factory (-6, 14) becomes about (-.39, .92), so the roof looks up and towards
            // -x.
            var slope = Vector3.Normalize(new(top - tip, step, 0));
            // The corners of the four plates run so that each faces along its normal. The steep
            // side towards +x is painted Late, entry 4, and so glows at night; the underside is
            // left out.
            toy.Lid([a, b, c], Vector3.UnitZ, Cream)
                .Lid([b + back, a + back, c + back], -Vector3.UnitZ, Cream)
                .Lid([a, c, c + back, a + back], slope, Roof)
                .Lid([b, b + back, c + back, c], Vector3.UnitX, Late);
        }
        // Saw never calls At, so the caller's place still holds and further parts can be chained
        // on.
        return toy;
    }
}
