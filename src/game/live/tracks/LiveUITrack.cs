/*
 * Turns each sync into Open with the UIType, or into Close if that is None, and sends Close on
 * dispose too. It keeps no state, so a repeated sync repeats its event, and a Close may come when
 * nothing is open.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>A screen that the live opens for all viewers.</summary>
public class LiveUITrack : TrackBase<LiveUITrackInfo>, IRequireDispatcher
{
    IDispatcher? m_Dispatcher;

    public enum Event
    {
        Open = 0,
        Close = 1,
    }

    public void SetDispatcher(IDispatcher? dispatcher) => m_Dispatcher = dispatcher;

    protected override void OnInitialize(LiveUITrackInfo info) { }

    protected override void OnSync(LiveUITrackInfo info)
    {
        if (info.UIType == LiveUIType.None)
            m_Dispatcher?.Dispatch(Event.Close);
        else
            m_Dispatcher?.Dispatch(Event.Open, info.UIType);
    }

    protected override void OnDispose() => m_Dispatcher?.Dispatch(Event.Close);
}
