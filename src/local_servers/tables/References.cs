namespace LocalServers.Tables;

/// <summary>What tables name of each other. A row that names something lost can't be used.</summary>
static class References
{
    static readonly (string Tables, string Column, string Other, string Key)[] s_All =
    [
        ("campaigns", "NewsId", "news", "Id"),
        ("episodes", "enemy", "enemies", "EyeTypeLabel"),
        ("episodes", "gift", "gifts", "Id"),
        ("episodes lives", "PellomaIds", "performers", "PellomaId"),
        ("evenings", "outfits", "ornaments", "OrnamentItemId"),
        ("evenings", "stage", "stages", "LiveStageId"),
        ("gifts", "AreaNameJapanese", "prefectures", "AreaName"),
        ("gifts", "enemy", "enemies", "EyeTypeLabel"),
        // Nobody pays for a live of which there is nothing to see.
        ("lives", "Id", "evenings", "Id"),
        ("ornament_sets", "OrnamentItemIds", "ornaments", "OrnamentItemId"),
        ("ornaments ornament_sets postcards side_episodes", "PellomaId", "performers", "PellomaId"),
    ];

    /// <summary>Nothing is named by an empty cell or a 0. Several names stand between bars: no 0 is among them.</summary>
    /// <param name="only">The tables to check; without one all.</param>
    public static void Check(Func<string, CsvTable> table, params string[] only)
    {
        foreach (var (tables, column, other, key) in s_All)
        {
            var known = table(other).Rows.Select(row => row[key]).Concat(["", "0"]).ToHashSet();
            var naming = tables.Split(' ').Where(name => only is [] || only.Contains(name));
            foreach (var row in naming.SelectMany(name => table(name).Rows))
                if (
                    Array.Find(row[column].Split('|'), name =>
                        !known.Contains(name) || name == "0" && column.EndsWith('s')
                    ) is
                    { } lost
                )
                    throw row.Error($"has \"{lost}\" for {column}, which {other}.csv lacks");
        }
    }
}
