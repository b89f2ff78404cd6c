namespace LocalServers;

/// What the person who starts the servers decides.
public sealed class ServerSettings
{
    /// The servers keep their state here. Two hosts never share a folder.
    public required string DataFolder { get; init; }

    /// The port of the HTTP servers; 0 takes a free one.
    public int Port { get; init; }
}
