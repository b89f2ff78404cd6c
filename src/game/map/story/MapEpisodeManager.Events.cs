using Brevant;
using Brevant.Net;

// The events that the story sends to the map and receives from it.
public partial class MapEpisodeManager
{
    public enum ReceiveEvent
    {
        ShowEpisodeList = 0,

        /// <summary>With a `MapShowEpisodeStoryParam`.</summary>
        ShowEpisodeStory = 1,

        /// <summary>With an `OpenEpisodeDetailParam`.</summary>
        ShowEpisodeDetail = 2,

        /// <summary>With a `LoadSideStoryParam`.</summary>
        LoadSideStory = 3,
    }

    public enum Event
    {
        /// <summary>With a `MapEpisodeParam`.</summary>
        Load = 0,
        Unload = 1,

        /// <summary>Degrees to the destination.</summary>
        RotateDestination = 2,
        GoToBack = 3,
        GoStateStorySelect = 4,

        /// <summary>With a `MapEpisodePlayParam`.</summary>
        ChangeDungeon = 5,

        /// <summary>With a `MapSideEpisodeParam`.</summary>
        SideLoad = 6,
        SideUnload = 7,
        StartSideStory = 8,
        OpenMissionMenu = 9,
        CloseMissionMenu = 10,

        /// <summary>True when a script is loaded anew.</summary>
        CreateEvent = 11,
        CreateEventComplete = 12,
        SetDestination = 13,
        ResetDestination = 14,
        SetPlayerPos = 15,

        /// <summary>With the place where its battle begins.</summary>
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

        /// <summary>With a `SideStoryParam`: it can be read, and begins.</summary>
        PlaySideStory = 26,

        /// <summary>With a `MapStateStoryResultParam`: what the part waited for happened elsewhere, and it ends on the walk.</summary>
        EndOnWalk = 27,
    }

    /// <summary>A side story to play.</summary>
    public class SideStoryParam
    {
        public int SideEpisodeId;
        public int PellomaId;
        public int EpisodeNum;

        /// <summary>Where it is told.</summary>
        public LatLng Place;
    }

    /// <summary>The entries of the two lists belong together by their index.</summary>
    public class LoadSideStoryParam
    {
        public SideEpisode[] SideEpisode = [];
        public UserSideEpisode[]? UserSideEpisode;
    }

    /// <summary>One of the two episodes is set.</summary>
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

/// <summary>The stories that open with the folding map.</summary>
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
