/*
 * Plays motions on one animator through the sequence's mixing graph and, on a facial track, tells
 * the actor's blinking which expression is shown. The track adds its mix in OnCreate; each clip
 * makes a node in OnBegin, which OnChangeClip connects and OnChangeWeight blends.
 */
using Quorix.Pelloma.Media;

namespace Quorix.Sequences.Example;

/// <summary>A character whose eyes blink.</summary>
public interface IBlinkable
{
    BlinkController? Blink { get; }
}

/// <summary>One figure's motions. A later clip takes over from the earlier one where they overlap.</summary>
public class PlayableAnimationTrackBehaviour : TrackBehaviour
{
    public Binding animatorBinding;

    /// <summary>Blinking adapts to the expression that the clips show.</summary>
    public bool isFacial;
    MixingGraph? m_Graph;
    MotionMix? m_Mix;
    IBlinkable? m_Actor;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence)
    {
        var animator = resolver.Resolve<Animator>(animatorBinding);
        // Looked for from the animator's object upwards; if none is found, only the blinking is
        // left out.
        m_Actor = animator?.Object.GetInParents<Brevant.Sequence.SequenceActor>(inactiveToo: true);
        m_Graph = PlayableSequenceBehaviour.Of(sequence);
        m_Mix = m_Graph?.AddOutput(animator);
    }

    public override void OnSetSpeed(float speed)
    {
        m_Mix?.Speed = speed;
    }

    public override void OnChangeClip(
        ClipBehaviour? fromClipBehaviour,
        float fromWeight,
        ClipBehaviour? toClipBehaviour,
        float toWeight
    )
    {
        var (from, to) = (
            fromClipBehaviour as PlayableAnimationClipBehaviour,
            toClipBehaviour as PlayableAnimationClipBehaviour
        );
        m_Mix?.Connect((from?.Playable, fromWeight), (to?.Playable, toWeight));
        // The coming clip decides as soon as it is connected, however small its weight. If the
        // deciding clip has no motion, the blinking stays as it was.
        if (isFacial && (to ?? from)?.Clip is { } feeling)
            m_Actor?.Blink?.ChangeAnim(feeling.AssetName);
        // Shows the new inputs at once instead of at the next advance. This applies to all figures
        // of the graph, not only this one.
        m_Graph?.Evaluate();
    }

    public override void OnChangeWeight(float fromWeight, float toWeight) => m_Mix?.Weigh(fromWeight, toWeight);
}

public class PlayableAnimationClipBehaviour : ClipBehaviour
{
    public Motion? animationClip;

    /// <summary>Seconds of the motion that are over when the clip begins.</summary>
    public float offsetTime;

    public MotionNode? Playable { get; private set; }
    public Motion? Clip => animationClip;

    public override void OnBegin()
    {
        // A new node for each begin; without a motion it is null, and the track connects an empty
        // input or none.
        Playable = animationClip is null ? null : MotionNode.Of(animationClip);
        OnSetTime(0);
    }

    public override void OnSetTime(float time)
    {
        Playable?.Time = offsetTime + time;
    }

    public override void OnEnd() => Playable = null;
}
