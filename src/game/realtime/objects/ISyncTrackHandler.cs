using Quorix;
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>Keeps one side of a shared object the same on all devices.</summary>
public interface ISyncTrackHandler
{
    SyncTrackBehaviour? Root { get; }
    void Initialize();
    void BeforeSync();
    void ChangeAuthority(Authority authority);
}

/// <summary>A handler for the records of one class.</summary>
public interface ISyncTrackHandler<in T> : ISyncTrackHandler
{
    void Receive(T data);
    void InitializeValue(T data);
}

public interface ISyncTackBehaviourLoader
{
    /// <summary>Builds the object of that name below its owner.</summary>
    IFuture<SyncTrackBehaviour> Load(SyncTrackBehaviour owner, string name, int type);
}
