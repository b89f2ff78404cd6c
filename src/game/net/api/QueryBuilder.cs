using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Quorix.Net;

/// <summary>A record as the query of an address: "count=3&amp;ids[0]=5&amp;filter[name]=a", with its brackets escaped. What is null is left out.</summary>
public static class QueryBuilder
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> FieldsOf = [];

    public static string Build(object record)
    {
        var pairs = new OrderedDictionary<string, string>();
        AddFields(pairs, record, "");
        return string.Join(
            '&',
            pairs.Select(pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}")
        );
    }

    static void AddFields(OrderedDictionary<string, string> pairs, object record, string prefix)
    {
        foreach (
            var field in FieldsOf.GetOrAdd(record.GetType(), type =>
                type.GetFields(BindingFlags.Public | BindingFlags.Instance)
            )
        )
        {
            var name = LowerFirst(field.Name);
            Add(pairs, field.GetValue(record), prefix == "" ? name : $"{prefix}[{name}]");
        }
    }

    static void Add(OrderedDictionary<string, string> pairs, object? value, string key)
    {
        switch (value)
        {
            case null:
                return;
            case string text:
                pairs.Add(key, text);
                return;
            case Enum:
                pairs.Add(key, Convert.ToInt32(value).ToString(CultureInfo.InvariantCulture));
                return;
            case IConvertible and not DateTime:
                pairs.Add(key, Convert.ToString(value, CultureInfo.InvariantCulture)!);
                return;
            case Array array:
                for (var i = 0; i < array.Length; i++)
                    Add(pairs, array.GetValue(i), $"{key}[{i}]");
                return;
            default:
                if (value is DateTime or Delegate)
                    throw new FormatException($"{key}: a {value.GetType().Name} has no place in a query");
                AddFields(pairs, value, key);
                return;
        }
    }

    static string LowerFirst(string name) => char.ToLowerInvariant(name[0]) + name[1..];
}
