using Brevant;
using Brevant.Net;

/// <summary>The folding map's events and their parameters.</summary>
public partial class MiniMapManager
{
    public enum ReceiveEvent
    {
        /// <summary>With a `MapStateDestinationParam`.</summary>
        OpenMiniMap = 0,
    }

    public enum Event
    {
        /// <summary>With a `SetParam`. The main camera shows the folding map from now on.</summary>
        SetMiniMap = 0,
        FinishOpenMinimap = 1,
        GoStateMain = 2,

        /// <summary>With a `GoStateJumpParam`.</summary>
        GoStateMapJump = 3,

        /// <summary>With the id of the heliport where the robot lands.</summary>
        StartHeliportJump = 4,

        /// <summary>With a `MapSaveParam`.</summary>
        MapSave = 5,

        /// <summary>With an `AreaNameParam`.</summary>
        CreateAreaName = 6,
        PauseCamera = 7,
        ResumeCamera = 8,

        /// <summary>With a `ResetStoryParam`.</summary>
        ResetStory = 9,

        /// <summary>With the `ExternalMapSaveData`.</summary>
        ExternalSave = 10,
        SetupDestinationPath = 11,

        /// <summary>With the `Heliport`.</summary>
        AddHeliportIcon = 12,

        /// <summary>With a list of two places.</summary>
        AddDestinationLine = 13,
        CloseHeliportJumpDialog = 14,

        /// <summary>With the `MapStateDestinationParam`.</summary>
        GoToDestination = 15,
        StartRealJumpTutorial = 16,
        FinishRealJumpTutorial = 17,

        /// <summary>With the `QuestLocation`.</summary>
        FocusNearestQuestIcon = 18,

        /// <summary>With a `FocusDestinationQuestParam`.</summary>
        FocusDestinationQuest = 19,

        /// <summary>With a list of two places: the robot's and the quest's.</summary>
        AddDestinationQuestRoute = 20,

        /// <summary>With the zoom levels whose names are to be shown.</summary>
        ShowAreaName = 21,
        PopupDestinationSuggest = 22,

        /// <summary>With the `QuestLocation`.</summary>
        FirstNearestQuestLocation = 23,
        StartNearestQuestTutorial = 24,
        OpenHelp = 25,
        CloseHelp = 26,
        StartOpenMiniMap = 27,
    }

    public enum JumpType
    {
        /// <summary>To where the player himself is.</summary>
        Real = 0,
        Heliport = 1,
    }

    /// <summary>Where the camera starts.</summary>
    public class SetParam
    {
        /// <summary>Metres that must be in view.</summary>
        public float Distance;
        public float OffsetZRatio;
        public Vector3 OffsetPos;
        public Quest? FocusQuest;
        public MiniMapData? MiniMapData;
        public bool IsWarp;
    }

    /// <summary>A jump or a flight away from the robot's place.</summary>
    public class WarpParam
    {
        public JumpType JumpType;
        public LatLng Latlng;
        public int TransportationId;
        public Transform? PlayerLocater;

        /// <summary>The server's answer about the heliport.</summary>
        public MapTransportationResponse? TransportationResponse;
    }

    public class GoStateJumpParam
    {
        public MapJumpController JumpController;
        public EndParam? EndParam;
        public UserLocation UserLocation;
        public JumpType JumpType;
        public Transform? PlayerLocater;
        public Action? OnComplete;
        public Quest[]? ClearedQuests;
    }

    public class EndParam
    {
        public bool IsMapJump;
    }

    /// <summary>Asks for a save. `OnComp` is called even if it fails.</summary>
    public record MapSaveParam(Action? OnComp);

    public class ResetStoryParam
    {
        public UserMainEpisode UserMainEpisode;
        public UserSideEpisode[] UserSideEpisodes;
    }

    public class FocusDestinationQuestParam
    {
        public LatLng LatLng;
        public IGoogleMapServiceCoord Coord;
        public SetParam SetParam;
    }

    /// <summary>A name on the map, which is removed together with `Owner`, the piece of the map on which it lies.</summary>
    public class AreaNameParam
    {
        public string Name = "";
        public LatLng LatLng;
        public int Zoom;
        public bool IsPrefecture;
        public SceneObject Owner;
    }
}
