using System.Text.RegularExpressions;
using LocalServers;
using LocalServers.Performers;
using LocalServers.Tables;

namespace Tests.Content;

/// What is written for the lives.
public class EveningTests
{
    static readonly string Content = ServerSettings.FindContent();

    [Fact]
    public void Every_live_has_an_evening_of_its_length()
    {
        var repertoire = new Repertoire(Content);
        foreach (var live in new MasterData(Content).Lives)
        {
            var evening = repertoire.Get(live.Id, live.Id, live.PellomaIds);
            Assert.True(
                evening.Length is > 480_000 and < 840_000,
                $"{live.Title} takes {evening.Length / 60000.0:0.0} minutes"
            );
        }
    }

    /// The voices know nothing but kana.
    [Fact]
    public void Every_line_can_be_spoken()
    {
        var readings = new CsvTable(Path.Combine(Content, "tables", "readings.csv")).Rows.ToLookup(row => row["text"]);
        var lines =
            from file in Directory.GetFiles(Path.Combine(Content, "shows"), "*.csv")
            from row in File.ReadLines(file).Skip(2)
            from cell in row.Split(',').Skip(3)
            where cell.Contains(':')
            select cell.Split(':', 2)[1].Trim();
        Assert.DoesNotContain(lines, line =>
            Regex.IsMatch(
                (readings[line].FirstOrDefault()?["reading"] ?? line).Replace("[UserName]", ""),
                @"[\p{IsCJKUnifiedIdeographs}A-Za-z0-9]"
            )
        );
    }
}
