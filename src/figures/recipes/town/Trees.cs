/*
 * Draws trees and bushes as recipes that Town.Make runs twice, once with toy.Far set. The far run
 * takes fewer sides and leaves out small parts, which is how the models stay light. Round and Stem
 * build the common shape of trunk and crown, while other kinds lay their own outlines of (radius,
 * height) pairs from bottom to top. At replaces the place set before it, so loops that use it end
 * with At().
 */
using static Figures.Town;

namespace Figures;

/// <summary>Trees of all parts of the country. Their far models have at most 30 triangles.</summary>
static class Trees
{
    static readonly Paint Trunk = new(0xB98058, .05f);

    public static IEnumerable<Model>[] All =>
        [
            Tree("Tree1", toy => Round(toy, Crown(0x4DB57A), 3.2f, 11, 0)),
            // two eggs lie in the nest
            Tree("Tree2", toy =>
            {
                Round(toy, Crown(0x6CC58B), 2.9f, 12.4f, 1);
                // The nest has fixed coordinates that fit only this crown, of size 2.9 and top
                // 12.4; change those and it must move too.
                Nest(toy);
            }),
            Tree("Tree3", toy => Round(toy, Crown(0x3FA86E), 3.4f, 9.4f, 2)),
            Tree("TreeCherry1", toy => Round(toy, Crown(0xFFB3C7), 3.6f, 10, 2)),
            Tree("TreeGinkgo1", toy =>
                Stem(toy, 3)
                    .Puff(
                        toy.Far ? 5 : 8,
                        Crown(0xFFCF4A),
                        toy.Far
                            ? [(0, 2.6f), (2.8f, 5.4f), (0, 12.6f)]
                            : [(0, 2.6f), (2.5f, 4), (2.8f, 6.4f), (1.5f, 10), (0, 12.6f)]
                    )
            ),
            Tree("TreeMaple1", toy => Round(toy, Crown(0xF0704A), 3.1f, 9.6f, 1)),
            Tree("TreeFir1", toy =>
            {
                Stem(toy, 2.4f);
                // From afar one cone of the same height does. Near by, three skirts overlap: the
                // brims at 5.2 and 8.2 hang below the tops at 6.2 and 9 of the skirts beneath, so
                // the tree has no gaps.
                if (toy.Far)
                    toy.Turned(6, Crown(0x3B9A72), (3, 2), (0, 13));
                else
                    toy.Turned(8, Crown(0x3B9A72), (0, 2.4f), (3.2f, 2), (1.2f, 6.2f))
                        .Turned(8, Crown(0x46A87C), (0, 5.4f), (2.5f, 5.2f), (.8f, 9))
                        .Turned(8, Crown(0x52B487), (0, 8.3f), (1.8f, 8.2f), (0, 13));
            }),
            // a cedar, straight as a pencil
            Tree("TreeCedar1", toy =>
                Stem(toy, 3).Turned(7, Crown(0x2F8F6A), (0, 2.4f), (2.1f, 3.6f), (1.5f, 9), (0, 14.5f))
            ),
            Tree("TreePine1", toy =>
            {
                Paint needles = Crown(0x3F9E73);
                if (toy.Far)
                {
                    toy.Bar(default, new(.8f, 8, 0), .5f, Trunk, 3)
                        .At(.8f)
                        .Turned(6, needles, (0, 5.4f), (3.4f, 7), (0, 10.4f))
                        .At();
                    return;
                }
                // Both bars share the point (1.4, 5, 0) and the thickness .45, so the trunk bends
                // without a step.
                toy.Bar(default, new(1.4f, 5, 0), .6f, Trunk, 5, .45f)
                    .Bar(new(1.4f, 5, 0), new(.2f, 9, 0), .45f, Trunk, 4, .3f);
                foreach (
                    var (x, y, z, size) in ((float, float, float, float)[])
                        [(.2f, 8.6f, 0, 2.4f), (2.8f, 5.4f, .3f, 1.9f), (-1.7f, 6.4f, -.2f, 1.8f)]
                )
                    toy.At(x, y, z).Puff(7, needles, (0, -.5f), (size, 0), (size * .7f, 1), (0, 1.5f));
                toy.At();
            }),
            Tree("TreePalm1", toy =>
            {
                toy.Bar(default, new(.9f, 5.4f, 0), .55f, Wood, toy.Far ? 3 : 5, .4f)
                    .Bar(new(.9f, 5.4f, 0), new(1.2f, 10, 0), .42f, Wood, toy.Far ? 3 : 5, .34f);
                var leaves = toy.Far ? 5 : 8;
                for (var k = 0; k < leaves; k++)
                {
                    // Sets the place at the top of the trunk and turns it, by 45 degrees a leaf
                    // near by and 72 from afar. The points below are those of one leaf that grows
                    // along z.
                    toy.At(1.2f, 10, 0, k * 360f / leaves);
                    Vector3 top = new(0, .5f, 0),
                        bend = new(0, 1, 2.2f),
                        tip = new(0, -1.4f, 4.2f),
                        wide = new(.9f, -.3f, 0);
                    // The with expression binds before the minus, so the edges lie at (-.9, .7,
                    // 2.2) and (.9, .7, 2.2): both .3 below the ridge, which gives the leaf its
                    // fold.
                    toy.Lid([top, bend - wide with { Y = .3f }, bend], new(-.4f, .9f, 0), Crown(0x52BC7F))
                        .Lid([top, bend, bend + wide], new(.4f, .9f, 0), Crown(0x52BC7F));
                    if (!toy.Far)
                        toy.Lid([bend - wide with { Y = .3f }, tip, bend], new(-.4f, .7f, .5f), Crown(0x46AD72))
                            .Lid([bend, tip, bend + wide], new(.4f, .7f, .5f), Crown(0x46AD72));
                }
                toy.At(1.2f, 0, .5f).Turned(4, Orange, (0, 9), (.5f, 9.5f), (0, 10)).At();
            }),
            Tree("TreeBamboo1", toy =>
            {
                for (var k = 0; k < (toy.Far ? 2 : 5); k++)
                {
                    // 2.4 radians are about 137 degrees, so the stems spread around the middle
                    // without lining up. The far model keeps the first two where they stand near
                    // by.
                    float x = MathF.Sin(k * 2.4f) * 1.5f,
                        z = MathF.Cos(k * 2.4f) * 1.5f,
                        top = 10 + k * 1.1f;
                    // At() comes first because the pass before left the place at its leaves, while
                    // the stem counts from the middle.
                    toy.At()
                        .Bar(new(x, 0, z), new(x * 1.5f, top - 2, z * 1.5f), .24f, new(0xA8CF6A, .3f), 3)
                        .At(x * 1.5f, 0, z * 1.5f)
                        .Turned(toy.Far ? 4 : 5, Crown(0x86C46A), (0, top - 5.6f), (1.3f, top - 3.4f), (0, top));
                }
                toy.At();
            }),
            // somebody's kite hangs in it
            Tree("TreeOrange1", toy =>
            {
                Round(toy, Crown(0x4DAA6E), 3.1f, 8.8f, 0, 1);
                if (toy.Far)
                    return;
                for (var k = 0; k < 4; k++)
                {
                    // Places fruit on a flattened ball: up runs -.5, 0, .5, 1 and out1 is the
                    // radius at that height, 2.51, 2.9, 2.51, 0. The last sits on the very top. A
                    // fifth would make up 1.5 and the root of a negative number, NaN.
                    float up = k * .5f - .5f,
                        out1 = MathF.Sqrt(1 - up * up) * 2.9f;
                    toy.At(MathF.Sin(k * 2.2f) * out1, 5.2f + up * 3, MathF.Cos(k * 2.2f) * out1)
                        .Turned(4, Orange, (0, 0), (.5f, .5f), (0, 1));
                }
                toy.At(1.6f, 8.2f, 1.8f, 30, -30, 30)
                    .Pane(0, 0, 0, .6f, .8f, .8f, Red)
                    .Pane(2, 0, 0, .6f, .8f, .8f, Red)
                    .At();
            }),
            Thing("Bush1", 2, toy => toy.Puff(7, Crown(0x5FC286), (1.7f, 0), (2, 1), (1.3f, 2.4f), (0, 2.9f))),
            // hydrangeas
            Thing("Bush2", 2, toy =>
            {
                toy.Puff(7, Crown(0x4DAA6E), (1.8f, 0), (2, 1), (1.2f, 2), (0, 2.4f));
                uint[] colours = [0x8FA6F2, 0xF7A3B8, 0xB7C8FA, 0x8FA6F2, 0xFFD0DC];
                // 1.257 is a fifth of a full turn in radians, so the flowers form an even ring.
                // The count must not pass the length of colours.
                for (var k = 0; !toy.Far && k < 5; k++)
                    toy.At(MathF.Sin(k * 1.257f) * 1.3f, 1.5f, MathF.Cos(k * 1.257f) * 1.3f)
                        .Turned(5, new(colours[k], .1f), (.3f, 0), (.7f, .5f), (0, 1));
                toy.At();
            }),
        ];

