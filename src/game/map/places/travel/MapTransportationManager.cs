/*
 * Runs the opening of stations and the trips between them, driven by dispatcher events and server
 * answers. Opening a station sends a request, shows the release screen and, for the first station,
 * explains it once any quest result is over. A train trip goes from the destination request
 * through the board and the player's decision to a coroutine that jumps the robot while a vehicle
 * transition plays. Flights only pass through here to have their route fetched. Init must come
 * first, because everything reaches the map through the field set there.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Opens stations, and carries the robot from one to another.</summary>
public class MapTransportationManager : Component, IMapTransportationListener
{
    public enum Event
    {
        OnVisitStationNotificationError = 0,
        /// <summary>
        /// Makes MapStateTransportation change to the main state, so each way out of a station
        /// visit has to send it.
        /// </summary>
        GoStateMain = 1,
        StartStationRelease = 2,
        EndStationRelease = 3,
        OnCloseStationDialog = 4,
        /// <summary>
        /// Carries only the first quest that the answer lists as cleared.
        /// </summary>
        ClearedStationReleaseQuest = 5,
        /// <summary>
        /// Carries a MapStateDestinationParam whose WarpParam already holds the server's answer.
        /// </summary>
        HeliportJump = 6,
        EndStationJump = 7,
    }

    public class StationJumpParam
    {
        /// <summary>
        /// The position from the server's answer to the move, not that of the station in the master
        /// data.
        /// </summary>
        public UserLocation Location;
        public City? ToCity;
    }

    const string FirstStationReleaseDialogPath = "UI/UIMapFirstStationReleaseDialog",
        FirstStationTip = "Textures/Map/Map/Tip_station_IMAG_001";

    /// <summary>The least duration of a train ride, and the longest time for which it waits until the station of arrival is built. Both in seconds.</summary>
    const float RideSeconds = 4,
        StationPatience = 10;

    static readonly MapTransition.Param s_TitleCard = MapTransition.Named(
        "ui_TransportationTransition_title",
        offset: 1
    );

    [NonSerialized]
    MapManager m_Map;
    MapJumpController m_MapJumpController;

    /// <summary>A talk about the board of the stations goes on, and the board waits for its end.</summary>
    bool m_IsExplaining;

    /// <summary>True after the player has opened his first station, until it has been explained.</summary>
    public bool IsReleaseStation { get; private set; }

    IDispatcher Dispatcher => m_Map.Dispatcher;
    /// <summary>
    /// Read anew at each use, so callbacks that run later get the character of that moment; it must
    /// exist by then.
    /// </summary>
    MapCharacter Robot => m_Map.PlayerManager.Chara!;

    public void Init(MapManager map)
    {
        // Has to be set before the next two lines, since Dispatcher reads it.
        m_Map = map;
        Dispatcher.Bind(this);
        m_MapJumpController = new MapJumpController(this, Dispatcher);
    }

    [EventHandler(UIMapOverhead.Event.OnClickStationRelease)]
    void OnReleaseStation(StationReleaseParam station)
    {
        // The robot stands still from here until OnUIClose, or until the notification callback if
        // the server refuses; a new way out of this flow must enable it again.
        Robot.DisableMove();
        var param = new MapNetworkVisitStationParam
        {
            CityId = station.CityId,
            OnNotification = () =>
            {
                Robot.EnableMove();
                Dispatcher.Dispatch(Event.OnVisitStationNotificationError);
            },
            OnSuccess = response =>
            {
                // Comes before the rest because the release screen counts this list,
                // MapStation.IsReleased looks in it, and OnUIClose tests its length.
                UserManager.I.ApplyUserStation(response.UserDataSet?.UserStations);
                if (response.ClearedQuests is { Length: > 0 } quests)
                    Dispatcher.Dispatch(Event.ClearedStationReleaseQuest, quests[0]);
                // Dispatches MapStation.Event.Release with the city's id, as set up by the station
                // itself.
                station.OnRelease?.Invoke();
                Robot.SetStationRelease();
                ShowRelease(station);
            },
        };
        param.Tell(m_Map.PlayerManager.SendLocationData, Dispatcher);
        MapNetworkVisitStation.Request(param);
        Dispatcher.Dispatch(MapPlayerStaminaManager.ReceiveEvent.Clear);
    }

    void ShowRelease(StationReleaseParam station) =>
        m_Map.UIManager.Push<UIMapStationRelease>(
            UIMapStationRelease.AssetPath,
            new UIMapStationRelease.Param
            {
                StationName = station.StationName,
                Opened = UserManager.I.UserStationList!.Count,
                All = MasterDataManager.I.GetStationCities().Length,
                OnClose = () => m_Map.UIManager.Pop(() => Dispatcher.Dispatch(UIMapStationRelease.Event.Hide)),
            }
        );

    /// <summary>
    /// Reached through the screen's OnClose: the pop finishes first, then Hide is dispatched and
    /// lands here.
    /// </summary>
    [EventHandler(UIMapStationRelease.Event.Hide)]
    void OnUIClose()
    {
        Robot.EnableMove();
        // The new station is already in the list, so a count of 1 means it is the player's first;
        // with 2 or more nothing is explained. Set before the dispatch below, so listeners can
        // read it.
        IsReleaseStation = UserManager.I.UserStationList!.Count == 1;
        // Read before the dispatch, whose listeners may change it. If a quest result is due, the
        // explanation is left to the handler of MapStateMainQuestResult.Event.Finish.
        var isThanked = m_Map.QuestManager.HasResultHere;
        Dispatcher.Dispatch(Event.OnCloseStationDialog);
        if (!isThanked)
            ShowFirstStationReleaseDialog();
    }

    /// <summary>Explains what the first opened station is good for, after the quest that it may have cleared.</summary>
    [EventHandler(MapStateMainQuestResult.Event.Finish)]
    void ShowFirstStationReleaseDialog()
    {
        // Finish also comes after quest results that have nothing to do with stations; the flag
        // lets those pass and keeps the explanation from showing twice.
        if (!IsReleaseStation)
            return;
        IsReleaseStation = false;
        m_Map.UIManager.ShowTip(FirstStationReleaseDialogPath, FirstStationTip);
    }

    [EventHandler(MapStateTransportation.Event.OnStart)]
    void OnStartTransportation(MapStateTransportationParam param) =>
        RequestDestination(param.Transportation, ShowStationSelectList, GoToMainState);

    void RequestDestination(Transportation from, Action<MapTransportationResponse> onSuccess, Action? onNotification)
    {
        var param = new MapNetworkTransportationParam
        {
            Transportation = from,
            OnSuccess = onSuccess,
            OnNotification = onNotification,
        };
        param.Tell(m_Map.PlayerManager.SendLocationData, Dispatcher);
        MapNetworkTransportation.Request(param);
    }

    /// <summary>Opens the folding map with the flight's route and price.</summary>
    [EventHandler(UIMapOverhead.Event.OnClickHeliportJump)]
    void OnClickHeliportJump(MiniMapManager.WarpParam flight) =>
        RequestDestination(
            new Transportation
            {
                TransportationId = flight.TransportationId,
                TransportationType = TransportationType.Heliport,
            },
            response =>
            {
                // The answer is stored in the same object that the prompt sent, so it travels on
                // with the route. On a notification that object is dispatched again as
                // NearHeliport, which offers the flight anew.
                flight.TransportationResponse = response;
                Dispatcher.Dispatch(
                    Event.HeliportJump,
                    new MapStateDestinationParam { LoadListener = m_Map.GoogleMapManager, WarpParam = flight }
                );
            },
            () => Dispatcher.Dispatch(MapCityManager.Event.NearHeliport, flight)
        );

    void ShowStationSelectList(MapTransportationResponse response)
    {
        // Null when the story asks for no trip or the way takes a ticket; then no destination
        // matches and the board has no story station.
        var next = m_Map.EpisodeManager.Way?.To?.Id;
        m_Map.UIManager.Push<UIMapStation>(
            UIMapStation.AssetPath,
            new UIMapStation.Param
            {
                Dispatcher = Dispatcher,
                Departure = response.Departure,
                Destinations = response.Destinations,
                Routes = Array.FindAll(MasterDataManager.I.StationRoutes ?? [], route =>
                    TimeManager.I.IsPeriod(route.StartAt, route.EndAt)
                ),
                StationCities = [.. MasterDataManager.I.GetStationCities().OfType<City>()],
                UserStations = [.. UserManager.I.UserStationList ?? []],
                StoryStation = Array.Find(response.Destinations, station => station.TransportationId == next),
            },
            screen =>
            {
                // Without a screen nobody could press Back, so the state is left at once.
                // Otherwise input follows the flag, because a talk that began while the board was
                // still loading found no board to lock.
                if (screen is null)
                    GoToMainState();
                else
                    ((UIMapStation)screen).SetEnableInput(!m_IsExplaining);
            }
        );
    }

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    void OnStartTalk(MapGeneralTalk talk) => Explain(talk, true);

    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnEndTalk(MapGeneralTalk talk) => Explain(talk, false);

    void Explain(MapGeneralTalk talk, bool isTalking)
    {
        // Other general talks must not touch the lock, or their end would free a board that is
        // still being explained.
        if (talk.Type is not (MapGeneralTalkType.ReadFirstStationUI or MapGeneralTalkType.ReadSecondStationUI))
            return;
        m_IsExplaining = isTalking;
        SceneObject.FindAny<UIMapStation>()?.SetEnableInput(!isTalking);
    }

    void GoToMainState() => Dispatcher.Dispatch(Event.GoStateMain);

    [EventHandler(UIMapStation.Event.Back)]
    void MapStationEventBack() => m_Map.UIManager.Pop(GoToMainState);

    [EventHandler(UIMapStation.Event.Decide)]
    void MapStationEventDecide(UIMapStation.Result trip)
    {
        // May be null; the request then goes out without a quest id and with the default icon
        // type.
        var destination = m_Map.DestinationManager.MapDestination;
        MapNetworkMove.Request(
            new MapNetworkMoveParam
            {
                Departure = trip.FromStation,
                Destination = trip.ToStation,
                DestinationQuestId = destination?.Quest?.QuestId,
                DestinationMiniMapIconType = destination?.MiniMapIconType ?? default,
                OnSuccess = answer =>
                {
                    // Takes the position from this answer, since a save that was sent before may still report the old one.
                    var place = answer.UserDataSet!.UserLocation!;
                    // The ride starts only after the board has been popped, from the pop's
                    // callback.
                    m_Map.UIManager.Pop(() => Run(Travel(trip.ToStation, place)));
                },
            }
        );
    }

    IEnumerator Travel(Transportation to, UserLocation place)
    {
        var city = MasterDataManager.I.FindCity(to.TransportationId);
        // The name comes from the enum, so Station gives "ui_transition_station"; a new
        // transportation type needs a transition named to match.
        var vehicle = MapTransition.CreateTransition(
            MapTransition.Named("ui_transition_" + to.TransportationType.ToString().ToLowerInvariant()),
            null,
            null,
            () =>
            {
                if (to.TransportationType == TransportationType.Station)
                    SoundManager.I.PlaySe(SoundId.SE.MapTrainTransition);
            }
        );
        // Waits until the vehicle's transition has played out before the jump moves the robot.
        yield return vehicle.RequestOut();
        m_MapJumpController.Execute(
            place.LatLng,
            null,
            () =>
            {
                // Runs when the jump reports back: the vehicle's transition is taken away,
                // listeners learn of the arrival, and the main state returns last.
                Run(vehicle.RequestIn());
                Dispatcher.Dispatch(Event.EndStationJump, new StationJumpParam { Location = place, ToCity = city });
                GoToMainState();
            },
            s_TitleCard,
            MapJumpController.FadeInType.MapJump,
            card => TitleCard.Write(card.Object, to.Name, to.PrefectureName, to.EnName),
            null
        );
        // Holds the fade-in that Execute has set going. Only Ride resumes it, so the two must stay
        // paired.
        m_MapJumpController.PauseFadeIn();
        yield return Ride(city);
    }

    IEnumerator Ride(City? to)
    {
        // Goes on for at least 4 seconds, then only while the station is missing, up to 10. A
        // station built after 2 seconds ends the ride at 4, one built after 7 ends it at 7, and
        // one that never appears at 10.
        for (float time = 0; time < RideSeconds || time < StationPatience && !IsThere(to); time += Clock.RealDelta)
            yield return null;
        m_MapJumpController.ResumeFadeIn();
    }

    /// <summary>
    /// An unknown city counts as there, so the ride then takes just its least duration.
    /// </summary>
    bool IsThere(City? city) => city is null || m_Map.PoiManager.CityListener!.TryGetCityStation(city.ID, out _);
}
