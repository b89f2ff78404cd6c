/*
 * Runs the arm's animations, sounds and numbness during a battle. Attach prepares the arm and
 * leaves it hidden; EnableShootingArm hangs it under a new parent and plays the transformation,
 * and DisableShootingArm puts it back. Moments in the animation come back through the
 * AnimEventReceiver, which ends the transformation, plays a sound or calls onCharge. The charging
 * sound is shared state: a hit, the end of a charge and disabling all fade it out.
 */
using Brevant;
using Quorix.Pelloma.Media;

/// <summary>The robot's right arm as the camera sees it in a battle. It shoots, charges when it is empty, and goes numb when a beam hits it.</summary>
public class MapShootingArmController : Component
{
    const float ChargeFadeOutTime = 0.5f;
    const string ArmPalsyName = "PlayerArmPalsy",
        BulletPathName = "BulletPath";

    static readonly NameId IdleState = "Idle",
        ShootState = "Shoot",
        ChargeState = "Charge",
        TransformState = "Transform",
        InState = "In",
        DamageParam = "IsDamage",
        EndChargeParam = "EndCharge",
        ChargeParam = "Charge";

    Action? m_OnTransformEnd;
    Animator m_ArmAnimator;

    [NonSerialized]
    SceneObject? m_Palsy,
        m_Home;
    ISoundPlayContext? m_ChargeCtx;

    /// <summary>The points along which marbles come out.</summary>
    public Transform[] BulletPath { get; private set; } = [];

    public static MapShootingArmController Attach(SceneObject src, MapResourceShooting resource, Action onCharge)
    {
        var arm = src.Add<MapShootingArmController>();
        arm.Initialize(resource, onCharge);
        return arm;
    }

    void Initialize(MapResourceShooting resource, Action onCharge)
    {
        Object.SetLayer(Layer.ShootingObject, true);
        // Remembered before EnableShootingArm moves the arm, so that DisableShootingArm can return
        // it.
        m_Home = Object.Parent;
        m_ArmAnimator = Object.GetOrAdd<Animator>();
        m_ArmAnimator.Controller = resource.ArmController;
        var path = Object.GetAllInChildren<Transform>(true).First(part => part.Object.Name == BulletPathName).Object;
        // Points are looked up by name, so their order follows the number and not the order of the
        // children. Three children must be called Path0, Path1 and Path2, without a gap.
        BulletPath = [.. path.Children.Select((_, i) => path.Find($"Path{i}")!.Transform)];
        m_Palsy = Object.Find(ArmPalsyName);
        ShowPalsy(false);
        Object
            .GetOrAdd<AnimEventReceiver>()
            .SetTrigger(moment =>
            {
                // The field is read when the moment comes, so the callback of the latest
                // EnableShootingArm is the one called.
                if (moment == "TransformEnd")
                    m_OnTransformEnd?.Invoke();
                else if (moment == "Prepare")
                    SoundManager.I.PlaySe(SoundId.SE.MapRoidPrepare);
                else if (moment == "Charge")
                    onCharge();
            });
        Object.ActiveSelf = false;
    }

    /// <summary>Paints the arm like the robot's own shell.</summary>
    public void SetArmMaterial(Material shell)
    {
        // Only renderers that already use the shell's shader are repainted; others keep their
        // material. Inactive ones count too, as the arm is hidden until it is enabled.
        foreach (var renderer in Object.GetAllInChildren<Renderer>(inactiveToo: true))
            if (renderer.Material?.Shader == shell.Shader)
                renderer.Material = shell;
    }

    /// <summary>Turns the arm into what the robot shoots with, then calls `onTransformEnd`.</summary>
    public void EnableShootingArm(Transform parent, Action onTransformEnd)
    {
        // Stored before the animation starts, because its TransformEnd moment calls it.
        m_OnTransformEnd = onTransformEnd;
        Transform.SetParent(parent, keepWorldPlace: false);
        Transform.LocalPosition = default;
        Transform.LocalRotation = Quaternion.Identity;
        Object.ActiveSelf = true;
        m_ArmAnimator.Play(TransformState, 0);
    }

