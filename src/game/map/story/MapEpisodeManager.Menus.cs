/*
 * Opens and closes the story screens on the map's UI stack in answer to dispatcher events. The
 * handlers that show the story menu meet in `OpenStoryMenu`, which asks the server for the
 * episodes and pushes the menu once they arrive. The detail screen and the help card need no
 * request: they are filled from the event's parameter and the story state that the class already
 * holds.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// The book of stories.
public partial class MapEpisodeManager
{
    const string StoryMenuPath = "UI/UIAlbumList",
        DetailPath = "UI/UIMapEpisodeDetail";

    [EventHandler(ReceiveEvent.ShowEpisodeList)]
    void ShowEpisodeList() => OpenStoryMenu(0);

    [EventHandler(ReceiveEvent.ShowEpisodeStory)]
    void OnShowEpisodeStory(MapShowEpisodeStoryParam param) => OpenStoryMenu(0, param.MainEpisode, param.SideEpisode);

    [EventHandler(UIMissionMenu.Event.Story)]
    void OnMissionMenuStory(int chapterId) => OpenStoryMenu(chapterId);

    [EventHandler(UIMissionMenu.Event.SubStory)]
    void OnMissionMenuSubStory(int pellomaId) => OpenStoryMenu(pellomaId);

    /// <summary>Shows first what the card asks for. It isn't done while a quest that the story waits for isn't.</summary>
    [EventHandler(UIMapHelpMenu.Event.OnClickRule)]
    void OnClickHelp() =>
        m_Dispatcher!.Dispatch(
            Event.OpenMainHelp,
            new UIMapMainHelp.Param
            {
                Dispatcher = m_Dispatcher,
                MainEpisodeList = MainEpisode is null ? MainEpisodeList : [MainEpisode, .. MainEpisodeList.Skip(1)],
                UserMainEpisodeList = MainEpisode is null
                    ? UserMainEpisodeList
                    : [WaitsForQuest ? new() : UserMainEpisode ?? new(), .. UserMainEpisodeList.Skip(1)],
            }
        );

    /// <summary>
    /// `startTabId` carries 0, a chapter id or a pelloma id, depending on the caller, so all three
    /// share one range of tab ids. Only `OnShowEpisodeStory` names episodes to open.
    /// </summary>
    void OpenStoryMenu(int startTabId, MainEpisode? mainEpisode = null, SideEpisode[]? sideEpisode = null)
    {
        var param = new MapNetworkEpisodeListParam();
        // Runs when the answer comes, so the menu goes on top of whatever is open by then. Without
        // a success nothing is pushed.
        param.OnSuccess += response =>
            m_Map.UIManager.Push<UIMissionStoryMenu>(
                StoryMenuPath,
                new UIMissionStoryMenu.Param
                {
                    Dispatcher = m_Dispatcher!,
                    MainEpisodes = response.MainEpisodeSetList,
                    SideEpisodes = response.SideEpisodeSetList,
                    OpenMainEpisode = mainEpisode,
                    OpenSideEpisode = sideEpisode,
                    StartTabId = startTabId,
                }
            );
        MapNetworkEpisodeList.Request(param);
    }

    [EventHandler(UIMissionMenu.Event.Close)]
    void OnMissionMenuClose()
    {
        // Goes back to the pause menu however many screens lie above it, while closing the story
        // menu takes off just one.
        m_Map.UIManager.PopTo<UIMapPauseMenu>();
        m_Dispatcher!.Dispatch(Event.CloseMissionMenu);
        m_Dispatcher.Dispatch(Event.GoToBack);
    }

    [EventHandler(UIMissionStoryMenu.Event.Close)]
    void OnMissionStoryMenuClose() => m_Map.UIManager.Pop();

    /// <summary>
    /// `TakesTicket` and `HasArrow` are worked out once, at opening. A null `Way` (no goal, or one
    /// within walking distance) gives false, and so does a destination of the player's own for the
    /// arrow.
    /// </summary>
    [EventHandler(ReceiveEvent.ShowEpisodeDetail)]
    void OnStoryDetail(OpenEpisodeDetailParam param) =>
        m_Map.UIManager.Push<UIMapEpisodeDetail>(
            DetailPath,
            new UIMapEpisodeDetail.Param
            {
                Dispatcher = m_Dispatcher!,
                Episode = param.MainEpisode,
                OtherEpisode = param.OtherEpisode,
                TakesTicket = Way is { TakesTicket: true },
                HasArrow = m_Map.DestinationManager.MapDestination is { IsEpisode: true },
                OnClose = () => m_Map.UIManager.Pop(),
                OnCloseComplete = param.OnCloseComplete,
            }
        );
}
