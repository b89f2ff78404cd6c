using Brevant.Net;

namespace LocalServers.Performers;

/// <summary>The users who watch a live right now, and since when. Any thread writes.</summary>
sealed class Viewers
{
    /// <summary>How long a viewer counts as present after a sign from his game, which sends one every 15 seconds.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(40);

    readonly Dictionary<string, Seat> seats = [];
    readonly HashSet<string> applicants = [];

    sealed record Seat(User User, DateTime Since, DateTime Seen, bool TakesCalls);

    public void See(User user, bool takesCalls)
    {
        var now = DateTime.UtcNow;
        lock (seats)
            seats[user.Id] = new Seat(
                user,
                seats.TryGetValue(user.Id, out var known) && now - known.Seen < Patience ? known.Since : now,
                now,
                takesCalls
            );
    }

    /// <summary>The user would like to be called.</summary>
    public void Apply(string userId)
    {
        lock (seats)
            applicants.Add(userId);
    }

    public void Leave(string userId)
    {
        lock (seats)
            seats.Remove(userId);
    }

    public bool AreThere
    {
        get
        {
            lock (seats)
                return seats.Values.Any(IsThere);
        }
    }

    /// <summary>Who can be called: those who have asked for it, first who has been there longest.</summary>
    public User[] Callable()
    {
        lock (seats)
            return
            [
                .. seats
                    .Values.Where(seat => IsThere(seat) && seat.TakesCalls && applicants.Contains(seat.User.Id))
                    .OrderBy(seat => seat.Since)
                    .Select(seat => seat.User),
            ];
    }

    static bool IsThere(Seat seat) => DateTime.UtcNow - seat.Seen < Patience;
}
