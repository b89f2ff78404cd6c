namespace LocalServers;

/// The time of all servers. Set to another one it runs on from there, so that a test needn't wait for tomorrow.
public sealed class ServerClock
{
    TimeSpan ahead;

    public DateTime Now
    {
        get => DateTime.Now + ahead;
        set => ahead = value - DateTime.Now;
    }
}
