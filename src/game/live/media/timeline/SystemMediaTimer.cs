/*
 * Counts milliseconds with a stopwatch plus an offset, so Start and Stop run or pause it and
 * SetTick moves it.
 */
using System.Diagnostics;

namespace Quorix.Pelloma.Media;

/// <summary>A clock that follows the system time.</summary>
public sealed class SystemMediaTimer : IMediaTimer
{
    const long UsualLatency = 350;

    readonly Stopwatch m_Stopwatch = new();
    long m_Offset;

    public long Tick => m_Stopwatch.ElapsedMilliseconds + m_Offset;
    public long DelayTick => 0;
    public long Latency => UsualLatency;
    public bool IsRunning => m_Stopwatch.IsRunning;

    public void Start() => m_Stopwatch.Start();

    public void Stop() => m_Stopwatch.Stop();

    public void Reset() => m_Stopwatch.Reset();

    public void Refresh() => m_Offset = 0;

    /// <summary>
    /// With 5000 ms elapsed, SetTick(12000) stores 7000, so Tick reads 12000 and counts on from
    /// there.
    /// </summary>
    public void SetTick(long tick) => m_Offset = tick - m_Stopwatch.ElapsedMilliseconds;
}
