/*
 * Plays sounds and background music through SoundManager rather than a mixing graph. A sound clip
 * enters what it plays in its track's Playing list, through which the track pauses and resumes it,
 * and removes it when it stops. A music clip needs nothing from its track: it starts its music and
 * later asks for the former one.
 */
using Brevant.Audio;
using Quorix.Pelloma.Media;
using Quorix.Sequences;

namespace Brevant;

/// <summary>Sounds of a cut-scene, which stand still with it.</summary>
public class AudioDataTrackBehaviour : TrackBehaviour
{
    /// <summary>What its clips play now.</summary>
    internal List<ISoundPlayContext> Playing { get; } = [];

    public override void OnPause() => Playing.ForEach(sound => sound.Pause = true);

    public override void OnResume() => Playing.ForEach(sound => sound.Pause = false);
}

/// <summary>A sound, or somebody's voice, as long as it lasts.</summary>
public class AudioDataClipBehaviour : ClipBehaviour
{
    public AudioData? m_audioData;
    public bool m_loop;
    AudioDataTrackBehaviour? m_Track;
    /// <summary>
    /// Set only while the sound plays; null makes OnSetTime and OnEnd do nothing.
    /// </summary>
    ISoundPlayContext? m_ctxSoundPlay;

    public override void OnCreate(BindingResolver resolver, SequenceBehaviour? sequence, TrackBehaviour? track) =>
        m_Track = track as AudioDataTrackBehaviour;

    public override void OnBegin()
    {
        if (m_audioData is null || !SoundManager.IsValid())
            return;
        m_ctxSoundPlay = SoundManager.I.PlayRaw(m_audioData, loop: m_loop);
        m_Track?.Playing.Add(m_ctxSoundPlay);
    }

    public override void OnSetTime(float time)
    {
        if (m_ctxSoundPlay is null || m_audioData!.Clip is not { } clip)
            return;
        // A sound that doesn't loop ends here once its length is over and stays silent until the
        // next OnBegin. A looping one wraps: time 7 in a sound of 3 seconds seeks to 1.
        if (time >= clip.Length && !m_loop)
            OnEnd();
        else
            m_ctxSoundPlay.Seek(time % clip.Length);
    }

    public override void OnEnd()
    {
        // OnSetTime may already have ended the sound, so a second call has to be harmless.
        if (m_ctxSoundPlay is not { } sound)
            return;
        sound.Stop();
        m_Track?.Playing.Remove(sound);
        m_ctxSoundPlay = null;
    }
}

public class BgmTrackBehaviour : TrackBehaviour;

/// <summary>Plays its music from the clip's beginning, and the music from before when the clip ends.</summary>
public class BgmClipBehaviour : ClipBehaviour
{
    public SoundId.BGM m_BgmId;
    public bool m_IsBackBgm = true;
    public float m_PlayFadeTime = 1.8f,
        m_BackFadeTime = 1.8f;
    /// <summary>
    /// Remembers that this clip started music, so that OnEnd doesn't bring back the former music
    /// for a clip that never played.
    /// </summary>
    bool m_IsPlaying;

    public override void OnBegin()
    {
        if (m_BgmId <= 0 || !SoundManager.IsValid())
            return;
        SoundManager.I.PlayBgm(m_BgmId, fadeTime: m_PlayFadeTime);
        m_IsPlaying = true;
    }

    public override void OnEnd()
    {
        if (m_IsPlaying && m_IsBackBgm && SoundManager.IsValid())
            SoundManager.I.BackBgm(1, m_BackFadeTime);
        m_IsPlaying = false;
    }
}
