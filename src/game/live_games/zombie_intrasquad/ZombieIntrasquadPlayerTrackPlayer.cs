using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Tells what changes between two service infos: the performer's strength and weapons, and the time that is left. A jump back in a recording is a change too.</summary>
public sealed class ZombieIntrasquadPlayerTrackPlayer : TrackPlayer
{
    TrackDataReceiver<ZombieIntrasquadPlayerMediaData> m_Receiver;
    IDispatcher m_Dispatcher;
    int m_PrevPlayerRevision,
        m_PrevMagazineRevision,
        m_PrevRemainTime;

    public enum Event
    {
        Player = 0,
        Magazine = 1,
        RemainTime = 2,
    }

    public void SetUp(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    protected override void OnInitialize() => m_Receiver = AddReceiver<ZombieIntrasquadPlayerMediaData>();

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        if (m_Receiver.Current?.PlayerInfo is not { } player)
            return;
        if (player.PlayerRevisionNumber != m_PrevPlayerRevision)
            m_Dispatcher.Dispatch(Event.Player, player);
        if (player.MagazineRevisionNumber != m_PrevMagazineRevision)
            m_Dispatcher.Dispatch(Event.Magazine, player.MagazineName);
        if (player.RemainTime != m_PrevRemainTime)
            m_Dispatcher.Dispatch(Event.RemainTime, player.RemainTime);
        m_PrevPlayerRevision = player.PlayerRevisionNumber;
        m_PrevMagazineRevision = player.MagazineRevisionNumber;
        m_PrevRemainTime = player.RemainTime;
    }
}
