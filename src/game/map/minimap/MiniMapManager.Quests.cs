/*
 * Decides what the map tells about quests once its screen is open, and draws the way to a quest.
 * TellQuests starts with new quests, then a quest in progress, then the nearest one;
 * AfterNewQuests goes on from the first of these when its dialog closes. What to tell comes from
 * m_Start, and the camera was paused by StartMiniMap, so a branch that ends without a further step
 * must resume it. Choosing a quest takes two events: one sends the camera off, the other changes
 * the sheet and draws the route.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix.SimpleEvent;

/// <summary>News of quests on the folding map: new places appear, one of them is proposed, and the route to the chosen one is shown.</summary>
public partial class MiniMapManager
{
    const string OpenNewQuestTutorialPath = "Tutorial/Scripts/Quest/Tutorial/Tutorial_OpenNewQuest";

    /// <summary>Seconds for which the player sees the new places before a dialog opens.</summary>
    const float AnnouncementWait = 0.8f;

    /// <summary>Icons of new quests, which appear with an animation.</summary>
    readonly List<MapMiniMapIconQuest> m_NewQuestIconList = [];
    LatLng m_FocusDestinationQuestLatLng;

    [EventHandler(MiniMapIconCreator.Event.AddNewQuestIcon)]
    void AddNewQuestIcon(MapMiniMapIconQuest icon) => m_NewQuestIconList.Add(icon);

    /// <summary>
    /// Runs only without a flight. If there are both new quests and progress, the new ones come
    /// first and AfterNewQuests shows the progress.
    /// </summary>
    void TellQuests()
    {
        if (m_Start.OpenQuestLocations is { Length: > 0 })
            ShowNewQuests(UIMapMiniMapNewQuestAppear.AssetPath, AfterNewQuests);
        else if (m_Start.ProgressQuestParam is { } progress)
            Run(ShowProgress(progress));
        else
            OpenSetDestinationAnnouncement();
    }

    void ShowNewQuests(string path, Action onClose) =>
        UIManager.I.UIGameStacker.Push<UIMapMiniMapNewQuestAppear>(
            path,
            new UIMapMiniMapNewQuestAppear.Param { NewQuestIconList = m_NewQuestIconList, OnClose = onClose }
        );

    void AfterNewQuests()
    {
        if (m_Start.ProgressQuestParam is { } progress)
            Run(ShowProgress(progress));
        else if (m_Start.NearestQuestLocation is not { } nearest)
            m_Dispatcher.Dispatch(Event.ResumeCamera);
        else if (!m_Map.QuestManager.IsFirstQuestClear)
            Run(AnnounceLater());
        else
        {
            m_Dispatcher.Dispatch(
                MapCommonEventManager.ReceiveEvent.PlayEvent,
                new MapCommonEventManager.EventParam(OpenNewQuestTutorialPath, () =>
                    m_Dispatcher.Dispatch(Event.FirstNearestQuestLocation, nearest)
                )
            );
            m_Dispatcher.Dispatch(Event.StartNearestQuestTutorial);
            // Stays blocked through the tutorial, until OnNearestQuestTold lifts it.
            m_Dispatcher.Dispatch(UIMapMiniMap.ReceiveEvent.Block, true);
        }
    }

    [EventHandler(MapQuestManager.Event.NearestQuestTold)]
    void OnNearestQuestTold()
    {
        m_Dispatcher.Dispatch(UIMapMiniMap.ReceiveEvent.Block, false);
        OpenSetDestinationAnnouncement();
    }

    IEnumerator AnnounceLater()
    {
        // Blocked during the wait, so that the player can't close the map or change it before the
        // nearest quest is focused.
        m_Dispatcher.Dispatch(UIMapMiniMap.ReceiveEvent.Block, true);
        yield return WaitFor.Seconds(AnnouncementWait);
        m_Dispatcher.Dispatch(UIMapMiniMap.ReceiveEvent.Block, false);
        OpenSetDestinationAnnouncement();
    }

    void OpenSetDestinationAnnouncement()
    {
        if (m_Start.NearestQuestLocation is { } nearest)
            m_Dispatcher.Dispatch(Event.FocusNearestQuestIcon, nearest);
    }

    /// <summary>Shows the place where a quest goes on.</summary>
    IEnumerator ShowProgress(MapQuestManager.ProgressQuestParam progress)
    {
        // The screen is loaded later than the map, and the events below go to its icon manager, so
        // they wait until that is active.
        yield return WaitFor.Until(() => m_UIMap is { IsIconManagerActive: true });
        // Without a place or its quest there is nothing to show, and the coroutine ends here.
        if (progress.ProgressQuestLocation is not { Quest: { } quest } location)
            yield break;
        RequestIconLoad(location.LatLng, OpeningLevel);
        if (!progress.DoDestinationMessage)
        {
            // Without a message the quest is only reserved as destination and the way drawn.
            // Otherwise the camera goes there, and the quest's details open when the dialog
            // closes.
            m_Dispatcher.Dispatch(MiniMapIconManager.ReceiveEvent.ReserveSetDestination, quest);
            TellWay(location.LatLng);
            yield break;
        }
        m_Dispatcher.Dispatch(MiniMapIconManager.ReceiveEvent.Focus, location.LatLng);
        ShowNewQuests(UIMapMiniMapNewQuestAppear.ProgressAssetPath, () => m_Dispatcher.Dispatch(
                UIMapQuestList.Event.OpenDetail,
                new UIMapQuestDetailParam
                {
                    Dispatcher = m_Dispatcher,
                    Quest = quest,
                    OnClickReceive = update => m_Dispatcher.Dispatch(UIMapQuestList.Event.UpdateQuest, update),
                    GoldCount = UserManager.I.GetCurrentTotalGoldCount(),
                    DiscoverAnimation = true,
                    CharacterLatlng = m_InitLatLng,
                    DiscoverText = quest.OpenText,
                }
            ));
    }

    void TellWay(LatLng goal) =>
        m_Dispatcher.Dispatch(
            Event.AddDestinationQuestRoute,
            new List<LatLng> { m_Map.PlayerManager.PlayerPosToLatLng, goal }
        );

    /// <summary>Moves the camera so that both robot and quest are in view.</summary>
    [EventHandler(MiniMapIconManager.Event.DestinationQuest)]
    void DestinationQuest(Quest quest)
    {
        // Kept in a field because the camera's answer, handled in FocusDestinationQuest, brings a
        // level and a position but not the quest's place.
        var place = m_FocusDestinationQuestLatLng = new(quest.Latitude, quest.Longitude);
        m_Dispatcher.Dispatch(
            Event.FocusDestinationQuest,
            new FocusDestinationQuestParam
            {
                LatLng = place,
                Coord = this,
                SetParam = new() { Distance = Visible(place, m_Map.PlayerManager.PlayerPosToLatLng) },
            }
        );
    }

    [EventHandler(MapControllerCameraMiniMap.Event.FocusDestinationQuest)]
    void FocusDestinationQuest(MapControllerCameraMiniMap.LoadMapParam param)
    {
        RequestIconLoad(m_FocusDestinationQuestLatLng, param.Level);
        ChangeMap(param);
        // Comes after ChangeMap, which puts the sheet of the new level in use, so that the route's
        // points are converted by that sheet and not by the last one.
        TellWay(m_FocusDestinationQuestLatLng);
    }

    /// <summary>Moves the view to where the story goes on, if the tutorial is about that. `focus` does it.</summary>
    [EventHandler(MiniMapIconManager.Event.SetupStoryIcon)]
    void OnSetupStoryIcon(Action focus)
    {
        // In any other step `focus` isn't called and the view stays where it is.
        if (m_Map.QuestManager.EpQuestStep == MapQuestManager.EpisodeQuestTutorialState.Until_CloseMinimap)
            focus();
    }

    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        if (button == FocusButton.CloseMiniMap)
            m_UIMap!.OnClickClose();
    }
}
