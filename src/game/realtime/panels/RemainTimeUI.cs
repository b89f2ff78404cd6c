using System.Collections;
using Brevant.Live.Service;

namespace Brevant.Realtime.OneOnOne;

/// <summary>The time that a turn has left.</summary>
public sealed class RemainTimeUI : TimeGaugeUI
{
    RunningTask? m_Stop;

    public void PlayCountDown(float seconds, Action? onComplete)
    {
        SetTime(seconds);
        PlayCountDown(onComplete);
    }

    /// <summary>Counts the time down that was set.</summary>
    public void PlayCountDown(Action? onComplete)
    {
        m_Stop?.Stop();
        m_Stop = Run(Count(onComplete));
    }

    /// <summary>Leaves an empty ring and a 0, and doesn't call `onComplete`.</summary>
    public void StopCountDown()
    {
        m_Stop?.Stop();
        m_Stop = null;
        SetTime(0);
    }

    IEnumerator Count(Action? onComplete)
    {
        for (var count = (int)RemainTime; count >= 1; count--)
        {
            Set(count);
            yield return WaitFor.Seconds(1);
        }
        Set(0);
        onComplete?.Invoke();
    }
}
