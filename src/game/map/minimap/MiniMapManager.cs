using System.Collections;
using Brevant.Net;

/// The folding map.
public class MiniMapManager : Component
{
    public enum ReceiveEvent
    {
        OpenMiniMap = 0,
    }

    public enum Event
    {
        SetMiniMap = 0,
        FinishOpenMinimap = 1,
        GoStateMain = 2,
        GoStateMapJump = 3,
        StartHeliportJump = 4,
        MapSave = 5,
        CreateAreaName = 6,
        PauseCamera = 7,
        ResumeCamera = 8,
        ResetStory = 9,
        ExternalSave = 10,
        SetupDestinationPath = 11,
        AddHeliportIcon = 12,
        AddDestinationLine = 13,
        CloseHeliportJumpDialog = 14,
        GoToDestination = 15,
        StartRealJumpTutorial = 16,
        FinishRealJumpTutorial = 17,
        FocusNearestQuestIcon = 18,
        FocusDestinationQuest = 19,
        AddDestinationQuestRoute = 20,
        ShowAreaName = 21,
        PopupDestinationSuggest = 22,
        FirstNearestQuestLocation = 23,
        StartNearestQuestTutorial = 24,
        OpenHelp = 25,
        CloseHelp = 26,
        StartOpenMiniMap = 27,
    }

    public enum JumpType
    {
        Real = 0,
        Heliport = 1,
    }

    /// A way to fly from a heliport.
    public class WarpParam;

    public class GoStateJumpParam
    {
        public MapJumpController JumpController;
        public UserLocation UserLocation;
        public JumpType JumpType;
        public Transform? PlayerLocater;
        public Action? OnComplete;
        public Quest[]? ClearedQuests;
    }

    /// Asks for a save, whose end comes in any case.
    public record MapSaveParam(Action? OnComp);

    public IEnumerator Init(MapManager map)
    {
        yield break;
    }
}
