using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using LocalServers.Game;

namespace Tests.Game;

/// <summary>
/// Shows how a change affects players: writes a file for each played test into the folder that the variable JOURNAL names.
/// It tells what was read and heard on the way, who moved and what stood there, and what the player had got or lost at the end. Compare the folders of two runs, from before and after.
/// </summary>
public sealed class Journal(string store)
{
    const int FramesBetweenLooks = 5;

    /// <summary>Something must stay for this many looks to be written, since quicker things aren't seen in each run.</summary>
    const int LooksToStay = 5;

    static readonly string? s_Folder = Environment.GetEnvironmentVariable("JOURNAL");

    /// <summary>Ids, hours, the player's folder and what is kept of a film differ from run to run.</summary>
    static readonly Regex s_Random = new(@"[0-9a-f]{32}|\d{12,}|\d\d:\d\d:\d\d|/player-|\.avi$");

    /// <summary>The classes of records, by the names under which they are kept.</summary>
    internal static readonly ILookup<string, Type> Kinds = new[] { typeof(GameServer), typeof(MapManager) }
        .SelectMany(type => type.Assembly.GetTypes())
        .Where(type => type.IsDefined(typeof(SerializableAttribute), false))
        .ToLookup(type => type.Name);

    readonly Dictionary<string, int> looks = [];
    readonly HashSet<string> before = Belongings(store);

    public static bool IsOpen => s_Folder is not null;

    /// <summary>Called after each frame.</summary>
    public void Look()
    {
        if (Clock.FrameCount % FramesBetweenLooks != 0)
            return;
        var sounds =
            from source in SceneObject.FindAll<AudioSource>()
            where source is { IsPlaying: true, Clip: not null }
            select $"♪ {Path.GetFileName(source.Clip!.AssetName)}";
        var moves =
            from figure in SceneObject.FindAll<Animator>()
            where figure.Current().Name is not ("" or "Idle")
            select $"~ {figure.Object.Name} {figure.Current().Name}";
        // Pieces of the ground have numbers for names.
        var things =
            from model in SceneObject.FindAll<MeshRenderer>()
            let name = model.Object.Parent?.Name ?? ""
            where model.Enabled && name != "" && !name.Contains(':') && !name.Contains(',')
            select $"@ {name}";
        foreach (var line in ScreenText.Read().Split('\n').Concat(sounds).Concat(moves).Concat(things).Distinct())
            looks[line] = looks.GetValueOrDefault(line) + 1;
    }

    public void Write(string test)
    {
        var now = Belongings(store);
        var file = Path.Combine(s_Folder!, $"{test}.txt");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllLines(
            file,
            looks
                .Where(line => line.Value >= LooksToStay && !s_Random.IsMatch(line.Key))
                .Select(line => line.Key)
                .Concat(now.Except(before).Select(gained => $"+ {gained}"))
                .Concat(before.Except(now).Select(lost => $"- {lost}"))
                .Order(StringComparer.Ordinal)
        );
    }

    /// <summary>Each number and short word in the records of all users.</summary>
    static HashSet<string> Belongings(string store)
    {
        const int longest = 60;
        var fields = new HashSet<string>();
        foreach (var (_, id, record) in Records(store))
        foreach (var field in record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (
                field.GetValue(record) is IConvertible and not DateTime and var value
                && Convert.ToString(value, CultureInfo.InvariantCulture) is { Length: > 0 and < longest } text
                && !s_Random.IsMatch(text)
            )
                fields.Add($"{record.GetType().Name} {s_Random.Replace(id, "")} {field.Name} {text}");
        return fields;
    }

    /// <summary>All that the servers keep.</summary>
    internal static List<(string User, string Id, object Record)> Records(string store)
    {
        using var connection = UserStore.Connect(store);
        using var command = connection.CreateCommand();
        command.CommandText = "SELECT user, kind, id, body FROM records";
        using var rows = command.ExecuteReader();
        var records = new List<(string, string, object)>();
        while (rows.Read())
            foreach (var kind in Kinds[rows.GetString(1)].Take(1))
                records.Add((rows.GetString(0), rows.GetString(2), Wire.Unpack(kind, (byte[])rows[3])!));
        return records;
    }
}
