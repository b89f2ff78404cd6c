namespace Brevant;

public static class TimeUtility
{
    /// <summary>What the server's clock shows before it is known.</summary>
    public static readonly DateTime UnixEpoch = new(1970, 1, 1, 9, 0, 0);
    static readonly DateTime DayCrossTime = new(1970, 1, 1, 16, 0, 0);
    static ulong NowUnixTime;

    public static DateTime UnixEpochTime => UnixEpoch;
    public static DateTime DayCrossTimeUtil => DayCrossTime;

    public static ulong GetNowUnixTime() => NowUnixTime;

    public static void SetNowUnixTime(DateTime now) => NowUnixTime = (ulong)(now - UnixEpoch).TotalSeconds;

    /// <summary>Returns the shortest format that shows the whole time span.</summary>
    public static string GetFitTimeColonFormat(TimeSpan span) =>
        span.TotalMinutes < 1 ? "%s"
        : span.TotalHours < 1 ? @"m\:ss"
        : @"h\:mm\:ss";

    /// <summary>Compares only the time of day; a window may reach over midnight, and equal ends mean all day.</summary>
    public static bool IsInTimeOfDay(DateTime startAt, DateTime endAt) =>
        IsInTimeOfDay(startAt, endAt, TimeManager.I.CurrentTime);

    public static bool IsInTimeOfDay(DateTime startAt, DateTime endAt, DateTime at)
    {
        var (start, end, now) = (startAt.TimeOfDay, endAt.TimeOfDay, at.TimeOfDay);
        if (start == end)
            return true;
        return start < end ? start <= now && now < end : now >= start || now < end;
    }
}
