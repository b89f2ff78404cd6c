namespace Brevant;

/// <summary>Whether a landmark stands in the way.</summary>
public interface IMapCommon3DObjectListener
{
    bool IsHitAnyObject(Vector3 position);
    bool IsHitAnyObject(Bounds box);
    bool IsNearObject(Vector3 position);
}
