using Brevant.Net;
using LocalServers;

namespace Tests.LocalServers;

public sealed class NewsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly ServerHost host;
    readonly ServerClient game;

    public NewsTests()
    {
        host = ServerHost.Start(new ServerSettings { DataFolder = folder, MakesContent = false });
        game = new ServerClient(host.Url);
    }

    public void Dispose()
    {
        game.Dispose();
        host.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void What_came_since_the_last_visit_greets_once()
    {
        var news = host.Game.Master.News.OrderBy(news => news.UpdatedAt).ToArray();
        host.Game.Clock.Now = news[0].UpdatedAt.AddHours(12);
        game.Register();
        Assert.Empty(Greeting());
        host.Game.Clock.Now = news[1].UpdatedAt.AddHours(12);
        Assert.Equal([news[1].Id], Greeting());
        Assert.Empty(Greeting());
    }

    [Fact]
    public void Important_news_has_a_dot_until_it_is_read()
    {
        game.Register();
        var id = Assert.Single(Important(), news => news.IsVisibleBatch).Id;
        game.Send(new NewsImportantShowApi { Param = { Id = id } });
        Assert.DoesNotContain(Important(), news => news.IsVisibleBatch);
    }

    int[] Greeting() =>
        [.. game.Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!.UnreadNewsList.Select(news => news.Id)];

    ImportantNews[] Important() => game.Send(new NewsImportantListApi())!.ImportantNewsList;
}
