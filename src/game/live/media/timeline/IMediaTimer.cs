namespace Quorix.Pelloma.Media;

/// A clock of the live, in milliseconds.
public interface IMediaTimer
{
    long Tick { get; }

    /// How far what has arrived lies ahead of what is played, where that is more than the clock wants; else 0.
    long DelayTick { get; }

    /// Milliseconds from the clock to eye and ear.
    long Latency { get; }
    bool IsRunning { get; }
    void Start();
    void Stop();

    /// Jumps to the newest playable position.
    void Refresh();
    void SetTick(long tick);
}
