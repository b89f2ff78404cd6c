/*
 * Gives the game one static entrance to the room's shared objects, calls, messages and peers, and
 * forwards each operation to the current client. `Initialize` sets the client and its transport
 * and makes sure that a dispatcher exists, which then calls `Dispatch` once a frame to receive,
 * update and send. `Dispose` clears both, after which the operations do nothing and the queries
 * give null. The static state belongs to one `T`: `ObjSync` shares that of `ObjSync<Identity>`,
 * the only one that the dispatcher drives.
 */
using Quorix.Logging;

namespace Quorix.Sync;

/// <summary>The shared objects of the room that this program is in. Without a room, its operations do nothing.</summary>
public class ObjSync<T>
    where T : class, IIdentity
{
    public static readonly LogContext Log = LibraryLogs.Context.CreateContext("sync", LogForwardMode.Mixed);

    public static ObjSyncClient? Impl { get; private set; }
    public static Transport? Transport { get; private set; }

    public static Peer? SelfPeer => Impl?.SelfPeer;
    public static IReadOnlyCollection<Peer>? Peers => Impl?.Peers;

    /// <summary>
    /// The handler goes straight to the current client. One added before `Initialize` is lost, and
    /// one added to an earlier client doesn't pass to the next, so subscribe anew for each room.
    /// The same holds for the two events below.
    /// </summary>
    public static event Action<byte[], bool, Peer?> OnMessage
    {
        add { Impl?.OnMessage += value; }
        remove { Impl?.OnMessage -= value; }
    }
    public static event Action<Exception> OnDisconnect
    {
        add { Impl?.OnDisconnect += value; }
        remove { Impl?.OnDisconnect -= value; }
    }
    public static event Action<Peer?> OnRemovePeer
    {
        add { Impl?._OnRemovePeer += value; }
        remove { Impl?._OnRemovePeer -= value; }
    }

    /// <summary>Succeeds once the far side has told this program who it is.</summary>
    public static IFuture<bool> Initialize(ObjSyncClient client, Transport transport)
    {
        Impl = client;
        Transport = transport;
        var connected = new Future<bool>();
        // Subscribed before the server is set, so that the connection can't be missed.
        client.OnConnect += () => connected.Success(true);
        client.SetServer(transport.ConnectToServer());
        CreateDispatcher();
        return connected;
    }

    /// <summary>Removes the objects here; the others keep theirs.</summary>
    public static void Dispose()
    {
        Transport?.Dispose();
        Impl?.Dispose();
        // Cleared so that later calls take the path without a room.
        Impl = null;
        Transport = null;
    }

    /// <summary>
    /// Null without a room, for an unknown identifier, and for an object that isn't a `T`.
    /// </summary>
    public static T? Get(Identifier identifier) => Impl?.Get(identifier) as T;

    public static T? Create(
        string name,
        Vector3? position = null,
        Quaternion? rotation = null,
        Vector3? scale = null,
        int kind = 0,
        Type[]? extraBehaviours = null
    ) => Impl?.Create(name, position, rotation, scale, kind, extraBehaviours) as T;

    public static void Remove(T target) => Impl?.Remove(target.Identifier);

    public static void Remove(SyncBehaviour target) => Impl?.Remove(target.Identity.Identifier);

    /// <summary>
    /// The behaviour is named by its object's identifier and its place in `Behaviours`, which must
    /// be the same on all devices. `Identity.IndexOf` gives -1 for one that wasn't there when
    /// `PrepareBehaviours` ran.
    /// </summary>
    public static void CallRpc(
        RpcType type,
        SyncBehaviour behaviour,
        string methodName,
        IRpcContext? context,
        object[] arguments
    ) =>
        Impl?.CallRpc(
            type,
            behaviour.Identity.Identifier,
            behaviour.GetType(),
            behaviour.Identity.IndexOf(behaviour),
            methodName,
            context,
            arguments
        );

    public static void SendMessage(Peer to, byte[] message, bool reliable) => Impl?.SendMessage(to, message, reliable);

    public static void SendMessage(Identifier to, byte[] message, bool reliable) =>
        Impl?.SendMessage(to, message, reliable);

    public static void BroadcastMessage(byte[] message, bool reliable) => Impl?.BroadcastMessage(message, reliable);

    public static Peer? FindPeer(Identifier identifier) => Impl?.FindPeer(identifier);

    public static void Ping() => Impl?.Ping();

    /// <summary>
    /// Stopping means a period of zero.
    /// </summary>
    public static void StopPeriodicPing() => StartPeriodicPing(0);

    public static void StartPeriodicPing(float seconds)
    {
        Impl?.PeriodicPing = TimeSpan.FromSeconds(seconds);
    }

    /// <summary>Does one step; the dispatcher calls it once a frame.</summary>
    public static void Dispatch()
    {
        // Both are held in locals, so a handler that calls `Dispose` during the step can't turn
        // them null halfway.
        if (Transport is not { } transport || Impl is not { Disposed: false } client)
            return;
        // Received data comes first and sending last, so that answers to it can leave in the same
        // frame.
        transport.Dispatch(client);
        client.Update();
        transport.Send();
    }

    /// <summary>
    /// Makes at most one dispatcher. It outlives scenes and also `Dispose`, so the next
    /// `Initialize` finds it again; between rooms its calls return at once.
    /// </summary>
    public static void CreateDispatcher()
    {
        if (SceneObject.FindAny<ObjSyncDispatcher>() is not null)
            return;
        var dispatcher = new SceneObject(nameof(ObjSyncDispatcher));
        dispatcher.Add<ObjSyncDispatcher>();
        dispatcher.KeepAcrossScenes();
    }
}

public sealed class ObjSync : ObjSync<Identity>
{
    /// <summary>Makes a shared object and gives one of its components.</summary>
    public static TComponent? Create<TComponent>(
        string name,
        Vector3? position = null,
        Quaternion? rotation = null,
        Vector3? scale = null,
        int kind = 0,
        Type[]? extraBehaviours = null
    )
        where TComponent : class =>
        Create(name, position, rotation, scale, kind, extraBehaviours)?.Object.Get<TComponent>();
}

/// <summary>
/// Supplies the frame step; without it nothing is received or sent.
/// </summary>
public sealed class ObjSyncDispatcher : Component
{
    protected override void OnFrame() => ObjSync<Identity>.Dispatch();
}
