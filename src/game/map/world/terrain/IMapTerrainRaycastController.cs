namespace Brevant;

/// Keeps an object on the ground.
public interface IMapTerrainRaycastController
{
    /// Looks for the ground anew and at once, after the object was put elsewhere.
    void Reset();

    /// The object has stood on the ground since the last `Reset`.
    bool IsHitTerrain { get; }

    void Enable();
    void Disable();

    /// Goes on asking for roads and water after it has found some.
    bool IsLoopComponentRay { get; set; }
    Action? OnNoHitComponent { get; set; }
}
