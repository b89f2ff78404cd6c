/*
 * Keeps a shown number and a target, and moves the first towards the second in OnLateFrame. Totals
 * from the live's track set the target, while the player's own taps are added straight to the
 * shown number. When the whole number changes, it triggers a burst for others' taps, and the
 * counter animation at each full unit. Initialize must run first, as it binds the event handlers
 * and shows 0.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Shows the total taps of all viewers. It counts up to each new total from the server, and never down.</summary>
public class UILiveTotalTapCheer : Component
{
    Text m_Count;
    float m_CountUpDuration = 3;

    IDispatcher? m_Dispatcher;

    [NonSerialized]
    CrackerSetting? m_Setting;

    [NonSerialized]
    OpeningLiveParam? m_Opening;
    bool m_IsArchive;
    /// <summary>
    /// Keeps the fraction between frames; without it, steps smaller than 1 would be lost and the
    /// count would stand still.
    /// </summary>
    float m_CurrentViewTotal;
    int m_CurrentViewTotalInt,
        m_TargetTotal,
        m_PrevUnit;

    /// <summary>The player's own taps, in this frame and since the last total from the server.</summary>
    int m_LocalAdd,
        m_LocalAddTotal;

    public void Initialize(IDispatcher dispatcher, CrackerSetting? setting, bool isArchive)
    {
        m_Dispatcher = dispatcher;
        m_Setting = setting;
        m_IsArchive = isArchive;
        m_PrevUnit = 0;
        dispatcher.Bind(this);
        m_Count.Value = "";
        Show(0);
    }

    void Show(float total)
    {
        m_CurrentViewTotal = total;
        // The text is rewritten when the whole number changes. The empty text lets the first 0
        // through, although the stored number is 0 already.
        if (m_CurrentViewTotalInt == (int)total && m_Count.Value != "")
            return;
        m_CurrentViewTotalInt = (int)total;
        m_Count.Value = m_CurrentViewTotalInt.ToString();
        m_Opening?.TapCount = m_CurrentViewTotalInt;
    }

    [EventHandler(OpeningLiveController.Event.OnOpeningLive)]
    void OnOpeningLive(OpeningLiveParam show)
    {
        m_Opening = show;
        SetTotal(m_TargetTotal);
    }

    [EventHandler(LiveTrack.Event.EntryTapCheer)]
    void SetTotal(int total)
    {
        m_TargetTotal = total;
        // Jumps without counting up, and starts from the opening's count if that is higher.
        // Setting m_PrevUnit afterwards keeps the jump from playing the counter animation.
        Show(Math.Max(total, m_Opening?.TapCount ?? 0));
        m_PrevUnit = Unit;
        if (m_IsArchive)
            m_LocalAddTotal = 0;
    }

    /// <summary>Adds this viewer's taps, which a recording doesn't contain.</summary>
    [EventHandler(LiveTrack.Event.TotalTapCheer)]
    void UpdateTargetTotal(int total) => m_TargetTotal = total + (m_IsArchive ? m_LocalAddTotal : 0);

    [EventHandler(UILiveTapCheer.Event.LocalAddTapCheer)]
    void AddCurrentViewTotal(int add)
    {
        m_LocalAdd += add;
        m_LocalAddTotal += add;
    }

    /// <summary>
    /// With an interval of 100, a count of 250 is in unit 2. Without a setting, or with an interval
    /// of 0 or less, the unit stays 0, which also avoids a division by zero.
    /// </summary>
    int Unit =>
        m_Setting is { CounterEffectIntervalCount: > 0 } setting
            ? m_CurrentViewTotalInt / setting.CounterEffectIntervalCount
            : 0;

    protected override void OnLateFrame()
    {
        var before = m_CurrentViewTotalInt;
        // The step shrinks as the gap closes, so aiming one past the target lets the whole number
        // reach it. From 40 towards 100, a frame of 0.03 seconds adds 0.03 * 61 / 3 = 0.61. A
        // negative step is cut to 0 below.
        var step = Clock.Delta * (m_TargetTotal + 1 - m_CurrentViewTotal) / m_CountUpDuration;
        Show(m_CurrentViewTotal + Math.Max(step, 0) + m_LocalAdd);
        m_LocalAdd = 0;
        if (m_CurrentViewTotalInt == before)
            return;
        m_Dispatcher?.Dispatch(UILiveTapCheer.ReceivedEvent.OtherTap);
        if (Unit == m_PrevUnit)
            return;
        m_PrevUnit = Unit;
        m_Dispatcher?.Dispatch(UILiveTapCheer.ReceivedEvent.Counter);
    }
}
