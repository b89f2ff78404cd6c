using System.Text;

namespace LocalServers.Tables;

/// A table that people edit: a line of column names, then a line for each row. A text with a comma or a quote stands in quotes.
/// Columns with a capital are fields of the record; the others are for the rules that complete it.
public sealed class CsvTable
{
    readonly string[] columns;

    internal string File { get; }

    public IReadOnlyList<CsvRow> Rows { get; }

    public CsvTable(string file)
    {
        File = file;
        var lines = Parse(System.IO.File.ReadAllText(file));
        columns = lines[0].Cells;
        Rows =
        [
            .. lines
                .Skip(1)
                .Select(line => new CsvRow(this, line.Number, line.Cells))
                .Where(row => !Slips.IsLeftOut(row.Place)),
        ];
        foreach (var row in Rows)
            row.CheckLength();
        if (!HasOwnNames)
            return;
        Dictionary<string, CsvRow> known = [];
        foreach (var row in Rows)
            if (!known.TryAdd(row[columns[0]], row))
                throw row.Error($"has the {columns[0]} of line {known[row[columns[0]]].Line}: {row[columns[0]]}");
    }

    /// The first column tells each row from all others, unless it says whose the row is.
    bool HasOwnNames =>
        columns[0] is "name" or "Act" || columns[0].EndsWith("Id") && columns[0] is not ("PellomaId" or "LoginBonusId");

    public T[] Read<T>(Action<T, CsvRow>? complete = null)
        where T : new() => Rows.Select(row => row.Read(complete)).ToArray();

    /// A table of one record: a row for each of its fields, with `name` and `value`.
    public T ReadColumn<T>()
        where T : new()
    {
        var record = new T();
        foreach (var row in Rows)
            row.Set(record, row["name"], row["value"]);
        return record;
    }

    public bool Has(string column) => columns.Contains(column);

    internal string[] Columns => columns;

    internal InvalidDataException Error(string what) => new($"{File} {what}");

    static List<(int Number, string[] Cells)> Parse(string text)
    {
        var lines = new List<(int, string[])>();
        int line = 1,
            begin = 1;
        var cells = new List<string>();
        var cell = new StringBuilder();
        var quoted = false;
        text = text.ReplaceLineEndings("\n").TrimEnd('\n') + "\n";
        for (var i = 0; i < text.Length; i++)
        {
            var c = text[i];
            if (c == '\n')
                line++;
            if (quoted && c == '"' && text[i + 1] == '"')
                cell.Append(text[++i]);
            else if (c == '"')
                quoted = !quoted;
            else if (quoted || c is not (',' or '\n'))
                cell.Append(c);
            else
            {
                cells.Add(cell.ToString());
                cell.Clear();
                if (c == ',')
                    continue;
                lines.Add((begin, [.. cells]));
                begin = line;
                cells.Clear();
            }
        }
        if (quoted)
            lines.Add((begin, [.. cells, cell.ToString()]));
        return lines;
    }
}
