using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;
using Brevant;
using Brevant.Net;
using LocalServers.Game;

namespace Tests.Game;

/// <summary>
/// Players who have come to a part of the story by playing. `tests/game/journeys/PART.txt` keeps one: what the servers know of him, and then what his game remembers. What is 0 or empty isn't written.
/// `StoryWalkTests` plays the whole story and writes them all, with STORY=0-26 JOURNEYS=write before the command.
/// </summary>
static class Journey
{
    const string Remembered = "~";

    /// <summary>Preferences that aren't kept: they belong to the device, or to a token that is no longer valid.</summary>
    static readonly PrefsKey[] s_Left = [PrefsKey.None, PrefsKey.AuthToken, PrefsKey.Option, PrefsKey.Permission];

    static readonly Regex s_Id = new("[0-9a-f]{32}");

    static string FileOf(int part) =>
        Path.Combine(
            global::LocalServers.ServerSettings.FindContent(),
            "..",
            "tests",
            "game",
            "journeys",
            $"{part}.txt"
        );

    /// <summary>`store` is the servers' file.</summary>
    public static void Write(string store, DateTime now, int part)
    {
        SaveData.I.Save();
        var user = UserManager.I.UserData.Id;
        var options = Options(now);
        var records =
            from record in Journal.Records(store)
            // Each test chooses its own settings.
            where record.User == user && record.Record is not UserSetting
            let kind = record.Record.GetType()
            select $"{kind.Name} {record.Id} {JsonSerializer.Serialize(record.Record, kind, options)}";
        var remembered =
            from key in Enum.GetValues<PrefsKey>().Except(s_Left)
            where AppCryptoPrefs.HasKey(key)
            select $"{Remembered}{key} {AppCryptoPrefs.GetString(key, "")}";
        // His own id is the first.
        List<string> ids = [user];
        Directory.CreateDirectory(Path.GetDirectoryName(FileOf(part))!);
        File.WriteAllText(FileOf(part), s_Id.Replace(string.Join('\n', records.Concat(remembered)) + "\n", Number));

        string Number(Match id)
        {
            if (!ids.Contains(id.Value))
                ids.Add(id.Value);
            return $"{ids.IndexOf(id.Value):x32}";
        }
    }

    /// <summary>Loads such a player into these servers, and returns his id. Call it before the game starts.</summary>
    public static string Begin(GameServer server, int part)
    {
        var options = Options(server.Clock.Now);
        var user = $"{0:x32}";
        server.Store.Save(user, Newcomer.Setting());
        foreach (var line in File.ReadAllLines(FileOf(part)))
        {
            var (name, rest) = Cut(line);
            if (name.StartsWith(Remembered))
            {
                AppCryptoPrefs.SetString(Enum.Parse<PrefsKey>(name[Remembered.Length..]), rest);
                continue;
            }
            var (id, fields) = Cut(rest);
            server.Store.Save(user, JsonSerializer.Deserialize(fields, Journal.Kinds[name].First(), options)!, id);
        }
        return user;

        static (string Word, string More) Cut(string line) =>
            line.IndexOf(' ') is var end ? (line[..end], line[(end + 1)..]) : default;
    }

    static JsonSerializerOptions Options(DateTime now) =>
        new()
        {
            IncludeFields = true,
            DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
            Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            Converters = { new SecondsFrom(now) },
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutProperties } },
        };

    static void LeaveOutProperties(JsonTypeInfo type)
    {
        for (var i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i].AttributeProvider is not FieldInfo)
                type.Properties.RemoveAt(i);
    }

    /// <summary>Writes times as seconds from the moment of saving, so that whoever goes on later wasn't away for longer.</summary>
    sealed class SecondsFrom(DateTime now) : JsonConverter<DateTime>
    {
        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            now.AddSeconds(reader.GetInt64());

        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
            writer.WriteNumberValue((long)(value.ToLocalTime() - now).TotalSeconds);
    }
}
