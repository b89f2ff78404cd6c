using System.Collections.Concurrent;
using Brevant;
using Brevant.Net;
using Country;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>The towns, and the trains between them. A user knows those in which he has been.</summary>
static class Towns
{
    /// <summary>Units from a town's middle to where one is in the town.</summary>
    public const double InTown = 250;

    /// <summary>Units from which a town is seen.</summary>
    const double Reach = 1700,
        KilometreUnits = 1000,
        TerminalAway = 25,
        BySea = 4;

    /// <summary>Units from the middle of a station to where one gets off, beside its doors.</summary>
    const double BesideDoors = 14,
        BeforeDoors = 4;

    /// <summary>In coins.</summary>
    const int TrainFare = 20;

    /// <summary>急行のきっぷ.</summary>
    public const int Ticket = 4000109;

    /// <summary>Where the houses of a town stand, once somebody has asked: that takes long to find.</summary>
    static readonly ConcurrentDictionary<(Spot Middle, int Shops), Site?[]> s_Sites = [];

    public static City[] Around(Call call, Spot at) =>
        [.. call.Master.Tables.Cities.Where(city => (PlaceOf(city) - at).Length < Reach)];

    public static MapCommonObject[] Landmarks(Call call, City[] cities) =>
        Array.FindAll(call.Master.Landmarks, landmark => Array.Exists(cities, city => city.Id == landmark.Id));

    public static Spot PlaceOf(City city) => city.LatLng.ToSpot();

    public static City Find(Call call, int id) =>
        Array.Find(call.Master.Tables.Cities, city => city.Id == id)
        ?? throw new Refusal(ErrorType.Notification, "その町は、地図にありませんでした。");

    /// <summary>The town in which this place lies; null outside.</summary>
    public static City? At(Call call, Spot place) =>
        Array.Find(call.Master.Tables.Cities, city => (PlaceOf(city) - place).Length < InTown);

    public static City Nearest(Call call, LatLng at) => Nearest(call.Master, at);

    public static City Nearest(MasterData master, LatLng at) =>
        master.Tables.Cities.MinBy(city => MapMathUtil.CalculateDistanceSqr(at, city.LatLng))!;

    /// <summary>Where trains go from here: to the stations that the user has opened, to the largest towns of all regions, and where the story travels.</summary>
    public static Transportation[] Destinations(Call call, City here)
    {
        var next = StoryStation(call);
        return
        [
            .. call
                .Master.Tables.Cities.Where(city => city.Id != here.Id && IsOpen(call, city, next))
                .OrderBy(city => (PlaceOf(city) - PlaceOf(here)).Length)
                .Select(city => Trip(here, city, next)),
        ];
    }

    public static bool IsOpen(Call call, City city) => IsOpen(call, city, StoryStation(call));

    static bool IsOpen(Call call, City city, City? next) =>
        city.IsCity
        && (
            city.CityType == CityType.MegaCity
            || city.PrefectureCode == AreaType.OKINAWA
            || call.Find<UserStation>(city.Id.ToString()) is not null
            || city == next
        );

    /// <summary>The nearest in which trains stop.</summary>
    public static City WithStation(Call call, Spot at) =>
        call.Master.Tables.Cities.Where(city => city.IsCity).MinBy(city => (PlaceOf(city) - at).Length)!;

    /// <summary>The place before the doors of the nearest station, if there is one on this side of the sea.</summary>
    public static Spot StationNear(Call call, Spot at)
    {
        var city = FarWay.Station(call.Master.Tables.Cities, LatLng.Of(at)) ?? WithStation(call, at);
        return DoorOf(city, city.FacilityIds.Length);
    }

    /// <summary>The place before the door of the nearest shop of this kind.</summary>
    public static Spot ShopNear(Call call, Spot at, FacilityType kind)
    {
        int[] shops =
        [
            .. from shop in call.Master.Tables.Facilities where shop.FacilityType == kind select shop.FacilityId,
        ];
        var city = call
            .Master.Tables.Cities.Where(city => city.FacilityIds.Intersect(shops).Any())
            .MinBy(city => (PlaceOf(city) - at).Length)!;
        return DoorOf(city, Array.FindIndex(city.FacilityIds, shops.Contains));
    }

