using Brevant.Net;
using Quorix;

namespace Brevant.Live;

/// <summary>Asks for a page of a ranking.</summary>
static class LiveRankingRequest
{
    public const int OnePageAmount = 100;

    /// <summary>It fails when the server refuses, so that nothing waits for ever.</summary>
    public static IFuture<RankingShowResponse> Send(RankingType type, string id, int page, bool? isLatest)
    {
        var asked = new Future<RankingShowResponse>();
        var api = new RankingShowApi
        {
            Param =
            {
                RankingType = type,
                RankingId = id,
                AcquisitionType = RankingAcquisitionType.Top,
                Amount = OnePageAmount,
                IsLatestRanking = isLatest,
                Page = page,
            },
        };
        NetworkManager.I.Request(api, asked.Success, () => asked.Fail(new Exception("the ranking can't be had")));
        return asked;
    }
}
