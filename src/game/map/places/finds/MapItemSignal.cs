using Brevant;

/// <summary>An item that is hidden in a traffic light.</summary>
public class MapItemSignal : MapHiddenItem
{
    /// <summary>Set while the item waits for a traffic light.</summary>
    public MapRoadLatticeController? m_RoadCtrl;

    public enum EventSignal
    {
        Create = 0,
    }

    protected override void Hide() => m_Map.Dispatcher.Dispatch(EventSignal.Create, this);

    protected override void OnDestroyed() => m_RoadCtrl?.RemoveItem(this);
}
