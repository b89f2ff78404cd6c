using System.Collections;
using Quorix.Pelloma;

namespace Brevant.Live.Service;

/// Seconds that are left, as a number in a ring that empties.
public class CountDownUI : Component
{
    const float GaugeSeconds = .2f,
        PauseSeconds = .5f;

    public Color RemainTimeColor = Color.White;
    public Color RemainTimeWarningColor = new(1, .0145f, .0145f, 1);
    int m_WarningTimeThreshold = 3;
    Text m_TimeText;
    Image m_TimeGauge;
    float m_RemainTime,
        m_PrevRemainTime;

    /// The whole time, before it runs.
    public void SetTime(float seconds)
    {
        m_RemainTime = m_PrevRemainTime = seconds;
        Set((int)seconds);
    }

    /// Runs down the time that was set. In a live that goes on right now, all viewers see the same number.
    public void PlayCountDown(int seconds, Action? onComplete)
    {
        Set(seconds);
        Run(PellomaCommBase.I is { IsRealtimeLive: true } ? CountByServer(onComplete) : Count(onComplete));
    }

    void Set(int count)
    {
        SoundManager.I.PlaySe(SoundId.SE.LiveCardNext);
        m_TimeGauge.FillAmount = m_PrevRemainTime / m_RemainTime;
        m_TimeGauge.FillTo(count / m_RemainTime, GaugeSeconds).InRealTime();
        m_TimeText.Value = $"{count}";
        m_TimeText.Color = m_TimeGauge.Color =
            count > m_WarningTimeThreshold ? RemainTimeColor : RemainTimeWarningColor;
        m_PrevRemainTime = count;
    }

    /// The 0 stays for a second too.
    IEnumerator Count(Action? onComplete)
    {
        var second = WaitFor.Seconds(1);
        for (var count = (int)m_RemainTime - 1; count >= -1; count--)
        {
            yield return second;
            if (count >= 0)
                Set(count);
        }
        onComplete?.Invoke();
    }

    IEnumerator CountByServer(Action? onComplete)
    {
        var start = TimeManager.I.CurrentTime;
        var shown = (int)m_RemainTime;
        while ((int)(TimeManager.I.CurrentTime - start).TotalSeconds is var elapsed && elapsed < m_RemainTime)
        {
            var count = (int)m_RemainTime - elapsed;
            if (count != shown)
            {
                Set(shown = count);
                if (count > 0)
                    yield return WaitFor.Seconds(PauseSeconds);
            }
            else
                yield return null;
        }
        if (shown != 0)
            Set(0);
        onComplete?.Invoke();
    }
}
