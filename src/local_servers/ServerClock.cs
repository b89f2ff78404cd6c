using System.Diagnostics;

namespace LocalServers;

/// <summary>
/// The time of all servers. Set to another one it runs on from there, so that a test needn't wait for tomorrow.
/// It never begins before `earliest`, since the machine's own clock may not have been set yet.
/// It goes by whole milliseconds, as times are kept: what was saved a moment ago never lies ahead.
/// </summary>
public sealed class ServerClock(DateTime earliest = default, TimeSpan ahead = default)
{
    readonly Stopwatch sinceStart = Stopwatch.StartNew();
    DateTime? standing;

    DateTime MachineTime
    {
        get
        {
            var counted = earliest + sinceStart.Elapsed;
            return DateTime.Now is var now && now > counted ? now : counted;
        }
    }

    public DateTime Now
    {
        get => Whole(standing ?? MachineTime + ahead);
        set => (ahead, standing) = (value - MachineTime, null);
    }

    static DateTime Whole(DateTime time) => time.AddTicks(-(time.Ticks % TimeSpan.TicksPerMillisecond));

    /// <summary>Stops the clock until it is set again, for what must not change between two questions.</summary>
    public void StandAt(DateTime time) => standing = time;
}
