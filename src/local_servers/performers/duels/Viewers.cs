using Brevant.Net;

namespace LocalServers.Performers;

/// The users who watch a live right now, and since when. Any thread writes.
sealed class Viewers
{
    /// Their games say every 15 seconds that they are there.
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

    /// The user would like to be called.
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

    /// Who can be called: first those who have asked for it, and whoever has waited longest.
    public User[] Callable()
    {
        lock (seats)
            return
            [
                .. seats
                    .Values.Where(seat => IsThere(seat) && seat.TakesCalls)
                    .OrderByDescending(seat => applicants.Contains(seat.User.Id))
                    .ThenBy(seat => seat.Since)
                    .Select(seat => seat.User),
            ];
    }

    static bool IsThere(Seat seat) => DateTime.UtcNow - seat.Seen < Patience;
}
