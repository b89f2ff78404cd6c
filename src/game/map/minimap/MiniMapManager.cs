using System.Collections;
using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix.SimpleEvent;

/// <summary>The folding map. It opens in place of the walk, shows where the robot is and where it can go, and closes or leads into a jump.</summary>
public partial class MiniMapManager : Component
{
    public const float MapScale = 0.05f;

    /// <summary>The view is this much wider than the distance that must fit into it, since buttons cover its right and lower edge.</summary>
    const float DistanceRatio = 1.6f,
        FlightRatio = 1.2f;

    /// <summary>Metres. New quests farther away than this needn't be in view.</summary>
    const float MaxDistanceForOpenQuestLocation = 30000;
    const int CheckHexLevel = 5;
    const string HelpFolder = "Textures/Map/Minimap/";
    MapManager m_Map;
    IDispatcher m_Dispatcher;

    [NonSerialized]
    UIMapMiniMap? m_UIMap;
    MapJumpController m_MapJumpController;
    MapStateDestination.StartParam m_Start = new();
    MapPoiForMiniMapResponse? m_StartPoiResponse;
    LatLng m_InitLatLng;

    /// <summary>Metres that must be in view at first.</summary>
    float m_Distance;
    bool m_IsOpened,
        m_IsWaitingTransition;
    double m_LastHexProgressRate,
        m_CurrentHexProgressRate;

    /// <summary>True until the server has answered and the map opens.</summary>
    public bool IsAsking { get; private set; }

    WarpParam? Flight => m_Start.WarpParam;

    public IEnumerator Init(MapManager map)
    {
        m_Map = map;
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        m_MapJumpController = new MapJumpController(this, m_Dispatcher);
        Transform.LocalScale = new(MapScale);
        yield break;
    }

    /// <summary>Asks the server first, so that the map opens with its places on it.</summary>
    [EventHandler(ReceiveEvent.OpenMiniMap)]
    void OpenMiniMap(MapStateDestinationParam param)
    {
        if (m_IsOpened || IsAsking)
            return;
        IsAsking = true;
        m_Start = new()
        {
            WarpParam = param.WarpParam,
            FocusQuest = param.FocusQuest,
            OpenQuestLocations = param.OpenQuestLocations,
        };
        var stored = UserManager.I.UserDataSet!.UserLocation!;
        var here = stored.LatLng;
        m_Distance = GetDistance(here);
        m_Dispatcher.Dispatch(Event.StartOpenMiniMap);
        MapNetworkMiniMapPoi.Request(
            new MapNetworkMiniMapPoiParam
            {
                LatLng = here,
                ZoomLevel = OpeningLevel,
                Coord = this,
                IsBlockUI = param.IsBlockUI,
                OnSuccess = (response, _) =>
                {
                    m_StartPoiResponse = response;
                    m_CurrentHexProgressRate = response.HexProgressRate;
                    GoToMap(param, response);
                },
                OnComplete = _ => IsAsking = false,
            }
        );
    }

    void GoToMap(MapStateDestinationParam param, MapPoiForMiniMapResponse response)
    {
        if (TakeNews(param, response.TimeLimitedNamedAreaEventInfo) is { } news)
            param.TimeLimitedNamedAreaEventInfo = news;
        // Whoever travelled before he was shown a new quest has taken it along.
        if (param.OpenQuestLocations is { } opened)
            param.OpenQuestLocations = Array.ConvertAll(opened, place =>
                response.QuestLocations?.FirstOrDefault(now => now.QuestId == place.QuestId) ?? place
            );
        m_Dispatcher.Dispatch(Event.GoToDestination, param);
        m_Dispatcher.Dispatch(MapQuestManager.ReceiveEvent.OnRequestMinimapPOI);
    }

    /// <summary>Time-limited BOSSES are announced once, when the map has nothing else to tell.</summary>
    TimeLimitedNamedAreaEventInfo? TakeNews(MapStateDestinationParam param, TimeLimitedNamedAreaEventInfo? info)
    {
        var saved = SaveData.I.Map;
        if (
            info?.TimeLimitedNamedAreaForMiniMap is null
            || saved.IsLimitedNamedAreaStartRead(info.LiveId)
            || param is not { FocusQuest: null, OpenQuestLocations: null, WarpParam: null, ProgressQuestParam: null }
        )
            return null;
        saved.SetLimitedNamedAreaStartRead(info.LiveId);
        saved.SetLimitedNamedAreaNoticeRead(info.LiveId);
        SaveData.I.Save();
        return info;
    }

    int OpeningLevel =>
        MapControllerCameraMiniMap.GetLevel(MapControllerCameraMiniMap.HeightFor(m_Distance), m_Start.FocusQuest);

