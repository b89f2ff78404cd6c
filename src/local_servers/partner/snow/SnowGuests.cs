using System.Collections;
using Engine;
using LocalServers.Partner.Duels;
using Quorix.Sync;

namespace LocalServers.Partner.Snow;

/// The three viewers on the other side. She calls whoever is there; neighbours take the places that nobody wants.
sealed class SnowGuests(PartnerStage stage)
{
    public const int Count = 3;

    /// Seconds that it rings, that who has answered may need until he is in the room, and then until his figure stands in the town.
    const float RingTime = 11,
        ArrivalTime = 60,
        FigureTime = 10;

    readonly List<Viewer> viewers = [];
    readonly HashSet<string> called = [],
        answered = [],
        refused = [];
    readonly HashSet<Identifier> joined = [];
    readonly HashSet<string> beginners = [];

    /// The place for which a neighbour is awaited.
    int? standIn;

    /// One after the other, as they are called.
    public IReadOnlyList<Viewer> All => viewers;

    /// The viewers who play on devices of their own.
    public IReadOnlyCollection<string> Players => called;

    /// Beginners whom this device plays: in rehearsals they stand in for real ones.
    public IReadOnlyCollection<string> Beginners => beginners;

    /// How many aren't neighbours, who know the game.
    public int Newcomers => called.Count + beginners.Count;

    /// Whether this user is one of the newcomers.
    public bool IsNew(string userId) => called.Contains(userId) || beginners.Contains(userId);

    /// How many have come into the room.
    public int Joined => joined.Count;

    /// Lets a guest in. False for who is in the room already.
    public bool LetIn(Identifier guest) => joined.Add(guest);

    /// Takes what the servers say about the guests.
    public void Take(string order)
    {
        if (order.Split(' ', 4) is [("viewer" or "local" or "beginner") and var kind, var id, var icon, var name])
        {
            var viewer = new Viewer(id, name, icon);
            if (standIn is { } place)
                viewers[place] = viewer;
            else
                viewers.Add(viewer);
            standIn = null;
            if (kind == "viewer")
                called.Add(id);
            else if (kind == "beginner")
                beginners.Add(id);
        }
        else if (order.Split(' ') is [("answered" or "refused") and var answer, var who])
            (answer == "answered" ? answered : refused).Add(who);
    }

    public IEnumerator Choose()
    {
        for (var i = 0; i < Count; i++)
        {
            stage.Tell($"who {i}");
            yield return WaitFor.While(() => viewers.Count <= i);
        }
    }

    /// Waits until all who come are there. Whoever didn't come watches, and a neighbour fights in his place.
    public IEnumerator Gather()
    {
        var begin = Clock.RealTime;
        yield return WaitFor.While(() => IsAwaited(Clock.RealTime - begin));
        begin = Clock.RealTime;
        yield return WaitFor.While(() => Here.Count < joined.Count && Clock.RealTime - begin < FigureTime);
        var here = Here;
        for (var i = 0; i < Count; i++)
        {
            if (!called.Contains(viewers[i].UserId) || here.Contains(viewers[i].UserId))
                continue;
            called.Remove(viewers[i].UserId);
            standIn = i;
            stage.Tell($"neighbour {i}");
            yield return WaitFor.While(() => standIn is not null);
        }
    }

    /// Somebody real was called, and may still come: all while it rings, then those who have answered.
    bool IsAwaited(double seconds) =>
        seconds < ArrivalTime && joined.Count < (seconds < RingTime ? called.Count - refused.Count : answered.Count);

    /// Those of the called ones who have a figure in the town.
    HashSet<string> Here => [.. SnowSides.All.Select(one => one.UserID).Where(called.Contains)];
}
