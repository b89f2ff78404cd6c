/*
 * Switches whole groups of labels on and off in answer to game events, by setting ActiveSelf on
 * their root objects. ShowRoot governs m_Root, while HideLabels and ShowNames set the label, icon
 * and box roots, so the two kinds of switch don't overwrite each other's values. While
 * m_InStoryJoint is set, entering the main state leaves m_Root as it is.
 */
using Quorix.SimpleEvent;

/// <summary>Hides names and signs where they would be in the way.</summary>
public partial class MapIconManager
{
    [EventHandler(ReceiveEvent.ShowRoot)]
    public void ShowRoot(bool isShow) => m_Root.ActiveSelf = isShow;

    /// <summary>
    /// States other than these two leave m_Root unchanged.
    /// </summary>
    [EventHandler(MapState.BaseEvent.OnChanged)]
    void OnChangeState(string state)
    {
        if (state == nameof(MapStateDestination))
            ShowRoot(false);
        else if (state == nameof(MapStateMain) && !m_InStoryJoint)
            ShowRoot(true);
    }

    /// <summary>
    /// Hiding isn't counted: one Show undoes any number of these calls.
    /// </summary>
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
        // Cleared so that later returns to MapStateMain show the names again.
        m_InStoryJoint = false;
        Show();
    }

    /// <summary>
    /// Leaves the icon and box roots alone; the matching end events run ShowNames.
    /// </summary>
    [EventHandler(MapTreasureBoxManager.Event.StartTreasureBox)]
    [EventHandler(MapTransportationManager.Event.StartStationRelease)]
    void HideLabels() => m_LabelRoot.ActiveSelf = false;

    /// <summary>The town's names and signs stand there outdoors, those of boxes in dungeons too.</summary>
    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    [EventHandler(MapTransportationManager.Event.EndStationRelease)]
    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapFacilityManager.Event.Start)]
    [EventHandler(MapFacilityManager.Event.Finish)]
    void ShowNames()
    {
        // Visibility follows from where the player is now, not from which event came: MAP shows
        // all three roots, FACILITY none, and any other condition only the box names.
        var place = m_Player.GetCondition();
        m_LabelRoot.ActiveSelf = m_IconRoot.ActiveSelf = place == MapPlayerManager.Condition.MAP;
        m_BoxIconRoot.ActiveSelf = place != MapPlayerManager.Condition.FACILITY;
    }

    [EventHandler(MapRecoverySpot.Event.GetRecoverySpot)]
    [EventHandler(MapRecoverySpot.Event.DisableRecoveryIcon)]
    void OnRecoverySpotUsed(MapRecoverySpot.RecoverySpotParam spot)
    {
        // Spots without a registered name are skipped.
        if (m_IconNames.TryGetValue(spot.RecoverySpotId, out var name))
            name.SetActivate(false);
    }
}
