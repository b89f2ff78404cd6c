using LocalServers;

namespace Tests.LocalServers;

/// <summary>Servers that all tests of a class share, since a start takes longer than most tests: each of these has a user of its own.</summary>
public sealed class SharedServers : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public ServerHost Host { get; }

    public SharedServers() => Host = TestServers.Start(folder);

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(folder, true);
    }
}
