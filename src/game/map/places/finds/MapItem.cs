/*
 * Represents one item on the map, from its record through loading its model to its pick-up or
 * expiry. Create places the object and calls Initialize, which adds a disabled trigger collider
 * and asks LoadEntiry whether to load the model; the collider is enabled only when that model
 * arrives. A touch leads to CorrectItem, which reports ItemGet through the map's dispatcher. The
 * item does not destroy itself: MapItemManager listens to these events and owns the object's
 * removal on expiry.
 */
using Brevant;

/// <summary>An item on the map that the robot can pick up. Its model exists only while the robot is near.</summary>
public class MapItem : Component, IMapPickUp, ITriggerEnter, IMapRaderObject
{
    const float ColliderRadius = 1.25f;

    /// <summary>World units, squared.</summary>
    const float ShowDistance = 250000;
    const string ModelPath = "ItemObjects/";

    SphereCollider? m_Collider;
    SceneObject? m_Object,
        m_GlowEffect,
        m_SpownEffect;
    MapTerrainRaycastHitController? m_RaycastCtrl;

    /// <summary>The number of the latest load. Results of older ones are ignored.</summary>
    int m_Load;
    bool m_IsLoading;

    [NonSerialized]
    protected MapManager m_Map;
    protected bool m_IsCollect;

    /// <summary>With the item; `MoveFloatOrigin` with its record.</summary>
    public enum Event
    {
        ItemGet = 0,
        ItemRemove = 1,
        MoveFloatOrigin = 2,
        Show = 3,
        Hide = 4,
    }

    [NonSerialized]
    public Brevant.Net.MapItem Data;

    MapObjectRaderController.IconType IMapRaderObject.RaderType => MapObjectRaderController.IconType.MapItem;
    Vector3 IMapRaderObject.RaderPosition => Transform.Position;
    Color IMapRaderObject.RaderColor => Color.White;
    /// <summary>
    /// The collider is enabled together with the model, so an item that is still loading, or one
    /// that hides in another object, stays off the radar.
    /// </summary>
    bool IMapRaderObject.IsOnRader => Object.Active && m_Collider!.Enabled && !m_IsCollect;

    public static T Create<T>(
        Brevant.Net.MapItem data,
        MapManager map,
        SceneObject parent,
        Vector3 position,
        Vector3 loadPos
    )
        where T : MapItem
    {
        var item = new SceneObject($"MapItem {data.UniqueId}", parent) { Layer = (int)Layer.ObjectOnMap }.Add<T>();
        // The position must be set before Initialize, because LoadEntiry measures the distance
        // from it.
        item.Transform.Position = position + Vector3.UnitY;
        item.Initialize(data, map, loadPos);
        return item;
    }

    protected virtual void Initialize(Brevant.Net.MapItem data, MapManager map, Vector3 loadPos)
    {
        Data = data;
        m_Map = map;
        m_Collider = Object.Add<SphereCollider>();
        m_Collider.Radius = ColliderRadius;
        m_Collider.IsTrigger = true;
        m_Collider.Enabled = false;
        // In a dungeon the terrain check is left out; OnEscapeDungeon adds it later if the item is
        // still there.
        if (map.PlayerManager.GetCondition() != MapPlayerManager.Condition.DUNGEON)
            AddRaycastController();
        LoadEntiry(loadPos);
        map.Dispatcher.Dispatch(MapObjectRaderController.ReceiveEvent.Add, this);
    }

    protected virtual void AddRaycastController() =>
        m_RaycastCtrl = MapTerrainRaycastHitController.Attach(Object, 1, 0, onTerrainHit: () =>
            Transform.Position += Vector3.UnitY
        );

    /// <summary>Makes the model while the robot's position is near enough.</summary>
    public virtual void LoadEntiry(Vector3 pos)
    {
        if (IsDestroyed)
            return;
        // The limit is 500 units, as 500 × 500 = 250000. An existing model is kept at any
        // distance, since Create then returns at once; for an item without one, Delete cancels a
        // load that is still running.
        if (m_Object is not null || Vector3.DistanceSquared(Transform.Position, pos) <= ShowDistance)
            Create(true, null);
        else
            Delete();
    }

