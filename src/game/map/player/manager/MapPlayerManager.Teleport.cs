/*
 * Carries a jump through three stages that events start: PutOnJetPack blocks the input and swaps
 * the backpack, PlayJetPack plays the take-off, and Land plays the landing and restores
 * everything. The order matters, because Land relies on the backpack id and the lock handle that
 * the first stage stored. Each stage runs as a coroutine and reports its end through a callback,
 * which lets the sender of the event decide when to go on.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

/// The robot flies elsewhere on its jet pack. Each step goes on after a while, even if something can't be loaded or played: nobody stays locked out.
public partial class MapPlayerManager
{
    /// Seconds.
    const float LongestStep = 3;

    /// What it wore on its back before.
    int m_PrevBackPackModelId;
    /// <summary>
    /// True from the start of PutOnJetPack until the landing motion is over.
    /// </summary>
    bool m_IsTeleport;

    /// <summary>
    /// Not null while the UI is blocked for a jump; Land disposes it.
    /// </summary>
    [NonSerialized]
    IDisposable? m_LockHandle;

    [EventHandler(MapStateDestination.Event.StartRealJump)]
    void StartRealJump(Action onReady) => Run(PutOnJetPack(false, onReady));

    [EventHandler(MapStateMain.ItemEvent.UseTeleportItem)]
    void UseTeleportItem(Action onReady) => Run(PutOnJetPack(true, onReady));

    [EventHandler(MapStateDestination.Event.StartHeliportJump)]
    void StartHeliportJump(MapStateDestination.HeliportJumpStartParam param)
    {
        // Without a pad the robot starts from where it stands.
        if (param.PlayerLocater is { } pad)
        {
            m_MapChara!.SetPosition(pad.Position);
            // Turns the robot against the pad's heading: 90 degrees become 270.
            m_MapChara.ModelRotateY(pad.Angles.Y + 180);
            TellRotation();
        }
        Run(PutOnJetPack(false, param.OnComplete));
    }

    IEnumerator PutOnJetPack(bool isItem, Action onReady)
    {
        m_IsTeleport = true;
        // An existing handle is kept, so a repeated start doesn't take a second lock and lose the
        // first handle.
        m_LockHandle ??= InputManager.I.UIBlocker.HandledLock();
        // Has to be read before ApplyJetPack replaces the backpack, or Land would have nothing to
        // put back.
        m_PrevBackPackModelId = m_RoboController!.GetPartsInfo(EquipmentType.Backpack)!.ModelId;
        StopMove();
        m_MapChara!.SetShow(true);
        m_MapChara.ResetAngleXZ();
        EffectController!.ActivateSinkEffect(false);
        SoundManager.I.PlaySe(SoundId.SE.MapJumpItemEquipment);
        var pack = m_RoboController!.ApplyJetPack(isItem);
        yield return Until(() => pack.Completed);
        // If the pack failed or took too long there is no flame, but onReady still comes. With
        // both waits at their limit that is after about 6 seconds.
        if (pack is { Succeeded: true, Value: { } model })
        {
            var flame = EffectController.CreateJetEffect(model.Transform, isItem);
            yield return Until(() => flame.Completed);
        }
        onReady();
    }

    static IWait Until(Func<bool> isDone)
    {
        // The end is fixed when the wait is made: begun at 10, it gives up at the first check
        // after 13.
        var end = Clock.Time + LongestStep;
        return WaitFor.Until(() => isDone() || Clock.Time > end);
    }

    /// It takes off; the cover falls when it is in the air.
    [EventHandler(MapStateDestination.Event.PlayJetPack)]
    [EventHandler(MapStateMain.Event.PlayJetPack)]
    void PlayJetPack(Action onGone)
    {
        SoundManager.I.PlaySe(SoundId.SE.MapPreJumpItem);
        EffectController!.ActivateLegEffect(false);
        ShowGuides(false);
        RecoverTired();
        m_MapChara!.PlayJetPackAnim();
        Run(AfterMotion("jetpack", onGone));
    }

    /// <summary>
    /// Calls onEnd when the named motion has played through or was left, or when the time limit of
    /// Until has passed, even if the motion never began.
    /// </summary>
    IEnumerator AfterMotion(NameId state, Action onEnd)
    {
        var animator = m_MapChara!.RotateRoot!.Object.Get<Animator>()!;
        var hasBegun = false;
        yield return Until(() =>
        {
            var now = animator.Current();
            // Just after the start the animator may still be in its former state. Without this
            // memory that would look like a motion already left, and the wait would end at once.
            hasBegun |= now.Is(state);
            return hasBegun && (!now.Is(state) || now.NormalisedTime >= 1);
        });
        onEnd();
    }

    [EventHandler(MapStateDestination.Event.TeleportEnd)]
    void TeleportRealJumpEnd(MiniMapManager.GoStateJumpParam param) => Land(param.UserLocation, param.OnComplete);

    [EventHandler(MapStateMain.ItemEvent.TeleportEnd)]
    void TeleportItemEnd(UserLocation location) => Land(location, null);

    void Land(UserLocation? place, Action? onLanded)
    {
        // Both camera coordinates are needed; if one is missing the robot keeps its heading.
        if (place is { CameraLatitude: { } latitude, CameraLongitude: { } longitude })
            LookTo(Coord.FromLatLngToVector3(new LatLng(latitude, longitude), true));
        m_MapChara!.SetShow(true);
        m_MapChara.PlayJetPackOffAnim();
        EffectController!.PlayLanding();
        SoundManager.I.PlaySe(SoundId.SE.MapAfterJumpItem);
        Run(AfterMotion("jetpack_landing", () =>
            {
                SoundManager.I.PlaySe(SoundId.SE.MapJumpItemStorage);
                m_RoboController!.ChangeParts(
                    EquipmentType.Backpack,
                    m_PrevBackPackModelId,
                    true,
                    false,
                    ColorType.None
                );
                m_MapChara.PlayIdleImmidiate();
                EffectController.ActivateLegEffect(true);
                // The lock and the flag are cleared before the events go out, so that their
                // receivers find the jump finished.
                m_LockHandle?.Dispose();
                m_LockHandle = null;
                m_IsTeleport = false;
                Dispatcher.Dispatch(Event.ShowUIMain);
                ShowGuides(true);
                Dispatcher.Dispatch(Event.EndTeleport);
                onLanded?.Invoke();
            }));
    }
}
