/*
 * Brings the robot onto the map and takes it home again. `OnStartTransitionIn` places and turns
 * it; the `InAnim` events then show it and play the gate, whose moments "OnShow" and "OnEnd"
 * reveal the robot and finish the arrival. A robot that is due for a rest goes to its tent without
 * a gate. On the way home the gate's callback ends in `Leave`, which is also called directly for a
 * resting robot.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>The gate through which the robot arrives, and goes home.</summary>
sealed class MapPlayerGate(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>Seconds.</summary>
    const float PellGateSeFadeInTime = 1.5f;

    /// <summary>World units that recovery spots keep from the place where the robot appears.</summary>
    const float SpotDistance = 10;

    /// <summary>True when the gate's sound has been played for this arrival.</summary>
    bool m_IsPlayPellGateInSe;
    /// <summary>
    /// Set by the first `Leave` and not cleared here, so the request to go to the main screen is
    /// sent once.
    /// </summary>
    bool m_IsGone;
    readonly List<Collider> m_Near = [];

    /// <summary>Puts the robot in its place when the map begins to show.</summary>
    public void OnStartTransitionIn(bool isEvent)
    {
        m_Player.PutOnGround();
        if (m_Map.Destinations?.MapDestination is not null)
            m_Player.Guides.LookAtTarget(null);
        else
        {
            Chara.SetRotation(m_Map.Camera.Transform.Rotation);
            m_Player.TellRotation();
        }
        m_Player.Guides.FaceStreet();
        // The camera's rotation brings its tilt along, and the robot must stand upright. A
        // rotation of (30, 120, 0) becomes (0, 120, 0).
        Chara.ResetAngleXZ();
        PushAwayRecoverySpots();
        m_Player.StepOut();
        // In an event the sound isn't marked as played, so `StartInAnim` can still play its own.
        if (!isEvent)
            PlayGateSound(SoundId.SE.MapPellGateIn, 0);
    }

    [EventHandler(MapStateStart.Event.InAnim)]
    void StartInAnimStateStart(Action? onComplete) => StartInAnim(onComplete, false);

    [EventHandler(MapStateStorySelect.Event.InAnim)]
    void StartInAnimStateStorySelect(InAnimParam param)
    {
        // Clears the mark, so that this arrival has its sound even if `OnStartTransitionIn` has
        // played one. The start state keeps the mark, and there the sound isn't repeated.
        m_IsPlayPellGateInSe = false;
        StartInAnim(param.OnComplete, param.IsFadeIn);
    }

    [EventHandler(MapStateStorySelect.Event.HideStartJump)]
    void StartShowStateStorySelect()
    {
        Chara.SetShow(true);
        Chara.ResetAngleXZ();
    }

    void StartInAnim(Action? onComplete, bool isSeFadeIn)
    {
        var character = Chara;
        character.SetShow(true);
        character.ResetAngleXZ();
        m_Player.Guides.ExpectEnemy();
        m_Player.Run(SettleNextFrame());
        // The arrival is finished before the tent, because `EndInAnim` starts the idle motion,
        // which would otherwise come on top of what `GoTent` begins.
        if (MapPlayerRest.IsDue)
        {
            EndInAnim(onComplete);
            m_Player.Rest.GoTent();
            return;
        }
        // The model stays hidden until the gate reports "OnShow". The effects of the legs are held
        // back until "OnEnd", while the robot still plays its appearance.
        character.ShowModelOnly(false);
        m_Player.EffectController!.CreatePellGate(true, moment =>
        {
            if (moment == "OnShow")
            {
                character.ShowModelOnly(true);
                character.PlayAnimImmidiate("appearance");
                m_Player.EffectController.ActivateLegEffect(false);
            }
            else if (moment == "OnEnd")
            {
                m_Player.EffectController.ActivateLegEffect(true);
                m_Player.MoveInput!.OnEndInAnim();
                EndInAnim(onComplete);
            }
        });
        PlayGateSound(SoundId.SE.MapPellGateInStoryVersion, isSeFadeIn ? PellGateSeFadeInTime : 0);
    }

    void EndInAnim(Action? onComplete)
    {
        onComplete?.Invoke();
        Chara.PlayIdleImmidiate();
        Dispatcher.Dispatch(MapRadioManager.ReceiveEvent.EndAppear);
    }

    /// <summary>Puts the robot on the ground in the next frame, when the ground's height is known.</summary>
    IEnumerator SettleNextFrame()
    {
        yield return null;
        m_Player.PutOnGround();
        // A saved depth above 0 starts the robot in water. A depth of 0, or no saved location,
        // starts it on grass.
        m_Player.Ground.InitFootType(
            UserManager.I.UserDataSet?.UserLocation is { Depth: > 0 } ? FieldType.Water : FieldType.Grass
        );
        m_Player.Sink();
        Dispatcher.Dispatch(Event.AdjustCamera);
    }

    /// <summary>Plays the gate's sound, only once, and only if the gate can be seen.</summary>
    void PlayGateSound(SoundId.SE sound, float fadeIn)
    {
        if (!m_IsPlayPellGateInSe && m_Map.Camera.Active && !Fade.IsOut())
            SoundManager.I.PlaySeFadeIn(sound, 0, 1, fadeIn);
        // Set even when nothing was heard, so that a gate hidden at first doesn't sound late.
        m_IsPlayPellGateInSe = true;
    }

    /// <summary>Moves recovery spots away from the gate, since the robot would use them up before the player has seen them.</summary>
    void PushAwayRecoverySpots()
    {
        var here = Chara.Transform.Position;
        Physics.InSphere(here, SpotDistance, m_Near, 1 << (int)Layer.Default | MapPlayerGround.ObjectOnMapMask);
        foreach (var found in m_Near)
        {
            if (found.Object.Get<MapRecoverySpot>() is not { } spot)
                continue;
            // Height is left out, so the spot moves level and then gets the terrain's height. With
            // the robot at (0, 0, 0), a spot at (3, 1, 4) has the way (0.6, 0, 0.8) and goes to
            // (6, 0, 8). A spot exactly above or below the robot has no way, and is moved along Z.
            var way = ((spot.Transform.Position - here) with { Y = 0 }).Unit();
            spot.Transform.Position = GoogleMapManager.GetObjectPosFromTerrain(
                here + (way == default ? Vector3.UnitZ : way) * SpotDistance
            );
        }
    }

    [EventHandler(UIMapMain.Event.GoToHome)]
    void GoToHome()
    {
        if (m_Player.Rest.IsResting)
        {
            Leave();
            return;
        }
        SoundManager.I.PlaySe(SoundId.SE.MapPellGateOut);
        Chara.DisableMove();
        // Half a turn from the camera's heading makes the robot face the player: a camera at 30
        // degrees gives 210.
        Chara.ModelRotateY(m_Map.Camera.Transform.Angles.Y + 180);
        Chara.PlayAnimImmidiate("exit");
        m_Player.EffectController!.ActivateLegEffect(false);
        m_Player.EffectController.ActivateOutOfCharge(false);
        m_Player.EffectController.ActivateSinkEffect(false);
        // The callback doesn't look at which moment it is told, so the first one leaves, and
        // `m_IsGone` stops the later ones.
        m_Player.EffectController.CreatePellGate(false, _ => Leave());
    }

    void Leave()
    {
        if (!m_IsGone)
            Dispatcher.Dispatch(OutGameUIManager.ReceiveEvent.GoToMain);
        m_IsGone = true;
    }
}
