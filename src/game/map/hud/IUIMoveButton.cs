/// <summary>The stick that steers the robot. Positions are offsets from its middle, at most 40 long.</summary>
public interface IUIMoveButton
{
    /// <summary>True while a finger can steer the robot: the stick is on the screen, and nothing lies over it.</summary>
    bool IsThere { get; }
    bool IsTouched { get; }
    Vector2 CurrentPos { get; }

    /// <summary>The stick's position during auto-run.</summary>
    Vector2 LockPos { get; }
    bool IsKeepMoving { get; }
    bool IsPrevKeeping { get; }
}
