namespace Quorix.AudioStream;

/// <summary>Fills the start of the buffer and tells how much of it. Called on the sound thread.</summary>
public delegate int OnAcquireStreamAudioData(float[] buffer, int size);

/// <summary>Plays samples as they are asked for.</summary>
public interface IStreamPlayer
{
    bool IsPlaying { get; }
    AudioInfo? Info { get; }

    /// <summary>Seconds until what is asked for now is heard.</summary>
    float Latency { get; }
    void Play();
    void Stop();
    void Setup(AudioInfo info, OnAcquireStreamAudioData onAcquire);

    /// <summary>Called in each frame.</summary>
    void Update();
}
