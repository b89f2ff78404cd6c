using Brevant.Net;

namespace LocalServers.Game;

/// The rankings of the performers' fans, and the medals that they win.
static class FanRules
{
    /// Coins for a medal of bronze, silver, gold.
    static readonly int[] Rewards = [100, 300, 1000];

    public static void AddTo(Rules rules)
    {
        rules.Add<RankingShowRequest, RankingShowResponse>(Show);
        rules.Add<AchievementListRequest, AchievementListResponse>(
            (call, request, answer) =>
                answer.AchievementDataList = [
                    .. MedalsOf(call, request.PellomaId)
                        .Select(medal => new AchievementData
                        {
                            Title = medal.MedalName,
                            AchievementDetails = [Detail(call, medal)],
                        }),
                ]
        );
        rules.Add<AchievementReceiveRequest, AchievementReceiveResponse>(Receive);
    }

    /// The performers as this user stands to them.
    public static Pelloma[] PerformersFor(Call call, User user) => Array.ConvertAll(call.Master.Performers, master =>
        {
            var performer = (Pelloma)Wire.Unpack(typeof(Pelloma), Wire.Pack(master))!;
            performer.RankingUser = Fans.RowOf(call, user, Fans.Ranking(call, performer.PellomaId, call.Now));
            performer.LatestRankingUser = Fans.RowOf(
                call,
                user,
                Fans.Ranking(call, performer.PellomaId, call.Now.AddMonths(-1))
            );
            foreach (var medal in performer.PellomaAchievements)
            {
                medal.Status = Fans.StatusOf(
                    Fans.DeedOf(call.Server.Store, user.Id, medal.Id),
                    call.Master.MedalAmounts[medal.Id]
                );
                medal.Unlocked = medal.Status != CommonMissionStatus.NotClear;
            }
            return performer;
        });

    static void Show(Call call, RankingShowRequest request, RankingShowResponse answer)
    {
        if (
            !int.TryParse(request.RankingId, out int performer)
            || call.Master.Performers.All(other => other.PellomaId != performer)
        )
            throw new Refusal(ErrorType.Notification, "このランキングは、もうありません。");
        var month = request.IsLatestRanking == true ? call.Now.AddMonths(-1) : call.Now;
        var start = new DateTime(month.Year, month.Month, 1);
        var ranking = Fans.Ranking(call, performer, month);
        int amount = Math.Clamp(request.Amount, 1, 100),
            page = Math.Max(request.Page, 1);
        answer.RankingUsers = [.. ranking.Skip((page - 1) * amount).Take(amount)];
        answer.MyRankingUser = Fans.RowOf(call, call.User, ranking);
        answer.RankingId = request.RankingId;
        answer.RankingType = request.RankingType;
        answer.AcquisitionType = request.AcquisitionType;
        answer.Term = new Term { StartAt = start, EndAt = start.AddMonths(1).AddSeconds(-1) };
        answer.HasLatestRanking = true;
        answer.Pagination = new Pagination
        {
            Total = ranking.Length,
            PerPage = amount,
            CurrentPage = page,
            LastPage = (ranking.Length + amount - 1) / amount,
        };
    }

    static void Receive(Call call, AchievementReceiveRequest request, AchievementReceiveResponse answer)
    {
        var medal = MedalsOf(call, request.Id / 100).FirstOrDefault(medal => medal.Id == request.Id);
        if (medal == null || Detail(call, medal).Status != CommonMissionStatus.NotReceive)
            throw new Refusal(ErrorType.Notification, "このごほうびは、受けとれません。");
        var deed = Fans.DeedOf(call.Server.Store, call.UserId, medal.Id);
        deed.IsReceived = true;
        call.Save(deed, medal.Id.ToString());
        answer.AchievementDetail = Detail(call, medal);
        call.Give(answer.AchievementDetail.Reward);
    }

    static PellomaAchievement[] MedalsOf(Call call, int performer) =>
        call.Master.Performers.FirstOrDefault(other => other.PellomaId == performer)?.PellomaAchievements ?? [];

    static AchievementDetail Detail(Call call, PellomaAchievement medal)
    {
        int required = call.Master.MedalAmounts[medal.Id];
        var deed = Fans.DeedOf(call.Server.Store, call.UserId, medal.Id);
        int done = Math.Min(deed.Count, required);
        return new AchievementDetail
        {
            Id = medal.Id,
            Title = medal.Description,
            Rarity = medal.Rarity,
            RequiredAmount = required,
            DisplayRequiredAmount = required,
            ProgressAmount = done,
            DisplayProgressAmount = done,
            Status = Fans.StatusOf(deed, required),
            Reward = new CommonItem
            {
                Type = CommonItemType.Item,
                Id = CommonItem.COIN_ITEM_ID,
                Amount = Rewards[medal.Rarity - 1],
            },
        };
    }
}
