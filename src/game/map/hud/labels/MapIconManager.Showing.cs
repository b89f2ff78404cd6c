using Quorix.SimpleEvent;

/// <summary>Hides names and signs where they would be in the way.</summary>
public partial class MapIconManager
{
    /// <summary>True while the robot is in a dungeon, where the town's names would hang in the air.</summary>
    bool m_IsDungeon;

    [EventHandler(ReceiveEvent.ShowRoot)]
    public void ShowRoot(bool isShow) => m_Root.ActiveSelf = isShow;

    void ShowNames(bool isShow) => m_LabelRoot.ActiveSelf = m_IconRoot.ActiveSelf = isShow;

    [EventHandler(MapState.BaseEvent.OnChanged)]
    void OnChangeState(string state)
    {
        if (state == nameof(MapStateDestination))
            ShowRoot(false);
        else if (state == nameof(MapStateMain) && !m_InStoryJoint)
            ShowRoot(true);
    }

    [EventHandler(MapEnemy.Event.Focus)]
    [EventHandler(MapQuestManager.Event.StartResult)]
    void Hide() => ShowRoot(false);

    [EventHandler(MapCameraManager.Event.OnEndUnFocus)]
    [EventHandler(UIMapQuestResult.Event.Close)]
    void Show() => ShowRoot(true);

    [EventHandler(MapEpisodeManager.Event.StartEpisode)]
    void OnStartEpisode()
    {
        if (!m_InStoryJoint)
            return;
        m_InStoryJoint = false;
        Show();
    }

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void OnGoDungeon()
    {
        m_IsDungeon = true;
        ShowNames(false);
    }

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    void OnEscapeDungeon()
    {
        m_IsDungeon = false;
        ShowNames(true);
    }

    [EventHandler(MapTreasureBoxManager.Event.StartTreasureBox)]
    [EventHandler(MapTransportationManager.Event.StartStationRelease)]
    void HideLabels() => m_LabelRoot.ActiveSelf = false;

    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    [EventHandler(MapTransportationManager.Event.EndStationRelease)]
    void ShowLabels() => m_LabelRoot.ActiveSelf = !m_IsDungeon;

    [EventHandler(MapFacilityManager.Event.Start)]
    void OnStartFacility() => ShowAll(false);

    [EventHandler(MapFacilityManager.Event.Finish)]
    void OnFinishFacility() => ShowAll(true);

    void ShowAll(bool isShow)
    {
        ShowNames(isShow);
        m_BoxIconRoot.ActiveSelf = isShow;
    }

    [EventHandler(MapRecoverySpot.Event.GetRecoverySpot)]
    [EventHandler(MapRecoverySpot.Event.DisableRecoveryIcon)]
    void OnRecoverySpotUsed(MapRecoverySpot.RecoverySpotParam spot)
    {
        if (m_IconNames.TryGetValue(spot.RecoverySpotId, out var name))
            name.SetActivate(false);
    }
}
