/*
 * Operations from the peers reach OnOperation, which updates the stored objects where needed and
 * passes on a copy that carries the sender's identifier. OnConnect replays the stored objects to a
 * newcomer, and OnDisconnect hands over or deletes those of a peer that leaves. All of it works on
 * m_Objects, keyed by the object's identifier.
 */
namespace Quorix.Sync;

/// <summary>Keeps every object with its latest values, for those who come later, and finds new owners for those whose owner leaves.</summary>
public sealed class StatefulServer : ObjSyncServer
{
    readonly Dictionary<Identifier, ServerIdentity> m_Objects = [];
    readonly Random m_Random = new();

    protected override ObjSyncProfile GetProfile() => ObjSyncProfile.Stateful;

    protected override void OnOperation(Operation operation, Reader reader, Peer from)
    {
        // Operations of a type without a case here go no further.
        switch (operation.Type)
        {
            case OperationType.CreateObject:
                OnCreateObject(reader, from);
                break;
            case OperationType.DeleteObject:
                // The identifier is read from a clone, so that Copy still finds the whole body in
                // the reader.
                m_Objects.Remove(reader.Clone().ReadIdentifier());
                SendAll(Copy(operation, reader, from), from);
                break;
            case OperationType.SyncObject:
                OnSyncObject(operation, reader, from);
                break;
            case OperationType.Rpc:
                OnRpc(operation, reader, from);
                break;
            case OperationType.RpcResponse or OperationType.Pong:
                // Answers go only to the peer that is their target, and are dropped when it has
                // left.
                GetPeer(operation.Target)?.Send(Copy(operation, reader, from));
                break;
            case OperationType.SendMessage:
                // A broadcast skips its sender; any other message goes to all peers, the sender
                // included.
                SendAll(Copy(operation, reader, from), operation.IsBroadcast ? from : null);
                break;
            case OperationType.ChangeAuthority:
                OnChangeAuthority(operation, reader, from);
                break;
            case OperationType.Ping:
                SendAll(Copy(operation, reader, from), from);
                break;
        }
    }

    protected override void OnConnect(Peer peer)
    {
        // All creations go out before the first state, so no state is sent for an object the
        // newcomer hasn't been told of.
        foreach (var stored in m_Objects.Values)
            peer.Send(Creation(stored, stored.Owner));
        foreach (var stored in m_Objects.Values)
        {
            var state = CreateOperation(OperationType.SyncObject);
            state.Write(stored.Identifier);
            // Only values that have been received are written. An object without any still gets a
            // state, with an empty mask.
            stored.WriteData(state, reliable: true);
            peer.Send(state);
        }
    }

    protected override void OnDisconnect(Peer peer)
    {
        // The array is a snapshot, taken before Migrate and Delete change the owners and
        // m_Objects. An heir is drawn for each object, so the objects of one peer may end up with
        // several.
        foreach (var stored in m_Objects.Values.Where(stored => stored.Owner == peer.Identifier).ToArray())
            if (stored.UseMigration && GetRandomPeer(peer) is { } heir)
                Migrate(stored, heir);
            else
                Delete(stored);
    }

    void OnCreateObject(Reader reader, Peer from)
    {
        // Read stops just before the owner, which the next line takes: the two must stay in this
        // order.
        var made = ServerIdentity.Read(reader, from.Identifier);
        var owner = reader.ReadIdentifier();
        // A second creation with the same identifier replaces the stored object together with its
        // values.
        m_Objects[made.Identifier] = made;
        var creation = Creation(made, from.Identifier, owner == Identifier.Empty ? from.Identifier : owner);
        SendAll(creation, from);
    }

    void OnSyncObject(Operation operation, Reader reader, Peer from)
    {
        // Copied from a clone before anything is read, because the reads below move the reader on
        // to the values.
        var copy = Copy(operation, reader.Clone(), from);
        var identifier = reader.ReadIdentifier();
        reader.ReadBool();
        var mask = reader.ReadUInt();
        // The flag inside the state decides how the copy travels, in place of the one Copy took
        // from the operation.
        copy.Reliable = reader.ReadBool();
        SendAll(copy, from);
        // The reader now stands at the first value mask, where SetData begins. The state of an
        // unknown object is passed on but not kept.
        if (m_Objects.TryGetValue(identifier, out var stored))
            stored.SetData(mask, reader);
    }

    void OnRpc(Operation operation, Reader reader, Peer from)
    {
        var call = Copy(operation, reader.Clone(), from);
        reader.ReadBool();
        reader.ReadShort();
        // Calls for all go to every peer, the caller included. Others go only to the object's
        // owner, and are dropped when the object or its owner is unknown.
        if (reader.ReadRpcType() == RpcType.All)
            SendAll(call);
        else if (m_Objects.TryGetValue(reader.ReadIdentifier(), out var stored))
            GetPeer(stored.Owner)?.Send(call);
    }

    void OnChangeAuthority(Operation operation, Reader reader, Peer from)
    {
        var copy = Copy(operation, reader.Clone(), from);
        var identifier = reader.ReadIdentifier();
        var owner = reader.ReadIdentifier();
        // An owner who isn't connected is refused before anything changes: the stored owner stays
        // and nobody is told.
        if (GetPeer(owner) is null)
            return;
        if (m_Objects.TryGetValue(identifier, out var stored))
            stored.Owner = owner;
        SendAll(copy);
    }

    void Migrate(ServerIdentity stored, Peer heir)
    {
        stored.Owner = heir.Identifier;
        var change = CreateOperation(OperationType.ChangeAuthority);
        // The same two identifiers, in the order in which OnChangeAuthority reads them.
        change.Write(stored.Identifier);
        change.Write(heir.Identifier);
        SendAll(change);
    }

    void Delete(ServerIdentity stored)
    {
        m_Objects.Remove(stored.Identifier);
        var deletion = CreateOperation(OperationType.DeleteObject);
        deletion.Write(stored.Identifier);
        SendAll(deletion);
    }

    Peer? GetRandomPeer(Peer except)
    {
        if (Peers.Count < 2)
            return null;
        // Expects the excepted peer to be still in the list. With A, B and C, and A leaving, a
        // draw of A falls to B, the first of the others.
        var drawn = Peers.ElementAt(m_Random.Next(Peers.Count));
        return drawn != except ? drawn : Peers.First(peer => peer != except);
    }

    Operation Creation(ServerIdentity stored, Identifier sender, Identifier? owner = null)
    {
        var creation = CreateOperation(OperationType.CreateObject);
        creation.SetFrom(sender);
        stored.Write(creation);
        // The owner comes after the stored fields, just where OnCreateObject reads it.
        creation.Write(owner ?? stored.Owner);
        return creation;
    }

    /// <summary>Copies an operation for the same receivers, in the name of who really sent it.</summary>
    Operation Copy(Operation operation, Reader body, Peer from)
    {
        var copy = CreateOperation(operation.Type);
        copy.CopyDestinationFrom(operation);
        copy.Reliable = operation.Reliable;
        copy.SetFrom(from.Identifier);
        // Takes only what is left from the reader's position, so callers must pass a reader they
        // haven't read from, or a clone.
        var bytes = body.ReadToEnd();
        copy.Write(bytes, bytes.Length);
        return copy;
    }
}
