using System.Globalization;

namespace Engine;

/// <summary>Texts as a person counts them: an emoji, or a letter with its accents, is one sign.</summary>
public static class TextSigns
{
    public static int Count(string text) => new StringInfo(text).LengthInTextElements;

    /// <summary>The first signs of a text, at most this many; none is cut in half.</summary>
    public static string First(string text, int count) =>
        text.Length > count && new StringInfo(text) is var signs && signs.LengthInTextElements > count
            ? signs.SubstringByTextElements(0, count)
            : text;
}
