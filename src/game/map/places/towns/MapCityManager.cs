/*
 * Loads and removes the towns that the server names, and decides what is offered to the robot at
 * entrances and stations. Setup must run before anything else, as it sets Map and binds the event
 * handlers. OnResponse brings the town list up to date, OnFrame passes the robot's position to the
 * loaded towns, and the handlers pass on terrain size, ground and aiming. Entrances report through
 * HitFacility, which keeps them in the order of arrival, and Offer and Leave turn that into
 * events. A separate list of all current towns answers how near a position is to one.
 */
using Brevant;
using Brevant.Net;
using Country;
using Quorix.SimpleEvent;

/// <summary>The towns around the robot, and the positions of all others.</summary>
public partial class MapCityManager : Component, IMapCityListener
{
    /// <summary>
    /// NearLockRank and NearLockEpisode are sent with the rank or episode that is needed,
    /// ChangeGround with the kind of place.
    /// </summary>
    public enum Event
    {
        NearLockRank = 0,
        NearLockEpisode = 1,
        NearHeliport = 2,
        ResetDestination = 4,
        ChangeGround = 5,
    }

    const string ModelPath = "Map/Dungeon/Outside/{0}/Dungeon_Batched",
        Station = "駅";

    /// <summary>Metres within which the robot counts as having reached a town.</summary>
    const float NearDistance = 250;

    /// <summary>Buildings within this many units of the camera fade while the robot aims.</summary>
    const float m_HideObjectDistance = 40;

    /// <summary>
    /// Loaded towns by their id; one whose model is still loading isn't in here yet.
    /// </summary>
    readonly Dictionary<int, MapCity> m_CityList = [];

    /// <summary>The entrances at which the robot stands, in the order in which it came to them; neighbouring shops may overlap.</summary>
    readonly List<MapFacilityBehavior> m_Entrances = [];

    /// <summary>All towns of the country, ordered by distance from the last start or jump.</summary>
    (Spot At, bool IsCity)[] m_CityLatLngList = [];
    float m_CityGroundDistance,
        m_NearCityGroundDistance,
        m_NearTownGroundDistance;
    int m_StationStartEpisodeNum;

    public MapManager Map { get; private set; }

    /// <summary>The size of a tile in map units, once one has been made.</summary>
    public Vector3? TerrainSize { get; private set; }

    /// <summary>The ground's look at this time of day.</summary>
    public MapGroundData? Ground { get; private set; }
    public string ClosedPlace { get; private set; } = "";

    /// <summary>The station at whose doors the robot stands.</summary>
    internal MapStation? StationHere { get; set; }

    /// <summary>
    /// Metres become map units before squaring, to compare with squared lengths.
    /// </summary>
    static float NearDistanceSqr =>
        NearDistance * GoogleMapManager.MapScale_x * NearDistance * GoogleMapManager.MapScale_x;

    public bool IsStationOpen => Map.EpisodeManager.CheckUnlockEpisode(m_StationStartEpisodeNum);

    public void Setup(MapManager map)
    {
        Map = map;
        map.Dispatcher.Bind(this);
        m_StationStartEpisodeNum = (int)MasterDataManager.I.GetTmpDataFromKey("StationStartEpisodeNum");
        m_CityGroundDistance = MapConstant.Get("CityGround_Distance", 630);
        m_NearCityGroundDistance = MapConstant.Get("NearCityGround_Distance", 2100);
        m_NearTownGroundDistance = MapConstant.Get("NearCityGround_Town_Distance", 630);
        // Only towns whose period is running now are kept, and the list isn't filtered again
        // later.
        m_CityLatLngList =
        [
            .. (MasterDataManager.I.Cities ?? [])
                .Where(city => TimeManager.I.IsPeriod(city.StartAt, city.EndAt))
                .Select(city => (city.LatLng.ToSpot(), city.IsCity)),
        ];
        SortCities(map.LatLng);
    }

    void SortCities(LatLng here)
    {
        // Nearest first lets the searches below end early close to a town. Their results don't
        // depend on the order.
        var at = here.ToSpot();
        Array.Sort(m_CityLatLngList, (a, b) => (a.At - at).Length.CompareTo((b.At - at).Length));
    }

    [EventHandler(MapJumpController.Event.MapJump)]
    void MapJump(MapJumpController.MapJumpParam param) => SortCities(param.LatLng);

    Spot SpotOf(Vector3 position)
    {
        var place = Map.GoogleMapManager.FromVector3ToLatLng(position, true);
        return place.ToSpot();
    }

