/*
 * Sends the banner info to the dispatcher at each sync, and null when the track is disposed, so a
 * receiver must take null as the end of the banner. Initialisation sends nothing; the first sync
 * does.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Passes on the text of the banner in the live's header.</summary>
public class InformationTrack : TrackBase<LiveTrackInformationBanner>, IRequireDispatcher
{
    IDispatcher? m_Dispatcher;

    public enum Event
    {
        UpdateInformation = 0,
    }

    public void SetDispatcher(IDispatcher? dispatcher) => m_Dispatcher = dispatcher;

    protected override void OnInitialize(LiveTrackInformationBanner info) { }

    protected override void OnSync(LiveTrackInformationBanner info) => Tell(info);

    protected override void OnDispose() => Tell(null);

    void Tell(LiveTrackInformationBanner? info) => m_Dispatcher?.Dispatch(Event.UpdateInformation, info);
}
