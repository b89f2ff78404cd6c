/*
 * Drives the body's animator and the parts' animators side by side, so that both show the same
 * motion. Most changes go through `SetBool`, `SetTrigger` or `PlayAnimImmidiate`, which address
 * the body first and then the parts controller. Whether the robot moves or is tired is not stored
 * in fields but read back from the body's animator. Events in the animations come back through
 * `OnMotionEvent`, which passes them to the dispatcher and moves the fishing sequence on. Without
 * a body animator or parts controller, the calls to it are skipped.
 */
using Brevant;
using Brevant.Net;
using Parts = MapCharaPartsController;

// The robot's animations. The body has the main animator; parts with animators of their own follow it.
public partial class MapCharacter
{
    /// <summary>
    /// `OnMotionEvent` parses these names from the text of animation events, so renaming a member
    /// here means renaming the event in the animations too.
    /// </summary>
    public enum TriggerEvent
    {
        EndArmTransformEnd = 0,
        EndTreasureOpen = 1,
        EndFishingCancel = 2,
        EndFishingThrow = 3,
        EndFishingSuccess = 4,
        EndFishingFail = 5,
    }

    public const string FISHING_ANIM_NAME_NOT_FISHING_IDLE = "not_fishing_idle";
    public const string FISHING_ANIM_NAME_IDLE = "fishing_idle";
    public const string FISHING_ANIM_NAME_THROW = "fishing_throw";
    public const string FISHING_ANIM_NAME_BITE = "fishing_bite";
    public const string FISHING_ANIM_NAME_FAIL = "fishing_fail";
    public const string FISHING_ANIM_NAME_CANCEL = "fishing_cancel";
    public const string FISHING_ANIM_NAME_SUCCESS = "fishing_success";

    const string Standing = "HumanoidIdle",
        StandingTired = "broken_idle",
        Sinking = "Sink",
        GettingItem = "ItemGet";

    /// <summary>
    /// Null until `SetupPartsController` runs; until then only the body is animated.
    /// </summary>
    [NonSerialized]
    Parts? m_CharaPartsController;

    public bool IsMove => m_CharaAnim?.GetBool(Parts.PARAMETER_NAME_MOVE) == true;

    /// <summary>
    /// Reuses a controller that is already on the model; its `Setup` then replaces the old list.
    /// </summary>
    public void SetupPartsController(SceneObject model, RoboBuilder.PartsInfo[] partsInfos)
    {
        m_CharaPartsController = model.GetOrAdd<Parts>();
        m_CharaPartsController.Setup(partsInfos);
    }

    public void Move()
    {
        if (!IsMove)
            SetMove(true);
    }

    public void Idle()
    {
        if (IsMove)
            SetMove(false);
    }

    /// <summary>Sets whether the robot moves. Its feet make dust and noise only then.</summary>
    public void SetMove(bool isMove)
    {
        // Must come before `SetBool`: `IsMove` reads the same animator parameter, so afterwards no
        // change would be seen and the listeners would never hear of it.
        if (m_CharaAnim is not null && isMove != IsMove)
            TellListeners(isMove);
        SetBool(Parts.PARAMETER_NAME_MOVE, isMove);
        if (isMove)
            return;
        // Done on each call with false, even if the robot already stood: it may still be tilted by
        // a slope, or have an animation speed left over from `SetPace`.
        ResetAngleXZ();
        m_CharaAnim?.Speed = 1;
    }

    /// <summary>
    /// Listeners must not add others from within these calls, because changing the list during the
    /// loop throws.
    /// </summary>
    void TellListeners(bool isMove)
    {
        if (!isMove)
            m_TurnSE.Stop();
        foreach (var listener in m_Listeners)
            if (isMove)
                listener.Move();
            else
                listener.Idle();
    }

