using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Fruits;

/// The ground below the bowl: no fruit may reach it.
public class Stage : StagePart<FruitsSyncStageInfo>, ITriggerEnter
{
    public enum Event
    {
        FallFruit = 0,
    }

    Hinge m_BawlHinge;

    public void Bind(IDispatcher dispatcher) => Listen(dispatcher);

    /// From now on the bowl hangs from the stage.
    public void JointBawl(Body bawlRigidbody) => m_BawlHinge.ConnectedBody = bawlRigidbody;

    public void OnTriggerEnter(Collider other)
    {
        if (other.Body?.Object.Get<Fruit>() != null)
            m_Dispatcher?.Dispatch(Event.FallFruit);
    }
}
