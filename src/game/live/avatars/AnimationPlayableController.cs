using System.Collections;

namespace Brevant;

/// <summary>Plays any motion on the figure beside it, and fades from one to the next.</summary>
public class AnimationPlayableController : Component
{
    readonly MotionMix m_Mixer = new();
    Animator m_Animator;
    MotionNode? m_CurrentPlayable;
    Motion? m_PreClip,
        m_CurrentClip;
    RunningTask? m_UpdateWeight,
        m_WaitOneShot;

    protected override void OnCreated() => m_Animator = Object.Get<Animator>()!;

    protected override void OnDestroyed()
    {
        if (m_Animator.Exists())
            m_Animator.Override = null;
    }

    /// <summary>Both times are seconds. With the second one above 0 the motion is played once, and leads back to the one before it.</summary>
    public void SetClip(Motion clip, float transitionTime, float oneShotTransitionTime)
    {
        var before = m_CurrentPlayable;
        (m_PreClip, m_CurrentClip) = (m_CurrentClip, clip);
        m_CurrentPlayable = MotionNode.Of(clip);
        m_Mixer.Inputs = before is null ? [m_CurrentPlayable] : [before, m_CurrentPlayable];
        m_Animator.Override = m_Mixer;
        m_UpdateWeight?.Stop();
        m_UpdateWeight = Run(UpdateWeight(before, m_CurrentPlayable, transitionTime));
        m_WaitOneShot?.Stop();
        if (oneShotTransitionTime > 0)
            m_WaitOneShot = Run(WaitOneShot(clip.Length, oneShotTransitionTime));
    }

    static IEnumerator UpdateWeight(MotionNode? from, MotionNode to, float seconds)
    {
        if (from is null)
            yield break;
        for (var passed = 0f; passed < seconds; passed += Clock.Delta)
        {
            to.Weight = passed / seconds;
            from.Weight = 1 - to.Weight;
            yield return null;
        }
        (from.Weight, to.Weight) = (0, 1);
    }

    IEnumerator WaitOneShot(float length, float transitionTime)
    {
        yield return WaitFor.Seconds(length);
        if (m_PreClip is { } before)
            SetClip(before, transitionTime, 0);
    }
}
