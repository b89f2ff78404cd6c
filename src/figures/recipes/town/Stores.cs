/*
 * Builds the models of shops and office blocks. Each entry of All goes through Shop or Office,
 * which add the measures of their kind and hand the building function to Building. Front, Tower
 * and Stairs lay down a shared body and return the toy, so that an entry can go on with windows
 * and roof pieces. Those additions repeat the body's numbers, so a change in a helper must be
 * followed in the entries that call it. Ring puts the glass on the round towers and chooses a
 * plainer form from afar.
 */
using static Figures.Town;

namespace Figures;

/// <summary>Shops of the streets, each with what it sells on its roof or over its door, and offices.</summary>
static class Stores
{
    /// <summary>
    /// Windows and panes name a side first, 0 and 2 for front and back, 1 and 3 for the ends, and
    /// then how far that face is from the middle. On the body from Front this is 5.9 for front and
    /// back and 6.8 for the ends; less would sink the glass into the wall, more would let it float.
    /// </summary>
    public static IEnumerable<Model>[] All =>
        [
            // the bakery: a loaf on the roof
            Shop("ShopFlat1", toy =>
                Front(toy, Orange, 5)
                    .Windows(1, 6.8f, 5, 5, 9, 1, 1)
                    .Windows(3, 6.8f, 5, 5, 9, 1, 1)
                    .At(0, 0, 3.6f)
                    .Turned(8, Wood, (1.6f, 10.6f), (2.6f, 11.8f), (2.3f, 13), (0, 13.8f))
                    .At()
            ),
            // the florist
            Shop("ShopFlat2", toy =>
                Front(toy, Green, 5)
                    .Windows(1, 6.8f, 5, 5, 9, 1, 1)
                    .Windows(3, 6.8f, 5, 5, 9, 1, 1)
                    .At(0, 0, 4.2f)
                    .Turned(6, Pink, (.6f, 11), (2.3f, 12.4f), (1, 13.2f))
                    .Turned(5, Yellow, (1, 13.2f), (0, 13.9f))
                    .At()
            ),
            // ice cream
            Shop("ShopFlat3", toy =>
                Front(toy, Pink, 5)
                    .Windows(1, 6.8f, 5, 5, 9, 1, 1)
                    .Windows(3, 6.8f, 5, 5, 9, 1, 1)
                    .At(3.4f, 0, 4)
                    .Turned(6, Wood, (.3f, 10.6f), (1.6f, 13))
                    .Turned(6, Sign, (1.9f, 12.9f), (1.6f, 14.6f), (0, 15.8f))
                    .At()
            ),
            // fish, of which one looks out
            Shop("ShopFlat4", toy =>
                Front(toy, Blue, 3)
                    .Windows(1, 6.8f, 5, 5, 9, 1, 1)
                    .Windows(3, 6.8f, 5, 5, 9, 1, 1)
                    .At(0, 12.2f, 4.4f)
                    .Roof(2.8f, .5f, 1.8f, .4f, -1.4f, 1, Blue, .4f)
                    .Pane(0, .5f, -1.7f, .2f, .3f, .3f, White)
                    .At(3.2f, 12, 4.4f)
                    .Roof(.4f, .4f, 1.3f, .3f, -.4f, 1.4f, Blue)
                    .At()
            ),
            // a sign that hangs out over the street, to be read by those who come along it
            Shop("ShopGable1", toy =>
                toy.Walls(6.5f, 5.4f, 0, 7.4f, Wall, .5f)
                    .Across(7.4f, 6.3f, 7, 12, Roof, Wall, .5f)
                    .Windows(2, 5.4f, 5, 2, 6, 2, 1)
                    .Awning(0, 5.4f, 0, 5.6f, 5.8f, 2, 1, 1, Red, White)
                    .Pane(0, 5.4f, -1.4f, 2.2f, 3.6f, 1.7f, Glass, GlassTop)
                    .Pane(0, 5.4f, 4, 2, 1.1f, 2, Wood)
                    .Windows(1, 6.5f, 4.4f, 2, 6, 2, 1)
                    .Windows(3, 6.5f, 4.4f, 2, 6, 2, 1)
                    .At(6, 0, 6.6f)
                    .Box(.3f, 1.2f, 5.8f, 9.4f, Sign)
                    .At()
            ),
            // noodles: the lanterns are lit when the soup is hot
            Shop("ShopGable2", toy =>
                toy.Walls(6.5f, 5.4f, 0, 7.4f, Wood)
                    .Across(7.4f, 6.3f, 7, 12, Roof, Wood, .5f)
                    .Windows(2, 5.4f, 5, 2, 6, 2, 1)
                    .Pane(0, 5.4f, 0, 4.3f, 3, .9f, Blue)
                    .Pane(0, 5.4f, 0, 1.8f, 3, 1.7f, Late, LateTop)
                    .Windows(1, 6.5f, 4.4f, 2, 6, 1, 1)
                    .Windows(3, 6.5f, 4.4f, 2, 6, 1, 1)
                    .At(-4.8f, 3, 6.2f)
                    .Turned(5, new(Palette.Red, .2f, .2f, 5), (.6f, 0), (.9f, 1), (.5f, 2))
                    .At(4.8f, 3, 6.2f)
                    .Turned(5, new(Palette.Red, .2f, .2f, 5), (.6f, 0), (.9f, 1), (.5f, 2))
                    .At()
            ),
            Shop("ShopArch1", toy =>
                toy.Walls(6.8f, 5.9f, 0, 7, Wall, .5f)
                    .Windows(2, 5.9f, 5, 2, 6, 2, 1)
                    .Vault(7.2f, 6.3f, 6.8f, 11.6f, Roof, Cream)
                    .Awning(0, 5.9f, 0, 5.8f, 5.8f, 2, 1, 3, Yellow, White)
                    .Pane(0, 5.9f, 0, 2.2f, 5, 1.8f, Glass, GlassTop)
                    .Pane(0, 6.3f, 0, 8.8f, 2.2f, .9f, Sign)
                    .Windows(1, 6.8f, 5, 2, 6, 2, 1)
                    .Windows(3, 6.8f, 5, 2, 6, 2, 1)
            ),
            // a café: its cup is never empty
            Shop("ShopSteps1", toy =>
                toy.Box(7, 6, 0, 6.4f, Wall, .5f)
                    .Windows(2, 6, 5, 1.6f, 5.6f, 1, 1)
                    .Pane(0, 6, 0, 2.4f, 5, 1.7f, Glass, GlassTop)
                    .Awning(0, 6, 0, 6, 5.8f, 1.8f, 1, 3, Green, White)
                    .Windows(1, 7, 5, 1.6f, 5.6f, 2, 1)
                    .Windows(3, 7, 5, 1.6f, 5.6f, 2, 1)
                    .At(-2, 0, -2)
                    .Box(4.8f, 3.6f, 6.2f, 10.8f, Roof)
                    .At(4, 0, 3)
                    .Turned(7, White, (1, 6.4f), (1.8f, 8.6f))
                    .At(4, 0, 3)
                    .Turned(6, Dark, (1.4f, 8.5f), (1.3f, 8.7f))
                    .At()
            ),
            Office("OfficeFlat1", toy =>
                Tower(toy, White)
                    .Windows(0, 15.4f, 14.4f, 4.4f, 22, 3, 3, .72f)
                    .Windows(2, 15.4f, 14, 1, 22, 1, 4, .88f)
                    .Pane(0, 15.4f, 0, 2, 6, 1.7f, Glass, GlassTop)
                    .Windows(1, 15.4f, 14, 1, 22, 1, 4, .88f)
                    .Windows(3, 15.4f, 14, 1, 22, 1, 4, .88f)
                    .At(-5, 0, -4)
                    .Box(4.4f, 3.4f, 24, 26.4f, White)
                    .At()
            ),
            // a pool on the roof, for hot days
            Office("OfficeFlat2", toy =>
                Tower(toy, Wall)
                    .Windows(0, 15.4f, 14.4f, 1, 22, 5, 1, .6f, .9f)
                    .Windows(1, 15.4f, 14, 1, 22, 4, 1, .6f, .9f)
                    .Windows(2, 15.4f, 14, 1, 22, 4, 1, .6f, .9f)
                    .Windows(3, 15.4f, 14, 1, 22, 4, 1, .6f, .9f)
                    .At(0, 24, 0, 0, -90)
                    .Disc(0, 0, 0, 0, 8, White, 10)
                    .Disc(0, .06f, 0, 0, 6.6f, Glass, 10)
                    .At()
            ),
            Office("OfficeFlat3", toy =>
                Tower(toy, Wall)
                    .Windows(0, 15.4f, 14.4f, 1, 22, 1, 4, .9f)
                    .Windows(1, 15.4f, 14, 1, 22, 1, 4, .9f)
                    .Windows(2, 15.4f, 14, 1, 22, 1, 4, .9f)
                    .Windows(3, 15.4f, 14, 1, 22, 1, 4, .9f)
                    .At(0, 0, 14.6f)
                    .Box(9, .5f, 24, 28.4f, Sign)
                    .Pane(0, .5f, 0, 26.2f, 7.4f, 1.2f, Red)
                    .Pane(2, .5f, 0, 26.2f, 7.4f, 1.2f, Red)
                    .At()
            ),
            Office("OfficeSteps1", toy =>
                Stairs(toy)
                    .Windows(0, 15.4f, 14.4f, 1, 13.6f, 4, 3)
                    .Windows(1, 15.4f, 14, 1, 13.6f, 1, 3, .88f)
                    .Windows(3, 15.4f, 14, 1, 13.6f, 1, 3, .88f)
                    .Windows(2, 15.4f, 14, 1, 13.6f, 1, 3, .88f)
                    .At(0, 0, -3)
                    .Windows(0, 10, 9.4f, 15, 23, 3, 2)
                    .At()
            ),
            // trees on the terrace
            Office("OfficeSteps2", toy =>
                Stairs(toy)
                    .Windows(0, 15.4f, 14.4f, 1, 13.6f, 1, 3, .9f)
                    .Windows(1, 15.4f, 14, 1, 13.6f, 1, 3, .9f)
                    .Windows(3, 15.4f, 14, 1, 13.6f, 1, 3, .9f)
                    .Windows(2, 15.4f, 14, 1, 13.6f, 1, 3, .9f)
                    .At(0, 0, -3)
                    .Windows(0, 10, 9.4f, 15, 23, 1, 2, .9f)
                    .At(-8, 0, 11)
                    .Turned(4, Leaf, (2, 15), (1.6f, 18), (0, 19.4f))
                    .At(8, 0, 11)
                    .Turned(4, Leaf, (2, 15), (1.6f, 18), (0, 19.4f))
                    .At()
            ),
            Office("OfficeRound1", toy =>
            {
                // The wall has ten flat sides because Ring also divides the circle by ten. If one
                // count changes alone, the glass no longer lies on the sides.
                toy.Turned(10, Wall, (15, 0), (15, 23)).Turned(10, Roof, (15.8f, 22.6f), (15.8f, 24.2f));
                // This wall is upright, so both radii are 15 and the default height has no effect.
                // The band below and the one above are equally tall, 7.8.
                Ring(toy, 15, 15, 2.6f, 10.4f, Glass, GlassTop);
                Ring(toy, 15, 15, 13, 20.8f, Late, LateTop);
            }),
            // the lift at its top has a view to all sides
            Office("OfficeRound2", toy =>
            {
                // The wall narrows from 14 at the ground to 12 at y = 21, and the roof starts
                // lower, at 20.4, to cover the joint.
                toy.Turned(10, Wall, (14, 0), (12, 21)).Turned(10, Roof, (15.8f, 20.4f), (15.8f, 23), (12, 24.4f));
                // Repeats the wall's 14, 12 and 21. With the default height of 23 the glass at y =
                // 18.6 would stand about .25 off the wall instead of .1.
                Ring(toy, 14, 12, 3, 18.6f, Glass, GlassTop, 21);
            }),
        ];