    public bool IsNearCity(Vector3 position, float distance)
    {
        var at = SpotOf(position);
        foreach (var (city, _) in m_CityLatLngList)
            if ((city - at).Length < distance)
                return true;
        return false;
    }

    public GoogleMapManager.PlaceType GetPlaceType(Vector3 position)
    {
        var at = SpotOf(position);
        var found = GoogleMapManager.PlaceType.Default;
        // A city within its inner distance wins at once; a weaker match is only noted, since a
        // city may still follow. With the default distances, a town at 500 and a city at 600 give
        // City, a city alone at 1000 gives NearCity, and a town alone at 700 gives Default.
        foreach (var (city, isCity) in m_CityLatLngList)
        {
            var away = (city - at).Length;
            if (isCity && away <= m_CityGroundDistance)
                return GoogleMapManager.PlaceType.City;
            if (away <= (isCity ? m_NearCityGroundDistance : m_NearTownGroundDistance))
                found = GoogleMapManager.PlaceType.NearCity;
        }
        return found;
    }

    public bool TryGetCityStation(string cityId, out Transform? station)
    {
        // Stays null if the id is no number, the town isn't loaded, or its station has no place
        // yet.
        station = null;
        return int.TryParse(cityId, out var id)
            && m_CityList.TryGetValue(id, out var city)
            && city.TryGetStationPosition(out station);
    }

    public void OnResponse(City[]? cities)
    {
        // Null leaves the towns as they are, whereas an empty list removes them all.
        if (cities is null)
            return;
        // Copied to an array first, because Destroy takes entries out of the dictionary.
        foreach (var gone in m_CityList.Keys.Except(cities.Select(city => city.Id)).ToArray())
            Destroy(gone);
        foreach (var city in cities)
            if (m_CityList.TryGetValue(city.Id, out var known))
                known.MoveFloatOrigin();
            else if (city.CityType != CityType.SatelliteCity)
                Load(city);
    }

    void Load(City data)
    {
        var load = ResourceManager.I.Load<SceneObject>(string.Format(ModelPath, data.ModelId));
        load.IgnoreError();
        load.ObserveSuccess(template =>
        {
            // Two responses may ask for the same town before its model arrives; the first to
            // arrive wins. A failed load leaves no entry, so the next response that names the town
            // tries again.
            if (IsDestroyed || m_CityList.ContainsKey(data.Id))
                return;
            var city = template.Copy(Object).Add<MapCity>();
            m_CityList[data.Id] = city;
            city.Initialize(data, this);
        });
    }

    void Destroy(int id)
    {
        if (m_CityList.Remove(id, out var city))
            city.Object.Destroy();
    }

    public void DestroyAll()
    {
        foreach (var id in m_CityList.Keys.ToArray())
            Destroy(id);
    }

    public void MoveFloatOrigin()
    {
        foreach (var city in m_CityList.Values)
            city.MoveFloatOrigin();
        foreach (var satellite in m_SatelliteList)
            satellite.MoveFloatOrigin(Map.GoogleMapManager);
    }

    protected override void OnFrame()
    {
        // While the robot is being teleported its position doesn't count as a visit. Without
        // loaded towns the destination isn't checked either.
        if (m_CityList.Count == 0 || Map.PlayerManager is not { IsInitialized: true, IsTeleport: false } player)
            return;
        var here = player.PlayerPos;
        foreach (var city in m_CityList.Values)
            city.OnUpdate(here, NearDistanceSqr);
        if (
            Map.DestinationManager.MapDestination is { LocationType: LocationSourceType.City } destination
            && (
                (Map.GoogleMapManager.FromLatLngToVector3(destination.LatLng, true) - here) with
                {
                    Y = 0,
                }
            ).LengthSquared() <= NearDistanceSqr
        )
            Map.Dispatcher.Dispatch(Event.ResetDestination);
    }

    [EventHandler(MapTilesLoader.Event.DidCreateTerrain)]
    void DidCreateTerrain(MapTilesLoader.DidCreateTerrainParam param)
    {
        // Kept for towns that are loaded later, which read it in Initialize.
        TerrainSize = param.Size;
        foreach (var city in m_CityList.Values)
            city.UpdateScale(param.Size);
    }

