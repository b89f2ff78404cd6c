/*
 * Replaces real time in tests of timers. The clock and its timers share one list, whose lock
 * guards the current time and each timer's due time; Advance picks due timers under that lock and
 * runs their callbacks outside it.
 */
namespace Tests.Game.Realtime;

/// <summary>A clock that stands until a test moves it. Whatever becomes due on the way runs within `Advance`, in its order.</summary>
sealed class HandClock : TimeProvider
{
    readonly List<HandTimer> timers = [];
    TimeSpan now = TimeSpan.FromDays(1);

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp()
    {
        lock (timers)
            return now.Ticks;
    }

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddTicks(GetTimestamp());

    public void Advance(TimeSpan time)
    {
        for (var end = GetTimestamp() + time.Ticks; ; )
        {
            HandTimer? next;
            lock (timers)
            {
                // Timers due at the same moment run in the order they were created. With a period
                // of 5 seconds, advancing by 12 runs the callback at 5 and 10 and stops the clock
                // at 12.
                next = timers.Where(timer => timer.Due.Ticks <= end).MinBy(timer => timer.Due);
                now = next?.Due ?? new TimeSpan(end);
                if (next is null)
                    return;
                // The timer is rearmed before its callback runs, so a change made by the callback
                // stands. Without a period it rests until changed.
                next.Due = next.Period > TimeSpan.Zero ? now + next.Period : TimeSpan.MaxValue;
            }
            next.Callback();
        }
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new HandTimer(this, () => callback(state));
        lock (timers)
            timers.Add(timer);
        timer.Change(dueTime, period);
        return timer;
    }

    sealed class HandTimer(HandClock clock, Action callback) : ITimer
    {
        public readonly Action Callback = callback;
        public TimeSpan Due = TimeSpan.MaxValue,
            Period;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock.timers)
            {
                // A negative due time, such as Timeout.InfiniteTimeSpan, disarms the timer. Zero
                // makes it due now, but it runs only at the next Advance.
                Due = dueTime < TimeSpan.Zero ? TimeSpan.MaxValue : clock.now + dueTime;
                Period = period;
            }
            return true;
        }

        public void Dispose()
        {
            lock (clock.timers)
                clock.timers.Remove(this);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
