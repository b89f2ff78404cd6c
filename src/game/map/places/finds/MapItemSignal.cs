using Brevant;

/// <summary>A thing that hides in a traffic signal.</summary>
public class MapItemSignal : MapHiddenItem
{
    /// <summary>Set while the thing waits for a signal.</summary>
    public MapRoadLatticeController? m_RoadCtrl;

    public enum EventSignal
    {
        Create = 0,
    }

    protected override void Hide() => m_Map.Dispatcher.Dispatch(EventSignal.Create, this);

    protected override void OnDestroyed() => m_RoadCtrl?.RemoveItem(this);
}
