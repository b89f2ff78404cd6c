/*
 * Runs the single appearance or disappearance of an object. AppearanceContextBase.Play takes an
 * effect from AppearancePool, initialises it with itself as the context, and listens for the
 * release event and for the end of the effect. Subclasses choose the event name and say what
 * happens to the object when it is bound and when it is released. At the end the object is
 * released if it wasn't yet, the future succeeds, and the effect returns to the pool.
 * NoneAppearance keeps the same interface without any effect.
 */
using System.Collections;
using Brevant.Live;
using Brevant.Sequence;
using Quorix;
using Quorix.FutureEx;

namespace Brevant.Share;

/// <summary>Shows or hides one object with an effect, once.</summary>
public interface IAppearanceContext
{
    AppearanceCtxParam Param { get; }
    Appearance? Appearance { get; }
    AppearanceType Type { get; }
    bool IsIn { get; }

    /// <summary>Succeeds with true when the effect is over, with false when there is none.</summary>
    IFuture<bool> Play(AppearanceCtxParam param);
    void Abort();
}

/// <summary>Plays an effect from the pool and returns it afterwards. An event of the effect, or at the latest its end, releases the object.</summary>
public abstract class AppearanceContextBase(AppearanceType type, bool isIn) : IAppearanceContext
{
    /// <summary>
    /// Made and completed once, like TargetReleased, which is never reset: each Play needs a new
    /// context.
    /// </summary>
    readonly Future<bool> m_Future = new();
    RunningTask? m_ObserveTarget;
    bool TargetReleased;

    public AppearanceCtxParam Param { get; private set; }
    public Appearance? Appearance { get; private set; }
    public AppearanceType Type => type;
    public bool IsIn => isIn;

    /// <summary>The animation event that releases the object.</summary>
    protected abstract string ReleaseTrigger { get; }

    protected virtual void BindTarget(SceneObject target) { }

    protected virtual void ReleaseTargetImpl(SceneObject target) { }

    public virtual IFuture<bool> Play(AppearanceCtxParam param)
    {
        Param = param;
        // Writes the computed scale back into the caller's param, where Appearance.Init reads it.
        // Target must not be null here.
        param.Scale ??= Share.Appearance.GetAppearanceScale(param.Target!);
        Appearance = AppearancePool.I?.Get(type, isIn);
        // Happens without a live's pool, or when the pool has nothing for this type and direction.
        // The object is then neither bound nor released, so a disappearing one stays visible.
        if (Appearance is null)
        {
            m_Future.Success(false);
            return m_Future;
        }
        Appearance.Init(this);
        Appearance.Object.GetInChildren<AnimEventReceiver>()?.UpdateTrigger(OnTrigger);
        // An effect may be a sequence, whose keys say the same.
        Appearance
            .Object.GetInChildren<ILiveTrackEventHandler>()
            ?.OnEvent = key =>
            {
                if (key == (isIn ? LiveTrackEvent.In : LiveTrackEvent.Delete))
                    ReleaseTarget();
            };
        // Only an appearing effect is cut short when its object is destroyed; a disappearing one
        // isn't watched.
        if (isIn)
            m_ObserveTarget = Appearance.Run(ObserveTarget());
        // Comes after the check for a missing effect, so an object is hidden only when there is an
        // effect to bring it back.
        BindTarget(param.Target!);
        Appearance.EffectBehaviour.Future.ObserveSuccess(_ => OnAnimationEnd());
        return m_Future;
    }

    /// <summary>
    /// Does nothing before Play or when no effect was found.
    /// </summary>
    public void Abort() => Appearance?.EffectBehaviour.Stop();

    void OnTrigger(string name)
    {
        if (name == ReleaseTrigger)
            ReleaseTarget();
    }

    void ReleaseTarget()
    {
        // The trigger, the sequence key and the end of the effect may all arrive, but only the
        // first one counts. A target that is already gone is skipped.
        if (TargetReleased || !Param.Target.Exists())
            return;
        TargetReleased = true;
        ReleaseTargetImpl(Param.Target);
    }

    void OnAnimationEnd()
    {
        // Catches effects whose release event never came, so that no object stays hidden.
        ReleaseTarget();
        // The watcher would otherwise outlive this use and stop the pooled effect while another
        // context plays it.
        m_ObserveTarget?.Stop();
        m_Future.Success(true);
        AppearancePool.I?.Release(Appearance!);
    }

    IEnumerator ObserveTarget()
    {
        yield return WaitFor.While(() => Param.Target.Exists());
        Abort();
    }
}

public class GeneralAppearaneCtx(AppearanceType type) : AppearanceContextBase(type, isIn: true)
{
    protected override string ReleaseTrigger => "in";
}

/// <summary>Keeps the object hidden until the effect bursts open.</summary>
public class YellLaunchAppearanceCtx() : AppearanceContextBase(AppearanceType.YellLaunch, isIn: true)
{
    /// <summary>
    /// Runs once, after the children are shown again; not at all if the target is gone or there was
    /// no effect.
    /// </summary>
    public Action? OnRelease;

    protected override string ReleaseTrigger => "in";

    protected override void BindTarget(SceneObject target) => Show(target, false);

    protected override void ReleaseTargetImpl(SceneObject target)
    {
        Show(target, true);
        OnRelease?.Invoke();
    }

    /// <summary>
    /// Switches the children and leaves the target itself active. On release each child becomes
    /// active, even one that was inactive before.
    /// </summary>
    static void Show(SceneObject target, bool isShown)
    {
        foreach (var child in target.Children)
            child.ActiveSelf = isShown;
    }
}

public class GeneralDisappearaneCtx(AppearanceType type) : AppearanceContextBase(type, isIn: false)
{
    protected override string ReleaseTrigger => "delete";

    /// <summary>Plays the effect around the middle of the object.</summary>
    public override IFuture<bool> Play(AppearanceCtxParam param)
    {
        // Overwrites the caller's position and rotation, and must do so before the base Play hands
        // them to the effect.
        param.Position = SceneObjectCalcUtility.GetMeshCenter(param.Target);
        param.Rotation = param.Target!.Transform.Rotation;
        return base.Play(param);
    }

    /// <summary>
    /// The object is only deactivated; destroying it is left to its owner.
    /// </summary>
    protected override void ReleaseTargetImpl(SceneObject target) => target.ActiveSelf = false;
}

/// <summary>Shows the object without an effect.</summary>
public class NoneAppearance : IAppearanceContext
{
    public AppearanceCtxParam Param { get; private set; }
    public Appearance? Appearance => null;
    public AppearanceType Type => AppearanceType.None;
    public bool IsIn => true;

    public IFuture<bool> Play(AppearanceCtxParam param)
    {
        // Position and Rotation move the object itself here, in its parent's space, while in
        // AppearanceContextBase they place the effect.
        Param = param;
        param.Target!.Transform.LocalPosition = param.Position;
        param.Target.Transform.LocalRotation = param.Rotation;
        return FutureHelper.Successed;
    }

    public void Abort() { }
}
