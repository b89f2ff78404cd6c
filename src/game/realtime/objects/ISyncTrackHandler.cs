using Quorix;
using Quorix.Sync;

namespace Brevant.Realtime;

/// Keeps one side of a shared object the same on all devices.
public interface ISyncTrackHandler
{
    SyncTrackBehaviour? Root { get; }
    void Initialize();
    void BeforeSync();
    void ChangeAuthority(Authority authority);
}

/// A handler for the records of one class.
public interface ISyncTrackHandler<in T> : ISyncTrackHandler
{
    void Receive(T data);
    void InitializeValue(T data);
}

public interface ISyncTackBehaviourLoader
{
    /// Builds the object of that name below its owner.
    IFuture<SyncTrackBehaviour> Load(SyncTrackBehaviour owner, string name, int type);
}
