/*
 * Plays a press of the stage button whenever the dispatcher sends Use: down, then the action given
 * to Setup, then up again. Setup has to come first, as it binds the handler.
 */
using Brevant.Live.Service;
using Quorix.SimpleEvent;

namespace Brevant.Realtime;

/// <summary>The button of the controller on the stage.</summary>
public sealed class OneOnOneControllerButton : SyncTrackHandlerBase<OneOnOneSyncControllerButtonInfo>
{
    const float Depth = 0.025f,
        Seconds = 0.1f;

    IDispatcher? m_Dispatcher;
    Action? m_OnCompleteBeginAnim;

    public enum ReceiveEvent
    {
        Use = 0,
    }

    /// <summary>The action runs when the button is down.</summary>
    public void Setup(IDispatcher dispatcher, Action? onPressed)
    {
        m_Dispatcher = dispatcher;
        m_OnCompleteBeginAnim = onPressed;
        dispatcher.Bind(this);
    }

    public void Unbind()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    /// <summary>
    /// The way up starts when the way down is complete, so a whole press takes about 0.2 seconds.
    /// </summary>
    [EventHandler(ReceiveEvent.Use)]
    void Use() =>
        MoveTo(-Depth)
            .OnComplete(() =>
            {
                m_OnCompleteBeginAnim?.Invoke();
                MoveTo(0);
            });

    /// <summary>
    /// The height is a fixed local position and not a step, so repeated presses don't add up.
    /// </summary>
    Tween MoveTo(float height) => Transform.MoveTo(Transform.LocalPosition with { Y = height }, Seconds);

    protected override void OnDestroyed()
    {
        Unbind();
        base.OnDestroyed();
    }
}
