/*
 * Builds one town from its City data and watches whether the robot is near. Initialize must come
 * first: it places the town and starts Build, which waits for a plan made on a worker thread and
 * then puts facilities, station and buildings on the planned places. Models load asynchronously,
 * so entrances and their balloons appear later, in the order in which the loads end.
 * MapCityManager drives the rest: OnUpdate in its frames, and the calls for origin, scale,
 * material and colliders when the map reports a change.
 */
using System.Collections;
using Brevant;
using Brevant.Net;

/// <summary>A town on the map. Its facilities and its station stand where the streets leave room. The first visit to a larger town brings a medal.</summary>
public class MapCity : Component
{
    const string FacilityPath = "Map/Facility/Model/";

    /// <summary>Offsets of the balloons from the ground, in world units.</summary>
    static readonly Vector3 s_FacilityBalloon = new(0, 5, 0),
        s_StationBalloon = new(0, 8, 0);

    public enum Event
    {
        ClearQuest = 1,
    }

    [NonSerialized]
    MapCityManager m_Mgr;
    readonly List<MapFacilityBehavior> m_FacilityList = [];
    readonly List<MapBuildingCollider> m_DisableColliderList = [];
    SceneObject? m_Station;

    /// <summary>True while the robot is near, so that the server is asked only once for each visit.</summary>
    bool m_IsNear;

    [NonSerialized]
    public City Data;

    public bool HasMedal => UserManager.I.UserCityList!.Exists(city => city.CityId == (ulong)Data.Id);

    public void Initialize(City data, MapCityManager manager)
    {
        // Both fields are set first because the calls below read them. A terrain size that is
        // still null is skipped; the manager passes it on once a tile has been made.
        Data = data;
        m_Mgr = manager;
        Object.Name = $"City {data.Name}";
        MoveFloatOrigin();
        UpdateScale(m_Mgr.TerrainSize);
        SetupMaterial(m_Mgr.Ground);
        // Runs on the manager, which stays active while the towns are hidden.
        m_Mgr.Map.PoiManager.Run(Build());
        if (Data.IsCity)
            Balloons.Create<UI3DMapTeleCityBalloon>(UI3DMapTeleCityBalloon.AssetPath, balloon =>
                balloon.SetupTeleCity(this)
            );
    }

    MapPlaceBalloons Balloons => m_Mgr.Map.PoiManager.Balloons;

    protected override void OnDestroyed()
    {
        // The manager is null if the town goes before Initialize, and the balloons may be gone
        // before the town.
        if (m_Mgr?.Map.PoiManager.Balloons is { IsDestroyed: false } balloons)
            balloons.DestroyOf(Data.Id);
    }

    IEnumerator Build()
    {
        // All buildings stay hidden until the plan is there; Put shows again those that get a
        // place.
        MapCityBuilding[] buildings = [.. Object.GetAllInChildren<MapCityBuilding>(inactiveToo: true)];
        foreach (var building in buildings)
            building.Show(false);
        // Planning runs off the main thread, and the loop checks once per frame whether it is
        // done. A failed plan also counts as completed; its exception then comes out at
        // `plan.Result`.
        var plan = Task.Run(() => CityPlan.Make(Data, buildings.Length));
        while (!plan.IsCompleted)
            yield return null;
        // This coroutine runs on another component and goes on after the town is destroyed, so it
        // has to check after each wait.
        if (IsDestroyed)
            yield break;
        // The places are read as one per facility id, then the station, and the buildings from the
        // end. With 3 facilities and 10 buildings, 0 to 2 are facilities, 3 is the station and the
        // last 10 are buildings. Null means no room.
        var places = plan.Result;
        // Index 0 holds the large slots, index 1 the small ones. A root that the model lacks gives
        // an empty queue, so facilities of that size are left out.
        var slots = new[] { "LargeFacility", "SmallFacility" }
            .Select(root => new Queue<SceneObject>(
                Object
                    .Find($"Root/{root}")
                    ?.GetAllInChildren<MapFacilityLocator>(inactiveToo: true)
                    .Select(slot => slot.Object)
                    ?? []
            ))
            .ToArray();
        for (var i = 0; i < Data.FacilityIds.Length; i++)
        {
            // The order matters: an unknown facility takes no slot, while one without a place has
            // already used up its slot, which Put then hides.
            if (
                MasterDataManager.I.FindFacility(Data.FacilityIds[i]) is { } facility
                && slots[facility.IsLargeType() ? 0 : 1].TryDequeue(out var slot)
                && Put(slot, places[i])
            )
                Load(facility, slot);
            yield return null;
            if (IsDestroyed)
                yield break;
        }
        if (Object.Find("Root/Station") is { } station && Put(station, places[Data.FacilityIds.Length]))
        {
            m_Station = station;
            station.Add<MapStation>().Setup(Data, m_Mgr);
            MapHitObjectBuilding.Attach(station.Children[0], m_Mgr.Map);
            Balloons.Create<UI3DMapStationBalloon>(UI3DMapStationBalloon.AssetPath, balloon => balloon.Setup(
                    new()
                    {
                        Name = Data.Name,
                        Transform = station.Transform,
                        Offset = s_StationBalloon,
                        CityID = Data.Id,
                        Available = MapStation.IsReleased(Data.Id),
                    }
                ));
        }
        // Buildings that gave way to a facility drop out before the pairing, so the others move
        // up: if 2 of 10 are gone, the remaining 8 take the first 8 of the last 10 places.
        // LoadModelName gets the building's own name back; the call only adds the callback.
        foreach (
            var (building, place) in buildings.Where(building => building.Exists()).Zip(places[^buildings.Length..])
        )
            if (Put(building.Object, place))
                building.LoadModelName(building.ModelName, model =>
                    MapHitObjectBuilding.Attach(model.Children[0], m_Mgr.Map)
                );
    }