    /// <summary>Shows the model. If loading fails, the next call tries again.</summary>
    public void Create(bool isCollider, Action? onComplete)
    {
        if (m_Object is not null || m_IsLoading || Data.Items.Length == 0)
            return;
        m_IsLoading = true;
        var load = ++m_Load;
        ResourceManager
            .I.Load<SceneObject>(ModelPath + Data.Items[0].ItemId, "Model")
            .ManualHandling()
            .Observe(
                (model, error) =>
                {
                    // Delete raises the number too. If load 1 is running and Delete makes the
                    // number 2, the answer to load 1 ends here, before it can touch the loading
                    // flag, which may belong to a newer load by then.
                    if (load != m_Load || IsDestroyed)
                        return;
                    m_IsLoading = false;
                    if (error is not null)
                        return;
                    m_Object = model.Copy(Object);
                    m_GlowEffect = m_Map.Resource.Effect.ItemGlow?.Copy(Object);
                    m_SpownEffect = m_Map.Resource.Effect.SpownEffect?.Copy(Object);
                    // MapHiddenItem passes false: its item hops out first and collects itself on
                    // landing, without a trigger.
                    m_Collider!.Enabled = isCollider;
                    onComplete?.Invoke();
                    m_Map.Dispatcher.Dispatch(Event.Show, this);
                }
            );
    }

    /// <summary>Hides the model; the item stays.</summary>
    public void Delete()
    {
        m_SpownEffect?.Destroy();
        m_Object?.Destroy();
        m_GlowEffect?.Destroy();
        m_SpownEffect = m_Object = m_GlowEffect = null;
        m_Collider!.Enabled = m_IsLoading = false;
        m_Load++;
        m_Map.Dispatcher.Dispatch(Event.Hide, this);
    }

    /// <summary>Removes collider and glow while the item moves into the robot.</summary>
    public void Stop()
    {
        if (m_Collider.Exists())
            m_Collider.Enabled = false;
        m_GlowEffect?.Destroy();
        m_GlowEffect = null;
    }

    public void OnHitPlayer()
    {
        // No dungeon listener counts as no hit, so outdoors the item is collected. Only a position
        // that the listener claims for a dungeon blocks it.
        if (m_Map.PoiManager.DungeonListener?.IsDungeonHit(Transform.Position) != true)
            CorrectItem();
    }

    void ITriggerEnter.OnTriggerEnter(Collider other)
    {
        if (other.Object.Name == "EventCollider")
            CorrectItem();
    }

    protected void CorrectItem()
    {
        // Trigger, direct hit and the end of a hop can all lead here for the same item; once the
        // flag is set, further calls report nothing.
        if (m_IsCollect)
            return;
        m_Map.Dispatcher.Dispatch(Event.ItemGet, this);
        m_IsCollect = true;
    }

    /// <summary>
    /// A collected item does not expire, since its object is still needed while it moves into the
    /// robot.
    /// </summary>
    public virtual bool CheckExpire() => !m_IsCollect && Data.ExpireAt < TimeManager.I.CurrentTime;

    public void MoveFloatOrigin()
    {
        // Computes the place anew from the record instead of shifting it, which also drops the
        // lifts that terrain hits have added.
        Transform.Position = Data.CreatePos(m_Map.GoogleMapManager) + Vector3.UnitY;
        m_RaycastCtrl?.Reset();
        m_Map.Dispatcher.Dispatch(Event.MoveFloatOrigin, Data);
    }

    public void OnEnterDungeon() => m_RaycastCtrl?.Disable();

    public void OnEscapeDungeon()
    {
        if (m_RaycastCtrl is null)
            AddRaycastController();
        else
            m_RaycastCtrl.Enable();
    }

    /// <summary>Turns the item to the camera.</summary>
    protected override void OnFrame()
    {
        if (m_Object is not null && m_Map.MainCamera.Exists())
            m_Object.Transform.Rotation = m_Map.MainCamera.Transform.Rotation;
    }
}
