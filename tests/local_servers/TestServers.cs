using LocalServers;

namespace Tests.LocalServers;

/// <summary>The game's servers, as tests start them: always on the same plain day, so that shows, shops and seasons are the same whatever the machine's calendar says.</summary>
static class TestServers
{
    public static readonly DateTime Day = new(2027, 1, 14, 12, 0, 0);

    /// <summary>Servers that keep their state in this folder, and go without made pictures and sounds.</summary>
    public static ServerHost Start(string folder) =>
        Start(new ServerSettings { DataFolder = folder, MakesContent = false });

    public static ServerHost Start(ServerSettings settings)
    {
        var servers = ServerHost.Start(settings);
        servers.Game.Clock.Now = Day;
        return servers;
    }
}
