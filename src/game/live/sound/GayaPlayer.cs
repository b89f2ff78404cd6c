using Brevant.Audio;

namespace Brevant.Share;

/// <summary>Plays the noise of the crowd, and cross-fades from one loop to the next.</summary>
public sealed class GayaPlayer(Transform parent) : IDisposable
{
    const int SourceCount = 2;

    /// <summary>Its owner updates it every frame.</summary>
    public SimpleAudioCrossFader CrossFader { get; } = new(parent);

    public void Setup(MixerGroup? mixerGroup, bool loop) => CrossFader.Setup(SourceCount, mixerGroup, loop);

    public void Play(AudioData data, float fadeInTime, float fadeOutTime) =>
        CrossFader.Play(data, fadeInTime, fadeOutTime);

    public void Stop(float fadeTime, Action? onComplete = null) => CrossFader.Stop(fadeTime, onComplete);

    public void Pause() => CrossFader.Pause();

    public void Resume() => CrossFader.Resume();

    public void Dispose() => CrossFader.Dispose();
}
