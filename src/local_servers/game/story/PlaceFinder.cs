using Brevant;
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Where the story and its quests lead: the kinds of places that every part of the country has.</summary>
enum PlaceKind
{
    /// <summary>Any street corner, a minute away.</summary>
    Street,

    /// <summary>In sight.</summary>
    Near,
    Woods,

    /// <summary>Where trains pass.</summary>
    Rails,

    /// <summary>The middle of one, over the water.</summary>
    Bridge,

    /// <summary>Behind a bridge.</summary>
    FarBank,

    /// <summary>The nearest water with fish.</summary>
    Waterside,

    /// <summary>By the water too, but a walk away.</summary>
    Shore,

    /// <summary>The nearest in which trains stop, however far it is.</summary>
    Station,
    FarStation,

    /// <summary>The one near which the player set out for the far station.</summary>
    HomeStation,
    PostOffice,
    ConvenienceStore,

    /// <summary>The nearest, in the prefecture's capital.</summary>
    Heliport,

    /// <summary>So near that one only has to look round.</summary>
    Beside,

    /// <summary>Where the player stands already: a dungeon opens before him.</summary>
    Here,
    Town,
}

/// <summary>Finds a place that the robot can reach on streets, where the country has one of this kind near.</summary>
static class PlaceFinder
{
    const double Walk = 1100,
        FarthestWater = 16 * Walk,
        Stride = 20,
        InSight = 90,
        Neighbouring = 1500,
        Square = 45,
        Here = 40;

    /// <summary>How far from a corner a door may stand, and from the road.</summary>
    const double DoorReach = 30,
        DoorRoom = 7;

    /// <summary>How near the water one stands on its bank.</summary>
    const double Bank = 8,
        Waterside = 60,
        Trackside = 40,
        FishRoom = 36,
        Step = 4;
    const int Ways = 12,
        MostSteps = 30;

    /// <summary>How much longer a way may be if the place is right.</summary>
    const double Worth = 1500;

    /// <summary>How much longer a way may be for each unit of height that it saves where first legs slip. Who stands there already has other ones.</summary>
    const double Climb = 50;

    /// <summary>Finds a place of this kind. The same seed gives the same place, so that a player who comes back finds it where it was. A town is never one of those near `known`.</summary>
    public static LatLng Find(Call call, LatLng from, PlaceKind kind, int seed, params LatLng[] known)
    {
        var here = from.ToSpot();
        var corner = kind switch
        {
            PlaceKind.Station => AtDoor(here, seed, Towns.StationNear(call, here)),
            PlaceKind.PostOffice => AtDoor(here, seed, Towns.ShopNear(call, here, FacilityType.PostOffice)),
            PlaceKind.ConvenienceStore => AtDoor(here, seed, Towns.ShopNear(call, here, FacilityType.ConvenienceStore)),
            PlaceKind.Heliport => AtDoor(here, seed, Roadside.HeliportNear(call, here)),
            PlaceKind.Town => AtFact(
                here,
                Land.Atlas.Facts.Towns.Select(town => town.At).Where(at => !Array.Exists(known, one => IsAt(one, at))),
                Neighbouring,
                Square
            ),
            PlaceKind.Near => Corner(here, InSight, seed, IsAnywhere),
            PlaceKind.Beside => Corner(here, InSight / 2, seed, IsAnywhere),
            PlaceKind.Here => here,
            PlaceKind.Woods => Corner(here, Walk, seed, IsInGreen),
            PlaceKind.Rails => Corner(here, Walk, seed, IsByRails),
            PlaceKind.Bridge => Bridge.Best(Look, here, Walk, seed)?.Middle ?? Corner(here, Walk, seed, IsAnywhere),
            PlaceKind.FarBank => Bridge.Best(Look, here, Walk, seed)?.Far ?? Corner(here, Walk, seed, IsAnywhere),
            PlaceKind.Waterside => Shore(ByWater(here, InSight, seed)),
            PlaceKind.Shore => Shore(ByWater(here, Walk, seed)),
            _ => Corner(here, Walk, seed, IsAnywhere),
        };
        return LatLng.Of(corner);
    }

    static TileMap Look(Tile tile) => Land.TileAt(tile.Corner);

    /// <summary>A place for a door beside the road at such a corner.</summary>
    public static LatLng Beside(LatLng corner)
    {
        var at = corner.ToSpot();
        var plot = new Plot(at - new Spot(DoorReach, DoorReach), 2 * DoorReach, 1);
        return LatLng.Of(plot.AtRoadside(DoorRoom) ?? at);
    }

    static bool IsAt(LatLng place, Spot town) => (place.ToSpot() - town).Length < Neighbouring;

    static bool IsAnywhere(TileMap map, Spot at) => true;

    /// <summary>The place before the door; for a player who stands there already, a corner a few steps away that he sees from there.</summary>
    static Spot AtDoor(Spot here, int seed, Spot door) =>
        (door - here).Length > Here
            ? door
            : Corner(door, InSight / 2, seed, (map, at) => IsSeen(door, map.Tile.Corner + at));

