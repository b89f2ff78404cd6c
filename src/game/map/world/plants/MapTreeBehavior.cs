namespace Brevant;

/// <summary>A tree that the robot can touch. From afar it has a simpler model, and something may hide in it.</summary>
public class MapTreeBehavior : Component
{
    Collider? m_Collider;
    SceneObject? m_FarObject;
    SceneObject[] m_NearObjects = [];
    Animator? m_Animator;
    List<MapTreeBehavior>? m_List;
    bool m_IsFar;

    /// <summary>Called with whoever touches the tree, and with its place.</summary>
    public Action<Collider, Vector3>? OnAddAction { get; private set; }

    public void SetAddAction(Action<Collider, Vector3>? action) => OnAddAction = action;

    public static MapTreeBehavior Attach(SceneObject tree, List<MapTreeBehavior> list)
    {
        var behavior = tree.Add<MapTreeBehavior>();
        behavior.Initialize(list);
        return behavior;
    }

    public static bool IsTree(SceneObject found) => found.Get<MapTreeBehavior>() is not null;

    protected override void OnCreated() => m_Collider = Object.GetInChildren<Collider>(inactiveToo: true);

    /// <summary>The tree stays in `list` until it is destroyed.</summary>
    public void Initialize(List<MapTreeBehavior> list)
    {
        m_List = list;
        m_Animator = Object.Get<Animator>();
        m_FarObject = Object.Find("FarMesh");
        m_NearObjects = [.. Object.Children.ToArray().Where(child => child != m_FarObject)];
    }

    public void OnFar() => Show(isFar: true);

    public void OnNear() => Show(isFar: false);

    void Show(bool isFar)
    {
        if (m_IsFar == isFar)
            return;
        m_IsFar = isFar;
        m_Animator?.Enabled = !isFar;
        m_FarObject?.ActiveSelf = isFar;
        foreach (var near in m_NearObjects)
            near.ActiveSelf = !isFar;
    }

    public void EnableCollider(bool isEnable)
    {
        if (m_Collider.Exists())
            m_Collider.Enabled = isEnable;
    }

    /// <summary>For a tree that hides an item: it is invisible until it stands on the ground, and is removed on roads, in water and in houses.</summary>
    public void SetTerrainHitController()
    {
        var renderers = Object.GetAllInChildren<Renderer>(inactiveToo: true);
        var snap = Object.GetOrAdd<MapTerrainRaycastHitController>();
        snap.Init(
            1,
            hits =>
            {
                if (
                    GoogleMapManager.ContainSegment(hits)
                    || GoogleMapManager.ContainWater(hits)
                    || GoogleMapManager.ContainExtrudedStructures(hits)
                )
                    Object.Destroy();
            },
            () => Enable(true),
            () => Enable(false),
            0,
            false
        );

        void Enable(bool isSeen)
        {
            foreach (var renderer in renderers)
                renderer.Enabled = isSeen;
        }
    }

    protected override void OnDestroyed() => m_List?.Remove(this);
}