    [EventHandler(GoogleMapManager.Event.ApplyGround)]
    void ApplyGround(GoogleMapManager.ApplyGroundParam param)
    {
        Ground = param.Data;
        foreach (var city in m_CityList.Values)
            city.SetupMaterial(param.Data);
        foreach (var satellite in m_SatelliteList)
            satellite.SetupMaterial(param.Data);
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus()
    {
        foreach (var city in m_CityList.Values)
            city.DisableNearCollider(Map.MainCamera, m_HideObjectDistance);
    }

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus()
    {
        foreach (var city in m_CityList.Values)
            city.ResetCollider();
    }

    [EventHandler(MapPlayerManager.Event.MapSaveEnd)]
    void MapSaveEnd() => Map.Dispatcher.Dispatch(Event.ChangeGround, GetPlaceType(Map.PlayerManager.PlayerPos));

    [EventHandler(MapPlayerManager.Event.DisableEventCollider)]
    void OnDisablePlayerCollider()
    {
        foreach (var city in m_CityList.Values)
            city.ManualExit();
    }

    /// <summary>Resets the entrances when the robot comes out of a shop, since it stands at the door and may enter again.</summary>
    [EventHandler(MapFacilityManager.Event.FadeIn)]
    void OnFacilityFadeIn(bool isOnMap)
    {
        // Exit calls back into HitFacility, which changes `m_Entrances`, so the loop needs a copy.
        // Exit also lets the entrance report the robot again at the next touch.
        foreach (var entrance in m_Entrances.ToArray())
            if (isOnMap && entrance.Exists())
                entrance.Exit();
    }

    /// <summary>Called when the robot comes to an entrance, or leaves it.</summary>
    public void HitFacility(MapFacilityBehavior entrance, bool isEnter)
    {
        // Removing first moves an entrance that comes again to the end instead of listing it
        // twice. Exit also reports entrances at which the robot never stood, for instance after
        // ManualExit; these are ignored as long as another existing entrance is listed.
        var isKnown = m_Entrances.Remove(entrance);
        if (isEnter)
        {
            m_Entrances.Add(entrance);
            Offer();
        }
        else if (isKnown || !m_Entrances.Exists(static shop => shop.Exists()))
            Leave(entrance);
    }

    /// <summary>A chest may stand beside a door.</summary>
    [EventHandler(MapTreasureBoxManager.Event.LeaveTreasureBox)]
    void OnBoxLeft() => Leave(null);

    void Leave(MapFacilityBehavior? entrance)
    {
        // First takes back the old offer, then looks for what is still in reach: shops, then the
        // station, then a chest. Destroyed entrances are dropped before that, so that Offer finds
        // only existing ones.
        Map.Dispatcher.Dispatch(MapDungeonManager.Event.LeaveFacility, entrance);
        m_Entrances.RemoveAll(static shop => !shop.Exists());
        if (m_Entrances.Count > 0)
            Offer();
        else if (StationHere.Exists())
            StationHere.OfferAgain();
        else
            Map.EntityManager.TreasureBoxListener.OfferAgain();
    }

    /// <summary>Offers the way into the shop to which the robot has come last. One that is closed says so only where no other one is open.</summary>
    void Offer()
    {
        // The list must not be empty here. If the robot came to open A and then to locked B, A is
        // offered; if both are closed, B says why. An open shop is offered only while some stamina
        // is left.
        var entrance = m_Entrances.FindLast(IsOpen) ?? m_Entrances[^1];
        var (needed, lockedBy) = (entrance.FacilityParameter.Data.UnlockValue, entrance.LockedBy(Map.EpisodeManager));
        if (lockedBy == UnlockType.Rank)
            Map.Dispatcher.Dispatch(Event.NearLockRank, needed);
        else if (lockedBy == UnlockType.EpisodeNum)
            TellClosed(entrance.FacilityParameter.Data.Name, needed);
        else if (entrance.IsWithoutUse)
            TellClosed(
                entrance.FacilityParameter.Data.Name,
                (int)MasterDataManager.I.GetTmpDataFromKey("MyRoomStartEpisodeNum")
            );
        else if (Map.PlayerManager.PlayerStamina.Amount > 0)
            Map.Dispatcher.Dispatch(MapDungeonManager.Event.NearFacility, entrance);
    }

    /// <summary>
    /// Existence is checked first, as the other conditions read the entrance.
    /// </summary>
    bool IsOpen(MapFacilityBehavior entrance) =>
        entrance.Exists() && !entrance.IsWithoutUse && entrance.LockedBy(Map.EpisodeManager) == UnlockType.None;

    public void HitStation(bool isEnter)
    {
        // An open station gets no event from here; only a closed one is announced.
        if (!isEnter)
            Leave(null);
        else if (!IsStationOpen)
            TellClosed(Station, m_StationStartEpisodeNum);
    }

    void TellClosed(string place, int episode)
    {
        // Set before the event, which carries only the episode, so that a handler can read the
        // matching name.
        ClosedPlace = place;
        Map.Dispatcher.Dispatch(Event.NearLockEpisode, episode);
    }
}
