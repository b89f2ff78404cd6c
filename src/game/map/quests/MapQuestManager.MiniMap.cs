using System.Collections;
using System.Globalization;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Shows the places of new quests on the folding map, when nothing else is going on.
public partial class MapQuestManager
{
    const float ToastSeconds = 4;

    QuestLocation[]? m_OpenQuestLocations;
    QuestLocation? m_NearestQuestLocation;

    /// <summary>A quest that will be proposed after the tutorial about the radio.</summary>
    QuestLocation? m_ReserveNearestQuestLocation;
    ProgressQuestParam? m_ProgressQuestParam;
    bool m_IsGoToMiniMap,
        m_IsStateDestination,
        m_CanGotoMinimap,
        m_RequestGotoMinimap;
    bool m_CanShowChildQuestLocation = true;

    /// <summary>True while new places wait to be shown.</summary>
    public bool IsBeforeMiniMap => m_RequestGotoMinimap;

    /// <summary>True until the first place is proposed, when the player has just arrived in the town.</summary>
    bool m_IsNearestQuestLocationForStart = true;

    /// <summary>Finds the place of the first quest, which the story's signboard may have opened on an earlier visit.</summary>
    void FindFirstQuest()
    {
        var api = new QuestDetailApi { Param = { QuestId = TutorialQuestId } };
        api.OnSuccess += response =>
            m_OpenQuestLocations = response is { QuestLocation.IsFound: true, Quest.IsOpened: true }
                ? [response.QuestLocation]
                : null;
        NetworkManager.I.Request(api, isBlockUI: false);
    }

    /// <summary>Makes the first quest the destination if the player has none. During the quest's tutorial he chooses it himself.</summary>
    public void LeadToFirstQuest()
    {
        if (m_Map.DestinationManager.MapDestination is null && HasDone(DividedTutorialFlag.StartQuest))
            LeadTo(TutorialQuestId);
    }

    /// <summary>Leads to the new place of the chosen quest, which has come along on a journey.</summary>
    [EventHandler(ReceiveEvent.OnDestinationMoved)]
    void FollowDestination()
    {
        if (m_Map.DestinationManager.MapDestination is not { IsQuest: true, Quest: { } quest })
            return;
        m_Dispatcher!.Dispatch(Event.ResetDestination);
        LeadTo(quest.QuestId);
    }

    /// <summary>Makes a quest the destination, unless the player chooses one meanwhile.</summary>
    void LeadTo(int questId)
    {
        var api = new QuestDetailApi { Param = { QuestId = questId } };
        api.OnSuccess += response =>
        {
            var (quest, place) = (response.Quest, response.QuestLocation);
            if (m_Map.DestinationManager.MapDestination is not null || !place.IsFound || quest.IsCleared)
                return;
            (quest.Latitude, quest.Longitude) = (place.Latitude, place.Longitude);
            m_Dispatcher!.Dispatch(Event.SetDestination, ToDestination(quest));
        };
        NetworkManager.I.Request(api, isBlockUI: false);
    }

    internal MapDestination ToDestination(Quest quest)
    {
        var cityId = quest.CityId?.ToString(CultureInfo.InvariantCulture);
        return new()
        {
            Id = cityId ?? IdOnMap(quest),
            EntityId = cityId,
            Title = quest.Title,
            Quest = quest,
            LatLng = new(quest.Latitude, quest.Longitude),
            LocationType = cityId is not null ? LocationSourceType.City : LocationSourceType.Quest,
        };
    }

    /// <summary>The id of the quest's icon on the folding map. The tutorial finds its own quest by the plain number.</summary>
    internal string IdOnMap(Quest quest) =>
        quest.QuestId == TutorialQuestId ? quest.QuestId.ToString(CultureInfo.InvariantCulture) : quest.UniqueId();

    public void InitializeNotify(UserDataSet? dataSet) { }

