using Quorix.SimpleEvent;

/// The robot visits a facility, and comes out where it went in.
public partial class MapPlayerManager
{
    /// It is put there after the frame's own movements, which would take it back.
    Vector3 m_PositionBeforeFacility;

    [EventHandler(MapFacilityManager.Event.FadeOut)]
    void OnFacilityFadeOut(Action onHidden)
    {
        StopMove();
        ShowStatusUI(false);
        onHidden();
    }

    [EventHandler(MapFacilityManager.Event.Start)]
    void OnFacilityStart(MapFacilityManager.SetupParam room)
    {
        m_PositionBeforeFacility = PlayerPos;
        m_Condition = Condition.FACILITY;
        SetPlayerPosition(room.StartPos, false, false);
        m_MapChara!.ModelRotateY(room.StartRot.Y);
    }

    [EventHandler(MapFacilityManager.Event.StartFinish)]
    void OnFacilityFinish()
    {
        if (m_Condition != Condition.FACILITY)
            return;
        m_Condition = Condition.MAP;
        SetPlayerPosition(m_PositionBeforeFacility, false, false);
    }

    [EventHandler(MapFacilityManager.Event.FadeIn)]
    void OnFacilityFadeIn(bool isOnMap)
    {
        m_MapChara!.EnableMove();
        if (isOnMap)
            ShowStatusUI(true);
    }
}
