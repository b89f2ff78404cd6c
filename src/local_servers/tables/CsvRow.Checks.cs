using System.Text.RegularExpressions;

namespace LocalServers.Tables;

/// <summary>What checks say of a row, and those that several tables share.</summary>
public sealed partial class CsvRow
{
    /// <summary>For a row that can't be used. Where each row is needed, the start ends with it.</summary>
    internal SlipException Error(string what) => new(Place, what, table.IsWhole);

    /// <summary>Says which cell is wrong, with what stands there, or the one `word` of it that doesn't belong.</summary>
    internal SlipException ErrorIn(string column, string why, string? word = null) =>
        Error($"has \"{word ?? this[column]}\" for {column}, {why}");

    /// <summary>For a cell that misleads players, in a row that is kept.</summary>
    internal void Tell(string column, string what) => Slips.Tell($"{Place}, {column}", what);

    /// <summary>For a cell without which the row is kept.</summary>
    internal void LeaveOut(string column, string what) => Slips.LeaveOut($"{Place}, {column}", what);

    /// <summary>Checks that these cells have colours, as web pages write them but without the sign before them.</summary>
    internal void CheckColours(params string[] columns)
    {
        foreach (var column in columns)
            if (this[column].Length != 6 || !this[column].All(char.IsAsciiHexDigit))
                throw ErrorIn(column, "where a colour such as F58A2C belongs");
    }

    /// <summary>Checks that words by which players go name what alone counts. Where there are none nobody is misled.</summary>
    internal void CheckNames(string meant, params string[] columns)
    {
        foreach (var column in columns)
            if (this[column] != "" && !this[column].Contains(meant))
                Tell(column, $"doesn't name {meant}, which alone counts.");
    }

    /// <summary>Checks that words which promise a number name the one that counts. It comes first among them; times are no matter.</summary>
    internal void CheckCount(int count, string column)
    {
        var promised = Count().Match(this[column]).Value;
        if (promised != "" && promised != $"{count}")
            Tell(column, $"promises {promised}, but {count} counts.");
    }

    [GeneratedRegex("[0-9]+(?![0-9秒分時])")]
    private static partial Regex Count();

    internal void CheckLength()
    {
        if (cells.Zip(table.Columns).Any(cell => cell.First != "" && cell.Second == ""))
            throw table.Error($"has something in line {line} in a column without a name");
        if (cells.Length != table.Columns.Length)
            throw Error(
                $"has {cells.Length} cells instead of {table.Columns.Length}: texts with commas stand in quotes, and quotes come in pairs"
            );
    }
}
