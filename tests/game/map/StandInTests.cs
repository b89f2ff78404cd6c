/*
 * Goes into the post office, from there to its shop and on to the counter, where a line has to say
 * that the keeper is out; each screen must be there before the next tap.
 */
using Brevant.Net;

namespace Tests.Game.Maps;

/// <summary>The story has called somebody away who keeps a shop.</summary>
public sealed class StandInTests() : PlayedTests(part: 20)
{
    [Fact]
    public void ポトン_minds_the_post_office_while_its_keeper_is_away()
    {
        player.GoToTown();
        Counter.GoInto(player, FacilityType.PostOffice);
        album.Shoot(player, "hall");
        player.Tap("お店を見る");
        player.WaitFor<UIMapPostOffice>();
        player.Step(60);
        album.Shoot(player, "counter");
        player.Tap("窓口の品物を見る");
        player.AssertReads<UIMapFacilityShop>("局長は、お出かけです");
        player.AssertNoErrors();
    }
}
