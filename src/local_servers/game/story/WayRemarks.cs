using Brevant;
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>What ポトン has to say about what the robot comes near, and about where it wants to go.</summary>
static class WayRemarks
{
    /// <summary>Units: near a town, and next to a house.</summary>
    const double NearTown = 700,
        AtHouse = 120;

    public static MapGeneralTalkType? At(Call call, Spot at, MapPoiResponse around)
    {
        if (!call.HasDone(DividedTutorialFlag.IsClearedQuest) || StoryWay.LeadsNear(call, at))
            return null;
        double Away(MapPlace place) => (place.LatLng.ToSpot() - at).Length;
        var town = around.Cities.MinBy(Away);
        // The arrival in a new town has words of its own, which come first.
        if (town is not null && Away(town) < Towns.InTown)
            return !town.IsCity ? MapGeneralTalkType.VisitTown
                : call.Find<UserCity>($"{town.Id}") is null ? null
                : call.Find<UserStation>($"{town.Id}") is null ? MapGeneralTalkType.NearStation
                : null;
        if (Array.Exists(around.ConvenienceStores, store => Away(store) < AtHouse))
            return MapGeneralTalkType.NearConvenience;
        if (town is not { IsCity: true } || Away(town) > NearTown)
            return null;
        var (isLarge, isKnown) = (town.CityType == CityType.MegaCity, call.Find<UserCity>($"{town.Id}") is not null);
        return (isLarge, isKnown) switch
        {
            (false, false) => MapGeneralTalkType.NearCity,
            (true, false) => MapGeneralTalkType.NearMegaCity,
            (false, true) => MapGeneralTalkType.NearVisitedCity,
            (true, true) => MapGeneralTalkType.NearVisitedMegaCity,
        };
    }

    /// <summary>The remark about a quest's place to which the player has just chosen to go.</summary>
    public static MapGeneralTalkType On(Call call, LatLng goal, int quest) =>
        Quests.Rule(call, quest) is var rule && rule.Quest.IsMysteryQuest ? MapGeneralTalkType.DestinationSetEnigma
        : (goal.ToSpot() - WalkedPlace.Of(call).ToSpot()).Length < Towns.InTown ? MapGeneralTalkType.DestinationSetEyes
        : Witnesses.Has(call, rule) ? MapGeneralTalkType.DestinationSetPoint
        : Array.Exists(Quests.Chests(call), chest => chest.QuestId == quest) ? MapGeneralTalkType.DestinationSetTreasure
        : MapGeneralTalkType.DestinationSetArea;
}
