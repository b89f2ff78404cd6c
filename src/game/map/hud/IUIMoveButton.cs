/// The stick, as the robot reads it. Offsets from its middle are at most 40 long.
public interface IUIMoveButton
{
    Vector2 CurrentPos { get; }

    /// Where the stick is held while the robot runs on by itself.
    Vector2 LockPos { get; }
    bool IsKeepMoving { get; }
    bool IsPrevKeeping { get; }
}
