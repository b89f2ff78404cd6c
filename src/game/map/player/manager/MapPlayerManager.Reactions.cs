using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Sub = MapStateMain.SubTransition;

// The player does something else than walking: the robot waits, or is out of sight.
public partial class MapPlayerManager
{
    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnChangeTransition(Sub sub)
    {
        IsMainState = true;
        IsCurrentDefault = MapStateMain.IsDefault(sub);
        if (m_Condition != Condition.MAP)
            return;
        if (IsCurrentDefault && m_Map.Fishing?.DuringFishing == true)
            return;
        if (PlayerStamina.Amount <= 0)
            GoTent();
    }

    [EventHandler(MapStateMain.Event.EndMain)]
    void OnEndMain() => IsCurrentDefault = IsMainState = false;

    [EventHandler(MapFacilityManager.Event.StartEnterWait)]
    [EventHandler(MapDungeonManager.Event.StartEnterWait)]
    [EventHandler(MapQuestManager.Event.LoadFirstEnterPrefecture)]
    [EventHandler(MapCommonEventManager.Event.MoveBlock)]
    [EventHandler(MapStateMainRankUp.Event.Start)]
    void HoldStick() => m_Controller?.SetController(null);

    [EventHandler(MapFacilityManager.Event.GoToFacility)]
    [EventHandler(MapQuestManager.Event.StartFirstEnterPrefectureSequence)]
    [EventHandler(MapCommonEventManager.Event.MoveBlockCancel)]
    [EventHandler(MapTalkEventManager.Event.EndAllEvent)]
    void ReturnStick() => m_Controller?.SetDefault();

    /// What a new prefecture has to do comes with a save, and nothing opens by itself before.
    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnFinishGeneralEvent(MapGeneralTalk talk)
    {
        if (
            talk.Type
            is not (
                MapGeneralTalkType.FirstEnterPrefecture
                or MapGeneralTalkType.WalkAfterFirstQuestClearAndFirstEnterPrefecture
            )
        )
            return;
        void Tell(bool isSaving) =>
            Dispatcher.Dispatch(MapQuestSituationObserver.ReceiveEvent.ActiveOpenQuestMapSave, isSaving);
        Tell(true);
        RequestMapSave(true, null, () => Tell(false), false);
    }

    [EventHandler(MapTalkEventManager.Event.PlayEvent)]
    void OnPlayTalkEvent()
    {
        HoldStick();
        PlayerStop();
    }

    /// What opens over the map and needs its place; the robot stays where it is.
    [EventHandler(UIMapOverhead.Event.OnClickStationRelease)]
    [EventHandler(UIMapOverhead.Event.OnClickTreasureOpen)]
    void OnOpenOverRobot()
    {
        HoldStick();
        m_MapChara?.UpdateParts(0);
        ShowStatusUI(false);
        m_PlayerNavi?.ActivateRoot(false);
    }

    [EventHandler(MapTransportationManager.Event.OnVisitStationNotificationError)]
    [EventHandler(MapTreasureBoxManager.Event.OnOpenTreasureNotificationError)]
    [EventHandler(UIMapStationRelease.Event.Hide)]
    void OnCloseOverRobot()
    {
        ReturnStick();
        ShowStatusUI(true);
        m_PlayerNavi?.ActivateRoot(true);
    }

    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    void EndTreasureBox()
    {
        OnCloseOverRobot();
        m_MapChara!.PlayIdleImmidiate();
    }

    [EventHandler(MapStateMainQuestResult.Event.Start)]
    void OnStartQuestResult()
    {
        StopMove();
        ShowStatusUI(false);
        ShowGuides(false);
        HoldStick();
    }

    [EventHandler(UIMapQuestResult.Event.Close)]
    void OnCloseQuestResult()
    {
        ShowStatusUI(true);
        ShowGuides(true);
        ReturnStick();
    }

    [EventHandler(MapStateMainRankUp.Event.Finish)]
    void OnFinishRankUpScene()
    {
        ReturnStick();
        m_StaminaMgr.Stamina.EndRankUp();
        m_Map.Status?.UpdateStamina();
    }

    [EventHandler(UIUserRankUp.Event.Finish)]
    void RankUpFinish()
    {
        ShowStatusUI(true);
        RecoverEffect();
    }

    [EventHandler(UIMapMain.Event.OnClickHelp)]
    [EventHandler(UIMapMain.Event.OnClickContact)]
    void LetGo() => InputOperated(false);

    [EventHandler(UIMapMain.Event.FacilityExit)]
    [EventHandler(MapScene.Event.OnErrorDialogEvent)]
    void OnStop() => StopMove();

    [EventHandler(MapStateMain.Event.ShowHUDStatus)]
    void ShowHUDStatus() => ShowStatusUI(true);

    [EventHandler(MapQuestManager.Event.OpenMinimap)]
    [EventHandler(UIMapMain.Event.GoStateDestination)]
    void HideHUDStatus() => ShowStatusUI(false);

