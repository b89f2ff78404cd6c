/*
 * Checks the marks that tell a player of something new, as the server's answers carry them. A
 * login by UserTopApi gives the whole state, while the sync that Next sends gives only news and
 * null when there is none. The second test moves the server's clock from day to day and looks at
 * the mark on the way to the town.
 */
using Brevant.Net;
using LocalServers.Game;

namespace Tests.LocalServers;

public sealed class BadgesTests : OneUserTests
{
    BadgeDataSet? Next() => game.Send(new UserDeviceSyncInfoApi())!.BadgeDataSet;

    [Fact]
    public void A_mark_is_told_of_once_and_goes_out_once_the_player_has_looked()
    {
        var first = game.Send(new UserTopApi())!.BadgeDataSet!;
        Assert.Equal((false, false, false), (first.HasNewItem, first.HasNewEquipment, first.HasNewMyRoomStorage));
        Assert.Null(Next());

        Call().Give(CommonItem.Of(CommonItemType.ConsumableItem, 4000111, 1));
        Call().Give(CommonItem.Of(CommonItemType.Backpack, 2, 1));
        var news = Next()!;
        // PresentCount is null because nothing about presents has changed since the last answer.
        Assert.Equal((true, true, null), (news.HasNewItem, news.HasNewEquipment, news.PresentCount));
        Assert.Null(Next());

        Assert.False(game.Send(new ItemDisableAllNewBadgeForConsumableApi())!.BadgeDataSet!.HasNewItem);
        Assert.True(game.Send(new UserTopApi())!.BadgeDataSet!.HasNewEquipment, "a login tells of everything");
    }

    [Fact]
    public void What_begins_in_the_town_marks_the_way_there_until_the_player_has_gone()
    {
        Story.BeginAt(host.Game.Store, Call().UserId, 14);
        HomeMapBadgeType MarkOn(DateTime day)
        {
            host.Game.Clock.Now = day.AddHours(9);
            return game.Send(new UserTopApi())!.BadgeDataSet!.HomeMapBadgeType;
        }
        // A festival begins with each third day.
        var first = Festivals.BeganAt(new DateTime(2026, 12, 21));
        // Six days hold two beginnings of a festival, hence the two marks counted below.
        var days = Enumerable.Range(0, 6).Select(day => first.AddDays(day));

        // ToArray plays the days just once and in order; a lazy query would send everything again
        // for each assertion.
        var marks = days.Select(day =>
            {
                var mark = MarkOn(day);
                // Asking alone doesn't use the mark up; only MapInitApi does.
                Assert.Equal(mark, MarkOn(day));
                game.Send(new MapInitApi());
                Assert.Equal(HomeMapBadgeType.PlayingMainEpisode, MarkOn(day));
                return mark;
            })
            .ToArray();

        Assert.Equal(2, marks.Count(mark => mark == HomeMapBadgeType.InTimeLimitedNamedArea));
        Assert.Contains(HomeMapBadgeType.InCampaign, marks);
        Assert.Contains(HomeMapBadgeType.PlayingMainEpisode, marks);
    }
}
