/*
 * Prices and carries out helicopter flights, where each heliport leads to the single one named by
 * its `ToHeliportId`. `Take` looks up the pair, has the trip paid for and then moves the user.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Helicopters go round Japan: from each heliport to that of the next prefecture.</summary>
static class Flights
{
    /// <summary>In coins.</summary>
    const int Fare = 60,
        KilometresForCoin = 2;

    /// <summary>
    /// An unknown id is refused, so callers needn't check it.
    /// </summary>
    public static (Heliport From, Heliport To) From(Call call, int id)
    {
        var all = call.Master.Tables.Heliports;
        var from = Array.Find(all, heliport => heliport.Id == id)
            ?? throw new Refusal(ErrorType.Notification, "そのヘリポートは、地図にありませんでした。");
        return (from, Array.Find(all, heliport => heliport.Id == from.ToHeliportId)!);
    }

    /// <summary>
    /// The fare grows by a coin for each full two kilometres: 101 km cost 60 + 50 = 110. A heliport
    /// that leads to itself costs no coins.
    /// </summary>
    public static Transportation Trip(Heliport from, Heliport to)
    {
        var kilometres = (to.LatLng.ToSpot() - from.LatLng.ToSpot()).Length / 1000;
        return new Transportation
        {
            TransportationId = to.Id,
            TransportationType = TransportationType.Heliport,
            LocationSourceType = LocationSourceType.Heliport,
            Name = to.Name,
            Latitude = to.Latitude,
            Longitude = to.Longitude,
            Fare = from.Id == to.Id ? 0 : Fare + (int)(kilometres / KilometresForCoin),
            RequiredBlueSpark = Towns.MarblesFor(kilometres),
        };
    }

    public static void Take(Call call, int id)
    {
        var (from, to) = From(call, id);
        // Payment comes first: if it throws, the user stays where he was and no deed is reported.
        TripRules.Pay(call, Trip(from, to));
        WalkedPlace.Keep(call, to.LatLng);
        Deeds.Report(call, Deed.TakeHeliport);
    }
}
