using System.Numerics;

namespace Engine;

/// <summary>A finger in this frame. `Start` is where it came down, `Delta` how far it moved since the last frame, `DeltaTime` how long ago that was.</summary>
public readonly record struct Touch(
    int Id,
    TouchPhase Phase,
    Vector2 Position,
    Vector2 Delta,
    float DeltaTime,
    int TapCount,
    Vector2 Start
)
{
    /// <summary>It leaves the screen in this frame.</summary>
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}
