using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Penguin;

/// The ice floe.
public class Stage : StagePart<PenguinSyncStageInfo>
{
    public enum Event
    {
        ShrinkCompleted = 0,
    }

    /// The start positions of the penguins.
    public Transform ActorStartTrans,
        PlayerStartTrans;
    SceneObject m_Collider;
    Surface m_Mat;

    public void Init(IDispatcher dispathcer)
    {
        Listen(dispathcer);
        foreach (var collider in m_Collider.GetAllInChildren<Collider>())
            collider.Surface = m_Mat;
    }

    /// The stage keeps its size as yet: this only says that it is done.
    public void Shrink() => m_Dispatcher?.Dispatch(Event.ShrinkCompleted);
}
