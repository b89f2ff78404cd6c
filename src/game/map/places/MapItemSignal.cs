using Brevant;

/// A thing that hides in a traffic signal.
public class MapItemSignal : Component
{
    /// Set while it waits for a signal.
    public MapRoadLatticeController? m_RoadCtrl;

    public enum EventSignal
    {
        Create = 0,
    }

    public Action<Collider, Vector3>? OnAddAction { get; set; }

    protected override void OnDestroyed() => m_RoadCtrl?.RemoveItem(this);
}
