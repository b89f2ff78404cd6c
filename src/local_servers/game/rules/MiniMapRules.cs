/*
 * Answers the map's requests for places around a point, for the name of a spot, and for a jump to
 * where the player himself is. Places are picked anew for each request from the middle of the view
 * and the zoom, while jumps are counted in a saved record that holds for one day. All three
 * handlers call TellJumps, which sends the number of jumps left, but only the jump itself raises
 * the count.
 */
using Brevant;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What the folding map shows, and the jump to where the player himself is.</summary>
static class MiniMapRules
{
    /// <summary>Zoom of the closest scales.</summary>
    const int NearZoom = 12;

    /// <summary>Greater towns can be seen from higher up.</summary>
    static bool IsSeen(City city, int zoom) =>
        zoom >= NearZoom || city.CityType == CityType.MegaCity || zoom >= 10 && city.CityType == CityType.City;

    /// <summary>How far away a festival is shown: no farther than one can walk.</summary>
    const double FestivalReach = 3000;

    /// <summary>How far the map shows places, in metres, by its scale.</summary>
    static double Reach(int zoom) =>
        zoom >= NearZoom ? 20_000
        : zoom >= 10 ? 130_000
        : 400_000;

    public static void AddTo(Rules rules)
    {
        rules.Add<MapPoiForMiniMapRequest, MapPoiForMiniMapResponse>(
            (call, request, answer) =>
            {
                var middle = new LatLng(request.Latitude, request.Longitude);
                var explored = Explored.Of(call);
                // A city must pass both tests, its kind for this zoom and its distance. At zoom
                // 10, MegaCity and City within 130 km are listed and smaller kinds are left out;
                // at zoom 9 only MegaCity within 400 km remains. True sorts above false here, so
                // MegaCity comes first, then whatever else has IsCity set.
                answer.Cities =
                [
                    .. call
                        .Master.Tables.Cities.Where(city => IsSeen(city, request.ZoomLevel))
                        .Where(city => IsNear(middle, city.LatLng, Reach(request.ZoomLevel)))
                        .OrderByDescending(city => city.CityType is CityType.MegaCity)
                        .ThenByDescending(city => city.IsCity),
                ];
                answer.Posts = request.ZoomLevel >= NearZoom ? Roadside.PostBoxes(call, middle.ToSpot()) : [];
                // Neither the middle nor the zoom matters here: open quests are sent wherever they
                // lie, as long as their place was found.
                answer.QuestLocations =
                [
                    .. Quests.Open(call).Select(rule => Quests.Location(call, rule)).Where(place => place.IsFound),
                ];
                answer.TimeLimitedNamedAreas = Festivals.Around(call, middle.ToSpot(), FestivalReach);
                // Built from the areas set just above, so the two lines can't change places.
                answer.TimeLimitedNamedAreaEventInfo = Festivals.Info(call, answer.TimeLimitedNamedAreas)!;
                answer.UserHex5List = [.. explored.Hexes];
                answer.HexProgressRate = explored.Rate(call);
                TellJumps(call);
            }
        );
        rules.Add<MapAreaNameRequest, MapAreaNameResponse>(
            (call, request, answer) =>
            {
                (answer.PrefectureName, answer.CityName) = WalkedPlace.NamesAt(
                    new LatLng(request.Latitude, request.Longitude)
                );
                // Who is about to jump may have opened the map before the afternoon.
                TellJumps(call);
            }
        );
        rules.Add<MapMovePresentLocationRequest, MapMovePresentLocationResponse>(
            (call, request, _) =>
            {
                var jumps = JumpsToday(call);
                // Refuses before anything is counted or moved, so a refused jump leaves the record
                // and the player's place as they were.
                if (jumps.Count >= JumpsADay(call))
                    throw new Refusal(ErrorType.Notification, "いまは、もう飛べません。午後3時に、また飛べます。");
                jumps.Count++;
                // Must come before TellJumps, which looks the record up again: the first jump of a
                // day is counted in a new object that the store doesn't hold yet.
                call.Save(jumps);
                TellJumps(call);
                WalkedPlace.Keep(call, new LatLng(request.UserLatitude, request.UserLongitude));
                Talks.Tell(call, MapGeneralTalkType.MovePresentLocation);
            }
        );
    }

    static int JumpsADay(Call call) => call.Master.Numbers.MaxNumOfWarps;

    /// <summary>
    /// A record of an earlier day is passed over, not reset, and the new one starts at 0 without
    /// being saved. With the day starting at 15:00, a jump at 14:59 on the 5th counts for the 4th,
    /// and one at 15:00 for the 5th.
    /// </summary>
    static Jumps JumpsToday(Call call) =>
        call.Find<Jumps>() is { } today && today.Day == Day(call) ? today : new Jumps { Day = Day(call) };

    /// <summary>The day of the jumps, which begins in the afternoon.</summary>
    static DateTime Day(Call call) => call.Now.AddHours(-15).Date;

    static void TellJumps(Call call)
    {
        // The player must already have a UserMapAttribute; none is made here.
        var attribute = call.Find<UserMapAttribute>()!;
        attribute.NumOfWarpsRemainingToday = JumpsADay(call) - JumpsToday(call).Count;
        call.Change(attribute);
    }

    /// <summary>
    /// Compares squares, which spares a square root; a place exactly at the limit is not near.
    /// </summary>
    static bool IsNear(LatLng a, LatLng b, double metres) => MapMathUtil.CalculateDistanceSqr(a, b) < metres * metres;

    [Serializable]
    class Jumps
    {
        public DateTime Day;
        public int Count;
    }
}
