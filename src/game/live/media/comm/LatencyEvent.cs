namespace Quorix.Pelloma.Diagnostics;

/// <summary>How late a live's data comes, for who looks for the cause. Times of the day and spans are milliseconds.</summary>
public static class LatencyEvent
{
    const float FlushTime = 0.5f;

    public static readonly DateTime RealtimeOrigin = DateTime.UnixEpoch;

    /// <summary>The local time of the day.</summary>
    public static long CurrentTime => (long)DateTime.Now.TimeOfDay.TotalMilliseconds;

    /// <summary>What was measured last, as of the last `Flush`.</summary>
    public static long LastLatency { get; private set; }
    public static long CurrentLatency { get; private set; }
    public static bool LatencyUpdate { get; private set; }
    public static float LatestFlushTime { get; private set; } = float.MinValue;

    /// <summary>How much sound lay ready when the last frame was played.</summary>
    public static long LastBufferTime => LivePerformance.BufferTime;

    /// <summary>`time` is the `CurrentTime` at which something was sent that has come now.</summary>
    public static void Add(long time)
    {
        LatencyUpdate = true;
        CurrentLatency = CurrentTime - time;
    }

    public static void Update()
    {
        if (Clock.RealTime - LatestFlushTime < FlushTime)
            return;
        Flush();
        LatestFlushTime = (float)Clock.RealTime;
    }

    public static void Flush()
    {
        if (LatencyUpdate)
            LastLatency = CurrentLatency;
        CurrentLatency = 0;
        LatencyUpdate = false;
    }
}
