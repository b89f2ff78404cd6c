using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Vantu;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>The realtime game that runs: its room, its commands and its shared objects. There is one at a time. `IsValid` is true from joining the room's instance until `End`.</summary>
public sealed class GameSync : ObjSync<Identity>
{
    /// <summary>The kind of the object that says that the host is ready.</summary>
    public const int HostType = -1000;

    static readonly Dictionary<Identifier, IFuture<SyncTrackBehaviour>> s_RequestList = [];

    public static IRoomSession? Session { get; private set; }
    public static IResourceLoader? Loader { get; private set; }
    public static IGameSyncSoundPlayer? SoundPlayer { get; private set; }

    /// <summary>A new one for each game, when its room is joined: what was added before is gone.</summary>
    public static TypeEventHandler? Handler { get; private set; }
    public static IDispatcher? Dispatcher { get; private set; }
    public static bool IsValid { get; private set; }
    public static bool IsHost { get; private set; }
    public static string? InstanceRoomId { get; private set; }

    public static new IGamePeer? SelfPeer => Session?.SelfPeer;

    /// <summary>All peers in the game, including this device.</summary>
    public static new IReadOnlyCollection<IGamePeer> Peers => Session?.Peers ?? [];

    public static event Action<IGamePeer> OnAddPeer
    {
        add { Session?.OnAdd += value; }
        remove { Session?.OnAdd -= value; }
    }
    public static event Action<IGamePeer> OnRemoveGamePeer
    {
        add { Session?.OnRemove += value; }
        remove { Session?.OnRemove -= value; }
    }

    /// <summary>The first argument is the speaker's id.</summary>
    public static event Action<string, VoiceData> OnVoiceData
    {
        add { Session?.OnVoiceData += value; }
        remove { Session?.OnVoiceData -= value; }
    }

    public static void PreInitialize() => GameSyncHost.Cleanup();

    public static void Install(IResourceLoader loader) => Loader = loader;

    public static void Install(IGameSyncSoundPlayer player) => SoundPlayer = player;

    public static void Install(IDispatcher dispatcher) => Dispatcher = dispatcher;

    public static void Install(IRoomSession session)
    {
        Session?.OnCommand -= HandledCommand;
        Session = session;
        session.OnCommand += HandledCommand;
        IsHost = session.SelfPeer?.IsHost == true;
    }

    /// <summary>Joins the room's instance. Afterwards commands and objects are shared.</summary>
    public static IFuture<bool> JoinInstanceRoom(string instanceRoomId)
    {
        if (Session is null)
        {
            var failed = new Future<bool>();
            failed.Fail(new GeneralVantuSyncException(GeneralVantuSyncException.Type.SessionNotFound));
            return failed;
        }
        InstanceRoomId = instanceRoomId;
        return Session
            .InstanceRoomJoin(instanceRoomId)
            .Concat(transport => Initialize(new GameSyncClient(), transport))
            .Expand()
            .ObserveSuccess(_ => Initialize());
    }

    public static void Initialize()
    {
        IsValid = true;
        Handler = new TypeEventHandler();
        OnMessage += HandledObjSyncMessage;
    }

    /// <summary>Sends a command to one device. A command to this device itself doesn't go through the room.</summary>
    public static void Send(Identifier to, SyncCommand cmd)
    {
        cmd.Origin = SelfPeer!.Identifier;
        cmd.To = to;
        var bytes = StaticSerializer.Serialize(cmd);
        if (cmd.Origin == to)
            HandledMessage(bytes);
        else
            Session!.SendCommand(to, bytes);
    }

    /// <summary>Sends a command to all, this device included: its handlers run within the call, with a copy.</summary>
    public static void Broadcast(SyncCommand cmd)
    {
        cmd.Origin = SelfPeer!.Identifier;
        var bytes = StaticSerializer.Serialize(cmd);
        Session!.BroadcastCommand(bytes);
        HandledMessage(bytes);
    }

    public static void SendVoiceData(int samplingRate, int channel, byte[] data, bool silent, VoiceDataType type) =>
        Session?.SendVoiceData(samplingRate, channel, data, silent, (int)type);

    static void HandledCommand(byte[] bytes) => HandledMessage(bytes);

    static void HandledMessage(byte[] bytes) => Handler?.Dispatch(StaticSerializer.Deserialize(bytes));

    static void HandledObjSyncMessage(byte[] bytes, bool reliable, Peer? from) => HandledMessage(bytes);

    /// <summary>The shared object of that name, which may be made later.</summary>
    public static IFuture<SyncTrackBehaviour> GetAsync(Identifier id)
    {
        if (Get(id)?.Object.Get<SyncTrackBehaviour>() is { } there)
            return FutureHelper.Success(there);
        if (!s_RequestList.TryGetValue(id, out var waiting))
            s_RequestList.Add(id, waiting = new Future<SyncTrackBehaviour>());
        return waiting;
    }

    public static void OnRegisteredFromSyncTrackBehaviour(SyncTrackBehaviour behaviour)
    {
        if (s_RequestList.Remove(behaviour.Identity.Identifier, out var waiting))
            waiting.Success(behaviour);
    }

    /// <summary>Leaves the room, and with `end` the session too.</summary>
    public static void SessionClose(bool end)
    {
        Session?.Close();
        if (!end)
            return;
        Session?.End();
        Session = null;
    }

    /// <summary>Ends the game, with everything that was installed. A second call does no harm.</summary>
    public static void End()
    {
        IsValid = false;
        InstanceRoomId = null;
        Dispose();
        Loader = null;
        SoundPlayer?.Dispose();
        SoundPlayer = null;
        Handler?.RemoveAll();
        Handler = null;
        Dispatcher = null;
        s_RequestList.Clear();
        Session?.End();
    }
}
