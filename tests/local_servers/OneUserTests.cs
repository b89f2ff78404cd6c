using Brevant.Net;
using LocalServers;
using LocalServers.Game;

namespace Tests.LocalServers;

/// Tests with one new user on servers of their own.
public abstract class OneUserTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private protected ServerHost host;
    private protected ServerClient game;

    protected OneUserTests()
    {
        (host, game) = Start();
        game.Register();
    }

    public void Dispose()
    {
        Stop();
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }

    /// As rules see the user.
    private protected Call Call() => new(host.Game, game.User!.Id, new ResponseBase());

    /// What isn't on the disk is gone then.
    protected void Restart()
    {
        var token = game.Token;
        Stop();
        (host, game) = Start();
        game.Token = token;
    }

    (ServerHost, ServerClient) Start()
    {
        var started = ServerHost.Start(new ServerSettings { DataFolder = folder, MakesContent = false });
        return (started, new ServerClient(started.Url));
    }

    void Stop()
    {
        game.Dispose();
        host.Dispose();
    }
}
