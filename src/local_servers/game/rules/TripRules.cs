/*
 * Answers which towns and places lie near a position, records visits to towns and stations, and
 * moves the robot between them for a fare. A journey is first quoted by the transportation request
 * and then made by the move request; for towns both get the price from Towns.Trip. Heliports take
 * a branch of their own through Flights in both requests. Visits report the walk before anything
 * else is stored.
 */
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>Towns that a user comes to, and the ways between them.</summary>
static class TripRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<MapPoiRequest, MapPoiResponse>(
            (call, request, answer) =>
            {
                var at = Globe.ToSpot(request.Latitude, request.Longitude);
                answer.Cities = Towns.Around(call, at);
                // Landmarks are worked out from the towns just found, so Cities has to be filled
                // first.
                answer.MapCommonObjects = Towns.Landmarks(call, answer.Cities);
                answer.Signboards = Quests.Signs(call);
                answer.Posts = Roadside.PostBoxes(call, at);
                answer.ConvenienceStores = Roadside.Stores(call, at);
                answer.Heliports = Roadside.Heliports(call, at);
                answer.NamedAreas = Dungeons.Around(call, at);
                answer.TimeLimitedNamedAreas = Festivals.Around(call, at);
                answer.TimeLimitedNamedAreaEventInfo = Festivals.Info(call, answer.TimeLimitedNamedAreas)!;
                // The remark is chosen from the filled answer, so this stays after the assignments
                // above; a property filled later would be missed.
                if (WayRemarks.At(call, at, answer) is { } remark)
                    Talks.Tell(call, remark);
            }
        );
        rules.Add<MapVisitCityRequest, MapVisitCityResponse>(
            (call, request, answer) =>
            {
                Walk.Report(call, request);
                var city = Towns.Find(call, request.CityId);
                // The visit must be looked up before the record is stored below. Stored first, it
                // would be found at once and the notice for a first visit would never be sent.
                if (call.Find<UserCity>(city.Id.ToString()) is null)
                    call.Tell(
                        new InAppNotification
                        {
                            Type = InAppNotificationType.VisitToCity,
                            Title = city.FullName,
                            Message = "はじめて来た駅前です",
                            Params = [city.Id],
                        }
                    );
                call.Change(new UserCity { UserId = call.UserId, CityId = (ulong)city.Id });
                Talks.Tell(
                    call,
                    city.CityType == CityType.MegaCity ? MapGeneralTalkType.VisitMegaCity : MapGeneralTalkType.VisitCity
                );
            }
        );
        rules.Add<MapVisitStationRequest, MapVisitStationResponse>(
            (call, request, answer) =>
            {
                Walk.Report(call, request);
                var city = Towns.Find(call, request.CityId);
                // A town that isn't a city has no station, so the request is refused before any
                // record or deed is made.
                if (!city.IsCity)
                    throw new Refusal(ErrorType.Notification, "この町には、まだ駅がありません。");
                // The first station is explained.
                if (call.All<UserStation>().Count == 0)
                    Lessons.PutOff(call);
                // Stored after the count above, which would otherwise never be zero and would skip
                // the first station's lesson handling.
                call.Change(new UserStation { UserId = call.UserId, CityId = (ulong)city.Id });
                answer.ClearedQuests = Deeds.Report(call, Deed.VisitStation).Cleared;
            }
        );
        rules.Add<MapTransportationRequest, MapTransportationResponse>(
            (call, request, answer) =>
            {
                if (request.TransportationType == TransportationType.Heliport)
                {
                    // A flight has one destination, so the list holds a single trip; the departure
                    // is given as a trip from the place to itself, as with towns below.
                    var (from, to) = Flights.From(call, request.TransportationId);
                    answer.Departure = Flights.Trip(from, from);
                    answer.Destinations = [Flights.Trip(from, to)];
                    return;
                }
                var here = Towns.Find(call, request.TransportationId);
                answer.Departure = Towns.Trip(call, here, here);
                answer.Destinations = Towns.Destinations(call, here);
            }
        );
        rules.Add<MapMoveRequest, MapMoveResponse>(Move);
    }

    static void Move(Call call, MapMoveRequest request, MapMoveResponse answer)
    {
        if (request.DestinationTransportationType == TransportationType.Heliport)
        {
            // Only the departure is passed on: the destination id of the request plays no part in
            // a flight.
            Flights.Take(call, request.DepartureTransportationId);
            return;
        }
        var from = Towns.Find(call, request.DepartureTransportationId);
        var to = Towns.Find(call, request.DestinationTransportationId);
        // Checked before payment, so a refused journey costs nothing.
        if (!Towns.IsOpen(call, to))
            throw new Refusal(ErrorType.Notification, "その駅は、まだひらいていません。");
        // The price is worked out again here from the two towns, not read from the request.
        // Payment comes before arrival, so if it throws, the robot stays where it was.
        Pay(call, Towns.Trip(call, from, to));
        WalkedPlace.Arrive(call, Towns.Platform(to));
    }

    /// <summary>
    /// Charges the three parts of a trip's price, coins first, then blue and green sparks. Each
    /// goes through PayItem even when its amount is zero.
    /// </summary>
    public static void Pay(Call call, Transportation trip)
    {
        call.PayItem(CommonItem.COIN_ITEM_ID, trip.Fare);
        call.PayItem(CommonItem.BLUESPARK_ITEM_ID, trip.RequiredBlueSpark);
        call.PayItem(CommonItem.GREENSPARK_ITEM_ID, trip.RequiredGreenSpark);
    }
}
