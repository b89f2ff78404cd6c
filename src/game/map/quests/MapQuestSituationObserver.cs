using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Knows what is going on on the map, so that quests don't interrupt anything.</summary>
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
        ActiveBossNews = 7,
    }

    readonly Action<MapQuestSituationObserver> m_OnUpdateSituation;
    readonly IMapFishingListener? m_FishingListener;
    readonly List<MapGeneralTalkType> m_CurrentTalkProcess = [];
    readonly List<MapStateMain.SubTransition> m_LockMainSubTransition = [];
    IDispatcher? m_Dispatcher;
    bool m_IsUpdatedAnyFlag,
        m_IsActiveMapSave,
        m_IsInDungeon,
        m_ToHome,
        m_IsDefaultState,
        m_InTransition,
        m_InitResultProcessing,
        m_StartControllable,
        m_IsHitEnemy,
        m_IsPauseMenuActive,
        m_IsOpenItemMenu,
        m_IsDestructLegProcess,
        m_PlayingJetPackAnimation,
        m_IsOpenDetail,
        m_IsPlayingRadioTutorial,
        m_IsTellingBossNews;

    public MapQuestSituationObserver(
        Action<MapQuestSituationObserver> onUpdateSituation,
        IDispatcher dispatcher,
        IMapFishingListener? fishingListener
    )
    {
        m_OnUpdateSituation = onUpdateSituation;
        m_FishingListener = fishingListener;
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
    }

    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    public bool IsDefaultState => m_IsDefaultState;
    public bool StartControllable => m_StartControllable;
    public bool IsPlayRadioTutorial => m_IsPlayingRadioTutorial || MapRadioManager.IsTutorialPlayTiming;

    /// <summary>True while a screen, a talk or an animation has the player's attention.</summary>
    bool IsBusy =>
        m_CurrentTalkProcess.Count > 0
        || m_IsPauseMenuActive
        || m_IsOpenItemMenu
        || m_PlayingJetPackAnimation
        || m_LockMainSubTransition.Count > 0
        || m_IsDestructLegProcess
        || m_IsTellingBossNews
        || IsPlayRadioTutorial;

    /// <summary>True while a quest may start a talk or a screen.</summary>
    public bool CanPlayQuestEvent =>
        m_IsDefaultState
        && !IsBusy
        && !m_IsInDungeon
        && m_FishingListener?.DuringFishing != true
        && !m_ToHome
        && !m_InTransition
        && !m_InitResultProcessing;

    /// <summary>True while the folding map mustn't open by itself.</summary>
    public bool WaitRequestGoMap =>
        IsBusy || !m_StartControllable || m_IsHitEnemy || m_IsOpenDetail || m_IsActiveMapSave;

    /// <summary>Reports the situation, once in a frame in which anything has changed.</summary>
    public void OnLateUpdate()
    {
        if (!m_IsUpdatedAnyFlag)
            return;
        m_IsUpdatedAnyFlag = false;
        m_OnUpdateSituation(this);
    }

    void Set(ref bool flag, bool value)
    {
        m_IsUpdatedAnyFlag |= flag != value;
        flag = value;
    }

    [EventHandler(ReceiveEvent.ActiveOpenQuestMapSave)]
    void ActiveOpenQuestMapSave(bool isActive) => Set(ref m_IsActiveMapSave, isActive);

    [EventHandler(ReceiveEvent.ActiveDestructLegProcess)]
    void ActiveDestructLegProcess(bool isActive) => Set(ref m_IsDestructLegProcess, isActive);

    [EventHandler(ReceiveEvent.ActiveBossNews)]
    void ActiveBossNews(bool isActive) => Set(ref m_IsTellingBossNews, isActive);

    [EventHandler(ReceiveEvent.ActiveRadioTutorial)]
    void OnActivateRadioTutorial(bool isActive) => Set(ref m_IsPlayingRadioTutorial, isActive);

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void GoDungeon() => Set(ref m_IsInDungeon, true);

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapJumpController.Event.MapJump)]
    void EscapeDungeon() => Set(ref m_IsInDungeon, false);

    [EventHandler(UIMapMain.Event.GoToHome)]
    void GoToHome() => Set(ref m_ToHome, true);

    [EventHandler(MapStateMainDefault.Event.Start)]
    void OnStartDefaultState()
    {
        Set(ref m_IsDefaultState, true);
        // The robot may have touched a dungeon or an enemy without anything following. When the player can steer again, quests can go on.
        Set(ref m_InTransition, false);
        Set(ref m_IsHitEnemy, false);
    }

    [EventHandler(MapStateMainDefault.Event.Finish)]
    void OnFinishDefaultState() => Set(ref m_IsDefaultState, false);

    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnChangeTransition(MapStateMain.SubTransition sub)
    {
        Set(ref m_IsDefaultState, sub == MapStateMain.SubTransition.Default);
        m_IsUpdatedAnyFlag |= m_LockMainSubTransition.Remove(sub);
    }

    [EventHandler(ReceiveEvent.LockSubStateCondition)]
    void LockSubStateCondition(MapStateMain.SubTransition sub)
    {
        if (m_LockMainSubTransition.Contains(sub))
            return;
        m_LockMainSubTransition.Add(sub);
        m_IsUpdatedAnyFlag = true;
    }

    [EventHandler(MapStateMain.Event.EndMain)]
    void OnEndMain()
    {
        Set(ref m_IsDefaultState, false);
        m_IsUpdatedAnyFlag |= m_LockMainSubTransition.Count > 0;
        m_LockMainSubTransition.Clear();
    }

    [EventHandler(MapDungeonManager.Event.StartEnterWait)]
    [EventHandler(MapDungeonManager.Event.EnterDungeon)]
    [EventHandler(MapDungeonManager.Event.EscapePlayer)]
    [EventHandler(MapFacilityManager.Event.FadeOut)]
    void StartTransition() => Set(ref m_InTransition, true);

    /// <summary>`refusing` is the dungeon that hasn't let the robot in; null when it enters.</summary>
    [EventHandler(MapDungeonManager.Event.EndEnterWait)]
    void OnEndEnterWait(MapDungeon? refusing) => Set(ref m_InTransition, refusing is null);

    [EventHandler(MapDungeonManager.Event.CompleteFadeIn)]
    [EventHandler(MapFacilityManager.Event.FadeIn)]
    void EndTransition() => Set(ref m_InTransition, false);

    [EventHandler(MapQuestManager.Event.InitResultStart)]
    void OnInitResultStart() => Set(ref m_InitResultProcessing, true);

    [EventHandler(MapQuestManager.Event.InitResultFailed)]
    void OnInitResultEnd() => Set(ref m_InitResultProcessing, false);

    [EventHandler(ReceiveEvent.OnCompletePlayerStartInAnimation)]
    void OnCompletePlayerStartAnimation() => Set(ref m_StartControllable, true);

    [EventHandler(ReceiveEvent.OnStartPlayerStartInAnimation)]
    void OnStartPlayerStartAnimation() => Set(ref m_StartControllable, false);

    [EventHandler(MapEnemy.Event.EventHit)]
    void OnEventHit() => Set(ref m_IsHitEnemy, true);

    [EventHandler(MapEnemy.Event.Focus)]
    void OnShootingFocus() => Set(ref m_IsHitEnemy, false);

    [EventHandler(MapUIManager.Event.OnPauseMenuActive)]
    void PauseMenuActive() => Set(ref m_IsPauseMenuActive, true);

    [EventHandler(MapUIManager.Event.OnPauseMenuCompleteClose)]
    void PauseMenuInActive() => Set(ref m_IsPauseMenuActive, false);

    [EventHandler(MapStateMain.Event.OpenItemList)]
    void OpenItemList() => Set(ref m_IsOpenItemMenu, true);

    [EventHandler(MapStateMain.Event.OnEndCloseConsumeUI)]
    void CloseItemList(bool popToMain)
    {
        Set(ref m_IsOpenItemMenu, false);
        if (popToMain)
            Set(ref m_IsPauseMenuActive, false);
    }

    [EventHandler(MapStateMain.ItemEvent.UseTeleportItem)]
    void UseTeleportItem() => Set(ref m_PlayingJetPackAnimation, true);

    [EventHandler(MapStateMain.ItemEvent.TeleportEnd)]
    void FinishTeleportItem() => Set(ref m_PlayingJetPackAnimation, false);

    [EventHandler(MapQuestManager.Event.OnOpenQuestDetail)]
    void OnOpenDetail() => Set(ref m_IsOpenDetail, true);

    [EventHandler(MapQuestManager.Event.CompleteCloseQuestDetail)]
    void CloseDetail() => Set(ref m_IsOpenDetail, false);

    // The talk about the first fish is followed by the tutorial about fishing, which reports its end itself.

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    void OnReceiveGeneralEvent(MapGeneralTalk talk)
    {
        if (talk.Type != MapGeneralTalkType.FirstTimeNearFish || m_CurrentTalkProcess.Contains(talk.Type))
            return;
        m_CurrentTalkProcess.Add(talk.Type);
        m_IsUpdatedAnyFlag = true;
    }

    [EventHandler(ReceiveEvent.OnCompleteGeneralTalkPostProcess)]
    void OnCompleteGeneralTalkPostProcess(MapGeneralTalkType type) =>
        m_IsUpdatedAnyFlag |= m_CurrentTalkProcess.Remove(type);
}
