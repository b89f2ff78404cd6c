/// <summary>The stick that steers the robot. Positions are offsets from its middle, at most 40 long.</summary>
public interface IUIMoveButton
{
    Vector2 CurrentPos { get; }

    /// <summary>The stick's position during auto-run.</summary>
    Vector2 LockPos { get; }
    bool IsKeepMoving { get; }
    bool IsPrevKeeping { get; }
}
