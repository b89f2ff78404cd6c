using Brevant.Net;

namespace Quorix.Pelloma;

/// <summary>Base of the sources of a live: a broadcast, its files, or a recording. It passes received messages to `Comm.OnMessage`.</summary>
public abstract class PellomaCommImpl
{
    public PellomaCommBase Comm { get; set; }

    public abstract bool IsInitialized { get; }

    /// <summary>True while the live is on air, false for recordings.</summary>
    public abstract bool IsRealtimeLive { get; }

    /// <summary>True when more sound may be buffered after the connection has stalled.</summary>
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
