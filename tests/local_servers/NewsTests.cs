/*
 * Checks what the servers call new to a player, on a clock that the test sets by hand. Each test
 * has a host and a client of its own on a fresh temporary folder. The helpers at the end ask in
 * three ways: by a visit, by the top list with its new ids, and by the list of important news.
 * Asking or opening can change what counts as new, so the order of the calls is part of each test.
 */
using Brevant.Net;
using LocalServers;
using LocalServers.Game;

namespace Tests.LocalServers;

public sealed class NewsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly ServerHost host;
    readonly ServerClient game;

    public NewsTests()
    {
        host = TestServers.Start(folder);
        game = new ServerClient(host.Url);
    }

    public void Dispose()
    {
        game.Dispose();
        host.Dispose();
        // Comes last, because the host works in this folder until it is disposed.
        Directory.Delete(folder, true);
    }

    [Fact]
    public void What_came_since_the_last_visit_is_new_once_and_small_pieces_do_not_greet()
    {
        var first = new DateTime(2026, 12, 21, 12, 0, 0);
        host.Game.Clock.Now = first;
        game.Register();
        Assert.Empty(Greeting());
        host.Game.Clock.Now = first.AddDays(1);
        Assert.Equal(["町の、いい日"], Greeting());
        // The greeting was used up by the call before, and the same piece must not turn up as new
        // in the list either.
        Assert.Empty(Greeting());
        Assert.Empty(New());
        host.Game.Clock.Now = first.AddDays(2);
        Assert.Empty(Greeting());
        Assert.Equal(["ポケットのかるい水曜日"], New());
        // He has opened a piece before the list does.
        host.Game.Clock.Now = first.AddDays(3);
        var piece = game.Send(new NewsListApi())!.NewsList[0];
        game.Send(new NewsShowApi { Param = { Id = piece.Id } });
        Assert.DoesNotContain(piece.Title, New());
        // The news about Friday is over.
        host.Game.Clock.Now = first.AddDays(5);
        var later = New();
        Assert.Contains(later, title => title.Contains("土曜日"));
        Assert.DoesNotContain(later, title => title.Contains("金曜日"));
    }

    [Fact]
    public void Important_news_has_a_dot_until_it_is_read()
    {
        game.Register();
        // Single fails unless exactly one piece has a dot, and hands that one over.
        var id = Assert.Single(Important(), news => news.IsVisibleBatch).Id;
        game.Send(new NewsImportantShowApi { Param = { Id = id } });
        Assert.DoesNotContain(Important(), news => news.IsVisibleBatch);
    }

    /// <summary>
    /// The 2000 put before the day is a leap year, so 02-29 can be parsed. On 2027-03-01 the last
    /// such day was 2027-02-28; on 2028-02-28 that is still the answer, as the 29th comes a day
    /// later.
    /// </summary>
    [Theory]
    [InlineData("12-30", "2027-01-02", "2026-12-30")]
    [InlineData("12-30", "2026-12-30", "2026-12-30")]
    [InlineData("02-29", "2027-03-01", "2027-02-28")]
    [InlineData("02-29", "2028-02-28", "2027-02-28")]
    public void Words_of_a_day_reach_into_the_next_year(string day, string now, string last) =>
        Assert.Equal(DateTime.Parse(last), MessageRules.LastTime(DateTime.Parse($"2000-{day}"), DateTime.Parse(now)));

    string[] Greeting() => [.. game.Visit().UnreadNewsList.Select(news => news.Title)];

    string[] New()
    {
        var list = game.Send(new NewsTopApi())!;
        return [.. list.NewsList.Where(news => list.NewIds!.Contains(news.Id)).Select(news => news.Title)];
    }

    ImportantNews[] Important() => game.Send(new NewsImportantListApi())!.ImportantNewsList;
}
