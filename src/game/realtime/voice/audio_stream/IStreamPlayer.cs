namespace Quorix.AudioStream;

/// Fills the start of the buffer and tells how much of it. Called on the sound thread.
public delegate int OnAcquireStreamAudioData(float[] buffer, int size);

/// Plays samples as they are asked for.
public interface IStreamPlayer
{
    bool IsPlaying { get; }
    AudioInfo? Info { get; }

    /// Seconds until what is asked for now is heard.
    float Latency { get; }
    void Play();
    void Stop();
    void Setup(AudioInfo info, OnAcquireStreamAudioData onAcquire);

    /// Called in each frame.
    void Update();
}
