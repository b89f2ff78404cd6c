/*
 * Keeps the animators in one list and passes each parameter, trigger, state or time step to them
 * in a loop. `Setup` has to fill the list first, because `ChangeParts` and `EraseEffect` index it
 * by equipment type, while `AddParts` appends behind those slots. The parameter setters go through
 * `Has`, so one name can be sent to parts of different kinds. `MapCharacter` pairs these calls
 * with the same change on the body's animator.
 */
using Brevant;
using Brevant.Net;

/// <summary>Passes the body's animation states on to the animators of the robot's parts and of what it carries. An animator ignores parameters that it doesn't have.</summary>
public class MapCharaPartsController : Component
{
    public const string PARAMETER_NAME_MOVE = "Move";
    public const string PARAMETER_NAME_TIRED = "Tired";
    public const string PARAMETER_NAME_TREASURE = "Treasure";
    public const string PARAMETER_NAME_QUESTRESULT = "QuestResult";
    public const string PARAMETER_NAME_STATION_RELEASE = "StationRelease";
    public const string PARAMETER_NAME_ITEMGET = "ItemGet";
    public const string PARAMETER_NAME_START_ITEMGET = "StartItemGet";
    public const string PARAMETER_NAME_TURNANGLE = "TurnAngle";
    public const string PARAMETER_NAME_SLIPSTAGE = "SlipStage";
    public const string WHEEL_SPEED_PARAMETER_NAME = "WheelSpeed";
    public const string WHEEL_DIRECTION_PARAMETER_NAME = "Direction";
    public const string PARAMETER_NAME_JETPACK = "JetPack";
    public const string PARAMETER_NAME_JETPACK_OFF = "JetPackOff";
    /// <summary>
    /// Degrees of turn that give a wheel direction of 1.
    /// </summary>
    const float WHEEL_ANGLE_MAX = 20;

    static readonly string[] PlayedLayers = ["Base Layer", "Upper Layer"];

    /// <summary>The animators by the kind of part, followed by those of what the robot carries.</summary>
    readonly List<Animator?> m_PartsAnimList = [];

    /// <summary>
    /// The index in `partsInfos` must be the equipment type minus 1, as `ChangeParts` and
    /// `EraseEffect` count on it. Slot 0 and parts without an animator are stored as null, since
    /// leaving them out would shift the later slots. Carried parts drop out of the list as well and
    /// must be added again.
    /// </summary>
    public void Setup(RoboBuilder.PartsInfo[] partsInfos)
    {
        m_PartsAnimList.Clear();
        for (var slot = 0; slot < partsInfos.Length; slot++)
            m_PartsAnimList.Add(slot == 0 ? null : partsInfos[slot].PartsModel?.Get<Animator>());
    }

    public void AddParts(SceneObject part)
    {
        if (part.Get<Animator>() is { } animator)
            m_PartsAnimList.Add(animator);
    }

    /// <summary>
    /// Pass only what came in through `AddParts`: removing an entry moves the later ones down, so
    /// taking out a slot would break the match between index and type.
    /// </summary>
    public void RemoveParts(SceneObject part)
    {
        if (part.Get<Animator>() is { } animator)
            m_PartsAnimList.Remove(animator);
    }

    /// <summary>
    /// Replaces the entry in place, which keeps the order; a null model empties the slot. Throws if
    /// `Setup` has made no slot for the type.
    /// </summary>
    public void ChangeParts(EquipmentType type, SceneObject? model) =>
        m_PartsAnimList[(int)type - 1] = model?.Get<Animator>();

    public void SetBoolParameter(string name, bool value)
    {
        foreach (var animator in m_PartsAnimList)
            if (Has(animator, name) && animator!.GetBool(name) != value)
                animator.SetBool(name, value);
    }

    public void SetTriggerParameter(string name)
    {
        foreach (var animator in m_PartsAnimList)
            if (Has(animator, name))
                animator!.SetTrigger(name);
    }

    public void SetFloatParameter(string name, float value)
    {
        foreach (var animator in m_PartsAnimList)
            if (Has(animator, name))
                animator!.SetFloat(name, value);
    }

    public void SetIntParameter(string name, int value)
    {
        foreach (var animator in m_PartsAnimList)
            if (Has(animator, name))
                animator!.SetInt(name, value);
    }

    public void ItemGet(bool isGet)
    {
        SetBoolParameter(PARAMETER_NAME_ITEMGET, isGet);
        // Only the start has a trigger; the end shows in the bool alone.
        if (isGet)
            SetTriggerParameter(PARAMETER_NAME_START_ITEMGET);
    }

    public void UpdateParts(float torque) => SetFloatParameter(WHEEL_SPEED_PARAMETER_NAME, torque);

    public void SetTurnAngle(float angle)
    {
        // Not clamped: 10 degrees give 0.5, and -30 give -1.5.
        SetFloatParameter(WHEEL_DIRECTION_PARAMETER_NAME, angle / WHEEL_ANGLE_MAX);
        SetFloatParameter(PARAMETER_NAME_TURNANGLE, angle);
    }

    public void PlaySlipAnim(int stage) => SetIntParameter(PARAMETER_NAME_SLIPSTAGE, stage);

    public void PlayAnimImmidiate(string state)
    {
        foreach (var animator in m_PartsAnimList)
            Play(animator, state);
    }

    public void UpdateAnimator(float seconds)
    {
        foreach (var animator in m_PartsAnimList)
            if (animator.Exists())
                animator.Advance(seconds);
    }

    /// <summary>Restarts the trail of the legs after a jump, so that no line is drawn across the map.</summary>
    public void EraseEffect(bool isDelay)
    {
        if (m_PartsAnimList[(int)EquipmentType.Leg - 1]?.Object.Find("EffectRoot") is not { } effects)
            return;
        effects.ActiveSelf = false;
        // The delay needs a task on an active object; without one the effects come back on at
        // once.
        if (isDelay && Object.Active)
            Run(SwitchOnLater(effects));
        else
            effects.ActiveSelf = true;
    }

    /// <summary>Plays a state from its beginning, on each layer that has it.</summary>
    public static void Play(Animator? animator, string state)
    {
        if (!animator.Exists())
            return;
        // A layer that the animator lacks has a negative index and is skipped.
        foreach (var name in PlayedLayers)
            if (animator.LayerIndex(name) is >= 0 and var layer && animator.HasState(state, layer))
                animator.Play(state, 0, layer);
    }

    protected override void OnEnabled()
    {
        foreach (var animator in m_PartsAnimList)
            if (animator.Exists())
                animator.Rebind();
    }

    /// <summary>
    /// Checks existence first, so empty slots never reach the parameter lookup; this is why callers
    /// may use `animator!` afterwards.
    /// </summary>
    static bool Has(Animator? animator, string name) => animator.Exists() && animator.HasParameter(name);

    static System.Collections.IEnumerator SwitchOnLater(SceneObject effects)
    {
        yield return null;
        effects.ActiveSelf = true;
    }
}
