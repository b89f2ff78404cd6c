/*
 * Creates, shows and removes effects under two roots: one on the character for the ground, one on
 * its body offset. `Init` must run first, since the other methods use its roots, resources and
 * robot. Effects of legs and equipment are passed on to the robot's `EquipEffCrtl`, and those of
 * sinking to `MoveEffectController`. Slipping and sinking are reported through the dispatcher.
 */
using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>The effects around the robot: light, steam and sparks.</summary>
public class MapPlayerEffectController : Component, IMapCharacterListener
{
    const string JetEffectPath = RoboCustomLowerParameter.EFFECT_PATH + "Attached/EffMove_Attached_JetPack_";

    /// <summary>Seconds.</summary>
    const float IntervalStaminaEff = 5;

    /// <summary>
    /// Holds at most one effect for each type, since `CreateBodyEffect` deletes the old one first.
    /// </summary>
    readonly Dictionary<ItemEffectType, SceneObject> m_UsedItemEff = [];
    MapResourcePlayer m_Resources;
    RoboController m_RoboController;
    Transform m_BodyEffectRoot,
        m_GroundEffectRoot;

    [NonSerialized]
    SceneObject? m_OutOfChargeEff;

    /// <summary>
    /// Set once a load in `CreateJetEffect` has succeeded; until then `PlayLanding` does nothing.
    /// </summary>
    [NonSerialized]
    Animator? m_JetEffAnim;

    public MapMoveEffectController MoveEffectController { get; private set; }

    /// <summary>The gate through which the robot comes and goes; null before its first use.</summary>
    [NonSerialized]
    public SceneObject? PellGate;

    public void Init(IDispatcher dispatcher, MapResourcePlayer resources, MapCharacter character, RoboController robot)
    {
        m_Resources = resources;
        m_RoboController = robot;
        dispatcher.Bind(this);
        character.AddListener(this);
        m_GroundEffectRoot = new SceneObject("GroundEffectRoot", character.Object).Transform;
        m_BodyEffectRoot = new SceneObject("BodyEffectRoot", character.BodyOffset!.Object).Transform;
        MoveEffectController = new MapMoveEffectController(resources.PlayerSinkingEffect, m_GroundEffectRoot);
    }

    public void Move() => m_RoboController.EquipEffCrtl.SetMoving(true);

    public void Idle() => m_RoboController.EquipEffCrtl.SetMoving(false);

    public void Touch() { }

    /// <summary>
    /// Each copy destroys itself after `IntervalStaminaEff`, so none is kept here, and quick calls
    /// overlap.
    /// </summary>
    public void CreteRecoverEffect() =>
        m_Resources.GetStaminaEffect?.Copy(m_GroundEffectRoot).Destroy(IntervalStaminaEff);

    /// <summary>`onTrigger` is called with the name of each event in the gate's animation.</summary>
    public void CreatePellGate(bool isIn, Action<string> onTrigger)
    {
        // Copied once and then kept for both directions. Without a template it stays null, and the
        // next call tries again.
        PellGate ??= m_Resources.PlayerPellGate?.Copy(m_GroundEffectRoot);
        if (PellGate?.Get<Animator>() is null)
        {
            // Without a gate the robot appears or disappears at once.
            onTrigger("OnShow");
            // Both names arrive before the method returns, so a caller must have ready whatever
            // its callback uses.
            onTrigger("OnEnd");
            return;
        }
        // Handed over before `Play`, so that the first events of this run reach this caller.
        PellGate.GetOrAdd<AnimEventReceiver>().UpdateTrigger(onTrigger);
        PellGate.Get<Animator>()!.Play(isIn ? "MapIn" : "MapOut", 0, 0);
    }

    public void ActivateOutOfCharge(bool isActive)
    {
        if (!isActive)
        {
            m_OutOfChargeEff?.Destroy();
            m_OutOfChargeEff = null;
        }
        else if (m_OutOfChargeEff is null)
        {
            // Only the first of several activations makes a copy; the field is null again after
            // switching off.
            m_OutOfChargeEff = m_Resources.PlayerOutOfCharge?.Copy(m_BodyEffectRoot);
            // On the player's layer, so that cameras that leave out the robot leave out its steam too.
            m_OutOfChargeEff?.SetLayer(Layer.Player, true);
        }
    }

    /// <summary>
    /// Hides what hangs below both roots without destroying it, so the gate, the steam and the
    /// effects of used items come back with true. The jet effect hangs on its caller's parent
    /// instead.
    /// </summary>
    public void ActivateEffLocator(bool isActive) =>
        m_BodyEffectRoot.Object.ActiveSelf = m_GroundEffectRoot.Object.ActiveSelf = isActive;

    /// <summary>
    /// An item's jet takes the path ending in `002`, any other the one ending in `001`. `parent`
    /// owns the load and also carries the copy, whose animator is kept for `PlayLanding`.
    /// </summary>
    public IFuture<SceneObject> CreateJetEffect(Transform parent, bool isItem) =>
        ResourceManager
            .I.Load<SceneObject>(JetEffectPath + (isItem ? "002" : "001"))
            .AddOwner(parent)
            .ToFuture()
            .ObserveSuccess(effect => m_JetEffAnim = effect.Copy(parent).GetInChildren<Animator>(true));

    public void PlayLanding()
    {
        // Covers both a jet that hasn't loaded and one that was destroyed together with its
        // parent.
        if (m_JetEffAnim.Exists())
            m_JetEffAnim.Play("Out");
    }

    /// <summary>
    /// The legs leave no marks during a slip. `OnEndSlip` switches them on again, whatever their
    /// state was before.
    /// </summary>
    [EventHandler(MapControllerSlipController.Event.StartSlip)]
    void OnStartSlip() => ActivateLegPartsEffect(RoboCustomLowerParameter.EffectType.Marks, false);

    [EventHandler(MapControllerSlipController.Event.EndSlip)]
    void OnEndSlip() => ActivateLegPartsEffect(RoboCustomLowerParameter.EffectType.Marks, true);

    public void ActivateLegPartsEffect(RoboCustomLowerParameter.EffectType type, bool isActive) =>
        m_RoboController.EquipEffCrtl.ActivateLegPartsEffect(type, isActive);

    public void ActivateSinkEffect(bool isActive) => MoveEffectController.ActivateSinkEffect(isActive);

    /// <summary>Shows bubbles where the water has closed over the robot.</summary>
    [EventHandler(CharacterMoveInput.Event.ApplySink)]
    void OnSink(CharacterMoveInput.MoveWaterParam water) => MoveEffectController.Update(water.SinkRate, water.StepPosY);

    public void EnableLegDamageSE(bool isEnabled) => m_RoboController.EquipEffCrtl.IsDamageHeard = isEnabled;

    public void ActivateLegEffect(bool isActive)
    {
        if (isActive)
            m_RoboController.EquipEffCrtl.ShowLegEffect();
        else
            m_RoboController.EquipEffCrtl.HideLegEffect();
    }

    /// <summary>Adds the effect of a used item. It replaces an older one of the same type.</summary>
    public SceneObject? CreateBodyEffect(ItemEffectType type, SceneObject? template)
    {
        // Comes before the check of the template, so a null template still removes the old effect.
        DeleteBodyEffect(type);
        return template is null ? null : m_UsedItemEff[type] = template.Copy(m_BodyEffectRoot);
    }

    public void DeleteBodyEffect(ItemEffectType type)
    {
        // Takes out the entry together with its effect; a type that has none is ignored.
        if (m_UsedItemEff.Remove(type, out var effect))
            effect.Destroy();
    }
}
