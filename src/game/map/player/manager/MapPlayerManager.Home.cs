/*
 * Answers the go-home event with an exit through the gate, whose callback leaves the map; a
 * resting robot leaves at once.
 */
using Brevant;
using Quorix.SimpleEvent;

/// The robot goes home, through its gate.
public partial class MapPlayerManager
{
    bool m_IsGone;

    [EventHandler(UIMapMain.Event.GoToHome)]
    void GoToHome()
    {
        if (IsResting)
        {
            Leave();
            return;
        }
        SoundManager.I.PlaySe(SoundId.SE.MapPellGateOut);
        ShowGuides(false);
        // Camera yaw 30 gives 210, so the robot faces the viewer.
        m_MapChara!.ModelRotateY(m_Map.Camera.Transform.Angles.Y + 180);
        m_MapChara.PlayAnimImmidiate("exit");
        EffectController!.ActivateLegEffect(false);
        EffectController.ActivateOutOfCharge(false);
        EffectController.ActivateSinkEffect(false);
        EffectController.CreatePellGate(false, _ => Leave());
    }

    void Leave()
    {
        // A repeated event or callback sends GoToMain no second time.
        if (!m_IsGone)
            Dispatcher.Dispatch(OutGameUIManager.ReceiveEvent.GoToMain);
        m_IsGone = true;
    }
}
