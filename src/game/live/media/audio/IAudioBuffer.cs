using Quorix.AudioStream;

namespace Quorix.Pelloma;

/// <summary>Collects a live's sound on the main thread, and gives it to the sound thread frame by frame. All times are milliseconds.</summary>
public interface IAudioBuffer
{
    long LastReceiveTick { get; }

    /// <summary>Null when the buffer has a fixed latency.</summary>
    BufferTimeCalculator? BufferTimeCalculator { get; }

    /// <summary>Drops what comes before that time.</summary>
    void Seek(long tick);

    /// <summary>`bufferSize` is the number of samples in a frame over all channels. With `isTimer` the live's time follows this sound.</summary>
    void SetDecoder(
        IDecoder decoder,
        int bufferSize,
        int frameSize,
        float initialBufferTime,
        float maxBufferTime,
        bool isTimer
    );

    /// <summary>When the next frame was recorded; false when there is none.</summary>
    bool TryGetTopTick(out long tick);

    /// <summary>The next frame, in an array that the next call may fill again. With `forceIncrementRevision` each missing packet may be a silence of its own.</summary>
    bool TryRead(bool forceIncrementRevision, out int size, out float[] buffer, out long tick);

    /// <summary>Called in each frame of the game.</summary>
    void Update();
    void Clear();
}