    public void DisableShootingArm()
    {
        EndChargeSound();
        ShowPalsy(false);
        Object.ActiveSelf = false;
        Object.SetParent(m_Home, keepWorldPlace: false);
    }

    /// <summary>
    /// Plays the transformation from 1, its end, where EnableShootingArm plays it from 0.
    /// </summary>
    public void ForceArmTransformEnd() => m_ArmAnimator.Play(TransformState, 1);

    public bool IsIdle => m_ArmAnimator.Current().Is(IdleState);
    public bool IsCharge => m_ArmAnimator.Current().Is(ChargeState);
    /// <summary>
    /// Reads the flag that OnHitDamage sets and OnEndHitDamage clears, whereas IsIdle and IsCharge
    /// ask for the state being played.
    /// </summary>
    public bool IsDamage => m_ArmAnimator.GetBool(DamageParam);

    /// <summary>Plays a shot. After the last marble the arm fills up.</summary>
    public void PlayFireAnim(int remaining)
    {
        // The count is of marbles left after this shot: 1 still plays the usual shot, 0 plays
        // ShootLast.
        m_ArmAnimator.Play(remaining > 0 ? ShootState : "ShootLast", 0);
        // Advancing by no time makes the animator take up the new state now instead of at its next
        // update.
        m_ArmAnimator.Advance(0);
    }

    public void PlayCharge()
    {
        m_ChargeCtx = SoundManager.I.PlaySe(SoundId.SE.MapReloading);
        // A trigger left over from an earlier charge would end this one as soon as it began.
        m_ArmAnimator.ResetTrigger(EndChargeParam);
        m_ArmAnimator.SetTrigger(ChargeParam);
    }

    public void EndCharge()
    {
        EndChargeSound();
        m_ArmAnimator.SetTrigger(EndChargeParam);
        SoundManager.I.PlaySe(SoundId.SE.MapReloadEnd);
    }

    void EndChargeSound()
    {
        m_ChargeCtx?.FadeOut(ChargeFadeOutTime);
        // Forgetting the sound makes a second call harmless and keeps Pause from touching a sound
        // that is fading.
        m_ChargeCtx = null;
    }

    public void OnHitDamage()
    {
        // Only the sound ends here; the EndCharge trigger and its closing sound belong to a charge
        // that was completed.
        EndChargeSound();
        m_ArmAnimator.SetBool(DamageParam, true);
        ShowPalsy(true);
    }

    /// <summary>Calls `onComplete` when the arm isn't numb any more.</summary>
    public void ObserveEndPalsyAnim(Action onComplete)
    {
        // Without a numbness object or its animator there is nothing to wait for, so the callback
        // comes at once.
        if (m_Palsy?.Get<Animator>() is null)
            onComplete();
        else
            MapAnimObserver.Setup(m_Palsy).Observe(InState, 0, onComplete, null, 1);
    }

    /// <summary>With `isCharge` the arm goes on charging, as it did before the hit.</summary>
    public void OnEndHitDamage(bool isCharge)
    {
        ShowPalsy(false);
        m_ArmAnimator.SetBool(DamageParam, false);
        // The hit faded the charging sound out, so PlayCharge starts both sound and animation
        // anew.
        if (isCharge)
            PlayCharge();
    }

    void ShowPalsy(bool isShow)
    {
        m_Palsy?.ActiveSelf = isShow;
    }

    /// <summary>The arm stands still while the player reads.</summary>
    public void Pause(bool isPaused)
    {
        m_ChargeCtx?.Pause = isPaused;
        // Includes hidden animators, such as that of the numbness, so none runs on if shown during
        // the pause. Resuming sets each speed to 1, whatever it was before.
        foreach (var animator in Object.GetAllInChildren<Animator>(inactiveToo: true))
            animator.Speed = isPaused ? 0 : 1;
    }
}
