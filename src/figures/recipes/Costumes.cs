using static Figures.Palette;
using static Figures.Wardrobe;

namespace Figures;

/// <summary>
/// Outfits and haircuts besides those of <see cref="Cast"/>, by the number of their file, which is also their id in `ornaments.csv`:
/// whose it is, 2 for hair or 3 for the body, and three digits.
/// </summary>
static partial class Costumes
{
    const uint Snow = 0xFFFFFF,
        Orange = 0xF7902B,
        Leaf = 0x3F9E5C,
        Sky = 0x9CCBF2,
        Navy = 0x31407E,
        Night = 0x272C63,
        Wood = 0xA9683F,
        Toast = 0xC98548,
        Rose = 0xF58A7E;

    static readonly Dictionary<int, Part[]> outfits = new()
    {
        [13002] = March(),
        [13003] = Mandarin(),
        [23002] = Library(),
        [23003] = Windows(),
        [33002] = Smock(),
        [33003] = Breakfast(),
        [43002] = Raincoat(),
        [43003] = Winter(),
        [53002] = Pyjamas(),
        [53003] = OnAir(),
        [63002] = Balcony(),
        [63003] = DressingGown(),
        [73002] = Keyboard(),
        [73003] = OddSocks(),
        [83002] = SummerUniform(),
        [83003] = LongAgo(),
    };

    /// <summary>Outfits that any performer can wear: closed up to the chin and with gloves, they show nobody's skin.</summary>
    static readonly Dictionary<int, (uint Gloves, Part[] Parts)> shared = new()
    {
        [103001] = (Snow, Postman()),
        [103002] = (Ink, Penguin()),
        [103003] = (Snow, Spacesuit()),
        [103004] = (Snow, Festival()),
    };

    static readonly Dictionary<int, Part[]> haircuts = new()
    {
        [12002] = Hair.SideTail(0xF0584A, Yellow),
        [22002] = Hair.Bob(0x3B3A78, Yellow),
        [32002] = Hair.Brush(0x2FA985, Red),
        [62002] = Hair.Curls(0xF2B93B, Red),
        [72002] = Hair.Buns(0x86CBDB, Yellow),
        [82002] = Hair.Peaked(Snow, Snow, Yellow),
        [82003] = Hair.Combed(Snow),
    };

    public static IEnumerable<int> Numbers => [.. outfits.Keys, .. shared.Keys, .. haircuts.Keys];

    public static bool IsHair(int number) => haircuts.ContainsKey(number);

    /// <summary>A performer's face, hair and body, with these in place of what she usually has.</summary>
    public static IEnumerable<Model> Dressed(int performer, params int[] numbers)
    {
        var look = Cast.Looks[performer];
        var chosen = numbers.Where(Numbers.Contains).ToLookup(IsHair);
        return
        [
            Face.Build("", look),
            .. chosen[true].Any() ? chosen[true].SelectMany(File) : [Performer.HairOf(0, look.Hair)],
            .. chosen[false].Any() ? chosen[false].SelectMany(File) : [Performer.BodyOf(0, look.Skin, look.Outfits[0])],
        ];
    }

    public static IEnumerable<Model> File(int number)
    {
        yield return haircuts.TryGetValue(number, out var hair) ? Performer.HairOf(number, hair)
        : shared.TryGetValue(number, out var suit) ? Performer.BodyOf(number, suit.Gloves, suit.Parts)
        : Performer.BodyOf(number, Cast.Looks[number / 10000].Skin, outfits[number]);
    }

    static Part Lit(this Part part, float glow) => part with { Paint = part.Paint with { Glow = glow } };
}