    /// <summary>
    /// The numbers match the widest roof among the shops, 7.4 to each side, and the gables' top at
    /// 12. Signs on the roofs may go higher, as the loaf does with 13.8.
    /// </summary>
    static IEnumerable<Model> Shop(string name, Action<Toy> build) => Building(name, 7.4f, 6.5f, 12, build);

    /// <summary>
    /// 16 and 24 are also the half width and top of the roof slabs in Tower and Stairs, so change
    /// them together.
    /// </summary>
    static IEnumerable<Model> Office(string name, Action<Toy> build) => Building(name, 16, 16, 24, build);

    /// <summary>A shop with its window, door and awning.</summary>
    static Toy Front(Toy toy, Paint cloth, int stripes) =>
        toy.Walls(6.8f, 5.9f, 0, 9.8f, Wall, .5f)
            .Box(7.2f, 6.3f, 9.4f, 10.7f, Roof)
            .Pane(0, 5.9f, -1.4f, 2.2f, 3.8f, 1.8f, Glass, GlassTop)
            .Pane(0, 5.9f, 4.2f, 2.1f, 1.1f, 2.1f, Wood)
            .Awning(0, 5.9f, 0, 6, 6, 2.1f, 1.1f, stripes, cloth, White)
            .Pane(0, 5.9f, 0, 7.9f, 4.6f, .9f, Sign)
            .Windows(2, 5.9f, 5, 5, 9, 1, 1);

