/*
 * Reads the head of a player's message, which holds the sender's id, a destination type and
 * perhaps a list of targets, to choose the sessions in the sender's room that get the whole
 * payload unchanged.
 */
using Quorix.Vantu;
using Quorix.Vantu.Relay;

namespace LocalServers.Relay;

/// <summary>Hands small messages from player to player of one room, as they are.</summary>
sealed class PlayerRelay(RelayServer relay) : IRelayService
{
    public void Receive(RelaySession from, short serviceId, byte[] payload, bool reliable)
    {
        var offset = 0;
        // Nobody speaks in another's name.
        if (BinaryUtil.ReadUShort(payload, ref offset) != (ushort)from.Guest.PlayerId)
            return;
        var type = (DestinationType)payload[offset++];
        // Only a Target message carries a list; for the other types null makes the test below go
        // by type.
        var targets = type == DestinationType.Target ? ReadTargets(payload, offset) : null;
        // A list reaches just the players on it, even the sender if he is named. Broadcast
        // includes the sender, and other types leave him out.
        foreach (var session in relay.InRoom(from.Guest.LiveId))
            if (
                targets?.Contains((ushort)session.Guest.PlayerId)
                ?? (type == DestinationType.Broadcast || session != from)
            )
                session.Send(serviceId, payload, reliable);
    }

    /// <summary>
    /// One byte gives the count, so at most 255 ids follow. A payload that ends too early throws,
    /// and the relay drops the message.
    /// </summary>
    static HashSet<ushort> ReadTargets(byte[] payload, int offset)
    {
        var targets = new HashSet<ushort>();
        for (var left = payload[offset++]; left > 0; left--)
            targets.Add(BinaryUtil.ReadUShort(payload, ref offset));
        return targets;
    }
}
