namespace Engine;

/// <summary>
/// Implemented by components on the animator's object: all of them hear the named events that stand in its motions,
/// each event once, also when a long frame skips over it.
/// </summary>
public interface IMotionEventReceiver
{
    void OnMotionEvent(in MotionEvent motionEvent);
}

public readonly record struct MotionEvent(
    string Name,
    string Text = "",
    float Number = 0,
    int Integer = 0,
    Asset? Asset = null
);
