/*
 * Plays sounds on one audio source through the sequence's mixing graph. The track adds its mix in
 * OnCreate, a clip makes its node in OnBegin, and OnChangeClip connects the nodes of up to two
 * clips, whose weights OnChangeWeight then shifts.
 */
namespace Quorix.Sequences.Example;

/// <summary>What one sound source plays. A later clip takes over from the earlier one where they overlap.</summary>
public class PlayableAudioTrackBehaviour : TrackBehaviour
{
    public Binding audioSourceBinding;
    AudioMix? m_Mix;

    /// <summary>
    /// Without a graph the mix stays null, and all later calls on the track do nothing.
    /// </summary>
    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence) =>
        m_Mix = PlayableSequenceBehaviour.Of(sequence)?.AddOutput(resolver.Resolve<AudioSource>(audioSourceBinding));

    public override void OnSetSpeed(float speed)
    {
        m_Mix?.Speed = speed;
    }

    public override void OnChangeClip(
        ClipBehaviour? fromClipBehaviour,
        float fromWeight,
        ClipBehaviour? toClipBehaviour,
        float toWeight
    ) =>
        m_Mix?.Connect(
            ((fromClipBehaviour as PlayableAudioClipBehaviour)?.Playable, fromWeight),
            ((toClipBehaviour as PlayableAudioClipBehaviour)?.Playable, toWeight)
        );

    public override void OnChangeWeight(float fromWeight, float toWeight) => m_Mix?.Weigh(fromWeight, toWeight);
}

public class PlayableAudioClipBehaviour : ClipBehaviour
{
    public AudioClip? audioClip;
    public bool looping;

    /// <summary>Seconds of the sound that are over when the clip begins.</summary>
    public float offsetTime;

    public AudioNode? Playable { get; private set; }

    public override void OnBegin()
    {
        // The node is made anew at each begin and has to exist before OnSetTime(0), which moves it
        // to offsetTime.
        Playable = audioClip is null ? null : AudioNode.Of(audioClip, looping);
        OnSetTime(0);
    }

    public override void OnSetTime(float time)
    {
        Playable?.Time = offsetTime + time;
    }

    /// <summary>
    /// The mix holds the node as an input until the next OnChangeClip.
    /// </summary>
    public override void OnEnd() => Playable = null;
}