    /// <summary>
    /// One half size for all these trees, whatever their crowns measure, so that a tall kind stays
    /// taller than a low one when the game scales them.
    /// </summary>
    static IEnumerable<Model> Tree(string name, Action<Toy> build) => Thing(name, 3.2f, build);

    /// <summary>
    /// Entry 1 lets the shader recolour the crown; what must keep its colour, like fruit or trunk,
    /// needs a paint without it.
    /// </summary>
    static Paint Crown(uint colour) => new(colour, .1f, 0, 1);

    static Toy Stem(Toy toy, float top, float half = .55f) =>
        toy.Bar(default, new(0, top, 0), half, Trunk, toy.Far ? 3 : 5, half * .75f);

    /// <summary>A crown of one large ball and two small ones, whose places make the kinds differ.</summary>
    static void Round(Toy toy, Paint crown, float size, float top, int kind, int balls = 2)
    {
        // For Tree1, with size 3.2 and top 11, low is 4.28 and middle 7.64. The stem ends .9 above
        // low, hidden inside the crown.
        float low = top - size * 2.1f,
            middle = top - size * 1.05f;
        Stem(toy, low + .9f);
        if (toy.Far)
        {
            toy.Turned(5, crown, (0, low), (size, middle - size * .25f), (size * .8f, middle + size * .5f), (0, top));
            return;
        }
        toy.Puff(
            10,
            crown,
            (0, low),
            (size * .72f, low + size * .28f),
            (size, middle - size * .2f),
            (size * .94f, middle + size * .34f),
            (size * .55f, top - size * .18f),
            (0, top)
        );
        // kind turns the small balls to 40, 110 or 180 degrees; the second stands 165 further,
        // nearly opposite the first.
        float turn = 40 + kind * 70;
        for (var k = 0; k < balls; k++)
        {
            var (sin, cos) = MathF.SinCos((turn + k * 165) * MathF.PI / 180);
            // The first ball is larger and hangs lower. In Tree1 it is 1.98 in size, 2.3 from the
            // middle, and so bulges about .9 beyond the crown's 3.2.
            float ball = size * (k == 0 ? .62f : .54f),
                up = middle - size * (k == 0 ? .35f : .1f);
            toy.At(sin * size * .72f, up, cos * size * .72f)
                .Puff(8, crown, (0, -ball), (ball * .9f, -ball * .4f), (ball * .9f, ball * .4f), (0, ball));
        }
        toy.At();
    }

    static void Nest(Toy toy)
    {
        if (!toy.Far)
            toy.At(1, 11.4f, .8f)
                .Turned(4, Dark, (.4f, 0), (1, .9f))
                .At(1, 12.1f, .8f)
                .Turned(4, White, (.45f, 0), (0, .8f))
                .At();
    }
}