    bool Put(SceneObject thing, (Vector3 At, Quaternion Turn)? place)
    {
        thing.ActiveSelf = place is not null;
        if (place is not var (at, turn))
            return false;
        thing.Transform.LocalPosition = at;
        thing.Transform.LocalRotation = turn;
        MapTerrainRaycastHitController.Attach(thing, 1, 0);
        return true;
    }

    void Load(Facility facility, SceneObject slot)
    {
        // A building that stands where a shop may come makes room for it.
        slot.Get<MapCityBuilding>()?.RemoveSelf();
        // Walks over a copy, since destroying changes the children. The slot is emptied before the
        // load, so it stays bare if the load fails.
        foreach (var child in slot.Children.ToArray())
            child.Destroy();
        var load = ResourceManager.I.Load<SceneObject>(FacilityPath + facility.ModelId);
        load.IgnoreError();
        load.ObserveSuccess(template =>
        {
            if (IsDestroyed)
                return;
            var made = template.Copy(slot);
            MapHitObjectBuilding.Attach(made.Children[0], m_Mgr.Map);
            var behavior = made.GetInChildren<MapFacilityBehavior>(inactiveToo: true)!;
            behavior.Setup(
                entrance => m_Mgr.HitFacility(entrance, true),
                entrance => m_Mgr.HitFacility(entrance, false),
                Data,
                facility,
                m_Mgr.Map.PlayerManager
            );
            m_FacilityList.Add(behavior);
            Balloons.Create<UI3DMapFacilityBalloon>(UI3DMapFacilityBalloon.AssetPath, balloon => balloon.Setup(
                    new()
                    {
                        Entrance = behavior,
                        CityID = Data.Id,
                        Offset = s_FacilityBalloon,
                        EpisodeListener = m_Mgr.Map.EpisodeManager,
                    }
                ));
        });
    }

    /// <summary>
    /// False until Build has placed the station, and also later if the model has none or the plan
    /// had no room for it.
    /// </summary>
    public bool TryGetStationPosition(out Transform? station)
    {
        station = m_Station?.Transform;
        return station is not null;
    }

    /// <summary>`sqrRadius`: the squared distance within which a visit counts.</summary>
    public void OnUpdate(Vector3 player, float sqrRadius)
    {
        // Height is dropped, so only the horizontal distance counts. With `sqrRadius` 100, a robot
        // 6 units away in X and 8 in Z is just near enough.
        var isNear = ((player - Transform.Position) with { Y = 0 }).LengthSquared() <= sqrRadius;
        if (isNear == m_IsNear)
            return;
        // Noted before the request and whatever its result, so a failed visit is tried again only
        // after the robot has left and come back.
        m_IsNear = isNear;
        if (isNear && Data.IsCity && !HasMedal)
            Visit();
    }

    void Visit()
    {
        var dispatcher = m_Mgr.Map.Dispatcher;
        var param = new MapNetworkVisitCityParam
        {
            CityId = Data.Id,
            OnSuccess = _ =>
            {
                foreach (var name in Balloons.Find<UI3DMapTeleCityBalloon>(balloon => balloon.CityID == Data.Id))
                    name.UpdateMedal();
            },
        };
        param.Tell(m_Mgr.Map.PlayerManager.SendLocationData, dispatcher);
        MapNetworkVisitCity.Request(param);
        dispatcher.Dispatch(MapPlayerStaminaManager.ReceiveEvent.Clear);
    }

    /// <summary>
    /// The position follows from the town's coordinates and the map's present origin, so this must
    /// run again after the origin moves.
    /// </summary>
    public void MoveFloatOrigin() => Transform.Position = Data.CreatePos(m_Mgr.Map.GoogleMapManager) with { Y = 0 };

    /// <summary>Shows what looks different by day, at sunset and at night.</summary>
    public void SetupMaterial(MapGroundData? ground)
    {
        foreach (var building in Object.GetAllInChildren<MapCityBuilding>(inactiveToo: true))
            building.SetupMaterial(ground);
        MapSituationData.ApplyAll(Object, ground);
    }

    public void UpdateScale(Vector3? terrainSize)
    {
        if (terrainSize is { } size)
            Object.GetInChildren<MapCityScale>()?.UpdateScale(size);
    }

    /// <summary>Fades the buildings of a town's model that are near the camera, until `ResetCollider`.</summary>
    public void DisableNearCollider(Camera camera, float distance)
    {
        var near = new Bounds(camera.Transform.Position, new(distance, float.MaxValue, distance));
        foreach (var collider in Object.GetAllInChildren<MapBuildingCollider>())
        {
            if (!collider.Object.Get<Collider>()!.Bounds.Overlaps(near))
                continue;
            // Raised by hand so that the building fades, before its object is switched off.
            collider.OnEnterEvent();
            collider.Object.ActiveSelf = false;
            m_DisableColliderList.Add(collider);
        }
    }

    public void ResetCollider()
    {
        // Brings back just what was switched off here, and the exit event fades it in again.
        // Without the clearing, the next reset would raise these events once more.
        foreach (var collider in m_DisableColliderList)
        {
            collider.Object.ActiveSelf = true;
            collider.OnExitEvent();
        }
        m_DisableColliderList.Clear();
    }

    /// <summary>Leaves all entrances. The robot was carried away from the town, which no collider has noticed.</summary>
    public void ManualExit()
    {
        foreach (var facility in m_FacilityList)
            facility.Exit();
    }
}
