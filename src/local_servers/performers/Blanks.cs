using System.Text.RegularExpressions;

namespace LocalServers.Performers;

/// <summary>Lines with blanks for what is known only when they are said: "{name}、ありがとう！".</summary>
static partial class Blanks
{
    /// <summary>Fills the blanks once. A blank within what is put in stays as it is, since viewers may have written it; so does one for which `find` knows nothing.</summary>
    public static string Fill(string line, Func<string, string?> find) =>
        Blank().Replace(line, blank => find(blank.Groups[1].Value) ?? blank.Value);

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Blank();
}
