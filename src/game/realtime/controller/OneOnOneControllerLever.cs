/*
 * Turns the lever as the dispatcher's events say: Using sets its angle at once, and UnUse lets it
 * swing back upright over a short time. It hears them only between Bind and Unbind or destruction.
 */
using Brevant.Live.Service;
using Quorix.SimpleEvent;

namespace Brevant.Realtime;

/// <summary>The lever of the controller on the stage.</summary>
public sealed class OneOnOneControllerLever : SyncTrackHandlerBase<OneOnOneSyncControllerLeverInfo>
{
    const float Lean = 0.75f,
        Seconds = 0.1f;

    IDispatcher? m_Dispatcher;

    public enum ReceiveEvent
    {
        Using = 0,
        UnUse = 1,
    }

    public class UpdateRotateParam
    {
        /// <summary>The position of the lever. Values beyond 1 count as 1.</summary>
        public Vector2 Input;
    }

    public void Bind(IDispatcher dispatcher) => (m_Dispatcher = dispatcher).Bind(this);

    public void Unbind()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    [EventHandler(ReceiveEvent.Using)]
    void Using(UpdateRotateParam param)
    {
        // The limited value is written back into the sender's object. Angle needs this limit: 0.75
        // times at most 1 stays within what Asin accepts.
        param.Input = Vector2.Clamp(param.Input, -Vector2.One, Vector2.One);
        // An input of 1 leans it by about 48.6 degrees and 0.5 by about 22.
        Transform.LocalAngles = new Vector3(Angle(param.Input.Y), 0, -Angle(param.Input.X));
    }

    [EventHandler(ReceiveEvent.UnUse)]
    void UnUse()
    {
        // The start is kept, so that each step blends from the same rotation.
        var from = Transform.LocalRotation;
        Tween.Value(
            0f,
            1f,
            Seconds,
            share => Transform.LocalRotation = Quaternion.Slerp(from, Quaternion.Identity, share),
            this
        );
    }

    /// <summary>Degrees.</summary>
    static float Angle(float input) => MathF.Asin(Lean * input) * 180 / MathF.PI;

    protected override void OnDestroyed()
    {
        Unbind();
        base.OnDestroyed();
    }
}
