namespace Brevant.Share;

/// <summary>Tells where something is.</summary>
public interface ITransformGetter
{
    Vector3 GetPosition();
    Quaternion GetRotation();
}

/// <summary>Tells where its own object is in the world.</summary>
public class SimpleTransformGetter : Component, ITransformGetter
{
    public Vector3 GetPosition() => Transform.Position;

    public Quaternion GetRotation() => Transform.Rotation;
}
