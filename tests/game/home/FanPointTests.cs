using Brevant;
using Brevant.Net;

namespace Tests.Game.Home;

public class FanPointTests
{
    static readonly UserCommentLevelSetting[] Ranks =
    [
        .. new[] { 0, 100, 400 }.Select((point, i) => new UserCommentLevelSetting { Level = i + 1, Point = point }),
    ];

    [Theory]
    [InlineData(20, 20, null)]
    [InlineData(20, 80, "1")]
    [InlineData(20, 100, "1 2")]
    [InlineData(99, 900, "1 2 3")]
    [InlineData(900, 2000, "3")]
    public void The_meter_fills_once_for_each_rank_on_the_way(int before, int now, string? ranks)
    {
        var param = UIFanPointUpImpl.Param.Of(1, Ranks, before, now);
        Assert.Equal(ranks, param == null ? null : string.Join(' ', param.LevelDataList.Select(level => level.Level)));
    }
}
