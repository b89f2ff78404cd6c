using System.Collections;
using Engine;
using Quorix.Sync;

namespace LocalServers.Partner.Snow;

/// <summary>The three viewers on the other side. She calls whoever is there; neighbours take the places that nobody wants.</summary>
sealed class SnowGuests(PartnerStage stage)
{
    public const int Count = 3;

    /// <summary>Seconds that a viewer's figure may take to appear in the town after the viewer has entered the room.</summary>
    const float FigureTime = 10;

    readonly List<Viewer> viewers = [];
    readonly HashSet<string> called = [],
        answered = [],
        refused = [];
    readonly HashSet<Identifier> joined = [];
    readonly HashSet<string> beginners = [];

    /// <summary>When the last phone began to ring.</summary>
    double rang;

    /// <summary>The number of the place for which a neighbour was asked and hasn't come yet.</summary>
    int? standIn;

    /// <summary>One after the other, as they are called.</summary>
    public IReadOnlyList<Viewer> All => viewers;

    /// <summary>The viewers who play on devices of their own.</summary>
    public IReadOnlyCollection<string> Players => called;

    /// <summary>Beginners whom this device plays: in rehearsals they stand in for real ones.</summary>
    public IReadOnlyCollection<string> Beginners => beginners;

    /// <summary>How many aren't neighbours, who know the game.</summary>
    public int Newcomers => called.Count + beginners.Count;

    /// <summary>Whether this user is one of the newcomers.</summary>
    public bool IsNew(string userId) => called.Contains(userId) || beginners.Contains(userId);

    /// <summary>How many have come into the room.</summary>
    public int Joined => joined.Count;

    /// <summary>Lets a guest in. False for whoever is in the room already.</summary>
    public bool LetIn(Identifier guest) => joined.Add(guest);

    /// <summary>Takes what the servers say about the guests.</summary>
    public void Take(string order)
    {
        if (Viewer.Read(order) is { } viewer)
        {
            if (standIn is { } place)
                viewers[place] = viewer;
            else
                viewers.Add(viewer);
            standIn = null;
            if (viewer.HasDevice)
                called.Add(viewer.UserId);
            else if (viewer.IsBeginner)
                beginners.Add(viewer.UserId);
        }
        else if (order.Split(' ') is [PartnerOrder.Answered, var comes])
            answered.Add(comes);
        else if (order.Split(' ') is [PartnerOrder.Refused, var stays])
            refused.Add(stays);
        else if (order.Split(' ') is [PartnerOrder.Rings, _])
            rang = Clock.RealTime;
    }

    public IEnumerator Choose()
    {
        for (var i = 0; i < Count; i++)
        {
            stage.Tell($"who {i}");
            yield return WaitFor.While(() => viewers.Count <= i);
        }
    }

    /// <summary>Waits until all who come are there. Whoever didn't come watches, and a neighbour fights in his place.</summary>
    public IEnumerator Gather()
    {
        var begin = rang = Clock.RealTime;
        yield return WaitFor.While(() => Clock.RealTime - begin < PartnerCall.ArrivalTime && IsSomebodyAwaited);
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

    /// <summary>True while a called viewer may still come: while phones ring that is everybody who hasn't refused, then only those who have answered.</summary>
    bool IsSomebodyAwaited =>
        joined.Count < (Clock.RealTime - rang < PartnerCall.RingTime ? called.Count - refused.Count : answered.Count);

    /// <summary>Those of the called ones who have a figure in the town.</summary>
    HashSet<string> Here => [.. SnowSides.All.Select(one => one.UserID).Where(called.Contains)];
}
