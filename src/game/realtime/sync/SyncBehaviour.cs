using Quorix.Logging;

namespace Quorix.Sync;

/// <summary>A part of a synced object, in the order of its components.</summary>
public interface ISyncBehaviour
{
    IIdentity Identity { get; }
    bool IsDirty { get; }

    /// <summary>True when it has changes that must be sent reliably.</summary>
    bool Sync(Writer writer, bool full);
    void Apply(Reader reader, bool full);
    void OnRegister(Authority authority);
    void OnChangeAuthority(Authority authority);
    void OnUnregister(Authority authority);
}

/// <summary>
/// A component whose values are the same on all devices. Its constructor makes them with `CreateSyncValue`, on every device in the same order.
/// It stands on the object that has the `Identity`.
/// </summary>
public abstract class SyncBehaviour : Component, ISyncBehaviour
{
    protected static readonly LogContext Log = ObjSync.Log;

    /// <summary>Seconds until a value counts as resting. Older datagrams may still be on their way, and must not undo what is then sent for sure.</summary>
    public const float RestTime = 0.5f;

    readonly SyncValue m_SyncValue = new();
    IIdentity? m_Identity;
    float m_LastSyncTime;

    public virtual IIdentity Identity => m_Identity ??= Object.Get<IIdentity>()!;

    /// <summary>Seconds between two updates.</summary>
    public virtual float MaxSyncRate => 0.5f;
    public virtual bool IsDirty =>
        m_SyncValue.IsDirty
        && Clock.Time - m_LastSyncTime > (m_SyncValue.HasChanged ? MaxSyncRate : Math.Max(MaxSyncRate, RestTime));

    protected T CreateSyncValue<T>(bool reliable)
        where T : SyncValueBase, new() => m_SyncValue.Create<T>(reliable);

    protected T CreateSyncList<T, TT>(bool reliable)
        where T : MultipleSyncValueBase, new()
        where TT : SyncValueBase, new() => m_SyncValue.CreateList<T, TT>(reliable);

    public virtual bool Sync(Writer writer, bool full)
    {
        m_LastSyncTime = Clock.Time;
        return m_SyncValue.Sync(writer, full);
    }

    public virtual void Apply(Reader reader, bool full)
    {
        m_SyncValue.Apply(reader);
        OnApplied(full);
    }

    /// <summary>Called when the values have come from the owner.</summary>
    public virtual void OnApplied(bool full) { }

    public virtual void OnChangeAuthority(Authority authority) { }

    public virtual void OnRegister(Authority authority) { }

    public virtual void OnUnregister(Authority authority) { }

    /// <summary>Runs a method of this behaviour that is marked with `Rpc`, on every device or at the owner's.</summary>
    public void CallRpc(RpcType type, string methodName, params object[] arguments) =>
        ObjSync.CallRpc(type, this, methodName, null, arguments);

    /// <summary>Runs such a method at the owner's, and waits for its result.</summary>
    public RpcContext<T> CallAndWaitRpc<T>(string methodName, params object[] arguments)
    {
        var context = new RpcContext<T>();
        ObjSync.CallRpc(RpcType.Master, this, methodName, context, arguments);
        return context;
    }

    /// <summary>Hands the object over to that peer.</summary>
    public void ReleaseAuthority(Identifier peer) => ObjSync.Impl?.ReleaseAuthority(Identity, peer);
}
