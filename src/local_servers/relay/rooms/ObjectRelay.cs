using Quorix.Sync;

namespace LocalServers.Relay;

/// <summary>Hands the operations on shared objects to all others in the room. Each device picks what is meant for it.</summary>
sealed class ObjectRelay(RoomService rooms) : IRelayService
{
    public void Receive(RelaySession from, short serviceId, byte[] payload, bool reliable)
    {
        var sender = Identifier.Create(from.Guest.SessionId);
        for (var reader = new Reader(payload); reader.HasData; )
            if (reader.ReadOperation() is not { HasFrom: true } operation || operation.From != sender)
                throw new UnauthorizedAccessException("an operation in another's name");
        foreach (var other in rooms.Others(from))
            other.Send(serviceId, payload, reliable);
    }
}
