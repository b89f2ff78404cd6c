using System.Globalization;

namespace Brevant;

/// <summary>Cuts what users write to a few characters and lines. An emoji counts as one character, however it is made up.</summary>
public static class ShortMessage
{
    const int FewCharacters = 3;

    public static int Length(string text) => new StringInfo(text).LengthInTextElements;

    public static string Cut(string text, int characters) =>
        Length(text) <= characters ? text : new StringInfo(text).SubstringByTextElements(0, characters);

    /// <summary>
    /// Breaks lines where a phrase begins, if the rest still fits, and leaves no last line of only a few characters.
    /// What is too long loses its end anyway: its lines may end half full.
    /// </summary>
    public static string BreakLines(string text, int charactersInLine, int lines)
    {
        var characters = new StringInfo(text.ReplaceLineEndings(" "));
        var isTooLong = characters.LengthInTextElements > charactersInLine * lines;
        var (broken, start) = ("", 0);
        for (var left = lines - 1; ; left--)
        {
            var rest = characters.LengthInTextElements - start;
            if (left == 0 || rest <= charactersInLine)
                return broken + Cut(rest > 0 ? characters.SubstringByTextElements(start) : "", charactersInLine);
            var least = isTooLong ? charactersInLine / 2 : Math.Max(rest - left * charactersInLine, 1);
            var most = Math.Max(least, Math.Min(charactersInLine, rest - FewCharacters));
            var length = most;
            while (length > least && !IsPhrase(start + length))
                length--;
            if (!IsPhrase(start + length))
                length = most;
            broken += characters.SubstringByTextElements(start, length) + "\n";
            start += length;
        }

        bool IsPhrase(int place)
        {
            var (before, after) = (Sign(place - 1), Sign(place));
            return "、。！？!? 」".Contains(before) && !"、。！？!?」…".Contains(after)
                || IsHiragana(before) && !IsHiragana(after) && !"、。！？!?」…ー〜".Contains(after);
        }

        char Sign(int place) => characters.SubstringByTextElements(place, 1)[0];
    }

    static bool IsHiragana(char sign) => sign is >= 'ぁ' and <= 'ゟ';
}
