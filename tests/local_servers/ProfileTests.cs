/*
 * Checks the record in a player's profile, which must survive a restart, and that of a neighbour.
 * Some deeds are sent as the game sends them, others are reported straight to the servers' rules
 * through Call(). The record is read by the same rules before and after.
 */
using Brevant.Net;
using LocalServers.Game;

namespace Tests.LocalServers;

public sealed class ProfileTests : OneUserTests
{
    /// <summary>The ten numbers of the record are: way, chargers, height, enemies, quick ones, gifts, coins, furniture, boxes, chips.</summary>
    [Fact]
    public void The_record_tells_what_was_done_also_after_a_restart()
    {
        var user = game.User!.Id;
        Assert.Equal("0 0 0 0 0 3 0 0 0 0", Record(user));
        var call = Call();
        game.Send(
            new MapSaveApi
            {
                Param =
                {
                    Latitude = 35.68,
                    Longitude = 139.76,
                    Altitude = 12,
                    UserMovements = [new UserMovement { DistanceMoved = 1540 }],
                },
            }
        );
        Deeds.Report(call, Deed.Defeat, "コマリン");
        // In time for a quest, but without the bonus that the profile counts.
        Deeds.Report(call, Deed.QuickDefeat, "コマリン");
        Deeds.Report(call, Deed.PickUp, nameof(MapItemAppearanceType.Default));
        call.Give(CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, 30));
        YellBook.CountDefeat(call, call.Master.Tables.GiftItemList[^1], 100, 0);
        Restart();
        // The 1540 metres show as 1.5. Of the two defeats only the plain one counts, the gifts go
        // from the newcomer's 3 to 4, and the 30 coins are those given above.
        Assert.Equal("1.5 0 12 1 0 4 30 0 1 0", Record(user));
    }

    [Fact]
    public void A_neighbour_has_done_something_too()
    {
        var neighbour = host.Game.Master.Neighbours[0].Id;
        var record = ProfileRules.Profile(Call(), neighbour).UserGameRecord;
        Assert.True(record.TotalKillEnemyAmount > 0);
    }

    string Record(string user)
    {
        // The call is built here with an answer that is thrown away, as reading changes nothing
        // that the end of the test must know of.
        var record = ProfileRules.Profile(new Call(host.Game, user, new ResponseBase()), user).UserGameRecord;
        return string.Join(' ', Enumerable.Range(0, 10).Select(record.GetValue));
    }
}
