using System.Reflection;
using System.Text;
using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>
/// A table that people edit: a line of column names, then a line for each row. A text with a comma or a quote stands in quotes.
/// Columns with a capital are fields of the record; the others are for the rules that complete it.
/// </summary>
public sealed class CsvTable
{
    /// <summary>Tables of which no row can be left out, since players' data refers to them or rules need every row.</summary>
    static readonly HashSet<string> s_Whole =
    [
        "constants",
        "enemies",
        "episodes",
        "facilities",
        "gifts",
        "items",
        "login_bonus",
        "map_setting",
        "medals",
        "parameters",
        "performers",
        "prefectures",
        "robot_arms",
        "robot_bodies",
        "robot_legs",
    ];

    /// <summary>Tables in which there may be nothing at all. Any other without a row has lost what it had.</summary>
    static readonly string[] s_Optional = ["campaigns", "important_news", "messages", "presents"];

    /// <summary>Stands for what is no UTF-8.</summary>
    internal const char Unreadable = '\uFFFD';

    readonly string[] columns;

    /// <summary>What is wrong with a thing that a cell names; null for nothing.</summary>
    internal Func<CommonItem, string?> MistakeIn { get; init; } = static _ => null;

    internal bool IsWhole => s_Whole.Contains(Name);

    string Name => Path.GetFileNameWithoutExtension(Source);

    internal string Source { get; }

    public IReadOnlyList<CsvRow> Rows { get; }

    public CsvTable(string file)
    {
        Source = file;
        var lines = File.ReadAllLines(file);
        if (Array.Exists(lines, line => line.Contains(Unreadable)))
            throw Error("isn't written in UTF-8, as which all tables are saved");
        columns = Cells(lines.FirstOrDefault(""));
        if (columns.Length == 1)
            throw Error("lacks a first line of column names: commas part them, no tabs or semicolons");
        // A spreadsheet leaves a row of commas where one was emptied.
        (int Index, string Item)[] filled = [.. lines.Index().Skip(1).Where(line => line.Item.Trim(',') != "")];
        if (filled.Length == 0 && !s_Optional.Contains(Name))
            throw Error("has no row but that of the columns");
        Rows =
        [
            .. from line in filled
            let row = new CsvRow(this, line.Index + 1, Cells(line.Item))
            where !Slips.IsLeftOut(row.Place)
            select row,
        ];
        foreach (var row in Rows)
            row.CheckLength();
        if (HasOwnNames)
            foreach (var same in Rows.GroupBy(row => row[columns[0]]))
                if (same.ElementAtOrDefault(1) is { } second)
                    throw second.Error($"has the {columns[0]} of line {same.First().Line}: {same.Key}");
    }

    /// <summary>The first column tells each row from all others, unless it says whose the row is.</summary>
    bool HasOwnNames =>
        columns[0] is "name" or "Name" or "Act" or "deed" or "area" or "AreaType" or "EyeType" or "UserParameterType"
        || columns[0].EndsWith("Id") && columns[0] is not ("PellomaId" or "LoginBonusId");

    public T[] Read<T>(Action<T, CsvRow>? complete = null)
        where T : new() => Rows.Select(row => row.Read(complete)).ToArray();

    /// <summary>A record whose fields have a row each, with `name` and `value`. Only those of `unread` may have none.</summary>
    public T ReadColumn<T>(params string[] unread)
        where T : new()
    {
        var record = new T();
        foreach (var field in typeof(T).GetFields().Where(field => !unread.Contains(field.Name)))
        {
            var row = Rows.FirstOrDefault(row => row["name"] == field.Name)
                ?? throw Error($"lacks the row {field.Name}");
            row.Set(record, field.Name, row["value"]);
        }
        return record;
    }

    /// <summary>Rules know these rows by their numbers or names, so that none may be gone.</summary>
    internal CsvTable With(params IEnumerable<string> ids)
    {
        foreach (var id in ids)
            if (!Rows.Any(row => row[columns[0]] == id))
                throw Error($"lacks the {columns[0]} {id}, without which nobody can play");
        return this;
    }

    internal CsvTable With(params IEnumerable<int> ids) => With(ids.Select(id => $"{id}"));

    /// <summary>There is a row for each that is drawn, and no other.</summary>
    internal CsvTable OfLength(int drawn) =>
        Rows.Count == drawn
            ? this
            : throw Error($"has {Rows.Count} rows, where {drawn} belong: one for each that is drawn");

    internal void CheckColumns(Type record)
    {
        foreach (var mark in record.GetCustomAttributes<InTableAttribute>().Where(mark => mark.Table == Name))
            if (Array.Find(mark.Columns, column => !Has(column)) is { } lost)
                throw Error($"lacks the column {lost}");
    }

    public bool Has(string column) => columns.Contains(column);

    internal string[] Columns => columns;

    internal InvalidDataException Error(string what) => new($"{Source} {what}");

    static string[] Cells(string line)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        var quoted = false;
        for (var i = 0; i < line.Length; i++)
            if (quoted && line[i] == '"' && i + 1 < line.Length && line[i + 1] == '"')
                cell.Append(line[++i]);
            else if (line[i] == '"')
                quoted = !quoted;
            else if (quoted || line[i] != ',')
                cell.Append(line[i]);
            else
            {
                cells.Add(cell.ToString().Trim());
                cell.Clear();
            }
        return [.. cells, cell.ToString().Trim()];
    }
}
