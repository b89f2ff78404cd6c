using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>How far the live has come, and how often it was applauded.</summary>
public class LiveTrack : TrackBase<LiveTrackInfo>, IRequireDispatcher
{
    IDispatcher? m_Dispatcher;
    LiveStatus m_CurrentStatus;
    int m_ForcePerfectScoreCount;

    public enum Event
    {
        EntryTapCheer = 0,
        TotalTapCheer = 1,
        ChangeState = 2,
        UpdateInformation = 3,
        ActiveInformation = 4,
        Talking = 5,
        ForcePerfectScore = 6,
    }

    public void SetDispatcher(IDispatcher? dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    protected override void OnInitialize(LiveTrackInfo info)
    {
        var player = Manage(AddPlayer<LiveTrackPlayer>(info));
        player.OnEntryTapCheer += count => m_Dispatcher?.Dispatch(Event.EntryTapCheer, count);
        player.OnTapCheerCountChanged += count => m_Dispatcher?.Dispatch(Event.TotalTapCheer, count);
        m_ForcePerfectScoreCount = info.ForceReplacePerfectScoreCount;
    }

    protected override void OnSync(LiveTrackInfo info)
    {
        var hasFullMarks = info.ForceReplacePerfectScoreCount > m_ForcePerfectScoreCount;
        // A forced perfect score alone isn't a change of state, which would close the gift screens.
        if (!hasFullMarks || info.Status != m_CurrentStatus)
            m_Dispatcher?.Dispatch(Event.ChangeState, info.Status);
        m_CurrentStatus = info.Status;
        if (!hasFullMarks)
            return;
        m_ForcePerfectScoreCount = info.ForceReplacePerfectScoreCount;
        m_Dispatcher?.Dispatch(Event.ForcePerfectScore);
    }

    /// <summary>After a jump all listen for the state anew.</summary>
    protected override void OnForceSync(long tick, LiveTrackInfo info)
    {
        m_CurrentStatus = default;
        OnSync(info);
    }

    /// <summary>Shows the live as interrupted if this track is lost before the end.</summary>
    protected override void OnDispose()
    {
        if (m_CurrentStatus == LiveStatus.Play && PellomaCommBase.IsValid())
            m_Dispatcher?.Dispatch(Event.ChangeState, LiveStatus.Wait);
        m_Dispatcher?.Unbind(this);
    }
}
