/*
 * Keeps the landmarks in line with the server's list and decides when each is hidden. `Init` must
 * come first, as it sets the parameters that the other methods read and binds the event handlers.
 * `OnResponse` removes, makes or moves landmarks and then checks them against dungeons, entities,
 * the destination and the robot; later events repeat some of these checks. Each cause sets its own
 * `Reason`, so a landmark shows only when none is left. `Return` can bring it back with an effect
 * after a dungeon or the robot, the other causes do without.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using static MapCommon3DObject;

/// <summary>What the landmarks need of the map. Listeners may be missing.</summary>
public class MapCommonObjectParam
{
    public IDispatcher Dispatcher;
    public IGoogleMapServiceCoord Coord;
    public MapCommonObjectData ObjData;
    public Camera WorldCamera;
    public IMapDungeonListener? DungeonListener;
    public IEntityListener? EntityListener;
    public IMapPlayerListener? PlayerListener;

    /// <summary>Whether the story leads to a place; the range is squared.</summary>
    public Func<Vector3, float, bool>? IsNearEpisodeDestination;
}

/// <summary>The landmarks that the server has put on the map.</summary>
public class MapCommon3DObjectManager : Component, IMapCommon3DObjectListener
{
    public const float NearObjectDistance = 30;
    const float CloseUpDistance = 40;
    const string LAND_MARK_APPEAR_EFFECT = "Map/Effect/LandmarkEffect";

    readonly Dictionary<int, MapCommon3DObject> m_List = [];
    /// <summary>
    /// The landmark that a dungeon hides, by the dungeon's id; a dungeon holds one at a time.
    /// </summary>
    readonly Dictionary<string, MapCommon3DObject> m_ConflictDungeonDict = [];
    readonly List<SceneObject> m_CommonObjectAppearEffect = [];
    MapCommonObjectParam m_Param;
    SceneObject? m_CommonObjectAppearEffRef;
    /// <summary>
    /// Stays set after the first request, so a load that failed isn't tried again.
    /// </summary>
    bool m_HasAskedForEffect;

    public void Init(MapCommonObjectParam param)
    {
        m_Param = param;
        param.Dispatcher.Bind(this);
    }

    /// <summary>Makes the landmarks that the server lists. Those that aren't listed any more go.</summary>
    public void OnResponse(MapCommonObject[]? objects)
    {
        // Null leaves everything as it is, whereas an empty list removes all landmarks.
        if (objects is null)
            return;
        // `ToArray` completes the comparison before the loop removes entries from the dictionary
        // it reads.
        foreach (var gone in m_List.Keys.Except(objects.Select(data => data.Id)).ToArray())
        {
            m_List[gone].Object.Destroy();
            m_List.Remove(gone);
        }
        foreach (var data in objects)
        {
            // Moving also puts the landmark back on its coordinates, which drops an earlier shift
            // from `Avoid`; the call below shifts it anew.
            if (m_List.TryGetValue(data.Id, out var landmark))
                landmark.MoveFloatOrigin(m_Param.Coord);
            else
                m_List[data.Id] = landmark = Create(data, Object, m_Param.Coord, m_Param.Dispatcher, m_Param.ObjData);
            // An id that is null or empty means that no dungeon is there.
            if (m_Param.DungeonListener?.HitDungeonId(landmark.Transform.Position) is { Length: > 0 } dungeon)
                OnDungeonConflict(dungeon, landmark);
            // Comes before `CheckDestination`, which reads the shifted position.
            Avoid(landmark);
            CheckDestination(landmark);
            CheckPlayer(landmark);
        }
    }

    public void MoveFloatOrigin()
    {
        foreach (var landmark in m_List.Values)
            landmark.MoveFloatOrigin(m_Param.Coord);
    }

    public void ApplyGround(MapGroundData? data)
    {
        foreach (var landmark in m_List.Values)
            landmark.SetupMaterial(data);
    }

    protected override void OnFrame()
    {
        foreach (var landmark in m_List.Values)
            if (m_Param.PlayerListener is { IsCreated: true } player)
                landmark.MakeRoom(player.PlayerPos, m_Param.WorldCamera.Transform.Position);
    }

    public void OnStartTransitionIn(bool isEvent)
    {
        foreach (var landmark in m_List.Values)
            CheckPlayer(landmark);
    }

    public void DestroyAll()
    {
        foreach (var made in m_List.Values.Select(landmark => landmark.Object).Concat(m_CommonObjectAppearEffect))
            made.Destroy();
        // The effect's template and the flag of its request are kept, so it needn't be loaded
        // again.
        m_List.Clear();
        m_ConflictDungeonDict.Clear();
        m_CommonObjectAppearEffect.Clear();
    }

    public bool IsHitAnyObject(Vector3 position) => m_List.Values.Any(landmark => landmark.IsHit(position));

    public bool IsHitAnyObject(Bounds box) => m_List.Values.Any(landmark => landmark.IsHit(box));

    /// <summary>
    /// Measures from the landmark's coordinates and not from its object, so shifts by `Avoid` don't
    /// count. The limit grows with the map's scale: 60 at a scale of 2.
    /// </summary>
    public bool IsNearObject(Vector3 position) =>
        m_List.Values.Any(landmark =>
            Vector3.Distance(
                m_Param.Coord.FromLatLngToVector3(new(landmark.Data.Latitude, landmark.Data.Longitude), true),
                position
            )
            < NearObjectDistance * GoogleMapManager.MapScale_x
        );

    void Avoid(MapCommon3DObject landmark)
    {
        if (m_Param.EntityListener is { } entities)
            landmark.Transform.Position = entities.GetAvoidEntityPosition(
                landmark.Transform.Position,
                landmark.GetReserveSqrRange()
            );
    }

    [EventHandler(MapTreasureBoxManager.Event.OnResponse)]
    void OnUpdateTreasure() => AvoidAll();

    [EventHandler(MapEnemyManager.Event.OnResponse)]
    void OnUpdateEnemy() => AvoidAll();

    /// <summary>
    /// Starts from where each landmark stands now and not from its coordinates, so shifts can add
    /// up.
    /// </summary>
    void AvoidAll()
    {
        foreach (var landmark in m_List.Values)
            Avoid(landmark);
    }

    [EventHandler(MapDestinationManager.Event.SetDestination)]
    void OnChangeDestination()
    {
        foreach (var landmark in m_List.Values)
        {
            CheckDestination(landmark);
            CheckPlayer(landmark);
        }
    }

    /// <summary>
    /// Works both ways: near the destination the reason is set, otherwise it is taken away. Without
    /// the callback `== true` turns null into false, so the landmark isn't hidden for this.
    /// </summary>
    void CheckDestination(MapCommon3DObject landmark)
    {
        landmark.Hide(
            Reason.Destination,
            m_Param.IsNearEpisodeDestination?.Invoke(landmark.Transform.Position, landmark.GetReserveSqrRange()) == true
        );
        landmark.Apply();
    }

    /// <summary>Hides a landmark in which the robot would stand.</summary>
    void CheckPlayer(MapCommon3DObject landmark)
    {
        // Only adds the reason; `OnLoadEntity` takes it away.
        if (m_Param.PlayerListener is not { } player || !landmark.IsHit(player.PlayerPos))
            return;
        landmark.Hide(Reason.Player);
        landmark.Apply();
        // Asked for now so that the effect can be there by the time the landmark returns.
        LoadEffect();
    }

    /// <summary>Brings landmarks back when the robot has walked on.</summary>
    [EventHandler(MapPlayerManager.Event.LoadEntity)]
    void OnLoadEntity()
    {
        // The reason is set only in `CheckPlayer`, which needs a listener, hence no test for null
        // here.
        foreach (var landmark in m_List.Values)
            if (landmark.IsHiddenFor(Reason.Player) && !landmark.IsHit(m_Param.PlayerListener!.PlayerPos))
                Return(landmark, Reason.Player);
    }

    void OnDungeonConflict(string dungeon, MapCommon3DObject landmark)
    {
        // A dungeon that now falls on another landmark frees the former one first; the same
        // landmark again stays hidden without an effect.
        if (m_ConflictDungeonDict.TryGetValue(dungeon, out var other) && other != landmark)
            Return(other, Reason.Dungeon);
        m_ConflictDungeonDict[dungeon] = landmark;
        landmark.Hide(Reason.Dungeon);
        landmark.Apply();
        LoadEffect();
    }

    [EventHandler(MapDungeonManager.Event.OnCreateDungeonEntrance)]
    void OnCreateDungeon(string dungeon)
    {
        foreach (var landmark in m_List.Values)
            if (m_Param.DungeonListener?.IsDungeonHit(dungeon, landmark.Transform.Position) == true)
                OnDungeonConflict(dungeon, landmark);
    }

    [EventHandler(MapDungeon.Event.OnDestroyDungeonEntrance)]
    void OnDestroyDungeon(string dungeon)
    {
        // `Remove` yields the landmark and drops the entry at once; a dungeon that hid nothing is
        // passed over.
        if (m_ConflictDungeonDict.Remove(dungeon, out var landmark))
            Return(landmark, Reason.Dungeon);
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus() => HideNearCamera();

    [EventHandler(MapQuestManager.Event.StartResult)]
    void OnQuestResultStart() => HideNearCamera();

    void HideNearCamera()
    {
        foreach (var landmark in m_List.Values)
            if (Vector3.Distance(landmark.Transform.Position, m_Param.WorldCamera.Transform.Position) < CloseUpDistance)
            {
                landmark.Hide(Reason.CloseUp);
                landmark.Apply();
            }
    }

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus() => ShowAgain();

    [EventHandler(UIMapQuestResult.Event.Close)]
    void QuestResultClose() => ShowAgain();

    void ShowAgain()
    {
        foreach (var landmark in m_List.Values)
        {
            landmark.Hide(Reason.CloseUp, false);
            landmark.Apply();
            // The robot may stand in a landmark that has just come back.
            CheckPlayer(landmark);
        }
    }

    void LoadEffect()
    {
        if (m_HasAskedForEffect)
            return;
        m_HasAskedForEffect = true;
        var effect = ResourceManager.I.Load<SceneObject>(LAND_MARK_APPEAR_EFFECT);
        effect.IgnoreError();
        effect.ObserveSuccess(template => m_CommonObjectAppearEffRef = template);
    }

    /// <summary>Shows a landmark again, in a cloud of dust once that effect has loaded.</summary>
    void Return(MapCommon3DObject landmark, Reason reason)
    {
        // The reason is taken away even if another remains; then `Hide` gives false and the
        // landmark stays hidden. `Exists` comes first, as a dungeon's entry can outlive a landmark
        // that `OnResponse` destroys.
        if (!landmark.Exists() || !landmark.Hide(reason, false))
            return;
        if (m_CommonObjectAppearEffRef is null)
        {
            landmark.Apply();
            return;
        }
        var effect = m_CommonObjectAppearEffRef.Copy(Object);
        effect.Transform.Position = landmark.Transform.Position;
        m_CommonObjectAppearEffect.Add(effect);
        effect
            .GetOrAdd<AnimEventReceiver>()
            .SetTrigger(name =>
            {
                // `Apply` reads the reasons when the animation gets here, so one added meanwhile
                // keeps the landmark hidden. `Remove` gives false for effects that `DestroyAll`
                // has cleared, so they aren't destroyed twice.
                if (name == "Show" && landmark.Exists())
                    landmark.Apply();
                else if (name == "ShowComplete" && m_CommonObjectAppearEffect.Remove(effect))
                    effect.Destroy();
            });
    }
}
