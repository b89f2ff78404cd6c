using Brevant;
using Brevant.Net;

/// Quests, from their beginning to the reward.
public class MapQuestManager : Component, IMapQuestListener
{
    public enum Event
    {
        QuestCamera = 0,
        RequestResult = 1,
        StartResult = 2,
        Complete = 3,
        PopBossClearTips = 4,
        CloseBossClearTips = 5,
        OpenMinimap = 7,
        CloseQuestResult = 8,
        ShowRenderChara = 9,
        ShowRewardPartsConfirm = 10,
        CloseRewardPartsConfirm = 11,
        StartFirstEnterPrefectureSequence = 13,
        FinishFirstEnterPrefectureSequence = 14,
        BackBgm = 15,
        CompleteCloseQuestDetail = 16,
        LoadFirstEnterPrefecture = 18,
        ResetDestination = 19,
        OpenTimeoutDialog = 20,
        CloseTimeoutDialog = 21,
        InitResultStart = 22,
        InitResultFailed = 23,
        OnOpenQuestDetail = 24,
        CloseCheckNearestQuestDialog = 26,
        RewardPartsSet = 27,
        CloseTutorialQuestResult = 28,
    }

    public enum ReceiveEvent
    {
        OnRequestMinimapPOI = 0,
        OnNotifyFirstEnterPrefecture = 1,
        OnProgressQuest = 2,
        RequestOpenDetailCurrentLatLng = 3,
    }

    public class ProgressQuestParam;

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

    public bool IsWaitNotice => false;
    public QuestLocation? OpenChildQuestLocation => UserManager.I?.UserDataSet?.OpenChildQuestLocation;

    public void Init(MapManager map) { }

    public void OnUpdate() { }

    public void OnLateUpdate() { }
}
