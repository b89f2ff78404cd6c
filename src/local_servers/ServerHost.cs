using System.Net;
using System.Net.Sockets;
using LocalServers.Assets;
using LocalServers.Game;
using LocalServers.Relay;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging;

namespace LocalServers;

/// <summary>
/// All servers that the game talks to, on free ports of the loopback address, from `Start` until `Dispose`.
/// What speaks HTTP shares the port of `Url`; the answers of the game server name the rest.
/// </summary>
public sealed class ServerHost : IDisposable
{
    readonly WebApplication web;
    readonly ILocalServer[] servers;

    public GameServer Game { get; }
    public Relays Relays => Game.Relays;

    /// <summary>Where the game server answers: `http://127.0.0.1:PORT`, without a slash behind it.</summary>
    public string Url { get; }

    /// <summary>What starts a game that plays on these servers.</summary>
    public string JoiningCommand =>
        $"./play --server {Url} --pin {Convert.ToHexString(Relays.Fingerprint)} --data DIR --friend NAME";

    ServerHost(WebApplication web, GameServer game, ILocalServer[] servers)
    {
        this.web = web;
        this.servers = servers;
        Game = game;
        Url = game.Address = web.Urls.Single();
    }

    /// <summary>Returns when every server takes connections.</summary>
    public static ServerHost Start(ServerSettings settings)
    {
        Directory.CreateDirectory(settings.DataFolder);
        if (Directory.Exists(settings.AheadFolder))
            Directory.Delete(settings.AheadFolder, recursive: true);
        var assets = new AssetServer(settings);
        // Packing takes as long as all the rest, which doesn't need it.
        var packing = Task.Run(assets.Pack);
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        var portFile = Path.Combine(settings.DataFolder, "port.txt");
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, settings.Port));
        builder.WebHost.UseSockets(sockets =>
            sockets.CreateBoundListenSocket = place => settings.Port == 0 ? TakeUsualPort(portFile) : Bind(place)
        );
        var web = builder.Build();

        var game = new GameServer(settings);
        ILocalServer[] servers = [game, assets, game.Relays, game.Voice, game.Lives, game.Push];
        web.Use(KeepPagesOut);
        web.UseWebSockets();
        foreach (var server in servers)
            server.Start(web);
        packing.GetAwaiter().GetResult();
        game.ManifestHash = assets.ManifestHash;
        Task.Run(() => web.StartAsync()).GetAwaiter().GetResult();
        if (settings.MakesAhead)
        {
            assets.MakeAhead(game.StoryPart);
            Task.Run(game.Lives.RehearseAll);
        }
        var host = new ServerHost(web, game, servers);
        File.WriteAllText(portFile, $"{new Uri(host.Url).Port}");
        return host;
    }

    /// <summary>Takes the last start's port, so that friends find these servers again, or a free one when somebody else has that.</summary>
    static Socket TakeUsualPort(string file)
    {
        var port = File.Exists(file) && ushort.TryParse(File.ReadAllText(file), out var last) ? last : 0;
        try
        {
            return Bind(new IPEndPoint(IPAddress.Loopback, port));
        }
        catch (SocketException) when (port > 0)
        {
            return Bind(new IPEndPoint(IPAddress.Loopback, 0));
        }
    }

    static Socket Bind(EndPoint place) => SocketTransportOptions.CreateDefaultBoundListenSocket(place);

    /// <summary>Refuses requests of web pages, which could reach these ports from the player's browser: they have an `Origin` header or another host name, and the game's have neither.</summary>
    static Task KeepPagesOut(HttpContext context, RequestDelegate next)
    {
        var isOwn = context.Request.Host.Host is "127.0.0.1" or "localhost";
        if (isOwn && context.Request.Headers.Origin.Count == 0)
            return next(context);
        context.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    /// <summary>Finishes the requests that are being answered; the ports are free afterwards.</summary>
    public void Dispose()
    {
        Task.Run(async () => await web.DisposeAsync()).GetAwaiter().GetResult();
        // Later servers need earlier ones until the end: viewers leave their lives through the relays, and the game server saves what comes of it.
        foreach (var server in servers.AsEnumerable().Reverse())
            server.Dispose();
    }
}
