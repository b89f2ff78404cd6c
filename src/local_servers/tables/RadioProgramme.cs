namespace LocalServers.Tables;

/// A programme of the radio, as `content/tables/radio` has it: who says what, and the song in its middle.
public sealed record RadioProgramme(int Episode, string Title, string Song, (string Who, string Reading)[] Lines)
{
    /// The speaker of a row that stands for the song.
    public const string SongSign = "♪";

    public string AssetPath => $"Vtalk_{Episode:D3}";

    public static RadioProgramme[] ReadAll(string folder) =>
        [
            .. new CsvTable(Path.Combine(folder, "programmes.csv")).Rows.Select(row => new RadioProgramme(
                int.Parse(row["episode"]),
                row["Title"],
                row["song"],
                [
                    .. new CsvTable(Path.Combine(folder, $"{int.Parse(row["episode"]):D2}.csv")).Rows.Select(line =>
                        (line["Who"], line["reading"])
                    ),
                ]
            )),
        ];
}
