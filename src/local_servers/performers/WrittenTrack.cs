using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>Records what is written for a track.</summary>
sealed class WrittenTrack : TrackRecorder
{
    Action<WrittenTrack, long> play = null!;

    /// <summary>Called at every step of the live, with its tick.</summary>
    public void Setup(Action<WrittenTrack, long> play) => this.play = play;

    public override void Update() => play(this, Tick);

    public void Record(MediaTrackData data, long tick) => base.Record(data, tick);
}

/// <summary>The time of a live that is moved by hand.</summary>
sealed class WrittenTime : IMediaTimer
{
    public long Tick { get; private set; }
    public long DelayTick => 0;
    public long Latency => 0;
    public bool IsRunning => true;

    public void Start() { }

    public void Stop() { }

    public void Refresh() { }

    public void SetTick(long tick) => Tick = tick;
}
