using System.Text;
using System.Text.RegularExpressions;

namespace LocalServers.Tables;

/// <summary>How words sound, for voices that read kana only. What is written for them has its reading in a table; whatever else comes, from a player say, is put together from the words of these lines.</summary>
public sealed partial class Readings
{
    /// <summary>One kanji is spoken with at most so many kana.</summary>
    const int LongestKanji = 4;

    /// <summary>A line that has nothing but one word says how that is read, whatever others do.</summary>
    const int VotesOfOneWord = 100;

    /// <summary>How digits are called, and what stands behind them from the second on.</summary>
    static readonly string[] Digits = ["", "いち", "に", "さん", "よん", "ご", "ろく", "なな", "はち", "きゅー"],
        Places = ["", "じゅー", "ひゃく", "せん"];
    static readonly (string Digit, string Called)[] Melted =
    [
        ("さんひ", "さんび"),
        ("ろくひ", "ろっぴ"),
        ("はちひ", "はっぴ"),
        ("さんせ", "さんぜ"),
        ("はちせ", "はっせ"),
    ];

    readonly Dictionary<string, string> lines;
    readonly Lazy<Dictionary<string, string>> words;

    /// <summary>`others` are words that may be in no line, such as names. What the lines say of them counts more.</summary>
    public Readings(
        IEnumerable<(string Text, string Reading)> lines,
        IEnumerable<(string Word, string Reading)>? others = null
    )
    {
        this.lines = lines.DistinctBy(line => line.Text).ToDictionary(line => line.Text, line => line.Reading);
        words = new(() => Learn(others ?? []));
    }

    public static Readings From(CsvTable table) => new(table.Rows.Select(row => (row["text"], row["reading"])));

    /// <summary>The reading of any text, even with a player's name that no table has.</summary>
    public string Read(string text)
    {
        text = text.Replace("\n", "");
        return Player().Replace(lines.TryGetValue(text, out var reading) ? reading : Compose(text), "あなた");
    }

    [GeneratedRegex(@"\[UserName\](さん|さま|どの|し(?=[。、！？」]))?")]
    private static partial Regex Player();

    string Compose(string text)
    {
        var reading = new StringBuilder();
        for (var i = 0; i < text.Length; )
            if (IsKanji(text[i]))
                i += ReadWord(text, i, reading);
            else if (char.IsAsciiDigit(text[i]))
            {
                var digits = string.Concat(text[i..].TakeWhile(char.IsAsciiDigit));
                reading.Append(Number(digits));
                i += digits.Length;
            }
            else if (char.IsAsciiLetter(text[i]))
            {
                var word = string.Concat(text[i..].TakeWhile(char.IsAsciiLetter));
                reading.Append(Romaji.Read(word));
                i += word.Length;
            }
            else
            {
                reading.Append(
                    !IsParticle(text, i) ? text[i]
                    : text[i] == 'は' ? 'わ'
                    : 'え'
                );
                i++;
            }
        return reading.ToString();
    }

    /// <summary>The longest word that is known there. Answers with its length; what nobody has read before stays as it is.</summary>
    int ReadWord(string text, int at, StringBuilder reading)
    {
        var end = at;
        while (end < text.Length && IsKanji(text[end]))
            end++;
        for (var until = Math.Min(end + 1, text.Length); until > at; until--)
            if (words.Value.TryGetValue(text[at..until], out var word))
            {
                reading.Append(word);
                return Math.Min(until, end) - at;
            }
        reading.Append(text[at]);
        return 1;
    }

    /// <summary>True for は and へ as particles: they follow a letter, and don't stand between two hiragana.</summary>
    static bool IsParticle(string text, int at) =>
        text[at] is 'は' or 'へ'
        && at > 0
        && char.IsLetter(text[at - 1])
        && !(IsHiragana(text[at - 1]) && at + 1 < text.Length && IsHiragana(text[at + 1]));

    static string Number(string digits)
    {
        if (digits.Length > Places.Length)
            return digits;
        if (digits.All(digit => digit == '0'))
            return "ぜろ";
        var number = new StringBuilder();
        for (var i = 0; i < digits.Length; i++)
        {
            var (digit, place) = (digits[i] - '0', digits.Length - 1 - i);
            if (digit > 0)
                number.Append(digit == 1 && place > 0 ? "" : Digits[digit]).Append(Places[place]);
        }
        return Melted.Aggregate(number.ToString(), (called, melted) => called.Replace(melted.Digit, melted.Called));
    }

    /// <summary>Kana stand in both a line and its reading, so what lies between them are the words. The next kana tells 来る from 来ない. Most voices win.</summary>
    Dictionary<string, string> Learn(IEnumerable<(string Word, string Reading)> others)
    {
        List<(string Word, string Reading, int Votes)> heard = [.. others.Select(word => (word.Word, word.Reading, 0))];
        foreach (var (text, reading) in lines)
        {
            if (!text.Any(IsKanji))
                continue;
            var signs = Kana(text);
            var found = new List<(int From, int Until)>();
            var pattern = new StringBuilder("^");
            for (var i = 0; i < signs.Length; i++)
            {
                var from = i;
                while (i < signs.Length && IsKanji(signs[i]))
                    i++;
                if (i > from)
                {
                    found.Add((from, i));
                    pattern.Append($"([ぁ-ゟー]{{1,{(i - from) * LongestKanji}}}?)");
                }
                if (i < signs.Length)
                    pattern.Append(
                        signs[i] switch
                        {
                            'は' => "[はわ]",
                            'へ' => "[へえ]",
                            'を' => "[をお]",
                            >= 'ぁ' and <= 'お' => $"[{signs[i]}ー]",
                            >= 'ぁ' and <= 'ゟ' or 'ー' => $"{signs[i]}",
                            _ => "[ぁ-ゟー]+?",
                        }
                    );
            }
            var match = Regex.Match(Kana(reading), pattern.Append('$').ToString());
            for (var i = 0; match.Success && i < found.Count; i++)
            {
                var (from, until) = found[i];
                var votes = found.Count == 1 && signs.Length - until + from <= 1 ? VotesOfOneWord : 1;
                heard.Add((signs[from..until], match.Groups[i + 1].Value, votes));
                if (until < signs.Length && IsHiragana(signs[until]))
                    heard.Add((signs[from..(until + 1)], match.Groups[i + 1].Value, votes));
            }
        }
        return heard
            .GroupBy(one => one.Word)
            .ToDictionary(
                one => one.Key,
                one => one.GroupBy(word => word.Reading, word => word.Votes).MaxBy(votes => votes.Sum())!.Key
            );
    }

    /// <summary>The text without signs, and with katakana as hiragana.</summary>
    static string Kana(string text) =>
        string.Concat(
            text.Replace("[UserName]", "")
                .Where(sign => char.IsLetterOrDigit(sign) || sign == '々')
                .Select(sign => sign is >= 'ァ' and <= 'ヶ' ? (char)(sign - 0x60) : sign)
        );

    static bool IsKanji(char sign) => sign is >= '一' and <= '鿿' or '々';

    static bool IsHiragana(char sign) => sign is >= 'ぁ' and <= 'ゟ';
}