    /// <summary>Where one gets off the train.</summary>
    public static LatLng Platform(City city) =>
        SiteOf(city, city.FacilityIds.Length) is { } site
            ? LatLng.Of(
                TownSites.Door(site, isStation: true) + site.Front * BeforeDoors + site.Front.Right * BesideDoors
            )
            : city.LatLng;

    static Spot DoorOf(City city, int house) =>
        SiteOf(city, house) is { } site ? TownSites.Door(site, house == city.FacilityIds.Length) : PlaceOf(city);

    static Site? SiteOf(City city, int house) =>
        s_Sites.GetOrAdd((PlaceOf(city), city.FacilityIds.Length), static town =>
            TownSites.Find(Land.Atlas, tile => Land.TileAt(tile.Corner + new Spot(1, 1)), town.Middle, town.Shops)
        )[house];

    /// <summary>The station for which nobody sets out on foot: the nearest by the sea at which a line ends.</summary>
    public static City Terminal(Call call, UserLocation from)
    {
        var here = Globe.ToSpot(from.Latitude, from.Longitude);
        // He sets out from the nearest station, and comes back to it.
        var home = PlaceOf(WithStation(call, here));
        double Away(City city) => Math.Min((PlaceOf(city) - here).Length, (PlaceOf(city) - home).Length);
        var far = call
            .Master.Tables.Cities.Where(city => city.IsCity && Away(city) > TerminalAway * KilometreUnits)
            .ToArray();
        return far.Where(city => IsLastStop(call, city)).MinBy(Away) ?? far.MinBy(Away)!;
    }

    static bool IsLastStop(Call call, City city) =>
        call.Master.Tables.StationRoutes.Count(rail => rail.NamedAreaId1 == city.Id || rail.NamedAreaId2 == city.Id)
            == 1
        && Land.Atlas.Facts.Coast.Exists(ring =>
            ring.Zip(ring.Skip(1).Append(ring[0]))
                .Any(shore => PlaceOf(city).To(shore.First, shore.Second) < BySea * KilometreUnits)
        );

    /// <summary>Whether the town round a station is there.</summary>
    public static bool IsAtStation(Call call, Spot place, double reach) =>
        Array.Exists(call.Master.Tables.Cities, city => city.IsCity && (PlaceOf(city) - place).Length < reach);

    /// <summary>The station to which a train takes the player for the story; null where he can walk, and where no train leads. Nobody pays for the way there.</summary>
    static City? StoryStation(Call call) => StoryWay.ToGoal(call)?.To;

    /// <summary>Gives a ticket to a player who can neither walk nor take a train to where the story goes on, unless he has one. It finds room in a full bag, too.</summary>
    public static void HandTicket(Call call)
    {
        if (
            StoryWay.ToGoal(call) is { TakesTicket: true }
            && !call.All<UserConsumableItem>().Exists(item => item.ConsumableItemId == Ticket)
        )
            new Holdings(call).Add(CommonItem.Of(CommonItemType.ConsumableItem, Ticket), 1);
    }

    public static Transportation Trip(Call call, City from, City to) => Trip(from, to, StoryStation(call));

    /// <summary>What a long way costs beside its coins. Whoever has no marbles rides in short steps.</summary>
    public static int MarblesFor(double kilometres)
    {
        const int longWay = 100,
            forMarble = 20,
            most = 20;
        return kilometres < longWay ? 0 : Math.Min((int)(kilometres / forMarble), most);
    }

    static Transportation Trip(City from, City to, City? free)
    {
        var kilometres = (PlaceOf(to) - PlaceOf(from)).Length / KilometreUnits;
        var distance = Enum.GetValues<DistanceType>().LastOrDefault(step => (int)step <= kilometres, DistanceType.Km1);
        return new Transportation
        {
            TransportationId = to.Id,
            TransportationType = TransportationType.Station,
            LocationSourceType = LocationSourceType.Station,
            Name = to.Name,
            EnName = to.EnName,
            PrefectureCode = to.PrefectureCode,
            PrefectureName = to.PrefectureName,
            Latitude = to.LandingLatitude,
            Longitude = to.LandingLongitude,
            DistanceTypeFrom = distance,
            DistanceTypeTo = distance,
            Fare = to == from || to == free ? 0 : TrainFare + (int)(Math.Sqrt(kilometres) * 8),
            RequiredGreenSpark = to == free ? 0 : MarblesFor(kilometres),
        };
    }
}
