using Brevant;
using Brevant.Net;

// What the story says to the map, and hears from it.
public partial class MapEpisodeManager
{
    public enum ReceiveEvent
    {
        ShowEpisodeList = 0,

        /// With a `MapShowEpisodeStoryParam`.
        ShowEpisodeStory = 1,

        /// With an `OpenEpisodeDetailParam`.
        ShowEpisodeDetail = 2,

        /// With a `LoadSideStoryParam`.
        LoadSideStory = 3,
    }

    public enum Event
    {
        /// With a `MapEpisodeParam`.
        Load = 0,
        Unload = 1,

        /// Degrees to the destination.
        RotateDestination = 2,
        GoToBack = 3,
        GoStateStorySelect = 4,

        /// With a `MapEpisodePlayParam`.
        ChangeDungeon = 5,

        /// With a `MapSideEpisodeParam`.
        SideLoad = 6,
        SideUnload = 7,
        StartSideStory = 8,
        OpenMissionMenu = 9,
        CloseMissionMenu = 10,

        /// True when a script is loaded anew.
        CreateEvent = 11,
        CreateEventComplete = 12,
        SetDestination = 13,
        ResetDestination = 14,
        SetPlayerPos = 15,

        /// With the place where its battle begins.
        StartNotHasMoveEpisode = 16,
        SetMainEpisode = 17,
        StartEpisode = 18,
        ChangeEnemy = 19,
        OpenMainHelp = 20,
        OnStartMainEpisode = 21,
        RunEpisodeAsset = 22,
        EndEpisodeAsset = 23,
        NeedJump = 24,
        SendEpisodeStart = 25,

        /// With a `SideStoryParam`: it can be read, and begins.
        PlaySideStory = 26,

        /// With a `MapStateStoryResultParam`: what the part waited for happened elsewhere, and it ends on the walk.
        EndOnWalk = 27,
    }

    /// A side story to play.
    public class SideStoryParam
    {
        public int SideEpisodeId;
        public int PellomaId;
        public int EpisodeNum;

        /// Where it is told.
        public LatLng Place;
    }

    /// Each entry of one list belongs to that of the other.
    public class LoadSideStoryParam
    {
        public SideEpisode[] SideEpisode = [];
        public UserSideEpisode[]? UserSideEpisode;
    }

    /// One of the two episodes is set.
    public class OpenEpisodeDetailParam
    {
        public MainEpisode? MainEpisode;
        public OtherEpisode? OtherEpisode;
        public Action? OnCloseComplete;
    }

    public class MapEpisodePlayParam
    {
        public MainEpisode? MainEpisode;
        public UserMainEpisode? UserMainEpisode;
    }
}

/// The stories that open with the folding map.
public class MapShowEpisodeStoryParam
{
    public MainEpisode? MainEpisode;
    public SideEpisode[]? SideEpisode;
}

public class MapSideEpisodeParam
{
    public SideEpisode Episode;
    public Vector3 Position;
    public Quaternion Rotation;
    public Action? OnComplete;
}
