using Brevant;
using Brevant.Net;

// The events that quests send and receive.
public partial class MapQuestManager
{
    public enum Event
    {
        QuestCamera = 0,

        RequestResult = 1,

        /// <summary>With a pose for the camera.</summary>
        StartResult = 2,

        /// <summary>The result of a cleared quest can be shown now.</summary>
        Complete = 3,
        PopBossClearTips = 4,
        CloseBossClearTips = 5,
        CloseTutorialQuestResult = 6,

        /// <summary>With a `MinimapParam`.</summary>
        OpenMinimap = 7,
        CloseQuestResult = 8,
        ShowRenderChara = 9,
        ShowRewardPartsConfirm = 10,
        CloseRewardPartsConfirm = 11,

        /// <summary>With a `PartsChangeParam`.</summary>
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
        InitResultFailed = 23,
        OnOpenQuestDetail = 24,
        OpenCheckNearestQuestDialog = 25,
        CloseCheckNearestQuestDialog = 26,

        /// <summary>With the `MapDestination`.</summary>
        SetDestination = 27,

        /// <summary>ポトン has told of the nearest quest: now its card can open.</summary>
        NearestQuestTold = 28,
    }

    public enum ReceiveEvent
    {
        OnRequestMinimapPOI = 0,

        /// <summary>With a `MapGeneralTalk`.</summary>
        OnNotifyFirstEnterPrefecture = 1,

        /// <summary>With a `ProgressQuestParam`.</summary>
        OnProgressQuest = 2,

        /// <summary>With a `UIMapQuestDetailParam`.</summary>
        RequestOpenDetailCurrentLatLng = 3,
        OnCompleteGeneralTalkPostProcess = 4,
        OnDestinationMoved = 5,
    }

    /// <summary>The steps of the tutorial episode about quests.</summary>
    public enum EpisodeQuestTutorialState
    {
        None = 0,
        Until_OpenMinimap = 1,
        Until_CloseMinimap = 2,
        Until_PopTips = 3,
        Until_EncountSignboard = 4,
        Until_CloseQuestIconMinimap = 5,
    }

    /// <summary>The quest that is the player's destination.</summary>
    public class DestinationQuestParam
    {
        public int QuestId;
        public LatLng LatLng;
        public Quest Quest;
    }

    /// <summary>A quest with a new goal, to be shown on the folding map.</summary>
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
