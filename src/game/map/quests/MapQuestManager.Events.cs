using Brevant;
using Brevant.Net;

// What quests say to the map, and hear from it.
public partial class MapQuestManager
{
    public enum Event
    {
        QuestCamera = 0,

        /// With the quests that are done.
        RequestResult = 1,

        /// With a place for the camera, or none.
        StartResult = 2,

        /// Quests are done. True: their results can be shown at once.
        Complete = 3,
        PopBossClearTips = 4,
        CloseBossClearTips = 5,
        CloseTutorialQuestResult = 6,

        /// With a `MinimapParam`.
        OpenMinimap = 7,
        CloseQuestResult = 8,
        ShowRenderChara = 9,
        ShowRewardPartsConfirm = 10,
        CloseRewardPartsConfirm = 11,

        /// With a `PartsChangeParam`.
        RewardPartsSet = 12,
        StartFirstEnterPrefectureSequence = 13,
        FinishFirstEnterPrefectureSequence = 14,
        BackBgm = 15,
        CompleteCloseQuestDetail = 16,
        EndFirstClearTalk = 17,
        LoadFirstEnterPrefecture = 18,
        ResetDestination = 19,
        OpenTimeoutDialog = 20,
        CloseTimeoutDialog = 21,
        InitResultStart = 22,

        /// No result is asked for any more. Those that came wait for the walk.
        InitResultFailed = 23,
        OnOpenQuestDetail = 24,
        OpenCheckNearestQuestDialog = 25,
        CloseCheckNearestQuestDialog = 26,

        /// With the `MapDestination`.
        SetDestination = 27,
    }

    public enum ReceiveEvent
    {
        OnRequestMinimapPOI = 0,

        /// With a `MapGeneralTalk`.
        OnNotifyFirstEnterPrefecture = 1,

        /// With a `ProgressQuestParam`.
        OnProgressQuest = 2,

        /// With a `UIMapQuestDetailParam`.
        RequestOpenDetailCurrentLatLng = 3,
        OnCompleteGeneralTalkPostProcess = 4,
    }

    /// How far the player is in the episode that shows what quests are.
    public enum EpisodeQuestTutorialState
    {
        None = 0,
        Until_OpenMinimap = 1,
        Until_CloseMinimap = 2,
        Until_PopTips = 3,
        Until_EncountSignboard = 4,
        Until_CloseQuestIconMinimap = 5,
    }

    /// The quest to which the player walks.
    public class DestinationQuestParam
    {
        public int QuestId;
        public LatLng LatLng;
        public Quest Quest;
    }

    /// A quest that went on, to be shown on the folding map.
    public class ProgressQuestParam
    {
        public QuestLocation? ProgressQuestLocation;
        public Action? OnCompleteMiniMapProcess;
        public bool DoDestinationMessage;
    }

    public class MinimapParam
    {
        public IGoogleMapLoadListener? LoadListener;
        public Quest? FocusQuest;
        public bool IsDungeon,
            IsFacility;
        public QuestLocation[]? OpenQuestLocations;
        public QuestLocation? NearestQuestLocation;
        public ProgressQuestParam? ProgressQuestParam;
    }

    public class PartsChangeParam
    {
        public RoboController.ChangePartsParam Data;
        public Action? OnComplete;
    }
}
