namespace LocalServers.Tables;

/// <summary>What tables name of each other. A row that names something lost can't be used.</summary>
static class CrossReferences
{
    /// <summary>Stands for all performers in the tables of what they wear.</summary>
    const string Everybody = "0";

    static readonly (string Tables, string Column, string Other, string Key)[] s_All =
    [
        ("acts episodes lives", "PellomaIds", "performers", "PellomaId"),
        ("audience call_talk game_talk letters questions", "PellomaId", "performers", "PellomaId"),
        ("campaigns", "NewsId", "news", "Id"),
        ("episodes", "enemy", "enemies", "EyeTypeLabel"),
        ("episodes", "enemies", "enemies", "EyeTypeLabel"),
        ("episodes", "gift", "gifts", "Id"),
        ("gifts", "AreaNameJapanese", "prefectures", "AreaName"),
        ("lives", "outfits", "ornaments", "OrnamentItemId"),
        ("lives", "stage", "stages", "LiveStageId"),
        ("ornament_sets", "OrnamentItemIds", "ornaments", "OrnamentItemId"),
        ("ornaments ornament_sets postcards side_episodes", "PellomaId", "performers", "PellomaId"),
    ];

    /// <summary>Nothing is named by an empty cell. Several names stand between bars, in columns for several.</summary>
    /// <param name="only">The tables to check; without one all.</param>
    public static void Check(Func<string, CsvTable> table, params string[] only)
    {
        foreach (var (tables, column, other, key) in s_All)
        {
            var known = table(other).Rows.Select(row => row[key]).Append("").ToHashSet();
            foreach (var name in tables.Split(' ').Where(name => only is [] || only.Contains(name)))
            foreach (var row in table(name).Rows)
            {
                string[] named = column.EndsWith('s') ? row[column].Split('|') : [row[column]];
                if (named.Distinct().Count() < named.Length)
                    throw row.ErrorIn(column, "which names one of them twice");
                if (
                    !(name.StartsWith("ornament") && row[column] == Everybody)
                    && Array.Find(named, one => !known.Contains(one)) is { } lost
                )
                    throw row.ErrorIn(column, $"which {other}.csv lacks", lost);
            }
        }
    }
}
