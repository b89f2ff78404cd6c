/*
 * Holds the state of one pooled signal: which model is shown, what is hidden in it and whether its
 * foot stands on free ground. MapSignalCreator makes it, shares its list with it and drives it
 * from there.
 */
namespace Brevant;

/// <summary>A traffic signal. From afar it has a simpler model, and something may hide in it.</summary>
public class MapSignalBehaviour : Component
{
    const string HitPoint = "HitPoint";

    Collider? m_Collider;
    SceneObject? m_FarObject;
    SceneObject? m_NearObject;
    List<MapSignalBehaviour>? m_List;
    bool m_IsFar;

    public Action<Collider, Vector3>? OnAddAction { get; private set; }

    /// <summary>
    /// Null empties the signal, which matters when a pooled one is used at a new crossing.
    /// </summary>
    public void SetAddAction(Action<Collider, Vector3>? action) => OnAddAction = action;

    public static MapSignalBehaviour Attach(SceneObject signal, List<MapSignalBehaviour> list)
    {
        var behaviour = signal.Add<MapSignalBehaviour>();
        behaviour.Initialize(list);
        return behaviour;
    }

    protected override void OnCreated() => m_Collider = Object.GetInChildren<Collider>(inactiveToo: true);

    /// <summary>
    /// The list belongs to the caller, who also has to add the signal to it; here it is kept only
    /// so that OnDestroyed can take the signal out.
    /// </summary>
    public void Initialize(List<MapSignalBehaviour> list)
    {
        m_List = list;
        m_FarObject = Object.Find("FarMesh");
        m_NearObject = Object.Find("NearMesh");
    }

    public void OnFar() => Show(isFar: true);

    public void OnNear() => Show(isFar: false);

    void Show(bool isFar)
    {
        // m_IsFar starts as false, so OnNear changes nothing before the first OnFar, and until
        // then the models stay as the template had them.
        if (m_IsFar == isFar)
            return;
        m_IsFar = isFar;
        m_FarObject?.ActiveSelf = isFar;
        m_NearObject?.ActiveSelf = !isFar;
    }

    /// <summary>True when the signal stands neither on a road nor in water.</summary>
    public bool CheckFloor()
    {
        foreach (var child in Object.Children)
        {
            // Only direct children with this name are tested. A signal that has none passes.
            if (child.Name != HitPoint)
                continue;
            var hits = GoogleMapManager.SphereCastAllTerrain(child.Transform.Position, 0.1f, GoogleMapManager.FootMask);
            if (GoogleMapManager.ContainSegment(hits) || GoogleMapManager.ContainWater(hits))
                return false;
        }
        return true;
    }

    public void EnableCollider(bool isEnable)
    {
        if (m_Collider.Exists())
            m_Collider.Enabled = isEnable;
    }

    protected override void OnDestroyed() => m_List?.Remove(this);
}
