using Brevant;
using Brevant.Net;
using Country;

/// <summary>The way to a place that is too far to walk: by train between two stations or, where none leads there, with a ticket. The game shows it and the server pays for it, so both ask here.</summary>
public sealed record FarWay(City? From = null, City? To = null)
{
    /// <summary>Metres: how far one walks, and how far from every shore the sea is open. No bridge leads over such water.</summary>
    const double MostWalk = 20_000,
        OpenSea = 1000;

    /// <summary>Metres to a train, some three minutes: from farther away one uses a ticket.</summary>
    const double MostToTrain = 5000;

    /// <summary>Units between the places at which a way is looked at.</summary>
    const double Step = 250;

    public bool TakesTicket => To is null;

    /// <summary>The way there, with trains between these towns; null if the robot can walk.</summary>
    public static FarWay? Find(City[] cities, LatLng here, LatLng goal) =>
        IsWalk(here, goal) ? null
        : Station(cities, here) is { } from
        && Station(cities, goal) is { } to
        && from != to
        && IsWithin(MostToTrain, here, from.LatLng)
        && IsWithin(MostToTrain, goal, to.LatLng)
        && !IsWalk(from.LatLng, goal)
            ? new(from, to)
        : new();

    /// <summary>Whether the robot can walk there: it takes some ten minutes, and no open sea lies between.</summary>
    public static bool IsWalk(LatLng from, LatLng to) =>
        IsWithin(MostWalk, from, to) && !IsSeaBetween(from.ToSpot(), to.ToSpot());

    static bool IsWithin(double metres, LatLng from, LatLng to) =>
        MapMathUtil.CalculateDistanceSqr(from, to) < metres * metres;

    static bool IsSeaBetween(Spot from, Spot to)
    {
        var steps = (int)((to - from).Length / Step) + 1;
        for (var step = 0; step <= steps; step++)
            if (Atlas.Shared.Ground.DryFromAfar(Spot.Between(from, to, (double)step / steps)) < -OpenSea)
                return true;
        return false;
    }

    /// <summary>The nearest to which one can walk; null where the sea lies round, or nothing for miles.</summary>
    public static City? Station(City[] cities, LatLng place) =>
        cities
            .Where(city => city.IsCity)
            .OrderBy(city => MapMathUtil.CalculateDistanceSqr(place, city.LatLng))
            .FirstOrDefault(city => IsWalk(place, city.LatLng));
}