    /// <summary>Sets the speed in metres a second and the slope in degrees, positive uphill. The animation's speed follows, so that the feet don't slide.</summary>
    public void SetPace(float speed, float slope, bool isWading)
    {
        if (m_CharaAnim is null)
            return;
        m_CharaAnim.SetFloat("Speed", speed);
        m_CharaAnim.SetFloat("Slope", slope);
        m_CharaAnim.SetBool("Wades", isWading);
        // Dividing by the motion's own speed fits the steps to the ground: at 3 metres a second, a
        // motion made for 2 plays at 1.5. A standing robot, or a motion without a speed, plays at
        // 1. `SetMove(true)` has to come first, or the robot counts as standing.
        var stride = IsMove ? m_CharaAnim.Current().Motion?.Speed ?? 0 : 0;
        m_CharaAnim.Speed = stride > 0 ? speed / stride : 1;
    }

    /// <summary>Asks `MapPlayerManager` to stop the robot.</summary>
    public void StopMove() => m_Dispatcher.Dispatch(Event.StopMove);

    public bool GetTired() => m_CharaAnim?.GetBool(Parts.PARAMETER_NAME_TIRED) == true;

    public void SetTired() => SetBool(Parts.PARAMETER_NAME_TIRED, true);

    /// <summary>
    /// Also ends the sleep, which lets `OnLateFrame` work on the model again.
    /// </summary>
    public void RecoverTired()
    {
        SetBool(Parts.PARAMETER_NAME_TIRED, false);
        m_IsSleep = false;
    }

    /// <summary>
    /// Keeps only the Y angle, so the robot lies level. `m_IsSleep` then stops `OnLateFrame` from
    /// turning the model or counting down the look lock, until `RecoverTired` is called.
    /// </summary>
    public void Sleep(Vector3 angles)
    {
        if (m_CharaAnim is null)
            return;
        m_CharaAnim.SetTrigger("Sleep");
        m_CharaAnim.Transform.LocalAngles = new Vector3(0, angles.Y, 0);
        m_IsSleep = true;
    }

    public void SetStay() => SetBool("Stay", true);

    public void UnsetStay() => SetBool("Stay", false);

    public void SetTreasure() => SetTrigger(Parts.PARAMETER_NAME_TREASURE);

    public void SetStationRelease() => SetTrigger(Parts.PARAMETER_NAME_STATION_RELEASE);

    public void SetQuestResult() => SetTrigger(Parts.PARAMETER_NAME_QUESTRESULT);

    public void PlayJetPackAnim() => SetTrigger(Parts.PARAMETER_NAME_JETPACK);

    public void PlayJetPackOffAnim() => SetTrigger(Parts.PARAMETER_NAME_JETPACK_OFF);

    /// <summary>
    /// The advance by zero seconds lets the animators take up the trigger within this call, without
    /// any animation time passing.
    /// </summary>
    public void PlayTransformEnd()
    {
        SetTrigger("Transform_end");
        AnimUpdate(0);
    }

    public void SetTrigger(string name)
    {
        m_CharaAnim?.SetTrigger(name);
        m_CharaPartsController?.SetTriggerParameter(name);
    }

    public void SetTurnAngle(float angle)
    {
        m_CharaAnim?.SetFloat(Parts.PARAMETER_NAME_TURNANGLE, angle);
        m_CharaPartsController?.SetTurnAngle(angle);
    }

    /// <summary>`stage` is 0 for standing, 2 for clinging to the slope, 3 for sliding down.</summary>
    public void PlaySlipAnim(int stage)
    {
        m_CharaAnim?.SetInt(Parts.PARAMETER_NAME_SLIPSTAGE, stage);
        m_CharaPartsController?.PlaySlipAnim(stage);
    }

    /// <summary>
    /// The parameters are set before the state is forced, so that they already agree with it. With
    /// false no state is played, and the animators leave the pose by the parameter.
    /// </summary>
    public void PlayItemGet(bool isGet)
    {
        if (m_CharaAnim?.GetBool(Parts.PARAMETER_NAME_ITEMGET) != isGet)
            m_CharaAnim?.SetBool(Parts.PARAMETER_NAME_ITEMGET, isGet);
        m_CharaPartsController?.ItemGet(isGet);
        if (isGet)
            PlayAnimImmidiate(GettingItem);
    }

    public void PlayAnimImmidiate(string state)
    {
        Parts.Play(m_CharaAnim, state);
        m_CharaPartsController?.PlayAnimImmidiate(state);
    }