    /// <summary>Called when the screen is covered and the walk has stopped.</summary>
    [EventHandler(MapStateDestination.Event.StartMiniMap)]
    void StartMiniMap(MapStateDestination.StartParam param)
    {
        m_IsOpened = true;
        m_Start = param;
        m_InitLatLng = Flight is null ? m_Map.PlayerManager.PlayerPosToLatLng : MiddleOfFlight();
        m_IsWaitingTransition = Flight?.JumpType == JumpType.Heliport;
        AppExternalMapManager.I.Bind(m_Dispatcher);
        m_Dispatcher.Dispatch(Event.PauseCamera);
        Run(StartLocation());
    }

    IEnumerator StartLocation()
    {
        yield return m_Map.LocationManager.StartLocation();
        if (m_Map.LocationManager.IsError)
        {
            GoToMainState();
            yield break;
        }
        m_Distance = GetDistance(m_InitLatLng);
        m_Dispatcher.Dispatch(
            Event.SetMiniMap,
            new SetParam
            {
                Distance = m_Distance,
                FocusQuest = m_Start.FocusQuest,
                MiniMapData = m_Map.Resource.GoogleMap.MiniMapData,
                IsWarp = Flight is not null,
            }
        );
    }

    /// <summary>The distance that must fit into the view: that of the flight, the new quests, the quest, the destination, where the story goes on, or the player himself.</summary>
    float GetDistance(LatLng middle)
    {
        if (Flight is not null)
            return Visible(DepartureHeliport.LatLng, DestinationHeliport.LatLng, FlightRatio);
        if (m_Start.OpenQuestLocations is { Length: > 0 } news)
        {
            // The map moves to the nearest one, from where the others and the robot must be in view.
            var nearest = news.MinBy(place => MapMathUtil.CalculateDistanceSqr(place.LatLng, middle))!.LatLng;
            return news.Select(place => place.LatLng)
                .Append(middle)
                .Select(place => Visible(nearest, place))
                .Where(distance => distance < MaxDistanceForOpenQuestLocation)
                .DefaultIfEmpty()
                .Max();
        }
        if (m_Start.ProgressQuestParam?.ProgressQuestLocation is { } progress)
            return Visible(middle, progress.LatLng);
        if ((m_Map.DestinationManager.MapDestination?.LatLng ?? m_Map.EpisodeManager.Goal) is { } goal)
            return Visible(middle, goal);
        return Location.IsGuessed ? 0 : Visible(middle, m_Map.LocationManager.CurrentLatLng);
    }

    /// <summary>The width that the view needs to show both places. The screen is higher than wide, so a way to the north needs less.</summary>
    static float Visible(LatLng from, LatLng to, float ratio = DistanceRatio)
    {
        var distance = MapMathUtil.CalculateDistance(from, to, out var east, out _);
        if (distance == 0)
            return 0;
        var upright = 1 - Math.Abs(Math.Asin(Math.Clamp(east / distance, -1, 1))) / (Math.PI / 2);
        return (float)(distance * double.Lerp(1, (double)Screen.Width / Screen.Height, upright) * ratio);
    }

    [EventHandler(MapControllerCameraMiniMap.Event.Init)]
    void InitMiniMap(MapControllerCameraMiniMap.LoadMapParam param)
    {
        MakeSheets(m_InitLatLng);
        ChangeMap(param);
        m_Dispatcher.Dispatch(Event.SetupDestinationPath);
        OpenMiniMapUI(param.Level);
    }

    void OpenMiniMapUI(int level) =>
        m_Map.UIManager.Push<UIMapMiniMap>(
            UIMapMiniMap.AssetPath,
            new UIMapMiniMap.Param
            {
                Map = m_Map,
                Coord = this,
                WorldCamera = m_Map.CameraManager.MiniMapCamera,
                CharaLatLng = m_InitLatLng,
                Start = m_Start,
                StartPoiResponse = m_StartPoiResponse,
            },
            screen =>
            {
                m_UIMap = screen!;
                if (m_StartPoiResponse is null && Flight is null)
                    RequestIconLoad(m_InitLatLng, level, true);
                m_StartPoiResponse = null;
                m_UIMap.Object.ActiveSelf = false;
                m_Dispatcher.Dispatch(Event.FinishOpenMinimap);
                if (m_Start.TimeLimitedNamedAreaEventInfo is { } news)
                    UIManager.I.UIGameStacker.Push<UIMapMiniMapLimitedNamedAreaAppear>(
                        UIMapMiniMapLimitedNamedAreaAppear.AssetPath,
                        new UIMapMiniMapLimitedNamedAreaAppear.Param
                        {
                            IsSpecialBoss = news.UserSpecialBossFlag,
                            Area = news.TimeLimitedNamedAreaForMiniMap?.TimeLimitedNamedArea,
                        }
                    );
                if (m_Start.SideEpisode is { Length: > 0 } stories)
                    m_Dispatcher.Dispatch(
                        MapEpisodeManager.ReceiveEvent.ShowEpisodeStory,
                        new MapShowEpisodeStoryParam { MainEpisode = m_Start.MainEpisode, SideEpisode = stories }
                    );
                if (Flight is not null)
                    Run(ShowFlight());
                else
                    TellQuests();
            }
        );

