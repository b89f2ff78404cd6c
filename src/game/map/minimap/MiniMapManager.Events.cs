using Brevant;
using Brevant.Net;

/// The folding map's events and their parameters.
public partial class MiniMapManager
{
    public enum ReceiveEvent
    {
        /// With a `MapStateDestinationParam`.
        OpenMiniMap = 0,
    }

    public enum Event
    {
        /// With a `SetParam`: the main camera looks down on it from now on.
        SetMiniMap = 0,
        FinishOpenMinimap = 1,

        /// With the quests that were done by exploring, or none.
        GoStateMain = 2,

        /// With a `GoStateJumpParam`.
        GoStateMapJump = 3,

        /// With the id of the heliport where the robot lands.
        StartHeliportJump = 4,

        /// With a `MapSaveParam`.
        MapSave = 5,

        /// With an `AreaNameParam`.
        CreateAreaName = 6,
        PauseCamera = 7,
        ResumeCamera = 8,

        /// With a `ResetStoryParam`.
        ResetStory = 9,

        /// With the `ExternalMapSaveData`.
        ExternalSave = 10,
        SetupDestinationPath = 11,

        /// With the `Heliport`.
        AddHeliportIcon = 12,

        /// With a list of two places.
        AddDestinationLine = 13,
        CloseHeliportJumpDialog = 14,

        /// With the `MapStateDestinationParam`.
        GoToDestination = 15,
        StartRealJumpTutorial = 16,
        FinishRealJumpTutorial = 17,

        /// With the `QuestLocation`.
        FocusNearestQuestIcon = 18,

        /// With a `FocusDestinationQuestParam`.
        FocusDestinationQuest = 19,

        /// With a list of two places: the robot's and the quest's.
        AddDestinationQuestRoute = 20,

        /// With the scales whose names belong to what is seen.
        ShowAreaName = 21,
        PopupDestinationSuggest = 22,

        /// With the `QuestLocation`.
        FirstNearestQuestLocation = 23,
        StartNearestQuestTutorial = 24,
        OpenHelp = 25,
        CloseHelp = 26,
        StartOpenMiniMap = 27,
    }

    public enum JumpType
    {
        /// To where the player himself is.
        Real = 0,
        Heliport = 1,
    }

    /// How the camera begins.
    public class SetParam
    {
        /// Metres that shall be in sight.
        public float Distance;
        public float OffsetZRatio;
        public Vector3 OffsetPos;
        public Quest? FocusQuest;
        public bool IsWarp;
    }

    /// A way to leave the place where the robot is.
    public class WarpParam
    {
        public JumpType JumpType;
        public LatLng Latlng;
        public int TransportationId;
        public Transform? PlayerLocater;

        /// What the server said of the heliport.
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

    /// Asks for a save. `OnComp` is called even if it fails.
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

    /// A name on the map. It goes when the piece of the map is gone on which it lies.
    public class AreaNameParam
    {
        public string Name = "";
        public LatLng LatLng;
        public int Zoom;
        public bool IsPrefecture;
        public SceneObject Owner;
    }
}
