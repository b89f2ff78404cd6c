using System.Runtime.CompilerServices;
using LocalServers.Relay;
using Quorix.Vantu;

namespace Tests.Game.Realtime;

/// <summary>Relays and clients that speak over real sockets. Their clients are dispatched until what a test waits for has come.</summary>
sealed class Wire : IDisposable
{
    readonly List<VantuClient> clients = [];

    public Wire() => Relays.Start();

    public Relays Relays { get; } = new();

    public RelayServer Relay => Relays.Servers[0];

    /// <summary>Moves on by half a second each time that the clients are dispatched.</summary>
    public HandClock Clock { get; } = new();

    public ServerSettings Settings(string name) =>
        Relays.Invite(1, name, "user")[0].Create(new SslVerifier([Relays.Fingerprint]));

    public Task<VantuClient> Connect(string name, InitConfig? config = null) => Connect(Settings(name), config);

    public async Task<VantuClient> Connect(ServerSettings settings, InitConfig? config = null)
    {
        // A busy machine takes its time.
        var connecting = VantuClient.Connect(
            settings,
            config ?? new InitConfig { TcpHandshakeTimeout = TimeSpan.FromMinutes(10) }
        );
        await Until(() => connecting.IsCompleted);
        var client = await connecting;
        clients.Add(client);
        return client;
    }

    public async Task Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var patience = new Patience(); !condition(); await Task.Delay(1))
        {
            Assert.False(patience.IsOver, $"it didn't come: {what}");
            Clock.Advance(TimeSpan.FromMilliseconds(500));
            foreach (var client in clients)
                client.Dispatch();
        }
    }

    public void Dispose()
    {
        foreach (var client in clients)
            client.Dispose();
        Relays.Dispose();
    }
}
