using System.Globalization;
using System.Text;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What the server accepts as a name or a message.</summary>
static class Texts
{
    /// <summary>Code units per character that a text may have on average, since a character can carry any number of accents and names travel with each answer.</summary>
    const int LongestSign = 12;

    /// <summary>Least and most characters, by the kind of text.</summary>
    static (int Least, int Most) Limits(TextValidationType type) =>
        type switch
        {
            TextValidationType.UserName => (2, 8),
            TextValidationType.UserNickname => (0, 4),
            TextValidationType.UserIntroduction => (0, 100),
            TextValidationType.LetterMessage => (1, 400),
            TextValidationType.LiveComment => (1, 60),
            _ => (0, 1000),
        };

    /// <summary>The text without blanks at its ends and without what can't be seen.</summary>
    public static string Tidy(string? text)
    {
        var tidy = new StringBuilder();
        foreach (var sign in (text ?? "").EnumerateRunes())
            if (
                sign.Value == '\n'
                || !Rune.IsControl(sign)
                    && sign != Rune.ReplacementChar
                    && Rune.GetUnicodeCategory(sign) != UnicodeCategory.Format
            )
                tidy.Append(sign);
        return tidy.ToString().Trim();
    }

    /// <summary>Counts as a person and the game's own fields do: an emoji is one.</summary>
    public static bool IsTooLong(string text, int most) =>
        Engine.TextSigns.Count(text) > most || text.Length > most * LongestSign;

    /// <summary>What is wrong with the text; null when nothing is.</summary>
    public static string? Fault(TextValidationType type, string text)
    {
        var (least, most) = Limits(type);
        if (Engine.TextSigns.Count(text) < least || IsTooLong(text, most))
        {
            var name = type == TextValidationType.UserName ? "名前は" : "";
            return least == 0 ? $"{most}文字までで入れてください" : $"{name}{least}〜{most}文字で入れてください";
        }
        return type is TextValidationType.UserName or TextValidationType.UserNickname && text.Contains('\n')
            ? "一行で入れてください"
            : null;
    }

    public static string Accept(TextValidationType type, string? text)
    {
        var tidy = Tidy(text);
        return Fault(type, tidy) is { } fault ? throw new Refusal(ErrorType.Notification, fault) : tidy;
    }
}
