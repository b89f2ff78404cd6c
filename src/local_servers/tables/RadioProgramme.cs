using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>A programme of the radio, as `content/tables/radio` has it: who says what, and the song in its middle. Some are only sent in their region.</summary>
public sealed record RadioProgramme(
    int Episode,
    string Title,
    string Song,
    RegionType? Region,
    (string Who, string Reading)[] Lines
)
{
    /// <summary>The speaker of a row that stands for the song.</summary>
    public const string SongSign = "♪";

    public string AssetPath => Region is { } region ? $"Vtalk_{region}" : $"Vtalk_{Episode:D3}";

    /// <summary>`hosts` are the names of all who can speak.</summary>
    public static RadioProgramme[] ReadAll(string folder, IEnumerable<string> hosts)
    {
        HashSet<string> texts = [];
        var table = new CsvTable(Path.Combine(folder, "programmes.csv"));
        return [.. table.Rows.Select(row => Read(row, folder, hosts, texts))];
    }

    static RadioProgramme Read(CsvRow row, string folder, IEnumerable<string> hosts, HashSet<string> texts)
    {
        var episode = row.Number("episode");
        var region = row.NameIfAny<RegionType>("region");
        var file = Path.Combine(folder, $"{region?.ToString() ?? $"{episode:D2}"}.csv");
        if (!File.Exists(file))
            throw row.Error($"has no text: {file} is missing");
        if (!texts.Add(file))
            throw row.Error($"has the text of another programme: {file}");
        if (!Array.Exists(Sounds.Song.All, song => song.Title == row["song"]))
            throw row.Error($"has the song {row["song"]}, which nobody has written");
        var lines = new CsvTable(file).Rows;
        foreach (var line in lines)
            if (line["Who"] != SongSign && !hosts.Contains(line["Who"]))
                throw line.ErrorIn("Who", $"where a performer's name or {SongSign} belongs");
        if (lines.Count(line => line["Who"] == SongSign) != 1)
            throw row.Error($"needs {SongSign} once in its text, where the song belongs");
        return new(
            episode,
            row["Title"],
            row["song"],
            region,
            [.. lines.Select(line => (line["Who"], line["reading"]))]
        );
    }
}
