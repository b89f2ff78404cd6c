namespace Brevant;

/// <summary>Returns the objects that its own object has borrowed to their pool, when that is destroyed.</summary>
public class MapObjectPoolOwner : Component
{
    readonly List<MapObjectPoolController.PoolData> m_List = new(20);
    MapObjectPoolController? m_Ctrl;

    public void Entry(MapObjectPoolController.PoolData data, MapObjectPoolController ctrl)
    {
        m_List.Add(data);
        m_Ctrl = ctrl;
    }

    protected override void OnDestroyed()
    {
        foreach (var data in m_List)
            m_Ctrl?.Return(data);
        m_List.Clear();
    }
}
