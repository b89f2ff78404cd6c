/*
 * Checks when the book of fan points has news to tell and which ranks it names. The book remembers
 * the points it was last given, so the order of calls matters: the first sets the starting point,
 * the next may bring news, and the same points again bring none.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.Home;

public class FanPointTests
{
    /// <summary>
    /// Rank 1 begins at 0 points, rank 2 at 100 and rank 3 at 400. Going from 20 to 100 fills the
    /// meters of ranks 1 and 2; going from 150 to 250 stays within rank 2.
    /// </summary>
    readonly FanPointBook book = new()
    {
        Ranks =
        [
            .. new[] { 0, 100, 400 }.Select((point, i) => new UserCommentLevelSetting { Level = i + 1, Point = point }),
        ],
    };

    /// <summary>The ranks whose meters are filled.</summary>
    [Theory]
    [InlineData(20, 20, null)]
    [InlineData(20, 90, null)]
    [InlineData(20, 100, "1 2")]
    [InlineData(99, 900, "1 2 3")]
    [InlineData(150, 250, "2")]
    [InlineData(900, 2000, "3")]
    [InlineData(900, 10, null)]
    public void A_good_evening_is_told_once_with_each_rank_on_the_way(int before, int now, string? ranks)
    {
        Assert.Null(Tell(before));
        Assert.Equal(ranks, Tell(now));
        Assert.Null(Tell(now));
    }

    [Fact]
    public void An_evening_with_all_performers_is_told_once()
    {
        UserCommentLevel[] All(int points) =>
            [.. Enumerable.Range(1, 8).Select(id => new UserCommentLevel { PellomaId = id, Point = points * id })];

        Assert.Null(book.TakeNews(All(0)));
        // Performer 1 rises to 110 points and performer 8 to 880, so all eight have news. The book
        // names the eighth and counts the other seven.
        var news = book.TakeNews(All(110))!;
        Assert.Equal((8, 7), (news.ActorId, news.Others));
        Assert.Null(book.TakeNews(All(110)));
    }

    string? Tell(int points) =>
        book.TakeNews([new UserCommentLevel { PellomaId = 1, Point = points }]) is { } news
            ? string.Join(' ', news.LevelDataList.Select(level => level.Level))
            : null;
}
