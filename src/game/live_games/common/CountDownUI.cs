using System.Collections;
using Quorix.Pelloma;

namespace Brevant.Live.Service;

/// <summary>Counts down while the viewer chooses.</summary>
public class CountDownUI : TimeGaugeUI
{
    const float PauseSeconds = .5f;

    /// <summary>Runs down the time that was set. In a live that goes on right now, all viewers see the same number.</summary>
    public void PlayCountDown(int seconds, Action? onComplete)
    {
        Set(seconds);
        Run(PellomaCommBase.I is { IsRealtimeLive: true } ? CountByServer(onComplete) : Count(onComplete));
    }

    protected override void Set(int count)
    {
        Tick(count);
        base.Set(count);
    }

    protected virtual void Tick(int count) => SoundManager.I.PlaySe(SoundId.SE.LiveCardNext);

    /// <summary>The 0 stays for a second too, and a last tick ends it.</summary>
    IEnumerator Count(Action? onComplete)
    {
        var second = WaitFor.Seconds(1);
        for (var count = (int)RemainTime - 1; count >= -1; count--)
        {
            yield return second;
            Set(Math.Max(0, count));
        }
        onComplete?.Invoke();
    }

    IEnumerator CountByServer(Action? onComplete)
    {
        var start = TimeManager.I.CurrentTime;
        var shown = (int)RemainTime;
        while ((int)(TimeManager.I.CurrentTime - start).TotalSeconds is var elapsed && elapsed < RemainTime)
        {
            var count = (int)RemainTime - elapsed;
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
