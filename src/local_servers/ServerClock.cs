namespace LocalServers;

/// <summary>The time of all servers. Set to another one it runs on from there, so that a test needn't wait for tomorrow.</summary>
public sealed class ServerClock
{
    TimeSpan ahead;
    DateTime? standing;

    public DateTime Now
    {
        get => standing ?? DateTime.Now + ahead;
        set => (ahead, standing) = (value - DateTime.Now, null);
    }

    /// <summary>Stops the clock until it is set again, for what must not change between two questions.</summary>
    public void StandAt(DateTime time) => standing = time;
}
