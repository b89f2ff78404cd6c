/*
 * Hosts the game's engine and its synchronisation for one duel, without a network or a second
 * device. The constructor writes the needed content into a temporary folder, starts an engine on
 * it and installs the room in GameSync as both its session and its resource loader. After that the
 * owner calls Step again and again to move time on, and plays the second peer through Hear and
 * LeaveGuest. The engine's log collects in Errors. GameSync and EngineLog are static, so a room
 * must be disposed before the next one is made.
 */
using Brevant;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Realtime;
using Brevant.Vantu;
using LocalServers;
using LocalServers.Assets;
using LocalServers.Assets.Recipes;
using Quorix;
using Quorix.Pelloma;
using Quorix.Sync;
using IResourceLoader = Brevant.Realtime.IResourceLoader;

namespace Tests.Game.Realtime;

/// <summary>A room with only the performer's device in it, and a second peer that a test plays: duels run in it as fast as they can, with their real things.</summary>
public sealed class DuelRoom : IRoomSession, IResourceLoader, IDisposable
{
    /// <summary>
    /// Folders are prefixes that select from the game's content; BuiltInParts are directories
    /// copied whole from the built-in files.
    /// </summary>
    static readonly string[] Folders =
        ["Live/Track/Objects/", "Live/Duels/", "Textures/Live/Duels/", "Map/Effect/", "Things/controller"],
        BuiltInParts =
        ["Pictures", "Pieces", "Shaders", "UI/RealTimeCommon", "Widgets", "Icons", "Setting", "App/Scenes"];

    /// <summary>A folder for pictures of what the player sees, for who wants to look; without it nothing is drawn.</summary>
    static readonly string? s_Album = Environment.GetEnvironmentVariable("ALBUM");

    readonly string folder = Directory.CreateTempSubdirectory("duel").FullName;
    readonly EngineHost engine;
    /// <summary>
    /// The order counts: the first is the performer, who is host and self, and the last is the
    /// guest, whom Hear and LeaveGuest take from the end of the list.
    /// </summary>
    readonly List<IGamePeer> peers = [new Seat(Identifier.Create(), true), new Seat(Identifier.Create(), false)];
    readonly List<string> errors = [];

    sealed record Seat(Identifier Identifier, bool IsHost) : IGamePeer
    {
        public bool IsSelf => IsHost;
    }

    public DuelRoom(int seed)
    {
        var content = new ContentFolder(ServerSettings.FindContent());
        foreach (
            var file in content
                .Files([new GameThingRecipe()])
                .Where(file => Array.Exists(Folders, one => file.Path.StartsWith(one, StringComparison.Ordinal)))
        )
            Write(file.Path, file.Read());
        // Built-in files are written after the content, so they win where both have the same path.
        var builtIn = Path.Combine(ServerSettings.FindContent(), "built_in");
        foreach (
            var file in BuiltInParts
                .SelectMany(part => Directory.GetFiles(Path.Combine(builtIn, part), "*", SearchOption.AllDirectories))
                .Append(Path.Combine(builtIn, "Styles.xml"))
        )
            Write(Path.GetRelativePath(builtIn, file), File.ReadAllBytes(file));
        // Without an album the engine runs bare and draws nothing. The seed makes a duel's chances
        // repeatable.
        engine = new EngineHost(
            GameProgram.Options(folder, folder, s_Album is null ? EngineMode.Bare : EngineMode.OffScreen) with
            {
                Seed = seed,
            }
        );
        EngineLog.Written += Hear;
        StaticSerializerWrapper.Init();
        // The casts choose between the overloads of Install, since the room is both things. Both
        // must be in place before Initialize.
        GameSync.Install((IResourceLoader)this);
        GameSync.Install((IRoomSession)this);
        GameSync.Initialize();
    }

    public event Action<IGamePeer>? OnRemove;
    public event Action<byte[]>? OnCommand;

    public IGamePeer? SelfPeer => peers[0];
    public IReadOnlyCollection<IGamePeer> Peers => peers;

    /// <summary>What went wrong in the game's own code.</summary>
    public IReadOnlyList<string> Errors => errors;

    public void Step(float seconds = 0.02f)
    {
        // Things appear in the middle of a duel, so GameSync is told of all that exist before each
        // step, also of those it has heard of before.
        foreach (var thing in SceneObject.FindAll<SyncTrackBehaviour>())
            GameSync.OnRegisteredFromSyncTrackBehaviour(thing);
        engine.Step(seconds);
    }

