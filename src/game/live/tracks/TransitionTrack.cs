/*
 * Sends Out at the first sync and In on dispose. m_isOut keeps the two paired: later syncs don't
 * cover the stage again, and a track disposed before its first sync sends no In.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Covers the stage for as long as it exists.</summary>
public class TransitionTrack : TrackBase<TransitionTrackInfo>, IRequireDispatcher
{
    IDispatcher? m_dispatcher;
    bool m_isOut;

    public enum Event
    {
        CancelGift = 0,
    }

    public void SetDispatcher(IDispatcher? dispatcher) => m_dispatcher = dispatcher;

    protected override void OnInitialize(TransitionTrackInfo info) { }

    protected override void OnSync(TransitionTrackInfo info)
    {
        if (m_isOut)
            return;
        m_isOut = true;
        m_dispatcher?.Dispatch(
            LiveTransition.ReceivedEvent.Out,
            new LiveTransition.TransitionParam(LiveTransition.TransitionType.PellGate, null)
        );
        // Reached at the first sync only, so the flag counts as it stands in that info.
        if (info.WithCancelGift)
            m_dispatcher?.Dispatch(Event.CancelGift, true);
    }

    protected override void OnDispose()
    {
        if (m_isOut)
            m_dispatcher?.Dispatch(LiveTransition.ReceivedEvent.In, new LiveTransition.TransitionParam());
    }
}
