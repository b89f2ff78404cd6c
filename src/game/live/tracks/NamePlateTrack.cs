using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Tells the viewers who a performer is.</summary>
public class NamePlateTrack : TrackBase<NamePlateTrackInfo>, IRequireDispatcher
{
    IDispatcher? m_Dispatcher;
    int m_Shown;

    public void SetDispatcher(IDispatcher? dispatcher) => m_Dispatcher = dispatcher;

    protected override void OnInitialize(NamePlateTrackInfo info) { }

    /// <summary>A slow machine may miss the moment between two performers, when nobody's name is shown.</summary>
    protected override void OnSync(NamePlateTrackInfo info)
    {
        var shown = info.IsDisplay ? info.PellomaID : 0;
        if (shown == m_Shown)
            return;
        Hide();
        m_Shown = shown;
        if (shown != 0)
            Tell(shown, MasterDataManager.I.FindPelloma(shown)?.Description ?? "");
    }

    protected override void OnDispose() => Hide();

    void Hide()
    {
        if (m_Shown != 0)
            Tell(-m_Shown, "");
        m_Shown = 0;
    }

    void Tell(int id, string description) =>
        m_Dispatcher?.Dispatch(AvatarTrack.Event.DispActorName, new UILiveActorName.EventParam(id, description));
}
