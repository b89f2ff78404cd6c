/*
 * Finds ground and features by casting from the object's place, and reports through callbacks.
 * Init stores the settings and calls Reset, which casts for both at once; OnFrame then repeats
 * each cast whenever its own timer reaches WaitTime. The ground is asked for again even after a
 * hit, so the object follows terrain that comes or changes later. The callbacks given to Attach
 * can run before Attach has returned.
 */
namespace Brevant;

/// <summary>Keeps its object on the ground, and looks for roads and water there until it has found some.</summary>
public class MapTerrainRaycastHitController : Component, IMapTerrainRaycastController
{
    const float WaitTime = 3;

    bool m_IsHitComponent;
    float m_TerrainTimer;
    float m_ComponentTimer;
    float m_Radius;
    float m_Offset;
    bool m_IsBounds;
    Action<List<Hit>>? m_OnComponentHit;
    Action? m_OnTerrainHit;
    Action? m_OnNoHitTerrain;

    public Action? OnNoHitComponent { get; set; }
    public bool IsHitTerrain { get; private set; }
    public bool IsLoopComponentRay { get; set; }

    /// <summary>`radius` is how far round the object roads and water count, `offset` how high above the ground it stands. With `isBounds` all corners of its box clear the ground.</summary>
    public static MapTerrainRaycastHitController Attach(
        SceneObject src,
        float radius,
        float offset,
        Action<List<Hit>>? onComponentHit = null,
        Action? onTerrainHit = null,
        Action? onNoHit = null,
        bool isBounds = false
    )
    {
        var controller = src.Add<MapTerrainRaycastHitController>();
        controller.Init(radius, onComponentHit, onTerrainHit, onNoHit, offset, isBounds);
        return controller;
    }

    public void Init(
        float radius,
        Action<List<Hit>>? onComponentHit,
        Action? onTerrainHit,
        Action? onNoHit,
        float offset,
        bool isBounds
    )
    {
        m_Radius = radius;
        m_Offset = offset;
        m_IsBounds = isBounds;
        m_OnComponentHit = onComponentHit;
        m_OnTerrainHit = onTerrainHit;
        m_OnNoHitTerrain = onNoHit;
        Reset();
    }

    public void Reset()
    {
        IsHitTerrain = m_IsHitComponent = false;
        // The ground comes first, because CheckTerrain moves the object and CheckComponents casts
        // its sphere from the new place.
        CheckTerrain();
        CheckComponents();
        m_TerrainTimer = m_ComponentTimer = 0;
    }

    public void Enable() => Enabled = true;

    public void Disable() => Enabled = false;

    void CheckTerrain()
    {
        if (FindPlace() is not { } place)
        {
            // A later miss leaves the object where it is and IsHitTerrain as it was; Reset is what
            // clears the flag.
            m_OnNoHitTerrain?.Invoke();
            return;
        }
        Transform.Position = place with { Y = place.Y + m_Offset };
        IsHitTerrain = true;
        m_OnTerrainHit?.Invoke();
    }

    Vector3? FindPlace()
    {
        var position = Transform.Position;
        if (!GoogleMapManager.GetRayCastPosition(GoogleMapManager.TerrainMask, position, out var ground))
            return null;
        if (!m_IsBounds)
            return ground;
        // Without a box there are no corners to test, so the caller gets null and treats it as no
        // ground.
        if (Object.GetInChildren<BoxCollider>() is not { } box)
            return null;
        var highest = ground.Y;
        foreach (var x in (ReadOnlySpan<int>)[-1, 1])
        foreach (var z in (ReadOnlySpan<int>)[-1, 1])
        {
            // Corners lie half a size from the box's centre: a centre X of 1 and a size X of 4
            // give -1 and 3.
            var corner = new Vector3(box.Center.X + x * box.Size.X / 2, 0, box.Center.Z + z * box.Size.Z / 2);
            GoogleMapManager.GetRayCastPosition(GoogleMapManager.TerrainMask, position + corner, out var hit);
            highest = Math.Max(highest, hit.Y);
        }
        return ground with { Y = highest };
    }

    void CheckComponents()
    {
        var hits = GoogleMapManager.SphereCastAllTerrain(Transform.Position, m_Radius, GoogleMapManager.FeatureMask);
        if (hits.Count == 0)
        {
            OnNoHitComponent?.Invoke();
            return;
        }
        m_IsHitComponent = true;
        m_OnComponentHit?.Invoke(hits);
    }

    protected override void OnFrame()
    {
        if (IsTimeUp(ref m_TerrainTimer))
            CheckTerrain();
        // The timer stands second so that it advances just while a search is still wanted.
        if ((!m_IsHitComponent || IsLoopComponentRay) && IsTimeUp(ref m_ComponentTimer))
            CheckComponents();
    }

    static bool IsTimeUp(ref float timer)
    {
        // The rest beyond WaitTime is dropped, not carried over: with frames of 2 the timer fires
        // at 4 and starts again from 0.
        timer += Clock.Delta;
        if (timer < WaitTime)
            return false;
        timer = 0;
        return true;
    }
}
