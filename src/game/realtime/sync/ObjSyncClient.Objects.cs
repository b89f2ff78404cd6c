/*
 * Creates, announces, updates, hands over and deletes the shared objects. Create builds an object
 * through Make and registers its behaviours; Announce then sends the creation followed by a full
 * state, which OnCreateObject and OnSyncObject read in the order written. After that, SyncObjects
 * sends the changes of objects whose authority is Master through TrySync. Owner and authority move
 * together in SetOwner, reached from ReleaseAuthority, from a received ChangeAuthority, or from
 * InheritFrom when a peer leaves. m_Objects and m_ListObjects hold the same objects, so Make and
 * DeleteObject change both.
 */
namespace Quorix.Sync;

public partial class ObjSyncClient
{
    const double ReleaseTemporaryDuration = 10;

    readonly Dictionary<Identifier, IIdentity> m_Objects = [];

    /// <summary>The objects in the order in which they were made. Whoever walks the list takes the next before he works on one: objects may vanish on the way.</summary>
    readonly LinkedList<IIdentity> m_ListObjects = [];

    /// <summary>Objects that were handed over a moment ago: the new owner may not know them yet, so this device still tells newcomers of them.</summary>
    readonly HashSet<Identifier> m_ReleaseTemporaries = [];
    readonly DelayedActionManager m_DelayedActions = new(ReleaseTemporaryDuration);
    /// <summary>
    /// An operation left over from an object that had nothing to send, so that SyncObjects needn't
    /// make a new one for each unchanged object. It is given up once sent, because it may still be
    /// waiting in m_SendQueue.
    /// </summary>
    Operation? m_NextSync;

    public IReadOnlyCollection<IIdentity> Objects => m_ListObjects;

    public IIdentity? Get(Identifier identifier) => m_Objects.GetValueOrDefault(identifier);

    /// <summary>Makes an object that this device owns, here and on all others.</summary>
    public IIdentity Create(
        string name,
        Vector3? position = null,
        Quaternion? rotation = null,
        Vector3? scale = null,
        int kind = 0,
        Type[]? extraBehaviours = null
    )
    {
        var source = new SourceDescriptor
        {
            Name = name,
            Type = kind,
            ExtraBehaviours = extraBehaviours,
            IsMine = true,
            Position = position ?? Vector3.Zero,
            Rotation = rotation ?? Quaternion.Identity,
            Scale = scale ?? Vector3.One,
        };
        var made = Make(Identifier.Create(), source);
        // Set directly, since GetAuthority would answer Replica as long as SelfPeer is null.
        made.SetAuthority(Authority.Master);
        // Before this device has a name, nobody is the owner: the others take the sender for him.
        made.SetOwner(SelfPeer?.Identifier ?? Identifier.Empty);
        RegisterObject(made, Authority.Master);
        Announce(made, made.Owner, to: null);
        return made;
    }

    public void Remove(Identifier identifier) => DeleteObject(identifier, fromNetwork: false);

    /// <summary>Makes the object itself. By default a copy of the template of that name.</summary>
    protected virtual IIdentity CreateFromSource(SourceDescriptor source)
    {
        var template = BuiltIn.Load<SceneObject>(source.Name)
            ?? throw new InvalidOperationException($"there is no template {source.Name}");
        var made = template.Copy(source.Position, source.Rotation);
        made.Transform.LocalScale = source.Scale;
        return made.Get<IIdentity>()
            ?? throw new InvalidOperationException($"template {source.Name}: Identity is missing");
    }

    protected virtual void OnDisposeObject(IIdentity identity) { }

    IIdentity Make(Identifier identifier, SourceDescriptor source)
    {
        // Runs first, so that a missing template throws before either collection has changed.
        var made = CreateFromSource(source);
        m_Objects.Add(identifier, made);
        m_ListObjects.AddLast(made);
        made.SetIdentifier(identifier);
        made.SetSource(source);
        return made;
    }

