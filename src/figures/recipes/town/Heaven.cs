/*
 * Draws what hangs in the sky: clouds, a crescent moon, a giant gift box with eyes, and a dome of
 * stars. Reading All makes a new array, in which each entry gives Thing a name and a lambda that
 * adds shapes to a toy. At sets the place and turn for the shapes after it, and At() returns to
 * the origin, which is how the builds here end.
 */
using static Figures.Town;

namespace Figures;

/// <summary>What hangs over the country, in metres of its own: a template puts it far away.</summary>
static class Heaven
{
    static readonly Paint Cloud = new(0xFFFFFF),
        Moon = new(0xFFF0C2, 0, 1),
        Gift = new(0x7C62CF),
        Lid = new(0x8E76DB),
        Ribbon = new(0x5A449F),
        Bow = new(0xE2503F),
        Pupil = new(0x28264A);

    public static IEnumerable<Model>[] All =>
        [
            Clouds("Cloud1", (0, 0, 7), (-8.5f, .6f, 4.6f), (8, -.4f, 5.2f), (14, .2f, 3)),
            Clouds("Cloud2", (0, 0, 5.4f), (-7, .4f, 6.4f), (-14, 0, 3.6f), (6.4f, .2f, 3.4f)),
            Clouds("Cloud3", (0, 0, 4.6f), (6, .3f, 3.2f)),
            // a thin one, that leans back
            Thing("Moon1", 5, toy =>
            {
                const int steps = 14;
                const float radius = 5,
                    hollow = .45f;
                // The angle runs from -90 to 90 degrees: step 0 gives (0, -5), step 7 gives (5 *
                // width, 0) and step 14 gives (0, 5). So both arcs meet at the tips, and the
                // crescent is 5 - 2.25 = 2.75 wide in the middle.
                static Vector3 Rim(int step, float width) =>
                    MathF.SinCos((step / (float)steps - .5f) * MathF.PI) is var (sin, cos)
                        ? new(cos * radius * width, sin * radius, 0)
                        : default;
                toy.At(0, 0, 0, 0, 0, -35);
                for (var k = 0; k < steps; k++)
                    toy.Lid([Rim(k, hollow), Rim(k + 1, hollow), Rim(k + 1, 1), Rim(k, 1)], -Vector3.UnitZ, Moon);
                toy.At();
            }),
            // the small box that waited until it was larger than the town; it looks down
            Thing("GreatBox1", 12, toy =>
            {
                toy.Box(10, 8.4f, -7, 4.4f, Gift, .6f)
                    .Box(1.8f, 8.6f, -7.1f, 4.4f, Ribbon)
                    .Box(10.2f, 1.6f, -7.1f, 4.4f, Ribbon)
                    .Box(10.8f, 9.2f, 4.4f, 7.2f, Lid, .6f)
                    .Box(1.9f, 9.4f, 4.3f, 7.4f, Ribbon);
                // Each pupil lies .2 in front of its eye, so the discs don't share a plane, and .7
                // below its middle, which turns the look down.
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * 3.8f, 0, 0)
                        .Disc(0, 8.6f, 0, 0, 2.3f, Moon, 20)
                        .Disc(0, 8.8f, 0, -.7f, 1.2f, Pupil, 16)
                        .At(side * 2.6f, 8.6f, 0, 0, 0, side * -30)
                        .Box(2.4f, 1.4f, -1, 1, Bow, .5f);
                toy.At();
            }),
            Thing("Stars1", 5, toy =>
            {
                // flat, all round the middle, and most of them low, where one looks
                const int many = 420;
                for (var k = 0; k < many; k++)
                {
                    // Steps of 137.508 degrees keep the stars from lining up. Heights run from
                    // about 9 to 74 degrees, but the power 1.3 puts half of them below about 35.
                    // One star in seven is larger.
                    float turn = k * 137.508f,
                        height = 9 + 65 * MathF.Pow((k + .5f) / many, 1.3f),
                        half = k % 7 == 0 ? .5f : .3f;
                    toy.At(0, 0, 0, turn, -height)
                        .Lid(
                            [new(-half, 0, 100), new(0, half, 100), new(half, 0, 100), new(0, -half, 100)],
                            -Vector3.UnitZ,
                            Moon
                        );
                }
                toy.At();
            }),
        ];

    /// <summary>Balls with one flat base, by place and radius.</summary>
    static IEnumerable<Model> Clouds(string name, params (float X, float Z, float Radius)[] balls) =>
        Thing(name, 12, toy =>
        {
            // The pairs are radius and height: a ball of radius 7 has a flat base of radius 5.6,
            // is widest at height 2.1 and ends at 8.4.
            foreach (var (x, z, radius) in balls)
                toy.At(x, 0, z)
                    .Puff(
                        8,
                        Cloud,
                        (0, 0),
                        (radius * .8f, 0),
                        (radius, radius * .3f),
                        (radius * .86f, radius * .75f),
                        (radius * .5f, radius * 1.08f),
                        (0, radius * 1.2f)
                    );
            toy.At();
        });
}
