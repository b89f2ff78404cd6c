/*
 * Wraps single changes to a transform in objects, which take effect when `Execute` runs and not
 * when they are made. The generic base keeps the transform and the value, and its subclasses write
 * that value to a position, a rotation or one component of them. Most of the sealed classes
 * inherit such a body unchanged and differ in type and in the transform they are given.
 */
namespace Map.Command;

/// <summary>Changes one of the camera's transforms. A command that is sent in each frame can be used again with another value.</summary>
public abstract class MapCommandCamera<T>(Transform transform, T value) : MapCommand
{
    protected readonly Transform m_Transform = transform;

    public T Value = value;

    /// <summary>
    /// Changes this very object and returns it, without a copy. If it is queued after `With(1)` and
    /// again after `With(2)` before either is carried out, both runs use 2.
    /// </summary>
    public MapCommandCamera<T> With(T value)
    {
        Value = value;
        return this;
    }
}

public class MapCommandCameraPosition(Transform camera, Vector3 pos = default) : MapCommandCamera<Vector3>(camera, pos)
{
    public override void Execute() => m_Transform.LocalPosition = Value;
}

public class MapCommandCameraHeight(Transform camera, float posY = 0) : MapCommandCamera<float>(camera, posY)
{
    /// <summary>
    /// The position is read when the command runs, so X and Z keep what an earlier command of the
    /// frame gave them.
    /// </summary>
    public override void Execute() => m_Transform.LocalPosition = m_Transform.LocalPosition with { Y = Value };
}

/// <summary>Moves the camera in the direction in which it looks, or back when the distance is negative.</summary>
public class MapCommandCameraDistance(Transform camera, float distance = 0) : MapCommandCamera<float>(camera, distance)
{
    public override void Execute()
    {
        // The place is counted from the parent's origin and not from where the camera is, so
        // running this twice moves it no further. At a Y angle of 0 a distance of 10 gives X 0 and
        // Z 10; at 90 degrees it gives X 10 and Z 0. Height is kept and the tilt plays no part.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(m_Transform.LocalAngles.Y));
        m_Transform.LocalPosition = new Vector3(sin * Value, m_Transform.LocalPosition.Y, cos * Value);
    }
}

public class MapCommandCameraAngleX(Transform camera, float angleX = 0) : MapCommandCamera<float>(camera, angleX)
{
    public override void Execute() => m_Transform.LocalAngles = m_Transform.LocalAngles with { X = Value };
}

/// <summary>
/// Must come before a `MapCommandCameraDistance` for the same transform, which reads this angle
/// when it runs.
/// </summary>
public class MapCommandCameraAngleY(Transform camera, float angleY = 0) : MapCommandCamera<float>(camera, angleY)
{
    public override void Execute() => m_Transform.LocalAngles = m_Transform.LocalAngles with { Y = Value };
}

public class MapCommandCameraRootPosition(Transform root, Vector3 pos = default) : MapCommandCamera<Vector3>(root, pos)
{
    /// <summary>
    /// This is the world position, whereas `MapCommandCameraPosition` sets the one relative to the
    /// parent.
    /// </summary>
    public override void Execute() => m_Transform.Position = Value;
}

/// <summary>
/// The default is the all-zero quaternion and not the identity, so a real rotation has to be given
/// here or through `With` before the command runs.
/// </summary>
public class MapCommandCameraRootRotation(Transform root, Quaternion rot = default)
    : MapCommandCamera<Quaternion>(root, rot)
{
    public override void Execute() => m_Transform.Rotation = Value;
}

/// <summary>Where the camera stands in a battle.</summary>
public sealed class MapCommandShootingCameraTargetPosition(Transform target, Vector3 pos)
    : MapCommandCameraRootPosition(target, pos);

public sealed class MapCommandShootingCameraTargetLocalAngleX(Transform target, float angleX)
    : MapCommandCameraAngleX(target, angleX);

/// <summary>Where the camera returns to after a battle.</summary>
public sealed class MapCommandShootingCameraReturnPosition(Transform target, Vector3 pos)
    : MapCommandCameraRootPosition(target, pos);

public sealed class MapCommandShootingCameraReturnAngleX(Transform target, float angleX)
    : MapCommandCameraAngleX(target, angleX);

// These move the pivot round which the camera turns, and which lifts it over hills.

public sealed class MapCommandTerrainHitControllerPos(Transform controller, Vector3 pos = default)
    : MapCommandCameraPosition(controller, pos);

/// <summary>
/// Has to follow a `MapCommandTerrainHitControllerPos` of the same frame, which would overwrite the
/// height.
/// </summary>
public sealed class MapCommandTerrainHitControllerPosY(Transform controller, float posY = 0)
    : MapCommandCameraHeight(controller, posY);

public sealed class MapCommandTerrainHitControllerAngle(Transform controller, Vector3 angle = default)
    : MapCommandCamera<Vector3>(controller, angle)
{
    /// <summary>
    /// Replaces all three angles, so commands for X or Y alone count only when they come after it.
    /// </summary>
    public override void Execute() => m_Transform.LocalAngles = Value;
}

public sealed class MapCommandTerrainHitControllerAngleX(Transform controller, float angleX = 0)
    : MapCommandCameraAngleX(controller, angleX);

public sealed class MapCommandTerrainHitControllerAngleY(Transform controller, float angleY = 0)
    : MapCommandCameraAngleY(controller, angleY);
