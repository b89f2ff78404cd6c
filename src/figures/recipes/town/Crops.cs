using static Figures.Town;

namespace Figures;

/// <summary>What grows on fields: patches of 12 by 12 metres that join on all sides. Entry 1 is the crop's colour, which changes with the season.</summary>
static class Crops
{
    const float Half = 6;

    public static IEnumerable<Model>[] All =>
        [
            // young rice, in water up to its knees
            Patch("CropRice1", toy => Rows(toy, 1.7f, new(0x6DB85A, .1f, 0, 1), new(0xB5E888, .1f, 0, 1))),
            Patch("CropRice2", toy => Rows(toy, 2.7f, new(0xC9B04A, .1f, 0, 1), new(0xFFDD6E, .1f, 0, 1))),
            Patch("CropFlowers1", toy => Rows(toy, 2.1f, Leaf, new(0xFFDC4A, .1f, 0, 1))),
            Patch("CropTea1", toy =>
            {
                for (var k = 0; k < 3; k++)
                    toy.At(0, 0, k * 4 - 4, 90)
                        .Vault(1.35f, Half, 0, 2.2f, new(0x4FAE6C, .1f, 0, 1), new(0x4FAE6C, .1f, 0, 1));
                toy.At();
            }),
            // one of them has ears
            Patch("CropCabbage1", toy =>
            {
                for (var k = 0; k < 9; k++)
                    if (toy.Far)
                        toy.Tuft(k % 3 * 4 - 4, k / 3 * 4 - 4, 1.5f, 1.5f, 1.7f, Leaf, new(0xA5DE8E, .15f, 0, 1));
                    else
                        toy.At(k % 3 * 4 - 4, 0, k / 3 * 4 - 4)
                            .Puff(4, new(0x8ED07E, .15f, 0, 1), (1.2f, 0), (1.3f, .9f), (0, 1.8f));
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * .35f, 1.2f, .2f).Roof(.2f, .16f, .1f, .1f, 0, 1.4f, White);
                toy.At();
            }),
        ];

    static IEnumerable<Model> Patch(string name, Action<Toy> build) => Thing(name, Half, build);

    /// <summary>Five rows of six tufts; from afar three ridges.</summary>
    static void Rows(Toy toy, float top, Paint foot, Paint tip)
    {
        for (var row = 0; toy.Far && row < 3; row++)
            toy.At(0, 0, row * 4 - 4).Roof(Half, 1.6f, Half, .3f, 0, top * .8f, foot.Towards(tip, .6f));
        for (var k = 0; !toy.Far && k < 30; k++)
            toy.Tuft(
                k % 6 * 2 - 5 + k / 6 % 2 * .6f - .3f,
                k / 6 * 2.4f - 4.8f,
                1.15f,
                .8f,
                top * (.9f + (k * 3 + k / 6) % 4 * .07f),
                foot,
                tip
            );
        toy.At();
    }
}