    /// <summary>Shows the map's buttons once the screen isn't covered any more.</summary>
    [EventHandler(MapStateDestination.Event.ShowUI)]
    void ShowUI()
    {
        m_UIMap!.Object.ActiveSelf = true;
        if (m_IsWaitingTransition)
            m_IsWaitingTransition = false;
        else if (m_Start is { OpenQuestLocations: not { Length: > 0 }, NearestQuestLocation: null })
            m_Dispatcher.Dispatch(Event.ResumeCamera);
    }

    // Icons come from the server, for the part of the map in view.

    void RequestIconLoad(LatLng place, int level, bool isInitial = false) =>
        MapNetworkMiniMapPoi.Request(
            new MapNetworkMiniMapPoiParam
            {
                LatLng = place,
                ZoomLevel = level,
                Coord = this,
                OnSuccess = (response, _) =>
                {
                    if (!m_IsOpened || !m_UIMap.Exists())
                        return;
                    m_HexManager?.UpdateUserHex(response.UserHex5List);
                    m_UIMap.ApplyIcon(response, isInitial);
                },
            }
        );

    [EventHandler(MapControllerCameraMiniMap.Event.RequestIcon)]
    void RequestIcon(MapControllerCameraMiniMap.LoadMapParam param) =>
        RequestIconLoad(FromVector3ToLatLng(param.Pos, true), param.Level);

    // Closing the map.

    [EventHandler(UIMapMiniMap.Event.OnClose)]
    void OnCloseMiniMap()
    {
        // A press between the server's answer and the end of the map would close the town's own screen, too.
        if (m_ClosingLockHandle is not null)
            return;
        HoldInput();
        OnCheckHexQuestUpdate(CloseUI);
    }

    /// <summary>Asks the server whether the player has done a quest by exploring, if he has explored more than last time.</summary>
    void OnCheckHexQuestUpdate(Action onChecked)
    {
        var rate = m_CurrentHexProgressRate;
        if (
            rate == m_LastHexProgressRate
            || !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.IsClearedQuest)
            || !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.IsFirstNearestQuest)
        )
        {
            onChecked();
            return;
        }
        MapNetworkUpdateHexQuest.Request(
            new MapNetworkUpdateHexQuestParam
            {
                OnSuccess = _ => m_LastHexProgressRate = rate,
                OnComplete = _ => onChecked(),
            }
        );
    }

    /// <summary>Closes the map and all screens over it.</summary>
    void PopMap(Action onClosed)
    {
        m_Dispatcher.Dispatch(UIMapMiniMapSetDestinationNotice.ReceiveEvent.ImmediateClose);
        m_Map.UIManager.PopTo<UIMapMiniMap>(() => m_Map.UIManager.Pop(onClosed));
    }

    void CloseUI() =>
        PopMap(() =>
        {
            ReleaseInput();
            m_Start.ProgressQuestParam?.OnCompleteMiniMapProcess?.Invoke();
            var news = m_Start.TimeLimitedNamedAreaEventInfo?.TimeLimitedNamedAreaForMiniMap?.TimeLimitedNamedArea;
            var talk = news?.GetMoveTalkAssetName((int)MapDungeonManager.MoveTalkAssetNameType.Open);
            GoToMainState();
            if (talk is not null)
                m_Dispatcher.Dispatch(
                    MapCommonEventManager.ReceiveEvent.PlayEvent,
                    new MapCommonEventManager.EventParam(talk)
                );
        });

    void GoToMainState()
    {
        m_Map.LocationManager.StopLocation();
        m_Dispatcher.Dispatch(Event.GoStateMain);
    }

    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    void EndMiniMap()
    {
        m_IsOpened = false;
        m_Start = new();
        m_NewQuestIconList.Clear();
        FreeSheets();
        AppExternalMapManager.I.Unbind();
    }

    // The buttons of the screen.

    [EventHandler(UIMapMiniMap.Event.OnHexChange)]
    void OnHexChangeMiniMap(bool isShown) => m_HexManager?.SetInnerRootActive(isShown);
}
