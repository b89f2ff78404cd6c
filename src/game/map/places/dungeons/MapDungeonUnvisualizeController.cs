/*
 * Deactivates marked objects near a point and activates them again later. SetUp must run first: it
 * gathers the marked objects whose colliders Unvisualize switches on just for its sphere query, so
 * that they can be found there without blocking anything between calls.
 */
namespace Brevant;

/// <summary>Hides the walls around a place in a dungeon for a while, where they would stand before the camera.</summary>
public class MapDungeonUnvisualizeController : Component
{
    /// <summary>World units.</summary>
    const float HideDistance = 8;
    const int DefaultLayer = 1;

    readonly List<Collider> m_Around = [];
    readonly List<SceneObject> m_HideList = [];
    List<MapUnvisualizeObject> m_UnVisualizeObjects = [];

    public void SetUp() => m_UnVisualizeObjects = Object.GetAllInChildren<MapUnvisualizeObject>();

    public void Unvisualize(Vector3 center, float radius = HideDistance)
    {
        EnableCollider(true);
        Physics.InSphere(center, radius, m_Around, DefaultLayer);
        EnableCollider(false);
        foreach (var thing in m_Around.Select(collider => collider.Object))
            if (thing.Get<MapUnvisualizeObject>() is not null)
            {
                thing.ActiveSelf = false;
                // Hidden objects add up over several calls, so one Visualize brings back all that
                // were hidden since the last one.
                m_HideList.Add(thing);
            }
    }

    public void Visualize()
    {
        foreach (var thing in m_HideList)
            thing.ActiveSelf = true;
        m_HideList.Clear();
    }

    void EnableCollider(bool isEnabled)
    {
        foreach (var thing in m_UnVisualizeObjects)
            thing.EnableCollider(isEnabled);
    }
}