    /// <summary>Tells everybody of an object, or only the peer `to`.</summary>
    void Announce(IIdentity target, Identifier owner, Identifier? to)
    {
        var creation = CreateOperation(OperationType.CreateObject);
        creation.Write(target.UseMigration);
        target.Source.Write(creation);
        creation.Write(target.Identifier);
        creation.Write(owner);
        var state = CreateOperation(OperationType.SyncObject);
        if (to is { } peer)
        {
            creation.SetUnicast(peer);
            state.SetUnicast(peer);
        }
        Send(creation);
        // Goes after the creation, as OnSyncObject ignores an object that it can't find. An object
        // without behaviours gives a zero mask, and its creation goes out alone.
        TrySync(state, target, full: true);
    }

    void OnCreateObject(Operation operation, Reader reader)
    {
        if (SelfPeer is null || !operation.IsMine(SelfPeer.Identifier))
            return;
        var useMigration = reader.ReadBool();
        var source = SourceDescriptor.Read(reader);
        var identifier = reader.ReadIdentifier();
        var owner = reader.ReadIdentifier();
        if (owner == Identifier.Empty)
            owner = operation.From;
        // An object may be announced more than once; the first copy stays. One that doesn't
        // migrate is skipped when its sender isn't among the peers, since InheritFrom deletes such
        // objects only at the moment their owner leaves.
        if (m_Objects.ContainsKey(identifier) || !useMigration && FindPeer(operation.From) is null)
            return;
        source.Rotation = Quaternion.Identity;
        source.Scale = Vector3.One;
        var made = Make(identifier, source);
        made.SetAuthority(GetAuthority(owner));
        made.SetOwner(owner);
        RegisterObject(made, owner);
    }

    /// <summary>
    /// With fromNetwork the others aren't told: they sent the deletion, or decide it themselves, as
    /// in InheritFrom. The identifier leaves m_Objects first, so a second deletion of it from
    /// within OnUnregister or Dispose finds nothing and returns.
    /// </summary>
    void DeleteObject(Identifier identifier, bool fromNetwork)
    {
        if (!m_Objects.Remove(identifier, out var target))
            return;
        m_ListObjects.Remove(target);
        UnregisterObject(target);
        target.Dispose();
        OnDisposeObject(target);
        if (fromNetwork)
            return;
        var deletion = CreateOperation(OperationType.DeleteObject);
        deletion.Write(identifier);
        Send(deletion);
    }

    void OnQueryObjects(Operation query)
    {
        for (var node = m_ListObjects.First; node is not null; node = node.Next)
            if (node.Value.Authority == Authority.Master || m_ReleaseTemporaries.Contains(node.Value.Identifier))
                Announce(node.Value, node.Value.Owner, query.From);
    }

    void OnSyncObject(Reader reader)
    {
        if (!m_Objects.TryGetValue(reader.ReadIdentifier(), out var target))
            return;
        var full = reader.ReadBool();
        var mask = reader.ReadUInt();
        reader.ReadBool();
        // Only the mask says whose data follows, so the behaviours must be walked in the order in
        // which TrySync wrote them. With mask 5 (binary 101) behaviours 0 and 2 read, and 1 keeps
        // its values.
        for (var i = 0; i < target.Behaviours.Length; i++)
            if ((mask & 1u << i) != 0)
                target.Behaviours[i].Apply(reader, full);
    }

    void SyncObjects()
    {
        for (LinkedListNode<IIdentity>? node = m_ListObjects.First, next; node is not null; node = next)
        {
            // A removed node's Next is null, so fetching it after the work could end the walk
            // early.
            next = node.Next;
            if (node.Value.Authority != Authority.Master)
                continue;
            m_NextSync ??= CreateOperation(OperationType.SyncObject);
            // TrySync writes its header even when it then returns false, so a leftover must be
            // emptied.
            m_NextSync.Clear();
            if (TrySync(m_NextSync, node.Value, full: false))
                m_NextSync = null;
        }
    }

