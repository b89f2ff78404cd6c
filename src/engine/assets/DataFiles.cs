/*
 * Turns JSON into objects by recursion over the target's types. Start registers Read; Record
 * creates an object and has Fill write each property to the member of that name, and Value picks
 * the conversion by the JSON's kind, going back into Record or List for nested values. A data
 * asset is finished after its last field, so nested ones are finished before the one that holds
 * them.
 */
using System.Collections;
using System.Text.Json;

namespace Engine;

/// <summary>Reads a JSON file into a data asset: its names are those of fields and properties, its texts are written as in templates.</summary>
internal static class DataFiles
{
    const string TypeName = "$type";

    static readonly JsonDocumentOptions Lenient = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    public static void Start() => Importers.AddFamily(".json", Read);

    /// <summary>
    /// Null can't come back here: T is a data asset, which rules out the branch that returns it.
    /// </summary>
    public static T Read<T>(string path, ReadOnlyMemory<byte> bytes)
        where T : DataAsset => (T)Read(path, bytes, typeof(T))!;

    /// <summary>Null when neither the caller nor the file itself names a class: then the file is no data asset.</summary>
    static DataAsset? Read(string path, ReadOnlyMemory<byte> bytes, Type asked)
    {
        try
        {
            using var document = JsonDocument.Parse(bytes, Lenient);
            var root = document.RootElement;
            // A caller may ask for a broader type, such as Asset; then only a "$type" marks the
            // file as a data asset, and the class is sought among those derived from DataAsset.
            if (
                !asked.IsAssignableTo(typeof(DataAsset))
                && !(root.ValueKind == JsonValueKind.Object && root.TryGetProperty(TypeName, out _))
            )
                return null;
            return (DataAsset)Record(asked.IsAssignableTo(typeof(DataAsset)) ? asked : typeof(DataAsset), root);
        }
        catch (Exception error)
            when (error is JsonException or FormatException or ArgumentException or InvalidOperationException)
        {
            throw new InvalidDataException($"{path}.json: {error.Message}", error);
        }
    }

    static object Record(Type type, JsonElement json)
    {
        if (json.ValueKind != JsonValueKind.Object)
            throw new FormatException($"{json.GetRawText()} isn't a {type.Name}");
        var record = Records.Create(
            json.TryGetProperty(TypeName, out var name) ? Derived(type, name.GetString()!) : type
        );
        // A property that occurs twice is written twice, so the last one wins.
        foreach (var property in json.EnumerateObject())
            if (property.Name != TypeName)
                Fill(record, property);
        (record as DataAsset)?.FinishLoading();
        return record;
    }

    static void Fill(object record, JsonProperty property)
    {
        var member = Member.Find(record.GetType(), property.Name);
        try
        {
            member.Write(record, Value(member.Type, property.Value));
        }
        catch (FormatException error)
        {
            // Each level puts its name in front, so a bad `damage` inside `weapon` reads "weapon:
            // damage: ...", and Read adds the file before it.
            throw new FormatException($"{property.Name}: {error.Message}", error);
        }
    }

    /// <summary>
    /// An array for a type without items is joined into one text: [1, 2, 3] is parsed as "1 2 3".
    /// An object for a nullable type is read as the type beneath it.
    /// </summary>
    static object? Value(Type type, JsonElement json) =>
        json.ValueKind switch
        {
            JsonValueKind.Null => null,
            JsonValueKind.Object => Record(Nullable.GetUnderlyingType(type) ?? type, json),
            JsonValueKind.Array when Carried.ItemOf(type) is { } item => List(type, item, json),
            JsonValueKind.Array => Written(type, string.Join(' ', json.EnumerateArray())),
            _ => Written(type, json.ToString()),
        };

    static object? Written(Type type, string text) =>
        WrittenValue.Parse(type, text, static (asked, path) => BuiltIn.Load(path, asked));

    static IList List(Type type, Type item, JsonElement json)
    {
        // An array can't grow, so it is made at full length and filled by index; other lists start
        // empty and grow.
        var list = type.IsArray ? Array.CreateInstance(item, json.GetArrayLength()) : (IList)Records.Create(type);
        var at = 0;
        foreach (var element in json.EnumerateArray())
            if (type.IsArray)
                list[at++] = Value(item, element);
            else
                list.Add(Value(item, element));
        return list;
    }

    /// <summary>
    /// Compares the bare class name, without namespace, and takes the first match that fits; `type`
    /// itself fits too.
    /// </summary>
    static Type Derived(Type type, string name)
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies().Where(ComponentNames.UsesEngine))
        foreach (var found in assembly.GetTypes())
            if (found.Name == name && found.IsAssignableTo(type))
                return found;
        throw new FormatException($"{name} isn't a {type.Name}");
    }
}
