namespace LocalServers.Relay;

/// What clients reach on a relay under its service ids. The relay calls its services one at a time, so they need no locks.
public interface IRelayService
{
    /// An error drops the message alone.
    void Receive(RelaySession from, short serviceId, byte[] payload, bool reliable);

    /// The session has ended. Its guest may come again, with a session of its own.
    void Leave(RelaySession session) { }
}