    /// <summary>
    /// Plays the idle state directly instead of waiting for a transition, then clears the movement,
    /// which also tells the listeners if the robot was moving.
    /// </summary>
    public void PlayIdleImmidiate()
    {
        PlayAnimImmidiate(GetTired() ? StandingTired : Standing);
        SetMove(false);
    }

    public void PlaySinkAnim()
    {
        // Playing starts a state from its beginning, so repeated calls while the robot sinks would
        // hold it at the first frame. Without an animator the comparison is null, not false, and
        // nothing is played.
        if (m_CharaAnim?.Current().Is(Sinking) == false)
            Parts.Play(m_CharaAnim, Sinking);
    }

    public void PlayFishingIdleImmidiate() => PlayAnimImmidiate(FISHING_ANIM_NAME_NOT_FISHING_IDLE);

    public void PlayFishingThrowImmidiate() => PlayAnimImmidiate(FISHING_ANIM_NAME_THROW);

    public void PlayFishingStayImmidiate() => PlayAnimImmidiate(FISHING_ANIM_NAME_IDLE);

    public void PlayFishingBiteImmidiate() => PlayAnimImmidiate(FISHING_ANIM_NAME_BITE);

    public void PlayFishingFailImmidiate() => PlayAnimImmidiate(FISHING_ANIM_NAME_FAIL);

    public void PlayFishingCancelImmidiate() => PlayAnimImmidiate(FISHING_ANIM_NAME_CANCEL);

    public void PlayFishingSuccessImmidiate() => PlayAnimImmidiate(FISHING_ANIM_NAME_SUCCESS);

    /// <summary>
    /// Body and parts get the same time step, which keeps them in step with each other.
    /// </summary>
    public void AnimUpdate(float seconds)
    {
        m_CharaAnim?.Advance(seconds);
        m_CharaPartsController?.UpdateAnimator(seconds);
    }

    /// <summary>
    /// The new part's animator knows nothing of the current motion, so all are put into the same
    /// idle state. This also stops a moving robot.
    /// </summary>
    public void ChangeParts(EquipmentType type, SceneObject? model)
    {
        m_CharaPartsController?.ChangeParts(type, model);
        PlayIdleImmidiate();
    }

    public void AddPartsAnim(SceneObject part) => m_CharaPartsController?.AddParts(part);

    public void RemovePartsAnim(SceneObject part) => m_CharaPartsController?.RemoveParts(part);

    /// <summary>Sets how fast the wheels turn, from 0 to 1.</summary>
    public void UpdateParts(float torque) => m_CharaPartsController?.UpdateParts(torque);

    public void EraseLegEffect(bool isDelay) => m_CharaPartsController?.EraseEffect(isDelay);

    /// <summary>Called by events in the robot's animations, such as their ends.</summary>
    void OnMotionEvent(string name)
    {
        // The animator can't be null here, because `Init` registers this method only when it has
        // found one. `SetPace` sets the parameter.
        if (m_CharaAnim!.GetBool("Wades"))
            m_TurnSE.OnAnimTriggerEvent(name);
        // Other event names, such as those meant only for sounds, end here.
        if (!Enum.TryParse(name, out TriggerEvent told))
            return;
        m_Dispatcher.Dispatch(told);
        switch (told)
        {
            // The three ways in which fishing ends lead back to the same idle state. The arm and
            // treasure events are only dispatched.
            case TriggerEvent.EndFishingCancel or TriggerEvent.EndFishingSuccess or TriggerEvent.EndFishingFail:
                PlayFishingIdleImmidiate();
                break;
            case TriggerEvent.EndFishingThrow:
                m_CharaAnim.SetTrigger("ThrowEnd");
                break;
        }
    }

    /// <summary>
    /// Called before the robot is hidden: the zero-second advance applies the idle pose while the
    /// animators are still active.
    /// </summary>
    void StandStill()
    {
        PlayIdleImmidiate();
        AnimUpdate(0);
    }

    void SetBool(string name, bool value)
    {
        m_CharaAnim?.SetBool(name, value);
        m_CharaPartsController?.SetBoolParameter(name, value);
    }
}
