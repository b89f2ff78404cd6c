using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Penguin;

/// <summary>The ice floe.</summary>
public class Stage : StagePart<PenguinSyncStageInfo>
{
    public enum Event
    {
        ShrinkCompleted = 0,
    }

    /// <summary>The start positions of the penguins.</summary>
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

    /// <summary>The stage keeps its size as yet: this only says that it is done.</summary>
    public void Shrink() => m_Dispatcher?.Dispatch(Event.ShrinkCompleted);
}
