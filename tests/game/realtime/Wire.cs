using System.Diagnostics;
using Brevant.Net;
using LocalServers.Relay;
using Quorix.Vantu;

namespace Tests.Game.Realtime;

/// Relays and clients that speak over real sockets. Their clients are dispatched until what a test waits for has come.
sealed class Wire : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    readonly List<VantuClient> clients = [];

    public Wire() => Relays.Start();

    public Relays Relays { get; } = new();

    public ServerSettings Settings(string name, string role = "user", int relay = 0) =>
        Relays.Invite("room", name, role)[relay].Create(new SslVerifier([Relays.Fingerprint]));

    public async Task<VantuClient> Connect(string name, InitConfig? config = null)
    {
        var client = await VantuClient.Connect(Settings(name), config);
        clients.Add(client);
        return client;
    }

    public async Task Until(Func<bool> condition)
    {
        for (var time = Stopwatch.StartNew(); !condition(); await Task.Delay(1))
        {
            Assert.True(time.Elapsed < Patience, "it never came");
            foreach (var client in clients) client.Dispatch();
        }
    }

    public void Dispose()
    {
        foreach (var client in clients) client.Dispose();
        Relays.Dispose();
    }
}
