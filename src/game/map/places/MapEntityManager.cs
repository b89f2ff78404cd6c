/*
 * Owns six child managers, one for each kind of entity, and keeps them in step with the robot, the
 * server and the state of the map. OnCreated makes them, PreInit binds the event handlers and Init
 * hands over the map. In the town, events lead to Request, and OnEntityResponse shares the answer
 * out among the six. For a dungeon, StartGoDungeon clears them, asks the server anew and reports
 * back through onComplete. m_All lets clearing, hiding and shifting treat the six alike.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>What the server puts around the robot: enemies, items, treasures. It is requested as the robot moves on, and when it enters a dungeon.</summary>
public class MapEntityManager : Component, IEntityListener, IEntityDungeonListener, IFishListener
{
    public enum Event
    {
        /// <summary>With the quest that waits in the dungeon.</summary>
        OnQuestNamedAreaEnter = 0,
    }

    MapManager? m_Map;
    MapEnemyManager m_EnemyManager;
    MapItemManager m_ItemManager;
    MapTreasureBoxManager m_TreasureBoxManager;
    MapRecoverySpotManager m_RecoverySpotManager;
    MapInformationSpotManager m_InformationSpotManager;
    MapFishManager m_FishManager;
    IMapEntities[] m_All = [];
    /// <summary>
    /// Kept by BeforeMapJump until GoogleMapManager announces its own MapJump, when the entities of
    /// the destination are requested.
    /// </summary>
    LatLng m_JumpLatLng;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    public MapEnemyManager EnemyManager => m_EnemyManager;
    public MapFishManager FishManager => m_FishManager;
    public IMapTreasureBoxListener TreasureBoxListener => m_TreasureBoxManager;

    protected override void OnCreated()
    {
        m_EnemyManager = Make<MapEnemyManager>("EnemyManager");
        m_ItemManager = Make<MapItemManager>("ItemManager");
        m_TreasureBoxManager = Make<MapTreasureBoxManager>("TreasureBoxManager");
        m_RecoverySpotManager = Make<MapRecoverySpotManager>("RecoverySpotManager");
        m_InformationSpotManager = Make<MapInformationSpotManager>("InformationSpotManager");
        m_FishManager = Make<MapFishManager>("FishManager");
        m_All =
        [
            m_EnemyManager,
            m_ItemManager,
            m_TreasureBoxManager,
            m_RecoverySpotManager,
            m_InformationSpotManager,
            m_FishManager,
        ];
    }

    T Make<T>(string name)
        where T : Component => new SceneObject(name, Object).Add<T>();

    /// <summary>
    /// Handlers can be called from here on, possibly before Init; Request and ToLatLng therefore
    /// allow for m_Map being null.
    /// </summary>
    public void PreInit(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
    }

    public void Init(MapManager map)
    {
        m_Map = map;
        m_EnemyManager.Initialize(map);
        m_ItemManager.Initialize(map);
        m_TreasureBoxManager.Initialize(map);
        m_RecoverySpotManager.Initialize(map);
        m_InformationSpotManager.Init(map);
        m_FishManager.Initialize(map);
        AppEventManager.I.OnResume += OnResume;
    }

    protected override void OnDestroyed()
    {
        // A set m_Map means that Init has run and subscribed. The event manager may be gone first
        // at shutdown, so it is checked before use.
        if (m_Map is not null && AppEventManager.IsValid())
            AppEventManager.I.OnResume -= OnResume;
    }

    /// <summary>
    /// Reads speed and heading at the moment of asking. It needs m_Map: Request checks that itself,
    /// but RequestWait must not be started before Init.
    /// </summary>
    MapNetworkEntitiesParam Ask(LatLng latLng, bool isBlockUI) =>
        new()
        {
            LatLng = latLng,
            Velocity = m_Map!.PlayerManager.PlayerSpeed,
            Azimuth = m_Map.PlayerManager.PlayerRot.Y,
            OnSuccess = OnEntityResponse,
            IsBlockUI = isBlockUI,
        };

    void Request(LatLng latLng, bool isBlockUI)
    {
        if (m_Map is not null)
            MapNetworkEntities.Request(Ask(latLng, isBlockUI));
    }

    /// <summary>Ends when the nearest enemy stands on the map, since the robot may have to turn towards it.</summary>
    public IEnumerator RequestWait(LatLng latLng, bool isBlockUI)
    {
        yield return MapNetworkEntities.RequestWait(Ask(latLng, isBlockUI));
        // Ends at once when no enemies are being created; otherwise the first finished enemy is
        // enough, and the rest may follow later.
        yield return WaitFor.While(() => m_EnemyManager is { IsCreating: true, CreatedFirstEnemy: false });
    }

    void OnEntityResponse(LatLng latLng, MapEntitiesResponse response)
    {
        // An answer about the town that comes late is of no use in the dungeon.
        if (IsDestroyed || m_EnemyManager.IsDungeon)
            return;
        m_EnemyManager.OnEntityResponse(latLng, response.SpawnLocations);
        m_ItemManager.OnEntityResponse(latLng, response.MapItems);
        m_TreasureBoxManager.OnEntityResponse(latLng, response.Treasures);
        m_RecoverySpotManager.OnEntityResponse(response.RecoverySpots);
        m_InformationSpotManager.OnResponse(response.InformationSpot);
        m_FishManager.OnEntityResponse(response.FishSpawnInfoList);
    }

    /// <summary>
    /// Asks without blocking the UI, whereas EntityRequest below blocks it.
    /// </summary>
    [EventHandler(MapPlayerManager.Event.ApiRequest)]
    void ApiRequest(MapPlayerManager.MovePosParam param) => Request(ToLatLng(param.Pos), false);

    [EventHandler(MapPlayerManager.Event.EntityRequest)]
    void EntityRequest(MapPlayerManager.MovePosParam param) => Request(ToLatLng(param.Pos), true);

    /// <summary>
    /// The default stands in only before Init, when Request sends nothing anyway.
    /// </summary>
    LatLng ToLatLng(Vector3 pos) => m_Map?.GoogleMapManager.FromVector3ToLatLng(pos, true) ?? default;

    [EventHandler(MapEnemyCounter.Event.RequestEntity)]
    void EnemyCounterRequest(LatLng latLng) => Request(latLng, true);

    [EventHandler(MapPlayerManager.Event.LoadEntity)]
    void LoadEntity(MapPlayerManager.MovePosParam param)
    {
        m_EnemyManager.LoadEntity(param.Pos);
        m_ItemManager.LoadEntity(param.Pos);
    }

    /// <summary>Clears the map before a jump. Enemies near its destination may stay.</summary>
    [EventHandler(MapJumpController.Event.MapJump)]
    void BeforeMapJump(MapJumpController.MapJumpParam param)
    {
        m_EnemyManager.DestroyAllFarEnemy();
        foreach (var entities in AllButEnemies)
            entities.DestroyAll();
        m_JumpLatLng = param.LatLng;
    }

    [EventHandler(GoogleMapManager.Event.MapJump)]
    void MapJump() => Request(m_JumpLatLng, true);

    /// <summary>
    /// Positions in the scene depend on the map's origin, so when it moves the entities must be
    /// placed anew or they would no longer match the map.
    /// </summary>
    [EventHandler(GoogleMapManager.Event.MoveFloatOrigin)]
    void MoveFloatOrigin()
    {
        foreach (var entities in m_All)
            entities.MoveFloatOrigin();
    }

    IEnumerable<IMapEntities> AllButEnemies => m_All.Where(entities => entities is not MapEnemyManager);

    void SetRootActive(bool isActive)
    {
        foreach (var entities in m_All)
            entities.SetRootActive(isActive);
    }

    /// <summary>Nothing stands between the robot and its enemy.</summary>
    [EventHandler(MapEnemy.Event.Focus)]
    void OnShootingFocus()
    {
        foreach (var entities in AllButEnemies)
            entities.SetRootActive(false);
    }

    /// <summary>
    /// States are told apart by class name. MapStateDestination hides everything, MapStateMain
    /// shows it again and resets the enemies' animation, and other states change nothing here.
    /// </summary>
    [EventHandler(MapState.BaseEvent.OnChanged)]
    void StateOnChanged(string state)
    {
        if (state == nameof(MapStateDestination))
            SetRootActive(false);
        if (state != nameof(MapStateMain))
            return;
        SetRootActive(true);
        m_EnemyManager.ResetAnim();
    }

    [EventHandler(MapStateMainCustom.Event.CustomFocus)]
    [EventHandler(MapFacilityManager.Event.Start)]
    void Hide() => SetRootActive(false);

    [EventHandler(MapStateMainCustom.Event.CustomUnFocus)]
    [EventHandler(MapFacilityManager.Event.Finish)]
    [EventHandler(MapState.BaseEvent.UnFocus)]
    void Show() => SetRootActive(true);

    /// <summary>Clears the dungeon before the robot is moved to the town, where it could touch what stands at the same place in the dungeon.</summary>
    [EventHandler(MapDungeonManager.Event.PreEscapeDungeon)]
    void DestroyAll()
    {
        // StartGoDungeon calls this too, to clear the town's entities before those of the dungeon
        // arrive. On the way out it runs behind the title screen, once the exit request is over.
        foreach (var entities in m_All)
            entities.DestroyAll();
    }

    [EventHandler(MapStateShootingResultBase.StoryEvent.StoryEnemyEnd)]
    void StoryEnemyEnd()
    {
        // On the terrain map the enemies stay when the story enemy is done; elsewhere they are all
        // removed.
        if (!m_Map!.PlayerManager.IsTerrainMap)
            m_EnemyManager.DestroyAll();
    }

    [EventHandler(MapPlayerRadarController.Event.ChangeRadar)]
    void ChangeRadar(float radius) => m_EnemyManager.ChangeRadar(radius);

    /// <summary>Removes what has expired while the player was away from the game, and asks for new things where none are left.</summary>
    void OnResume()
    {
        // Must come before the counts below, so that what has just expired no longer counts as
        // present.
        foreach (var entities in m_All)
            entities.ForceCheckExpire();
        // One empty kind is enough: 5 enemies, 3 items and 0 treasures still send a request. While
        // the enemy manager is in a dungeon, OnEntityResponse discards the answer.
        if (
            m_EnemyManager.AllEnemies.Count == 0
            || m_TreasureBoxManager.AllTreasures.Count == 0
            || m_ItemManager.AllItems.Count == 0
        )
            Request(m_Map!.PlayerManager.SendLocationData.PlayerLatLng, true);
    }

    public Transform? GetNearestFish(Vector3 position) => m_FishManager.GetNearlyFish(position)?.Transform;

    /// <summary>
    /// The way into the dungeon waits for onComplete, so each branch must lead to it. An area that
    /// is neither normal nor limited has nothing to request and completes at once.
    /// </summary>
    public void StartGoDungeon(MapDungeonInside dungeon, Action<bool> onComplete)
    {
        DestroyAll();
        if (dungeon.Data.IsNormal)
            EnterDungeon(dungeon, onComplete);
        else if (dungeon.Data.IsLimited)
            EnterLimitedDungeon(dungeon, onComplete);
        else
            onComplete(true);
    }

    void EnterDungeon(MapDungeonInside dungeon, Action<bool> onComplete)
    {
        var param = new MapNetworkDungeonEnterParam
        {
            Data = dungeon.Data,
            OnSuccess = response =>
            {
                if (response.Quest is not null)
                    m_Dispatcher.Dispatch(Event.OnQuestNamedAreaEnter, response.Quest);
                // Synced only when the answer carries a stamina value; otherwise nothing is
                // dispatched.
                if (response.UserDataSet?.Stamina is { } stamina)
                    m_Dispatcher.Dispatch(MapPlayerStaminaController.ReceiveEvent.SyncStamina, stamina);
                (dungeon as MapAlterDungeonInside)?.OnResponseNamedAreaEnter(response);
                m_EnemyManager.OnDungeonResponse(response, dungeon);
                m_ItemManager.OnDungeonResponse(response.MapItems, dungeon);
                if (response.Treasures is { Length: > 0 } treasures)
                    m_TreasureBoxManager.OnDungeonResponse(treasures, dungeon);
            },
            OnComplete = onComplete,
        };
        param.Tell(m_Map!.PlayerManager.SendLocationData, m_Dispatcher);
        MapNetworkDungeonEnter.Request(param);
        // Sent once the request has been made, not from OnSuccess, so it doesn't depend on the
        // server's answer.
        m_Dispatcher.Dispatch(MapPlayerStaminaManager.ReceiveEvent.Clear);
    }

    /// <summary>
    /// Unlike EnterDungeon it handles no quest or stamina, and its answer holds at most one
    /// treasure, which is wrapped in an array to fit the same method.
    /// </summary>
    void EnterLimitedDungeon(MapDungeonInside dungeon, Action<bool> onComplete) =>
        MapNetworkDungeonEnter.Request(
            new MapNetworkLimitedDungeonEnterParam
            {
                Data = dungeon.Data,
                OnSuccess = response =>
                {
                    m_EnemyManager.OnLimitedDungeonResponse(response, dungeon);
                    m_ItemManager.OnDungeonResponse(response.MapItems, dungeon);
                    if (response.Treasure is not null)
                        m_TreasureBoxManager.OnDungeonResponse([response.Treasure], dungeon);
                },
                OnComplete = onComplete,
            }
        );

    /// <summary>
    /// Moves a position away from the nearest treasure, and from the nearest spawn if that has a
    /// gift item. Both offsets are measured from the original position and added up. With nothing
    /// close enough the position comes back unchanged, and its height is kept in any case.
    /// </summary>
    public Vector3 GetAvoidEntityPosition(Vector3 position, float range)
    {
        var result = position;
        if (m_TreasureBoxManager.NearestTreasure(position) is { } box)
            result += WayAround(position, box.Transform.Position, range, box.GetEntityReserveRadius());
        // When the spawn comes without an enemy, its radius counts as 0.
        if (m_EnemyManager.NearestSpawnLocation(position, out var enemy) is { GiftItemIdForAppearance: not null } spawn)
            result += WayAround(
                position,
                spawn.CreatePos(m_Map!.GoogleMapManager),
                range,
                enemy?.EnemyColliderRadius ?? 0
            );
        return result;
    }

    /// <summary>
    /// Here range is a squared distance. With range 25 and radius 2, a thing 3 units away gives 9,
    /// which is below 24, so the offset is 5 + 2 = 7 units directly away from it and the distance
    /// grows to 10. At 4.9 units, 24.01 is not below 24 and the offset is zero.
    /// </summary>
    static Vector3 WayAround(Vector3 position, Vector3 thing, float range, float radius)
    {
        var way = (position - thing) with { Y = 0 };
        if (way.LengthSquared() >= range - 1)
            return default;
        // On the very same spot there is no direction to normalize, so the Z axis is taken.
        return (way == default ? Vector3.UnitZ : way.Unit()) * (MathF.Sqrt(range) + radius);
    }
}
