/*
 * Turns a Latin word into kana, by sound where it can be sounded and letter by letter otherwise.
 * `Read` decides which, and `Speak` looks up each syllable in `Rows`. Both patterns are built from
 * `Part`, so a word that passes `Word` splits into syllables with nothing left over.
 */
using System.Text.RegularExpressions;

namespace LocalServers.Tables;

/// <summary>Latin letters as Japanese people say them: "Yuki" is a word, "DJ" is spelled, and "www" is laughter.</summary>
static partial class Romaji
{
    /// <summary>
    /// A vowel's place here is its column in `Rows`, so the two orders must agree.
    /// </summary>
    const string Vowels = "aiueo";

    /// <summary>Rows of signs by their consonants, with a, i, u, e and o behind them.</summary>
    static readonly Dictionary<string, string[]> Rows = new[]
    {
        "- あ い う え お",
        "k か き く け こ",
        "g が ぎ ぐ げ ご",
        "s さ し す せ そ",
        "sh しゃ し しゅ しぇ しょ",
        "z ざ じ ず ぜ ぞ",
        "j じゃ じ じゅ じぇ じょ",
        "t た ち つ て と",
        "ch ちゃ ち ちゅ ちぇ ちょ",
        "ts つぁ つぃ つ つぇ つぉ",
        "d だ ぢ づ で ど",
        "n な に ぬ ね の",
        "h は ひ ふ へ ほ",
        "f ふぁ ふぃ ふ ふぇ ふぉ",
        "b ば び ぶ べ ぼ",
        "v ば び ぶ べ ぼ",
        "p ぱ ぴ ぷ ぺ ぽ",
        "m ま み む め も",
        "y や い ゆ いぇ よ",
        "r ら り る れ ろ",
        "l ら り る れ ろ",
        "w わ うぃ う うぇ を",
    }
        .Select(row => row.Split(' '))
        .ToDictionary(row => row[0].Trim('-'), row => row[1..]);

    static readonly string[] Letters =
        "えー びー しー でぃー いー えふ じー えいち あい じぇー けー える えむ えぬ おー ぴー きゅー あーる えす てぃー ゆー ぶい だぶりゅー えっくす わい ぜっと".Split(
            ' '
        );

    /// <summary>
    /// Takes only the letters A to Z: when a word is spelled, another character would fall outside
    /// `Letters`. An empty word gives an empty string.
    /// </summary>
    public static string Read(string word)
    {
        word = word.ToLowerInvariant();
        if (word.Length > 1 && word.All(letter => letter == 'w'))
            return "わはは";
        return Word().IsMatch(word)
            ? string.Concat(Syllable().Matches(word).Select(Speak))
            : string.Concat(word.Select(letter => Letters[letter - 'a']));
    }

    static string Speak(Match syllable)
    {
        var (before, vowel) = (syllable.Groups["before"].Value, syllable.Groups["vowel"].Value);
        if (vowel == "")
            return syllable.Value == "n" ? "ん" : "っ";
        // The spaces in "ゃ ゅ ょ" keep a, u and o at 0, 2 and 4: "kyo" is き and ょ.
        var place = Vowels.IndexOf(vowel[0]);
        return before.Length == 2 && before[1] == 'y' ? Rows[before[..1]][1] + "ゃ ゅ ょ"[place] : Rows[before][place];
    }

    /// <summary>
    /// Every `before` needs its row, or for "ky" that of "k". A doubled consonant gives up only its
    /// first letter: "nikko" is に, っ, こ.
    /// </summary>
    const string Part =
        "(?<before>sh|ch|ts|[kgnhbpmr]y(?=[auo])|[kgsztdnhbpmrlywjfv])?(?<vowel>[aiueo])|n(?![aiueoy])|(?<twice>[kstp])(?=\\k<twice>)";

    [GeneratedRegex($"^({Part})+$")]
    private static partial Regex Word();

    [GeneratedRegex(Part)]
    private static partial Regex Syllable();
}
