namespace Quorix.Pelloma.Media;

/// A clock of the live, in milliseconds.
public interface IMediaTimer
{
    long Tick { get; }

    /// The amount of received data ahead of playback, if it exceeds the clock's target; else 0.
    long DelayTick { get; }

    /// The latency of the output, in milliseconds.
    long Latency { get; }
    bool IsRunning { get; }
    void Start();
    void Stop();

    /// Jumps to the newest playable position.
    void Refresh();
    void SetTick(long tick);
}
