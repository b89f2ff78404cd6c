/*
 * Answers requests for rankings and medals, and prepares the performers as one user sees them.
 * Show chooses a ranking by type, for a live, a week or a month, then cuts one page from it and
 * adds the user's own row. PerformersFor fills a copy of each master performer with this user's
 * ranks of two months and the state of the medals. Fans and Medals supply the figures; here they
 * are only selected and put together.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The rankings of the performers' fans, and the medals that they win.</summary>
static class FanRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<RankingShowRequest, RankingShowResponse>(Show);
        rules.Add<AchievementListRequest, AchievementListResponse>(
            (call, request, answer) => answer.AchievementDataList = Medals.All(call, call.UserId, request.PellomaId)
        );
        rules.Add<AchievementReceiveRequest, AchievementReceiveResponse>(
            (call, request, answer) => answer.AchievementDetail = Medals.Receive(call, request.Id)
        );
    }

    /// <summary>The performers, with this user's own ranks and medals.</summary>
    public static Pelloma[] PerformersFor(Call call, User user) => Array.ConvertAll(call.Master.Performers, master =>
        {
            // Packing and unpacking makes a separate copy. Without it, one user's ranks and medals
            // would be written into the master data that all share.
            var performer = (Pelloma)Wire.Unpack(typeof(Pelloma), Wire.Pack(master))!;
            performer.RankingUser = Fans.RowOf(user, Fans.Ranking(call, performer.PellomaId, call.Now));
            // AddMonths shortens the day where needed, so 31 March leads to the end of February
            // and not back into March.
            performer.LatestRankingUser = Fans.RowOf(
                user,
                Fans.Ranking(call, performer.PellomaId, call.Now.AddMonths(-1))
            );
            // Needs the rank of last month, so it has to follow the line that sets
            // LatestRankingUser.
            performer.LatestRankingUser.RankingPlate = Fans.PlateFor(
                performer.PellomaId,
                performer.LatestRankingUser.Rank
            )!;
            // Step ids must be unique over all of the performer's medals, since ToDictionary
            // throws on a duplicate.
            var steps = Medals
                .All(call, user.Id, performer.PellomaId)
                .SelectMany(medal => medal.AchievementDetails)
                .ToDictionary(step => step.Id);
            foreach (var medal in performer.PellomaAchievements)
            {
                // Every medal listed on the performer must have a step of the same id, or the
                // lookup throws.
                medal.Status = steps[medal.Id].Status;
                medal.Unlocked = medal.Status != CommonMissionStatus.NotClear;
            }
            return performer;
        });

    static void Show(Call call, RankingShowRequest request, RankingShowResponse answer)
    {
        var month = request.IsLatestRanking == true ? call.Now.AddMonths(-1) : call.Now;
        // Runs from the first of the month to the first of the next; the weekly ranking replaces
        // both dates below.
        var start = new DateTime(month.Year, month.Month, 1);
        var end = start.AddMonths(1);
        RankingUser[] ranking;
        if (request.RankingType == RankingType.Live)
        {
            var live = LiveRules.Find(call, int.Parse(request.RankingId));
            ranking = Fans.Ranking(call, live);
            answer.LiveGaugeRewards = LiveRewards.Of(call, live.Id);
        }
        else if (
            int.TryParse(request.RankingId, out var performer)
            && call.Master.Performers.Any(other => other.PellomaId == performer)
        )
        {
            if (request.RankingType == RankingType.PellomaWeekly)
            {
                // The week runs from Monday to the following Monday, which no longer belongs to
                // it.
                start = Fans.MondayBefore(call.Now);
                end = start.AddDays(7);
                ranking = Fans.RankingOfWeek(call, performer);
            }
            else
                ranking = Fans.Ranking(call, performer, month);
            answer.RankingRewardInfos = MonthRewards.Of(call.Master, performer);
            answer.CommentLevelSettings = Fans.LevelSettings;
            call.Change(Fans.CommentLevel(call, performer));
        }
        else
            throw new Refusal(ErrorType.Notification, "このランキングは、もうありません。");
        // Brings the request into range: an amount of 0 becomes 1, 500 becomes 100, and a page
        // below 1 becomes the first.
        int amount = Math.Clamp(request.Amount, 1, 100),
            page = Math.Max(request.Page, 1);
        // Page 3 with 20 rows skips 40 and shows rows 41 to 60. A page past the end is empty.
        answer.RankingUsers = [.. ranking.Skip((page - 1) * amount).Take(amount)];
        // Looked up in the whole ranking, not in the page, so the user's row doesn't depend on the
        // page shown.
        answer.MyRankingUser = Fans.RowOf(call.User, ranking);
        answer.RankingId = request.RankingId;
        answer.RankingType = request.RankingType;
        answer.AcquisitionType = request.AcquisitionType;
        // The end is exclusive until here; one second less gives the last moment that belongs to
        // the term, such as 31 January 23:59:59.
        answer.Term = new Term { StartAt = start, EndAt = end.AddSeconds(-1) };
        answer.HasLatestRanking = true;
        // LastPage rounds up: 41 rows at 20 a page give 60 / 20 = 3. An empty ranking gives 0.
        answer.Pagination = new Pagination
        {
            Total = ranking.Length,
            PerPage = amount,
            CurrentPage = page,
            LastPage = (ranking.Length + amount - 1) / amount,
        };
    }
}
