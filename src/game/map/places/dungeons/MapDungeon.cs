using System.Collections;
using Brevant;
using Brevant.Net;

/// <summary>The entrance of a dungeon on the map. The robot enters by walking into it. Some entrances exist only at certain hours.</summary>
public class MapDungeon : Component
{
    public enum Event
    {
        /// <summary>These two with its `NamedAreaCommon`. The first one means that the dungeon is closed for good, the second one until its next hours.</summary>
        ExpireTimeLimitedNameArea = 0,
        DisappearNamedArea = 1,
        OnDungeonAppear = 2,
        OnDestroyDungeonEntrance = 3,
    }

    const float GrowSeconds = 0.6f;

    [NonSerialized]
    MapDungeonManager m_Manager;
    MapTerrainRaycastHitController m_Ground;
    SceneObject? m_Glow;
    Vector3 m_Size;
    RunningTask? m_Growing;
    bool m_IsLeaving,
        m_IsAppeared;

    [NonSerialized]
    public NamedAreaCommon Data;

    /// <summary>A new entrance rises out of the ground as soon as the town is seen.</summary>
    public void Initialize(NamedAreaCommon data, MapDungeonManager manager, bool isNew)
    {
        Data = data;
        m_Manager = manager;
        Object.Name = $"Dungeon {data.Name}";
        m_Glow = Object.Find("Glow");
        m_Size = Transform.LocalScale;
        var player = manager.Map.PlayerManager;
        MapTouch.Attach(Object, player, () => manager.OnTouch(this), () => !m_IsLeaving && player.PlayerSpeed > 0);
        m_Ground = MapTerrainRaycastHitController.Attach(Object, 1, 0);
        MoveFloatOrigin();
        m_IsAppeared = data.IsAppear && !isNew;
        if (!m_IsAppeared)
            Transform.LocalScale = Vector3.Zero;
    }

    public void SetLight(SceneObject template)
    {
        if (!IsDestroyed)
            template.Copy(Object);
    }

    public void MoveFloatOrigin()
    {
        Transform.Position = Data.CreatePos(m_Manager.Map.GoogleMapManager);
        m_Ground.Reset();
    }

    /// <summary>Lets the entrance glow while the player is on his way to it.</summary>
    public void SetGlowEffect(bool isDestination) => m_Glow?.ActiveSelf = isDestination;

    protected override void OnFrame()
    {
        if (m_IsLeaving)
            return;
        if (!Data.IsLimited && Data.IsAppear != m_IsAppeared)
            ChangeAppearance();
        else if (Data.IsLimited && !Data.TimeLimitedNamedArea.IsOpen(TimeManager.I.CurrentTime))
            m_Manager.Map.Dispatcher.Dispatch(Event.ExpireTimeLimitedNameArea, Data);
    }

    void ChangeAppearance()
    {
        m_IsAppeared = !m_IsAppeared;
        Grow(m_IsAppeared);
        if (m_IsAppeared)
            m_Manager.Map.Dispatcher.Dispatch(Event.OnDungeonAppear);
        else
            m_Manager.Map.Dispatcher.Dispatch(Event.DisappearNamedArea, Data);
    }

    void Grow(bool isUp, Action? onEnd = null)
    {
        if (Data.LocationSourceType == LocationSourceType.QuestNamedArea)
            SoundManager.I.PlaySe(isUp ? SoundId.SE.MapDungeonAppearance : SoundId.SE.MapDungeonDisappear);
        m_Growing?.Stop();
        m_Growing = Run(Grow());

        IEnumerator Grow()
        {
            for (float time = 0; time < GrowSeconds; time += Clock.Delta)
            {
                var share = isUp ? time / GrowSeconds : 1 - time / GrowSeconds;
                Transform.LocalScale = m_Size * (share * (2 - share));
                yield return null;
            }
            Transform.LocalScale = isUp ? m_Size : Vector3.Zero;
            onEnd?.Invoke();
        }
    }

    /// <summary>Lets the entrance sink into the ground, or removes it at once.</summary>
    public void Remove(bool isImmediate)
    {
        m_IsLeaving = true;
        if (isImmediate || !Object.Active)
            Object.Destroy();
        else
            Grow(isUp: false, onEnd: () => Object.Destroy());
    }

    /// <summary>The town is hidden, so the entrance skips the rest of its growing or sinking.</summary>
    protected override void OnDisabled()
    {
        if (m_IsLeaving)
            Object.Destroy();
        else if (m_Manager is not null)
            Transform.LocalScale = m_IsAppeared ? m_Size : Vector3.Zero;
    }

    protected override void OnDestroyed()
    {
        if (m_Manager is not null && !m_Manager.IsDestroyed)
            m_Manager.Map.Dispatcher.Dispatch(Event.OnDestroyDungeonEntrance, Data.NamedAreaCommonId);
    }
}
