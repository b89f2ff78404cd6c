using Quorix.SimpleEvent;

namespace Brevant.Realtime.Bird;

/// <summary>The weight in the stick: when it touches the table, the stick has fallen.</summary>
public class TargetDeadBall : Component, ITriggerEnter
{
    IDispatcher? m_Dispatcher;

    public void Setup(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    public void OnTriggerEnter(Collider other)
    {
        if (other.Object.Get<Platform>() is not null)
            m_Dispatcher?.Dispatch(InGameStateStability.RecieveEvent.Faild);
    }
}
