using System.Collections;

/// The story, as far as it plays in the town.
public class MapEpisodeManager : Component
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

    public IEnumerator Init(MapManager map)
    {
        yield break;
    }

    /// Gets the current episode ready behind the transition.
    public IEnumerator CreateEpisodeEvent()
    {
        yield break;
    }

    public void OnStartTransitionIn(bool isEvent) { }

    public bool IsShowEvent => false;

    public bool IsShowAlbumEvent => false;

    public void OnEscape() { }
}
