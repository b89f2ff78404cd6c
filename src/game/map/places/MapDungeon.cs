/*
 * Reports to the dungeon manager when the collider named EventCollider comes into an entrance.
 * Initialize must run first, as it sets the data and attaches both receivers. m_IsEntered lets one
 * touch through and holds off the next until OnLeave or ClearEntered resets it.
 */
using Brevant;
using Brevant.Net;

/// The entrance of a dungeon on the map. Who walks into it goes in.
public class MapDungeon : Component
{
    public enum Event
    {
        ExpireTimeLimitedNameArea = 0,
        DisappearNamedArea = 1,
        OnDungeonAppear = 2,
        OnDestroyDungeonEntrance = 3,
    }

    [NonSerialized]
    MapDungeonManager m_Manager;
    bool m_IsEntered;

    [NonSerialized]
    public NamedAreaCommon Data;

    public void Initialize(NamedAreaCommon data, MapDungeonManager manager)
    {
        (Data, m_Manager) = (data, manager);
        Object.Name = $"Dungeon {data.Name}";
        ColliderEventReceiver.Attach(Object, OnEnter, onExit: OnLeave);
        MapTerrainRaycastHitController.Attach(Object, 1, 0);
        MoveFloatOrigin();
    }

    /// <summary>
    /// Reads Data and m_Manager, so Initialize assigns both before it calls this.
    /// </summary>
    public void MoveFloatOrigin() => Transform.Position = Data.CreatePos(m_Manager.Map.GoogleMapManager);

    void OnEnter(Collider other)
    {
        if (m_IsEntered || other.Object.Name != "EventCollider")
            return;
        m_IsEntered = true;
        m_Manager.OnTouch(this);
    }

    void OnLeave(Collider other)
    {
        if (other.Object.Name == "EventCollider")
            m_IsEntered = false;
    }

    /// The robot stands outside again.
    public void ClearEntered() => m_IsEntered = false;
}
