using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// Tells the viewers who a performer is.
public class NamePlateTrack : TrackBase<NamePlateTrackInfo>, IRequireDispatcher
{
    IDispatcher? m_Dispatcher;
    bool m_IsDisplay;

    public void SetDispatcher(IDispatcher? dispatcher) => m_Dispatcher = dispatcher;

    protected override void OnInitialize(NamePlateTrackInfo info) { }

    protected override void OnSync(NamePlateTrackInfo info)
    {
        if (info.IsDisplay == m_IsDisplay)
            return;
        m_IsDisplay = info.IsDisplay;
        if (m_IsDisplay)
            Tell(info.PellomaID, MasterDataManager.I.FindPelloma(info.PellomaID)?.Description ?? "");
        else
            Tell(-info.PellomaID, "");
    }

    protected override void OnDispose() => Tell(-Info.PellomaID, "");

    void Tell(int id, string description) =>
        m_Dispatcher?.Dispatch(AvatarTrack.Event.DispActorName, new UILiveActorName.EventParam(id, description));
}
