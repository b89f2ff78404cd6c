/*
 * Runs one countdown at a time: PlayCountDown stores the time and the callback and starts a looped
 * sound, then OnFrame takes off the time of each frame, scales the bar and recolours it near the
 * end. The count ends either at zero, with the callback, or by disabling, without it. Both ways
 * clear m_IsCountDown and stop the sound.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Seconds that are left, as a bar that shrinks.</summary>
public class CountDownHorizonalGaugeUI : Component
{
    public Color RemainTimeColor = new(.2431f, 1, .9216f, 1);
    public Color RemainTimeWarningColor = new(1, .0145f, .0145f, 1);
    int m_WarningTimeThreshold = 3;
    Image m_TimeGaugeImage;
    Transform m_TimeGaugeTransform;
    bool m_IsCountDown;
    float m_RemainTime,
        m_TimeCount;
    Action? m_OnComplete;
    ISoundPlayContext? m_RemainLoopSE;

    public void PlayCountDown(float seconds, Action? onComplete)
    {
        m_IsCountDown = true;
        m_OnComplete = onComplete;
        m_RemainTime = m_TimeCount = seconds;
        ResetGauge();
        m_RemainLoopSE = SoundManager.I.PlaySe(SoundId.SE.LiveRemainCount, loop: true);
    }

    public void ResetGauge()
    {
        m_TimeGaugeImage.Color = RemainTimeColor;
        m_TimeGaugeTransform.LocalScale = Vector3.One;
    }

    protected override void OnFrame()
    {
        if (!m_IsCountDown)
            return;
        m_TimeCount = MathF.Max(
            0,
            m_TimeCount - (PellomaCommBase.I is { IsRealtimeLive: true } ? Clock.RealDelta : Clock.Delta)
        );
        // With 4 of 10 seconds left the bar is scaled to .4.
        m_TimeGaugeTransform.LocalScale = new Vector3(m_TimeCount / m_RemainTime, 1, 1);
        if (m_TimeCount < m_WarningTimeThreshold)
            m_TimeGaugeImage.Color = RemainTimeWarningColor;
        if (m_TimeCount > 0)
            return;
        // The state is cleared before the callback, so that the callback may start the next
        // countdown; cleared afterwards, that one would stop at once.
        m_IsCountDown = false;
        StopSound();
        m_OnComplete?.Invoke();
    }

    /// <summary>Whoever comes back to the live finds it in another round.</summary>
    protected override void OnDisabled()
    {
        m_IsCountDown = false;
        StopSound();
    }

    void StopSound()
    {
        m_RemainLoopSE?.Stop();
        m_RemainLoopSE = null;
    }
}
