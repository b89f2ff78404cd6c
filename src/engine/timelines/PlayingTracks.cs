/*
 * Lets a timeline drive an animator with motions and an audio source with sounds. Each clip asset
 * makes a fresh behaviour for a play, and the track's mixer writes the bound component into those
 * behaviours from its `OnStart`, before the director calls any `Play`. A track bound to nothing,
 * or to an object of another type, leaves that field null, and its clips then change no component.
 */
namespace Engine;

/// <summary>Plays motions on an animator, which needs no controller.</summary>
public sealed class AnimationTrack : TimelineTrack
{
    public override TimelineBehaviour CreateMixer(object? bound, IReadOnlyList<TimelineBehaviour> clips) =>
        new TimelineMixer<Animator, AnimationBehaviour>(bound, clips, (target, to) => to.Figure = target);
}

public sealed class MotionClip : TimelineClipAsset
{
    public Motion Motion = null!;

    /// <summary>
    /// `TimelineClip.End` falls back on this when the clip's own `Length` isn't above 0, so
    /// `Motion` must be set by then.
    /// </summary>
    public override float Duration => Motion.Length;

    public override TimelineBehaviour CreateBehaviour(TimelineDirector director) => new AnimationBehaviour(Motion);
}

sealed class AnimationBehaviour(Motion motion) : TimelineBehaviour
{
    readonly MotionNode node = MotionNode.Of(motion);
    public Animator? Figure;

    public override void Play()
    {
        if (!Figure.Exists())
            return;
        Figure.Override = node;
        Figure.Advance(0);
    }

    /// <summary>The figure stays as it is until something else moves it.</summary>
    public override void Stop()
    {
        // Clips may overlap. If one lasts from 0 to 2 and the next from 1 to 3, the second has put
        // its node here at 1, and the check keeps the first from clearing it at 2.
        if (Figure.Exists() && Figure.Override == node)
            Figure.Override = null;
    }

    public override void SetPaused(bool isPaused) => node.IsPlaying = !isPaused;
}

/// <summary>Plays sounds on a source.</summary>
public sealed class SoundTrack : TimelineTrack
{
    public override TimelineBehaviour CreateMixer(object? bound, IReadOnlyList<TimelineBehaviour> clips) =>
        new TimelineMixer<AudioSource, AudioBehaviour>(bound, clips, (target, to) => to.Source = target);
}

public sealed class SoundClip : TimelineClipAsset
{
    public AudioClip Sound = null!;
    public bool Loops;

    public override float Duration => Sound.Length;

    public override TimelineBehaviour CreateBehaviour(TimelineDirector director) => new AudioBehaviour(Sound, Loops);
}

sealed class AudioBehaviour(AudioClip sound, bool loops) : TimelineBehaviour
{
    public AudioSource? Source;

    public override void Play()
    {
        if (!Source.Exists())
            return;
        (Source.Clip, Source.Loops) = (sound, loops);
        Source.Play();
    }

    public override void Stop()
    {
        // A clip that began later may have put another sound on the source, which this one's end
        // must not cut off.
        if (Source.Exists() && Source.Clip == sound)
            Source.Stop();
    }

    public override void SetPaused(bool isPaused)
    {
        if (!Source.Exists())
            return;
        if (isPaused)
            Source.Pause();
        else
            Source.Resume();
    }
}
