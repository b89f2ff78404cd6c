using System.Text;
using System.Text.Json;

namespace Quorix.Vantu;

/// <summary>An object's fields by their names. What the text doesn't name stays empty.</summary>
public static class Json
{
    static readonly JsonSerializerOptions s_Options = new() { IncludeFields = true };

    public static string ToJson<T>(T value) => JsonSerializer.Serialize(value, s_Options);

    public static T FromJson<T>(string json)
        where T : new() => JsonSerializer.Deserialize<T>(json, s_Options) ?? new T();

    public static T FromJson<T>(ArraySegment<byte> json)
        where T : new() => FromJson<T>(Encoding.UTF8.GetString(json));
}
