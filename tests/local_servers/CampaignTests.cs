/*
 * Sets the shared server's clock to a given day and checks whether a base of 30 is boosted by half
 * to 45.
 */
using Brevant.Net;
using LocalServers.Game;

namespace Tests.LocalServers;

public class CampaignTests(SharedServers servers) : IClassFixture<SharedServers>
{
    /// <summary>
    /// 23 December 2026 is a Wednesday, the 24th a Thursday, the 27th a Sunday.
    /// </summary>
    [Theory]
    [InlineData("2026-12-23", BoostType.Coin, 45)]
    [InlineData("2026-12-23", BoostType.Exp, 30)]
    [InlineData("2026-12-24", BoostType.Coin, 30)]
    [InlineData("2026-12-27", BoostType.Exp, 45)]
    public void Some_things_count_more_on_their_day_of_the_week(string day, BoostType type, int expected)
    {
        var server = servers.Host.Game;
        server.Clock.Now = DateTime.Parse(day);
        Assert.Equal(expected, Campaigns.Boost(new Call(server, null, new ResponseBase()), type, 30));
    }
}
