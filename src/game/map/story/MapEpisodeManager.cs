using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// The story, as far as it plays in the town.
public partial class MapEpisodeManager : Component, IMapEpisodeListener
{
    public enum ReceiveEvent
    {
        ShowEpisodeList = 0,
        ShowEpisodeStory = 1,
        ShowEpisodeDetail = 2,
        LoadSideStory = 3,
    }

    public enum Event
    {
        Load = 0,
        Unload = 1,
        GoToBack = 3,
        OpenMissionMenu = 9,
        CloseMissionMenu = 10,
        SetDestination = 13,
        ResetDestination = 14,
        StartNotHasMoveEpisode = 16,
        OpenMainHelp = 20,
        OnStartMainEpisode = 21,
        RunEpisodeAsset = 22,
        StartSideStory = 23,
        GoStateStorySelect = 24,
        SendEpisodeStart = 25,
        CreateEventComplete = 26,
        NeedJump = 27,
        SetPlayerPos = 28,
        CreateEvent = 29,
        StartEpisode = 30,
        ChangeDungeon = 31,
        SetMainEpisode = 32,
        EndEpisodeAsset = 33,
    }

    public class LoadSideStoryParam
    {
        public SideEpisode[] SideEpisode = [];
        public UserSideEpisode[]? UserSideEpisode;
    }

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    public IEnumerator Init(MapManager map)
    {
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        LatestMainEpisode = map.InitialState.LatestMainEpisode;
        MainEpisode = map.InitialState.Episode;
        UserMainEpisode = map.InitialState.UserMainEpisode;
        yield break;
    }

    protected override void OnDestroyed() => m_Dispatcher?.Unbind(this);

    /// Gets the current episode ready behind the transition.
    public IEnumerator CreateEpisodeEvent()
    {
        yield break;
    }

    /// The user's episode goes on where it stood. One that has nothing to show tells at once that it is complete.
    public void StartEpisode()
    {
        m_Dispatcher!.Dispatch(FixedDispatch.DispatchEvent.MapCameraEnable, true);
        m_Dispatcher.Dispatch(FixedDispatch.DispatchEvent.EndComplete, true);
    }

    /// There is nothing to read yet.
    [EventHandler(ReceiveEvent.ShowEpisodeDetail)]
    void ShowEpisodeDetail(OpenEpisodeDetailParam param) => param.OnCloseComplete?.Invoke();

    public void OnStartTransitionIn(bool isEvent) { }

    public bool IsShowEvent => false;

    public bool IsShowAlbumEvent => false;

    public void OnEscape() { }

    public class OpenEpisodeDetailParam
    {
        public MainEpisode? MainEpisode;
        public Action? OnCloseComplete;
    }

    public MainEpisode? LatestMainEpisode { get; private set; }
    public MainEpisode? MainEpisode { get; private set; }
    public UserMainEpisode? UserMainEpisode { get; private set; }

    /// The user has come as far as this episode.
    public bool CheckUnlockEpisode(float episodeNum) => LatestMainEpisode?.EpisodeNum >= episodeNum;
}
