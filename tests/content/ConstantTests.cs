/*
 * Compares the constants that the game's source asks for with those in the master data. The code
 * is searched as text: a key stands in the call itself or is looked up through the name of a
 * string constant.
 */
using System.Text.RegularExpressions;
using LocalServers;
using LocalServers.Tables;

namespace Tests.Content;

public partial class ConstantTests
{
    /// <summary>
    /// Either group is filled, never both: key for a literal in quotes, name for a constant, which
    /// may have its class in front.
    /// </summary>
    [GeneratedRegex("""GetTmpDataFromKey\(\s*(?:"(?<key>\w+)"|(?<name>[\w.]+))\s*\)""")]
    private static partial Regex Read();

    /// <summary>A missing constant reads as -100 and stops whole features without an error.</summary>
    [Fact]
    public void What_the_code_reads_from_the_constants_is_there()
    {
        var content = ServerSettings.FindContent();
        // All files are joined to one text because a constant may be declared in another file than
        // the call.
        var code = string.Join(
            '\n',
            Directory
                .GetFiles(Path.Combine(content, "..", "src", "game"), "*.cs", SearchOption.AllDirectories)
                .Select(File.ReadAllText)
        );
        var known = new MasterData(content).Constants.Select(constant => constant.Value.Split(':')[0]).ToHashSet();
        var read = Read()
            .Matches(code)
            .Select(call =>
                call.Groups["key"] is { Success: true } key ? key.Value : NamedIn(code, call.Groups["name"].Value)
            )
            .OfType<string>()
            .ToHashSet();
        // If the expression no longer matched anything, the comparison below would pass with an
        // empty set.
        Assert.True(read.Count > 2);
        Assert.Empty(read.Except(known));
    }

    /// <summary>Null for names that are put together at run time.</summary>
    static string? NamedIn(string code, string name) =>
        Regex.Match(code, $"""const string {name.Split('.')[^1]} =\s*"(\w+)";""") is { Success: true } constant
            ? constant.Groups[1].Value
            : null;
}
