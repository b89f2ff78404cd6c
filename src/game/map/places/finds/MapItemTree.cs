using Brevant;

/// <summary>An item that is hidden in a tree until the robot touches that.</summary>
public class MapItemTree : MapHiddenItem
{
    const float HitRadius = .5f,
        CheckOverlapInterval = 3;

    public MapTreeBehavior? m_TreeBehavior;
    public MapTreeCreator? m_TreeCreator;
    float m_Timer;

    public enum EventTree
    {
        Create = 0,
    }

    public LatLng LatLng => Data.LatLng;

    /// <summary>The tree in which the item is hidden.</summary>
    public Transform? Obj { get; private set; }

    /// <summary>True where the item can lie: neither on a road nor in water.</summary>
    public static bool CanCreateFloor(Vector3 position)
    {
        var hits = GoogleMapManager.SphereCastAllTerrain(position, HitRadius, GoogleMapManager.FeatureMask);
        return !GoogleMapManager.ContainSegment(hits) && !GoogleMapManager.ContainWater(hits);
    }

    protected override void Hide() => m_Map.Dispatcher.Dispatch(EventTree.Create, this);

    public void SetObj(Transform? obj) => Obj = obj;

    public void ApplySituation(Situation situation)
    {
        if (Obj.Exists())
            Obj.Object.GetInChildren<MapSituationData>(inactiveToo: true)?.Apply(situation);
    }

    /// <summary>Called by the tree creator in each frame.</summary>
    public void OnUpdate()
    {
        if (!m_TreeBehavior.Exists() || !m_TreeCreator.Exists())
            return;
        m_Timer += Clock.Delta;
        if (m_Timer <= CheckOverlapInterval)
            return;
        m_Timer = 0;
        m_TreeCreator.CheckHideOverlapTree(m_TreeBehavior);
    }

    protected override void OnDestroyed()
    {
        if (m_TreeCreator.Exists())
            m_TreeCreator.RemoveItem(this);
    }
}
