using Brevant;
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// Where a user's robot stands, and what that place is called.
static class WalkedPlace
{
    /// The client learns of it with this answer.
    public static void Keep(Call call, LatLng at)
    {
        if (at == default)
            return;
        var place = call.Find<UserLocation>()!;
        (place.Latitude, place.Longitude) = (at.Lat, at.Lng);
        (place.PrefectureNameJapanese, place.CityName) = NamesAt(at);
        place.PrefectureName = place.PrefectureNameJapanese;
        var prefecture = Quests.PrefectureCalled(call, place.PrefectureNameJapanese);
        place.PrefectureNameEnglish = $"{prefecture}";
        place.FieldId = call.Master.FieldOf(prefecture).FieldId;
        place.HasNotClearPrefectureQuest = Quests.HasOpenHere(call, place.PrefectureNameJapanese);
        call.Change(place);
        Explored.Keep(call, at);
    }

    /// The robot stands in the town's middle.
    public static void Arrive(Call call, City city) =>
        Arrive(call, new LatLng(city.LandingLatitude, city.LandingLongitude));

    /// The robot was carried there, and is dry.
    public static void Arrive(Call call, LatLng at)
    {
        Keep(call, at);
        var place = call.Find<UserLocation>()!;
        place.Depth = 0;
        call.Change(place);
    }

    public static LatLng Of(Call call)
    {
        var place = call.Find<UserLocation>()!;
        return new LatLng(place.Latitude, place.Longitude);
    }

    public static (string Prefecture, string City) NamesAt(LatLng at) =>
        Land.Atlas.NamesAt(Globe.ToSpot(at.Lat, at.Lng));
}
