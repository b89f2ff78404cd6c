using System.Globalization;
using System.Text;
using Brevant.Net;

namespace LocalServers.Tables;

/// A table that people edit: a line of column names, then a line for each row. A text with a comma or a quote stands in quotes.
/// Columns with a capital are fields of the record; the others are for the rules that complete it.
public sealed class CsvTable
{
    readonly string file;
    readonly string[] columns;

    public IReadOnlyList<CsvRow> Rows { get; }

    public CsvTable(string file)
    {
        this.file = file;
        var lines = Parse(File.ReadAllText(file));
        columns = lines[0];
        Rows = lines.Skip(1).Select(cells => new CsvRow(this, cells)).ToArray();
        if (lines.Find(cells => cells.Length != columns.Length) is { } odd)
            throw Error($"has {odd.Length} cells instead of {columns.Length} in the row of {odd[0]}");
        if (columns[0] == "name")
            foreach (var same in lines.Index().GroupBy(line => line.Item[0]).Where(same => same.Count() > 1))
                throw Error($"has {same.Key} in the lines {string.Join(" and ", same.Select(line => line.Index + 1))}");
    }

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

    internal InvalidDataException Error(string what) => new($"{file} {what}");

    static List<string[]> Parse(string text)
    {
        var lines = new List<string[]>();
        var cells = new List<string>();
        var cell = new StringBuilder();
        var quoted = false;
        text = text.ReplaceLineEndings("\n").TrimEnd('\n') + "\n";
        for (var i = 0; i < text.Length; i++)
        {
            var c = text[i];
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
                lines.Add([.. cells]);
                cells.Clear();
            }
        }
        return lines;
    }
}

public sealed class CsvRow(CsvTable table, string[] cells)
{
    static readonly DateTime Ever = new(2000, 1, 1),
        Never = new(2100, 1, 1);

    public string this[string column]
    {
        get
        {
            var index = Array.IndexOf(table.Columns, column);
            return index < 0 ? throw table.Error($"lacks the column {column}") : cells[index];
        }
    }

    /// The things of a small column, none when it is empty.
    public CommonItem[] Items(string column) => List(column, text => ReadItem(text.Split(' ')));

    public T[] Names<T>(string column)
        where T : struct, Enum => List(column, Enum.Parse<T>);

    T[] List<T>(string column, Converter<string, T> read) =>
        this[column] == "" ? [] : Array.ConvertAll(this[column].Split('|'), read);

    /// Texts and lists that the row doesn't give are empty, and what begins and ends has always been and always will be.
    public T Read<T>(Action<T, CsvRow>? complete = null)
        where T : new()
    {
        var record = new T();
        foreach (var field in typeof(T).GetFields().Where(field => !field.IsStatic))
        {
            if (field.FieldType == typeof(string))
                field.SetValue(record, "");
            else if (field.FieldType.IsArray)
                field.SetValue(record, Array.CreateInstance(field.FieldType.GetElementType()!, 0));
            else if (field.FieldType == typeof(DateTime))
                field.SetValue(record, field.Name == "EndAt" ? Never : Ever);
        }
        for (var i = 0; i < cells.Length; i++)
            if (char.IsUpper(table.Columns[i][0]) && cells[i] != "")
                Set(record, table.Columns[i], cells[i]);
        complete?.Invoke(record, this);
        return record;
    }

    internal void Set(object record, string column, string text)
    {
        var field = record.GetType().GetField(column)
            ?? throw table.Error($"has a {column}, which {record.GetType().Name} doesn't know");
        try
        {
            field.SetValue(record, Convert(text, field.FieldType));
        }
        catch (Exception error) when (error is FormatException or ArgumentException or OverflowException)
        {
            throw table.Error($"has \"{text}\" for {column} in the row of {cells[0]}");
        }
    }

    /// `Gold 100` or `Item 4000001 20`.
    static CommonItem ReadItem(string[] words) =>
        CommonItem.Of(
            Enum.Parse<CommonItemType>(words[0]),
            words.Length > 2 ? int.Parse(words[1]) : 0,
            int.Parse(words[^1])
        );

    /// The values of a list stand between bars.
    static object Convert(string text, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum)
            return Enum.Parse(type, text);
        if (type == typeof(CommonItem))
            return ReadItem(text.Split(' '));
        if (!type.IsArray)
            return System.Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        var parts = text.Split('|');
        var list = Array.CreateInstance(type.GetElementType()!, parts.Length);
        for (var i = 0; i < parts.Length; i++)
            list.SetValue(Convert(parts[i], type.GetElementType()!), i);
        return list;
    }
}
