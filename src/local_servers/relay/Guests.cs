using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace LocalServers.Relay;

/// <summary>
/// Someone who may enter the room of a live. On every relay and after every reconnect he is the same.
/// `SessionId` is a GUID's text, `Role` "owner", "user" or "visitor".
/// </summary>
public sealed record Guest(int LiveId, string SessionId, int PlayerId, string Role)
{
    internal string ReliableToken { get; } = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
    internal string UnreliableToken { get; } = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
}

/// <summary>Who may enter which room. All relays share one list.</summary>
public sealed class Guests
{
    readonly Dictionary<(int LiveId, string Name, string Role), Guest> guests = [];
    readonly ConcurrentDictionary<string, Guest> tokens = [];

    /// <summary>The same name in the same role is the same guest.</summary>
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
