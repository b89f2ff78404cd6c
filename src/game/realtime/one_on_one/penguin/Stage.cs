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

    /// Where the penguins begin.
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

    /// It keeps its size as yet.
    public void Shrink() => m_Dispatcher?.Dispatch(Event.ShrinkCompleted);
}
