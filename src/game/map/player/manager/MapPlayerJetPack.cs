/*
 * Carries a jet pack flight through three stages, each started by events from outside. A jump, a
 * heliport jump or a teleport item runs PutOnJetPack, which calls back once the pack is on;
 * PlayJetPack then plays the take-off; a TeleportEnd event leads to Land, which finishes in End.
 * The stages share the input lock, the former backpack's id and IsFlying: PutOnJetPack sets them,
 * and End restores or releases them, so a flight that has begun must reach End. For a heliport
 * landing, the pad has to be announced before Land runs.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>Flights on the jet pack. Each step has a time limit, so that the player isn't locked out when something can't be loaded or played.</summary>
sealed class MapPlayerJetPack(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>Seconds.</summary>
    const float LongestStep = 3,
        FadeLength = 0.3f,
        FadeWait = 0.4f;

    /// <summary>The camera's pose behind and above the robot, from which the landing pad can be seen.</summary>
    static readonly Vector3 s_PadCameraPos = new(0, 15, -20),
        s_PadCameraAngle = new(30, 0, 0);

    /// <summary>The backpack that the robot wore before the flight.</summary>
    int m_PrevBackPackModelId;
    /// <summary>
    /// Held from PutOnJetPack until End, over several coroutines and events; null while no flight
    /// holds the lock.
    /// </summary>
    IDisposable? m_LockHandle;

    /// <summary>Where the robot lands.</summary>
    Transform? m_Pad;

    MapJetPackController Pack => Chara.Object.GetOrAdd<MapJetPackController>();

    /// <summary>True from the first step until the robot has landed.</summary>
    public bool IsFlying { get; private set; }

    public override void Dispose()
    {
        // Frees the input when the map is left in mid-flight, before End could do it.
        m_LockHandle?.Dispose();
        base.Dispose();
    }

    [EventHandler(MapStateDestination.Event.StartRealJump)]
    void StartRealJump(Action onReady) => m_Player.Run(PutOnJetPack(false, onReady));

    [EventHandler(MapStateMain.ItemEvent.UseTeleportItem)]
    void UseTeleportItem(Action onReady) => m_Player.Run(PutOnJetPack(true, onReady));

    [EventHandler(MapStateDestination.Event.StartHeliportJump)]
    void StartHeliportJump(MapStateDestination.HeliportJumpStartParam param)
    {
        if (param.PlayerLocater is { } pad)
            StandOn(pad);
        m_Player.Run(PutOnJetPack(false, param.OnComplete));
    }

    [EventHandler(MapHeliportManager.Event.CreateLandHeliport)]
    void OnPadPlaced(MapHeliport heliport) => m_Pad = heliport.PlayerLocater;

    /// <summary>Turns the robot on its pad so that the camera looks from the open side.</summary>
    void StandOn(Transform? pad)
    {
        // Without a pad the robot stays where it is, but the camera still moves behind it.
        if (pad.Exists())
        {
            Chara.SetPosition(pad.Position);
            Chara.ModelRotateY(pad.Angles.Y + 180);
            m_Player.TellRotation();
        }
        LookDown();
    }

    void LookDown()
    {
        // Only the yaw turns the offset, so the camera keeps its height. At yaw 0 it is 15 above
        // and 20 behind, pitched down by 30; at yaw 180 the offset becomes (0, 15, 20) and the
        // angle (30, 180, 0).
        var yaw = new Vector3(0, Chara.ModelRot.Y, 0);
        Dispatcher.Dispatch(
            MapPlayerManager.Event.HeliportCameraReset,
            new MapCameraManager.CameraTransInfo
            {
                Position = m_Player.PlayerPos + Vector3.Transform(s_PadCameraPos, Rotations.FromAngles(yaw)),
                Angle = s_PadCameraAngle + yaw,
            }
        );
    }

    IEnumerator PutOnJetPack(bool isItem, Action onReady)
    {
        IsFlying = true;
        // A lock that is still held is kept; a second handle would overwrite the first, which
        // could then no longer be released.
        m_LockHandle ??= InputManager.I.UIBlocker.HandledLock();
        // Has to be read before ApplyJetPack changes the backpack, because End puts this model
        // back on.
        m_PrevBackPackModelId = m_Player.Robot!.GetPartsInfo(EquipmentType.Backpack)!.ModelId;
        m_Player.StopMove();
        Chara.SetShow(true);
        Chara.ResetAngleXZ();
        m_Player.EffectController!.ActivateSinkEffect(false);
        SoundManager.I.PlaySe(SoundId.SE.MapJumpItemEquipment);
        var pack = m_Player.Robot.ApplyJetPack(isItem);
        yield return Until(() => pack.Completed);
        if (pack is { Succeeded: true, Value: { } model })
        {
            yield return WaitFor.Callback(onUnfolded => Pack.StartObserveAppearance(model, onUnfolded));
            Pack.PlayIdle();
            var flame = m_Player.EffectController.CreateJetEffect(model.Transform, isItem);
            yield return Until(() => flame.Completed);
        }
        // Reached also when the pack failed to load or took too long; the flight then goes on
        // without unfolding and flame.
        onReady();
    }

    static IWait Until(Func<bool> isDone)
    {
        // The limit is fixed when the wait is created: one that starts at 10 s gives up after 13
        // s.
        var end = Clock.Time + LongestStep;
        return WaitFor.Until(() => isDone() || Clock.Time > end);
    }

    /// <summary>Lets the robot take off, and covers the screen once it is in the air.</summary>
    [EventHandler(MapStateDestination.Event.PlayJetPack)]
    [EventHandler(MapStateMain.Event.PlayJetPack)]
    void PlayJetPack(Action onGone)
    {
        SoundManager.I.PlaySe(SoundId.SE.MapPreJumpItem);
        m_Player.EffectController!.ActivateLegEffect(false);
        m_Player.Rest.RecoverTired();
        Chara.PlayJetPackAnim();
        m_Player.Run(AfterMotion("jetpack", onGone));
    }

    IEnumerator AfterMotion(NameId state, Action onEnd)
    {
        var animator = Chara.RotateRoot!.Object.Get<Animator>()!;
        // The animator may still be in its former state at first. Without this flag the wait would
        // take that for the end of the motion.
        var hasBegun = false;
        yield return Until(() =>
        {
            var now = animator.Current();
            hasBegun |= now.Is(state);
            return hasBegun && (!now.Is(state) || now.NormalisedTime >= 1);
        });
        onEnd();
    }

    [EventHandler(MapStateDestination.Event.TeleportEnd)]
    void TeleportRealJumpEnd(MiniMapManager.GoStateJumpParam param) =>
        Land(param.UserLocation, param.OnComplete, param.JumpType == MiniMapManager.JumpType.Heliport);

    [EventHandler(MapStateMain.ItemEvent.TeleportEnd)]
    void TeleportItemEnd(UserLocation location) => Land(location, null, isOnPad: false);

    void Land(UserLocation? place, Action? onLanded, bool isOnPad)
    {
        // Comes before StandOn, whose rotation replaces this one on a pad. Without coordinates the
        // robot keeps its direction.
        if (place is { CameraLatitude: { } latitude, CameraLongitude: { } longitude })
            m_Player.LookTo(m_Player.Coord.FromLatLngToVector3(new LatLng(latitude, longitude), true));
        Chara.SetShow(true);
        if (isOnPad)
            StandOn(m_Pad);
        Chara.PlayJetPackOffAnim();
        m_Player.EffectController!.PlayLanding();
        SoundManager.I.PlaySe(SoundId.SE.MapAfterJumpItem);
        m_Player.Run(AfterMotion("jetpack_landing", () => Pack.StartObserveDisAppearance(() =>
                {
                    if (isOnPad && Fade.IsValid())
                        Fade.Out(FadeLength, Color.White, () =>
                        {
                            // Called once the screen is white, so that the change of backpack and
                            // pose isn't seen.
                            End(onLanded);
                            // the screen must also clear when the player has gone home meanwhile
                            Tween.Call(FadeWait, () => Fade.In(FadeLength, Color.White), UIManager.I);
                        });
                    else
                        End(onLanded);
                })));
    }

    void End(Action? onLanded)
    {
        m_Player.Robot!.ChangeParts(EquipmentType.Backpack, m_PrevBackPackModelId, true, false, ColorType.None);
        Chara.PlayIdleImmidiate();
        m_Player.EffectController!.ActivateLegEffect(true);
        // The lock and IsFlying are cleared before the event and the callback, so that whoever
        // reacts to them finds the flight over and may start another.
        m_LockHandle?.Dispose();
        m_LockHandle = null;
        IsFlying = false;
        Dispatcher.Dispatch(MapPlayerManager.Event.EndTeleport);
        onLanded?.Invoke();
    }
}
