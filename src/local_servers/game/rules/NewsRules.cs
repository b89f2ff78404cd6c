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

    /// News for all, after what was written to this user alone.
    public static ImportantNews[] Important(Call call) => [.. call.All<ImportantNews>(), .. call.Master.ImportantNews];

    public static int Unread(Call call) => Important(call).Length - call.All<ReadNews>().Count;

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
    public class ReadNews
    {
        public int Id;
    }
}
