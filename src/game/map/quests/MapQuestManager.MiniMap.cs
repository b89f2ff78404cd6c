using System.Globalization;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Shows the places of new quests on the folding map, when nothing else is going on.
public partial class MapQuestManager
{
    const float ToastSeconds = 4;

    // All that waits to be shown. One map shows it together.
    QuestLocation[]? m_OpenQuestLocations;
    QuestLocation? m_NearestQuestLocation;
    ProgressQuestParam? m_ProgressQuestParam;

    /// <summary>True until places are shown, or none wait, for the first time since the player has come to the town.</summary>
    bool m_IsNearestQuestLocationForStart = true;

    /// <summary>True while places wait to be shown. They are as soon as the player only walks, wherever he is going.</summary>
    public bool IsBeforeMiniMap =>
        OpenChildQuestLocation is not null
        || m_ProgressQuestParam is not null
        || m_Map.MiniMapManager.IsAsking
        || (m_OpenQuestLocations is { Length: > 0 } || m_NearestQuestLocation is not null)
            && HasDone(DividedTutorialFlag.StartQuest);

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
        if (m_Map.DestinationManager.MapDestination is { IsQuest: true, Quest: { } quest })
            LeadTo(quest.QuestId);
    }

    /// <summary>Makes a quest the destination, unless the player chooses one meanwhile.</summary>
    void LeadTo(int questId)
    {
        var api = new QuestDetailApi { Param = { QuestId = questId } };
        api.OnSuccess += response =>
        {
            var (quest, place) = (response.Quest, response.QuestLocation);
            var hasOther =
                m_Map.DestinationManager.MapDestination is { IsEpisode: false } goal && goal.Quest?.QuestId != questId;
            if (hasOther || !place.IsFound || quest.IsCleared)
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
        if (dataSet.OpenQuestLocations is { Length: > 0 } opened)
        {
            // a quest that can be done anywhere has no place to show
            m_OpenQuestLocations = [.. m_OpenQuestLocations ?? [], .. opened.Where(place => place.IsFound)];
            UserManager.I.ClearOpenQuestLocation();
        }
        ForgetDone();
        if (dataSet.NearestQuestLocation is { } nearest)
        {
            m_NearestQuestLocation = nearest;
            UserManager.I.ClearNearestQuestLocation();
        }
        if (dataSet.OpenChildQuestLocation is { } child)
        {
            if (!child.Quest.IsHiddenDest)
                OpenChildQuestLocation = child;
            UserManager.I.ClearOpenChildQuestLocation();
        }
        NoteUnlocked();
    }

    /// <summary>What is done is no destination any more, and needn't be shown as new. The very first quest is, since its lesson waits for that.</summary>
    void ForgetDone()
    {
        if (m_Map.DestinationManager.MapDestination is { IsQuest: true, Quest: { } goal } && IsDone(goal.QuestId))
            m_Dispatcher!.Dispatch(Event.ResetDestination);
        if (HasDone(DividedTutorialFlag.StartQuest))
            m_OpenQuestLocations = m_OpenQuestLocations?.Where(place => !IsDone(place.QuestId)).ToArray();

        static bool IsDone(int id) =>
            UserManager.I.FindUserQuest(id) is { Status: QuestStatus.NotReceive or QuestStatus.Received };
    }

    [EventHandler(ReceiveEvent.OnProgressQuest)]
    void OnProgressQuest(ProgressQuestParam param) => m_ProgressQuestParam = param;

    /// <summary>Once its notice shows, the place of a quest that another one has opened can be shown, too.</summary>
    [EventHandler(MapNoticeManager.Event.ShowQuestProgress)]
    void OnShowQuestProgress(Quest quest)
    {
        if (OpenChildQuestLocation is not { } child || child.QuestId != quest.QuestId)
            return;
        OpenChildQuestLocation = null;
        OnProgressQuest(new ProgressQuestParam { ProgressQuestLocation = child, DoDestinationMessage = true });
    }

    void ShowPlaces()
    {
        var hasJustCome = m_IsNearestQuestLocationForStart;
        m_IsNearestQuestLocationForStart = false;
        // Whoever is on his way needs no proposal.
        if (m_Map.DestinationManager.MapDestination is not null)
            m_NearestQuestLocation = null;
        var hasNew = m_OpenQuestLocations is { Length: > 0 };
        if (hasNew && IsQuestUnlocked && !HasDone(DividedTutorialFlag.StartQuest) && !m_RequestFirstQuestTutorialEvent)
            PlayFirstQuestTutorial();
        else if (!IsBeforeMiniMap)
            IsFirstQuestClear = false;
        else if (m_ProgressQuestParam is { DoDestinationMessage: true })
            TellOfChildQuest();
        else if (hasJustCome && !hasNew && m_ProgressQuestParam is null)
            ProposeMap();
        else
            GoToMiniMap(null);
    }

    /// <summary>Asks a player who has just come whether he wants to see the nearest quest.</summary>
    void ProposeMap()
    {
        m_Dispatcher!.Dispatch(Event.OpenCheckNearestQuestDialog);
        UIManager.I.OpenYesNoDialog(
            "確認",
            MessageId.MapData.QuestCheckSetDestination,
            () => Close(true),
            () => Close(false)
        );

        void Close(bool isWanted)
        {
            m_Dispatcher.Dispatch(Event.CloseCheckNearestQuestDialog);
            if (isWanted)
                GoToMiniMap(null);
            m_NearestQuestLocation = null;
        }
    }

    /// <summary>Tells for a moment that a quest has opened another one, before the map shows where.</summary>
    void TellOfChildQuest()
    {
        m_Dispatcher!.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        m_Map.UIManager.Push<UIMapQuestToastMessage>(
            UIMapQuestToastMessage.AssetPath,
            new UIMapQuestToastMessageParam
            {
                Dispatcher = m_Dispatcher,
                Duration = ToastSeconds,
                OnClose = () => m_Map.UIManager.Pop(() => GoToMiniMap(null)),
            }
        );
    }

    void GoToMiniMap(Quest? quest)
    {
        var param = new MinimapParam
        {
            LoadListener = m_Map.GoogleMapManager,
            FocusQuest = quest,
            OpenQuestLocations = m_OpenQuestLocations,
            NearestQuestLocation = m_NearestQuestLocation,
            ProgressQuestParam = m_ProgressQuestParam,
        };
        m_ProgressQuestParam = null;
        m_OpenQuestLocations = null;
        m_NearestQuestLocation = null;
        m_Dispatcher!.Dispatch(Event.OpenMinimap, param);
    }

    /// <summary>Whoever opens the map himself sees the new places there, too. Only the tutorials of the first quest still have to show theirs.</summary>
    [EventHandler(MiniMapManager.Event.StartOpenMiniMap)]
    void OnOpenMiniMap()
    {
        if (IsFirstQuestClear || !HasDone(DividedTutorialFlag.StartQuest))
            return;
        m_OpenQuestLocations = null;
        m_NearestQuestLocation = null;
    }
}
