using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Tells what changes between two service infos: the performer's strength, and the weapons that she wins.</summary>
public sealed class ZombiePlayerTrackPlayer : TrackPlayer
{
    TrackDataReceiver<ZombiePlayerMediaData> m_Receiver;
    IDispatcher m_Dispatcher;
    int m_PrevPlayerRevision,
        m_PrevMagazineRevision,
        m_PrevGachaRevision;

    public enum Event
    {
        Player = 0,
        Magazine = 1,
        Gacha = 2,
    }

    public void SetUp(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    protected override void OnInitialize() => m_Receiver = AddReceiver<ZombiePlayerMediaData>();

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        if (m_Receiver.Current?.PlayerInfo is not { } player)
            return;
        if (player.PlayerRevisionNumber != m_PrevPlayerRevision)
            m_Dispatcher.Dispatch(Event.Player, player);
        if (player.MagazineRevisionNumber != m_PrevMagazineRevision)
            m_Dispatcher.Dispatch(Event.Magazine, player.MagazineName);
        // Going back in a recording lowers the number, and brings no weapon.
        if (player.GachaRevisionNumber > m_PrevGachaRevision)
            m_Dispatcher.Dispatch(Event.Gacha, player.GachaWeaponID);
        m_PrevPlayerRevision = player.PlayerRevisionNumber;
        m_PrevMagazineRevision = player.MagazineRevisionNumber;
        m_PrevGachaRevision = player.GachaRevisionNumber;
    }
}