    public void Shoot(string name)
    {
        if (s_Album is null)
            return;
        // The camera and the live's scene are loaded at the first picture only, and beside what is
        // there, so the duel's own things stay.
        if (Camera.Main is null)
        {
            EngineScene.Load("App/Scenes/RealtimeGame", additive: true);
            BuiltIn.Load<SceneObject>("Setting/LiveBirdSetting")!.Copy();
        }
        // A step of zero seconds lets the engine take in what was loaded without moving the duel
        // on.
        engine.Step(0);
        File.WriteAllBytes(Path.Combine(s_Album, $"{name}.png"), Screen.Capture().ToPng());
    }

    /// <summary>Lets the room hear a command from the second peer.</summary>
    public void Hear(SyncCommand command)
    {
        // The command is stamped as the guest's and turned into bytes, so the game reads it as it
        // would one from the network. The guest must still be in the room.
        command.Origin = peers[^1].Identifier;
        OnCommand?.Invoke(StaticSerializer.Serialize(command));
    }

    public void LeaveGuest()
    {
        var guest = peers[^1];
        // Taken out first, so that whoever handles OnRemove already finds the room without the
        // guest.
        peers.Remove(guest);
        OnRemove?.Invoke(guest);
    }

    /// <summary>
    /// Builds the thing at once and returns a future that has already succeeded, so the game never
    /// waits for loading. The order matters: the identity is set before the prefab is copied in,
    /// and the handlers that come with the copy, inactive ones too, are initialised before the
    /// behaviour is declared ready.
    /// </summary>
    IFuture<SyncTrackBehaviour> IResourceLoader.Create(
        string name,
        Transform? parent,
        Vector3? position,
        Quaternion? rotation,
        Vector3? scale
    )
    {
        var made = new SceneObject(name);
        made.Transform.Place(position ?? default, rotation ?? Quaternion.Identity);
        var identity = made.Add<Identity>();
        identity.SetAuthority(Authority.Master);
        identity.SetIdentifier(Identifier.Create());
        identity.SetSource(new SourceDescriptor { Name = name });
        var behaviour = made.Add<SyncTrackBehaviour>();
        BuiltIn.Load<SceneObject>($"Live/Track/Objects/{name}")!.Copy(made);
        foreach (var handler in made.GetAllInChildren<ISyncTrackHandler>(inactiveToo: true))
            handler.Initialize();
        behaviour.SetForceReady();
        var created = new Future<SyncTrackBehaviour>();
        created.Success(behaviour);
        return created;
    }

    void Write(string path, byte[] bytes)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    void Hear(LogKind kind, string text, string details)
    {
        // Warnings and plain messages are passed over; only errors and exceptions count against a
        // test.
        if (kind is LogKind.Error or LogKind.Exception)
            errors.Add($"{text} {details}");
    }

    public void Dispose()
    {
        // Stops listening first, so that messages from the shutdown don't count as errors. The
        // folder goes last, after the engine that runs on it.
        EngineLog.Written -= Hear;
        GameSync.End();
        engine.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    // Members of the interfaces that a room with one device doesn't need.
    event Action<IGamePeer>? IRoomSession.OnAdd
    {
        add { }
        remove { }
    }
    event Action<Exception>? IRoomSession.OnError
    {
        add { }
        remove { }
    }
    event Action<string, VoiceData>? IRoomSession.OnVoiceData
    {
        add { }
        remove { }
    }

    /// <summary>
    /// What throws here isn't expected in a duel, so a call to it shows up at once. The members
    /// that do nothing or report success let the game go on.
    /// </summary>
    LoadingContext<T> IResourceLoader.Load<T>(string path, string name) => throw new NotSupportedException();

    public IFuture<CTuple<RoomResponse, Transport>> ActorRoomCreate() => throw new NotSupportedException();

    public IFuture<Transport> ActorRoomJoin(string roomId) => throw new NotSupportedException();

    public IFuture<bool> InstanceRoomCreate(string roomId, string[] members) => FutureHelper.Successed;

    public IFuture<Transport> InstanceRoomJoin(string instanceRoomId) => throw new NotSupportedException();

    public IFuture<bool> InstanceRoomDispose(string instanceRoomId) => FutureHelper.Successed;

    public void KickInstanceRoomUser(string userId) { }

    /// <summary>
    /// The second peer has no device to receive anything, so what the performer's device sends ends
    /// here.
    /// </summary>
    public void SendCommand(Identifier peer, byte[] command) { }

    public void BroadcastCommand(byte[] command) { }

    public void SendVoiceData(int samplingRate, int channel, byte[] data, bool silent, int type) { }

    public void Close() { }

    public void End() { }
}