    /// <summary>Returns false and sends nothing when the object hasn't changed.</summary>
    bool TrySync(Operation operation, IIdentity target, bool full)
    {
        operation.Write(target.Identifier);
        operation.Write(full);
        // The mask and the flag are known only after the loop, so their first values hold the
        // place and are written over from here; end then moves the position back behind the data.
        // With behaviours 0 and 2 dirty the mask becomes 1 | 4 = 5.
        var start = operation.Current;
        var (mask, reliable) = (0u, full);
        operation.Write(mask);
        operation.Write(reliable);
        for (var i = 0; i < target.Behaviours.Length; i++)
        {
            var behaviour = target.Behaviours[i];
            if (!full && !behaviour.IsDirty)
                continue;
            // The right side of |= runs even if reliable is already true, which a full sync needs.
            // One behaviour with reliable changes makes the whole operation reliable.
            reliable |= behaviour.Sync(operation, full);
            mask |= 1u << i;
        }
        if (mask == 0)
            return false;
        var end = operation.Current;
        operation.Current = start;
        operation.Write(mask);
        operation.Write(reliable);
        operation.Current = end;
        operation.Reliable = reliable;
        Send(operation);
        return true;
    }

    public Authority GetAuthority(Identifier owner) =>
        owner != Identifier.Empty && owner == SelfPeer?.Identifier ? Authority.Master : Authority.Replica;

    public void SetAuthority(IIdentity target, Authority authority)
    {
        if (target.Authority == authority)
            return;
        target.SetAuthority(authority);
        foreach (var behaviour in target.Behaviours)
            behaviour.OnChangeAuthority(authority);
    }

    public void RegisterObject(IIdentity target, Identifier owner) => RegisterObject(target, GetAuthority(owner));

    public void RegisterObject(IIdentity target, Authority authority)
    {
        target.PrepareBehaviours();
        foreach (var behaviour in target.Behaviours)
            behaviour.OnRegister(authority);
    }

    public void UnregisterObject(IIdentity target)
    {
        foreach (var behaviour in target.Behaviours)
            behaviour.OnUnregister(target.Authority);
    }

    /// <summary>Hands an object of this device over to a peer.</summary>
    public void ReleaseAuthority(IIdentity target, Identifier to)
    {
        if (target.Authority != Authority.Master)
            return;
        // In this profile OnOperation drops the device's own operations, so the change is made
        // here at once. In others the owner changes when ChangeAuthority arrives.
        if (m_Profile == ObjSyncProfile.Relay)
        {
            var identifier = target.Identifier;
            SetOwner(target, to);
            m_ReleaseTemporaries.Add(identifier);
            // The closure keeps the identifier and not the object, which may be gone by then.
            m_DelayedActions.Schedule(() => m_ReleaseTemporaries.Remove(identifier));
        }
        var change = CreateOperation(OperationType.ChangeAuthority);
        change.Write(target.Identifier);
        change.Write(to);
        Send(change);
    }

    void OnChangeAuthority(Identifier identifier, Identifier owner)
    {
        if (SelfPeer is not null && m_Objects.TryGetValue(identifier, out var target))
            SetOwner(target, owner);
    }

    void SetOwner(IIdentity target, Identifier owner)
    {
        target.SetOwner(owner);
        SetAuthority(target, GetAuthority(owner));
    }

    /// <summary>Every device decides alike what becomes of the objects of somebody who has left.</summary>
    void InheritFrom(Identifier departed)
    {
        var left = m_ListObjects.Where(target => target.Owner == departed).ToArray();
        foreach (var target in left)
            if (!target.UseMigration)
                DeleteObject(target.Identifier, fromNetwork: true);
        foreach (var target in left)
            if (target.UseMigration && GetNextOwnerFor(target) is { } next)
                SetOwner(target, next.Identifier);
    }

    /// <summary>
    /// Takes the peer whose hash XOR the object's is smallest, so devices with the same peers and
    /// hashes agree without asking. With peer hashes 5 and 6, an object with hash 4 gives 1 and 2
    /// and goes to the first; one with hash 2 gives 7 and 4 and goes to the second. With no peers
    /// the result is null and the owner stays.
    /// </summary>
    Peer? GetNextOwnerFor(IIdentity target) =>
        m_Peers.MinBy(peer => peer.Identifier.GetHashCode() ^ target.Identifier.GetHashCode());
}
