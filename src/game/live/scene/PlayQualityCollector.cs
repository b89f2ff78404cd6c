/*
 * Samples the audio figures of `LivePerformance` every ten seconds and keeps them until `Dump`
 * packs them into a `PlayQuality`. `Update` drives the countdown and does nothing before `Start`.
 * The pause count and the sample time begin anew with each sample, the list with each dump.
 */
using Brevant.Net;
using Quorix.Pelloma;

namespace Brevant.Live;

/// <summary>Reports the quality of the connection to the server every ten seconds.</summary>
public sealed class PlayQualityCollector(LiveScene.LiveParam param)
{
    const float DefaultInterval = 10;

    readonly List<IntervalPlayQuality> m_List = [];
    bool m_StartView;
    DateTime m_StartViewTimeAt;
    float m_Timer = DefaultInterval;
    long m_PrevSampleTime;
    int m_BackgroundCount;

    /// <summary>Starts the reports, once the live has loaded.</summary>
    public void Start()
    {
        m_StartView = true;
        m_StartViewTimeAt = DateTime.UtcNow;
        m_Timer = DefaultInterval;
        m_PrevSampleTime = TimeManager.I.RealUnixtimeMillisecond;
    }

    public void Update()
    {
        if (!m_StartView)
            return;
        m_Timer -= Clock.RealDelta;
        if (m_Timer >= 0)
            return;
        // Adding instead of assigning keeps the overshoot: at -0.25 the next wait is 9.75 seconds,
        // so the samples don't drift. After a frame of 22 seconds the timer may still be negative,
        // and the next frame samples again.
        m_Timer += DefaultInterval;
        Collect();
    }

    public void OnAppPause() => m_BackgroundCount++;

    void Collect()
    {
        // The loss rate is stored as a whole number of ten-thousandths: 0.25 becomes 2500.
        // `LastNoticedTime` is the beginning of this interval in seconds, so `m_PrevSampleTime`
        // may only move on afterwards.
        m_List.Add(
            new IntervalPlayQuality
            {
                PacketLoss = (int)(LivePerformance.GetAudioLossRate() * 100 * 100),
                AudioBufferingTick = LivePerformance.BufferTime,
                Playtime = LivePerformance.GetAudioPlayTime(),
                MaxSilentTime = LivePerformance.GetMaxSilentTime(),
                LastNoticedTime = (int)(m_PrevSampleTime / 1000),
                VoiceBufferingSizeParameter = LivePerformance.AudioBuffingExtendCount,
                VoiceBufferingCount = LivePerformance.GetAudioBuffingCount(),
                MaxVoiceBufferingSize = LivePerformance.MaxAudioBuffingSize,
                BackgroundCount = m_BackgroundCount,
            }
        );
        m_PrevSampleTime = TimeManager.I.RealUnixtimeMillisecond;
        m_BackgroundCount = 0;
    }

    /// <summary>What was collected since the last time.</summary>
    public PlayQuality Dump()
    {
        // Before `Start` the play time is 0, since the start time isn't set yet. The time since
        // the latest sample isn't among the intervals.
        var quality = new PlayQuality
        {
            LiveId = param.LiveInfo.LiveData.GetLiveId(),
            LiveType = LiveController.ToWire(param.LiveInfo.LiveType),
            Started = m_StartView,
            Playtime = m_StartView ? (int)(DateTime.UtcNow - m_StartViewTimeAt).TotalSeconds : 0,
            Fallbacked = param.FallbackCDN,
            RejoinCount = param.RejoinCount,
            IntervalPlayQualities = [.. m_List],
        };
        // The spread above has copied the samples, so clearing the list leaves the report intact.
        m_List.Clear();
        return quality;
    }
}
