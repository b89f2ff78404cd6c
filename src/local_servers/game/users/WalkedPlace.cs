using Brevant;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Where a user's robot stands, and what that place is called.</summary>
static class WalkedPlace
{
    /// <summary>Keeps where the robot stands. The client learns of it with this answer.</summary>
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
        (place.CameraLatitude, place.CameraLongitude) = (null, null);
        place.HasNotClearPrefectureQuest = Quests.HasOpenHere(call, place.PrefectureNameJapanese);
        call.Change(place);
        Explored.Keep(call, at);
        ComeToTown(call, at);
        if (CarriedTo(call) is not null)
            call.Save(new Carried());
        Towns.HandTicket(call);
    }

    /// <summary>Quests hear of each town, once the robot comes from another one. The client tells of towns with a station and greets them; of the others nobody else takes note.</summary>
    static void ComeToTown(Call call, LatLng at)
    {
        var last = call.Find<LastTown>() ?? new LastTown();
        if (Towns.At(call, at.ToSpot()) is not { } town || town.Id == last.CityId)
            return;
        last.CityId = town.Id;
        call.Save(last);
        if (!town.IsCity)
            call.Change(new UserCity { UserId = call.UserId, CityId = (ulong)town.Id });
        Deeds.Report(call, Deed.VisitTown, $"{town.Id}", RadioRules.IsOn(call) ? "Radio" : "");
    }

    /// <summary>The robot stands in the town's middle and looks at what is there.</summary>
    public static void Arrive(Call call, City city)
    {
        Arrive(call, new LatLng(city.LandingLatitude, city.LandingLongitude));
        var place = call.Find<UserLocation>()!;
        (place.CameraLatitude, place.CameraLongitude) = (city.Latitude, city.Longitude);
        call.Change(place);
    }

    /// <summary>The robot was carried there, and is dry.</summary>
    public static void Arrive(Call call, LatLng at)
    {
        Keep(call, at);
        var place = call.Find<UserLocation>()!;
        place.Depth = 0;
        call.Change(place);
    }

    /// <summary>Somebody fetches a robot that can't go on.</summary>
    public static void Fetch(Call call)
    {
        var city = Towns.Nearest(call, Of(call));
        Arrive(call, city);
        call.Save(new Carried { CityId = city.Id });
    }

    /// <summary>The town to which it was fetched, until it has moved there: who closes the game meanwhile hears of it at the next visit.</summary>
    public static int? CarriedTo(Call call) => call.Find<Carried>() is { CityId: > 0 } carried ? carried.CityId : null;

    public static LatLng Of(Call call) => call.Find<UserLocation>()!.LatLng;

    public static (string Prefecture, string City) NamesAt(LatLng at) => Land.Atlas.NamesAt(at.ToSpot());

    [Serializable]
    class LastTown
    {
        public int CityId;
    }

    [Serializable]
    class Carried
    {
        public int CityId;
    }
}
