/// The stick, as the robot reads it. Offsets from its middle are at most 40 long.
public interface IUIMoveButton
{
    Vector2 CurrentPos { get; }

    /// The stick's position during auto-run.
    Vector2 LockPos { get; }
    bool IsKeepMoving { get; }
    bool IsPrevKeeping { get; }
}
