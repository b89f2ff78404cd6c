namespace Brevant;

/// <summary>Keeps an object on the ground.</summary>
public interface IMapTerrainRaycastController
{
    /// <summary>Looks for the ground anew and at once, after the object was put elsewhere.</summary>
    void Reset();

    /// <summary>The object has stood on the ground since the last `Reset`.</summary>
    bool IsHitTerrain { get; }

    void Enable();
    void Disable();

    /// <summary>Goes on asking for roads and water after it has found some.</summary>
    bool IsLoopComponentRay { get; set; }
    Action? OnNoHitComponent { get; set; }
}
