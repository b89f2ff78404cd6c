/*
 * Lets a caller steer one sound whose voice may not exist yet or may already be gone. SoundManager
 * creates the handle with its start values and keeps IsLoading set while the data loads; Set then
 * attaches the voice. Pitch, pan, loop and volume are stored here first and passed on only while
 * the voice's Context still points back to this handle. Volume changes over time run through one
 * ValueFader, which moves only when Update is called. Stop and a finished FadeOut both end in
 * Dispose, after which the handle can't be revived.
 */
using Brevant.Audio;
using Quorix.Pelloma.Media;

namespace Brevant;

/// <summary>The caller's handle on one sound. It is valid while the sound loads or plays; after that every call on it does nothing.</summary>
public class PlayAudioContext(float volume = 1, bool loop = false, float pitch = 1, float pan = 0)
    : ISoundPlayContext,
        IDisposable
{
    /// <summary>Stands for a sound that couldn't be played: it was never valid.</summary>
    public static readonly PlayAudioContext Empty = new() { m_Disposed = true };

    readonly ValueFader m_Fader = new();
    AudioObject? m_AudioObject;
    bool m_FadeOut;
    bool m_Disposed;
    bool m_Pause;
    float m_Pitch = pitch;
    float m_Pan = pan;
    bool m_Loop = loop;
    float m_SeekAt;
    float m_SeekSetAt;

    /// <summary>True until the sound's data is loaded.</summary>
    public bool IsLoading { get; set; }
    public float Volume { get; private set; } = volume;

    /// <summary>True while the sound still owns its voice.</summary>
    public bool CanControl => !IsLoading && !m_Disposed && m_AudioObject?.Context == this;

    /// <summary>
    /// A loading sound counts as valid although it has no voice yet, so it can already be faded or
    /// stopped.
    /// </summary>
    public bool IsValid() => !m_Disposed && (IsLoading || CanControl);

    /// <summary>
    /// CanControl compares the voice's Context with this handle, so when it is true the voice can't
    /// be null; the other members rely on this too.
    /// </summary>
    public bool IsLoadedAndPlaying => CanControl && m_AudioObject!.IsPlaying;
    public float Length => CanControl ? m_AudioObject!.Length : -1;
    public float PlayTime => CanControl ? m_AudioObject!.PlayTime : 0;
    public float OutPutVol => CanControl ? m_AudioObject!.GetOutPutSample(0) : 0;

    /// <summary>The position that the sound should have reached since the last seek; 0 without one.</summary>
    public float SeekTime => m_SeekAt == 0 ? 0 : m_SeekAt + Clock.Time - m_SeekSetAt;

    public bool Pause
    {
        get => m_Pause;
        set
        {
            // The check for an equal value keeps a repeated pause or resume from reaching the
            // voice twice.
            if (m_Disposed || m_Pause == value)
                return;
            m_Pause = value;
            if (!CanControl)
                return;
            if (value)
                m_AudioObject!.Pause();
            else
                m_AudioObject!.Resume();
        }
    }

    public float Pitch
    {
        get => m_Pitch;
        set
        {
            if (m_Disposed)
                return;
            m_Pitch = value;
            if (CanControl)
                m_AudioObject!.Pitch = value;
        }
    }

    public float Pan
    {
        get => m_Pan;
        set
        {
            if (m_Disposed)
                return;
            m_Pan = value;
            if (CanControl)
                m_AudioObject!.Pan = value;
        }
    }

    public bool Loop
    {
        get => m_Loop;
        set
        {
            if (m_Disposed)
                return;
            m_Loop = value;
            if (CanControl)
                m_AudioObject!.Loop = value;
        }
    }

    /// <summary>
    /// This alone gives no control: the voice's Context must be set to this handle as well.
    /// </summary>
    public void Set(AudioObject audioObject) => m_AudioObject = audioObject;

    public void Seek(float time)
    {
        if (m_Disposed)
            return;
        // Kept even when no voice can seek yet. SeekTime counts on from here: Seek(3) at clock 10
        // gives 3 + 12 - 10 = 5 at clock 12.
        m_SeekAt = time;
        m_SeekSetAt = Clock.Time;
        if (IsLoadedAndPlaying)
            m_AudioObject!.Seek(time);
    }

    public void Stop() => Dispose();

    public void FadeOut(float time)
    {
        if (!IsValid())
            return;
        // Never cleared again, so from here on Fade and SetVolume are ignored and can't keep the
        // sound alive.
        m_FadeOut = true;
        m_Fader.Start(Volume, 0, time, Dispose);
    }

    public void SetEasing(Func<float, float>? easing)
    {
        if (!m_Disposed)
            m_Fader.SetEasing(easing);
    }

    public void Fade(float target, float time) => Fade(Volume, target, time);

    /// <summary>
    /// Volume is read as the target before Fade sets it to 0, so a handle at 0.8 fades from 0 to
    /// 0.8.
    /// </summary>
    public void FadeIn(float time) => Fade(0, Volume, time);

    public void FadeIn(float target, float time) => Fade(0, target, time);

    public void Fade(float start, float target, float time)
    {
        if (m_FadeOut || !IsValid())
            return;
        // Sets the start volume now; otherwise the old one would be heard until the next Update.
        Apply(start);
        m_Fader.Start(start, target, time);
    }

    public void SetVolume(float value)
    {
        if (m_FadeOut || m_Disposed)
            return;
        // A fade still running would overwrite the new value at the next Update.
        m_Fader.Stop();
        Apply(value);
    }

    /// <summary>Call it every frame while the sound plays.</summary>
    public void Update()
    {
        // At the end of a FadeOut, Get itself calls Dispose and then returns 0; Apply only stores
        // that, because the voice is already let go.
        if (m_Fader.IsPlaying)
            Apply(m_Fader.Get());
    }

    public void Dispose()
    {
        if (m_Disposed)
            return;
        // Must be read before m_Disposed is set, since CanControl is false from then on.
        var voice = CanControl ? m_AudioObject : null;
        m_Disposed = true;
        // Tells SoundManager's load callback to drop the data when it arrives.
        IsLoading = false;
        m_AudioObject = null;
        m_Fader.Reset();
        if (voice is null)
            return;
        voice.Context = null;
        voice.Stop();
    }

    void Apply(float volume)
    {
        Volume = volume;
        if (CanControl)
            m_AudioObject!.Volume = volume;
    }
}
