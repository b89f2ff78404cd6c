using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>What the server scatters over the country, and how densely.</summary>
static class Surroundings
{
    /// <summary>Units round the middle of a town, where its station and shops stand.</summary>
    const double TownSquare = 90;

    /// <summary>Units from a street at which nobody runs into a thing by chance.</summary>
    const double BesideWalkers = 10;
    const double TownReach = 500,
        DoorRoom = 40;

    /// <summary>The client shows neither things nor chargers nor boxes within 800 units of a town's square, except those of quests. Squares lie up to 130 beside the towns' middles.</summary>
    const double TownRoom = 670;

    /// <summary>Units above the sea: a little higher the robot's first legs begin to slip.</summary>
    public const double EasyHeight = 480;

    static readonly TimeSpan Always = TimeSpan.FromDays(20000);

    /// <summary>Enemies are more frequent where more people live.</summary>
    public static readonly Scattering Enemies = new('e', 3, TimeSpan.FromHours(4), plot =>
        plot.Happens(.3 + .4 * plot.People) && (plot.OnStreet() ?? plot.InWild()) is { } at && !IsOnTownSquare(at)
            ? at
            : null
    );

    /// <summary>Enemies who come only when they are called.</summary>
    public static readonly Scattering Called = new('m', 5, TimeSpan.FromHours(1), plot =>
        plot.Happens(.6) && plot.OnStreet() is { } at && !IsOnTownSquare(at) ? at : null
    );

    public static readonly Scattering Things = new('t', 2, TimeSpan.FromHours(8), plot =>
        plot.Happens(.8) ? OutOfTown(plot.AtRoadside(3) ?? plot.InWild()) : null
    );

    public static readonly Scattering Trees = new('g', 2, TimeSpan.FromHours(8), plot =>
        plot.Happens(.5) ? OutOfTown(plot.AtRoadside(9) ?? plot.InWild()) : null
    );

    public static readonly Scattering Signals = new('s', 1, TimeSpan.FromHours(8), plot =>
        plot.Happens(.6) ? OutOfTown(plot.OnStreet()) : null
    );

    public static readonly Scattering Boxes = new('b', 1, TimeSpan.FromHours(12), plot =>
        plot.Happens(.8) ? OutOfTown(plot.InNook() ?? plot.AtRoadside(6) ?? plot.InWild()) : null
    );

    /// <summary>Beside the streets in which most ways begin and end.</summary>
    public static readonly Scattering TownBoxes = new('w', 2, TimeSpan.FromDays(1), plot =>
        plot.Happens(.4) && IsNearTown(plot.Middle, TownRoom) ? plot.AtRoadside(6) : null
    );

    public static readonly Scattering Dungeons = new('d', 1, TimeSpan.FromDays(30), plot =>
        plot.Happens(.3) && plot.InNook() is { } at && !IsOnTownSquare(at) && IsInReach(at) ? at : null
    );

    /// <summary>The dungeons that stand for three days, the same ones everywhere.</summary>
    public static readonly Scattering Festivals = new(
        'f',
        1,
        TimeSpan.FromDays(3),
        plot => plot.Happens(.12) && plot.InNook() is { } at && !IsOnTownSquare(at) ? at : null,
        isTogether: true
    );

    // Post boxes and shops stay for good.

    public static readonly Scattering PostBoxes = new('p', 1, Always, plot =>
        plot.Happens(.15 + .5 * plot.People) ? plot.AtRoadside(BesideWalkers) : null
    );

    /// <summary>Shops beside roads, outside towns only, since those have their own.</summary>
    public static readonly Scattering Stores = new('k', 1, Always, plot =>
        plot.Happens(.12 + .2 * plot.People) && plot.AtStreetFront() is { } at && !IsNearTown(at, TownReach) ? at : null
    );

    public static readonly Scattering News = new('n', 1, TimeSpan.FromDays(1), plot =>
        plot.Happens(.06) ? plot.AtRoadside(BesideWalkers) : null
    );

    public static readonly Scattering Chargers = new('c', 1, TimeSpan.FromHours(2), plot =>
        plot.Happens(.5) ? OutOfTown(plot.AtRoadside(4) ?? plot.InWild()) : null
    );

    /// <summary>Things of this kind that stand in no dungeon's entrance, and don't hide who waits for the story.</summary>
    public static IEnumerable<Lying> BesideDoors(Call call, Scattering things, Spot at)
    {
        const double reach = Scattering.Reach + DoorRoom;
        List<Spot> doors =
        [
            .. Dungeons
                .Around(at, call.Now, reach)
                .Concat(Festivals.Around(at, call.Now, reach))
                .Concat(QuestDungeons.Open(call))
                .Select(dungeon => dungeon.At),
        ];
        if (StoryWay.Goal(call) is { } goal)
            doors.Add(goal.ToSpot());
        return things.Around(at, call.Now).Where(thing => !doors.Exists(door => (door - thing.At).Length < DoorRoom));
    }

    public static T Put<T>(T place, Lying lying)
        where T : MapPlace
    {
        (place.Latitude, place.Longitude) = Globe.ToDegrees(lying.At);
        return place;
    }

    static bool IsNearTown(Spot at, double reach) =>
        Land.Atlas.Facts.Towns.Exists(town => (town.At - at).Length < reach);

    static Spot? OutOfTown(Spot? place) => place is { } at && !IsNearTown(at, TownRoom) ? at : null;

    /// <summary>Low enough also for whoever still walks on his first legs.</summary>
    static bool IsInReach(Spot at) => Land.Atlas.Ground.Height(at) < EasyHeight;

    static bool IsOnTownSquare(Spot at) => IsNearTown(at, TownSquare);
}
