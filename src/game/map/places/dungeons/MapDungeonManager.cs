/*
 * Keeps one entrance per dungeon id in `m_DungeonList`, and answers whether a position is at one
 * of them. `OnResponse` brings the list in line with what the server reports, while
 * `LoadStoryDungeon` adds the dungeon to which the story leads. Both use `Renew` for an entrance
 * that stands already and `Load` for a new one, which joins the list only when its asset has
 * arrived. `Destroy` takes it out again together with its balloon. `Init` has to come first, as
 * the dispatcher is reached through `Map`.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The entrances of dungeons around the robot, and the dungeon in which it is. `MapDungeonManager.Ways` has the ways in and out.</summary>
public partial class MapDungeonManager : Component, IMapDungeonListener
{
    /// <summary>
    /// A complete entry dispatches `EnterDungeon`, `PreGoDungeon`, `GoDungeon`, `CompleteFadeIn`
    /// and `PlayDungeonSe` in this order. `Escape` leads to `EscapePlayer`, `PreEscapeDungeon`,
    /// `EscapeDungeon`, `CompleteFadeIn` and `EscapeComplete`.
    /// </summary>
    public enum Event
    {
        EnterDungeon = 0,
        PreGoDungeon = 1,
        GoDungeon = 2,
        EscapePlayer = 3,
        PreEscapeDungeon = 4,
        EscapeDungeon = 5,
        CompleteFadeIn = 6,
        NearFacility = 7,
        LeaveFacility = 8,
        FirstLeavePlayer = 9,
        LimitedDestEnd = 10,
        StartEnterWait = 11,
        EndEnterWait = 12,
        ShowUIMain = 13,
        NextStoryJumpAfter = 14,
        UpdatePoi = 15,
        OnCreateDungeonEntrance = 16,
        PlayDungeonSe = 17,
        EscapeComplete = 18,
        OnTouchDungeon = 19,
    }

    public enum ReceiveEvent
    {
        OnFinishFirstEnterAlterDungeon = 0,
    }

    /// <summary>The receiver hides the robot, and then calls `OnComplete`.</summary>
    public record EnterDungeonParam(MapDungeon Dungeon, Action OnComplete);

    /// <summary>
    /// Type 3 with view 7 gives `Map/Dungeon/Entrance/3/DG03_Dungeon07`.
    /// </summary>
    const string EntrancePath = "Map/Dungeon/Entrance/{0}/DG{0:00}_Dungeon{1:00}";

    /// <summary>World units.</summary>
    const float DungeonHitDistance = 4;

    readonly Dictionary<string, MapDungeon> m_DungeonList = [];

    [NonSerialized]
    SceneObject m_Entrances;
    /// <summary>
    /// Id of the dungeon to which the story leads, or null. `OnResponse` keeps its entrance even if
    /// the server doesn't list it.
    /// </summary>
    string? m_StoryDungeon;

    /// <summary>True once the server has told what stands here. Dungeons of quests that come later grow out of the ground.</summary>
    bool m_IsListed;

    [field: NonSerialized]
    public MapManager Map { get; private set; }
    public MapDungeonInside? InsideDungeon { get; private set; }

    IDispatcher Dispatcher => Map.Dispatcher;

    public void Init(MapManager map)
    {
        Map = map;
        m_Entrances = new SceneObject("Dungeons", Object);
        Dispatcher.Bind(this);
    }

    protected override void OnDestroyed() => InsideDungeon?.Object.Destroy();

    /// <summary>`info` describes the event to which time-limited dungeons belong.</summary>
    public void OnResponse(NamedAreaCommon[] areas, TimeLimitedNamedAreaEventInfo? info)
    {
        Dispatcher.Dispatch(Event.LimitedDestEnd, info);
        // A list that comes during a visit changes no entrance; only the event above is passed on.
        if (InsideDungeon is not null)
            return;
        // Has to run before `kept` is built, because it may change `m_StoryDungeon`.
        LoadStoryDungeon();
        // The dungeon that the robot is leaving goes before the player's eyes, once the screen is uncovered.
        string?[] kept = [m_StoryDungeon, m_CurrentDungeon?.Data.NamedAreaCommonId];
        var listed = areas.Select(area => area.NamedAreaCommonId).Concat(kept);
        // With A, B and C standing, A listed and B the story's, only C goes. The copy is needed
        // because `Destroy` changes the dictionary.
        foreach (var gone in m_DungeonList.Keys.Except(listed).ToArray())
            Destroy(gone!);
        foreach (var area in areas)
        {
            // The story's own dungeon stands where the story leads.
            if (area.NamedAreaCommonId == m_StoryDungeon && Map.EpisodeManager.DestinationNamedArea is { } goal)
                (area.Latitude, area.Longitude) = (goal.Latitude, goal.Longitude);
            if (m_DungeonList.TryGetValue(area.NamedAreaCommonId, out var known))
                Renew(known, area);
            else
                Load(area, info);
        }
        m_IsListed = true;
    }

    void Renew(MapDungeon known, NamedAreaCommon area)
    {
        known.Data = area;
        known.MoveFloatOrigin();
        // The pattern needs both counts to be 0, so one boss left of either kind keeps the
        // balloon. Where the area has no time-limited part or no such count, it doesn't match
        // either.
        if (
            area.TimeLimitedNamedArea is
            {
                LimitedEnemyLocationForNormalBoss.RemainingNumber.Remaining: 0,
                LimitedEnemyLocationForSpecialBoss.RemainingNumber.Remaining: 0
            }
        )
            Balloons.Destroy(area.NamedAreaCommonId);
    }

    /// <summary>Keeps the entrance of the dungeon to which the story leads, as long as the story needs it.</summary>
    [EventHandler(GoogleMapManager.Event.MapJump)]
    [EventHandler(MapEpisodeManager.Event.OnStartMainEpisode)]
    [EventHandler(MapEpisodeManager.Event.ChangeDungeon)]
    [EventHandler(MapStateStorySelect.Event.NextStoryJumpAfter)]
    void LoadStoryDungeon()
    {
        if (InsideDungeon is not null)
            return;
        var area = Map.EpisodeManager.IsCleared ? null : Map.EpisodeManager.DestinationNamedArea;
        if (m_StoryDungeon is { } old && old != area?.NamedAreaCommonId)
            Destroy(old);
        m_StoryDungeon = area?.NamedAreaCommonId;
        if (area is null)
            return;
        if (m_DungeonList.TryGetValue(area.NamedAreaCommonId, out var known))
            Renew(known, area);
        else
            Load(area);
    }

    [EventHandler(MapStateSignboardArrival.Event.CreateDungeon)]
    void OnEndSignboard(NamedAreaCommon[] areas)
    {
        // An id that stands here already is dropped when `Load` has its asset, so no entrance is
        // doubled or renewed.
        foreach (var area in areas)
            Load(area);
    }

    void Load(NamedAreaCommon area, TimeLimitedNamedAreaEventInfo? info = null)
    {
        if (area.DungeonType < (DungeonType)1)
        {
            AppLog.Asset.Error("DungeonType:0!!!!!");
            return;
        }
        // Read now and not in the callback, since `OnResponse` sets `m_IsListed` as soon as it has
        // started its loads. Otherwise quest dungeons of the first list could count as new.
        var isNew = m_IsListed && area.LocationSourceType == LocationSourceType.QuestNamedArea;
        var load = ResourceManager.I.Load<SceneObject>(
            string.Format(EntrancePath, (int)area.DungeonType, area.DungeonViewId)
        );
        load.IgnoreError();
        load.ObserveSuccess(template =>
        {
            // Two loads for the same id can overlap, as the list only knows finished ones. The
            // first to arrive wins, and the later one makes no copy.
            if (IsDestroyed || m_DungeonList.ContainsKey(area.NamedAreaCommonId))
                return;
            var entrance = template.Copy(m_Entrances).Add<MapDungeon>();
            m_DungeonList[area.NamedAreaCommonId] = entrance;
            entrance.Initialize(area, this, isNew);
            entrance.SetGlowEffect(IsWanted(area, Map.DestinationManager.MapDestination));
            if (LightOf(area) is { } light && ResourceManager.I.IsListed(light))
                ResourceManager.I.Load<SceneObject>(light).AddOwner(entrance).ObserveSuccess(entrance.SetLight);
            if (area.IsLimited)
                CreateLimitedBalloon(entrance, info);
            Dispatcher.Dispatch(Event.OnCreateDungeonEntrance, area.NamedAreaCommonId);
        });
    }

    /// <summary>The path of the light in the door, which shows from afar what kind of dungeon it is.</summary>
    static string? LightOf(NamedAreaCommon area) =>
        area.IsLimited ? "Map/Effect/FestivalDoorLight"
        : area.LocationSourceType == LocationSourceType.QuestNamedArea ? "Map/Effect/QuestDoorLight"
        : null;

    /// <summary>True when the entrance glows: for a time-limited dungeon, for one with a quest, and for the player's destination.</summary>
    static bool IsWanted(NamedAreaCommon area, MapDestination? destination) =>
        area.IsLimited
        || area.LocationSourceType == LocationSourceType.QuestNamedArea
        || destination is { LocationType: LocationSourceType.NamedArea or LocationSourceType.TimeLimitedNamedArea }
            && area.IsSameNamedArea(destination);

    [EventHandler(MapDestinationManager.Event.SetDestination)]
    void SetDungeonsEffect(MapDestinationManager.SetDestinationParam param) => Mark(param.Destination);

    [EventHandler(MapDestinationManager.Event.ResetDestination)]
    void ResetDungeonsEffect() => Mark(null);

    /// <summary>
    /// With null, time-limited dungeons and those of quests still glow.
    /// </summary>
    void Mark(MapDestination? destination)
    {
        foreach (var entrance in m_DungeonList.Values)
            entrance.SetGlowEffect(IsWanted(entrance.Data, destination));
    }

    void Destroy(string id, bool isImmediate = true)
    {
        // A second call for the same id ends here, which lets `Leave` ask for a removal twice.
        if (!m_DungeonList.Remove(id, out var entrance))
            return;
        Balloons.Destroy(id);
        entrance.Remove(isImmediate);
    }

    public void DestroyAll()
    {
        foreach (var id in m_DungeonList.Keys.ToArray())
            Destroy(id);
        // The next list counts as the first again, so its quest dungeons don't grow out of the
        // ground.
        m_IsListed = false;
    }

    public void MoveFloatOrigin()
    {
        foreach (var entrance in m_DungeonList.Values)
            entrance.MoveFloatOrigin();
    }

    /// <summary>
    /// Without a hit the default entry has a null key, which `IsDungeonHit` relies on. If entrances
    /// overlap, the first found counts.
    /// </summary>
    public string? HitDungeonId(Vector3 position) =>
        m_DungeonList.FirstOrDefault(entry => IsAt(entry.Value, position)).Key;

    public bool IsDungeonHit(Vector3 position) => HitDungeonId(position) is not null;

    public bool IsDungeonHit(string uniqueId, Vector3 position) =>
        m_DungeonList.TryGetValue(uniqueId, out var entrance) && IsAt(entrance, position);

    public bool IsNearDungeon(Vector3 position, float distance) =>
        m_DungeonList.Values.Any(entrance => IsAt(entrance, position, distance));

    /// <summary>
    /// Measures on the ground only. An offset of (2, 50, 3) is about 3.6 long without its height
    /// and so a hit, while exactly 4 is not.
    /// </summary>
    static bool IsAt(MapDungeon entrance, Vector3 position, float distance = DungeonHitDistance) =>
        ((entrance.Transform.Position - position) with { Y = 0 }).Length() < distance;

    [EventHandler(MapStateDestination.Event.StartMiniMap)]
    [EventHandler(MapFacilityManager.Event.Start)]
    [EventHandler(MapStateMainCustom.Event.StartCustomZoom)]
    void HideInside() => ShowInside(false);

    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    [EventHandler(MapFacilityManager.Event.Finish)]
    [EventHandler(MapStateMainCustom.Event.EndCustomZoom)]
    void ShowInside() => ShowInside(true);

    /// <summary>
    /// Only the scene is switched off; `InsideDungeon` stays set, so the visit goes on. Outside a
    /// dungeon this has no effect.
    /// </summary>
    void ShowInside(bool isShown)
    {
        InsideDungeon?.Object.ActiveSelf = isShown;
    }
}
