/*
 * Plays a spoken line as one clip: voice and body motion run through the sequence's mixing graph,
 * while mouth shapes go straight to a lip-sync controller. The track adds its two mixes to the
 * graph in OnCreate. A clip makes its nodes in OnBegin, and OnChangeClip then connects them, so a
 * clip has to begin before it is connected. OnEnd lets go of the nodes and closes the mouth.
 */
using Quorix.Sequences;
using Quorix.Sequences.Example;

namespace Brevant.Sequence;

/// <summary>A spoken line: voice, body motion and mouth shapes, each with an offset in seconds.</summary>
public class AnimAndAudioClipData : DataAsset
{
    public AudioClip? audioClip;
    public float audioOffsetTime;
    public Motion? animationClip;
    public float animationOffsetTime;
    public LipSyncSequence? lipSyncClip;
    public float lipSyncOffsetTime;
}

public class PlayableAnimAndAudioTrackBehaviour : TrackBehaviour
{
    public Binding audioSourceBinding,
        animatorBinding,
        lipSyncControllerBinding;
    AudioMix? m_AudioMix;
    MotionMix? m_AnimMix;

    public SequenceLipSyncController? LipSyncController { get; private set; }

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence)
    {
        // Null for a sequence without a graph: both mixes then stay null and only the mouth moves.
        var graph = PlayableSequenceBehaviour.Of(sequence);
        // An unresolved source or animator still yields a mix, but one that the graph doesn't
        // play, so the other parts of the line go on.
        m_AudioMix = graph?.AddOutput(resolver.Resolve<AudioSource>(audioSourceBinding));
        m_AnimMix = graph?.AddOutput(resolver.Resolve<Animator>(animatorBinding));
        LipSyncController = resolver.Resolve<SequenceLipSyncController>(lipSyncControllerBinding);
    }

    public override void OnSetSpeed(float speed)
    {
        m_AudioMix?.Speed = speed;
        m_AnimMix?.Speed = speed;
    }

    public override void OnChangeClip(
        ClipBehaviour? fromClipBehaviour,
        float fromWeight,
        ClipBehaviour? toClipBehaviour,
        float toWeight
    )
    {
        // A clip of another kind becomes null and counts as having no node.
        var (from, to) = (
            fromClipBehaviour as PlayableAnimAndAudioClipBehaviour,
            toClipBehaviour as PlayableAnimAndAudioClipBehaviour
        );
        // A missing first node is replaced by an empty input, so the second clip stays second and
        // gets toWeight.
        m_AudioMix?.Connect((from?.AudioPlayable, fromWeight), (to?.AudioPlayable, toWeight));
        m_AnimMix?.Connect((from?.AnimationPlayable, fromWeight), (to?.AnimationPlayable, toWeight));
    }

    public override void OnChangeWeight(float fromWeight, float toWeight)
    {
        m_AudioMix?.Weigh(fromWeight, toWeight);
        m_AnimMix?.Weigh(fromWeight, toWeight);
    }
}

public class PlayableAnimAndAudioClipBehaviour : ClipBehaviour
{
    static readonly SimpleLipSyncData Closed = new();

    public AnimAndAudioClipData? clipData;
    public float offsetTime;

    /// <summary>Notes of an author: what plays stands in `clipData`.</summary>
    public Motion? animClip;
    public AudioClip? audioClip;
    public LipSyncSequence? lipSyncClip;
    SequenceLipSyncController? m_Controller;

    public AudioNode? AudioPlayable { get; set; }
    public MotionNode? AnimationPlayable { get; set; }

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
        m_Controller = (track as PlayableAnimAndAudioTrackBehaviour)?.LipSyncController;

    public override void OnBegin()
    {
        // Every begin makes new nodes, and a part that the data lacks gets none. The call of
        // OnSetTime(0) then moves the new nodes to their offsets.
        AudioPlayable = clipData?.audioClip is { } sound ? AudioNode.Of(sound) : null;
        AnimationPlayable = clipData?.animationClip is { } motion ? MotionNode.Of(motion) : null;
        OnSetTime(0);
    }

    public override void OnSetTime(float time)
    {
        // A node exists only if clipData was there at begin, hence the `!`. With an audio offset
        // of 0.5, an offsetTime of 1 and time 0, the voice starts at 1.5 seconds.
        AudioPlayable?.Time = clipData!.audioOffsetTime + offsetTime + time;
        AnimationPlayable?.Time = clipData!.animationOffsetTime + offsetTime + time;
    }

    public override void OnProgress(float fromTime, float toTime)
    {
        // Data without mouth shapes sends nothing, so such a line leaves the mouth to others.
        // Where the shapes have run out, the mouth is closed.
        if (clipData?.lipSyncClip is { } lips)
            Send(lips.GetData(offsetTime + clipData.lipSyncOffsetTime + toTime) ?? Closed);
    }

    public override void OnEnd()
    {
        // Only the clip's references go; the mix keeps the nodes as inputs until OnChangeClip
        // connects others.
        AudioPlayable = null;
        AnimationPlayable = null;
        if (clipData?.lipSyncClip is not null)
            Send(Closed);
    }

    void Send(SimpleLipSyncData data)
    {
        if (m_Controller.Exists())
            m_Controller.SetLipSyncData(data);
    }
}
