/*
 * Succeeds at once and discards every message, so that `RecorderConnection` takes its normal path
 * and still reports to `OnSent` what would have gone out.
 */
using Brevant;
using Brevant.Net;

namespace Quorix.Pelloma;

/// <summary>A connection without receivers, for a live that is only recorded to a file.</summary>
public sealed class NoConnection : Component, IConnection
{
    public event Action<Exception?>? OnDisconnection
    {
        // Handlers needn't be kept, since the event is never raised.
        add { }
        remove { }
    }
    public event Action<PellomaCommBase?, object?>? OnReadCdnData
    {
        add { }
        remove { }
    }
    public bool IsActive => true;
    public string UniqueId => throw new NotSupportedException("who isn't connected has no id");

    public void Register(PellomaCommBase comm) { }

    public IFuture<bool> Initialize(object? param) => FutureHelper.Successed;

    /// <summary>
    /// The null result is enough, because `RecorderConnection.Start` ignores it.
    /// </summary>
    public IFuture<object?> Begin() => FutureHelper.Success<object?>(null);

    public IFuture<bool> Destroy(bool succeeded)
    {
        // `RecorderConnection.Stop` calls this twice; the second call finds the component gone and
        // only reports success.
        if (this.Exists())
            RemoveSelf();
        return FutureHelper.Successed;
    }

    public void Send(object data, bool reliable) { }

    public void BroadcastMessage(object data, bool reliable) { }

    public void CustomBroadcastMessage(object data, bool reliable) { }

    public void SendVoteSelection(VoteSelection selection) { }

    public void UpdateCdnResource(CdnResource resource) { }
}
