/*
 * Keeps the treasure boxes by the unique id of their treasure, creates them from the server's
 * lists and drops them when they are no longer listed or have expired. Initialize must run first,
 * because the dispatcher and the root of the boxes come from it. Lists for the map are worked off
 * in a coroutine, those for a dungeon at once, and both register their boxes through Add. The box
 * in m_Target is passed over by both removals, since the opening still needs it; only DestroyAll
 * doesn't spare a listed target.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The treasure boxes of the map and of the dungeon in which the robot is. `MapTreasureBoxManager.Opening` opens them.</summary>
public partial class MapTreasureBoxManager : Component, IMapTreasureBoxListener, IMapEntities
{
    public enum Event
    {
        NearTreasureBox = 0,
        LeaveTreasureBox = 1,
        OnOpenTreasureNotificationError = 2,
        StartTreasureBox = 3,
        EndTreasureBox = 4,
        StartRewardlessQuestTreasureBox = 5,
        OpenTreasureBox = 6,
        OnResponse = 7,
        OnDungeonResponse = 8,
        DestroyAll = 9,
        DestoryTreasureBox = 10,
        OpenUIItemOverflow = 11,
        CloseUIItemOverflow = 12,
        ReOpenTreasureBox = 13,
        TrashRecoverItem = 14,
        AllCloseTreasureUI = 15,
    }

    public enum ReceiveEvent
    {
        DropTreasureBox = 0,
    }

    readonly Dictionary<string, MapTreasureBox> m_List = [];
    MapManager m_Map;
    SceneObject m_RootObject;
    /// <summary>
    /// Holds only the run that OnEntityResponse starts. Boxes of a sign are created in a run of
    /// their own, which a new server list doesn't stop.
    /// </summary>
    RunningTask? m_Creating;
    float m_ExpireTimer;

    /// <summary>The box at which the robot stands or stood last, or which it opens. It isn't removed, whatever the server lists.</summary>
    MapTreasureBox? m_Target;

    public IReadOnlyDictionary<string, MapTreasureBox> AllTreasures => m_List;
    /// <summary>
    /// Tells OnUIClose that something stayed in the box, so that it adds the box again; OnUIClose
    /// then resets it.
    /// </summary>
    public bool IsGrabTreasure { get; private set; }

    IDispatcher Dispatcher => m_Map.Dispatcher;

    public void Initialize(MapManager map)
    {
        m_Map = map;
        Dispatcher.Bind(this);
        m_RootObject = new SceneObject("Root", Object);
    }

    public void OnEntityResponse(LatLng latLng, Treasure[]? treasures)
    {
        var listed = (treasures ?? []).Select(treasure => treasure.UniqueId).ToHashSet();
        // The matches are copied before the loop removes from the dictionary. With boxes a, b and
        // c, c being the target and only b listed, a goes while b and c stay. A null list counts
        // as empty.
        foreach (
            var (id, box) in m_List.Where(entry => !listed.Contains(entry.Key) && entry.Value != m_Target).ToArray()
        )
        {
            box.Object.Destroy();
            m_List.Remove(id);
        }
        // An older run would go on adding boxes from a list that is out of date.
        m_Creating?.Stop();
        m_Creating = Run(CreateTreasureBoxes(treasures ?? [], () => Dispatcher.Dispatch(Event.OnResponse, m_List)));
    }

    IEnumerator CreateTreasureBoxes(Treasure[] treasures, Action? onComplete)
    {
        yield return FrameShare.Each(treasures, CreateOnMap);
        // Reached only when the creation has run to its end, so a stopped run dispatches no
        // OnResponse.
        onComplete?.Invoke();
    }

    void CreateOnMap(Treasure treasure)
    {
        if (m_List.TryGetValue(treasure.UniqueId, out var known))
        {
            known.MoveFloatOrigin();
            return;
        }
        var place = treasure.CreatePos(m_Map.GoogleMapManager);
        // A box near a city is left out unless it belongs to a quest or is flagged as opened.
        // Without a CityListener the comparison with true also holds, so the box is added.
        if (treasure.IsQuestTreasure || treasure.OpenedFlag || m_Map.PoiManager.CityListener?.IsNearCity(place) != true)
            Add(treasure, place, null);
    }

    void Add(Treasure treasure, Vector3 place, NamedAreaCommon? dungeon)
    {
        // The first box with an id wins. To put a box back, its id must be removed from the list
        // before, as OnUIClose does.
        if (m_List.ContainsKey(treasure.UniqueId))
            AppLog.Map.Error("TreasureBox重複");
        else
            m_List[treasure.UniqueId] = Create(
                treasure,
                place,
                dungeon,
                OnItemBoxInArea,
                OnItemBoxOutArea,
                OnItemBoxFinish
            );
    }

    /// <summary>
    /// Doesn't register the box. A fished-out box is made here without area callbacks and stays out
    /// of m_List, so the expiry check and NearestTreasure don't see it.
    /// </summary>
    MapTreasureBox Create(
        Treasure treasure,
        Vector3 place,
        NamedAreaCommon? dungeon,
        Action<MapTreasureBox>? onInArea,
        Action? onOutArea,
        Action onFinish
    ) =>
        MapTreasureBox.Create(
            new(treasure, TemplateOf(treasure), m_Map, dungeon, onInArea, onOutArea, onFinish),
            m_RootObject,
            place
        );

    SceneObject TemplateOf(Treasure treasure)
    {
        var templates = m_Map.Resource.Entity;
        var template = treasure.TreasureAppearanceType switch
        {
            TreasureAppearanceType.Gold => templates.TreasureBoxGold,
            TreasureAppearanceType.Quest => templates.TreasureBoxQuest,
            TreasureAppearanceType.StoneBoard => templates.TreasureBoxStoneBoard,
            _ => templates.TreasureBox,
        };
        return template!;
    }

    /// <summary>Creates the treasure boxes that belong to a sign.</summary>
    [EventHandler(MapStateSignboardArrival.Event.CreateTreasure)]
    void DropTreasureBox(Treasure[] treasures) => Run(CreateTreasureBoxes(treasures, null));

    [EventHandler(MapStateMain.Event.CreateDungeonTreasure)]
    void CreateDungeonTreasure(Treasure[] treasures)
    {
        if (m_Map.PoiManager.DungeonListener?.InsideDungeon is { } dungeon)
            OnDungeonResponse(treasures, dungeon);
    }

    /// <summary>Puts each box on the dungeon's next free place, and the box of a boss where the boss stood.</summary>
    public void OnDungeonResponse(Treasure[] treasures, MapDungeonInside dungeon)
    {
        // The number of listed boxes without the boss flag is the index of the next place, and
        // it's counted anew for each treasure because Add raises it. With two plain boxes and one
        // boss box listed, the next plain one gets index 2.
        foreach (var treasure in treasures)
            if (treasure.TreasureBossFlag)
                Add(treasure, dungeon.QuestPoint?.Position ?? default, dungeon.Data);
            else if (
                dungeon.GetTreasurePosition(m_List.Values.Count(box => !box.Treasure.TreasureBossFlag)) is { } place
            )
                Add(treasure, place, dungeon.Data);
            else
                AppLog.Map.Error("宝箱ロケーターがありません");
        Dispatcher.Dispatch(Event.OnDungeonResponse, m_List);
    }

    /// <summary>
    /// Squared distances give the same order without a square root. The result is null when no box
    /// exists.
    /// </summary>
    public MapTreasureBox? NearestTreasure(Vector3 position) =>
        m_List
            .Values.Where(static box => box.Exists())
            .MinBy(box => Vector3.DistanceSquared(box.Transform.Position, position));

    protected override void OnFrame()
    {
        m_ExpireTimer += Clock.Delta;
        if (m_Map is not null && m_ExpireTimer >= 1)
            ForceCheckExpire();
        if (m_Target.Exists())
            KeepOutside(m_Target);
    }

    public void ForceCheckExpire()
    {
        m_ExpireTimer = 0;
        // A target that has expired is skipped now and tested again at the next check. For the
        // others the event goes out before Remove, so listeners get the box while it is still in
        // place.
        foreach (var (id, box) in m_List.Where(static entry => entry.Value.CheckExpire()).ToArray())
        {
            if (box == m_Target)
                continue;
            Dispatcher.Dispatch(Event.DestoryTreasureBox, box);
            box.Remove();
            m_List.Remove(id);
        }
    }

    public void SetRootActive(bool isActive) => m_RootObject.ActiveSelf = isActive;

    public void MoveFloatOrigin()
    {
        foreach (var box in m_List.Values)
            box.MoveFloatOrigin();
    }

    public void DestroyAll()
    {
        // Stopped first, or the run could fill the list again after it has been cleared.
        m_Creating?.Stop();
        foreach (var box in m_List.Values)
            box.Object.Destroy();
        m_List.Clear();
        Dispatcher.Dispatch(Event.DestroyAll);
    }
}
