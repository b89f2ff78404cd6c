using System.Globalization;

namespace LocalServers.Game;

/// <summary>Reads the request record of a GET out of its query, where `filter[name]` is a field of a field and `ids[0]` the first of a list.</summary>
static class QueryRecord
{
    public static object Read(Type type, IEnumerable<KeyValuePair<string, string>> query)
    {
        var record = Activator.CreateInstance(type)!;
        foreach (var (key, text) in query)
            Set(record, key.Replace("]", "").Split('['), text);
        return record;
    }

    static void Set(object record, ReadOnlySpan<string> path, string text)
    {
        var name = path[0];
        if (name == "" || record.GetType().GetField(char.ToUpperInvariant(name[0]) + name[1..]) is not { } field)
            return;
        field.SetValue(record, Value(field.FieldType, field.GetValue(record), path[1..], text));
    }

    static object Value(Type type, object? present, ReadOnlySpan<string> path, string text)
    {
        if (path.IsEmpty)
            return Parse(text, Nullable.GetUnderlyingType(type) ?? type);
        if (type.IsArray)
            return Append(type.GetElementType()!, (Array?)present, path, text);
        present ??= Activator.CreateInstance(type)!;
        Set(present, path, text);
        return present;
    }

    /// <summary>Sets a field of one entry of a list. Entries come in order, so an index is at most one beyond the last.</summary>
    static Array Append(Type type, Array? list, ReadOnlySpan<string> path, string text)
    {
        int index = int.Parse(path[0], CultureInfo.InvariantCulture),
            length = list?.Length ?? 0;
        if (index < 0 || index > length)
            throw new FormatException($"entry {index} of a list of {length}");
        var longer = Array.CreateInstance(type, Math.Max(length, index + 1));
        list?.CopyTo(longer, 0);
        longer.SetValue(Value(type, longer.GetValue(index), path[1..], text), index);
        return longer;
    }

    static object Parse(string text, Type type) =>
        type.IsEnum
            ? Enum.ToObject(type, int.Parse(text, CultureInfo.InvariantCulture))
            : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
}
