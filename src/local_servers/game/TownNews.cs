using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What the home's way to the town is marked for. A festival or a campaign that has begun is told of until the player has gone there; else the story is.</summary>
static class TownNews
{
    const int DaysOfWeek = 7;

    public static HomeMapBadgeType Mark(Call call)
    {
        if (Festivals.AreKnown(call))
        {
            var last = call.Find<LastLook>()?.At ?? default;
            if (last < Festivals.BeganAt(call.Now))
                return HomeMapBadgeType.InTimeLimitedNamedArea;
            if (last < CampaignBeganAt(call))
                return HomeMapBadgeType.InCampaign;
        }
        // An errand leads elsewhere than into the town, and the days after the story lead nowhere.
        return Story.Progress(call).Cleared || Story.Part(call).Episode.IsAfterStory
            ? HomeMapBadgeType.None
            : HomeMapBadgeType.PlayingMainEpisode;
    }

    public static void LookAround(Call call) => call.Save(new LastLook { At = call.Now });

    /// <summary>When today's campaign began, which may be days ago; null without one.</summary>
    static DateTime? CampaignBeganAt(Call call)
    {
        var campaigns = call.Master.Campaigns;
        var kind = campaigns[call.Now.DayOfWeek].FirstOrDefault()?.BoostType;
        return Enumerable
            .Range(0, DaysOfWeek)
            .Select(days => call.Now.Date.AddDays(-days))
            .TakeWhile(day => kind is not null && campaigns[day.DayOfWeek].FirstOrDefault()?.BoostType == kind)
            .Cast<DateTime?>()
            .LastOrDefault();
    }

    [Serializable]
    class LastLook
    {
        public DateTime At;
    }
}
