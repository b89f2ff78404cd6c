using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>Words from the town for some days of the year, which greet the player once each.</summary>
static class MessageRules
{
    public static void AddTo(Rules rules) =>
        rules.Add<UserReadCommonDialogRequest, UserReadCommonDialogResponse>(
            (call, request, _) =>
            {
                foreach (var id in request.CommonDialogIds)
                {
                    call.Save(new ReadMessage { At = call.Now }, id);
                    Welcome.See(call, id);
                }
            }
        );

    /// <summary>Words that wait for the player; none while he is still learning to walk. They are few, and wouldn't be true much later: whatever else greets him, they come too.</summary>
    public static CommonDialog[] Waiting(Call call) =>
        call.HasDone(DividedTutorialFlag.ClearEpisodeChapter1)
            ? [.. call.Master.Greetings.Where(words => IsNew(call, words)).Select(words => words.Dialog)]
            : [];

    static bool IsNew(Call call, Greeting words)
    {
        var begins = LastTime(words.Day, call.Now);
        return call.Now >= begins
            && call.Now < begins.AddDays(words.Days)
            && !(call.Find<ReadMessage>(words.Dialog.Id)?.At is { } at && at >= begins && at <= call.Now);
    }

    /// <summary>When it was last this day of the year: a greeting may reach over New Year's Eve. In common years 02-29 is the day before.</summary>
    internal static DateTime LastTime(DateTime inLeapYear, DateTime now)
    {
        var thisYear = inLeapYear.AddYears(now.Year - inLeapYear.Year);
        return thisYear <= now ? thisYear : inLeapYear.AddYears(now.Year - 1 - inLeapYear.Year);
    }

    [Serializable]
    class ReadMessage
    {
        public DateTime At;
    }
}
