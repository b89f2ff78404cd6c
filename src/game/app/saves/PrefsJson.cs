using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;

namespace Brevant;

/// <summary>Records as JSON objects of their fields, private ones too, in their order and under their names.</summary>
static partial class PrefsJson
{
    static readonly JsonSerializerOptions s_Options = new()
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { UseFields } },
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write(PrefsData data) => JsonSerializer.Serialize(data, data.GetType(), s_Options);

    /// <summary>A field that can't be read, since it had another type once, is left out, and all others stay.</summary>
    public static T Read<T>(string text)
    {
        var record = JsonNode.Parse(text)!;
        while (true)
            try
            {
                return record.Deserialize<T>(s_Options)!;
            }
            catch (JsonException error) when (Remove(record, error.Path ?? "")) { }
    }

    /// <summary>Removes what stands at a path such as `$.m_Places[2].Label`, or the innermost part of the path that there is. False without any.</summary>
    static bool Remove(JsonNode? node, string path)
    {
        Action? remove = null;
        foreach (var step in Step().Matches(path).Select(step => step.Value))
            if (node is JsonObject fields && fields.ContainsKey(step))
            {
                remove = () => fields.Remove(step);
                node = fields[step];
            }
            else if (node is JsonArray list && int.TryParse(step, out var place) && place < list.Count)
            {
                remove = () => list.RemoveAt(place);
                node = list[place];
            }
            else
                break;
        remove?.Invoke();
        return remove is not null;
    }

    [GeneratedRegex(@"\w+")]
    private static partial Regex Step();

    static void UseFields(JsonTypeInfo info)
    {
        if (info.Kind != JsonTypeInfoKind.Object)
            return;
        info.Properties.Clear();
        foreach (var field in info.Type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (field.IsDefined(typeof(NonSerializedAttribute)) || field.Name[0] == '<')
                continue;
            var property = info.CreateJsonPropertyInfo(field.FieldType, field.Name);
            property.Get = field.GetValue;
            property.Set = field.SetValue;
            info.Properties.Add(property);
        }
    }
}
