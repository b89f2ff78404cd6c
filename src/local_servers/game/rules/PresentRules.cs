/*
 * Lists the present box and its history in pages, hands over chosen presents, and gives the reward
 * of the day. The box itself is kept by Presents; the only state here is Visits, which holds the
 * last rewarded visit and how many there were. From that number alone GiveDaily works out the
 * calendar and the day in it, so a missed day delays the calendar but doesn't start it again.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The present box, and what each day brings.</summary>
static class PresentRules
{
    const int PerPage = 10;

    /// <summary>How the calendar of every other week looks.</summary>
    const string EveningCalendar = "UI/UILoginBonusReference_Evening";

    public static void AddTo(Rules rules)
    {
        rules.Add<PresentListRequest, PresentListResponse>(
            (call, request, answer) =>
            {
                (answer.PresentList, answer.Pagination) = Page(Presents.Waiting(call), request.Page);
                answer.LimitPerPage = PerPage;
            }
        );
        rules.Add<PresentHistoryRequest, PresentHistoryResponse>(
            (call, request, answer) => (answer.Presents, answer.Pagination) = Page(Presents.History(call), request.Page)
        );
        rules.Add<PresentReceiveRequest, PresentReceiveResponse>(Receive);
        rules.Add<UserLoginBonusRequest, UserLoginBonusResponse>(GiveDaily);
    }

    /// <summary>A page behind the last one is the last.</summary>
    static (UserPresent[], Pagination) Page(UserPresent[] all, int page)
    {
        // Rounds up: 21 presents make (21 + 9) / 10 = 3 pages. An empty box still has one page,
        // which keeps the range for Clamp valid.
        var last = Math.Max(1, (all.Length + PerPage - 1) / PerPage);
        page = Math.Clamp(page, 1, last);
        return (
            [.. all.Skip((page - 1) * PerPage).Take(PerPage)],
            new Pagination
            {
                Total = all.Length,
                PerPage = PerPage,
                CurrentPage = page,
                LastPage = last,
            }
        );
    }

    static void Receive(Call call, PresentReceiveRequest request, PresentReceiveResponse answer)
    {
        // Repeated ids are dropped, and a missing list counts as empty. ToArray matters: both
        // answers below read this result, and without it each would run Presents.Take again. Ids
        // for which Take returns nothing are left out of the answer.
        var received = (request.PresentIds ?? [])
            .Distinct()
            .Select(id => (Id: id, Item: Presents.Take(call, id)))
            .Where(one => one.Item is not null)
            .ToArray();
        answer.ReceivedIds = [.. received.Select(one => one.Id)];
        answer.ReceivedItems = [.. received.Select(one => one.Item!)];
    }

    /// <summary>Once a day, one day of the calendar after the other; the calendars take turns.</summary>
    static void GiveDaily(Call call, UserLoginBonusRequest request, UserLoginBonusResponse answer)
    {
        var visits = call.Find<Visits>() ?? new Visits();
        answer.NextRewardGrantableAt = call.Now.Date.AddDays(1);
        // A second call on the same date gets only the time of the next reward, set above. A new
        // Visits has the earliest possible date, so the first visit passes.
        if (visits.Last.Date == call.Now.Date)
            return;
        visits.Last = call.Now;
        visits.Days = visits.Days + 1;
        call.Save(visits);

        var calendars = call.Master.LoginBonuses;
        // With calendars of 7 days, visit 7 is day 7 of week 0, and visit 8 is day 1 of week 1.
        // The first calendar's length counts for all of them, so the others must be just as long.
        int day = (visits.Days - 1) % calendars[0].Length + 1,
            week = (visits.Days - 1) / calendars[0].Length;
        var days = calendars[week % calendars.Length];
        var isLast = day == days.Length;
        foreach (var item in days[day - 1].RewardItems)
            call.Hand(item, "入りきらなかったぶんです。", 30);
        answer.UserLoginBonus =
        [
            new UserLoginBonus
            {
                TotalDay = visits.Days,
                RewardDayCount = day,
                NextRewardDayCount = isLast ? 1 : day + 1,
                LoginBonus = new LoginBonus
                {
                    LoginBonusId = days[0].LoginBonusId,
                    AssetName = week % 2 == 0 ? "" : EveningCalendar,
                    DayCountRewardList = days,
                    NextDayCountRewardList = isLast ? calendars[(week + 1) % calendars.Length] : [],
                },
            },
        ];
    }

    [Serializable]
    public class Visits
    {
        public DateTime Last;
        public int Days;
    }
}
