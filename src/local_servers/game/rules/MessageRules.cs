using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// Words from the town for some days of the year, which greet the player once each.
static class MessageRules
{
    public static void AddTo(Rules rules) =>
        rules.Add<UserReadCommonDialogRequest, UserReadCommonDialogResponse>(
            (call, request, _) =>
            {
                foreach (var id in request.CommonDialogIds)
                    call.Save(new ReadMessage { At = call.Now }, id);
            }
        );

    /// Words that wait for the player; none while he is still learning to walk. While something else greets him, only those that can't wait until tomorrow.
    public static CommonDialog[] Waiting(Call call, bool isBusy) =>
        call.User.IsEndDividedTutorial(DividedTutorialFlag.ClearEpisodeChapter1)
            ? [.. call.Master.Greetings.Where(words => IsNew(call, words, isBusy)).Select(words => words.Dialog)]
            : [];

    static bool IsNew(Call call, Greeting words, bool isBusy)
    {
        var begins = LastTime(words.Day, call.Now);
        var ends = begins.AddDays(words.Days);
        return call.Now >= begins
            && call.Now < ends
            && (!isBusy || call.Now.Date.AddDays(1) == ends)
            && !(call.Find<ReadMessage>(words.Dialog.Id)?.At >= begins);
    }

    /// When it was last this day of the year: a greeting may reach over New Year's Eve. In common years 02-29 is the day before.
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
