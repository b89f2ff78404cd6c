using Brevant;

/// A thing that hides in a tree until the robot brushes it.
public class MapItemTree : Component
{
    public MapTreeBehavior? m_TreeBehavior;
    public MapTreeCreator? m_TreeCreator;

    public enum EventTree
    {
        Create = 0,
    }

    public LatLng LatLng { get; set; }

    /// The tree.
    public Transform? Obj { get; private set; }

    /// With who touched the tree, and its place.
    public Action<Collider, Vector3>? OnAddAction { get; set; }

    public void SetObj(Transform? obj) => Obj = obj;

    public void ApplySituation(Situation situation)
    {
        if (Obj.Exists())
            Obj.Object.GetInChildren<MapSituationData>(inactiveToo: true)?.Apply(situation);
    }

    public void OnUpdate() { }
}