    public void Notify(UserDataSet dataSet)
    {
        // Who is thanked for a quest sees the places of others afterwards.
        NoteCompleted(dataSet);
        var hasStarted = HasDone(DividedTutorialFlag.StartQuest);
        if (dataSet.OpenQuestLocations is { Length: > 0 } opened)
        {
            // a quest that can be done anywhere has no place to show
            m_OpenQuestLocations = [.. m_OpenQuestLocations ?? [], .. opened.Where(place => place.IsFound)];
            UserManager.I.ClearOpenQuestLocation();
            if (hasStarted)
                RequestGotoMiniMap(canBeCancelled: true);
        }
        if (dataSet.NearestQuestLocation is { } nearest)
        {
            m_NearestQuestLocation = nearest;
            UserManager.I.ClearNearestQuestLocation();
            if (hasStarted)
                RequestGotoMiniMap(canBeCancelled: true);
        }
        if (dataSet.OpenChildQuestLocation is { } child)
        {
            UserManager.I.ClearOpenChildQuestLocation();
            if (!child.Quest.IsHiddenDest)
            {
                OpenChildQuestLocation = child;
                if (hasStarted)
                {
                    RequestGotoMiniMap();
                    m_CanShowChildQuestLocation = false;
                }
            }
        }
        NoteUnlocked();
    }

    /// <summary>True while the player is on his way to where the story goes on. New places aren't shown before he arrives.</summary>
    bool IsOnStoryWay => m_Map.EpisodeManager.HasWay && m_Map.DestinationManager.MapDestination is { IsEpisode: true };

    void ShowKeptPlaces()
    {
        if (m_OpenQuestLocations is { Length: > 0 } && HasDone(DividedTutorialFlag.StartQuest) && !IsOnStoryWay)
            RequestGotoMiniMap(canBeCancelled: true);
    }

    bool IsGoingCancelled() =>
        IsOnStoryWay
        || m_OpenQuestLocations is not { Length: > 0 }
            && (
                m_NearestQuestLocation is null
                || m_Map.DestinationManager.MapDestination is not null
                || MapRadioManager.IsTutorialPlayTiming
            );

    /// <summary>Drops the proposal of a quest, or keeps it for later if the tutorial about the radio comes first.</summary>
    void PutOffNearest()
    {
        if (MapRadioManager.IsTutorialPlayTiming)
            m_ReserveNearestQuestLocation = m_NearestQuestLocation;
        m_NearestQuestLocation = null;
        IsFirstQuestClear = false;
    }

    void RequestGotoMiniMap(bool canBeCancelled = false)
    {
        if (m_RequestGotoMinimap)
            return;
        m_RequestGotoMinimap = true;
        Run(GoToMiniMapLater(canBeCancelled));
    }

    IEnumerator GoToMiniMapLater(bool canBeCancelled)
    {
        yield return WaitFor.Until(() =>
            !m_Destination.IsTimeoutUntold
            && m_CanGotoMinimap
            && m_CompleteQuest.Count == 0
            && m_SituationObserver.CanPlayQuestEvent
            && !m_SituationObserver.WaitRequestGoMap
            && m_Prefectures.Next is null
        );
        if (OpenChildQuestLocation is not null)
        {
            yield return WaitFor.Until(() => m_CanShowChildQuestLocation);
            m_Dispatcher!.Dispatch(MapMoveTalkEventManager.ReceiveEvent.PauseTemp);
            ShowChildQuest();
            yield break;
        }
        var isOnlyProposed =
            m_IsNearestQuestLocationForStart
            && m_NearestQuestLocation is not null
            && m_OpenQuestLocations is not { Length: > 0 };
        m_IsNearestQuestLocationForStart = false;
        // A quest to which the player wants to go is shown wherever he was going before.
        if (canBeCancelled && m_ProgressQuestParam is null && IsGoingCancelled())
        {
            m_RequestGotoMinimap = false;
            PutOffNearest();
            yield break;
        }
        if (!isOnlyProposed)
        {
            LeaveForMiniMap();
            yield break;
        }
        // The robot waits for the answer: it would run on into an enemy.
        m_Dispatcher!.Dispatch(Event.OpenCheckNearestQuestDialog);
        UIManager.I.OpenYesNoDialog(
            "",
            MessageId.MapData.QuestCheckSetDestination,
            () =>
            {
                m_Dispatcher.Dispatch(Event.CloseCheckNearestQuestDialog);
                LeaveForMiniMap();
            },
            () =>
            {
                m_RequestGotoMinimap = false;
                m_Dispatcher.Dispatch(Event.CloseCheckNearestQuestDialog);
            }
        );
    }

    void LeaveForMiniMap()
    {
        m_Dispatcher!.Dispatch(MapStateMain.Event.DisableDiscover);
        GoToMiniMap(null);
    }

