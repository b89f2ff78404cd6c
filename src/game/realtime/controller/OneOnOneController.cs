/*
 * Exposes the places of the lever and the button, and listens to a dispatcher from Bind until
 * Unbind or destruction.
 */
using Brevant.Live.Service;
using Quorix.SimpleEvent;

namespace Brevant.Realtime;

/// <summary>The controller that stands on the stage: it moves as the player's does.</summary>
public sealed class OneOnOneController : SyncTrackHandlerBase<OneOnOneSyncControllerInfo>
{
    Transform m_LeverRoot,
        m_ButtonRoot;
    IDispatcher? m_Dispatcher;

    public Transform LeverRoot => m_LeverRoot;
    public Transform ButtonRoot => m_ButtonRoot;

    public void Bind(IDispatcher dispatcher) => (m_Dispatcher = dispatcher).Bind(this);

    public void Unbind()
    {
        m_Dispatcher?.Unbind(this);
        // Forgetting the dispatcher makes a second Unbind harmless, such as the one from
        // OnDestroyed.
        m_Dispatcher = null;
    }

    protected override void OnDestroyed()
    {
        Unbind();
        base.OnDestroyed();
    }
}
