using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values that outlive the program. A crash leaves the old or the new value. Any thread may call.</summary>
public static class Preferences
{
    static readonly Lock Gate = new();
    static Dictionary<string, string> values = [];
    static string file = "";
    static bool isChanged;

    /// <summary>Reads a saved value. A text that is a number can also be read as one, and a number as text; otherwise the fallback counts.</summary>
    public static string Get(string key, string fallback = "")
    {
        lock (Gate)
            return values.GetValueOrDefault(key, fallback);
    }

    public static int Get(string key, int fallback) =>
        int.TryParse(Get(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static float Get(string key, float fallback) =>
        float.TryParse(Get(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static void Set(string key, string value)
    {
        lock (Gate)
        {
            isChanged |= !values.TryGetValue(key, out var old) || old != value;
            values[key] = value;
        }
    }

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static bool Has(string key)
    {
        lock (Gate)
            return values.ContainsKey(key);
    }

    public static void Delete(string key)
    {
        lock (Gate)
            isChanged |= values.Remove(key);
    }

    public static void DeleteAll()
    {
        lock (Gate)
        {
            isChanged |= values.Count > 0;
            values.Clear();
        }
    }

    /// <summary>Writes to the disk now. It also happens by itself when the program is suspended or ends.</summary>
    public static void Save()
    {
        lock (Gate)
        {
            if (!isChanged)
                return;
            try
            {
                SavedFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(values));
                isChanged = false;
            }
            catch (IOException error)
            {
                EngineLog.Write(LogKind.Warning, $"{file} can't be written: the next save tries it again", error);
            }
        }
    }

    internal static void Open(string folder)
    {
        lock (Gate)
        {
            file = Path.Combine(folder, "preferences.json");
            isChanged = false;
            values = Read();
        }
    }

    static Dictionary<string, string> Read()
    {
        if (!File.Exists(file))
            return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file)) ?? [];
        }
        catch (JsonException error)
        {
            File.Move(file, file + ".damaged", overwrite: true);
            EngineLog.Write(
                LogKind.Warning,
                $"{file} is damaged: it was set aside, and all preferences begin anew",
                error
            );
            return [];
        }
    }
}
