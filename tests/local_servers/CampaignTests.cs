using Brevant.Net;
using LocalServers;
using LocalServers.Game;

namespace Tests.LocalServers;

public class CampaignTests
{
    [Theory]
    [InlineData("2026-12-23", BoostType.Coin, 45)]
    [InlineData("2026-12-23", BoostType.Exp, 30)]
    [InlineData("2026-12-24", BoostType.Coin, 30)]
    [InlineData("2026-12-27", BoostType.Exp, 45)]
    public void Some_things_count_more_on_their_day_of_the_week(string day, BoostType type, int expected)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using (var host = ServerHost.Start(new ServerSettings { DataFolder = folder, MakesContent = false }))
        {
            host.Game.Clock.Now = DateTime.Parse(day);
            Assert.Equal(expected, Campaigns.Boost(new Call(host.Game, null, new ResponseBase()), type, 30));
        }
        Directory.Delete(folder, true);
    }
}
