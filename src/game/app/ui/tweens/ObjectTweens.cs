/*
 * Moves, turns or scales an object from the value it had first to a target. `TweenBase` drives
 * these classes: `OnAwake` stores the start, `OnStartTween` puts it back before a run, and
 * `GetTween` builds the movement that the base wraps in delays, curve and loops.
 */
namespace Brevant;

public class TweenMove : TweenBase
{
    public Vector3 position;

    /// <summary>False when the values are in world space.</summary>
    public bool isLocal = true;

    /// <summary>
    /// Measured in the space that `isLocal` chose in `OnAwake`; switching it later would write
    /// these numbers into the other space.
    /// </summary>
    [NonSerialized]
    Vector3 startPosition;

    protected override void OnAwake() => startPosition = isLocal ? Transform.LocalPosition : Transform.Position;

    protected override void OnStartTween()
    {
        if (isLocal)
            Transform.LocalPosition = startPosition;
        else
            Transform.Position = startPosition;
    }

    protected override Tween GetTween() => Transform.MoveTo(position, duration, inWorld: !isLocal);
}

public class TweenRotate : TweenBase
{
    /// <summary>How the object turns: the shortest way; as the numbers say, also several times round; or by so much more, about the axes of the world or its own.</summary>
    public enum Mode
    {
        Fast = 0,
        FastBeyond360 = 1,
        WorldAxisAdd = 2,
        LocalAxisAdd = 3,
    }

    public Vector3 rotation;
    public bool isLocal = true;
    public Mode mode;

    [NonSerialized]
    Quaternion startRotation;

    Quaternion Rotation
    {
        get => isLocal ? Transform.LocalRotation : Transform.Rotation;
        set
        {
            if (isLocal)
                Transform.LocalRotation = value;
            else
                Transform.Rotation = value;
        }
    }

    protected override void OnAwake() => startRotation = Rotation;

    protected override void OnStartTween() => Rotation = startRotation;

    protected override Tween GetTween()
    {
        // The tween is built before its delay has passed, so `OnStart` reads the rotation again
        // when it really begins.
        var from = startRotation;
        return Tween
            .Value(0, 1, duration, part => Rotation = Turned(from, part), Transform)
            .OnStart(() => from = Rotation);
    }

    /// <summary>
    /// Works from the fixed `from`, not from the last frame, so added turns don't pile up: a
    /// rotation of 90 at part 0.5 adds 45. `FastBeyond360` runs through the numbers: from 0 to 720,
    /// part 0.25 gives 180, where `Slerp` would only see the end position. The added turn stands
    /// left of `from` for the outer axes, right of it for the object's own.
    /// </summary>
    Quaternion Turned(Quaternion from, float part) =>
        mode switch
        {
            Mode.Fast => Quaternion.Slerp(from, Rotations.FromAngles(rotation), part),
            Mode.FastBeyond360 => Rotations.FromAngles(Vector3.Lerp(Rotations.ToAngles(from), rotation, part)),
            Mode.WorldAxisAdd => Rotations.FromAngles(rotation * part) * from,
            _ => from * Rotations.FromAngles(rotation * part),
        };
}

public class TweenScale : TweenBase
{
    public Vector3 scale = Vector3.One;

    [NonSerialized]
    Vector3 startScale;

    protected override void OnAwake() => startScale = Transform.LocalScale;

    protected override void OnStartTween() => Transform.LocalScale = startScale;

    protected override Tween GetTween() => Transform.ScaleTo(scale, duration);
}
