using System.Text.Json;

namespace Engine;

/// <summary>What a person sets for this machine, in `settings.json` of the data folder: names with texts, numbers, true or false. Read when the engine starts.</summary>
public static class Settings
{
    static readonly JsonDocumentOptions Lenient = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };
    static Dictionary<string, string> values = [];

    public static string Get(string name, string fallback = "") => values.GetValueOrDefault(name, fallback);

    internal static void Open(string folder)
    {
        values = [];
        var file = Path.Combine(folder, "settings.json");
        if (!File.Exists(file))
            return;
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(file), Lenient);
            foreach (var setting in document.RootElement.EnumerateObject())
                values[setting.Name] = setting.Value.ToString();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            EngineLog.Write(LogKind.Warning, $"{file} isn't a JSON object: no setting counts", error);
        }
    }
}
