using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What counts more on which days of the week, by `campaigns.csv`.</summary>
static class Campaigns
{
    public static BoostCampaign[] Today(Call call) => [.. call.Master.Campaigns[call.Now.DayOfWeek]];

    public static int Boost(Call call, BoostType type, int amount) => BoostCampaign.Boost(Today(call), type, amount);
}
