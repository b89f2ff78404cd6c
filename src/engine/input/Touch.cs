using System.Numerics;

namespace Engine;

/// <summary>A finger in this frame. `Delta` is how far it moved since the last one, `DeltaTime` how long ago that was.</summary>
public readonly record struct Touch(
    int Id,
    TouchPhase Phase,
    Vector2 Position,
    Vector2 Delta,
    float DeltaTime,
    int TapCount
);

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}
