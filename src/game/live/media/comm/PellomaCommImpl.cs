using Brevant.Net;

namespace Quorix.Pelloma;

/// Base of the sources of a live: a broadcast, its files, or a recording. It passes received messages to `Comm.OnMessage`.
public abstract class PellomaCommImpl
{
    public PellomaCommBase Comm { get; set; }

    public abstract bool IsInitialized { get; }

    /// True while the live is on air, false for recordings.
    public abstract bool IsRealtimeLive { get; }

    /// Sound may wait longer when the connection stalls.
    public abstract bool CanAudioBuffering { get; }
    public abstract IFuture<bool> Start();
    public abstract IFuture<bool> Stop();
    public abstract IFuture<bool> Initialize(PellomaCommBase comm, object? param);
    public abstract void SendVoteSelection(VoteSelection selection);
    public abstract void UpdateCdnResource(CdnResource resource);

    public virtual void OnRelease() { }

    protected void Disconnection(Exception? error) => Comm.Disconnection(error);

    protected void EndView() => Comm.EndView();

    protected void CheckLiveStatus() => Comm.CheckLiveStatus();
}
