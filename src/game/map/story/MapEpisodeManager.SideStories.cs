using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Performers with a small story of their own, which they tell in the town.
public partial class MapEpisodeManager
{
    const string SideFormat = "Tutorial/Scripts/Side/{0}/{1:D8}";

    /// <summary>Puts performers with something to tell on their places in the town.</summary>
    public void LoadSideEpisodes()
    {
        foreach (var (side, user) in SideEpisode.Zip(UserSideEpisode))
            LoadSideEpisode(side, user);
    }

    void LoadSideEpisode(SideEpisode side, UserSideEpisode user) =>
        m_Dispatcher!.Dispatch(
            Event.SideLoad,
            new MapSideEpisodeParam
            {
                Episode = side,
                Position = ToWorld(user.DestinationLatitude, user.DestinationLongitude),
                Rotation = s_FacingSouth,
            }
        );

    /// <summary>Who waits with a small story comes along with a player who travels, and so does the arrow to her.</summary>
    void FollowSideStories()
    {
        for (var i = 0; i < UserSideEpisode.Length; i++)
        {
            var (id, last) = (UserSideEpisode[i].SideEpisodeId, UserSideEpisode[i].Destination);
            var now = UserManager.I.UserSideEpisodeList!.Find(one => one.SideEpisodeId == id);
            if (now is null || now.Destination == last)
                continue;
            UserSideEpisode[i] = now;
            m_Map.PellomaManager.MoveSideStory(now);
            if (
                m_Map.DestinationManager.MapDestination is { } goal
                && goal.IsTargetId(MapDestination.IdOfSideStory(id))
            )
            {
                goal.LatLng = now.Destination;
                m_Dispatcher!.Dispatch(Event.SetDestination, goal);
            }
        }
    }

    [EventHandler(ReceiveEvent.LoadSideStory)]
    void LoadSideStory(LoadSideStoryParam param)
    {
        if (param.SideEpisode.Length == 0)
            return;
        var users = param.UserSideEpisode ?? [];
        foreach (var (side, user) in param.SideEpisode.Zip(users))
            LoadSideEpisode(side, user);
        m_Dispatcher!.Dispatch(Event.StartSideStory, m_Map.GoogleMapManager);
        SideEpisode = [.. SideEpisode, .. param.SideEpisode];
        UserSideEpisode = [.. UserSideEpisode, .. users];
    }

    [EventHandler(MapStateStoryArrival.Event.SideStoryClear)]
    void SideStoryClear(int sideEpisodeId)
    {
        var left = SideEpisode.Zip(UserSideEpisode).Where(pair => pair.First.SideEpisodeId != sideEpisodeId).ToArray();
        SideEpisode = Array.ConvertAll(left, pair => pair.First);
        UserSideEpisode = Array.ConvertAll(left, pair => pair.Second);
    }

    [EventHandler(UIMapOverhead.Event.OnClickSideStory)]
    void OnClickSideStory(SideStoryParam param)
    {
        m_EventManager?.Pause();
        m_EpisodeEventManager = new SceneObject("MapSideEventManager", Object).Add<MapEventManager>();
        PlayAlone(
            m_EpisodeEventManager,
            string.Format(SideFormat, param.PellomaId, param.EpisodeNum),
            isAlbum: false,
            onRun: () => m_Dispatcher!.Dispatch(Event.PlaySideStory, param),
            // An enemy may have touched the robot meanwhile. The story would wait for its end, and the main one with it.
            canRun: () => m_Map.PlayerManager.IsCurrentDefault
        );
    }
}
