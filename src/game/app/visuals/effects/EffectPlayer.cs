/*
 * Puts effects on scene objects and remembers each one until its future completes, so that one
 * call can stop those that still play.
 */
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

public class EffectPlayer : IEffectPlayer
{
    /// <summary>
    /// `Abort` iterates over a copy, since an effect that completes while it is being stopped
    /// removes itself from this list.
    /// </summary>
    readonly List<IEffect> m_PlayingEffectList = [];

    public IEffect Play(SceneObject obj, IEffectContext? context)
    {
        var effect = obj.Add<EffectBehaviour>();
        effect.Setup(context);
        m_PlayingEffectList.Add(effect);
        effect.Future.ObserveComplete(() => m_PlayingEffectList.Remove(effect));
        return effect;
    }

    /// <summary>Stops everything that plays. True when one of them couldn't be stopped.</summary>
    public IFuture<bool> Abort() =>
        Future
            .Combine(m_PlayingEffectList.ToArray().Select(effect => effect.Stop()))
            .Concat(stopped => stopped.Contains(false));
}
