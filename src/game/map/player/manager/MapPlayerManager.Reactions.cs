using Brevant;
using Map.Controller;
using Quorix.SimpleEvent;
using Sub = MapStateMain.SubTransition;

// What the robot does while the player is busy with something else: it waits, or is hidden.
public partial class MapPlayerManager
{
    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnChangeTransition(Sub sub)
    {
        m_Sub = sub;
        if (m_Condition != Condition.MAP)
            return;
        if (IsCurrentDefault && m_Map.Fishing?.DuringFishing == true)
            return;
        // Rewards of a battle and other screens over the walk come first.
        if (CanSleep)
            Rest.CheckTent();
    }

    [EventHandler(MapStateMain.Event.EndMain)]
    void OnEndMain() => m_Sub = null;

    /// <summary>Hides the arrows and the status plate, whose place a new screen needs.</summary>
    [EventHandler(UIMapOverhead.Event.OnClickStationRelease)]
    [EventHandler(UIMapOverhead.Event.OnClickTreasureOpen)]
    void OnOpenOverRobot()
    {
        SinkEffectController?.Suspend();
        ShowStatusUI(false);
        Guides.ActivateNavi(false);
    }

    [EventHandler(MapTransportationManager.Event.OnVisitStationNotificationError)]
    [EventHandler(MapTreasureBoxManager.Event.OnOpenTreasureNotificationError)]
    [EventHandler(UIMapStationRelease.Event.Hide)]
    void OnCloseOverRobot()
    {
        SinkEffectController?.Resume();
        ShowStatusUI(true);
        Guides.ActivateNavi(true);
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
        Guides.ShowGuides(false);
    }

    [EventHandler(UIMapQuestResult.Event.Close)]
    void OnCloseQuestResult()
    {
        ShowStatusUI(true);
        Guides.ShowGuides(true);
    }

    [EventHandler(UIMapMain.Event.FacilityExit)]
    [EventHandler(MapScene.Event.OnErrorDialogEvent)]
    void OnStop() => StopMove();

    [EventHandler(MapStateMain.Event.ShowHUDStatus)]
    [EventHandler(MiniMapManager.Event.RefuseOpenMiniMap)]
    void ShowHUDStatus() => ShowStatusUI(true);

    [EventHandler(MapQuestManager.Event.OpenMinimap)]
    [EventHandler(UIMapMain.Event.GoStateDestination)]
    void HideHUDStatus() => ShowStatusUI(false);

    [EventHandler(MapStateDestination.Event.StartMiniMap)]
    void StartMiniMap()
    {
        m_MapChara!.SetShow(false);
        ShowStatusUI(false);
    }

    [EventHandler(MapStateDestination.Event.EndMiniMap)]
    void EndMiniMap()
    {
        m_MapChara!.SetShow(true);
        Guides.LookAtWantedEnemy();
    }

    /// <summary>Hides the robot on the map during a talk whose stage shows its speakers, since the robot stands there too. It would walk on unseen if the player still held the stick.</summary>
    [EventHandler(EventStage.Event.ShowCharas)]
    void OnTalk(bool isPeopled)
    {
        m_IsOnStage = isPeopled;
        m_MapChara?.SetMove(false);
        m_MapChara?.Draw(!isPeopled);
        Guides.ActivateNavi(!isPeopled);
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

    [EventHandler(MapEpisodeManager.Event.SetPlayerPos)]
    void OnSetPlayerPos(Vector3 position) => SetPlayerPosition(position, false, false);

    [EventHandler(MapEpisodeManager.Event.StartNotHasMoveEpisode)]
    void OnStartNotHasMoveEpisode(Vector3 position)
    {
        SetPlayerPosition(position, false, true);
        m_MapChara!.SetShow(false);
    }

    /// <summary>Sends to the server which ability the player has improved.</summary>
    [EventHandler(UIUserStatusUp.Event.Close)]
    void StatusUpFinish(StatusUpParam param)
    {
        MapNetworkUpdateParameter.Request(
            new()
            {
                UserParameter = param.UserParameter,
                OnSuccess = _ =>
                {
                    Close();
                    Dispatcher.Dispatch(Event.UpdateParam);
                },
                OnNotification = Close,
            }
        );

        void Close()
        {
            m_Map.Stacker?.Pop();
            param.OnComp?.Invoke();
        }
    }
}