    /// <summary>
    /// The roof slab starts at 22.4, .2 below the top of the walls, so no gap shows, and juts out
    /// .6 all round. Entries set their roof pieces at 24, its upper face.
    /// </summary>
    static Toy Tower(Toy toy, Paint wall) =>
        toy.Walls(15.4f, 15.4f, 0, 22.6f, wall, .9f).Box(16, 16, 22.4f, 24, Roof, .6f);

    /// <summary>
    /// The upper block stands 3 further back, so its front is at z = 7 and a terrace remains from
    /// there to 16, where OfficeSteps2 has its trees. The place is back at the origin on return, so
    /// entries must call At(0, 0, -3) again before adding windows to the upper block.
    /// </summary>
    static Toy Stairs(Toy toy) =>
        toy.Walls(15.4f, 15.4f, 0, 14, Wall, .9f)
            .Box(16, 16, 13.8f, 15, Roof)
            .At(0, 0, -3)
            .Walls(10, 10, 14.8f, 23, Wall)
            .Box(10.6f, 10.6f, 22.8f, 24, Roof)
            .At();

    /// <summary>Windows on every face of a round tower with the given radii on the ground and at its top. From afar they are one band.</summary>
    static void Ring(
        Toy toy,
        float low,
        float high,
        float bottom,
        float top,
        Paint glass,
        Paint other,
        float height = 23
    )
    {
        // The wall's radius at height y, plus .1 to keep the glass in front of it. Lerp does not
        // stop at its ends, so a y above height follows the same slope further.
        float Radius(float y) => float.Lerp(low, high, y / height) + .1f;
        if (toy.Far)
        {
            // One strip right round takes the place of ten windows, and other is not used.
            toy.Turned(10, glass, (Radius(bottom), bottom), (Radius(top), top));
            return;
        }
        // One window for each side. Those with k = 0, 3, 6 and 9 get the other paint, so 9 and 0,
        // which are neighbours, both have it.
        for (var k = 0; k < 10; k++)
        {
            // The pattern only gives names to the sine and cosine within one expression. It
            // matches any such pair, so default is never returned.
            Vector3 Rim(int step, float y) =>
                MathF.SinCos(step * MathF.Tau / 10) is var (sin, cos)
                    ? new(sin * Radius(y), y, cos * Radius(y))
                    : default;
            // Goes straight from corner to corner and not along the circle, because the wall
            // between them is flat.
            Vector3 At(float share, float y) => Vector3.Lerp(Rim(k, y), Rim(k + 1, y), share);
            // From .16 to .84 the glass takes 68 hundredths of a side and leaves a pillar at each
            // corner. The corners run anticlockwise seen from outside, and the middle of the side
            // at height 0 gives a normal with no upward part.
            toy.Lid(
                [At(.16f, bottom), At(.84f, bottom), At(.84f, top), At(.16f, top)],
                Vector3.Normalize(At(.5f, 0)),
                k % 3 == 0 ? other : glass
            );
        }
    }
}
