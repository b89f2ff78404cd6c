/*
 * Represents one pooled effect instance that is used again and again. The pool calls OnCreate once
 * for each instance; after that each use begins with Init, which places the effect for its context
 * and sets up its animation, and ends with OnBackPool. Init relies on the EffectBehaviour that
 * OnCreate adds.
 */
namespace Brevant.Share;

/// <summary>An effect with which an object appears or disappears.</summary>
public class Appearance : Component
{
    /// <summary>
    /// A target 2 wide gives a scale of 0.7; a width of zero falls back to 0.35.
    /// </summary>
    const float AppearanceScaleRatio = .35f;

    public Transform m_ScaleTransform;
    public Transform? m_ObjectRoot;
    EffectTargetAnimator? m_Animator;

    public Transform? ObjectRoot => m_ObjectRoot;
    public EffectBehaviour EffectBehaviour { get; private set; }

    /// <summary>The current user of the effect.</summary>
    public IAppearanceContext? Context { get; private set; }

    /// <summary>Makes the effect as wide as the object.</summary>
    public static Vector3 GetAppearanceScale(SceneObject target) =>
        new(
            SceneObjectCalcUtility.GetObjectWidth(target) is > 0 and var width
                ? width * AppearanceScaleRatio
                : AppearanceScaleRatio
        );

    internal void OnCreate()
    {
        m_Animator = Object.Get<EffectTargetAnimator>();
        EffectBehaviour = Object.Add<EffectBehaviour>();
    }

    internal void Init(IAppearanceContext context)
    {
        Transform.Place(context.Param.Position, context.Param.Rotation);
        // Scale must be filled by now, which AppearanceContextBase.Play does before it calls Init.
        m_ScaleTransform.LocalScale = context.Param.Scale!.Value;
        Context = context;
        OnInit();
        // The effect must not destroy itself at its end, because the pool hands the instance out
        // again.
        if (m_Animator is { } targets)
            EffectBehaviour.Setup(new EffectAnimationPlayContext(targets.Infos, isAutoDestroy: false));
    }

    protected virtual void OnInit() { }

    public virtual void OnBackPool() => Context = null;
}
