/*
 * Lets an animator carry the gift through the gate. The gate is loaded for the first gift, drawn
 * into a texture and kept; each gift restarts it with a trigger. A flick starts the throw
 * animation, whose named triggers come back to `OnAnimTrigger` and there report the throw and its
 * end. `Initialize` must run first, or no flicks arrive.
 */
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>A gift before its gate, through which it flies.</summary>
public class LiveGiftThrowEffectGate : GiftThrowEffectBase, IInputHandler
{
    const string EffectPathGate = "Live/Effect/ThrowGift/GiftThrow_Materialization",
        EffectPathNoGate = "Live/Effect/ThrowGift/GiftThrow_Intangible",
        PointTriggerName = "LivePointInhale",
        ThrowEndTriggerName = "ThrowEnd",
        CancelEndTriggerName = "CancelEnd";
    const float ModelSize = 1.6f,
        ModelHeight = 0.8f;

    static readonly NameId ThrowHash = "Throw",
        CancelHash = "Cancel",
        PlayHash = "Play";

    /// <summary>Whether the gift hangs before a gate, or before what is behind the screen.</summary>
    bool m_isEntity = true;

    /// <summary>The gate stays from one gift to the next.</summary>
    GiftThrowEffectGateReference? m_effect;

    /// <summary>Raised once, with the texture into which the gate is drawn.</summary>
    public event Action<RenderTexture>? OnEffectCreate;
    public event Action? OnAnimationEnd;

    public bool IgnoreUITouch => false;
    public float DoubleSwipeThleshold => 0;

    public override void Initialize()
    {
        if (InputManager.IsValid())
            InputManager.I.InputHandleCtrl.AddHandler(this);
    }

    protected override void OnDestroyed()
    {
        // Checked again, as the manager may be gone before this component.
        if (InputManager.IsValid())
            InputManager.I.InputHandleCtrl.RemoveHandler(this);
        if (m_effect.Exists())
            m_effect.Object.Destroy();
    }

    /// <summary>
    /// Both ways end in the same step, so a gate that was kept gets its `Play` trigger as well.
    /// </summary>
    protected override IFuture<Transform> LoadStage() =>
        (
            m_effect.Exists()
                ? FutureHelper.Success(m_effect)
                : ResourceManager
                    .I.Load<SceneObject>(m_isEntity ? EffectPathGate : EffectPathNoGate)
                    .AddOwner(this)
                    .ToFuture()
                    .Concat(template =>
                    {
                        m_effect = template.Copy().Get<GiftThrowEffectGateReference>()!;
                        // Listeners must be added before the first `SetupThrow`, since a kept gate
                        // doesn't come here again.
                        OnEffectCreate?.Invoke(m_effect.SetupCamera());
                        m_effect.Receiver.SetTrigger(OnAnimTrigger);
                        return m_effect;
                    })
        ).Concat(effect =>
        {
            effect.Animator.SetTrigger(PlayHash);
            return effect.YellRoot;
        });

    public void OnFlick(Vector2 direction)
    {
        // The flick must go up at least as much as to the right: (3, 5) throws, (5, 3) doesn't.
        if (CanThrow && direction.Y >= Math.Max(direction.X, 0))
            Throw();
    }

    public void OnSwipe(InputInfo info) { }

    public void OnPinch(InputInfo info) { }

    public void OnDoubleSwipe(InputInfo info) { }

    protected override void OnShown(SceneObject gift, float size)
    {
        // Gifts are fitted to one size here, and `ThrowRoot` takes the difference, such as 0.6 for
        // `ExtraSmall`.
        ThrowGiftUtil.Fit(gift, ModelSize, ModelHeight);
        m_effect!.ThrowRoot.LocalScale = new Vector3(size);
    }

    /// <summary>
    /// Only starts the animation; the throw is told later, when `PointTriggerName` arrives.
    /// </summary>
    protected override void OnThrowing(SceneObject? gift) => m_effect?.Animator.SetTrigger(ThrowHash);

    protected override void OnCancelled() => m_effect?.Animator.SetTrigger(CancelHash);

    protected override void OnFinished() => OnAnimationEnd?.Invoke();

    void OnAnimTrigger(string name)
    {
        if (name == PointTriggerName)
            TellThrow();
        // Either end finishes the effect, so `OnAnimationEnd` is raised for a cancelled gift too.
        if (name is ThrowEndTriggerName or CancelEndTriggerName)
            Finish();
    }
}
