namespace LocalServers.Relay;

/// <summary>What clients reach on a relay under its service ids. The relay calls its services one at a time, so they need no locks.</summary>
public interface IRelayService
{
    /// <summary>Called for each message. An exception drops this message only, and not the connection.</summary>
    void Receive(RelaySession from, short serviceId, byte[] payload, bool reliable);

    /// <summary>The session has ended. Its guest may come again, with a session of its own.</summary>
    void Leave(RelaySession session) { }
}
