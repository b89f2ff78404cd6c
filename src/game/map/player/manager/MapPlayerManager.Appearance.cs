/*
 * Brings the robot into view when the map's start state or its story select state asks for it.
 * Both handlers lead to `StartInAnim`, which shows the robot, has it settled on the ground one
 * frame later, and then either sends it to the tent or plays its gate. Both ways finish in
 * `EndInAnim`, which calls the caller back and turns the encounter collider on again, so that no
 * enemy is met in between. `m_IsPlayPellGateInSe` is kept across these calls and limits the gate's
 * sound to one playing.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// The robot steps out of its gate.
public partial class MapPlayerManager
{
    /// Seconds.
    const float PellGateSeFadeInTime = 1.5f;

    /// World units: recovery spots keep that far from where the robot appears.
    const float SpotDistance = 10;

    /// It heard its gate already.
    bool m_IsPlayPellGateInSe;

    [EventHandler(MapStateStart.Event.InAnim)]
    void StartInAnimStateStart(Action? onComplete) => StartInAnim(onComplete, false);

    [EventHandler(MapStateStorySelect.Event.InAnim)]
    void StartInAnimStateStorySelect(InAnimParam param)
    {
        // Cleared before the start, so this way in can sound the gate again. The start state's
        // handler leaves the flag as it is.
        m_IsPlayPellGateInSe = false;
        StartInAnim(param.OnComplete, param.IsFadeIn);
    }

    [EventHandler(MapStateStorySelect.Event.HideStartJump)]
    void StartShowStateStorySelect()
    {
        m_MapChara!.SetShow(true);
        m_MapChara.ResetAngleXZ();
    }

    void StartInAnim(Action? onComplete, bool isSeFadeIn)
    {
        var character = m_MapChara!;
        Dispatcher.Dispatch(MapQuestSituationObserver.ReceiveEvent.OnStartPlayerStartInAnimation);
        character.SetShow(true);
        character.ResetAngleXZ();
        EnableEncountCollider(false);
        Run(SettleNextFrame());
        // Without user data or stamina the comparison is false, and the gate plays.
        if (UserManager.I.UserDataSet?.Stamina?.DowntimeEndAt > TimeManager.I.CurrentTime)
        {
            // No gate while the downtime lasts. The tent comes last, so that the guides and the
            // idle pose set by `EndInAnim` don't override it.
            EndInAnim(onComplete);
            GoTent();
            return;
        }
        // Only the model is hidden here; it comes back at the gate's "OnShow", together with its
        // animation.
        character.ShowModelOnly(false);
        EffectController!.CreatePellGate(true, moment =>
        {
            if (moment == "OnShow")
            {
                character.ShowModelOnly(true);
                character.PlayAnimImmidiate("appearance");
                EffectController.ActivateLegEffect(false);
            }
            else if (moment == "OnEnd")
            {
                EffectController.ActivateLegEffect(true);
                m_Input!.OnEndInAnim();
                EndInAnim(onComplete);
            }
        });
        PlayGateSound(SoundId.SE.MapPellGateInStoryVersion, isSeFadeIn ? PellGateSeFadeInTime : 0);
    }

    void EndInAnim(Action? onComplete)
    {
        onComplete?.Invoke();
        ShowGuides(true);
        m_MapChara!.PlayIdleImmidiate();
        EnableEncountCollider(true);
        Dispatcher.Dispatch(MapRadioManager.ReceiveEvent.EndAppear);
        Dispatcher.Dispatch(MapQuestSituationObserver.ReceiveEvent.OnCompletePlayerStartInAnimation);
    }

    /// The ground under it is known then.
    IEnumerator SettleNextFrame()
    {
        // The order matters: the sinking height is worked out from the ground's height, so the
        // robot must stand on the ground first.
        yield return null;
        PutOnGround();
        // Without a location the pattern fails, and grass is taken.
        InitFootType(UserManager.I.UserDataSet?.UserLocation is { Depth: > 0 } ? FieldType.Water : FieldType.Grass);
        var ground = m_MapChara!.Transform.Position;
        SetPlayerPosition(ground with { Y = m_Input!.GetSinkingPosY(ground.Y) }, false, true);
        m_Input.ApplyCurrentSinkCondition();
        Dispatcher.Dispatch(Event.AdjustCamera);
    }

    /// Once, and only if anybody can see the gate.
    void PlayGateSound(SoundId.SE sound, float fadeIn)
    {
        if (!m_IsPlayPellGateInSe && m_Map.Camera.Active && !Fade.IsOut())
            SoundManager.I.PlaySeFadeIn(sound, 0, 1, fadeIn);
        // Set even if the sound was held back, so a gate that nobody saw isn't heard later.
        m_IsPlayPellGateInSe = true;
    }

    /// Else it would take them before anybody saw them.
    void PushAwayRecoverySpots()
    {
        var here = m_MapChara!.Transform.Position;
        Physics.InSphere(here, SpotDistance, m_Around, 1 << (int)Layer.Default | ObjectOnMapMask);
        foreach (var found in m_Around)
        {
            if (found.Object.Get<MapRecoverySpot>() is not { } spot)
                continue;
            // Height is left out of the direction. With the robot at (0, 0, 0), a spot at (3, 5,
            // 4) gives (0.6, 0, 0.8) and goes to x 6, z 8. A spot right on the robot has no
            // direction and goes along Z.
            var way = ((spot.Transform.Position - here) with { Y = 0 }).Unit();
            spot.Transform.Position = GoogleMapManager.GetObjectPosFromTerrain(
                here + (way == default ? Vector3.UnitZ : way) * SpotDistance
            );
        }
    }
}
