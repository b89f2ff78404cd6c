/*
 * Gathers the robot parts that the tables and the newcomer's spares give away, and fails if one
 * that may be owned only once turns up twice.
 */
using System.Text.RegularExpressions;
using LocalServers;
using LocalServers.Game;
using LocalServers.Tables;

namespace Tests.Content;

public class RewardTests
{
    /// <summary>A second copy would wait among the presents for ever.</summary>
    [Fact]
    public void What_can_be_had_once_is_given_once()
    {
        var once = RobotParts
            .Kinds.Where(kind => kind.MaxPossessionNum == 1)
            .Select(kind => $"{kind.EquipmentType}")
            .ToHashSet();
        // Guards against an empty or misread set, with which nothing could ever be found twice.
        Assert.Contains("Pattern", once);
        // Reads "Type id amount" anywhere in the tables: "Pattern 12 1" becomes "Pattern 12". The
        // amount is dropped, so different amounts still count as the same part.
        var given =
            from table in Directory.GetFiles(Path.Combine(ServerSettings.FindContent(), "tables"), "*.csv")
            from part in Regex.Matches(File.ReadAllText(table), @"\b([A-Z][a-z]+) (\d+) \d+\b")
            where once.Contains(part.Groups[1].Value)
            select $"{part.Groups[1]} {part.Groups[2]}";
        var twice = given
            .Concat(
                Newcomer.Spare.Where(part => once.Contains($"{part.Type}")).Select(part => $"{part.Type} {part.Id}")
            )
            .GroupBy(part => part)
            .Where(same => same.Count() > 1);
        Assert.Empty(twice.Select(same => same.Key));
    }
}
