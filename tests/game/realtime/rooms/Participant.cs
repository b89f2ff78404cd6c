/*
 * Bundles one client of a room with its shared objects and keeps the commands and errors that
 * reach it, so that tests can read them afterwards.
 */
using Brevant.Vantu;
using Quorix.Sync;

namespace Tests.Game.Realtime.Rooms;

sealed class Participant
{
    public Participant(MultiPathVantuClient client)
    {
        Client = client;
        client.OnError += Errors.Add;
        // Single throws unless a command is exactly one byte long.
        client.Command.Handle += command => Commands.Add(command.Single());
        var transport = new MultiPathVantuTransport(client);
        Objects.SetServer(transport.ConnectToServer());
        // Runs once a frame: what has arrived is handed to the objects first, then they update.
        client.Object.Add<Dispatcher>().Dispatch = () =>
        {
            transport.Dispatch(Objects);
            Objects.Update();
        };
    }

    public MultiPathVantuClient Client { get; }
    public ObjSyncClient Objects { get; } = new TestObjects();
    public List<byte> Commands { get; } = [];
    public List<Exception> Errors { get; } = [];
    /// <summary>
    /// Only valid once the client has an ID.
    /// </summary>
    public string Id => Client.SelfId!;

    public bool Sees(Participant other) => Client.Peer.TryGetRawPeer(other.Id, out _);

    sealed class Dispatcher : Component
    {
        public Action Dispatch = null!;

        protected override void OnFrame() => Dispatch();
    }
}

/// <summary>Makes its objects without templates.</summary>
sealed class TestObjects : ObjSyncClient
{
    protected override IIdentity CreateFromSource(SourceDescriptor source)
    {
        var made = new SceneObject(source.Name);
        made.Add<SyncBehaviourExample>();
        return made.Add<Identity>();
    }
}
