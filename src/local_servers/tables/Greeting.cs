using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>Words from the town that greet players on some days of the year.</summary>
sealed class Greeting(CsvRow row)
{
    public CommonDialog Dialog { get; } = row.Read<CommonDialog>();

    /// <summary>The first day, in a leap year.</summary>
    public DateTime Day { get; } = row.Day("day");
    public int Days { get; } = row.Number("days");
}
