namespace Quorix.Pelloma.Media;

/// <summary>A clock of the live, in milliseconds.</summary>
public interface IMediaTimer
{
    long Tick { get; }

    /// <summary>The amount of received data ahead of playback, if it exceeds the clock's target; else 0.</summary>
    long DelayTick { get; }

    /// <summary>The latency of the output, in milliseconds.</summary>
    long Latency { get; }
    bool IsRunning { get; }
    void Start();
    void Stop();

    /// <summary>Jumps to the newest playable position.</summary>
    void Refresh();
    void SetTick(long tick);
}
