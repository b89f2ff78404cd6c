using static Figures.Town;

namespace Figures;

/// <summary>What hangs over the country, in metres of its own: a template puts it far away.</summary>
static class Heaven
{
    static readonly Paint Cloud = new(0xFFFFFF),
        Moon = new(0xFFF0C2, 0, 1);

    public static IEnumerable<Model>[] All =>
        [
            Clouds("Cloud1", (0, 0, 7), (-8.5f, .6f, 4.6f), (8, -.4f, 5.2f), (14, .2f, 3)),
            Clouds("Cloud2", (0, 0, 5.4f), (-7, .4f, 6.4f), (-14, 0, 3.6f), (6.4f, .2f, 3.4f)),
            Clouds("Cloud3", (0, 0, 4.6f), (6, .3f, 3.2f)),
            // a thin one, that leans back
            Thing("Moon1", 5, toy => toy.At(0, 0, 0, 0, 90).Turned(18, Moon, (4.6f, -.5f), (5, 0), (4.6f, .5f)).At()),
            Thing("Stars1", 5, toy =>
            {
                // flat, all round the middle, and most of them low, where one looks
                const int many = 420;
                for (int k = 0; k < many; k++)
                {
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