    /// <summary>True when neither the door's own house, which faces the street, nor another one stands between.</summary>
    static bool IsSeen(Spot door, Spot at)
    {
        var map = Land.TileAt(door);
        if (
            map.NearestStreet(door - map.Tile.Corner) is { } street
            && Spot.Dot(at - door, map.Tile.Corner + street.At - door) <= 0
        )
            return false;
        var steps = (int)Math.Ceiling((at - door).Length / Step);
        return Enumerable.Range(1, steps).All(step => Land.IsOpen(Spot.Between(door, at, (double)step / steps), 0));
    }

    /// <summary>The corner by water with fish that is about so far away, or else the next one beyond that; the near end of a bridge where the country has none for miles.</summary>
    static Spot ByWater(Spot here, double away, int seed)
    {
        for (; away <= FarthestWater; away = Math.Max(Walk, 2 * away))
        {
            var corner = Corner(here, away, seed, (map, at) => IsByWater(map, at));
            var map = Land.TileAt(corner);
            if (IsByWater(map, corner - map.Tile.Corner))
                return corner;
        }
        return Bridge.Best(Look, here, Walk, seed)?.Near ?? here;
    }

    /// <summary>The bank below a street, as far as the way down is open.</summary>
    static Spot Shore(Spot street) => Descend(street, Bank, isOnFoot: true);

    /// <summary>Goes down towards the water, and into it with a depth below 0.</summary>
    static Spot Descend(Spot at, double depth, bool isOnFoot)
    {
        for (var steps = 0; steps < MostSteps && Land.Atlas.Ground.Dry(at) > depth; steps++)
        {
            var next = Enumerable
                .Range(0, Ways)
                .Select(way => at + new Spot(Math.Cos(way * Math.Tau / Ways), Math.Sin(way * Math.Tau / Ways)) * Step)
                .MinBy(Land.Atlas.Ground.Dry);
            if (Land.Atlas.Ground.Dry(next) >= Land.Atlas.Ground.Dry(at) || isOnFoot && !Land.IsOpen(next, Step))
                break;
            at = next;
        }
        return at;
    }

    /// <summary>The street corner next to the nearest of `facts` that is farther than `least` from here. `away` keeps a distance from its middle, where a town's square has its landmark.</summary>
    static Spot AtFact(Spot here, IEnumerable<Spot> facts, double least, double away = 0) =>
        Corner(facts.Where(at => (at - here).Length > least).MinBy(at => (at - here).Length), away, 0, IsAnywhere);

    /// <summary>The corner that lies best: of the kind wished, on this side of the water, and as far away as wished. The kind weighs most.</summary>
    static Spot Corner(Spot here, double away, int seed, Func<TileMap, Spot, bool> isRight)
    {
        var lot = new Random(seed);
        var reach = away + (away > InSight ? Worth : Tile.Of(here).Side / 2);
        var (low, high) = (Tile.Of(here - new Spot(reach, reach)), Tile.Of(here + new Spot(reach, reach)));
        var (best, cost) = (here, double.MaxValue);
        var easy = Math.Max(Surroundings.EasyHeight, Land.Atlas.Ground.Height(here));
        for (var x = low.X; x <= high.X; x++)
        for (var y = low.Y; y <= high.Y; y++)
        {
            var map = Land.TileAt(new Tile(x, y).Corner);
            foreach (var node in Corners(map))
            {
                var at = map.Tile.Corner + node;
                var price = Math.Abs((at - here).Length - away) + lot.NextDouble() * away / 2;
                if (price < cost && !isRight(map, node))
                    price += 2 * Worth;
                if (price < cost && !IsOnThisShore(here, at))
                    price += Worth;
                if (price < cost)
                    price += Climb * Math.Max(0, Land.Atlas.Ground.Height(at) - easy);
                if (price < cost)
                {
                    best = at;
                    cost = price;
                }
            }
        }
        return best;
    }

    static IEnumerable<Spot> Corners(TileMap map) =>
        map
            .Roads.Where(road => road.Kind is not (RoadKind.Rail or RoadKind.Expressway))
            .Select(road => road.From)
            .Distinct()
            .Select(node => map.Nodes[node]);

    static bool IsByWater(TileMap map, Spot at) =>
        map.Water.Count > 0
        && map.Tile.Corner + at is var corner
        && Land.Atlas.Ground.Dry(corner) is > 0 and < Waterside
        && HasFish(Shore(corner));

    /// <summary>Whether the water below this place is wide enough for fish, which brooks aren't.</summary>
    public static bool HasFish(Spot bank) =>
        Land.Atlas.Ground.Dry(Descend(bank, -FishRoom, isOnFoot: false)) <= -FishRoom;

    /// <summary>True when no water lies on the straight line between the two places.</summary>
    static bool IsOnThisShore(Spot here, Spot at)
    {
        for (var share = 0.0; share < 1; share += Stride / Walk)
            if (Land.Atlas.Ground.Dry(Spot.Between(here, at, share)) < 0)
                return false;
        return true;
    }

    static bool IsByRails(TileMap map, Spot at) =>
        map.Roads.Exists(road =>
            road.Kind == RoadKind.Rail && at.To(map.Nodes[road.From], map.Nodes[road.To]) < Trackside
        );

    static bool IsInGreen(TileMap map, Spot at) =>
        map.Woods.Count > 0 && map.Woods.Exists(ring => ring.Min(edge => (edge - at).Length) < 60)
        || map.Regions.Exists(region =>
            region.Kind is RegionKind.Park or RegionKind.Forest && region.Ring.Min(edge => (edge - at).Length) < 30
        );
}
