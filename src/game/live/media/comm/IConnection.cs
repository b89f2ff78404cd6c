using Brevant.Net;

namespace Quorix.Pelloma;

/// <summary>A component through which a live's data travels both ways.</summary>
public interface IConnection
{
    bool IsActive { get; }
    event Action<Exception?>? OnDisconnection;

    /// <summary>The state of the live, as its files tell it.</summary>
    event Action<PellomaCommBase?, object?>? OnReadCdnData;
    string UniqueId { get; }
    void Register(PellomaCommBase comm);
    IFuture<bool> Initialize(object? param);
    IFuture<bool> Destroy(bool succeeded);
    IFuture<object?> Begin();
    void Send(object data, bool reliable);
    void BroadcastMessage(object data, bool reliable);
    void CustomBroadcastMessage(object data, bool reliable);
    void SendVoteSelection(VoteSelection selection);
    void UpdateCdnResource(CdnResource resource);
}
