using Brevant;
using Quorix.SimpleEvent;

// What the robot does while the player is busy with something else: it waits, or is hidden.
public partial class MapPlayerManager
{
    [EventHandler(UIMapOverhead.Event.OnClickStationRelease)]
    [EventHandler(UIMapOverhead.Event.OnClickTreasureOpen)]
    void OnOpenOverRobot() => SinkEffectController?.Suspend();

    [EventHandler(MapTransportationManager.Event.OnVisitStationNotificationError)]
    [EventHandler(MapTreasureBoxManager.Event.OnOpenTreasureNotificationError)]
    [EventHandler(UIMapStationRelease.Event.Hide)]
    void OnCloseOverRobot() => SinkEffectController?.Resume();

    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    void EndTreasureBox()
    {
        OnCloseOverRobot();
        m_MapChara!.PlayIdleImmidiate();
    }

    [EventHandler(UIMapMain.Event.FacilityExit)]
    [EventHandler(MapScene.Event.OnErrorDialogEvent)]
    [EventHandler(MapStateMainQuestResult.Event.Start)]
    void OnStop() => StopMove();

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
    }

    [EventHandler(MapStateMain.Event.ShowPlayer)]
    [EventHandler(MapMiniGameManager.Event.Finish)]
    [EventHandler(UIMapMain.Event.OnBackMissionMenu)]
    void OnShowPlayer() => m_MapChara!.SetShow(true);

    [EventHandler(UIMapOverhead.Event.OnClickMiniGameStart)]
    [EventHandler(MapStateDestination.Event.StartMiniMap)]
    void OnHidePlayer() => m_MapChara!.SetShow(false);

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
