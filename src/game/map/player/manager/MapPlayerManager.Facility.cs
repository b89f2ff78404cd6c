using Quorix.SimpleEvent;

/// The robot visits a facility, and comes out where it went in.
public partial class MapPlayerManager
{
    /// Seconds: so far it walks through the door before the doors of the title close.
    const float WalkInSeconds = 1.2f;

    /// It is put there after the frame's own movements, which would take it back.
    Vector3 m_PositionBeforeFacility;
    float m_YawBeforeFacility;

    [EventHandler(MapFacilityManager.Event.FadeOut)]
    void HidePlayer(Action onHidden)
    {
        StopMove();
        ShowStatusUI(false);
        if (m_Condition != Condition.MAP)
        {
            onHidden();
            return;
        }
        ShowGuides(false);
        m_MapChara!.PlayAnimImmidiate("GoIn");
        Tween.Call(WalkInSeconds, onHidden, Object);
    }

    /// Back in the town it comes out of the door, and a step of the player's ends its joy.
    void ShowPlayer(bool isOnMap)
    {
        m_MapChara!.EnableMove();
        if (!isOnMap)
            return;
        ShowStatusUI(true);
        ShowGuides(true);
        m_MapChara.PlayAnimImmidiate("GoOut");
    }

    [EventHandler(MapFacilityManager.Event.Start)]
    void OnFacilityStart(MapFacilityManager.SetupParam room)
    {
        (m_PositionBeforeFacility, m_YawBeforeFacility) = (PlayerPos, m_MapChara!.ModelRot.Y);
        m_Condition = Condition.FACILITY;
        SetPlayerPosition(room.StartPos, false, false);
        m_MapChara.ModelRotateY(room.StartRot.Y);
        m_MapChara.PlayIdleImmidiate();
    }

    [EventHandler(MapFacilityManager.Event.StartFinish)]
    void OnFacilityFinish()
    {
        if (m_Condition != Condition.FACILITY)
            return;
        m_Condition = Condition.MAP;
        SetPlayerPosition(m_PositionBeforeFacility, false, false);
        // its back to the door
        m_MapChara!.ModelRotateY(m_YawBeforeFacility + 180);
        TellRotation();
    }

    [EventHandler(MapFacilityManager.Event.FadeIn)]
    void OnFacilityFadeIn(bool isOnMap) => ShowPlayer(isOnMap);
}
