using System.Text;
using System.Text.RegularExpressions;

namespace LocalServers.Assets;

/// <summary>The paths that a template or data file mentions: whatever stands in quotes and looks like one. Which of them lie in other bundles is known when all are packed.</summary>
static partial class References
{
    /// <summary>Raise it when something else counts as a path: what was found before is kept with each bundle, and all are packed anew.</summary>
    public const int Version = 2;

    /// <summary>Asset lists of a live's games. Their entries are loaded with such a live, not with the list, so they are no references.</summary>
    const string Lists = "Live/Common/AssetData";

    static readonly string[] Texts = [".xml", ".json", ".atlas"];

    /// <summary>Files of other kinds refer to nothing.</summary>
    public static bool MayBeIn(string path) => Texts.Contains(Path.GetExtension(path));

    public static IEnumerable<string> In(string path, byte[] content)
    {
        if (!MayBeIn(path) || path.StartsWith(Lists, StringComparison.Ordinal))
            yield break;
        foreach (Match quoted in Quoted().Matches(Encoding.UTF8.GetString(content)))
        foreach (var part in quoted.Groups[1].Value.Split(';', StringSplitOptions.TrimEntries))
            if (part.Contains('/') && !part.Contains(' '))
                yield return part;
    }

    [GeneratedRegex("\"([^\"\n]*)\"")]
    private static partial Regex Quoted();
}