    [EventHandler(MapStateDestination.Event.StartMiniMap)]
    void StartMiniMap()
    {
        m_MapChara!.SetShow(false);
        InputOperated(false);
        ShowStatusUI(false);
    }

    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    void EndMiniMap()
    {
        m_MapChara!.SetShow(true);
        if (WantsEnemy && GetNearyEnemy() is { } enemy)
            LookTo(enemy.Position);
    }

    /// In a talk it stands on the stage, and leads nowhere.
    [EventHandler(EventStage.Event.ShowCharas)]
    void OnTalk(bool isPeopled)
    {
        m_MapChara?.Draw(!isPeopled);
        if (m_PlayerNavi.Exists())
            m_PlayerNavi.ActivateRoot(!isPeopled);
    }

    [EventHandler(MapStateMain.Event.ShowPlayer)]
    [EventHandler(MapMiniGameManager.Event.Finish)]
    void OnShowPlayer() => m_MapChara!.SetShow(true);

    [EventHandler(UIMapOverhead.Event.OnClickMiniGameStart)]
    void OnMiniGame() => m_MapChara!.SetShow(false);

    [EventHandler(UIMapMain.Event.OnBackMissionMenu)]
    void OnBackMissionMenu()
    {
        ShowStatusUI(true);
        OnShowPlayer();
    }

    /// The camera follows the finger again, unless the robot rests.
    [EventHandler(UIMapMoveButton.Event.RequestCameraEnable)]
    void OnRequestCameraEnable()
    {
        if (!IsResting)
            Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.EnableUpdate, true);
    }

    [EventHandler(MapEpisodeManager.Event.SetPlayerPos)]
    void OnSetPlayerPos(Vector3 position) => SetPlayerPosition(position, false, false);

    [EventHandler(MapEpisodeManager.Event.StartNotHasMoveEpisode)]
    void OnStartNotHasMoveEpisode(Vector3 position)
    {
        SetPlayerPosition(position, false, true);
        m_MapChara!.SetShow(false);
    }

    [EventHandler(MapEpisodeManager.Event.SetDestination)]
    [EventHandler(MapEpisodeManager.Event.NeedJump)]
    void OnEpisodeLeads() => LookAtTarget(null);

    [EventHandler(MapStateStorySelect.Event.EndComplete)]
    void StorySelectEventEndComplete()
    {
        m_MapChara!.PlayItemGet(false);
        m_OldPosRequest = PlayerPos;
        Dispatcher.Dispatch(Event.ApiRequest, new MovePosParam(PlayerPos));
    }

    [EventHandler(MapStateStart.Event.EndComplete)]
    void StartEventEndComplete() => m_StaminaMgr.StaminaController.OnStartEventEndComplete();

    [EventHandler(MapStateMain.Event.DisableDiscover)]
    void DisableAssault()
    {
        EnableEncountCollider(false);
        m_MapChara!.PlayItemGet(false);
    }

    [EventHandler(MapStateMain.Event.EnableDiscover)]
    void EnableAssault() => EnableEncountCollider(true);

    [EventHandler(MapFishingManager.ReceiveEvent.Start)]
    void StartFishing() => m_PlayerNavi?.ActivateRoot(false);

    [EventHandler(MapStateMainFishing.ReceiveEvent.EndState)]
    void EndFishing()
    {
        m_MapChara!.PlayIdleImmidiate();
        m_PlayerNavi?.ActivateRoot(true);
    }

    /// What the player has chosen to be better at.
    [EventHandler(UIUserStatusUp.Event.Close)]
    void StatusUpFinish(StatusUpParam param) =>
        MapNetworkUpdateParameter.Request(
            new()
            {
                UserParameter = param.UserParameter,
                OnSuccess = _ =>
                {
                    m_Map.Stacker?.Pop();
                    param.OnComp?.Invoke();
                    Dispatcher.Dispatch(Event.UpdateParam);
                },
            }
        );

    [EventHandler(ReceiveEvent.SetAttachment)]
    void SetAttachment(RoboController.AttachmentParam param)
    {
        if (m_RoboController!.GetAttachment(param.LocatorType) is { } old)
            RemoveAttachment(param.LocatorType, old);
        m_MapChara!.AddPartsAnim(param.Attachment);
        m_RoboController.SetAttachement(param);
    }

    [EventHandler(ReceiveEvent.DestroyAttachment)]
    void DestroyAttachment(RoboController.PartsLocatorType locator)
    {
        if (m_RoboController!.GetAttachment(locator) is { } attachment)
            RemoveAttachment(locator, attachment);
        m_RoboController.SetBodyExtraOffset(false);
    }

    void RemoveAttachment(RoboController.PartsLocatorType locator, SceneObject attachment)
    {
        m_MapChara!.RemovePartsAnim(attachment);
        m_RoboController!.RemoveAttachment(locator);
        attachment.Destroy();
    }

    [EventHandler(ReceiveEvent.ActivateAttachment)]
    void ShowAttachment(RoboController.ActivateAttachmentParam param) => m_RoboController!.ShowAttachment(param);
}
