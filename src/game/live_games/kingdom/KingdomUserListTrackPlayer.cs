/*
 * Follows the timeline for the list of the best players and raises an event when names or points
 * in it differ from the last list announced.
 */
using Brevant.Live.Service;

namespace Quorix.Pelloma.Media;

/// <summary>Receives the list of the best players.</summary>
public sealed class KingdomUserListTrackPlayer : TrackPlayer
{
    TrackDataReceiver<KingdomUserList> m_Receiver;
    List<KingdomUserData> m_LatestList = [];

    public event Action<List<KingdomUserData>>? UpdateUserListEvent;

    protected override void OnInitialize() => m_Receiver = AddReceiver<KingdomUserList>();

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        // Without data at this tick the last list stands, and nobody is told.
        if (m_Receiver.Current?.UserList is not { } list)
            return;
        // Compares names and points in their order, so a swap of two players counts as a change
        // but a new icon alone does not. As the remembered list starts empty, an empty first list
        // raises nothing.
        if (
            list.Select(user => (user.UserName, user.Point))
                .SequenceEqual(m_LatestList.Select(user => (user.UserName, user.Point)))
        )
            return;
        m_LatestList = list;
        UpdateUserListEvent?.Invoke(list);
    }
}
