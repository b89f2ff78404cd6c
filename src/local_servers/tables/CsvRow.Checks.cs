namespace LocalServers.Tables;

/// <summary>What checks say of a row: where it stands, what is wrong, and why.</summary>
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

    internal void CheckLength()
    {
        if (cells.Length != table.Columns.Length)
            throw Error(
                $"has {cells.Length} cells instead of {table.Columns.Length}: texts with commas stand in quotes, and quotes come in pairs"
            );
    }
}
