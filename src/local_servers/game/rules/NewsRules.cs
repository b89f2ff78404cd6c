using Brevant.Net;
using LocalServers.Assets;
using LocalServers.Assets.Recipes;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>News, help and the terms: pages that the tables hold.</summary>
static class NewsRules
{
    /// <summary>The town has a piece for each day of two weeks, and each stays for three days.</summary>
    const int PiecesOfTown = 14,
        DaysShown = 3;

    /// <summary>The `OrderNo` of what comes anew each year.</summary>
    const int OfNewYear = -1;

    /// <summary>The news come in the morning.</summary>
    static readonly DateTime FirstMonday = new(2026, 1, 5, 6, 0, 0);

    public static void AddTo(Rules rules)
    {
        rules.AddOpen<TosTermsRequest, TosTermsResponse>(
            (call, _, answer) => answer.Terms = new() { Contents = Page(call, "terms") }
        );
        rules.AddOpen<TosLicenceRequest, TosLicenceResponse>(
            (call, _, answer) => answer.Licence = new() { Contents = Page(call, "licence") }
        );
        rules.AddOpen<TosCommerceRequest, TosCommerceResponse>(
            (call, _, answer) => answer.Commerce = new() { Contents = Page(call, "commerce") }
        );
        rules.AddOpen<TosSettlementRequest, TosSettlementResponse>(
            (call, _, answer) => answer.Settlement = new() { Contents = Page(call, "settlement") }
        );
        rules.AddOpen<TosGoldTermsRequest, TosGoldTermsResponse>(
            (call, _, answer) => answer.GoldTerms = new() { Contents = Page(call, "gold_terms") }
        );
        rules.AddOpen<TosPaidLiveDisclaimerRequest, TosPaidLiveDisclaimerResponse>(
            (call, request, answer) =>
                answer.Disclaimer = new()
                {
                    Contents = Page(call, request.Type == CommonItemType.Gold ? "paid_live_gold" : "paid_live"),
                }
        );

        rules.AddOpen<NewsTopRequest, NewsTopResponse>(
            (call, _, answer) =>
            {
                answer.NewsList = Published(call);
                answer.ImportantNewsList = Important(call);
                answer.ImportantNews = answer.ImportantNewsList.FirstOrDefault()!;
                if (call.IsVisitor)
                    return;
                answer.NewIds = [.. New(call).Select(news => news.Id)];
                call.Save(new NewsVisit { At = call.Now });
            }
        );
        rules.AddOpen<NewsListRequest, NewsListResponse>((call, _, answer) => answer.NewsList = Published(call));
        rules.AddOpen<NewsShowRequest, NewsShowResponse>(
            (call, request, answer) =>
            {
                answer.News = Array.Find(Published(call), news => news.Id == request.Id) ?? throw Gone();
                if (!call.IsVisitor)
                    call.Save(new OpenedNews { At = call.Now }, request.Id.ToString());
            }
        );
        rules.AddOpen<NewsImportantListRequest, NewsImportantListResponse>(
            (call, _, answer) => answer.ImportantNewsList = Important(call)
        );
        rules.AddOpen<NewsImportantShowRequest, NewsImportantShowResponse>(
            (call, request, answer) =>
            {
                answer.ImportantNews = Array.Find(Important(call), news => news.Id == request.Id) ?? throw Gone();
                Read(call, [answer.ImportantNews]);
            }
        );
        rules.Add<NewsReadImportantNewsAllRequest, NewsReadImportantNewsAllResponse>(
            (call, _, _) => Read(call, Important(call))
        );
        rules.AddOpen<NewsHelpListRequest, NewsHelpListResponse>(
            (call, _, answer) => answer.HelpList = call.Master.Help
        );
        rules.AddOpen<NewsHelpShowRequest, NewsHelpShowResponse>(
            (call, request, answer) =>
                answer.Help = Array.Find(call.Master.Help, help => help.Id == request.Id) ?? throw Gone()
        );
    }

    /// <summary>The news that are out now, the newest first.</summary>
    public static News[] Published(Call call)
    {
        var published = Published(call.Master, call.Now);
        foreach (var block in published.SelectMany(news => news.Contents))
        {
            block.Text = Here(block.Text);
            block.Action = Here(block.Action);
        }
        return published;

        // Tables know only the path of this server's own pages.
        string Here(string? text) => text?.Replace("browser:/", $"browser:{call.Server.Address}/") ?? "";
    }

