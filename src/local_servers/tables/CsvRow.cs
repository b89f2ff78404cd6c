using System.Globalization;
using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>A row of a table. What it can't give is an error that names the file, the line and the way out.</summary>
public sealed partial class CsvRow(CsvTable table, int line, string[] cells)
{
    static readonly DateTime Ever = new(2000, 1, 1),
        Never = new(2100, 1, 1);

    /// <summary>Counted from 1, as editors do.</summary>
    public int Line => line;

    internal string Place => $"{table.Source}, line {line}";

    public string this[string column]
    {
        get
        {
            var index = Array.IndexOf(table.Columns, column);
            return index < 0 ? throw table.Error($"lacks the column {column}") : cells[index];
        }
    }

    /// <summary>How much or how many, or the number of something: never below 0.</summary>
    public int Number(string column) =>
        Read<int>(column) is >= 0 and var number ? number : throw ErrorIn(column, "where a number from 0 belongs");

    public float Fraction(string column) => Read<float>(column);

    /// <summary>Null when the cell is empty.</summary>
    public int? NumberIfAny(string column) => this[column] == "" ? null : Number(column);

    public T Name<T>(string column)
        where T : struct, Enum => Read<T>(column);

    public T? NameIfAny<T>(string column)
        where T : struct, Enum => this[column] == "" ? null : Name<T>(column);

    /// <summary>What stands between bars, none when the cell is empty.</summary>
    public T[] Names<T>(string column)
        where T : struct, Enum => this[column] == "" ? [] : Read<T[]>(column);

    /// <summary>A thing that the row can't do without.</summary>
    public CommonItem Thing(string column) => Read<CommonItem>(column);

    public CommonItem[] Items(string column) => this[column] == "" ? [] : Read<CommonItem[]>(column);

    public int[] Numbers(string column) => this[column] == "" ? [] : Read<int[]>(column);

    /// <summary>A day of each year, such as 12-24, in a leap year.</summary>
    public DateTime Day(string column) =>
        DateTime.TryParseExact(
            $"2000-{this[column]}",
            "yyyy-M-d",
            CultureInfo.InvariantCulture,
            DateTimeStyles.None,
            out var day
        )
            ? day
            : throw ErrorIn(column, "where a day such as 12-24 belongs");

    /// <summary>The second in which this row of a film or cut-scene follows the one before.</summary>
    internal float After(CsvRow last) =>
        Fraction("at") is var at && at > last.Fraction("at")
            ? at
            : throw ErrorIn("at", $"where more than {last["at"]} belongs");

    /// <summary>"18-5" is from six in the evening until before six in the morning.</summary>
    public int[] Round(string column, int length)
    {
        var ends = this[column].Split('-');
        if (
            ends.Length != 2
            || !int.TryParse(ends[0], out var first)
            || !int.TryParse(ends[1], out var last)
            || Math.Max(first, last) > length
        )
            throw ErrorIn(column, "where a span such as 5-11 belongs");
        var count = (last - first + length) % length + 1;
        return [.. Enumerable.Range(first, count).Select(one => one % length)];
    }

    T Read<T>(string column) => (T)Convert(column, this[column], typeof(T));

    /// <summary>Reads the row as a record. Missing texts and lists are empty, a missing `EndAt` is never, and all other missing times are long ago. Numbers and names that the record has from this table can't be missing.</summary>
    public T Read<T>(Action<T, CsvRow>? complete = null)
        where T : new()
    {
        table.CheckColumns(typeof(T));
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
            if (char.IsUpper(table.Columns[i].FirstOrDefault()))
                Set(record, table.Columns[i], cells[i]);
        try
        {
            complete?.Invoke(record, this);
        }
        // A missing column isn't caught here: it is an error of the whole table, not of this row.
        catch (Exception error) when (error is not (SlipException or InvalidDataException))
        {
            throw Error($"can't be used: {error.Message}");
        }
        return record;
    }

    internal void Set(object record, string column, string text)
    {
        var field = record.GetType().GetField(column)
            ?? throw table.Error($"has a {column}, which {record.GetType().Name} doesn't know");
        if (text == "" && !IsNeeded(field.FieldType))
            return;
        field.SetValue(record, Convert(column, text, field.FieldType));
    }

    /// <summary>True for what would be 0 without a word of the table: a robot with a speed of 0 stands still for ever.</summary>
    static bool IsNeeded(Type type) =>
        type.IsValueType && type != typeof(DateTime) && Nullable.GetUnderlyingType(type) is null;

    object Convert(string column, string text, Type type)
    {
        try
        {
            return Convert(text, type) switch
            {
                CommonItem thing when table.MistakeIn(thing) is { } mistake => throw ErrorIn(
                    column,
                    $"which {mistake}",
                    text
                ),
                CommonItem[] things => Array.FindAll(things, thing => IsRight(column, thing)),
                var value => value,
            };
        }
        catch (Exception error)
            when (error is not SlipException && error is FormatException or ArgumentException or OverflowException)
        {
            throw ErrorIn(column, $"where {Expected(type)} belongs", text);
        }
    }

    /// <summary>False for a thing that nobody can get, which is reported and left out. The row's other things are still given.</summary>
    bool IsRight(string column, CommonItem thing)
    {
        if (table.MistakeIn(thing) is not { } mistake)
            return true;
        LeaveOut(column, $"{thing.Type} {thing.Id} {mistake}");
        return false;
    }

    static string Expected(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return type.IsArray ? $"{Expected(type.GetElementType()!)}, or several between bars,"
            : type.IsEnum ? $"one of {string.Join(' ', Enum.GetNames(type))}"
            : type == typeof(CommonItem) ? "a thing such as \"Gold 100\" or \"Item 4000001 20\""
            : type == typeof(DateTime) ? "a time such as 2026-12-24 18:00"
            : type == typeof(bool) ? "true or false"
            : "a number";
    }

    /// <summary>`Gold 100` or `Item 4000001 20`.</summary>
    static CommonItem ReadItem(string[] words)
    {
        var type = Enum.Parse<CommonItemType>(words[0]);
        var hasId = type is not (CommonItemType.Gold or CommonItemType.KizunaPoint);
        var amount = int.Parse(words[^1]);
        // Only a price in gold may be nothing.
        return words.Length == (hasId ? 3 : 2) && amount >= (hasId ? 1 : 0)
            ? CommonItem.Of(type, hasId ? int.Parse(words[1]) : 0, amount)
            : throw new FormatException();
    }

    /// <summary>The values of a list stand between bars.</summary>
    static object Convert(string text, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum)
            return Enum.Parse(type, text) is var name && Enum.IsDefined(type, name)
                ? name
                : throw new FormatException();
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
