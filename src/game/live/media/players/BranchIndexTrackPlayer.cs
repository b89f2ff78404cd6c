/*
 * Seeks the sample for the present tick and dispatches one event for each branch in it. This
 * happens on every update, changed or not, so listeners must bear repeats. Until `Setup` gives a
 * dispatcher, only the receiver advances.
 */
using Quorix.SimpleEvent;

namespace Quorix.Pelloma.Media;

/// <summary>Tells which branches of the ladder lottery are there now.</summary>
public sealed class BranchIndexTrackPlayer : TrackPlayer
{
    TrackDataReceiver<BranchIndexMediaData> m_Receiver;
    IDispatcher? m_Dispatcher;

    public enum Event
    {
        ChangeActiveBeanBranch = 0,
    }

    public record Param(int Index, bool ActiveBool);

    public void Setup(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    protected override void OnInitialize() => m_Receiver = AddReceiver<BranchIndexMediaData>();

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        if (m_Dispatcher is null || m_Receiver.Current?.BranchActiveID is not { } branches)
            return;
        // A sample of true, false sends index 0 as active and index 1 as inactive.
        for (var i = 0; i < branches.Length; i++)
            m_Dispatcher.Dispatch(Event.ChangeActiveBeanBranch, new Param(i, branches[i]));
    }
}
