namespace Brevant;

/// <summary>Tells whether a landmark stands at a place.</summary>
public interface IMapCommon3DObjectListener
{
    bool IsHitAnyObject(Vector3 position);
    bool IsHitAnyObject(Bounds box);
    bool IsNearObject(Vector3 position);
}
