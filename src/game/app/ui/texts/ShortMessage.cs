using System.Globalization;

namespace Brevant;

/// Cuts what users write to a few characters and lines. An emoji counts as one character, however it is made up.
public static class ShortMessage
{
    public static int Length(string text) => new StringInfo(text).LengthInTextElements;

    public static string Cut(string text, int characters) =>
        Length(text) <= characters ? text : new StringInfo(text).SubstringByTextElements(0, characters);

    public static string BreakLines(string text, int charactersInLine, int lines)
    {
        var characters = new StringInfo(Cut(text.ReplaceLineEndings(" "), charactersInLine * lines));
        return string.Join(
            '\n',
            Enumerable
                .Range(0, (characters.LengthInTextElements + charactersInLine - 1) / charactersInLine)
                .Select(line =>
                    characters.SubstringByTextElements(
                        line * charactersInLine,
                        Math.Min(charactersInLine, characters.LengthInTextElements - line * charactersInLine)
                    )
                )
        );
    }
}
