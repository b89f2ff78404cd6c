/*
 * Plays sounds and music from timeline clips. Each clip holds the settings and makes a behaviour
 * from them, which starts the sound in `Play` and ends it in `Stop`. The behaviours remember
 * whether they started anything, so a `Stop` without a successful `Play` does nothing.
 */
using Brevant.Audio;
using Quorix.Pelloma.Media;

/// <summary>A clip that names the bundle it needs.</summary>
public interface IPreLoadPath_TimeLine
{
    string GetPath();
}

namespace Brevant
{
    public class AudioDataTrack : TimelineTrack;

    /// <summary>A sound, or somebody's voice, as long as it lasts.</summary>
    public class AudioDataClip : TimelineClipAsset
    {
        AudioData? m_audioData;
        bool m_loop;

        /// <summary>
        /// The clip is as long as its sound, and 0 long without one.
        /// </summary>
        public override float Duration => m_audioData?.Clip?.Length ?? 0;

        public override TimelineBehaviour CreateBehaviour(TimelineDirector director) =>
            new AudioDataBehaviour(m_audioData, m_loop);
    }

    public class AudioDataBehaviour(AudioData? m_audioData, bool m_loop) : TimelineBehaviour
    {
        ISoundPlayContext? m_ctxSoundPlay;

        public override void Play()
        {
            if (m_audioData is not null && SoundManager.IsValid())
                m_ctxSoundPlay = SoundManager.I.PlayRaw(m_audioData, loop: m_loop);
        }

        public override void Stop()
        {
            m_ctxSoundPlay?.Stop();
            // Forgotten, so that a second `Stop` or a later `SetPaused` doesn't reach a sound that
            // is over.
            m_ctxSoundPlay = null;
        }

        public override void SetPaused(bool isPaused) => m_ctxSoundPlay?.Pause = isPaused;
    }

    public class BgmTrack : TimelineTrack;

    /// <summary>Plays its music from the clip's beginning, and the music from before when the clip ends.</summary>
    public class BgmClip : TimelineClipAsset, IPreLoadPath_TimeLine
    {
        SoundId.BGM m_BgmId;
        bool m_IsBackBgm = true;
        float m_PlayFadeTime = 1.8f,
            m_BackFadeTime = 1.8f;

        public string GetPath() => SoundResourceHolder.GetBgmPath(m_BgmId);

        public override TimelineBehaviour CreateBehaviour(TimelineDirector director) =>
            new BgmBehaviour(m_BgmId, m_IsBackBgm, m_PlayFadeTime, m_BackFadeTime);
    }

    public class BgmBehaviour(SoundId.BGM m_BgmId, bool m_IsBackBgm, float m_PlayFadeTime, float m_BackFadeTime)
        : TimelineBehaviour
    {
        bool m_isPlay;

        public override void Play()
        {
            // For an id of 0 or less `m_isPlay` stays false, and `Stop` won't go back from music
            // that this clip never started.
            if (m_BgmId <= 0 || !SoundManager.IsValid())
                return;
            SoundManager.I.PlayBgm(m_BgmId, fadeTime: m_PlayFadeTime);
            m_isPlay = true;
        }

        public override void Stop()
        {
            // The manager is asked for again, as it may have gone since `Play`.
            if (m_isPlay && m_IsBackBgm && SoundManager.IsValid())
                SoundManager.I.BackBgm(1, m_BackFadeTime);
            // Cleared whether or not the music went back, so that a second `Stop` can't go back
            // twice.
            m_isPlay = false;
        }
    }
}
