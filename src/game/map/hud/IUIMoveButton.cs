/// <summary>The stick, as the robot reads it. Offsets from its middle are at most 40 long.</summary>
public interface IUIMoveButton
{
    Vector2 CurrentPos { get; }

    /// <summary>The stick's position during auto-run.</summary>
    Vector2 LockPos { get; }
    bool IsKeepMoving { get; }
    bool IsPrevKeeping { get; }
}
