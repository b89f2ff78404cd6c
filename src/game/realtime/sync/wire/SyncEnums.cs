namespace Quorix.Sync;

public enum OperationType : byte
{
    Hello = 0,
    AddPeer = 1,
    RemovePeer = 2,
    CreateObject = 3,
    DeleteObject = 4,
    QueryObjects = 5,
    SyncObject = 6,
    Rpc = 7,
    RpcResponse = 8,
    SendMessage = 9,
    ChangeAuthority = 10,
    Ping = 11,
    Pong = 12,
}

[Flags]
public enum OperationFlag : byte
{
    None = 0,
    Reliable = 1,
    Broadcast = 2,
    Multicast = 4,
    Unicast = 8,
    HasFrom = 16,
}

/// <summary>Whether the server only relays operations or also keeps the objects' state.</summary>
public enum ObjSyncProfile : byte
{
    Relay = 1,
    Stateful = 2,
}

/// <summary>The target of a remote call: all copies of its object, or only the owner's.</summary>
public enum RpcType : byte
{
    All = 0,
    Master = 1,
}

/// <summary>The role of a device's copy of an object: a master sends its state, a replica receives it.</summary>
public enum Authority
{
    Master = 0,
    Replica = 1,
    HalfMaster = 2,
}
