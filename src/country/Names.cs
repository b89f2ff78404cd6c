/*
 * Makes up names from a fixed word list: Park and Temple draw from the caller's dice, while Street
 * and Route depend on their arguments alone.
 */
namespace Country;

/// <summary>Invented names of streets, parks and schools.</summary>
static class Names
{
    static readonly string[] Words =
    [
        "さくら",
        "みどり",
        "ひばり",
        "もみじ",
        "あさひ",
        "つばめ",
        "いずみ",
        "わかば",
        "けやき",
        "すずかけ",
        "はなみずき",
        "ゆうひ",
        "こだま",
        "つくし",
        "たんぽぽ",
        "ほたる",
        "かえで",
        "いちょう",
        "やなぎ",
        "みなみかぜ",
        "そよかぜ",
        "あおぞら",
        "ひだまり",
        "こもれび",
    ];

    public static string Park(ref Dice dice) => Words[dice.Next(Words.Length)];

    /// <summary>
    /// Takes two draws, one of eight characters and then an even choice of ending, so the dice move
    /// on by both.
    /// </summary>
    public static string Temple(ref Dice dice) =>
        "東西南北光明安永"[dice.Next(8)] + (dice.Next() < .5 ? "福寺" : "泉寺");

    /// <summary>A street keeps its name over a few kilometres.</summary>
    public static string Street(int line, int part, int way) =>
        Words[Chance.Bits(line, part, 51 + way) % Words.Length] + (way == 0 ? "通り" : "大通り");

    /// <summary>
    /// The first arm wins whatever the kind, so a route that returns to its own town doesn't repeat
    /// the name.
    /// </summary>
    public static string Route(RoadKind kind, string from, string to) =>
        kind switch
        {
            _ when from == to => $"{from}本通り",
            RoadKind.Expressway => $"{from}{to}自動車道",
            RoadKind.Highway => $"{from}{to}街道",
            _ => $"{from}{to}線",
        };
}
