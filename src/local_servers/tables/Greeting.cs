using Brevant.Net;

namespace LocalServers.Tables;

/// Words from the town that greet players on some days of the year.
sealed class Greeting(CsvRow row)
{
    public CommonDialog Dialog { get; } = row.Read<CommonDialog>();

    /// The first day, in a leap year.
    public DateTime Day { get; } = row.Day("day");
    public int Days { get; } = row.Number("days");
}
