/*
 * Plays one clip at a time on a ring of audio sources and lets the previous clip fade out while
 * the next fades in. Setup must come first, because it creates the sources. Play hands the current
 * source to FadeOut, which moves the index on, and FadeIn then starts on the source at the new
 * index. OnUpdate copies the values of both faders to the volumes, so fades advance only while it
 * is called.
 */
using Brevant.Audio;

namespace Brevant.Share;

/// <summary>Two sources that fade into each other. Its owner calls `OnUpdate` every frame.</summary>
public sealed class SimpleAudioCrossFader : IDisposable
{
    /// <summary>Shorter fades become hard cuts.</summary>
    const float ShortestFade = .01f;

    readonly ValueFader m_inFader = new(),
        m_outFader = new();
    readonly SceneObject m_obj;
    AudioSource[] m_audioSources = [];
    AudioSource? m_mainSource,
        m_fadeSource;
    Action? m_onFadedOut;
    /// <summary>
    /// The source that the next FadeIn takes. With two sources it goes 0, 1, 0, as each FadeOut
    /// moves it on by one.
    /// </summary>
    int m_currentSourceIndex;
    bool m_isDisposed;

    public SimpleAudioCrossFader(Transform parent) => m_obj = new SceneObject("AudioCrossFadePlayer", parent.Object);

    public bool IsPlaying => Array.Exists(m_audioSources, source => source.IsPlaying);

    /// <summary>
    /// Needs at least two sources for a cross-fade: with one, the index would stay at 0 and the new
    /// clip would take the source that is still fading.
    /// </summary>
    public void Setup(int sourceCount, MixerGroup? mixerGroup, bool loop)
    {
        m_audioSources = new AudioSource[sourceCount];
        for (var i = 0; i < sourceCount; i++)
        {
            var source = m_audioSources[i] = m_obj.Add<AudioSource>();
            source.Group = mixerGroup;
            source.Loops = loop;
        }
    }

    public void Play(AudioData data, float fadeTime) => Play(data, fadeTime, fadeTime);

    public void Play(AudioData data, float fadeInTime, float fadeOutTime)
    {
        // Has to come before FadeIn, because it frees the main role and moves the index; otherwise
        // the new clip would replace the one that is playing.
        Stop(fadeOutTime, null);
        FadeIn(data, fadeInTime, 0);
    }

    /// <summary>Calls `onComplete` only if something was playing.</summary>
    public void Stop(float fadeTime, Action? onComplete)
    {
        if (m_mainSource?.Clip is not null)
            FadeOut(fadeTime, onComplete);
    }

    public void Pause()
    {
        foreach (var source in m_audioSources)
            source.Pause();
    }

    public void Resume()
    {
        foreach (var source in m_audioSources)
            source.Resume();
    }

    public void OnUpdate()
    {
        if (m_isDisposed)
            return;
        if (m_outFader.IsPlaying && m_fadeSource is { } fading)
            fading.Volume = m_outFader.Get();
        if (m_inFader.IsPlaying && m_mainSource is { } main)
            main.Volume = m_inFader.Get();
    }

    public void Dispose()
    {
        m_isDisposed = true;
        m_obj.Destroy();
    }

    void FadeOut(float fadeTime, Action? onComplete)
    {
        if (m_isDisposed)
            return;
        // The source that was fading in is about to fade out, and two faders must not write to the
        // same volume.
        m_inFader.Stop();
        // There is room for only one fading source, so an older fade is cut short here. Its
        // callback runs before the new one is stored.
        if (m_fadeSource is not null)
        {
            m_outFader.Stop();
            EndFadeOut();
        }
        m_fadeSource = m_audioSources[m_currentSourceIndex];
        m_onFadedOut = onComplete;
        m_currentSourceIndex = (m_currentSourceIndex + 1) % m_audioSources.Length;
        // Starts from the present volume, so a clip stopped halfway through its fade-in, say at
        // 0.4, falls from 0.4 to 0 without a jump.
        if (fadeTime > ShortestFade && m_fadeSource.IsPlaying)
            m_outFader.Start(m_fadeSource.Volume, 0, fadeTime, EndFadeOut);
        else
            EndFadeOut();
    }

    void EndFadeOut()
    {
        m_fadeSource!.Stop();
        // An empty clip tells Stop that this source has nothing left to fade.
        m_fadeSource.Clip = null;
        m_fadeSource = null;
        m_onFadedOut?.Invoke();
    }

    void FadeIn(AudioData data, float fadeTime, float seekTime)
    {
        if (m_isDisposed)
            return;
        var source = m_mainSource = m_audioSources[m_currentSourceIndex];
        source.Clip = data.Clip;
        source.Time = seekTime;
        source.Play();
        // A hard cut keeps this volume; a longer fade sets it back to 0 below and climbs to the
        // same value.
        source.Volume = data.VolumeScale;
        if (fadeTime <= ShortestFade || !source.IsPlaying)
            return;
        source.Volume = 0;
        m_inFader.Start(0, data.VolumeScale, fadeTime);
    }
}
