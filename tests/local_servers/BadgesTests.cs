using Brevant.Net;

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
        Assert.Equal((true, true, null), (news.HasNewItem, news.HasNewEquipment, news.PresentCount));
        Assert.Null(Next());

        Assert.False(game.Send(new ItemDisableAllNewBadgeForConsumableApi())!.BadgeDataSet!.HasNewItem);
        Assert.True(game.Send(new UserTopApi())!.BadgeDataSet!.HasNewEquipment, "a login tells of everything");
    }
}
