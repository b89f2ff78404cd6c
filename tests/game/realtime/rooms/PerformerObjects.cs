/*
 * Keeps networked objects as plain values, so that a performer can own and send them without an
 * engine. PerformerObjects builds a PerformerObject for a source out of the parts its caller
 * supplies, and each part holds its state in one SyncValue. IsDirty tells when a part is due, Sync
 * writes it and restarts its wait, and Apply reads incoming state into the same values.
 */
using Quorix.Sync;

namespace Tests.Game.Realtime.Rooms;

/// <summary>Shared objects without an engine: nothing but their values.</summary>
sealed class PerformerObjects(Func<SourceDescriptor, IEnumerable<PerformerPart>> parts) : ObjSyncClient
{
    protected override IIdentity CreateFromSource(SourceDescriptor source) => new PerformerObject([.. parts(source)]);
}

/// <summary>A shared object with its values.</summary>
sealed class PerformerObject : IIdentity
{
    internal PerformerObject(PerformerPart[] parts)
    {
        Behaviours = parts;
        foreach (var part in parts)
            part.Identity = this;
    }

    public Identifier Identifier { get; private set; }
    public Authority Authority { get; private set; }
    public ISyncBehaviour[] Behaviours { get; }

    /// <summary>False: the performer's objects disappear when it leaves.</summary>
    public bool UseMigration => false;
    public SourceDescriptor Source { get; private set; }
    public Identifier Owner { get; private set; }

    /// <summary>
    /// Takes the first match in the order of Behaviours and throws if the object has no part of
    /// this type.
    /// </summary>
    public T Part<T>()
        where T : PerformerPart => Behaviours.OfType<T>().First();

    void IIdentity.SetIdentifier(Identifier identifier) => Identifier = identifier;

    void IIdentity.SetAuthority(Authority authority) => Authority = authority;

    void IIdentity.SetOwner(Identifier owner) => Owner = owner;

    void IIdentity.SetSource(SourceDescriptor source) => Source = source;

    int IIdentity.IndexOf(ISyncBehaviour behaviour) => Array.IndexOf(Behaviours, behaviour);

    void IIdentity.PrepareBehaviours() { }

    void IIdentity.DontDestroyOnDispose() { }

    public void Dispose() { }
}

/// <summary>The counterpart of one synced behaviour of the game: it makes the same values in the same order.</summary>
abstract class PerformerPart : ISyncBehaviour
{
    static readonly TimeSpan Interval = TimeSpan.FromMilliseconds(150),
        RestTime = TimeSpan.FromSeconds(SyncBehaviour.RestTime);
    long lastSync;

    protected SyncValue Values { get; } = new();
    public IIdentity Identity { get; internal set; } = null!;
    /// <summary>
    /// While values still change, a part is due once more than 150 ms have passed since its last
    /// Sync. When they have stopped, what is left to send waits for RestTime instead. With lastSync
    /// at 0, the time since the machine started counts as the first wait.
    /// </summary>
    public bool IsDirty =>
        Values.IsDirty
        && System.Environment.TickCount64 - lastSync > (Values.HasChanged ? Interval : RestTime).TotalMilliseconds;

    public bool Sync(Writer writer, bool full)
    {
        lastSync = System.Environment.TickCount64;
        return Values.Sync(writer, full);
    }

    public virtual void Apply(Reader reader, bool full) => Values.Apply(reader);

    public virtual void OnRegister(Authority authority) { }

    public virtual void OnChangeAuthority(Authority authority) { }

    public virtual void OnUnregister(Authority authority) { }
}

/// <summary>Something that moves: the counterpart of `SimpleSyncTransform`.</summary>
sealed class PerformerPlace : PerformerPart
{
    public readonly SyncVector3 Position,
        Scale;
    public readonly SyncQuaternion Rotation;

    public PerformerPlace()
    {
        // Values are told apart by the order of their creation, so position, rotation and scale
        // must be created in the order the other side uses.
        Position = Values.Create<SyncVector3>(reliable: false);
        Rotation = Values.Create<SyncQuaternion>(reliable: false);
        Scale = Values.Create<SyncVector3>(reliable: false);
        Rotation.Set(System.Numerics.Quaternion.Identity);
        Scale.Set(System.Numerics.Vector3.One);
    }
}