    /// <summary>Shows the place of a quest that another one has opened.</summary>
    void ShowChildQuest()
    {
        m_Dispatcher!.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        m_Map.UIManager.Push<UIMapQuestToastMessage>(
            UIMapQuestToastMessage.AssetPath,
            new UIMapQuestToastMessageParam
            {
                Dispatcher = m_Dispatcher,
                Duration = ToastSeconds,
                OnClose = () => m_Map.UIManager.Pop(ShowChildPlace),
            }
        );
    }

    void ShowChildPlace()
    {
        var child = OpenChildQuestLocation;
        OpenChildQuestLocation = null;
        m_RequestGotoMinimap = false;
        OnProgressQuest(new ProgressQuestParam { ProgressQuestLocation = child, DoDestinationMessage = true });
        m_Dispatcher!.Dispatch(MapMoveTalkEventManager.ReceiveEvent.ResumeTemp);
    }

    void GoToMiniMap(Quest? quest)
    {
        m_IsGoToMiniMap = true;
        var param = new MinimapParam
        {
            LoadListener = m_Map.GoogleMapManager,
            FocusQuest = quest,
            IsDungeon = m_IsDungeon,
            IsFacility = m_IsFacility,
            OpenQuestLocations = m_OpenQuestLocations,
            NearestQuestLocation = m_Map.DestinationManager.MapDestination is null ? m_NearestQuestLocation : null,
            ProgressQuestParam = m_ProgressQuestParam,
        };
        m_ProgressQuestParam = null;
        m_OpenQuestLocations = null;
        m_NearestQuestLocation = null;
        m_Dispatcher!.Dispatch(Event.OpenMinimap, param);
    }

    [EventHandler(ReceiveEvent.OnRequestMinimapPOI)]
    void OnGoToDestination()
    {
        if (m_IsGoToMiniMap)
        {
            m_Map.UIManager.PopTo<UIMapMain>();
            m_Dispatcher!.Dispatch(UIMapMain.ReceiveEvent.HideMainUI);
        }
        m_IsGoToMiniMap = m_RequestGotoMinimap = false;
    }

    /// <summary>Gives up showing the new places. The player sees them when he opens the map himself.</summary>
    [EventHandler(MiniMapManager.Event.RefuseOpenMiniMap)]
    void OnMiniMapRefused()
    {
        if (m_IsGoToMiniMap)
            m_IsGoToMiniMap = m_RequestGotoMinimap = false;
    }

    [EventHandler(MiniMapManager.Event.StartOpenMiniMap)]
    void OnOpenMiniMap()
    {
        // a player who opens the map himself sees the new places there anyway
        if (HasDone(DividedTutorialFlag.StartQuest))
            m_OpenQuestLocations = null;
    }

    [EventHandler(ReceiveEvent.OnProgressQuest)]
    void OnProgressQuest(ProgressQuestParam param)
    {
        m_ProgressQuestParam = param;
        RequestGotoMiniMap();
    }

    [EventHandler(MapNoticeManager.Event.ShowQuestProgress)]
    void OnShowQuestProgress(Quest quest)
    {
        if (OpenChildQuestLocation is { } child)
            m_CanShowChildQuestLocation = child.QuestId == quest.QuestId;
    }

    [EventHandler(MapState.BaseEvent.OnChanged)]
    void StateOnChanged(string state) => m_IsStateDestination = state == nameof(MapStateDestination);

    void OnUpdateMapObserver(MapQuestSituationObserver observer)
    {
        if (
            observer is { IsDefaultState: true, StartControllable: true }
            && (m_Prefectures.Next is not null || m_RequestGotoMinimap)
        )
            m_Dispatcher!.Dispatch(MapPlayerManager.ReceiveEvent.RequestRecoverCollide);
        if (!observer.CanPlayQuestEvent)
            return;
        if (m_Prefectures.Next is { } talk)
            m_Dispatcher!.Dispatch(MapStateMainDefault.ReceiveEvent.RequestStartChangeRegion, talk);
        else if (HasDone(DividedTutorialFlag.PlayRadio) && m_ReserveNearestQuestLocation is not null)
        {
            m_NearestQuestLocation = m_ReserveNearestQuestLocation;
            m_ReserveNearestQuestLocation = null;
            RequestGotoMiniMap(canBeCancelled: true);
        }
    }
}
