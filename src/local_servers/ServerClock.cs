namespace LocalServers;

/// The time of all servers. Set to another one it runs on from there, so that a test needn't wait for tomorrow.
public sealed class ServerClock
{
    TimeSpan ahead;
    DateTime? standing;

    public DateTime Now
    {
        get => standing ?? DateTime.Now + ahead;
        set => (ahead, standing) = (value - DateTime.Now, null);
    }

    /// Stops the clock until it is set again, for what must not change between two questions.
    public void StandAt(DateTime time) => standing = time;
}
