using Quorix;

namespace Brevant;

/// <summary>Where an effect goes, and when it is over. One for each effect.</summary>
public interface IEffectContext
{
    /// <summary>Destroys the effect's object when the effect ends.</summary>
    bool IsAutoDestroy { get; }
    void OnBegin();
    bool IsEnd(SceneObject effect);
    IFuture<bool> Stop();
    Transform? Parent { get; set; }
    Vector3 Position { get; set; }
    Quaternion Rotation { get; set; }
    Vector3 Scale { get; set; }
}

public abstract class EffectContext(bool isAutoDestroy) : IEffectContext
{
    public virtual bool IsAutoDestroy { get; } = isAutoDestroy;
    public virtual Transform? Parent { get; set; }
    public virtual Vector3 Position { get; set; }
    public virtual Quaternion Rotation { get; set; } = Quaternion.Identity;
    public virtual Vector3 Scale { get; set; } = Vector3.One;

    public virtual void OnBegin() { }

    public abstract bool IsEnd(SceneObject effect);

    public virtual IFuture<bool> Stop() => FutureHelper.Successed;
}

/// <summary>Plays until it is stopped.</summary>
public class EffectLoopContext(bool isAutoDestroy) : EffectContext(isAutoDestroy)
{
    public override bool IsEnd(SceneObject effect) => false;
}

/// <summary>Plays for so many seconds.</summary>
public class EffectDurationContext(float duration, bool isAutoDestroy) : EffectContext(isAutoDestroy)
{
    public float Duration { get; } = duration;
    public float StartTime { get; private set; }

    public override void OnBegin() => StartTime = Clock.Time;

    public override bool IsEnd(SceneObject effect) => Clock.Time >= StartTime + Duration;
}

/// <summary>Plays as long as its particles live. After `Stop` the last particles still fade out.</summary>
public class EffectAliveContext(bool isCheckDeactiveChildren, bool isAutoDestroy) : EffectContext(isAutoDestroy)
{
    Particles? m_CachedParticle;

    public override bool IsEnd(SceneObject effect)
    {
        m_CachedParticle ??= effect.GetInChildren<Particles>(inactiveToo: true);
        return !m_CachedParticle.Exists() || !m_CachedParticle.IsAlive(isCheckDeactiveChildren);
    }

    public override IFuture<bool> Stop()
    {
        if (m_CachedParticle.Exists())
            m_CachedParticle.Stop();
        return base.Stop();
    }
}

/// <summary>Plays until its animators have played these states to their ends.</summary>
public class EffectAnimationPlayContext(EffectTargetAnimator.TargetInfo[]? infos, bool isAutoDestroy)
    : EffectContext(isAutoDestroy)
{
    public override bool IsEnd(SceneObject effect) => infos is null || Array.TrueForAll(infos, IsOver);

    static bool IsOver(EffectTargetAnimator.TargetInfo info) =>
        info.animator.Current() is var state && state.Is(info.animName) && state.NormalisedTime >= 1;
}
