using System.Text.RegularExpressions;

namespace LocalServers.Performers;

/// <summary>Lines with blanks for what is known only when they are said: "{name}、ありがとう！".</summary>
static partial class Blanks
{
    /// <summary>What is put in isn't read again: viewers have written it. A blank for which there is nothing stays.</summary>
    public static string Fill(string line, Func<string, string?> find) =>
        Blank().Replace(line, blank => find(blank.Groups[1].Value) ?? blank.Value);

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Blank();
}
