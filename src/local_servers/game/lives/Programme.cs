using Brevant.Net;
using LocalServers.Performers;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>
/// Which live is when. One begins at every quarter of an hour, and its id is the number of that quarter; the rows of the table take turns, in another order each time.
/// Quarters go on evenly when the clocks change; days and hours are those of the player's clock.
/// </summary>
sealed class Programme(MasterData master, LiveServer lives)
{
    public const int MinutesApart = 15;
    const int QuartersShown = 24;

    /// <summary>How long a live can be seen again.</summary>
    public static readonly TimeSpan ArchiveTime = TimeSpan.FromDays(1);

    static readonly DateTime First = new(2026, 1, 1),
        FirstInUtc = First.ToUniversalTime();

    /// <summary>From then on there are lives to look back at.</summary>
    public static readonly DateTime Earliest = First.AddDays(2);

    static readonly TimeSpan DoorsOpen = TimeSpan.FromMinutes(1),
        Goodbye = TimeSpan.FromMinutes(1);

    /// <summary>Choosing a live and the way into it take so long: who is offered one with less time left finds the doors closed.</summary>
    static readonly TimeSpan LastCall = TimeSpan.FromSeconds(20);

    /// <summary>A live that has been announced, runs or has been.</summary>
    public LiveForUser? Find(int id, DateTime now) =>
        id < 1 || id > Quarter(now) + QuartersShown ? null : Live(id, now);

    /// <summary>The one that runs, else the next: who comes between two waits for it. Nobody is sent to the last moments of a live, unless they are the private part that its best guests have earned.</summary>
    public LiveForUser Current(DateTime now)
    {
        var id = Quarter(now);
        var live = Live(id, now);
        var lastCall = lives.OutlineOf(id, RowOf(id)).Secrets is null ? LastCall : TimeSpan.Zero;
        return live.OnAirScheduleEndAt - lastCall > now ? live : Live(id + 1, now);
    }

    /// <summary>The current one and those that follow.</summary>
    public LiveForUser[] Coming(DateTime now)
    {
        var first = Current(now).Id;
        return [.. Enumerable.Range(first, QuartersShown).Select(id => Live(id, now))];
    }

    /// <summary>The id of the oldest live that can still be found.</summary>
    public int Oldest(DateTime now) => Math.Max(1, Quarter(now - ArchiveTime) - 1);

    /// <summary>What can be seen again, the newest first: the last broadcast of each row, and all in which the user was.</summary>
    public LiveForUser[] Past(DateTime now, IReadOnlySet<int> watched) =>
        [
            .. Enumerable
                .Range(Oldest(now), Quarter(now) - Oldest(now) + 1)
                .Reverse()
                .Select(id => Live(id, now))
                .Where(live => live.State == LiveStatusState.Finish && live.OnAirScheduleEndAt + ArchiveTime > now)
                .GroupBy(live => live.ThumbnailId)
                .SelectMany(row => row.Where((live, i) => i == 0 || watched.Contains(live.Id)))
                .OrderByDescending(live => live.Id),
        ];

    /// <summary>The row of the table that is played: any of the half that was on longest ago, of those that can be at this hour.</summary>
    public LiveForUser RowOf(int id)
    {
        if (lives.OnlyRow is { } only)
            return Array.Find(master.Lives, row => row.Id == only)!;
        var day = StartOf(id).Date;
        var order = new Random((day - First).Days);
        var rows = Array.FindAll(master.Lives, row => master.LiveTimes.IsOn(row.Id, day.DayOfWeek));
        order.Shuffle(rows);
        var waiting = rows.ToList();
        // A day's programme is made without knowing the day before, so the last live of a day makes way for the first of the next.
        var tomorrow = StartOf(id + 1).Date != day ? RowOf(id + 1) : null;
        for (var at = Quarter(day); ; at++)
        {
            var hour = StartOf(at).Hour;
            var fitting = waiting.FindAll(row => master.LiveTimes.IsAt(row.Id, hour));
            if (at == id && fitting.Count > 1)
                fitting.RemoveAll(row => row == tomorrow);
            var next = fitting[order.Next((fitting.Count + 1) / 2)];
            if (at == id)
                return next;
            waiting.Remove(next);
            waiting.Add(next);
        }
    }

    public static DateTime StartOf(int id) => StartInUtc(id).ToLocalTime();

    static DateTime StartInUtc(int id) => FirstInUtc.AddMinutes(id * MinutesApart);

    static int Quarter(DateTime time) => (int)((time.ToUniversalTime() - FirstInUtc).TotalMinutes / MinutesApart);

    LiveForUser Live(int id, DateTime now)
    {
        var row = RowOf(id);
        var start = StartInUtc(id);
        now = now.ToUniversalTime();
        var written = lives.OutlineOf(id, row);
        var (length, secrets, _) = now < start ? written : lives.OutlineOf(id, now - start) ?? written;
        var end = start + length;
        return new LiveForUser
        {
            Id = id,
            Title = row.Title,
            Description = row.Description,
            PellomaId = row.PellomaId,
            PellomaIds = row.PellomaIds,
            ThumbnailId = row.ThumbnailId,
            ThumbnailPath = "",
            Tags = row.Tags,
            TagInfos = row.TagInfos,
            CostItem = row.CostItem,
            VisibleOnTimeline = true,
            PushTitle = "もうすぐライブです",
            PushBody = $"「{row.Title}」が、10分後にはじまります。",
            ShareMsgLiveMenu = $"「{row.Title}」を見にいこう！",
            ShareMsgLiveAr = $"「{row.Title}」が、うちに来ました。",
            CrackerCount = now < end ? null : lives.ClapsIn(id) ?? Crowd.CountClaps(id, length),
            OnAirScheduleStartAt = start.ToLocalTime(),
            OnAirScheduleEndAt = end.ToLocalTime(),
            State =
                now < start - DoorsOpen ? LiveStatusState.Init
                : now < start ? LiveStatusState.Ready
                : now >= end ? (now < end + Goodbye ? LiveStatusState.After : LiveStatusState.Finish)
                : now >= start + secrets ? LiveStatusState.LivePrivate
                : LiveStatusState.Live,
        };
    }
}
