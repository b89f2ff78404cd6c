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

    public static RadioProgramme[] ReadAll(string folder) =>
        [
            .. from row in new CsvTable(Path.Combine(folder, "programmes.csv")).Rows
            let episode = row.Number("episode")
            let region = row.NameIfAny<RegionType>("region")
            select new RadioProgramme(
                episode,
                row["Title"],
                row["song"],
                region,
                [
                    .. new CsvTable(Path.Combine(folder, $"{region?.ToString() ?? $"{episode:D2}"}.csv")).Rows.Select(
                        line => (line["Who"], line["reading"])
                    ),
                ]
            ),
        ];
}
