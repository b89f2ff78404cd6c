namespace LocalServers.Tables;

/// <summary>When the lives of the table can begin: on any day and at any hour, unless their rows say more. There is one for each hour of the week.</summary>
sealed class LiveTimes
{
    readonly Dictionary<int, DayOfWeek> days;
    readonly Dictionary<int, int[]> hours;

    public LiveTimes(CsvTable lives)
    {
        days = lives
            .Rows.Where(row => row["day"] != "")
            .ToDictionary(row => row.Number("Id"), row => row.Name<DayOfWeek>("day"));
        hours = lives
            .Rows.Where(row => row["hours"] != "")
            .ToDictionary(row => row.Number("Id"), row => row.Round("hours", 24));
        int[] all = [.. lives.Rows.Select(row => row.Number("Id"))];
        foreach (var day in Enum.GetValues<DayOfWeek>())
            for (var hour = 0; hour < 24; hour++)
                if (!Array.Exists(all, live => IsOn(live, day) && IsAt(live, hour)))
                    throw lives.Error($"has nothing to play on {day} from {hour}:00 on");
    }

    /// <param name="live">The number of its row.</param>
    public bool IsOn(int live, DayOfWeek day) => !days.TryGetValue(live, out var own) || own == day;

    public bool IsAt(int live, int hour) => !hours.TryGetValue(live, out var own) || own.Contains(hour);
}
