using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace LocalServers.Relay;

/// Someone who may enter the room of a live. On every relay and after every reconnect he is the same.
/// `SessionId` is a GUID's text, `Role` "owner", "user" or "visitor".
public sealed record Guest(int LiveId, string SessionId, int PlayerId, string Role)
{
    internal string ReliableToken { get; } = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
    internal string UnreliableToken { get; } = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
}

/// Who may enter which room. All relays share one list.
public sealed class Guests
{
    readonly Dictionary<(int LiveId, string Name, string Role), Guest> guests = [];
    readonly ConcurrentDictionary<string, Guest> tokens = [];

    /// The same name in the same role is the same guest.
    public Guest Invite(int liveId, string name, string role)
    {
        lock (guests)
        {
            if (guests.TryGetValue((liveId, name, role), out var known))
                return known;
            var guest = new Guest(
                liveId,
                Guid.NewGuid().ToString(),
                guests.Keys.Count(key => key.LiveId == liveId) + 1,
                role
            );
            guests.Add((liveId, name, role), guest);
            tokens[guest.ReliableToken] = tokens[guest.UnreliableToken] = guest;
            return guest;
        }
    }

    internal Guest? Find(string token, bool reliable) =>
        tokens.TryGetValue(token, out var guest) && token == (reliable ? guest.ReliableToken : guest.UnreliableToken)
            ? guest
            : null;
}
