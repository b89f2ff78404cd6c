using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Knows whether the player only walks, so that quests don't interrupt anything.</summary>
public class MapQuestSituationObserver : IDisposable
{
    public enum ReceiveEvent
    {
        /// <summary>With the talk's type.</summary>
        OnCompleteGeneralTalkPostProcess = 0,
        OnStartPlayerStartInAnimation = 1,
        OnCompletePlayerStartInAnimation = 2,

        /// <summary>With the sub-state that will follow.</summary>
        LockSubStateCondition = 3,

        // The following events are sent with true when something begins, and with false when it ends.
        ActiveRadioTutorial = 4,
        ActiveOpenQuestMapSave = 5,
        ActiveDestructLegProcess = 6,
    }

    readonly MapManager m_Map;
    bool m_IsActiveMapSave,
        m_ToHome,
        m_InitResultProcessing,
        m_StartControllable,
        m_IsDestructLegProcess,
        m_IsLearningToFish,
        m_IsPlayingRadioTutorial;

    public MapQuestSituationObserver(MapManager map)
    {
        m_Map = map;
        map.Dispatcher.Bind(this);
    }

    public void Dispose() => m_Map.Dispatcher.Unbind(this);

    public bool IsPlayRadioTutorial => m_IsPlayingRadioTutorial || MapRadioManager.IsTutorialPlayTiming;

    /// <summary>True while nothing but the walk has the player's attention: a quest may start a talk or a screen.</summary>
    public bool CanPlayQuestEvent =>
        m_Map
            is {
                PlayerManager: { IsCurrentDefault: true, CanMeet: true, IsTerrainMap: true, IsTeleport: false },
                UIManager.Stacker.IsBusy: false,
                FishingManager.DuringFishing: false,
                MiniMapManager.IsAsking: false,
                CommonEventManager.IsTelling: false,
            }
        && m_StartControllable
        && !(
            m_IsActiveMapSave
            || m_ToHome
            || m_InitResultProcessing
            || m_IsDestructLegProcess
            || m_IsLearningToFish
            || IsPlayRadioTutorial
        );

    [EventHandler(ReceiveEvent.ActiveOpenQuestMapSave)]
    void ActiveOpenQuestMapSave(bool isActive) => m_IsActiveMapSave = isActive;

    [EventHandler(ReceiveEvent.ActiveDestructLegProcess)]
    void ActiveDestructLegProcess(bool isActive) => m_IsDestructLegProcess = isActive;

    [EventHandler(ReceiveEvent.ActiveRadioTutorial)]
    void OnActivateRadioTutorial(bool isActive) => m_IsPlayingRadioTutorial = isActive;

    [EventHandler(UIMapMain.Event.GoToHome)]
    void GoToHome() => m_ToHome = true;

    [EventHandler(MapQuestManager.Event.InitResultStart)]
    void OnInitResultStart() => m_InitResultProcessing = true;

    [EventHandler(MapQuestManager.Event.InitResultFailed)]
    void OnInitResultEnd() => m_InitResultProcessing = false;

    [EventHandler(ReceiveEvent.OnCompletePlayerStartInAnimation)]
    void OnCompletePlayerStartAnimation() => m_StartControllable = true;

    [EventHandler(ReceiveEvent.OnStartPlayerStartInAnimation)]
    void OnStartPlayerStartAnimation() => m_StartControllable = false;

    // The talk about the first fish is followed by the tutorial about fishing, which reports its end itself.

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    void OnReceiveGeneralEvent(MapGeneralTalk talk) =>
        m_IsLearningToFish |= talk.Type == MapGeneralTalkType.FirstTimeNearFish;

    [EventHandler(ReceiveEvent.OnCompleteGeneralTalkPostProcess)]
    void OnCompleteGeneralTalkPostProcess() => m_IsLearningToFish = false;
}
