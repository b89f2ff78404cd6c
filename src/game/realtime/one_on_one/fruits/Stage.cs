using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace Brevant.Realtime.Fruits;

/// <summary>The ground below the bowl: no fruit may reach it.</summary>
public class Stage : StagePart<FruitsSyncStageInfo>, ITriggerEnter
{
    public enum Event
    {
        FallFruit = 0,
    }

    /// <summary>Degrees to each side; the spring brings the bowl back.</summary>
    const float Lean = 35,
        Spring = 100,
        Damper = 10;

    Hinge m_BawlHinge;

    public void Bind(IDispatcher dispatcher) => Listen(dispatcher);

    /// <summary>Attaches the bowl to the stage with a spring joint. Only the host simulates it.</summary>
    public void JointBawl(Body bawlRigidbody)
    {
        if (Authority != Authority.Master)
            return;
        bawlRigidbody.IsKinematic = false;
        m_BawlHinge.Limits = (-Lean, Lean);
        m_BawlHinge.Spring = (Spring, Damper, 0);
        m_BawlHinge.ConnectedBody = bawlRigidbody;
    }

    public void OnTriggerEnter(Collider other)
    {
        if (other.Body?.Object.Get<Fruit>() is not null)
            m_Dispatcher?.Dispatch(Event.FallFruit);
    }
}
