using Brevant.Net;

namespace LocalServers.Game;

/// News, help and the terms: pages that the tables hold.
static class NewsRules
{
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
            (call, _, answer) => answer.Disclaimer = new() { Contents = Page(call, "paid_live") }
        );

        rules.AddOpen<NewsTopRequest, NewsTopResponse>(
            (call, _, answer) =>
            {
                answer.NewsList = call.Master.News;
                answer.ImportantNewsList = Important(call);
                answer.ImportantNews = answer.ImportantNewsList[0];
            }
        );
        rules.AddOpen<NewsListRequest, NewsListResponse>((call, _, answer) => answer.NewsList = call.Master.News);
        rules.AddOpen<NewsShowRequest, NewsShowResponse>(
            (call, request, answer) =>
                answer.News = Array.Find(call.Master.News, news => news.Id == request.Id) ?? throw Gone()
        );
        rules.AddOpen<NewsImportantListRequest, NewsImportantListResponse>(
            (call, _, answer) => answer.ImportantNewsList = Important(call)
        );
        rules.AddOpen<NewsImportantShowRequest, NewsImportantShowResponse>(
            (call, request, answer) =>
            {
                answer.ImportantNews = Array.Find(Important(call), news => news.Id == request.Id) ?? throw Gone();
                Read(call, answer, [answer.ImportantNews]);
            }
        );
        rules.Add<NewsReadImportantNewsAllRequest, NewsReadImportantNewsAllResponse>(
            (call, _, answer) => Read(call, answer, Important(call))
        );
        rules.AddOpen<NewsHelpListRequest, NewsHelpListResponse>(
            (call, _, answer) => answer.HelpList = call.Master.Help
        );
        rules.AddOpen<NewsHelpShowRequest, NewsHelpShowResponse>(
            (call, request, answer) =>
                answer.Help = Array.Find(call.Master.Help, help => help.Id == request.Id) ?? throw Gone()
        );
    }

    /// News for all, after what was written to this user alone. Those that he hasn't read yet have a dot.
    public static ImportantNews[] Important(Call call) =>
        [.. call.All<ImportantNews>().Concat(call.Master.ImportantNews).Select(news => AsSeen(call, news))];

    public static int Unread(Call call) => Important(call).Count(news => news.IsVisibleBatch);

    /// What has come since the day of the last visit; on a day's first visit alone.
    public static News[] New(Call call)
    {
        var (last, today) = (call.Find<NewsVisit>()?.Day, call.Now.Date);
        if (last != today)
            call.Save(new NewsVisit { Day = today });
        return [.. call.Master.News.Where(news => news.UpdatedAt.Date > (last ?? today) && news.UpdatedAt <= call.Now)];
    }

    static ImportantNews AsSeen(Call call, ImportantNews news) =>
        new()
        {
            Id = news.Id,
            Title = news.Title,
            Version = news.Version,
            Contents = news.Contents,
            IsVisibleBatch = !call.IsVisitor && call.Find<ReadNews>(news.Id.ToString()) == null,
            IsShowInUpdateInformation = news.IsShowInUpdateInformation,
            UpdatedAt = news.UpdatedAt,
            CreatedAt = news.CreatedAt,
        };

    static void Read(Call call, ResponseBase answer, ImportantNews[] all)
    {
        if (call.IsVisitor)
            return;
        foreach (var news in all)
            call.Save(new ReadNews { Id = news.Id }, news.Id.ToString());
        answer.BadgeDataSet = new BadgeDataSet { UnreadImportantNewsCount = Unread(call) };
    }

    static NewsContent[] Page(Call call, string name) => [.. call.Master.Pages[name]];

    static Refusal Gone() => new(ErrorType.Notification, "このお知らせは、もうありません。");

    [Serializable]
    public class NewsVisit
    {
        public DateTime Day;
    }

    [Serializable]
    public class ReadNews
    {
        public int Id;
    }
}
