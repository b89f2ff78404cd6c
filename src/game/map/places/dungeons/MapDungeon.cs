using System.Collections;
using Brevant;
using Brevant.Net;

/// The entrance of a dungeon on the map. Who walks into it goes in.
public class MapDungeon : Component
{
    public enum Event
    {
        /// With its `NamedAreaCommon`: its time is over.
        ExpireTimeLimitedNameArea = 0,
        DisappearNamedArea = 1,
        OnDungeonAppear = 2,
        OnDestroyDungeonEntrance = 3,
    }

    const float ReleaseSeconds = 0.6f;

    [NonSerialized]
    MapDungeonManager m_Manager;
    SceneObject? m_Glow;
    bool m_IsEntered,
        m_IsLeaving;

    [NonSerialized]
    public NamedAreaCommon Data;

    public void Initialize(NamedAreaCommon data, MapDungeonManager manager)
    {
        (Data, m_Manager) = (data, manager);
        Object.Name = $"Dungeon {data.Name}";
        m_Glow = Object.Find("Glow");
        ColliderEventReceiver.Attach(Object, OnEnter, onExit: OnLeave);
        MapTerrainRaycastHitController.Attach(Object, 1, 0);
        MoveFloatOrigin();
    }

    public void MoveFloatOrigin() => Transform.Position = Data.CreatePos(m_Manager.Map.GoogleMapManager);

    /// The player is on his way to it.
    public void SetGlow(bool isDestination)
    {
        if (m_Glow != null)
            m_Glow.ActiveSelf = isDestination;
    }

    protected override void OnFrame()
    {
        if (m_IsLeaving || !Data.IsLimited || Data.TimeLimitedNamedArea.IsOpen(TimeManager.I.CurrentTime))
            return;
        m_Manager.Map.Dispatcher.Dispatch(Event.ExpireTimeLimitedNameArea, Data);
    }

    void OnEnter(Collider other)
    {
        if (m_IsEntered || m_IsLeaving || other.Object.Name != "EventCollider")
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

    /// It sinks away before the player's eyes, or is gone at once.
    public void Remove(bool isImmediate)
    {
        m_IsLeaving = true;
        if (isImmediate || !Object.Active)
            Object.Destroy();
        else
            Run(Release());
    }

    IEnumerator Release()
    {
        var size = Transform.LocalScale;
        for (var share = 1f; share > 0; share -= Clock.Delta / ReleaseSeconds)
        {
            Transform.LocalScale = size * (share * (2 - share));
            yield return null;
        }
        Object.Destroy();
    }
}