    public static News[] Published(MasterData master, DateTime now)
    {
        var days = (now.Date - FirstMonday.Date).Days;
        foreach (var piece in master.News.Where(IsOfTown))
            piece.UpdatedAt = FirstMonday.AddDays(days - (days + PiecesOfTown + 1 - piece.OrderNo) % PiecesOfTown);
        foreach (var greeting in master.News.Where(news => news.OrderNo == OfNewYear))
            greeting.UpdatedAt = new DateTime(now.Year, 1, 1);
        return
        [
            .. master
                .News.Where(news => news.UpdatedAt <= now)
                .Where(news => news.OrderNo == 0 || news.UpdatedAt.AddDays(DaysShown) > now)
                // The town's campaigns are listed only on the day on which they hold.
                .Where(news => news.Type != NewsType.Campaign || news.UpdatedAt.Date == now.Date)
                .OrderByDescending(news => news.UpdatedAt),
        ];
    }

    /// <summary>The picture above an article; null where nobody has written what it shows.</summary>
    public static byte[]? Picture(MasterData master, int id) =>
        master.NewsPictures.TryGetValue(id, out var thing)
            ? MadeFiles.Get($"{thing}.png", ContentFile.SignOf(typeof(global::Pictures.Photo)), () =>
                Drawings.Photograph(thing)
            )
            : null;

    /// <summary>One of the small pieces that come each morning.</summary>
    public static bool IsOfTown(News news) => news.OrderNo > 0;

    /// <summary>News for all, after what was written to this user alone. Those that he hasn't read yet have a dot.</summary>
    public static ImportantNews[] Important(Call call) =>
        [.. call.All<ImportantNews>().Concat(call.Master.ImportantNews).Select(news => AsSeen(call, news))];

    /// <summary>How many of both kinds the user hasn't seen.</summary>
    public static int Unread(Call call) => Important(call).Count(news => news.IsVisibleBatch) + New(call).Length;

    /// <summary>From his first visit at home on, what appears is news for the user.</summary>
    public static void Begin(Call call)
    {
        if (call.Find<NewsVisit>() is null)
            call.Save(new NewsVisit { At = call.Now });
    }

    /// <summary>News since the user last saw the list, without those that he has opened elsewhere. Before his first visit at home nothing is news.</summary>
    public static News[] New(Call call)
    {
        if (call.Find<NewsVisit>() is not { } last)
            return [];
        return Array.FindAll(Published(call), news =>
            news.UpdatedAt > last.At && !(call.Find<OpenedNews>($"{news.Id}")?.At >= news.UpdatedAt)
        );
    }

    static ImportantNews AsSeen(Call call, ImportantNews news) =>
        new()
        {
            Id = news.Id,
            Title = news.Title,
            Version = news.Version,
            Contents = news.Contents,
            IsVisibleBatch = !call.IsVisitor && call.Find<ReadNews>(news.Id.ToString()) is null,
            IsShowInUpdateInformation = news.IsShowInUpdateInformation,
            UpdatedAt = news.UpdatedAt,
            CreatedAt = news.CreatedAt,
        };

    static void Read(Call call, ImportantNews[] all)
    {
        if (call.IsVisitor)
            return;
        foreach (var news in all)
            call.Save(new ReadNews { Id = news.Id }, news.Id.ToString());
    }

    /// <summary>The game's windows have titles of their own; the heading is for browsers.</summary>
    static NewsContent[] Page(Call call, string name) =>
        [.. call.Master.Pages[name].SkipWhile(block => block.Type == NewsContentType.Header)];

    static Refusal Gone() => new(ErrorType.Notification, "このお知らせは、もうありません。");

    /// <summary>When the list was last open.</summary>
    [Serializable]
    public class NewsVisit
    {
        public DateTime At;
    }

    /// <summary>When the user opened a piece. The same one comes again two weeks later.</summary>
    [Serializable]
    public class OpenedNews
    {
        public DateTime At;
    }

    [Serializable]
    public class ReadNews
    {
        public int Id;
    }
}
